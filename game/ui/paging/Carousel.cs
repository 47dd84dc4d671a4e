namespace Tarnesk;

/// <summary>Pictures of which one is seen at a time, with a dot for each. They move on by themselves, from the last one on to the first.</summary>
public abstract class Carousel<TDot> : PageSlider where TDot : PageDot
{
    const int AtOnce = 8;
    /// <summary>So many dots have room below a picture; more of them are smaller.</summary>
    const float MostDots = 14;

    [Scene] protected SceneObject selectButtonGrid;
    [Scene] TDot selectButtonTemplate;
    /// <summary>How long each picture is seen.</summary>
    [Scene] float autoMoveIntervalMin = 3;

    readonly List<TDot> selectButtonList = [];

    protected override void Created() => IsLoop = true;

    /// <summary>Slides over all pictures between.</summary>
    public void OnClickSelectButton(int clickIndex)
    {
        if (!IsMoving && clickIndex != Page) MoveTo(clickIndex);
    }

    /// <summary>Puts one picture for each item onto the strip, and waits for it.</summary>
    protected IEnumerator Fill<TItem, TPicture>(List<TItem> items, TPicture template, Func<TPicture, int, IEnumerator> setup) where TPicture : Component
    {
        foreach (var old in content.Children.Concat(selectButtonGrid.Children).Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        selectButtonList.Clear();
        using var loads = new CoroutineUnifier(AssetBundleService.Instance, AtOnce);
        for (int i = 0; i < items.Count; i++)
        {
            var picture = template.Object.Copy(content).Get<TPicture>();
            var dot = selectButtonTemplate.Object.Copy(selectButtonGrid).Get<TDot>();
            dot.Setup(i, OnClickSelectButton);
            selectButtonList.Add(dot);
            Place();
            loads.Add(setup(picture, i));
        }
        yield return loads.Wait();
        selectButtonGrid.Active = items.Count > 1;
        selectButtonGrid.Scale = new(Math.Min(1, MostDots / items.Count));
        SetSelectButtonEnabled();
        Rest();
    }

    protected override void OnMove(int page)
    {
        SetSelectButtonEnabled();
        Rest();
    }

    // Every move begins the wait anew.
    void Rest() => Object.After(autoMoveIntervalMin, () =>
    {
        if (Canvas.IsResting(Object)) Rest();
        else if (Count > 1) MoveTo(Page + 1);
    });

    void SetSelectButtonEnabled()
    {
        foreach (var (i, dot) in selectButtonList.Index()) dot.SetButtonEnabled(i != Page);
    }
}

/// <summary>The dot that stands for one picture of a row.</summary>
public class PageDot : Component
{
    [Scene] Button button;
    [Scene] Image image;
    [Scene] Sprite onSprite, offSprite;

    int m_index;

    public event Action<int> m_eventClick;

    protected override void Created() => button.Clicked += () => m_eventClick?.Invoke(m_index);

    public void Setup(int index, Action<int> eventClick) => (m_index, m_eventClick) = (index, eventClick);

    /// <summary>The dot of the picture that is seen cannot be used.</summary>
    public void SetButtonEnabled(bool isEnabled)
    {
        button.Usable = isEnabled;
        image.Sprite = isEnabled ? offSprite : onSprite;
    }
}
