namespace Tarnesk;

/// <summary>Pages side by side, of which one is seen. They follow the finger and come to rest at a whole page.</summary>
public abstract class PageSlider : Component, IDragBegin, IDrag, IDragEnd, IWheel
{
    const float ShortestStroke = 50;

    [Scene] protected SceneObject content;

    /// <summary>How far the pages stand apart; 0 is the width of the view.</summary>
    [Scene] float pageWidth;

    /// <summary>How long a move takes.</summary>
    [Scene] float seconds = 0.1f;

    float position;

    /// <summary>The page at rest, from 0.</summary>
    protected int Page { get; private set; }
    protected int Count => Pages.Count();

    /// <summary>One page alone is no ring.</summary>
    protected bool IsLoop { get => field && Count > 1; set; }

    protected bool IsMoving { get; private set; }

    IEnumerable<SceneObject> Pages => content.Children.Where(page => !page.IsTemplate);
    float Width => pageWidth > 0 ? pageWidth : Object.Size.X;

    /// <summary>To be called when pages have come or gone.</summary>
    public void Place() => Place(position);

    public virtual void DragBegin(PointerEvent e) => OnBegin();
    public virtual void Drag(PointerEvent e) => Place(position - e.Delta.X / Width);

    public virtual void DragEnd(PointerEvent e)
    {
        var way = e.Position - e.Pressed;
        MoveTo(way.Length() < ShortestStroke || Math.Abs(way.X) < Math.Abs(way.Y) ? Page : Page - Math.Sign(way.X));
    }

    public void Wheel(PointerEvent e) => MoveTo(Page - Math.Sign(e.Wheel));

    protected override void Started() => Place();

    /// <summary>Before and after the pages move, with the page they go to. That may be the one they come from.</summary>
    protected virtual void OnBegin() { }
    protected virtual void OnMove(int page) { }
    protected virtual void OnMoved(int page) { }

    protected void MoveTo(int page)
    {
        if (Count == 0) return;
        if (!IsLoop) page = Math.Clamp(page, 0, Count - 1);
        Page = (page + Count) % Count;
        IsMoving = true;
        OnMove(Page);
        // On a ring the last page stands right before the first.
        Object.TweenNumber(position, page, seconds, Place, then: () =>
        {
            Place(Page);
            IsMoving = false;
            OnMoved(Page);
        });
    }

    void Place(float position)
    {
        this.position = position;
        int index = 0, count = Count;
        foreach (var page in Pages)
        {
            float from = index++ - position;
            if (IsLoop) from -= MathF.Round(from / count) * count;
            page.Position = page.Position with { X = from * Width };
        }
    }
}

/// <summary>Pages of a description or a poster, counted from 1.</summary>
public class ScrollRectFlicker : PageSlider
{
    public Action onBeginDragCallback, onEndDragCallback, afterMoveCallback;

    public int PageIndex => Page + 1;

    /// <summary>With a loop the first page follows the last.</summary>
    public virtual void Init(bool isLoop = false)
    {
        IsLoop = isLoop;
        Place();
    }

    public void ScrollContentForcibly(int pageNum)
    {
        if (IsMoving || pageNum == PageIndex || Count == 0) return;
        OnBegin();
        int way = Math.Clamp(pageNum, 1, Count) - PageIndex;
        // A ring has two ways; the shorter one is taken.
        if (IsLoop && Math.Abs(way) * 2 > Count) way -= Math.Sign(way) * Count;
        MoveTo(Page + way);
    }

    protected override void OnBegin() => onBeginDragCallback?.Invoke();
    protected override void OnMove(int page) => onEndDragCallback?.Invoke();
    protected override void OnMoved(int page) => afterMoveCallback?.Invoke();
}

/// <summary>The pages of the decks. They are counted downwards: 0, -1, -2.</summary>
public class PageScrollRect : PageSlider
{
    Action begin;
    Action<int> end, after;
    int settled;

    public int GetPageIndex() => -Page;
    public void SetBeginDragCallback(Action callback) => begin = callback;
    public void SetEndDragCallback(Action<int> callback) => end = callback;
    public void SetAfterMoveCallback(Action<int> callback) => after = callback;
    public void OnClickTab(int pageNum) => MoveTo(-pageNum);

    protected override void OnBegin() => begin?.Invoke();
    protected override void OnMove(int page) => end?.Invoke(-page);

    protected override void OnMoved(int page)
    {
        if (page == settled) return;
        settled = page;
        after?.Invoke(-page);
    }
}
