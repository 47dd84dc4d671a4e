using Tarnesk;
using Tarnesk.Models;
using Commands = Tarnesk.Commands;

namespace Desktop;

public static partial class Samples
{
    // The first stage with a battle, one that is open if there is any.
    static QuestStage Battle(QuickStart game, RpcCommand quests) =>
        game.Ask(quests)["quests"].collection.Select(row => new QuestStage(row.dictionary)).Where(stage => stage.targets.Count > 0).MaxBy(stage => stage.opened)!;

    static ViewContext DeckSelectView(QuickStart game) => new DeckSelectView.Context { data = Battle(game, Commands.Quest.MainQuests()) };
    static ViewContext DeckSelectWeekView(QuickStart game) => new DeckSelectWeekView.Context { data = Battle(game, Commands.Quest.DailyQuests()) };
    // One that makes somebody stronger.
    static ViewContext DeckSelectFestivalView(QuickStart game) => new DeckSelectWeekView.Context
    {
        data = game.Ask(Commands.Quest.EventQuests())["quests"].collection.Select(row => new QuestStage(row.dictionary)).Where(stage => stage.opened).MaxBy(stage => stage.specialEffects.Count)!,
    };

    static ViewContext DeckSelectLoreView(QuickStart game) =>
        new DeckSelectLoreView.Context { data = new LoreStage(game.Ask(Commands.Quest.CardQuests(CacheDataService.Instance.CardList[0].cardId)).collection[0].dictionary) };

    static ViewContext DeckSelectExpeditionView(QuickStart game) =>
        new DeckSelectExpeditionView.Context { expedition = new QuestExpedition(game.Ask(Commands.Expedition.GetExpeditionList()).dictionary).expeditions[0] };

    // The tags of the heroes come and go.
    static void FormationViewMoment(QuickStart game) => game.Rest(1.4);

    static ViewContext DeckDetailView() => new DeckDetailView.Context { deck = CacheDataService.Instance.decks[0] };
}
