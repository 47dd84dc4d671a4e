using Tarnesk.Models;

namespace Tarnesk;

// Events whose points bring prizes. Where their buttons lead stands in their scenes.

public class Event17063001MainPageView : EventCommonPrizeMainPageBase<Event17063001MainPageView, Commands.Event17063001>;
public class Event17051102MainPageView : EventCommonPrizeMainPageBase<Event17051102MainPageView, Commands.Event17051102>;
public class Event17071301MainPageView : EventCommonPrizeMainPageBase<Event17071301MainPageView, Commands.Event17071301>;

/// <summary>In the second half of the week the shop has more.</summary>
public class Event17072701MainPageView : EventCommonPrizeMainPageBase<Event17072701MainPageView, Commands.Event17072701>
{
    const long SecondHalf = 2;

    [Scene] SceneObject shopSpecialObject;

    protected override void SetResponseData(JsonObject result)
    {
        base.SetResponseData(result);
        shopSpecialObject.Active = result.dictionary.GetValue("week_status", 0L) == SecondHalf;
    }
}

public class Event180831991MainPageView : EventCommonPrizeMainPageBase<Event180831991MainPageView, Commands.Event180831991>
{
    protected override void OnClickCloseButton() => ViewService.Instance.ChangeView(new HomeView.Context());
}

/// <summary>The blossoms open during the week. Its rules change in the middle, and each half explains itself.</summary>
public class Event17033102MainPageView : EventCommonPrizeMainPageBase<Event17033102MainPageView, Commands.Event17033102>
{
    bool isBefore;

    protected override bool IsBeginning(long stage) => stage is Constants.StageIdSecoundBefore or Constants.StageIdSecoundAfter;

    protected override void SetResponseData(JsonObject result)
    {
        isBefore = result.dictionary.GetValue("stage_id", 0L) is Constants.StageIdFirstBefore or Constants.StageIdSecoundBefore;
        base.SetResponseData(result);
        ShowPlace(result.dictionary.GetValue("background_id", "").Replace("background_", ""));
    }

    protected override bool IsExplained => true;
    protected override void OnClickDescriptionButton() => ViewService.Instance.AddModalView(new Event17033102DescriptionView.Context { isBefore = isBefore });
}

// Pages that only lead to their quests.

public class Event17041302MainPageView : EventPage<Event17041302MainPageView>;
public class Event17072002MainPageView : EventPage<Event17072002MainPageView>;

// How they are played. In the middle of its week an event has other rules.

public abstract class EventTwoHalvesDescription<TSelf> : EventPage<TSelf> where TSelf : ViewBase
{
    public new class Context : ViewContext { public bool isBefore; }

    [Scene] SceneObject before, after;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        before.Active = viewLoadEvent.GetContext<Context>().isBefore;
        after.Active = !before.Active;
        return base.OnViewDidLoad(viewLoadEvent);
    }
}

public class Event17033102DescriptionView : EventTwoHalvesDescription<Event17033102DescriptionView>;
public class Event17051102DescriptionView : EventTwoHalvesDescription<Event17051102DescriptionView>;
public class Event180831991DescriptionView : EventTwoHalvesDescription<Event180831991DescriptionView>;
