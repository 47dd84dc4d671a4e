using Tarnesk.Models;

namespace Tarnesk;

// What the points of each event bring.

public class Event17063001PrizesTabPopup : EventCommonPrizesTabPopupBase<Event17063001PrizesTabPopup, Commands.Event17063001>;
public class Event17051102PrizesPopup : EventCommonPrizesPopupBase<Event17051102PrizesPopup, Commands.Event17051102>;
public class Event17033102PrizesPopup : EventCommonPrizesPopupBase<Event17033102PrizesPopup, Commands.Event17033102>;
public class Event180831991PrizesPopup : EventCommonPrizesPopupBase<Event180831991PrizesPopup, Commands.Event180831991>;
public class Event17071301PrizesTabPopup : EventCommonPrizesTabPopupBase<Event17071301PrizesTabPopup, Commands.Event17071301>;
public class Event17072701PrizesTabPopup : EventCommonPrizesTabPopupBase<Event17072701PrizesTabPopup, Commands.Event17072701>;

/// <summary>All prizes, those that the player has, and those that are still to come.</summary>
public abstract class EventReceivedPrizesTabPopup<TSelf, TEvent> : EventCommonPrizesTabPopupBase<TSelf, TEvent> where TSelf : ViewBase where TEvent : Commands.IPointEvent
{
    protected virtual int ReceivedTab => 1;

    protected override bool IsOn(int tab, EventPointPrize prize) => tab == 0 || tab < 3 && prize.received == (tab == ReceivedTab);
}

public class Event17033102PrizesTabPopup : EventReceivedPrizesTabPopup<Event17033102PrizesTabPopup, Commands.Event17033102>
{
    protected override int ReceivedTab => 2;
}
public class Event17051102PrizesTabPopup : EventReceivedPrizesTabPopup<Event17051102PrizesTabPopup, Commands.Event17051102>;
public class Event180831991PrizesTabPopup : EventReceivedPrizesTabPopup<Event180831991PrizesTabPopup, Commands.Event180831991>;
