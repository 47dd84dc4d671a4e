namespace Artist.Pictures;

/// <summary>
/// The pictures of an event come from one row of festivals.txt: a page background with a calm middle, a banner with a hero, and a coin.
/// </summary>
sealed record Festival(string Id, string Title, string Under, SKColor[] Sky, string Ground, SKColor Land, string[] Weather, string[] Things, string Hero, string Mood, string Coin, SKColor Metal,
    string Line)
{
    public static IEnumerable<Festival> Load(string folder)
    {
        foreach (string line in Artist.Hero.Lines(Path.Combine(folder, "festivals.txt")))
        {
            string[] cells = line.Split('|', StringSplitOptions.TrimEntries), ground = cells[4].Split(' '), hero = cells[7].Split(' '), coin = cells[8].Split(' ');
            yield return new(cells[0], cells[1], cells[2], [.. cells[3].Split(' ').Select(Rgb)], ground[0], Rgb(ground[1]), cells[5].Split(' '), cells[6].Split(' '), hero[0],
                hero.ElementAtOrDefault(1) ?? "joy", coin[0], Rgb(coin[1]), line);
        }
    }

    public static IEnumerable<Work> Works(List<Hero> heroes, string folder) => Load(folder).SelectMany(festival => new[]
    {
        new Work(festival.Line, () => { using var place = festival.Place(); return [place.Bytes()]; }, $"AnimateBG/{festival.Id}/{festival.Id}.png"),
        Boards.Board($"img/banner/{festival.Id}.png", 480, 200, festival.Line, heroes.First(h => h.Name == festival.Hero), festival.Title, festival.Under, festival.Mood, festival.Place),
        Boards.Board($"EventButton/{festival.Id}/Raw/3_1_off.png", 200, 84, festival.Line, null, festival.Title, "", ground: festival.Place),
        PictureBook.Sign($"Icons/ItemImages/Raw/{festival.Id}", 96, festival.Medal, festival.Line),
        PictureBook.Sign($"Icons/ItemLargeImages/Raw/{festival.Id}", 160, festival.Medal, festival.Line),
    });

    SKImage Place() => Draw(Scenery.W, Scenery.H, c => Fairs.Fair(c, new(int.Parse(Id)), this));

    void Medal(SKCanvas c) => Icons.Coin(c, Metal, () => { c.Scale(.62f); Icons.Find(Coin)(c); });
}
