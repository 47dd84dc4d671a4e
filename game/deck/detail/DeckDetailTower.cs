using Tarnesk.Models;
using static Tarnesk.SoundService.AudioSourceChannel;

namespace Tarnesk;

// The deck of the battle tower has a leader and a strategy of its own. The window about it holds one of each of these.

/// <summary>A member of that deck, with the life that is left.</summary>
public class BattleTowerDeckCard : CardIconBase
{
    [Scene] SceneObject leaderIcon, selectedIcon;
    [Scene] ExpGuage hpGuage;

    protected override void OnSetupCard()
    {
        SetLeaderIcon(cardInfo.leader);
        hpGuage.SetExpInfo(cardInfo.hp, cardInfo.maxHp);
    }

    public void SetLeaderIcon(bool isLeader) => leaderIcon.Active = selectedIcon.Active = isLeader;
}

/// <summary>The members, of whom one leads. A tap makes another one the leader.</summary>
public class DeckDetailLeader : Component
{
    const long LeaderVoice = 10200002;

    [Scene] SceneObject cardContainer;
    [Scene] BattleTowerDeckCard card;

    readonly Dictionary<long, BattleTowerDeckCard> cardIcons = [];
    long leaderSlot;
    Action<BattleTowerDeck> onDeckChanged;

    /// <summary>The action hears of the deck after every change.</summary>
    public void Initialize(BattleTowerDeck deck, long leaderSlot, Action<BattleTowerDeck> onDeckChanged)
    {
        (this.leaderSlot, this.onDeckChanged) = (leaderSlot, onDeckChanged);
        foreach (var member in deck.cards)
        {
            var icon = cardIcons[member.slot] = card.Object.Copy(cardContainer).Get<BattleTowerDeckCard>();
            icon.Setup(member);
            icon.Clicked += chosen => { if (chosen.slot != this.leaderSlot && !chosen.provisional) Run(SetLeader(chosen.slot)); };
        }
    }

    IEnumerator SetLeader(long slot) => Fetch(Commands.BattleTower.SetLeader((int)slot), body =>
    {
        var deck = new BattleTowerDeck(body.dictionary);
        leaderSlot = slot;
        TipsHelper.Instance.OpenTip(TipsWord.ChangeIsOk);
        foreach (var member in deck.cards)
        {
            cardIcons.GetValueOrDefault(member.slot)?.SetLeaderIcon(member.leader);
            if (member.leader) SoundService.Instance.LoadAndPlay_Voice(member.cardId, LeaderVoice, VOICE_01);
        }
        onDeckChanged?.Invoke(deck);
    }, refused: BattleTowerTimeOverUpdateView.Open);
}

/// <summary>The player's strategies, of which the deck has one.</summary>
public class DeckDetailStrategy : StrategyPane
{
    const int TowerDeck = -1;

    List<Strategy> strategies = [];
    FilterStrategy.eFilterType filterType;
    int strategyId, deckIndex;
    Action<BattleTowerDeck> onDeckChanged;

    protected override void Created() => Chosen += Choose;

    /// <summary>Of all strategies only those that the player owns are offered. They can be changed for the tower's deck, whose index is -1.</summary>
    public void Initialize(int strategyId, JsonCollection json, Action<BattleTowerDeck> onDeckChanged, int deckIndex)
    {
        (this.onDeckChanged, this.deckIndex) = (onDeckChanged, deckIndex);
        strategies = ModelHelper.GetList<Strategy>(json).FindAll(one => one.owned);
        Show(strategyId);
    }

    public void Filter(FilterStrategy.eFilterType type)
    {
        filterType = type;
        Show(strategyId);
    }

    void Show(int strategyId)
    {
        this.strategyId = strategyId;
        Show(FilterStrategy.GetFilterItem(strategies, filterType), strategies.Find(one => one.strategyId == $"{strategyId}"), keepsPage: true);
    }

    void Choose(int strategyId)
    {
        if (deckIndex == TowerDeck) Run(SetBattleTowerStrategy(strategyId));
    }

    IEnumerator SetBattleTowerStrategy(int strategyId) => Fetch(Commands.BattleTower.SetStrategy(strategyId), body =>
    {
        TipsHelper.Instance.OpenTip(TipsWord.ChangeIsOk);
        Show(strategyId);
        onDeckChanged?.Invoke(new(body.dictionary));
    }, refused: BattleTowerTimeOverUpdateView.Open);
}
