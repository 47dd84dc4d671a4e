namespace Server;

/// <summary>What some runes do together, wherever a hero carries them.</summary>
sealed record Hand
{
    public string Name { get; init; } = "";
    public string Effect { get; init; } = "";
    public int[] Runes { get; init; } = [];
    public int Life { get; init; }
    public int Attack { get; init; }
    public int Magic { get; init; }
    public int Defence { get; init; }
    public int Calm { get; init; }
    public int Speed { get; init; }
    public int Luck { get; init; }
    public string Element { get; init; } = "";
    public string[] Guards { get; init; } = [];
    /// <summary>Only special ones are described.</summary>
    public string Description { get; init; } = "";

    /// <summary>How many of each rune it takes.</summary>
    public Dictionary<int, int> Needs => field ??= Runes.CountBy(rune => rune).ToDictionary();
}

static class Runes
{
    static readonly Dictionary<string, int> ofElement =
        new() { ["fire"] = 2002, ["water"] = 2003, ["thunder"] = 2004, ["earth"] = 2005, ["wind"] = 2006, ["holy"] = 2007, ["dark"] = 2008 };

    /// <summary>A hero is born with the rune of its element and that of its first parent.</summary>
    public static IEnumerable<int> Own(Player me, Owned owned)
    {
        yield return ofElement[me.World.Heroes[owned.Id].Element];
        if (me.Of<Draws>().BirthOf(owned.Seq) is { } birth) yield return ofElement[me.World.Heroes[birth.One].Element];
    }

    /// <summary>The hands that the runes fill. One rune may belong to several.</summary>
    public static IEnumerable<Hand> Hands(World world, IEnumerable<int> runes)
    {
        var counts = runes.CountBy(rune => rune).ToDictionary();
        return world.Hands.Where(hand => hand.Needs.All(need => counts.GetValueOrDefault(need.Key) >= need.Value));
    }

    public static object Json(World world, int id) => new { runeId = id.ToString(), runeName = world.Runes[id].Name, iconId = world.Runes[id].Icon.ToString() };

    public static object Json(Hand hand)
    {
        var json = new Dictionary<string, object>
        {
            ["hand_name"] = hand.Name, ["effect_name"] = hand.Effect, ["max_hp"] = hand.Life, ["str"] = hand.Attack, ["inte"] = hand.Magic, ["vit"] = hand.Defence,
            ["pie"] = hand.Calm, ["agi"] = hand.Speed, ["luk"] = hand.Luck,
        };
        if (hand.Description != "") json["description"] = hand.Description;
        for (var i = 0; i < hand.Runes.Length; i++) json[$"rune_id{i + 1}"] = hand.Runes[i];
        new Elements().Add(hand.Element, hand.Guards).AddTo(json);
        return json;
    }
}
