using Tarnesk.Talk;

namespace Tests.Talk;

[Collection("game")]
public sealed class OlderPlayerTests(Story story) : IClassFixture<Story>, IDisposable
{
    const string Place = "show_background dusk - - - 0";

    bool isOver;

    Game Game => story.Game;

    public void Dispose() => TalkView.ResetStaticParam();

    void Play(params string[] lines)
    {
        TalkView.isCollection = true;
        story.Open(new TalkView.Context(() => { }));
        var player = (TalkView)story.Player;
        player.endCallback = () => isOver = true;
        var loading = player.Run(player.LoadScripts(Story.Page(lines)));
        Game.Until(() => loading.IsDone, "the pictures");
        player.Play();
    }

    SceneObject Picture(string id) => story.Stage.foregroundTrans.Children.Single(picture => picture.Name == id);

    [Fact]
    public void AQuestionWaitsForTheLineAndHoldsTheStory()
    {
        TalkView.isCouplingQuest = true;
        Play(Place, "stop_se", "text：古い話。", "text：その後。", "selection 行く route_B 7_4", "text：続き。", "end");
        story.Run(0.6);
        Assert.Equal("古い話。", story.Line);
        Game.Host.Click("endButton");
        // Neither a quick second tap nor a player who lets it run goes on behind the question.
        story.Tap();
        story.Shared.IsAuto = story.Shared.IsFast = true;
        Game.Until(() => Game.Shown == "EndConfirmView", "the question");
        story.Run(3);
        Assert.Equal("古い話。", story.Line);
        story.Shared.IsAuto = story.Shared.IsFast = false;
        Game.Tap("CloseButton");
        Assert.Equal("古い話。", story.Line);
        story.Tap(1);
        Assert.Equal("その後。", story.Line);
        Game.Tap("endButton");
        Assert.Equal(("EndConfirmView", TalkPlayMode.Normal), (Game.Shown, TalkView.playMode));
        Game.Tap("EndButton");
        Assert.True(isOver && TalkView.isGiveUp && !TalkView.isCollection);
    }

    [Fact]
    public void WhatFindsNothingToDoWaitsForNobody()
    {
        Play("text：闇の中。", "hide_background", "exit_character 圓 left", Place, "hide_foreground all - - - 9000", "exit_character all left - - 9000", "show_background dusk - - - 9000", "enter_character 朱里 left joy l1", "text：着いた。");
        story.Run(0.6);
        story.Tap(1);
        Assert.Equal("着いた。", story.Line);
        // A page that just stops is the end.
        story.Tap();
        Assert.True(isOver);
    }

    [Fact]
    public void OnePictureTakesAColourAndNoTapHurriesIt()
    {
        Play(Place, "show_foreground bell - 0 90", "show_foreground letter - 9 9", "change_color bell red - - 900", "show_foreground bell - 50 50", "text：赤い鈴。");
        story.Run(0.5);
        story.Tap();
        Assert.Equal("", story.Line);
        story.Run(1);
        Assert.Equal("赤い鈴。", story.Line);
        Assert.Equal(new Vector2(0, 90), Picture("bell").Position);
        Assert.Equal(Color.White, Picture("letter").Get<ColorManager>()!.MainColor);
    }

    [Fact]
    public void AutoPlayGoesOnWithTheEndOfTheVoice()
    {
        Play(Place, "text：一。", "text：二。", "text：三。");
        story.Run(0.4);
        SoundService.Instance.LoadAndPlay_ScenarioSE("_20010004");
        Game.Tap("autoButton");
        Game.Until(() => SoundService.Instance.IsFinishPlayingSoundEffect(SoundService.AudioSourceChannel.VOICE_02), "silence");
        Assert.Equal("一。", story.Line);
        story.Run(0.3);
        Assert.Equal("二。", story.Line);
        story.Run(0.6);
        Assert.Equal("二。", story.Line);
        story.Run(0.6);
        Assert.Equal("三。", story.Line);
    }

    [Fact]
    public void ByItsNameAloneItReadsTheFirstStoryWithoutSkipAndLog()
    {
        Game.Play.CloseOthers();
        ViewService.Instance.ChangeView("TalkView");
        Game.Until(() => Game.Play.Top is TalkView && Game.Play.IsIdle && TalkEngine.Instance.scriptText.Value != "", "the first line");
        Assert.Equal(["自動", "早送り", "隠す", "撤退"], Game.Play.Top!.Object.GetAllBelow<ImageWithButtonIncluded>().Select(button => button.Object.GetBelow<Text>()!.Value));
        Game.Tap("pullOutButton");
        Game.Until(() => Game.Shown == "PullOutConfirmView", "the question");
        Game.Tap("PullOutButton");
        Game.Until(() => Game.Shown == "HomeView", "home");
    }
}
