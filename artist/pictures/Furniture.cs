namespace Artist.Pictures;

/// What stands in the player's rooms, drawn from the far corner of its cells. A picture is as wide as its cells are, and its lowest point is their front corner.
static partial class Furniture
{
    /// Draws a thing of so many cells; Foot is what of it touches the floor.
    public sealed record Piece(Action<SKCanvas, float, float> Draw, Func<float, float, SKPath> Foot);

    static readonly SKColor Lacquer = Rgb("3a2230"), Red = Rgb("b0382f"), Gold = Rgb("e2b452"), Wood = Rgb("a9744a"), Pale = Rgb("d9b27c"), Paper = Rgb("f7ecd2"),
        Stone = Rgb("99a0a2"), Green = Rgb("5f8f4c"), Indigo = Rgb("3a5290"), Bronze = Rgb("7d8f6a"), Plum = Rgb("f08aa8");

    /// What a cell that lies behind is covered by, and the room for a soft edge.
    const int Rise = 38, Margin = 14;

    static Func<float, float, SKPath> Disc(float r) => (w, d) => { var p = Solid.At(w / 2, d / 2); return Solid.Disc(p.X, p.Y, r); };
    static Func<float, float, SKPath> Block(float along = .06f, float across = .06f) => (w, d) =>
        Solid.Face(Solid.At(along, across), Solid.At(w - along, across), Solid.At(w - along, d - across), Solid.At(along, d - across));

    static void Line(SKCanvas c, SKColor k, float width, params float[] xy) { using var p = Curve(xy); c.Stroke(p, k, width); }
    static void Flat(SKCanvas c, float x0, float y0, float x1, float y1, SKColor k) { using var p = Poly(x0, y0, x1, y0, x1, y1, x0, y1); c.Fill(p, k); }
    static void Round(SKCanvas c, float x, float y, float r, SKColor k, float blur = 0) { using var p = Oval(x, y, r, r); c.Fill(p, k, blur); }
    static void Shine(SKCanvas c, float x, float y, float r, SKColor k, float a)
    {
        using var p = new SKPaint { BlendMode = SKBlendMode.Screen, Shader = Glow(x, y, r, k.Alpha(a), k.Alpha(a * .35f), k.Alpha(0)) };
        c.DrawCircle(x, y, r, p);
    }
    static Piece Walker(float scale, params (string Part, float X, float Y, float Turn)[] parts) => new((c, w, d) => Middle(c, w, d, () =>
    {
        c.Scale(scale);
        foreach (var (part, x, y, turn) in parts) { c.Save(); c.Translate(x, -y); c.RotateDegrees(-turn); Walkers.All[part].Draw(c); c.Restore(); }
    }), Disc(20));
    static void Middle(SKCanvas c, float w, float d, Action draw) { var p = Solid.At(w / 2, d / 2); c.Save(); c.Translate(p.X, p.Y); draw(); c.Restore(); }

    /// Sets a thing down in a picture of a room, with its shade.
    public static void Put(SKCanvas c, string look, float x, float y, int wide = 1, int deep = 1, float z = 0)
    {
        var piece = OnTheFloor.GetValueOrDefault(look) ?? Others[look];
        var p = Solid.At(x, y, z);
        c.Save();
        c.Translate(p.X, p.Y);
        using (var foot = piece.Foot(wide, deep)) { c.Save(); c.Translate(5, 2); c.Fill(foot, Rgb("2a1430").Alpha(.4f), 5); c.Restore(); }
        piece.Draw(c, wide, deep);
        c.Restore();
    }

    public static IEnumerable<Work> Works(World world)
    {
        // The cells below what is being moved.
        foreach (var (name, k) in new[] { ("free", Rgb("4fc86a")), ("taken", Rgb("e2483c")) })
            yield return PictureBook.Picture($"Furniture/Images/Tiles/{name}", 72, 38, c =>
            {
                c.Translate(Solid.Across, 0);
                using var tile = Solid.Face(Solid.At(.05f, .05f), Solid.At(.95f, .05f), Solid.At(.95f, .95f), Solid.At(.05f, .95f));
                c.Fill(tile, k.Alpha(.5f));
                c.Stroke(tile, k.Light(.6f), 1.4f);
            }, scale: 2);
        yield return PictureBook.Picture("Furniture/Images/Tiles/grid", (int)Solid.Across * 26, (int)Solid.Along * 26, c =>
        {
            c.Translate(Solid.Across * 14, 0);
            var k = SKColors.White.Alpha(.34f);
            for (int x = 0; x <= 12; x++) { SKPoint a = Solid.At(x, 0), b = Solid.At(x, 14); Line(c, k, 1, a.X, a.Y, b.X, b.Y); }
            for (int y = 0; y <= 14; y++) { SKPoint a = Solid.At(0, y), b = Solid.At(12, y); Line(c, k, 1, a.X, a.Y, b.X, b.Y); }
        }, scale: 2);
        var prices = world.Rows("items").ToDictionary(row => row["id"], row => row["price"]);
        foreach (var row in world.Rows("furniture"))
        {
            var piece = OnTheFloor.GetValueOrDefault(row["look"]) ?? Others[row["look"]];
            string id = row["id"], size = string.Join(' ', row.Values);
            int wide = int.Parse(row["wide"]), deep = int.Parse(row["deep"]), rise = int.Parse(row["high"]) * Rise;
            int across = (int)Solid.Across * (wide + deep), along = (int)Solid.Along * (wide + deep);
            void Draw(SKCanvas c) { c.Translate(Solid.Across * deep, rise); piece.Draw(c, wide, deep); }
            yield return PictureBook.Picture($"Furniture/Images/Raw/{id}", across, along + rise, Draw, size, 2);
            yield return PictureBook.Picture($"Furniture/Images/Shadows/{id}", across + 2 * Margin, along + 2 * Margin, c =>
            {
                c.Translate(Solid.Across * deep + Margin, Margin);
                using var foot = piece.Foot(wide, deep);
                c.Fill(foot, Rgb("2a1430").Alpha(.42f), 6);
                c.Fill(foot, Rgb("2a1430").Alpha(.5f), 2.4f);
            }, size);
            int rarity = int.Parse(prices[id]) switch { < 300 => 1, < 700 => 3, _ => 5 };
            yield return PictureBook.Picture($"Icons/ItemImages/Raw/{id}", 96, 96, c => Icons.Item(c, sign => Fitted(sign, across, along + rise, Draw), rarity, 96), $"{size} {rarity}", 2);
        }
    }

    /// A thing as a sign on a button.
    public static Action<SKCanvas> Sign(string look, int wide, int deep) => c =>
        Fitted(c, (int)Solid.Across * (wide + deep), (int)Solid.Along * (wide + deep) + 3 * Rise, c =>
        {
            c.Translate(Solid.Across * deep, 3 * Rise);
            (OnTheFloor.GetValueOrDefault(look) ?? Others[look]).Draw(c, wide, deep);
        });

    /// What is seen of a picture, as large as a field of 100 allows.
    static void Fitted(SKCanvas c, int wide, int high, Action<SKCanvas> draw)
    {
        using var picture = Brush.Draw(wide, high, draw, 2);
        using var pixels = picture.PeekPixels();
        var seen = SKRectI.Empty;
        for (int y = 0; y < pixels.Height; y += 2)
            for (int x = 0; x < pixels.Width; x += 2)
                if (pixels.GetPixelColor(x, y).Alpha > 60) seen = seen.IsEmpty ? new(x, y, x + 2, y + 2) : SKRectI.Union(seen, new(x, y, x + 2, y + 2));
        float scale = 94f / MathF.Max(seen.Width, seen.Height), w = seen.Width * scale / 2, h = seen.Height * scale / 2;
        c.DrawImage(picture, seen, new SKRect(-w, -h, w, h), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), null);
    }

    static void Carpet(SKCanvas c, float w, float d, SKColor k, SKColor trim, string motif)
    {
        c.Box(.08f, .08f, 0, w - .08f, d - .08f, 1.6f, k.Shade(.3f), .6f);
        c.OnTop(.08f, .08f, 1.6f, () =>
        {
            float wide = (w - .16f) * Solid.Cell, deep = (d - .16f) * Solid.Cell;
            SKPath Field(float inset) => Poly(inset, inset, wide - inset, inset, wide - inset, deep - inset, inset, deep - inset);
            using (var all = Field(0)) c.Fill(all, Fade(0, deep, wide, 0, k.Light(.1f), k.Shade(.12f)));
            using (var band = Field(7)) { c.Stroke(band, trim, 3.4f); c.Stroke(band, k.Shade(.5f).Alpha(.6f), .8f); }
            using (var fine = Field(12)) c.Stroke(fine, trim.Alpha(.8f), 1);
            using var field = Field(13);
            c.Inside(field, () =>
            {
                var dice = new Dice(6);
                for (int row = 0; row * 15 < deep; row++)
                    for (float x = row % 2 * 12; x < wide + 12; x += 24)
                    { c.Save(); c.Translate(x + 12, row * 15 + 10); Patterns.Motif(c, motif, trim.Alpha(.62f), motif == "petals" ? 7 : 17, dice); c.Restore(); }
            });
            // The fringe at both ends.
            for (float y = 2; y < deep; y += 3.2f) { Line(c, trim, 1.1f, wide, y, wide + 3, y); Line(c, trim, 1.1f, -3, y, 0, y); }
        });
    }

    static void Grain(SKCanvas c, float w, float d, float z) => c.OnTop(.1f, .12f, z, () =>
    {
        for (int i = 1; i < 5; i++) Line(c, Wood.Shade(.5f).Alpha(.3f), .8f, 2, i * 7, w * 14, i * 7 + (i % 2 * 2 - 1) * 1.6f, w * 36, i * 7);
    });

    /// A hipped roof over a rectangle, its eaves a little turned up.
    static void Roof(SKCanvas c, float x0, float y0, float z, float x1, float y1, float high, SKColor k)
    {
        float inset = MathF.Min(x1 - x0, y1 - y0) / 2 * .86f, middle = (y0 + y1) / 2;
        SKPoint left = Solid.At(x0 + inset, middle, z + high), right = Solid.At(x1 - inset, middle, z + high), far = Solid.At(x1, y0, z), near = Solid.At(x1, y1, z), end = Solid.At(x0, y1, z);
        using (var all = Solid.Face(left, right, far, near, end)) c.Stroke(all, k.Line().Alpha(.75f), 1.6f);
        using (var under = Solid.Face(end, near, far, new(far.X, far.Y + 3), new(near.X, near.Y + 3), new(end.X, end.Y + 3))) c.Fill(under, k.Shade(.75f));
        using (var lit = Solid.Face(left, right, near, end)) c.Fill(lit, Fade(left.X, left.Y, near.X, near.Y, k.Light(.42f), k.Light(.05f)));
        using (var dark = Solid.Face(right, far, near)) c.Fill(dark, Fade(right.X, right.Y, near.X, near.Y, k.Shade(.2f), k.Shade(.55f)));
        for (int i = 1; i < 7; i++)
        {
            float t = i / 7f;
            Line(c, k.Shade(.6f).Alpha(.4f), .9f, left.X + (right.X - left.X) * t, left.Y + (right.Y - left.Y) * t, end.X + (near.X - end.X) * t, end.Y + (near.Y - end.Y) * t);
        }
        Line(c, k.Light(.6f).Alpha(.8f), 1.4f, left.X, left.Y, right.X + .1f, right.Y);
        Line(c, k.Light(.4f).Alpha(.5f), 1, right.X, right.Y, near.X, near.Y);
    }

    /// Leaves that stand in a zigzag; the painting runs over all of them.
    static void Folds(SKCanvas c, float w, int leaves, float high, Action<int, float, float> paint)
    {
        for (int i = 0; i < leaves; i++)
        {
            float x0 = .06f + i * (w - .12f) / leaves, x1 = .06f + (i + 1) * (w - .12f) / leaves, y0 = i % 2 == 0 ? .62f : .4f, y1 = i % 2 == 0 ? .4f : .62f;
            SKPoint a = Solid.At(x0, y0), b = Solid.At(x1, y1);
            float wide = b.X - a.X, slope = (b.Y - a.Y) / wide;
            using var leaf = Solid.Face(a, b, new(b.X, b.Y - high), new(a.X, a.Y - high));
            c.Stroke(leaf, Lacquer, 2.4f);
            c.Save();
            c.Concat(new SKMatrix(1, 0, a.X, slope, 1, a.Y - high, 0, 0, 1));
            using (var ground = Poly(0, 0, wide, 0, wide, high, 0, high))
            {
                c.Fill(ground, Fade(0, 0, wide, high, Rgb("f8dc90"), Gold, Rgb("d8a448")));
                c.Inside(ground, () => { c.Save(); paint(i, wide, high); c.Restore(); });
                // Every second leaf turns away from the light.
                if (i % 2 == 0) c.Fill(ground, Rgb("3a1c30").Alpha(.24f)); else c.Fill(ground, Fade(0, 0, wide, 0, Rgb("3a1c30").Alpha(.16f), SKColors.Transparent));
                c.Stroke(ground, Lacquer, 1.5f);
            }
            c.Restore();
        }
    }
}
