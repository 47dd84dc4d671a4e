namespace Tarnesk;

// The first events. Where their buttons lead stands in their scenes.

public class Event16090101MainPageView : EventPage<Event16090101MainPageView>;
public class Event16110201MainPageView : EventPage<Event16110201MainPageView>;
public class Event16111702MainPageView : EventPage<Event16111702MainPageView>;
public class Event16112401MainPageView : EventPage<Event16112401MainPageView>;
public class Event16112403MainPageView : EventPage<Event16112403MainPageView>;
public class Event16121503MainPageView : EventPage<Event16121503MainPageView>;
public class Event16122802MainPageView : EventPage<Event16122802MainPageView>;
public class Event17011201MainPageView : EventPage<Event17011201MainPageView>;
public class Event17013101MainPageView : EventPage<Event17013101MainPageView>;

public class Event16092901MainPageView : EventPeriodPage<Event16092901MainPageView>
{
    protected override RpcCommand GetPeriod() => Commands.Event16092901.IsQuestPeriod();
}

public class Event16121501MainPageView : EventPeriodPage<Event16121501MainPageView>
{
    protected override RpcCommand GetPeriod() => Commands.Event16121501.IsQuestPeriod();
}

public class Event17011901MainPageView : EventPeriodPage<Event17011901MainPageView>
{
    protected override RpcCommand GetPeriod() => Commands.Event17011901.GetEventData();
}

public class Event17022802MainPageView : EventPeriodPage<Event17022802MainPageView>
{
    protected override RpcCommand GetPeriod() => Commands.Event17022802.IsQuestPeriod();
}

// How they are played.

public class Event16072701DescriptionView : EventPage<Event16072701DescriptionView>;
public class Event16090101DescriptionView : EventPage<Event16090101DescriptionView>;
public class Event16092901Description1View : EventPage<Event16092901Description1View>;
public class Event16092901Description2View : EventPage<Event16092901Description2View>;
public class Event16101301Description1View : EventPage<Event16101301Description1View>;
public class Event16101301Description2View : EventPage<Event16101301Description2View>;
public class Event16111701DescriptionView : EventPage<Event16111701DescriptionView>;
public class Event16112401Description1View : EventPage<Event16112401Description1View>;
public class Event16112401Description2View : EventPage<Event16112401Description2View>;
public class Event16121501DescriptionView : EventPage<Event16121501DescriptionView>;
public class Event16122801DescriptionView : EventPage<Event16122801DescriptionView>;
public class Event16122802DescriptionView : EventPage<Event16122802DescriptionView>;
public class Event17020801DescriptionView : EventPage<Event17020801DescriptionView>;
public class Event17022802DescriptionView : EventPage<Event17022802DescriptionView>;
