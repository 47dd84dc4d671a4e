namespace Tests;

[Collection("game")]
public class RoadTests
{
    [Fact]
    public void ANewPlayerAgreesOnceAndStandsOnTheHomeScreen()
    {
        using var game = new Game();
        game.Until(() => game.Shown == "TitleView", "the title");
        game.Tap("startButton");
        Assert.Equal("AgreementView", game.Shown);

        // A refusal leads back to the title, and the next tap asks again.
        game.Tap("_cancleBt");
        game.Tap("_confirmCloseBt");
        Assert.Equal("TitleView", game.Shown);
        game.Tap("startButton");
        game.Tap("_confirmBt");
        // Who has accepted needs no second tap.
        game.Until(() => game.Shown == "LoadingView", "the loading screen");
        game.Tap("coverButton");
        game.Until(() => game.Shown == "HomeView", "the home screen");
        Assert.Equal("true", game.Host.World.Preferences.GetString(LoginService.AgreementKey));
    }
}
