namespace Artist.Pictures;

/// Clothes of the upper body, sleeves and sash; Skirts.cs holds what hangs from the waist.
/// In a mirrored picture 'top' is -1, so that the same side of the robe still lies on top.
public partial class Robe(Hero h, Body body, float top, Dice dice)
{
    readonly float b = body.Broad, w = body.Waist;
    /// The outer collar: work clothes have none of another colour.
    SKColor Edge => h.Robe switch { "tied" => h.Second, "skirt" => h.Second, "short" => h.Main.Light(.12f), _ => h.Trim };
    static readonly SKColor Linen = Rgb("fffaf2");

    /// A band along an edge with a fine line on both sides.
    static void Band(SKCanvas c, SKPath edge, SKColor k, float width)
    {
        using var q = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Butt, StrokeJoin = SKStrokeJoin.Round };
        void Stroke(SKColor colour, float wide) { (q.Color, q.StrokeWidth) = (colour, wide); c.DrawPath(edge, q); }
        Stroke(k.Line(), width + 2.8f);
        Stroke(k, width);
        c.Save();
        c.Translate(Sun(c).X * width * .2f, 0);
        Stroke(k.Light(.4f).Alpha(.5f), width * .4f);
        c.Restore();
    }

    public void Upper(SKCanvas c)
    {
        if (h.Has("bare")) Chest(c);
        else foreach (float s in new[] { -top, top }) Half(c, s);
        if (h.Has("plates")) Plates(c);
        else { Sash(c); if (!h.Has("coat") && h.Robe != "kimono") Bow(c); }
        if (h.Has("coat")) Coat(c);
    }

    /// The collar behind the neck.
    public void Collar(SKCanvas c)
    {
        if (h.Has("bare") || h.Has("mantle")) return;
        using var back = body.Line(-24, 276, -19, 259, 0, 252, 18, 256, 24, 276);
        Band(c, back, Edge.Shade(.3f), 10);
    }

    /// One side of the robe reaches over the other.
    void Half(SKCanvas c, float s)
    {
        using var half = body.Shape(s * 14, 266, s * 14, 266, s * 38 * b, 284, s * 54 * b, 303, s * 51 * b, 345, s * 38 * w, 398, s * 41 * w, 426, s * 41 * w, 426, -s * 36 * w,
            426, -s * 36 * w, 426, -s * 30 * w, 392, -s * 8, 346, s * 6, 302);
        c.Cel(half, h.Main, 8, 1.8f);
        c.Inside(half, () =>
        {
            // Cloth is pulled from the shoulder and the side towards the sash.
            c.Fold(body, h.Main, 10, s * 40 * w, 404, s * 34 * b, 382, s * 29 * b, 356);
            c.Fold(body, h.Main, 8, s * 53 * b, 324, s * 42 * b, 337, s * 28 * b, 342);
            c.Fold(body, h.Main, 7, s * 24 * w, 404, s * 18, 384, s * 2, 356);
        });
        // Two collars, narrow where they come from behind the neck.
        foreach (var (k, wide, out_) in new[] { (h.Robe switch { "short" => h.Second.Shade(.3f), "gown" => h.Second.Light(.5f), "kimono" => h.Second, _ => Linen }, 15f, 0f), (Edge, 11, 7) })
        {
            using var edge = body.Line(s * (18 + out_ * .3f) - 2, 259, s * (20 + out_ * .8f) - 3, 276, s * (13 + out_) - 5, 305, -s * 6 + s * out_ - 4, 348,
                -s * 30 * w + s * out_, 402, -s * 34 * w + s * out_, 426);
            using var collar = Strip(edge, t => wide * MathF.Min(1, .25f + t * 7));
            c.Cel(collar, k, 3, 1.6f);
        }
    }

    /// A bare chest.
    void Chest(SKCanvas c)
    {
        SKColor k = h.Skin, tone = Face.Tone(k), l = k.Line();
        using var torso = body.Shape(-18, 266, -18, 266, -40 * b, 284, -55 * b, 304, -50 * b, 350, -39 * w, 400, -42 * w, 430, -42 * w, 430, 42 * w, 430, 42 * w, 430, 39 * w,
            400, 50 * b, 350, 55 * b, 304, 40 * b, 284, 18, 266, 18, 266);
        Face.Flesh(c, torso, k, 12, 1.7f);
        c.Inside(torso, () =>
        {
            void Line(float wide, float alpha, params float[] xy) { using var p = body.Line(xy); c.Ink(p, l.Alpha(alpha), wide, .2f, 0, .4f); }
            void Dark(float wide, params float[] xy) { using var p = body.Line(xy); c.Ink(p, tone, wide, .1f, 0, .5f); }
            foreach (int s in new[] { -1, 1 })
            {
                Dark(13, s * 3 - 5, 342, s * 20 * b - 5, 350, s * 40 * b, 336, s * 46 * b, 318);
                Line(2.4f, .9f, s * 2 - 5, 339, s * 20 * b - 5, 346, s * 40 * b, 332, s * 46 * b, 314);
                Line(2, .8f, s * 7 - 4, 293, s * 22 * b, 290, s * 40 * b, 294);
                for (int i = 0; i < 3; i++) Line(2, .6f, s * 4 - 4, 366 + i * 18, s * 15 - 4, 369 + i * 18, s * 23 * w, 361 + i * 18);
                Dark(9, s * 33 * w, 424, s * 30 * w, 390, s * 40 * b, 356);
            }
            Line(2.2f, .8f, -5, 304, -4, 350, -2, 426);
            Line(3, .9f, 12 * b, 306, 21 * b, 318, 32 * b, 322);                          // an old scar
        });
        Neckless(c, torso);
    }

    // The neck of the strong runs over into the shoulders.
    void Neckless(SKCanvas c, SKPath torso) => c.Inside(torso, () =>
    {
        using var s = body.Shape(-26, 258, 30, 258, 34, 274, 4, 286, -24, 276);
        c.Fill(s, Face.Tone(h.Skin));
    });

    /// A sash with a cord.
    void Sash(SKCanvas c)
    {
        if (h.Robe == "kimono") { Obi(c); return; }
        float from = h.Figure is "woman" or "child" ? 386 : 404, to = 434;
        using var tie = body.Shape(-39 * w, from, -39 * w, from, 0, from + 4, 39 * w, from, 39 * w, from, 43 * w, to, 43 * w, to, 0, to + 5, -43 * w, to, -43 * w, to);
        var k = h.Second.Light(.08f);
        c.Cel(tie, k, 6, 1.8f);
        c.Inside(tie, () =>
        {
            c.Fold(body, k, 6, -42 * w, from + 12, -10, from + 20, 20 * w, from + 15);
            c.Fold(body, k, 5, 44 * w, to - 14, 16, to - 8, -14 * w, to - 11);
        });
        using var cord = body.Line(-42 * w, (from + to) / 2, 0, (from + to) / 2 + 4, 42 * w, (from + to) / 2);
        Band(c, cord, h.Trim, 6.5f);
    }

    /// A broad sash, its great bow behind the back.
    void Obi(SKCanvas c)
    {
        using var tie = body.Shape(-38 * w, 362, -38 * w, 362, 0, 367, 38 * w, 362, 38 * w, 362, 43 * w, 434, 43 * w, 434, 0, 440, -43 * w, 434, -43 * w, 434);
        c.Cel(tie, h.Second, 8, 1.9f);
        c.Print(tie, h.Pattern, h.Trim, dice, 13);
        c.Inside(tie, () => { c.Fold(body, h.Second, 7, -42 * w, 378, 0, 386, 26 * w, 380); c.Fold(body, h.Second, 6, 44 * w, 424, 10, 430, -20 * w, 427); });
        using var upper = body.Line(-39 * w, 364, 0, 369, 39 * w, 364);
        Band(c, upper, h.Trim.Light(.3f), 7);
        using var cord = body.Line(-41 * w, 401, 0, 406, 41 * w, 401);
        Band(c, cord, h.Trim, 6);
        var p = body.At(-4, 404);
        using var clasp = Oval(p.X, p.Y, 11, 8);
        c.Cel(clasp, h.Trim.Light(.5f), 3, 1.6f);
    }

    /// What is seen of that bow from the front.
    public void BackBow(SKCanvas c)
    {
        if (h.Robe != "kimono") return;
        foreach (int s in new[] { -1, 1 })
        {
            using var end = body.Shape(s * 20, 410, s * 20, 410, s * 74, 440, s * 96, 540, s * 96, 540, s * 62, 552, s * 62, 552, s * 40, 470);
            c.Cel(end, h.Second.Shade(.3f), 8, 1.8f);
            using var loop = body.Shape(s * 10, 390, s * 10, 390, s * 52, 342, s * 104, 340, s * 112, 378, s * 100, 414, s * 50, 418);
            c.Cel(loop, h.Second.Shade(.12f), 9, 1.9f);
            c.Inside(loop, () => { c.Fold(body, h.Second, 10, s * 30, 392, s * 70, 372, s * 108, 374); c.Fold(body, h.Second, 7, s * 34, 402, s * 70, 396, s * 100, 402); });
        }
    }

    /// The sash's knot sits beside the middle, its ends swing with the hips.
    void Bow(SKCanvas c)
    {
        var p = body.At(-8, 416);
        var k = h.Trim;
        void At(Action draw) { c.Save(); c.Translate(p.X, p.Y); draw(); c.Restore(); }
        // Men tie a flat knot.
        if (h.Figure is "man" or "giant" or "youth")
        {
            At(() =>
            {
                foreach (int s in new[] { -1, 1 })
                {
                    using var end = Strip(t => 13 + t * 4, 0, 4, s * 9, 24, s * 13 + 2, 48 + s * 7);
                    c.Cel(end, k, 4, 1.5f);
                }
                foreach (float tilt in new[] { -13f, 12 })
                {
                    c.Save();
                    c.RotateDegrees(tilt);
                    using var turn = Icons.RoundRect(-19, -8, 19, 8, 4);
                    c.Cel(turn, k, 4, 1.6f);
                    c.Restore();
                }
            });
            return;
        }
        At(() =>
        {
            foreach (int s in new[] { -1, 1 })
            {
                using var end = Strip(t => 9 + t * 9, s * 2, 0, s * 13 + 2, 30, s * 6 + 6, 62, s * 20 + 10, 96 + s * 8);
                c.Cel(end, k, 4, 1.5f);
                c.Ink(k.Line().Alpha(.5f), 1.4f, s * 5, 8, s * 12 + 2, 34, s * 7 + 6, 66);
            }
            foreach (int s in new[] { -1, 1 })
            {
                using var loop = Shape(0, 0, 0, 0, s * 17, -17, s * 38, -15, s * 41, 5, s * 19, 11);
                c.Cel(loop, k, 5, 1.6f);
                c.Fold(k, 5, s * 4, 0, s * 17, -3, s * 30, -2);
            }
            using var knot = Oval(0, 0, 9, 9.5f);
            c.Cel(knot, k, 4, 1.6f);
        });
    }
}
