namespace Tarnesk.Commands;

// What the shared pages of events ask. A group names the families that it belongs to, and a page takes its group as a type argument:
// class Event17063001MainPageView : EventCommonPrizeMainPageBase<Event17063001MainPageView, Commands.Event17063001>;

/// <summary>Points bring the prizes of a ladder.</summary>
public interface IPointEvent
{
    static abstract RpcCommand GetEventData();
    static abstract RpcCommand GetEventPrizes();
}

/// <summary>Who has the most points. An event with one ranking is asked without a type.</summary>
public interface IRankingEvent
{
    static abstract RpcCommand GetRanking(long type = 0);
    static abstract RpcCommand SetAnonymous(long status);
}

/// <summary>Goods by category, paid with what the event gives.</summary>
public interface IShopEvent
{
    static abstract RpcCommand GetAllLineup();
    static abstract RpcCommand GetLineup(int category);
    static abstract RpcCommand Buy(int shopId, int quantity, Dictionary<string, long> assumedResource);
    static abstract RpcCommand ResetNews(Dictionary<string, int[]> categories);
}
