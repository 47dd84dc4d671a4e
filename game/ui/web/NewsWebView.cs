/*
 * Puts a NewsView under an end button that closes the screen and then tells the opener through the
 * context's callback.
 */
namespace Tarnesk;

/// <summary>The news as a screen of its own.</summary>
public class NewsWebView : ViewBase
{
    public delegate void OnClickColse();

    public class Context : ViewContext { public OnClickColse onClickClose; }

    [Scene] Button endButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        endButton.Clicked += () => Close(() => context.onClickClose?.Invoke());
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        new SceneObject(nameof(NewsView), Object).Add<NewsView>();
        // The news was added after the button and would otherwise lie over it.
        endButton.Object.ToFront();
    }
}
