namespace Artist.Pictures;

/// Hair is drawn lock by lock: a strip along a curve, widest near its middle, ending in a point.
/// Points are head units (x across, y down); front locks lie on the skull, back locks behind it.
public partial class Hair(Turn turn, SKColor colour, string style, int seed)
{
    Dice dice = new(seed);                                                                // every drawing of a head begins anew, so that faces can be changed
    readonly string back = style.Split('-')[0], front = style.Split('-')[1], side = (style + "-none").Split('-')[2];
    readonly SKColor line = Mix(colour.Line(), Rgb("20142c"), .3f), tone = Mix(colour.Shade(.55f), Rgb("3a2a70"), .10f), gloss = Mix(Bright(colour), Rgb("ffffff"), .34f);
    static SKColor Bright(SKColor k) { byte B(byte v) => (byte)Math.Min(255, v * 1.5f + 34); return new(B(k.Red), B(k.Green), B(k.Blue)); }

    /// 'full' is where the lock is widest, 'root' how wide it begins, 'shine' where light lies on it (0: nowhere).
    public void Lock(SKCanvas c, IReadOnlyList<SKPoint> spine, float width, SKColor k, float full = .45f, float root = .5f, float shine = 0, float outline = 1.6f)
    {
        using var curve = Smooth(false, spine);
        using var m = new SKPathMeasure(curve);
        float len = m.Length;
        if (len < 2) return;
        float W(float t) => width / 2 * (t < full ? root + (1 - root) * MathF.Sin(t / full * MathF.PI / 2) : MathF.Pow(MathF.Max(0,
            MathF.Cos((t - full) / (1 - full) * MathF.PI / 2)), .85f));
        SKPoint At(float t, float s) { m.GetPositionAndTangent(t * len, out var p, out var d); float w = W(t) * s; return new(p.X - d.Y * w, p.Y + d.X * w); }
        int n = Math.Clamp((int)(len / 9), 7, 26);
        var l = Enumerable.Range(0, n + 1).Select(i => At(i / (float)n, 1)).ToList();
        var r = Enumerable.Range(0, n + 1).Select(i => At(i / (float)n, -1)).ToList();
        using var shape = Smooth(true, [.. l, .. Enumerable.Reverse(r).Skip(1)]);
        c.Fill(shape, k);

        // The side away from the sun lies in shade, broad at the root and running out towards the tip.
        var sun = Sun(c);
        m.GetPositionAndTangent(len * .4f, out _, out var along);
        float far = -along.Y * sun.X + along.X * sun.Y > 0 ? -1 : 1;
        var edge = far > 0 ? l : r;
        using var shade = Smooth(true, [.. edge, .. Enumerable.Range(0, n).Select(i => { float t = 1 - (i + .5f) / n; return At(t, far * (.15f + .55f * t)); })]);
        c.Fill(shade, k == colour ? tone : k.Shade(.42f));
        if (shine > 0)
        {
            float a = shine + dice.Next(-.03f, .03f), z = a + dice.Next(.09f, .15f);
            using var light = Smooth(true, [At(a, -far * .86f), At(a - .02f, -far * .3f), At(a + .01f, far * .2f), At(z - .05f, far * .18f), At(z + .03f, -far * .12f),
                At(z - .05f, -far * .34f), At(z + .05f, -far * .7f)]);
            c.Fill(light, k == colour ? gloss : Mix(gloss, k, .4f));
        }
        if (width > 16) { using var strand = Smooth(false, [At(.25f, -far * .25f), At(.5f, -far * .2f), At(.82f, -far * .1f)]); c.Ink(strand, line.Alpha(.5f), 1.2f); }
        using var left = Smooth(false, l.Skip(n / 7).ToList());
        c.Ink(left, line, outline * 1.2f, .1f, .5f, .7f);
        using var right = Smooth(false, r.Skip(n / 7).ToList());
        c.Ink(right, line, outline * 1.2f, .1f, .5f, .7f);
    }

    SKPoint On(float x, float y) { var p = turn.Over(x, y); return new(p.X * full, y < -40 ? -40 + (p.Y + 40) * (full * 2 - 1) : p.Y); }
    SKPoint Rim(float x, float y) { var p = turn.At(x, y, -10); return new(p.X * full, y < -40 ? -40 + (p.Y + 40) * (full * 2 - 1) : p.Y); }

    // Root across the crown, a point halfway, the tip, the width. Later ones lie over earlier ones.
    static readonly Dictionary<string, (float Root, float MidX, float MidY, float X, float Y, float Width)[]> Fringes = new()
    {
        ["swept"] = [(18, 55, -42, 49, 28, 19), (6, -56, -40, -50, 32, 20), (18, 48, -46, 38, -3, 21), (4, -50, -44, -41, 4, 23), (16, 36, -52, 25, -12, 20), (6, -38, -50, -25,
            -8, 25), (8, -18, -54, -8, -7, 23), (14, 12, -54, 7, 6, 17)],
        ["part"] = [(2, 56, -40, 50, 34, 20), (-2, -56, -40, -50, 34, 20), (2, 50, -46, 41, 8, 22), (-2, -50, -46, -41, 8, 22), (2, 38, -52, 28, -8, 22), (-2, -38, -52, -28, -8,
            22), (2, 22, -56, 12, -15, 19), (-3, -20, -56, -8, -10, 18)],
        ["spiky"] = [(14, 58, -40, 57, 20, 20), (-8, -58, -42, -58, 22, 21), (12, 49, -50, 45, -5, 25), (-6, -50, -50, -49, 0, 25), (8, 30, -56, 27, -13, 26), (-4, -34, -56,
            -37, -10, 27), (6, 12, -58, 9, -13, 23), (2, -12, -58, -14, -2, 25)],
        ["short"] = [(10, 54, -44, 53, 6, 17), (-10, -54, -46, -53, 8, 17), (8, 44, -52, 42, -16, 20), (-6, -44, -52, -44, -14, 20), (4, 28, -60, 24, -24, 20), (-4, -28, -60,
            -30, -20, 21), (0, 6, -62, 8, -24, 18), (-2, -12, -62, -12, -19, 18)],
        // From a parting on one side over the whole forehead.
        ["side"] = [(34, 58, -38, 53, 34, 26), (34, 52, -56, 47, 0, 24), (30, -58, -44, -56, 34, 28), (30, -52, -56, -54, 10, 34), (32, -34, -64, -44, -3, 36), (34, -10, -68, -27, -12, 36),
            (36, 14, -70, -7, -19, 32)],
        // Untidy, all ways at once.
        ["wisps"] = [(6, 60, -36, 64, 18, 26), (-6, -60, -36, -65, 22, 26), (8, 50, -52, 53, -8, 32), (-6, -48, -54, -47, 8, 32), (6, 30, -60, 34, -20, 34), (-4, -28, -60, -31, -13, 32),
            (4, 10, -62, 18, -7, 30), (0, -6, -62, -9, 4, 24)],
        // One eye stays behind it.
        ["veil"] = [(26, 58, -40, 53, 36, 22), (28, 50, -54, 46, -4, 28), (26, 36, -62, 34, -19, 26), (20, -58, -40, -53, 48, 30), (22, -46, -54, -45, 38, 36), (24, -26, -62, -30, 42, 36),
            (26, -6, -66, -11, 12, 30)],
        // Parted in the middle, the forehead free.
        ["open"] = [(2, 62, -36, 61, 40, 24), (-2, -62, -36, -61, 40, 24), (3, 54, -60, 56, 8, 34), (-3, -54, -60, -56, 10, 34), (4, 36, -74, 46, -22, 30), (-4, -36, -74, -47, -20, 30)],
        // Combed back but for what always falls forward again.
        ["loose"] = [(8, 62, -36, 60, 24, 16), (-6, -62, -36, -60, 28, 16), (12, 24, -76, 17, -15, 13), (14, 38, -72, 35, -2, 15)],
        // Soft waves; their tips turn outwards.
        ["curl"] = [(20, 60, -40, 53, 22, 28), (22, 52, -54, 50, -6, 28), (14, -60, -40, -53, 26, 30), (16, -50, -56, -51, 2, 34), (18, -28, -64, -35, -11, 36), (20, -4, -68, -15, -17, 34),
            (22, 22, -68, 26, -20, 30)],
        ["crest"] = [], ["hime"] = [], ["bowl"] = [], ["tied"] = [], ["bald"] = [],
    };

    /// How far the hair stands off the skull.
    readonly float full = style.Split('-')[1] switch { "wisps" or "curl" => 1.07f, "crest" => 1.03f, "side" or "open" => 1.04f, "short" or "tied" or "loose" => .98f, _ => 1 };
    bool Combed => front is "tied" or "loose" or "crest" or "open";

    // No two locks fall alike.
    (float Root, float MidX, float MidY, float X, float Y, float Width)[] Fringe() =>
        [.. Fringes[front].Select(f => f with { MidX = f.MidX + dice.Next(-2, 2), X = f.X + dice.Next(-3, 3), Y = f.Y + dice.Next(-4, 5), Width = f.Width * dice.Next(.85f,
            1.2f) })];
    SKPoint[] Spine((float Root, float MidX, float MidY, float X, float Y, float Width) f)
    {
        SKPoint[] way = [On(f.Root, -90), On(f.Root + (f.MidX - f.Root) * .62f, -80), On(f.MidX, f.MidY), On(f.X + (f.MidX - f.X) * .35f, f.Y * .5f + f.MidY * .42f), On(f.X, f.Y)];
        float out_ = MathF.Sign(f.X);
        return front == "curl" ? [.. way, On(f.X + out_ * 7, f.Y + 9), On(f.X + out_ * 17, f.Y + 5)] : way;
    }

    /// What the fringe leaves in shadow on the face.
    public void Shadow(SKCanvas c, SKPath face, SKColor k) => c.Inside(face, () =>
    {
        dice = new(seed);
        float lit = -MathF.Sign(Sun(c).X);
        if (front == "bald") return;
        if (front is "hime" or "bowl") { using var s = turn.Shape(true, -60, -60, 60, -60, 58, 4, 52, -2, 26, -5, 0, -6, -26, -5, -52, -2, -58, 4); c.Fill(s, k); return; }
        using var band = turn.Shape(true, -60, -70, 60, -70, 58, -20, 44, -40, 0, Combed ? -49 : -42, -44, -40, -58, -20);
        c.Fill(band, k);
        foreach (var f in Fringe())
        {
            using var s = Smooth(false, [On(f.MidX, f.MidY), On(f.X + (f.MidX - f.X) * .35f, f.Y * .5f + f.MidY * .42f + 6), new(On(f.X, f.Y).X + 3 * lit, f.Y + 8)]);
            c.Ink(s, k, f.Width * 1.1f, .9f, 0, .2f);
        }
    });

    /// All that lies on the skull.
    public void Top(SKCanvas c)
    {
        dice = new(seed);
        if (front == "bald") { Sides(c); return; }
        float high = Combed ? -57 : -44, beside = Combed ? 56 : 50;                          // the hairline
        using var cap = Smooth(true, [Rim(-57, 8), Rim(-61, -14), Rim(-59, -42), Rim(-47, -69), Rim(-26, -87), Rim(3, -94), Rim(32, -87), Rim(52, -68), Rim(62, -41), Rim(61,
            -14), Rim(56, 8), Rim(56, 8),
            On(beside, -8), On(47, -32), On(32, high + 7), On(0, high), On(-32, high + 7), On(-47, -32), On(-beside, -8), Rim(-57, 8)]);
        c.Cel(cap, colour, 9, 2.1f, tone);
        var fringe = Fringe();
        c.Inside(cap, () => Crown(c, Combed));
        if (front is "hime" or "bowl") Blunt(c);
        if (front == "crest") Crest(c);
        foreach (var f in fringe) Lock(c, Spine(f), f.Width, colour, .5f, .34f, .36f, 1.4f);
        Sides(c);
        // One lock never lies down.
        if (front is "wisps" || seed % 3 == 0 && front is "swept" or "part") Lock(c, [Rim(8, -86), Rim(4, -103), Rim(-12, -111), Rim(-27, -104)], 9, colour, .4f, .5f, 0, 1.4f);
    }

    /// Hair that stands up from the forehead like a flame, the middle locks before the outer ones.
    void Crest(SKCanvas c)
    {
        foreach (int s in new[] { -1, 1 }) Lock(c, [On(s * 30, -74), On(s * 56, -50), On(s * 62, -14), On(s * 60, 22)], 24, colour, .5f, .4f, .3f, 1.4f);
        foreach (float x in new[] { -50f, 50, -36, 37, -21, 23, -6, 9 })
        {
            float up = 146 - MathF.Abs(x) * .5f + dice.Next(-9, 9), out_ = x * 1.35f + 9;
            Lock(c, [On(x * .92f, -50 + MathF.Abs(x) * .34f), On(x * 1.04f - 5, -74), new(Rim(x * 1.16f, 0).X - 5, -104), new(Rim(out_, 0).X + 4, -up * .9f), new(Rim(out_, 0).X + 16, -up)],
                dice.Next(28, 36), colour, .42f, .45f, .34f, 1.5f);
        }
        Lock(c, [On(14, -52), On(8, -64), On(-6, -58), On(-16, -36), On(-12, -18)], 12, colour, .5f, .3f, 0, 1.4f);
    }

    // Combed lines, and a ring of light across them.
    void Crown(SKCanvas c, bool tied)
    {
        float part = front is "part" or "hime" ? 0 : 12;
        for (int i = 0; i < 11; i++)
        {
            float x = -60 + i * 12 + dice.Next(-2, 2);
            using var s = tied ? Smooth(false, [On(x * .95f, -36), On(x * .8f, -62), Rim(x * .25f + 4, -92)]) : Smooth(false, [Rim(part, -97), On(part + (x - part) * .6f, -80),
                On(x, -48), On(x * 1.08f, -6)]);
            c.Ink(s, line.Alpha(.55f), 1.7f, .2f, 0, .4f);
        }
        if (!tied && front != "short" || front == "crest") return;
        for (int i = 0; i < 12; i++)
        {
            float x = -52 + i * 9.4f, y = (tied ? -77 : -66) + x * x * .006f, l = dice.Next(5, 11);
            using var s = Smooth(false, [On(x * .9f, y - l * .6f), On(x * .98f, y + l)]);
            c.Ink(s, gloss.Alpha(tied ? .7f : 1), dice.Next(3, 6));
        }
    }

    /// A fringe cut straight above the eyes, in locks of all widths; as a bowl it is round and in few broad ones.
    void Blunt(SKCanvas c)
    {
        bool bowl = front == "bowl";
        var locks = new List<(float X, float Wide)>();
        for (float from = -57, wide; from < 50; from += wide) locks.Add((from + (wide = bowl ? dice.Next(18, 27) : dice.Next(8, 20)) / 2, wide / 2 + .8f));
        foreach (var (x, w) in locks.OrderByDescending(lock_ => MathF.Abs(lock_.X)))
        {
            float y = (bowl ? -22 + x * x * .0105f : -9 + x * x * .0016f) + dice.Next(-1.6f, 1.6f), shine = dice.Next(-3, 3), cut = bowl ? 5 : 2;
            using var p = Smooth(true, [On(x * .2f, -92), On(x * .2f, -92), On((x + w) * .92f, -60), On(x + w, -34), On(x + w * .8f, y), On(x + w * .8f, y), On(x, y + cut),
                On(x - w * .8f, y), On(x - w * .8f, y), On(x - w, -34), On((x - w) * .92f, -60)]);
            c.Cel(p, colour, 3.2f, 1.4f, tone);
            using var light = Smooth(true, [On(x - w * .7f, -53 + shine), On(x + w * .5f, -54 + shine), On(x + w * .6f, -42 + shine), On(x + w * .1f, -38), On(x - w * .2f, -43),
                On(x - w * .6f, -35 - shine)]);
            c.Fill(light, gloss);
        }
    }

    /// Locks beside the face: short, chest (over the shoulder), curls, one braid or two, or none.
    void Sides(SKCanvas c)
    {
        switch (side)
        {
            case "none": return;
            case "braid": Braid(c, 1); Lock(c, [On(-44, -66), On(-58, -34), On(-58, 4), On(-54, 52)], 18, colour, .45f, .3f, .22f, 1.4f); return;
            case "braids": Braid(c, -1); Braid(c, 1); return;
            case "curls":
                foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 2; i++)
                    Lock(c, [On(s * 46, -62), On(s * 60, -30), On(s * (55 + i * 8), 12), On(s * (70 + i * 6), 48), On(s * (54 + i * 8), 84), On(s * (70 + i * 4), 112 - i * 26), On(s * (58 + i * 10), 128 - i * 30)],
                        20 - i * 4, colour, .55f, .35f, .22f, 1.4f);
                return;
        }
        float len = side == "chest" ? 150 : 62, wide = side == "chest" ? 23 : 19;
        foreach (int s in new[] { -1, 1 })
        {
            // Blunt fringes hang down straight, others bend in towards the chin.
            float inward = front == "hime" ? 0 : 8;
            Lock(c, [On(s * 44, -66), On(s * 57, -34), On(s * 57, 4), On(s * (58 - inward * .4f), len * .55f), On(s * (52 - inward), len)], wide, colour, .45f, .3f, .22f, 1.4f);
            Lock(c, [On(s * 52, -52), On(s * 60, -14), On(s * 61, len * .34f), On(s * 66, len * .78f)], 12, colour, .4f, .3f, 0, 1.4f);
        }
    }

    /// A plait over the shoulder.
    void Braid(SKCanvas c, int s)
    {
        Lock(c, [On(s * 40, -68), On(s * 58, -34), On(s * 60, 6), On(s * 60, 44)], 24, colour, .5f, .3f, .22f, 1.4f);
        using var way = Smooth(false, [On(s * 59, 30), On(s * 66, 72), On(s * 62, 118), On(s * 52, 168)]);
        using var m = new SKPathMeasure(way);
        Lock(c, [On(s * 54, 158), On(s * 54, 178), On(s * 47, 200)], 21, colour, .4f, .5f, 0, 1.4f);
        for (int i = 7; i >= 0; i--) foreach (int side in new[] { -1, 1 })
        {
            m.GetPositionAndTangent(m.Length * (i + (side < 0 ? .5f : 0)) / 7.6f, out var p, out _);
            float r = 14.5f - i * .7f;
            using var loop = Smooth(true, [new(p.X - side * r * .5f, p.Y + r * .75f), new(p.X - side * r * .5f, p.Y + r * .75f), new(p.X + side * r * .45f, p.Y + r * .4f), new(p.X + side * r, p.Y - r * .35f),
                new(p.X + side * r * .5f, p.Y - r * .85f), new(p.X - side * r * .35f, p.Y - r * .3f)]);
            c.Cel(loop, colour, 4, 1.4f, tone);
        }
        m.GetPositionAndTangent(m.Length * .97f, out var end, out _);
        using var tie = Oval(end.X, end.Y, 9, 5);
        c.Cel(tie, Rgb("e8b84c"), 3, 1.4f);
    }
}
