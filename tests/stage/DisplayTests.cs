using SkiaSharp;

namespace Tests;

/// <summary>Only what has changed is drawn anew, and nobody sees that.</summary>
[Collection("game")]
public sealed class DisplayTests
{
    [Fact]
    public void APictureThatIsDrawnInPartsIsTheSameAsOneDrawnAtOnce()
    {
        using var game = new Game();
        game.Enter();
        foreach (var screen in new[] { "HomeView", "FacilityView", "WorshipView", "AllUnitView", "Talk3View", "MissionView", "HomeView" })
        {
            if (screen == "HomeView") game.Play.CloseOthers(); else game.Open(screen);
            for (int i = 0; i < 12; i++)
            {
                game.Host.Step(2);
                game.Host.Draw();
            }
            // A part that was left out would show some hundred; a pixel at a moving edge may fall to either side.
            int old = Differences(game);
            Assert.True(old < 20, $"{screen}: {old} pixels are old");
        }
    }

    [Fact]
    public void BesidesTheStageTheWindowIsBlack()
    {
        using var host = new HeadlessHost(640, 640);
        var file = Path.Combine(UserData.Folder, "bands.png");
        host.SavePicture(file);
        using var picture = SKBitmap.Decode(file);
        Assert.Equal(SKColors.Black, picture.GetPixel(5, 5));
    }

    static int Differences(Game game)
    {
        var file = Path.Combine(game.Folder, "shown.png");
        game.Host.SavePicture(file);
        using var shown = SKBitmap.Decode(file);
        using var whole = SKBitmap.Decode(Snapshot.Of(game.Host.World).ToPng());
        var (one, other) = (shown.Pixels, whole.Pixels);
        // Soft edges may be a shade off.
        return one.Zip(other).Count(pair => Math.Abs(pair.First.Red - pair.Second.Red) + Math.Abs(pair.First.Green - pair.Second.Green) + Math.Abs(pair.First.Blue - pair.Second.Blue) > 24);
    }

    [Fact]
    public void UnderAPopUpTheScreenStandsStillAndNothingIsDrawn()
    {
        using var game = new Game();
        game.Enter();
        int Drawn()
        {
            int drawn = 0;
            for (int i = 0; i < 60; i++)
            {
                game.Host.Step();
                if (!game.Host.World.NeedsDrawing) continue;
                game.Host.Draw();
                drawn++;
            }
            return drawn;
        }
        game.Play.Rest();
        Assert.True(Drawn() > 50);
        game.Open("MissionView");
        // A clock may go on.
        Assert.InRange(Drawn(), 0, 3);
        game.Play.CloseOthers();
        Assert.True(Drawn() > 50);
    }
}
