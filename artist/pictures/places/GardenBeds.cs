using static Artist.Pictures.Built;
namespace Artist.Pictures;

/// The garden in which seeds become materials.
public static class GardenBeds
{
    internal static void Seedbeds(SKCanvas c, Dice d)
    {
        SKColor grass = Rgb("93c266"), way = Rgb("f0deb4");
        Rect(c, Fade(0, 0, 0, H, Rgb("c4dc94"), grass, Rgb("74a858")));
        for (int i = 0; i < 50; i++) { using var patch = Solid.Disc(d.Next(0, W), d.Next(0, H), d.Next(40, 130)); c.Fill(patch, (i % 2 == 0 ? Rgb("e0f0a0") : Rgb("4f8a4c")).Alpha(.16f), 14); }
        Hedge(c, d, 46, 1.5f, Rgb("5f9a58"), 44); Hedge(c, d, 84, .8f, Rgb("f0a4b8"), 40);
        Grass(c, d, 90, H, 460, grass);
        c.Save();
        c.Translate(640, 26);
        c.Scale(1.25f);
        // Ways between the beds, and a lawn in the middle.
        foreach (var (x0, y0, x1, y1) in new[] { (4.7f, .8f, 5.7f, 15f), (.8f, 4.7f, 15f, 5.7f) })
        {
            using var path = Solid.Face(Solid.At(x0, y0), Solid.At(x1, y0), Solid.At(x1, y1), Solid.At(x0, y1));
            c.Stroke(path, grass.Shade(.7f).Alpha(.6f), 5, 2);
            c.Fill(path, Fade(0, 0, 0, 420, way.Light(.2f), way.Shade(.1f)));
        }
        for (int i = 0; i < 90; i++)
        {
            float t = d.Next(1, 15), u = 4.8f + d.Next(0, .8f);
            var p = i % 2 == 0 ? Solid.At(t, u) : Solid.At(u, t);
            using var stone = Solid.Disc(p.X, p.Y, d.Next(3, 7));
            c.Fill(stone, way.Shade(d.Next(.1f, .5f)).Alpha(.5f));
        }
        Fences(c, .6f, 14.6f);
        // The gardener's hut with its rain barrels.
        var hut = Solid.At(2.7f, 2.5f);
        c.Save(); c.Translate(hut.X, hut.Y); c.Shade(-1.5f, -1.2f, 1.5f, 1.2f);
        c.Keep(1.4f, 1.1f, 0, 1, 42, new(Wall, Wood, Rgb("fff4cc"), true), Thatch, 42, null, .74f, .4f, true); c.Restore();
        int kind = 0;
        foreach (var (x, y) in new[] { (6f, .9f), (8.5f, .9f), (11, .9f), (6, 2.9f), (8.5f, 2.9f), (11, 2.9f), (.9f, 6), (.9f, 8.5f), (.9f, 11), (2.9f, 6), (2.9f, 8.5f), (2.9f, 11) })
        {
            c.Shade(x, y, x + 1.9f, y + 1.5f, .3f, .2f);
            Bed(c, d, x, y, 1.9f, 1.5f, kind, 10, .5f, kind % 4 == 3 ? 1.1f : 2);
            kind++;
        }
        Put(c, "basin", 6.3f, 6.3f, 2, 2); Put(c, "barrels", 4.2f, 3.4f, 2); Put(c, "basket", 9.6f, 5.9f); Put(c, "basket", 5.9f, 9.6f); Put(c, "lantern", 5.9f, 13); Put(c, "lantern", 13, 5.9f);
        c.Restore();
        Cherry(c, d, 96, 236, .8f, Rgb("f4a8bc"), Rgb("fff2f4"), Rgb("6a4a44"), grass); Cherry(c, d, 1196, 240, .86f, Rgb("f4a8bc"), Rgb("fff2f4"), Rgb("6a4a44"), grass);
        for (int i = 0; i < 9; i++)
        {
            float x = d.Next(240, 1040), y = d.Next(180, 500);
            foreach (int q in new[] { -1, 1 })
            {
                using var wing = Shape(x, y, x, y, x + q * 9, y - 8, x + q * 8, y + 1, x + q * 5, y + 5);
                c.Fill(wing, Rgb(i % 3 == 0 ? "fffaf0" : i % 3 == 1 ? "ffd858" : "a8d0ff"));
            }
        }
        Rays(c, 200, -140, Rgb("fff4c8"), .16f);
        Petals(c, d, 30, Rgb("f8c8d4"));
        Finish(c, .24f);
    }

    static void Fences(SKCanvas c, float from, float to)
    {
        for (float t = from; t < to; t += .5f) foreach (var p in new[] { Solid.At(t, from), Solid.At(from, t) })
        {
            Flat(c, p.X - 2, p.Y - 22, p.X + 2, p.Y, Rgb("c89a64"));
            Flat(c, p.X - 2, p.Y - 22, p.X, p.Y, Rgb("f0d0a0"));
        }
        foreach (int z in new[] { 8, 17 })
        {
            SKPoint a = Solid.At(from, to, z), b = Solid.At(from, from, z), e = Solid.At(to, from, z);
            using var rail = new SKPathBuilder();
            rail.MoveTo(a);
            rail.LineTo(b);
            rail.LineTo(e);
            using var line = rail.Detach();
            c.Stroke(line, Rgb("a87848"), 3.4f);
            c.Stroke(line, Rgb("ecc890"), 1.6f);
        }
    }
}
