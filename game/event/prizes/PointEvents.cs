namespace Tarnesk;

// Events whose points bring prizes.

public class Event17063001MainPageView : EventCommonPrizeMainPageBase<Event17063001MainPageView, Commands.Event17063001>;
public class Event17063001PrizesTabPopup : EventCommonPrizesTabPopupBase<Event17063001PrizesTabPopup, Commands.Event17063001>;
