namespace Tarnesk;

/// <summary>
/// One page of cells that the screen fills anew whenever the page changes. <see cref="PagedCells{T}"/> does that in one line.
/// </summary>
public class PageManager : Pager
{
    const float SlideSeconds = 0.2f;

    [Scene] SceneObject scrollRect;
    [Scene] Grid content;

    readonly List<SceneObject> childrenObject = [];
    bool isScroll, isPage = true, isAnimation = true;

    /// <summary>After each turn, with the new page.</summary>
    public event Action<int> onChange;

    public List<SceneObject> GetChildrenObject() => childrenObject;

    /// <summary>Cells on a page.</summary>
    public int GetPageObjectNum() => PerPage;
    int PerPage => field > 0 ? field : field = Fit(scrollRect.Size, content);

    public void SetChangeEvent(Action<int> onChange) => this.onChange = onChange;

    /// <summary>For lists that are scrolled freely: no buttons, no flicks.</summary>
    public void SetPageManager(bool isScroll)
    {
        this.isScroll = isScroll;
        if (!isScroll) return;
        FlickEnable = false;
        ShowButtons(false);
    }

    public void SetFlick(bool isFlick) => FlickEnable = isFlick;
    public void SetAnimation(bool isAnimation) => this.isAnimation = isAnimation;

    public void SetViewerPageText(bool isPage)
    {
        this.isPage = isPage;
        ShowPageText();
    }

    /// <summary>Adds a cell, unless the page is full.</summary>
    public void SetChild(SceneObject cell)
    {
        if (childrenObject.Count >= PerPage) return;
        cell.MoveTo(content.Object);
        cell.Scale = Vector2.One;
        childrenObject.Add(cell);
    }

    public void RemoveChildAll()
    {
        foreach (var cell in childrenObject) cell.Destroy();
        childrenObject.Clear();
    }

    /// <summary>Shows the first cells and hides the others.</summary>
    public void ActiceChild(int activeNum)
    {
        for (int i = 0; i < childrenObject.Count; i++) childrenObject[i].Active = i < activeNum;
    }

    /// <summary>Tells how many things there are in all, and returns to the first page.</summary>
    public void SetMaxPageNum(int childNum)
    {
        maxPageNum = PagesFor(childNum, PerPage);
        SetPage(1);
        if (isScroll) return;
        ShowButtons(maxPageNum > 1);
        FlickEnable = maxPageNum > 1;
    }

    // None of these counts as a turn.
    public void SetPage(int pageNum)
    {
        this.pageNum = pageNum;
        ShowPageText();
    }

    public void SetForcePageOne() => SetPage(1);
    public void SetIndex(int index) => SetPage(index / PerPage + 1);
    public void CheckOverPage() => SetPage(Math.Min(pageNum, maxPageNum));

    protected override void OnTurned(int by)
    {
        ShowPageText();
        StartAnimation(by < 0);
        onChange?.Invoke(pageNum);
    }

    /// <summary>Lets the cells slide in from the side to which the player turned.</summary>
    public void StartAnimation(bool isLeft)
    {
        if (!isAnimation || childrenObject.Count == 0) return;
        content.Object.AnchoredPosition = content.Object.AnchoredPosition with { X = scrollRect.Size.X * (isLeft ? -1 : 1) };
        float home = content.Object.Position.X - content.Object.AnchoredPosition.X;
        content.Object.TweenX(home, SlideSeconds, Ease.CubicOut);
    }

    void ShowPageText() => pageNumText?.Value = isPage ? StrHelper.ConvertFormatStr("300123", pageNum, maxPageNum) : "";
}
