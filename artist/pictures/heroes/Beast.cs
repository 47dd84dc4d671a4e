namespace Artist.Pictures;

/// Enemies that aren't human. Each looks left and stands on the origin of a field some 600 wide.
public class Beast(Hero h) : Puppet
{
    /// How the body is held: the turn around its feet, the head raised (above 0) or low, the jaws open from 0 to 1, the legs' swing, closed eyes.
    public record struct Bearing(float Turn = 0, float Rise = 0, float Shift = 0, float Crouch = 0, float Rear = 0, float Jaws = 0, float Step = 0, bool Shut = false);

    /// Size in battle, and where the head is on the illustration.
    public static readonly Dictionary<string, (float Size, SKPoint Head, Action<Beast, SKCanvas, Bearing> Draw)> Kinds = new()
    {
        ["turtle"] = (.50f, new(-196, -132), (b, c, p) => b.Turtle(c, p)),
        ["centipede"] = (.47f, new(-150, -372), (b, c, p) => b.Crawler(c, p, legs: true)),
        ["serpent"] = (.52f, new(-150, -372), (b, c, p) => b.Crawler(c, p, legs: false)),
        ["stormcat"] = (.50f, new(-186, -236), (b, c, p) => b.Stormcat(c, p)),
    };

    static readonly Bearing Rest = new(), Breath = new(Crouch: .03f, Rear: -4), Hurt = new(12, 0, 24, .03f, 26, .7f, -8), Coil = new(7, 0, 24, .12f, 16, .15f, -14),
        Lunge = new(-9, 6, -40, 0, -14, 1, 22), Roar = new(3, 0, 4, .02f, 34, 1), Down = new(4, -4, 8, .34f, -46, .2f, 30, true);

    static (float At, Bearing Pose)[] Keys(string motion) => motion switch
    {
        "idle" => [(0, Rest), (15, Breath), (30, Rest), (36, Roar), (44, Roar), (50, Rest)],
        "damage" => [(0, Hurt), (4, Hurt with { Shift = 30 }), (10, Coil with { Shift = 8 })],
        "death" => [(0, Hurt), (6, Roar), (16, Down), (24, Down)],
        "run" => [(0, Lunge with { Jaws = .3f, Step = 26 }), (8, Lunge with { Jaws = .3f, Step = -26, Rise = 14 }), (16, Lunge with { Jaws = .3f, Step = 26 })],
        "backjump" => [(0, Lunge), (8, Coil), (14, Coil with { Rise = 12 }), (22, Breath with { Crouch = .1f }), (34, Rest)],
        "cast" => [(0, Rest), (7, Coil), (12, Roar), (20, Roar with { Rear = 40 }), (24, Rest)],
        "attack" or "shoot" => [(0, Rest), (5, Coil), (9, Coil with { Crouch = .15f }), (11, Lunge), (15, Lunge with { Jaws = .1f }), (20, Rest)],
        _ => [(0, Rest)],
    };

    static Bearing At(string motion, float frame)
    {
        var keys = Keys(motion);
        for (int i = 1; i < keys.Length; i++) if (frame <= keys[i].At)
        {
            var (a, b) = (keys[i - 1].Pose, keys[i].Pose);
            float t = (frame - keys[i - 1].At) / (keys[i].At - keys[i - 1].At);
            t = t * t * (3 - 2 * t);
            float M(float x, float y) => x + (y - x) * t;
            return new(M(a.Turn, b.Turn), M(a.Rise, b.Rise), M(a.Shift, b.Shift), M(a.Crouch, b.Crouch), M(a.Rear, b.Rear), M(a.Jaws, b.Jaws), M(a.Step, b.Step), t < .5f ? a.Shut : b.Shut);
        }
        return keys[^1].Pose;
    }

    public override void Draw(SKCanvas c, string motion, float frame)
    {
        var p = At(motion, frame);
        float size = Kinds[h.Figure].Size;
        c.Save();
        c.Translate(X + 20 + p.Shift, Y - p.Rise);
        c.RotateDegrees(p.Turn);
        c.Scale(size, size * (1 - p.Crouch));
        Kinds[h.Figure].Draw(this, c, p);
        c.Restore();
    }

    /// The whole beast in the field of an illustration.
    public static void Illustrate(SKCanvas c, Hero h, string mood)
    {
        c.Save();
        c.Translate(Figure.Width / 2 + 20, Body.Floor - 60);
        c.Scale(1.16f);
        Kinds[h.Figure].Draw(new(h), c, mood switch { "lose" => Hurt, "close" => Down with { Crouch = 0 }, "anger" => Roar, _ => Rest });
        c.Restore();
    }
    public static SKPoint Eyes(Hero h) { var head = Kinds[h.Figure].Head; return new(Figure.Width / 2 + 20 + head.X * 1.16f, Body.Floor - 60 + head.Y * 1.16f); }

    // ---- parts ----
    void Eye(SKCanvas c, float x, float y, float size, bool shut)
    {
        if (shut) { c.Ink(h.Main.Line(), 5, x - size, y, x, y + 4, x + size, y - 1); return; }
        using var ball = Shape(x - size * 1.3f, y + size * .2f, x - size * 1.3f, y + size * .2f, x - size * .3f, y - size * .7f, x + size * 1.2f, y - size * .9f, x + size * 1.2f, y - size * .9f, x + size * .6f, y + size * .7f);
        c.Stroke(ball, Rgb("1c1024"), 5);
        c.Fill(ball, Fade(0, y - size, 0, y + size, h.Eye, h.Eye.Light(.7f)));
        using var slit = Oval(x - size * .2f, y - size * .05f, size * .2f, size * .64f);
        c.Fill(slit, Rgb("1c1024"));
        Fill(c, x - size * .5f, y - size * .3f, size * .2f, SKColors.White);
    }
    static void Fill(SKCanvas c, float x, float y, float r, SKColor k) { using var p = Oval(x, y, r, r); c.Fill(p, k); }

    void Paw(SKCanvas c, SKColor k, float hip, float top, float foot, float thick, int claws)
    {
        using var leg = Strip(t => thick * (1.25f - .5f * t + (t > .86f ? (t - .86f) * 3 : 0)), hip, top, (hip + foot) / 2 + 16, top * .46f, foot + 4, -16, foot - 6, -8);
        c.Cel(leg, k, 12, 4);
        using var paw = Shape(foot - thick * .75f, 0, foot - thick * .7f, -thick * .36f, foot, -thick * .56f, foot + thick * .5f, -thick * .3f, foot + thick * .5f, 0);
        c.Cel(paw, k, 8, 4);
        for (int i = 0; i < claws; i++) { float x = foot - thick * (.66f - i * .32f); using var claw = Poly(x - 9, 3, x + 2, -12, x + 9, 1); c.Cel(claw, Rgb("f6ecd4"), 3, 3); }
    }

    /// Older than the mountain road: a hill with legs, moss and a little pine on its back.
    void Turtle(SKCanvas c, Bearing p)
    {
        SKColor skin = h.Skin, rock = h.Main, moss = h.Second;
        Paw(c, skin.Shade(.4f), -96, -70, -120 - p.Step, 52, 3);
        Paw(c, skin.Shade(.4f), 118, -70, 132 + p.Step, 52, 3);
        using (var tail = Strip(t => 34 * (1 - t) + 3, 166, -60, 214, -46, 250, -22)) c.Cel(tail, skin, 6, 4);
        float x = -196 + p.Rear * .5f, y = -132 - p.Rear;
        using (var neck = Strip(t => 78 - 14 * t, -90, -92, -140, -96 - p.Rear * .4f, x + 18, y + 12)) c.Cel(neck, skin, 12, 4);
        for (int i = 0; i < 3; i++) c.Fold(skin, 9, -116 - i * 24, -128 - i * 3 - p.Rear * .3f, -108 - i * 24, -96, -118 - i * 24, -66);
        // A head like a boulder, and a beak that breaks them.
        using (var jaw = Shape(x - 62, y + 20 + p.Jaws * 22, x - 62, y + 20 + p.Jaws * 22, x - 20, y + 42 + p.Jaws * 14, x + 34, y + 32, x + 30, y + 6, x - 20, y + 8)) c.Cel(jaw, skin.Shade(.2f), 8, 4);
        if (p.Jaws > .2f) { using var mouth = Shape(x - 52, y + 14, x - 20, y + 16 + p.Jaws * 12, x + 14, y + 12, x - 20, y + 4); c.Fill(mouth, Rgb("6a1c30")); }
        using (var head = Shape(x - 78, y + 26, x - 78, y + 26, x - 74, y - 12, x - 44, y - 42, x + 6, y - 50, x + 42, y - 26, x + 44, y + 14, x + 10, y + 18, x - 40, y + 12)) c.Cel(head, skin, 12, 4.4f);
        Eye(c, x - 28, y - 10, 15, p.Shut);
        using (var brow = Strip(t => 22 - 6 * t, x - 62, y - 22, x - 30, y - 34, x + 14, y - 28)) c.Cel(brow, rock, 6, 3.4f);
        foreach (var (bx, by) in new[] { (x + 6f, y - 50f), (x + 32f, y - 34f) }) { using var horn = Poly(bx - 13, by + 10, bx + 8, by - 32, bx + 16, by + 8); c.Cel(horn, rock.Light(.2f), 5, 3.4f); }
        using var under = Shape(-152, -60, -100, -36, 0, -28, 110, -36, 182, -64, 150, -96, -120, -96); c.Cel(under, Rgb("d8b884"), 10, 4);
        using var shell = Shape(-166, -66, -166, -66, -158, -132, -124, -196, -74, -246, -10, -262, 66, -252, 130, -204, 176, -134, 196, -70, 196, -70, 100, -54, -60, -54);
        c.Cel(shell, rock, 26, 5);
        c.Inside(shell, () =>
        {
            // Plates of stone, each with a lit top.
            foreach (var (sx, sy, s) in new[]
                { (-104f, -126f, 52f), (-20f, -158f, 66f), (74f, -148f, 60f), (146f, -104f, 44f), (-60f, -222f, 44f), (30f, -232f, 48f), (-148f, -84f, 34f), (24f, -84f, 50f), (-58f, -76f, 44f), (98f, -78f, 40f) })
            {
                using var plate = Poly(sx - s * .8f, sy + s * .1f, sx - s * .4f, sy - s * .52f, sx + s * .36f, sy - s * .58f, sx + s * .8f, sy, sx + s * .42f, sy + s * .5f, sx - s * .42f, sy + s * .52f);
                c.Stroke(plate, rock.Line(), 8);
                c.Cel(plate, rock.Light(.16f), 9, 2);
                using var glint = Poly(sx - s * .36f, sy - s * .44f, sx + s * .3f, sy - s * .5f, sx + s * .1f, sy - s * .26f, sx - s * .4f, sy - s * .16f);
                c.Fill(glint, SKColors.White.Alpha(.28f));
            }
            using var lichen = Shape(-120, -190, -70, -250, 0, -274, 80, -262, 130, -206, 96, -214, 78, -190, 50, -216, 20, -196, -10, -220, -40, -196, -66, -212, -86, -180);
            c.Cel(lichen, moss, 9, 3.4f);
        });
        c.Save();
        c.Translate(46, -246);
        Landscape.LittlePine(c, 5, .62f);
        c.Restore();
        Paw(c, skin, -60, -62, -74 + p.Step, 62, 3);
        Paw(c, skin, 86, -62, 92 - p.Step, 62, 3);
    }

    /// What creeps: the front half rears up. With legs it is the centipede of the old mines, without them the serpent of the lake.
    void Crawler(SKCanvas c, Bearing p, bool legs)
    {
        SKColor k = h.Main, belly = h.Trim;
        float x = -150 - p.Rear * .3f, y = -330 - p.Rear;
        SKPoint[] way = [new(240, -16), new(204, -34), new(110, -30), new(20, -44), new(96, -96), new(124, -170), new(54, -236), new(-22, -292 - p.Rear * .5f), new(-84, -330 - p.Rear * .8f), new(x + 26, y - 6)];
        using var spine = Smooth(false, way);
        using var m = new SKPathMeasure(spine);
        const int Parts = 26;
        float Wide(float t) => legs ? 44 + 34 * MathF.Sin(MathF.Min(1, t * 1.35f) * 1.6f) : 16 + 78 * MathF.Sin(MathF.Min(1, t * 1.5f) * 1.6f) - 20 * MathF.Max(0, t - .8f) * 4;
        for (int i = 0; i < Parts; i++)
        {
            float t = i / (float)(Parts - 1), w = Wide(t);
            m.GetPositionAndTangent(t * m.Length, out var at, out var d);
            c.Save();
            c.Translate(at.X, at.Y);
            c.RotateRadians(MathF.Atan2(d.Y, d.X));
            if (legs) foreach (int s in new[] { -1, 1 })
            {
                float swing = MathF.Sin(i * 1.1f + p.Step * .12f) * 15, reach = w * .5f + 48;
                using var leg = Strip(u => 13 - 9 * u, 0, s * w * .4f, 14 + swing * .4f, s * (reach - 18), -6 + swing, s * reach, -22 + swing, s * (reach + 20));
                c.Cel(leg, h.Second, 4, 3);
            }
            float half = m.Length / Parts * .86f;
            using var ring = Shape(-half, -w * .46f, 0, -w * .54f, half, -w * .46f, half * 1.25f, 0, half, w * .46f, 0, w * .54f, -half, w * .46f, -half * .7f, 0);
            c.Cel(ring, i % 2 == 0 || legs ? k : k.Light(.14f), 9, legs ? 4 : 2.6f);
            // The belly is on the side that faces the enemy.
            c.Inside(ring, () =>
            {
                using var low = Poly(-half * 2, -w * .56f, half * 2, -w * .56f, half * 2, -w * .2f, -half * 2, -w * .2f);
                c.Fill(low, belly.Alpha(legs ? .75f : .95f));
                if (legs) c.Ink(SKColors.White.Alpha(.35f), 6, -half, w * .2f, 0, w * .26f, half, w * .2f);
            });
            if (!legs && i > 3 && i % 2 == 0) { using var fin = Poly(-half, w * .46f, -half * .2f, w * .46f + 20, half, w * .44f); c.Cel(fin, h.Second, 4, 2.6f); }
            c.Restore();
        }
        if (legs) MineHead(c, p, x, y); else LakeHead(c, p, x, y);
    }

    void MineHead(SKCanvas c, Bearing p, float x, float y)
    {
        foreach (int s in new[] { -1, 1 }) { using var feeler = Strip(t => 9 - 6 * t, x - 10, y - 40, x - 40 + s * 26, y - 110, x - 90 + s * 50, y - 150, x - 150 + s * 50, y - 128 - s * 20); c.Cel(feeler, h.Second, 3, 3); }
        float bite = 14 - p.Jaws * 34;
        foreach (int s in new[] { 1, -1 })
        {
            using var fang = Shape(x - 40, y + s * 22, x - 40, y + s * 22, x - 84, y + s * (50 - bite * .3f), x - 118, y + s * (24 - bite), x - 118, y + s * (24 - bite), x - 82, y + s * (24 - bite * .4f), x - 50, y + s * 2);
            c.Cel(fang, Rgb("ffe0a0"), 6, 4);
        }
        using var head = Shape(x + 44, y - 44, x, y - 56, x - 48, y - 42, x - 70, y, x - 48, y + 38, x, y + 48, x + 42, y + 34);
        c.Cel(head, h.Main.Light(.1f), 13, 4.6f);
        using (var crest = Shape(x + 40, y - 40, x, y - 54, x - 44, y - 40, x - 20, y - 26, x + 20, y - 24)) c.Cel(crest, h.Second, 6, 3.4f);
        Eye(c, x - 32, y - 8, 15, p.Shut);
        Fill(c, x + 2, y - 4, 7, h.Eye);
        Fill(c, x + 20, y + 4, 5, h.Eye);
    }

    void LakeHead(SKCanvas c, Bearing p, float x, float y)
    {
        using (var hood = Shape(x + 60, y + 62, x + 84, y - 10, x + 46, y - 74, x - 4, y - 64, x, y + 40)) c.Cel(hood, h.Second, 12, 4);
        float open = p.Jaws * 40;
        if (p.Jaws > .15f) { using var tongue = Strip(t => 8 - 4 * t, x - 50, y + 16 + open * .4f, x - 100, y + 20 + open * .4f, x - 140, y + 4 + open * .5f); c.Cel(tongue, Rgb("e03a50"), 2, 2.6f); }
        using (var jaw = Shape(x - 92, y + 18 + open, x - 92, y + 18 + open, x - 40, y + 42 + open * .7f, x + 30, y + 36, x + 34, y + 6, x - 30, y + 8)) c.Cel(jaw, h.Trim, 8, 4);
        if (p.Jaws > .15f) { using var mouth = Shape(x - 80, y + 12, x - 40, y + 12 + open * .9f, x + 12, y + 18, x - 30, y + 2); c.Fill(mouth, Rgb("7a1c38")); }
        using (var head = Shape(x - 108, y + 18, x - 108, y + 18, x - 96, y - 12, x - 44, y - 38, x + 10, y - 54, x + 46, y - 22, x + 42, y + 18, x - 10, y + 20, x - 60, y + 14)) c.Cel(head, h.Main.Light(.1f), 12, 4.6f);
        if (p.Jaws > .15f) foreach (float f in new[] { -86f, -66 }) { using var fang = Poly(x + f - 7, y + 12, x + f, y + 44, x + f + 9, y + 12); c.Cel(fang, Rgb("fff8e0"), 3, 3); }
        Eye(c, x - 36, y - 12, 16, p.Shut);
        foreach (var (dx, dy) in new[] { (4f, -50f), (32f, -36f) }) { using var horn = Strip(t => 20 * (1 - t) + 2, x + dx, y + dy, x + dx + 34, y + dy - 34, x + dx + 82, y + dy - 40); c.Cel(horn, Rgb("f0dca8"), 5, 3.4f); }
    }

    /// It falls with the lightning and can't find the way back up.
    void Stormcat(SKCanvas c, Bearing p)
    {
        SKColor fur = h.Main, light = h.Trim, dark = h.Second;
        float x = -186 + p.Rear * .4f, y = -226 - p.Rear;
        // Two tails like forked lightning.
        foreach (var (lift, k) in new[] { (34f, light.Shade(.3f)), (0f, light) })
        {
            using var tail = Poly(128, -150, 196, -206 - lift, 182, -232 - lift, 262, -286 - lift, 244, -240 - lift, 290, -252 - lift, 204, -160 - lift * .6f, 214, -188 - lift * .6f, 150, -118);
            c.Cel(tail, k, 9, 4);
        }
        Paw(c, dark, -66, -130, -104 - p.Step, 44, 3);
        Paw(c, dark, 116, -130, 150 + p.Step, 46, 3);
        using (var body = Shape(-128, -178, -84, -222, 10, -204, 96, -212, 156, -172, 160, -116, 100, -92, 10, -98, -70, -84, -124, -116)) c.Cel(body, fur, 18, 4.6f);
        for (int i = 0; i < 3; i++) { using var stripe = Poly(2 + i * 44, -206, 34 + i * 40, -168, 18 + i * 42, -166, 36 + i * 40, -126, -2 + i * 42, -164, 12 + i * 42, -168); c.Fill(stripe, light); }
        Paw(c, fur, -92, -132, -128 + p.Step, 54, 3);
        Paw(c, fur, 108, -138, 104 - p.Step, 60, 3);
        // The mane stands on end.
        foreach (var (n, radius, k) in new[] { (13, 126f, dark), (11, 98f, light) })
        {
            var rim = new List<SKPoint>();
            for (int i = 0; i <= n * 2; i++)
            {
                float a = (-118 + i * 246f / (n * 2)) * MathF.PI / 180, r = i % 2 == 0 ? radius * .6f : radius * (1 + .12f * MathF.Sin(i * 2.3f));
                rim.Add(new(x + 44 + MathF.Cos(a) * r, y + 26 + MathF.Sin(a) * r));
            }
            using var b = new SKPathBuilder();
            b.AddPoly([.. rim], true);
            using var mane = b.Detach();
            c.Cel(mane, k, 9, 4);
        }
        foreach (float e in new[] { 34f, -2 })
        {
            using var ear = Poly(x + e - 18, y - 34, x + e + 18, y - 108, x + e + 34, y - 26);
            c.Cel(ear, fur, 7, 4);
            using var inner = Poly(x + e - 4, y - 40, x + e + 17, y - 86, x + e + 22, y - 38);
            c.Fill(inner, light);
        }
        float open = p.Jaws * 34;
        using (var jaw = Shape(x - 74, y + 34 + open, x - 74, y + 34 + open, x - 30, y + 54 + open * .7f, x + 30, y + 44, x + 26, y + 14, x - 30, y + 20)) c.Cel(jaw, fur.Light(.3f), 7, 4);
        if (p.Jaws > .15f) { using var mouth = Shape(x - 62, y + 24, x - 30, y + 26 + open * .9f, x + 8, y + 28, x - 30, y + 12); c.Fill(mouth, Rgb("8a1c3c")); }
        using (var head = Shape(x - 92, y + 26, x - 92, y + 26, x - 86, y + 2, x - 46, y - 22, x - 10, y - 50, x + 44, y - 44, x + 62, y, x + 42, y + 38, x, y + 34, x - 50, y + 32)) c.Cel(head, fur, 12, 4.6f);
        foreach (float f in new[] { -74f, -46 }) { using var fang = Poly(x + f - 6, y + 27, x + f, y + 52, x + f + 8, y + 28); c.Cel(fang, SKColors.White, 3, 2.6f); }
        Fill(c, x - 86, y + 10, 9, Rgb("1c1430"));
        using (var blaze = Poly(x - 30, y - 34, x + 4, y - 18, x - 6, y - 12, x + 26, y + 14, x - 12, y - 2, x - 4, y - 8)) c.Fill(blaze, light);
        Eye(c, x - 30, y - 4, 16, p.Shut);
    }
}
