using Desktop;
using Tarnesk.Battle;
using Tarnesk.Development;

namespace Tests;

/// <summary>The words of ./play for developers, without their windows.</summary>
[Collection("game")]
public sealed class ToolTests : IDisposable
{
    readonly Tools tools = new();

    QuickStart Game => tools.Game;

    public void Dispose() => tools.Dispose();

    [Fact]
    public void AStoryAnswersChoicesAndIsReadAnewWhenItIsOver()
    {
        var file = Path.GetTempFileName();
        void Write(string first) => File.WriteAllText(file, $".show_background garden ms=10\n{first}\n? はい\n  そうか。\n.end\n");
        void Read(string line) => Game.Until(() =>
        {
            if (Game.IsIdle) Game.Host.Click(Game.World.Find("selectionTrans")?.Children.FirstOrDefault(answer => !answer.IsTemplate) ?? Game.World.Roots.First());
            return Game.World.Find("scriptText")?.Get<Text>()?.Value.Contains(line) == true;
        }, line);
        Write("はじめの行。");
        tools.Story(file);
        Read("はじめの行。");
        Write("書き直した行。");
        Read("そうか。");
        Read("書き直した行。");
        File.Delete(file);
    }

    [Fact]
    public void ACollectedStoryCanBeSeenOnTheOlderPlayer()
    {
        bool isOver = false;
        ViewService.Instance.ChangeView(new CollectionTalkView.Context
        {
            questId = "10010101", type = CollectionTalk3View.CollectionType.ScenarioCollectionMain, endCallback = () => isOver = true,
        });
        Game.Until(() => Game.Top is TalkView && Game.IsIdle, "the player");
        Game.Until(() =>
        {
            if (Game.IsIdle) Game.Host.Click(Game.World.Find("selectionTrans")?.Children.FirstOrDefault(answer => !answer.IsTemplate) ?? Game.World.Roots.First());
            return isOver;
        }, "the end");
        Assert.False(TalkView.isCollection);
    }

    [Fact]
    public void AnyQuestBeginsAtOnce()
    {
        tools.Battle("10010303", 1);
        Game.Until(() => Game.Top is TalkView, "the story of the last quest");
    }

    [Fact]
    public void WhatIsUnknownIsNamedAndOpensNothing()
    {
        foreach (var (word, open) in new (string, Action)[]
        {
            ("no.txt", () => tools.Story("no.txt")), ("X", () => tools.Battle("X", 1)), ("99", () => tools.Battle("10010303", 99)),
            ("77", () => tools.Skill(77, "river")), ("nowhere", () => tools.Skill(10122002, "nowhere")), ("NOBODY", () => tools.Figure("NOBODY")),
        }) Assert.Contains(word, Assert.Throws<InvalidOperationException>(open).Message);
    }

    [Fact]
    public void ASpecialSkillIsShownAlone()
    {
        tools.Skill(10122002, "river");
        Game.Until(() => BattleEngine.Instance is { IsPlay: true }, "the skill");
    }

    [Fact]
    public void ThePanelKeepsTheFirstFaultAlsoOverTheErrorScreen()
    {
        foreach (var fault in new[] { "the first", "the second" }) Log.Exception(new InvalidOperationException(fault));
        Game.Host.Run(2);
        Assert.Equal(nameof(ErrorPopupView), Game.Shown);
        Assert.Contains("the first", Game.World.Find("faultText")!.Get<Text>()!.Value);
    }

    [Fact]
    public void AFigureMovesAndIsStepped()
    {
        tools.Figure("朱里");
        Game.Until(() => Game.World.FindAll<UVAnimationTester>().Count(figure => figure.CheckLoad() && !figure.GetIsLoading()) == 6, "the figures");
        int Frame() => int.Parse(Game.World.Find("debugLog")!.Get<Text>()!.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)[2]);
        Game.Tap("stopButton");
        Game.Rest(0.5);
        int frame = Frame();
        Game.Tap("nextButton");
        Game.Rest(0.5);
        Assert.Equal(frame % 30 + 1, Frame());

        // The list holds one job at a time; the last one is that of all enemies.
        int Cards() => Game.World.Find("cardIdButtonContainer")!.Children.Count(card => !card.IsTemplate);
        int swords = Cards();
        var jobs = Game.World.Find("jobFilter")!.Get<DropDown>()!;
        jobs.Value = jobs.Options.Count - 1;
        Assert.NotEqual(swords, Cards());
    }
}

[Collection("game")]
public sealed class DevelopmentStartTests
{
    sealed class Player(HeadlessHost host) : Walker
    {
        public override Stage.World World => host.World;
        public override void Step()
        {
            Thread.Sleep(1);
            host.Step();
        }
    }

    [Fact]
    public void AServerIsChosenThenALoginByIdLeadsToTheMenuAndOn()
    {
        using var host = new HeadlessHost();
        using var session = Tools.Begin(host.World);
        var player = new Player(host);
        Button? Labelled(string text) => host.World.FindAll<Button>().FirstOrDefault(button => button.Object.GetBelow<Text>()?.Value == text);
        player.Until(() => Labelled("reset guest_id") != null, "the choice of servers");
        host.Click(Labelled("sample server: the tools")!.Object);
        player.Until(() => player.Shown == "DebugLoginView" && player.IsIdle, "the login");
        host.Find<TextInput>("platformIdField").Value = "7";
        host.Run(0.2);
        player.Tap("loginButton");
        // It goes on by itself.
        player.Until(() => player.Top is LoadingView, "the loading screen");
        player.Until(() => player.Shown == "DebugMenuView" && player.IsIdle, "the menu");
        host.Run(0.2);
        // There was no battle.
        host.Click(Labelled("battle result")!.Object);
        player.Until(() => host.World.FindAll<TipsBar>().Any(), "the reason");
        host.Click(Labelled("mail box")!.Object);
        player.Until(() => player.Shown == "MailBox2View", "the mail box");
    }

    [Fact]
    public void APlayersGameHasNoToolsWhoeverNamesThem()
    {
        using var game = new Game();
        game.Enter();
        foreach (var tool in new[] { "DebugMenuView", "TestSelectView", "SkillChecker", "ScenarioChecker", "UVAnimatorCheckerView", "DebugLoginView", "DebugGuestView" })
        {
            Assert.False(ViewService.Has(tool));
            ViewService.Instance.ChangeView(tool);
            game.Play.Rest(0.2);
            Assert.Equal("HomeView", game.Shown);
        }
    }
}
