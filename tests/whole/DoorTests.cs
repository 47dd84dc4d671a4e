namespace Tests.Whole;

/// <summary>No door of the game is closed for good: whoever has come far enough gets in, and home again.</summary>
[Collection("game")]
public sealed class DoorTests : IDisposable
{
    readonly Game game = new();

    public DoorTests() => game.Enter();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryDestinationOfReportsAndMissionsIsThere()
    {
        var closed = new List<string>();
        foreach (var code in Enumerable.Range(0, 120).Where(code => Destination.Of(code) != null))
        {
            if (Destination.Of(code).Closed?.Invoke() is { } reason) closed.Add($"{code}: {reason}");
            else
            {
                Destination.Of(code).Open();
                game.Play.Rest(0.2);
                if (game.Shown == "HomeView") closed.Add($"{code} leads nowhere");
                game.Play.CloseOthers();
            }
        }
        Assert.Empty(closed);
    }

    [Fact]
    public void EveryEntryOfTheMenuLeadsToItsScreen()
    {
        game.Open("SuperMenuView");
        // The guide opens a page, not a screen.
        var entries = game.Play.Top!.Object.GetAllBelow<Button>().Where(button => button.Object.ActiveInTree && button.Object.Name is not ("closeButton" or "homeButton" or "titleButton") && button.Object.GetAbove<WebViewHelpButton>() == null)
            .Select(button => (button.Object.Name, button.Usable)).ToList();
        Assert.True(entries.Count > 20);
        var closed = entries.Where(entry => !entry.Usable).Select(entry => entry.Name).ToList();
        foreach (var (name, _) in entries.Where(entry => entry.Usable))
        {
            game.Play.CloseOthers();
            game.Open("SuperMenuView");
            game.TapOnTop(name, 0.2);
            if (game.Shown is "SuperMenuView" or "HomeView") closed.Add(name);
        }
        Assert.Empty(closed);
    }
}
