namespace Artist.Pictures;

/// Staffs, lutes and orbs of the smithy.
public static partial class Icons
{
    static void Hoop(SKCanvas c, SKColor k, float x, float y, float rx, float ry, float w = 5)
    {
        using var ring = Oval(x, y, rx, ry);
        c.Stroke(ring, k.Line(), w + 3.4f);
        c.Stroke(ring, k, w);
        c.Save();
        c.Translate(-w * .16f, -w * .2f);
        c.Stroke(ring, k.Light(.75f), w * .3f);
        c.Restore();
    }
    static void Ball(SKCanvas c, SKColor k, float x, float y, float r, Action? inside = null)
    {
        using var ball = Oval(x, y, r, r);
        c.Stroke(ball, k.Line(), 4);
        c.Fill(ball, Glow(x - r * .3f, y - r * .35f, r * 1.5f, k.Light(.75f), k, k.Shade(.7f)));
        if (inside != null) c.Inside(ball, inside);
        using (var bounce = Oval(x, y + r * .7f, r * .58f, r * .2f)) c.Fill(bounce, SKColors.White.Alpha(.3f), r * .08f);
        Gloss(c, x - r * .38f, y - r * .46f, r * .26f, r * .17f, .95f);
    }
    static void Streamer(SKCanvas c, float x, float y, int s) { for (int i = 0; i < 3; i++) Chip(c, Rgb("fffaf0"), x + s * i * 5, y + i * 8, x + s * (i * 5 + 9), y + i * 8 - 2, x + s * (i * 5 + 12), y + i * 8 + 9, x + s * (i * 5 + 3), y + i * 8 + 11); }

    /// A lute from its foot at 60 to its head at -66; the plate is what the strings are struck over.
    static void Biwa(SKCanvas c, SKColor wood, SKColor neck, SKColor plate, Action print, Action head)
    {
        G(c, neck, -4.6f, -52, 4.6f, -52, 7, -6, -7, -6);
        head();
        foreach (var (s, y) in new[] { (-1, -50f), (1, -45), (-1, -40), (1, -35) }) Chip(c, Gold, s * 4, y - 2, s * 15, y - 4, s * 15, y + 2, s * 4, y + 2);
        F(c, wood, 0, -16, 9, -8, 22, 14, 27, 36, 18, 56, 0, 62, -18, 56, -27, 36, -22, 14, -9, -8);
        using (var body = Shape(0, -16, 9, -8, 22, 14, 27, 36, 18, 56, 0, 62, -18, 56, -27, 36, -22, 14, -9, -8)) c.Inside(body, () =>
        {
            print();
            using var band = Shape(-40, 22, -40, 22, 0, 17, 40, 22, 40, 22, 40, 33, 40, 33, 0, 28, -40, 33, -40, 33);
            c.Fill(band, plate); c.Stroke(band, Gold, 1.6f);
        });
        foreach (int s in new[] { -1, 1 }) { using var moon = Shape(s * 9, 6, s * 13, 10, s * 14, 16, s * 9, 12); c.Fill(moon, neck.Shade()); }
        G(c, neck, -11, 45, 11, 45, 11, 50, -11, 50);
        for (int i = 0; i < 4; i++) L(c, Rgb("fff6dc"), 1.5f, -2.6f + i * 1.7f, -50, -4 + i * 2.7f, 0, -6 + i * 4, 46);
    }

    static IEnumerable<KeyValuePair<string, Action<SKCanvas>>> Staffs() =>
    [
        new("plain_staff", Long(c =>
        {
            using (var crook = Curve(0, 78, 0, 10, -1, -30, 6, -54, 20, -54, 20, -40, 11, -38))
            { c.Ink(crook, Rgb("d8b888").Line(), 12.6f, .9f, .3f, .3f); c.Ink(crook, Rgb("ecd4a4"), 9, .9f, .3f, .3f); Turned(c, 0, 1, () => c.Ink(crook, Rgb("fff6dc"), 2.6f, .9f, 0, .3f), -1.5f, -.6f); }
            foreach (float y in new[] { 34f, -4 }) L(c, Rgb("b08c58"), 1.8f, -2, y, 1.6f, y - 8, 0, y - 18);
            Streamer(c, 2, -22, 1);
            for (int i = 0; i < 3; i++) L(c, Red, 4.4f, -6, -26 + i * 4.6f, 0, -24 + i * 4.6f, 6, -26 + i * 4.6f);
        })),
        new("heron_staff", Long(c =>
        {
            Shaft(c, Rgb("e8e4ec"), -8);
            // Two wings of a white heron hold the ring.
            foreach (int s in new[] { -1, 1 }) for (int i = 3; i >= 0; i--)
                Bit(c, Rgb("fdfeff"), s * 3, 6 - i * 2, s * 3, 6 - i * 2, s * (15 + i * 2), 8 - i * 8, s * (32 - i), -4 - i * 13, s * (32 - i), -4 - i * 13, s * (15 - i), -9 - i * 6);
            Hoop(c, Silver, 0, -38, 17, 19, 5.4f);
            foreach (int s in new[] { -1, 1 }) Hoop(c, Gold, s * 17, -28, 6, 7, 2.6f);
            Bit(c, Rgb("48a0e0"), 0, -51, 7, -36, 0, -26, -7, -36); Gloss(c, -2, -39, 1.8f, 3);
            O(c, Gold, 0, -60, 5, 6); O(c, Gold, 0, 4, 8, 7);
        }, 9)),
        new("heaven_staff", Long(c =>
        {
            // The scarf of a heavenly maiden floats around the staff.
            void Scarf(params float[] xy) { using var p = Strip(t => 1 + 11 * MathF.Sin(MathF.PI * t), xy); c.Form(p, Rgb("ffb4e0"), 1.7f, 5, .4f); }
            Scarf(4, 22, -22, 18, -37, -2, -30, -26, -40, -48, -24, -66);
            Shaft(c, Rgb("d8a040"), -8);
            Scarf(-6, 16, 20, 22, 35, 4, 30, -18, 42, -40, 30, -62);
            Hoop(c, Gold, 0, -34, 22, 22, 6);
            foreach (int i in new[] { 0, 1, 2, 3, 4 }) Turned(c, -90 + i * 45, 1, () => Bit(c, Gold.Light(.3f), -5, -25, -5, -25, -4, -32, 0, -38, 0, -38, 4, -32, 5, -25, 5, -25), 0, -34);
            foreach (int s in new[] { -1, 1 }) Hoop(c, Gold.Light(.3f), s * 21, -18, 6, 7, 2.6f);
            foreach (int i in new[] { -2, 2, -1, 1, 0 }) Turned(c, i * 32, 1, () => Bit(c, i == 0 ? Rgb("fff4fa") : Rgb("ffb8dc"), 0, 0, 0, 0, 7, -10, 0, -23, 0, -23, -7, -10), 0, -22);
            O(c, Gold, 0, -8, 8, 6);
        }, 16, .94f)),
        new("druggist_staff", Long(c =>
        {
            Shaft(c, Rgb("9a6a40"), -20, 78, 4.2f);
            Leaf(c, Green, 3, 10, 50, 30); Leaf(c, Green.Light(.25f), -3, 18, -54, 26);
            // The wheel that grinds the herbs.
            O(c, Rgb("8a8a94"), 0, -36, 25, 25); O(c, Rgb("b4b4c0"), 0, -36, 17, 17);
            G(c, Oak, -34, -40, 34, -40, 34, -32, -34, -32); O(c, Gold, 0, -36, 6, 6);
        }, 6)),
        new("healer_staff", Long(c =>
        {
            Shaft(c, Rgb("8a5c34"), -20, 78, 4.2f);
            foreach (var (turn, size, light) in new[] { (-78f, 30f, 0f), (78f, 30f, 0), (-50, 42, .1f), (50, 42, .1f), (-24, 50, .25f), (24, 50, .25f), (0, 54, .4f) }) Leaf(c, Green.Light(light), 0, -10, turn, size);
            foreach (var (x, y, k) in new[] { (-17f, -34f, "ffd860"), (16f, -40f, "f8a0c0"), (-1f, -22f, "fff4f0"), (-4f, -52f, "c8a0f0") }) Adorn.Bloom(c, x, y, 8.5f, Rgb(k));
            for (int i = 0; i < 3; i++) L(c, Straw, 6, -8, -8 + i * 5, 0, -5 + i * 5, 8, -8 + i * 5);
            Tassel(c, Red, 6, 4, -34, 1.1f);
        }, 16)),
        new("lapis_staff", Long(c =>
        {
            using (var glow = Oval(0, -36, 42, 42)) c.Fill(glow, Glow(0, -36, 42, Rgb("a0e0ff"), Rgb("60b0ff").Alpha(.5f), Rgb("60b0ff").Alpha(0)));
            Shaft(c, Rgb("d4dcf0"), -10);
            foreach (int s in new[] { -1, 1 }) Bit(c, Gold.Light(.15f), s * 2, 0, s * 2, 0, s * 18, -6, s * 26, -26, s * 22, -48, s * 13, -62, s * 13, -62, s * 36, -46, s * 33, -14, s * 14, 6);
            Ball(c, Rgb("2f62dc"), 0, -36, 18, () => { var dice = new Dice(4); for (int i = 0; i < 14; i++) { using var fleck = Oval(dice.Next(-15, 15), -36 + dice.Next(-15, 15), 1.3f, 1.3f); c.Fill(fleck, Rgb("ffe08a")); } });
            foreach (int i in new[] { -2, 2, -1, 1, 0 }) Turned(c, i * 34, 1, () => Bit(c, Gold.Light(.3f), 0, 0, 0, 0, 6, -7, 0, -17, 0, -17, -6, -7), 0, -6);
            O(c, Rgb("50b8f0"), 0, 0, 4.6f, 4.6f);
            foreach (var (x, y, s) in new[] { (20f, -66f, .2f), (-34f, -54f, .16f) }) Turned(c, 0, s, () => Spark(c), x, y);
        }, 15, .94f)),
        // ---- lutes ----
        new("plain_lute", Long(c => Biwa(c, Rgb("f0cc94"), Rgb("8a4c30"), Rgb("a85c38"),
            () => { for (int i = -3; i <= 3; i++) L(c, Rgb("b07c48"), 1.6f, i * 7, -10, i * 9, 24, i * 7, 60); },
            () => F(c, Rgb("8a5430"), -5, -48, -5, -48, -6, -62, 5, -66, 5, -66, 5, -48, 5, -48)), 1, .94f)),
        new("pine_lute", Long(c => Biwa(c, Rgb("2f7058"), Rgb("5a3420"), Rgb("f0dcb0"), () =>
            {
                L(c, Rgb("f0c860"), 4, -30, 60, -8, 48, 0, 38, 16, 34);
                foreach (var (x, y) in new[] { (-10f, 40f), (12f, 38f), (2f, 54f), (-16f, 8f), (15f, 6f) }) for (int i = -3; i <= 3; i++) Turned(c, i * 24, 1, () => L(c, Rgb("ffe08a"), 1.9f, 0, 2, 0, -5, 0, -11), x, y);
            }, () =>
            {
                // The head curls like a wave in the wind.
                using var curl = Curve(0, -46, -1, -60, 8, -69, 18, -62, 13, -54); c.Ink(curl, Rgb("3a1c18"), 13, .8f, .5f, .3f); c.Ink(curl, Rgb("7a4a2c"), 9, .8f, .5f, .3f);
                Tassel(c, Rgb("58b888"), 13, -50, -45, 1.3f);
            }), 3, .9f)),
        new("thunder_lute", Long(c =>
        {
            foreach (int s in new[] { -1, 1 }) Bit(c, Gold.Light(.15f), s * 12, 56, s * 12, 56, s * 34, 46, s * 38, 14, s * 28, -4, s * 28, -4, s * 27, 16, s * 20, 34);
            Biwa(c, Rgb("4a3478"), Rgb("2c1c40"), Rgb("ffd84c"), () => { foreach (var (x, y, turn) in new[] { (-13f, 44f, 16f), (13f, 44f, -16f) }) Bolt(c, x, y, turn, 13); }, () =>
            {
                foreach (int s in new[] { -1, 1 }) F(c, Gold, s * 2, -52, s * 2, -52, s * 12, -56, s * 15, -70, s * 15, -70, s * 20, -54, s * 5, -46);
                O(c, Rgb("4a3478"), 0, -56, 7, 9); O(c, Rgb("ffe060"), 0, -56, 3, 4);
            });
            Bolt(c, 32, -22, 20, 20); Bolt(c, -32, -26, -24, 16);
        }, 3, .9f)),
        // ---- orbs ----
        new("crystal_orb", c =>
        {
            F(c, Rgb("b8384c"), -38, 28, -22, 20, 0, 18, 22, 20, 38, 28, 42, 42, 20, 45, 0, 44, -20, 45, -42, 42);
            foreach (int s in new[] { -1, 1 }) Tassel(c, Gold, s * 40, 34, -s * 30, .7f);
            Ball(c, Rgb("b8dcf0"), 0, -7, 33, () => { using var deep = Shape(-24, 12, -6, 2, 16, 8, 30, -4, 26, 24, -14, 30); c.Fill(deep, Rgb("7ab4dc").Alpha(.5f), 3); Turned(c, 0, .2f, () => Spark(c), 9, -2); });
        }),
        new("star_orb", c =>
        {
            foreach (int s in new[] { -1, 1 }) F(c, Gold, s * 4, 28, s * 4, 28, s * 20, 32, s * 30, 47, s * 30, 47, s * 16, 46, s * 4, 40);
            Turned(c, -24, 1, () => { using var back = Oval(0, 0, 46, 14); c.Stroke(back, Gold.Line(), 7.4f); c.Stroke(back, Gold.Shade(.4f), 4); }, 0, -5);
            Ball(c, Rgb("2c2c78"), 0, -5, 31, () =>
            {
                (float X, float Y)[] stars = [(-17, 6), (-8, -8), (4, -3), (14, -15), (20, 2), (6, 15)];
                using (var lines = Curve(-17, 6, -8, -8, -8, -8, 4, -3, 4, -3, 14, -15, 14, -15, 20, 2, 20, 2, 6, 15)) c.Stroke(lines, Rgb("a8b8ff"), 1.4f);
                foreach (var (x, y) in stars) Turned(c, 0, .13f, () => Spark(c), x, y);
            });
            Turned(c, -24, 1, () => { using var front = Curve(-46, 0, -40, 8, -18, 13.4f, 0, 14, 18, 13.4f, 40, 8, 46, 0); c.Stroke(front, Gold.Line(), 8); c.Stroke(front, Gold, 4.8f); c.Stroke(front, Gold.Light(.8f), 1.3f); }, 0, -5);
            O(c, Red, 0, 36, 5, 5);
        }),
        new("galaxy_orb", c =>
        {
            using (var halo = Oval(0, -6, 49, 49)) c.Fill(halo, Glow(0, -6, 49, Rgb("a8e8ff"), Rgb("80b0ff").Alpha(.6f), Rgb("80b0ff").Alpha(0)));
            // A silver crescent cradles the orb.
            using (var disc = Oval(0, 3, 44, 44)) { using var cut = Oval(0, -12, 39, 38); using var moon = disc.But(cut); c.Form(moon, Rgb("dce4f4"), 2.6f, 7); }
            Ball(c, Rgb("203c98"), 0, -9, 30, () => Turned(c, -34, 1, () =>
            {
                using (var way = Shape(-36, -5, -12, -11, 14, -7, 38, -10, 38, 6, 12, 10, -14, 6, -36, 10)) c.Fill(way, Rgb("c0a0ff").Alpha(.85f), 3);
                using (var core = Shape(-30, 0, -4, -5, 30, -2, 30, 2, 2, 5, -30, 3)) c.Fill(core, Rgb("fff4ff"), 1.6f);
                var dice = new Dice(12);
                for (int i = 0; i < 26; i++) { float r = dice.Next(.6f, 1.7f); using var star = Oval(dice.Next(-28, 28), dice.Next(-14, 14), r, r); c.Fill(star, SKColors.White); }
            }, 0, -9));
            F(c, Rgb("40b0f0"), 0, 30, 6, 38, 0, 47, -6, 38);
            foreach (var (x, y, s) in new[] { (-38f, -32f, .2f), (38f, -34f, .28f), (30f, 40f, .16f) }) Turned(c, 0, s, () => Spark(c), x, y);
        }),
    ];
}
