using System.Text;
using System.Text.Json;
namespace Artist.Pictures;

/// <summary>Every picture of the sample content but those of the heroes.</summary>
static class PictureBook
{
    public static IEnumerable<Work> Works(List<Hero> heroes, World world, string folder) =>
    [
        .. Places(), .. Signs(), .. Interface.Works(), .. Lights.Works(), .. BattleWriting.Works(world), .. BattleGuide.Works(),
        .. Boards.Works(heroes, world, folder), .. Loading(heroes), .. Odds(), .. MoviePieces(), .. Town(folder),
        .. StoryPictures.Works(), .. Furniture.Works(world), .. Festival.Works(heroes, folder), .. Crows.Works(world),
    ];

    /// <summary>A picture of a fixed size; the draughtsman works in its own units and never sees the scale.</summary>
    public static Work Picture(string path, int width, int height, Action<SKCanvas> draw, string sources = "", float scale = 1) =>
        new(sources, () => { using var picture = Draw(width, height, draw, scale); return [picture.Bytes()]; }, path + ".png");

    /// <summary>A sign that is drawn in a field of 100 around the origin.</summary>
    public static Work Sign(string path, int size, Action<SKCanvas> draw, string sources = "") =>
        Picture(path, size, size, c => { c.Translate(size / 2f, size / 2f); c.Scale(size / 100f); draw(c); }, sources);

    /// <summary>All files that show a place as it is. Backgrounds that can be owned come with their icons.</summary>
    static Work Scene(string name, string[] paths)
    {
        string[] icons = [.. from path in paths where path.StartsWith("Backgrounds/") from kind in new[] { "ItemImages", "ItemLargeImages" } select $"Icons/{kind}/Raw/{Path.GetFileName(path)}.png"];
        return new("", () =>
        {
            // Only places that boards show, too, stay in memory.
            using var own = Boards.Places.Contains(name) ? null : Scenery.Paint(name);
            var place = own ?? Scenery.Place(name);
            var bytes = place.Bytes();
            return [.. paths.Select(_ => bytes), .. icons.Length > 0 ? Boards.View(place) : []];
        }, [.. paths.Select(path => path + ".png"), .. icons]);
    }

    static IEnumerable<Work> Places() => Shown().GroupBy(shown => shown.Name, (name, shown) => Scene(name, [.. shown.Select(one => one.Path)])).Concat(MapSheets.MapWorks());

    static IEnumerable<(string Path, string Name)> Shown()
    {
        foreach (var (id, name) in new[] { (32010000, "garden"), (32010001, "dusk"), (32010002, "road"), (32020000, "town"), (32020001, "town_evening"), (32020002, "town_snow"), (32030000, "mats"), (32030001, "moon"), (32030002, "shrine") }) yield return ($"Backgrounds/{id}/{id}", name);
        foreach (string name in new[] { "field", "river", "shore", "village", "bamboo", "bridge", "pass", "precinct", "dojo", "vault", "cave", "garden", "dusk", "road", "hall", "smithy", "forge", "council", "infirmary", "seedbeds", "shop", "market", "missions", "calendar", "tower", "tower_clouds", "tower_stars", "town" }.Concat(StoryPlaces.Told.Keys)) yield return ($"AnimateBG/{name}/{name}", name);
        foreach (string name in new[] { "stone", "clouds", "stars" }) yield return ($"AnimateBGForBattleTower/{name}/{name}", name);
        foreach (var (path, name) in new[] { ("Facility/BackGround/garden_bg", "garden"), ("Facility/BackGround/pavilion_02", "infirmary"), ("Facility/BackGround/smithy_bg", "smithy"), ("QuestResult/BackGround/bg03", "dusk") })
            yield return ("CommonVost/BackGround/" + path, name);
        foreach (string name in new[] { "title", "hall", "garden", "dusk" }) yield return ("Common/Images/place/" + name, name);
        yield return ("QuestMaps/bg_story/bg_story", "hall");
    }

    static IEnumerable<Work> Signs()
    {
        foreach (var (name, draw) in SkillSigns.Status())
            foreach (var (folder, size) in new[] { ("Icons/StatusImages/Raw/", 64), ("BattleImages/Images/Raw/status/", 40) }) yield return Sign(folder + name, size, draw, Writing.Face.FamilyName);
        foreach (var (name, draw) in Icons.All["rune"])
        {
            yield return Sign($"Icons/RuneImages/Raw/{name}", 80, draw, Writing.Face.FamilyName);
            yield return Boards.Item($"Icons/ItemImages/Raw/{13010000 + int.Parse(name)}", 3, draw, Writing.Face.FamilyName);
        }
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
            yield return Picture($"Common/Images/Raw/chara/bg/sizeL/L_icon_bg_{name}", 176, 246, c => { using var field = Icons.RoundRect(0, 0, 176, 246, 17); c.Inside(field, () => Grounds.Draw(c, rank, 176, 246)); });
        foreach (var (size, width, height) in new[] { ("l", 176, 246), ("m", 120, 120), ("s", 96, 96) })
            foreach (int level in new[] { 2, 4, 5 })
                yield return Picture($"Atlas/Base/Common/Images/Raw/common/icon/syuzoku_sedai/rarity/chara_icon_quality_{size}_{level}", width, height, c => Icons.Frame(c, Portrait.Frame(level), width, height));
    }

    /// <summary>The eight heroes of the loading screens: two atlas pages, each with a list of its frames, and each picture alone.</summary>
    static IEnumerable<Work> Loading(List<Hero> heroes)
    {
        const int Width = 420, Height = 500;
        var shown = new[] { "Madoka", "Akari", "Genzo", "Yui", "Botan", "Hoshi", "Hayate", "Daigo" }.Select(name => heroes.First(h => h.Name == name)).ToArray();
        void Show(SKCanvas c, Hero h)
        {
            // The tallest stands back a little, so that his horns stay in the picture.
            float scale = Figure.Eyes(h).Y < 160 ? 0.52f : 0.55f;
            c.Save();
            c.Translate(Width / 2, Body.Floor * 0.55f);
            c.Scale(scale);
            c.Translate(-Figure.Width / 2, -Body.Floor);
            new Figure(h).Draw(c, "joy");
            c.Restore();
        }
        foreach (var (i, h) in shown.Index()) yield return Picture($"LoadingCharaBg/loading_chara_{i + 1:00}", Width, Height, c => Show(c, h), h.Line);
        for (int page = 0; page < 2; page++)
        {
            var four = shown.Skip(page * 4).Take(4).ToArray();
            string path = $"LoadingCharaBg/atlas_loading_chara_{page}";
            yield return Picture(path, Width * 2, Height * 2, c =>
            {
                foreach (var (i, h) in four.Index()) { c.Save(); c.Translate(i % 2 * Width, i / 2 * Height); c.ClipRect(new(0, 0, Width, Height)); Show(c, h); c.Restore(); }
            }, string.Concat(four.Select(h => h.Line)));
            var frames = four.Index().ToDictionary(hero => $"loading_chara_{page * 4 + hero.Index + 1:00}.png",
                hero => new { frame = new { x = hero.Index % 2 * Width, y = hero.Index / 2 * Height, w = Width, h = Height }, rotated = false });
            yield return new("", () => [JsonSerializer.SerializeToUtf8Bytes(new { frames })], path + ".txt");
        }
    }

    /// <summary>What the client names one by one.</summary>
    static IEnumerable<Work> Odds()
    {
        foreach (var (path, width, height) in new[] { ("parameter/icon_vacancy_l", 176, 246), ("parameter_2/icon_vacancy_m", 120, 120) })
            yield return Picture("Common/Images/Raw/chara/" + path, width, height, c =>
            {
                using (var field = Icons.RoundRect(4, 4, width - 4, height - 4, 12)) { c.Fill(field, Rgb("2a2440").Alpha(0.55f)); c.Stroke(field, Rgb("c8a058").Alpha(0.8f), 2); }
                c.Translate(width / 2f, height / 2f);
                using var cross = Poly(-4, -22, 4, -22, 4, -4, 22, -4, 22, 4, 4, 4, 4, 22, -4, 22, -4, 4, -22, 4, -22, -4, -4, -4);
                c.Fill(cross, Rgb("f4e0b0").Alpha(0.8f));
            });
        // Lacquer with a golden edge beside the stage of very broad windows.
        yield return Picture("Common/Background/frame_iPhonex", 113, 576, c =>
        {
            using (var paint = new SKPaint { Shader = Fade(0, 0, 113, 0, Rgb("1c1428"), Rgb("3c2448"), Rgb("241830")) }) c.DrawRect(0, 0, 113, 576, paint);
            var dice = new Dice(8);
            for (int i = 0; i < 26; i++) { c.Save(); c.Translate(dice.Next(8, 104), dice.Next(0, 576)); Patterns.Motif(c, "petals", Rgb("d8a858").Alpha(dice.Next(0.15f, 0.5f)), dice.Next(5, 13), dice); c.Restore(); }
            foreach (int x in new[] { 2, 111 }) c.Ink(Rgb("e8c070"), 3, x, 0, x, 288, x, 576);
        });
        foreach (var (name, sign, colour) in new[] { ("syuzoku_01", "人", "a83a34"), ("syuzoku_02", "地", "7a5a3a"), ("syuzoku_03", "天", "c8a040"), ("icon_sedai_m01", "二", "2f7a60"), ("icon_sedai_m02", "三", "2c5a9c"), ("icon_sedai_m03", "四", "6a3a9c"), ("icon_sedai_m04", "縁", "c04a78") })
            yield return Sign($"Atlas/Base/Common/Images/Raw/common/icon/syuzoku_sedai/font/{name}", 40, Icons.Medal(colour, Icons.Letter(sign)), Writing.Face.FamilyName);
        yield return BattleWriting.Word("Views/Quest/Raw/ensei/icon/icon_ensei_completion", "帰還", 34, "fff8d0", "f0a030", "6a1c10");
        yield return Sign("ExcludeUnitImages/29000002/enemy_sub/idle_enemy_00", 512, c =>
        {
            c.Scale(0.72f);
            using var dark = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Rgb("a0203c"), SKBlendMode.Modulate) };
            c.SaveLayer(dark);
            Effects.All["circle"](c);
            c.Restore();
        });
        // A special skill breaks loose in five pictures: 1 strikes, 2 heals, 3 strengthens, 4 weakens.
        foreach (var (kind, colour, piece) in new[] { (1, "ffb040", "flash1"), (2, "80f0a0", "petal"), (3, "ffe070", "rays"), (4, "b880ff", "swirl") })
            for (int frame = 1; frame <= 5; frame++)
            {
                int step = frame;
                yield return Picture($"SpecialSkill/{kind}/speciall_skill_effect_thunder_{frame}", 1024, 576, c => SkillSigns.Outbreak(c, Rgb(colour), piece, step));
            }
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
        foreach (var (name, part) in Walkers.All) yield return Piece("Walkers/" + name, part.Wide, part.High, part.Draw);
    }

    /// <summary>The buildings of the town in each stage of growth. The movies of the later stages are those of the first, with other pictures.</summary>
    static IEnumerable<Work> Town(string folder)
    {
        string file = Path.Combine(folder, "../bundles/Vam/houses.movie"), movies = File.Exists(file) ? File.ReadAllText(file) : "";
        foreach (int stage in Enumerable.Range(1, TownHouses.Stages))
        {
            Work Building(string name, Action<SKCanvas, int> draw) =>
                Picture($"Vam/Houses/{stage}/{name}", 260, 220, c => { c.Translate(130, 110); TownHouses.House(c, draw, stage); }, scale: 2);
            foreach (var (name, draw) in TownHouses.Houses) yield return Building(name, draw);
            yield return Building("scaffold", TownHouses.Scaffold);
            if (stage > 1 && movies != "") yield return new(movies, () => [Encoding.UTF8.GetBytes(movies.Replace("Vam/Houses/1/", $"Vam/Houses/{stage}/"))], $"Vam/houses{stage}.bytes");
        }
    }
}
