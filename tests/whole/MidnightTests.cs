using Server;

namespace Tests.Whole;

/// <summary>What can be done once a day can be done again at midnight, also by who stays on its screen.</summary>
[Collection("game")]
public sealed class MidnightTests : IDisposable
{
    static readonly TimeSpan Evening = TimeSpan.FromMinutes(1);

    readonly Game game = new();

    public MidnightTests()
    {
        game.Server.Clock.Day = new(2027, 1, 14);
        game.Server.Clock.Advance(game.Server.Change(_ => Server.Clock.Today.AddDays(1).Begins() - Server.Clock.Now) - Evening);
        game.Enter();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheHomeScreenBeginsTheDayOnce()
    {
        int begun = 0;
        game.Server.Trouble.Meddle = (call, _) => begun += call == "Home.get" ? 1 : 0;
        // The day has just begun when the client asks.
        game.Server.Clock.Advance(game.Server.Change(_ => Server.Clock.Today.AddDays(1).Begins() - Server.Clock.Now));
        game.Until(() => begun > 0, "the new day");
        // Nothing that greets lies over it.
        game.Play.CloseOthers();
        game.Play.Rest(5);
        Assert.Equal(1, begun);
    }

    [Fact]
    public void AHostCanBeLikedAgain()
    {
        game.Open("WorshipView");
        var view = game.Play.Top!.Object;
        game.Host.Click(view.Find("worshipTransition/Strip/row/visitButton")!);
        game.Tap("okButton", 1);
        Button Like() => view.Find("charaObject/favoriteFrame/visitButton")!.Get<Button>()!;
        game.Host.Click(Like().Object);
        game.Tap("okButton");
        Assert.False(Like().Usable);
        game.Server.Clock.Advance(Evening);
        game.Until(() => Like().Usable, "the likes of the new day");
    }

    [Fact]
    public void OtherWeekdayQuestsOpen()
    {
        game.Server.Change(me =>
        {
            me.Of<Road>().AllOpen = false;
            return me.Of<Journey>().Quests[10010105] = new() { Times = 1 };
        });
        ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { tabId = 1 } });
        List<bool> Open() => [.. game.Host.World.FindAll<WeekPartButton>().Select(part => part.Object.GetBelow<Button>()!.Usable)];
        game.Until(() => Open().Count > 0, "the weekday quests");
        var today = Open();
        game.Server.Clock.Advance(Evening);
        game.Until(() => Open() is { Count: > 0 } tomorrow && !tomorrow.SequenceEqual(today), "those of the new day");
    }
}
