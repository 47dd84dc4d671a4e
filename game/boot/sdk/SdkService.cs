namespace Tarnesk;

/// <summary>Starts what the publishers bring along, once a start. Nothing here is waited for.</summary>
public class SdkService : SingletonComponent<SdkService>
{
    public void InitSdk()
    {
        IntentManager.GetAvailableStorage();
        IntentManager.GetAvailableStorageNum();
        Engine.LsInstance?.InitSdk(!Engine.IsFirst);
        if (ConfigService.Instance.General.channel == Configs.General.ChannelEnum.KW) return;
        if (Object.Get<Sdk.ShareSdkManager>() == null) Object.Add<Sdk.ShareSdkManager>();
        var push = CipherKeys.Of("Push");
        IntentManager.OnInitXgPush(push.Key, push.Iv);
    }

    /// <summary>Prepares reports about network failures. Nothing asks for them yet.</summary>
    public void InitTessal()
    {
        TessalManager.Instance.InitInfo();
        Run(TessalManager.Instance.GetPublicIpUseHttps());
    }
}
