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

    [Theory, InlineData("pavilion", "PavilionView"), InlineData("garden", "GardenView"), InlineData("worship", "WorshipView")]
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
    public void WorkIsHurriedWaitedForAndEndsWithATap()
    {
        game.Enter();
        game.Server.Change(me =>
        {
            foreach (var (id, seconds) in new[] { ("smithy", 600), ("garden", 8) }) (me.Of<Town>().Of(id).Level, me.Of<Town>().Of(id).ReadyAt) = (1, DateTime.UtcNow.AddSeconds(seconds));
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
        game.Server.Clock.Advance(TimeSpan.FromSeconds(8));
        game.Tap("confirmButton", restSeconds: 1);
        Enter("garden");
        Assert.Equal((2, null), (House("garden").Level, House("garden").ReadyAt));
        Assert.Equal("FacilityView", game.Shown);
    }
}
