namespace Tarnesk;

/// <summary>How summoning works, page by page.</summary>
public class GachaDescriptionPopUp : View<GachaDescriptionPopUp>
{
    [Scene] Button closeButton, pagerLeft, pagerRight;
    [Scene] ScrollRectFlicker scrollPager;
    [Scene] SceneObject canvasRect;

    bool isMove;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += RemoveSelf;
        pagerLeft.Clicked += () => Turn(-1);
        pagerRight.Clicked += () => Turn(1);
        scrollPager.afterMoveCallback += OnMoved;
        scrollPager.Init();
        OnMoved();
        yield break;
    }

    void Turn(int by)
    {
        if (isMove) return;
        isMove = true;
        scrollPager.ScrollContentForcibly(scrollPager.PageIndex + by);
    }

    void OnMoved()
    {
        isMove = false;
        pagerLeft.Object.Active = scrollPager.PageIndex > 1;
        pagerRight.Object.Active = scrollPager.PageIndex < canvasRect.Children.Count;
    }
}
