namespace Artist.Pictures;

/// Backgrounds of 1280 x 576. They carry no outlines, so that figures stand out before them.
/// Depth comes from air: the farther a thing is, the closer its colours are to the sky's.
public static class Scenery
{
    public const int W = 1280, H = 576;

    static readonly System.Collections.Concurrent.ConcurrentDictionary<string, Lazy<SKImage>> Painted = new();
    /// A place as large as the stage; painted once, since many pictures show a part of it, and held as a file, which is a fifth as large.
    public static SKImage Place(string name) => Painted.GetOrAdd(name, name => new(() =>
    {
        using var place = Paint(name);
        return SKImage.FromEncodedData(place.Bytes());
    })).Value;
    public static SKImage Paint(string name) => Draw(W, H, c =>
    {
        var dice = new Dice(name.Sum(x => x * 7));
        switch (name)
        {
            case "garden": Garden(c, dice, false); break;
            case "dusk": Garden(c, new Dice("garden".Sum(x => x * 7)), true); break;
            case "road": Road(c, dice); break;
            case "field": Field(c, dice); break;
            case "river": River(c, dice); break;
            case "shore": Shore(c, dice); break;
            case "village": Village(c, dice); break;
            case "bamboo": Bamboo(c, dice); break;
            case "bridge": Bridge(c, dice); break;
            case "pass": Pass(c, dice); break;
            case "precinct": Precinct(c, dice); break;
            case "dojo": Dojo(c, dice); break;
            case "vault": Vault(c, dice); break;
            case "cave": Cave(c, dice); break;
            case "smithy": Smithy(c, dice); break;
            // The same hearth from close by.
            case "forge": c.Scale(1.72f, 1.72f, 968, 322); Smithy(c, new("smithy".Sum(x => x * 7))); break;
            case "council": Council(c, dice); break;
            case "infirmary": Infirmary(c, dice); break;
            case "seedbeds": Seedbeds(c, dice); break;
            case "shop": Shop(c, dice); break;
            case "market": NightMarket(c, dice); break;
            case "missions": MissionBoard(c, dice); break;
            case "calendar": CalendarWall(c, dice); break;
            case "tower": TowerFoot(c, dice); break;
            case "tower_clouds": TowerMiddle(c, dice); break;
            case "tower_stars": TowerTop(c, dice); break;
            case "stone": FloorOfStone(c, dice); break;
            case "clouds": FloorOfClouds(c, dice); break;
            case "stars": FloorOfStars(c, dice); break;
            case "hall": Hall(c, dice); break;
            case "title": Title(c, dice); break;
            case var town when Towns.TryGetValue(town, out var season): Town(c, new(5), season); break;
            case var told when Told.TryGetValue(told, out var paint): paint(c); break;
            default: Room(c, dice, Chambers.GetValueOrDefault(name) ?? throw new ArgumentException($"there is no place {name}")); break;
        }
    });
}
