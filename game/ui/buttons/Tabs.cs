namespace Tarnesk;

/// <summary>
/// One thing of several at a time. Panes are the children of <c>panes</c>, in the order of the tabs; a list that all tabs share needs none.
/// <code>
/// tabs.Setup(ShowKind, first);                      // also tells the first one
/// void ShowKind(int tab) => Run(Fetch(Ask(tab), body => { if (tabs.Selected == tab) Show(body); }));      // the last tap wins
/// tabs[2].IsNew = true;  tabs[2].Count = 3;
/// </code>
/// In a scene, without panes: <c>.tabs row gap=4</c>, and below it <c>Tab {Food,Arms} "食べもの|武具"</c>; with panes:
/// <code>
/// .tabs 600x400
///   row tabs top-left gap=4
///     Tab {Food,Arms} "食べもの|武具"
///   .panes 600x356 bottom
///     …
/// </code>
/// </summary>
public class Tabs : Component
{
    const string TabSound = "_10670001";

    [Scene] Tab[] tabs;
    [Scene] SceneObject? panes;

    Action<int>? onSelect;

    public int Selected { get; private set; } = -1;
    public int Count => tabs.Length;
    public Tab this[int index] => tabs[index];

    protected override void Created()
    {
        for (int i = 0; i < tabs.Length; i++)
        {
            int index = i;
            tabs[i].Button.Clicked += () =>
            {
                SoundService.Instance?.PlaySe(TabSound);
                Select(index);
            };
        }
    }

    public void Setup(Action<int>? onSelect, int selected = 0)
    {
        this.onSelect = onSelect;
        Select(selected);
    }

    /// <summary>One that doesn't exist counts as the first.</summary>
    public void Select(int index)
    {
        Selected = index >= 0 && index < tabs.Length ? index : 0;
        for (int i = 0; i < tabs.Length; i++)
        {
            tabs[i].Button.Chosen = i == Selected;
            panes?.Children.ElementAtOrDefault(i)?.Active = i == Selected;
        }
        onSelect?.Invoke(Selected);
    }
}

public class Tab : Component
{
    [Scene] Button button;
    [Scene] UIVAMPlayer? newMark;
    [Scene] Text? countText;

    public Button Button => button ??= Object.Get<Button>();

    /// <summary>Whether something is there that the player has not yet seen.</summary>
    public bool IsNew
    {
        set
        {
            newMark?.Object.Active = value;
            if (value) newMark?.Load(null);
        }
    }

    /// <summary>Something is worth a look, although the player has seen it before.</summary>
    public void ShowAttention()
    {
        newMark?.Object.Active = true;
        newMark?.Load(newMark.path, "information", null);
    }

    /// <summary>How much waits there for the player; 0 hides it.</summary>
    public int Count
    {
        set
        {
            countText?.Object.Parent.Active = value > 0;
            countText?.Value = NumberText.Capped(value, 99);
        }
    }
}
