namespace Tests;

[Collection("game")]
public class BranchStoryTests
{
    static QuestBranchStoryButton[] Stories(Game game) => [.. game.Host.World.FindAll<QuestBranchStoryButton>()];
    static bool IsShown(QuestBranchStoryButton story, string part) => story.Object.Find(part)!.ActiveInTree;

    [Fact]
    public void AStoryThatWasReadOpensOthersBeforeThePlayersEyes()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => { var log = me.Of<Server.Calls.QuestBranch.Read>(); (log.Stories, log.Shown) = ([50010101], [50010101]); return 0; });
        ViewService.Instance.ChangeView(nameof(Event18022801StoryView));
        game.Until(() => game.Shown == nameof(Event18022801StoryView) && game.Play.IsIdle, "the page");
        // Nothing can be tapped while the news is told.
        game.Until(() => game.Host.World.Find("clickGuard") == null, "the end of the news");

        Assert.Equal(30, game.Host.Find("chart").Children.Count(child => !child.IsTemplate));
        Assert.Equal([true, true, false, true], Stories(game).Select(story => IsShown(story, "onImage") || IsShown(story, "openEffect")));
        Assert.Equal([false, true, false, true], Stories(game).Select(story => IsShown(story, "exclamation")));

        game.Host.Click(Stories(game)[2].Object.Find("offButton")!);
        game.Until(() => game.Shown == nameof(QuestBranchStoryPopup3) && game.Play.IsIdle, "what is missing");
        Assert.Contains("「甘い嘘」を読む", game.Text("description"));
        game.Host.Click(game.Play.Top!.Object.Find("closeButton")!);
        game.Play.Rest(0.5);

        game.Host.Click(Stories(game)[1].Object.Find("justOpenedOnButton")!);
        game.Until(() => game.Shown == nameof(QuestBranchStoryPopup1) && game.Play.IsIdle, "the question");
        Assert.Contains("忘れられた傘", game.Play.Top!.Object.GetAllBelow<Text>().Select(text => text.Value));
    }

    [Fact]
    public void WhatWasReadIsFoundAgainAmongTheStoriesOfTheEvents()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Of<Server.Calls.QuestBranch.Read>().Stories = [50010101]);
        game.Open("ScenarioCollectionView");
        game.Tap("festivalQuestButton");
        // On the last page.
        game.Tap("rightButton");
        game.TapAt<FestivalQuestIcon>(icon => icon.GetPartId() == "96");
        game.Until(() => game.Shown == nameof(Event18022801StoryView) && game.Play.IsIdle, "the event's own page");
        Assert.Equal([true, true, false, true], Stories(game).Select(story => IsShown(story, "onImage")));
        game.Tap("closeButton");
        game.Until(() => game.Shown == nameof(FestivalQuestView), "the events");
    }
}
