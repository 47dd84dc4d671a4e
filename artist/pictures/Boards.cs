namespace Artist.Pictures;

/// <summary>Pictures with a place, a hero and some words: titles of quests, banners, posters. Those that no table names are described in pictures.txt.</summary>
static class Boards
{
    public static readonly string[] Places = ["garden", "road", "dusk", "field", "hall", "smithy"];

    public static IEnumerable<Work> Works(List<Hero> heroes, World world, string folder)
    {
        // A chapter shows where it ends.
        var fields = world.Rows("quests").GroupBy(row => (row["kind"], row["part"], row["chapter"])).ToDictionary(stages => stages.Key, stages => stages.Last()["field"]);
        foreach (var row in world.Rows("places"))
        {
            var (kind, part, chapter, name) = (row["kind"] switch { "main" => 1, "daily" => 2, _ => 3 }, int.Parse(row["part"]), int.Parse(row["chapter"]), row["name"]);
            string place = fields.GetValueOrDefault((row["kind"], row["part"], row["chapter"])) ?? Places[(kind + part + 4) % Places.Length], group = kind switch { 1 => "", 2 => "Week", _ => "Event" };
            yield return chapter == 0
                ? Board($"QuestTitles2/{group}PartImages/{kind}{part:000}/{kind}{part:000}", 240, 330, place, null, name, kind == 1 ? $"第{Numeral(part)}部" : "")
                : Board($"QuestTitles2/{(kind == 3 ? "Event" : "")}ChapterImages/{kind}{part:000}{chapter:000}/{kind}{part:000}{chapter:000}", 360, 120, place, null, name, $"第{Numeral(chapter)}章");
        }
        foreach (var (id, name) in world.Names("quests").Concat(world.Names("expeditions"))) yield return Brush($"DeckSelectTitles/{id}/{id}", name);
        foreach (var (id, name) in world.Names("heroes"))
        {
            yield return BattleWriting.Word($"CharactersName/Images/Raw/{id}", name, 56, "fffbf0", "e8c888", "2a1a3a", gap: 4);
            yield return BattleWriting.Word($"CharactersName/Images/Raw/{id}_1", name, 56, "fffbe0", "f0a020", "5a1428", gap: 4);
        }

        // Every skill plays the movies of one file.
        foreach (int id in world.Names("skills").Select(skill => skill.Id)) yield return new("", () => ["use Vam/skills"u8.ToArray()], $"SkillVam/{id}/{id}.bytes");

        foreach (string line in Hero.Lines(Path.Combine(folder, "pictures.txt")))
        {
            string[] cells = line.Split('|', StringSplitOptions.TrimEntries), words = cells[1].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            string path = cells[0], title = cells.ElementAtOrDefault(2) ?? "", under = cells.ElementAtOrDefault(3) ?? "";
            yield return words[0] switch
            {
                "skill" => PictureBook.Sign(path, 96, c => SkillSigns.Draw(c, words[1], words[2..]), line),
                "brush" => Brush(path, title),
                "word" => BattleWriting.Word(path, title, int.Parse(words[1]), words[2], words[3]),
                "tag" => Tag(path, title, int.Parse(words[1])),
                "medal" => PictureBook.Sign(path, int.Parse(words[1]), Icons.Medal(words[2], Icons.Letter(title)), line + Writing.Face.FamilyName),
                "sign" => PictureBook.Sign(path, int.Parse(words[1]), c => { if (words.Length > 3) c.Scale(int.Parse(words[3]) / 100f); Icons.Find(words[2])(c); }, line),
                "item" => Item(path, int.Parse(words[1]), Icons.Ware(words[2], words.ElementAtOrDefault(3)), line),
                "gear" => PictureBook.Picture(path, 96, 96, c => Icons.Item(c, Icons.Find(words[2]), int.Parse(words[1]), 96, words.Length > 3 ? Rgb(SkillSigns.Colours[words[3]]) : null), line, 2),
                "board" => Board(path, int.Parse(words[1].Split('x')[0]), int.Parse(words[1].Split('x')[1]), words[2], words.Length > 3 ? heroes.First(h => h.Name == words[3]) : null, title, under, words.ElementAtOrDefault(4) ?? "joy"),
                _ => throw new FormatException($"pictures.txt: nobody can draw a {words[0]}"),
            };
        }
    }

    /// <summary>A thing of the bag, small on the ground of its rarity and large alone.</summary>
    public static Work Item(string path, int rarity, Action<SKCanvas> draw, string sources) => new(sources, () =>
    {
        using SKImage small = Draw(96, 96, c => Icons.Item(c, draw, rarity, 96), 2), large = Draw(160, 160, c => { c.Translate(80, 80); c.Scale(1.6f); draw(c); });
        return [small.Bytes(), large.Bytes()];
    }, path + ".png", path.Replace("ItemImages", "ItemLargeImages") + ".png");

    /// <summary>A background that can be owned: a place seen through the frame of an item, small and large.</summary>
    public static byte[][] View(SKImage scene)
    {
        SKImage Small(int size) => Draw(size, size, c =>
        {
            using var field = Icons.RoundRect(1, 1, size - 1, size - 1, size * .1f);
            float wide = size * (float)scene.Width / scene.Height;
            c.Inside(field, () => c.DrawImage(scene, SKRect.Create((size - wide) / 2, 0, wide, size), new SKSamplingOptions(SKCubicResampler.Mitchell)));
            Icons.Frame(c, 3, size, size);
        });
        using SKImage small = Small(96), large = Small(160);
        return [small.Bytes(), large.Bytes()];
    }

    static string Numeral(int n) => n <= 10 ? $"{"零一二三四五六七八九十"[n]}" : n < 20 ? $"十{"零一二三四五六七八九"[n - 10]}" : $"{n}";

    /// <summary>Words on a stroke of a broad brush.</summary>
    static Work Brush(string path, string text) => PictureBook.Picture(path, 480, 84, c =>
    {
        c.Save();
        c.Translate(240, 42);
        c.Scale(0.43f, 0.36f);
        using (var ink = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Rgb("2a1c3c"), SKBlendMode.SrcIn) })
        {
            c.SaveLayer(ink);
            Bands.All["brush"].Draw(c);
            c.Restore();
        }
        c.Restore();
        Title(c, text, 240, 42, 380, 40);
    }, text + Writing.Face.FamilyName);

    /// <summary>Words on a small red plate, for the edge of a button.</summary>
    static Work Tag(string path, string text, float size) => new($"tag{size}{text}{Writing.Face.FamilyName}", () =>
    {
        using var letters = Writing.Outline(text, size);
        float width = letters.Bounds.Width + size * 1.2f, height = size * 1.5f;
        using var plate = Icons.RoundRect(2, 2, width - 2, height - 2, height / 2);
        using var picture = Draw((int)width, (int)height, c =>
        {
            c.Fill(plate, Fade(0, 0, 0, height, Rgb("d8402c"), Rgb("981c18")));
            c.Stroke(plate, Rgb("f0c060"), 2);
            c.Translate(width / 2, height / 2);
            c.Fill(letters, SKColors.White);
        });
        return [picture.Bytes()];
    }, path + ".png");

    /// <summary>Golden letters around a point, as large as the room allows.</summary>
    static void Title(SKCanvas c, string text, float x, float y, float room, float size)
    {
        if (text == "") return;
        using var letters = Writing.Outline(text, size);
        float scale = Math.Min(1, room / letters.Bounds.Width);
        c.Save();
        c.Translate(x, y);
        c.Scale(scale);
        c.Stroke(letters, Rgb("1a0c20").Alpha(0.75f), size * 0.24f, size * 0.06f);
        c.Stroke(letters, Rgb("4a1a20"), size * 0.13f);
        c.Fill(letters, Fade(0, -size / 2, 0, size / 2, SKColors.White, Rgb("fff0c0"), Rgb("f0b850")));
        c.Restore();
    }

    public static Work Board(string path, int width, int height, string place, Hero? hero, string title, string under, string mood = "joy", Func<SKImage>? ground = null) =>
        new($"{hero?.Line}{title}{under}{Writing.Face.FamilyName}{width}x{height}{place}{mood}", () =>
        {
            using var own = ground?.Invoke();
            using var picture = Draw(width, height, c => Paint(c, width, height, own ?? Scenery.Place(place), hero, title, under, mood));
            return [path.EndsWith(".jpg") ? picture.Jpeg() : picture.Bytes()];
        }, Path.HasExtension(path) ? path : path + ".png");

    static void Paint(SKCanvas c, int width, int height, SKImage ground, Hero? hero, string title, string under, string mood)
    {
        bool upright = height > width;
        using var field = Icons.RoundRect(3, 3, width - 3, height - 3, 16);
        c.Inside(field, () =>
        {
            float scale = Math.Max(width / (float)ground.Width, height / (float)ground.Height) * (upright ? 1 : 1.15f), left = (width - ground.Width * scale) * (upright ? 0.42f : 0.6f);
            c.DrawImage(ground, SKRect.Create(left, (height - ground.Height * scale) * 0.7f, ground.Width * scale, ground.Height * scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            if (hero != null)
            {
                using var glow = Oval(upright ? width / 2f : width * 0.8f, height * 0.45f, height * 0.6f, height * 0.6f);
                c.Fill(glow, SKColors.White.Alpha(0.3f), height * 0.12f);
                if (upright) Portrait.Look(c, hero, width * 0.5f, height * 0.3f, width * 0.56f, mood);
                else Portrait.Look(c, hero, width * 0.8f, height * 0.46f, height * 0.66f, mood);
            }
            using var dusk = new SKPaint { Shader = upright || hero == null ? Fade(0, height * 0.35f, 0, height, Rgb("1a1030").Alpha(0), Rgb("1a1030").Alpha(0.8f)) : Fade(0, 0, width * 0.7f, 0, Rgb("1a1030").Alpha(0.7f), Rgb("1a1030").Alpha(0)) };
            c.DrawRect(0, 0, width, height, dusk);
        });
        Icons.Frame(c, 5, width, height);

        float x = upright || hero == null ? width / 2f : width * 0.34f, room = upright || hero == null ? width * 0.86f : width * 0.58f, size = Math.Min(upright ? width * 0.2f : height * 0.3f, 72);
        float middle = upright ? height * 0.84f : height * (under == "" ? 0.5f : 0.42f);
        Title(c, title, x, middle, room, size);
        Title(c, under, x, upright ? middle - size * 1.1f : middle + size * 1.05f, room, size * 0.46f);
    }
}
