namespace Artist.Pictures;

/// <summary>What explains battles and their results to the player: the pages about the elements, colours of life and of ranks, marks and boxes.</summary>
static class BattleGuide
{
    const int Width = 560, Height = 380;

    // Each is strong against the next one.
    static readonly string[] Wheel = ["fire", "wind", "earth", "thunder", "water"];

    static readonly Dictionary<string, string> Names = new() { ["fire"] = "火", ["wind"] = "風", ["earth"] = "地", ["thunder"] = "雷", ["water"] = "水", ["holy"] = "陽", ["dark"] = "陰" };

    public static IEnumerable<Work> Works()
    {
        foreach (var (side, top, foot) in new[] { ("right", "9cf07c", "2f9c4c"), ("left", "ffa080", "c02c28") })
            yield return PictureBook.Picture($"Common/Images/life/{side}", 136, 12, c =>
            {
                using var paint = new SKPaint { Shader = Fade(0, 0, 0, 12, Rgb(top), Rgb(foot)) };
                c.DrawRect(0, 0, 136, 12, paint);
            });
        foreach (var (name, rarity) in new[] { ("normal", 2), ("rare", 5) })
            yield return PictureBook.Picture($"Common/Images/recipe/{name}", 96, 96, c => Icons.Item(c, Icons.All["item"]["scroll"], rarity, 96));
        foreach (var (name, words) in new[] { ("quest", "戦果報告"), ("expedition", "遠征帰還"), ("gate", "開門"), ("advent", "降臨") })
            yield return BattleWriting.Word($"Common/Images/result_title/{name}", words, 38, "fffbe0", "f0a030", "5a1408");
        for (int digit = 0; digit < 10; digit++) yield return BattleWriting.Word($"Common/Images/digits/{digit}", $"{digit}", 44, "fffbe0", "f0b030");
        yield return BattleWriting.Word("Common/Images/digits/max", "満", 40, "ffffff", "ffd040");
        yield return Page(1, c =>
        {
            SKPoint At(int i, float radius) => new(Width / 2f + radius * MathF.Sin(i * MathF.Tau / 5), 212 - radius * 0.92f * MathF.Cos(i * MathF.Tau / 5));
            Write(c, "矢印の先の属性に強い", Width / 2f, 28, 23);
            for (int i = 0; i < 5; i++)
            {
                var (from, to) = (At(i, 128), At(i + 1, 128));
                var way = new SKPoint(to.X - from.X, to.Y - from.Y);
                Arrow(c, new(from.X + way.X * 0.35f, from.Y + way.Y * 0.35f), new(to.X - way.X * 0.36f, to.Y - way.Y * 0.36f));
            }
            for (int i = 0; i < 5; i++) Element(c, Wheel[i], At(i, 128), 0.95f);
            Write(c, "相性", Width / 2f, 212, 34);
        });
        yield return Page(2, c =>
        {
            Write(c, "陽と陰は互いに強い", Width / 2f, 28, 23);
            Arrow(c, new(226, 112), new(334, 112));
            Arrow(c, new(334, 142), new(226, 142));
            Element(c, "holy", new(166, 127), 1.15f);
            Element(c, "dark", new(394, 127), 1.15f);
            foreach (var (i, (text, effect, colour)) in new[] { ("強い属性で攻撃", "ダメージ 1.5倍", "ffc060"), ("弱い属性で攻撃", "ダメージ 0.7倍", "90b8f0") }.Index())
            {
                float y = 258 + i * 58;
                using (var row = Icons.RoundRect(60, y - 23, Width - 60, y + 23, 8)) c.Fill(row, Rgb("0c1230").Alpha(0.6f));
                Write(c, text, 180, y, 20);
                Write(c, effect, 388, y, 22, colour);
            }
        });
        yield return Page(3, c =>
        {
            Write(c, "敵は前の列から狙う", Width / 2f, 28, 23);
            foreach (var (i, (row, who, what, colour)) in new[] { ("前列", "刀・槍・盾", "近接の技", "ffc060"), ("後列", "弓・術・癒やし", "遠隔の技", "90b8f0") }.Index())
            {
                float x = i == 0 ? 154 : 406;
                using (var box = Icons.RoundRect(x - 108, 68, x + 108, 208, 10)) c.Fill(box, Rgb("0c1230").Alpha(0.6f));
                Write(c, row, x, 98, 28, colour);
                Write(c, who, x, 142, 20);
                Write(c, what, x, 178, 20);
            }
            using (var row = Icons.RoundRect(60, 258 - 23, Width - 60, 258 + 23, 8)) c.Fill(row, Rgb("0c1230").Alpha(0.6f));
            Write(c, "後列から近接の技", 180, 258, 20);
            Write(c, "ダメージ 0.6倍", 388, 258, 22, "90b8f0");
            Write(c, "前に誰もいなければ、弱まらない", Width / 2f, 316, 18);
        });
    }

    static Work Page(int number, Action<SKCanvas> draw) =>
        PictureBook.Picture($"Common/Images/attribute_info/{number}", Width, Height, draw, Writing.Face.FamilyName, 1.5f);

    static void Element(SKCanvas c, string name, SKPoint at, float scale)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.Scale(scale * 0.72f);
        Icons.All["element"][name](c);
        c.Restore();
        Write(c, Names[name], at.X, at.Y + 42 * scale, 19);
    }

    static void Arrow(SKCanvas c, SKPoint from, SKPoint to)
    {
        float angle = MathF.Atan2(to.Y - from.Y, to.X - from.X), length = SKPoint.Distance(from, to);
        c.Save();
        c.Translate(from.X, from.Y);
        c.RotateRadians(angle);
        using var arrow = Poly(0, -4, length - 18, -6, length - 18, -14, length, 0, length - 18, 14, length - 18, 6, 0, 4);
        c.Fill(arrow, Rgb("f0c060"));
        c.Stroke(arrow, Rgb("4a2a10"), 1.5f);
        c.Restore();
    }

    static void Write(SKCanvas c, string text, float x, float y, float size, string colour = "fff4dc")
    {
        using var letters = Writing.Outline(text, size);
        c.Save();
        c.Translate(x, y);
        c.Stroke(letters, Rgb("100c24"), size * 0.16f);
        c.Fill(letters, Rgb(colour));
        c.Restore();
    }
}
