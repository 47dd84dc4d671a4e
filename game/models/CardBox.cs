namespace Tarnesk.Models;

/// <summary>The owned heroes and crows, each in a table by sequence id that keeps the order of the list it was made from.</summary>
public class CardBox
{
    public OrderedDictionary<long, Card> CardTable { get; private set; }
    public OrderedDictionary<long, Card> CrowTable { get; private set; }

    public List<Card> CardList => [.. CardTable.Values];
    public List<Card> CrowList => [.. CrowTable.Values];

    public CardBox(JsonObject raw) : this(ModelHelper.GetList<Card>(raw?.collection), null) { }

    /// <summary>With a table of crows the box takes that one in place of the crows in the list.</summary>
    public CardBox(List<Card> list, OrderedDictionary<long, Card> crowTable)
    {
        (CardTable, CrowTable) = ([], []);
        foreach (var card in list ?? []) TableOf(card)?.TryAdd(card.cardSeqId, card);
        CrowTable = crowTable ?? CrowTable;
    }

    OrderedDictionary<long, Card> TableOf(Card card) => card.cardType switch
    {
        Card.Constants.CardTypeNormal => CardTable,
        Card.Constants.CardTypeSynthesis => CrowTable,
        _ => null,
    };

    public bool Update(Card card)
    {
        if (card == null) return false;
        var table = TableOf(card);
        var known = table?.ContainsKey(card.cardSeqId) == true;
        if (known) table[card.cardSeqId] = card;
        Log.Info($"{card.cardName}(Lv.{card.level})：{(known ? "更新しました" : "リストに存在しないため更新できませんでした")}");
        return known;
    }

    public bool Insert(Card card)
    {
        if (card == null || TableOf(card)?.TryAdd(card.cardSeqId, card) != true) return false;
        Log.Info($"{card.cardName}(Lv.{card.level})：追加しました");
        return true;
    }

    public bool Delete(Card card) => CardTable.Remove(card.cardSeqId) || CrowTable.Remove(card.cardSeqId);
}

/// <summary>The lists of owned heroes and crows as the unit screens use them.</summary>
public class CardBoxAll : Model
{
    public List<Card> cards { get; private set; } = [];
    public List<Card> crows { get; private set; } = [];

    public CardBoxAll() { }
    public CardBoxAll(JsonDictionary raw) : base(raw) { }

    /// <summary>The lists stand in the reply's "list" or beside it.</summary>
    protected override void Initialize(JsonDictionary raw)
    {
        var lists = raw.GetObject("list")?.dictionary ?? raw;
        cards = Read(lists.GetObject("cards"));
        crows = Read(lists.GetObject("crows"));
    }

    static List<Card> Read(JsonObject raws)
    {
        if (raws == null) return [];
        var list = ModelHelper.GetList<Card>(raws.collection);
        for (var i = 0; i < list.Count; i++) list[i].index = i;
        return list;
    }

    public List<Card> GetAll() => [.. cards, .. crows];
    public List<Card> GetCardAll() => [.. cards];
    public List<Card> GetCrowAll() => [.. crows];

    public List<Card> GetAllByCardType(AllUnitView.CardType cardType) => cardType switch
    {
        AllUnitView.CardType.All => GetAll(),
        AllUnitView.CardType.Card => GetCardAll(),
        AllUnitView.CardType.Crow => GetCrowAll(),
        _ => [],
    };

    public CardBoxAll SetCardByCardType(List<Card> list, AllUnitView.CardType cardType)
    {
        if (cardType == AllUnitView.CardType.Crow) return SetCrowAll(list);
        if (cardType == AllUnitView.CardType.Card) return SetCardAll(list);
        var isCrow = list.ToLookup(card => card.cardType == Card.Constants.CardTypeSynthesis);
        return SetCardAll([.. isCrow[false]]).SetCrowAll([.. isCrow[true]]);
    }

    /// <summary>The box goes on with the very list it is given.</summary>
    public CardBoxAll SetCardAll(List<Card> list) { cards = list; return this; }
    public CardBoxAll SetCrowAll(List<Card> list) { crows = list; return this; }
}

/// <summary>One deck. Its cards are those of the card cache, so that a changed card shows in every deck.</summary>
public class Deck(JsonDictionary raw) : Model(raw)
{
    public int deckIndex;
    [Absent("0")] public string strategyId;
    public string strategyName;
    public int maxExpandableDeckCapacity;
    [Always] public List<EventEquipmentActivateId> eventEquipmentActivateIds;
    public List<Card> cards { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        cards = [.. raw.GetObject("cards").Objects().Select(Cached)];
    }

    static Card Cached(JsonDictionary raw)
    {
        var id = raw.GetValue("card_seq_id", 0);
        var card = CacheDataService.Instance.CardList.Find(owned => owned.cardSeqId == id);
        if (card == null) Log.Info($"----------------------居然有不在ALL CARDS里面的卡牌. i = {id}");
        return card ?? new(raw);
    }

    /// <summary>Puts the given cards in place of those with the same sequence id.</summary>
    public void UpdateCards(List<Card> list)
    {
        for (var i = 0; i < cards.Count; i++) cards[i] = list.FindLast(card => card.cardSeqId == cards[i].cardSeqId) ?? cards[i];
    }

    public class EventEquipmentActivateId(JsonDictionary raw) : OptionalModel(raw) { public long eventId; }
}

/// <summary>A card won as a drop, with what it says.</summary>
public class DropCard(JsonDictionary raw) : OptionalModel(raw)
{
    public string dropMessage;
    public Card card { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        card = new(raw);
        base.Initialize(raw);
    }
}
