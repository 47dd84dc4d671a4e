using Tarnesk.Models;
using static Tarnesk.SoundService.AudioSourceChannel;

namespace Tarnesk;

/// <summary>The special skills of a deck, its leader and its strategy. The last two are changed here.</summary>
public class DeckDetailView : ViewBase
{
    const long LeaderVoice = 10200002;

    public enum PopupStatus { ChangeStrategy, ChangeLeader, ShowSpecialSkills }

    public class Context : ViewContext
    {
        public int deckIndex;
        /// <summary>Changed in place. Without one the deck is fetched.</summary>
        public Deck deck;
        /// <summary>With the deck, and whether anything has changed.</summary>
        public Action<Deck, bool> callback;
    }

    [Scene] SceneObject strategyView, deckView, specialSkillView, emptyMessage;
    [Scene] Button changeStrategyButton, changeLeaderButton, showSpecialSkillsButton, closeButton, filterButton;
    [Scene] StrategyPane strategyPane;
    [Scene] Text filterText;
    [Scene] CardForChangeLeader[] leaders;
    [Scene] CardForSpecialSkills[] skills;

    Context context;
    Deck deckInfo;
    List<Strategy> strategies = [];
    FilterStrategy.eFilterType filterType;
    bool isDirty;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        deckInfo = context.deck;
        if (deckInfo == null) yield return Fetch(Commands.Deck.Get(context.deckIndex), body => deckInfo = new(body.dictionary), "300831");
        if (deckInfo == null) yield break;
        var cache = CacheDataService.Instance;
        if (cache.strategys == null)
            yield return Fetch(Commands.Facility.GetStrategies(), body => cache.strategys = [.. body.Objects().Select(raw => new Strategy(raw))], "300832");
        strategies = cache.strategys?.FindAll(one => one.owned) ?? [];
        Initialize();
    }

    void Initialize()
    {
        changeStrategyButton.Clicked += () => ChangePopupView(PopupStatus.ChangeStrategy);
        changeLeaderButton.Clicked += () => ChangePopupView(PopupStatus.ChangeLeader);
        showSpecialSkillsButton.Clicked += () => ChangePopupView(PopupStatus.ShowSpecialSkills);
        closeButton.Clicked += () => Close(() => context.callback?.Invoke(deckInfo, isDirty));
        filterButton.Clicked += () => ViewService.Instance.AddModalView(new FilterStrategyView.Context { filterType = filterType, closeWindow = OnFilterCloseClick });
        strategyPane.Chosen += ChangeStrategy;
        foreach (var (i, place) in leaders.Index())
        {
            var card = deckInfo.cards.ElementAtOrDefault(i);
            place.Object.Active = skills[i].Object.Active = card != null;
            if (card == null) continue;
            place.Setup(card);
            skills[i].Setup(card);
            if (context.deckIndex != 0 || !card.provisional) place.SetClickEvent(SetLeader);
        }
        ShowStrategies();
        ChangePopupView(PopupStatus.ShowSpecialSkills);
    }

    void ChangePopupView(PopupStatus status)
    {
        foreach (var (pane, tab, view) in new[]
                 { (PopupStatus.ChangeStrategy, changeStrategyButton, strategyView), (PopupStatus.ChangeLeader, changeLeaderButton, deckView), (PopupStatus.ShowSpecialSkills, showSpecialSkillsButton, specialSkillView) })
            (tab.Usable, view.Active) = (pane != status, pane == status);
        emptyMessage.Active = status != PopupStatus.ChangeStrategy && deckInfo.cards.Count == 0;
    }

    void OnFilterCloseClick(FilterStrategy.eFilterType type)
    {
        if (type == filterType) return;
        filterType = type;
        ShowStrategies();
    }

    void ShowStrategies(bool keepsPage = false)
    {
        filterText.Value = FilterStrategy.NameList[(int)filterType];
        strategyPane.Show(FilterStrategy.GetFilterItem(strategies, filterType), Current, keepsPage);
    }

    Strategy Current => strategies.Find(one => one.strategyId == deckInfo.strategyId);

    void ChangeStrategy(int strategyId) => Run(Fetch(Commands.Deck.SetStrategy(context.deckIndex, strategyId), _ =>
    {
        OnChanged();
        deckInfo.strategyId = $"{strategyId}";
        deckInfo.strategyName = Current?.strategyName ?? deckInfo.strategyName;
        ShowStrategies(keepsPage: true);
    }, "300834"));

    void SetLeader(long slot) => Run(Fetch(Commands.Deck.SetLeader(context.deckIndex, slot), _ =>
    {
        OnChanged();
        foreach (var (card, place) in deckInfo.cards.Zip(leaders))
        {
            card.leader = card.slot == slot;
            place.SetLeaderIcon(card.leader);
            if (card.leader) SoundService.Instance.LoadAndPlay_Voice(card.cardId, LeaderVoice, VOICE_01);
        }
    }, "300831"));

    void OnChanged()
    {
        isDirty = true;
        TipsHelper.Instance.OpenTip(TipsWord.ChangeIsOk);
        // The screen below shows the deck, too.
        ViewService.Instance.TellFront();
    }
}
