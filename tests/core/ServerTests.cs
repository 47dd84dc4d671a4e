#nullable disable
using Commands = Tarnesk.Commands;

namespace Tests.Core;

/// <summary>What the player's services ask of a server.</summary>
[Collection("game")]
public class ServerTests
{
    static T Add<T>() where T : Component, new()
    {
        var place = new SceneObject(typeof(T).Name);
        place.MoveTo(null);
        return place.Add<T>();
    }

    static Client At(CannedServer server)
    {
        var client = new Client(server);
        Add<SoundService>();
        Add<SaveDataService>();
        return client;
    }

    static void Run(Client client, IEnumerator steps)
    {
        var routine = CacheDataService.Instance.Run(steps);
        client.Until(() => routine.IsDone);
    }

    [Fact]
    public void SettingsComeBackWithTheNextLogin()
    {
        using var client = new Client();
        client.Enter();
        Add<SoundService>();
        var settings = Add<SaveDataService>();
        settings.SetValue(SaveDataKeys.SelectFilterSortCardAllUnit, 3011);
        settings.SetValue(SaveDataKeys.InventoryTabType, 2);
        settings.SetValue(SaveDataKeys.BgmVolume, 0.8f);
        // Back to the title: the next player finds the defaults, the server what this one has chosen.
        settings.Reset();
        Assert.Equal((301, 0), ((int)settings.GetValue(SaveDataKeys.SelectFilterSortCardAllUnit), (int)settings.GetValue(SaveDataKeys.InventoryTabType)));
        client.Until(() => !client.IsWaiting);
        settings.Load(client.Call(Commands.General.AppInit())["user_settings"]);
        Assert.Equal((3011, 2), ((int)settings.GetValue(SaveDataKeys.SelectFilterSortCardAllUnit), (int)settings.GetValue(SaveDataKeys.InventoryTabType)));
    }

    [Fact]
    public void ALoginThatOvertakesTheUploadLosesNoSetting()
    {
        using var server = new CannedServer(_ => """{"status_code":200,"body":{}}""");
        using var client = At(server);
        var settings = SaveDataService.Instance;
        var old = Json.Deserialize("""{"InventoryTabType":"1"}""");
        settings.SetValue(SaveDataKeys.InventoryTabType, 2);
        settings.Reset();
        UserService.Instance.Login("2", "other");
        settings.Load(old);
        Assert.Equal(1, (int)settings.GetValue(SaveDataKeys.InventoryTabType));
        UserService.Instance.Login("1", "session");
        settings.Load(old);
        Assert.Equal(2, (int)settings.GetValue(SaveDataKeys.InventoryTabType));
        var upload = settings.SaveToServerWeb();
        client.Until(() => upload.IsDone);
        settings.Load(old);
        Assert.Equal(1, (int)settings.GetValue(SaveDataKeys.InventoryTabType));
    }

    [Fact]
    public void AChangeOutlivesAnUploadThatFailsAndTheRestartAfterIt()
    {
        using var server = new CannedServer(_ => "HTTP 500");
        using var client = At(server);
        SaveDataService.Instance.SetValue(SaveDataKeys.InventoryTabType, 3);
        SaveDataService.Instance.Sync();
        client.Until(() => client.Shown == "ErrorPopupView");
        var next = Add<SaveDataService>();
        next.Load(Json.Deserialize("""{"InventoryTabType":"1"}"""));
        Assert.Equal(3, (int)next.GetValue(SaveDataKeys.InventoryTabType));
    }

    [Fact]
    public void SettingsAreUploadedOnlyWhenChangedAndNeverWithoutASession()
    {
        using var server = new CannedServer(_ => """{"status_code":200,"body":{"update_at":"7"}}""");
        using var client = At(server);
        var settings = SaveDataService.Instance;
        settings.SetValue(SaveDataKeys.EnableNavigation, "1");
        Assert.Null(settings.SaveToServerWeb());
        settings.SetValue(SaveDataKeys.EnableNavigation, true);
        UserService.Instance.Logout();
        settings.Sync();
        Assert.Null(settings.SaveToServerWeb());
        UserService.Instance.Login("1", "next");
        var upload = settings.SaveToServerWeb();
        client.Until(() => upload.IsDone);
        settings.Sync();
        client.Host.Step(5);
        Assert.Equal((1, "7"), (server.Requests, Preferences.Current.GetString("SaveDataWebVersion")));
    }

    [Fact]
    public void VolumesStayOnTheDeviceWithTheirPlayer()
    {
        using var server = new CannedServer(_ => "");
        using var client = At(server);
        var settings = SaveDataService.Instance;
        settings.SetValue(SaveDataKeys.VoiceVolume, 0.8f);
        settings.Save();
        settings.Reset();
        Assert.Equal(0.5f, (float)settings.GetValue(SaveDataKeys.VoiceVolume));
        Assert.Null(settings.GetValue("VoiceVolume"));
        settings.Load(Json.Deserialize("""{"VoiceVolume ":"0.1","update_at":3}"""));
        Assert.Equal(0.8f, (float)settings.GetValue(SaveDataKeys.VoiceVolume));
        UserService.Instance.Login("2", "other");
        settings.Reset();
        settings.Load(null);
        Assert.Equal(0.5f, (float)settings.GetValue(SaveDataKeys.VoiceVolume));
        Assert.False(Preferences.Current.Has("SaveDataSp_2"));
        // The title of the next start is as loud as the game was.
        UserService.Instance.Logout();
        settings.Load(null);
        Assert.Equal(0.8f, (float)settings.GetValue(SaveDataKeys.VoiceVolume));
    }

    [Fact]
    public void OnlyWhatIsMarkedIsFetchedAndLaterMarksStay()
    {
        using var server = new CannedServer(path => path.Contains("CardBox.get_cards")
            ? """{"status_code":200,"dirty_card_seq_ids":[14],"body":{"list":{"cards":[{"card_seq_id":12,"level":5}]}}}"""
            : """{"status_code":200,"dirty_deck_indexs":[],"body":[{"deck_index":3,"cards":[{"card_seq_id":12}]}]}""");
        using var client = At(server);
        var cache = CacheDataService.Instance;
        var param = new WaitHelper.Param();
        cache.GetOrCheckCardsAll(() => Assert.Fail("nothing was marked"), param);
        Run(client, cache.GetOrCheckCardsAll());
        Run(client, cache.GetOrCheckDecksAll(param));
        Assert.Equal((0, true, false), (server.Requests, param.isDone, param.needWait));

        cache.SetDirtyIds(Json.Deserialize("""["12",12,13]""").collection);
        cache.SetDirtyDeckIds(Json.Deserialize("[3]").collection);
        Run(client, cache.GetOrCheckCardsAll());
        Assert.Equal((1, 5, true), (server.Requests, cache.CardList[0].level, cache.CheckGetOrCheckCardsAll()));
        Run(client, cache.GetOrCheckDecksAll());
        Assert.Same(cache.CardList[0], cache.decks[0].cards[0]);
        Assert.False(cache.CheckGetOrCheckDecksAll());

        var isDone = false;
        cache.GetOrCheckCardsAll(() => isDone = true, param = new());
        Assert.False(param.isDone);
        client.Until(() => isDone);
        Assert.True(param.isDone);
    }

    [Fact]
    public void ADeveloperNeedsNoMoreThanAnId()
    {
        using var client = new Client();
        Assert.True(client.Start());
        var login = UserService.Instance.DebugLogin("10001");
        client.Until(() => login.IsDone);
        Assert.Equal((200, true, false), (UserService.Instance.loginStatusCode, UserService.Instance.isLoggedin, client.IsWaiting));
    }

    [Theory]
    [InlineData("""{"status_code":5012,"message":"barred"}""", 5012, "DialogView"), InlineData("oops", 500, "DialogView"), InlineData("""{"status_code":5009}""", 5009, ""), InlineData("HTTP 500", 500, "ErrorPopupView")]
    public void ARefusedDeveloperIsLoggedOut(string answer, int status, string screen)
    {
        using var server = new CannedServer(_ => answer);
        using var client = At(server);
        UserService.Instance.DebugLogin("1");
        client.Until(() => UserService.Instance.loginStatusCode != 0);
        client.Until(() => client.Shown == screen);
        Assert.Equal((status, false, false), (UserService.Instance.loginStatusCode, UserService.Instance.isLoggedin, client.IsWaiting));
    }

    [Fact]
    public void TheBrowserSTitleScreenAsksForAccounts()
    {
        string asked = "";
        using var server = new CannedServer(path => (asked = path).Contains("get_role")
            ? asked.StartsWith("/iphone/") ? """{"nickname":"a","level":3}""" : ""
            : """{"a":{"channel_type":2,"is_show":true},"b":{"channel_type":1}}""");
        using var client = At(server);
        var user = UserService.Instance;
        var answers = 0;
        Run(client, user.RequestGetRole(null, "1", () => answers++));
        Run(client, user.RequestGetRole(new() { Uid = "1" }, "1", () => answers++));
        Assert.Equal(("/iphone/login/get_role", "a", 3), (asked, user.roleInfo.nickname, user.roleInfo.level));
        Run(client, user.RequestGetRole(new() { Uid = "1" }, "2", () => answers++));
        Assert.Equal((2, null), (answers, user.roleInfo));
        var platforms = user.GetPlatFromInfo();
        client.Until(() => platforms.IsDone);
        Assert.Equal([new(2, true), new(1, false)], user.platformInfos);
    }
}
