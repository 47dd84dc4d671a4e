namespace Artist.Pictures;

// Coat and armour, worn over the robe.
public partial class Robe
{
    /// An open coat hanging from the shoulders.
    void Coat(SKCanvas c)
    {
        foreach (int s in new[] { -1, 1 })
        {
            float swing = s > 0 ? 26 : 4;
            using var side = body.Shape(s * 14, 264, s * 14, 264, s * 40 * b, 284, s * 57 * b, 304, s * 53 * b, 390, s * 64 * b, 500, s * 84 * b + swing, 640,
                s * 84 * b + swing, 640, s * 58 * b + swing, 652, s * 34 + swing * .6f, 636, s * 34 + swing * .6f, 636, s * 30, 500, s * 28, 350);
            c.Cel(side, h.Second, 10, 1.9f);
            c.Print(side, h.Pattern, h.Trim, dice);
            c.Inside(side, () =>
            {
                c.Fold(body, h.Second, 15, s * 46 * b, 330, s * 50 * b, 460, s * 72 * b + swing, 652);
                c.Fold(body, h.Second, 11, s * 36 * b, 360, s * 40 * b, 500, s * 50 * b + swing, 650);
            });
            using var edge = body.Line(s * (h.Has("mantle") ? 24 : 15), h.Has("mantle") ? 310 : 258, s * 27, 350, s * 30, 500, s * 34 + swing * .6f, 642);
            Band(c, edge, h.Trim, 11);
        }
        using var cord = body.Line(-30, 372, 0, 386, 30, 372);
        Band(c, cord, Linen, 4);
        var p = body.At(0, 385);
        using var knot = Oval(p.X, p.Y, 7.5f, 6.5f);
        c.Cel(knot, Linen, 3);
    }

    /// Laced plates on chest and hips.
    void Plates(SKCanvas c)
    {
        for (int i = 0; i < 4; i++) foreach (int s in new[] { -1, 1 })
        {
            float x = 25 * w, y = 434 + i * 27, wide = 23 * w + i * 4;
            using var p = body.Shape(s * (x - 24 * w), y, s * (x - 24 * w), y, s * (x + wide), y, s * (x + wide), y, s * (x + wide + 6), y + 30, s * (x + wide + 6), y + 30,
                s * (x - 26 * w), y + 33, s * (x - 26 * w), y + 33);
            Plate(c, p);
        }
        using var chest = body.Shape(-36 * b, 304, -36 * b, 304, -4, 322, 34 * b, 304, 34 * b, 304, 51 * b, 336, 42 * w, 432, 42 * w, 432, 0, 440, -42 * w, 432, -42 * w, 432,
            -51 * b, 336);
        c.Cel(chest, h.Second, 13, 2.1f);
        c.Inside(chest, () => { for (int i = 0; i < 5; i++)
        {
            using var row = body.Line(-58 * b, 344 + i * 19, -4, 355 + i * 19, 58 * b, 344 + i * 19);
            Band(c, row, i % 2 == 0 ? h.Trim : h.Second.Light(.16f), 4.6f);
        } });
        var m = body.At(-4, 344);
        using var mark = Oval(m.X, m.Y, 15, 15);
        c.Cel(mark, Rgb("e8b84c"), 5, 1.8f);
        c.Save();
        c.Translate(m.X, m.Y);
        Patterns.Motif(c, h.Pattern == "plain" ? "petals" : h.Pattern, h.Second, 11, dice);
        c.Restore();
        foreach (int s in new[] { -1, 1 }) { using var strap = body.Line(s * 26 * b, 276, s * 33 * b, 292, s * 35 * b, 314); Band(c, strap, h.Trim, 12); }
    }

    void Plate(SKCanvas c, SKPath p)
    {
        c.Cel(p, h.Second, 5, 1.8f);
        c.Inside(p, () =>
        {
            var r = p.Bounds;
            for (float x = r.Left + 5; x < r.Right; x += 10) c.Ink(h.Trim, 3.6f, x, r.Top + 4, x + 1, r.Top + 15);
            using var rim = Curve(r.Left, r.Bottom - 3.5f, r.Right, r.Bottom - 3.5f);
            c.Stroke(rim, Rgb("e0b050"), 2.4f);
        });
    }

    void Shoulder(SKCanvas c, SKPoint n, int s)
    {
        for (int i = 3; i >= 0; i--)
        {
            float y = n.Y - 22 + i * 20, x = n.X + s * (2 + i * 6);
            using var p = Shape(x - s * 22, y + 3, x - s * 22, y + 3, x + s * 6, y - 6, x + s * 26, y + 4, x + s * 26, y + 4, x + s * 32, y + 27, x + s * 32, y + 27, x - s * 18,
                y + 32, x - s * 18, y + 32);
            Plate(c, p);
        }
    }
}
