namespace Artist.Pictures;

/// Signs for elements and callings, and what a badge says.
public static partial class Icons
{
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
        ["101"] = c => Crossed(c, Red, .54f, 1.35f),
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
        ["105"] = c => Turned(c, 0, .66f, () => All!["equipment"]["plain_lute"](c)), ["106"] = c => Turned(c, 0, .66f, () => All!["equipment"]["healer_staff"](c)),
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
