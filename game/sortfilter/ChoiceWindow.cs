using Tarnesk.Models;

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

    public void SetButtonInteractable(bool isInteractable) => mainButton.Usable = isInteractable;
    public T GetFilterType() => m_filterType;
    public void SetEventClick(Action<TSelf> eventClick) => m_eventClick = eventClick;
    public void OnClickButton() => m_eventClick?.Invoke((TSelf)this);
}

/// <summary>Choices, of which one is taken, and an OK button. The one that is taken cannot be pressed.</summary>
public abstract class ChoiceWindow<TButton, T> : ViewBase where TButton : ChoiceButton<TButton, T>
{
    [Scene] Button okButton;
    [Scene] SceneObject buttonGrid;
    [Scene] TButton buttonPrefab;

    TButton m_selectButton;

    protected T Chosen => m_selectButton.GetFilterType();

    /// <summary>The action hears of the choice before the window closes.</summary>
    protected void Initialized(IEnumerable<T> types, T chosen, Action onOk)
    {
        okButton.Clicked += () => Close(onOk);
        foreach (var type in types) CreateButton(type, type.Equals(chosen));
    }

    void CreateButton(T type, bool isChosen)
    {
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

/// <summary>The same with the two orders.</summary>
public abstract class SortChoiceWindow<TButton, TCondition, TOrder> : ChoiceWindow<TButton, TCondition> where TButton : ChoiceButton<TButton, TCondition>
{
    [Scene] Button ascendingButton, descendingButton;

    int order;

    protected void Initialized(IEnumerable<TCondition> types, TCondition condition, TOrder order, Action<TCondition, TOrder> closeWindow)
    {
        ascendingButton.Clicked += () => Choose(0);
        descendingButton.Clicked += () => Choose(1);
        Choose((int)(object)order);
        Initialized(types, condition, () => closeWindow?.Invoke(Chosen, (TOrder)(object)this.order));
    }

    void Choose(int order)
    {
        this.order = order;
        ascendingButton.Usable = order != 0;
        descendingButton.Usable = order != 1;
    }
}

/// <summary>What the strategies of a deck are narrowed to.</summary>
public class FilterStrategyView : ChoiceWindow<FilterStrategyButton, FilterStrategy.eFilterType>
{
    public delegate void OnCloseWindow(FilterStrategy.eFilterType type);

    public class Context : ViewContext
    {
        public OnCloseWindow closeWindow;
        public FilterStrategy.eFilterType filterType;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Initialized(Enum.GetValues<FilterStrategy.eFilterType>(), context.filterType, () => context.closeWindow?.Invoke(Chosen));
        yield break;
    }
}

public class FilterStrategyButton() : ChoiceButton<FilterStrategyButton, FilterStrategy.eFilterType>(FilterStrategy.NameList);
