using System.Numerics;
using Tarnesk.Tutorial;

namespace Tests;

[Collection("game")]
public class TutorialTests
{
    /// <summary>An overlay without a server, with the commands of a test.</summary>
    static ModalTutorial Play(Interface stage, string commands, Action? end = null)
    {
        var tutorial = ModalService.Instance.OpenLocalTutorial();
        tutorial.EndEvent += () => end?.Invoke();
        tutorial.LoadLocalTutorial(Json.Deserialize(commands).collection);
        stage.Host.Run(0.5);
        return tutorial;
    }

    [Fact]
    public void ATapAnywhereOrOnlyInTheHole()
    {
        using var stage = new Interface();
        int below = 0;
        var screen = new SceneObject("screen") { Size = World.Size };
        var button = screen.Add<Button>();
        button.Clicked += () => below++;
        screen.MoveTo(null);
        bool hasEnded = false;
        var tutorial = Play(stage, """
            [{"command_type":"talk","text":"やあ","face_name":"joy","x":"0","y":"0"},{"command_type":"click"},
             {"command_type":"nonsense"},{"command_type":"click","x":600,"y":100,"width":180,"height":300}]
            """, () => hasEnded = true);
        Assert.Equal("やあ", stage.Host.Find<Text>("message").Value);
        // A screen that reports something while nobody waits for it changes nothing; here the guide waits.
        stage.Host.Click(new Vector2(0, 0));
        stage.Host.Run(0.2);
        Assert.Equal(0, below);

        // 600 to 780 from the left, 100 to 400 from the top.
        foreach (var (x, y) in new[] { (590f, 250f), (790, 250), (690, 90), (690, 410) }) stage.Host.Click(new Vector2(x - 512, 288 - y));
        Assert.Equal((0, false), (below, hasEnded));
        stage.Host.Click(new Vector2(690 - 512, 288 - 250));
        Assert.Equal(1, below);
        tutorial.OnCheckPoint();
        Assert.True(hasEnded);
    }

    [Fact]
    public void WhoFirstHasToMakeSomethingPossibleHasTheScreenForThat()
    {
        using var stage = new Interface();
        Button Place(string name, float x)
        {
            var button = new SceneObject(name) { Size = new(80, 80), Position = new(x, -150) }.Add<Button>();
            button.Object.MoveTo(null);
            return button;
        }
        Button wanted = Place("wanted", 0), other = Place("other", 200);
        wanted.Usable = false;
        other.Clicked += () => wanted.Usable = true;
        bool hasEnded = false;
        var tutorial = Play(stage, """[{"command_type":"talk","text":"押してみな","x":"0","y":"-160"},{"command_type":"click","object":"wanted"}]""", () => hasEnded = true);
        stage.Host.Run(1.2);
        // The guide hides neither of them.
        Assert.True(tutorial.Object.GetBelow<TutorialFairy>()!.Object.Position.Y > 0);
        stage.Host.Click("wanted");
        stage.Host.Run(0.2);
        Assert.Equal((false, false), (hasEnded, tutorial.HasLed));
        stage.Host.Click("other");
        stage.Host.Run(0.2);
        stage.Host.Click("wanted");
        stage.Host.Run(0.2);
        Assert.True(hasEnded);
    }

    [Fact]
    public void WhatDoesNotComeAnyMoreIsPassedOver()
    {
        using var stage = new Interface();
        var there = new SceneObject("there") { Size = new(80, 80) };
        there.Add<Button>();
        there.MoveTo(null);
        bool hasEnded = false;
        Play(stage, """
            [{"command_type":"talk","text":"まいてみな"},{"command_type":"click","object":"seed"},{"command_type":"talk","text":"待ってみな"},{"command_type":"click","object":"hurry"},
             {"command_type":"talk","text":"摘んでみな"},{"command_type":"click","object":"there"},{"command_type":"click","object":"thanks"},{"command_type":"talk","text":"見事だ"},{"command_type":"click"}]
            """, () => hasEnded = true);
        stage.Host.Run(10);
        Assert.Equal("摘んでみな", stage.Host.Find<Text>("message").Value);
        stage.Host.Click("there");
        stage.Host.Run(10);
        Assert.Equal("見事だ", stage.Host.Find<Text>("message").Value);
        stage.Host.Click(new Vector2(0, 0));
        Assert.True(hasEnded);
    }

    [Fact]
    public void ANoticeWaitsForTheEndOfALessonAndTheGuideForTheEndOfAPopup()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me =>
        {
            (me.Roster.Heroes[0].Soul, me.Roster.Heroes[0].TiredAt) = (0, Server.Clock.Now);
            return (me.Profile.Tutorials[6], me.Of<Server.Town>().Of("garden").ReadyAt) = (1, Server.ReadyAt.In(60));
        });
        game.Play.Ask(Tarnesk.Commands.Home.Get(false));
        game.Open("FacilityView");
        game.Play.Rest(60);
        Assert.Equal((6, "FacilityView"), (TutorialService.Instance.GetTutorialId(), game.Shown));

        // Whatever opens all the same can be answered.
        game.Tap("zazuduObject", 1);
        game.Tap("zazuduObject", 1);
        ViewService.Instance.AddModalView("MissionView");
        game.Play.Rest(2);
        Assert.Null(game.Host.World.Find("zazuduObject"));
        game.Tap("closeButton", 1);
        Assert.Equal((6, "FacilityView"), (TutorialService.Instance.GetTutorialId(), game.Shown));
        game.Tap("skipButton", 1);
        game.Tap("_confirmBt", 1);
        game.Until(() => game.Shown == "TimeOverUpdatePopUp", "the notice");
    }

    [Fact]
    public void TheGuideWaitsAThirdOfTheTimeAndWhileTheScreenWorks()
    {
        using var stage = new Interface();
        bool hasEnded = false;
        var tutorial = Play(stage, """[{"command_type":"wait","time":"2000"},{"command_type":"waiting"}]""", () => hasEnded = true);
        tutorial.ResumeTutorial();
        Assert.False(hasEnded);
        stage.Host.Run(0.25);
        tutorial.ResumeTutorial();
        Assert.True(hasEnded);
    }

    [Fact]
    public void ANewPlayerIsLedOverTheMapToTheFirstStory()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Profile.Tutorials[2] = 1);
        ViewService.Instance.ChangeView("HomeView");
        game.Until(() => UserService.Instance.status.tutorialIds.Count == 1 && game.Shown == "HomeView" && game.Play.IsIdle, "the home screen");
        ViewService.Instance.ChangeView(new QuestView.Context());
        game.Until(() => game.Shown == "QuestView" && game.Play.IsIdle, "the map");
        for (int tap = 0; tap < 12 && TutorialService.Instance.already; tap++)
        {
            game.Play.Rest(0.6);
            if (game.Host.World.Find("areaImage") is { } pointedAt) game.Host.Click(pointedAt); else game.Host.Click(new Vector2(0, -50));
        }
        game.Until(() => game.Shown == "Talk3View" && game.Play.IsIdle, "the story");
        Assert.False(TutorialService.Instance.already);
        Assert.Equal(10010101, game.Server.Change(me => me.Of<Server.Journey>().Now!.Quest));
        Assert.DoesNotContain(UserService.Instance.status.tutorialIds, open => open.tutorialId == 2);
    }

    [Fact]
    public void TheFirstBattleIsLedFromTheDeckToTheNextStage()
    {
        using var game = new Game();
        game.Enter();
        // As after the program ended in the middle of that battle's lesson.
        game.Server.Change(me => { me.Profile.Tutorials[3] = 1; (me.Of<Server.Journey>().Quests[10010101], me.Of<Server.Journey>().Now) = (new() { Times = 1 }, new() { Quest = 10010102 }); return 0; });
        ViewService.Instance.ChangeView("HomeView");
        game.Until(() => UserService.Instance.status.tutorialIds.Count == 1 && game.Shown == "HomeView" && game.Play.IsIdle, "the home screen");
        ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { selectIdType = 2, partId = "1", chapterId = "1", stageId = "2" } });
        game.Tap("unitButton");

        var road = new List<string>();
        int frame = 0;
        game.Until(() =>
        {
            if (game.Shown != "" && game.Shown != road.LastOrDefault()) road.Add(game.Shown);
            if (++frame % 30 == 0) Advance(game);
            return road.Count > 1 && game.Shown == "QuestView" && game.Play.IsIdle;
        }, "the map after the battle");
        game.Play.Rest(0.6);
        Assert.Equal(["DeckSelectView", "Talk3View", "BattleView", "QuestResultView", "QuestResultDeckView", "QuestView"], road.Where(screen => screen != "BattleSituationView").Distinct().SkipWhile(screen => screen == "QuestView"));
        Assert.False(TutorialService.Instance.already);
        Assert.Equal("竹林の影", game.Host.World.FindAll<InformationWindow>().Single().Object.Find("titleText")!.Get<Text>()!.Value);
    }

    [Fact]
    public void WhoeverWinsTheFirstBattleAfterARestartIsNotTaughtInTheNextOne()
    {
        using var game = new Game();
        game.Enter();
        Assert.False(game.Server.Change(me =>
        {
            me.Profile.Tutorials[3] = 1;
            me.Of<Server.Journey>().Now = new() { Quest = 10010102, Wave = 1 };
            new Server.Guide(me).Finish();
            return me.Profile.Tutorials.ContainsKey(3);
        }));
    }

    /// <summary>Taps what the guide asks for, then whatever leads on.</summary>
    static void Advance(Game game)
    {
        var world = game.Host.World;
        if (TutorialService.Instance.already && world.Find("areaImage") is { } hole) game.Host.Click(hole);
        else if (world.Find("selectionTrans")?.Children.FirstOrDefault(choice => !choice.IsTemplate) is { } choice) game.Host.Click(choice);
        else if (world.Find("nextBottomButton") is { } next) game.Host.Click(next);
        else if (game.Shown != "QuestView") game.Host.Click(new Vector2(0, -100));
    }

    [Fact]
    public void TheSecondAltarIsShownAfterTheFirstVictory()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => { me.Of<Server.Road>().AllOpen = false; Server.Road.Pass(me, 10010102); return 0; });
        ViewService.Instance.ChangeView("HomeView");
        game.Until(() => UserService.Instance.status.tutorialIds.Count == 1 && game.Shown == "HomeView" && game.Play.IsIdle, "the home screen");
        game.Open("GachaView");
        game.TapAt<GachaTopButton>(button => button.Object == button.Object.Parent!.Children[1]);
        game.Until(() => TutorialService.Instance.already, "the guide");
        int frame = 0;
        game.Until(() =>
        {
            if (game.Play.IsIdle && ++frame % 30 == 0) Advance(game);
            return !TutorialService.Instance.already;
        }, "the end of the lesson");
        Assert.Equal("3000", game.Text("needMagicText"));
        Assert.Empty(UserService.Instance.status.tutorialIds);
    }

    [Fact]
    public void ThePrologueCanBeSkippedAndLeadsToTheFirstBattles()
    {
        using var game = new Game();
        game.Enter();
        ViewService.Instance.ChangeView(new PrologueView.Context());
        game.Until(() => game.Host.World.Find("skipButton") != null, "the end of loading");
        game.Tap("skipButton");
        game.Tap("_confirmBt");
        game.Until(() => game.Shown == "Talk3View" && game.Play.IsIdle, "the story of the first battles");
        Assert.True(ViewService.Instance.GetView<Talk3View>().Shared is { IsDemo: true, DemoCount: 1 });
        game.Until(() => game.Host.World.Find("PrologueTalkWindow") != null, "the window that skips the story, too");
    }
}
