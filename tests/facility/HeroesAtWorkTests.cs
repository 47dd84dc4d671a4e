using Server;
using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public sealed class HeroesAtWorkTests : IDisposable
{
    readonly Game game = new();
    long[] heroes = [];

    public void Dispose() => game.Dispose();

    T AtHouse<T>(Func<Town.House, T> look) => game.Server.Change(me => look(me.Of<Town>().Of("garden")));
    long[] Workers => AtHouse(house => house.Workers.ToArray());

    // Nobody stands in a deck, and one is tired.
    void EnterGarden(Town.House house, Action<Player>? prepare = null)
    {
        game.Enter();
        heroes = game.Server.Change(me =>
        {
            me.Of<Town>().Houses["garden"] = house;
            foreach (var deck in me.Decks) deck.Slots = new long[6];
            foreach (var hero in me.Roster.Heroes) me.Changed(hero.Seq);
            (me.Roster.Heroes[3].Soul, me.Roster.Heroes[3].TiredAt) = (0, Server.Clock.Now.AddHours(1));
            prepare?.Invoke(me);
            return me.Roster.Heroes.Select(hero => hero.Seq).ToArray();
        });
        ViewService.Instance.ChangeView("GardenView");
        game.Until(() => game.Shown == "GardenView" && game.Play.IsIdle, "the garden");
    }

    void TapHero(int hero) => game.TapAt<CardIcon1>(icon => icon.cardInfo?.cardSeqId == heroes[hero], restSeconds: 1);

    void TapPlace(int place)
    {
        game.Until(() => game.Play.IsIdle, "the places");
        game.Host.Click(game.Host.World.FindAll<FacilityCardArea>().ElementAt(place).Object);
        game.Play.Rest(1);
    }

    [Fact]
    public void WorkersAreChosenExchangedAndSentHome()
    {
        EnterGarden(new());
        game.Tap("changeButton", restSeconds: 1);
        TapHero(0);
        TapHero(1);
        Assert.Equal([heroes[0], heroes[1]], Workers);

        // With all places taken he waits for one, in which he stays. Who is tired or works already isn't taken.
        TapHero(2);
        TapPlace(0);
        Assert.Equal([heroes[2], heroes[1]], Workers);
        TapPlace(1);
        TapHero(3);
        TapHero(2);
        Assert.Equal([heroes[2], heroes[1]], Workers);
        // The second place is still chosen.
        TapHero(0);
        Assert.Equal([heroes[2], heroes[0]], Workers);

        game.Tap("removeButton", restSeconds: 1);
        Assert.Equal([heroes[0]], Workers);
        Assert.Equal(Card.Constants.LocationTypeNon, CacheDataService.Instance.CardList.Find(card => card.cardSeqId == heroes[2])!.location);
        game.Tap("lockButton");
        game.Tap("confirmButton", restSeconds: 1);
        Assert.Equal(3, AtHouse(house => house.Capacity));

        game.Tap("closeButton", restSeconds: 1);
        game.Until(() => game.Shown == "GardenView" && game.Play.IsIdle, "the garden");
        game.Tap("removeButton", restSeconds: 1);
        Assert.Empty(Workers);
    }

    [Fact]
    public void TwoGoOnTheirRoundsComeBackWithResourcesTalkAndGoAgain()
    {
        EnterGarden(new() { Level = 2 });
        game.Tap("compButton", restSeconds: 1);
        TapHero(0);
        // Whoever leaves now binds nobody.
        game.Tap("closeButton", restSeconds: 1);
        game.Tap("compButton", restSeconds: 1);
        Assert.False(game.Host.Find("startButton").Get<Button>()!.Usable);
        TapHero(0);
        TapHero(1);
        game.Tap("startButton", restSeconds: 1);
        game.Until(() => game.Shown == "GardenView" && game.Play.IsIdle, "the garden");
        Assert.Equal([heroes[0], heroes[1]], AtHouse(house => house.Guards.ToArray()));
        Assert.False(game.Host.Find("levelButton").Get<Button>()!.Usable);

        long rice = UserService.Instance.resource.resource1;
        game.Tap("compButton");
        game.Tap("confirmButton", restSeconds: 1);
        game.Tap("compButton", restSeconds: 1);
        game.Until(() => game.Shown == "DailyTalkView", "their talk");
        for (int i = 0; i < 2; i++) game.Tap("nextButton", restSeconds: 1);
        game.Tap("okButton", restSeconds: 1);
        game.Until(() => game.Shown == "OniwabanRetryPopUp", "the offer");
        Assert.Equal(rice + 80, UserService.Instance.resource.resource1);
        game.Tap("retryButton", restSeconds: 1);
        Assert.Equal("2", AtHouse(house => house.State));

        // They are called back, and bring nothing.
        game.Host.Click(game.Host.World.FindAll<FacilityCommonOniwabanField>().Single().Object.Find("Row")!);
        game.Play.Rest(1);
        game.Tap("okButton", restSeconds: 1);
        Assert.Equal(("0", 0), AtHouse(house => (house.State, house.Guards.Count)));
        Assert.Equal(rice + 80, UserService.Instance.resource.resource1);
        Assert.True(game.Host.Find("levelButton").Get<Button>()!.Usable);
    }

    [Fact]
    public void WhoIsBackIsToldOfOnceAndWelcomed()
    {
        EnterGarden(new(), me =>
        {
            var pair = me.Roster.Heroes.Take(2).OrderBy(hero => hero.Id).ToArray();
            (me.Of<Town>().Of("garden").Guards, me.Of<Town>().Of("garden").GuardedUntil) = ([.. pair.Select(hero => hero.Seq)], ReadyAt.In(60));
            var (bonds, one, other) = (me.Of<Bonds>(), me.World.Heroes[pair[0].Id], me.World.Heroes[pair[1].Id]);
            bonds.Grow(one.Id, other.Id, Bonds.Full - 1 - bonds.Of(me.World, one, other));
        });
        game.Until(() => game.Shown == "TimeOverUpdatePopUp", "the notice");
        // By the server's clock they are still on their way.
        game.Tap("confirmButton", restSeconds: 0.5);
        game.Until(() => game.Shown == "TimeOverUpdatePopUp", "the notice that they have really come");
        game.Server.Clock.Advance(TimeSpan.FromSeconds(60));
        game.Tap("confirmButton", restSeconds: 1);
        Assert.Equal("GardenView", game.Shown);
        game.Tap("compButton", restSeconds: 1);
        Assert.Equal("0", AtHouse(house => house.State));
        Assert.Equal("DailyTalkView", game.Shown);

        // They can't grow any closer, and have a gift for that.
        for (int i = 0; i < 2; i++) game.Tap("nextButton", restSeconds: 1);
        game.Tap("okButton", restSeconds: 1);
        Assert.Equal(("CompleteLovePopUp", "玉露"), (game.Shown, game.Text("itemNameText")));
    }
}
