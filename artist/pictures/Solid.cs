namespace Artist.Pictures;

/// Solid things as they stand on the slanted floor of a room. The floor is measured in cells from its far corner, x towards the lower right,
/// y towards the lower left; heights are in picture units. The light comes from the left: what faces the lower right lies in shade.
static class Solid
{
    public const float Across = 36, Along = 19, Slope = Along / Across;
    /// Units of a cell for what is drawn flat on the floor or on a table.
    public const float Cell = 40;

    public static SKPoint At(float x, float y, float z = 0) => new(Across * (x - y), Along * (x + y) - z);
    public static SKPath Face(params SKPoint[] corners) => Poly([.. corners.SelectMany(p => new[] { p.X, p.Y })]);

    /// The three sides that are seen of a box.
    public static void Box(this SKCanvas c, float x0, float y0, float z0, float x1, float y1, float z1, SKColor k, float line = .9f)
    {
        using var top = Face(At(x0, y0, z1), At(x1, y0, z1), At(x1, y1, z1), At(x0, y1, z1));
        using var left = Face(At(x0, y1, z1), At(x1, y1, z1), At(x1, y1, z0), At(x0, y1, z0));
        using var right = Face(At(x1, y1, z1), At(x1, y0, z1), At(x1, y0, z0), At(x1, y1, z0));
        using (var all = Face(At(x0, y0, z1), At(x1, y0, z1), At(x1, y0, z0), At(x1, y1, z0), At(x0, y1, z0), At(x0, y1, z1))) if (line > 0) c.Stroke(all, k.Line().Alpha(.75f), line * 1.7f);
        SKPoint far = At(x0, y0, z1), near = At(x1, y1, z1);
        c.Fill(top, Fade(far.X, far.Y, near.X, near.Y + 1, k.Light(.36f), k.Light(.2f)));
        c.Fill(left, Fade(0, near.Y, 0, near.Y + z1 - z0 + 1, k.Light(.1f), k, k.Shade(.2f)));
        c.Fill(right, Fade(0, near.Y, 0, near.Y + z1 - z0 + 1, k.Shade(.36f), k.Shade(.5f), k.Shade(.66f)));
        if (z1 - z0 < 3 || line <= 0) return;
        using var edge = new SKPathBuilder();
        edge.MoveTo(At(x0, y1, z1 - .6f)); edge.LineTo(At(x1, y1, z1 - .6f)); edge.LineTo(At(x1, y0, z1 - .6f));
        using var light = edge.Detach();
        c.Stroke(light, k.Light(.7f).Alpha(.6f), .9f);
    }

    static void On(SKCanvas c, SKPoint p, float a, float b, float d, float e, Action draw)
    {
        c.Save();
        c.Concat(new SKMatrix(a, b, p.X, d, e, p.Y, 0, 0, 1));
        draw();
        c.Restore();
    }
    /// On a side that faces the lower left, from a corner of it: to the right and down.
    public static void OnLeft(this SKCanvas c, float x, float y, float z, Action draw) => On(c, At(x, y, z), 1, 0, Slope, 1, draw);
    /// On a side that faces the lower right, from a corner of it: to the right and down.
    public static void OnRight(this SKCanvas c, float x, float y, float z, Action draw) => On(c, At(x, y, z), 1, 0, -Slope, 1, draw);
    /// Flat on top, from its far corner: towards the lower right and the lower left.
    public static void OnTop(this SKCanvas c, float x, float y, float z, Action draw) =>
        On(c, At(x, y, z), Across / Cell, -Across / Cell, Along / Cell, Along / Cell, draw);

    /// A flat oval, as a round thing shows it from above.
    public static SKPath Disc(float x, float y, float r) => Oval(x, y, r, r * Slope);

    /// A round thing on an upright axis, from its foot up: radius and height in turn. Its top stays open for the caller to close.
    public static void Turned(this SKCanvas c, float x, float y, SKColor k, params float[] profile)
    {
        var edge = new List<SKPoint>();
        int n = profile.Length / 2;
        void Arc(int i, float from, float to) { for (int j = 0; j <= 10; j++) { float a = from + (to - from) * j / 10; edge.Add(new(x + profile[i * 2] * MathF.Cos(a), y - profile[i * 2 + 1] + profile[i * 2] * Slope * MathF.Sin(a))); } }
        for (int i = n - 2; i > 0; i--) edge.Add(new(x - profile[i * 2], y - profile[i * 2 + 1]));
        Arc(0, MathF.PI, 0);
        for (int i = 1; i < n - 1; i++) edge.Add(new(x + profile[i * 2], y - profile[i * 2 + 1]));
        Arc(n - 1, 0, -MathF.PI);
        float r = 0;
        for (int i = 0; i < n; i++) r = MathF.Max(r, profile[i * 2]);
        using var shape = Smooth(true, edge);
        c.Stroke(shape, k.Line().Alpha(.75f), 1.5f);
        c.Fill(shape, SKShader.CreateLinearGradient(new(x - r, 0), new(x + r, 0), [k.Light(.12f), k.Light(.5f), k, k.Shade(.62f), k.Shade(.4f)], [0, .24f, .5f, .88f, 1], SKShaderTileMode.Clamp));
        using var foot = Fade(0, y - profile[^1], 0, y + r * Slope, SKColors.Transparent, SKColors.Transparent, k.Shade().Alpha(.35f));
        c.Fill(shape, foot);
    }

    /// The top of a round thing: a lid, or what one sees in it.
    public static void Lid(this SKCanvas c, float x, float y, float r, SKColor k, SKColor rim)
    {
        using var all = Disc(x, y, r);
        c.Fill(all, Fade(x - r, 0, x + r, 0, rim.Light(.5f), rim, rim.Shade(.4f)));
        using var inner = Disc(x, y + r * .04f, r * .84f);
        c.Fill(inner, Fade(x - r, 0, x + r, 0, k.Shade(.4f), k, k.Light(.2f)));
    }
}
