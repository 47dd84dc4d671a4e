using Server;
using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public sealed class PavilionTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    [Theory, InlineData("PavilionView"), InlineData("GardenView"), InlineData("WorshipView")]
    public void ABuildingCanBeLeft(string building)
    {
        game.Enter();
        game.Open(building);
        game.Tap("closeButton");
        game.Until(() => game.Shown != building && game.Play.IsIdle, "what lies outside");
        Assert.Contains(game.Shown, new[] { "FacilityView", "HomeView" });
    }

    [Theory, InlineData("PavilionManagementPopUp"), InlineData("GardenWindow"), InlineData("FacilityView"), InlineData("GardenView"), InlineData("QuestView")]
    public void WhoComesBackFromAnotherWindowAfterAWhileIsShownHowThingsStand(string screen)
    {
        game.Enter();
        game.Server.Change(me => { me.Of<Town>().Travels.Add(new() { Id = 1, Deck = 1, BackAt = ReadyAt.In(3600) }); return true; });
        game.Open(screen);
        if (screen == nameof(QuestView)) ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = QuestView.StartWindowType.Expedition });
        game.Until(() => game.Shown == screen && game.Play.IsIdle, "the screen");
        Assert.Equal(screen == nameof(QuestView) ? 1 : 0, Away());
        // Another device has called the deck back. Nothing has run out, so nobody is told that time is over.
        game.Server.Change(me => { me.Of<Town>().Travels.Clear(); return true; });
        game.Host.World.Machine.TellFocus(false);
        game.Host.World.Step(90);
        game.Host.World.Machine.TellFocus(true);
        game.Play.Rest(1);
        Assert.Equal((screen, 0), (game.Shown, Away()));

        int Away() => game.Host.World.FindAll<ExpeditionCard>().Count(card => card.status != null);
    }

    [Fact]
    public void AServerWithoutRoomsShowsNone()
    {
        game.Server.Trouble.Bodies["Facility.get_all_pavilion_rooms"] = "[]";
        game.Enter();
        ViewService.Instance.AddModalView("PavilionManagementPopUp");
        game.Until(() => game.Host.World.FindAll<Text>().Any(text => text.Value == StrHelper.ConvertStr("309640")), "the words about it");
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void TwoTiredHeroesRestAndAreFonderOfEachOther()
    {
        game.Enter();
        game.Open("PavilionView");
        game.Tap("managementButton", restSeconds: 2);
        var (rice, love) = game.Server.Change(me => (me.Purse.Resources[0], me.Of<Server.Bonds>().Love.Values.Sum()));

        // Whoever is tapped takes the next free bed; the second estimate adds to the first.
        foreach (int i in new[] { 0, 1 })
        {
            game.Until(() => game.Play.IsIdle, "the heroes");
            game.Host.Click(game.Host.World.FindAll<CardIcon1>().Where(icon => icon is { cardInfo.location: not Card.Constants.LocationTypeHospital, IsGrayOut: false }).First().Object);
            game.Play.Rest(1);
        }
        game.Tap("recoveryButton");
        game.Tap("confirmButton", restSeconds: 1);
        var resting = game.Server.Change(me => me.Of<Town>().Wards[0].Heroes.ToArray());
        Assert.DoesNotContain(0, resting);
        // Two souls each, 30 of every store and 30 seconds for a soul.
        Assert.Equal(rice - 120, game.Server.Change(me => me.Purse.Resources[0]));
        Assert.InRange(game.Server.Change(me => me.Of<Town>().Wards[0].ReadyAt!.Left), 61, 120);

        game.Tap("recoveryButton");
        game.Tap("confirmButton", restSeconds: 1);
        game.Tap("recoveryButton");
        game.Until(() => game.Shown == "DailyTalkView", "their talk");
        for (int i = 0; i < 2; i++) game.Tap("nextButton", restSeconds: 1);
        game.Until(() => game.Shown == "PavilionLoveUpPopUp", "what it has done to them");
        game.Tap("okButton", restSeconds: 1);
        game.Until(() => game.Shown == "PavilionManagementPopUp", "the room");
        Assert.Equal(love + 5, game.Server.Change(me => me.Of<Server.Bonds>().Love.Values.Sum()));
        Assert.All(resting, seq => Assert.Equal(Owned.MaxSoul, game.Server.Change(me => me.Hero(seq).Soul)));
    }

    [Fact]
    public void WhoRecoversBeforeHeLiesDownGetsUpAtOnce()
    {
        game.Enter();
        game.Open("PavilionManagementPopUp");
        game.TapAt<CardIcon1>(icon => icon is { cardInfo.location: not Card.Constants.LocationTypeHospital, IsGrayOut: false });
        var rice = game.Server.Change(me =>
        {
            foreach (var hero in me.Roster.Heroes) hero.Soul = Owned.MaxSoul;
            return me.Purse.Resources[0];
        });
        game.Tap("recoveryButton");
        game.Tap("confirmButton", restSeconds: 1);
        game.Tap("recoveryButton", restSeconds: 1);
        Assert.Equal("PavilionManagementPopUp", game.Shown);
        Assert.Equal((rice, 0), game.Server.Change(me => (me.Purse.Resources[0], me.Of<Town>().Wards[0].Heroes[0])));
    }

    [Fact]
    public void ABedIsOpenedAndMadeBetterAndAHeroWhoHasRestedGetsUp()
    {
        game.Enter();
        game.Open("PavilionManagementPopUp");
        // The number above tells how many are tired, not how many there are.
        Assert.StartsWith($"{CacheDataService.Instance.CardList.Count(card => card.soul < card.maxSoul)} /", game.Text("cardCountText"));
        void Enter(int room)
        {
            game.Until(() => game.Play.IsIdle, "the rooms");
            game.Host.Click(game.Host.World.FindAll<PavilionManagementRoomButton>().ElementAt(room - 1).Object);
            game.Play.Rest(1);
        }

        // Whoever looks into other rooms finds the time gone on.
        string Clock() => game.Host.World.FindAll<PavilionManagementRoomButton>().ElementAt(1).Object.Find("restText")!.Get<Text>()!.Value;
        game.Play.Rest(20);
        var before = Clock();
        Enter(3);
        Assert.InRange(Clock(), "00:10:00", before, StringComparer.Ordinal);
        Assert.Equal([0, 0], game.Server.Change(me => me.Of<Town>().Wards[2].Heroes));
        Enter(4);
        game.Tap("releaseButton");
        game.Tap("confirmButton");
        game.Tap("okButton");
        game.Tap("bedLvUpButton");
        game.Tap("confirmButton");
        game.Tap("okButton");
        Assert.Equal([2, 0], game.Server.Change(me => me.Of<Town>().Wards[3].Levels));
    }
}
