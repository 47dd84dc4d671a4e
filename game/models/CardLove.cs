namespace Tarnesk.Models;

/// <summary>The bond of two heroes.</summary>
public class CardLove(JsonDictionary raw) : OptionalModel(raw)
{
    public long userId, cardId1, cardId2, cardLove;
    public string conversationId;
    public long receivedBonus, needLove;
    public string recordQuest;
    public bool hasQuest;
    [Key("new")] public bool isNew;
    public List<CardLoveQuest> questList;
}

public class CardLoveQuest(JsonDictionary raw) : OptionalModel(raw)
{
    public string questId, questName;
    public long needLove;
    [Key("quest_opened")] public bool isQuestOpened;
    [Key("new")] public bool isNew;
}

public class CardSecret(JsonDictionary raw) : OptionalModel(raw)
{
    public long secretId;
    public string secretName;
    public long secretTermType, secretTermValue;
    public string secretDescription;
    public long secretPt;
}

/// <summary>An ordered pair of heroes that has a love quest.</summary>
public class CouplingCard(JsonDictionary raw) : Model(raw)
{
    public long cardId;
    public string cardName;
    public long couplingCardId;
    public string couplingCardName;
}

public class CouplingCards
{
    public List<CouplingCard> cards = [];

    public void CreateCouplingCards(JsonCollection collection) => cards = ModelHelper.GetList<CouplingCard>(collection);
    public List<long> GetCouplingCardIds(long cardId) => [.. cards.Where(pair => pair.cardId == cardId).Select(pair => pair.couplingCardId)];
    public bool CheckCouplingCards(long cardId, long couplingCardId) => cards.Exists(pair => pair.cardId == cardId && pair.couplingCardId == couplingCardId);
}
