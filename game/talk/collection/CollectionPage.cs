using Tarnesk.Development;

namespace Tarnesk;

/// <summary>A page of the story collection: its entries stand from right to left, like the columns of a book.</summary>
public abstract class CollectionPage<TEntry> : ViewBase where TEntry : Component
{
    [Scene] Sprite bgSprite;
    [Scene] protected Text description;
    [Scene] protected ScrollScenarioPager scrollPager;
    [Scene] TEntry entryPrefab;

    /// <summary>Where the header leads back to.</summary>
    protected abstract void OnClickBackButton();

    public void OnClickHomeButton() => ViewService.Instance.ChangeView(new HomeView.Context());

    protected override void Created()
    {
        base.Created();
        if (!HeaderService.Valid) return;
        BackGroundService.Instance.SetBackGround(bgSprite);
        HeaderService.Instance.OnHeaderCloseEvent += OnClickBackButton;
        HeaderService.Instance.OnHomeButtonEvent += OnClickHomeButton;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);

    protected TEntry NewEntry()
    {
        var entry = entryPrefab.Object.Copy(Object);
        scrollPager.SetChild(entry);
        return entry.Get<TEntry>();
    }
}

/// <summary>One of the rows of a <see cref="ScrollScenarioPager"/> is seen at a time. The left button leads on.</summary>
public class ScrollScenarioPager : Pager
{
    const float SlideSeconds = 0.2f, SlideWay = 60;

    /// <summary>Entries on a page, and in each of its lines.</summary>
    [Scene] public int horizontalContentSize = 6, lineSize = 6;
    [Scene] public Vector2 gap = new(16);
    [Scene] SceneObject verticalContent;

    readonly List<SceneObject> rows = [];
    int count;

    protected override void Created()
    {
        base.Created();
        Reset();
    }

    public void SetChild(SceneObject entry)
    {
        if (count > 0 && count % horizontalContentSize == 0) CreateNewHorizontalContent();
        count++;
        entry.MoveTo(rows[^1]);
        entry.Scale = Vector2.One;
        Arrange(rows[^1].Children);
    }

    // The page stands in the middle. A last line that is not full begins at the right like the others.
    void Arrange(IReadOnlyList<SceneObject> entries)
    {
        int longest = Math.Min(entries.Count, lineSize), lines = (entries.Count + lineSize - 1) / lineSize;
        var step = entries[0].Size + gap;
        foreach (var (i, entry) in entries.Index())
            entry.Position = new(((longest - 1) / 2f - i % lineSize) * step.X, ((lines - 1) / 2f - i / lineSize) * step.Y);
    }

    public void Reset()
    {
        foreach (var row in rows) row.Destroy();
        rows.Clear();
        count = 0;
        pageNum = 1;
        CreateNewHorizontalContent();
    }

    public void CreateNewHorizontalContent()
    {
        rows.Add(new("Row", verticalContent) { Size = verticalContent.Size });
        maxPageNum = rows.Count;
        ShowButtons(maxPageNum > 1);
        ShowPage();
    }

    public override void OnClickLeftButton() => Turn(1);
    public override void OnClickRightButton() => Turn(-1);

    protected override void OnTurned(int by)
    {
        ShowPage();
        verticalContent.AnchoredPosition = new(-by * SlideWay, 0);
        verticalContent.TweenX(0, SlideSeconds, Ease.CubicOut);
    }

    void ShowPage()
    {
        foreach (var (i, row) in rows.Index()) row.Active = i == pageNum - 1;
        pageNumText?.Value = $"{pageNum}";
        maxPageNumText?.Value = $"{maxPageNum}";
        foreach (var part in new[] { pageNumText, maxPageNumText }) part?.Object.Parent.Active = maxPageNum > 1;
    }
}

/// <summary>Lights up under the pointer.</summary>
public abstract class CollectionEntry : Component, IPointerEnter, IPointerExit
{
    [Scene] Button button;
    [Scene] SceneObject mouseOnImage;

    public Button Button => button;

    protected override void Created() => mouseOnImage.Active = false;

    public void PointerEnter(PointerEvent e) => mouseOnImage.Active = true;
    public void PointerExit(PointerEvent e) => mouseOnImage.Active = false;

    protected void Open(ViewContext context) => button.Clicked += () => ViewService.Instance.ChangeView(context);
}

/// <summary>A story that can be read again. Afterwards the page it stands on comes back.</summary>
public abstract class StoryEntry : CollectionEntry
{
    [Scene] VerticalText vText;

    protected void Show(string questName, string questId, CollectionTalk3View.CollectionType type, ViewContext page)
    {
        vText.SetInputText(questName);
        Open(new CollectionTalk3View.Context { questId = questId, type = type, endCallback = () => ViewService.Instance.ChangeView(page) });
    }
}
