using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The player's cards, crows and decks. Replies only mark what has changed; a screen that is about to show
/// cards or decks first fetches what is marked.
/// </summary>
public partial class CacheDataService : SingletonComponent<CacheDataService>
{
    const int CardType = 0, CrowType = 8;

    readonly HashSet<long> mDirtyCardIds = [];
    readonly List<long> mDirtyDeckIds = [];

    public List<Card> CardList { get; } = [];
    public List<Card> CrowList { get; } = [];
    public int CardCount => CardList.Count;
    public int CrowCount => CrowList.Count;
    public int MaxCardCount { get; set; }
    public int MaxCrowCount { get; set; }

    /// <summary>Their cards are the very ones of the lists above.</summary>
    public List<Deck> decks { get; private set; } = [];

    // Places where screens leave things for the next one.
    public List<Strategy> strategys;
    public Dictionary<long, List<JsonDictionary>> gachaDischargeDic;
    public CardBook gachaDetailData1, gachaDetailData2;
    public Dictionary<long, JsonCollection> cardLovesJsonDatas;
    public Dictionary<int, JsonCollection> equipmentDatas;
    public JsonCollection itemBoosterData, itemFurnitureData, itemSupplyData, itemMaterialData;
    public JsonObject homeViewGetData;
    public long homeViewLastBackGroundId, homeViewLastMainCardId;
    public bool tutorialStep2NeedHomeGet;

    public List<Card> CardListDeepCopy => Copies(CardList);
    public List<Card> CrowListDeepCopy => Copies(CrowList);

    /// <summary>Numbered in their order.</summary>
    public static List<Card> Copies(List<Card> cards) => [.. cards.Select((card, index) =>
    {
        var copy = card.Clone();
        copy.index = index;
        return copy;
    })];

    /// <summary>Fills the cache at login.</summary>
    public void SetCards(JsonObject _result)
    {
        mDirtyCardIds.Clear();
        SetCapacities(_result);
        var index = 0;
        foreach (var (key, cards) in new[] { ("cards", CardList), ("crows", CrowList) })
        {
            var known = cards.Select(card => card.cardSeqId).ToHashSet();
            foreach (var raw in ListOf(_result, key).Objects())
            {
                var card = new Card(raw) { index = index++ };
                if (known.Add(card.cardSeqId)) cards.Add(card);
            }
        }
    }

    /// <summary>After the cards, since decks take theirs from the cache.</summary>
    public void SetDecks(JsonObject _result)
    {
        mDirtyDeckIds.Clear();
        decks = [.. _result.Objects().Select(raw => new Deck(raw))];
    }

    /// <summary>Appends what it is given, known or not.</summary>
    public void InitCards(JsonDictionary raw)
    {
        CardList.AddRange(raw.GetObject("cards").Objects().Select(card => new Card(card)));
        CrowList.AddRange(raw.GetObject("crows").Objects().Select(card => new Card(card)));
    }

    public void UpdateCards(JsonObject _result)
    {
        SetCapacities(_result);
        Merge(Records(_result));
    }

    static (List<Card> Cards, List<Card> Crows) Records(JsonObject result)
    {
        static List<Card> Read(JsonCollection raws) => [.. raws.Objects().Select(raw => new Card(raw))];
        var mixed = Read(result?.collection);
        return ([.. Read(ListOf(result, "cards")), .. mixed.Where(card => card.cardType == CardType)], [.. Read(ListOf(result, "crows")), .. mixed.Where(card => card.cardType == CrowType)]);
    }

    void Merge((List<Card> Cards, List<Card> Crows) fresh)
    {
        foreach (var card in Merge(CardList, fresh.Cards)) ReplaceInDecks(card);
        Merge(CrowList, fresh.Crows);
    }

    public void UpdateDecks(JsonObject _result)
    {
        foreach (var raw in _result.Objects())
        {
            var deck = new Deck(raw);
            var at = decks.FindIndex(old => old.deckIndex == deck.deckIndex);
            if (at >= 0) decks[at] = deck;
            else decks.Add(deck);
        }
    }

    void SetCapacities(JsonObject result)
    {
        if (result?.GetObject("count")?.dictionary is not { } count) return;
        MaxCardCount = (int)count.GetObject("max_card_count");
        MaxCrowCount = (int)count.GetObject("max_crow_count");
    }

    static JsonCollection ListOf(JsonObject result, string key) => result?.GetObject("list")?.GetObject(key)?.collection;

    // Decks go on with the new card.
    void ReplaceInDecks(Card card)
    {
        foreach (var deck in decks) Replace(deck.cards, card);
    }

    // Those that were known. There may be thousands.
    static List<Card> Merge(List<Card> cards, List<Card> fresh)
    {
        var (places, known) = (new Dictionary<long, int>(), new List<Card>());
        for (int i = 0; i < cards.Count; i++) places.TryAdd(cards[i].cardSeqId, i);
        foreach (var card in fresh)
        {
            if (places.TryAdd(card.cardSeqId, cards.Count)) { cards.Add(card); continue; }
            cards[places[card.cardSeqId]] = card;
            known.Add(card);
        }
        return known;
    }

    static bool Replace(List<Card> cards, Card card)
    {
        var at = cards?.FindIndex(old => old.cardSeqId == card.cardSeqId) ?? -1;
        if (at >= 0) cards[at] = card;
        return at >= 0;
    }

    public void Add(Card card)
    {
        if (card == null) return;
        var cards = ListFor(card);
        if (cards?.Exists(old => old.cardSeqId == card.cardSeqId) == false) cards.Add(card);
    }

    public void Refresh(Card card)
    {
        if (card != null && Replace(ListFor(card), card)) ReplaceInDecks(card);
    }

    // Other kinds are not kept.
    List<Card> ListFor(Card card) => card.cardType switch { CardType => CardList, CrowType => CrowList, _ => null };

    public void Refresh(List<Card> cards) => cards.ForEach(Refresh);

    public void Delete(Card card)
    {
        foreach (var cards in new[] { CardList, CrowList })
            if (cards.Find(old => old.cardSeqId == card.cardSeqId) is { } known) cards.Remove(known);
    }

    /// <summary>No card is selected any more.</summary>
    public void ResetCard()
    {
        foreach (var card in CardList.Concat(CrowList)) card.isSelect = false;
    }

    public bool CheckGetOrCheckCardsAll() => mDirtyCardIds.Count > 0;
    public bool CheckGetOrCheckDecksAll() => mDirtyDeckIds.Count > 0;

    /// <summary>Marks more cards.</summary>
    public void SetDirtyIds(JsonCollection _dirtyIds)
    {
        foreach (var id in _dirtyIds ?? []) mDirtyCardIds.Add((long)id);
    }

    /// <summary>Marks these decks and no others. Every reply names them until they are fetched; true when one is new.</summary>
    public bool SetDirtyDeckIds(JsonCollection _dirtyIds)
    {
        if (_dirtyIds == null) return false;
        long[] ids = [.. _dirtyIds.Select(id => (long)id)];
        bool isNews = ids.Except(mDirtyDeckIds).Any();
        mDirtyDeckIds.Clear();
        mDirtyDeckIds.AddRange(ids);
        return isNews;
    }

    /// <summary>What is known may be outdated: marks every hero, crow and deck.</summary>
    public void Doubt()
    {
        Doubt(CardList.Concat(CrowList));
        Doubt(decks);
    }

    public void Doubt(IEnumerable<Card> cards) => mDirtyCardIds.UnionWith(cards.Select(card => card.cardSeqId));
    public void Doubt(IEnumerable<Deck> decks) => mDirtyDeckIds.AddRange(decks.Select(deck => (long)deck.deckIndex).Except(mDirtyDeckIds).ToArray());

    /// <summary>Forgets the player. What the next login fills anyway stays.</summary>
    public void ClearData()
    {
        CardList.Clear();
        CrowList.Clear();
        decks.Clear();
        mDirtyCardIds.Clear();
        mDirtyDeckIds.Clear();
        (strategys, cardLovesJsonDatas, homeViewGetData) = (null, null, null);
        (homeViewLastBackGroundId, homeViewLastMainCardId) = (0, 0);
        OnBackHome();
    }

    public void OnBackHome() => (gachaDischargeDic, gachaDetailData1, gachaDetailData2) = (null, null, null);
}
