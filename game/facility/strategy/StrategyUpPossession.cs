using Tarnesk.Models;

namespace Tarnesk;

public abstract class CapacityContext : MagicPayContext
{
    /// <summary>The strategy hall, which knows prices and steps.</summary>
    [Needed] public FacilityBuilding data;
    public Action<FacilityBuilding> onDecisionEvent;
}

/// <summary>Buys room for more of something.</summary>
public abstract class FacilityPurchasePopUpBase<TContext> : MagicPayView<TContext> where TContext : CapacityContext, new()
{
    protected FacilityBuilding.StrategyData Data => context.data.strategyData;

    protected abstract FacilityExpandCompletionPopUp.ExpandType Type { get; }
    protected abstract int Price { get; }
    protected abstract int Step { get; }

    /// <summary>How much there is room for.</summary>
    protected abstract int Capacity { get; set; }

    int before;

    protected override string Title => FacilityExpandCompletionPopUp.TitleOf(Type);
    protected override string Message => "魔石で枠を増やしますか？";
    protected override (string, string, string)? Growth => (null, $"{Capacity}", BeforeAfter.Grown(Capacity + Step, Step));
    protected override void Opened() => (NeedMagic, before) = (Price, Capacity);

    // The reply may have raised it already.
    protected override void OnPaid(JsonObject body)
    {
        Capacity = before + Step;
        context.data.UpdateStrategy(body.dictionary);
        Close(() => ViewService.Instance.AddModalView(new FacilityExpandCompletionPopUp.Context
        {
            expandType = Type, before = before, after = Capacity, onCloseEvent = () => context.onDecisionEvent?.Invoke(context.data),
        }));
    }
}

public class StrategyUpPossessionCardPopUp : FacilityPurchasePopUpBase<StrategyUpPossessionCardPopUp.Context>
{
    public class Context : CapacityContext;

    protected override FacilityExpandCompletionPopUp.ExpandType Type => FacilityExpandCompletionPopUp.ExpandType.Card;
    protected override int Price => Data.needMagicExpandCard;
    protected override int Step => Data.updateCardCapacity;
    protected override RpcCommand Pay => Commands.Facility.ExpandCardCapacity(Step);

    // Crows get as much more.
    protected override int Capacity
    {
        get => CacheDataService.Instance.MaxCardCount;
        set
        {
            CacheDataService.Instance.MaxCrowCount += value - Capacity;
            CacheDataService.Instance.MaxCardCount = value;
        }
    }
}

public class StrategyUpPossessionDeckPopUp : FacilityPurchasePopUpBase<StrategyUpPossessionDeckPopUp.Context>
{
    public class Context : CapacityContext;

    protected override FacilityExpandCompletionPopUp.ExpandType Type => FacilityExpandCompletionPopUp.ExpandType.Deck;
    protected override int Price => Data.needMagicExpandDeck;
    protected override int Step => Data.updateDeckCapacity;
    protected override RpcCommand Pay => Commands.Facility.ExpandDeckCapacity(Step);
    protected override int Capacity { get => UserService.Instance.status.deckMax; set => UserService.Instance.status.deckMax = value; }
}

public class StrategyUpPossessionEquipmentPopUp : FacilityPurchasePopUpBase<StrategyUpPossessionEquipmentPopUp.Context>
{
    public class Context : CapacityContext;

    protected override FacilityExpandCompletionPopUp.ExpandType Type => FacilityExpandCompletionPopUp.ExpandType.Equipment;
    protected override int Price => Data.needMagicExpandEquipment;
    protected override int Step => Data.updateEquipmentCapacity;
    protected override RpcCommand Pay => Commands.Facility.ExpandEquipmentCapacity(Step);
    protected override int Capacity { get => UserService.Instance.status.maxWeaponCount; set => UserService.Instance.status.maxWeaponCount = value; }
}

/// <summary>There is room for more now.</summary>
public class FacilityExpandCompletionPopUp : ConfirmView
{
    public enum ExpandType { Deck, Card, Equipment }

    public class Context : ViewContext
    {
        public ExpandType expandType;
        public int before, after;
        public Action onCloseEvent;
    }

    public static string TitleOf(ExpandType type) => StrHelper.ConvertStr(type switch { ExpandType.Deck => "300762", ExpandType.Card => "300761", _ => "300763" });

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(TitleOf(context.expandType), "枠が増えました。", () => Close(context.onCloseEvent));
        ShowChange(null, $"{context.before}", BeforeAfter.Grown(context.after, context.after - context.before));
    }
}
