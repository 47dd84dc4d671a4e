namespace Tarnesk.Models;

/// <summary>The mission board of an event.</summary>
public class EventMissionData(JsonDictionary raw) : OptionalModel(raw)
{
    [Key("prizes"), Always] public List<Prize> prizeList;
    public List<Mission> missionList { get; private set; }
    public List<Categorie> categorieList { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        missionList = ByNumber(raw.GetObject("missions"), (id, member) => new Mission(member, id));
        categorieList = ByNumber(raw.GetObject("categories"), (id, member) => new Categorie(member, id));
        base.Initialize(raw);
    }

    static List<T> ByNumber<T>(JsonObject members, Func<long, JsonDictionary, T> read) => members is null or { collection.Count: 0 } ? []
        : [.. members.dictionary.Select(member => read(long.Parse(member.Key, CultureInfo.InvariantCulture), member.Value?.dictionary))];

    public class Mission(JsonDictionary raw, long id) : OptionalModel(raw)
    {
        public long categoryId;
        public string description;
        public long unitType;
        [Key("prizes"), Always] public List<Prize> prizeList;
        public long threshold, displayedCount, count, status;
        public long missionId { get; set; } = raw == null ? 0 : id;
        public List<long> borderList { get; private set; }

        protected override void Initialize(JsonDictionary raw)
        {
            base.Initialize(raw);
            borderList = [];
            foreach (var border in raw.GetObject("border_list")?.collection ?? [])
                if (long.TryParse(border.ToString(), CultureInfo.InvariantCulture, out var number)) borderList.Add(number);
        }

        public static class Constants { public const long StatusNone = 0, StatusAchieve = 1, StatusReceive = 2; }
    }

    public class Categorie(JsonDictionary raw, long id) : OptionalModel(raw)
    {
        public long clear;
        public long categorieId { get; set; } = raw == null ? 0 : id;
    }

    public class Prize(JsonDictionary raw) : OptionalModel(raw)
    {
        public long prizeNo, prizeType, quantity;
        public string prizeName;
        public long iconId, itemId, cardId, rarity, colorType, jobRank;
        public string questId, partId, questName;
        public long categoryId, missionId;

        public static class Constants { public const long PrizeTypeItem = 1, PrizeTypeRecipe = 2, PrizeTypeCard = 3, PrizeTypeQuest = 4, PrizeTypeMagic = 5; }
    }

    public static class Constants { public const long CategorieFestival = 1, CategorieDaily = 2, CategorieTotal = 3; }
}
