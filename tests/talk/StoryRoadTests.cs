using Tarnesk.Models;
using Tarnesk.Talk;

namespace Tests.Talk;

[Collection("game")]
public class StoryRoadTests(Story story) : IClassFixture<Story>
{
    Game Game => story.Game;
    static TalkEngine Stage => TalkEngine.Instance;

    void KnowAllStories() => Game.Server.Change(me =>
    {
        foreach (var quest in me.World.Quests.Keys) me.Of<Server.Journey>().Quests[quest] = new() { Times = 1 };
        return true;
    });

    /// <summary>Taps on, and takes the given choice of each question.</summary>
    void ReadToTheEnd(int choice, List<string> read)
    {
        var player = Game.Play.Top;
        Game.Until(() =>
        {
            if (Game.Play.Top != player || !Game.Play.IsIdle) return Game.Play.Top != player;
            if (Stage.selectionTrans.Children is { Count: > 0 } choices) Game.Host.Click(choices[choice]);
            else Game.Host.Click(new Vector2(0, 150));
            Game.Host.Run(0.1);
            if (TalkEngine.Valid && Stage.scriptText.Value is { Length: > 0 } line && line != read.LastOrDefault()) read.Add(line);
            return false;
        }, "the end of the story");
    }

    [Fact]
    public void AStoryIsFoundOnItsShelfReadAgainAndPutBack()
    {
        KnowAllStories();
        Game.Play.CloseOthers();
        Game.Open("ScenarioCollectionView");
        Game.Tap("mainQuestButton");
        Game.Host.Click(Entries<PartIcon>()[1]);
        Game.Until(() => Game.Shown == "ScenarioCollectionSelectChapterView" && Game.Play.IsIdle, "the chapters");
        Assert.Equal("第一部　霧の里", Game.Text("description"));
        Game.Host.Click(Entries<ChapterIcon>()[0]);
        Game.Until(() => Game.Shown == "ScenarioCollectionSelectStoryView" && Game.Play.IsIdle, "the stories");
        Game.Host.Click(Entries<StoryIcon>()[0]);
        Game.Until(() => Game.Shown == "Talk3View" && Game.Play.IsIdle, "the story");

        List<string> read = [];
        ReadToTheEnd(choice: 1, read);
        Game.Until(() => Game.Shown == "ScenarioCollectionSelectStoryView", "the shelf");
        Assert.Contains("ふふ、正直な方ですね。", read);
        Assert.DoesNotContain(read, line => line.Contains("三日ぶりです"));
        Assert.Contains("私の代わりに、あの人たちの名を呼んでくれませんか。", read);
    }

    // The server may have no list for a player without stories.
    [Fact]
    public void AFilmSeenAgainLeadsBackToTheStories()
    {
        Game.Server.Trouble.Bodies["ScenarioCollection.get_scenario_collections"] = "[]";
        ViewService.Instance.ChangeView(new MovieView.Context { isDemoCollection = true });
        Game.Until(() => Game.Shown == "MovieView" && !ModalService.Instance.Object.Active, "the film");
        Game.Tap("skipBtn");
        Game.Tap("_confirmBt");
        Game.Until(() => Game.Shown == "ScenarioCollectionMainView" && Game.Play.IsIdle, "the stories");
        Game.Server.Trouble.Bodies.Remove("ScenarioCollection.get_scenario_collections", out _);
    }

    [Fact]
    public void EveryStoryCanBeReadToItsEnd()
    {
        KnowAllStories();
        foreach (var id in Game.Server.Change(me => me.World.Stories.Ids.ToArray()))
        {
            Game.Play.CloseOthers();
            bool isOver = false;
            ViewService.Instance.ChangeView(new Tarnesk.Development.CollectionTalk3View.Context
            {
                questId = id, type = Tarnesk.Development.CollectionTalk3View.CollectionType.ScenarioCollectionMain, endCallback = () => isOver = true,
            });
            Game.Until(() => Game.Shown == "Talk3View" && Game.Play.IsIdle && Stage.Shared.CommandList is { Count: > 0 }, id);
            Stage.Shared.IsFast = true;
            Game.Until(() =>
            {
                if (Game.Play.IsIdle && Stage.selectionTrans.Children.LastOrDefault() is { } choice) Game.Host.Click(choice);
                return isOver;
            }, $"the end of story {id}, at {Stage.Shared.CommandList.FirstOrDefault()?.scriptId}");
        }
    }

    SceneObject[] Entries<T>() where T : Component => [.. Game.Play.Top!.Object.GetAllBelow<T>().Select(entry => entry.Object)];

    /// <summary>Begins a quest as the quest map does.</summary>
    QuestShared Enter(int quest, RpcCommand? command = null)
    {
        Game.Play.CloseOthers();
        JsonObject? reply = null;
        RpcService.Instance.Call(command ?? Tarnesk.Commands.Quest.MainEnter(quest, 0, false, 0, 0, 0, false), body => reply = body);
        Game.Until(() => reply != null, "the quest");
        var shared = new QuestShared(reply!.dictionary, false, 0, null!) { QuestId = $"{quest}" };
        Open(shared);
        return shared;
    }

    void Open(QuestShared shared)
    {
        ViewService.Instance.ChangeView(new Talk3View.Context(shared));
        Game.Until(() => Game.Shown == "Talk3View" && Game.Play.IsIdle, "the story");
    }

    [Fact]
    public void AfterABattleTheStoryGoesOnWhereItWas()
    {
        KnowAllStories();
        var shared = Enter(10010102);
        ReadToTheEnd(choice: 0, []);
        Game.Until(() => Game.Shown == "BattleView" && Game.Play.IsIdle, "the battle");
        Assert.Equal(("village", "bgm_003"), (shared.BackgroundName, shared.BgmName));
        Open(shared);
        Game.Until(() => Stage.scriptText.Value.StartsWith("キ"), "the goblin");
        Assert.Contains(shared.RemovedCommandList, command => command is Battle { IsFinish: true });
        // As if the battle had been won.
        Game.Server.Change(me => (me.Of<Server.Journey>().Now!.Fighting, me.Of<Server.Journey>().Now!.Wave) = (false, 1));
        ReadToTheEnd(choice: 0, []);
        Game.Until(() => Game.Shown == "QuestResultView" && Game.Play.IsIdle, "the result");
    }

    [Fact]
    public void AQuestWithoutABattleEndsWithItsStory()
    {
        Enter(10010101);

        while (Stage.selectionTrans.Children.Count == 0)
        {
            Game.Host.Click(new Vector2(0, 150));
            Game.Host.Run(0.1);
        }
        Game.Host.Click(Stage.selectionTrans.Children[0]);
        Game.Until(() => Stage.scriptText.Value.Contains("私の声が"), "the answer");
        Game.Tap("showLogButton");
        var log = ((Talk3LogView)Game.Play.Top!).CommandList;
        Assert.Equal(["声が聞こえたから"], log.OfType<Selection>().Select(choice => choice.args[0]));
        Assert.StartsWith("私の声が", log[^1].text);
        Game.Host.Click(Vector2.Zero);
        Game.Until(() => Game.Shown == "Talk3View", "the story");

        ReadToTheEnd(choice: 0, []);
        Game.Until(() => Game.Shown == "QuestView" && Game.Play.IsIdle, "the quest map");
        Assert.True(Game.Server.Change(me => me.Of<Server.Journey>().IsDone(10010101)));
    }

    [Fact]
    public void TheSecondPartEndsWithItsFilmAndThenTheResult()
    {
        // As if the first stage were all that there is of it.
        var stage = Game.Server.Change(me => me.World.Quests[10010101]);
        void Put(int part) => Game.Server.Change(me => ((Dictionary<int, Server.Quest>)me.World.Quests)[stage.Id] = stage with { Part = part });
        Game.Server.Change(me => me.Of<Server.Journey>().Quests.Remove(stage.Id));
        Put(2);
        try
        {
            Enter(stage.Id);
            ReadToTheEnd(choice: 0, []);
            Game.Until(() => Game.Shown == "TalkPart2EndView", "the film");
            Game.Host.Run(18);
            Assert.Equal("TalkPart2EndView", Game.Shown);
            Game.Until(() => Game.Shown == "QuestResultView" && Game.Play.IsIdle, "the result");
        }
        finally { Put(stage.Part); }
    }

    [Fact]
    public void AHerosOwnStoryLeadsBackToTheHero()
    {
        SaveDataService.Instance.SetValue(SaveDataKeys.SelectKeyQuestPart, "7");
        Enter(30010101, Tarnesk.Commands.Quest.CardEnter(30010101, 0, false));
        ReadToTheEnd(choice: 0, []);
        Game.Until(() => Game.Shown == "QuestView" && Game.Play.IsIdle, "the stories");
        Assert.Single(Game.Play.Top!.Object.GetAllBelow<LoreStoryWindow>());
        Assert.Equal("7", (string)SaveDataService.Instance.GetValue(SaveDataKeys.SelectKeyQuestPart));
    }

    [Fact]
    public void TwoHeroesTalkAndShowWhatTheyHaveEarned()
    {
        Game.Play.CloseOthers();
        bool isOver = false;
        var love = new Love(Json.Deserialize("""
            {"card_1":{"card_id":10114002,"card_name":"朱里","job_rank":1},"card_2":{"card_id":10123001,"card_name":"圓","job_rank":1},"message_1":"暑いね。","message_2":"ええ。",
             "card_love":60,"add_value":0,"quest_opened":1,"love_bonus_flag":true,"love_bonus":{"item_id":16010001,"icon_id":1003,"item_name":"組紐","description":"ほどけない"}}
            """).dictionary);
        ViewService.Instance.AddView(new DailyTalkView.Context { eTalkType = DailyTalkView.TalkType.Double, eWinType = DailyTalkView.WindowType.Garden, love = love, onClickClose = () => isOver = true });
        Game.Until(() => Game.Shown == "DailyTalkView" && Game.Play.IsIdle, "the talk");
        foreach (var (name, line) in new[] { ("朱里", "暑いね。"), ("圓", "ええ。") })
        {
            Assert.Equal((name, line, "60"), (Game.Text("nameText"), Game.Text("messageText"), Game.Text("loveText")));
            Game.Tap("nextButton");
        }
        Assert.Equal("OpenLovePopUp", Game.Shown);
        Game.Tap("closeButton");
        Assert.Equal(("CompleteLovePopUp", "組紐", false), (Game.Shown, Game.Text("itemNameText"), isOver));
        Game.Tap("closeButton");
        Assert.True(isOver);
        Assert.Equal("HomeView", Game.Shown);
    }

    [Fact]
    public void AStoryOfTrustReturnsToTheHero()
    {
        Game.Play.CloseOthers();
        var card = CacheDataService.Instance.CardList[0];
        ViewService.Instance.ChangeView(new Tarnesk.Development.CollectionTalk3View.Context { questId = "40010101", card = card });
        Game.Until(() => Game.Shown == "Talk3View" && Game.Play.IsIdle, "the story");
        ReadToTheEnd(choice: 0, []);
        Game.Until(() => Game.Shown == "CardLoveDetailView" && Game.Play.IsIdle, "the hero");
    }

    [Fact]
    public void ANewHeroSpeaksAfterTheReveal()
    {
        Game.Play.CloseOthers();
        ViewService.Instance.AddView(new DailyTalkView.Context { dropCard = new(Json.Deserialize("""{"card_id":10114002,"card_name":"朱里","job_rank":1,"drop_message":"来たよ！"}""").dictionary) });
        Game.Until(() => Game.Shown == "DailyTalkView" && Game.Play.IsIdle, "the talk");
        Game.Tap("nextButton");
        Assert.Equal("DailyTalkView", Game.Shown);
        Game.Until(() => Game.Host.World.Find("messageText") != null, "the words");
        Assert.Equal("来たよ！", Game.Text("messageText"));
        Game.Tap("nextButton");
        Assert.Equal("HomeView", Game.Shown);
    }

    /// <summary>As when a story is skipped to its battle before its pictures are there.</summary>
    [Fact]
    public void WhoLeavesAStoryThatStillLoadsIsNotKeptWaiting()
    {
        Game.Open("Talk3View");
        var player = ViewService.Instance.GetView<Talk3View>();
        player.LoadScripts(Story.Page("enter_character 圓 - right"));
        player.Run(player.LoadResources());
        ViewService.Instance.ChangeView("HomeView");
        Game.Until(() => Game.Play.Screens.Any(view => view is HomeView) && Game.Play.IsIdle, "home");
    }

    [Fact]
    public void AQuestionThatComesWhenTheStoryHasGoneIsNotAsked()
    {
        Game.Open("Talk3View");
        ViewService.Instance.GetView<Talk3View>().AskToEnd();
        ViewService.Instance.ChangeView("HomeView");
        Game.Play.Rest();
        Assert.Equal("HomeView", Game.Play.Screens.First().GetType().Name);
        Assert.Null(ViewService.Instance.GetView<Talk3EndView>());
    }
}
