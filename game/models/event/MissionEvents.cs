namespace Tarnesk.Models;

/// <summary>Events with missions and prizes for completing some of them.</summary>
static class Numbered
{
    /// <summary>Reads the members "1" to "last" of an object; others are passed over.</summary>
    public static List<T> Read<T>(JsonDictionary raw, int last, Func<JsonDictionary, int, T> read) =>
        [.. Enumerable.Range(1, last).Where(n => raw.ContainsKey(n.ToString())).Select(n => read(raw[n.ToString()]?.dictionary, n))];
}

public class Event16072701(JsonDictionary raw) : OptionalModel(raw)
{
    public long missionCompleteCount;
    [Key("missions")] public Mission mission;
    [Key("prizes")] public Prize prize;

    public class Mission(JsonDictionary raw) : OptionalModel(raw)
    {
        public List<MissionChild> missionList { get; private set; }
        protected override void Initialize(JsonDictionary raw) => missionList = Numbered.Read(raw, 12, (member, n) => new MissionChild(member, n));

        public class MissionChild(JsonDictionary raw, long number) : OptionalModel(raw)
        {
            public string description;
            public long threshold, progress;
            public bool completed;
            public long index { get; } = raw == null ? 0 : number;
        }
    }

    public class Prize(JsonDictionary raw) : OptionalModel(raw)
    {
        public List<PrizeChild> prizeList { get; private set; }
        protected override void Initialize(JsonDictionary raw) => prizeList = Numbered.Read(raw, 3, (member, n) => new PrizeChild(member, n));

        public class PrizeChild(JsonDictionary raw, long number) : OptionalModel(raw)
        {
            public bool recieved;
            [Key("prize")] public List<PrizeChildChild> prizeList;
            public long index { get; } = raw == null ? 0 : number;

            public class PrizeChildChild(JsonDictionary raw) : EventItem(raw);
        }
    }
}

/// <summary>One item as events give it.</summary>
public class EventItem(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemId, iconId, quantity;
    public string itemName;
}

public class Event16072701GetPrize(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemLimit;
    [Key("prizes"), Always] public List<Prize> prizeList;
    public string error;

    public class Prize(JsonDictionary raw) : EventItem(raw);
}

public class Event18031502MissionData(JsonDictionary raw) : OptionalModel(raw)
{
    public long missionCompleteCount;
    [Key("mission_datas"), Always] public List<MissionData> missionList;
    [Key("prize_status")] public Prize prize;

    public class MissionData(JsonDictionary raw) : OptionalModel(raw)
    {
        public long missionId;
        public string description;
        public long threshold, progress;
        public bool completed;
    }

    public class Prize(JsonDictionary raw) : OptionalModel(raw)
    {
        public List<PrizeChild> prizeList { get; private set; }
        protected override void Initialize(JsonDictionary raw) => prizeList = Numbered.Read(raw, 3, (member, n) => new PrizeChild(member, n));

        public class PrizeChild(JsonDictionary raw, long number) : OptionalModel(raw)
        {
            public long recieved;
            [Key("prize")] public PrizeChildChild prizeChild;
            public long index { get; } = raw == null ? 0 : number;

            public class PrizeChildChild(JsonDictionary raw) : OptionalModel(raw) { public long itemId, iconId, quantity; }

            public static class Constants { public const long RecievedNone = 0, RecievedCan = 1, RecievedAlready = 2; }
        }
    }
}

public class Event18031502GetPrize(JsonDictionary raw) : EventItem(raw) { public string descriptions; }
