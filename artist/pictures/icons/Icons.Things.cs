namespace Artist.Pictures;

/// What lies in the bag.
public static partial class Icons
{
    static void Feather(SKCanvas c, SKColor k, SKColor tip, float turn = 32, float size = 1) => Turned(c, turn, size, () =>
    {
        float[] cut = [0, -50, 0, -50, 17, -34, 21, -8, 13, 18, 13, 18, 10, 12, 8, 26, 0, 32, -7, 26, -10, 10, -13, 14, -13, 14, -20, -10, -15, -34];
        F(c, Paper, cut);
        using (var vane = Shape(cut)) c.Inside(vane, () =>
        {
            c.Fill(vane, Fade(0, 34, 0, -50, SKColors.White, Rgb("f8faff"), k, tip));
            for (int i = 0; i < 7; i++) foreach (int s in new[] { -1, 1 }) L(c, tip.Shade(.7f).Alpha(.6f), 1.8f, 0, 20 - i * 9.6f, s * 12, 8 - i * 9.6f, s * 22, 0 - i * 9.6f);
        });
        using var quill = Curve(1, 49, 0, 10, 0, -40); c.Stroke(quill, tip.Line(), 5); c.Stroke(quill, Rgb("fffaf0"), 2.6f);
    });

    static Dictionary<string, Action<SKCanvas>> Things() => new()
    {
        ["potion"] = c =>
        {
            // A glazed pot of ointment below a paper cover.
            F(c, Rgb("7ab8a8"), -24, -18, -24, -18, 24, -18, 24, -18, 38, 6, 32, 36, 12, 43, -12, 43, -32, 36, -38, 6);
            using (var pot = Shape(-24, -18, -24, -18, 24, -18, 24, -18, 38, 6, 32, 36, 12, 43, -12, 43, -32, 36, -38, 6))
                c.Inside(pot, () => { using var glaze = Shape(-50, -30, 50, -30, 50, 2, 30, 6, 20, 0, 6, 9, -8, 1, -22, 8, -50, 2); c.Fill(glaze, Rgb("2f6a70").Alpha(.85f)); });
            F(c, Paper, -28, -16, -28, -16, -32, -28, -20, -40, 0, -43, 20, -40, 32, -28, 28, -16, 28, -16, 14, -12, 0, -17, -14, -12);
            L(c, Red, 8, -28, -22, 0, -17, 28, -22);
            foreach (int s in new[] { -1, 1 }) Bit(c, Red, 0, -18, 0, -18, s * 10, -27, s * 16, -18, s * 8, -11);
            Chip(c, Paper, -13, 8, 13, 8, 13, 34, -13, 34);
            Leaf(c, Green, -1, 31, -34, 17); Leaf(c, Green.Light(.2f), 1, 31, 30, 18);
            Gloss(c, -25, 5, 4, 8, .7f);
        },
        ["elixir"] = c =>
        {
            foreach (int s in new[] { -1, 1 }) { using var ear = Curve(s * 9, -24, s * 28, -28, s * 30, -6, s * 19, 4); c.Stroke(ear, Gold.Line(), 8); c.Stroke(ear, Gold, 4.6f); }
            F(c, Rgb("38b890"), -9, -30, -9, -30, 9, -30, 9, -30, 10, -14, 28, 6, 27, 28, 12, 42, -12, 42, -27, 28, -28, 6, -10, -14);
            using (var lit = Shape(-7, -28, -4, -12, -20, 8, -19, 26, -10, 36, -22, 26, -24, 8, -9, -12)) c.Fill(lit, Rgb("d8fff0").Alpha(.7f), 1);
            Bit(c, Gold, -11, -16, 0, -12, 11, -16, 11, -10, 0, -6, -11, -10); Bit(c, Gold, -22, 33, 0, 38, 22, 33, 15, 44, 0, 46, -15, 44);
            Bit(c, Gold, -10, -30, -10, -30, -6, -40, 0, -48, 6, -40, 10, -30, 10, -30);
            Adorn.Bloom(c, 0, 13, 14, Rgb("fff0f8"));
            foreach (var (x, y, s) in new[] { (30f, -36f, .3f), (-33f, 26f, .2f) }) Turned(c, 0, s, () => Spark(c), x, y);
        },
        ["herb"] = c =>
        {
            L(c, Green.Shade(.5f), 6, 0, 44, -2, 10, 4, -20);
            for (int i = 0; i < 5; i++)
            {
                float y = 26 - i * 15, s = i % 2 == 0 ? 1 : -1;
                F(c, Green.Light(i * .05f), 0, y, 0, y, s * 18, y - 22, s * 38, y - 20, s * 38, y - 20, s * 28, y - 2);
                L(c, Green.Shade(), 2, 0, y, s * 18, y - 9, s * 32, y - 17);
            }
            Adorn.Bloom(c, 4, -32, 14, Rgb("f8c0d8"));
        },
        ["seed"] = c => Sack(c, Rgb("d8b47c"), () => { Leaf(c, Green, -1, 14, -30, 23); Leaf(c, Green.Light(.2f), 1, 14, 30, 23); }),
        ["hammer"] = c => Turned(c, -40, 1, () =>
        {
            G(c, Wood, -5, -20, 5, -20, 6, 48, -6, 48);
            F(c, Rgb("8890a4"), -32, -42, -32, -42, 26, -42, 26, -42, 36, -30, 26, -16, 26, -16, -32, -16, -32, -16);
            L(c, Gold, 6, -8, -42, -8, -16);
        }),
        ["ingot"] = c => { foreach (var (x, y) in new[] { (-20f, 22f), (20f, 22f), (0f, -6f) })
        {
            // Polished bars: the top mirrors the sky, a band of light runs over the front.
            G(c, Rgb("7484a4"), x - 15, y - 14, x + 15, y - 14, x + 25, y + 13, x - 25, y + 13);
            using (var top = Poly(x - 14, y - 13, x + 14, y - 13, x + 17, y - 5, x - 17, y - 5)) c.Fill(top, Rgb("f4faff"));
            using (var light = Poly(x - 10, y - 4, x, y - 4, x - 3, y + 12, x - 16, y + 12)) c.Fill(light, Rgb("dce8f8").Alpha(.75f));
        } Turned(c, 0, .3f, () => Spark(c), 14, -24); },
        ["ore"] = c =>
        {
            G(c, Rgb("7c7684"), -40, 26, -32, -12, -8, -34, 22, -28, 40, 4, 32, 34, -20, 40);
            Turned(c, -24, .36f, () => Crystal(c, Rgb("f0a030")), -14, -4);
            Turned(c, 20, .42f, () => Crystal(c, Rgb("f8c050")), 14, 4);
            Turned(c, 0, .26f, () => Crystal(c, Rgb("f0a030")), -2, 24);
        },
        ["cloth"] = c =>
        {
            F(c, Red, -40, -8, -40, -8, 26, -30, 40, -18, 40, 16, 40, 16, -24, 38, -40, 26);
            O(c, Red.Light(.2f), -32, 10, 10, 18);
            O(c, Paper, -32, 10, 4, 8);
            for (int i = 0; i < 4; i++) Turned(c, i * 20, 1, () => Patterns.Motif(c, "petals", Paper, 10, new Dice(i)), -8 + i * 13, 8 - i * 5 + (i % 2) * 12);
        },
        ["thread"] = c =>
        {
            O(c, Wood, 0, 32, 28, 10);
            F(c, Rgb("f0a0bc"), -20, -28, -20, -28, 20, -28, 20, -28, 25, 0, 20, 30, 20, 30, 0, 34, -20, 30, -20, 30, -25, 0);
            // Silk shines where it bends towards the light.
            for (int i = 0; i < 9; i++) { float y = -24 + i * 6.4f, w = 20 + 4 * MathF.Sin((i + 1) * .3f); L(c, Rgb("c05c84"), 2, -w, y, 0, y + 5, w, y - 1); L(c, SKColors.White.Alpha(.85f), 2, -w * .7f, y + 4, -w * .4f, y + 5.4f, -1, y + 6); }
            O(c, Wood, 0, -32, 28, 10); O(c, Wood.Shade(.7f), 0, -33, 8, 3.4f);
            using var end = Curve(18, 20, 38, 22, 30, 36, 42, 44); c.Stroke(end, Rgb("8a3458"), 5); c.Stroke(end, Rgb("ffb8d0"), 2.8f);
        },
        ["scroll"] = c => Turned(c, -28, 1, () =>
        {
            G(c, Paper, -30, -18, 30, -18, 30, 18, -30, 18);
            for (int i = 0; i < 4; i++) Workrooms.Sign(c, new Dice(i + 2), -18 + i * 12, 0, 7, Rgb("5a4a4a"), 1.8f);
            foreach (int s in new[] { -1, 1 })
            {
                F(c, Blue, s * 30 - 8, -22, s * 30 - 8, -22, s * 30 + 8, -22, s * 30 + 8, -22, s * 30 + 8, 22, s * 30 + 8, 22, s * 30 - 8, 22, s * 30 - 8, 22);
                O(c, Gold, s * 30, -26, 6, 5);
                O(c, Gold, s * 30, 26, 6, 5);
            }
        }),
        ["book"] = c => Turned(c, -10, 1, () =>
        {
            G(c, Rgb("e8dcc4"), -24, -34, 32, -34, 32, 40, -24, 40);
            G(c, Rgb("3a6a7c"), -30, -40, 26, -40, 26, 34, -30, 34);
            for (int i = 0; i < 4; i++) L(c, Paper, 3, -30, -30 + i * 18, -20, -30 + i * 18);
            L(c, Paper, 2, -20, -40, -20, 34);
            G(c, Paper, -8, -30, 14, -30, 14, 10, -8, 10);
            Workrooms.Sign(c, new Dice(8), 3, -10, 11, Red, 2.6f);
        }),
        ["charm"] = c =>
        {
            L(c, Red, 5, 0, -46, -8, -34, 0, -26);
            L(c, Red, 5, 0, -46, 8, -34, 0, -26);
            G(c, Red, -20, -18, -10, -28, 10, -28, 20, -18, 20, 40, -20, 40);
            G(c, Paper, -11, -12, 11, -12, 11, 30, -11, 30);
            Workrooms.Sign(c, new Dice(11), 0, 9, 10, Rgb("7a2a2a"), 2.6f);
            O(c, Gold, 0, -24, 6, 5);
        },
        ["bell"] = c =>
        {
            Tassel(c, Red, -12, -30, 40, 1.1f); Tassel(c, Red, 12, -30, -40, 1.1f);
            Knot(c, Red, 0, -27, .85f);
            Jingle(c, Gold, 0, 12, 34);
        },
        ["feather"] = c => Feather(c, Rgb("a8ccff"), Rgb("c8a0ff")),
        ["fang"] = c =>
        {
            using (var cord = Curve(-15, -34, -14, -46, -5, -49, 4, -46, 3, -36)) { c.Stroke(cord, Rgb("3c1c24"), 6.4f); c.Stroke(cord, Rgb("a8583c"), 3.6f); }
            F(c, Rgb("fbf0d8"), -25, -20, -25, -20, 14, -24, 14, -24, 24, 2, 18, 26, -4, 46, -4, 46, -2, 22, -14, 2);
            using (var dark = Shape(-2, -20, 14, -23, 23, 2, 17, 26, -3, 45, 8, 22, 8, 0)) c.Fill(dark, Rgb("b89878").Alpha(.55f));
            L(c, Rgb("7a5038"), 2, -12, -8, -2, -2, -5, 8); L(c, Rgb("7a5038"), 2, 16, -4, 8, 4, 12, 14);
            F(c, Gold, -30, -32, -30, -32, -8, -40, 15, -37, 15, -37, 18, -20, 18, -20, -4, -17, -27, -14, -27, -14);
            O(c, Violet, -6, -27, 7, 6); Gloss(c, -8, -29, 2, 1.6f);
        },
        ["key"] = c => Turned(c, -45, 1, () =>
        {
            // Its head is a blossom.
            for (int i = 0; i < 5; i++) { float a = i * 1.2566f; using var r = Oval(-26 + MathF.Cos(a) * 12, MathF.Sin(a) * 12, 8.4f, 8.4f); c.Stroke(r, Gold.Line(), 9.4f); }
            for (int i = 0; i < 5; i++) { float a = i * 1.2566f; using var r = Oval(-26 + MathF.Cos(a) * 12, MathF.Sin(a) * 12, 8.4f, 8.4f); c.Stroke(r, Gold, 5.6f); c.Stroke(r, Gold.Light(.7f), 1.4f); }
            O(c, Red, -26, 0, 6.4f, 6.4f);
            G(c, Gold, -6, -5, 47, -5, 47, 5, -6, 5);
            Chip(c, Gold, -4, -8, 1, -8, 1, 8, -4, 8);
            G(c, Gold, 25, 5, 32, 5, 32, 20, 25, 20);
            G(c, Gold, 39, 5, 47, 5, 47, 16, 39, 16);
            L(c, SKColors.White.Alpha(.8f), 2, 0, -2.4f, 20, -2.4f, 44, -2.4f);
        }),
        ["ticket"] = c => Turned(c, 14, 1, () =>
        {
            // A slip that calls heroes, with a circle like that on the floor of the summoning.
            L(c, Red, 5, 0, -34, -9, -46, 0, -49, 9, -46, 0, -34);
            G(c, Rgb("f4c85c"), -14, -40, 14, -40, 24, -30, 24, 44, -24, 44, -24, -30);
            Chip(c, Rgb("fff2cc"), -17, -22, 17, -22, 17, 37, -17, 37);
            O(c, Rgb("7a48c0"), 0, -2, 15, 15);
            using (var ring = Oval(0, -2, 11, 11)) c.Stroke(ring, Rgb("f4dcff"), 1.8f);
            using (var star = Adorn.Star(9, 4)) { c.Save(); c.Translate(0, -2); c.Fill(star, Rgb("ffe890")); c.Restore(); }
            L(c, Red, 3.4f, -12, 21, 0, 20, 12, 21); L(c, Red, 3.4f, -12, 29, 0, 28, 12, 29);
            O(c, Rgb("7a2a2a"), 0, -32, 3, 3);
        }),
        ["candy"] = c =>
        {
            SKColor[] k = [Rgb("ff9ab8"), Rgb("8ad0f0"), Rgb("ffe080"), Rgb("a8e0a0"), Rgb("d0a8f0")];
            for (int i = 0; i < 5; i++)
            {
                float a = i * 1.2566f - 1.57f, x = i == 4 ? 0 : MathF.Cos(i * 1.57f + .78f) * 25, y = i == 4 ? 0 : MathF.Sin(i * 1.57f + .78f) * 22;
                using var s = Adorn.Star(19, 14, 8);
                c.Save();
                c.Translate(x, y);
                c.Form(s, k[i], 2, 7);
                c.Restore();
                Gloss(c, x - 5, y - 6, 4, 3);
            }
        },
        ["dumplings"] = c => Turned(c, 35, 1, () =>
        {
            L(c, Wood, 5, 0, -48, 0, 50);
            string[] k = ["a8d08a", "fffaf2", "ff9ab8"];
            for (int i = 0; i < 3; i++)
            {
                O(c, Rgb(k[i]), 0, 16 - i * 27, 17, 15);
                Gloss(c, -6, 10 - i * 27, 4, 3);
            }
        }),
        ["tea"] = c =>
        {
            O(c, Rgb("8c2c34"), 0, 36, 44, 10); O(c, Rgb("b0443c"), 0, 34, 34, 6);
            F(c, Rgb("6a9a8c"), -34, -14, -34, -14, 34, -14, 34, -14, 30, 20, 14, 35, -14, 35, -30, 20);
            Turned(c, 0, 1, () => Patterns.Motif(c, "petals", Rgb("fff0e0"), 13, new Dice(5)), 8, 12);
            Gloss(c, -24, 6, 4, 9, .5f);
            O(c, Rgb("84b4a4"), 0, -14, 34, 10);
            O(c, Rgb("a8c850"), 0, -13, 27, 7);
            for (int i = -1; i <= 1; i++) L(c, SKColors.White.Alpha(.75f), 5, i * 13, -24, i * 13 + 5, -33, i * 13 - 2, -46);
        },
        ["mirror"] = c =>
        {
            G(c, Rgb("a83c38"), -5, 26, 5, 26, 6, 49, -6, 49);
            // The ears of a cat that beckons money.
            foreach (int s in new[] { -1, 1 }) { F(c, Gold, s * 12, -36, s * 12, -36, s * 30, -49, s * 30, -49, s * 35, -24, s * 35, -24); Chip(c, Rgb("ff9ab0"), s * 20, -37, s * 28, -43, s * 30, -30); }
            O(c, Gold, 0, -8, 37, 37);
            using (var m = Oval(0, -8, 28, 28))
            {
                c.Fill(m, Fade(-20, -30, 20, 20, Rgb("f4fcff"), Rgb("9ad0f0"), Rgb("5a90c8")));
                c.Inside(m, () => { using var r = Poly(-24, 4, 4, -38, 14, -34, -16, 14); c.Fill(r, SKColors.White.Alpha(.7f)); });
            }
        },
        ["lantern"] = c =>
        {
            L(c, Dark, 4, 0, -48, 0, -34);
            F(c, Rgb("f0603c"), 0, -34, 24, -26, 32, 0, 24, 26, 0, 34, -24, 26, -32, 0, -24, -26);
            using (var g = Oval(0, 0, 24, 28)) c.Fill(g, Glow(0, 2, 28, Rgb("fff2a0").Alpha(.95f), Rgb("ffb050").Alpha(0)));
            for (int i = -2; i <= 2; i++) L(c, Rgb("a03020").Alpha(.6f), 2, -30 + MathF.Abs(i) * 4, i * 11, 0, i * 13, 30 - MathF.Abs(i) * 4, i * 11);
            G(c, Dark, -12, -38, 12, -38, 12, -30, -12, -30);
            G(c, Dark, -12, 30, 12, 30, 12, 38, -12, 38);
            L(c, Gold, 5, 0, 38, 0, 49);
        },
        ["ember"] = c =>
        {
            F(c, Rgb("ff7430"), 3, -50, 3, -50, 8, -30, 18, -26, 20, -38, 20, -38, 29, -16, 22, 14, 0, 20, -22, 14, -28, -8, -20, -28, -20, -28, -13, -16, -5, -26);
            using (var heart = Shape(2, -28, 2, -28, 8, -10, 15, 2, 8, 16, -8, 16, -15, 2, -9, -6, -4, -4)) c.Fill(heart, Rgb("ffe680"));
            F(c, Rgb("7a5a50"), -38, 12, -38, 12, 38, 12, 38, 12, 30, 34, 16, 44, -16, 44, -30, 34);
            foreach (int x in new[] { -20, 0, 20 }) O(c, Rgb("d8482c"), x, 12, 12, 8);
            Gloss(c, -20, 28, 5, 7, .4f);
        },
    };
}
