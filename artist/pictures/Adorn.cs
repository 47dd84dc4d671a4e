namespace Artist.Pictures;

/// What makes a hero unmistakable: things worn on the head (head units) and around the body (figure units).
public class Adorn(Hero h, Turn turn, float b, Dice dice)
{
    static readonly SKColor Gold = Rgb("e8b84c");
    SKPoint On(float x, float y) => turn.On(x, y);

    // ---- head, behind the hair ----
    public void BehindHead(SKCanvas c)
    {
        if (h.Has("pins")) foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 2; i++)
        {
            float x = s * (40 + i * 14);
            c.Ink(Gold.Line(), 5, 4, -98, x, -128 + i * 10);
            c.Ink(Gold, 3, 4, -98, x, -128 + i * 10);
            using var ball = Oval(x, -128 + i * 10, 6, 6);
            c.Form(ball, i == 0 ? h.Trim : h.Second, 1.4f, 4);
        }
    }

    // ---- head, over the hair ----
    public void OnHead(SKCanvas c)
    {
        if (h.Has("horns")) foreach (int s in new[] { -1, 1 })
        {
            using var horn = Strip(t => 24 * (1 - t) + 1.5f, turn.At(s * 36, 0, 10).X, -72, turn.At(s * 54, 0, 10).X, -94, turn.At(s * 58, 0, 10).X, -116,
                turn.At(s * 44, 0, 10).X, -138);
            c.Form(horn, h.Main, 1.8f, 8, .7f);
            c.Inside(horn, () => { for (int i = 0; i < 5; i++)
            {
                float y = -80 - i * 10;
                c.Ink(h.Main.Light(.4f).Alpha(.6f), 2, turn.At(s * 34, 0, 10).X, y + 5, turn.At(s * 68, 0, 10).X, y - 4);
            } });
            c.Save();
            c.Translate(turn.At(s * 39, 0, 10).X, -75);
            c.RotateDegrees(s * 36);
            using var foot = Oval(0, 0, 15, 6.5f);
            c.Form(foot, Gold, 1.7f, 4);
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
                c.Form(bead, h.Trim, 1.2f, 3);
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
                c.Form(ray, Gold, 1.4f, 4);
            }
            var m = On(0, -68);
            using var gem = Oval(m.X, m.Y, 6, 7.5f);
            c.Form(gem, h.Second, 1.4f, 4);
            using var g = Oval(m.X - 2, m.Y - 3, 1.8f, 2.2f);
            c.Fill(g, SKColors.White);
        }
        if (h.Has("band"))
        {
            using var band = turn.Shape(false, -56, -34, -30, -42, 0, -44, 30, -42, 56, -34);
            c.Stroke(band, h.Trim.Line(), 13);
            c.Stroke(band, h.Trim, 10);
            c.Stroke(band, h.Trim.Light(.5f).Alpha(.5f), 2.4f);
        }
        if (h.Has("star"))
        {
            var p = On(26, -58);
            c.Save();
            c.Translate(p.X, p.Y);
            c.RotateDegrees(12);
            using var s = Star(15, 6.5f);
            c.Form(s, Gold, 1.8f, 4);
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
            c.Form(m, h.Main.Shade(.2f), 1.6f, 8);
            var n = On(0, 22);
            c.Ink(h.Main.Line().Alpha(.6f), 1.6f, n.X - 24, 36, n.X, 31, n.X + 20, 37);
            c.Ink(h.Main.Line().Alpha(.5f), 1.6f, n.X - 16, 50, n.X, 46, n.X + 14, 50);
        }
        if (h.Has("paint")) foreach (int s in new[] { -1, 1 })
        {
            using var p = turn.Shape(false, s * 36, 20, s * 40, 32, s * 32, 42);
            c.Ink(p, Rgb("b8323a").Alpha(.85f), 5, .5f, 0, .3f);
        }
        if (h.Has("mark"))
        {
            var p = On(0, -30);
            using var m = Shape(p.X, p.Y - 8, p.X, p.Y - 8, p.X + 4, p.Y, p.X, p.Y + 8, p.X, p.Y + 8, p.X - 4, p.Y);
            c.Fill(m, h.Second.Alpha(.9f));
        }
    }

    // ---- around the body ----
    public void BehindBody(SKCanvas c)
    {
        if (h.Has("halo")) Halo(c);
        if (h.Has("veil")) Ribbon(c, h.Trim.Light(.5f), 40, .92f, 176, 420, 84, 300, 140, 130, 350, 34, 560, 130, 622, 300, 524, 430);
        if (h.Has("cape"))
        {
            using var p = Shape(300, 250, 300, 250, 400, 250, 400, 250, 470, 420, 540, 620, 590, 700, 590, 700, 500, 716, 420, 696, 330, 716, 230, 690, 180, 706, 180,
                706, 220, 520, 260, 360);
            c.Form(p, h.Second, 2, 22, .6f);
            c.Inside(p, () => { for (int i = 0; i < 60; i++)
            {
                c.Save();
                c.Translate(dice.Next(180, 590), dice.Next(300, 720));
                Robe.Motif(c, "stars", h.Trim.Light(.3f).Alpha(.8f), dice.Next(4, 11), dice);
                c.Restore();
            } });
        }
        if (h.Has("scarf")) foreach (var o in new[] { 0f, 26 }) Ribbon(c, h.Trim, 34, 1, 372, 248, 450, 236 + o, 530, 280 + o * 1.6f, 590, 250 + o * 2.2f, 668,
            300 + o * 2.8f);
    }
    /// The mark of the highest rank: a wheel of gold behind head and shoulders.
    void Halo(SKCanvas c)
    {
        c.Save(); c.Translate(350, 176);
        using (var glow = Oval(0, 0, 190, 190)) c.Fill(glow, Glow(0, 0, 190, Gold.Light(.6f).Alpha(.55f), Gold.Light(.4f).Alpha(.25f), Gold.Alpha(0)));
        using (var ring = Oval(0, 0, 150, 150)) { c.Stroke(ring, Gold.Line(), 13); c.Stroke(ring, Gold, 9); c.Stroke(ring, Gold.Light(.7f), 2.5f); }
        for (int i = 0; i < 16; i++)
        {
            c.Save(); c.RotateDegrees(i * 22.5f); c.Translate(0, -158);
            using var ray = i % 2 == 0 ? Poly(-9, 0, 0, -38, 9, 0) : Poly(-5, 0, 0, -20, 5, 0);
            c.Form(ray, Gold, 1.8f, 5);
            if (i % 2 == 0) { using var bead = Oval(0, 0, 7, 7); c.Form(bead, h.Second.Light(.2f), 1.4f, 4); }
            c.Restore();
        }
        c.Restore();
    }
    public void OnBody(SKCanvas c)
    {
        if (h.Has("mantle"))
        {
            for (int i = 0; i < 26; i++)
            {
                float t = i / 25f, a = MathF.PI * t, x = 350 - MathF.Cos(a) * 78 * b, y = 246 + MathF.Sin(a) * 34 + MathF.Abs(t - .5f) * 34;
                using var tuft = Strip(u => 26 * (1 - u) + 2, x, y - 12, x - MathF.Cos(a) * 10, y + 10, x - MathF.Cos(a) * 26 + dice.Next(-5, 5),
                    y + 34 + dice.Next(-6, 6));
                c.Form(tuft, h.Trim, 1.5f, 6, .5f);
            }
        }
        if (h.Has("scarf")) { foreach (float y in new[] { 252f, 238 })
        {
            using var p = Strip(t => 26 + 10 * MathF.Sin(t * 3.1f), 306, y - 6, 326, y + 8, 350, y + 13, 376, y + 8, 396, y - 6);
            c.Form(p, h.Trim, 1.8f, 8);
        } }
        if (h.Has("beads")) { for (int i = 0; i < 19; i++)
        {
            float t = i / 18f, a = MathF.PI * t, x = 350 - MathF.Cos(a) * 46 * b, y = 262 + MathF.Sin(a) * 96;
            using var p = Oval(x, y, i == 9 ? 10 : 7.4f, i == 9 ? 10 : 7.4f);
            c.Form(p, i == 9 ? Gold : i % 3 == 0 ? h.Trim : h.Second, 1.5f, 5);
        } }
        if (h.Has("shawl")) { foreach (int s in new[] { -1, 1 })
        {
            using var p = Shape(350 + s * 18, 238, 350 + s * 18, 238, 350 + s * 60 * b, 252, 350 + s * 94 * b, 300, 350 + s * 88 * b, 352, 350 + s * 88 * b, 352,
                350 + s * 50, 340, 350 + s * 6, 372, 350 + s * 6, 372, 350 + s * 12, 300);
            c.Form(p, h.Trim, 1.8f, 12, .6f);
            c.Inside(p, () => { using var e = Curve(350 + s * 90 * b, 352, 350 + s * 50, 340, 350 + s * 6, 372); c.Stroke(e, h.Second, 8); c.Stroke(e, Gold, 2); });
        } }
    }
    public void Front(SKCanvas c)
    {
        if (h.Has("veil"))
        {
            Ribbon(c, h.Trim.Light(.5f), 36, .95f, 176, 410, 150, 470, 176, 560, 130, 660, 150, 772);
            Ribbon(c, h.Trim.Light(.5f), 36, .95f, 524, 420, 556, 490, 532, 580, 590, 680, 566, 790);
        }
    }

    /// A band of cloth in the wind, broad and narrow where it turns, with its back side darker.
    static void Ribbon(SKCanvas c, SKColor k, float width, float alpha, params float[] xy)
    {
        using var layer = new SKPaint { Color = SKColors.White.Alpha(alpha) }; c.SaveLayer(layer);
        float W(float t) => width * (.55f + .45f * MathF.Cos(t * 11)) * (t < .04f ? t / .04f : 1) + 5;
        using var p = Strip(W, xy);
        c.Form(p, k, 1.7f, width * .3f, .6f);
        using var line = Curve(xy);
        c.Inside(p, () =>
        {
            c.Save();
            c.Translate(width * .12f, 3);
            c.Ink(line, k.Shade(.8f).Alpha(.4f), width * .3f);
            c.Restore();
            c.Ink(line, k.Line().Alpha(.45f), 1.5f);
        });
        c.Restore();
    }
    static void Knot(SKCanvas c, SKColor k)
    {
        foreach (int s in new[] { -1, 1 }) { using var tail = Strip(t => 10 + t * 9, 0, 0, s * 12, 22, s * 16, 50, s * 30, 74); c.Form(tail, k, 1.6f, 5); }
        foreach (int s in new[] { -1, 1 })
        {
            using var loop = Shape(0, 0, 0, 0, s * 18, -20, s * 42, -20, s * 44, 4, s * 20, 12);
            c.Form(loop, k, 1.7f, 8);
            c.Ink(k.Line().Alpha(.6f), 1.6f, s * 6, -1, s * 20, -6, s * 33, -6);
        }
        using var knot = Oval(0, 0, 9, 9); c.Form(knot, k, 1.6f, 5);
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
        using var m = Oval(0, 0, r * .17f, r * .17f); c.Form(m, Gold, 1, 2); c.Restore();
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
