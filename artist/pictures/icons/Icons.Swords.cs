namespace Artist.Pictures;

/// Swords, clubs, spears and the bow of the smithy, each with a shape of its own. They stand upright, from -66 to 64, and are turned by Long.
public static partial class Icons
{
    static readonly SKColor Steel = Rgb("c4cfdd"), Iron = Rgb("4a4a5c"), Bone = Rgb("f2e8d0"), Oak = Rgb("b07a48"), Straw = Rgb("e4cc8c");

    /// 'down' moves a thing with a broad head along its shaft, away from the corner.
    static Action<SKCanvas> Long(Action<SKCanvas> draw, float down = 0, float scale = 1) => c => Turned(c, 45, scale, () => { c.Translate(0, down); draw(c); });
    /// Small parts have fine lines: one with bends, one with corners.
    static void Bit(SKCanvas c, SKColor k, params float[] xy) { using var p = Shape(xy); c.Form(p, k, 1.5f, 4, .45f); }
    static void Chip(SKCanvas c, SKColor k, params float[] xy) { using var p = Poly(xy); c.Form(p, k, 1.5f, 4, .45f); }

    /// A curved blade. 'u' runs over its breadth, from the back at 0 to the edge at 1, which turns in towards the point.
    sealed record Blade(float Foot = 24, float Tip = -66, float Bend = 13, float Wide = 13)
    {
        SKPoint At(float t, float u)
        {
            float point = t < .86f ? 1 : MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((t - .86f) / .14f, 2)));
            return new(Bend * (.25f - t * t) + Wide * (1 - .2f * t) * (u * point - .5f), Foot + (Tip - Foot) * t);
        }
        public SKPath Band(float from, float to, float wave = 0)
        {
            using var b = new SKPathBuilder();
            for (int i = 0; i <= 32; i++) { var p = At(i / 32f, from + wave * (MathF.Sin(i * 1.9f) + MathF.Sin(i * 1.1f)) * .7f); if (i == 0) b.MoveTo(p); else b.LineTo(p); }
            for (int i = 32; i >= 0; i--) b.LineTo(At(i / 32f, to));
            b.Close();
            return b.Detach();
        }
        /// The back lies in shade, the edge is bright; between them runs the line of the hardening.
        public void Draw(SKCanvas c, SKColor k, SKColor edge, float wave = .07f)
        {
            using SKPath all = Band(0, 1), back = Band(0, .3f), bright = Band(.62f, 1, wave), ridge = Band(.3f, .38f);
            c.Stroke(all, k.Line(), 4.4f);
            c.Fill(all, Fade(0, Tip, 0, Foot, k.Light(.35f), k, k.Shade(.25f)));
            c.Fill(back, k.Shade(.62f));
            c.Fill(bright, edge);
            c.Fill(ridge, k.Light(.8f));
        }
    }

    static void Hilt(SKCanvas c, SKColor silk, SKColor under, float from = 28, float to = 62)
    {
        G(c, silk, -5.5f, from, 5.5f, from, 5, to, -5, to);
        for (float y = from + 5; y < to - 2; y += 8) { using var d = Poly(0, y - 3.4f, 3.2f, y, 0, y + 3.4f, -3.2f, y); c.Fill(d, under); }
        O(c, Gold, 0, to + 1, 6.4f, 4);
    }
    /// Two swords that cross; 'thick' makes them read when small.
    static void Crossed(SKCanvas c, SKColor silk, float scale, float thick = 1.25f)
    {
        foreach (int s in new[] { -1, 1 }) Turned(c, s * 45, scale, () =>
        {
            c.Scale(s * thick, 1);
            new Blade().Draw(c, Steel, SKColors.White, 0);
            Guard(c, Gold, 13);
            G(c, silk, -5.5f, 30, 5.5f, 30, 5.5f, 60, -5.5f, 60);
        });
    }
    static void Guard(SKCanvas c, SKColor k, float wide = 14, float y = 26) { O(c, k, 0, y, wide, 4.6f); L(c, k.Light(.8f), 1.4f, -wide * .7f, y - 1.6f, 0, y - 2.4f, wide * .5f, y - 2); }
    static void Leaf(SKCanvas c, SKColor k, float x, float y, float turn, float size) => Turned(c, turn, 1, () =>
    {
        float s = size / 20;
        Bit(c, k, 0, 0, 0, 0, 8 * s, -9 * s, 0, -22 * s, 0, -22 * s, -8 * s, -9 * s);
        L(c, k.Shade(.7f), 1.6f, 0, 0, .6f, -9 * s, 0, -19 * s);
    }, x, y);
    static void Plume(SKCanvas c, SKColor k, SKColor bars, float x, float y, float turn, float size) => Turned(c, turn, 1, () =>
    {
        float s = size / 34;
        using var vane = Shape(0, 0, 0, 0, 7 * s, -7 * s, 8 * s, -22 * s, 0, -35 * s, 0, -35 * s, -7 * s, -24 * s, -6 * s, -8 * s);
        c.Form(vane, k, 1.7f, 4, .45f);
        c.Inside(vane, () => { foreach (float at in new[] { -27f, -15 }) L(c, bars, 4.4f * s, -9 * s, (at + 5) * s, 0, (at - 1) * s, 9 * s, (at + 5) * s); });
        L(c, k.Light(.8f), 1.7f, 0, 4, .8f, -14 * s, 0, -32 * s);
    }, x, y);
    static void Bolt(SKCanvas c, float x, float y, float turn, float size) => Turned(c, turn, size / 20, () => Chip(c, Rgb("ffe060"), 4, -20, -9, 3, -1, 2, -5, 20, 10, -5, 2, -4, 9, -20), x, y);
    static void Tassel(SKCanvas c, SKColor k, float x, float y, float turn = 0, float size = 1) => Turned(c, turn, size, () =>
    {
        Bit(c, k, -3, 2, -3, 2, 3, 2, 3, 2, 6, 18, 6, 18, -6, 18, -6, 18);
        O(c, Gold, 0, 1, 4, 3.4f);
    }, x, y);
    /// A straight shaft with a lit side.
    static void Shaft(SKCanvas c, SKColor k, float from, float to = 78, float half = 3.8f)
    {
        G(c, k, -half, from, half, from, half, to, -half, to);
        L(c, k.Light(.65f), half * .5f, -half * .35f, from + 2, -half * .35f, (from + to) / 2, -half * .35f, to);
    }

    static Dictionary<string, Action<SKCanvas>> Armoury() => new(
    [
        // ---- swords ----
        new("katana", Long(c => { new Blade().Draw(c, Steel, SKColors.White); Guard(c, Gold); Hilt(c, Red, Paper, 30); }, 2, .95f)),
        new("wooden_sword", Long(c =>
        {
            new Blade(30, -62, 12, 14).Draw(c, Rgb("e8bc80"), Rgb("fae4b4"), .02f);
            L(c, Rgb("9a6434"), 1.4f, 1, 20, 1.6f, -10, -3, -42);
            G(c, Rgb("e8bc80"), -5.5f, 28, 7, 28, 5.5f, 64, -5, 64);
            for (int i = 0; i < 4; i++) L(c, Green.Shade(.25f), 5.4f, -6, 33 + i * 5, 0, 35 + i * 5, 7, 33 + i * 5);
            Leaf(c, Green.Light(.25f), 6, 30, 62, 27); Leaf(c, Green.Light(.05f), -4, 31, -58, 22);
        }, 1, .95f)),
        new("flame_sword", Long(c =>
        {
            // Tongues of fire leave the back of the blade.
            foreach (var (x, y, s) in new[] { (-3f, 18f, .9f), (-4f, -4f, 1.15f), (-8f, -28f, 1.05f) }) Turned(c, -20, s, () =>
            {
                Bit(c, Rgb("ff8a2c"), 6, 10, 6, 10, -13, 5, -18, -10, -12, -28, -12, -28, -7, -14, 2, -12, 8, -8);
                using var heart = Shape(4, 7, 4, 7, -8, 2, -12, -8, -11, -17, -11, -17, -3, -7, 4, -6);
                c.Fill(heart, Rgb("ffe880"));
            }, x, y);
            new Blade().Draw(c, Rgb("e03a2c"), Rgb("ffe490"), .12f);
            F(c, Gold, -20, 20, -20, 20, -9, 22, 0, 18, 9, 22, 20, 20, 20, 20, 14, 32, 0, 29, -14, 32);
            O(c, Rgb("ff5030"), 0, 25, 4.4f, 4);
            Hilt(c, Rgb("5c1c24"), Rgb("ffb050"), 32);
            foreach (var (x, y, r) in new[] { (22f, -30f, 2.6f), (16f, -52f, 2f), (25f, -8f, 2f) }) { using var spark = Oval(x, y, r, r); c.Fill(spark, Rgb("ffd870")); }
        }, 2, .93f)),
        new("frost_sword", Long(c =>
        {
            foreach (var (x, y, turn, s) in new[] { (-5f, 12f, -50f, .34f), (-6f, -10f, -38f, .46f), (-10f, -34f, -30f, .34f), (12f, 10f, 46f, .3f) }) Turned(c, turn, s, () => Crystal(c, Rgb("8ad4f8")), x, y);
            new Blade().Draw(c, Rgb("86b8e8"), Rgb("f6fdff"), .1f);
            // The guard is a flower of frost.
            for (int i = 0; i < 6; i++) Turned(c, i * 60, 1, () =>
            {
                foreach (int s in new[] { -1, 1 }) Chip(c, Rgb("e8f8ff"), 0, -10, s * 8, -18, s * 10, -14, 0, -5);
                Chip(c, Rgb("f6fdff"), -3, 0, -2.6f, -19, 0, -24, 2.6f, -19, 3, 0);
            }, 0, 26);
            O(c, Rgb("5aa8ec"), 0, 26, 5.5f, 5.5f);
            Hilt(c, Rgb("2c5a9c"), Rgb("e0f4ff"), 36);
        }, 2, .93f)),
        new("moon_sword", c =>
        {
            // The full moon in a round of night sky.
            O(c, Rgb("2c3478"), 4, -6, 45, 45);
            foreach (var (x, y, t) in new[] { (-30f, -20f, .14f), (-22f, 20f, .1f), (36f, -30f, .12f) }) Turned(c, 0, t, () => Spark(c), x, y);
            using (var halo = Oval(6, -8, 43, 43)) c.Fill(halo, Glow(6, -8, 43, Rgb("fff4c0"), Rgb("fff0b8").Alpha(.8f), Rgb("a0a8ff").Alpha(0)));
            using (var moon = Oval(6, -8, 30, 30)) { c.Stroke(moon, Rgb("8a6a3c"), 3.4f); c.Fill(moon, Glow(-2, -16, 42, Rgb("fffef4"), Rgb("fff2bc"), Rgb("f8d484"))); }
            foreach (var (x, y, r) in new[] { (-8f, -18f, 6f), (18f, 8f, 5f), (-4f, 8f, 4f) }) { using var sea = Oval(x, y, r, r * .8f); c.Fill(sea, Rgb("f0cf78").Alpha(.75f)); }
            Turned(c, 45, .92f, () =>
            {
                new Blade(24, -70, 15, 14).Draw(c, Rgb("98a8d0"), Rgb("ffffff"), .05f);
                // A crescent is the guard.
                using (var disc = Oval(0, 20, 19, 19)) { using var cut = Oval(0, 11, 17, 16); using var moon = disc.But(cut); c.Form(moon, Gold, 2.6f, 5); }
                Hilt(c, Rgb("f8f4ff"), Rgb("c8405c"), 38);
                Tassel(c, Rgb("c8405c"), 8, 62, -62, 1.1f);
            });
            foreach (var (x, y, s) in new[] { (28f, 22f, 1f), (-32f, -10f, .7f) }) Turned(c, 0, s, () => { F(c, Rgb("f4f2ff"), -20, 4, -12, -3, -5, -2, 2, -9, 11, -4, 20, 4, 20, 4, -20, 4); }, x, y);
        }),
        new("calm_sword", Long(c =>
        {
            // Half drawn from a scabbard with the waves of a still bay.
            L(c, Rgb("f4ecd8"), 4, 5, -6, 24, 8, 14, 26, 5, 20);
            G(c, Steel, -5, -32, 6, -32, 6, 0, -5, 0);
            G(c, SKColors.White, 2, -30, 5, -30, 5, 0, 2, 0);
            F(c, Rgb("1f7a80"), -8.5f, -8, -8.5f, -8, 9.5f, -8, 9.5f, -8, 10, 24, 5, 64, 5, 64, -10, 64, -10, 64, -9, 24);
            for (int i = 0; i < 4; i++) L(c, Rgb("f4d890"), 2.2f, -8, 22 + i * 9, -3, 18 + i * 9, 1, 22 + i * 9, 7, 18 + i * 9);
            G(c, Gold, -10, -10, 11, -10, 11, -3, -10, -3);
            F(c, Gold, -10, 60, -10, 60, 5, 60, 5, 60, 3, 68, -9, 68);
            Guard(c, Gold, 14, -33);
            Turned(c, 180, 1, () => Hilt(c, Rgb("24506c"), Rgb("f4ecd8"), 36, 66));
        }, 0, .92f)),
        new("short_sword", Long(c =>
        {
            new Blade(20, -46, 0, 14).Draw(c, Rgb("8a94a8"), Rgb("e0e8f0"), 0);
            G(c, Iron, -13, 18, 13, 18, 13, 26, -13, 26);
            Hilt(c, Rgb("34343f"), Rgb("8a8a9c"), 27, 58);
        })),
        new("crow_sword", Long(c =>
        {
            foreach (int s in new[] { -1, 1 }) foreach (var (turn, size) in new[] { (118f, 34f), (92f, 41f), (64f, 44f) }) Plume(c, Rgb("34365a"), Rgb("6f8cd0"), s * 2, 24, s * turn, size);
            new Blade(22, -58, 4, 14).Draw(c, Rgb("3c3e58"), Rgb("a8c4f0"), .03f);
            O(c, Gold, 0, 24, 9, 6); O(c, Rgb("d8402c"), 0, 24, 3.4f, 3.4f);
            Hilt(c, Rgb("2a2c44"), Rgb("6a90d8"), 30);
        })),
        new("shadow_needles", c =>
        {
            using (var thread = Curve(-34, 22, -48, 2, -26, -10, 0, 2, 26, 14, 46, -4, 30, -30)) { c.Stroke(thread, Rgb("3a1458"), 5.4f); c.Stroke(thread, Rgb("e070f0"), 2.8f); }
            foreach (int s in new[] { -1, 1 }) Turned(c, s * 40, 1, () =>
            {
                G(c, Rgb("56407c"), 0, -62, 7, -22, 5.5f, 26, -5.5f, 26, -7, -22);
                using (var lit = Poly(0, -60, 0, 24, -4.6f, 24, -5.6f, -22)) c.Fill(lit, Rgb("c8a8f4"));
                F(c, Rgb("8a62c4"), -15, 18, -15, 18, 0, 26, 15, 18, 15, 18, 9, 32, -9, 32);
                Hilt(c, Rgb("2c1c44"), Rgb("c880f0"), 32, 52);
                using var eye = Oval(0, 60, 5.4f, 7); c.Stroke(eye, Gold.Line(), 6.4f); c.Stroke(eye, Gold, 3.6f);
            });
        }),
        // ---- clubs ----
        new("oak_club", Long(c =>
        {
            F(c, Oak, -6, 62, -6, 62, 6, 62, 6, 62, 8, 10, 17, -34, 14, -56, 0, -63, -14, -56, -17, -34, -8, 10);
            foreach (float x in new[] { -8f, -1, 6 }) L(c, Oak.Shade(.5f), 1.8f, x * .6f, 14, x, -18, x * 1.2f, -52);
            foreach (var (x, y) in new[] { (5f, -34f), (-7f, -12f) }) { O(c, Oak.Shade(.25f), x, y, 5, 6); using var ring = Oval(x, y, 2, 2.6f); c.Fill(ring, Oak.Shade(.9f)); }
            for (int i = 0; i < 5; i++) L(c, Straw, 6, -8, 30 + i * 6, 0, 33 + i * 6, 8, 30 + i * 6);
        })),
        new("quake_club", Long(c =>
        {
            G(c, Rgb("4e4a64"), -7, 22, 7, 22, 17, -46, 10, -60, -10, -60, -17, -46);
            using (var lit = Poly(-6, 22, -2, 22, -5, -59, -9, -59, -16, -46)) c.Fill(lit, Rgb("9c98b8").Alpha(.7f));
            foreach (int i in new[] { 0, 1, 2, 3 }) foreach (int s in new[] { -1, 1 }) { float y = 8 - i * 16, x = s * (8.6f + i * 2.4f); Chip(c, Silver, x, y - 6, x + s * 10, y, x, y + 6); }
            foreach (float y in new[] { 1f, -15, -31, -47 }) { Chip(c, Silver, 0, y - 7, 6, y, 0, y + 7, -6, y); using var shine = Poly(0, y - 6, 0, y, -5, y); c.Fill(shine, SKColors.White); }
            Chip(c, Gold, -9, 17, 9, 17, 8, 26, -8, 26); Chip(c, Gold, -12, -64, 12, -64, 12, -57, -12, -57);
            Hilt(c, Rgb("7a4424"), Rgb("f0c070"), 28, 56);
            foreach (var (x, y, s) in new[] { (32f, -36f, 8f), (29f, -10f, 5f), (-32f, -34f, 8f), (-28f, -6f, 5f), (-25f, -58f, 4f) }) Chip(c, Rgb("d8a868"), x - s, y, x - s * .3f, y - s, x + s, y - s * .4f, x + s * .6f, y + s * .8f, x - s * .6f, y + s * .7f);
        }, 6)),
        new("demon_club", c =>
        {
            Turned(c, 45, 1, () =>
            {
                G(c, Iron, -7, -8, 7, -8, 6, 38, -6, 38);
                foreach (float y in new[] { 22f, 32 }) foreach (int s in new[] { -1, 1 }) Chip(c, Silver, s * 5, y - 5, s * 14, y, s * 5, y + 5);
                Hilt(c, Rgb("6a2028"), Gold, 39, 66);
            });
            // The head is the face of a demon.
            Turned(c, 14, 1.24f, () =>
            {
                for (int i = -4; i <= 4; i++) Turned(c, i * 24, 1, () => Bit(c, Rgb("3c2430"), -6, -14, -6, -14, 0, -29, 0, -29, 6, -14, 6, -14));
                foreach (int s in new[] { -1, 1 }) { Bit(c, Rgb("ffe8b0"), s * 5, -13, s * 5, -13, s * 11, -22, s * 10, -37, s * 10, -37, s * 20, -26, s * 16, -9); L(c, Rgb("c89848"), 2, s * 8, -19, s * 12, -19, s * 16, -16); }
                Bit(c, Rgb("e04030"), 0, -17, 17, -14, 22, 0, 16, 18, 0, 26, -16, 18, -22, 0, -17, -14);
                Bit(c, Rgb("4a1018"), -13, 10, 0, 8, 13, 10, 10, 19, 0, 21, -10, 19);
                Chip(c, SKColors.White, -9, 10, 9, 10, 8, 13, -8, 13);
                foreach (int s in new[] { -1, 1 })
                {
                    Chip(c, Rgb("ffe04c"), s * 3, 1, s * 15, -6, s * 14, 3);
                    using (var pupil = Oval(s * 9.5f, -.6f, 1.9f, 2.3f)) c.Fill(pupil, Dark);
                    L(c, Rgb("3c1020"), 5.4f, s, -2, s * 8, -8, s * 18, -11);
                    Chip(c, SKColors.White, s * 6, 20, s * 12, 17, s * 10, 5);
                }
                Bit(c, Rgb("f06850"), -5, 7, 0, 2, 5, 7, 0, 9);
            }, 13, -9);
        }),
        // ---- spears and the bow ----
        new("bamboo_spear", Long(c =>
        {
            Shaft(c, Rgb("8ab04c"), -26, 78, 4.6f);
            foreach (float y in new[] { -6f, 20, 46 }) { G(c, Rgb("a8c868"), -6, y - 2, 6, y - 2, 6, y + 2, -6, y + 2); }
            Leaf(c, Green.Light(.2f), 4, 18, 66, 24); Leaf(c, Green, -4, 44, -62, 20);
            G(c, Steel, 0, -68, 9, -46, 5, -26, -5, -26, -9, -46);
            using (var lit = Poly(0, -66, 0, -28, -4, -28, -7.6f, -46)) c.Fill(lit, SKColors.White.Alpha(.85f));
            for (int i = 0; i < 3; i++) L(c, Paper, 5, -6, -26 + i * 5, 0, -24 + i * 5, 6, -26 + i * 5);
        })),
        new("dragon_spear", Long(c =>
        {
            Shaft(c, Rgb("5c4468"), 0, 90, 3.4f);
            foreach (float y in new[] { 24f, 36, 48, 60 }) { foreach (int s in new[] { -1, 1 }) Chip(c, Bone, s * 3, y - 4, s * 14, y - 9, s * 5, y + 4); Bit(c, Bone, 0, y - 6, 6, y, 0, y + 6, -6, y); }
            // The blade is a stroke of lightning; the horns of a dragon hold it.
            G(c, Rgb("ffd23c"), 3, -68, 16, -42, 10, -38, 15, -18, 6, 6, -6, 6, -13, -16, -7, -22, -14, -40);
            using (var lit = Poly(2, -64, 4, -40, -1, -36, 4, -20, -2, 2, -5, 2, -11, -16, -5, -22, -12, -40)) c.Fill(lit, Rgb("fffbe0"));
            foreach (int s in new[] { -1, 1 })
            {
                Bit(c, Bone, s * 4, 14, s * 4, 14, s * 19, 8, s * 24, -10, s * 18, -30, s * 18, -30, s * 34, -12, s * 28, 12, s * 10, 23);
                foreach (var (x, y) in new[] { (21f, 9f), (27f, -2f) }) L(c, Rgb("b89c68"), 1.8f, s * (x - 3), y - 4, s * x, y, s * (x + 4), y + 2);
            }
            Bit(c, Bone, 0, 4, 12, 10, 8, 22, 0, 26, -8, 22, -12, 10);
            O(c, Rgb("7a50e0"), 0, 14, 5.6f, 5.6f); Gloss(c, -1.8f, 12, 1.8f, 1.8f);
        }, 6)),
        new("hawk_bow", c =>
        {
            using (var cord = Poly(-34, -40, 30, 36)) c.Stroke(cord, Rgb("fff8e4"), 2);
            using (var wood = Curve(-38, -46, -31, -36, -4, -40, 22, -22, 32, 4, 28, 30, 36, 40)) { c.Ink(wood, Rgb("4a1c20"), 13.5f, .5f, .5f); c.Ink(wood, Rgb("b8402f"), 9, .4f, .4f); Turned(c, 0, 1, () => c.Ink(wood, Rgb("f09a70"), 2.6f), -1, -1.4f); }
            foreach (var (x, y, turn) in new[] { (-12f, -39f, 0f), (30f, 16f, 90f) }) Turned(c, turn - 4, 1, () => { for (int i = -1; i <= 1; i++) L(c, Gold, 4, i * 4.4f, -5, i * 4.4f + 1, 0, i * 4.4f, 6); }, x, y);
            foreach (var (turn, size) in new[] { (186f, 34f), (160f, 30f) }) Plume(c, Rgb("f4e6cc"), Rgb("7a5030"), -33, -36, turn, size);
            Plume(c, Rgb("f4e6cc"), Rgb("7a5030"), 30, 32, 246, 32);
            Turned(c, 45, 1, () =>
            {
                Shaft(c, Rgb("e0bc80"), -46, 50, 2.2f);
                G(c, Steel, 0, -62, 8, -42, 0, -46, -8, -42);
                foreach (int s in new[] { -1, 1 }) { Bit(c, Rgb("f4e6cc"), s * 1.6f, 26, s * 1.6f, 26, s * 10, 34, s * 11, 58, s * 11, 58, s * 1.6f, 50); L(c, Rgb("7a5030"), 5, s * 1.6f, 37, s * 6, 42, s * 12, 47); }
            });
            Turned(c, 45, 1, () => { Chip(c, Rgb("7a2434"), -10, -6, 10, -6, 10, 6, -10, 6); foreach (int s in new[] { -1, 1 }) Chip(c, Gold, s * 9, -6.6f, s * 12, -6.6f, s * 12, 6.6f, s * 9, 6.6f); }, 19, -23);
        }),
        .. Staffs(), .. Worn(),
    ]);
}
