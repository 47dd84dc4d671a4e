namespace Artist.Pictures;

/// Things that lie in the bag, beside those of the first set. Rows of pictures.txt name them: "item RARITY SIGN COLOUR".
public static partial class Icons
{
    static void Sack(SKCanvas c, SKColor k, Action sign)
    {
        F(c, k, -26, -18, -26, -18, 26, -18, 26, -18, 38, 18, 27, 43, -27, 43, -38, 18);
        F(c, k.Light(.2f), -23, -41, -23, -41, -10, -35, 0, -39, 10, -35, 23, -41, 23, -41, 17, -20, -17, -20);
        foreach (int s in new[] { -1, 1 }) L(c, k.Shade(.6f), 2.4f, s * 14, -14, s * 25, 4, s * 27, 20);
        L(c, Red, 9, -25, -19, 0, -15, 25, -19);
        O(c, Paper, 0, 13, 23, 22);
        Turned(c, 0, 1, sign, 0, 13);
    }

    static readonly Dictionary<string, Action<SKCanvas, SKColor>> Wares = new()
    {
        ["koban"] = (c, k) =>
        {
            foreach (var (x, y, turn) in new[] { (-13f, 10f, -24f), (13f, 8f, 20f), (0f, -6f, -2f) }) Turned(c, turn, 1, () =>
            {
                O(c, k, 0, 0, 21, 34);
                for (int i = -2; i <= 2; i++) L(c, k.Shade(.6f), 2, -13, i * 9, 13, i * 9);
                Gloss(c, -8, -18, 5, 8, .6f);
            }, x, y);
            G(c, Paper, -34, 4, 34, 4, 34, 24, -34, 24);
            L(c, Red, 4, -34, 14, 34, 14);
        },
        // What grows from a bag of seeds is painted on it.
        ["cedar_seeds"] = (c, k) => Sack(c, k, () =>
        {
            Chip(c, Wood, -2.6f, 10, 2.6f, 10, 2.6f, 19, -2.6f, 19);
            foreach (var (y, w) in new[] { (12f, 13f), (3f, 10.5f), (-6f, 8f) }) Chip(c, Rgb("2f8050"), 0, y - 14, w, y, -w, y);
        }),
        ["mulberry_seeds"] = (c, k) => Sack(c, k, () =>
        {
            Leaf(c, Green, -3, 12, -24, 23); Leaf(c, Green.Light(.2f), 3, 12, 34, 20);
            foreach (var (x, y) in new[] { (-4f, 9f), (4f, 9f), (0f, 14f) }) O(c, Rgb("6a2a70"), x, y, 4, 4.6f);
        }),
        ["cherry_seeds"] = (c, k) => Sack(c, k, () => Turned(c, 0, 1, () => Patterns.Motif(c, "petals", Rgb("f06c98"), 19, new Dice(5)))),
        ["iron_seeds"] = (c, k) => Sack(c, k, () =>
        {
            for (int i = 0; i < 6; i++) Turned(c, i * 60, 1, () => Chip(c, Rgb("8a9cb8"), -3, -4, -6.4f, -13, 0, -18, 6.4f, -13, 3, -4));
            O(c, Gold, 0, 0, 4.6f, 4.6f);
        }),
        ["scroll_seeds"] = (c, k) => Sack(c, k, () =>
        {
            using var curl = Curve(-4, 17, -12, 4, -6, -12, 8, -12, 12, 0, 4, 8, -2, 2, 2, -3);
            c.Stroke(curl, Green.Line(), 7.4f); c.Stroke(curl, Green.Light(.2f), 4.4f);
        }),
        ["early_seeds"] = (c, k) =>
        {
            // These can't wait in the bag.
            Sack(c, k, () => Bolt(c, 0, 0, 8, 17));
            L(c, Green.Shade(.4f), 6, 0, -22, -1, -30, 0, -37);
            Leaf(c, Green.Light(.15f), 0, -34, -66, 28); Leaf(c, Green.Light(.4f), 0, -34, 58, 30);
        },
        ["powder"] = (c, k) =>
        {
            F(c, k, -30, 8, -30, 8, -12, -12, 0, -28, 12, -12, 30, 8, 30, 8);
            for (int i = 0; i < 12; i++) Gloss(c, -22 + i * 4, 2 - MathF.Abs(i % 6 - 3) * 5, 2, 2, .8f);
            F(c, Rgb("6a88b8"), -40, 6, -40, 6, 40, 6, 40, 6, 26, 32, 12, 38, -12, 38, -26, 32);
            L(c, Rgb("d8e6ff"), 4, -38, 9, 0, 14, 38, 9);
            foreach (var (x, y) in new[] { (-20f, -30f), (22f, -24f), (4f, -42f) }) Turned(c, 0, .26f, () => Spark(c), x, y);
        },
        ["tile"] = (c, k) =>
        {
            // The demon that looks down from a roof.
            foreach (int s in new[] { -1, 1 }) F(c, k.Light(.2f), s * 8, -24, s * 8, -24, s * 17, -31, s * 18, -48, s * 18, -48, s * 33, -34, s * 28, -14);
            F(c, k, -46, 42, -46, 42, -44, 20, -36, 10, -37, -10, -22, -26, 0, -30, 22, -26, 37, -10, 36, 10, 44, 20, 46, 42, 46, 42, 20, 38, 0, 42, -20, 38);
            foreach (int s in new[] { -1, 1 })
            {
                using (var curl = Curve(s * 30, 20, s * 42, 26, s * 36, 36, s * 29, 31)) c.Stroke(curl, k.Shade(.8f), 3.4f);
                Bit(c, k.Light(.3f), s * 3, -6, s * 3, -6, s * 10, -17, s * 31, -17, s * 31, -17, s * 22, -8);
                Bit(c, Rgb("ffe48c"), s * 6, 0, s * 14, -8, s * 24, -6, s * 16, 3);
                using (var pupil = Oval(s * 14, -3, 2.6f, 2.8f)) c.Fill(pupil, Dark);
            }
            Bit(c, k.Light(.35f), -10, 7, -5, -1, 0, -3, 5, -1, 10, 7, 0, 10);
            Bit(c, Rgb("28283c"), -24, 15, 0, 13, 24, 15, 17, 30, 0, 32, -17, 30);
            for (int i = -2; i <= 2; i++) Chip(c, Paper, i * 7 - 3.4f, 14, i * 7 + 3.4f, 14, i * 7 + 3, 19, i * 7 - 3, 19);
            foreach (int s in new[] { -1, 1 }) Chip(c, Paper, s * 11, 31, s * 19, 28, s * 17, 12);
        },
        ["beams"] = (c, k) =>
        {
            foreach (var (x, y) in new[] { (-47f, 14f), (-16f, 14f), (-32f, -12f) })
            {
                G(c, k.Shade(.45f), x + 29, y, x + 49, y - 15, x + 49, y + 11, x + 29, y + 26);
                G(c, k.Light(.2f), x, y, x + 20, y - 15, x + 49, y - 15, x + 29, y);
                G(c, k.Light(.45f), x, y, x + 29, y, x + 29, y + 26, x, y + 26);
                foreach (float r in new[] { 4f, 8, 12 }) { using var ring = Oval(x + 11, y + 14, r, r * .85f); c.Stroke(ring, k.Shade(.4f).Alpha(.8f), 1.5f); }
            }
        },
        // ---- slips and seals ----
        ["tower_seal"] = (c, k) =>
        {
            // A tally of jade with the tower, from the lord of its floors.
            L(c, Rgb("8a48c0"), 6, 0, -32, -11, -45, 0, -49, 11, -45, 0, -32);
            Tassel(c, Rgb("a060d8"), -17, 29, 16, 1.1f); Tassel(c, Rgb("a060d8"), 17, 29, -16, 1.1f);
            G(c, Gold, -18, -38, 18, -38, 37, -20, 37, 20, 18, 38, -18, 38, -37, 20, -37, -20);
            G(c, k, -15, -32, 15, -32, 31, -17, 31, 17, 15, 32, -15, 32, -31, 17, -31, -17);
            Turned(c, 0, .6f, () =>
            {
                foreach (var (y, w) in new[] { (30f, 34f), (8f, 27f), (-14f, 20f) })
                {
                    Chip(c, Rgb("fff4d0"), -w * .6f, y - 8, w * .6f, y - 8, w * .6f, y + 11, -w * .6f, y + 11);
                    Bit(c, Gold, -w - 8, y - 2, -w - 8, y - 2, -w * .5f, y - 15, -w * .5f, y - 15, w * .5f, y - 15, w * .5f, y - 15, w + 8, y - 2, w + 8, y - 2, 0, y - 6);
                }
                L(c, Gold.Light(.4f), 6, 0, -26, 0, -36, 0, -46);
            }, 0, 2);
            Gloss(c, -20, -19, 7, 3, .6f);
        },
        ["tribe_slips"] = (c, k) =>
        {
            // Three slips, one for each of the three tribes.
            foreach (var (turn, colour) in new[] { (-30f, "d8a030"), (30f, "3f8f5c"), (0f, "cc3c34") }) Turned(c, turn, 1, () =>
            {
                G(c, Rgb("fffaf0"), 0, -88, 13, -80, 13, -14, -13, -14, -13, -80);
                Chip(c, Rgb(colour), 0, -87, 12, -79.6f, 12, -72, -12, -72, -12, -79.6f);
                O(c, Rgb(colour), 0, -58, 7.6f, 7.6f);
                Workrooms.Sign(c, new Dice((int)turn + 40), 0, -38, 8, Rgb("3a2430"), 2.8f);
            }, 0, 42);
            Bit(c, Red, -19, 21, 0, 26, 19, 21, 18, 30, 0, 36, -18, 30); O(c, Gold, 0, 28, 6, 6);
            Tassel(c, Red, 0, 33, 0, .7f);
        },
        ["leap_tag"] = (c, k) =>
        {
            L(c, Red, 5, -20, -26, -8, -46, 0, -48, 8, -46, 20, -26);
            G(c, k, 0, -38, 44, -16, 40, 38, -40, 38, -44, -16);
            L(c, k.Shade(.7f), 6, -44, -15, 0, -37, 44, -15);
            using (var moon = Oval(12, 4, 18, 18)) c.Fill(moon, Rgb("ffe9a0"));
            // A hare leaps over the moon.
            Turned(c, -16, 1, () =>
            {
                SKColor fur = Rgb("fffdfa");
                foreach (int s in new[] { 0, 1 }) Bit(c, fur, 8, -2 + s * 3, 8, -2 + s * 3, -3, -15 + s * 5, -16, -17 + s * 6, -12, -9 + s * 5);
                Bit(c, fur, -8, 13, -24, 16, -33, 24, -33, 24, -20, 24, -4, 18); Bit(c, fur, 6, 12, 22, 18, 29, 14, 29, 14, 19, 9, 10, 6);
                Bit(c, fur, -16, 10, -6, 1, 8, 2, 14, 9, 6, 16, -10, 18); Bit(c, fur, 6, 2, 12, -6, 21, -4, 24, 2, 16, 7, 9, 7);
                using var eye = Oval(17, -.4f, 1.7f, 1.9f); c.Fill(eye, Red);
            }, 0, 6);
        },
        ["round_fan"] = (c, k) => Turned(c, 18, 1, () =>
        {
            G(c, Rgb("d8a860"), -4, 18, 4, 18, 5, 50, -5, 50);
            O(c, Rgb("fffaf0"), 0, -10, 37, 34);
            using var paper = Oval(0, -10, 34, 31);
            c.Inside(paper, () =>
            {
                using (var sun = Oval(0, -16, 20, 20)) c.Fill(sun, k);
                for (int i = 0; i < 3; i++) { using var wave = Curve(-40, 6 + i * 7, -24, 0 + i * 7, -10, 6 + i * 7, 4, 0 + i * 7, 18, 6 + i * 7, 40, 0 + i * 7); c.Stroke(wave, Blue, 3.4f); }
                for (int i = -4; i <= 4; i++) L(c, Rgb("a08468").Alpha(.45f), 1.4f, i * 2, 22, i * 6, -8, i * 10, -42);
            });
            Chip(c, Red, -9, 17, 9, 17, 6, 25, -6, 25);
        }),
        // ---- stones and lights ----
        ["hot_stone"] = (c, k) =>
        {
            bool cold = k.Red < k.Blue + 40;
            if (!cold)
            {
                using (var heat = Oval(0, 0, 50, 50)) c.Fill(heat, Glow(0, 0, 50, Rgb("ffd870"), k.Alpha(.6f), k.Alpha(0)));
                foreach (var (x, s) in new[] { (-17f, .8f), (16f, .85f), (0f, 1.1f) }) Turned(c, 0, s, () => { Bit(c, k, -10, 6, -13, -10, -2, -30, -2, -30, 3, -18, 10, -14, 12, 4); using var heart = Shape(-5, 4, -6, -7, -1, -17, 5, -6, 6, 4); c.Fill(heart, Rgb("fff0a0")); }, x, -16);
            }
            G(c, cold ? Rgb("7c8094") : Rgb("54384c"), -40, 18, -30, -14, -8, -27, 18, -22, 38, -4, 40, 24, 20, 42, -22, 42);
            using (var lit = Poly(-37, 17, -28, -12, -8, -24, -12, -2, -24, 20)) c.Fill(lit, SKColors.White.Alpha(.2f));
            foreach (var crack in new float[][] { [-8, -22, -10, -4, 4, 6, 0, 24, 10, 38], [4, 6, 20, 2, 34, 8], [-10, -4, -22, 8, -26, 26] })
            { L(c, cold ? Rgb("3c3c50") : k, cold ? 4 : 7, crack); if (!cold) L(c, Rgb("fff2a8"), 3.2f, crack); }
        },
        ["altar_lamp"] = (c, k) =>
        {
            using (var halo = Oval(0, -18, 44, 44)) c.Fill(halo, Glow(0, -18, 44, Rgb("fff4c8"), k.Light(.4f).Alpha(.6f), k.Alpha(0)));
            Bit(c, k, 0, -50, 0, -50, 7, -32, 18, -20, 13, -2, -13, -2, -18, -20, -8, -30);
            using (var heart = Shape(1, -34, 1, -34, 9, -17, 6, -2, -6, -2, -9, -17)) c.Fill(heart, Rgb("fffbe0"));
            F(c, Gold, -32, -4, -32, -4, 32, -4, 32, -4, 24, 10, 9, 14, -9, 14, -24, 10);
            F(c, Rgb("6a2c38"), -5, 14, -5, 14, 5, 14, 5, 14, 6, 32, 26, 40, 26, 46, 26, 46, -26, 46, -26, 46, -26, 40, -6, 32);
            O(c, Gold, 0, 24, 9, 4.6f);
            foreach (int s in new[] { -1, 1 }) { Tassel(c, k, s * 30, 0, 0, .8f); Turned(c, 0, s < 0 ? .18f : .26f, () => Spark(c), s * 30, -34 + s * 8); }
        },
        ["bright_feather"] = (c, k) =>
        {
            using (var halo = Oval(0, 0, 50, 50)) c.Fill(halo, Glow(0, 0, 50, Rgb("fffce8"), k.Light(.4f).Alpha(.7f), k.Alpha(0)));
            Feather(c, Rgb("ffe0a0"), Rgb("f0a040"), -32, .84f);
            Feather(c, Rgb("ffc0dc"), k, 30);
            foreach (var (x, y, s) in new[] { (-28f, -24f, .32f), (34f, 30f, .22f) }) Turned(c, 0, s, () => Spark(c), x, y);
        },
        ["incense"] = (c, k) =>
        {
            foreach (int s in new[] { -1, 0, 1 }) L(c, SKColors.White.Alpha(.8f), 5, s * 10, -12, s * 10 + 7, -24, s * 10 - 5, -34, s * 10 + 3, -46);
            F(c, Rgb("c89038"), -36, 12, -36, 12, 36, 12, 36, 12, 28, 36, 10, 42, -10, 42, -28, 36);
            foreach (int s in new[] { -1, 1 }) L(c, Rgb("8a5a20"), 6, s * 16, 38, s * 22, 48);
            O(c, Rgb("f2e6cc"), 0, 12, 34, 9);
            Turned(c, 0, .52f, () => Adorn.Bloom(c, 0, 0, 30, k), 0, 4);
        },
        ["ink"] = (c, k) =>
        {
            G(c, Rgb("4a4a58"), -42, 4, 30, 4, 42, 38, -30, 38);
            using (var pool = Oval(-8, 20, 20, 8)) c.Fill(pool, Rgb("14121c"));
            Gloss(c, -14, 17, 8, 2.4f, .5f);
            Turned(c, 38, 1, () =>
            {
                G(c, k, -11, -34, 11, -34, 11, 30, -11, 30);
                L(c, Gold, 2.4f, -7, -30, 7, -30, 7, 16, -7, 16, -7, -30);
                Workrooms.Sign(c, new Dice(6), 0, -17, 7, Gold, 2);
                Workrooms.Sign(c, new Dice(9), 0, 2, 7, Gold, 2);
            }, 14, -10);
        },
        ["rice"] = (c, k) =>
        {
            O(c, Rgb("fffdf4"), 0, -8, 31, 24);
            for (int i = 0; i < 16; i++) Turned(c, i * 47, 1, () => { using var grain = Oval(0, 0, 4.6f, 2.2f); c.Fill(grain, Rgb("d8d0bc")); }, -22 + i * 3, -10 - i * 7 % 17);
            F(c, k, -38, -4, -38, -4, 38, -4, 38, -4, 28, 28, 12, 36, -12, 36, -28, 28);
            G(c, k.Shade(.15f), -13, 34, 13, 34, 16, 44, -16, 44);
            for (int i = 0; i < 4; i++) Patterns.Motif(c, "petals", Paper, 8, new Dice(i));
        },
        ["greens"] = (c, k) =>
        {
            foreach (int s in new[] { -1, 0, 1 }) F(c, k.Light(s * .1f + .1f), 0, -6, 0, -6, s * 26 - 10, -22, s * 26, -48, s * 26, -48, s * 26 + 10, -22);
            F(c, Rgb("fffaf0"), -20, -10, 0, -16, 20, -10, 16, 16, 4, 44, 0, 48, -4, 44, -16, 16);
            L(c, Rgb("d8ccb8"), 2.4f, -12, 4, 2, 6);
            L(c, Rgb("d8ccb8"), 2.4f, -2, 18, 9, 17);
            Gloss(c, -9, 2, 4, 9, .8f);
        },
        ["meat"] = (c, k) => Turned(c, -38, 1, () =>
        {
            G(c, Paper, -6, 10, 6, 10, 6, 42, -6, 42);
            foreach (int s in new[] { -1, 1 }) O(c, Paper, s * 6, 43, 8, 7);
            F(c, k, 0, -44, 26, -32, 30, -6, 14, 18, -14, 18, -30, -6, -26, -32);
            Gloss(c, -12, -22, 7, 10, .5f);
        }),
        ["fish"] = (c, k) => Turned(c, -24, 1, () =>
        {
            F(c, k, 22, 0, 22, 0, 46, -20, 46, -20, 40, 0, 46, 20, 46, 20);
            F(c, k, -46, 0, -24, -22, 8, -18, 28, 0, 8, 18, -24, 22);
            F(c, Rgb("f4f8ff"), -42, 6, -20, 8, 10, 8, 18, 6, 4, 16, -22, 19);
            O(c, SKColors.White, -28, -5, 6, 6);
            O(c, Dark, -29, -5, 3, 3);
            L(c, k.Shade(.3f), 3, -14, -16, -8, 0, -14, 15);
            for (int i = 0; i < 3; i++) L(c, k.Shade(.2f), 2, i * 8 - 2, -9, i * 8 + 3, -4, i * 8 - 2, 1);
        }),
        ["wish"] = (c, k) =>
        {
            Turned(c, -14, .62f, () => Crystal(c, k.Light(.2f)), -20, 12);
            Turned(c, 14, .9f, () => Crystal(c, k), 8, 0);
            Turned(c, 0, .4f, () => Spark(c), -20, -24);
        },
        ["casket"] = (c, k) =>
        {
            G(c, k, -38, -6, 38, -6, 34, 38, -34, 38);
            F(c, k.Light(.15f), -42, -8, -42, -8, -36, -30, 0, -36, 36, -30, 42, -8, 42, -8);
            foreach (int s in new[] { -1, 1 }) G(c, Gold, s * 24 - 4, -32, s * 24 + 4, -32, s * 24 + 3, 38, s * 24 - 3, 38);
            L(c, Gold, 5, -41, -7, 41, -7);
            O(c, Gold, 0, 0, 10, 11);
            O(c, Dark, 0, 0, 3, 4);
            Turned(c, 0, .4f, () => Spark(c), 28, -34);
        },
    };
}
