using Server;

namespace Tests;

/// <summary>The week in which heroes say what they feel.</summary>
[Collection("game")]
public sealed class HeartTests
{
    static Game InTheWeek()
    {
        var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Server.Clock.Day = new(2027, 1, 12);
        game.Enter();
        return game;
    }

    [Fact]
    public void TheHeartOnTheHomeScreenBringsTodaysWordsOnceWithTheirGift()
    {
        using var game = InTheWeek();
        var words = game.Server.Change(me => me.Of<Affection>().Waiting(me)!);
        game.Tap("heartInfoButton");
        game.Until(() => game.Shown == $"EventMessage{words.Page}View", "the hero");
        game.Play.Rest(4);
        var lines = words.Words.Split('\n');
        // A hasty tap completes the line, and the next one asks for more.
        Assert.Equal(lines[0], game.Text("Words"));
        game.Tap("closeButton", 0);
        game.Tap("closeButton", 0);
        Assert.Equal(string.Join('\n', lines[..2]), game.Text("Words"));
        for (int i = 2; i < lines.Length; i++) { game.Tap("closeButton", 0); game.Tap("closeButton", 0); }
        game.Tap("closeButton");
        game.Until(() => game.Shown == nameof(EventMessagePrizeViewOld), "the gift");
        game.Tap("closeButton");
        Assert.Equal(nameof(HomeView), game.Shown);
        Assert.Null(game.Host.World.Find("heartInfoButton"));
        Assert.Null(game.Server.Change(me => me.Of<Affection>().Waiting(me)));
        var book = game.Play.Ask(Tarnesk.Commands.CardBook.GetCardDetail(words.Hero, false));
        Assert.Equal(words.Words, (string)book["messages"][0]["message"]);
    }

    [Fact]
    public void TheFirstGiftThatLetsTrustGrowBringsAnotherHeroAlong()
    {
        using var game = InTheWeek();
        var heroes = game.Server.Change(me => { me.Receive(16010002, 40); return me.Roster.Heroes.Take(2).Select(hero => hero.Seq).ToList(); });
        int Count() => game.Server.Change(me => me.Roster.Heroes.Count);
        int had = Count();
        var gifts = heroes.Select(seq => new Tarnesk.Models.GiftGive(game.Play.Ask(Tarnesk.Commands.CardGift.GiveGift(seq, 16010002, 20)).dictionary)).ToList();
        Assert.All(gifts, gift => Assert.True(gift.diffTrustLevel > 0));
        Assert.Equal((10813001, null, had + 1), (gifts[0].eventGetardInfo?.cardId, gifts[1].eventGetardInfo?.cardId, Count()));
    }

    [Fact]
    public void AHeroWithFullEventTrustGivesAPresentInReturn()
    {
        using var game = InTheWeek();
        var seq = game.Server.Change(me => me.Profile.MainCard);
        game.Server.Change(me => { me.Receive(16010002, 50); return 0; });
        var give = game.Play.Ask(Tarnesk.Commands.CardGift.GiveGift(seq, 16010002, 50));
        Assert.Equal((5, 1, 4), ((int)give["diff_event_trust_level"], (int)give["max_event_trust_level_status"], (int)give["card"]["valentine_status"]));
        game.Open("CardGiftSelectCardView");
        game.TapAt<CardIcon1>(icon => icon.cardInfo?.cardSeqId == seq);
        game.Tap("valentineGiftButton");
        game.Until(() => game.Play.Top is EventMessageBaseView, "the thanks");
        for (int i = 0; i < 20 && game.Play.Top is EventMessageBaseView; i++) game.Tap("closeButton", 0.2);
        game.Until(() => game.Shown == nameof(EventMessagePrizeView), "the present");
        game.Tap("closeButton");
        Assert.Equal("CardGiftSelectCardView", game.Shown);
        Assert.False(game.Play.Find("valentineGiftButton")!.Get<Button>()!.Usable);
    }
}
