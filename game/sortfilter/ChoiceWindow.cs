namespace Tarnesk;

/// <summary>One of the choices of a <see cref="ChoiceWindow{TSelf, TContext, TButton, T}"/>.</summary>
public abstract class ChoiceButton<TSelf, T> : Component where TSelf : ChoiceButton<TSelf, T>
{
    [Scene] Button mainButton;
    [Scene] Text buttonText;

    T m_filterType;

    protected abstract TextList Names { get; }

    event Action<TSelf> m_eventClick;

    protected override void Created() => mainButton.Clicked += OnClickButton;

    public void SetUp(T filterType)
    {
        m_filterType = filterType;
        buttonText.Value = Names[(int)(object)filterType];
    }

    public void SetButtonInteractable(bool isInteractable) => mainButton.Usable = isInteractable;
    public T GetFilterType() => m_filterType;
    public void SetEventClick(Action<TSelf> eventClick) => m_eventClick = eventClick;
    public void OnClickButton() => m_eventClick?.Invoke((TSelf)this);
}

/// <summary>A column of choices, of which one is taken, and an OK button.</summary>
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

public class FilterStrategyButton : ChoiceButton<FilterStrategyButton, FilterStrategy.eFilterType>
{
    protected override TextList Names => FilterStrategy.NameList;
}
