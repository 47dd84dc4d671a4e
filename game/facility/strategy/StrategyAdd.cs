using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The formations that the player can still learn.</summary>
public class StrategyAddStrategyPopUp : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public FacilityBuilding data;
        public List<Strategy> strategies = [];
    }

    [Scene] Text strategyText;
    [Scene] StrategyAddListField listField;
    [Scene] Button addButton;

    FacilityBuilding facilityBuilding;
    List<Strategy> strategies;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        yield return BackGroundService.Instance.ShowPlace("council");
        HeaderService.Instance.OnHeaderCloseEvent += () => ViewService.Instance.ChangeView(new StrategyView.Context { data = facilityBuilding, strategies = strategies });
        addButton.Clicked += OnAddClick;
        listField.onClickStrategyEvent += CheckButton;
        SetField(context.data, context.strategies);
    }

    void SetField(FacilityBuilding building, List<Strategy> strategies)
    {
        (facilityBuilding, this.strategies) = (building, strategies);
        strategyText.Value = $"{Points}";
        listField.Setup(strategies.FindAll(strategy => !strategy.owned));
    }

    int Points => facilityBuilding?.strategyData?.strategyPoint ?? 0;

    void CheckButton() => addButton.Rest(unless: listField.Selected is { } strategy && strategy.needPoint <= Points,
        listField.Selected == null ? "学ぶ陣形を選んでください" : "軍略が足りません。軍議所を改築すると増えます。");

    void OnAddClick() => ViewService.Instance.AddModalView(new StrategyAddConfirmationPopUp.Context { data = facilityBuilding, strategy = listField.Selected, onAddEvent = (building, all) => SetField(building, all ?? strategies) });
}

/// <summary>Formations in pages, filtered and sorted. A second tap on the chosen one lets it go.</summary>
public class StrategyAddListField : Component
{
    [Scene] SortFilterButton sortFilterButton;
    [Scene] PageManager pageManager;
    [Scene] StrategyListButton buttonPrefab;
    [Scene] SceneObject emptyMessage;

    List<Strategy> strategies = [], shown = [];
    PagedCells<StrategyListButton> cells;

    public Strategy Selected { get; private set; }

    /// <summary>After each change of what is chosen.</summary>
    public event Action onClickStrategyEvent;

    protected override void Created() => sortFilterButton.SetupStrategy(SaveDataKeys.SelectFilterSortStrategy, Arrange);

    public void Setup(List<Strategy> strategies)
    {
        this.strategies = strategies;
        if (cells == null)
        {
            cells = new(pageManager, buttonPrefab, (button, i) => button.Setup(shown[i], Selected));
            foreach (var button in cells.Cells) button.Clicked += () => Select(button.Strategy == Selected ? null : button.Strategy);
        }
        Selected = null;
        Arrange();
    }

    // What is chosen stays so, also while the filter hides it.
    void Arrange()
    {
        shown = sortFilterButton.Arrange(strategies);
        emptyMessage.Active = shown.Count == 0 && !sortFilterButton.HidesAll;
        cells.Show(shown.Count);
        Select(Selected);
    }

    void Select(Strategy strategy)
    {
        Selected = strategy;
        cells.Refresh();
        onClickStrategyEvent?.Invoke();
    }
}

public class StrategyListButton : Component
{
    [Scene] Button strategyButton;
    [Scene] Text strategyNameText, effectText, needStrategyPoint;
    [Scene] StrategyAttributeIcon strategyIcon;
    [Scene] SceneObject selectImage;

    public Strategy Strategy { get; private set; }
    public event Action Clicked;

    protected override void Created() => strategyButton.Clicked += () => Clicked?.Invoke();

    public void Setup(Strategy strategy, Strategy selected)
    {
        Strategy = strategy;
        (strategyNameText.Value, effectText.Value, needStrategyPoint.Value) = (strategy.strategyName, strategy.effect, $"{strategy.needPoint}");
        strategyIcon.ChangeTexture(strategy.strategyCategory);
        selectImage.Active = strategy == selected;
    }
}

/// <summary>Learns a formation.</summary>
public class StrategyAddConfirmationPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public FacilityBuilding data;
        public Strategy strategy;
        /// <summary>With all formations as they are then; null where the server tells only of the building.</summary>
        public Action<FacilityBuilding, List<Strategy>> onAddEvent;
        public Action onCloseEvent;
    }

    Context context;

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var (strategy, points) = (context.strategy, context.data.strategyData?.strategyPoint ?? 0);
        Setup("陣形", $"「{strategy.strategyName}」を学びますか？", () => Run(Fetch(Commands.Facility.AddStrategy(strategy.strategyId), Finish), nameof(Setup)), () => Close(context.onCloseEvent),
            IconOf(strategy));
        ShowChange("軍略", $"{points}", $"{points - strategy.needPoint}");
    }

    internal static Sprite IconOf(Strategy strategy) => AssetBundleService.Instance.LoadAsset<Sprite>($"Common/Images/strategy/{strategy.strategyCategory}.png");

    void Finish(JsonObject body)
    {
        context.data.UpdateStrategy(body.dictionary);
        context.strategy.owned = true;
        var strategies = body.GetObject("strategies")?.collection is { } all ? ModelHelper.GetList<Strategy>(all) : null;
        // Decks ask for them anew.
        CacheDataService.Instance.strategys = null;
        Close(() => ViewService.Instance.AddModalView(new StrategyAddCompletionPopUp.Context { data = context.strategy, onCloseEvent = () => context.onAddEvent?.Invoke(context.data, strategies) }));
    }
}

/// <summary>The new formation. It can be set on a deck at once.</summary>
public class StrategyAddCompletionPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public Strategy data;
        public Action onCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("陣形", $"「{context.data.strategyName}」を学びました。\n編成で、部隊に選べます。", () => ViewService.Instance.ChangeView(new FormationView.Context()), () => Close(context.onCloseEvent),
            StrategyAddConfirmationPopUp.IconOf(context.data));
        NameAnswers("編成へ", "閉じる");
    }
}
