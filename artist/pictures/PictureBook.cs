namespace Artist.Pictures;

/// <summary>Every picture of the sample content.</summary>
static class PictureBook
{
    public static IEnumerable<Work> Works(List<Hero> heroes) =>
        [.. heroes.SelectMany(HeroBook.Works), .. Places(), .. Signs(), .. Interface.Works(), .. Lights.Works(), .. MoviePieces()];

    /// <summary>A picture of a fixed size; the draughtsman works in its own units and never sees the scale.</summary>
    public static Work Picture(string path, int width, int height, Action<SKCanvas> draw, string sources = "", float scale = 1) =>
        new(sources, () => { using var picture = Draw(width, height, draw, scale); return [picture.Bytes()]; }, path + ".png");

    /// <summary>A sign that is drawn in a field of 100 around the origin.</summary>
    public static Work Sign(string path, int size, Action<SKCanvas> draw, string sources = "") =>
        Picture(path, size, size, c => { c.Translate(size / 2f, size / 2f); c.Scale(size / 100f); draw(c); }, sources);

    static Work Scene(string path, string name) => new("", () => { using var picture = Scenery.Picture(name); return [picture.Bytes()]; }, path + ".png");

    static IEnumerable<Work> Places()
    {
        foreach (var (id, name) in new[] { (32010000, "garden"), (32020000, "dusk"), (32030000, "road") }) yield return Scene($"Backgrounds/{id}/{id}", name);
        foreach (string name in new[] { "field", "garden", "dusk", "road", "hall", "smithy" }) yield return Scene($"AnimateBG/{name}/{name}", name);
        foreach (var (path, name) in new[] { ("Facility/BackGround/garden_bg", "garden"), ("Facility/BackGround/pavilion_02", "hall"), ("Facility/BackGround/smithy_bg", "smithy"), ("QuestResult/BackGround/bg03", "dusk") })
            yield return Scene("CommonVost/BackGround/" + path, name);
        yield return Scene("Common/Images/title", "title");
    }

    static IEnumerable<Work> Signs()
    {
        foreach (var (kind, folder) in new[] { ("item", "Item"), ("equipment", "Equipment") })
            foreach (var (i, draw) in Icons.All[kind].Values.Index())
                yield return Picture($"Icons/{folder}Images/Raw/{1001 + i}", 96, 96, c => Icons.Item(c, draw, 1 + (i + 1) % 5, 96));
        foreach (var (name, draw) in Icons.All["rune"]) yield return Sign($"Icons/RuneImages/Raw/{name}", 80, draw);
        foreach (var (i, draw) in Icons.All["element"].Values.Index()) yield return Sign($"Atlas/Base/Common/Images/icon/Raw/attribute/icon_attribute{i + 1:00}", 48, draw);

        foreach (var (job, n) in new[] { ("101", 1), ("102", 2), ("103", 6), ("104", 3), ("105", 4), ("106", 5), ("107", 7), ("108", 8) })
        {
            const string Folder = "Atlas/Heisyu/Common/Images/icon/heisyu/";
            yield return Sign($"{Folder}basis/font/icon_heisyu_basis_0{n}", 64, Icons.All["job"][job]);
            foreach (var (side, light) in new[] { ("yang", true), ("yin", false) })
            {
                yield return Sign($"{Folder}senior/font/icon_heisyu_senior_0{n}_{side}", 64, c => Icons.Senior(c, job, light, false));
                yield return Sign($"{Folder}largest/font/icon_heisyu_largest_0{n}_{side}", 72, c => Icons.Senior(c, job, light, true));
            }
        }

        foreach (var (name, rank) in new[] { ("silver", 4), ("gold", 5), ("rainbow", 6), ("maximum", 6), ("black", 0), ("advent", 3), ("other", 1) })
            yield return Picture($"Common/Images/Raw/chara/bg/sizeL/L_icon_bg_{name}", 176, 246, c => { c.Translate(88, 123); c.Scale(1, 1.4f); Icons.Plate(c, rank, 88); });
        foreach (var (size, width, height) in new[] { ("l", 176, 246), ("m", 120, 120), ("s", 96, 96) })
            foreach (int level in new[] { 2, 4, 5 })
                yield return Picture($"Atlas/Base/Common/Images/Raw/common/icon/syuzoku_sedai/rarity/chara_icon_quality_{size}_{level}", width, height, c => Icons.Frame(c, level, width, height));
    }

    // What movies are made of, at twice the size.
    static IEnumerable<Work> MoviePieces()
    {
        static Work Piece(string name, int width, int height, Action<SKCanvas> draw, string sources = "") =>
            Picture("Vam/" + name, width, height, c => { c.Translate(width / 2f, height / 2f); draw(c); }, sources, 2);
        static Work Icon(string name, int size, Action<SKCanvas> draw) => Piece(name, size, size, c => { c.Scale(size / 104f); draw(c); });

        foreach (var (name, draw) in Effects.All.Concat(MovieEffects.All)) yield return Piece("Pieces/" + name, 128, 128, draw);
        foreach (var (name, letter) in Words.All) yield return Piece("Words/" + name, 200, 200, letter.Draw, Writing.Face.FamilyName);
        foreach (var (name, band) in Bands.All) yield return Piece("Bands/" + name, band.Width, band.Height, band.Draw);
        foreach (var (name, draw) in Icons.All["chest"]) yield return Icon("Chests/" + name, 140, draw);
        foreach (var (name, draw) in Icons.All["badge"]) yield return Icon("Badges/" + name, 72, draw);
        yield return Icon("Badges/hammer", 72, Icons.All["item"]["hammer"]);
        yield return Icon("Badges/love", 300, Icons.All["badge"]["heart"]);
        foreach (var (name, draw) in Beds.All) yield return Piece("Beds/" + name, 160, 110, draw);
        foreach (var (name, draw) in Guide.All) yield return Piece("Guide/" + name, 160, 160, draw);
        foreach (var (name, draw) in Scenery.Houses) yield return Piece("Houses/" + name, 260, 220, draw);
    }
}
