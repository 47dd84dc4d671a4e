using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Announcements as pictures, one to a page.</summary>
public class HomePosterView : ViewBase
{
    public delegate void OnCloseWindow();

    public class Context : ViewContext
    {
        [Needed] public List<Poster> posterList;
        public OnCloseWindow onCloseEvent;
    }

    [Scene] ScrollRectFlicker scrollPager;
    [Scene] SceneObject scrollContent;
    [Scene] HomePoster posterTemplate;
    [Scene] Button closeButton, leftButton, rightButton;
    [Scene] Text pageText;

    Context m_context;

    int Count => m_context.posterList.Count;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        m_context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(() => m_context.onCloseEvent?.Invoke());
        leftButton.Clicked += () => scrollPager.ScrollContentForcibly(scrollPager.PageIndex - 1);
        rightButton.Clicked += () => scrollPager.ScrollContentForcibly(scrollPager.PageIndex + 1);
        scrollPager.afterMoveCallback += MoveEnd;
        foreach (var poster in m_context.posterList) yield return posterTemplate.Object.Copy(scrollContent).Get<HomePoster>().Setup(poster);
        scrollPager.Init();
        MoveEnd();
    }

    void MoveEnd()
    {
        pageText.Value = StrHelper.ConvertFormatStr("300533", scrollPager.PageIndex, Count);
        leftButton.Object.Active = scrollPager.PageIndex > 1;
        rightButton.Object.Active = scrollPager.PageIndex < Count;
    }
}

public class HomePoster : Component
{
    [Scene] RawImage image;

    /// <summary>Without its picture the poster keeps the one of the scene.</summary>
    public IEnumerator Setup(Poster posterInfo) => AssetBundleService.Instance.LoadExternalAsync(posterInfo.imageUrl, texture =>
    {
        if (texture != null) (image.Texture, image.Object.Size) = (texture, texture.Size);
    });
}
