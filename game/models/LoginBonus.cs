namespace Tarnesk.Models;

/// <summary>The login campaigns that the player has not yet seen today.</summary>
public class LoginBonus(JsonDictionary jsonDictionary) : OptionalModel(jsonDictionary)
{
    public long totalCount, seqCount;
    [Key("regular_bonus")] public List<Bonus> legularBonusList;
    [Key("total_bonus")] public List<TotalBonus> totalBonusList;
    [Key("special_bonus")] public List<SpecialBonus> specialBonusList;
    [Key("beginners_bonus")] public List<BeginnersBonus> beginnersBonusList;
    [Key("month_bonus")] public List<MonthBonus> monthBonusList;
    public string eventId;
    [Absent("2000-00-00")] public string startDate;
    public string webUrl;
    [Absent("2000-00-00")] public string endDate;

    public string StartDateMonth => DateParts(startDate).month;
    public string StartDateDay => DateParts(startDate).day;
    public string EndDateMonth => DateParts(endDate).month;
    public string EndDateDay => DateParts(endDate).day;

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        // A server may leave it to the player to count the days.
        foreach (var (place, day) in (legularBonusList ?? []).Index()) if (day.indexNo == 0) day.indexNo = place + 1;
        foreach (var (place, day) in (monthBonusList ?? []).Index()) if (day.indexNo == 0) day.indexNo = place + 1;
    }

    /// <summary>Of "2018-04-29 10:00", "2018/4/29" or "4/29".</summary>
    static (string month, string day) DateParts(string date)
    {
        var parts = date.Trim().Split(' ')[0].Split('-', '/');
        var month = parts.Length == 3 ? 1 : 0;
        return (parts[month], parts.ElementAtOrDefault(month + 1) ?? "");
    }

    /// <summary>What one day or step gives.</summary>
    public abstract class Reward(JsonDictionary raw) : OptionalModel(raw)
    {
        public long money, magic, battleCoin;
        public Recipe recipe { get; private set; }

        protected override void Initialize(JsonDictionary raw)
        {
            base.Initialize(raw);
            if (raw.GetObject("recipe")?.collection is { Count: > 0 } recipes) recipe = new(recipes[^1]?.dictionary);
        }
    }

    public class Bonus(JsonDictionary raw) : Reward(raw)
    {
        public long indexNo, state, quantity;
        public Card card;
        public ItemBox item;
    }

    public class TotalBonus(JsonDictionary raw) : Reward(raw)
    {
        public long loginTotal, state, quantity;
        public Card card;
        public ItemBox item;
    }

    /// <summary>A day of an event's campaign, handed over by a character.</summary>
    public class SpecialBonus(JsonDictionary raw) : Reward(raw)
    {
        public long indexNo, state;
        public Card card;
        public long quantity1;
        public ItemBox item1;
        [Key("quantity2")] public long quantity2;
        public ItemBox item2;
        public long imageId;
        public string message1, message2, emotionId1, emotionId2, characterName;
        [Absent(1)] public long jobRank;
    }

    public class BeginnersBonus(JsonDictionary raw) : SpecialBonus(raw);

    public class MonthBonus(JsonDictionary raw) : Reward(raw)
    {
        public long indexNo;
        public State state;
        public Card card;
        public ItemData item1 { get; private set; }
        public ItemData item2 { get; private set; }

        protected override void Initialize(JsonDictionary raw)
        {
            base.Initialize(raw);
            item1 = ReadItem(raw, 1);
            item2 = ReadItem(raw, 2);
        }

        static ItemData ReadItem(JsonDictionary raw, int n) =>
            raw.GetObject($"item_{n}")?.dictionary is { } item ? new() { item = new(item), quantity = raw.GetValue($"quantity_{n}", 0) } : null;

        public class ItemData
        {
            public ItemBox item;
            public long quantity;
        }

        public enum State { NotGet, CurrentGet, AlreadyGet, NextGet }
    }
}

/// <summary>The question of a login vote, its two answers and what voting gives.</summary>
public class EventLoginVoteData(JsonDictionary raw) : Model(raw)
{
    public long voteStatus, checkStatus;
    public string answerId;
    public long eventId, voteId;
    public string question;
    [Key("image1_id")] public long imageId1;
    [Key("image2_id")] public long imageId2;
    [Key("emotion1_id")] public string emotionId1;
    [Key("emotion2_id")] public string emotionId2;
    [Key("answer1")] public string answer1;
    [Key("answer2")] public string answer2;
    public long prizeType, itemId, recipeId;
    public string itemName, recipeName;
    [Absent("1")] public string itemQuantity, recipeQuantity;
}

public class EventLoginVoteResult(JsonDictionary raw) : Model(raw)
{
    public long popupStatus;
    public string title;
    public long prizeType, itemId, recipeId;
    public string itemName, description, twitter;
}
