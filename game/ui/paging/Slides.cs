namespace Tarnesk;

/// <summary>
/// Pages of an explanation, turned by arrows, flicks and the wheel. They stand in the scene:
/// <code>
/// .slides 780x420        // or: Slides 780x420
///   .content
///     object fill
///       text "…"
/// </code>
/// </summary>
public class Slides : ScrollRectFlicker
{
    [Scene] Button pagerLeft, pagerRight;

    /// <summary>The first page follows the last.</summary>
    [Scene] bool loops;

    protected override void Created()
    {
        pagerLeft.Clicked += () => Turn(-1);
        pagerRight.Clicked += () => Turn(1);
        // In the first picture, too, which is drawn before anything starts.
        Started();
    }

    protected override void Started()
    {
        Init(loops);
        ShowPagers();
    }

    protected override void OnMoved(int page)
    {
        base.OnMoved(page);
        ShowPagers();
    }

    void Turn(int by)
    {
        if (Count > 0) ScrollContentForcibly(loops ? (PageIndex - 1 + by + Count) % Count + 1 : PageIndex + by);
    }

    void ShowPagers()
    {
        pagerLeft.Object.Active = loops && Count > 1 || PageIndex > 1;
        pagerRight.Object.Active = loops && Count > 1 || PageIndex < Count;
    }
}
