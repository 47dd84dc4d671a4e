namespace Tarnesk.Models;

/// <summary>The collection of all heroes, by the first three digits of their card ids.</summary>
public class CardBook(JsonDictionary raw) : Model(raw)
{
    public OrderedDictionary<string, List<CardBookCard>> cardBook { get; } = [];

    protected override void Initialize(JsonDictionary raw)
    {
        foreach (var (key, cards) in raw) cardBook.Add(key, ModelHelper.GetList<CardBookCard>(cards?.collection));
    }
}

/// <summary>One hero of the collection; the detail screen's reply brings messages, voices and histories.</summary>
public class CardBookCard(JsonDictionary raw) : OptionalModel(raw)
{
    public bool isDisp;
    [Key("new")] public bool isNew;
    public long cardId;
    public string cardName;
    public long rarity;
    public int colorType;
    public long cardType, displayOrder, jobId, tribe;
    public string message, description, height, weight, illustrator, voiceActor;
    public bool isGetReborn;
    [Key("messages"), Always] public List<CardBookMessage> messageList;
    [Key("voices"), Always] public List<CardBookVoice> voiceList;
    [Key("histories"), Always] public List<CardBookHistory> historyList;
    public string hash, imgDir;
    public bool upperLevelFlag;
    public int bgType;
    /// <summary>Whether the reply says anything about `isDisp`.</summary>
    public bool isHaveDisp { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        isHaveDisp = raw.ContainsKey("is_disp");
    }
}

/// <summary>A message that can be replayed.</summary>
public class CardBookMessage(JsonDictionary raw) : Model(raw)
{
    public string eventId;
    public long itemId;
    public string itemName;
    public long cardId;
    public string cardName, message;
    public int animationStatus;
    [Absent(1)] public long jobRank;
}

public class CardBookVoice(JsonDictionary raw) : Model(raw)
{
    [Absent(99)] public long trustLevel;
    public string voiceName, description;
    public bool isReleased;
}

/// <summary>How the card came into the world: its parents.</summary>
public class CardBookHistory(JsonDictionary raw) : Model(raw)
{
    public string parentTribeId1, parentCardName1, parentTribeId2, parentCardName2, createAt;
    public bool isHave;
}
