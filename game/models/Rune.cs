namespace Tarnesk.Models;

/// <summary>One rune engraved on a piece of equipment; lists of them follow its slots.</summary>
[LeavesGap]
public class Rune(JsonDictionary raw) : Model(raw)
{
    [Absent("0")] public string runeId;
    public string runeName;
    [Absent("0")] public string iconId;
}

/// <summary>What one combination of runes adds to a hero.</summary>
public class RuneEffects(JsonDictionary raw) : Elements(raw)
{
    [Key("rune_id1")] public long runeId1;
    [Key("rune_id2")] public long runeId2;
    [Key("rune_id3")] public long runeId3;
    [Key("rune_id4")] public long runeId4;
    [Key("rune_id5")] public long runeId5;
    [Key("rune_id6")] public long runeId6;
    [Key("rune_id7")] public long runeId7;
    [Key("rune_id8")] public long runeId8;
    [Key("rune_id9")] public long runeId9;
    [Key("rune_id10")] public long runeId10;
    [Key("rune_id11")] public long runeId11;
    [Key("rune_id12")] public long runeId12;
    [Key("rune_id13")] public long runeId13;
    [Key("rune_id14")] public long runeId14;
    public string handName, effectName;
    public long maxHp, str, inte, vit, pie, agi, luk;
}

public class RuneSpecialEffects(JsonDictionary raw) : RuneEffects(raw)
{
    public string description;
}

/// <summary>What engraving one rune slot costs.</summary>
public class RunesResource(JsonDictionary raw) : Model(raw)
{
    [Absent(1)] public int slotNumber;
    [Key("need_money")] public int money;
    public Resource resources { get; } = new(raw);

    public class Resource(JsonDictionary raw) : Model(raw)
    {
        [Key("need_resource_1")] public int resource1;
        [Key("need_resource_2")] public int resource2;
        [Key("need_resource_3")] public int resource3;
        [Key("need_resource_4")] public int resource4;
    }
}

public class RunesResources(JsonCollection collection)
{
    public List<RunesResource> List = ModelHelper.GetList<RunesResource>(collection);

    public RunesResource GetResourceBySlotNumber(int slotNumber) => List.Find(cost => cost.slotNumber == slotNumber);
}
