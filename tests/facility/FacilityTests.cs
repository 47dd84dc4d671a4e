using Server;
using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public sealed class FacilityTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    Town.House House(string id) => game.Server.Change(me => me.Of<Town>().Of(id));

    void OpenTown()
    {
        ViewService.Instance.ChangeView("FacilityView");
        game.Until(() => game.Shown == "FacilityView" && game.Play.IsIdle, "the town");
    }

    void Enter(string id)
    {
        game.TapAt<BuildingHouseButton>(house => house.BuildingId == id, restSeconds: 1);
        game.Until(() => game.Play.IsIdle, id);
    }

    [Theory, InlineData("pavilion", "PavilionView"), InlineData("garden", "GardenView"), InlineData("worship", "WorshipView"), InlineData("smithy", "SmithyView")]
    public void AHouseIsEnteredAndLeftAgain(string id, string screen)
    {
        game.Enter();
        OpenTown();
        Enter(id);
        Assert.Equal(screen, game.Shown);
        game.Tap("closeButton", restSeconds: 1);
        game.Until(() => game.Shown == "FacilityView" && game.Play.IsIdle, "the town");
        game.Tap("closeButton", restSeconds: 1);
        game.Until(() => game.Shown == "HomeView", "home");
    }

    [Fact]
    public void WhatHasBeenRaisedIsToldAtHomeAndOpenAgain()
    {
        game.Server.Change(me => me.Of<Town>().Of("smithy").ReadyAt = ReadyAt.In(0));
        game.Enter();
        Assert.Equal("0", UserService.Instance.status.smithy.state);
        game.Open("HomeInformationPopUp");
        Assert.Contains(game.Play.Top!.Object.GetAllBelow<Text>(), text => text.Value.Contains("鍛冶場の改築が終わった"));
        game.Open("SuperMenuView");
        Assert.True(game.Play.Top!.Object.Find("smithyButton")!.Get<Button>()!.Usable);
        game.Open("SmithyView");
        game.Tap("levelButton", restSeconds: 1);
        Assert.Equal("FacilityView", game.Shown);
    }

    [Theory, InlineData(false, 5), InlineData(true, 4)]
    public void HomeTellsWhatIsReadyInTheTown(bool isGardenRaised, int count)
    {
        game.Server.Change(me =>
        {
            var town = me.Of<Town>();
            town.Travels.Add(new() { Id = 1, Deck = 1, BackAt = ReadyAt.In(0) });
            (town.Garden[0].Seed, town.Garden[0].ReadyAt) = (15010001, ReadyAt.In(0));
            (town.Garden[1].Seed, town.Garden[1].ReadyAt) = (15010001, ReadyAt.In(600));
            town.Of("smithy").GuardedUntil = ReadyAt.In(0);
            town.Wards[0].ReadyAt = ReadyAt.In(0);
            town.Of("strategy").ReadyAt = ReadyAt.In(0);
            if (isGardenRaised) town.Of("garden").ReadyAt = ReadyAt.In(600);
            return true;
        });
        game.Enter();
        string[] ready = ["部隊が帰ってきた", "軍議所の改築が終わった", "花園の種が実った", "鍛冶場の見回りが戻った", "英傑が元気になった"];
        Assert.Equal(count, ready.Count(words => ViewService.Instance.GetView<HomeView>().homeReport.reports.Exists(report => report.message.Contains(words))));
    }

    [Fact]
    public void WorkIsHurriedWaitedForAndEndsWithATap()
    {
        game.Enter();
        game.Server.Change(me =>
        {
            foreach (var (id, seconds) in new[] { ("smithy", 600), ("garden", 60) }) (me.Of<Town>().Of(id).Level, me.Of<Town>().Of(id).ReadyAt) = (1, ReadyAt.In(seconds));
            return true;
        });
        OpenTown();
        int magic = UserService.Instance.resource.magic;
        Enter("smithy");
        Assert.Equal("FacilityImmediateExecutionPopUp", game.Shown);
        game.Tap("confirmButton", restSeconds: 1);
        Assert.Equal((2, null), (House("smithy").Level, House("smithy").ReadyAt));
        Assert.Equal(magic - 10, UserService.Instance.resource.magic);

        // The question answers itself after a while.
        Enter("garden");
        game.Until(() => game.Shown == "TimeOverUpdatePopUp", "the end of the time");
        game.Server.Clock.Advance(TimeSpan.FromSeconds(60));
        game.Tap("confirmButton", restSeconds: 1);
        Enter("garden");
        Assert.Equal((2, null), (House("garden").Level, House("garden").ReadyAt));
        Assert.Equal("FacilityView", game.Shown);
    }

    [Theory, InlineData(10, true), InlineData(0, false)]
    public void ABuildingIsRaisedWithResourcesOrMagicButNotWithoutMoney(int magicNeeded, bool hasMoney)
    {
        game.Enter();
        game.Server.Change(me =>
        {
            me.Of<Town>().Houses["garden"] = new();
            (me.Purse.Resources[2], me.Purse.Money) = (50, hasMoney ? 1500 : 1499);
            return true;
        });
        int magic = UserService.Instance.resource.magic;
        OpenTown();
        Enter("garden");
        game.Tap("levelButton");
        game.Until(() => game.Shown == nameof(FacilityBuildingLvUpPopUp), "the costs");
        if (!hasMoney)
        {
            Assert.False(game.Host.Find("confirmButton").Get<Button>()!.Usable);
            return;
        }
        game.Tap("confirmButton", restSeconds: 1);
        Assert.Equal("FacilityBuildingLvUpMagicPopUp", game.Shown);
        game.Tap("confirmButton", restSeconds: 1);
        game.Until(() => game.Shown == "FacilityView" && game.Play.IsIdle, "the town");
        Assert.Equal((1, "1"), (House("garden").Level, House("garden").State));
        Assert.Equal((magic - magicNeeded, 0), (UserService.Instance.resource.magic, UserService.Instance.resource.money));
    }
}
