namespace Artist.Pictures;

/// What makes a hero unmistakable: things worn on the head, in head units.
public class Adorn(Hero h, Turn turn)
{
    static readonly SKColor Gold = Rgb("e8b84c");
    SKPoint On(float x, float y) => turn.On(x, y);
    SKPoint At(float x, float y) => turn.At(x, y, -10);

    // ---- head, behind the hair ----
    public void BehindHead(SKCanvas c)
    {
        if (h.Has("ears")) foreach (int s in new[] { 1, -1 })
        {
            float x = turn.At(s * 40, 0, 0).X;
            using var ear = Shape(x - 25, -50, x - 27, -74, x - 19 + s * 8, -112, x + s * 16, -148, x + s * 16, -148, x + 21 + s * 6, -108, x + 27, -70, x + 25, -50);
            c.Cel(ear, h.HairColour, 6, 1.5f);
            using var inner = Shape(x - 13, -60, x - 13, -82, x - 6 + s * 9, -108, x + s * 14, -130, x + s * 14, -130, x + 10 + s * 6, -104, x + 15, -78, x + 14, -60);
            c.Fill(inner, Fade(0, -132, 0, -76, Mix(h.Second, h.Skin, .3f), Mix(h.Second, h.Skin, .78f)));
            // Soft hair grows out of it.
            for (int i = 0; i < 4; i++) c.Ink(h.HairColour.Light(.4f), 6 - i * .6f, x - 14 + i * 8, -70, x - 11 + i * 7 + s * 3, -88, x - 6 + i * 5 + s * 6, -106 + MathF.Abs(i - 1.5f) * 5);
        }
        if (h.Has("pins")) foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 2; i++)
        {
            float x = s * (40 + i * 14);
            c.Ink(Gold.Line(), 5, 4, -78, x, -128 + i * 10);
            c.Ink(Gold, 3, 4, -78, x, -128 + i * 10);
            using var ball = Oval(x, -128 + i * 10, 6, 6);
            c.Cel(ball, i == 0 ? h.Trim : h.Second, 2.8f, 1.4f);
        }
    }

    // ---- head, over the hair ----
    public void OnHead(SKCanvas c)
    {
        if (h.Has("horns")) foreach (int s in new[] { -1, 1 }) Horn(c, s);
        if (h.Has("ribbon")) { c.Save(); c.Translate(turn.At(48, 0, -30).X, -88); c.RotateDegrees(-24); c.Scale(.8f); Knot(c, h.Trim); c.Restore(); }
        if (h.Has("ribbons")) foreach (int s in new[] { -1, 1 })
        {
            c.Save();
            c.Translate(turn.At(s * 60, 0, -20).X, -62);
            c.RotateDegrees(s * -14);
            c.Scale(.62f);
            Knot(c, h.Second.Light(.2f));
            c.Restore();
        }
        if (h.Has("flower"))
        {
            var p = turn.At(52, -50, 10); c.Save(); c.Translate(p.X, p.Y);
            for (int i = 0; i < 3; i++)
            {
                using var drop = Strip(t => 3, -6 + i * 7, 10, -8 + i * 8, 32 + i * 5, -7 + i * 8, 52 + i * 7);
                c.Fill(drop, Gold.Line());
                using var bead = Oval(-7 + i * 8, 54 + i * 7, 4.4f, 5.4f);
                c.Cel(bead, h.Trim, 2.1f, 1.2f);
            }
            foreach (var (x, y, s) in new[] { (13f, -10f, 13f), (-13f, 8f, 12f), (0f, 0f, 20f) }) Bloom(c, x, y, s, Mix(h.Second, SKColors.White, .35f));
            c.Restore();
        }
        if (h.Has("band"))
        {
            // Around the head, its ends in the wind.
            foreach (float o in new[] { 0f, 9 }) { using var end = Strip(t => 7 + 6 * t, At(57, -33), At(82, -40 + o), At(100, -22 + o * 2.4f), At(126,
                -22 + o * 3.4f)); c.Cel(end, h.Trim, 3, 1.2f); }
            SKPoint[] way = [new(turn.Over(-57, 0).X - 22, -16), new(turn.Over(-53, 0).X - 7, -29), turn.Over(-36, -37), turn.Over(-8, -42), turn.Over(28, -42), At(54, -37), At(63, -32)];
            // It ends where the hair does.
            using var onHair = new SKPaint { BlendMode = SKBlendMode.SrcATop };
            c.SaveLayer(new SKRect(-100, -70, 100, 10), onHair);
            Under(c, way, 13);
            using var around = Strip(t => 13.5f - 4 * MathF.Abs(t - .45f), way);
            c.Cel(around, h.Trim, 3, 1.2f);
            c.Inside(around, () =>
            {
                c.Ink(h.Trim.Light(.55f), 2.2f, way[1].X, way[1].Y - 3, way[2].X, way[2].Y - 3.4f, way[3].X, way[3].Y - 3.4f, way[4].X, way[4].Y - 3);
                c.Ink(h.Trim.Tone(), 3, way[4].X - 12, way[4].Y + 4, way[4].X + 6, way[4].Y + 1, way[5].X + 4, way[5].Y - 1);
            });
            c.Restore();
            using var knot = Strip(t => 11 - 4 * t, At(56, -39), At(62, -33), At(61, -26));
            c.Cel(knot, h.Trim, 3, 1.2f);
        }
        if (h.Has("star"))
        {
            var p = On(26, -58);
            c.Save();
            c.Translate(p.X, p.Y);
            c.RotateDegrees(12);
            using var s = Star(15, 6.5f);
            c.Cel(s, Gold, 2.8f, 1.8f);
            c.Restore();
        }
    }

    /// A horn grows out of the hair, with a ring of gold around it.
    void Horn(SKCanvas c, int s)
    {
        SKPoint P(float x, float y) => new(turn.At(s * x, 0, 10).X, y);
        SKPoint foot = P(37, -71), ring = P(46, -84);
        using var shadow = Oval(foot.X + s * 2, foot.Y + 1, 18, 10);
        c.Fill(shadow, Mix(h.HairColour.Shade(), Rgb("20103a"), .4f).Alpha(.6f));
        using var horn = Strip(t => (t < .08f ? 25 * MathF.Sqrt(MathF.Max(.03f, 1 - (1 - t / .08f) * (1 - t / .08f))) : 26.5f * (1 - t)) + 1, P(35, -65), P(53, -93), P(58, -116), P(45, -140));
        c.Cel(horn, h.Main, 5.6f, 1.5f);
        c.Inside(horn, () =>
        {
            for (int i = 0; i < 6; i++) { var (a, z) = (P(33, -84 - i * 9), P(68, -93 - i * 9)); c.Ink(h.Main.Line().Alpha(.5f), 2.4f, a.X, a.Y, (a.X + z.X) / 2, a.Y - 1, z.X, z.Y); }
            using var band = Curve(ring.X - s * 18, ring.Y - 7, ring.X - s * 2, ring.Y + 3, ring.X + s * 16, ring.Y + 9);
            foreach (var (k, wide) in new[] { (Gold.Line(), 9f), (Gold, 6.6f), (Gold.Light(.7f), 1.6f) }) c.Stroke(band, k, wide);
        });
    }

    /// What lies on the hair throws a shadow there; without it, it floats.
    void Under(SKCanvas c, SKPoint[] way, float wide)
    {
        using var shadow = Smooth(false, [.. way.Select(p => new SKPoint(p.X - Sun(c).X * 2, p.Y + wide * .42f))]);
        c.Ink(shadow, Mix(h.HairColour.Shade(), Rgb("20103a"), .3f).Alpha(.5f), wide * .9f, .5f, .3f);
    }

    /// A diadem around the head: its ends are lost in the hair, its points stand as the skull curves.
    public void Crown(SKCanvas c)
    {
        if (!h.Has("crown")) return;
        SKPoint On(float x, float y) => turn.At(x, y, 47 * MathF.Sqrt(MathF.Max(0, 1 - x * x / 3700)));
        float Foot(float x) => -55 + MathF.Abs(x) * .05f + x * x * .0042f;
        SKPoint[] way = [.. new[] { -57f, -46, -30, -14, 0, 14, 30, 46, 57 }.Select(x => On(x, Foot(x) + (x == 0 ? 3 : 0)))];
        Under(c, way, 10);
        var edge = new List<SKPoint>();
        for (int i = -4; i <= 4; i++)
        {
            float x = i * 11.4f, high = i == 0 ? 33 : i % 2 == 0 ? 23 - MathF.Abs(i) * 2.4f : 13 - MathF.Abs(i);
            SKPoint tip = On(x * 1.10f, Foot(x) - high);
            edge.AddRange([tip, tip]);
            if (i < 4) edge.Add(On(x + 5.7f, Foot(x + 5.7f) - 6.4f));
        }
        using var points = Smooth(true, [way[1], way[1], .. edge, way[^2], way[^2], .. way[2..^2].Reverse()]);
        c.Cel(points, Gold, 2.4f, 1.1f);
        for (int i = -4; i <= 4; i += 2)
        {
            var p = On(i * 11.6f, Foot(i * 11.4f) - (i == 0 ? 17 : 9.6f));
            using var drop = Shape(p.X, p.Y - 5, p.X, p.Y - 5, p.X + 2.6f, p.Y + 1, p.X, p.Y + 4, p.X - 2.6f, p.Y + 1);
            c.Fill(drop, i == 0 ? h.Second.Light(.2f) : Gold.Line().Alpha(.6f));
        }
        using var band = Smooth(false, way);
        c.Ink(band, Gold.Line(), 7.4f, 0, 0);
        c.Ink(band, Gold, 5.4f, 0, 0);
        c.Ink(band, Gold.Light(.75f), 1.8f, 0, 0, .35f);
        var m = way[4];
        using var gem = Shape(m.X, m.Y - 7, m.X + 5.4f, m.Y - 2, m.X + 4, m.Y + 5, m.X, m.Y + 10, m.X, m.Y + 10, m.X - 4, m.Y + 5, m.X - 5.4f, m.Y - 2);
        c.Stroke(gem, Gold.Line(), 3.4f);
        c.Stroke(gem, Gold.Light(.3f), 1.8f);
        c.Fill(gem, Fade(0, m.Y - 7, 0, m.Y + 9, h.Second.Shade(.7f), h.Second, h.Second.Light(.7f)));
        using var shine = Oval(m.X - 1.8f, m.Y - 2.6f, 1.5f, 2.3f);
        c.Fill(shine, SKColors.White);
    }

    // ---- face hair and masks, over the face and under the fringe ----
    public void OnFace(SKCanvas c, Hair hair, SKPath face, float chin)
    {
        if (h.Has("beard")) Beard(c, hair, face, chin);
        if (h.Has("mask"))
        {
            using var m = turn.Shape(true, -51, 16, -51, 16, -20, 19, 0, 15, 20, 19, 51, 16, 51, 16, 40, chin * .66f, 18, chin * .93f, 0, chin + 2.5f, -18,
                chin * .93f, -40, chin * .66f);
            c.Cel(m, h.Main.Shade(.2f), 5.6f, 1.6f);
            var n = On(0, 22);
            c.Ink(h.Main.Line().Alpha(.6f), 1.6f, n.X - 24, 36, n.X, 31, n.X + 20, 37);
            c.Ink(h.Main.Line().Alpha(.5f), 1.6f, n.X - 16, 50, n.X, 46, n.X + 14, 50);
        }
        if (h.Has("paint")) foreach (int s in new[] { -1, 1 })
        {
            using var p = turn.Shape(false, s * 36, 20, s * 40, 32, s * 32, 42);
            c.Ink(p, Rgb("b8323a").Alpha(.85f), 5, .5f, 0, .3f);
        }
        if (h.Has("mole")) { var p = On(30, 24); using var m = Oval(p.X, p.Y, 2, 2); c.Fill(m, Rgb("4a2030")); }
        if (h.Has("freckles")) foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 5; i++)
        {
            var p = On(s * (20 + i * 4.6f), 20 + i % 2 * 5);
            using var m = Oval(p.X, p.Y, 1.5f, 1.4f);
            c.Fill(m, Rgb("a8502c").Alpha(.7f));
        }
        if (h.Has("scar"))
        {
            using var p = turn.Shape(false, 26, -38, 32, -8, 30, 18, 34, 36);
            c.Ink(p, h.Skin.Light(.5f), 5, .4f, 0, .4f);
            c.Ink(p, Rgb("a03c3c").Alpha(.85f), 2.4f, .4f, 0, .4f);
        }
        if (h.Has("glasses"))
        {
            SKPoint l = On(-24, 4), r = On(24, 4), ear = turn.At(50, 2, -4);
            using var frame = Smooth(false, [new(l.X + 12, 2), On(0, -1), new(r.X - 17, 2)]);
            c.Stroke(frame, Gold.Line(), 2.6f);
            c.Ink(Gold.Line(), 2.6f, r.X + 17, 2, ear.X, ear.Y);
            foreach (var (p, wide) in new[] { (l, 13f), (r, 18f) })
            {
                using var glass = Oval(p.X, 5, wide, 17);
                c.Fill(glass, Rgb("e8f4ff").Alpha(.16f));
                c.Stroke(glass, Gold.Line(), 4);
                c.Stroke(glass, Gold.Light(.2f), 2);
                c.Inside(glass, () => c.Ink(SKColors.White.Alpha(.5f), 5, p.X - wide, 12, p.X - 2, -12));
            }
        }
        if (h.Has("mark"))
        {
            var p = On(0, -30);
            using var m = Shape(p.X, p.Y - 8, p.X, p.Y - 8, p.X + 4, p.Y, p.X, p.Y + 8, p.X, p.Y + 8, p.X - 4, p.Y);
            c.Fill(m, h.Second.Alpha(.9f));
        }
    }

    /// It begins as a shadow on the cheeks, leaves the mouth free and falls in locks from jaw and chin.
    void Beard(SKCanvas c, Hair hair, SKPath face, float chin)
    {
        float long_ = h.Face == "elder" ? 64 : 34;
        var k = h.HairColour;
        using (var all = new SKPathBuilder { FillType = SKPathFillType.EvenOdd })
        {
            using var cheeks = Smooth(true, [On(-53, -8), On(-47, 12), On(-36, chin * .48f), On(-22, chin * .56f), On(-8, chin * .50f), On(0, chin * .53f),
                On(8, chin * .50f), On(22, chin * .56f), On(36, chin * .48f), On(47, 12), On(53, -8), On(54, 16),
                On(47, chin * .62f), On(30, chin * .93f), On(14, chin + 7), On(-14, chin + 7), On(-30, chin * .93f), On(-47, chin * .62f), On(-54, 16)]);
            var mouth = turn.At(0, chin * .74f, 36);
            all.AddPath(cheeks);
            all.AddOval(new(mouth.X - 12.5f, mouth.Y - 5.5f, mouth.X + 12.5f, mouth.Y + 9));
            using var mass = all.Detach();
            c.Inside(face, () => c.Fill(mass, Fade(0, -8, 0, chin, k.Shade(.3f).Alpha(0), k.Shade(.3f).Alpha(.30f), k.Shade(.2f), k.Shade(.35f))));
        }
        foreach (float x in new[] { -44f, 44, -38, 38, -31, 31, -23, 23, -15, 15, -7, 7, 0 })
        {
            float side = MathF.Abs(x) / 44, y = chin * (.97f - .66f * side * side);
            hair.Lock(c, [On(x * .98f, y - 8), On(x * 1.02f, y + 5), On(x * .86f, chin + long_ * (.46f - .40f * side)), On(x * .50f + 3, chin + long_ * (1 - .72f * side))],
                17, k.Light(.06f), .46f, .55f - .35f * side, .3f, 1.1f);
        }
        foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 2; i++)
            hair.Lock(c, [On(s * (1 - i), chin * .55f - i), On(s * (10 + i), chin * .56f - i), On(s * (18 + i * 2), chin * .68f), On(s * (21 + i * 3), chin * .90f - i * 5)],
                8.5f - i * 2, k.Light(.14f), .35f, .6f, 0, 1);
    }

    static void Knot(SKCanvas c, SKColor k)
    {
        foreach (int s in new[] { -1, 1 }) { using var tail = Strip(t => 10 + t * 9, 0, 0, s * 12, 22, s * 16, 50, s * 30, 74); c.Cel(tail, k, 3.5f, 1.6f); }
        foreach (int s in new[] { -1, 1 })
        {
            using var loop = Shape(0, 0, 0, 0, s * 18, -20, s * 42, -20, s * 44, 4, s * 20, 12);
            c.Cel(loop, k, 5.6f, 1.7f);
            c.Ink(k.Line().Alpha(.6f), 1.6f, s * 6, -1, s * 20, -6, s * 33, -6);
        }
        using var knot = Oval(0, 0, 9, 9); c.Cel(knot, k, 3.5f, 1.6f);
    }
    public static void Bloom(SKCanvas c, float x, float y, float r, SKColor k)
    {
        c.Save(); c.Translate(x, y);
        for (int ring = 0; ring < 3; ring++) for (int i = 0; i < 6; i++)
        {
            c.Save(); c.RotateDegrees(i * 60 + ring * 30); float s = r * (1 - ring * .27f);
            using var p = Shape(0, 0, 0, 0, s * .52f, -s * .5f, s * .34f, -s * .98f, 0, -s * .88f, -s * .34f, -s * .98f, -s * .52f, -s * .5f);
            c.Stroke(p, k.Line().Alpha(.55f), ring == 0 ? 2.2f : 1.2f);
            c.Fill(p, Fade(0, 0, 0, -s, k.Shade(.55f), k.Light(.1f + ring * .1f), k.Light(.55f)));
            c.Restore();
        }
        using var m = Oval(0, 0, r * .17f, r * .17f); c.Cel(m, Gold, 1.4f, 1); c.Restore();
    }
    public static SKPath Star(float r, float inner, int points = 5)
    {
        var p = new float[points * 4];
        for (int i = 0; i < points * 2; i++)
        {
            float q = i % 2 == 0 ? r : inner, a = i * MathF.PI / points - MathF.PI / 2;
            p[2 * i] = MathF.Cos(a) * q;
            p[2 * i + 1] = MathF.Sin(a) * q;
        }
        return Poly(p);
    }
}
