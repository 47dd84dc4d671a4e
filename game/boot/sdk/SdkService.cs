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
        var push = CipherKeys.Of("Push");
        IntentManager.OnInitXgPush(push.Key, push.Iv);
    }
}
