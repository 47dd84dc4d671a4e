namespace Tarnesk.Models;

/// <summary>A hero to vote for.</summary>
public class VoteCard(JsonDictionary raw) : OptionalModel(raw)
{
    public long cardId;
    public string cardName;
    public int gender, jobId, generation, tribe, rarity, colorType;
    public string voiceActor;
    public int voteCount { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        voteCount = (int)raw.GetValue("vote_count", 0L);
    }
}

/// <summary>What a vote brings.</summary>
public class VoteItem(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemId, iconId;
    public string itemName, description;
    public int quantity, prizeType;
    public bool receiveFlag;

    public static class Constants { public const int PrizeTypeMoney = 2, PrizeTypeBattleCoin = 3; }
}

// Votes on pairs of heroes. The second event repeats the first.

/// <summary>A pair of heroes and its votes.</summary>
public abstract class VotePair(JsonDictionary raw) : OptionalModel(raw)
{
    public long cardId1;
    public string cardName1;
    public int jobId1, generation1, rarity1, tribe1;
    public long cardId2;
    public string cardName2;
    public int jobId2, generation2, rarity2, tribe2;
    public long votes;
}

public class Event17022201Get(JsonDictionary raw) : OptionalModel(raw)
{
    [Key("cards"), Always] public List<Card> cardList;
    [Key("victory_combinations"), Always] public List<VictoryCombination> combiList;
    public int isNameSetting, isEnableHistory, isEnableVoteResult;

    public class VictoryCombination(JsonDictionary raw) : OptionalModel(raw) { public long cardId1, cardId2; }
}

public class Event17022201History(JsonDictionary raw) : OptionalModel(raw)
{
    [Key("vote_combinations"), Always] public List<VoteCombinations> combiList;

    public class VoteCombinations(JsonDictionary raw) : VotePair(raw) { public string updateAt; }
}

public class Event17022201Vote(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemIconId;
    public int acquired;
    public long ticketCount;
    public string twitter, line;
}

public class Event17022201VoteResult(JsonDictionary raw) : OptionalModel(raw)
{
    public int count;
    [Key("vote_result"), Always] public List<VoteResult> voteResultList;

    public class VoteResult(JsonDictionary raw) : VotePair(raw)
    {
        public int type, rank;
        public long voters;
        [Key("users"), Always] public List<User> userList;

        public class User(JsonDictionary raw) : OptionalModel(raw)
        {
            public long userId;
            [Key("nickname")] public string nickName;
            public long votes;
            public int rank;
        }

        public static class Constants { public const int VoteTypeAllCount = 1, VoteTypePeople = 2; }
    }
}

public class Event17081701Get(JsonDictionary raw) : Event17022201Get(raw);
public class Event17081701History(JsonDictionary raw) : Event17022201History(raw);
public class Event17081701Vote(JsonDictionary raw) : Event17022201Vote(raw);
public class Event17081701VoteResult(JsonDictionary raw) : Event17022201VoteResult(raw);

public class Event17081701VoteCombination : Model
{
    public string cardId1, cardName1, jobId1;
    public long generation1;
    public string rarity1, tribe1;
    [Absent(1)] public long jobRank1;
    public string cardId2, cardName2, jobId2;
    public long generation2;
    public string rarity2, tribe2;
    [Absent(1)] public long jobRank2;
    public string votes, updateAt;
    public int colorType1, colorType2;
    public int index { get; set; }
    public bool isSelect { get; set; }

    public Event17081701VoteCombination() { }
    public Event17081701VoteCombination(JsonDictionary raw) : base(raw) { }
}
