namespace Artist.Pictures;

/// Things that lie in the bag, beside those of the first set. Rows of pictures.txt name them: "item RARITY SIGN COLOUR".
public static partial class Icons
{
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
        ["seeds"] = (c, k) =>
        {
            F(c, k, -26, -18, -26, -18, 26, -18, 26, -18, 36, 18, 26, 42, -26, 42, -36, 18);
            F(c, k.Light(.2f), -22, -40, -22, -40, 0, -32, 22, -40, 22, -40, 18, -20, -18, -20);
            L(c, Red, 8, -26, -18, 0, -14, 26, -18);
            O(c, Paper, 0, 14, 18, 18);
            foreach (int s in new[] { -1, 1 }) F(c, k.Shade(.3f), 0, 24, 0, 24, s * 13, 14, s * 13, 2, s * 13, 2, s * 2, 8);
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
            foreach (int s in new[] { -1, 1 }) F(c, k.Light(.15f), s * 14, -26, s * 14, -26, s * 22, -46, s * 36, -46, s * 36, -46, s * 34, -24, s * 28, -14);
            F(c, k, -40, 40, -40, 40, -38, -4, -24, -28, 24, -28, 38, -4, 40, 40, 40, 40);
            foreach (int s in new[] { -1, 1 })
            {
                L(c, k.Shade(.2f), 6, s * 30, -10, s * 16, -12, s * 6, -2);
                O(c, Rgb("ffe6a0"), s * 15, 2, 7, 6);
                O(c, Dark, s * 14, 3, 2.6f, 2.6f);
                G(c, Paper, s * 10, 18, s * 18, 18, s * 14, 32);
            }
            O(c, k.Light(.25f), 0, 9, 9, 7);
            L(c, k.Shade(.2f), 5, -24, 20, 0, 17, 24, 20);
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
                Scenery.Sign(c, new Dice(6), 0, -17, 7, Gold, 2);
                Scenery.Sign(c, new Dice(9), 0, 2, 7, Gold, 2);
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
