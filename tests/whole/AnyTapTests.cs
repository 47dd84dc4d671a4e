using Server;

namespace Tests.Whole;

/// <summary>Somebody taps whatever there is. <c>TARNESK_TAPS=100-140 ./test -class Tests.Whole.AnyTapTests</c> lets forty others play.</summary>
[Collection("game")]
public sealed class AnyTapTests
{
    const int Taps = 300;

    /// <summary>Lessons, and where they begin by themselves.</summary>
    static readonly (int Number, string Screen)[] lessons =
    [
        (4, "QuestResultDeckView"), (7, "QuestResultDeckView"), (8, "QuestResultDeckView"), (9, "QuestResultDeckView"), (29, "QuestResultDeckView"),
        (6, "FacilityView"), (12, "StrategyView"), (31, "BattleTowerView"),
    ];

    /// <summary>Places that no report leads to.</summary>
    static readonly string[] corners = ["WorshipView", "BattleTowerView", "HistoryView", "QuestSelectView"];

    static readonly string[] growing = ["okButton", "okItemButton", "okCardButton", "startButton", "decideButton", "confirmButton", "useButton"];

    static IEnumerable<int> Players()
    {
        var range = (Environment.GetEnvironmentVariable("TARNESK_TAPS") ?? "2-3").Split('-').Select(int.Parse).ToArray();
        return Enumerable.Range(range[0], range[1] - range[0]);
    }

    /// <summary>For higher classes, for waking up, for going beyond the limit and for runes.</summary>
    static void Ripen(Player me)
    {
        for (int i = 0; i < 4; i++) me.Give(10415001);
        foreach (var (i, hero) in me.Roster.Heroes.Index())
        {
            (hero.Rank, hero.Exp) = i % 2 == 0 ? (2, Growth.Start(50)) : (1, Growth.Start(20));
            (hero.Law, hero.Chaos) = me.World.Heroes[hero.Id].Side == "law" ? (100, 0) : (0, 100);
        }
        for (int i = 0; i < 10; i++) me.GiveCrow(1 + i % 3);
        me.Of<Town>().Of("smithy").Level = 3;
    }

    [Fact]
    public void OnHeroes()
    {
        foreach (int player in Players())
        {
            using var game = new Game();
            game.Server.Change(me =>
            {
                Ripen(me);
                // Enough for two classes.
                return me.Purse.Money = 7000;
            });
            game.Enter();
            new Restless(game, player)
            {
                Likes = screen => screen is not ("HomeView" or "QuestView" or "GachaView"), Losses = 50, Walks = 30, Ways = growing,
                Go = luck =>
                {
                    var hero = CacheDataService.Instance.CardList[luck.Next(CacheDataService.Instance.CardCount)];
                    ViewService.Instance.ChangeView(luck.Next(4) == 0 ? new AllUnitView.Context()
                        : new AllUnitInfoView.Context { selectCardSeq = hero.cardSeqId, subButtonEnable = true, closeType = AllUnitInfoView.CloseButtonType.List });
                    game.Play.Rest(1);
                },
            }.Tap(Taps);
        }
    }

    /// <summary>Somebody who has come far and could be anywhere, in any week.</summary>
    [Fact]
    public void AllOver()
    {
        foreach (int player in Players())
        {
            using var game = new Game(greets: Greetings.Gifts);
            game.Server.Clock.Day = new(2027, 1, 4);
            game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
            game.Server.Clock.Advance(TimeSpan.FromDays(player * 11 % (7 * Calendar.Weeks)));
            game.Server.Change(me =>
            {
                foreach (var quest in me.World.Quests.Keys) me.Of<Journey>().Quests[quest] = new() { Times = 1 };
                Ripen(me);
                (me.Of<Climb>().Known, me.Of<Climb>().Floor, me.Of<Climb>().Record, me.Of<Climb>().Amulets) = (true, 13, 27, 500);
                foreach (var festival in me.Calendar.Now) me.Of<Standings>().Of(festival.Id).Left = 500;
                return me.Purse.Money = 10_000_000;
            });
            game.Enter();
            Restless restless = new(game, player)
            {
                Losses = 40, Starts = 150, Walks = 30,
                Ways = growing,
                Go = luck => GoAnywhere(game, luck),
            };
            restless.Tap(Taps);
            restless.GoBack(screen => screen is HomeView);
        }
    }

    static void GoAnywhere(Game game, Random luck)
    {
        var pages = game.Server.Change(me => me.Calendar.Now.Select(festival => festival.View).ToList());
        var places = Enumerable.Range(0, 120).Select(code => Destination.Of(code)).Where(place => place is { IsOpen: true }).ToList();
        switch (luck.Next(4))
        {
            case 0: ViewService.Instance.ChangeView(nameof(HomeView)); break;
            case 1: ViewService.Instance.ChangeView(pages[luck.Next(pages.Count)]); break;
            case 2: ViewService.Instance.ChangeView(corners[luck.Next(corners.Length)]); break;
            default: places[luck.Next(places.Count)].Open(); break;
        }
        game.Play.Rest(1);
    }

    [Fact]
    public void InBattles()
    {
        foreach (int player in Players())
        {
            using var game = new Game();
            game.Server.Change(me =>
            {
                foreach (var quest in me.World.Quests.Keys) me.Of<Journey>().Quests[quest] = new() { Times = 1 };
                // Some are strong, some lose.
                foreach (var hero in me.Roster.Heroes) hero.Exp = Growth.Start(player % 3 * 25 + 5);
                return me.Purse.Magic = 100_000;
            });
            game.Enter();
            Restless restless = new(game, player)
            {
                Likes = screen => new[] { "Quest", "Deck", "Talk", "Battle" }.Any(screen.Contains), Losses = 30, Starts = 150,
                Ways = ["informationWindow", "startButton", "decideButton", "replayButton", "skillButton", "nextBottomButton"],
                Go = luck =>
                {
                    ViewService.Instance.ChangeView(luck.Next(4) == 0 ? new BattleTowerView.Context() : new QuestView.Context { memory = new() { tabId = luck.Next(3) } });
                    game.Play.Rest(1);
                },
            };
            for (int i = 0; i < 6; i++)
            {
                restless.Tap(Taps / 6);
                if (restless.Fights) restless.GoBack(_ => !restless.Fights);
            }
        }
    }

    [Fact]
    public void InLessons()
    {
        foreach (int player in Players())
        {
            using var game = new Game();
            var (lesson, screen) = lessons[player % lessons.Length];
            game.Server.Change(me =>
            {
                me.Profile.Tutorials[lesson] = 1;
                (me.Of<Town>().Of("smithy").Level, me.Bag.Items[1002]) = (2, 1);
                return me.GiveGear(me.World.Equipment.Values.First(kind => kind.Part == Gear.Weapon && kind.Job == me.World.Jobs[0].Id).Id, 1);
            });
            game.Enter();
            Restless restless = new(game, player) { Losses = 15, Starts = 60 };
            for (int i = 0; i < 6 && game.Server.Change(me => me.Profile.Tutorials.ContainsKey(lesson)); i++)
            {
                if (!TutorialService.Instance.already)
                {
                    game.Play.CloseOthers();
                    if (screen == "QuestResultDeckView") game.Open(screen); else ViewService.Instance.ChangeView(screen);
                }
                restless.Tap(50);
            }
            if (TutorialService.Instance.already) restless.Finish(() => !TutorialService.Instance.already);
        }
    }

    [Fact]
    public void AsANewPlayer()
    {
        foreach (int player in Players())
        {
            using var game = new Game(newPlayer: true);
            game.Enter();
            Restless restless = new(game, player) { Losses = 15, Starts = 60, Ways = ["okButton", "decideButton", "nextButton", "_confirmBt", "startButton", "skipButton"] };
            restless.Tap(Taps);
            if (!TutorialService.Instance.already) game.Play.CloseOthers();
            restless.Finish(() => game.Server.Change(me => me.Of<Journey>().IsDone(10010102)) && game.Shown is "QuestView" or "HomeView");
        }
    }
}
