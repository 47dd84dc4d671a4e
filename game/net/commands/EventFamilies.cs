using System.Runtime.CompilerServices;

namespace Tarnesk.Commands;

// What the shared pages of events ask. A group names the families that it belongs to, and a page takes its group as a type argument:
// class Event17063001MainPageView : EventCommonPrizeMainPageBase<Event17063001MainPageView, Commands.Event17063001>;

/// <summary>Points bring the prizes of a ladder. An event with one ladder is asked without a type.</summary>
public interface IPointEvent
{
    static abstract RpcCommand GetEventData();
    static abstract RpcCommand GetEventPrizes(long type = 0);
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

/// <summary>Won battles call somebody for a while.</summary>
public interface IAdventEvent : IShopEvent
{
    static abstract RpcCommand GetEventData();
    static abstract RpcCommand UsePoint();
}

/// <summary>One hero of several may be kept.</summary>
public interface IHeroChoiceEvent
{
    static abstract RpcCommand GetDatas();
    static abstract RpcCommand Confirm(long cardId);
}

/// <summary>A vote a day for a hero.</summary>
public interface IVoteEvent
{
    static abstract RpcCommand GetVoteData();
    static abstract RpcCommand Vote(long cardId, string visitDate);
}

/// <summary>Sets of goods for money.</summary>
public interface ISetSaleEvent
{
    static abstract RpcCommand List();
    static abstract RpcCommand Finish(string paymentId);
    static abstract RpcCommand ListGoogleplay();
    static abstract RpcCommand ListIos();
    static abstract RpcCommand FinishGoogleplay(string purchaseId, string productId, string price, string signedJson, string signature, string countryCode);
}

/// <summary>The server's catalogue doesn't mark this event's questions as retryable.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class UnmarkedAttribute : Attribute;

// The families below hold the calls; an event is a line in EventCommands.cs. Where one has a call of its own, or marks one otherwise, it declares that.

/// <summary>An event named after its day.</summary>
public abstract class DatedEvent<T> : Command<T>
{
    protected static RpcCommand Ask(object[] args, [CallerMemberName] string method = "") =>
        Retryable(args, method, isMarked: !typeof(T).IsDefined(typeof(UnmarkedAttribute), false));

    /// <summary>For calls that the event with one ladder, one ranking sends without a number.</summary>
    private protected static object[] IfAny(long type) => type > 0 ? [type] : [];
}

public abstract class PageEvent<T> : DatedEvent<T>
{
    public static RpcCommand GetEventData() => Ask([]);
}

public abstract class PointEvent<T> : PageEvent<T>, IPointEvent
{
    public static RpcCommand GetEventPrizes(long type = 0) => Ask(IfAny(type));
}

/// <summary>The same of an event without a group of its own, by its number.</summary>
public static class AnyEvent
{
    public static RpcCommand GetEventData(string eventId) => Ask(eventId, "get_event_data");
    public static RpcCommand GetEventPrizes(string eventId) => Ask(eventId, "get_event_prizes");
    public static RpcCommand GetRanking(string eventId) => Ask(eventId, "get_ranking");
    public static RpcCommand SetAnonymous(string eventId, long status) => Ask(eventId, "set_anonymous", status);
    public static RpcCommand GetAllLineup(string eventId) => Ask(eventId, "get_all_lineup");
    public static RpcCommand GetLineup(string eventId, int category) => Ask(eventId, "get_lineup", category);
    public static RpcCommand ResetNews(string eventId, Dictionary<string, int[]> categories) => Ask(eventId, "reset_news", categories);
    public static RpcCommand Buy(string eventId, int shopId, int quantity, Dictionary<string, long> assumedResource) =>
        new($"Event{eventId}.buy", [shopId, quantity, assumedResource], retryable: false, runsOnce: true);

    static RpcCommand Ask(string eventId, string call, params object[] args) => new($"Event{eventId}.{call}", args, retryable: true, runsOnce: false);
}

public abstract class RankingEvent<T> : PointEvent<T>, IRankingEvent
{
    public static RpcCommand GetRanking(long type = 0) => Retryable(IfAny(type));
    public static RpcCommand SetAnonymous(long status) => Retryable([status]);
}

/// <summary>A ranking, and each day one thing of several to take.</summary>
public abstract class DailyItemEvent<T> : RankingEvent<T>
{
    public static RpcCommand GetItemData() => Retryable([]);
    public static RpcCommand SelectItem(long itemId) => Once([itemId], retryable: true);
}

public abstract class SaleEvent<T> : DatedEvent<T>
{
    public static RpcCommand GetLineup(int category) => Ask([category]);
    public static RpcCommand Buy(int shopId, int quantity, Dictionary<string, long> assumedResource) => Once([shopId, quantity, assumedResource]);
}

public abstract class ShopEvent<T> : SaleEvent<T>, IShopEvent
{
    public static RpcCommand GetAllLineup() => Retryable([]);
    public static RpcCommand ResetNews(Dictionary<string, int[]> categories) => Ask([categories]);
}

public abstract class ShopPageEvent<T> : ShopEvent<T>
{
    public static RpcCommand GetEventData() => Ask([]);
}

public abstract class PointShopEvent<T> : ShopPageEvent<T>, IPointEvent
{
    public static RpcCommand GetEventPrizes(long type = 0) => Ask(IfAny(type));
}

public abstract class AdventEvent<T> : ShopPageEvent<T>, IAdventEvent
{
    public static RpcCommand UsePoint() => Once([], retryable: true);
    public static new RpcCommand Buy(int shopId, int quantity, Dictionary<string, long> assumedResource) => Once([shopId, quantity, assumedResource], retryable: true);
}

public abstract class HeroChoiceEvent<T> : DatedEvent<T>, IHeroChoiceEvent
{
    public static RpcCommand GetDatas() => Retryable([]);
    public static RpcCommand Confirm(long cardId) => Once([cardId], retryable: true);
}

public abstract class VoteEvent<T> : DatedEvent<T>, IVoteEvent
{
    public static RpcCommand GetVoteData() => Retryable([]);
    public static RpcCommand Vote(long cardId, string visitDate) => Once([cardId, visitDate], retryable: true);
}

/// <summary>Votes for answers to a question.</summary>
public abstract class PollEvent<T> : DatedEvent<T>
{
    public static RpcCommand GetVoteData() => Retryable([]);
    public static RpcCommand CheckVote(long voteId) => Retryable([voteId]);
    public static RpcCommand Vote(long voteId, string answerId) => Once([voteId, answerId], retryable: true);
}

/// <summary>Votes for pairs of heroes.</summary>
public abstract class PairVoteEvent<T> : DatedEvent<T>
{
    public static RpcCommand GetPageInfomation() => Retryable([], isMarked: false);
    public static RpcCommand Get() => Retryable([], isMarked: false);
    public static RpcCommand NameSetting(int displayStatus) => Once([displayStatus]);
    public static RpcCommand Vote(long cardId1, long cardId2, long quantity) => Once([cardId1, cardId2, quantity]);
    public static RpcCommand History() => Retryable([], isMarked: false);
    public static RpcCommand VoteResult() => Once([]);
}

/// <summary>A box holds so many of each prize; what is drawn is gone until the box is filled anew.</summary>
public abstract class BoxEvent<T> : DatedEvent<T>
{
    public static RpcCommand GetGachaData() => Retryable([]);
    public static RpcCommand GetPrizes() => Retryable([]);
    public static RpcCommand GetResetData() => Retryable([]);
    public static RpcCommand Reset() => Once([], retryable: true);
}

public abstract class SetSaleEvent<T> : DatedEvent<T>, ISetSaleEvent
{
    public static RpcCommand List() => Retryable([], isMarked: false);
    public static RpcCommand Finish(string paymentId) => Once([paymentId]);
    public static RpcCommand ListIos() => Retryable([], isMarked: false);
    public static RpcCommand FinishIos(string purchaseId, string transactionId, int transactionState, int transactionErrorCode, string transactionErrorDomain, string receipt, string productId, string price, string countryCode) =>
        Once([purchaseId, transactionId, transactionState, transactionErrorCode, transactionErrorDomain, receipt, productId, price, countryCode]);
    public static RpcCommand ListGoogleplay() => Retryable([], isMarked: false);
    public static RpcCommand FinishGoogleplay(string purchaseId, string productId, string price, string signedJson, string signature, string countryCode) =>
        Once([purchaseId, productId, price, signedJson, signature, countryCode]);
}
