namespace Artist.Pictures;

/// Houses as they stand on the slanted ground: walls with posts and windows, roofs whose corners turn up. Lengths are in cells, heights in picture units.
static class Built
{
    readonly record struct Spot(float X, float Y, float Z)
    {
        public SKPoint Seen => Solid.At(X, Y, Z);
        public Spot To(Spot b, float t) => new(X + (b.X - X) * t, Y + (b.Y - Y) * t, Z + (b.Z - Z) * t);
    }

    /// A roof over a rectangle. The ridge runs along the longer side; 'hip' tells how far its ends stand back: 0 makes a gable, 1 a tent.
    public static void Roof(this SKCanvas c, float x0, float y0, float x1, float y1, float z, float rise, SKColor k, float hip = .55f, float over = .28f, SKColor? trim = null, int tiles = 0)
    {
        (x0, y0, x1, y1) = (x0 - over, y0 - over, x1 + over, y1 + over);
        float wide = x1 - x0, deep = y1 - y0, back = MathF.Min(wide, deep) / 2 * hip;
        bool along = wide >= deep;
        Spot north = new(x0, y0, z), east = new(x1, y0, z), south = new(x1, y1, z), west = new(x0, y1, z);
        Spot a = along ? new(x0 + back, y0 + deep / 2, z + rise) : new(x0 + wide / 2, y0 + back, z + rise);
        Spot b = along ? new(x1 - back, y0 + deep / 2, z + rise) : new(x0 + wide / 2, y1 - back, z + rise);
        float lift = MathF.Min(7, rise * .2f);
        var gold = trim ?? Rgb("c9a25a");
        int Rows(float cells) => tiles > 0 ? tiles : (int)MathF.Max(5, cells * 7);
        // The far sides only matter where another storey grows out of the roof.
        if (hip >= 1)
        {
            Slope(c, east, north, along ? b : a, a, k.Light(.1f), k.Shade(.2f), lift, Rows(wide), gold);
            Slope(c, north, west, a, along ? a : b, k.Light(.3f), k.Light(.1f), lift, Rows(deep), gold);
        }
        Slope(c, south, east, b, along ? b : a, k.Shade(.3f), k.Shade(.62f), lift, Rows(deep), gold);
        Slope(c, west, south, along ? a : b, b, k.Light(.34f), k, lift, Rows(wide), gold);
        using var ridge = Poly(a.Seen.X, a.Seen.Y - 1.5f, b.Seen.X, b.Seen.Y - 1.5f);
        float thick = MathF.Min(5, rise * .16f);
        c.Stroke(ridge, k.Shade(.7f), thick + 1.4f);
        c.Stroke(ridge, k.Light(.42f), thick * .6f);
        if (trim != null) foreach (var end in new[] { a.Seen, b.Seen }) { using var knob = Oval(end.X, end.Y - 3, 2.6f, 3.6f); c.Fill(knob, gold.Light(.2f)); }
    }

    static void Slope(SKCanvas c, Spot left, Spot right, Spot top0, Spot top1, SKColor high, SKColor low, float lift, int rows, SKColor gold)
    {
        SKPoint At(float u, float v)
        {
            var foot = left.To(right, u);
            var p = (foot with { Z = foot.Z + lift * (2 * u - 1) * (2 * u - 1) }).To(top0.To(top1, u), v);
            return (p with { Z = p.Z - (top0.Z - left.Z) * .14f * MathF.Sin(v * MathF.PI) }).Seen;
        }
        const int N = 6;
        var edge = new List<SKPoint>();
        for (int i = 0; i <= N; i++) edge.Add(At(i / (float)N, 0));
        for (int i = 1; i <= N; i++) edge.Add(At(1, i / (float)N));
        for (int i = N; i >= 0; i--) edge.Add(At(0, i / (float)N));
        SKPoint a = left.Seen, b = right.Seen, d = top0.To(top1, .5f).Seen;
        if ((b.X - a.X) * (d.Y - a.Y) > (b.Y - a.Y) * (d.X - a.X)) return;   // seen from behind
        using var face = Solid.Face([.. edge]);
        SKPoint foot = At(.5f, 0), top = At(.5f, 1);
        c.Fill(face, Fade(top.X, top.Y, foot.X, foot.Y, high, low));
        using (var lines = new SKPathBuilder())
        {
            for (int i = 1; i < rows; i++) { float u = i / (float)rows; lines.MoveTo(At(u, 0)); lines.LineTo(At(u, .35f)); lines.LineTo(At(u, .7f)); lines.LineTo(At(u, 1)); }
            using var tiles = lines.Detach();
            c.Stroke(tiles, low.Shade(.9f).Alpha(.34f), 1.1f);
            c.Save(); c.Translate(-.9f, 0); c.Stroke(tiles, high.Light(.6f).Alpha(.22f), .7f); c.Restore();
        }
        using var eave = Smooth(false, edge[..(N + 1)]);
        c.Stroke(eave, low.Shade().Shade(.5f), 3);
        c.Save(); c.Translate(0, -1.3f); c.Stroke(eave, gold, 1.1f); c.Restore();
        using var side = Smooth(false, edge.GetRange(N, N + 1));
        c.Stroke(side, high.Light(.3f).Alpha(.8f), 1.8f);
    }

    /// What a storey looks like: its walls, its posts, and the windows with what shines through them.
    public sealed record Look(SKColor Wall, SKColor Frame, SKColor Window, bool Lit = false);

    public static void Storey(this SKCanvas c, float x0, float y0, float x1, float y1, float z0, float z1, Look look, float bay = .5f, bool open = false)
    {
        c.Box(x0, y0, z0, x1, y1, z1, look.Wall, 0);
        c.OnLeft(x0, y1, z1, () => Side(c, (x1 - x0) * Solid.Across, z1 - z0, look, bay, open));
        c.OnRight(x1, y1, z1, () => Side(c, (y1 - y0) * Solid.Across, z1 - z0, look with { Frame = look.Frame.Shade(.5f), Window = look.Lit ? look.Window : look.Window.Shade(.4f) }, bay, false));
    }

    static void Side(SKCanvas c, float wide, float high, Look look, float bay, bool open)
    {
        int bays = (int)MathF.Max(1, MathF.Round(wide / Solid.Across / bay));
        float step = wide / bays;
        for (int i = 0; i < bays; i++)
        {
            if (open && i == bays / 2) continue;
            float x = i * step + step * .2f, w = step * .6f, top = high * .3f, foot = high * .72f;
            Flat(c, x, top, x + w, foot, look.Window);
            if (step > 9) { Flat(c, x + w / 2 - .5f, top, x + w / 2 + .5f, foot, look.Frame); Flat(c, x, (top + foot) / 2 - .4f, x + w, (top + foot) / 2 + .4f, look.Frame); }
        }
        for (int i = 0; i <= bays; i++) Flat(c, MathF.Max(0, i * step - 1), 0, MathF.Min(wide, i * step + 1), high, look.Frame);
        Flat(c, 0, high - 3, wide, high, look.Frame.Shade(.2f));
        Flat(c, 0, high * .76f, wide, high * .76f + 1, look.Frame);
        using var shade = Poly(0, 0, wide, 0, wide, high * .5f, 0, high * .5f);
        c.Fill(shade, Fade(0, 0, 0, high * .5f, Rgb("1a1020").Alpha(.5f), Rgb("1a1020").Alpha(0)));
    }

    public static void Flat(SKCanvas c, float x0, float y0, float x1, float y1, SKColor k) { using var p = Poly(x0, y0, x1, y0, x1, y1, x0, y1); c.Fill(p, k); }

    /// Storeys one on the other, each smaller and with a roof of its own.
    public static void Keep(this SKCanvas c, float half, float deep, float z, int floors, float high, Look look, SKColor roof, float rise = 26, SKColor? trim = null, float shrink = .74f,
        float hip = .55f, bool open = false)
    {
        for (int i = 0; i < floors; i++)
        {
            bool last = i == floors - 1;
            c.Storey(-half, -deep, half, deep, z, z + high, look, half > .8f ? .5f : .36f, open && i == 0);
            c.Roof(-half, -deep, half, deep, z + high - 2, last ? rise * 1.2f : rise * .8f, roof, last ? hip : 1, .3f, last ? trim : null);
            z += high + rise * (1 - shrink) * .8f + 1;
            (half, deep, high) = (half * shrink, deep * shrink, high * .86f);
        }
    }

    /// The stones that a house stands on.
    public static void Plinth(this SKCanvas c, float half, float deep, float high, SKColor k)
    {
        c.Box(-half, -deep, 0, half, deep, high, k, 0);
        void Joints(float wide) { for (float y = 5; y < high; y += 5) for (float x = y % 2 * 5; x < wide; x += 10) Flat(c, x, y - 5, x + .8f, y, k.Shade(.7f).Alpha(.5f)); }
        c.OnLeft(-half, deep, high, () => Joints(half * 2 * Solid.Across));
        c.OnRight(half, deep, high, () => Joints(deep * 2 * Solid.Across));
    }

    /// The shade of a thing on the ground, away from the light.
    public static void Shade(this SKCanvas c, float x0, float y0, float x1, float y1, float a = .34f, float long_ = .5f)
    {
        using var p = Solid.Face(Solid.At(x0, y0), Solid.At(x1 + long_, y0 - long_ * .4f), Solid.At(x1 + long_, y1 - long_ * .2f), Solid.At(x1, y1), Solid.At(x0, y1));
        c.Fill(p, Rgb("1c1838").Alpha(a), 4);
    }
}
