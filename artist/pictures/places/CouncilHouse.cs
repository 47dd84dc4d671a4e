using static Artist.Pictures.Built;
namespace Artist.Pictures;

/// The strategy hall, looked at from above like the country on its table. What else is worth seeing stands along the walls; the floor stays calm.
public static class CouncilHouse
{
    internal static void Put(SKCanvas c, string look, float x, float y, int wide = 1, int deep = 1, float z = 0) => Furniture.Put(c, look, x, y, wide, deep, z);

    /// A pool of light on the floor.
    static void Pool(SKCanvas c, float x, float y, float r, SKColor k, float a)
    {
        var p = Solid.At(x, y);
        c.Save(); c.Translate(p.X, p.Y); c.Scale(1, Solid.Slope); Shine(c, 0, 0, r, k, a); c.Restore();
    }

    /// Draws over the whole picture, wherever the room has its corner.
    static void Over(SKCanvas c, SKShader shader, SKBlendMode mode)
    {
        c.Save(); c.ResetMatrix();
        Rect(c, shader, mode);
        c.Restore();
    }

    static readonly Chamber CouncilRoom = new(Rgb("2f5a5c"), Rgb("3c2430"), Rgb("8a6a54"), Rgb("6a4a3c"), Rgb("3f6a5c"), Rgb("c87a90"), Rgb("ffe0a8"), Planks, Charts, false);

    internal static void Council(SKCanvas c, Dice d) => Room(c, d, CouncilRoom, new(640, 84), 1.1f, () =>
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
    internal static void Patterned(SKCanvas c, float x, float y, SKColor k) { c.Save(); c.Translate(x, y); Patterns.Motif(c, "petals", k, 8, new((int)(x + y))); c.Restore(); }
}
