namespace Artist.Pictures;

/// Tables and what stands on them, carpets, and those who walk.
static partial class Furniture
{
    static readonly Dictionary<string, Piece> Others = new()
    {
        // ---- tables
        ["table"] = new((c, w, d) =>
        {
            foreach (var (x, y) in new[] { (.16f, .16f), (w - .3f, .16f), (.16f, d - .3f), (w - .3f, d - .3f) }) c.Box(x, y, 0, x + .14f, y + .14f, 17, Lacquer);
            c.Box(.06f, .06f, 16, w - .06f, d - .06f, 22, Red);
            c.OnTop(.06f, .06f, 22, () =>
            {
                float wide = (w - .12f) * Solid.Cell, deep = (d - .12f) * Solid.Cell;
                using var field = Poly(4, 4, wide - 4, 4, wide - 4, deep - 4, 4, deep - 4);
                c.Fill(field, Fade(0, deep, wide, 0, Rgb("5a3038"), Lacquer, Rgb("241420")));
                c.Stroke(field, Gold, 1.4f);
                c.Inside(field, () => { Line(c, SKColors.White.Alpha(.16f), 9, -6, deep * .7f, wide * .7f, -6); Line(c, SKColors.White.Alpha(.1f), 4, 4, deep * .9f, wide * .9f, 0); });
                foreach (var (x, y) in new[] { (12f, deep - 12), (wide - 12, 12f) }) { c.Save(); c.Translate(x, y); Patterns.Motif(c, "petals", Gold.Light(.2f), 7, new(2)); c.Restore(); }
            });
        }, Block()),
        ["desk"] = new((c, w, d) =>
        {
            foreach (float x in new[] { .12f, w - .24f }) c.Box(x, .18f, 0, x + .12f, d - .18f, 22, Wood.Shade(.25f));
            c.Box(.3f, .5f, 12, w - .3f, d - .2f, 21, Wood.Shade(.1f));
            c.OnLeft(.3f, d - .2f, 21, () => Round(c, (w - .6f) * Solid.Across / 2, 5, 1.6f, Gold));
            c.Box(.04f, .08f, 21, w - .04f, d - .08f, 26, Wood);
            Grain(c, w, d, 26);
        }, Block(.1f, .14f)),
        ["shelf"] = new((c, w, d) =>
        {
            // Its back first, then board after board with what lies on them.
            c.Box(.08f, .14f, 0, w - .08f, d - .14f, 4, Lacquer);
            c.Box(.08f, .14f, 4, w - .08f, .2f, 54, Lacquer.Light(.08f), 0);
            c.Box(.08f, .14f, 4, .14f, d - .14f, 54, Lacquer, .5f);
            c.Box(.3f, .4f, 4, .9f, .76f, 12, Rgb("e8d8b0")); c.Box(.34f, .42f, 12, .88f, .74f, 16, Indigo.Light(.2f));
            { var p = Solid.At(1.4f, .55f, 4); c.Turned(p.X, p.Y, Rgb("7ab0a0"), 5, 0, 8.6f, 6, 7, 12, 3.4f, 15); c.Lid(p.X, p.Y - 15, 3.4f, Lacquer, Rgb("7ab0a0")); }
            c.Box(.14f, .2f, 27, w - .14f, d - .16f, 30, Lacquer.Light(.1f));
            { var p = Solid.At(.55f, .5f, 30); c.Turned(p.X, p.Y, Red.Light(.1f), 6, 0, 7.4f, 5, 7, 8); c.Lid(p.X, p.Y - 8, 7, Lacquer, Red); }
            for (int i = 0; i < 3; i++) { var p = Solid.At(1.2f + i * .2f, .62f, 30 + (i == 1 ? 4.6f : 0)); Line(c, Paper.Shade(.3f), 5.4f, p.X - 6, p.Y - 5, p.X + 6, p.Y - 1); Line(c, Paper, 4, p.X - 6, p.Y - 5.6f, p.X + 6, p.Y - 1.6f); }
            c.Box(w - .14f, .14f, 4, w - .08f, d - .14f, 54, Lacquer, .5f);
            c.Box(.04f, .08f, 51, w - .04f, d - .08f, 56, Lacquer.Light(.06f));
            c.OnLeft(.04f, d - .08f, 54, () => Line(c, Gold, 1, 2, 0, (w - .08f) * Solid.Across - 2, 0));
        }, Block(.06f, .12f)),

        // ---- small things, for tables or the floor
        ["bonsai"] = new((c, w, d) => Middle(c, w, d, () =>
        {
            c.Save(); c.Translate(0, 2); c.Scale(.72f);
            c.Box(-.44f, -.3f, 0, .44f, .3f, 11, Rgb("4a7a8c"));
            using (var moss = Solid.Face(Solid.At(-.38f, -.24f, 11), Solid.At(.38f, -.24f, 11), Solid.At(.38f, .24f, 11), Solid.At(-.38f, .24f, 11))) c.Fill(moss, Rgb("86a254"));
            c.Restore();
            c.Save(); c.Translate(0, -5); Landscape.LittlePine(c, 9, .31f); c.Restore();
        }), Disc(17)),
        ["vase"] = new((c, w, d) => Middle(c, w, d, () =>
        {
            void Twig(float width, params float[] xy) { using var p = Curve(xy); c.Stroke(p, Rgb("5a3a34"), width); }
            Twig(2.6f, 0, -24, 3, -38, -4, -52, 5, -68); Twig(1.9f, 1, -32, 13, -42, 22, -60); Twig(1.7f, -2, -42, -14, -48, -22, -62);
            var dice = new Dice(12);
            foreach (var (x, y) in new[] { (5f, -68f), (-6f, -57f), (4f, -44f), (10f, -36f), (21f, -50f), (23f, -60f), (-15f, -50f), (-23f, -62f), (-20f, -53f), (13f, -46f) })
            { c.Save(); c.Translate(x, y); Patterns.Motif(c, "petals", Mix(Plum, SKColors.White, dice.Next(0, .5f)), 5.2f, dice); c.Restore(); }
            c.Turned(0, 2, Rgb("e9eff2"), 7, 0, 12, 8, 11, 16, 5, 23, 4.6f, 27, 6.4f, 30);
            foreach (float y in new[] { -4f, -9f }) { using var wave = Curve(-10, y, -5, y + 3, 0, y + 5, 5, y + 3, 10, y); c.Stroke(wave, Indigo.Alpha(.9f), 1.4f); }
            c.Lid(0, -28, 6.4f, Rgb("3a3a4a"), Rgb("e9eff2"));
        }), Disc(12)),
        ["tea"] = new((c, w, d) => Middle(c, w, d, () =>
        {
            c.Turned(0, 3, Lacquer, 23, 0, 25, 3);
            c.Lid(0, 0, 25, Red, Lacquer.Light(.2f));
            void Cup(float x, float y) { c.Turned(x, y, Rgb("8aa890"), 3.6f, 0, 5.4f, 3, 5.4f, 8); c.Lid(x, y - 8, 5.4f, Rgb("a8c050"), Rgb("8aa890")); }
            Cup(11, -4);
            c.Turned(-6, -1, Rgb("8a5038"), 7, 0, 10.5f, 5, 10, 11, 5, 15);
            c.Lid(-6, -16, 5.4f, Rgb("9a6044"), Rgb("8a5038")); Round(c, -6, -18.4f, 1.9f, Rgb("a87050"));
            Line(c, Rgb("6a3a28"), 2.2f, -14, -13, -13, -24, 1, -24, 2, -13);
            Line(c, Rgb("8a5038"), 3.2f, 3, -7, 7, -9, 9, -14);
            Cup(10, 4);
        }), Disc(23)),
        ["daruma"] = new((c, w, d) => Middle(c, w, d, () =>
        {
            var k = Rgb("d03a30");
            c.Turned(0, 2, k, 10, 0, 16, 6, 17, 15, 14, 25, 7, 32, .5f, 34);
            // It looks to where the light comes from.
            c.Save(); c.Translate(-3, 0);
            using (var face = Shape(0, -26, 9, -24, 10, -16, 6, -10, 0, -8, -7, -10, -10, -17, -8, -24)) { c.Fill(face, Rgb("fbe8cc")); c.Stroke(face, Gold, 1); }
            foreach (int i in new[] { -1, 1 }) { Round(c, i * 4, -18, 2.8f, SKColors.White); Round(c, i * 4 - .4f, -18, 1.5f, Rgb("241c28")); Line(c, Rgb("241c28"), 2.2f, i * 1.6f, -20.8f, i * 5, -23, i * 8.6f, -24); }
            Line(c, Rgb("241c28"), 1.4f, -3.4f, -12.2f, 0, -11.8f, 3.4f, -12.2f);
            foreach (int i in new[] { -1, 1 }) Line(c, Gold, 1.4f, i * 12 + 1, -18, i * 10 + 1, -8, i * 5 + 1, -3);
            c.Restore();
        }), Disc(15)),
        ["censer"] = new((c, w, d) => Middle(c, w, d, () =>
        {
            foreach (var (x, y) in new[] { (-9f, 0f), (9f, 0f), (0f, 5f) }) c.Turned(x, y, Gold.Shade(.3f), 2.2f, 0, 3, 4, 3, 8);
            c.Turned(0, -3, Gold, 9, 0, 15, 5, 15, 11, 12, 15);
            foreach (int i in new[] { -1, 1 }) Line(c, Gold.Shade(.4f), 2.6f, i * 14, -9, i * 19, -13, i * 17, -20);
            c.Lid(0, -18, 12.6f, Gold.Shade(.5f), Gold.Light(.2f));
            c.Turned(0, -18, Gold.Shade(.1f), 11, 0, 9, 5, 4, 8); c.Turned(0, -26, Gold, 2, 0, 3.4f, 3, .6f, 7);
            Line(c, SKColors.White.Alpha(.4f), 2.6f, 1, -33, 5, -38, 0, -43, 4, -50);
        }), Disc(13)),

        // ---- those who walk, as lists show them
        ["cat"] = Walker(.36f, ("cat_tail", 62, 86, -14), ("cat_leg", 28, 22, 0), ("cat_leg", -26, 14, 0), ("cat_body", 2, 56, 9), ("cat_leg", 44, 18, 0), ("cat_leg", -12, 10, 0), ("cat_head", -42, 84, 0)),
        ["crane"] = Walker(.35f, ("crane_leg", 14, 40, 0), ("crane_leg", -4, 40, 0), ("crane_head", -46, 142, 0), ("crane_body", 6, 92, 8)),
        ["ghost"] = Walker(.42f, ("ghost", 0, 84, 6), ("ghost_tongue", -6, 40, 0)),

        // ---- carpets
        ["silk"] = new((c, w, d) => Carpet(c, w, d, Rgb("3f8f8a"), Rgb("f0dca8"), "petals"), Block()),
        ["felt"] = new((c, w, d) => Carpet(c, w, d, Rgb("c23c32"), Gold, "scales"), Block()),
        ["runner"] = new((c, w, d) => Carpet(c, w, d, Rgb("3c4f94"), Rgb("dfe6f4"), "net"), Block()),
        ["round"] = new((c, w, d) => Middle(c, w, d, () =>
        {
            float r = w * Solid.Cell / 2 - 3;
            c.Save(); c.Translate(0, 2); using (var under = Solid.Disc(0, 0, r * 1.27f)) c.Fill(under, Rgb("7a4a3a")); c.Restore();
            c.Save(); c.Scale(1.27f, 1.27f * Solid.Slope);
            void Ring(float size, SKColor k) => Round(c, 0, 0, r * size, k);
            Ring(1, Rgb("f2e2c0")); Ring(.94f, Rgb("c8603c")); Ring(.84f, Rgb("f2d48c"));
            for (int i = 0; i < 16; i++) { c.Save(); c.RotateDegrees(i * 22.5f); using var petal = Shape(0, 0, 0, 0, r * .12f, -r * .55f, 0, -r * .8f, -r * .12f, -r * .55f); c.Fill(petal, i % 2 == 0 ? Rgb("d8743f") : Rgb("e89a54")); c.Restore(); }
            Ring(.2f, Rgb("8a3a34")); Ring(.13f, Gold);
            c.Restore();
        }), Disc(60)),
    };
}
