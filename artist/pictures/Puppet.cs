namespace Artist.Pictures;

/// A pose: lean, bob, near and far arm (shoulder, elbow), near and far leg (hip, knee), weapon angle, whole-body turn, shift. Degrees and pixels; 0 hangs down, 90 points ahead.
public record struct Pose(float Lean, float Bob, float A1, float A2, float B1, float B2, float L1, float L2, float K1, float K2, float Wp, float Turn = 0,
    float Shift = 0)
{
    public static Pose Mix(Pose a, Pose b, float t)
    {
        t = t * t * (3 - 2 * t); float M(float x, float y) => x + (y - x) * t;
        return new(M(a.Lean, b.Lean), M(a.Bob, b.Bob), M(a.A1, b.A1), M(a.A2, b.A2), M(a.B1, b.B1), M(a.B2, b.B2), M(a.L1, b.L1), M(a.L2, b.L2), M(a.K1, b.K1),
            M(a.K2, b.K2), M(a.Wp, b.Wp), M(a.Turn, b.Turn), M(a.Shift, b.Shift));
    }
}

/// The battle figure of a hero, looking left: the illustration's head, cloth colours and weapon on a small jointed body.
public class Puppet
{
    public const int W = 480, H = 600, X = W / 2, Y = H / 2 + 167;                        // the feet
    readonly Hero h; readonly SKImage back; readonly Dictionary<string, SKImage> heads = []; readonly Figure figure; readonly float size, wide;
    const float HeadSize = .50f; const int Box = 420;

    public Puppet(Hero hero)
    {
        h = hero;
        figure = new(h, 26);
        (size, wide) = h.Figure switch { "giant" => (1.08f, 1.35f), "child" => (.84f, .95f), "man" => (1.04f, 1.15f), "youth" => (1, 1.05f), _ => (.97f, 1) };
        back = Part(c => figure.HairBehind(c)); foreach (var m in new[] { "normal", "close", "anger", "lose" }) heads[m] = Part(c => figure.Head(c, m));
    }
    static SKImage Part(Action<SKCanvas> draw) => Brush.Draw(Box, Box, c => { c.Translate(Box / 2, Box * .42f); c.Scale(.8f); draw(c); }, 1.5f);

    public void Draw(SKCanvas c, Pose p, string mood = "normal")
    {
        c.Save(); c.Translate(X + p.Shift, Y); c.Scale(size * 1.12f);
        if (p.Turn != 0) { c.Translate(-96 * MathF.Sin(p.Turn * MathF.PI / 180), -30 * p.Turn / 90); c.RotateDegrees(p.Turn); }
        SKPoint hip = new(0, -62 + p.Bob * .6f), neck = Out(hip, 180 - p.Lean * -1, 46), head = Out(neck, 180 + p.Lean * .5f, 31);
        bool bare = h.Has("bare"), coat = h.Has("coat");
        SKColor cloth = bare ? h.Skin : coat ? h.Second : h.Main, low = h.Robe == "gown" ? h.Main : h.Second;
        Image(c, back, head, p.Lean * .6f);
        Arm(c, neck, p.B1, p.B2, cloth.Shade(.22f), null);
        Leg(c, hip, p.K1, p.K2, low.Shade(.3f)); Leg(c, hip, p.L1, p.L2, low);
        if (h.Robe != "hakama") Skirt(c, hip, p, h.Main);
        using (var body = Strip(t => (37 - 6 * MathF.Sin(t * 3.1f)) * wide, hip.X, hip.Y + 6, (hip.X + neck.X) / 2, (hip.Y + neck.Y) / 2, neck.X, neck.Y - 1))
        {
            c.Cel(body, cloth, 6.4f, 2.4f);
            c.Inside(body, () =>
            {
                if (!bare) c.Ink(h.Trim, 7, neck.X - 14, neck.Y - 6, neck.X - 10, neck.Y + 20, hip.X + 8, hip.Y - 8);
                if (h.Has("plates")) for (int i = 0; i < 4; i++) c.Ink(i % 2 == 0 ? h.Trim : h.Second.Light(.3f), 4, hip.X - 30, hip.Y - 10 - i * 10, hip.X + 30,
                    hip.Y - 10 - i * 10);
            });
        }
        using (var sash = Strip(t => 12, hip.X - 19 * wide, hip.Y - 4, hip.X, hip.Y - 2, hip.X + 19 * wide, hip.Y - 4)) c.Cel(sash, h.Trim, 3.2f, 2);
        if (h.Has("scarf"))
        {
            using var tail = Strip(t => 15 - 6 * t, neck.X, neck.Y - 2, neck.X + 34, neck.Y - 10 - p.Lean * .2f, neck.X + 66, neck.Y + 4, neck.X + 96, neck.Y - 6);
            c.Cel(tail, h.Trim, 4, 2);
        }
        bool raised = MathF.Abs(p.A1) > 95; if (raised) Arm(c, neck, p.A1, p.A2, cloth, p.Wp);      // a raised arm must not hide the face
        Image(c, heads[mood], head, p.Lean * .5f);
        if (h.Has("scarf")) { using var scarf = Strip(t => 17, neck.X - 19, neck.Y - 5, neck.X, neck.Y + 1, neck.X + 19, neck.Y - 5); c.Cel(scarf, h.Trim, 4, 2); }
        if (!raised) Arm(c, neck, p.A1, p.A2, cloth, p.Wp); c.Restore();
    }

    static SKPoint Out(SKPoint o, float degrees, float length)
    {
        float r = degrees * MathF.PI / 180;
        return new(o.X - MathF.Sin(r) * length, o.Y + MathF.Cos(r) * length);
    }
    void Image(SKCanvas c, SKImage i, SKPoint at, float degrees)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.RotateDegrees(degrees);
        c.Scale(HeadSize / .8f);
        c.DrawImage(i, new SKRect(-Box / 2, -Box * .42f, Box / 2, Box * .58f), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        c.Restore();
    }

    void Leg(SKCanvas c, SKPoint hip, float a, float b, SKColor k)
    {
        SKPoint knee = Out(hip, a, 29), foot = Out(knee, a + b, 27), toe = Out(foot, a + b + 82, 11); bool loose = h.Robe == "hakama";
        using var shoe = Strip(t => 13, foot.X + 3, foot.Y, foot.X, foot.Y + 1, toe.X, toe.Y + 2); c.Cel(shoe, loose ? Rgb("fbf6f0") : h.Second.Shade(.2f), 3.2f, 2);
        using var leg = Strip(t => (loose ? 25 + 13 * t : 23 - 7 * t) * (.6f + .4f * wide), hip.X, hip.Y - 2, knee.X, knee.Y, foot.X, foot.Y - (loose ? 3 : 0));
        c.Cel(leg, k, 5.6f, 2.4f);
        if (loose) c.Inside(leg, () => { c.Ink(k.Line().Alpha(.5f), 2, hip.X + 3, hip.Y, knee.X + 4, knee.Y, foot.X + 6, foot.Y); });
    }
    void Skirt(SKCanvas c, SKPoint hip, Pose p, SKColor k)
    {
        bool gown = h.Robe == "gown";
        float l = gown ? 52 : 26;
        SKPoint a = Out(hip, p.L1, l), b = Out(hip, p.K1, l);
        float x0 = MathF.Min(a.X, b.X) - (gown ? 27 : 15), x1 = MathF.Max(a.X, b.X) + (gown ? 29 : 17), y = MathF.Max(a.Y, b.Y);
        using var s = Shape(hip.X - 18 * wide, hip.Y - 6, hip.X - 18 * wide, hip.Y - 6, hip.X + 18 * wide, hip.Y - 6, hip.X + 18 * wide, hip.Y - 6, x1 - 4, y - 12,
            x1, y, x1, y, (x0 + x1) / 2, y + 5, x0, y, x0, y, x0 + 4, y - 12);
        c.Cel(s, k, 7.2f, 2.4f);
        c.Inside(s, () =>
        {
            if (gown) { using var f = Poly(hip.X - 12, hip.Y, hip.X, hip.Y, (x0 + x1) / 2 - 2, y + 9, x0 + 6, y + 9); c.Fill(f, h.Second); }
            using var hem = Curve(x0, y - 1, (x0 + x1) / 2, y + 4, x1, y - 1);
            c.Stroke(hem, h.Trim, 6);
        });
    }
    void Arm(SKCanvas c, SKPoint neck, float a, float b, SKColor k, float? weapon)
    {
        SKPoint s = new(neck.X, neck.Y + 7), elbow = Out(s, a, 23), hand = Out(elbow, a + b, 22), past = Out(elbow, a + b, 27);
        bool wideSleeve = h.Robe != "short" && !h.Has("bare") && !h.Has("plates");
        if (weapon is { } w)
        {
            c.Save();
            c.Translate(past.X, past.Y);
            c.RotateDegrees(a + b + w + 90);
            float z = h.Weapon is "spear" or "staff" ? .30f : h.Weapon is "katana" or "club" or "lute" or "bow" ? .40f : .56f;
            c.Scale(z, h.Weapon is "spear" or "staff" ? -z * 1.5f : -z * 1.25f);
            if (h.Weapon == "bow") c.RotateDegrees(90); Gear.Draw(c, h.Weapon, h.Weapon == "orb" ? h.Eye : h.Second, h.Trim); c.Restore();
        }
        using var fist = Oval(past.X, past.Y, 8 * wide, 8 * wide); c.Cel(fist, h.Skin, 3.2f, 2.2f);
        using var sleeve = Strip(t => (wideSleeve ? 20 + 15 * t * t : 19 - 4 * t) * (.6f + .4f * wide), s.X, s.Y, elbow.X, elbow.Y, hand.X, hand.Y);
        c.Cel(sleeve, k, 4.8f, 2.4f);
        if (wideSleeve) c.Inside(sleeve, () =>
        {
            var d = hand - elbow;
            float n = d.Length;
            c.Ink(h.Has("coat") ? h.Trim : h.Second, 8, hand.X - d.Y / n * 22, hand.Y + d.X / n * 22, hand.X, hand.Y, hand.X + d.Y / n * 22, hand.Y - d.X / n * 22);
        });
        if (h.Has("plates"))
        {
            using var guard = Strip(t => 26 - 4 * t, s.X, s.Y - 4, (s.X + elbow.X) / 2, (s.Y + elbow.Y) / 2, elbow.X, elbow.Y - 2);
            c.Cel(guard, h.Second, 4.8f, 2.2f);
            c.Inside(guard, () => { for (int i = 0; i < 3; i++) c.Ink(h.Trim, 3, s.X - 16, s.Y + 2 + i * 8, s.X + 16, s.Y + 2 + i * 8); });
        }
    }

    static readonly Pose Stand = new(-4, 0, 20, 40, -10, 30, 12, 8, -14, 10, 60);
    /// Each motion: frames in all, frames a drawing is held, key poses.
    public static readonly Dictionary<string, (int frames, int hold, (int at, Pose p)[] keys)> Motions = new()
    {
        ["idle"] = (50, 3, [(0, Stand), (15, Stand with { Bob = 5, Lean = -6, A1 = 26, B1 = -4 }), (30, Stand), (38, Stand with { A1 = 120, A2 = 30, Wp = 100,
            Lean = 4 }), (50, Stand)]),
        ["pause"] = (1, 1, [(0, Stand)]),
        ["damage"] = (10, 2, [(0, Stand), (3, Stand with { Lean = 24, A1 = -50, B1 = -70, Shift = 14, L1 = 30 }), (10, Stand with { Lean = 10, Shift = 6 })]),
        ["death"] = (24, 2, [(0, Stand with { Lean = 14 }), (8, Stand with { Lean = 34, Bob = 26, L1 = 50, L2 = -80, K1 = 30, K2 = -80, A1 = -40 }), (20,
            Stand with { Turn = 84, Bob = 6, A1 = -60, B1 = -100, L1 = 8, L2 = -10, K1 = -6, K2 = -12 }), (24, Stand with { Turn = 88, Bob = 8, A1 = -70, B1 = -110,
            L1 = 4, L2 = -6, K1 = -8, K2 = -10 })]),
        ["run"] = (16, 2, [(0, Stand with { Lean = -22, L1 = 50, L2 = -20, K1 = -40, K2 = -50, A1 = -50, B1 = 50 }), (8, Stand with { Lean = -22, Bob = -6, L1 = -40,
            L2 = -50, K1 = 50, K2 = -20, A1 = 50, B1 = -50 }), (16, Stand with { Lean = -22, L1 = 50, L2 = -20, K1 = -40, K2 = -50, A1 = -50, B1 = 50 })]),
        ["backjump"] = (34, 2, [(0, Stand with { Bob = 16, L1 = 40, L2 = -60, K1 = 30, K2 = -60 }), (10, Stand with { Bob = 20, L1 = 46, L2 = -70, K1 = 36,
            K2 = -70 }), (14, Stand with { Lean = 12, Bob = -6, L1 = 30, L2 = -70, K1 = 10, K2 = -60, A1 = 70 }), (26, Stand with { Lean = 4, L1 = 24, L2 = -20 }),
            (34, Stand)]),
        ["attack"] = (20, 2, [(0, Stand), (6, Stand with { Lean = 14, A1 = -150, A2 = -30, Wp = 20, L1 = 26 }), (10, Stand with { Lean = -26, A1 = 76, A2 = 10,
            Wp = 110, Shift = -16, L1 = 44, K1 = -34 }), (14, Stand with { Lean = -22, A1 = 60, A2 = 10, Wp = 130, Shift = -12, L1 = 40, K1 = -30 }), (20, Stand)]),
        ["cast"] = (24, 3, [(0, Stand), (8, Stand with { Lean = 6, A1 = 150, A2 = 10, B1 = 130, B2 = 10, Wp = 90, Bob = -6 }), (18, Stand with { Lean = 4, A1 = 156,
            A2 = 10, B1 = 136, B2 = 10, Wp = 94, Bob = -8 }), (24, Stand)]),
        ["shoot"] = (18, 3, [(0, Stand), (6, Stand with { A1 = 90, A2 = 0, B1 = 60, B2 = 70, Wp = 90 }), (12, Stand with { A1 = 90, A2 = 0, B1 = 20, B2 = 100,
            Wp = 90, Lean = 6 }), (18, Stand)]),
    };
    public static Pose At(string motion, float f)
    {
        var k = Motions[motion].keys;
        for (int i = 1; i < k.Length; i++) if (f <= k[i].at) return Pose.Mix(k[i - 1].p, k[i].p, (f - k[i - 1].at) / (k[i].at - k[i - 1].at));
        return k[^1].p;
    }
    public static string Mood(string motion, float f) => motion switch { "damage" => "lose", "death" => f > 8 ? "close" : "lose", "attack" or "shoot" => "anger",
        _ => "normal" };
}
