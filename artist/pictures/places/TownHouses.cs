using static Artist.Pictures.Built;
namespace Artist.Pictures;

/// The buildings of the castle town in four stages of growth. Each stands around the middle of its plot, 56 below the middle of a field of 260 by 220.
public static class TownHouses
{
    public const int Stages = 4;

    internal static readonly SKColor Wood = Rgb("8a5a40"), Wall = Rgb("f4e9d4"), Tiles = Rgb("4d5f86"), Thatch = Rgb("b8935c"), Stone = Rgb("b0a89c"), Dark = Rgb("3a2a34"),
        Gold = Rgb("f0c050"), Lamplight = Rgb("ffe2a0"), Vermilion = Rgb("d0452f"), Teal = Rgb("3f8a82"), Plum = Rgb("6a4a86");

    public static readonly Dictionary<string, Action<SKCanvas, int>> Houses = new()
    {
        ["smithy"] = (c, s) =>
        {
            // A forge whose fire is seen from afar.
            float half = .72f + s * .09f;
            c.Plinth(half + .2f, half + .12f, 5, Rgb("8f8688"));
            for (int i = 0; i < (s + 1) / 2; i++) Chimney(c, half * .5f - i * .8f, -half * .6f, 78 + s * 12 - i * 14);
            c.Save(); c.Translate(0, -5);
            c.Keep(half, half * .84f, 0, s < 3 ? 1 : 2, 30, new(Rgb("d0a47c"), Rgb("6a4030"), Rgb("ffb452"), true), s == 1 ? Thatch.Shade(.2f) : Rgb("7a4a4c"), 30 + s * 2, s == 4 ? Gold : null);
            c.Restore();
            var door = Solid.At(-half * .1f, half * .84f, 5);
            using (var mouth = Shape(door.X - 15, door.Y - 8, door.X - 15, door.Y - 8, door.X - 14, door.Y - 27, door.X, door.Y - 26, door.X + 13, door.Y - 13, door.X + 13, door.Y + 7,
                door.X + 13, door.Y + 7))
                c.Fill(mouth, Glow(door.X, door.Y - 6, 26, Rgb("fffbd0"), Rgb("ffb040"), Rgb("d8481c")));
            Shine(c, door.X, door.Y - 8, 44, Rgb("ff8a30"), .6f);
            c.Box(-.5f, 1.06f, 0, -.26f, 1.24f, 8, Wood); c.Box(-.56f, 1.02f, 8, -.18f, 1.24f, 13, Rgb("5c6274"));
            for (int i = 0; i < 2 + s; i++) { var log = Solid.At(half + .3f, -.3f + i % 3 * .22f, 4 + i / 3 * 7); Dot(c, log.X, log.Y, 4.4f, Wood); Dot(c, log.X, log.Y, 3, Rgb("d8ac74")); }
        },
        ["strategy"] = (c, s) =>
        {
            // A keep that rises floor by floor, with banners.
            float half = .7f + s * .06f;
            c.Plinth(half + .26f, half + .26f, 10 + s * 2, Stone);
            foreach (int i in Enumerable.Range(0, s)) Standard(c, -1.14f + i * .2f, .5f + i * .18f, 50 + s * 3, i % 2 == 0 ? Rgb("c23a2c") : Rgb("33509c"));
            c.Keep(half, half, 10 + s * 2, Math.Min(s, 3), s == 4 ? 27 : 25, new(Rgb("fbf6ea"), Rgb("54628a"), s > 2 ? Lamplight : Dark, s > 2), Tiles, 24, s == 4 ? Gold : null);
            if (s == 4)
                // At last it is a castle: a white wall with towers around the keep.
                foreach (var (x, y) in new[] { (-.98f, .98f), (.98f, -.98f), (.98f, .98f) }) Turret(c, x, y, 12, .25f, 27, new(Rgb("fffdf6"), Rgb("54628a"), Lamplight, true), Rgb("3f5fb4"));
            if (s > 1) Standard(c, s == 4 ? .3f : 1.12f, s == 4 ? 1.2f : .9f, 50 + s * 3, Rgb("c23a2c"));
        },
        ["garden"] = (c, s) =>
        {
            // A gardener's house among his beds.
            c.Box(-1.24f, -1.24f, 0, 1.24f, 1.24f, 3, Rgb("8cb860"), 0);
            Cherry(c, new(4), -40, -16, .3f + s * .045f, Rgb("f0a0b8"), Rgb("fff0f4"), Rgb("6a4438"));
            c.Save(); c.Translate(22, -12);
            c.Keep(.56f + s * .05f, .5f + s * .04f, 3, s == 4 ? 2 : 1, 25, new(Wall, Wood, Rgb("fff0c4")), s < 3 ? Thatch : Rgb("5f9a6a"), 26 + s, s == 4 ? Gold : null);
            c.Restore();
            for (int i = 0; i <= s; i++) Bed(c, new(i + 3), -1.12f + i % 3 * .78f, i < 3 ? .74f : .22f, .64f, .4f, i);
            if (s > 2) { using var pond = Solid.Disc(-62, 4, 17); c.Stroke(pond, Stone, 4); c.Fill(pond, Fade(-78, 0, -46, 10, Rgb("c8ecf4"), Rgb("5aa4c4"))); }
        },
        ["pavilion"] = (c, s) =>
        {
            // Long and quiet, with warm water below the roof.
            float half = .82f + s * .08f;
            c.Plinth(half + .22f, half * .74f + .2f, 6, Rgb("cfc6b8"));
            var look = new Look(Wall, Rgb("9a6448"), Rgb("fff2cc"), true);
            if (s > 2) { c.Save(); c.Translate(-24, -20); c.Keep(.5f, .44f, 6, s == 4 ? 3 : 2, 24, look, Rgb("5a86a0"), 24, s == 4 ? Gold : null); c.Restore(); }
            c.Keep(half, half * .7f, 6, s == 1 ? 1 : 2, 26, look, s == 1 ? Thatch : Rgb("5a86a0"), 26, s == 4 ? Gold : null, .5f);
            c.OnLeft(-.16f, half * .7f, 27, () => { for (int i = 0; i < 3; i++) Flat(c, i * 5.6f, 0, i * 5.6f + 5, 15, Rgb(i == 1 ? "4a6cc0" : "3c5cb0")); });
            using var pool = Solid.Disc(-58, 34, 11 + s * 2); c.Stroke(pool, Stone, 4); c.Fill(pool, Fade(-74, 0, -44, 40, Rgb("e4fbfa"), Rgb("74c4cc")));
        },
        ["storage"] = (c, s) =>
        {
            // White storehouses, one more with each stage.
            foreach (var (x, y, size) in new[] { (.44f, -.56f, 1f), (-.62f, -.4f, .94f), (.62f, .5f, .86f) }.Take(Math.Min(s, 3)).OrderBy(at => at.Item1 + at.Item2))
            {
                var p = s == 1 ? new SKPoint(0, 0) : Solid.At(x, y);
                c.Save(); c.Translate(p.X, p.Y); c.Scale(s == 1 ? 1.08f : size);
                c.Plinth(.56f, .52f, 6, Stone);
                c.Box(-.46f, -.42f, 6, .46f, .42f, 48 + s * 2, Rgb("fdfaf2"), 0);
                c.OnLeft(-.46f, .42f, 24, () =>
                {
                    for (int i = 0; i < 12; i++) { float u = i % 6 * 5.6f, v = i / 6 * 9; using var tile = Poly(u, v + 4, u + 2.8f, v, u + 5.6f, v + 4, u + 2.8f, v + 8); c.Fill(tile, Tiles); }
                    Flat(c, 11, -8, 22, 18, Dark);
                    Flat(c, 12, -7, 16, 18, Rgb("8a5c42"));
                    Flat(c, 17, -7, 21, 18, Rgb("8a5c42"));
                });
                c.OnRight(.46f, .42f, 42, () => Flat(c, 11, 0, 19, 8, Dark));
                c.Roof(-.46f, -.42f, .46f, .42f, 47 + s * 2, 22, s == 4 ? Rgb("4a5a9c") : Tiles.Shade(.1f), .1f, .16f, s == 4 ? Gold : null);
                c.Restore();
            }
            for (int i = 0; i < s + 1; i++) { var p = Solid.At(-1 + i * .26f, 1.05f - i % 2 * .14f); Straw(c, p.X, p.Y); }
        },
        ["worship"] = (c, s) =>
        {
            // The palace where the heroes live.
            float half = .72f + s * .09f;
            c.Plinth(half + .22f, half + .14f, 7 + s, Rgb("c8bfb4"));
            c.Keep(half, half * .86f, 7 + s, Math.Min(s, 3), 27, new(Rgb("fff4e2"), Rgb("b8402f"), Lamplight, true), s == 1 ? Rgb("5a8a70") : Teal, 27 + s, s > 1 ? Gold : null, s == 4 ? .72f : .66f);
            c.Box(-.24f, half + .1f, 0, .24f, half + .34f, 3, Rgb("d8d0c4"), 0);
            if (s == 4) foreach (int side in new[] { -1, 1 }) Turret(c, side, -side, 4, .26f, 32, new(Rgb("fff4e2"), Rgb("b8402f"), Lamplight, true), Rgb("c08a2c"));
            if (s > 1) Torii(c, Solid.At(.02f, 1.22f), .32f + s * .05f);
            if (s > 2) foreach (float x in new[] { -.86f, .86f }) { var p = Solid.At(x, 1.1f); Lantern(c, p.X, p.Y, .34f, true); }
        },
        ["history"] = (c, s) =>
        {
            // The gate tower: who climbs it reads what was done before.
            float half = .86f + s * .04f;
            // In the end it is a gate of honour, with a tower at either side.
            if (s == 4) Turret(c, -1.2f, 0, 0, .27f, 58, new(Rgb("fff6e4"), Vermilion, Lamplight, true), Rgb("c08a2c"));
            c.Box(-half, -.4f, 0, -.3f, .44f, 34, Stone, 0);
            c.Box(-.3f, -.4f, 0, .3f, -.3f, 34, Dark, 0);
            c.Box(.3f, -.4f, 0, half, .44f, 34, Stone, 0);
            c.OnLeft(-half, .44f, 34, () => { for (int i = 0; i < 26; i++)
            {
                float x = i % 13 * half * 5.5f;
                if (x > (half - .3f) * 36 - 6 && x < (half + .3f) * 36) continue;
                Flat(c, x, 8 + i / 13 * 12, x + 4, 9 + i / 13 * 12, Stone.Shade(.8f).Alpha(.6f));
            } });
            c.Box(-half, -.4f, 34, half, .44f, 38, Vermilion.Shade(.2f), 0);
            c.Keep(half * .92f, .4f, 38, Math.Min(s, 3), s == 4 ? 24 : 22, new(Rgb("fff0dc"), Vermilion, Lamplight, true), s == 4 ? Rgb("a8324a") : Plum, 22, s > 2 ? Gold : null, .7f);
            if (s == 4) Turret(c, 1.2f, 0, 0, .27f, 58, new(Rgb("fff6e4"), Vermilion, Lamplight, true), Rgb("c08a2c"));
            if (s == 4) foreach (float x in new[] { -1.1f, .95f }) { var p = Solid.At(x, .9f); Lantern(c, p.X, p.Y, .4f, true); }
            if (s > 1) { Standard(c, -1.05f, .66f, 56, Plum); Standard(c, .64f, .98f, 56, Plum); }
        },
    };

    /// Poles, boards and a cloth around a building on which people are at work.
    public static void Scaffold(SKCanvas c, int stage)
    {
        float half = .96f + stage * .05f, top = 54 + stage * 17;
        void Pole(float x0, float y0, float z0, float x1, float y1, float z1, float width)
        {
            SKPoint a = Solid.At(x0, y0, z0), b = Solid.At(x1, y1, z1);
            using var line = Poly(a.X, a.Y, b.X, b.Y);
            c.Stroke(line, Rgb("7a4c28"), width + 1.6f); c.Stroke(line, Rgb("e0b474"), width);
        }
        for (float z = 24; z < top; z += 28)
        {
            Pole(-half, half, z, half, half, z, 2.6f); Pole(half, half, z, half, -half, z, 2.6f);
            c.Box(-half, half - .02f, z - 3, half, half + .16f, z, Rgb("d2a266"), 0);
        }
        for (int i = 0; i < 4; i++) { float t = -half + i * half / 1.5f; Pole(t, half, 0, t, half, top + 6, 2.8f); Pole(half, t, 0, half, t, top + 6, 2.8f); }
        Pole(-half, half, 2, -half / 3, half, top * .6f, 1.6f); Pole(half, 0, 2, half, -half, top * .7f, 1.6f);
        c.OnLeft(-half * .55f, half, top - 6, () =>
        {
            using var cloth = Shape(0, 0, 0, 0, 18, 3, 38, 0, 38, 0, 36, 18, 39, 32, 39, 32, 18, 28, -1, 33, -1, 33, 2, 16);
            c.Fill(cloth, Fade(0, 0, 38, 30, Rgb("ffffff"), Rgb("dce6f2"), Rgb("a8b8d4")));
        });
    }

    internal static void House(SKCanvas c, Action<SKCanvas, int> draw, int stage) { c.Save(); c.Translate(0, 56); c.Shade(-1.05f, -1.05f, 1.05f, 1.05f, .3f); draw(c, stage); c.Restore(); }

    static void Turret(SKCanvas c, float x, float y, float foot, float half, float high, Look look, SKColor roof)
    {
        var p = Solid.At(x, y);
        c.Save();
        c.Translate(p.X, p.Y);
        c.Plinth(half + .05f, half + .05f, foot + 4, Stone);
        c.Keep(half, half, foot + 4, 1, high, look, roof, 20, Gold, hip: 1);
        c.Restore();
    }

    static void Chimney(SKCanvas c, float x, float y, float high)
    {
        c.Box(x - .12f, y - .12f, 20, x + .12f, y + .12f, high, Rgb("93807a"), 0);
        c.Box(x - .16f, y - .16f, high, x + .16f, y + .16f, high + 5, Rgb("6a5850"), 0);
        var top = Solid.At(x, y, high + 5);
        using var glow = Solid.Disc(top.X, top.Y, 3.6f); c.Fill(glow, Rgb("ffb050"));
    }

    static void Standard(SKCanvas c, float x, float y, float high, SKColor cloth)
    {
        var p = Solid.At(x, y);
        Flat(c, p.X - 1, p.Y - high, p.X + 1, p.Y, Rgb("5a4234"));
        using var flag = Shape(p.X + 1, p.Y - high + 2, p.X + 1, p.Y - high + 2, p.X + 11, p.Y - high + 4, p.X + 11, p.Y - high + 4, p.X + 12, p.Y - high * .62f, p.X + 10, p.Y - high * .36f,
            p.X + 10, p.Y - high * .36f, p.X + 1, p.Y - high * .4f);
        c.Fill(flag, Fade(p.X, 0, p.X + 12, 0, cloth.Light(.2f), cloth.Shade(.3f)));
        Dot(c, p.X + 6, p.Y - high * .72f, 2.8f, SKColors.White.Alpha(.9f));
    }

    /// A bed of earth in a wooden frame; what grows there has the colour of its kind.
    internal static void Bed(SKCanvas c, Dice d, float x, float y, float wide, float deep, int kind, float high = 5, float dense = 1, float grown = 1)
    {
        c.Box(x, y, 0, x + wide, y + deep, high, Rgb("b07c4c"), 0);
        c.Box(x + .05f, y + .05f, high - .5f, x + wide - .05f, y + deep - .05f, high, Rgb("6a4630"), 0);
        var flower = Rgb(new[] { "ff6f90", "ffd24c", "b48af4", "ffffff", "ff9a4c", "7cc8ff" }[kind % 6]);
        for (float v = .14f; v < deep; v += .13f / dense) for (float u = .1f; u < wide; u += .14f / dense)
        {
            var p = Solid.At(x + u, y + v, high + 1);
            for (int i = 0; i < grown; i++) Dot(c, p.X + d.Next(-2, 2) * grown, p.Y - d.Next(0, 3) * (grown - 1), 2.9f * MathF.Sqrt(grown), Rgb("4f9448").Light(i * .16f).Shade(d.Next(0, .4f)));
            if (d.Next() < .75f) { Dot(c, p.X, p.Y - 3 * grown, 1.8f * grown, flower.Shade(.2f)); Dot(c, p.X - .4f * grown, p.Y - 3.4f * grown, 1.2f * grown, flower.Light(d.Next(.2f, .6f))); }
        }
    }

    internal static void Straw(SKCanvas c, float x, float y)
    {
        using var sack = Icons.RoundRect(x - 8, y - 12, x + 8, y, 4);
        c.Fill(sack, Fade(x - 8, y - 12, x + 8, y, Rgb("f0d89a"), Rgb("d8b468"), Rgb("9a7440")));
        foreach (int i in new[] { -4, 4 }) Flat(c, x + i - .8f, y - 12, x + i + .8f, y, Rgb("8a6234"));
    }

    static void Torii(SKCanvas c, SKPoint p, float size) => Gate(c, p.X, p.Y, size, Vermilion);
}
