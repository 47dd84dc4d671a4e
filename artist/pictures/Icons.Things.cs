namespace Artist.Pictures;

/// What lies in the bag.
public static partial class Icons
{
    static Dictionary<string, Action<SKCanvas>> Things() => new()
    {
        ["potion"] = c => Flask(c, Red), ["elixir"] = c => Flask(c, Rgb("4ac0a0")),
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
        ["seed"] = c =>
        {
            F(c, Rgb("d8b47c"), -26, -18, -26, -18, 26, -18, 26, -18, 36, 18, 26, 42, -26, 42, -36, 18);
            F(c, Rgb("d8b47c"), -22, -40, -22, -40, 0, -32, 22, -40, 22, -40, 18, -20, -18, -20);
            L(c, Red, 8, -26, -18, 0, -14, 26, -18);
            F(c, Green, 0, 24, 0, 24, -18, 12, -18, -2, -18, -2, -2, 4);
            F(c, Green, 0, 24, 0, 24, 18, 12, 18, -2, 18, -2, 2, 4);
        },
        ["hammer"] = c => Turned(c, -40, 1, () =>
        {
            G(c, Wood, -5, -20, 5, -20, 6, 48, -6, 48);
            F(c, Rgb("8890a4"), -32, -42, -32, -42, 26, -42, 26, -42, 36, -30, 26, -16, 26, -16, -32, -16, -32, -16);
            L(c, Gold, 6, -8, -42, -8, -16);
        }),
        ["ingot"] = c => { foreach (var (x, y) in new[] { (-17f, 20f), (19f, 20f), (1f, -6f) })
        {
            G(c, Rgb("a8b4c8"), x - 12, y - 14, x + 12, y - 14, x + 22, y + 12, x - 22, y + 12);
            using var t = Poly(x - 12, y - 14, x + 12, y - 14, x + 8, y - 6, x - 8, y - 6);
            c.Fill(t, Rgb("eef4fc"));
        } },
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
            O(c, Wood, 0, -32, 24, 8);
            G(c, Rgb("e8a0b8"), -18, -28, 18, -28, 18, 28, -18, 28);
            for (int i = 0; i < 8; i++) L(c, Rgb("c06a8c"), 2.4f, -19, -24 + i * 7, 0, -20 + i * 7, 19, -26 + i * 7);
            O(c, Wood, 0, 32, 24, 8);
            L(c, Rgb("e8a0b8"), 4, 16, 24, 34, 30, 30, 44);
        },
        ["scroll"] = c => Turned(c, -28, 1, () =>
        {
            G(c, Paper, -30, -18, 30, -18, 30, 18, -30, 18);
            for (int i = 0; i < 4; i++) Scenery.Sign(c, new Dice(i + 2), -18 + i * 12, 0, 7, Rgb("5a4a4a"), 1.8f);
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
            Scenery.Sign(c, new Dice(8), 3, -10, 11, Red, 2.6f);
        }),
        ["charm"] = c =>
        {
            L(c, Red, 5, 0, -46, -8, -34, 0, -26);
            L(c, Red, 5, 0, -46, 8, -34, 0, -26);
            G(c, Red, -20, -18, -10, -28, 10, -28, 20, -18, 20, 40, -20, 40);
            G(c, Paper, -11, -12, 11, -12, 11, 30, -11, 30);
            Scenery.Sign(c, new Dice(11), 0, 9, 10, Rgb("7a2a2a"), 2.6f);
            O(c, Gold, 0, -24, 6, 5);
        },
        ["bell"] = c =>
        {
            L(c, Red, 7, -10, -44, 0, -34, 10, -44);
            O(c, Gold, 0, 6, 34, 34);
            L(c, Gold.Shade(.8f), 4, -33, 4, 0, 10, 33, 4);
            L(c, Gold.Shade(.8f), 4, -33, 11, 0, 17, 33, 11);
            L(c, Rgb("5a3a1a"), 7, 0, 20, 0, 38);
            O(c, Rgb("5a3a1a"), 0, 20, 5, 5);
            Gloss(c, -13, -10, 8, 6);
        },
        ["feather"] = c => Turned(c, 30, 1, () =>
        {
            F(c, Rgb("f4f8ff"), 0, -46, 0, -46, 18, -24, 17, 8, 4, 30, 0, 30, -6, 28, -18, 6, -15, -24);
            L(c, Rgb("7a8ab0"), 3, 0, 48, 0, 10, 0, -40);
            for (int i = 0; i < 6; i++) foreach (int s in new[] { -1, 1 }) L(c, Rgb("9ab0d8"), 1.8f, 0, 16 - i * 9, s * 13, 6 - i * 9);
        }),
        ["fang"] = c =>
        {
            L(c, Rgb("8a4a30"), 5, -34, -40, 0, -24, 34, -40);
            foreach (int s in new[] { -1, 0, 1 }) F(c, Rgb("fbf2de"), s * 24 - 9, -28 + (s == 0 ? 6 : 0), s * 24 - 9, -28 + (s == 0 ? 6 : 0), s * 24 + 9,
                -28 + (s == 0 ? 6 : 0), s * 24 + 9, -28 + (s == 0 ? 6 : 0), s * 22 + 8, 6, s * 16 - 2, s == 0 ? 44 : 24, s * 16 - 2, s == 0 ? 44 : 24, s * 24 - 9,
                2);
        },
        ["key"] = c => Turned(c, -45, 1, () =>
        {
            using (var r = Oval(-24, 0, 16, 16)) { c.Stroke(r, Gold.Line(), 13); c.Stroke(r, Gold, 8.5f); c.Stroke(r, Gold.Light(.7f), 2); }
            G(c, Gold, -9, -5, 44, -5, 44, 5, -9, 5);
            G(c, Gold, 24, 5, 31, 5, 31, 19, 24, 19);
            G(c, Gold, 37, 5, 44, 5, 44, 15, 37, 15);
        }),
        ["ticket"] = c => Turned(c, -14, 1, () =>
        {
            G(c, Rgb("f0c050"), -42, -24, 42, -24, 42, -8, 35, 0, 42, 8, 42, 24, -42, 24, -42, 8, -35, 0, -42, -8);
            using var s = Adorn.Star(17, 8);
            c.Form(s, Red, 2, 4);
            L(c, Rgb("a0701c"), 2.4f, -26, -18, -26, 18);
            L(c, Rgb("a0701c"), 2.4f, 26, -18, 26, 18);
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
            F(c, Rgb("6a9a8c"), -34, -14, -34, -14, 34, -14, 34, -14, 30, 22, 14, 38, -14, 38, -30, 22);
            O(c, Rgb("84b4a4"), 0, -14, 34, 10);
            O(c, Rgb("a8c850"), 0, -13, 27, 7);
            for (int i = -1; i <= 1; i++) L(c, SKColors.White.Alpha(.75f), 5, i * 13, -24, i * 13 + 5, -33, i * 13 - 2, -46);
        },
        ["mirror"] = c =>
        {
            G(c, Wood, -5, 26, 5, 26, 6, 48, -6, 48);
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
            F(c, Rgb("f06a28"), 0, -48, 6, -28, 24, -14, 22, 14, 0, 20, -22, 14, -20, -10, -8, -20);
            F(c, Rgb("ffd060"), 1, -24, 6, -10, 12, 4, 6, 16, -6, 16, -11, 4, -5, -8);
            F(c, Rgb("7a5a50"), -38, 12, -38, 12, 38, 12, 38, 12, 30, 34, 16, 44, -16, 44, -30, 34);
            foreach (int x in new[] { -20, 0, 20 }) O(c, Rgb("d8482c"), x, 12, 12, 8);
            Gloss(c, -20, 28, 5, 7, .4f);
        },
    };
}
