namespace Artist.Pictures;

/// Weapons and tools. Each lies along the x axis with the holding hand at 0,0 and its head towards +x.
public static class Gear
{
    static readonly SKColor Steel = Rgb("cfd8e2"), Gold = Rgb("e0b050"), Wood = Rgb("8a5a38");

    public static void Draw(SKCanvas c, string kind, SKColor main, SKColor trim)
    {
        switch (kind)
        {
            case "katana": Katana(c, main, trim, 1); break;
            case "blade": c.Save(); c.Scale(.62f); Katana(c, main, trim, 1); c.Restore(); break;
            case "spear": Spear(c, main, trim); break;
            case "club": Club(c, trim); break;
            case "staff": Staff(c, main, trim); break;
            case "bow": Bow(c, main, trim, -37, 0); break;
            case "fan": Fan(c, main, trim); break;
            case "lute": Lute(c, main, trim); break;
            case "wand": Wand(c, trim); break;
            case "orb": Orb(c, main, trim); break;
        }
    }

    static void Wrap(SKCanvas c, float from, float to, float half, SKColor k, SKColor under)
    {
        using var grip = Shape(from, -half, from, -half, to, -half, to, -half, to, half, to, half, from, half, from, half); c.Cel(grip, k, 2.1f, 1.2f);
        c.Inside(grip, () => { for (float x = from + 4; x < to; x += 8)
        {
            using var d = Poly(x, 0, x + 3.4f, -half * .8f, x + 6.8f, 0, x + 3.4f, half * .8f);
            c.Fill(d, under);
        } });
    }

    static void Katana(SKCanvas c, SKColor main, SKColor trim, float s)
    {
        using var blade = Shape(20, -5, 20, -5, 90, -8, 170, -16, 236, -31, 236, -31, 232, -22, 170, -6.5f, 90, 2, 20, 5, 20, 5);
        c.Stroke(blade, Rgb("56607a"), 2.2f); c.Fill(blade, Fade(0, -18, 0, 6, Rgb("8795ad"), Rgb("c7d2de"), Rgb("ffffff")));
        c.Inside(blade, () =>
        {
            using var temper = Shape(20, 6, 20, 1, 40, -.5f, 55, 1, 75, -2, 95, -1, 115, -4.5f, 135, -4, 155, -8, 176, -9, 196, -15, 215, -19, 236, -30, 236, 10);
            c.Fill(temper, SKColors.White.Alpha(.75f));
            c.Ink(Rgb("7d8aa3"), 1.2f, 22, -1.5f, 100, -5, 170, -11.5f, 226, -25.5f);
        });
        Wrap(c, -44, 14, 5.5f, main, trim.Light(.4f));
        using var guard = Oval(17, 0, 4.2f, 14); c.Cel(guard, Gold, 2.8f, 1.3f);
        using var cap = Oval(-45, 0, 3.4f, 6.4f); c.Cel(cap, Gold, 2.1f, 1.2f);
    }

    static void Shaft(SKCanvas c, float from, float to, float half, SKColor k)
    {
        using var p = Shape(from, -half, from, -half, to, -half, to, -half, to, half, to, half, from, half, from, half);
        c.Cel(p, k, 2.45f, 1.4f);
    }

    static void Spear(SKCanvas c, SKColor main, SKColor trim)
    {
        Shaft(c, -380, 270, 4.6f, Rgb("7a3a34"));
        for (int i = 0; i < 5; i++) { using var t = Shape(262, -3 + i, 250, 8 + i * 3, 226 - i * 3, 20 + i * 6, 250, 13 + i * 2); c.Cel(t, main, 2.1f, 1); }
        using var head = Shape(276, -6, 276, -6, 300, -9, 360, -25, 392, -52, 392, -52, 388, -22, 350, 6, 300, 10, 276, 6, 276, 6);
        c.Stroke(head, Rgb("56607a"), 2.2f); c.Fill(head, Fade(0, -40, 0, 8, Rgb("8492ab"), Rgb("d5dee8"), Rgb("ffffff")));
        c.Ink(Rgb("8090a8"), 1.4f, 282, 0, 340, -6, 384, -38);
        for (int i = 0; i < 3; i++) { using var ring = Oval(268 + i * 5, 0, 2.6f, 8); c.Cel(ring, Gold, 2.1f, 1); }
        using var foot = Oval(-382, 0, 9, 5.5f); c.Cel(foot, Gold, 2.1f, 1.2f);
    }

    static void Club(SKCanvas c, SKColor trim)
    {
        Wrap(c, -40, 34, 6.5f, Rgb("7c2f2f"), trim.Light(.2f));
        using var body = Shape(34, -9, 34, -9, 120, -17, 236, -25, 252, -18, 256, 0, 252, 18, 236, 25, 120, 17, 34, 9, 34, 9);
        c.Cel(body, Rgb("4b4656"), 9.8f, 2);
        for (int i = 0; i < 7; i++) for (int j = -1; j <= 1; j++)
        {
            float x = 62 + i * 28 + (j == 0 ? 14 : 0), y = j * (8 + i * 1.7f);
            if (x > 244) continue;
            using var stud = Oval(x, y, 4.6f, 4.6f);
            c.Cel(stud, Rgb("b9b4c4"), 2.1f, 1.1f);
        }
        for (int i = 0; i < 2; i++) { using var ring = Oval(36 + i * 212, 0, 4, 11 + i * 14); c.Cel(ring, Gold, 2.8f, 1.3f); }
        using var cap = Oval(-42, 0, 5, 9); c.Cel(cap, Gold, 2.1f, 1.2f);
    }

    static void Staff(SKCanvas c, SKColor main, SKColor trim)
    {
        Shaft(c, -400, 232, 4.2f, Rgb("c8a070"));
        using var ring = Oval(272, 0, 38, 31); c.Stroke(ring, Gold.Line(), 10); c.Stroke(ring, Gold, 7); c.Stroke(ring, Gold.Light(.7f), 1.6f);
        for (int i = 0; i < 4; i++)
        {
            float a = .7f + (i < 2 ? i * .55f : 4.2f + (i - 2) * .55f), x = 272 + MathF.Cos(a) * 38, y = MathF.Sin(a) * 31;
            using var r = Oval(x - 7, y + MathF.Sign(y) * 6, 9, 9);
            c.Stroke(r, Gold.Line(), 4.4f);
            c.Stroke(r, Gold.Light(.3f), 2.4f);
        }
        using var gem = Shape(252, 0, 252, 0, 272, -12, 292, 0, 292, 0, 272, 12);
        c.Cel(gem, main, 4.2f, 1.4f);
        using var shine = Oval(268, -4, 5, 2.4f);
        c.Fill(shine, SKColors.White.Alpha(.8f));
        using var neck = Oval(232, 0, 6, 8); c.Cel(neck, Gold, 2.1f, 1.2f); using var tip = Oval(314, 0, 7, 5); c.Cel(tip, Gold, 2.1f, 1.2f);
    }

    /// 'x' and 'y' are where the string is held, seen from the grip.
    public static void Bow(SKCanvas c, SKColor main, SKColor trim, float x, float y)
    {
        using var wood = Curve(-34, -210, -6, -165, 8, -100, 0, 0, 10, 100, -2, 190, -40, 262);
        c.Ink(wood, Rgb("5c2e2a"), 13, .45f, .45f);
        c.Ink(wood, Rgb("a3473a"), 9, .4f, .4f);
        c.Save();
        c.Translate(-1.6f, 0);
        c.Ink(wood, Rgb("e08a6a"), 2.4f);
        c.Restore();
        using (var cord = Poly(-34, -210, x, y, -40, 262, x, y)) c.Stroke(cord, Rgb("f4ecdc"), 1.8f);
        if (x < -60) Arrow(c, x, y);
        for (int i = 0; i < 5; i++)
        {
            float at = -150 + i * 75;
            if (MathF.Abs(at) < 30) continue;
            using var m = new SKPathMeasure(wood);
            m.GetPositionAndTangent((at + 212) / 474f * m.Length, out var p, out _);
            using var b = Oval(p.X, p.Y, 6.5f, 4);
            c.Cel(b, trim, 2.1f, 1);
        }
        using var grip = Oval(0, 0, 6, 26); c.Cel(grip, main, 2.8f, 1.2f);
    }

    static void Arrow(SKCanvas c, float x, float y)
    {
        using (var shaft = Curve(x, y, 60, -y * .24f)) { c.Stroke(shaft, Rgb("4a2c24"), 4.4f); c.Stroke(shaft, Rgb("a8744c"), 2); }
        using var head = Poly(58, -7 - y * .24f, 86, -y * .34f, 58, 7 - y * .24f);
        c.Cel(head, Steel, 2.1f, 1.3f);
        foreach (int s in new[] { -1, 1 }) { using var feather = Poly(x + 8, y, x - 4, y + s * 11, x + 34, y * .9f + s * 10, x + 44, y * .8f); c.Cel(feather, Rgb("fffaf2"), 2.1f, 1.2f); }
    }

    static void Fan(SKCanvas c, SKColor main, SKColor trim)
    {
        SKPoint P(float r, float a) => new(MathF.Cos(a) * r, MathF.Sin(a) * r);
        var arc = Enumerable.Range(0, 13).Select(i => P(96, -1.05f + i * .175f)).ToList();
        var inner = Enumerable.Range(0, 13).Select(i => P(40, 1.05f - i * .175f)).ToList();
        using var leaf = Smooth(true, [.. arc.Take(1), .. arc, .. arc.TakeLast(1), .. inner.Take(1), .. inner, .. inner.TakeLast(1)]); c.Cel(leaf, main, 5.6f, 1.8f);
        c.Inside(leaf, () =>
        {
            using var sun = Oval(70, 8, 22, 22);
            c.Fill(sun, trim);
            for (int i = 0; i < 12; i++)
            {
                var p = P(110, -1.05f + (i + .5f) * .175f);
                using var f = Poly(0, 0, p.X, p.Y, P(110, -1.05f + (i + 1) * .175f).X, P(110, -1.05f + (i + 1) * .175f).Y);
                c.Fill(f, main.Shade().Alpha(.25f));
            }
            using var rim = Smooth(false, arc); c.Stroke(rim, Gold, 5);
        });
        for (int i = 0; i <= 6; i++) { var p = P(44, -1.05f + i * .35f); c.Ink(Wood.Line(), 4, -14, 0, p.X, p.Y); c.Ink(Rgb("e8c890"), 2.4f, -14, 0, p.X, p.Y); }
    }

    static void Lute(SKCanvas c, SKColor main, SKColor trim)
    {
        using var neck = Shape(40, -7, 40, -7, 190, -5, 190, -5, 190, 5, 190, 5, 40, 7, 40, 7); c.Cel(neck, Rgb("5a2f2a"), 2.8f, 1.4f);
        using var head = Shape(188, -7, 188, -7, 214, -10, 232, -26, 232, -26, 228, -4, 212, 9, 188, 8, 188, 8); c.Cel(head, Rgb("5a2f2a"), 2.8f, 1.4f);
        for (int i = 0; i < 4; i++) { float s = i % 2 == 0 ? -1 : 1; using var peg = Oval(196 + i * 7, s * 14, 3, 8); c.Cel(peg, Gold, 1.4f, 1); }
        using var body = Shape(60, -12, 30, -34, -20, -56, -74, -52, -98, -22, -98, 22, -74, 52, -20, 56, 30, 34, 60, 12); c.Cel(body, Rgb("c98a4c"), 11.2f, 2);
        c.Inside(body, () =>
        {
            for (int i = 0; i < 9; i++) c.Ink(Rgb("9a5f30").Alpha(.35f), 1.6f, -100, -46 + i * 12, -20, -50 + i * 12.6f, 60, -30 + i * 8);
            using var plate = Shape(-6, -60, -6, -60, 22, -40, 24, 0, 22, 40, -6, 60, -6, 60, -16, 0);
            c.Fill(plate, main);
            c.Stroke(plate, Gold, 2);
        });
        foreach (int s in new[] { -1, 1 }) { using var moon = Shape(-36, s * 20, -28, s * 28, -36, s * 36, -42, s * 28); c.Fill(moon, Rgb("4a2622")); }
        using var bridge = Shape(-66, -14, -66, -14, -58, -14, -58, -14, -58, 14, -58, 14, -66, 14, -66, 14); c.Cel(bridge, Rgb("5a2f2a"), 2.1f, 1.2f);
        for (int i = 0; i < 4; i++) c.Ink(Rgb("fff2d8"), 1, -62, -9 + i * 6, 60, -5 + i * 3.4f, 200, -3 + i * 2);
    }

    static void Wand(SKCanvas c, SKColor trim)
    {
        Shaft(c, -34, 70, 3.4f, Rgb("d8b080"));
        foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 4; i++)
        {
            float x = 62 - i * 4, y = s * (10 + i * 17);
            using var paper = Poly(x, y - s * 9, x - 17, y - s * 6, x - 20, y + s * 12, x - 3, y + s * 9);
            c.Cel(paper, Rgb("fffaf0"), 2.8f, 1.2f);
        }
        using var knot = Oval(68, 0, 8, 7); c.Cel(knot, trim, 2.8f, 1.2f);
    }

    static void Orb(SKCanvas c, SKColor main, SKColor trim)
    {
        using var halo = Oval(58, 0, 62, 62); c.Fill(halo, Glow(58, 0, 62, main.Light(.4f).Alpha(.75f), main.Alpha(.25f), main.Alpha(0)));
        using var ball = Oval(58, 0, 27, 27); c.Stroke(ball, main.Line(), 2.4f); c.Fill(ball, Glow(50, -8, 40, Rgb("ffffff"), main.Light(.5f), main, main.Shade()));
        foreach (float a in new[] { -28f, 34 })
        {
            c.Save();
            c.Translate(58, 0);
            c.RotateDegrees(a);
            using var ring = Oval(0, 0, 46, 13);
            c.Stroke(ring, Gold.Line(), 4.4f);
            c.Stroke(ring, Gold.Light(.2f), 2.4f);
            c.Restore();
        }
        using var shine = Oval(48, -12, 7, 4.4f); c.Fill(shine, SKColors.White.Alpha(.9f));
    }
}
