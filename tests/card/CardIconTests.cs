using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class CardIconTests
{
    [Theory]
    [InlineData("""{"deck_index":-1,"soul":3}""", "")]
    [InlineData("""{"deck_index":2,"soul":3,"location":7}""", "第三部隊,遠征中")]
    // Who rests is not called dead; the tower is told of in the tower only.
    [InlineData("""{"deck_index":-1,"soul":0,"location":6}""", "療養中"), InlineData("""{"deck_index":-1,"soul":0,"max_soul":3}""", "力尽きた"), InlineData("""{"deck_index":-1}""", ""), InlineData("""{"deck_index":-1,"soul":3,"location":8}""", "")]
    public void TheBadgeTellsOneAfterTheOtherWhereAHeroIs(string raw, string expected)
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
    public void ALockCountsOnceTheServerHasTakenIt()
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

    [Fact]
    public void WhoMayNotBeChosenSaysWhyAndALongPressOnlyLooks()
    {
        using var game = new Game();
        game.Enter();
        game.Open("CardGiftSelectCardView");
        var grid = game.Host.World.FindAll<CardGrid>().Single();
        var icons = grid.Object.GetAllBelow<CardIcon1>().Take(2).ToArray();
        grid.WhyNot = card => card == icons[0].cardInfo ? "留守です" : null!;
        grid.Refresh();
        grid.Select(null!);
        var tips = new List<string>();
        GlobalEvent.TipsEvent += tips.Add;
        game.Host.Click(icons[0].Object);
        GlobalEvent.TipsEvent -= tips.Add;
        Assert.Equal((true, null, "留守です"), (icons[0].IsGrayOut, grid.Selected, string.Join(',', tips)));

        int looks = 0;
        icons[1].LongPressed += _ => looks++;
        var pointer = game.Host.World.Pointer;
        pointer.Press(icons[1].Object.WorldPosition);
        game.Host.Run(0.7);
        pointer.Release(icons[1].Object.WorldPosition);
        game.Host.Step();
        Assert.Equal((1, null), (looks, grid.Selected));
        game.Host.Click(icons[1].Object);
        Assert.Equal(icons[1].cardInfo, grid.Selected);
    }

    [Theory]
    [InlineData("""{"soul":3}""", true), InlineData("""{"soul":0}""", false), InlineData("""{"soul":3,"location":8}""", true), InlineData("""{"soul":3,"location":5}""", false)]
    [InlineData("""{"soul":3,"provisional":true}""", false)]
    public void WhoIsAwayCanTakeNoWork(string raw, bool isFree)
    {
        using var stage = new Interface();
        StrHelper.LoadContent("""[{"strKey":"300007","strValue":"警護中"},{"strKey":"300011","strValue":"魂が尽きた"},{"strKey":"309301","strValue":"不可"}]""");
        Assert.Equal(isFree, new Card(Json.Deserialize(raw)!.dictionary!).May(Duty.Work));
    }
}
