namespace Artist;

/// <summary>What a hero or an enemy looks like: one line of heroes.txt. Illustration, icons, battle figure and voice all come from it.</summary>
public sealed record Hero(int Id, string Name, string Face, string Figure, SKColor Skin, SKColor Eye, string Hair, SKColor HairColour,
    string Robe, SKColor Main, SKColor Second, SKColor Trim, string Pattern, string Weapon, string Manner, string[] Extras, float Turn, string Line)
{
    public int Job => Id / 100000;
    public int Rarity => Id / 1000 % 10;
    public int Seed => Id;
    /// <summary>Heroes fight on the player's side; the others have pictures of their own and no promotions.</summary>
    public bool IsHero => Id / 10000000 == 1;
    /// What sets this face apart from others of its kind, and this figure.
    public string[] Looks { get; private init; } = [];
    public string Height { get; private init; } = "";
    public bool Has(string extra) => Extras.Contains(extra);

    /// <summary>The same hero in the clothes of a higher rank: 2 and 4 walk in the light, 3 and 5 in the dark; 4 and 5 have reached the top.</summary>
    public Hero Promoted(int form)
    {
        SKColor gold = Rgb("f4c850"), ivory = Rgb("fff8e8"), night = Rgb("241a3a"), strong = Strength(Main) > Strength(Second) ? Main : Second;
        return form switch
        {
            2 => this with { Main = Mix(Main, ivory, 0.35f), Second = Second.Light(0.35f), Trim = gold },
            3 => this with { Main = Mix(Main, night, 0.5f), Second = Mix(Second, night, 0.35f), Trim = Mix(Trim, Rgb("c84a6a"), 0.5f) },
            // The strong colour changes places, so that the new robe is seen at once.
            4 => this with { Main = strong == Main ? ivory : strong, Second = strong == Main ? strong : ivory, Trim = gold, Extras = [.. Extras, "halo", Honour] },
            5 => this with { Main = Mix(strong, night, 0.75f), Second = strong.Shade(0.4f), Trim = gold, Extras = [.. Extras, "halo", "eclipse", Honour] },
            _ => this,
        };
    }

    /// What the highest rank wears beside new colours.
    string Honour => Robe == "short" ? "beads" : Figure == "woman" && !Has("veil") ? "veil" : "cape";

    static int Strength(SKColor colour) => Math.Max(colour.Red, Math.Max(colour.Green, colour.Blue)) - Math.Min(colour.Red, Math.Min(colour.Green, colour.Blue));

    public static List<Hero> Load(string contentFolder) =>
        [.. Lines(Path.Combine(contentFolder, "artist", "heroes.txt")).Select(Read)];

    internal static IEnumerable<string> Lines(string file) => File.ReadLines(file).Where(line => line.Trim() != "" && !line.StartsWith("//"));

    static Hero Read(string line)
    {
        string[] w = line.Split(' ', StringSplitOptions.RemoveEmptyEntries), hair = w[6].Split(':'), robe = w[7].Split(':'), cloth = robe[1].Split(','), weapon = (w[9] + "/").Split('/'), face = w[2].Split('/'), figure = (w[3] + "/").Split('/');
        return new(int.Parse(w[0]), w[1], face[0], figure[0], Rgb(w[4]), Rgb(w[5]), hair[0], Rgb(hair[1]), robe[0], Rgb(cloth[0]), Rgb(cloth[1]), Rgb(cloth[2]),
            w[8], weapon[0], weapon[1], w[11].Split(','), int.Parse(w[10]), line) { Looks = face[1..], Height = figure[1] };
    }
}
