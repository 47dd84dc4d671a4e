namespace Artist.Pictures;

/// Signs for equipment, elements and callings, and what a badge says.
public static partial class Icons
{
    static Dictionary<string, Action<SKCanvas>> Arms() => new()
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
    };

    static Dictionary<string, Action<SKCanvas>> Elements() => new()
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
    };

    static Dictionary<string, Action<SKCanvas>> Jobs() => new()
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
    };

    static Dictionary<string, Action<SKCanvas>> Badges() => new()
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
    };
}
