namespace Tarnesk;

/// <summary>A pager that keeps only the children of the current page on the stage.</summary>
public class ScrollPagerLimit : Pager
{
    [Scene] SceneObject scrollRect;
    [Scene] Grid content;

    readonly List<SceneObject> childrenObject = [];

    int PerPage => field > 0 ? field : field = Fit(scrollRect.Size, content);

    public void SetChild(SceneObject child)
    {
        child.MoveTo(content.Object);
        child.Scale = Vector2.One;
        childrenObject.Add(child);
        Show();
    }

    public void SetPage(int page)
    {
        if (page < 1) return;
        pageNum = Math.Min(page, maxPageNum);
        Show();
    }

    public void SetForcePageOne() => SetPage(1);

    /// <summary>The children stay, hidden, until somebody takes them.</summary>
    public void RemoveChildAll()
    {
        foreach (var child in childrenObject) child.Active = false;
        Forget();
    }

    public void AllChildDestroy()
    {
        foreach (var child in childrenObject) child.Destroy();
        Forget();
    }

    protected override void OnTurned(int by) => Show();

    void Forget()
    {
        childrenObject.Clear();
        Show();
    }

    void Show()
    {
        maxPageNum = PagesFor(childrenObject.Count, PerPage);
        pageNum = Math.Min(pageNum, maxPageNum);
        foreach (var (i, child) in childrenObject.Index()) child.Active = i / PerPage == pageNum - 1;
        pageNumText?.Value = $"{pageNum}";
        maxPageNumText?.Value = $"{maxPageNum}";
        ShowButtons(maxPageNum > 1);
    }
}
