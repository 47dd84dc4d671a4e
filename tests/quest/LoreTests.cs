using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class LoreTests
{
    static JsonDictionary Raw(string json) => Json.Deserialize(json).dictionary;

    [Fact]
    public void AHeroLeadsToStoriesAndBack()
    {
        using var game = new Game();
        game.Enter();
        ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = QuestView.StartWindowType.Lore });
        game.Until(() => game.Shown == "QuestView" && game.Play.IsIdle, "the stories of the heroes");
        game.Play.Rest(0.5);
        var heroes = game.Host.World.FindAll<LoreCard>().ToArray();
        Assert.Equal(6, heroes.Length);
        game.Host.Click(heroes[0].Object.Find("cardButton")!);
        game.Until(() => game.Host.World.FindAll<LoreInformationWindow>().Any(), "the stories");
        Assert.Equal("朱里　火の粉", game.Host.World.FindAll<LoreInformationWindow>().Single().Object.Find("titleText")!.Get<Text>()!.Value);

        // Letters, which may have brought new heroes, leave the player where he is.
        ViewService.Instance.GetView<QuestView>()!.OnUpdateByMailBox();
        game.Until(() => game.Play.IsIdle && game.Host.World.FindAll<LoreInformationWindow>().Any(), "the stories again");

        // The way back leads to the heroes first, and then out.
        game.Tap("closeButton");
        game.Until(() => game.Host.World.FindAll<LoreCard>().Count() == 6, "the heroes");
        ViewService.Instance.GetView<QuestView>()!.OnUpdateByMailBox();
        game.Until(() => game.Play.IsIdle && game.Host.World.FindAll<LoreCard>().Count() == 6, "the heroes again");
        game.Tap("closeButton");
        game.Until(() => game.Shown == "HomeView", "the home screen");
    }

    [Fact]
    public void TheMostTrustedCopyOfAHeroIsListed()
    {
        Card Copy(int id, int seq, int trust, int exp) => new(Raw($$"""{"card_id":{{id}},"card_seq_id":{{seq}},"trust_level":{{trust}},"trust_exp":{{exp}}}"""));
        var listed = LoreMenuWindow.OnePerHero([Copy(20, 1, 3, 0), Copy(10, 2, 3, 5), Copy(10, 3, 5, 0), Copy(20, 4, 3, 9), Copy(20, 5, 3, 9)]);
        Assert.Equal([3L, 4L], listed.Select(card => card.cardSeqId));
    }

    [Theory]
    [InlineData("2030-01-01 00:00:00", 5, true, "300489", "2030-01-01 00:00:00")]
    [InlineData("0000-00-00 00:00:00", 5, true, "300490", "5")]
    [InlineData("2020-01-01 00:00:00", 0, true, "300488", "7")]
    [InlineData("", 0, false, "300487", "7")]
    public void AClosedStoryTellsWhatIsMissingFirst(string start, int level, bool isBeforeNew, string text, string value)
    {
        StrHelper.LoadContent($"[{string.Join(',', Enumerable.Range(300487, 4).Select(id => $$"""{"strKey":"{{id}}","strValue":"{{id}}"}"""))}]");
        var story = new LoreStage(Raw($$"""{"start_date":"{{start}}","need_user_level":{{level}},"trust_level":7}"""));
        var before = new LoreStage(Raw($$"""{"new":{{(isBeforeNew ? "true" : "false")}}}"""));
        Assert.Equal((text, value), LoreButton.TipOf(story, before, new(2025, 1, 1)));
    }
}
