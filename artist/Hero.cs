namespace Artist;

/// <summary>What a hero or an enemy looks like: one line of heroes.txt. Illustration, icons, battle figure and voice all come from it.</summary>
/// <param name="Name">As the player reads it.</param>
public sealed record Hero(int Id, string Latin, string Name, string Face, string Figure, SKColor Skin, SKColor Eye, string Hair, SKColor HairColour,
    string Robe, SKColor Main, SKColor Second, SKColor Trim, string Pattern, string Weapon, string[] Extras, float Turn, string Line)
{
    public int Job => Id / 100000;
    public int Rarity => Id / 1000 % 10;
    public int Seed => Id;
    /// <summary>Heroes fight on the player's side; the others have pictures of their own and no promotions.</summary>
    public bool IsHero => Id / 10000000 == 1;
    public bool Has(string extra) => Extras.Contains(extra);

    public static List<Hero> Load(string contentFolder) =>
        [.. Lines(Path.Combine(contentFolder, "artist", "heroes.txt")).Select(Read)];

    internal static IEnumerable<string> Lines(string file) => File.ReadLines(file).Where(line => line.Trim() != "" && !line.StartsWith("//"));

    static Hero Read(string line)
    {
        string[] w = line.Split(' ', StringSplitOptions.RemoveEmptyEntries), hair = w[7].Split(':'), robe = w[8].Split(':'), cloth = robe[1].Split(',');
        return new(int.Parse(w[0]), w[1], w[2], w[3], w[4], Rgb(w[5]), Rgb(w[6]), hair[0], Rgb(hair[1]), robe[0], Rgb(cloth[0]), Rgb(cloth[1]), Rgb(cloth[2]),
            w[9], w[10], w[12].Split(','), int.Parse(w[11]), line);
    }
}
