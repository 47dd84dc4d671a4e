using static Artist.Pictures.Built;
namespace Artist.Pictures;

/// Inside the buildings of the town, looked at from above like the town itself. What is worth seeing stands along the walls; the floor stays calm.
public static partial class Scenery
{
    static void Put(SKCanvas c, string look, float x, float y, int wide = 1, int deep = 1, float z = 0) => Furniture.Put(c, look, x, y, wide, deep, z);

    /// A pool of light on the floor.
    static void Pool(SKCanvas c, float x, float y, float r, SKColor k, float a)
    {
        var p = Solid.At(x, y);
        c.Save(); c.Translate(p.X, p.Y); c.Scale(1, Solid.Slope); Shine(c, 0, 0, r, k, a); c.Restore();
    }

    /// The sun falls through the doors of the left wall, and the floor shows their frames.
    static void Daylight(SKCanvas c)
    {
        for (float y = .3f; y < 13; y += 2)
            foreach (float pane in new[] { 0, .86f })
            {
                using var light = Solid.Face(Solid.At(1, y + pane + .4f), Solid.At(1, y + pane + 1.14f), Solid.At(5.4f, y + pane + 2.9f), Solid.At(5.4f, y + pane + 2.1f));
                c.Fill(light, Rgb("fff6cc").Alpha(.3f), 2.4f);
            }
    }

    /// Draws over the whole picture, wherever the room has its corner.
    static void Over(SKCanvas c, SKShader shader, SKBlendMode mode)
    {
        c.Save(); c.ResetMatrix();
        Rect(c, shader, mode);
        c.Restore();
    }

    // ---- the smithy
    static readonly Chamber ForgeRoom = new(Rgb("7a5040"), Rgb("4a2c26"), Rgb("76665e"), Rgb("6a4632"), Rgb("3a3a48"), Rgb("6a5068"), Rgb("ffb870"), Slabs, Tools, true);

    static void Forge(SKCanvas c, Dice d) => Room(c, d, ForgeRoom, new(600, 96), 1.12f, () =>
    {
        // The hearth fills the corner of the lit wall.
        c.Shade(4, 0, 8, 2.6f, .5f);
        c.Box(3.6f, 0, 0, 8.2f, 2.4f, 78, Rgb("7c6e6c"), 0);
        c.Box(3.4f, 0, 78, 8.4f, 2.6f, 88, Rgb("94847c"), 0);
        c.Box(4.6f, 0, 88, 7.2f, 1.5f, 420, Rgb("6e6062"), 0);
        c.OnLeft(3.6f, 2.4f, 78, () =>
        {
            for (int i = 0; i < 66; i++)
            {
                float x = i % 11 * 15.4f - i / 11 % 2 * 7, y = i / 11 * 13;
                using var brick = Icons.RoundRect(MathF.Max(0, x + 1), y + 1, MathF.Min(165, x + 14), y + 12, 2.5f);
                c.Fill(brick, Mix(Rgb("94807a"), Rgb("6a5458"), d.Next()).Alpha(.8f));
            }
            using var mouth = Shape(34, 78, 34, 78, 34, 34, 52, 16, 82, 10, 112, 16, 130, 34, 130, 78, 130, 78);
            c.Stroke(mouth, Rgb("4a3438"), 7);
            c.Fill(mouth, Glow(82, 74, 62, Rgb("fffbd8"), Rgb("ffc850"), Rgb("f07024"), Rgb("7a1c18")));
            c.Inside(mouth, () =>
            {
                for (int i = 0; i < 26; i++)
                {
                    float x = d.Next(40, 124), h = d.Next(20, 58) * (1.1f - MathF.Abs(x - 82) / 60);
                    using var f = Shape(x, 78 - h, x, 78 - h, x + 6, 78 - h * .5f, x + 7, 80, x - 7, 80, x - 5, 78 - h * .5f);
                    c.Fill(f, Rgb(i % 3 == 0 ? "fff6b8" : i % 3 == 1 ? "ffc04a" : "ff7a2a").Alpha(.6f), 1.6f);
                }
                for (int i = 0; i < 30; i++) Dot(c, d.Next(36, 128), d.Next(70, 79), d.Next(3, 6), Mix(Rgb("2c1216"), Rgb("ff8a30"), d.Next() * d.Next()));
            });
        });
        Pool(c, 6, 4.6f, 330, Rgb("ff8a38"), .8f); Pool(c, 6, 3.4f, 150, Rgb("ffd070"), .6f);
        // Along the dark wall: finished blades, a bench, iron and coal.
        for (int i = 0; i < 3; i++)
        {
            float y = 3.2f + i * 1.5f;
            c.Box(.3f, y, 0, .5f, y + .16f, 74, ForgeRoom.Beam.Light(.3f), 0); c.Box(.3f, y + 1.2f, 0, .5f, y + 1.36f, 74, ForgeRoom.Beam.Light(.3f), 0);
            for (int j = 0; j < 4; j++)
            {
                c.Save();
                var p = Solid.At(.6f, y + .7f, 18 + j * 15);
                c.Translate(p.X, p.Y);
                c.Concat(new SKMatrix(1, 0, 0, -Solid.Slope, 1, 0, 0, 0, 1));
                c.Scale(.34f);
                Gear.Draw(c, "katana", Rgb(j % 2 == 0 ? "a83430" : "34568a"), Rgb("f0e0c0"));
                c.Restore();
            }
        }
        Put(c, "barrels", .4f, 8.6f, 2);
        Put(c, "chest", 9.2f, .2f, 2);
        Put(c, "basket", 10.8f, 1.6f);
        // Water for the hot iron.
        c.Shade(1.8f, 5.8f, 3.2f, 8, .4f, .3f);
        c.Box(1.8f, 5.8f, 0, 3.2f, 8, 24, Rgb("8a5c3c"), 0);
        c.Box(1.95f, 5.95f, 23, 3.05f, 7.85f, 24, Rgb("5a8cb0"), 0);
        // The anvil with a blade that still glows.
        c.Shade(6.1f, 5.5f, 7.3f, 6.6f, .55f, .6f);
        c.Box(6.2f, 5.6f, 0, 7.1f, 6.5f, 24, Rgb("8a5a3a"), 0);
        c.Box(6.3f, 5.8f, 24, 7, 6.3f, 32, Rgb("555a6c"), 0);
        c.Box(5.8f, 5.7f, 32, 7.5f, 6.4f, 42, Rgb("6c7286"), 0);
        SKPoint a = Solid.At(5.3f, 6, 46), b = Solid.At(8.2f, 6, 46);
        c.Ink(Rgb("ff6a20").Alpha(.7f), 12, a.X, a.Y, (a.X + b.X) / 2, (a.Y + b.Y) / 2, b.X, b.Y); c.Ink(Rgb("ffe890"), 5, a.X, a.Y, (a.X + b.X) / 2, (a.Y + b.Y) / 2, b.X, b.Y);
        var middle = Solid.At(6.8f, 6, 46);
        Shine(c, middle.X, middle.Y, 120, Rgb("ff9a3c"), .8f);
        for (int i = 0; i < 90; i++)
        {
            float t = d.Next(-3.1f, .1f), r = d.Next(10, 150) * d.Next();
            float x = middle.X + MathF.Cos(t) * r, y = middle.Y + MathF.Sin(t) * r;
            c.Ink(Rgb("ffe08a").Alpha(d.Next(.5f, 1)), 1.8f, x, y, x + MathF.Cos(t) * 7, y + MathF.Sin(t) * 7);
        }
        Over(c, Glow(720, 240, 820, Rgb("fff0e0"), Rgb("e0a898"), Rgb("70548a"), Rgb("4a3c74")), SKBlendMode.Multiply);
    });

    static void Tools(SKCanvas c, Chamber room, float lit, float bay)
    {
        for (int i = 0; i < 6; i++) Area(c, 4 + i * 10.7f, -142, 14 + i * 10.7f, -9, Fade(0, -142, 0, -9, room.Wall.Shade(i % 3 * .2f), room.Wall.Light(.12f)));
        if (lit > 0 && bay < 4) return;
        Area(c, 6, -118, 66, -114, room.Beam);
        for (int i = 0; i < 4; i++)
        {
            float x = 14 + i * 15;
            Area(c, x - 1.4f, -116, x + 1.4f, -76, Rgb("c08a5c"));
            if ((i + bay) % 2 == 0) Area(c, x - 6, -84, x + 6, -74, Rgb("8890a4")); else { Dot(c, x, -72, 5, Rgb("8890a4")); Dot(c, x, -72, 2.4f, room.Wall); }
        }
    }

    // ---- the strategy hall
    static readonly Chamber CouncilRoom = new(Rgb("2f5a5c"), Rgb("3c2430"), Rgb("8a6a54"), Rgb("6a4a3c"), Rgb("3f6a5c"), Rgb("c87a90"), Rgb("ffe0a8"), Planks, Charts, false);

    static void Council(SKCanvas c, Dice d) => Room(c, d, CouncilRoom, new(640, 84), 1.1f, () =>
    {
        Put(c, "felt", 2.4f, 2.2f, 7, 5);
        for (int i = 0; i < 4; i++) { var p = Solid.At(.5f, 2.6f + i * 2.4f); Flag(c, p.X, p.Y, Rgb(i % 2 == 0 ? "b8382c" : "2f4a94")); }
        for (int i = 0; i < 3; i++) { var p = Solid.At(5.2f + i * 2.3f, .5f); Flag(c, p.X, p.Y, Rgb(i % 2 == 1 ? "b8382c" : "2f4a94")); }
        Put(c, "lamp", 1.2f, 1); Put(c, "lamp", 10.6f, 1);
        // The country in small, and the armies on it.
        c.Shade(3, 2.8f, 8.4f, 6.4f, .5f, .4f);
        foreach (var (x, y) in new[] { (3.1f, 2.9f), (8, 2.9f), (3.1f, 6), (8, 6) }) c.Box(x, y, 0, x + .3f, y + .3f, 30, CouncilRoom.Beam, 0);
        c.Box(2.9f, 2.7f, 30, 8.5f, 6.5f, 38, Rgb("8a4c34"), 0);
        c.OnTop(3.05f, 2.85f, 38.5f, () => Chart(c, d, 212, 140));
        foreach (var (x, y, red) in new[] { (3.9f, 3.5f, true), (4.5f, 3.3f, true), (4.3f, 4.3f, true), (5, 4, true), (4.2f, 5.3f, true), (6.7f, 3.6f, false), (7.2f, 4.3f, false), (6.6f, 4.9f,
            false), (7.5f, 5.3f, false), (6.2f, 5.7f, false) }) Figurine(c, x, y, 38, red);
        Put(c, "cushion", 3.4f, 7.2f); Put(c, "cushion", 5.4f, 7.2f); Put(c, "cushion", 9.2f, 3.2f); Put(c, "cushion", 9.2f, 5);
        Put(c, "shelf", 9.4f, .1f, 2); Put(c, "chest", .2f, 11.4f, 2);
        Pool(c, 5.7f, 4.6f, 300, Rgb("ffc878"), .5f);
        Over(c, Glow(640, 250, 800, Rgb("ffffff"), Rgb("f0dcc8"), Rgb("7a90a8"), Rgb("4a6080")), SKBlendMode.Multiply);
    });

    static void Flag(SKCanvas c, float x, float y, SKColor k)
    {
        Flat(c, x - 1.6f, y - 168, x + 1.6f, y, Rgb("2c1c24"));
        using var cloth = Shape(x + 1, y - 164, x + 1, y - 164, x + 26, y - 160, x + 26, y - 160, x + 28, y - 110, x + 24, y - 50, x + 24, y - 50, x + 1, y - 56, x + 1, y - 56);
        c.Fill(cloth, Fade(x, 0, x + 28, 0, k.Light(.2f), k, k.Shade(.5f)));
        using var ring = Oval(x + 13, y - 128, 7, 7); c.Stroke(ring, Rgb("f6ead0"), 3);
        foreach (int i in new[] { 0, 1, 2 }) Flat(c, x + 6, y - 108 + i * 10, x + 20, y - 104 + i * 10, Rgb("f6ead0"));
    }

    /// A map drawn on paper, with roads and little towers.
    static void Chart(SKCanvas c, Dice d, float w, float h)
    {
        Area(c, 0, 0, w, h, Fade(0, 0, w, h, Rgb("fbeecb"), Rgb("ecd8a4")));
        using var field = Poly(0, 0, w, 0, w, h, 0, h);
        c.Inside(field, () =>
        {
            using (var sea = Shape(w * .7f, -9, w * .62f, h * .2f, w * .72f, h * .44f, w * .6f, h * .7f, w * .7f, h + 9, w + 19, h + 9, w + 19, -9))
            {
                c.Stroke(sea, Rgb("7aa8a8"), 4);
                c.Fill(sea, Rgb("a8d0cc"));
            }
            for (int i = 0; i < 9; i++) { float x = d.Next(8, w * .55f), y = d.Next(10, h - 6); using var hill = Poly(x - 9, y, x, y - 11, x + 9, y); c.Fill(hill, Rgb("8aa06a")); }
            c.Ink(Rgb("b8402f"), 2.6f, 12, h * .8f, w * .25f, h * .5f, w * .45f, h * .6f, w * .6f, h * .3f);
        });
        c.Stroke(field, Rgb("8a6a44"), 2);
    }

    static void Figurine(SKCanvas c, float x, float y, float z, bool red)
    {
        var k = Rgb(red ? "d04434" : "3f64b8"); var p = Solid.At(x, y, z);
        using (var shade = Solid.Disc(p.X + 5, p.Y + 1, 9)) c.Fill(shade, Rgb("2a1430").Alpha(.35f), 2);
        c.Turned(p.X, p.Y, k, 7, 0, 6.4f, 3, 3, 12, 4, 15);
        Dot(c, p.X, p.Y - 20, 5, k.Light(.25f)); Dot(c, p.X - 1.4f, p.Y - 21.6f, 1.8f, SKColors.White.Alpha(.7f));
    }

    static void Charts(SKCanvas c, Chamber room, float lit, float bay)
    {
        Area(c, 4, -142, 68, -9, Fade(0, -142, 0, -9, room.Wall.Shade(.2f), room.Wall, room.Wall.Light(.14f)));
        for (int i = 0; i < 5; i++) Patterned(c, 14 + i % 3 * 22, -128 + i * 24, room.Wall.Light(.35f).Alpha(.35f));
        if ((int)bay % 2 == (lit > 0 ? 0 : 1)) return;
        c.Save(); c.Translate(10, -132);
        Area(c, -3, -4, 55, 0, room.Beam); Area(c, -3, 96, 55, 100, room.Beam);
        Chart(c, new((int)bay + 3), 52, 96);
        c.Restore();
    }
    static void Patterned(SKCanvas c, float x, float y, SKColor k) { c.Save(); c.Translate(x, y); Patterns.Motif(c, "petals", k, 8, new((int)(x + y))); c.Restore(); }
}
