namespace Tarnesk;

/// <summary>
/// Two buttons that share a picture of a part of the stage, and one that leaves it. They slide in, and stay out of the picture.
/// <code>shareButtons.Setup(Object, ShareText.GachaShare10Content, Commands.Gacha.Share(), Close);</code>
/// </summary>
public class ShareButtons : Component
{
    const int WeChat = 1, Weibo = 2, Shared = 1;
    const float Rise = 50, RiseSeconds = 2;

    [Scene] Button _weixinBt, _weiboBt, closeButton;

    SceneObject part;
    Action then;
    string content;
    RpcCommand report;
    Vector2 rest;

    protected override void Created()
    {
        rest = Object.Position;
        _weixinBt.Clicked += () => Share(WeChat, ShareText.WeixinShareTitle);
        _weiboBt.Clicked += () => Share(Weibo, ShareText.WeiboShareTitle);
        closeButton.Clicked += () => then();
    }

    protected override void Destroyed() => GlobalEvent.ShareResultEvent -= ShareCallback;

    /// <summary>Reports to the server that the picture was shared. Calls back in any case.</summary>
    public void Setup(SceneObject part, string content, RpcCommand report, Action then)
    {
        (this.part, this.content, this.report, this.then) = (part, content, report, then);
        Object.Active = true;
        Object.Position = rest;
        Object.TweenY(rest.Y + Rise, RiseSeconds, Ease.CubicOut);
    }

    void Share(int type, string title)
    {
        Object.Active = false;
        var path = Path.Combine(UserFolder.Path, "shared.jpg");
        // By the screen, since the buttons are gone meanwhile.
        Object.GetAbove<ViewBase>().Run(CaptureHelper.Instance.CaptureByCameraCallBack(part, new(default, World.Current.Machine.Pixels), path, () =>
        {
            GlobalEvent.ShareResultEvent -= ShareCallback;
            GlobalEvent.ShareResultEvent += ShareCallback;
            GlobalEvent.DispatchShareEvent(new() { Type = type, Title = title, Content = content, ImgPath = path });
        }));
    }

    void ShareCallback(int result)
    {
        GlobalEvent.ShareResultEvent -= ShareCallback;
        if (result == Shared)
        {
            RpcService.Instance.Call(report, _ => { });
            TipsHelper.Instance.OpenTip(TipsWord.ShareIsOk);
        }
        then();
    }
}
