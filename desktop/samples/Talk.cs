using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

// Stories, the collection's pages and the talks of heroes.
static partial class Samples
{
    /// <summary>A player who has seen everything.</summary>
    static void FinishQuests(QuickStart game) => game.Server.Change(me =>
    {
        foreach (var quest in me.World.Quests.Keys) me.Of<Server.Journey>().Quests[quest] = new() { Times = 1 };
        return true;
    });

    static JsonDictionary Shelf(QuickStart game, string name)
    {
        FinishQuests(game);
        return game.Ask(Tarnesk.Commands.ScenarioCollection.GetScenarioCollections())[name].dictionary;
    }

    static ViewContext ScenarioCollectionView(QuickStart game)
    {
        FinishQuests(game);
        return new Tarnesk.ScenarioCollectionView.Context();
    }

    static ViewContext Talk3View(QuickStart game) => new Tarnesk.Talk3View.Context(FirstQuest(game));

    static ViewContext TalkView(QuickStart game) => new Tarnesk.TalkView.Context(FirstQuest(game));

    static QuestShared FirstQuest(QuickStart game) =>
        new(game.Ask(Tarnesk.Commands.Quest.MainEnter(10010101, 0, false, 0, 0, 0, false)).dictionary, false, 0, null!) { QuestId = "10010101" };

    // Until somebody is there.
    static void Talk3ViewMoment(QuickStart game)
    {
        for (int i = 0; i < 5; i++)
        {
            game.Rest(2);
            game.Host.Click(new System.Numerics.Vector2(0, 100));
        }
        game.Rest(3);
    }

    // They begin in the dark, and words take their time.
    static void TalkViewMoment(QuickStart game) => game.Rest(8);
    static void CollectionTalk3ViewMoment(QuickStart game) => game.Rest(8);
    static void PrologueViewMoment(QuickStart game) => game.Rest(8);
    static void DemoBattleViewMoment(QuickStart game) => game.Rest(12);

    static ViewContext ScenarioCollectionMainView(QuickStart game) =>
        new Tarnesk.ScenarioCollectionMainView.Context { quests = new(Shelf(game, "main_quests")) };

    static ViewContext ScenarioCollectionSelectChapterView(QuickStart game) =>
        new Tarnesk.ScenarioCollectionSelectChapterView.Context { partId = "1", quests = new(Shelf(game, "main_quests")) };

    static ViewContext ScenarioCollectionSelectStoryView(QuickStart game) =>
        new Tarnesk.ScenarioCollectionSelectStoryView.Context { partId = "1", chapterId = "1", quests = new(Shelf(game, "main_quests")) };

    static ViewContext ScenarioCollectionCardQuestView(QuickStart game) =>
        new Tarnesk.ScenarioCollectionCardQuestView.Context { quests = Shelf(game, "card_quests") };

    static ViewContext ScenarioCollectionSelectCouplingView(QuickStart game) =>
        new Tarnesk.ScenarioCollectionSelectCouplingView.Context { quests = Shelf(game, "coupling_quests") };

    static ViewContext ScenarioCollectionSelectCouplingQuestView(QuickStart game)
    {
        var quests = Shelf(game, "coupling_quests");
        return new Tarnesk.ScenarioCollectionSelectCouplingQuestView.Context { quests = quests, coupling = quests["generation_2"].dictionary.Values.First().collection };
    }

    static ViewContext ScenarioCollectionSelectCardQuestView(QuickStart game)
    {
        var quests = Shelf(game, "card_quests");
        return new Tarnesk.ScenarioCollectionSelectCardQuestView.Context { quests = quests, card = CacheDataService.Instance.CardList.First(card => quests.ContainsKey($"{card.cardId}")) };
    }

    static ViewContext CollectionTalk3View() =>
        new Tarnesk.Development.CollectionTalk3View.Context { questId = "10010101", type = Tarnesk.Development.CollectionTalk3View.CollectionType.ScenarioCollectionMain };

    static ViewContext DailyTalkView() => new Tarnesk.DailyTalkView.Context
    {
        dropCard = new(Json.Deserialize("""{"card_id":10114002,"card_name":"朱里","job_rank":1,"rarity":4,"drop_message":"呼んだの、あんた？<br>じゃあ、一緒に行こうか！"}""".Replace("<br>", "\\n")).dictionary),
    };

    static ViewContext CompleteLovePopUp() => new Tarnesk.CompleteLovePopUp.Context
    {
        loveBonus = new(Json.Deserialize("""{"item_id":16010001,"icon_id":1009,"item_quantity":1,"item_name":"絆の組紐","description":"ふたりで編んだ、ほどけない紐。"}""").dictionary),
    };

    // The part is fit for the pictures of pop-ups that stand over a story.
    static ViewContext Talk3LogView(QuickStart game) => OverStory(game, new Tarnesk.Talk.Talk3LogView.Context());
    static ViewContext Talk3PullOutView(QuickStart game) => OverStory(game, new Tarnesk.Talk.Talk3PullOutView.Context());
    static ViewContext Talk3EndView(QuickStart game) => OverStory(game, new Tarnesk.Talk.Talk3EndView.Context());

    static ViewContext OverStory(QuickStart game, ViewContext context)
    {
        ViewService.Instance.ChangeView(Talk3View(game));
        game.Until(() => game.Top is Tarnesk.Talk3View && game.IsIdle, "the story");
        for (int i = 0; i < 8; i++)
        {
            game.Rest(1);
            game.Host.Click(new System.Numerics.Vector2(0, 100));
        }
        return context;
    }
}
