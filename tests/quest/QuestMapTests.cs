using Tarnesk.Models;

namespace Tests;

/// <summary>The quest screen as a player uses it.</summary>
[Collection("game")]
public class QuestMapTests
{
    static Game OpenMap(QuestView.Context? context = null, params int[] cleared)
    {
        var game = new Game();
        game.Enter();
        game.Server.Change(me => { foreach (int quest in cleared) me.Of<Server.Journey>().Quests[quest] = new() { Times = 1, Targets = [1, 2, 3] }; return 0; });
        Open(game, context ?? new());
        return game;
    }

    static void Open(Game game, QuestView.Context context)
    {
        ViewService.Instance.ChangeView(context);
        game.Until(() => game.Shown == "QuestView" && game.Play.IsIdle, "the quest screen");
    }

    static T[] All<T>(Game game) where T : Component => [.. game.Host.World.FindAll<T>()];

    /// <summary>The stage that the pane beside the list tells about.</summary>
    static string Chosen(Game game) => All<InformationWindow>(game).Single().Object.Find("titleText")!.Get<Text>()!.Value;

    static void Tap(Game game, Component thing)
    {
        game.Host.Click(thing.Object.Find("button")!);
        game.Play.Rest(0.6);
    }

    [Fact]
    public void ABannerMayNameATabThatIsNotThere()
    {
        using var game = OpenMap(new() { memory = new() { tabId = 7 } });
        Assert.Single(All<PartButton>(game));
    }

    [Fact]
    public void APlayerGoesFromPartToChapterToStageAndIntoTheStory()
    {
        using var game = OpenMap();
        Tap(game, All<PartButton>(game).Single());
        // Chapters come when they are reached.
        Tap(game, All<ChapterButton>(game).Single());
        Assert.Equal("霧の門", game.Text("titleSubText"));
        Assert.Equal(5, All<StageButton>(game).Length);
        Assert.Equal("指定なし", game.Text("properLevelText"));

        // Closed stages cannot be chosen.
        Tap(game, All<StageButton>(game)[1]);
        Assert.Equal("霧の門", Chosen(game));
        game.Host.Click("unitButton");
        game.Until(() => game.Shown == "Talk3View", "the story");
        Assert.Equal("10010101", ViewService.Instance.GetView<Talk3View>().Shared.QuestId);
    }

    [Fact]
    public void AChapterThatHasJustOpenedIsMarkedAsNewAndTheGuideLeadsToItsStage()
    {
        using var game = OpenMap(null, 10010101, 10010102, 10010103, 10010104, 10010105);
        var map = new QuestInfo();
        for (var reading = map.SetQuestData(game.Play.Ask(Tarnesk.Commands.Quest.MainQuests()).dictionary.GetObject("quests").collection); map.chapters == null && reading.MoveNext();) { }
        Assert.Equal([false, true], map.getChapters("1").Select(chapter => chapter.isNew));

        var reports = new HomeReport(game.Play.Ask(Tarnesk.Commands.Report.GetReports(false)).dictionary).reports;
        Destination.Of(reports.Single(report => report.destinationType == HomeReport.Constants.TypeDestinationQuestMain)).Open();
        game.Until(() => game.Shown == "QuestView" && All<InformationWindow>(game).Length == 1, "the stage");
        Assert.Contains($"「{Chosen(game)}」", reports.Single(report => report.destinationType == HomeReport.Constants.TypeDestinationQuestMain).message);
    }

    [Fact]
    public void TheMapOpensWhereThePlayerLeftItAndLeadsBackLevelByLevel()
    {
        using var game = OpenMap(null, 10010101, 10010102);
        Tap(game, All<PartButton>(game).Single());
        Tap(game, All<ChapterButton>(game).Single());
        // The latest stage that is open.
        Assert.Equal("竹林の影", Chosen(game));
        Tap(game, All<StageButton>(game)[1]);
        Open(game, new());
        Assert.Equal("小鬼の悪戯", Chosen(game));

        // The open tab leads back as well as the header.
        game.Tap("TabButton1");
        Assert.Single(All<ChapterButton>(game));
        game.Tap("closeButton");
        Assert.Single(All<PartButton>(game));
        game.Tap("closeButton");
        game.Until(() => game.Shown == "HomeView", "the home screen");
    }

    [Fact]
    public void AResultLeadsToTheNextStage()
    {
        using var game = OpenMap(new() { memory = new() { selectIdType = 2, partId = "1", chapterId = "1", stageId = "2", tabId = 0 } }, 10010101);
        Assert.Equal("小鬼の悪戯", Chosen(game));
        // A stage that is not there any more: the list of parts.
        Open(game, new() { memory = new() { selectIdType = 2, partId = "1", chapterId = "1", stageId = "99" } });
        Assert.Single(All<PartButton>(game));
        Assert.Null((string?)SaveDataService.Instance.GetValue(SaveDataKeys.SelectKeyQuestStage));
    }

    [Fact]
    public void AStageTellsItsTargetsAndWhatCanBeFound()
    {
        using var game = OpenMap(new() { memory = new() { selectIdType = 2, partId = "1", chapterId = "1", stageId = "3" } }, 10010101, 10010102, 10010103);
        game.Tap("targetButton");
        Assert.Equal(6, All<TargetModel>(game).Length);
        Assert.Equal(6, All<QuestTargetBar>(game).Length);
        Assert.Equal(0.5f, game.Host.Find("memoryBar").Scale.X);
        Assert.Equal([true, true, false], All<AchievementModel>(game).Select(prize => prize.Object.Find("m_goAchievement")!.Active));

        // A stage with fewer prizes shows none of another's.
        All<TargetWindow>(game).Single().setup(new(Json.Deserialize("""{"target":[{"target_clear":"1"}],"rank_prize":[{"prize_type":0,"money":5}]}""").dictionary), TargetWindow.WindowType.Quest);
        Assert.Single(All<AchievementModel>(game));

        // One pane at a time; a second tap closes it.
        game.Tap("getItemButton");
        Assert.Empty(All<TargetModel>(game));
        Assert.Equal(["金平糖", "絹糸"], All<GetItemModel>(game).Select(row => row.Object.Find("treasureNameText")!.Get<Text>()!.Value));
        game.Tap("getItemButton");
        Assert.Empty(All<GetItemModel>(game));
    }

    [Fact]
    public void WeekdayQuestsStandOnATabOfTheirOwn()
    {
        using var game = OpenMap();
        game.Server.Change(me => { me.Of<Server.Road>().AllOpen = false; me.Of<Server.Journey>().Quests[10010105] = new() { Times = 1 }; return 0; });
        game.Server.Clock.Day = new(2027, 1, 5);
        Open(game, new());
        game.Tap("TabButton2");
        game.Until(() => All<WeekPartButton>(game).Length == 5, "the weekday quests");
        // On Tuesdays the dojo is closed, and says when it isn't.
        Assert.Equal("月・水・土・日に開きます", All<WeekPartButton>(game)[0].Object.Find("endObject")!.Find("Text")!.Get<Text>()!.Value);
        Tap(game, All<WeekPartButton>(game)[0]);
        Assert.Equal(5, All<WeekPartButton>(game).Length);
        Tap(game, All<WeekPartButton>(game)[1]);
        Assert.Equal("金子の蔵", game.Text("titleMainText"));
        Open(game, new());
        Assert.Equal("金蔵　表", Chosen(game));
    }

    [Fact]
    public void EventQuestsCountTheirTimeDown()
    {
        QuestView.Context events = new() { memory = new() { tabId = 2 } };
        using var game = OpenMap(events);
        Assert.Matches("^[0-9]+日$", game.Text("timeText"));
        Assert.Equal("攻撃上昇", game.Text("boosterText"));
        // On the last day each second counts.
        game.Server.Clock.Day = game.Server.Change(me => Server.Clock.Today.AddDays(me.Calendar.DaysLeft - 1));
        Open(game, events);
        var before = game.Text("timeText");
        Assert.Matches("^[0-9]+:..:..$", before);
        game.Play.Rest(3);
        Assert.NotEqual(before, game.Text("timeText"));
        Tap(game, All<FestivalPartButton>(game)[0]);
        Tap(game, All<FestivalChapterButton>(game)[0]);
        // A closed stage can be looked at, and not entered.
        Tap(game, All<FestivalStageButton>(game)[1]);
        Assert.Equal("屋台の用心棒", Chosen(game));
        Assert.False(game.Host.Find<Button>("unitButton").Usable);
    }

    [Fact]
    public void SomePartsAreOpenedByThePlayerForAnHourAndOnceADay()
    {
        QuestView.Context events = new() { memory = new() { tabId = 2 } };
        using var game = OpenMap(events);
        // At noon, so that an hour later it is still the same day.
        game.Server.Clock.Advance(game.Server.Change(_ => Server.Dates.Begins(Server.Clock.Today).AddHours(12) - Server.Clock.Now));
        Open(game, events);
        FestivalPartButton Path() => All<FestivalPartButton>(game).Single(part => part.GetPartId() == "34");
        string Time() => Path().Object.Find("timeText")!.Get<Text>()!.Value;
        Tap(game, Path());
        Assert.Equal((nameof(QuestOpenPopUp), "1"), (game.Shown, game.Play.Top!.Object.Find("countText")!.Get<Text>()!.Value));
        // Who asks again, because the answer was lost, opens it no second time.
        game.Server.Trouble.Next("_c=Quest.open_quest", Server.Fault.Cut);
        game.TapOnTop("okButton");
        game.Until(() => Time().StartsWith("00:5"), "the hour");
        var before = Time();
        game.Play.Rest(3);
        Assert.NotEqual(before, Time());
        Assert.False(Path().Object.Find("lockImage")!.Active);
        Tap(game, Path());
        Tap(game, All<FestivalChapterButton>(game).Single());
        Assert.True(game.Host.Find<Button>("unitButton").Usable);

        game.Server.Clock.Advance(TimeSpan.FromHours(1));
        Open(game, events);
        Assert.False(Path().Object.Find("button")!.Get<Button>()!.Usable);
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        Open(game, events);
        Assert.True(Path().Object.Find("button")!.Get<Button>()!.Usable);
    }

    [Fact]
    public void ATabThatIsAboutToCloseTakesNoTaps()
    {
        using var game = OpenMap(new() { memory = new() { tabId = 2 } });
        var middle = game.Host.World.FindAll<FestivalPartButton>().First().Object.StageRect.Center;
        game.Host.Click("TabButton2");
        for (; game.Host.World.FindAll<FestivalWindow>().Any(); game.Play.Step())
            Assert.Null(HitTest.Find(game.Host.World, middle)?.GetAbove<FestivalWindow>());
        Assert.NotEmpty(All<WeekPartButton>(game));
    }

    [Theory]
    [InlineData(17, 0, 15)]
    [InlineData(10, 1, 15)]
    [InlineData(10, 0, 10)]
    [InlineData(7, 1, 7)]
    public void TheDaysOfTheWeekShareAPicture(int part, int questType, int picture) =>
        Assert.Equal(picture, WeekPartButton.PictureOf(new(Json.Deserialize($$"""{"part_id":{{part}},"quest_type":{{questType}}}""").dictionary)));

    [Fact]
    public void NumbersAreWrittenInWords()
    {
        string[] texts = ["300012 一", "300013 二", "300014 三", "300031 十", "301276 百", "301277 {0}百", "301279 {0}十"];
        StrHelper.LoadContent(Json.Serialize(texts.Select(text => text.Split(' ')).Select(text => new Dictionary<string, string> { ["strKey"] = text[0], ["strValue"] = text[1] }).ToArray()));
        Assert.Equal(["", "一", "十", "十一", "二十", "百", "百三", "二百三十"], new[] { 0, 1, 10, 11, 20, 100, 103, 230 }.Select(QuestView.GetKanjiNumber));
    }
}
