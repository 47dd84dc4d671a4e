namespace Tarnesk;

/// <summary>
/// A web page over the current screen, which closes itself:
/// <code>WebViewWindow.Open(WebViewWindow.News.GetNewsUrl(WebViewWindow.News.Category.Terms), Object);</code>
/// The waiting mark shows until the page is there.
/// </summary>
public class WebViewWindow : Component
{
    const float CloseDelay = 0.1f;
    const string CancelledLoad = "NSURLErrorDomain Code=-999";

    /// <summary>The page path of the list of rune marks, for phones and for the browser build.</summary>
    public const string MarkListUrl = "guide/partial/guide04_10", MarkListWebGLUrl = "guide/guide04_10";

    [Scene] Button? closeButton;

    bool isWaiting, requestFlag, hasFrame;
    string loadUrl;

    /// <summary>Runs once when the window has closed, also when the page could not be shown.</summary>
    public Action OnCloseAction;

    public WebView WebViewObj { get; private set; }

    /// <summary>A new window of full size below the given object, mostly a screen.</summary>
    public static WebViewWindow Open(string url, SceneObject parent, Action onClose = null)
    {
        var window = Create(parent);
        window.OnCloseAction = onClose;
        // In the middle of the picture, wherever the parent stands.
        window.Object.WorldPosition = default;
        window.SetSizeDelta();
        window.SetupWebViewObject(url, (int)World.Size.X, (int)World.Size.Y);
        return window;
    }

    /// <summary>An empty one, to be set up.</summary>
    public static WebViewWindow Create(SceneObject parent)
    {
        var thing = ViewService.Library.Build(nameof(WebViewWindow));
        thing.MoveTo(parent);
        return thing.Get<WebViewWindow>();
    }

    /// <summary>The whole address of a page of the game's web server.</summary>
    public static string GetPageUrl(string path) =>
        PathHelper.Combine(ConfigService.Instance.General.ApiUri, ConfigService.Instance.General.OSPlatformPath, path);

    /// <summary>Shows a page in the middle of the screen.</summary>
    public void SetupWebViewObject(string setupurl, int width, int height)
    {
        Load(setupurl, transparent: false);
        SetMarginsBySize(width, height);
    }

    /// <summary>Shows a page without a frame, so far away from the edges of the screen.</summary>
    public void SetupWebViewObject(string setupurl, int left, int top, int right, int bottom)
    {
        Load(setupurl, transparent: true);
        SetMargins(left, top, right, bottom);
    }

    public void SetMargins(int left, int top, int right, int bottom) => WebViewObj?.SetMargins(left, top, right, bottom);

    public void SetMarginsBySize(int width, int height)
    {
        int side = ((int)World.Size.X - width) / 2, end = ((int)World.Size.Y - height) / 2;
        SetMargins(side, end, side, end);
    }

    /// <summary>Fills the window of the game, which may be wider than a screen.</summary>
    public void SetSizeDelta() => WindowSize.On(Object, window => Object.Size = new(MathF.Round(window.X), World.Size.Y));

    public void OpenBrowser(string url)
    {
        World.Current.Machine.Open(url);
        RequestCloseWebViewObject();
    }

    public void OnCloseWebView() => CloseWebViewObject();

    protected override void Created()
    {
        closeButton?.Clicked += RequestCloseWebViewObject;
        Wait(true);
    }

    // A page does not go on loading unseen.
    protected override void Hidden() => Wait(false);

    void Load(string url, bool transparent)
    {
        WebViewObj?.Object.Destroy();
        WebViewObj = WebView.Create(Object, Callback, OnError, OnLoaded, transparent);
        closeButton?.Object.Active = false;
        closeButton?.Object.ToFront();
        hasFrame = !transparent;
        loadUrl = url;
        Wait(true);
        WebViewObj.LoadURL(url);
    }

    void Callback(string msg)
    {
        if (msg is "#" or "%23") RequestCloseWebViewObject();
    }

    void OnLoaded(string url)
    {
        // What follows the question mark may name the player's session.
        Log.Info($"WebViewWindow loaded loadUrl = {loadUrl.Split('?')[0]} url = {url.Split('?')[0]}");
        Wait(false);
        WebViewObj.SetVisibility(true);
        closeButton?.Object.Active = hasFrame;
    }

    void OnError(string error)
    {
        Log.Info($"WebViewWindow {error}");
        if (error.Contains(CancelledLoad)) return;
        Wait(false);
        RequestCloseWebViewObject();
    }

    void RequestCloseWebViewObject()
    {
        if (requestFlag) return;
        requestFlag = true;
        Object.After(CloseDelay, CloseWebViewObject);
    }

    void CloseWebViewObject()
    {
        if (!Object.Exists()) return;
        requestFlag = true;
        WebViewObj = null;
        Object.Destroy();
        OnCloseAction?.Invoke();
    }

    // Opens and closes the waiting mark once, whatever the page reports.
    void Wait(bool isOn)
    {
        if (isWaiting == isOn) return;
        isWaiting = isOn;
        if (isOn) ModalService.Instance?.OpenLoading();
        else ModalService.Instance?.CloseLoading();
    }

    /// <summary>The pages that the menus lead to.</summary>
    public static class News
    {
        public enum Category { Info, Guide, Glossaly, Faq, Terms, Contact, Ident, Link }

        public static readonly string[] Urls = ["information", "guide", "glossary", "faq", "terms", "contact", "serial", "guide/partial/guide12_01"];

        public static string GetNewsUrl(Category category)
        {
            if (category == Category.Contact && ConfigService.Instance.General.ContactUrl is { Length: > 0 } contactUrl)
                return contactUrl + GuestService.Instance?.RestoreCode;
            var url = GetPageUrl(Urls[(int)category]);
            return category == Category.Ident ? $"{url}?user_id={UserService.Instance.userId}&session_id={UserService.Instance.sessionId}" : url;
        }
    }
}

/// <summary>Opens a fixed page of the game's web server.</summary>
public class WebViewButton : Component
{
    [Scene] string action = "";
    [Scene] SceneObject? parentTrans;

    public void SetAction(string action)
    {
        if (!string.IsNullOrEmpty(action)) this.action = action;
    }

    public void ShowWebView()
    {
        if (action != "") WebViewWindow.Open(WebViewWindow.GetPageUrl(action), parentTrans ?? Object.GetAbove<Canvas>()?.Object ?? Object.Parent);
    }

    protected override void Started() => Object.Get<Button>().Clicked += ShowWebView;
}
