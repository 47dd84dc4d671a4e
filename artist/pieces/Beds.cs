namespace Artist.Pictures;

/// The seedbeds of the garden and the beds of the pavilion, in fields of 160 by 110.
public static class Beds
{
    static readonly SKColor Leaf = Rgb("6cb84c"), Soil = Rgb("7a4e38"), Frame = Rgb("c89a64");

    static void Part(SKCanvas c, SKColor color, float depth, params float[] xy) { using var p = Shape(xy); c.Form(p, color, 1.8f, depth, 0.6f); }

    // Seen from its foot: the board, the cover with its seams, and the sheet folded over it.
    static void Quilt(SKCanvas c, SKColor board, SKColor cloth)
    {
        float[] edge = [-76, -12, -76, -12, 0, -18, 76, -12, 76, -12, 76, 46, 76, 46, -76, 46, -76, 46];
        Part(c, cloth, 12, edge);
        using (var cover = Shape(edge))
            c.Inside(cover, () => { for (int i = -5; i <= 5; i++) foreach (int way in new[] { -1, 1 }) c.Ink(cloth.Light(0.22f), 2, i * 30 - way * 40, -20, i * 30, 15, i * 30 + way * 40, 50); });
        Part(c, Rgb("f8f0f4"), 5, -77, -22, -77, -22, 0, -28, 77, -22, 77, -22, 77, -8, 77, -8, 0, -14, -77, -8, -77, -8);
        Part(c, board, 6, -79, 40, -79, 40, 79, 40, 79, 40, 79, 54, 79, 54, -79, 54, -79, 54);
    }

    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["quilt1"] = c => Quilt(c, Frame, Rgb("4c6a98")),
        ["quilt2"] = c => Quilt(c, Rgb("ccd6e4"), Rgb("6c86b4")),
        ["quilt3"] = c => Quilt(c, Rgb("f4c850"), Rgb("b03c44")),
        ["pillow"] = c => Part(c, Rgb("f8f0f4"), 14, 0, -26, 50, -30, 62, 0, 50, 30, 0, 26, -50, 30, -62, 0, -50, -30),
        ["soil"] = c =>
        {
            Part(c, Frame.Shade(0.2f), 6, -70, 14, -70, 14, 70, 14, 70, 14, 62, 44, 62, 44, -62, 44, -62, 44);
            Part(c, Frame, 6, -56, -16, -56, -16, 56, -16, 56, -16, 74, 18, 74, 18, -74, 18, -74, 18);
            using var earth = Shape(-50, -11, -50, -11, 50, -11, 50, -11, 64, 14, 64, 14, -64, 14, -64, 14);
            c.Fill(earth, Fade(0, -11, 0, 14, Soil.Shade(0.3f), Soil.Light(0.1f)));
            c.Inside(earth, () => { for (int row = 0; row < 3; row++) c.Ink(Soil.Light(0.14f), 5, -62, -5 + row * 8, 0, -7 + row * 8, 62, -5 + row * 8); });
        },
        ["sprout"] = c =>
        {
            c.Stroke(Curve(0, 30, 1, 10, 0, -8), Leaf.Line(), 6);
            c.Stroke(Curve(0, 30, 1, 10, 0, -8), Leaf, 3.4f);
            Part(c, Leaf, 6, 0, -6, 0, -6, 14, -26, 34, -24, 34, -24, 22, -8);
            Part(c, Leaf.Light(0.15f), 6, 0, -6, 0, -6, -14, -24, -32, -20, -32, -20, -20, -6);
        },
        ["flower"] = c =>
        {
            c.Stroke(Curve(0, 44, 2, 20, 0, -10), Leaf.Line(), 6);
            c.Stroke(Curve(0, 44, 2, 20, 0, -10), Leaf, 3.4f);
            Part(c, Leaf, 5, 1, 26, 1, 26, 14, 10, 28, 14, 28, 14, 16, 26);
            Part(c, Leaf.Light(0.1f), 5, 1, 32, 1, 32, -14, 16, -27, 22, -27, 22, -14, 32);
            for (int i = 0; i < 5; i++) { c.Save(); c.Translate(0, -18); c.RotateDegrees(i * 72); Part(c, Rgb("f48cac"), 6, 0, 0, 11, -10, 9, -25, 0, -22, 0, -22, -9, -25, -11, -10); c.Restore(); }
            using var heart = Oval(0, -18, 6.5f, 6.5f);
            c.Form(heart, Rgb("ffd850"), 1.4f, 4);
        },
    };
}
