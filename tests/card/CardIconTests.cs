using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class CardIconTests
{
    [Theory]
    [InlineData("""{"deck_index":-1,"soul":3}""", "")]
    [InlineData("""{"deck_index":2,"soul":3,"location":7}""", "第三部隊,遠征中")]
    // Who rests is not called dead; the tower is told of in the tower only.
    [InlineData("""{"deck_index":-1,"soul":0,"location":6}""", "療養中"), InlineData("""{"deck_index":-1,"soul":0}""", "魂が尽きた"), InlineData("""{"deck_index":-1,"soul":3,"location":8}""", "")]
    public void The_badge_tells_one_after_the_other_where_a_hero_is(string raw, string expected)
    {
        using var game = new Game();
        game.Enter();
        var thing = ViewService.Library.Build(nameof(CardLocationEffect));
        thing.MoveTo(game.Play.Top!.Object);
        var badge = thing.Get<CardLocationEffect>()!;
        badge.SetStatus(new Card(Json.Deserialize(raw)!.dictionary!));
        var told = new List<string>();
        for (int i = 0; i < 80 && thing.Active; i++)
        {
            game.Play.Rest(0.1);
            if (thing.GetBelow<Text>() is { Value: not "" } text && thing.Get<Group>()!.Alpha > 0.9f && !told.Contains(text.Value)) told.Add(text.Value);
        }
        Assert.Equal(expected, string.Join(',', told));
    }

    [Fact]
    public void A_lock_counts_once_the_server_has_taken_it()
    {
        using var game = new Game();
        game.Enter();
        var card = CacheDataService.Instance.CardListDeepCopy[0];
        var thing = ViewService.Library.Build(nameof(CardIcon1));
        thing.MoveTo(game.Play.Top!.Object);
        thing.ToFront();
        var icon = thing.Get<CardIcon1>()!;
        icon.Setup(card, false);
        var told = new List<bool>();
        icon.SetRefreshEvent(changed => told.Add(changed.locked && CacheDataService.Instance.CardList.Exists(cached => cached.cardSeqId == changed.cardSeqId && cached.locked)));
        game.Host.Click(thing.Find("noLockedButton")!);
        game.Until(() => told.Count > 0, "the lock");
        Assert.Equal([true], told);
        Assert.True(thing.Find("lockedButton")!.Active);
    }
}
