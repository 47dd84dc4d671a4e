namespace Tarnesk.Models;

/// <summary>A worship room and what stands in it.</summary>
public class Room(JsonDictionary raw) : Model(raw)
{
    [Absent(1)] public int roomNumber;
    public long backgroundId, eightCrowId;
    [Always] public List<Figurine> carpets, furnitures;

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        foreach (var carpet in carpets) carpet.isCarpet = true;
    }
}

/// <summary>A carpet or a piece of furniture at its place on the grid.</summary>
public class Figurine : Model
{
    public string figurineId, iconId, figurineName;
    public int gridDepth, gridWidth, gridHeight, gridX, gridY, reversed, heightPixel, passing, animationFlg;
    [Absent(1)] public int type;
    public string description;
    public bool isCarpet { get; set; }

    public Figurine() { }
    public Figurine(JsonDictionary raw) : base(raw) { }

    public Figurine Clone() => (Figurine)MemberwiseClone();

    public static class Constants
    {
        public const int TypeReversedNormal = 0, TypeReversedMirror = 1;
        public const int TypeFigurineNormal = 1, TypeFigurinePossess = 2, TypeFigurinePut = 3, TypeFigurineMove = 4;
    }
}

/// <summary>An owned decoration.</summary>
public class Ornament(JsonDictionary jsonDictionary) : Model(jsonDictionary)
{
    public string itemId, figurineId;
    public long quantity;
    [Key("new")] public bool newFlg;
    public string iconId, itemName;
    public int gridDepth, gridWidth, gridHeight, heightPixel, passing, objectType, type, animationFlg;
    public string description;
    public int setImpossibleFlg;
    public string getAt;
    public int index { get; set; }

    public static class Constants { public const int objectTypeFigurine = 1, ObjectTypeCarpet = 2; }
}

/// <summary>Another player among the likes and favourites.</summary>
public class WorshipUser(JsonDictionary raw) : Model(raw)
{
    public long userId;
    public int likeType;
    public long targetUserId;
    public int division;
    public long mainCardId;
    public string nickname;
    public DateTime createAt;
    [Absent(true)] public bool favoriteFlag;
    [Absent(1)] public long jobRank;
    public long rarity { get; set; }
    public int colorType { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        rarity = raw.GetValue("rarity", raw.GetValue("main_card_rarity", 0));
        colorType = (int)raw.GetValue("color_type", raw.GetValue("main_card_color_type", 0));
    }
}
