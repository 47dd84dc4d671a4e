namespace Server;

/// <summary>Attack and defence by element. Tables write them as "fire*12".</summary>
sealed class Elements
{
    /// <summary>In the client's order.</summary>
    public static readonly string[] Names = ["fire", "water", "wind", "thunder", "earth", "holy", "dark"];

    public int[] Attack { get; } = new int[Names.Length];
    public int[] Defence { get; } = new int[Names.Length];

    public Elements Add(string attack, string[] guards, int tenths = 10)
    {
        if (attack != "") Add(Attack, attack, tenths);
        foreach (var guard in guards) Add(Defence, guard, tenths);
        return this;
    }

    static void Add(int[] values, string cell, int tenths)
    {
        var (name, value) = cell.Split('*') is [var element, var number] ? (element, int.Parse(number)) : throw new FormatException($"{cell} is no element with its value");
        var at = Array.IndexOf(Names, name);
        values[at < 0 ? throw new FormatException($"{name} is no element") : at] += value * tenths / 10;
    }

    static readonly string[] attacks = [.. Names.Select(name => "attack_" + name)], defences = [.. Names.Select(name => "defense_" + name)];

    /// <summary>Missing ones are 0 for the client.</summary>
    public void AddTo(Dictionary<string, object> json)
    {
        for (var i = 0; i < Names.Length; i++)
        {
            if (Attack[i] != 0) json[attacks[i]] = Attack[i];
            if (Defence[i] != 0) json[defences[i]] = Defence[i];
        }
    }
}
