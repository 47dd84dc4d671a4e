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
        if (h.Has("pins")) foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 2; i++)
        {
            float x = s * (40 + i * 14);
            c.Ink(Gold.Line(), 5, 4, -98, x, -128 + i * 10);
            c.Ink(Gold, 3, 4, -98, x, -128 + i * 10);
            using var ball = Oval(x, -128 + i * 10, 6, 6);
            c.Cel(ball, i == 0 ? h.Trim : h.Second, 2.8f, 1.4f);
        }
    }

    // ---- head, over the hair ----
    public void OnHead(SKCanvas c)
    {
        if (h.Has("ears")) foreach (int s in new[] { 1, -1 })
        {
            float x = turn.At(s * 40, 0, 0).X;
            using var ear = Shape(x - 26, -66, x - 26, -66, x - 18 + s * 8, -110, x + s * 16, -146, x + s * 16, -146, x + 20 + s * 6, -106, x + 26, -62, x + 26, -62);
            c.Cel(ear, h.HairColour, 6, 2);
            using var inner = Shape(x - 12, -72, x - 12, -72, x - 6 + s * 9, -104, x + s * 14, -128, x + s * 14, -128, x + 10 + s * 6, -100, x + 14, -70, x + 14, -70);
            c.Fill(inner, Fade(0, -130, 0, -70, h.Second, Mix(h.Second, h.Skin, .7f)));
        }
        if (h.Has("horns")) foreach (int s in new[] { -1, 1 })
        {
            using var horn = Strip(t => 24 * (1 - t) + 1.5f, turn.At(s * 36, 0, 10).X, -72, turn.At(s * 54, 0, 10).X, -94, turn.At(s * 58, 0, 10).X, -116,
                turn.At(s * 44, 0, 10).X, -138);
            c.Cel(horn, h.Main, 5.6f, 1.8f);
            c.Inside(horn, () => { for (int i = 0; i < 5; i++)
            {
                float y = -80 - i * 10;
                c.Ink(h.Main.Light(.4f).Alpha(.6f), 2, turn.At(s * 34, 0, 10).X, y + 5, turn.At(s * 68, 0, 10).X, y - 4);
            } });
            c.Save();
            c.Translate(turn.At(s * 39, 0, 10).X, -75);
            c.RotateDegrees(s * 36);
            using var foot = Oval(0, 0, 15, 6.5f);
            c.Cel(foot, Gold, 2.8f, 1.7f);
            c.Restore();
        }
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
        if (h.Has("crown"))
        {
            using var band = turn.Shape(false, -42, -58, 0, -68, 42, -58);
            c.Stroke(band, Gold.Line(), 8);
            c.Stroke(band, Gold, 5);
            c.Stroke(band, Gold.Light(.7f), 1.4f);
            for (int i = -2; i <= 2; i++)
            {
                var p = On(i * 14, -68 + i * i * 1.6f);
                float hgt = i == 0 ? 34 : 24 - MathF.Abs(i) * 3;
                using var ray = Shape(p.X - 5, p.Y, p.X - 5, p.Y, p.X + i * 2 - 3, p.Y - hgt * .5f, p.X + i * 4, p.Y - hgt, p.X + i * 4, p.Y - hgt, p.X + i * 2 + 3,
                    p.Y - hgt * .5f, p.X + 5, p.Y, p.X + 5, p.Y);
                c.Cel(ray, Gold, 2.8f, 1.4f);
            }
            var m = On(0, -68);
            using var gem = Oval(m.X, m.Y, 6, 7.5f);
            c.Cel(gem, h.Second, 2.8f, 1.4f);
            using var g = Oval(m.X - 2, m.Y - 3, 1.8f, 2.2f);
            c.Fill(g, SKColors.White);
        }
        if (h.Has("band"))
        {
            // Around the head, with its ends in the wind.
            foreach (float o in new[] { 0f, 9 }) { using var end = Strip(t => 7 + 6 * t, At(60, -34), At(84, -40 + o), At(100, -22 + o * 2.4f), At(126,
                -22 + o * 3.4f)); c.Cel(end, h.Trim, 3, 1.5f); }
            using var band = Smooth(false, [new(turn.Over(-57, 0).X - 9, -25), turn.Over(-48, -33), turn.Over(-30, -39), turn.Over(0, -43), turn.Over(34, -42), At(62, -34)]);
            using var around = Strip(band, t => 12);
            c.Cel(around, h.Trim, 3.4f, 1.6f);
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

    // ---- face hair and masks, over the face and under the fringe ----
    public void OnFace(SKCanvas c, Hair hair, float chin)
    {
        if (h.Has("beard"))
        {
            foreach (float x in new[] { -38f, 38, -27, 27, -15, 15, 0 }) hair.Lock(c, [On(x * 1.16f, chin * (.20f + .62f * (1 - MathF.Abs(x) / 38))), On(x,
                chin * .9f), On(x * .6f, chin + 34 - MathF.Abs(x) * .4f), On(x * .22f + 4, chin + 66 - MathF.Abs(x) * .9f)], 20, h.HairColour.Light(.2f), .5f, .1f,
                .3f, 1.2f);
            foreach (int s in new[] { -1, 1 }) hair.Lock(c, [On(s * 1, chin * .53f), On(s * 12, chin * .53f), On(s * 24, chin * .68f), On(s * 27, chin * .98f)], 9,
                h.HairColour.Light(.3f), .35f, .5f, 0, 1.2f);
        }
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
