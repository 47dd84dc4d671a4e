using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The strategy and the leader of the tower's deck.</summary>
public class BattleTowerDeckDetailView : ViewBase
{
    const int TowerDeck = -1;

    public class Context : ViewContext
    {
        [Needed] public BattleTowerDeck deck;
        /// <summary>After every change, so that nothing is missed however the window is closed.</summary>
        public Action<BattleTowerDeck> callback;
    }

    [Scene] Tabs tabs;
    [Scene] Button closeButton, filterButton;
    [Scene] Text filterText;
    [Scene] DeckDetailStrategy deckDetailStrategy;
    [Scene] DeckDetailLeader deckDetailLeader;

    FilterStrategy.eFilterType filterType;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += RemoveSelf;
        filterButton.Clicked += () => ViewService.Instance.AddModalView(new FilterStrategyView.Context { filterType = filterType, closeWindow = Filter });
        yield return Fetch(Commands.Facility.GetStrategies(), body =>
        {
            deckDetailStrategy.Initialize(int.Parse(context.deck.strategyId, CultureInfo.InvariantCulture), body.collection, context.callback, TowerDeck);
            deckDetailLeader.Initialize(context.deck, context.deck.cards.Find(member => member.leader)?.slot ?? 0, context.callback);
        }, "戦術の取得に失敗しました。");
        Filter(default);
        tabs.Setup(null);
    }

    void Filter(FilterStrategy.eFilterType type)
    {
        filterType = type;
        filterText.Value = FilterStrategy.NameList[(int)type];
        deckDetailStrategy.Filter(type);
    }
}
