using Tarnesk.Models;

namespace Tests;

/// <summary>From the end of a quest to the way on.</summary>
[Collection("game")]
public sealed class ResultTests
{
    const string Finish = """
        {"part_id":1,"chapter_id":1,"stage_id":2,"quest_id":10010102,"quest_name":"小鬼の悪戯","user_exp":24,"card_exp":140,"money":90,"exp_quest_bet_count":1,
         "target":[{"target_description":"a","target_clear":2},{"target_description":"b","target_clear":1},{"target_description":"c"}],
         "rank_prize":[{"rank_id":1,"point":6,"prize_type":2,"magic":100},{"rank_id":3,"point":1,"prize_type":0,"money":500},{"rank_id":2,"point":2,"prize_type":3,"item_name":"星","quantity":3}],
         "drop":[{"display_index":2,"rarity":4,"item_id":16010001,"item_icon_id":1001,"quantity":5,"color_code":"yellow"},{"display_index":1,"recipe_id":12,"rarity":2}],
         "growth_cards":[
          {"before_start_exp":0,"before_exp":50,"before_next_exp":100,"diff":{"level":1,"str":4},"card":{"card_id":10123001,"slot":2,"level":3,"start_exp":100,"exp":130,"next_exp":200,"soul":0,"max_soul":3,"str":52,"base":{"str":40}}},
          {"diff":{},"card":{"card_id":10114002,"slot":0,"leader":true,"level":5,"soul":3,"max_soul":3}}],
         "user_level":{"diff_user_level":3},"limit_time_quest_id":60340101,"event_point_prizes":[{"prize_type":1,"item_id":16010001,"item_name":"星くず","quantity":2,"now_quantity":40}],
         "first_attained":true,"next_quest":{"part_id":1,"chapter_id":2,"stage_id":1}}
        """;

    [Fact]
    public void AResultIsShownStepByStepAndLeadsToTheNextChapter()
    {
        using var game = new Game();
        game.Enter();
        ViewService.Instance.ChangeView(new QuestResultView.Context { resultInfo = Json.Deserialize(Finish) });
        game.Until(() => game.Shown == nameof(QuestResultView) && game.Play.IsIdle, "the result");
        var boxes = game.Play.Top!.Object.GetAllBelow<QuestResultBoxesItemIcon>().ToArray();
        Assert.Equal([1, 2], boxes.Select(box => box.GetDrop().displayIndex));
        Assert.Equal(("+24", "+140", "+90", false), (game.Text("userExpText"), game.Text("cardExpText"), game.Text("moneyText"), game.Host.World.Find("battleMoneyRoot") != null));
        Assert.Equal(6, game.Play.Top.Object.GetAllBelow<QuestTargetBar>().Count());

        // The first tap ends the celebration, the second one shows all that was won, the third one goes on.
        // Nobody waits for what still loads: all would be shown by then.
        game.Host.Click("nextBottomButton");
        game.Host.Run(0.6);
        game.Host.Click("nextBottomButton");
        game.Host.Run(0.6);
        Assert.Equal("<color=yellow>×5</color>", boxes[1].Object.Find("quentityText")!.Get<Text>()!.Value);
        Assert.Equal(4 / 6f, game.Host.Find("rankGuage").GetBelow<Slider>()!.Value, 0.001f);
        Assert.Equal(nameof(QuestResultView), game.Shown);
        game.Tap("nextBottomButton");
        game.Until(() => game.Shown == nameof(QuestResultDeckView), "the deck");

        var heroes = game.Play.Top!.Object.GetAllBelow<QuestResultDeckCharFrame>().Select(frame => frame.Object).ToArray();
        string Of(int hero, string name) => heroes[hero].Find(name)!.Get<Text>()!.Value;
        Assert.Equal(("5", "3", "30/100", "52", "(+4)", ""), (Of(0, "levelText"), Of(1, "levelText"), Of(1, "expText"), Of(1, "strText"), Of(1, "plusStrText"), Of(1, "plusHpText")));
        Assert.Equal((false, true), (heroes[0].Find("unavailableMark")!.ActiveInTree, heroes[1].Find("unavailableMark")!.ActiveInTree));

        game.Tap("nextBottomButton");
        game.Until(() => game.Shown == nameof(QuestResultLevelUpView), "the player's new level");
        long level = UserService.Instance.status.level;
        Assert.Equal(($"{level - 3}", $"{level}"), (Popup("levelText"), Popup("nextLevelText")));
        Close();
        game.Until(() => game.Shown == nameof(QuestResultGetEventPrizePopup), "the prize");
        Assert.Equal(("星くず", "40", true), (Popup("PrizeText"), Popup("nowQuantity"), game.Host.World.Find("completeText") != null));
        Close();
        game.Until(() => game.Shown == nameof(QuestResultLimitEventView) && game.Host.World.Find("frame2") != null, "the quest for a short time");
        Close();
        game.Until(() => game.Shown == nameof(QuestView), "the quest map");

        string Popup(string name) => game.Play.Top!.Object.Find(name)!.Get<Text>()!.Value;
        void Close() => game.Host.Click(game.Play.Top!.Object.Find("closeButton")!);
    }

    [Fact]
    public void WhatAQuestHasNotBroughtMayComeAsAnEmptyListOrNotAtAll()
    {
        var won = new QuestFinish(Json.Deserialize("""{"drop_card":[],"event_point":[],"next_quest":[],"growth_cards":[{"card":{}}]}""")!.dictionary);
        Assert.Equal((null, null, null), (won.dropCard, won.eventPoint, won.nextQuest));
        Assert.Equal(0, won.growthCardList.Single().diff.level);
    }

    [Fact]
    public void AFirstSuccessLeavesTheMapAtWhatIsNewAlsoForWhoClosesTheGameAtOnce()
    {
        using var game = new Game();
        game.Enter();
        ViewService.Instance.ChangeView(new QuestResultView.Context { resultInfo = Json.Deserialize(Finish) });
        game.Until(() => game.Shown == "QuestResultView", "the result");
        Assert.Equal(("1", "2", 1), ((string)SaveDataService.Instance.GetValue(SaveDataKeys.SelectKeyQuestPart), (string)SaveDataService.Instance.GetValue(SaveDataKeys.SelectKeyQuestChapter),
            (int)SaveDataService.Instance.GetValue(SaveDataKeys.SelectKeyQuestWindow)));
    }

    [Fact]
    public void WhoComesAlongSpeaksAndANewStoryOfTheEventIsOffered()
    {
        using var game = new Game();
        while (!game.Server.Change(me => me.Calendar.IsOn("18022801"))) game.Server.Clock.Day = game.Server.Clock.Day.AddDays(1);
        game.Enter();
        game.Server.Change(me => me.Of<Server.Journey>().Quests[10010202] = new() { Times = 1 });
        game.Play.Ask(Tarnesk.Commands.Quest.MainEnter(10010203, 0, false, 0, 0, 0, false));
        // As if the battles had been won.
        game.Server.Change(me => me.Of<Server.Journey>().Now!.Wave = 9);
        ViewService.Instance.ChangeView(new QuestResultView.Context { resultInfo = game.Play.Ask(Tarnesk.Commands.Quest.Finish()) });
        game.Until(() => game.Shown == nameof(QuestResultView), "the result");
        for (int taps = 0; taps < 30 && game.Shown != nameof(DailyTalkView); taps++)
            game.TapOnTop(game.Play.Top!.Object.Find("nextBottomButton") is { ActiveInTree: true } next ? next.Name : "closeButton", 1);
        game.Until(() => game.Host.World.Find("messageText") != null, "the words");
        Assert.Equal("鈴", game.Text("nameText"));
        Assert.Contains(CacheDataService.Instance.CardList, card => card.cardName == "鈴");
        game.TapOnTop("nextButton");
        while (game.Shown != nameof(QuestBranchStoryPopup2)) game.TapOnTop("closeButton", 1);
        Assert.Contains(game.Play.Top!.Object.GetAllBelow<Text>(), text => text.Value == "はじめの客");
        game.TapOnTop("okButton");
        game.Until(() => game.Shown == nameof(Event18022801StoryView), "the stories");
    }

    [Fact]
    public void AVictoryThatPartsTheMistLeadsToItsPath()
    {
        using var game = new Game();
        game.Enter();
        QuestFinish won;
        do
        {
            game.Server.Change(me => { me.Of<Server.Journey>().Quests[10010101] = me.Of<Server.Journey>().Quests[10010102] = new() { Times = 1 }; return me.Purse.Stones = Server.Purse.MaxStones; });
            won = new(game.Play.Ask(Tarnesk.Commands.Quest.MainEnter(10010102, 0, false, 0, 0, 0, true)).dictionary);
        }
        while (won.limitTimeQuestId == 0);
        ViewService.Instance.ChangeView(new QuestResultDeckView.Context { questFinishInfo = won });
        game.Until(() => game.Shown == nameof(QuestResultDeckView), "the deck");
        game.TapOnTop("nextBottomButton", 1);
        for (int popups = 0; popups < 9 && game.Shown != nameof(QuestResultLimitEventView); popups++) game.TapOnTop("closeButton", 1);
        game.Until(() => game.Host.World.Find("questButton") != null, "the way there");
        game.TapOnTop("questButton");
        game.Until(() => game.Shown == nameof(QuestView) && game.Play.IsIdle, "the map");
        Assert.Matches("^(01:00|00:5)", game.Host.World.FindAll<FestivalPartButton>().Single(part => part.GetPartId() == "34").Object.Find("timeText")!.Get<Text>()!.Value);
    }

    [Fact]
    public void AGaugeRunsThroughEveryLevel()
    {
        using var stage = new Interface();
        var gauge = ViewService.Library.Build(nameof(QuestResultExpGuage)).Get<QuestResultExpGuage>()!;
        var slider = gauge.Object.GetBelow<Slider>()!;

        // From a half, through two levels, to three tenths of the third.
        gauge.SetExpAnimation(0, 50, 100, 300, 330, 400, 2);
        Assert.Equal(0.5f, slider.Value);
        int steps = 0, levels = 0;
        for (int result = 0; result < 2; steps++) levels += (result = gauge.MoveGage()) == 1 ? 1 : 0;
        Assert.Equal(2, levels);
        Assert.Equal(0.3f, slider.Value, 0.001f);
        Assert.InRange(steps, 90, 95);

        // Without a next level it is full, and with nothing gained it stays.
        gauge.SetExpAnimation(0, 50, 100, 100, 100, 100, 0);
        Assert.Equal((2, 1f), (gauge.MoveGage(), slider.Value));
        gauge.SetExpAnimation(0, 50, 100, 0, 50, 100, 0);
        Assert.Equal((2, 0.5f), (gauge.MoveGage(), slider.Value));
        gauge.SetExpInfo(5, 5, 5);
        Assert.Equal(1, slider.Value);
    }

    [Theory]
    [InlineData("<color=red>六文字の名前</color>", 100), InlineData("三文字\n十文字の名前ですよね", 160), InlineData("十文字の名前ですよね\n三文字", 175)]
    public void TooltipsAreAsWideAsTheirLongestLine(string text, float width) => Assert.Equal(width, QuestResultItemTooltip.WidthOf(text));
}
