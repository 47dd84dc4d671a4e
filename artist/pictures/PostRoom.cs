namespace Artist.Pictures;

/// Where letters arrive, are sorted and wait.
public static partial class Scenery
{
    static readonly Chamber PostOffice = new(Rgb("f0e2c4"), Rgb("7a4a3c"), Rgb("c49a6c"), Rgb("a87650"), Rgb("b4e488"), Rgb("ffb0c4"), Rgb("fff6dc"), Planks, Pigeonholes, false);

    static void PostRoom(SKCanvas c, Dice d) => Room(c, d, PostOffice, new(600, 90), 1.1f, () =>
    {
        Daylight(c);
        Put(c, "runner", 3.2f, 3, 5, 3);
        Put(c, "shelf", 9.2f, .1f, 2); Put(c, "basket", 11, 1.4f);
        // The desk of the one who sorts them.
        c.Shade(3.6f, 2, 7.6f, 3.6f, .45f, .3f);
        c.Box(3.7f, 2.1f, 0, 4, 3.5f, 34, Rgb("6a3c30"), 0); c.Box(7.3f, 2.1f, 0, 7.6f, 3.5f, 34, Rgb("6a3c30"), 0);
        c.Box(3.5f, 1.9f, 34, 7.8f, 3.7f, 41, Rgb("a8643c"), 0);
        for (int i = 0; i < 9; i++) Letter(c, 3.8f + i % 5 * .7f, 2.1f + i / 5 * .8f, 41 + i % 3 * 2, i);
        Put(c, "lamp", 8.2f, 1.6f); Put(c, "cushion", 5.2f, 4.2f);
        // Sacks and heaps that came this morning.
        foreach (var (x, y) in new[] { (.9f, 3.4f), (1.7f, 4.6f), (.7f, 5.2f) }) Sack(c, x, y);
        for (int i = 0; i < 16; i++) Letter(c, 1.2f + d.Next(0, 1.6f), 6.4f + d.Next(0, 1.8f), i % 4 * 1.5f, i);
        Put(c, "chest", .2f, 10.6f, 2);
        // Letters on a line, under the roof.
        for (int i = 0; i < 11; i++)
        {
            var p = Solid.At(0, 12 - i * 1.15f, 190 - MathF.Sin(i * .314f) * 26);
            c.Save();
            c.Translate(p.X + 12, p.Y);
            c.RotateDegrees(d.Next(-9, 9));
            Envelope(c, i);
            c.Restore();
        }
        Over(c, Glow(360, 200, 900, Rgb("fff4d0").Alpha(.6f), Rgb("fff0d0").Alpha(.3f), Rgb("fff0e0").Alpha(.24f)), SKBlendMode.SoftLight);
    });

    static void Letter(SKCanvas c, float x, float y, float z, int i) => c.OnTop(x, y, z, () => { c.RotateDegrees(i * 37 % 24 - 12); c.Translate(10, 7); Envelope(c, i); });
    static void Envelope(SKCanvas c, int i)
    {
        Area(c, -10, -7, 12, 9, Rgb("4a2a30").Alpha(.25f));
        Area(c, -11, -8, 11, 8, Fade(-11, -8, 11, 8, Rgb("ffffff"), Rgb(i % 4 == 1 ? "f8d4d4" : i % 4 == 2 ? "d4e4f4" : "f4e8cc")));
        c.Ink(Rgb("b89c7c").Alpha(.8f), 1.2f, -11, -8, 0, 1.6f, 0, 1.6f, 11, -8);
        Dot(c, 0, 1, 2.8f, Rgb(i % 3 == 0 ? "c8382c" : i % 3 == 1 ? "3f64b8" : "d8a040"));
    }
    static void Sack(SKCanvas c, float x, float y)
    {
        var p = Solid.At(x, y);
        using (var shade = Solid.Disc(p.X + 8, p.Y + 2, 26)) c.Fill(shade, Rgb("2a1430").Alpha(.4f), 4);
        c.Turned(p.X, p.Y, Rgb("dcc08c"), 20, 0, 24, 12, 19, 32, 12, 42, 14, 47);
        for (int i = 0; i < 5; i++) { c.Save(); c.Translate(p.X - 9 + i * 4.5f, p.Y - 50 - i % 2 * 4); c.RotateDegrees(-30 + i * 16); c.Scale(.8f); Envelope(c, i); c.Restore(); }
    }

    static void Pigeonholes(SKCanvas c, Chamber room, float lit, float bay)
    {
        if (lit == 0)
        {
            // The left wall stands open to the sky, where the messengers come from.
            Area(c, 4, -142, 68, -9, Fade(0, -142, 0, -9, Rgb("7cc0e8"), Rgb("c4e4f4"), Rgb("fdf6e4")));
            for (int i = 0; i < 6; i++) Dot(c, 12 + i * 10, -60 + i % 3 * 6, 9, SKColors.White.Alpha(.7f), 3);
            foreach (float y in new[] { -40f, -22 }) Area(c, 4, y, 68, y + 4, room.Beam.Light(.2f));
            return;
        }
        Area(c, 4, -142, 68, -9, room.Beam.Shade(.4f));
        var d = new Dice((int)bay + 2);
        for (int row = 0; row < 6; row++) for (int i = 0; i < 4; i++)
        {
            float x = 6 + i * 15.4f, y = -140 + row * 21.6f;
            Area(c, x, y, x + 13.6f, y + 19.4f, Fade(0, y, 0, y + 19, Rgb("4a2c2a"), Rgb("7a4e3c")));
            for (int j = 0; j < d.Pick(5); j++) Area(c, x + 1.6f + j * 2.6f, y + 5 + d.Next(0, 3), x + 3.6f + j * 2.6f, y + 19, Mix(Rgb("fffaf0"), Rgb("f0d0b8"), d.Next()));
        }
    }
}
