using System.Numerics;

namespace Tests;

[Collection("game")]
public class SummonTests
{
    [Fact]
    public void TwoHeroesCallAThirdWhoJoinsThePlayer()
    {
        using var game = new Game();
        game.Enter();
        game.Open("GachaView");
        game.TapAt<GachaTopButton>(_ => true);
        Rest(game, "GachaSelectGenerationContinuityView");
        long had = CacheDataService.Instance.CardCount;
        Assert.False(game.Host.Find("baseButton").Get<Button>()!.Usable);

        game.Tap("charSelect2Button");
        Choose(game, "玄蔵");
        Choose(game, "朱里");
        // The place that was tapped is filled first.
        Assert.Equal("玄蔵", game.Host.Find("selectedCharFrame2").Get<CardIconBase>()!.cardInfo.cardName);
        game.Tap("okButton");
        game.Tap("baseButton");
        Rest(game, "GachaCheckDrawView");
        game.Tap("startButton");
        game.Until(() => game.Shown == "GachaAnimationView", "the stage");
        TapUntil(game, "GachaResultGeneration1View");

        var drawn = game.Host.World.FindAll<GachaResultPanel>().Single().cardInfo;
        Assert.Equal(had + 1, CacheDataService.Instance.CardCount);
        Assert.Equal(drawn.cardName, game.Text("characterName"));
        Assert.Contains(CacheDataService.Instance.CardList, card => card.cardSeqId == drawn.cardSeqId);

        // Once more with the same two.
        game.Tap("retryButton");
        Rest(game, "GachaSelectGenerationContinuityView");
        Assert.True(game.Host.Find("baseButton").Get<Button>()!.Usable);
        Assert.Equal("300", game.Text("needMagicText"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void WhatWasDrawnForNothingInAnotherWindowIsNotPaidForHere(bool isPriceTold)
    {
        using var game = new Game();
        game.Enter();
        game.Open("GachaView");
        game.TapAt<GachaTopButton>(_ => true);
        Rest(game, "GachaSelectGenerationContinuityView");
        game.Tap("charSelect2Button");
        Choose(game, "玄蔵");
        Choose(game, "朱里");
        game.Tap("okButton");
        game.Tap("baseButton");
        Rest(game, "GachaCheckDrawView");
        int magic = UserService.Instance.resource.magic;
        game.Server.Change(me => me.Of<Server.Draws>().UsedAt[1] = Server.Clock.Now);
        // What has no price isn't for nothing.
        if (!isPriceTold) game.Server.Trouble.Bodies["Gacha.get_magic"] = "{}";
        game.Tap("startButton", 1);
        Assert.Equal(("GachaSelectGenerationContinuityView", "300", magic), (game.Shown, game.Text("needMagicText"), game.Server.Change(me => me.Purse.Magic)));
    }

    [Fact]
    public void ElevenComeAtOnceAndEachCanBeLookedAt()
    {
        using var game = new Game();
        game.Enter();
        game.Open("GachaView");
        game.TapAt<GachaTopButton>(button => button.Object == button.Object.Parent!.Children[1]);
        Rest(game, "GachaSelectGenerationContinuityView");
        game.Tap("changeButton");
        Assert.Equal("3000", game.Text("needMagicText"));
        game.Tap("charSelect1Button");
        foreach (var cell in game.Host.World.FindAll<GachaCharFrameGenerationCommon>().Take(2).ToArray()) game.Host.Click(cell.Object);
        game.Tap("okButton");
        game.Tap("baseButton");
        Rest(game, "GachaCheckDrawView");
        int magic = UserService.Instance.resource.magic;
        long had = CacheDataService.Instance.CardCount;
        game.Tap("startButton");
        game.Until(() => game.Shown == "GachaAnimationView", "the stage");
        Assert.Equal(had + 11, CacheDataService.Instance.CardCount);
        while (game.Host.World.Find("touchEffect") == null) { game.Host.Click("nextButton"); game.Play.Rest(0.3); }
        game.Tap("skipButton");
        game.Until(() => game.Host.World.Find("multiRetryButton") != null, "the end");
        Assert.Equal(magic - 3000, UserService.Instance.resource.magic);
        game.TapAt<GachaDropBall>(ball => true);
        Rest(game, "GachaResultGeneration2View");
        HeaderService.Instance.OnHeaderCloseEvent();
        Rest(game, "GachaAnimationView");
        Assert.NotNull(game.Host.World.Find("multiRetryButton"));
    }

    [Fact]
    public void TheSummonTableCallsHeroesWhoStepOutOneByOne()
    {
        using var game = new Game();
        game.Enter();
        game.Open("SummonsSelectView");
        game.Tap("multipleButton");
        Rest(game, "SummonsCheckDrawView");
        // One of the eleven has no room: that is said once, and does not forbid it.
        CacheDataService.Instance.MaxCardCount = CacheDataService.Instance.CardCount + 10;
        game.Tap("startButton");
        Assert.NotNull(game.Host.World.Find("cardLimitObject"));
        game.Tap("startButton");
        game.Until(() => game.Shown == "SummonsMapAnimeView", "the lights");
        game.Until(() => game.Shown == "SummonsTableAnimeView", "the table");
        game.Tap("viewButton");
        game.Until(() => game.Shown == "GachaTalkView", "the first hero");
        game.Play.Rest(2);
        game.Host.Click("nextButton");
        Rest(game, "SummonsTableAnimeView");
        game.Tap("skipButton");
        Assert.NotNull(game.Host.World.Find("multipleSummonButton"));
        game.TapAt<GachaDropBall>(_ => true);
        game.Until(() => game.Shown.StartsWith("GachaResultGeneration"), "a hero");
    }

    [Fact]
    public void TheSummonTableIsExplainedOnceAndEndsWithTheMonth()
    {
        using var game = new Game();
        game.Enter();
        GachaView.OpenSummons();
        Rest(game, "SummonsDescriptionView");
        game.TapOnTop("closeButton");
        game.Until(() => game.Server.Change(me => !me.Profile.Tutorials.ContainsKey(33)), "the end of the lesson");

        game.Server.Clock.Day = game.Server.Clock.Day.AddMonths(1);
        int magic = game.Server.Change(me => me.Purse.Magic);
        game.Tap("singleButton");
        Rest(game, "SummonsCheckDrawView");
        game.Tap("startButton");
        Rest(game, "SummonsTimeLimitView");
        Assert.Equal(magic, game.Server.Change(me => me.Purse.Magic));
        game.TapOnTop("closeButton");
        Rest(game, "GachaView");
        GachaView.OpenSummons();
        Rest(game, "SummonsSelectView");
    }

    [Fact]
    public void TheSummonTableNeedsToHearOnlyOfTheHeroes()
    {
        using var game = new Game();
        game.Enter();
        new SummonsDrawComponent(300, 3000).OnSummon(Json.Deserialize("""{"cards":[{"card_id":10123001}]}""")!);
        game.Until(() => game.Shown == "SummonsMapAnimeView", "the lights");
    }

    [Theory]
    [InlineData("generation1Button", "玄蔵", "朱里")]
    [InlineData("generation2Button", "圓", "蓮")]
    public void TheOlderAltarsAskOnlyWhenTheMagicDoesNotSuffice(string altar, params string[] heroes)
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Of<Server.Draws>().UsedAt[1] = Server.Clock.Now);
        game.Open("GachaViewOld");
        game.Tap(altar);
        game.Until(() => game.Shown.StartsWith("GachaSelectGeneration") && game.Play.IsIdle, "the altar");
        Assert.Null(game.Host.World.Find("changeButton"));
        game.Tap("charSelect1Button");
        foreach (var hero in heroes) Choose(game, hero);
        game.Tap("okButton");

        int magic = UserService.Instance.resource.magic;
        game.Server.Change(me => me.Purse.Magic = UserService.Instance.resource.magic = 299);
        game.Tap("baseButton");
        Rest(game, "GachaCheckDrawView");
        Assert.False(game.Host.Find("startButton").Get<Button>()!.Usable);
        game.Host.Click(game.Play.Top!.Object.Find("closeButton")!);
        game.Server.Change(me => me.Purse.Magic = UserService.Instance.resource.magic = magic);
        game.Tap("baseButton");
        game.Until(() => game.Shown == "GachaTalkView", "the stage");
        TapUntil(game, $"GachaResultGeneration{altar["generation".Length]}View");
        Assert.Equal(magic - 300, UserService.Instance.resource.magic);
    }

    [Fact]
    public void ALampBurnsForItsTimeOnly()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Bag.Effects[Server.Draws.Lamp] = Server.ReadyAt.In(60));
        game.Open("GachaSelectGenerationContinuityView");
        Assert.Null(game.Host.World.Find("boostFrame"));
        game.Until(() => game.Host.World.Find("boostFrame") != null, "the end of its light");
    }

    [Fact]
    public void WhoeverTapsTwiceSeesTheHeroOfTheTableAtOnce()
    {
        using var game = new Game();
        game.Enter();
        game.Open("SummonsSelectView");
        game.Tap("singleButton");
        Rest(game, "SummonsCheckDrawView");
        game.Tap("startButton");
        game.Until(() => game.Shown == "SummonsTableAnimeView", "the table");
        game.Tap("viewButton", 0.6);
        game.Host.Click("viewButton");
        game.Until(() => game.Shown.StartsWith("GachaResultGeneration"), "the hero");
        game.Play.Rest(3);
        Assert.StartsWith("GachaResultGeneration", game.Shown);
    }

    [Fact]
    public void ANewPlayerDrawsUntilTheFirstHeroPleases()
    {
        using var game = new Game();
        game.Enter();
        // Who has a name is not asked for one.
        game.Server.Change(me => (me.Profile.Nickname, me.Profile.Tutorials[1]) = ("霧丸", 1));
        ViewService.Instance.ChangeView("HomeView");
        game.Until(() => UserService.Instance.status.tutorialIds.Count == 1 && game.Shown == "HomeView" && game.Play.IsIdle, "the home screen");
        ViewService.Instance.ChangeView(new GachaSelectGenerationContinuityView.Context());
        Rest(game, "GachaSelectGenerationContinuityView");
        // The guide explains the altar first.
        game.Until(() => TutorialService.Instance.already, "the guide");
        for (int tap = 0; tap < 3; tap++)
        {
            game.Play.Rest(0.6);
            game.Host.Click(new Vector2(0, -50));
        }
        Draw("charSelect1Button");
        game.Tap("retryTutorialNextButton");
        Rest(game, "GachaTutorialDecideView");
        game.Host.Click(game.Play.Top!.Object.Find("retryButton")!);
        Rest(game, "GachaSelectGenerationContinuityView");

        int had = game.Server.Change(me => me.Roster.Heroes.Count);
        Draw(null);
        // Nobody stays before the player has decided.
        Assert.Equal(had - 1, CacheDataService.Instance.CardCount);
        game.Tap("retryTutorialNextButton");
        Rest(game, "GachaTutorialDecideView");
        game.Tap("okButton");
        for (int tap = 0; tap < 12 && game.Shown != "HomeView"; tap++)
        {
            game.Play.Rest(0.6);
            game.Host.Click(new Vector2(0, -50));
        }
        Rest(game, "HomeView");
        Assert.DoesNotContain(UserService.Instance.status.tutorialIds, open => open.tutorialId == 1);
        // The hero of the first draw has made room for the second.
        Assert.Equal(had, game.Server.Change(me => me.Roster.Heroes.Count));

        void Draw(string? place)
        {
            if (place != null) game.Tap(place);
            Choose(game, "玄蔵");
            Choose(game, "朱里");
            game.Tap("okButton");
            Assert.Equal("0", game.Text("needMagicText"));
            game.Tap("baseButton");
            Rest(game, "GachaCheckDrawView");
            game.Tap("startButton");
            game.Until(() => game.Shown == "GachaAnimationView", "the stage");
            TapUntil(game, "GachaResultGeneration1View");
        }
    }

    [Theory]
    [InlineData("はい", "はい")]
    [InlineData("一二三四五六七八九十一二三四五六七八九十一二三四五", "一二三四五六七八九|十一二三四五六七八九|十一二三四五")]
    [InlineData("一二三\n一二三四五六七八九十", "一二三|一二三四五六七八九|十")]
    [InlineData("一二三四五六七八九。一二", "一二三四五六七八九。|一二")]
    public void FirstWordsAreWrittenInColumns(string words, string columns) => Assert.Equal(columns.Replace('|', '\n'), GachaShareNewView.Columns(words));

    static void Choose(Game game, string name) => game.TapAt<GachaCharFrameGenerationCommon>(cell => cell.cardInfo?.cardName == name);

    static void Rest(Game game, string screen) => game.Until(() => game.Shown == screen && game.Play.IsIdle, screen);

    static void TapUntil(Game game, string screen)
    {
        for (int taps = 0; game.Shown != screen; taps++)
        {
            Assert.True(taps < 60);
            if (game.Host.World.Find("nextButton") != null) game.Host.Click("nextButton");
            game.Play.Rest(0.3);
        }
        Rest(game, screen);
    }
}
