namespace Artist.Pictures;

/// Clothes of the upper body, sleeves and sash; Skirts.cs holds what hangs from the waist.
/// In a mirrored picture 'top' is -1, so that the same side of the robe still lies on top.
public partial class Robe(Hero h, Body body, float top, Dice dice)
{
    readonly float b = body.Broad, w = body.Waist;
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
        else { Sash(c); if (!h.Has("coat")) Bow(c); }
        if (h.Has("coat")) Coat(c);
    }

    /// The collar behind the neck.
    public void Collar(SKCanvas c)
    {
        if (h.Has("bare")) return;
        using var back = body.Line(-24, 276, -19, 259, 0, 252, 18, 256, 24, 276);
        Band(c, back, h.Trim.Shade(.3f), 10);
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
            c.Fold(body, h.Main, 11, s * 40 * w, 402, s * 32 * b, 366, s * 22 * b, 322);
            c.Fold(body, h.Main, 8, s * 52 * b, 330, s * 36 * b, 346, s * 20, 372);
            c.Fold(body, h.Main, 7, s * 24 * w, 404, s * 18, 384, s * 2, 356);
        });
        // Two collars, narrow where they come from behind the neck.
        foreach (var (k, wide, out_) in new[] { (Linen, 15f, 0f), (h.Trim, 11, 7) })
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
        c.Cel(torso, k, 12, 2, tone);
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

    /// The sash's knot sits beside the middle, its ends swing with the hips.
    void Bow(SKCanvas c)
    {
        var p = body.At(-8, 416);
        var k = h.Trim;
        void At(Action draw) { c.Save(); c.Translate(p.X, p.Y); draw(); c.Restore(); }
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

    // ---- arms ----
    /// How far a sleeve's end hangs down; 0 is a tight one.
    readonly float bag = h.Robe == "short" && !h.Has("cape") || h.Has("bare") ? 0 : h.Has("plates") ? 44 : h.Robe == "gown" ? 138 : 108;

    /// From a raised arm the sleeve slips back to the elbow.
    public bool Slips(SKPoint elbow, SKPoint wrist) => bag > 0 && wrist.Y < elbow.Y - 24;
    public bool Covers(SKPoint elbow, SKPoint wrist) => bag > 0 && !Slips(elbow, wrist);

    public void Arm(SKCanvas c, SKPoint n, SKPoint e, SKPoint w, int side)
    {
        bool coat = h.Has("coat"), plates = h.Has("plates");
        if (h.Has("bare")) { Muscles(c, n, e, w, side); return; }
        SKColor k = coat ? h.Second : h.Main, lining = coat ? h.Trim : h.Second;
        // Body and sleeve are one piece of cloth: only the armpit shows a line.
        c.Save();
        using var seam = Oval(n.X - side * 14, n.Y + 4, 16, 15);
        c.ClipPath(seam, SKClipOperation.Difference, true);
        if (Slips(e, w)) Raised(c, n, e, w, side, k, lining);
        else Sleeve(c, n, e, w, side, k, lining);
        c.Restore();
        if (plates) Shoulder(c, n, side);
    }

    /// The slipped sleeve hangs straight down.
    void Raised(SKCanvas c, SKPoint n, SKPoint e, SKPoint w, int side, SKColor k, SKColor lining)
    {
        float thick = .5f + .5f * b, ex = e.X + (w.X - e.X) * .3f, ey = e.Y + (w.Y - e.Y) * .3f, ax = n.X + (e.X - n.X) * .45f, ay = n.Y + (e.Y - n.Y) * .45f,
            lean = MathF.Atan2(w.X - e.X, e.Y - w.Y) * 180 / MathF.PI;
        using var upper = Strip(t => (t < .1f ? 42 * MathF.Sqrt(t / .1f) : 42) * thick, n.X - side * 11, n.Y - 9, n.X + (e.X - n.X) * .3f + side * 3, n.Y + (e.Y - n.Y) * .3f,
            e.X, e.Y - 4, ex, ey);
        float x = ex + side * 15 * thick, low = ey + bag * 1.15f;
        using var drop = Shape(ax, ay, x, ey + 4, x, ey + 4, x + side * 9, ey + bag * .5f, x + side * 16, low - 6, x + side * 16, low - 6, x - side * 16, low + 9, x - side * 46,
            low, x - side * 46, low, ax - side * 6, ay + bag * .6f);
        using var all = upper.And(drop);
        c.Cel(all, k, 9, 1.8f);
        c.Print(all, h.Pattern, lining == k ? h.Trim : lining, dice, 11);
        c.Inside(all, () =>
        {
            using var rim = Curve(x, ey, x + side * 9, ey + bag * .5f, x + side * 17, low + 6);
            Band(c, rim, lining, 15);
            c.Fold(k, 14, ax, ay + 26, ax + side * 8, ay + bag * .5f, ax + side * 4, low + 4);
            c.Fold(k, 13, e.X + side * 4, e.Y + 8, e.X + side * 6, e.Y + bag * .4f, e.X + side * 8, low);
            c.Fold(k, 9, n.X + side * 12, n.Y + 6, n.X + side * 8, n.Y + 26, n.X - side * 4, n.Y + 48);
        });
        c.Save();
        c.Translate(ex, ey);
        c.RotateDegrees(lean);
        using (var opening = Oval(0, 0, 20 * thick, 8)) c.Cel(opening, lining.Shade(.6f), 2, 1.7f);
        c.Restore();
        using var arm = Strip(t => (t < .06f ? 27 * MathF.Sqrt(t / .06f) : 27 - 8 * t) * thick, ex, ey + 3, (ex + w.X) / 2, (ey + w.Y) / 2, w.X, w.Y);
        c.Cel(arm, h.Skin, 5, 1.6f, Face.Tone(h.Skin));
    }

    /// A sleeve from the shoulder over the elbow to the wrist.
    void Sleeve(SKCanvas c, SKPoint n, SKPoint e, SKPoint w, int side, SKColor k, SKColor lining)
    {
        float thick = .5f + .5f * b, tight = bag > 0 ? 1 : .76f;
        using var arm = Strip(t => (t < .1f ? 42 * MathF.Sqrt(t / .1f) : 42 - 7 * t) * thick * tight, n.X - side * 11, n.Y - 9, n.X + (e.X - n.X) * .3f + side * 3,
            n.Y + (e.Y - n.Y) * .3f, e.X, e.Y, (e.X + w.X) / 2, (e.Y + w.Y) / 2, w.X, w.Y);
        if (bag <= 0)
        {
            c.Cel(arm, k, 7, 1.8f);
            c.Inside(arm, () => { for (int i = -1; i < 2; i++) c.Fold(k, 8, e.X + side * 20, e.Y + i * 13 - 6, e.X, e.Y + i * 9, e.X - side * 14, e.Y + i * 12 + 2); });
            using var cuff = Strip(t => 33 * thick * tight, e.X + (w.X - e.X) * .45f, e.Y + (w.Y - e.Y) * .45f, e.X + (w.X - e.X) * .7f, e.Y + (w.Y - e.Y) * .7f, w.X, w.Y);
            c.Cel(cuff, lining, 6, 1.7f);
            c.Inside(cuff, () => { for (int i = 0; i < 4; i++) { float t = .52f + i * .13f, x = e.X + (w.X - e.X) * t, y = e.Y + (w.Y - e.Y) * t; c.Ink(h.Trim, 2.6f, x - 20,
                y - 8, x, y, x + 20, y + 8); } });
            return;
        }
        // Everything hangs: the opening falls from the wrist, the far corner swings out a little.
        float o = (MathF.Abs(w.X - e.X) < 30 ? side : MathF.Sign(w.X - e.X)) * 9, sway = side * 13, mx = (w.X + e.X) / 2, my = (w.Y + e.Y) / 2,
            inner = e.X + sway - o * (MathF.Abs(w.X - e.X) < 30 ? 3.7f : 1.3f);
        using var drop = Shape(n.X + (e.X - n.X) * .6f, n.Y + (e.Y - n.Y) * .6f, e.X, e.Y - 8, w.X, w.Y - 15, w.X, w.Y - 15, w.X + o + sway * .2f, w.Y + bag * .45f,
            w.X + o * 1.6f + sway, w.Y + bag, w.X + o * 1.6f + sway, w.Y + bag,
            mx + sway, my + bag + 13, inner, e.Y + bag * .92f, inner, e.Y + bag * .92f, inner - sway * .4f, e.Y + bag * .42f);
        using var inside = Shape(w.X - 3, w.Y - 14, w.X - 3, w.Y - 14, w.X + o * 1.9f, w.Y + 6, w.X + o * 2.1f + sway * .5f, w.Y + bag * .5f, w.X + o * 1.6f + sway, w.Y + bag,
            w.X + o * 1.6f + sway, w.Y + bag, w.X + sway * .2f, w.Y + bag * .4f);
        c.Cel(inside, lining.Shade(.5f), 3, 1.5f);
        using var all = arm.And(drop);
        c.Cel(all, k, 9, 1.8f);
        c.Print(all, h.Pattern, lining == k ? h.Trim : lining, dice, 11);
        c.Inside(all, () =>
        {
            using var rim = Curve(w.X, w.Y - 18, w.X + o + sway * .2f, w.Y + bag * .45f, w.X + o * 1.6f + sway, w.Y + bag + 4);
            Band(c, rim, lining, 8);
            c.Fold(k, 13, e.X + side * 22, e.Y - 10, e.X, e.Y - 3, e.X - side * 18, e.Y - 20);
            c.Fold(k, 15, e.X + o * .4f, e.Y + 2, mx + sway * .4f - o, my + bag * .45f, mx + sway * .8f - o, my + bag * 1.06f);
            c.Fold(k, 12, w.X - o * 1.4f, w.Y - 4, w.X + sway * .4f - o * 1.6f, w.Y + bag * .4f, w.X + sway * .9f - o * .6f, w.Y + bag * .96f);
            c.Fold(k, 9, n.X + side * 10, n.Y + 8, n.X, n.Y + 28, n.X - side * 8, n.Y + 52);
        });
    }

    /// Bare arms with bands around the forearm.
    void Muscles(SKCanvas c, SKPoint n, SKPoint e, SKPoint w, int side)
    {
        var tone = Face.Tone(h.Skin);
        float thick = .45f + .55f * b;
        // Shoulder, upper arm and forearm swell one after the other.
        float Swell(float t, float from, float to) => t > from && t < to ? MathF.Sin((t - from) / (to - from) * MathF.PI) : 0;
        using var bones = Strip(t => (t < .1f ? 44 * MathF.Sqrt(t / .1f) : 44 - 20 * (t - .1f) + 6 * Swell(t, .08f, .5f) + 8 * Swell(t, .5f,
            .9f) - (t > .8f ? 30 * (t - .8f) : 0)) * thick,
            n.X - side * 14, n.Y - 12, n.X + side * 2, n.Y + 12, (n.X + e.X) / 2 + side * 5, (n.Y + e.Y) / 2 + 4, e.X, e.Y, (e.X + w.X) / 2, (e.Y + w.Y) / 2, w.X, w.Y);
        using var joint = Oval(e.X, e.Y, 16.5f * thick, 16.5f * thick);
        using var arm = bones.And(joint);
        c.Cel(arm, h.Skin, 8, 2, tone);
        c.Inside(arm, () =>
        {
            c.Ink(tone, 9, n.X - side * 2, n.Y + 22, n.X + side * 10, n.Y + 40, (n.X + e.X) / 2 + side * 12, (n.Y + e.Y) / 2 + 12);
            c.Ink(h.Skin.Line().Alpha(.8f), 2, n.X - side * 10, n.Y + 14, n.X + side * 6, n.Y + 34, n.X + side * 18, n.Y + 30);
            c.Ink(h.Skin.Line().Alpha(.8f), 2, e.X + side * 12, e.Y - 6, e.X, e.Y - 2, e.X - side * 10, e.Y - 12);
        });
        float x = e.X + (w.X - e.X) * .5f, y = e.Y + (w.Y - e.Y) * .5f;
        using var cuff = Strip(t => (33 - 7 * t) * thick, x, y, (x + w.X) / 2, (y + w.Y) / 2, w.X, w.Y);
        c.Cel(cuff, h.Main, 6, 1.8f);
        var d = w - e;
        float l = d.Length;
        c.Inside(cuff, () => { for (int i = 0; i < 4; i++) { float t = .5f + i * .13f, px = e.X + d.X * t, py = e.Y + d.Y * t; c.Ink(i % 2 == 0 ? h.Trim : h.Main.Line(), 2.6f,
            px - d.Y / l * 26, py + d.X / l * 26, px + 3, py + 3, px + d.Y / l * 26, py - d.X / l * 26); } });
    }
}
