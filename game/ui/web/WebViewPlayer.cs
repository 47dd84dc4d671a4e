namespace Tarnesk;

/// <summary>A page without a window. It ends when the page says so, or with the back key.</summary>
public class WebViewPlayer : Component
{
    WebView webviewObject;
    bool isWaiting;

    public void Open(string url)
    {
        if (webviewObject != null) throw new InvalidOperationException("a page is open already");
        Wait(true);
        webviewObject = WebView.Create(Object, OnWebViewMessage, _ => Close(), _ => Wait(false));
        webviewObject.SetVisibility(true);
        webviewObject.LoadURL(url);
    }

    public void Close()
    {
        if (webviewObject == null) return;
        webviewObject.Object.Destroy();
        webviewObject = null;
        Wait(false);
    }

    // The mark lies above the page and would take its taps.
    void Wait(bool isOn)
    {
        if (isWaiting == isOn) return;
        isWaiting = isOn;
        if (isOn) ModalService.Instance.OpenLoadingLight(); else ModalService.Instance.CloseLoadingLight();
    }

    protected override void Frame()
    {
        if (World.Current.Keyboard.WentDown(Key.Escape)) Close();
    }

    void OnWebViewMessage(string message)
    {
        if (message.Split('?')[0] is "OnCloseWebView" or "OnSessionExpiredWebView") Close();
    }
}
