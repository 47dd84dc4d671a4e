namespace Artist.Pictures;

/// What heroes wear, and the charms on their belts.
public static partial class Icons
{
    static void Jingle(SKCanvas c, SKColor k, float x, float y, float r)
    {
        O(c, k, x, y, r, r);
        L(c, k.Shade(), r * .16f, x - r * .96f, y + r * .02f, x, y + r * .2f, x + r * .96f, y + r * .02f);
        L(c, k.Line(), r * .22f, x, y + r * .34f, x, y + r * .9f);
        using (var hole = Oval(x, y + r * .38f, r * .17f, r * .17f)) c.Fill(hole, k.Line());
        Gloss(c, x - r * .36f, y - r * .44f, r * .26f, r * .18f, .85f);
    }
    /// A cord that is knotted into three loops.
    static void Knot(SKCanvas c, SKColor k, float x, float y, float s)
    {
        foreach (float turn in new[] { -90f, 0, 90 }) Turned(c, turn, s, () => { using var loop = Shape(0, 0, 0, 0, 9, -10, 0, -20, -9, -10); c.Stroke(loop, k.Line(), 7.4f); c.Stroke(loop, k, 4.4f); }, x, y);
        O(c, k.Light(.2f), x, y, 5.4f * s, 5.4f * s);
    }

    /// A coat that hangs open over its lining, spread out as on a stand.
    static void Coat(SKCanvas c, SKColor k, SKColor lining, SKColor collar, Action? print = null)
    {
        G(c, lining, -12, -42, 12, -42, 15, 43, -15, 43);
        foreach (int s in new[] { -1, 1 })
        {
            float[] half = [s * 8, -43, s * 49, -38, s * 50, 20, s * 31, 21, s * 30, 0, s * 33, 47, s * 9, 47, s * 4, -14];
            G(c, k, half);
            using var cloth = Poly(half);
            c.Inside(cloth, () =>
            {
                print?.Invoke();
                L(c, k.Shade(.9f), 3.6f, s * 30, 6, s * 28, -10, s * 32, -28);
                L(c, k.Shade(.6f), 2.4f, s * 21, 48, s * 19, 26, s * 22, 6);
                L(c, k.Shade(.6f), 2.4f, s * 41, 20, s * 40, 4, s * 42, -14);
            });
            Bit(c, collar, s * 5, -45, s * 5, -45, s * 12, -43, s * 12, -43, s * 9, -12, s * 15, 47, s * 15, 47, s * 8, 47, s * 8, 47, s * 2, -12);
        }
    }

    static IEnumerable<KeyValuePair<string, Action<SKCanvas>>> Worn() =>
    [
        new("travel_clothes", c =>
        {
            Coat(c, Rgb("5c80a4"), Rgb("f4ead4"), Rgb("34506c"));
            G(c, Rgb("a85c3c"), -30, 0, 30, 0, 30, 10, -30, 10);
            // A hat of sedge leans against it.
            Turned(c, 14, .84f, () =>
            {
                F(c, Straw, -44, 12, -44, 12, -20, -6, 0, -24, 0, -24, 20, -6, 44, 12, 44, 12, 20, 20, 0, 22, -20, 20);
                foreach (float x in new[] { -28f, -14, 0, 14, 28 }) L(c, Rgb("a88840"), 2, x * .1f, -20, x * .6f, -1, x * 1.1f, 16);
                L(c, Rgb("a88840"), 2.2f, -26, 1, 0, 6, 26, 1);
                L(c, Red, 5, -18, 20, -12, 32, -20, 40);
            }, 12, 23);
        }),
        new("iron_cuirass", c =>
        {
            SKColor iron = Rgb("a04c34"), lace = Rgb("f0e0b8");
            foreach (int s in new[] { -1, 1 }) for (int i = 2; i >= 0; i--) G(c, iron.Shade(.15f), s * 20, -30 + i * 10, s * (40 + i * 2), -22 + i * 10, s * (42 + i * 2), -8 + i * 10, s * 22, -16 + i * 10);
            // Skirts of four plates hang below.
            foreach (float x in new[] { -27f, -9, 9, 27 }) for (int i = 2; i >= 0; i--) G(c, iron, x - 8.6f, 16 + i * 8, x + 8.6f, 16 + i * 8, x * 1.12f + 9, 27 + i * 8, x * 1.12f - 9, 27 + i * 8);
            F(c, iron, -24, -38, -24, -38, -13, -40, -9, -27, 0, -23, 9, -27, 13, -40, 24, -38, 24, -38, 24, -20, 30, -8, 28, 20, 28, 20, 0, 24, -28, 20, -28, 20, -30, -8, -24, -20);
            for (int i = 0; i < 3; i++) { L(c, iron.Shade(.8f), 2.4f, -29, -6 + i * 9, 0, -2 + i * 9, 29, -6 + i * 9); for (float x = -23; x < 25; x += 7.6f) L(c, lace, 3.2f, x, -5 + i * 9, x + .2f, -1 + i * 9, x, 3 + i * 9); }
            L(c, Gold, 4, -9, -27, 0, -21, 9, -27);
            foreach (int s in new[] { -1, 1 }) O(c, Gold, s * 18, -32, 4, 4);
            O(c, Gold, 0, -12, 6.5f, 6.5f); O(c, iron.Shade(), 0, -12, 2.6f, 2.6f);
            Gloss(c, -18, -17, 4, 7, .45f);
        }),
        new("five_coat", c =>
        {
            // Five threads run along the hem and the sleeves, against five ills.
            SKColor[] five = [Rgb("f05840"), Rgb("f4c83c"), Rgb("58c080"), Rgb("4a9cf0"), Rgb("c890f0")];
            Coat(c, Rgb("3a3270"), Rgb("d83c50"), Rgb("ffe9a8"), () =>
            {
                for (int i = 0; i < 5; i++) foreach (int s in new[] { -1, 1 })
                {
                    L(c, five[i], 3.6f, s * 4, 45 - i * 4.8f, s * 20, 41 - i * 4.8f, s * 38, 45 - i * 4.8f);
                    L(c, five[i], 3.2f, s * 29, 18 - i * 4.4f, s * 40, 15 - i * 4.4f, s * 54, 18 - i * 4.4f);
                }
            });
            foreach (int s in new[] { -1, 1 }) { for (int i = 0; i < 5; i++) { float a = i * 1.2566f - 1.5708f; O(c, Gold, s * 25 + MathF.Cos(a) * 5, -22 + MathF.Sin(a) * 5, 3, 3); } Tassel(c, SKColors.White, s * 3, 2, -s * 14, 1.1f); }
            using var cord = Curve(-12, -6, -5, 0, 0, 2, 5, 0, 12, -6); c.Stroke(cord, Rgb("8a7a6a"), 6.4f); c.Stroke(cord, SKColors.White, 4);
        }),
        new("helmet", c =>
        {
            foreach (int s in new[] { -1, 1 }) F(c, Gold, s * 4, -14, s * 4, -14, s * 22, -22, s * 32, -46, s * 32, -46, s * 34, -20, s * 12, -4);
            F(c, Rgb("3c4468"), -36, 16, -36, 16, -32, -14, 0, -30, 32, -14, 36, 16, 36, 16, 0, 8);
            for (int i = 0; i < 3; i++) G(c, Rgb("47507c"), -38 - i * 2, 16 + i * 9, 38 + i * 2, 16 + i * 9, 41 + i * 2, 24 + i * 9, -41 - i * 2, 24 + i * 9);
            O(c, Red, 0, -6, 7, 7);
        }),
        new("fan", c => Turned(c, -90, .68f, () => Gear.Draw(c, "fan", Red, Paper), 0, 38)),
        new("bell_charm", c =>
        {
            L(c, Rgb("e8584c"), 5, 0, -26, -13, -40, 0, -48, 13, -40, 0, -26);
            G(c, Rgb("d8485c"), -13, -30, 13, -30, 20, -20, 20, 16, -20, 16, -20, -20);
            foreach (var (x, y) in new[] { (-12f, -14f), (12f, -14f), (-12f, 6f), (12f, 6f) }) Turned(c, 0, 1, () => Patterns.Motif(c, "petals", Rgb("ffc8c8"), 7, new Dice(3)), x, y);
            G(c, Paper, -6, -18, 6, -18, 6, 8, -6, 8); L(c, Red, 3, 0, -14, .4f, -4, 0, 4);
            L(c, Gold, 4, -13, -27, 0, -24, 13, -27);
            Jingle(c, Gold, 0, 28, 19);
        }),
        new("silver_bell_charm", c =>
        {
            foreach (int s in new[] { -1, 1 }) { L(c, Rgb("b83048"), 4.6f, 0, -18, s * 20, -10, s * 30, 12); Tassel(c, Rgb("e0506c"), s * 10, 24, -s * 24, 1.2f); }
            L(c, Rgb("b83048"), 6, 0, -30, -1, -14, 0, 0);
            Knot(c, Rgb("e0506c"), 0, -24, 1.05f);
            foreach (int s in new[] { -1, 1 }) Jingle(c, Gold, s * 31, 18, 12);
            Jingle(c, Rgb("e0e8f6"), 0, 10, 23);
            Turned(c, 0, .24f, () => Spark(c), 16, -6);
        }),
        new("moon_comb", c => Turned(c, -14, 1, () =>
        {
            // The back of the comb is a night sky with a golden moon.
            for (int i = -6; i <= 6; i++) G(c, Rgb("7a3038"), i * 6 - 2, 4, i * 6 + 2, 4, i * 5.8f + 1, 36 - MathF.Abs(i) * 1.6f, i * 5.8f - 1, 36 - MathF.Abs(i) * 1.6f);
            using (var back = Shape(-46, 10, -46, 10, -42, -14, -24, -31, 0, -36, 24, -31, 42, -14, 46, 10, 46, 10, 0, 6))
            {
                c.Form(back, Rgb("8c2c40"), 2.8f, 7);
                c.Inside(back, () =>
                {
                    using (var moon = Oval(10, -13, 14, 14)) { c.Fill(moon, Glow(6, -17, 20, Rgb("fffbe0"), Rgb("ffe08a"), Gold)); c.Stroke(moon, Rgb("6a3a1c"), 1.6f); }
                    foreach (float x in new[] { -32f, -24, -17 }) { L(c, Rgb("ffd880"), 2.2f, x, 12, x + 3, -6, x + 11, -20); L(c, Rgb("ffe8b0"), 4.4f, x + 4, -8, x + 8, -16, x + 14, -20); }
                    L(c, Rgb("ffd880"), 2.6f, 0, 0, 16, -4, 36, -1);
                });
                c.Stroke(back, Gold, 1.6f);
            }
            Gloss(c, -15, -28, 9, 2.4f, .5f);
        })),
        new("tiger_netsuke", c =>
        {
            L(c, Rgb("3c5a9c"), 5.4f, -6, -24, -22, -44, 2, -49, 14, -40, 4, -24);
            O(c, Rgb("50b098"), 1, -27, 7, 6);
            // A tiger is carved from its own stone.
            foreach (int s in new[] { -1, 1 }) { O(c, Rgb("d08428"), s * 24, -13, 10, 10); O(c, Rgb("7a3c18"), s * 24, -12, 4.6f, 4.6f); }
            SKColor stone = Rgb("e09a30");
            F(c, stone, 0, -22, 25, -15, 36, 8, 27, 34, 0, 43, -27, 34, -36, 8, -25, -15);
            using (var face = Shape(0, -22, 25, -15, 36, 8, 27, 34, 0, 43, -27, 34, -36, 8, -25, -15)) c.Inside(face, () =>
            {
                L(c, Rgb("ffe49a").Alpha(.8f), 9, -40, 2, -10, -14, 30, -16);
                foreach (int s in new[] { -1, 1 }) foreach (float y in new[] { 8f, 19 }) L(c, Rgb("6a3014"), 5.4f, s * 38, y - 2, s * 30, y + 1, s * 22, y);
                foreach (int x in new[] { -9, 0, 9 }) L(c, Rgb("6a3014"), 4.8f, x, -24, x * .9f, -14, x * .6f, -7);
            });
            foreach (int s in new[] { -1, 1 }) { O(c, Rgb("fff4d8"), s * 8, 22, 10, 8); G(c, Rgb("a8f080"), s * 6, 7, s * 19, 1, s * 17, 9); using var pupil = Oval(s * 12.5f, 5, 1.8f, 3); c.Fill(pupil, Dark); }
            F(c, Rgb("6a3014"), -6, 12, 6, 12, 0, 19);
            Gloss(c, -18, -9, 6, 3.4f, .7f);
        }),
    ];
}
