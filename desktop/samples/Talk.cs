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
        return Ask(game, Tarnesk.Commands.ScenarioCollection.GetScenarioCollections())[name].dictionary;
    }

    static JsonObject Ask(QuickStart game, RpcCommand command)
    {
        JsonObject? reply = null;
        RpcService.Instance.Call(command, body => reply = body);
        game.Until(() => reply != null, "an answer");
        return reply!;
    }

    static ViewContext ScenarioCollectionView(QuickStart game)
    {
        FinishQuests(game);
        return new Tarnesk.ScenarioCollectionView.Context();
    }

    static ViewContext Talk3View(QuickStart game)
    {
        var quest = Ask(game, Tarnesk.Commands.Quest.MainEnter(10010101, 0, false, 0, 0, 0, false)).dictionary;
        return new Tarnesk.Talk3View.Context(new QuestShared(quest, false, 0, null!) { QuestId = "10010101" });
    }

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
}
