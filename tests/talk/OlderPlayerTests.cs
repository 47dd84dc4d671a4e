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
    public void ALineThatNamesNobodyGoesOnWithWhoSpoke()
    {
        Play(Place, "enter_character 朱里 fade joy l1 0", "text 朱里 - joy：門だ。", "text null：開けるよ。", "text -：門が開いた。");
        string Name() => story.Stage.characterName.Object.Active ? story.Stage.characterName.Value : "";
        foreach (var (line, name) in new[] { ("門だ。", "朱里"), ("開けるよ。", "朱里"), ("門が開いた。", "") })
        {
            story.Run(0.7);
            Assert.Equal((line, name), (story.Line, Name()));
            story.Tap(0);
        }
    }

    [Fact]
    public void InFastPlayHeroesVanishAndTheStageRestsForAMoment()
    {
        Play(Place, "enter_character 朱里 fade joy l1 0", "text：行こう。", "exit_character all left - - 3000", "text：誰もいない。", "selection 行く route_A 7_0");
        story.Run(0.7);
        Game.Host.Click("fastButton");
        Game.Until(() => story.Stage.characterTrans.Children.Count == 0, "an empty stage");
        story.Run(0.3);
        Assert.Equal("", story.Line);
        story.Run(0.5);
        Assert.Equal("誰もいない。", story.Line);
    }

    [Fact]
    public void FlamesCrossThePictureAndSmokeRisesOnlyOutOfNothing()
    {
        Play(Place, "play_effect fire - - - 100", "play_effect black_smoke - - - 100", "text：燃えている。", "play_effect black_smoke fade - - 100", "text：煙だ。", "stop_effect fire - - - 100", "text：消えた。");
        IEnumerable<SceneObject> Pictures(SceneObject layer) => layer.Children.Where(child => child.Get<EffectProducer>() == null);
        float[] Flames() => [.. Pictures(story.Stage.fireContainer).Where(child => child.Get<EffectFire>() != null).Select(flame => flame.Position.X)];
        story.Run(0.6);
        Assert.Equal(3, Pictures(story.Stage.blackSmokeContainer).Count());
        var before = Flames();
        story.Run(1);
        Assert.True(Flames() is [var one, var other] && one > before[0] && other < before[1], "one from each side");
        story.Tap(0.6);
        var smoke = Pictures(story.Stage.blackSmokeContainer).Single(child => child.Get<EffectBlackSmoke>() != null);
        float low = smoke.Position.Y;
        story.Run(1);
        Assert.True(smoke.Position.Y > low);
        story.Tap(1);
        Assert.Equal(("消えた。", 0), (story.Line, Flames().Length));
        Assert.NotEmpty(Pictures(story.Stage.blackSmokeContainer));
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
