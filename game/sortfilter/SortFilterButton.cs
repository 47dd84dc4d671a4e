using static Tarnesk.SortFilterView;

namespace Tarnesk;

/// <summary>
/// The bar above a list that can be sorted. A screen keeps the player's choice in a setting and arranges its list with it:
/// <code>
/// sortFilterButton.SetupCard(SaveDataKeys.SelectFilterSortCardSale, ShowCards);
/// void ShowCards() => cells.Show((shown = sortFilterButton.Arrange(cards)).Count);
/// </code>
/// </summary>
public class SortFilterButton : Component
{
    [Scene] Button button, orderButton;
    /// <summary>The names of the order and of the condition.</summary>
    [Scene] Text orderText, filterText;
    [Scene] GenerationIcon? generationIcon;
    [Scene] TribeIcon? tribeIcon;
    [Scene] JobIcon? jobIcon;
    /// <summary>Lies over the list when the filter keeps nothing of it; a tap shows all again.</summary>
    [Scene] Button nothingLeft;

    // Of the enumerations that belong to the kind of list.
    int conditionType, orderType, filterType;
    TextList conditionNames, filterNames;
    Action open, showIcons;

    public Action OnSortFilterChanged { get; set; }
    public Action OnOrderChanged { get; set; }
    public Action OnOpenSortFilter { get; set; }
    /// <summary>Lists of equipment hear when the player has left everything as it was.</summary>
    public Action OnNoFilterChanged;

    /// <summary>Whether the list is only empty because of the filter, which the player is told.</summary>
    public bool HidesAll { get; private set; }

    public Button Button => button;
    public Button OrderButton => orderButton;
    public Text OrderText => orderText;
    public Text FilterText => filterText;

    public SortCard.eConditionType CardConditionType => (SortCard.eConditionType)conditionType;
    public SortCard.eOrderType CardOrderType => (SortCard.eOrderType)orderType;
    public FilterCard.eFilterType CardFilterType => (FilterCard.eFilterType)filterType;
    public SortEquipments.eConditionType EquipmentConditionType => (SortEquipments.eConditionType)conditionType;
    public SortEquipments.eOrderType EquipmentOrderType => (SortEquipments.eOrderType)orderType;
    public FilterEquipment.eFilterType EquipmentFilterType => (FilterEquipment.eFilterType)filterType;
    public SortItem.eConditionType ItemConditionType => (SortItem.eConditionType)conditionType;
    public SortItem.eOrderType ItemOrderType => (SortItem.eOrderType)orderType;
    public FilterItem.eFilterType ItemFilterType => (FilterItem.eFilterType)filterType;
    public SortStrategy.eConditionType StrategyConditionType => (SortStrategy.eConditionType)conditionType;
    public SortStrategy.eOrderType StrategyOrderType => (SortStrategy.eOrderType)orderType;
    public FilterStrategy.eFilterType StrategyFilterType => (FilterStrategy.eFilterType)filterType;
    public SortSmithyEquipments.eConditionType SmithyEquipmentConditionType => (SortSmithyEquipments.eConditionType)conditionType;
    public SortSmithyEquipments.eOrderType SmithyEquipmentOrderType => (SortSmithyEquipments.eOrderType)orderType;
    public FilterSmithyEquipment.eFilterType SmithyEquipmentFilterType => (FilterSmithyEquipment.eFilterType)filterType;

    protected override void Created()
    {
        button.Clicked += () => open?.Invoke();
        orderButton.Clicked += ChangeOrder;
        nothingLeft.Clicked += () =>
        {
            filterType = 0;
            UpdateFilterDisp();
            OnSortFilterChanged?.Invoke();
        };
    }

    // Filtered and sorted as the player wants it. A filter that another version of the game has stored keeps all.
    public List<Models.Card> Arrange(List<Models.Card> list) =>
        SortCard.GetCardSortList(Kept(list, FilterCard.GetFilterCard(list, CardFilterType)), CardConditionType, CardOrderType);
    public List<Models.Equipments> Arrange(List<Models.Equipments> list) =>
        SortEquipments.GetEquipmentSortList(Kept(list, FilterEquipment.GetFilterList(list, EquipmentFilterType)), EquipmentConditionType, EquipmentOrderType);
    public List<Models.ItemBox> Arrange(List<Models.ItemBox> list) =>
        SortItem.GetItemSortList(Kept(list, FilterItem.GetFilterItem(list, ItemFilterType)), ItemConditionType, ItemOrderType);
    public List<Models.Ornament> Arrange(List<Models.Ornament> list) =>
        SortItem.PalaceGetSortList(Kept(list, FilterItem.PalaceGetFilterList(list, ItemFilterType)), ItemConditionType, ItemOrderType);
    public List<Models.Strategy> Arrange(List<Models.Strategy> list) =>
        SortStrategy.GetStrategySortList(Kept(list, FilterStrategy.GetFilterItem(list, StrategyFilterType)), StrategyConditionType, StrategyOrderType);
    public List<Models.EquipmentForRune> Arrange(List<Models.EquipmentForRune> list) =>
        SortSmithyEquipments.GetEquipmentSortList(Kept(list, FilterSmithyEquipment.GetFilterList(list, SmithyEquipmentFilterType)), SmithyEquipmentConditionType, SmithyEquipmentOrderType);

    List<T> Kept<T>(List<T> all, List<T> kept)
    {
        HidesAll = all is { Count: > 0 } && kept is { Count: 0 };
        if (HidesAll)
        {
            if (nothingLeft.Object.Parent == Object) nothingLeft.Object.MoveTo(Object.AndAbove().SelectMany(above => above.GetAllBelow<PageManager>(hiddenToo: true)).First().Object);
            nothingLeft.Object.GetBelow<Text>().Value = StrHelper.ConvertFormatStr("309650", filterNames[filterType]);
        }
        nothingLeft.Object.Active = HidesAll;
        return kept ?? all;
    }

    // With the player's choice in a setting: it is read now, and written at every change before the screen hears of it.
    public void SetupCard(string key, Action onChanged, CardShowConditionType showConditionType = default, CardShowFilterType showFilterType = default) =>
        Setup(key, onChanged, SortCard.NameList, FilterCard.NameList, () => OpenCardSortFilterPopup(showConditionType, showFilterType), UpdateCardFilterDisp);

    public void SetupEquipment(string key, Action onChanged, EquipmentShowFilterType showFilterType = default) =>
        Setup(key, onChanged, SortEquipments.NameList, FilterEquipment.NameList, () => OpenEquipmentSortFilterPopup(default, showFilterType), UpdateEquipmentFilterDisp);

    public void SetupItem(string key, Action onChanged, ItemShowConditionType showConditionType, ItemShowFilterType showFilterType) =>
        Setup(key, onChanged, SortItem.NameList, FilterItem.NameList, () => OpenItemSortFilterPopup(showConditionType, showFilterType));

    public void SetupStrategy(string key, Action onChanged) =>
        Setup(key, onChanged, SortStrategy.NameList, FilterStrategy.NameList, () => OpenStrategySortFilterPopup());

    public void SetupSmithyEquipment(string key, Action onChanged) =>
        Setup(key, onChanged, SortSmithyEquipments.NameList, FilterSmithyEquipment.NameList, () => OpenSmithyEquipmentSortFilterPopup());

    // For screens that keep the choice themselves.
    public void SetupCard(SortCard.eConditionType cardConditionType, SortCard.eOrderType cardOrderType, FilterCard.eFilterType cardFilterType,
        Action onSortFilterChanged, Action onOrderChanged, CardShowConditionType showConditionType = default, CardShowFilterType showFilterType = default, Action OnNoFilterChanged = null)
    {
        this.OnNoFilterChanged = OnNoFilterChanged;
        Setup(new((int)cardOrderType, (int)cardConditionType, (int)cardFilterType), onSortFilterChanged, onOrderChanged,
            SortCard.NameList, FilterCard.NameList, () => OpenCardSortFilterPopup(showConditionType, showFilterType), UpdateCardFilterDisp);
    }

    public void SetupEquipment(SortEquipments.eConditionType equipmentConditionType, SortEquipments.eOrderType equipmentOrderType, FilterEquipment.eFilterType equipmentFilterType,
        Action onSortFilterChanged, Action onOrderChanged, EquipmentShowConditionType showConditionType = default, EquipmentShowFilterType showFilterType = default, Action OnNoFilterChanged = null)
    {
        this.OnNoFilterChanged = OnNoFilterChanged;
        Setup(new((int)equipmentOrderType, (int)equipmentConditionType, (int)equipmentFilterType), onSortFilterChanged, onOrderChanged,
            SortEquipments.NameList, FilterEquipment.NameList, () => OpenEquipmentSortFilterPopup(showConditionType, showFilterType), UpdateEquipmentFilterDisp);
    }

    public void SetupItem(SortItem.eConditionType itemConditionType, SortItem.eOrderType itemOrderType, FilterItem.eFilterType itemFilterType,
        Action onSortFilterChanged, Action onOrderChanged, ItemShowConditionType showConditionType, ItemShowFilterType showFilterType) =>
        Setup(new((int)itemOrderType, (int)itemConditionType, (int)itemFilterType), onSortFilterChanged, onOrderChanged,
            SortItem.NameList, FilterItem.NameList, () => OpenItemSortFilterPopup(showConditionType, showFilterType));

    public void SetupStrategy(SortStrategy.eConditionType strategyConditionType, SortStrategy.eOrderType strategyOrderType, FilterStrategy.eFilterType strategyFilterType,
        Action onSortFilterChanged, Action onOrderChanged, StrategyShowConditionType showConditionType = default, StrategyShowFilterType showFilterType = default) =>
        Setup(new((int)strategyOrderType, (int)strategyConditionType, (int)strategyFilterType), onSortFilterChanged, onOrderChanged,
            SortStrategy.NameList, FilterStrategy.NameList, () => OpenStrategySortFilterPopup(showConditionType, showFilterType));

    public void SetupSmithyEquipment(SortSmithyEquipments.eConditionType smithyEquipmentConditionType, SortSmithyEquipments.eOrderType smithyEquipmentOrderType,
        FilterSmithyEquipment.eFilterType smithyEquipmentFilterType, Action onSortFilterChanged, Action onOrderChanged,
        SmithyEquipmentShowConditionType showConditionType = default, SmithyEquipmentShowFilterType showFilterType = default) =>
        Setup(new((int)smithyEquipmentOrderType, (int)smithyEquipmentConditionType, (int)smithyEquipmentFilterType), onSortFilterChanged, onOrderChanged,
            SortSmithyEquipments.NameList, FilterSmithyEquipment.NameList, () => OpenSmithyEquipmentSortFilterPopup(showConditionType, showFilterType));

    void Setup(string key, Action onChanged, TextList names, TextList filters, Action open, Action showIcons = null)
    {
        Setup(SortSetting.Unpack((int)SaveDataService.Instance.GetValue(key)), Change, Change, names, filters, open, showIcons);

        void Change()
        {
            SaveDataService.Instance.SetValue(key, new SortSetting(orderType, conditionType, filterType).Pack());
            SaveDataService.Instance.Save();
            onChanged?.Invoke();
        }
    }

    void Setup(SortSetting setting, Action onSortFilterChanged, Action onOrderChanged, TextList names, TextList filters, Action open, Action showIcons = null)
    {
        // Another version of the game may have stored what this one doesn't know.
        (orderType, conditionType, filterType) = setting is { Order: 0 or 1 } && setting.Condition < names.Length && setting.Filter < filters.Length ? setting : default;
        (OnSortFilterChanged, OnOrderChanged) = (onSortFilterChanged, onOrderChanged);
        (conditionNames, filterNames, this.open, this.showIcons) = (names, filters, open, showIcons);
        UpdateOrderDisp();
        UpdateFilterDisp();
    }

    /// <summary>Turns the list round.</summary>
    public void ChangeOrder()
    {
        orderType = orderType == 0 ? 1 : 0;
        UpdateOrderDisp();
        OnOrderChanged?.Invoke();
    }

    public void OpenCardSortFilterPopup(CardShowConditionType showConditionType, CardShowFilterType showFilterType) =>
        Open(new CardContext { ShowConditionType = showConditionType, ShowFilterType = showFilterType });
    public void OpenEquipmentSortFilterPopup(EquipmentShowConditionType showConditionType, EquipmentShowFilterType showFilterType) =>
        Open(new EquipmentContext { ShowConditionType = showConditionType, ShowFilterType = showFilterType });
    public void OpenItemSortFilterPopup(ItemShowConditionType showConditionType, ItemShowFilterType showFilterType) =>
        Open(new ItemContext { ShowConditionType = showConditionType, ShowFilterType = showFilterType });
    public void OpenStrategySortFilterPopup(StrategyShowConditionType showConditionType = default, StrategyShowFilterType showFilterType = default) =>
        Open(new StrategyContext { ShowConditionType = showConditionType, ShowFilterType = showFilterType });
    public void OpenSmithyEquipmentSortFilterPopup(SmithyEquipmentShowConditionType showConditionType = default, SmithyEquipmentShowFilterType showFilterType = default) =>
        Open(new SmithyEquipmentContext { ShowConditionType = showConditionType, ShowFilterType = showFilterType });

    void Open<TCondition, TFilter, TShowCondition, TShowFilter>(Context<TCondition, TFilter, TShowCondition, TShowFilter> context)
    {
        context.SelectedConditionType = (TCondition)(object)conditionType;
        context.SelectedFilterType = (TFilter)(object)filterType;
        context.OnClose = (condition, filter) => Take((int)(object)condition, (int)(object)filter, context);
        ViewService.Instance.AddView(context);
        OnOpenSortFilter?.Invoke();
    }

    void Take(int condition, int filter, ViewContext kind)
    {
        bool changed = condition != conditionType || filter != filterType;
        (conditionType, filterType) = (condition, filter);
        UpdateFilterDisp();
        if (changed && OnSortFilterChanged != null)
        {
            OnSortFilterChanged();
            if (kind is not SmithyEquipmentContext) TipsHelper.Instance.OpenTip(TipsWord.SetIsOk);
        }
        else if (kind is EquipmentContext) OnNoFilterChanged?.Invoke();
    }

    void UpdateOrderDisp() => orderText.Value = SortCard.OrderNameList[orderType];

    void UpdateFilterDisp()
    {
        filterText.Value = conditionNames[conditionType];
        showIcons?.Invoke();
    }

    void UpdateCardFilterDisp()
    {
        Show(generationIcon, CardFilterType is FilterCard.eFilterType.Generation_02 or FilterCard.eFilterType.Generation_03, filterType - 13);
        Show(tribeIcon, CardFilterType is >= FilterCard.eFilterType.Tribe_01 and <= FilterCard.eFilterType.Tribe_03, filterType - 16);
        Show(jobIcon, CardFilterType is >= FilterCard.eFilterType.Job_101 and <= FilterCard.eFilterType.Job_108, filterType + 81);
    }

    void UpdateEquipmentFilterDisp() =>
        Show(jobIcon, EquipmentFilterType is >= FilterEquipment.eFilterType.TypeKenshi and <= FilterEquipment.eFilterType.TypeShinobi, filterType + 100);

    static void Show(SwitchableImage icon, bool isShown, int key)
    {
        icon?.Object.Active = isShown;
        if (isShown) icon?.ChangeTexture(key);
    }
}
