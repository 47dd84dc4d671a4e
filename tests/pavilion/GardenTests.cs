using Desktop;
using Server;

namespace Tests;

[Collection("game")]
public sealed class GardenTests : IDisposable
{
    const int Seed = 15010001, Wood = 14010001;

    readonly Game game = new();

    public void Dispose() => game.Dispose();

    void TapBed(int number)
    {
        game.Until(() => game.Play.IsIdle, "the seedbeds");
        game.Host.Click(game.Host.World.FindAll<GardenArea>().ElementAt(number - 1).Object);
        game.Play.Rest(0.5);
    }

    [Fact]
    public void ASeedIsSownWaitedForAndHarvested()
    {
        game.Enter();
        game.Server.Change(me => me.Of<Town>().Garden = [new() { Glows = true }, new()]);
        ViewService.Instance.ChangeView("GardenView");
        game.Tap("viewButton", restSeconds: 2);
        var (seeds, wood, rice) = game.Server.Change(me => (me.Bag.Count(Seed), me.Bag.Count(Wood), me.Purse.Resources[0]));

        TapBed(1);
        game.TapAt<GardenSeedButton>(button => button.Name == "杉の種");
        // Three hundred of each make three fruits more, and a glowing bed doubles them all.
        foreach (var field in game.Host.World.FindAll<GardenResourceField>().ToList()) game.Host.Click(field.Object.Find("maxButton")!);
        game.Tap("startButton");
        game.Tap("confirmButton", restSeconds: 2);
        Assert.Equal((seeds - 1, rice - 300), game.Server.Change(me => (me.Bag.Count(Seed), me.Purse.Resources[0])));

        // Hurrying costs what the rest of the time is worth.
        TapBed(1);
        game.Tap("confirmButton", restSeconds: 2.5);
        TapBed(1);
        game.Tap("okButton", restSeconds: 2);
        Assert.Equal(wood + 12, game.Server.Change(me => me.Bag.Count(Wood)));
        Assert.Equal(0, game.Server.Change(me => me.Of<Town>().Garden[0].Seed));
    }

    [Fact]
    public void ALessonsClockShowsWhatTheSeedHasPromised()
    {
        game.Enter();
        game.Server.Change(me =>
        {
            me.Of<Town>().Garden = [new(), new()];
            return me.Profile.Tutorials[7] = 1;
        });
        ViewService.Instance.ChangeView("HomeView");
        var (player, promised) = (new Newcomer(game.Play), "");
        player.Play(() => game.Shown == "GardenSelectSeedPopUp" && (promised = game.Text("restTimeText")) != "00:00:00");
        player.Play(() => game.Shown == "GardenWindow" && game.Text("restText") != "");
        Assert.Equal(promised, game.Text("restText"));
    }

    [Fact]
    public void AClockGoesOnWhileAnotherBedIsSown()
    {
        game.Enter();
        game.Server.Change(me => me.Of<Town>().Garden = [new() { Seed = Seed, ReadyAt = ReadyAt.In(10 * 60) }, new()]);
        ViewService.Instance.ChangeView("GardenWindow");
        game.Until(() => game.Shown == "GardenWindow" && game.Play.IsIdle, "the seedbeds");
        game.Play.Rest(20);
        string before = game.Text("restText");
        TapBed(2);
        game.TapAt<GardenSeedButton>(button => button.Name == "杉の種");
        game.Tap("startButton");
        game.Tap("confirmButton", restSeconds: 2);
        Assert.InRange(game.Text("restText"), "00:05:00", before, StringComparer.Ordinal);
    }

    [Fact]
    public void ABedBecomesRipeByItselfAndAnyLockedOneCanBeDug()
    {
        game.Enter();
        game.Server.Change(me => me.Of<Town>().Garden = [new() { Seed = Seed, ReadyAt = ReadyAt.In(60) }, new()]);
        ViewService.Instance.ChangeView("GardenWindow");
        game.Until(() => game.Shown == "TimeOverUpdatePopUp", "the notice that the time is over");
        game.Server.Clock.Advance(TimeSpan.FromSeconds(60));
        game.Tap("confirmButton", restSeconds: 2.5);
        TapBed(1);
        Assert.Equal("GardenHarvestCompletionPopUp", game.Shown);
        game.Tap("okButton", restSeconds: 2);

        TapBed(4);
        game.Tap("confirmButton");
        game.Tap("okButton", restSeconds: 2);
        Assert.Equal([false, false, true, false], game.Server.Change(me => me.Of<Town>().Garden.Select(bed => bed.Locked).ToList()));
    }
}
