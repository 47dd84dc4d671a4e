using Tarnesk.Sdk;

namespace Tests.Boot;

[Collection("game")]
public sealed class WebLoginTests : IDisposable
{
    public void Dispose() => WebGame.Page = (_, _) => { };

    [Fact]
    public void ThePageLogsInAndHearsAHeartbeat()
    {
        using var server = new CannedServer(path => path == "/login/login_vost" ? """{"code":200,"user_id":"5","session_id":"s","new_user":1}""" : null);
        using var client = new Client(server);
        var told = new List<string>();
        WebGame.Page = (function, values) => told.Add($"{function} {values.Length}");
        var service = new SceneObject("SdkGo").Add<WebLoginService>();
        service.Object.MoveTo(null);
        service.SdkType = SDKConst.Vost;
        UserService.Instance.Logout();

        // Before the page has spoken there is nobody to log in.
        bool isIn = false;
        service.Login(() => isIn = true);
        GlobalEvent.DispatchWebSelectedChannelType(2);
        var page = service.Object.Get<WebCallbackListener>()!;
        page.OnWebGameCallback("""{"uid":9,"uname":"n","lastLoginTime":"1","game_id":"222"}""");
        Assert.Equal(0, server.Requests);
        service.Login(() => isIn = true);
        client.Until(() => isIn);
        Assert.Equal("5", UserService.Instance.userId);

        page.OnWebGameTimeConfigCallback("""{"data":{"code":"1","recRate":"2"}}""");
        client.Host.Run(3);
        page.OnWebGameTimeConfigCallback("""{"data":{"code":"0","recRate":"2"}}""");
        client.Host.Run(2.1);
        Assert.Equal(["createRole 20", "notifyZone 9", "timeConf 23", "heartBeat 22"], told);
    }

    [Fact]
    public void TheVolumeOfThePageIsKept()
    {
        using var services = new Core.Services();
        services.Add<ExternalCaller>().OnGetVolume("""{"BgmVolume":"0.3","VoiceVolume":"0.1"}""");
        Assert.Equal(("0.3", "0.5"), ((string)SaveDataService.Instance.GetValue(SaveDataKeys.BgmVolume), (string)SaveDataService.Instance.GetValue(SaveDataKeys.VoiceVolume)));
    }
}
