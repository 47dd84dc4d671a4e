using Desktop;

namespace Tests.Whole;

/// <summary>A server can name any screen. Opened by its name alone each one shows something that can be left, or says that there is nothing and stays away.</summary>
[Collection("game")]
public abstract class BareTests(int share)
{
    const int Shares = 6;
    // Everybody leaves for the home screen. The title is where the game begins anew, and nobody leaves it without logging in. The older player's story wants a yes, which its own test gives.
    static readonly string[] apart = [nameof(ErrorPopupView), nameof(HomeView), nameof(TitleView), nameof(TalkView)];

    [Fact]
    public void EveryScreenOpensByItsNameAndCanBeLeft()
    {
        var faults = new List<string>();
        Game? game = null;
        try
        {
            foreach (var screen in Samples.Screens().Where((_, i) => i % Shares == share).Except(apart))
            {
                try
                {
                    if (game == null) (game = new()).Enter();
                    if (game.Play.Screens.Count() != 1) game.Play.CloseOthers();
                    if (Samples.IsPopup(screen)) ViewService.Instance.AddModalView(screen); else ViewService.Instance.ChangeView(screen);
                    game.Play.Rest(0.2);
                    if (game.Shown == screen && !game.Leave(screen)) faults.Add($"{screen} can't be left");
                    // The screen before it may still be on its way back.
                    for (int halves = 0; halves < 20 && game.Shown == ""; halves++) game.Play.Rest(0.5);
                    if (game.Shown is not ("" or nameof(ErrorPopupView)) && UserService.Instance.isLoggedin) continue;
                    if (UserService.Instance.isLoggedin) faults.Add($"{screen} ends on {(game.Shown == "" ? "an empty stage" : $"the error screen: {game.Text("textUI")}")}");
                }
                catch (InvalidOperationException error) { faults.Add($"{screen}: {error.Message}"); }
                game?.Dispose();
                game = null;
            }
        }
        finally { game?.Dispose(); }
        Assert.Empty(faults);
    }
}

public sealed class Bare1Tests() : BareTests(0);
public sealed class Bare2Tests() : BareTests(1);
public sealed class Bare3Tests() : BareTests(2);
public sealed class Bare4Tests() : BareTests(3);
public sealed class Bare5Tests() : BareTests(4);
public sealed class Bare6Tests() : BareTests(5);
