namespace Artist.Pictures;

/// Hair is drawn lock by lock: a strip along a curve, widest near its middle, ending in a point.
/// Points are head units (x across, y down); front locks lie on the skull, back locks behind it.
public class Hair(Turn turn, SKColor colour, string style, Dice dice)
{
    readonly string back = style.Split('-')[0], front = style.Split('-')[1], side = (style + "-none").Split('-')[2];

    // ---- one lock ----
    public void Lock(SKCanvas c, IReadOnlyList<SKPoint> spine, float width, SKColor k, float full = .45f, float root = .5f, float shineAt = .3f, float line = 1.5f)
    {
        using var curve = Smooth(false, spine); using var m = new SKPathMeasure(curve); float len = m.Length; if (len < 2) return;
        float W(float t) => width / 2 * (t < full ? root + (1 - root) * MathF.Sin(t / full * MathF.PI / 2) : MathF.Pow(MathF.Max(0,
            MathF.Cos((t - full) / (1 - full) * MathF.PI / 2)), .8f));
        SKPoint At(float t, float side) { m.GetPositionAndTangent(t * len, out var p, out var d); float w = W(t) * side; return new(p.X - d.Y * w, p.Y + d.X * w); }
        int n = Math.Clamp((int)(len / 7), 8, 40);
        var l = Enumerable.Range(0, n + 1).Select(i => At(i / (float)n, 1)).ToList();
        var r = Enumerable.Range(0, n + 1).Select(i => At(i / (float)n, -1)).ToList();
        using var shape = Smooth(true, [.. l, .. Enumerable.Reverse(r).Skip(1)]);
        c.Fill(shape, SKShader.CreateLinearGradient(spine[0], spine[^1], [k.Shade(.18f), k, k.Light(.10f), k.Shade(.10f), k.Shade(.40f)], [0, .2f, .36f, .62f, 1],
            SKShaderTileMode.Clamp));
        c.Inside(shape, () =>
        {
            using var dark = Smooth(false, Enumerable.Range(2, n - 1).Select(i => At(i / (float)n, .95f)).ToList());
            c.Ink(dark, k.Shade(.75f).Alpha(.5f), width * .34f, 0, 0, .6f);
            if (shineAt > 0) for (int s = 0; s < 3; s++)
            {
                float x = -.55f + s * .42f, from = shineAt + dice.Next(-.05f, .05f), to = from + dice.Next(.12f, .22f);
                using var gloss = Smooth(false, [At(from, x), At((from + to) / 2, x), At(to, x)]);
                c.Ink(gloss, k.Light(.62f).Alpha(.62f), width * dice.Next(.09f, .17f));
            }
            if (shineAt > 0)
            {
                using var strand = Smooth(false, Enumerable.Range(1, 5).Select(i => At(.2f + i * .14f, .1f)).ToList());
                c.Ink(strand, k.Line().Alpha(.35f), 1.1f);
            }
        });
        using var left = Smooth(false, l.Skip(n / 6).ToList()); c.Ink(left, k.Line(), line * 1.25f, 0, .5f, .8f);
        using var right = Smooth(false, r.Skip(n / 6).ToList()); c.Ink(right, k.Line(), line, 0, .5f, .8f);
    }

    SKPoint Front(float x, float y) => turn.At(x, y, 56 * MathF.Sqrt(MathF.Max(0, 1 - x * x / 4400)) * (y < -50 ? MathF.Max(.2f, 1 - (-50 - y) / 60) : 1));
    SKPoint Rear(float x, float y) => turn.At(x, y, -30);
    void Behind(SKCanvas c, float width, float root, params float[] xy) => Lock(c, Enumerable.Range(0, xy.Length / 2).Select(i => Rear(xy[2 * i],
        xy[2 * i + 1])).ToList(), width, colour.Shade(.22f), .4f, root, .12f);

    // ---- behind the head ----
    public void Back(SKCanvas c)
    {
        switch (back)
        {
            case "long": case "flow":
                float wind = back == "flow" ? 70 : 12;
                for (int i = 0; i < 11; i++)
                {
                    float x = (i % 2 == 0 ? 1 : -1) * (60 - i * 5.2f), len = 250 + dice.Next(-34, 30) - MathF.Abs(x) * .5f;
                    Behind(c, 46, .6f, x * .42f, -74, x * .92f, -50, x * 1.08f, 0, x * 1.12f + wind * .05f, 70, x * 1.25f + wind * .5f, 160,
                        x * 1.3f + wind + dice.Next(-14, 14), len);
                }
                break;
            case "tail":
                for (int i = 0; i < 10; i++)
                {
                    float a = dice.Next(-44, 44) * (1 - i * .05f), w = dice.Next(24, 50);
                    Behind(c, w, .3f, 30, -80, 78, -106 + a * .3f, 112 + a * .35f, -50, 104 + a * .6f, 50, 130 + a * .8f, 140, 106 + a * 1.2f,
                        236 - MathF.Abs(a) * 1.3f + dice.Next(-12, 12));
                }
                break;
            case "twin":
                foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 8; i++)
                {
                    float a = dice.Next(-32, 32), w = dice.Next(20, 42);
                    Behind(c, w, .3f, s * 48, -58, s * (86 + a * .2f), -66 + a * .3f, s * (110 + a * .5f), 10, s * (102 + a * .8f), 90, s * (126 + a),
                        182 - MathF.Abs(a) + dice.Next(-10, 10));
                }
                break;
            case "bun":
                using (var b = Oval(Rear(0, 0).X + 6, -106, 35, 29)) c.Form(b, colour.Shade(.1f), 1.8f, 12);
                for (int i = 0; i < 5; i++)
                {
                    float x = Rear(0, 0).X + 6;
                    using var s = Curve(x - 32 + i * 4, -112 + i * 5, x - 4 + i * 3, -128 + i * 9, x + 30, -104 + i * 4);
                    c.Ink(s, colour.Line().Alpha(.5f), 1.4f);
                }
                break;
            case "knot":
                for (int i = 0; i < 5; i++) Behind(c, 19, .5f, 4, -92, 14 + i * 3, -118 - i * 2, 34 + i * 5, -128 + i * 5, 54 + i * 4, -112 + i * 11);
                break;
            case "wild":                                                               // spikes are widest at the root, or they look like leaves
                (float x, float y, float tx, float ty, float w)[] spikes = [(30, 34, 66, 118, 50), (40, 14, 98, 92, 54), (44, -6, 128, 46, 54), (46, -28, 138, -10,
                    54), (44, -50, 128, -62, 52), (36, -70, 102, -104, 48), (20, -84, 58, -132, 44), (2, -88, 10, -140, 40)];
                foreach (var p in spikes) foreach (int s in new[] { -1, 1 })
                {
                    float k = dice.Next(.9f, 1.08f), sag = 10 + MathF.Abs(p.tx) * .08f;
                    Lock(c, [Rear(s * p.x * .3f, p.y * .6f), Rear(s * (p.x + p.tx) * .46f, (p.y + p.ty) * .46f - sag * .6f), Rear(s * p.tx * k, p.ty * k + sag)], p.w,
                        colour.Shade(.18f), .3f, .95f, 0);
                }
                break;
            case "bob":
                for (int i = 0; i < 9; i++)
                {
                    float x = (i % 2 == 0 ? 1 : -1) * (66 - i * 7);
                    Behind(c, 40, .7f, x * .8f, -50, x * 1.1f, 0, x * 1.05f, 44, x * .84f, 78 + dice.Next(-5, 6));
                }
                break;
            case "crop":
                for (int i = 0; i < 9; i++)
                {
                    float x = (i % 2 == 0 ? 1 : -1) * (62 - i * 7);
                    Behind(c, 26, .7f, x * .6f, -50, x * .96f, -4, x * .86f, 42 + dice.Next(-6, 10));
                }
                break;
        }
    }

    // ---- on the head ----
    static readonly Dictionary<string, (float root, float x, float y, float width)[]> Fringes = new()
    {
        ["swept"] = [(16, 55, 30, 20), (16, 44, 8, 21), (16, -56, 34, 20), (16, -50, 10, 22), (16, -36, -3, 24), (16, 30, -6, 19), (16, -18, -12, 23), (16, -2, -17,
            15), (16, 19, -22, 11)],
        ["part"] = [(0, 56, 40, 21), (0, -56, 40, 21), (0, 49, 10, 22), (0, -49, 10, 22), (0, 36, -12, 20), (0, -36, -12, 20), (0, 20, -26, 15), (0, -20, -26, 15)],
        ["spiky"] = [(8, 58, 20, 19), (8, -58, 22, 19), (8, 48, -4, 21), (8, -50, 2, 22), (8, -34, -10, 23), (8, 33, -14, 20), (8, -16, -6, 19), (8, 16, -20, 16), (8,
            2, -12, 15)],
        ["short"] = [(-12, 54, 6, 19), (-12, -55, 4, 19), (-12, 46, -16, 20), (-12, -46, -18, 17), (-12, 32, -26, 20), (-12, -30, -28, 15), (-12, 14, -28, 19), (-12,
            -6, -32, 14)],
    };

    public void Shadow(SKCanvas c, SKPath face, SKColor k) => c.Inside(face, () =>
    {
        if (Fringes.TryGetValue(front, out var locks)) foreach (var f in locks)
        {
            using var s = Smooth(false, [Front(f.root, -80), Front(f.root + (f.x - f.root) * .9f, -40), Front(f.x + 1, f.y + 8)]);
            c.Ink(s, k, f.width * 1.15f, .8f, 0, .3f);
        }
        else
        {
            using var s = Smooth(true, [Front(-58, -70), Front(58, -70), Front(56, front == "hime" ? 0 : -44), Front(0, front == "hime" ? -4 : -52), Front(-56,
                front == "hime" ? 0 : -44)]);
            c.Fill(s, k, 1);
        }
    });

    public void Top(SKCanvas c)
    {
        float part = front == "part" ? 0 : 14; bool tied = front == "tied";
        SKPoint S(float x, float y) => turn.At(x, y, 0);
        using var cap = Smooth(true, [S(-56, 2), S(-62, -28), S(-55, -68), S(-28, -93), S(4, -99), S(34, -91), S(56, -66), S(62, -28), S(56, 2), S(56, 2), Front(51,
            -20), Front(44, -44), .. tied ? [Front(0, -58)] : new[] { Front(part + 13, -62), Front(part, -86), Front(part, -86), Front(part - 13, -62) }, Front(-44,
            -44), Front(-51, -20), S(-56, 2)]);
        c.Stroke(cap, colour.Line(), 2f); c.Fill(cap, Fade(-30, -100, 30, 10, colour.Light(.18f), colour, colour.Shade(.35f)));
        c.Inside(cap, () =>
        {
            for (int i = 0; i < 17; i++)
            {
                float x = -64 + i * 8;
                using var s = tied ? Smooth(false, [Front(x * .95f, -40), Front(x * .8f, -66), Front(x * .3f + 4, -98)]) : Smooth(false, [Front(part, -97),
                    Front(part + (x - part) * .55f, -86), Front(x, -54), Front(x * 1.08f, -10)]);
                c.Ink(s, colour.Line().Alpha(.34f), 1.5f);
                if (tied)
                {
                    using var g = Smooth(false, [Front(x * .92f + 3, -60), Front(x * .74f + 3, -76)]);
                    c.Ink(g, colour.Light(.6f).Alpha(.5f), dice.Next(2, 4.5f));
                }
            }
        });
        if (front == "hime") Blunt(c);
        if (Fringes.TryGetValue(front, out var locks)) foreach (var f in locks) Fringe(c, f.root, f.x, f.y, f.width);
        Sides(c);
    }

    void Fringe(SKCanvas c, float root, float x, float y, float width)
    {
        float s = MathF.Sign(x - root + .01f), b = 5 + dice.Next(-1.5f, 1.5f); y += dice.Next(-2, 2);
        Lock(c, [Front(root, -95), Front(root + (x - root) * .52f + s * b * .6f, -80), Front(root + (x - root) * .90f + s * b, -48), Front(x + s * b * .5f,
            (y - 48) / 2 + 4), Front(x - s * 1.5f, y)], width, colour, .5f, .3f, .34f, 1.3f);
    }

    /// A fringe cut straight above the eyes.
    void Blunt(SKCanvas c)
    {
        using var p = Smooth(true, [Front(-52, -8), Front(-52, -8), Front(-57, -44), Front(-40, -78), Front(4, -96), Front(42, -78), Front(57, -44), Front(52, -8),
            Front(52, -8), Front(26, -10.5f), Front(0, -11.5f), Front(-26, -10.5f)]);
        c.Form(p, colour, 1.4f, 9, .5f);
        c.Inside(p, () =>
        {
            for (int i = 0; i < 15; i++)
            {
                float x = -56 + i * 8 + dice.Next(-2, 2);
                using var s = Smooth(false, [Front(x * .25f + 4, -94), Front(x * .85f, -60), Front(x, -6)]);
                c.Ink(s, colour.Line().Alpha(.55f), 1.4f, 0, .8f, .9f);
            }
            for (int i = 0; i < 26; i++)
            {
                float x = -52 + i * 4.2f, y = -58 + dice.Next(-7, 3) + x * x * .004f;
                using var s = Smooth(false, [Front(x * .94f, y), Front(x, y + dice.Next(9, 24))]);
                c.Ink(s, colour.Light(.5f).Alpha(.42f), dice.Next(3, 6.5f));
            }
        });
    }

    /// Locks beside the face: short, chest (over the shoulder) or none.
    void Sides(SKCanvas c)
    {
        if (side == "none") return; float len = side == "chest" ? 172 : 58;
        foreach (int s in new[] { -1, 1 })
        {
            Lock(c, [Front(s * 48, -62), Front(s * 61, -20), Front(s * 57, len * .35f), Front(s * 64, len * .7f), Front(s * 54, len)], side == "chest" ? 24 : 19,
                colour, .4f, .3f, .2f, 1.3f);
            Lock(c, [Front(s * 54, -50), Front(s * 64, -10), Front(s * 62, len * .3f), Front(s * 70, len * .74f)], 13, colour, .4f, .3f, 0, 1.3f);
        }
    }
}
