namespace Artist.Pictures;

/// Small pictures, drawn in a field from -50 to 50.
public static partial class Icons
{
    static readonly SKColor Gold = Rgb("f0b840"), Silver = Rgb("c8d0dc"), Wood = Rgb("a06a40"), Paper = Rgb("f6ead0"), Red = Rgb("d0403c"),
        Blue = Rgb("4a8ad8"), Green = Rgb("5fa850"), Violet = Rgb("9a62d0"), Dark = Rgb("4a4458");

    static void F(SKCanvas c, SKColor k, params float[] xy) { using var p = Shape(xy); c.Form(p, k, 2.6f, 9, .6f); }
    static void G(SKCanvas c, SKColor k, params float[] xy) { using var p = Poly(xy); c.Form(p, k, 2.6f, 9, .6f); }
    static void O(SKCanvas c, SKColor k, float x, float y, float rx, float ry)
    {
        using var p = Oval(x, y, rx, ry);
        c.Form(p, k, 2.4f, MathF.Min(rx, ry) * .4f, .6f);
    }
    static void Gloss(SKCanvas c, float x, float y, float rx, float ry, float a = .75f)
    {
        using var p = Oval(x, y, rx, ry);
        c.Fill(p, SKColors.White.Alpha(a), .8f);
    }
    static void L(SKCanvas c, SKColor k, float w, params float[] xy) => c.Ink(k, w, xy);
    static void Turned(SKCanvas c, float degrees, float scale, Action draw, float x = 0, float y = 0)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(degrees);
        c.Scale(scale);
        draw();
        c.Restore();
    }

    public static void Coin(SKCanvas c, SKColor k, Action face)
    {
        O(c, k.Shade(.35f), 2, 4, 38, 38);
        O(c, k, 0, 0, 38, 38);
        using var rim = Oval(0, 0, 30, 30);
        c.Stroke(rim, k.Shade(.7f), 3);
        c.Save();
        c.Translate(-.8f, -1);
        c.Stroke(rim, k.Light(.7f), 1.4f);
        c.Restore();
        face();
        Gloss(c, -18, -22, 9, 5, .6f);
    }
    static void Crystal(SKCanvas c, SKColor k, float s = 1)
    {
        G(c, k, 0, -44 * s, 26 * s, -16 * s, 20 * s, 26 * s, 0, 44 * s, -20 * s, 26 * s, -26 * s, -16 * s);
        using (var a = Poly(0, -44 * s, -26 * s, -16 * s, -8 * s, -8 * s)) c.Fill(a, k.Light(.75f).Alpha(.85f));
        using (var b = Poly(0, -44 * s, 26 * s, -16 * s, 8 * s, -8 * s)) c.Fill(b, k.Light(.4f).Alpha(.8f));
        using (var m = Poly(-8 * s, -8 * s, 8 * s, -8 * s, 6 * s, 22 * s, 0, 44 * s, -6 * s, 22 * s)) c.Fill(m, k.Light(.35f).Alpha(.7f));
        using (var d = Poly(8 * s, -8 * s, 26 * s, -16 * s, 20 * s, 26 * s, 6 * s, 22 * s)) c.Fill(d, k.Shade(.6f).Alpha(.55f));
    }
    static void Gourd(SKCanvas c, SKColor k)
    {
        F(c, k, 0, 42, -26, 38, -32, 14, -18, -4, -15, -16, -8, -30, 8, -30, 15, -16, 18, -4, 32, 14, 26, 38);
        F(c, Wood, -6, -40, -6, -40, 6, -40, 6, -40, 7, -28, 7, -28, -7, -28, -7, -28);
        L(c, Red, 7, -18, -4, 0, 0, 18, -4);
        L(c, Red, 5, 2, 0, 12, 12, 8, 26);
        Gloss(c, -14, 14, 5, 10, .5f);
    }

    public static readonly Dictionary<string, Dictionary<string, Action<SKCanvas>>> All = new()
    {
        ["currency"] = new()
        {
            ["money"] = c => Coin(c, Gold, () =>
            {
                using var h = Poly(-9, -9, 9, -9, 9, 9, -9, 9);
                c.Fill(h, Rgb("5a3a1a"));
                c.Stroke(h, Gold.Light(.5f), 2.4f);
                foreach (int a in new[] { 0, 90, 180, 270 }) Turned(c, a, 1, () => Scenery.Sign(c, new Dice(a + 5), 0, -20, 5, Rgb("8a5418"), 1.8f));
            }),
            ["battlecoin"] = c => Coin(c, Silver, () => { foreach (int s in new[] { -1, 1 }) Arm(c, "katana", s < 0 ? -45 : -135, .155f, s * 14, 14, 2.2f); }),
            ["magic"] = c =>
            {
                using var g = Oval(0, 4, 46, 46);
                c.Fill(g, Glow(0, 4, 46, Rgb("e0a0ff").Alpha(.8f), Rgb("a050e0").Alpha(0)));
                F(c, Violet, 6, -44, 6, -44, 14, -22, 32, -2, 30, 26, 8, 42, -18, 38, -32, 18, -26, -4, -14, -12, -14, -12, -10, 2, 0, -16);
                F(c, Rgb("f0b8ff"), 2, -10, 2, -10, 12, 10, 12, 26, 0, 34, -12, 26, -12, 12);
                Gloss(c, -4, 20, 4, 7);
            },
            ["baibing"] = c =>
            {
                F(c, Wood, -40, 28, -40, 28, 40, 28, 40, 28, 32, 42, -32, 42);
                O(c, Rgb("fff6ec"), 0, 20, 34, 15);
                O(c, Rgb("fffaf2"), 0, 0, 25, 13);
                O(c, Rgb("ffa048"), 0, -18, 13, 12);
                F(c, Green, 0, -28, 0, -28, 10, -38, 20, -34, 20, -34, 12, -27);
                Gloss(c, -5, -22, 3, 2);
            },
            ["rongjiu"] = c => Gourd(c, Rgb("d89a50")),
            ["qingstone"] = c =>
            {
                Turned(c, -16, .72f, () => Crystal(c, Rgb("4aa0e0")), -18, 8);
                Turned(c, 18, .62f, () => Crystal(c, Rgb("58c0e8")), 20, 14);
                Turned(c, 2, .92f, () => Crystal(c, Rgb("3a86e0")), 0, -2);
            },
            ["zhangzi"] = c => { foreach (var (x, y) in new[] { (-16f, 18f), (16f, 18f), (0f, -8f) })
            {
                F(c, Wood, x - 16, y - 14, x - 16, y - 14, x + 8, y - 24, x + 24, y - 24, x + 24, y - 24, x + 24, y + 4, x + 24, y + 4, x, y + 15, x, y + 15);
                O(c, Rgb("e8c088"), x - 6, y, 16, 16);
                for (int i = 1; i < 4; i++) { using var r = Oval(x - 6, y, i * 4, i * 4); c.Stroke(r, Rgb("b07a44"), 1.5f); }
            } },
            ["jewel"] = c =>
            {
                SKColor k = Rgb("f0507c");
                G(c, k, -24, -32, 24, -32, 44, -8, 0, 42, -44, -8);
                using (var t = Poly(-24, -32, 24, -32, 18, -8, -18, -8)) c.Fill(t, k.Light(.6f));
                using (var l = Poly(-24, -32, -44, -8, -18, -8)) c.Fill(l, k.Light(.8f));
                using (var m = Poly(-18, -8, 18, -8, 0, 42)) c.Fill(m, k.Light(.25f));
                using (var r = Poly(18, -8, 44, -8, 0, 42)) c.Fill(r, k.Shade(.5f));
                Turned(c, 0, .5f, () => Spark(c), -22, -22);
            },
        },
        ["item"] = new()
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
        },
        ["equipment"] = new()
        {
            ["katana"] = c => Arm(c, "katana", -45, .42f, -22, 30, 1.8f), ["spear"] = c => Arm(c, "spear", -45, .56f, -122, 118, 1.3f), ["club"] = c => Arm(c, "club",
                -45, .40f, -28, 28, 1.25f), ["staff"] = c => Arm(c, "staff", -45, .72f, -122, 122), ["bow"] = c => Turned(c, 40, .2f, () =>
            {
                c.Scale(2.1f, 1);
                Gear.Draw(c, "bow", Red, Paper);
            }, 6, -6),
            ["fan"] = c => Arm(c, "fan", -90, .68f, 0, 38), ["lute"] = c => Arm(c, "lute", -45, .34f, -15, 15, 1.15f), ["wand"] = c => Arm(c, "wand", -90, .62f, 0,
                18), ["orb"] = c => Arm(c, "orb", -90, .86f, 0, 50), ["blade"] = c => Arm(c, "blade", -45, .62f, -20, 26, 1.9f),
            ["armour"] = c =>
            {
                foreach (int s in new[] { -1, 1 }) G(c, Rgb("33456e"), s * 18, -36, s * 44, -26, s * 48, 2, s * 24, 4);
                F(c, Rgb("3c5080"), -20, -36, -20, -36, 0, -26, 20, -36, 20, -36, 28, -12, 25, 38, 25, 38, 0, 44, -25, 38, -25, 38, -28, -12);
                for (int i = 0; i < 4; i++) L(c, i % 2 == 0 ? Rgb("f07840") : Gold, 5, -27, -8 + i * 13, 0, -3 + i * 13, 27, -8 + i * 13);
                O(c, Gold, 0, -14, 8, 8);
            },
            ["robe"] = c =>
            {
                F(c, Rgb("e87a90"), -14, -40, -14, -40, 14, -40, 14, -40, 48, -22, 48, -22, 44, 14, 44, 14, 24, 12, 24, 12, 27, 43, 27, 43, -27, 43, -27, 43, -24, 12,
                    -24, 12, -44, 14, -44, 14, -48, -22, -48, -22);
                L(c, Paper, 8, -12, -40, -2, -16, 12, 4);
                L(c, Paper, 8, 13, -42, 4, -16, -14, 8);
                G(c, Rgb("6a4a9a"), -25, 4, 25, 4, 25, 17, -25, 17);
                for (int i = 0; i < 5; i++) Turned(c, 0, 1, () => Patterns.Motif(c, "petals", Paper, 8, new Dice(i)), -36 + i * 18, i % 4 == 0 ? -4 : 31);
            },
            ["helmet"] = c =>
            {
                foreach (int s in new[] { -1, 1 }) F(c, Gold, s * 4, -14, s * 4, -14, s * 22, -22, s * 32, -46, s * 32, -46, s * 34, -20, s * 12, -4);
                F(c, Rgb("3c4468"), -36, 16, -36, 16, -32, -14, 0, -30, 32, -14, 36, 16, 36, 16, 0, 8);
                for (int i = 0; i < 3; i++) G(c, Rgb("47507c"), -38 - i * 2, 16 + i * 9, 38 + i * 2, 16 + i * 9, 41 + i * 2, 24 + i * 9, -41 - i * 2, 24 + i * 9);
                O(c, Red, 0, -6, 7, 7);
            },
            ["beads"] = c =>
            {
                for (int i = 0; i < 16; i++)
                {
                    float a = i * .3927f + 1.57f;
                    O(c, i == 0 ? Gold : i % 4 == 0 ? Red : Rgb("6a4a7c"), MathF.Cos(a) * 32, -6 + MathF.Sin(a) * 30, i == 0 ? 9 : 7, i == 0 ? 9 : 7);
                }
                L(c, Red, 7, 0, 32, -4, 40, 0, 49);
            },
            ["ring"] = c =>
            {
                using (var r = Oval(0, 12, 26, 27))
                {
                    c.Stroke(r, Gold.Line(), 14);
                    c.Stroke(r, Gold, 9.5f);
                    c.Save();
                    c.Translate(-1.5f, -2);
                    c.Stroke(r, Gold.Light(.7f), 2.2f);
                    c.Restore();
                }
                Turned(c, 0, .44f, () => Crystal(c, Rgb("40b890")), 0, -22);
            },
            ["sash"] = c =>
            {
                G(c, Rgb("3f7a9a"), -42, -18, 42, -18, 42, 10, -42, 10);
                for (int i = 0; i < 6; i++) Patterns.Motif(c, "scales", Paper, 0, new Dice(i));
                foreach (int s in new[] { -1, 1 })
                {
                    F(c, Gold, 0, -4, 0, -4, s * 12, 14, s * 8, 42, s * 8, 42, s * 22, 42, s * 22, 42, s * 22, 12);
                    F(c, Gold, 0, -4, 0, -4, s * 16, -22, s * 30, -12, s * 22, 4);
                }
                O(c, Gold, 0, -4, 9, 9);
            },
        },
        ["element"] = new()
        {
            ["fire"] = c => Disc(c, Rgb("e84a2c"), () => F(c, Rgb("ffd060"), 2, -26, 2, -26, 8, -10, 19, 4, 14, 21, 0, 26, -14, 21, -19, 6, -10, -4, -10, -4, -6, 4,
                -2, -8)), ["water"] = c => Disc(c, Rgb("2f86dc"), () =>
            {
                F(c, Rgb("c0f0ff"), 0, -28, 0, -28, 12, -6, 17, 9, 0, 24, -17, 9, -12, -6);
                Gloss(c, -6, 8, 3, 6);
            }),
            ["wind"] = c => Disc(c, Rgb("3cae7c"), () => { for (int i = 0; i < 3; i++)
            {
                using var p = Curve(-24 + i * 3, -8 + i * 11, 2, -7 + i * 10, 16 - i * 4, -14 + i * 11, 8 - i * 2, -22 + i * 11, 0 - i, -15 + i * 11);
                c.Ink(p, Rgb("e8fff0"), 6, .2f, .4f, .6f);
            } }), ["thunder"] = c => Disc(c, Rgb("e0a820"), () => G(c, Rgb("fffad0"), 6, -28, -14, 3, -2, 3, -7, 27, 15, -7, 3, -7, 13, -28)),
            ["earth"] = c => Disc(c, Rgb("9a6c3c"), () =>
            {
                G(c, Rgb("e8c890"), -24, 16, -8, -14, 1, 2, 8, -8, 24, 16);
                G(c, Rgb("f4dcb0"), -14, -2, -8, -14, -3, -5);
            }), ["holy"] = c => Disc(c, Rgb("f0d070"), () =>
            {
                using var s = Adorn.Star(28, 10, 8);
                c.Form(s, Rgb("fffdf0"), 2, 6);
                O(c, Rgb("ffe080"), 0, 0, 8, 8);
            }),
            ["dark"] = c => Disc(c, Rgb("5a3a8c"), () =>
            {
                using var a = Oval(0, 0, 24, 24);
                using var b = Oval(10, -6, 20, 20);
                using var m = a.But(b);
                c.Form(m, Rgb("e0c8ff"), 2, 6);
                Turned(c, 0, .34f, () => Spark(c), 10, -5);
            }),
        },
        ["job"] = new()
        {
            ["101"] = c => { foreach (int s in new[] { -1, 1 }) Arm(c, "katana", s < 0 ? -45 : -135, .19f, s * 18, 18, 2.3f); },
            ["102"] = c =>
            {
                foreach (int s in new[] { -1, 1 }) F(c, Paper, s * 8, -12, s * 8, -12, s * 22, -18, s * 21, -34, s * 21, -34, s * 30, -20, s * 20, -4);
                F(c, Red, 0, -16, 20, -10, 20, 12, 8, 27, -8, 27, -20, 12, -20, -10);
                foreach (int s in new[] { -1, 1 }) { G(c, Gold, s * 4, 1, s * 15, -5, s * 14, 4); G(c, Paper, s * 5, 11, s * 9, 21, s * 12, 11); }
                L(c, Rgb("5a1418"), 3, -12, 12, 0, 15, 12, 12);
            },
            ["103"] = c => Turned(c, 0, .66f, () => All!["equipment"]["helmet"](c)), ["104"] = c =>
            {
                foreach (int s in new[] { -1, 1 }) for (int i = 3; i >= 0; i--) F(c, Rgb("f4f8ff"), s * 3, 10 - i * 3, s * 3, 10 - i * 3, s * (19 + i * 2), 6 - i * 9,
                    s * (29 - i * 1), -3 - i * 8, s * (29 - i * 1), -3 - i * 8, s * 15, 15 - i * 6);
                O(c, Gold, 0, 4, 7, 9);
                using var h = Oval(0, -22, 12, 4);
                c.Stroke(h, Gold.Line(), 5);
                c.Stroke(h, Gold.Light(.3f), 3);
            },
            ["105"] = c => Turned(c, -45, .23f, () => Gear.Draw(c, "lute", Rgb("2f8c86"), Paper), -9, 9), ["106"] = c =>
            {
                Turned(c, -90, .44f, () => Gear.Draw(c, "wand", Red, Gold), 0, 12);
            },
            ["107"] = c =>
            {
                using var s = Adorn.Star(27, 11);
                c.Form(s, Gold, 2.4f, 6);
                Turned(c, 0, .3f, () => Spark(c), -6, -7);
            }, ["108"] = c =>
            {
                using var s = Adorn.Star(29, 9, 4);
                c.Save();
                c.RotateDegrees(22);
                c.Form(s, Rgb("c0c8d8"), 2.4f, 6);
                O(c, Dark, 0, 0, 5.5f, 5.5f);
                c.Restore();
            },
        },
        ["rune"] = Enumerable.Range(0, 19).ToDictionary(i => $"{i + 1}", i => (Action<SKCanvas>)(c => Rune(c, i))),
        ["chest"] = new[] { "bronze", "silver", "gold", "black" }.SelectMany((k, i) => new[] { "closed", "glow", "open" }.Select((s, j) => (name: $"{k}_{s}",
            draw: (Action<SKCanvas>)(c => Chest(c, i, j))))).ToDictionary(x => x.name, x => x.draw),
        ["badge"] = new()
        {
            ["new"] = c =>
            {
                using var s = Adorn.Star(44, 33, 12);
                c.Form(s, Red, 3, 8);
                Turned(c, -8, 1, () =>
                {
                    Chalk(c, -22, 11, -22, -11, -9, 11, -9, -11);
                    Chalk(c, 6, -11, -3, -11, -3, 11, 6, 11);
                    Chalk(c, -3, 0, 5, 0);
                    Chalk(c, 11, -11, 15, 11, 19, -3, 23, 11, 27, -11);
                });
            },
            ["alert"] = c =>
            {
                O(c, Red, 0, 0, 34, 34);
                F(c, SKColors.White, -6, -22, 0, -25, 6, -22, 3, 6, -3, 6);
                O(c, SKColors.White, 0, 16, 5, 5);
            }, ["count"] = c => { O(c, SKColors.White, 0, 0, 36, 36); O(c, Red, 0, 0, 30, 30); },
            ["lock"] = c =>
            {
                using (var h = Curve(-17, -4, -17, -26, 0, -36, 17, -26, 17, -4)) { c.Stroke(h, Dark.Line(), 14); c.Stroke(h, Silver, 9); }
                F(c, Gold, -28, -6, -28, -6, 28, -6, 28, -6, 28, 36, 28, 36, -28, 36, -28, 36);
                O(c, Dark, 0, 11, 6, 6);
                G(c, Dark, -3, 12, 3, 12, 5, 25, -5, 25);
            }, ["check"] = c =>
            {
                O(c, Green, 0, 0, 36, 36);
                using var p = Curve(-19, 1, -6, 15, -6, 15, 20, -15);
                c.Stroke(p, Green.Line(), 14);
                c.Stroke(p, SKColors.White, 9);
            },
            ["leader"] = c =>
            {
                F(c, Gold, -34, 26, -34, 26, -40, -18, -40, -18, -18, 2, -18, 2, 0, -32, 0, -32, 18, 2, 18, 2, 40, -18, 40, -18, 34, 26, 34, 26);
                foreach (float x in new[] { -40f, 0, 40 }) O(c, Red, x, x == 0 ? -34 : -20, 6, 6);
                L(c, Gold.Shade(.6f), 4, -32, 17, 0, 20, 32, 17);
            }, ["heart"] = c =>
            {
                F(c, Rgb("f0608c"), 0, -16, 0, -16, 18, -34, 40, -22, 34, 8, 0, 38, 0, 38, -34, 8, -40, -22, -18, -34);
                Gloss(c, -21, -15, 7, 5);
            }, ["time"] = c => { O(c, Blue, 0, 0, 36, 36); O(c, SKColors.White, 0, 0, 27, 27); L3(c, Dark, 0, -17, 0, 0, 12, 7); },
        },
    };

    static void Chalk(SKCanvas c, params float[] xy) => L3(c, SKColors.White, xy);
    static void L3(SKCanvas c, SKColor k, params float[] xy)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(xy[0], xy[1]);
        for (int i = 2; i < xy.Length; i += 2) b.LineTo(xy[i], xy[i + 1]);
        using var p = b.Detach();
        c.Stroke(p, k, 5);
    }
    static void Flask(SKCanvas c, SKColor k)
    {
        F(c, Rgb("d8ecf4"), -8, -32, -8, -32, 8, -32, 8, -32, 8, -14, 30, 12, 26, 36, 0, 42, -26, 36, -30, 12, -8, -14);
        using (var b = Shape(-8, -32, 8, -32, 8, -14, 30, 12, 26, 36, 0, 42, -26, 36, -30, 12, -8, -14)) c.Inside(b, () =>
        {
            using var w = Shape(-34, 6, -12, 2, 12, 8, 34, 4, 34, 46, 34, 46, -34, 46, -34, 46);
            c.Fill(w, Fade(0, 2, 0, 42, k.Light(.3f), k, k.Shade(.5f)));
        });
        G(c, Wood, -10, -44, 10, -44, 8, -32, -8, -32);
        Gloss(c, -15, 16, 5, 10, .7f);
        Gloss(c, 9, 24, 3, 3, .6f);
        Gloss(c, 2, 14, 2, 2, .6f);
        L(c, Gold, 5, -11, -20, 0, -17, 11, -20);
    }
    static void Spark(SKCanvas c) { using var s = Adorn.Star(48, 9, 4); c.Fill(s, SKColors.White); }
    /// A weapon, made thicker than it is so that it reads when small.
    static void Arm(SKCanvas c, string kind, float turn, float scale, float x, float y, float thick = 1) => Turned(c, turn, scale, () =>
    {
        c.Scale(1, thick);
        Gear.Draw(c, kind, kind == "orb" ? Blue : Red, Paper);
    }, x, y);
    static void Disc(SKCanvas c, SKColor k, Action sign)
    {
        O(c, Gold, 0, 0, 42, 42);
        O(c, k, 0, 0, 35, 35);
        using (var g = Oval(0, -14, 26, 16)) c.Fill(g, SKColors.White.Alpha(.22f), 4);
        sign();
    }
    /// The badge of a higher rank: all light or all dark, with rays for the highest.
    public static void Senior(SKCanvas c, string job, bool light, bool highest)
    {
        var k = light ? Rgb("fff4d0") : Rgb("5a3c8c"); if (highest) { using var s = Adorn.Star(49, 36, 16); c.Form(s, light ? Gold : Rgb("b070f0"), 2, 5); }
        O(c, Gold, 0, 0, 40, 40); O(c, k, 0, 0, 34, 34); c.Save(); c.Scale(.92f); All["job"][job](c); c.Restore();
    }
    static void Rune(SKCanvas c, int i)
    {
        SKColor[] k = [Rgb("ff7040"), Rgb("50a8ff"), Rgb("50d890"), Rgb("ffd040"), Rgb("d8a060"), Rgb("fff0a0"), Rgb("b880ff"), Rgb("ff80b0"),
            Rgb("ff9c9c"), Rgb("ff5040"), Rgb("c0a078"), Rgb("80f0d0"), Rgb("a0b0c8"), Rgb("c080ff"), Rgb("ffe060"), Rgb("90d840"), Rgb("9088b0"), Rgb("f0e060"), Rgb("ff80c0")];
        var d = new Dice(i * 3 + 1);
        G(c, Rgb("5c6074"), -26 + d.Next(-4, 4), -40, 24 + d.Next(-4, 4), -42, 34, -8 + d.Next(-8, 8), 28, 36, -4, 44, -30, 34, -34, -6 + d.Next(-8, 8));
        using (var g = Oval(0, 0, 30, 34)) c.Fill(g, Glow(0, 0, 34, k[i].Alpha(.65f), k[i].Alpha(0)));
        Scenery.Sign(c, new Dice(i * 5 + 2), 0, 0, 18, k[i].Alpha(.6f), 9);
        Scenery.Sign(c, new Dice(i * 5 + 2), 0, 0, 18, k[i].Light(.75f), 4);
    }
    static void Chest(SKCanvas c, int rank, int stage)
    {
        SKColor body = new[] { Rgb("a8683c"), Rgb("8a98b0"), Rgb("c8442c"), Rgb("3a3048") }
        [rank], band = new[] { Rgb("d89858"), Rgb("eef4fc"), Gold, Rgb("b070f0") }
        [rank], glow = rank == 3 ? Rgb("d090ff") : Rgb("fff0a0");
        float lift = stage == 2 ? -20 : stage == 1 ? -5 : 0;
        if (stage > 0) { using var g = Oval(0, -4, 50, 46); c.Fill(g, Glow(0, -4, 50, glow.Alpha(.95f), glow.Alpha(.35f), glow.Alpha(0))); }
        if (stage == 2) { for (int i = 0; i < 7; i++)
        {
            float a = -2.7f + i * .38f;
            using var ray = Poly(-4, -4, 4, -4, MathF.Cos(a) * 50 + 5, MathF.Sin(a) * 50, MathF.Cos(a) * 50 - 5, MathF.Sin(a) * 50);
            c.Fill(ray, glow.Alpha(.6f), 1.5f);
        } }
        if (stage == 2) { G(c, body.Shade(.35f), -34, -36, 34, -36, 40, -16, -40, -16); G(c, band, -34, -40, 34, -40, 36, -33, -36, -33); }
        else F(c, body.Light(.08f), -40, -4 + lift, -40, -4 + lift, -38, -26 + lift, -22, -34 + lift, 22, -34 + lift, 38, -26 + lift, 40, -4 + lift, 40, -4 + lift);
        if (stage > 0) { using var slit = Poly(-38, -12, 38, -12, 38, 2, -38, 2); c.Fill(slit, Fade(0, -12, 0, 2, glow, SKColors.White)); }
        G(c, body, -40, -2, 40, -2, 36, 38, -36, 38);
        foreach (int s in new[] { -1, 1 })
        {
            G(c, band, s * 24 - 5, -2, s * 24 + 5, -2, s * 23 + 5, 38, s * 23 - 5, 38);
            if (stage < 2) G(c, band, s * 24 - 5, -33 + lift, s * 24 + 5, -33 + lift, s * 24 + 5, -4 + lift, s * 24 - 5, -4 + lift);
        }
        G(c, band, -42, -5, 42, -5, 42, 3, -42, 3); F(c, band, -9, -8, -9, -8, 9, -8, 9, -8, 9, 10, 0, 15, -9, 10); O(c, Dark, 0, 1, 3.4f, 4.4f);
    }

    // ---- frames and panels ----
    public static readonly SKColor[] Rank = [Rgb("8a949c"), Rgb("b88458"), Rgb("b88458"), Rgb("a8b8d0"), Rgb("a8b8d0"), Rgb("f0b840"), Rgb("e070d0")];
    /// An item or piece of equipment on its ground, with frame.
    public static void Item(SKCanvas c, Action<SKCanvas> draw, int rarity, float s)
    {
        using var field = RoundRect(1, 1, s - 1, s - 1, s * .1f);
        c.Inside(field, () => { c.Translate(s / 2, s / 2); c.Scale(s / 100); Plate(c, rarity, 50); c.Scale(.84f); draw(c); });
        Frame(c, rarity, s, s);
    }
    /// The ground under items and heroes, coloured by rarity.
    public static void Plate(SKCanvas c, int rarity, float half = 48)
    {
        var k = Rank[Math.Clamp(rarity, 0, 6)];
        using var r = RoundRect(-half, -half, half, half, half * .2f);
        c.Fill(r, Glow(0, -half * .2f, half * 1.5f, k.Light(.5f), k.Shade(.25f), k.Shade().Shade(.5f)));
        c.Inside(r, () => { for (int i = 0; i < 16; i++)
        {
            c.Save();
            c.RotateDegrees(i * 22.5f);
            using var ray = Poly(0, 0, -half * .14f, -half * 1.6f, half * .14f, -half * 1.6f);
            c.Fill(ray, SKColors.White.Alpha(rarity >= 5 ? .2f : .08f));
            c.Restore();
        } });
    }
    /// A metal frame with corner studs; the highest rarities get gems and a second rim.
    public static void Frame(SKCanvas c, int rarity, float w, float h)
    {
        var k = Rank[Math.Clamp(rarity, 0, 6)]; float t = Math.Clamp(MathF.Min(w, h) * .035f, 3.2f, 8);
        using var r = RoundRect(t * .75f, t * .75f, w - t * .75f, h - t * .75f, t * 2.6f); c.Stroke(r, k.Line(), t * 1.5f);
        using (var p = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = t, Shader = rarity >= 6 ? Fade(0, 0, w, h, Rgb("ff8a8a"),
            Rgb("ffe080"), Rgb("8af0b0"), Rgb("80b8ff"), Rgb("e090ff")) : Fade(0, 0, w * .7f, h, k.Light(.8f), k, k.Shade(.4f), k.Light(.5f),
            k.Shade(.3f)) }) c.DrawPath(r, p);
        using (var i = RoundRect(t * 1.7f, t * 1.7f, w - t * 1.7f, h - t * 1.7f, t * 1.9f)) c.Stroke(i, SKColors.White.Alpha(.45f), t * .22f);
        if (rarity < 3) return;
        float s = t * 1.25f;
        foreach (var (x, y) in new[] { (0f, 0f), (1f, 0f), (0f, 1f), (1f, 1f) })
        {
            float cx = x == 0 ? s * 1.15f : w - s * 1.15f, cy = y == 0 ? s * 1.15f : h - s * 1.15f;
            using var q = Poly(cx, cy - s, cx + s, cy, cx, cy + s, cx - s, cy);
            c.Form(q, rarity >= 5 ? Rgb("e0403c") : k.Light(.3f), t * .3f, s * .4f);
        }
    }
    public static SKPath RoundRect(float x0, float y0, float x1, float y1, float r)
    {
        using var b = new SKPathBuilder();
        b.AddRoundRect(new SKRect(x0, y0, x1, y1), r, r, SKPathDirection.Clockwise);
        return b.Detach();
    }
}
