namespace Artist.Pictures;

/// What stands on the floor only.
static partial class Furniture
{
    static readonly Dictionary<string, Piece> OnTheFloor = new()
    {
        ["lantern"] = new((c, w, d) =>
        {
            c.Box(.16f, .16f, 0, .84f, .84f, 7, Stone);
            c.Box(.26f, .26f, 7, .74f, .74f, 11, Stone.Light(.1f));
            Middle(c, w, d, () => c.Turned(0, -10, Stone, 8, 0, 6.5f, 4, 6.5f, 24, 8, 28));
            c.Box(.2f, .2f, 38, .8f, .8f, 43, Stone);
            c.Box(.28f, .28f, 43, .72f, .72f, 60, Stone.Light(.05f));
            c.OnLeft(.28f, .72f, 60, () => Flat(c, 3.5f, 3, 12.5f, 14, Rgb("ffd98a")));
            c.OnRight(.72f, .72f, 60, () => Flat(c, 3.5f, 3, 12.5f, 14, Rgb("f0a850")));
            Roof(c, .06f, .06f, 60, .94f, .94f, 15, Stone);
            Middle(c, w, d, () => { c.Turned(0, -73, Stone, 3, 0, 5, 4, 4, 7, .6f, 12); Shine(c, 0, -50, 26, Rgb("ffc060"), .55f); });
        }, Block(.16f, .16f)),
        ["mirror"] = new((c, w, d) =>
        {
            c.Box(.12f, .3f, 0, .88f, .7f, 8, Lacquer);
            c.Box(.18f, .45f, 8, .24f, .53f, 52, Lacquer);
            c.Box(.76f, .45f, 8, .82f, .53f, 52, Lacquer);
            c.OnLeft(.5f, .53f, 42, () =>
            {
                using (var rim = Oval(0, 0, 16, 25)) { c.Save(); c.Translate(2.4f, -1); c.Fill(rim, Gold.Shade(.8f)); c.Restore(); c.Fill(rim, Fade(-16, -25, 16, 25, Gold.Light(.7f), Gold, Gold.Shade(.5f))); }
                using var glass = Oval(0, 0, 13, 21.5f);
                c.Fill(glass, Fade(-12, -20, 12, 20, Rgb("f4fbff"), Rgb("b4d4e8"), Rgb("7a9cc8")));
                c.Inside(glass, () => { Line(c, SKColors.White.Alpha(.75f), 4, -16, 8, 10, -22); Line(c, SKColors.White.Alpha(.5f), 2, -10, 16, 16, -14); });
            });
            c.OnLeft(.2f, .7f, 6, () => Line(c, Gold, 1, 4, 0, 20, 0));
        }, Block(.12f, .3f)),
        ["chest"] = new((c, w, d) =>
        {
            c.Box(.08f, .12f, 0, w - .08f, d - .12f, 4, Wood.Shade(.6f));
            c.Box(.05f, .08f, 4, w - .05f, d - .08f, 60, Pale);
            c.OnLeft(.05f, d - .08f, 60, () =>
            {
                float wide = (w - .1f) * Solid.Across;
                void Drawer(float x0, float y0, float x1, float y1)
                {
                    using var p = Poly(x0, y0, x1, y0, x1, y1, x0, y1);
                    c.Fill(p, Fade(0, y0, 0, y1, Pale.Light(.25f), Pale.Shade(.12f)));
                    c.Stroke(p, Wood.Shade(.7f), .9f);
                    Line(c, Lacquer, 1.6f, (x0 + x1) / 2 - 4, (y0 + y1) / 2 - 1, (x0 + x1) / 2, (y0 + y1) / 2 + 2.5f, (x0 + x1) / 2 + 4, (y0 + y1) / 2 - 1);
                    foreach (float x in new[] { x0 + 2.4f, x1 - 2.4f }) foreach (float y in new[] { y0 + 2.4f, y1 - 2.4f }) Round(c, x, y, 1.3f, Lacquer);
                }
                Drawer(3, 3, wide / 2 - 1, 17); Drawer(wide / 2 + 1, 3, wide - 3, 17);
                Drawer(3, 19, wide - 3, 35); Drawer(3, 37, wide - 3, 53);
            });
            Grain(c, w, d, 60);
        }, Block()),
        ["screen"] = new((c, w, d) => Folds(c, w, 6, 74, (i, wide, high) =>
        {
            // One landscape runs over all leaves.
            c.Translate(-i * wide, 0);
            float all = wide * 6;
            using (var hill = Shape(-10, high, -10, high * .7f, all * .2f, high * .52f, all * .42f, high * .78f, all * .7f, high * .66f, all + 10, high * .8f, all + 10, high + 9, -10, high + 9)) c.Fill(hill, Green.Shade(.1f));
            Round(c, all * .72f, high * .26f, 7, Red);
            Line(c, Wood.Shade(.5f), 3.4f, all * .08f, high, all * .16f, high * .62f, all * .1f, high * .4f, all * .24f, high * .2f);
            foreach (var (x, y, r) in new[] { (.06f, .38f, 10f), (.2f, .5f, 11f), (.16f, .2f, 9f), (.3f, .22f, 10f), (.3f, .4f, 7f) })
                for (int j = -2; j <= 2; j++) Round(c, all * x + j * r * .45f, high * y + MathF.Abs(j) * 1.6f, r * .38f, Mix(Rgb("2f6a4a"), Green, .25f + j * .1f));
            foreach (var (x, y) in new[] { (.52f, .3f), (.62f, .46f), (.86f, .42f) })
            {
                Line(c, SKColors.White, 2.4f, all * x - 7, high * y - 3, all * x - 1, high * y, all * x + 6, high * y - 5);
                Line(c, Lacquer, 1, all * x - 1, high * y + 1, all * x + 5, high * y + 3);
            }
            for (int j = 0; j < 4; j++) Line(c, Gold.Light(.6f).Alpha(.9f), 4, all * (.3f + j * .2f), high * (.9f - j % 2 * .1f), all * (.42f + j * .2f), high * (.9f - j % 2 * .1f));
        }), Block(.04f, .24f)),
        ["moon"] = new((c, w, d) =>
        {
            foreach (float x in new[] { .12f, w - .26f }) c.Box(x, .16f, 0, x + .14f, .84f, 6, Lacquer);
            c.Box(.06f, .45f, 5, w - .06f, .55f, 64, Lacquer);
            c.OnLeft(.06f, .55f, 64, () =>
            {
                float wide = (w - .12f) * Solid.Across;
                using var leaf = Poly(4, 4, wide - 4, 4, wide - 4, 54, 4, 54);
                c.Fill(leaf, Fade(0, 4, 0, 54, Rgb("28386e"), Rgb("5a6cae"), Rgb("c9a9c4")));
                c.Inside(leaf, () =>
                {
                    Round(c, wide * .62f, 22, 11, Rgb("fff6d8")); Shine(c, wide * .62f, 22, 26, Rgb("fff0c0"), .5f);
                    for (int i = 0; i < 16; i++) Line(c, Rgb("f0d8a0").Alpha(.9f), 1.1f, i * 4.4f, 56, i * 4.4f + 3, 42, i * 4.4f + 9, 32 + i * 7 % 11);
                });
                c.Stroke(leaf, Gold, 1.2f);
            });
        }, Block(.08f, .2f)),
        ["lamp"] = new((c, w, d) =>
        {
            c.Box(.18f, .18f, 0, .82f, .82f, 4, Lacquer);
            Middle(c, w, d, () => Shine(c, 0, -34, 36, Rgb("ffca78"), .5f));
            c.Box(.24f, .24f, 8, .76f, .76f, 58, Rgb("ffe2a4"), 0);
            c.OnLeft(.24f, .76f, 58, () => { using var p = Poly(0, 0, 18.7f, 0, 18.7f, 50, 0, 50); c.Fill(p, Glow(10, 30, 32, Rgb("fffbe8"), Rgb("ffe0a0"), Rgb("f0b468"))); });
            c.OnRight(.76f, .76f, 58, () => { using var p = Poly(0, 0, 18.7f, 0, 18.7f, 50, 0, 50); c.Fill(p, Glow(8, 30, 32, Rgb("fff2cc"), Rgb("f8cc84"), Rgb("dc9850"))); });
            foreach (var (x, y) in new[] { (.22f, .74f), (.74f, .74f), (.74f, .22f) }) c.Box(x, y, 4, x + .05f, y + .05f, 62, Lacquer, .3f);
            c.OnLeft(.24f, .78f, 58, () => { foreach (float y in new[] { 1f, 17, 33, 49 }) Line(c, Lacquer, 1.2f, 0, y, 18.7f, y); });
            c.OnRight(.78f, .78f, 58, () => { foreach (float y in new[] { 1f, 17, 33, 49 }) Line(c, Lacquer, 1.2f, 0, y, 18.7f, y); });
        }, Block(.18f, .18f)),
        ["brazier"] = new((c, w, d) => Middle(c, w, d, () =>
        {
            c.Turned(0, 0, Lacquer, 15, 0, 17, 4);
            c.Turned(0, -3, Rgb("e8eef4"), 15, 0, 22, 6, 25, 16, 24, 25);
            foreach (int i in new[] { -2, -1, 0, 1, 2 }) { Line(c, Indigo.Alpha(.85f), 1.5f, i * 9 - 4, -14 - MathF.Abs(i) * -1.5f, i * 9, -10 + MathF.Abs(i) * -1.5f, i * 9 + 4, -14 - MathF.Abs(i) * -1.5f); }
            c.Lid(0, -28, 24, Rgb("b8b0a8"), Rgb("e8eef4"));
            foreach (var (x, y) in new[] { (-6f, -28f), (4f, -30f), (1f, -25f), (9f, -27f) }) { Round(c, x, y, 4.4f, Rgb("40262a")); Round(c, x - .6f, y - .8f, 3, Rgb("ff7a3a")); Round(c, x - 1, y - 1.4f, 1.4f, Rgb("ffe090")); }
            Shine(c, 1, -29, 22, Rgb("ff9040"), .6f);
            c.Turned(-4, -32, Rgb("4a4a56"), 7, 0, 11, 4, 11, 10, 5, 15);
            c.Lid(-4, -47, 5, Rgb("3a3a46"), Rgb("5a5a68"));
            Line(c, Rgb("3a3a46"), 1.6f, -14, -42, -12, -52, 4, -52, 6, -42);
            Line(c, Rgb("4a4a56"), 3.2f, 6, -38, 11, -41, 13, -46);
        }), Disc(22)),
        ["basin"] = new((c, w, d) =>
        {
            var dice = new Dice(5);
            void Rock(float x, float y, float r, float h, SKColor k) { var p = Solid.At(x, y); c.Turned(p.X, p.Y, k, r, 0, r * 1.04f, h * .4f, r * .7f, h); c.Lid(p.X, p.Y - h, r * .7f, k.Light(.34f), k.Light(.2f)); }
            using (var moss = Solid.Disc(0, 38, 62)) c.Fill(moss, Fade(-60, 0, 60, 0, Rgb("8fae5c"), Rgb("64883f")));
            for (int i = 0; i < 90; i++) { float a = dice.Next(0, 6.28f), r = MathF.Sqrt(dice.Next()) * 58; Round(c, r * MathF.Cos(a), 38 + r * MathF.Sin(a) * Solid.Slope, dice.Next(1, 2.6f), Mix(Rgb("a8c46c"), Rgb("4f7434"), dice.Next())); }
            Rock(.46f, .62f, 12, 20, Stone.Shade(.2f)); Rock(.5f, 1.42f, 10, 9, Stone);
            Middle(c, w, d, () =>
            {
                c.Turned(4, 6, Stone, 27, 0, 33, 8, 32, 22, 29, 27);
                c.Lid(4, -21, 29, Rgb("4f93b0"), Stone.Light(.15f));
                using var water = Solid.Disc(4, -20, 23);
                c.Inside(water, () => { Line(c, SKColors.White.Alpha(.6f), 1.2f, -14, -24, 0, -27, 14, -25); using var ring = Solid.Disc(10, -19, 7); c.Stroke(ring, SKColors.White.Alpha(.55f), 1); });
                c.Save(); c.Translate(-4, -17); c.Scale(1, .6f); Patterns.Motif(c, "leaves", Rgb("d8502c"), 8, dice); c.Restore();
                // The bamboo that feeds it.
                c.Turned(-26, 4, Rgb("8aa858"), 3.4f, 0, 3.4f, 20, 3.4f, 42);
                Line(c, Rgb("54703a"), 6.4f, -30, -34, 4, -31); Line(c, Rgb("9dbb68"), 4.2f, -30, -35, 4, -32);
                Line(c, SKColors.White.Alpha(.85f), 1.6f, 6, -30, 8, -26, 8.6f, -20);
            });
            Rock(1.64f, 1.5f, 9, 7, Stone.Light(.1f));
        }, Disc(60)),
        ["basket"] = new((c, w, d) => Middle(c, w, d, () =>
        {
            c.Turned(0, 4, Rgb("c79a5c"), 24, 0, 28, 5, 29, 11, 27, 15);
            for (int i = -6; i <= 6; i++) for (int j = 0; j < 2; j++) Line(c, Rgb("8a5f34").Alpha(.7f), 1.5f, i * 4.4f - 2, 11 - MathF.Abs(i) * .9f - j * 6, i * 4.4f + 2, 8.4f - MathF.Abs(i) * .9f - j * 6);
            c.Lid(0, -11, 27, Red.Light(.1f), Rgb("d8ae72"));
            using (var pillow = Solid.Disc(0, -10, 22)) c.Fill(pillow, Glow(-5, -13, 26, Rgb("f08a78"), Rgb("d2544a"), Red.Shade(.3f)));
            foreach (var (x, y) in new[] { (-11f, -10f), (0f, -15f), (10f, -9f), (0f, -5f) }) { Round(c, x, y, 1.8f, Rgb("ffe8d0")); foreach (int i in new[] { -1, 0, 1 }) Round(c, x + i * 2, y - 2.4f + MathF.Abs(i) * .6f, .9f, Rgb("ffe8d0")); }
        }), Disc(28)),
        ["bell"] = new((c, w, d) =>
        {
            void Post(float x, float y) { c.Box(x - .07f, y - .07f, 0, x + .07f, y + .07f, 5, Stone); c.Box(x - .05f, y - .05f, 5, x + .05f, y + .05f, 86, Red); }
            Post(.16f, .2f); Post(w - .16f, .2f);
            Middle(c, w, d, () =>
            {
                c.Turned(0, -14, Bronze, 20, 0, 20, 5, 17, 12, 15, 34, 11, 42, 3, 46);
                foreach (int y in new[] { -22, -34, -46 }) { using var band = Curve(-17, y, 0, y + 9, 17, y); c.Stroke(band, Bronze.Shade(.6f).Alpha(.8f), 1.4f); }
                Round(c, 1, -27, 4, Gold.Light(.2f)); Round(c, 1, -27, 2, Bronze.Shade(.4f));
                Line(c, Lacquer, 3, 0, -60, 0, -66);
            });
            Post(.16f, .8f); Post(w - .16f, .8f);
            c.Box(.06f, .14f, 78, w - .06f, .86f, 84, Red);
            Roof(c, 0, 0, 84, w, d, 22, Rgb("4a5870"));
        }, Block(.1f, .12f)),
        ["drum"] = new((c, w, d) =>
        {
            c.Box(.1f, .2f, 0, .9f, .32f, 6, Lacquer); c.Box(.1f, .68f, 0, .9f, .8f, 6, Lacquer);
            c.Box(.14f, .3f, 6, .22f, .72f, 22, Lacquer); c.Box(.78f, .3f, 6, .86f, .72f, 22, Lacquer);
            // Skin after skin from the far end to the near one makes the barrel.
            for (int i = 0; i <= 24; i++)
            {
                float t = i / 24f, r = 21 + 4.4f * MathF.Sin(t * MathF.PI);
                c.OnLeft(.5f, .12f + .74f * t, 36, () => { using var ring = Oval(0, 0, r * .76f, r); c.Fill(ring, Fade(-r, -r, r, r, Red.Light(.3f), Red, Red.Shade(.6f))); });
            }
            c.OnLeft(.5f, .87f, 36, () =>
            {
                using (var rim = Oval(0, 0, 16.4f, 21.6f)) c.Fill(rim, Lacquer);
                using (var skin = Oval(0, 0, 14.6f, 19.4f)) c.Fill(skin, Glow(-4, -6, 24, Rgb("fffaf0"), Rgb("f4e4c4"), Rgb("d8bc90")));
                for (int i = 0; i < 3; i++) { c.Save(); c.RotateDegrees(i * 120); using var comma = Shape(0, -8, 4, -8, 7, -3, 4, 1, 0, 0, 2.4f, -3, 1, -6); c.Fill(comma, Lacquer); c.Restore(); }
                for (int i = 0; i < 16; i++) Round(c, 15.5f * MathF.Cos(i * .3927f), 20.5f * MathF.Sin(i * .3927f), .9f, Gold);
            });
        }, Block(.08f, .16f)),
        ["zither"] = new((c, w, d) =>
        {
            c.Box(.3f, .3f, 0, .42f, .7f, 7, Lacquer); c.Box(w - .42f, .3f, 0, w - .3f, .7f, 7, Lacquer);
            c.Box(.08f, .26f, 7, w - .08f, .74f, 15, Wood);
            c.OnTop(.08f, .26f, 15, () =>
            {
                float wide = (w - .16f) * Solid.Cell, deep = .48f * Solid.Cell;
                foreach (float x in new[] { 0f, wide - 9 }) Flat(c, x, 0, x + 9, deep, Lacquer);
                Flat(c, 9, 0, 11, deep, Gold); Flat(c, wide - 11, 0, wide - 9, deep, Gold);
                for (int i = 0; i < 7; i++) { float y = 2 + i * (deep - 4) / 6; Line(c, Paper.Alpha(.95f), .8f, 3, y, wide - 3, y); Flat(c, 22 + i * 9, y - 1.6f, 25 + i * 9, y + 1.6f, SKColors.White); }
            });
        }, Block(.1f, .26f)),
        ["cushion"] = new((c, w, d) =>
        {
            var k = Rgb("7a4a9c");
            Middle(c, w, d, () =>
            {
                SKPath Pillow(float r, float y) => Shape(-r, y, -r * .5f, y - r * .27f, 0, y - r * .53f, r * .5f, y - r * .27f, r, y, r * .5f, y + r * .27f, 0, y + r * .53f, -r * .5f, y + r * .27f);
                using (var low = Pillow(31, 0)) { c.Stroke(low, k.Line().Alpha(.7f), 1.4f); c.Fill(low, Fade(-30, 0, 30, 0, k.Shade(.2f), k.Shade(.7f))); }
                using (var top = Pillow(30, -6)) c.Fill(top, Glow(-8, -10, 40, k.Light(.45f), k.Light(.1f), k.Shade(.3f)));
                foreach (var (x, y) in new[] { (-15f, -6f), (15f, -6f), (0f, -14f), (0f, 2f) }) { c.Save(); c.Translate(x, y); c.Scale(1, Solid.Slope); Patterns.Motif(c, "petals", Rgb("f4dcae").Alpha(.9f), 6, new(3)); c.Restore(); }
                Round(c, 0, -7, 1.8f, Gold);
                foreach (var (x, y) in new[] { (-30f, -3f), (30f, -3f), (0f, 13f) }) { Line(c, Gold, 2, x, y, x * .98f, y + 4); }
            });
        }, Block(.1f, .1f)),
        ["cherry"] = new((c, w, d) =>
        {
            Middle(c, w, d, () =>
            {
                c.Turned(0, 10, Indigo, 22, 0, 29, 8, 32, 20, 30, 25);
                foreach (int i in new[] { -2, -1, 0, 1, 2 }) { using var wave = Curve(i * 12 - 6, 2 - i * i, i * 12, -3 - i * i, i * 12 + 6, 2 - i * i); c.Stroke(wave, SKColors.White.Alpha(.8f), 1.4f); }
                c.Lid(0, -15, 30, Rgb("6a5a3a"), Indigo.Light(.2f));
                using (var moss = Solid.Disc(0, -15, 24)) c.Fill(moss, Rgb("7f9c50"));
                c.Save(); c.Translate(-5, -14); Landscape.Blossoms(c, 4, .47f); c.Restore();
            });
        }, Disc(30)),
        ["barrels"] = new((c, w, d) =>
        {
            void Barrel(float x, float y, float z, SKColor k)
            {
                var p = Solid.At(x, y, z);
                c.Turned(p.X, p.Y, Paper.Shade(.08f), 15, 0, 18, 6, 18, 20, 15.5f, 27);
                foreach (float v in new[] { 5f, 22 }) { using var rope = Curve(p.X - 17, p.Y - v, p.X, p.Y - v + 9, p.X + 17, p.Y - v); c.Stroke(rope, Rgb("b08848"), 2.4f); c.Stroke(rope, Rgb("e0c080"), 1); }
                using (var mark = Solid.Disc(p.X, p.Y - 7, 8)) { c.Save(); c.Translate(0, -(p.Y - 7) * .9f); c.Scale(1, 1.9f); c.Fill(mark, k); c.Restore(); }
                c.Lid(p.X, p.Y - 27, 15.5f, Rgb("f0dcae"), Rgb("c89c58"));
                Line(c, Rgb("b08848"), 2, p.X - 11, p.Y - 29, p.X + 11, p.Y - 25);
            }
            Barrel(.5f, .46f, 0, Red); Barrel(w - .5f, .46f, 0, Indigo); Barrel(w / 2, .5f, 28, Red);
        }, Block(.12f, .12f)),
    };
}
