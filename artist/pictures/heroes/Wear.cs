namespace Artist.Pictures;

/// What is worn around the body: capes, scarves, furs, beads, the wheel of the highest rank.
public class Wear(Hero h, Body body, Dice dice)
{
    static readonly SKColor Gold = Rgb("e8b84c");
    readonly float b = body.Broad;

    public void Behind(SKCanvas c)
    {
        if (h.Has("halo")) Halo(c);
        // Nine would be too many to draw; five are enough to be afraid of.
        if (h.Has("tails")) for (int i = 0; i < 5; i++)
        {
            float t = i / 4f, x = 470 + 150 * MathF.Sin(t * 2.6f + .3f), y = 700 - t * 440;
            SKPoint[] way = [new(360, 500), new(430 + t * 20, 560 - t * 90), new((430 + x) / 2 + 40, (560 + y) / 2 + 20), new(x + 50, y + 10), new(x + 40 - t * 50, y - 70)];
            float W(float u) => 18 + 74 * MathF.Sin(MathF.Pow(u, .8f) * 3.1f) * (1 - .1f * u);
            using var tail = Strip(W, way);
            c.Cel(tail, h.HairColour, 12, 2);
            c.Inside(tail, () => { using var tip = Oval(way[4].X, way[4].Y, 52, 60); c.Fill(tip, h.Second.Light(.1f)); });
        }
        if (h.Has("veil")) Ribbon(c, h.Trim.Light(.5f), 38, 186, 440, 96, 330, 132, 150, 350, 56, 566, 150, 616, 330, 520, 450);
        if (h.Has("cape"))
        {
            using var p = body.Shape(-46 * b, 290, -46 * b, 290, 46 * b, 290, 46 * b, 290, 108, 440, 170, 640, 236, 736, 236, 736, 160, 738, 96, 760, 20, 742, -60, 764, -120,
                742, -170, 748, -170, 748, -124, 560, -84, 400);
            c.Cel(p, h.Second, 16, 2);
            c.Inside(p, () =>
            {
                for (int i = 0; i < 40; i++) { c.Save(); c.Translate(dice.Next(170, 590), dice.Next(330, 750)); Patterns.Motif(c, "stars", h.Trim.Light(.3f).Alpha(.85f),
                    dice.Next(4, 12), dice); c.Restore(); }
                foreach (float x in new[] { -80f, 60, 130 }) c.Fold(body, h.Second, 22, x * .4f, 400, x * .9f, 580, x * 1.3f, 760);
            });
        }
        if (h.Has("scarf")) foreach (var o in new[] { 0f, 26 }) Ribbon(c, h.Trim, 32, 366, 278, 440, 262 + o, 524, 306 + o * 1.6f, 586, 272 + o * 2.2f, 672, 318 + o * 2.8f);
    }

    /// The mark of the highest rank: a wheel of gold behind head and shoulders.
    void Halo(SKCanvas c)
    {
        // In the dark it is the sun behind the moon.
        bool dark = h.Has("eclipse");
        SKColor gold = dark ? Rgb("c83a4c") : Gold;
        c.Save();
        c.Translate(352 + body.Nod.X, 190 + body.Nod.Y);
        using (var glow = Oval(0, 0, 196, 196)) c.Fill(glow, Glow(0, 0, 196, gold.Light(.6f).Alpha(.6f), gold.Light(.4f).Alpha(.28f), gold.Alpha(0)));
        if (dark) { using var moon = Oval(0, 0, 122, 122); c.Fill(moon, Glow(-20, -20, 150, Rgb("1c1030"), Rgb("2a1238"), Rgb("5a1830"))); }
        foreach (float r in new[] { 146f, 122 })
        {
            using var ring = Oval(0, 0, r, r);
            c.Stroke(ring, gold.Line(), r > 130 ? 13 : 6);
            c.Stroke(ring, gold, r > 130 ? 9 : 3);
            c.Stroke(ring, gold.Light(.75f), r > 130 ? 2.6f : 1);
        }
        for (int i = 0; i < 16; i++)
        {
            c.Save();
            c.RotateDegrees(i * 22.5f);
            c.Translate(0, -153);
            using var ray = i % 2 == 0 ? Poly(-9, 0, 0, -40, 9, 0) : Poly(-5, 0, 0, -21, 5, 0);
            c.Cel(ray, gold, 4, 1.8f);
            if (i % 2 == 0) { using var bead = Oval(0, 0, 7, 7); c.Cel(bead, h.Second.Light(.2f), 3); }
            c.Restore();
        }
        c.Restore();
    }

    public void OnBody(SKCanvas c)
    {
        if (h.Has("mantle")) Fur(c);
        if (h.Has("shawl")) foreach (int s in new[] { -1, 1 })
        {
            using var p = body.Shape(s * 13, 264, s * 13, 264, s * 50 * b, 284, s * 74 * b, 326, s * 74 * b, 362, s * 74 * b, 362, s * 42, 356, s * 4, 380, s * 4, 380, s * 8,
                330);
            c.Cel(p, h.Trim, 9, 1.9f);
            c.Inside(p, () =>
            {
                c.Fold(body, h.Trim, 12, s * 30, 290, s * 46, 324, s * 50, 362);
                using var e = body.Line(s * 76 * b, 362, s * 42, 356, s * 4, 380);
                c.Stroke(e, h.Second, 9);
                c.Stroke(e, Gold, 2.4f);
            });
        }
        if (h.Has("beads")) for (int i = 0; i < 17; i++)
        {
            float a = MathF.PI * i / 16, r = i == 8 ? 9.5f : 6.8f;
            var q = body.At(-4 - MathF.Cos(a) * 38 * (.4f + .6f * b), 288 + MathF.Sin(a) * 84);
            using var p = Oval(q.X, q.Y, r, r);
            c.Cel(p, i == 8 ? Gold : i % 3 == 0 ? h.Trim : h.Second.Light(.12f), 3.4f, 1.5f);
            using var light = Oval(q.X - r * .35f, q.Y - r * .4f, r * .24f, r * .2f);
            c.Fill(light, SKColors.White.Alpha(.85f));
        }
    }

    /// Fur around the shoulders, ragged at its edge.
    void Fur(SKCanvas c)
    {
        SKPoint At(float t, float r) { r *= 1 - .62f * MathF.Exp(-(t - .5f) * (t - .5f) * 90); float a = MathF.PI * (t * 1.12f - .06f); return body.At(-MathF.Cos(a) * (30 + r * .5f) * b, 268 + r * .30f + MathF.Sin(a) * r * .78f); }
        for (int row = 0; row < 2; row++)
        {
            var edge = new List<SKPoint>();
            for (int i = 0; i <= 26; i++)
            {
                var p = At(i / 26f, (row == 0 ? 92 : 64) + (i % 2 == 0 ? 0 : dice.Next(15, 24)));
                edge.Add(p);
                if (i % 2 == 1) edge.Add(p);
            }
            for (int i = 8; i >= 0; i--) edge.Add(At(i / 8f, 12));
            using var fur = Smooth(true, edge);
            c.Cel(fur, row == 0 ? h.Trim.Shade(.15f) : h.Trim, 8, 1.8f);
            c.Inside(fur, () => { for (int i = 0; i < 15; i++)
            {
                float t = (i + .5f) / 15 + dice.Next(-.02f, .02f);
                using var hair = Smooth(false, [At(t, 34 + 24 * (1 - row)), At(t + .01f, 52 + 24 * (1 - row)), At(t + .015f, 64 + 26 * (1 - row))]);
                c.Ink(hair, h.Trim.Tone(), 5, .2f, 0, .3f);
            } });
        }
    }

    public void Front(SKCanvas c)
    {
        if (h.Has("scarf")) foreach (float y in new[] { 284f, 270 })
        {
            using var p = Strip(t => 23 + 9 * MathF.Sin(t * 3.1f), 312, y - 8, 328, y + 5, 350, y + 10, 374, y + 5, 390, y - 8);
            c.Cel(p, h.Trim, 6, 1.8f);
            c.Inside(p, () => c.Fold(h.Trim, 6, 318, y, 346, y + 9, 380, y + 1));
        }
        if (!h.Has("veil")) return;
        Ribbon(c, h.Trim.Light(.5f), 34, 186, 430, 158, 490, 182, 580, 134, 680, 154, 790);
        Ribbon(c, h.Trim.Light(.5f), 34, 520, 440, 552, 510, 530, 600, 588, 700, 566, 806);
    }

    /// A band of cloth in the wind, broad and narrow where it turns.
    static void Ribbon(SKCanvas c, SKColor k, float width, params float[] xy)
    {
        float W(float t) => width * (.55f + .45f * MathF.Cos(t * 11)) * (t < .04f ? t / .04f : 1) + 5;
        using var p = Strip(W, xy);
        c.Cel(p, k, width * .2f, 1.7f);
        using var line = Curve(xy);
        c.Inside(p, () => { c.Save(); c.Translate(width * .16f, 3); c.Ink(line, k.Tone(), width * .26f); c.Restore(); });
    }
}
