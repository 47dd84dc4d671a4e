using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>What posts say.</summary>
public static class ShareText
{
    public static string WeixinShareTitle => StrHelper.ConvertStr("300291");
    public static string WeiboShareTitle => StrHelper.ConvertStr("300291");
    public static string WorshipShareContent => StrHelper.ConvertStr("300294");
    /// <summary>Has a place for the hero's name.</summary>
    public static string GachaShareContent => StrHelper.ConvertStr("300293");
    public static string GachaShare10Content => StrHelper.ConvertStr("300295");
}

/// <summary>Two buttons that share a picture of a room, and a reward for doing so.</summary>
public class ShareBox : Component
{
    const int WeChat = 1, Weibo = 2, Shared = 1;
    const float Rise = 50, RiseSeconds = 2;

    [Scene] Button _clickBt, _weiboButton, _weixinButton;
    [Scene] SceneObject _bgGo, shareBtnCont;

    Vector2 rest;

    /// <summary>Hears true when the box has closed.</summary>
    public event Action<bool> InitShareCallback;

    protected override void Created()
    {
        rest = shareBtnCont.Position;
        _clickBt.Clicked += OnHide;
        _weixinButton.Clicked += () => Run(Share(WeChat, ShareText.WeixinShareTitle));
        _weiboButton.Clicked += () => Run(Share(Weibo, ShareText.WeiboShareTitle));
    }

    protected override void Hidden() => GlobalEvent.ShareResultEvent -= ShareCallback;

    public void OnInit(Action<bool> callBack)
    {
        InitShareCallback = callBack;
        Object.Active = true;
        SetUiVisible(true);
        shareBtnCont.Position = rest;
        shareBtnCont.TweenY(rest.Y + Rise, RiseSeconds, Ease.CubicOut);
    }

    public void OnShow() => Object.Active = true;

    IEnumerator Share(int type, string title)
    {
        // The picture shows the room alone.
        shareBtnCont.Active = false;
        var path = Path.Combine(UserFolder.Path, "worship.jpg");
        yield return CaptureHelper.Instance.CaptureByRect(new(Vector2.Zero, World.Current.Machine.Pixels), path);
        GlobalEvent.ShareResultEvent -= ShareCallback;
        GlobalEvent.ShareResultEvent += ShareCallback;
        GlobalEvent.DispatchShareEvent(new() { Type = type, Title = title, Content = ShareText.WorshipShareContent, ImgPath = path });
    }

    void ShareCallback(int result)
    {
        // The box is hidden before the reply comes.
        if (result == Shared) RpcService.Instance.Call(Commands.Palace.Share(), _ => { });
        OnHide();
        if (result == Shared) TipsHelper.Instance.OpenTip(TipsWord.ShareIsOk);
    }

    void SetUiVisible(bool visible)
    {
        foreach (var thing in new[] { _clickBt.Object, _bgGo, shareBtnCont }) thing.Active = visible;
    }

    void OnHide()
    {
        Object.Active = false;
        InitShareCallback?.Invoke(true);
    }
}
