using Tarnesk.Talk;

namespace Tests.Talk;

[Collection("game")]
public class StoryTests(Story story) : IClassFixture<Story>
{
    const string Place = "show_background dusk - - - 0";

    [Fact]
    public void RecordsAreReadIntoTenTexts()
    {
        var command = new TextManager(Json.Deserialize("""{"id":"1_2","command":"text","text":"一<br>二","args":[{"card_id":"10114002","card_name":"朱里"},null,3,4,5,6,7,8,9,10,11,12]}""").dictionary);
        Assert.Equal(("1_2", "一\n二", "10114002", "朱里"), (command.scriptId, command.text, command.characterId, command.characterName));
        Assert.Equal(["", "", "3", "4", "5", "6", "7", "8", "9", "10"], command.args);
        Assert.All(new TextManager(Json.Deserialize("""{"args":"none"}""").dictionary).args, Assert.Empty);
    }

    [Theory]
    [InlineData("1500", 1.5f)]
    [InlineData("0", 0)]
    [InlineData("", 1)]
    [InlineData("soon", 1)]
    public void TimesAreMillisecondsOrOneSecond(string text, float seconds) => Assert.Equal(seconds, TalkCommandHelper.ParseMilliSecToSec(text), 3);

    [Fact]
    public void TheFirstTapCompletesALineAndTheSecondGoesOn()
    {
        story.Play(Place, "enter_character 朱里 fade normal l1 0", "text 朱里 - joy：<b>長い</b>言葉を、ゆっくりと話します。", "text：次の行。");
        story.Run(0.4);
        Assert.StartsWith("<b>", story.Line);
        Assert.DoesNotContain("話します", story.Line);
        Assert.Equal("朱里", story.Stage.characterName.Value);
        story.Tap();
        Assert.EndsWith("話します。", story.Line);
        story.Tap(1);
        Assert.Equal("次の行。", story.Line);
        Assert.False(story.Stage.characterName.Object.Active);
    }

    [Fact]
    public void WhoIsSilentStandsInTheShade()
    {
        story.Play(Place, "enter_character 朱里 fade normal l1 0", "enter_character 圓 fade normal r1 0", "text 圓：朱里さん。", "text：だれの声でもない。", "text 牡丹：遠くから。", "text 牡丹 - - x：遠くから。");
        story.Run(0.3);
        foreach (var (akari, madoka) in new[] { (0.5f, 1f), (1f, 1f), (1f, 1f), (0.5f, 0.5f) })
        {
            while (story.Current is EnterCharacter) story.Tap();
            story.Run(1);
            Assert.Equal((akari, madoka), (story.Hero("朱里").Tint.R, story.Hero("圓").Tint.R));
            story.Tap();
        }
    }

    [Theory]
    [InlineData("left", "l1", -240)]
    [InlineData("right", "r2", 240)]
    [InlineData("bottom", "c1", 0)]
    [InlineData("fade", "x9", 0)]
    public void HeroesComeToTheirPlaceAndATapOnlyHurriesThem(string way, string place, float x)
    {
        story.Play(Place, $"enter_character 朱里 {way} joy {place} 2000", "text：着いた。");
        story.Run(0.5);
        var hero = story.Hero("朱里");
        Assert.True(hero.Image.Color.A < 1 || hero.Object.Position != new Vector2(x, -300));
        story.Tap();
        Assert.Equal((new Vector2(x, -300), 1), (hero.Object.Position, hero.Image.Color.A));
        Assert.IsType<EnterCharacter>(story.Current);
        story.Tap(1);
        Assert.Equal("着いた。", story.Line);
    }

    [Fact]
    public void HeroesWhoLeaveTogetherAreGoneBeforeTheStoryGoesOn()
    {
        story.Play(Place, "enter_character 朱里 fade normal l1 0", "enter_character 圓 fade normal r1 0", "exit_character all left - - 600", "text：静かだ。");
        while (story.Current is not ExitCharacter) story.Tap(0.05);
        story.Run(0.3);
        Assert.Equal(2, story.Stage.characterTrans.Children.Count);
        story.Run(1.5);
        Assert.Empty(story.Stage.characterTrans.Children);
        Assert.Equal("静かだ。", story.Line);
    }

    [Fact]
    public void ATintAndTheShadeDoNotUndoEachOther()
    {
        story.Play(Place, "enter_character 朱里 fade normal l1 0", "enter_character 圓 fade normal r1 0", "text 圓：赤くなる。", "change_color all red - - 200", "text 圓：まだ赤い。", "reset_color 10114002 - - - 100", "text 圓：戻った。");
        while (story.Line != "まだ赤い。") story.Tap(0.3);
        Assert.Equal((new Color(0.5f, 0, 0), new Color(1, 0, 0)), (story.Hero("朱里").Tint, story.Hero("圓").Tint));
        while (story.Line != "戻った。") story.Tap(0.3);
        Assert.Equal((Color.Grey, new Color(1, 0, 0)), (story.Hero("朱里").Tint, story.Hero("圓").Tint));
    }

    [Fact]
    public void AutoPlayReadsByItselfAndAnyQuestionStopsIt()
    {
        story.Play(Place, "text：一。", "text：二。", "text：三。");
        story.Game.Tap("autoButton");
        story.Run(0.9);
        Assert.Equal("二。", story.Line);
        story.Game.Tap("endButton", 1);
        Assert.False(story.Shared.IsAuto);
        story.Run(3);
        Assert.Equal("二。", story.Line);
        story.Game.Tap("closeButton", 0.2);
        story.Tap();
        Assert.Equal("三。", story.Line);
    }

    [Fact]
    public void SkippingPlaysOnlyWhatChangesPlaceOrCourse()
    {
        story.Play(Place, "text：一。", "change_color all red", "wait - - - - 9000", "show_background garden - - - 100", "text：二。", "selection 行く route_A 7_9 blue");
        // Also while the words are hidden.
        story.Game.Tap("hideWindowButton");
        story.Game.Tap("skipButton", 2);
        Assert.Equal("garden", story.Shared.BackgroundName);
        Assert.IsType<Selection>(story.Current);
        Assert.Single(story.Stage.selectionTrans.Children);

        // Whoever leaves cannot answer any more.
        story.Stage.BackHome();
        Assert.Empty(story.Stage.selectionTrans.Children);
    }

    [Fact]
    public void WhoSkipsAtAQuestionStillSeesWhatIsAsked()
    {
        story.Play(Place, "text：どちらへ？", "selection 行く route_A 7_9");
        story.Tap();
        story.Tap();
        Assert.IsType<Selection>(story.Current);
        story.Game.Tap("skipButton", 1);
        Assert.True(story.Shared.Skip);
        Assert.Equal(("どちらへ？", 0f), (story.Line, story.Stage.fadeImage.Color.A));
    }

    [Fact]
    public void AJumpBackPlaysOnceMore()
    {
        story.Play(Place, "text：一。", "text：二。", "jump - scenario 7_1");
        for (int i = 0; i < 3; i++)
        {
            story.Run(0.5);
            Assert.Equal("一。", story.Line);
            story.Tap(0.5);
            Assert.Equal("二。", story.Line);
            story.Tap(0.1);
        }
    }

    [Fact]
    public void TheFogDrivesLinesOnButWaitsAtAQuestion()
    {
        story.Play(Place, "play_effect black_fog - - - 100", "text：一。", "text：二。", "selection 行く route_A 7_9", "text：三。");
        story.Run(8);
        Assert.IsType<Selection>(story.Current);
        Assert.NotEmpty(story.Stage.fogContainer.Children);
    }

    [Fact]
    public void TheEndOfOneEffectClearsAllButTheColours()
    {
        story.Play(Place, "play_effect rain - - - 100", "play_effect sepia", "play_effect fire - - - 100", "text：燃える雨。", "stop_effect fire - - - 300", "text：止んだ。");
        story.Run(1);
        Assert.NotEmpty(story.Stage.rainContainer.Children);
        story.Tap(1);
        Assert.Equal("止んだ。", story.Line);
        Assert.Empty(story.Stage.rainContainer.Children);
        Assert.Empty(story.Stage.fireContainer.Children);
        Assert.True(story.Stage.Filter.Sepia);
    }

    [Fact]
    public void AShakenStageComesToRestWhereItWas()
    {
        story.Play(Place, "shake background horizontal 3", "text：揺れた。");
        story.Run(0.5);
        Assert.NotEqual(0, story.Stage.backgroundTrans.Position.X);
        story.Run(1.5);
        Assert.Equal((Vector2.Zero, "揺れた。"), (story.Stage.backgroundTrans.Position, story.Line));
    }

    [Fact]
    public void UnknownCommandsBattlesAndMissingPicturesDoNotStopAStoryThatIsReadAgain()
    {
        story.Play(Place, "move_character 朱里", "dance", "show_background nowhere - - - 100", "show_foreground nothing - x y 100", "battle - field bgm_003", "text：それでも続く。");
        story.Run(2);
        Assert.Equal("それでも続く。", story.Line);
        Assert.Empty(story.Stage.backgroundTrans.Children);
    }
}
