using System.Net;
using System.Text.Json.Nodes;
using Server;

namespace Tests.ServerSide;

/// <summary>The sample server as a client meets it: over HTTP.</summary>
public sealed class ServerTests
{
    [Fact]
    public async Task TheStartUpRoadIsAnswered()
    {
        await using var game = new TestServer();
        var network = await game.Get("/asset/vost/prod/android/config/networkConfig_0.1.3_10.json?t=1.5");
        Assert.Equal(game.Server.Lines, network["list"]!.AsArray().Select(line => (string)line!["ser"]!));
        var resources = (await game.Get("/asset/vost/prod/android/config/resourcesConfig_0.1.3_10.json")).AsObject();
        Assert.Equal(12, resources.Count);
        Assert.All(resources, index => Assert.Matches($"^{index.Key}_[0-9a-f]{{32}}$", (string)index.Value!["name"]!));
        Assert.Equal(0, (int)(await game.Get("/version/getnew/2/1/0.1.3/10"))["error"]!);
        Assert.False((bool)await game.Get("/android/maintenance/index/1/2"));
        Assert.Contains("利用規約", (await game.Page("/android/terms")).Text);
    }

    [Theory, InlineData(false), InlineData(true)]
    public async Task CallsAreAnsweredInTheFormInWhichTheyCome(bool encipher)
    {
        await using var game = new TestServer { Encipher = encipher };
        await game.Login();
        var start = await game.Call("General.app_init");
        Assert.Equal(1, (int)start["user"]!["status"]!["status"]!);
        var cards = (await game.Call("CardBox.get_all"))["body"]!["list"]!["cards"]!.AsArray();
        var owned = cards.Select(card => (long)card!["card_seq_id"]!).ToHashSet();
        Assert.True(owned.Count >= 12);
        var decks = (await game.Call("Deck.get_all"))["body"]!.AsArray();
        Assert.All(decks, deck => Assert.Subset(owned, deck!["cards"]!.AsArray().Select(card => (long)card!["card_seq_id"]!).ToHashSet()));
    }

    [Fact]
    public async Task OnlyKnownSessionsAreServed()
    {
        await using var game = new TestServer();
        Assert.Equal(1001, await game.Status("Deck.get_all"));
        await game.Login();
        Assert.Equal(200, await game.Status("Deck.get_all"));
        game.Server.ExpireSessions();
        Assert.Equal(1001, await game.Status("Deck.get_all"));
    }

    [Fact]
    public async Task BadInputIsRefusedAndTheServerGoesOn()
    {
        await using var game = new TestServer { Encipher = false };
        await game.Login();
        var good = game.Seal("""{"user_id":"10001","method":"Deck.get_all","args":[]}""");
        foreach (var bad in new[] { "", "[]", "{}", """{"data":5,"key":"a","nonce":"1","hash":"x"}""", good.Replace("Deck.get_all", "Deck.get"), good[..^5], new('[', 500),
            game.Seal("""{"user_id":5}"""), game.Seal("""{"user_id":"10001","user_id":"10001"}"""), game.Seal("""{"user_id":"10001","method":["a"]}"""),
            game.Seal("""{"user_id":"10001","method":"Deck.get_all","args":["\ud800"]}""") })
            Assert.Equal(HttpStatusCode.BadRequest, (await game.Post("/android/raw", bad)).StatusCode);
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, (await game.Post("/android/raw", new string(' ', 2_000_000))).StatusCode);
        foreach (var path in new[] { "/img/img/../world/heroes.txt", "/img/img/%2e%2e/world/heroes.txt", "/..%2fworld/heroes", "/asset/bundle/android/../../x_1", "/nothing" })
            Assert.Equal(HttpStatusCode.NotFound, (await game.Page(path)).Status);

        foreach (var (call, arguments) in new[] { ("Deck.get", """["a"]"""), ("Deck.get", "[99]"), ("Deck.get", "[]"), ("Deck.get", "[0,1,2]"), ("CardBox.get_cards", "[5]"),
            ("User.set_user_settings", """["[1]"]"""), ("User.set_user_settings", """["{"]"""), ("Tutorial.enter", """["a","SP"]"""), ("Event17063001.use_point", "[]"), ("Event17063001.open_quest", "[]"), ("../world/heroes", "[]") })
            Assert.Equal(call.StartsWith("..") ? 200 : 500, await game.Status(call, arguments));
        Assert.Equal(["../world/heroes"], game.Server.MissingCalls);
    }

    [Fact]
    public async Task TheStateOutlivesTheServerAndADamagedOneIsSetAside()
    {
        await using var game = new TestServer();
        await game.Login();
        Assert.Equal(1, (int)(await game.Call("User.set_user_settings", """["{\"BgmVolume\":0.5}"]"""))["body"]!["update_at"]!);
        await game.Restart();
        var settings = (await game.Call("General.app_init"))["body"]!["user_settings"]!;
        Assert.Equal((0.5, 1), ((double)settings["BgmVolume"]!, (int)settings["update_at"]!));

        // Its double takes the place of one that was cut off.
        var file = Path.Combine(game.Folder, "data", "player.json");
        await RestartDamaged(() => File.WriteAllText(file, File.ReadAllText(file)[..100]));
        Assert.Equal(1, (int)(await game.Call("General.app_init"))["body"]!["user_settings"]!["update_at"]!);
        Assert.Contains(game.Log, line => line.Contains("set aside"));
        // Without one, what can be read is kept: here the name, and the hero whose level can't be.
        await Damage("""{"Purse":{"money":"much"},"Profile":{"nickname":"Kept"},"Roster":{"heroes":[{"id":10123001,"seq":7,"exp":"x"}]}}""");
        var player = (await game.Call("General.app_init"))["user"]!;
        Assert.Equal(("Kept", 7), ((string?)player["status"]!["nickname"], (int)player["main_card"]!["main_card_seq_id"]!));
        Assert.Equal(10123001, (int)(await game.Body("Deck.get", "[0]"))["cards"]![0]!["card_id"]!);
        // Of two that are damaged the older one is better than nothing.
        await RestartDamaged(() =>
        {
            File.WriteAllText(file + ".before", """{"Profile":{"nickname":"Older"},"Purse":{"money":"much"}}""");
            File.WriteAllText(file, "x");
        });
        Assert.Equal("Older", (string?)(await game.Call("General.app_init"))["user"]!["status"]!["nickname"]);
        // An old file with a rune that never was.
        await Damage("""{"Roster":{"heroes":[{"idle_skills":[]}],"pieces":[{"runes":[99]}]}}""");
        Assert.Equal(4, Directory.GetFiles(Path.GetDirectoryName(file)!, "*.damaged-*").Count(kept => !kept.EndsWith(".before")));
        Assert.Equal(SaveTrouble.InUse, Assert.Throws<SaveFault>(() => SampleServer.Start(game.Options)).Trouble);

        Task Damage(string text) => RestartDamaged(() =>
        {
            File.Delete(file + ".before");
            File.WriteAllText(file, text);
        });

        // It is said once; the next start goes on with what is left.
        async Task RestartDamaged(Action damage)
        {
            var fault = await Assert.ThrowsAsync<SaveFault>(() => game.Restart(damage));
            Assert.Equal((SaveTrouble.Damaged, true), (fault.Trouble, File.Exists(fault.File)));
            await game.Restart();
        }
    }

    [Fact]
    public async Task TroubleComesWhenAskedFor()
    {
        await using var game = new TestServer();
        await game.Login();
        var trouble = game.Server.Trouble;
        foreach (var fault in new[] { Fault.Dead, Fault.Cut })
        {
            trouble.Next("_c=Deck.get_all", fault);
            await Assert.ThrowsAnyAsync<HttpRequestException>(() => game.Call("Deck.get_all"));
        }
        trouble.Next("_c=Deck.get_all", Fault.Damaged);
        Assert.ThrowsAny<Exception>(() => game.Call("Deck.get_all").GetAwaiter().GetResult());
        trouble.Next("_c=Deck.get_all", Fault.Stalled);
        var stalled = game.Call("Deck.get_all");
        Assert.NotSame(stalled, await Task.WhenAny(stalled, Task.Delay(300, TestContext.Current.CancellationToken)));
        Assert.Equal(200, await game.Status("Deck.get_all"));

        trouble.AccountBarred = true;
        Assert.Equal(0, (int)(await game.Call("General.app_init"))["user"]!["status"]!["status"]!);
        trouble.Update = 2;
        Assert.Equal(2, (int)(await game.Get("/version/getnew/2/1/0.1.3/10"))["update"]!);
        Assert.Equal(1002, await game.Status("Deck.get_all"));
        trouble.Maintenance = "12:00";
        Assert.Equal("12:00", (string?)(await game.Get("/android/maintenance/info"))["end_at"]);
        Assert.Equal(2000, await game.Status("Deck.get_all"));
    }

    [Fact]
    public async Task EveryWindowHearsWhatHasChanged()
    {
        await using var game = new TestServer();
        await game.Login();
        await game.Call("General.app_init");
        var first = game.Session;
        await game.Login();
        await game.Call("General.app_init");
        var hero = game.Server.Change(me => me.Decks[0].Slots[0]);
        await game.Body("CardGift.give_gift", $"[{hero},16010001,1]");
        Assert.Null((await game.Call("Deck.get", "[0]"))["user"]);
        await game.Body("ItemShop.buy", """[101,1,{"magic":50}]""");
        game.Session = first;
        var heard = await game.Call("Deck.get", "[0]");
        Assert.Equal(game.Server.Change(me => me.Purse.Magic), (int)heard["user"]!["resources"]!["magic"]!);
        Assert.Contains(hero, heard["dirty_card_seq_ids"]!.AsArray().Select(seq => (long)seq!));
        Assert.Null((await game.Call("Deck.get", "[1]"))["user"]);
    }

    [Fact]
    public async Task AChangeThatFailsLeavesNoTrace()
    {
        await using var game = new TestServer();
        await game.Login();
        async Task<int> Magic() => (int)(await game.Call("General.app_init"))["user"]!["resources"]!["magic"]!;
        game.Server.Change(me => me.Purse.Magic = 70);
        Assert.Equal(70, await Magic());
        Assert.Throws<DivideByZeroException>(() => game.Server.Change<int>(me =>
        {
            me.Purse.Magic = 0;
            throw new DivideByZeroException();
        }));
        Assert.Equal(70, await Magic());
        await game.Restart();
        Assert.Equal(70, await Magic());
    }

    [Fact]
    public async Task WhatCannotBeSavedHasNotHappened()
    {
        var told = new List<SaveTrouble>();
        await using var game = new TestServer(unsaved: fault => told.Add(fault.Trouble));
        await game.Login();
        int Magic() => game.Server.Change(me => me.Purse.Magic);
        var magic = Magic();
        // Neither what has changed can be written nor, after that, all.
        foreach (var name in new[] { "player.json.changes", "player.json.new" })
        {
            var file = Path.Combine(game.Folder, "data", name);
            File.Delete(file);
            // On this device every disk is full. Other systems have none like it, but nobody may write where somebody else does.
            if (OperatingSystem.IsLinux()) File.CreateSymbolicLink(file, "/dev/full");
            using var other = OperatingSystem.IsLinux() ? null : new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.None);
            Assert.Equal(500, await game.Status("SummonsGacha.summon", "[300]"));
            Assert.Equal(OperatingSystem.IsLinux() ? SaveTrouble.DiskFull : SaveTrouble.ReadOnly, told[^1]);
            other?.Dispose();
            Assert.Equal(magic, Magic());
        }
        await game.Body("SummonsGacha.summon", "[300]");
        await game.Restart();
        Assert.Equal(magic - 300, Magic());
    }

    // Nothing may hold the folder after that.
    [Fact]
    public async Task AGameThatCannotBeginForWantOfRoomBeginsWhenThereIsSome()
    {
        await using var game = new TestServer();
        var file = Path.Combine(game.Folder, "data", "player.json.new");
        await Assert.ThrowsAsync<SaveFault>(() => game.Restart(() =>
        {
            File.Delete(Path.Combine(game.Folder, "data", "player.json"));
            Directory.CreateDirectory(file);
        }));
        Directory.Delete(file);
        await game.Restart();
    }

    [Fact]
    public async Task AnEnvelopeRunsOnceAndALostAnswerCanBeHadAgain()
    {
        await using var game = new TestServer { Encipher = false };
        await game.Login();
        int Magic() => game.Server.Change(me => me.Purse.Magic);
        var magic = Magic();
        var envelope = game.Seal("""{"user_id":"10001","method":"SummonsGacha.summon","args":[300]}""");
        async Task<string> Send() => await (await game.Post("/android/raw", envelope)).Content.ReadAsStringAsync();
        Assert.Equal(await Send(), await Send());
        Assert.Equal(magic - 300, Magic());

        // Whoever asks for the same again may not have heard which heroes have changed.
        var hero = game.Server.Change(me => { me.Changed(me.Roster.Heroes[3].Seq); return me.Roster.Heroes[3].Seq; });
        async Task<bool> IsNamed(string call) => (await game.Call(call))["dirty_card_seq_ids"]!.AsArray().Any(seq => (long)seq! == hero);
        Assert.True(await IsNamed("Home.get"));
        Assert.True(await IsNamed("Home.get"));
        Assert.False(await IsNamed("Deck.get_all"));
        for (var i = 0; i < 20; i++) await game.Call("Deck.get_all");
        Assert.Equal(HttpStatusCode.BadRequest, (await game.Post("/android/raw", envelope)).StatusCode);
        Assert.Equal(magic - 300, Magic());
    }

    [Theory]
    [InlineData("Host", "sample.example", HttpStatusCode.Forbidden)]
    [InlineData("Origin", "https://sample.example", HttpStatusCode.Forbidden)]
    [InlineData("Host", "localhost", HttpStatusCode.OK)]
    public async Task OnlyGuestsOfThisMachineAreServed(string header, string value, HttpStatusCode answer)
    {
        await using var game = new TestServer();
        var request = new HttpRequestMessage(HttpMethod.Get, "/android/terms");
        request.Headers.TryAddWithoutValidation(header, value);
        Assert.Equal(answer, (await game.Http.SendAsync(request, TestContext.Current.CancellationToken)).StatusCode);
    }

    [Fact]
    public async Task OlderSavesAreTakenOver()
    {
        await using var game = new TestServer();
        await game.Restart(() => File.WriteAllText(Path.Combine(game.Folder, "data", "player.json"), """
            {"Profile":{"nickname":"Old"},"Read":{"ids":[2]},"Climb":{"floor":3},"BattleTower.Climb":{"floor":4},"Home":{"rooms":2},"Palace.Home":{"rooms":3},"Bag":{"effects":{"50010001":"2099-01-01T00:00:00Z"}},
             "Town":{"houses":{"smithy":{"level":1,"ready_at":"2099-01-01T00:00:00Z"},"garden":{"level":1,"ready_at":null}},"garden":[{"seed":15010001,"ready_at":"2020-01-01T00:00:00Z"}]},
             "Letters":{"all":[{"id":1,"subject":"a","kind":"item","item":16010001,"count":5},{"id":2,"subject":"b","kind":"","item":0,"count":0}]}}
            """));
        Assert.Equal(1, (int)(await game.Body("Notice.get_notice_list", """["10001"]"""))["activity"]!.AsArray().Single(page => (int)page!["id"]! == 2)!["checked"]!);
        Assert.True((bool)(await game.Body("Home.get"))["user_open"]!["is_expedition_opened"]!);
        Assert.Equal("600", (string?)(await game.Body("Facility.get_building", """["smithy"]"""))["current"]!["rest_time"]);
        Assert.Equal(0, (int)(await game.Body("Facility.get_seedbeds"))[0]!["rest_time"]!);
        await game.Body("MailBox.open", "[[1,2]]");
        Assert.Equal((5, 4, 3), game.Server.Change(me => (me.Bag.Count(16010001), me.Of<Climb>().Floor, me.Of<WorshipRooms>().Rooms)));
    }
}
