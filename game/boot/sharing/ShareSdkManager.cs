namespace Tarnesk.Sdk;

/// <summary>Stands in for the part of the social networks. A desktop has none, so nothing is ever shared.</summary>
public class SocialNetworks : Component
{
    public enum State { Begin, Success, Fail, Cancel }
    public enum Network { WeChatMoments = 1, SinaWeibo }

    public Action<State, Network> shareHandler;

    public void ShareContent(Network network, string title, string text, string imagePath) => World.Current.Post(() => shareHandler?.Invoke(State.Fail, network));
}

/// <summary>Hands what screens want to share to the networks, and tells how it ended.</summary>
public class ShareSdkManager : Component
{
    const int Failed = 0, Shared = 1, Cancelled = 2;

    SocialNetworks _shareSdk;

    protected override void Created()
    {
        _shareSdk = Object.Get<SocialNetworks>() ?? Object.Add<SocialNetworks>();
        _shareSdk.shareHandler = OnShareResultHandler;
    }

    protected override void Shown() => GlobalEvent.ShareEvent += OnShare;
    protected override void Hidden() => GlobalEvent.ShareEvent -= OnShare;

    void OnShare(ShareData data) => _shareSdk.ShareContent(
        data.Type == (int)SocialNetworks.Network.WeChatMoments ? SocialNetworks.Network.WeChatMoments : SocialNetworks.Network.SinaWeibo, data.Title, data.Content, data.ImgPath);

    public void OnShareResultHandler(SocialNetworks.State state, SocialNetworks.Network type)
    {
        if (state == SocialNetworks.State.Fail && type == SocialNetworks.Network.WeChatMoments) TipsHelper.Instance.OpenTip(TipsWord.ShareFailed);
        GlobalEvent.DispatchShareResultEvent(state switch { SocialNetworks.State.Success => Shared, SocialNetworks.State.Cancel => Cancelled, _ => Failed });
    }
}
