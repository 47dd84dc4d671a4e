using static Tarnesk.FilterItem.eFilterType;
using static Tarnesk.SortCard.eConditionType;
using HeroFilter = Tarnesk.FilterCard.eFilterType;

namespace Tarnesk;

/// <summary>Lets the player choose how a list is sorted and what it is narrowed to. <see cref="SortFilterButton"/> opens it.</summary>
public class SortFilterView : ViewBase
{
    public enum CardShowConditionType { All, NotDeck, Lore, Gacha, Vote, LoreCollection }
    public enum CardShowFilterType { All, NotGeneration, Vote }
    public enum EquipmentShowConditionType { All }
    public enum EquipmentShowFilterType { All, NotJob, NotJobNotZero }
    public enum ItemShowConditionType { All, NotPrice }
    public enum ItemShowFilterType { All, None, Material, Supply, Ornament, Booster }
    public enum StrategyShowConditionType { All }
    public enum StrategyShowFilterType { All }
    public enum SmithyEquipmentShowConditionType { All }
    public enum SmithyEquipmentShowFilterType { All }

    public class Context<TCondition, TFilter, TShowCondition, TShowFilter> : ViewContext
    {
        public Action<TCondition, TFilter> OnClose;
        public TCondition SelectedConditionType;
        public TFilter SelectedFilterType;
        /// <summary>Which choices the list offers.</summary>
        public TShowCondition ShowConditionType;
        public TShowFilter ShowFilterType;
    }

    public class CardContext : Context<SortCard.eConditionType, HeroFilter, CardShowConditionType, CardShowFilterType>;
    public class EquipmentContext : Context<SortEquipments.eConditionType, FilterEquipment.eFilterType, EquipmentShowConditionType, EquipmentShowFilterType>;
    public class ItemContext : Context<SortItem.eConditionType, FilterItem.eFilterType, ItemShowConditionType, ItemShowFilterType>;
    public class StrategyContext : Context<SortStrategy.eConditionType, FilterStrategy.eFilterType, StrategyShowConditionType, StrategyShowFilterType>;
    public class SmithyEquipmentContext : Context<SortSmithyEquipments.eConditionType, FilterSmithyEquipment.eFilterType, SmithyEquipmentShowConditionType, SmithyEquipmentShowFilterType>;

    record KeyTogglePair<T>(T type, Toggle toggle);

    // TypeJob sorts by the name, too, and has the caption of another choice.
    static readonly Dictionary<CardShowConditionType, SortCard.eConditionType[]> hiddenConditions = new()
    {
        [CardShowConditionType.All] = [TypeJob, TypeSyllabary],
        [CardShowConditionType.NotDeck] = [TypeJob, TypeSyllabary, TypeDeck],
        [CardShowConditionType.Lore] = [TypeJob, TypeGet, TypeSyllabary, TypeDeck],
        [CardShowConditionType.Gacha] = [TypeJob, TypeSyllabary, TypeTrust, TypeDeck],
        [CardShowConditionType.Vote] = [TypeJob, TypeGet, TypeLevel, TypeTrust, TypeDeck],
        [CardShowConditionType.LoreCollection] = [TypeJob, TypeGet, TypeSyllabary, TypeLevel, TypeTrust, TypeDeck],
    };

    static readonly Dictionary<CardShowFilterType, HeroFilter[]> hiddenFilters = new()
    {
        [CardShowFilterType.All] = [HeroFilter.Acquired],
        [CardShowFilterType.NotGeneration] = [HeroFilter.Generation_02, HeroFilter.Generation_03, HeroFilter.Acquired],
    };

    static readonly Dictionary<ItemShowFilterType, FilterItem.eFilterType[]> shownItems = new()
    {
        [ItemShowFilterType.None] = [TypeNone],
        [ItemShowFilterType.Material] = [TypeNone, TypeRenkin, TypeSeisei, TypeGift, TypeTenshin, TypeKokuin, MaterialEtc],
        [ItemShowFilterType.Supply] = [TypeNone, TypeSumi, TypeInko, TypeHaikeiEmaki, SupplyEtc],
        [ItemShowFilterType.Ornament] = [TypeNone, TypeSechi, TypeYuka, TypeUe, TypeMove],
        [ItemShowFilterType.Booster] = [TypeNone, TypeToumyou, TypeEtc],
    };

    [Scene] Button decideButton;
    [Scene] ToggleGroup sortToggleGroup, filterToggleGroup;
    [Scene] Toggle toggleTemplate;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        // The screen below may have hidden a figure meanwhile.
        decideButton.Clicked += () => GlobalEvent.DispatchMsgEvent("showModel");
        switch (viewLoadEvent.Context)
        {
            case CardContext card:
                Setup(card, SortCard.NameList, FilterCard.NameList, Except(hiddenConditions, card.ShowConditionType), Except(hiddenFilters, card.ShowFilterType));
                break;
            case EquipmentContext equipment:
                Setup(equipment, SortEquipments.NameList, FilterEquipment.NameList, showsFilter: filter => equipment.ShowFilterType switch
                {
                    EquipmentShowFilterType.NotJob => filter is 0 or > FilterEquipment.eFilterType.TypeShinobi,
                    EquipmentShowFilterType.NotJobNotZero => filter is 0 or > FilterEquipment.eFilterType.TypeShinobi and not FilterEquipment.eFilterType.Level_00,
                    _ => true,
                });
                break;
            case ItemContext item:
                Setup(item, SortItem.NameList, FilterItem.NameList,
                    condition => condition != SortItem.eConditionType.TypePrice || item.ShowConditionType != ItemShowConditionType.NotPrice,
                    filter => shownItems.GetValueOrDefault(item.ShowFilterType)?.Contains(filter) ?? true);
                break;
            case StrategyContext strategy: Setup(strategy, SortStrategy.NameList, FilterStrategy.NameList); break;
            case SmithyEquipmentContext equipment: Setup(equipment, SortSmithyEquipments.NameList, FilterSmithyEquipment.NameList); break;
            default: decideButton.Clicked += RemoveSelf; break;
        }
        yield break;
    }

    static Predicate<T> Except<TKey, T>(Dictionary<TKey, T[]> hidden, TKey key) => value => hidden.GetValueOrDefault(key)?.Contains(value) != true;

    void Setup<TCondition, TFilter, TShowCondition, TShowFilter>(Context<TCondition, TFilter, TShowCondition, TShowFilter> context,
        TextList conditions, TextList filters, Predicate<TCondition> showsCondition = null, Predicate<TFilter> showsFilter = null)
    {
        var sortButtons = MakeToggles(sortToggleGroup, conditions, context.SelectedConditionType, showsCondition);
        var filterButtons = MakeToggles(filterToggleGroup, filters, context.SelectedFilterType, showsFilter);
        decideButton.Clicked += () => Close(() => context.OnClose?.Invoke(sortButtons.Find(pair => pair.toggle.On).type, filterButtons.Find(pair => pair.toggle.On).type));
    }

    // Those that the list does not offer are there as well, unseen: one of them may be what is chosen.
    List<KeyTogglePair<T>> MakeToggles<T>(ToggleGroup group, TextList names, T selected, Predicate<T> shows)
    {
        var pairs = names.Select((name, index) =>
        {
            var type = (T)(object)index;
            Kinds.Part(group.Object, type);
            var thing = toggleTemplate.Object.Copy(group.Object);
            thing.GetBelow<Text>().Value = name;
            thing.Active = shows?.Invoke(type) ?? true;
            return new KeyTogglePair<T>(type, thing.Get<Toggle>());
        }).ToList();
        (pairs.Find(pair => pair.type.Equals(selected)) ?? pairs[0]).toggle.On = true;
        return pairs;
    }
}
