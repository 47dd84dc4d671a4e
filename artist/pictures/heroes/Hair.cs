namespace Artist.Pictures;

/// Hair is drawn lock by lock: a strip along a curve, widest near its middle, ending in a point.
/// Points are head units (x across, y down); front locks lie on the skull, back locks behind it.
public partial class Hair(Turn turn, SKColor colour, string style, int seed)
{
    Dice dice = new(seed);                                                                // every drawing of a head begins anew, so that faces can be changed
    readonly string back = style.Split('-')[0], front = style.Split('-')[1], side = (style + "-none").Split('-')[2];
    readonly SKColor line = Mix(colour.Shade().Shade(.55f), Rgb("20142c"), .34f), tone = Mix(colour.Shade(.5f), Rgb("3a2a70"), .10f), gloss = Mix(Mix(Bright(colour), Rgb("ffffff"), .28f), Rgb("a8a0ff"), .12f);
    static SKColor Bright(SKColor k) { byte B(byte v) => (byte)Math.Min(255, v * 1.45f + 40); return new(B(k.Red), B(k.Green), B(k.Blue)); }

    SKPoint On(float x, float y) { var p = turn.Over(x, y); return new(p.X * full, y < -40 ? -40 + (p.Y + 40) * (full * 2 - 1) : p.Y); }
    SKPoint Rim(float x, float y)
    {
        var p = turn.At(x, y, -10);
        // No fringe hides the far temple of those who comb it back.
        return new((Combed && x < 0 ? MathF.Min(p.X, x * .93f) : p.X) * full, y < -40 ? -40 + (p.Y + 40) * (full * 2 - 1) : p.Y);
    }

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
        // Combed back but for what always falls forward again.
        ["loose"] = [(8, 62, -36, 60, 24, 16), (-6, -62, -36, -60, 28, 16), (12, 24, -76, 17, -15, 13), (14, 38, -72, 35, -2, 15)],
        // Soft waves; their tips turn outwards.
        ["curl"] = [(20, 60, -40, 53, 22, 28), (22, 52, -54, 50, -6, 28), (14, -60, -40, -53, 26, 30), (16, -50, -56, -51, 2, 34), (18, -28, -64, -35, -11, 36), (20, -4, -68, -15, -17, 34),
            (22, 22, -68, 26, -20, 30)],
        ["open"] = [], ["crest"] = [], ["hime"] = [], ["bowl"] = [], ["tied"] = [], ["bald"] = [],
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
        // Inside the outline of the skull, or the crown frays.
        float x = f.Root + (f.MidX - f.Root) * .62f;
        SKPoint[] way = [On(f.Root, -85), On(x, x * x * .0088f + f.Width * .32f + MathF.Max(0, f.Width - 22) * .4f - 96), On(f.MidX, f.MidY), On(f.X + (f.MidX - f.X) * .35f, f.Y * .5f + f.MidY * .42f), On(f.X, f.Y)];
        float out_ = MathF.Sign(f.X);
        return front == "curl" ? [.. way, On(f.X + out_ * 2, f.Y + 9), On(f.X + out_ * 9, f.Y + 17)] : way;
    }

    /// What the fringe leaves in shadow on the face.
    public void Shadow(SKCanvas c, SKPath face, SKColor k) => c.Inside(face, () =>
    {
        dice = new(seed);
        float lit = -MathF.Sign(Sun(c).X);
        if (front == "bald") return;
        if (front is "hime" or "bowl")
        {
            float up = front == "bowl" ? -7 : 0;
            using var s = turn.Shape(true, -60, -60, 60, -60, 58, 8, 50, 0, 26, -4 + up * .6f, 0, -5 + up, -26, -4 + up * .6f, -50, 0, -58, 8);
            c.Fill(s, k);
            return;
        }
        using var band = turn.Shape(true, -60, -70, 60, -70, 58, -20, 44, -40, 0, Combed ? -49 : -42, -44, -40, -58, -20);
        c.Fill(band, k);
        foreach (var f in Fringe())
        {
            using var s = Smooth(false, [On(f.MidX, f.MidY), On(f.X + (f.MidX - f.X) * .35f, f.Y * .5f + f.MidY * .42f + 6), new(On(f.X, f.Y).X + 3 * lit, f.Y + 8)]);
            c.Ink(s, k, f.Width * 1.1f, .9f, 0, .2f);
        }
    });

    /// All that lies on the skull; a crown goes under the locks beside the face.
    public void Top(SKCanvas c, Action crown)
    {
        dice = new(seed);
        if (front == "bald") { Sides(c); return; }
        float high = front == "open" ? -57 : Combed ? -51 : -44, beside = Combed ? 56 : 50;    // the hairline
        SKPoint[] rim = [Rim(-57, 8), Rim(-61, -14), Rim(-59, -42), Rim(-47, -69), Rim(-26, -87), Rim(3, -94), Rim(32, -87), Rim(52, -68), Rim(62, -41), Rim(61, -14), Rim(56, 8)];
        SKPoint[] hairline = [new(MathF.Max(On(-beside, -8).X, Combed ? -49 : -99), -8), On(-47, -32), On(-32, high + 7), On(0, high), On(32, high + 7), On(47, -32), On(beside, -8)];
        using var cap = Smooth(true, [.. rim, rim[^1], .. hairline.Reverse(), rim[0]]);
        c.Cel(cap, colour, 9, 0, tone);
        using (var edge = Smooth(false, rim)) c.Stroke(edge, line, 1.5f);
        var fringe = Fringe();
        c.Inside(cap, () => Crown(c, Combed && front != "open"));
        if (front is "hime" or "bowl") Blunt(c);
        if (front is "tied" or "loose") c.Inside(cap, () => Comb(c));
        if (front == "crest")
        {
            SKPoint low = On(-50, 60), far = On(50, 60);
            using var above = Smooth(true, [low, low, .. hairline, far, far, new(190, 60), new(190, 60), new(190, -230), new(190, -230), new(-190, -230), new(-190, -230), new(-190, 60), new(-190, 60)]);
            c.Inside(above, () => Crest(c));
            Lock(c, [On(10, -54), On(2, -62), On(-11, -52), On(-17, -34), On(-12, -16)], 12, colour, .45f, .3f, 0, 1.4f);
        }
        foreach (var f in fringe) Lock(c, Spine(f), f.Width, colour, .5f, .34f, .36f, 1.4f);
        if (front == "open") Curtains(c);
        // The skull is round: light rests on its upper side.
        var sun = Sun(c);
        using (var lit = Oval(0, -58, 62, 40)) c.Fill(lit, Glow(turn.Over(0, 0).X + sun.X * 30, -66, 36, gloss.Alpha(.20f), gloss.Alpha(.08f), gloss.Alpha(0)));
        crown();
        Sides(c);
        // One lock never lies down.
        if (front is "wisps" || seed % 3 == 0 && front is "swept" or "part") Lock(c, [Rim(8, -86), Rim(4, -103), Rim(-12, -111), Rim(-27, -104)], 9, colour, .4f, .5f, 0, 1.4f);
    }

    /// Hair that stands up from the forehead like a flame, the middle locks before the outer ones, and falls over the temples.
    void Crest(SKCanvas c)
    {
        foreach (float x in new[] { -50f, 50, -36, 37, -21, 23, -6, 9 })
        {
            float up = 146 - MathF.Abs(x) * .5f + dice.Next(-9, 9), out_ = x * 1.35f + 9;
            Lock(c, [On(x * .92f, -50 + MathF.Abs(x) * .34f), On(x * 1.04f - 5, -74), new(Rim(x * 1.16f, 0).X - 5, -104), new(Rim(out_, 0).X + 4, -up * .9f), new(Rim(out_, 0).X + 16, -up)],
                dice.Next(30, 38), colour, .36f, .8f - MathF.Abs(x) * .008f, .34f, 1.4f, cut: true);
        }
        foreach (int s in new[] { -1, 1 }) Lock(c, [On(s * 30, -74), On(s * 56, -50), On(s * 62, -14), On(s * 60, 22)], 24, colour, .5f, .4f, .3f, 1.4f);
    }

    /// From a parting in the middle hair falls in arches to both sides; the forehead stays free.
    void Curtains(SKCanvas c)
    {
        float[][] ways =
        [
            [-91, 30, -87, 58, -52, 62, -8, 60, 42], [-83, 28, -83, 55, -52, 59, -12, 57, 27], [-75, 26, -78, 51, -52, 56, -16, 55, 11],
            [-67, 23, -73, 46, -52, 52, -24, 51, -3], [-60, 18, -67, 38, -54, 47, -33, 47, -14],
        ];
        foreach (var (i, w) in ways.Index()) foreach (int s in new[] { -1, 1 })
            Lock(c, [On(-s * 2, w[0] - 2), On(s * w[1], w[2]), On(s * w[3], w[4]), On(s * w[5], w[6] + dice.Next(-3, 3)), On(s * w[7], w[8] + dice.Next(-4, 4))], 32 - i * 3, colour, .5f, .12f, .34f, 1.4f, cut: true);
    }

    /// Hair combed back begins softly at the hairline and runs to the crown.
    void Comb(SKCanvas c)
    {
        foreach (float x in new[] { -55f, 55, -46, 46, -36, 36, -25, 25, -14, 14, -4, 5 })
        {
            float y = -46 + x * x * .0105f;
            Lock(c, [On(x * .97f, y + 3), On(x * .95f, y - 12), On(x * .74f, -74 + MathF.Abs(x) * .16f), Rim(x * .3f + 5, -93)], dice.Next(17, 23), colour, .36f, .86f, .40f, 1, cut: true);
        }
    }

    // Combed lines, and a ring of light across them.
    void Crown(SKCanvas c, bool tied)
    {
        float part = front is "part" or "hime" or "open" ? 0 : 12;
        for (int i = 0; i < 11; i++)
        {
            float x = -60 + i * 12 + dice.Next(-2, 2);
            using var s = tied ? Smooth(false, [On(x * .95f, -36), On(x * .8f, -62), Rim(x * .25f + 4, -92)]) : Smooth(false, [Rim(part, -97), On(part + (x - part) * .6f, -80),
                On(x, -48), On(x * 1.08f, -6)]);
            c.Ink(s, line.Alpha(.36f), 1.5f, .2f, 0, .4f);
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
            using var p = Smooth(true, [On(x * .2f, -93), On(x * .2f, -93), On((x + w) * .66f, -84), On((x + w) * .93f, -64), On(x + w, -36), On(x + w * .84f, y), On(x + w * .84f, y), On(x, y + cut),
                On(x - w * .84f, y), On(x - w * .84f, y), On(x - w, -36), On((x - w) * .93f, -64), On((x - w) * .66f, -84)]);
            c.Fill(p, Fade(0, -92, 0, y, colour.Shade(.34f), colour, colour, Mix(colour, gloss, .24f)));
            using var shade = Smooth(true, [On(x * .2f + 1, -90), On((x + w * .45f) * .93f, -62), On(x + w * .5f, -34), On(x + w * .66f, y), On(x + w, y), On(x + w, -34),
                On((x + w) * .93f, -64), On((x + w) * .66f, -84)]);
            c.Inside(p, () => c.Fill(shade, tone.Alpha(.8f)));
            int lights = w > 8 ? 5 : 3;
            for (int i = 0; i < lights; i++)
            {
                float at = x + w * (.34f - 1.1f * i / lights), long_ = 7 + 6 * ((i + locks.Count) % 2) + shine - i;
                using var light = Smooth(false, [On(at * .96f, -51 - long_ * .7f), On(at, -46), On(at, -42 + long_)]);
                c.Ink(light, gloss, w * 1.15f / lights);
            }
            c.Stroke(p, line, 1);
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
                {
                    SKPoint P(float x, float y) => On(s * (x + i * 8), y > 0 ? y * (1 - i * .2f) : y);
                    Lock(c, [On(s * 46, -62), On(s * 60, -30), P(55, 12), P(69, 48), P(55, 86), P(66, 118), P(62, 140), P(52, 150)], 20 - i * 4, colour, .55f, .35f, .22f, 1.4f);
                }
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
        Lock(c, [On(s * 54, 154), On(s * 55, 178), On(s * 47, 204)], 23, colour, .4f, .5f, .3f, 1.4f);
        using (var core = Strip(way, t => 24 - 9 * t)) c.Cel(core, tone, 3, 1.2f);
        // Strand over strand, from the outside to the middle.
        for (int i = 8; i >= 0; i--) foreach (int side in new[] { -1, 1 })
        {
            m.GetPositionAndTangent(m.Length * (i + (side < 0 ? .5f : 0)) / 8.8f, out var p, out _);
            float r = 16 - i * .75f;
            using var loop = Smooth(true, [new(p.X - side * r * .42f, p.Y + r * .78f), new(p.X - side * r * .42f, p.Y + r * .78f), new(p.X + side * r * .42f, p.Y + r * .62f),
                new(p.X + side * r * .98f, p.Y - r * .10f), new(p.X + side * r * .78f, p.Y - r * .80f), new(p.X + side * r * .18f, p.Y - r * .72f), new(p.X - side * r * .2f, p.Y - r * .1f)]);
            c.Cel(loop, colour, 3.4f, 1.1f, tone);
            c.Ink(gloss.Alpha(.8f), 2.2f, p.X + side * r * .62f, p.Y - r * .5f, p.X + side * r * .44f, p.Y, p.X + side * r * .05f, p.Y + r * .4f);
        }
        m.GetPositionAndTangent(m.Length * .97f, out var end, out _);
        using var tie = Oval(end.X, end.Y, 9, 5);
        c.Cel(tie, Rgb("e8b84c"), 3, 1.4f);
    }
}
