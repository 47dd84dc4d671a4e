namespace Tarnesk;

/// <summary>One of the choices of a window: <c>class FilterItemButton() : ChoiceButton&lt;FilterItemButton, FilterItem.eFilterType&gt;(FilterItem.NameList)</c>.</summary>
public abstract class ChoiceButton<TSelf, T>(TextList names) : Component where TSelf : ChoiceButton<TSelf, T>
{
    [Scene] Button mainButton;
    [Scene] Text buttonText;

    T m_filterType;

    event Action<TSelf> m_eventClick;

    protected override void Created() => mainButton.Clicked += OnClickButton;

    public void SetUp(T filterType)
    {
        m_filterType = filterType;
        buttonText.Value = names[(int)(object)filterType];
    }

    public void SetButtonInteractable(bool isInteractable) => mainButton.Chosen = !isInteractable;
    public T GetFilterType() => m_filterType;
    public void SetEventClick(Action<TSelf> eventClick) => m_eventClick = eventClick;
    public void OnClickButton() => m_eventClick?.Invoke((TSelf)this);
}

public class ChoiceContext<T> : ViewContext
{
    public Action<T> closeWindow;
    public T filterType;
}

/// <summary>Choices, of which one is taken, and an OK button. The one that is taken cannot be pressed.</summary>
public abstract class ChoiceWindow<TSelf, TButton, T> : ViewBase where TSelf : ViewBase where TButton : ChoiceButton<TButton, T>
{
    public class Context : ChoiceContext<T>;

    [Scene] Button okButton;
    [Scene] SceneObject buttonGrid;
    [Scene] TButton buttonPrefab;

    TButton m_selectButton;

    protected T Chosen => m_selectButton.GetFilterType();

    /// <summary>All values of the enumeration, unless the window says otherwise.</summary>
    protected virtual IEnumerable<T> TypesFor(ViewContext context) => Enum.GetValues(typeof(T)).Cast<T>();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.Context as ChoiceContext<T> ?? new();
        Initialized(context, context.filterType, () => context.closeWindow?.Invoke(Chosen));
        yield break;
    }

    /// <summary>The action hears of the choice before the window closes.</summary>
    protected void Initialized(ViewContext context, T chosen, Action onOk)
    {
        okButton.Clicked += () => Close(onOk);
        foreach (var type in TypesFor(context)) CreateButton(type, type.Equals(chosen));
    }

    void CreateButton(T type, bool isChosen)
    {
        Kinds.Part(buttonGrid, type);
        var button = buttonPrefab.Object.Copy(buttonGrid).Get<TButton>();
        button.SetUp(type);
        button.SetEventClick(FilterButtonClick);
        if (isChosen) FilterButtonClick(button);
    }

    void FilterButtonClick(TButton selectButton)
    {
        m_selectButton?.SetButtonInteractable(true);
        m_selectButton = selectButton;
        m_selectButton.SetButtonInteractable(false);
    }
}

public class SortChoiceContext<TCondition, TOrder> : ViewContext
{
    public Action<TCondition, TOrder> closeWindow;
    public TCondition conditionType;
    public TOrder orderType;
}

/// <summary>The same with the two orders.</summary>
public abstract class SortChoiceWindow<TSelf, TButton, TCondition, TOrder> : ChoiceWindow<TSelf, TButton, TCondition> where TSelf : ViewBase where TButton : ChoiceButton<TButton, TCondition>
{
    public new class Context : SortChoiceContext<TCondition, TOrder>;

    [Scene] Button ascendingButton, descendingButton;

    int order;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.Context as SortChoiceContext<TCondition, TOrder> ?? new();
        ascendingButton.Clicked += () => Choose(0);
        descendingButton.Clicked += () => Choose(1);
        Choose((int)(object)context.orderType);
        Initialized(context, context.conditionType, () => context.closeWindow?.Invoke(Chosen, (TOrder)(object)order));
        yield break;
    }

    void Choose(int order)
    {
        this.order = order;
        ascendingButton.Chosen = order == 0;
        descendingButton.Chosen = order == 1;
    }
}

/// <summary>What the strategies of a deck are narrowed to.</summary>
public class FilterStrategyView : ChoiceWindow<FilterStrategyView, FilterStrategyButton, FilterStrategy.eFilterType>;
public class FilterStrategyButton() : ChoiceButton<FilterStrategyButton, FilterStrategy.eFilterType>(FilterStrategy.NameList);
