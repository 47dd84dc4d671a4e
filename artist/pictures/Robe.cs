namespace Artist.Pictures;

/// Clothes in figure space (700 x 900, middle at x 350). 'b' widens the body.
/// In a mirrored picture 'top' is -1, so that the same side of the robe still lies on top.
public class Robe(Hero h, float b, float top, Dice dice)
{
    float X(float side, float x) => 350 + side * x * b;

    // ---- cloth ----
    /// Folds: broad at the pull, running out into the cloth.
    static void Folds(SKCanvas c, SKPath on, SKColor k, float width, params float[][] lines) =>
        c.Inside(on, () => { foreach (var l in lines)
        {
            using var p = Curve(l);
            c.Ink(p, k.Shade(.8f).Alpha(.40f), width, .75f, 0, .12f);
            c.Ink(p, k.Line().Alpha(.7f), 1.5f, .9f, 0, .1f);
        } });

    /// A band along an edge with a fine line on both sides.
    static void Band(SKCanvas c, SKPath edge, SKColor k, float width)
    {
        using var q = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Butt, StrokeJoin = SKStrokeJoin.Round };
        q.Color = k.Line();
        q.StrokeWidth = width + 2.6f;
        c.DrawPath(edge, q);
        q.Color = k;
        q.StrokeWidth = width;
        c.DrawPath(edge, q);
        q.Color = k.Light(.5f).Alpha(.4f);
        q.StrokeWidth = width * .35f;
        c.DrawPath(edge, q);
    }

    void Pattern(SKCanvas c, SKPath on, SKColor k, float size = 12, bool hem = true)
    {
        string kind = h.Pattern; if (kind == "plain") return; var r = on.Bounds; bool loose = kind is "petals" or "stars" or "leaves" or "flames";
        c.Inside(on, () =>
        {
            float step = size * (loose ? 2.5f : kind == "clouds" ? 2.8f : 1.5f); if (kind == "scales") { size *= 1.5f; step = size * 1.5f; } int row = 0;
            for (float y = r.Top; y < r.Bottom + step; y += step * (kind == "scales" ? .34f : kind == "clouds" ? .7f : .86f),
                row++) for (float x = r.Left + row % 2 * step / 2; x < r.Right + step; x += step)
            {
                float low = (y - r.Top) / r.Height, here = hem ? loose ? low * low * 2.2f : (low - .45f) * 3 : 1; if (dice.Next() > here) continue;
                c.Save();
                c.Translate(x + (loose ? dice.Next(-6, 6) : 0), y + (loose ? dice.Next(-6, 6) : 0));
                Motif(c, kind, k, size * (loose ? dice.Next(.55f, 1.1f) : 1), dice);
                c.Restore();
            }
        });
    }
    public static void Motif(SKCanvas c, string kind, SKColor k, float s, Dice dice)
    {
        switch (kind)
        {
            case "petals": c.RotateDegrees(dice.Next(0, 72));
                for (int i = 0; i < 5; i++)
                {
                    c.RotateDegrees(72);
                    using var p = Shape(0, 0, 0, 0, s * .34f, -s * .38f, s * .2f, -s * .82f, 0, -s * .66f, 0, -s * .66f, -s * .2f, -s * .82f, -s * .34f, -s * .38f);
                    c.Fill(p, k);
                }
                using (var m = Oval(0, 0, s * .16f, s * .16f)) c.Fill(m, Rgb("f0c040"));
                break;
            case "stars":
            {
                var p = new float[16];
                for (int i = 0; i < 8; i++)
                {
                    float r = i % 2 == 0 ? s * .7f : s * .16f, a = i * MathF.PI / 4;
                    p[2 * i] = MathF.Cos(a) * r;
                    p[2 * i + 1] = MathF.Sin(a) * r;
                }
                using var q = Poly(p);
                c.Fill(q, k);
                break;
            }
            case "leaves": c.RotateDegrees(dice.Next(0, 360));
                for (int i = -2; i <= 2; i++)
                {
                    c.Save();
                    c.RotateDegrees(i * 36);
                    using var p = Shape(0, 0, 0, 0, s * .13f, -s * .4f, 0, -s * (.86f - MathF.Abs(i) * .13f), 0, -s * (.86f - MathF.Abs(i) * .13f), -s * .13f,
                        -s * .4f);
                    c.Fill(p, k);
                    c.Restore();
                }
                break;
            case "scales": for (int i = 1; i < 4; i++)
            {
                float q = s * .25f * i;
                using var p = Curve(-q * .94f, q * .34f - q * .5f, -q * .7f, -q * .72f, 0, -q, q * .7f, -q * .72f, q * .94f, q * .34f - q * .5f);
                c.Stroke(p, k.Alpha(.62f), 1.5f);
            }
                break;
            case "net": { using var p = Poly(0, -s * .66f, s * .66f, 0, 0, s * .66f, -s * .66f, 0); c.Stroke(p, k.Alpha(.55f), 1.3f); break; }
            case "clouds":
            {
                using var p = Shape(-s, s * .3f, -s, s * .3f, -s * .98f, -s * .06f, -s * .56f, -s * .08f, -s * .38f, -s * .5f, s * .16f, -s * .5f, s * .36f,
                    -s * .12f, s * .8f, -s * .16f, s, s * .3f, s, s * .3f);
                c.Fill(p, k.Alpha(.7f));
                break;
            }
            case "flames":
            {
                using var p = Shape(0, -s, s * .2f, -s * .35f, s * .5f, 0, s * .2f, s * .5f, -s * .25f, s * .5f, -s * .45f, 0, -s * .12f, -s * .3f);
                c.Fill(p, k);
                break;
            }
        }
    }

    // ---- upper body ----
    /// Crossed collars; the side to the viewer's right lies on top.
    public void Upper(SKCanvas c)
    {
        using var back = Shape(328, 244, 332, 230, 350, 226, 368, 230, 372, 244, 350, 236); c.Form(back, h.Trim.Shade(.25f), 1.4f, 4);
        foreach (float s in new[] { -top, top })
        {
            float u = s == top ? 1 : .9f;                                            // the upper side reaches further across
            using var half = Shape(X(s, 21), 240, X(s, 21), 240, X(s, 50), 252, X(s, 69), 274, X(s, 58), 320, X(s, 46), 400, X(s, 46), 400, X(-s, 36 * u), 400, X(-s,
                36 * u), 400, X(-s, 9), 348, X(s, 14), 296);
            c.Form(half, h.Main, 1.7f, 12);
            Folds(c, half, h.Main, 9, [X(s, 44), 396, X(s, 38), 350, X(s, 24), 308], [X(s, 58), 318, X(s, 40), 332, X(s, 20), 352], [X(-s, 6), 398, X(s, 10), 366,
                X(s, 28), 342]);
            using var edge = Curve(350 + s * 15, 226, 350 + s * 19, 238, X(s, 18), 256, X(s, 13), 296, X(-s, 10), 348, X(-s, 38), 400);
            Band(c, edge, Rgb("fffaf2"), 17); c.Save(); c.Translate(s * 7, 2); Band(c, edge, h.Trim, 12); c.Restore();
        }
    }

    /// A bare chest.
    public void Chest(SKCanvas c)
    {
        SKColor k = h.Skin, l = k.Line();
        using var body = Shape(X(-1, 20), 238, X(-1, 20), 238, X(-1, 50), 250, X(-1, 70), 276, X(-1, 60), 330, X(-1, 46), 402, X(-1, 46), 402, X(1, 46), 402, X(1,
            46), 402, X(1, 60), 330, X(1, 70), 276, X(1, 50), 250, X(1, 20), 238, X(1, 20), 238);
        c.Form(body, k, 1.8f, 16, .5f);
        c.Inside(body, () =>
        {
            foreach (int s in new[] { -1, 1 })
            {
                using var under = Curve(X(s, 3), 322, X(s, 24), 332, X(s, 46), 318, X(s, 56), 296);
                c.Ink(under, k.Shade(.7f).Alpha(.5f), 10, .4f, 0, .4f);
                c.Ink(under, l.Alpha(.75f), 1.9f, .6f, 0, .3f);
                c.Ink(l.Alpha(.7f), 1.8f, X(s, 6), 268, X(s, 26), 260, X(s, 46), 264);
                for (int i = 0; i < 3; i++)
                {
                    using var rib = Curve(X(s, 4), 348 + i * 17, X(s, 15), 351 + i * 17, X(s, 24), 344 + i * 17);
                    c.Ink(rib, k.Shade(.7f).Alpha(.45f), 6);
                    c.Ink(rib, l.Alpha(.6f), 1.4f);
                }
                c.Ink(l.Alpha(.5f), 1.6f, X(s, 30), 400, X(s, 34), 372, X(s, 46), 346);
            }
            c.Ink(l.Alpha(.7f), 1.8f, 350, 288, 351, 330, 350, 400);
            c.Ink(Rgb("ffd8c0").Alpha(.75f), 3, X(1, 20), 286, X(1, 30), 300, X(1, 46), 306);
        });
    }

    /// A sash with a cord.
    public void Sash(SKCanvas c, float top = 378, float bottom = 418)
    {
        using var tie = Shape(X(-1, 48), top, X(-1, 48), top, X(1, 48), top, X(1, 48), top, X(1, 51), bottom, X(1, 51), bottom, X(-1, 51), bottom, X(-1, 51),
            bottom);
        c.Form(tie, h.Second.Light(.06f), 1.7f, 8);
        c.Inside(tie, () =>
        {
            for (int i = 1; i < 4; i++) c.Ink(h.Second.Line().Alpha(.45f), 1.3f, X(-1, 54), top + i * 10, 350, top + i * 10 + 3, X(1, 54), top + i * 10 - 1);
        });
        using var cord = Curve(X(-1, 50), (top + bottom) / 2, 350, (top + bottom) / 2 + 3, X(1, 50), (top + bottom) / 2); Band(c, cord, h.Trim, 7);
    }

    public void Bow(SKCanvas c, float y)
    {
        foreach (int s in new[] { -1, 1 })
        {
            using var end = Strip(t => 11 + t * 6, 350 + s * 2, y, 350 + s * 16, y + 36, 350 + s * 9, y + 70, 350 + s * 22, y + 104);
            c.Form(end, h.Trim, 1.3f, 4);
        }
        foreach (int s in new[] { -1, 1 })
        {
            using var loop = Shape(350, y, 350, y, 350 + s * 18, y - 15, 350 + s * 40, y - 12, 350 + s * 42, y + 8, 350 + s * 20, y + 10);
            c.Form(loop, h.Trim, 1.4f, 6);
            c.Ink(h.Trim.Line().Alpha(.7f), 1.5f, 350 + s * 6, y, 350 + s * 20, y - 3, 350 + s * 32, y - 2);
        }
        using var knot = Oval(350, y, 9, 9); c.Form(knot, h.Trim, 1.4f, 5);
    }

    // ---- lower body ----
    /// Wide pleated trousers.
    public void Hakama(SKCanvas c)
    {
        SKColor k = h.Second; float wind = 14;
        using var back = Shape(X(-1, 46), 404, X(-1, 46), 404, X(1, 46), 404, X(1, 46), 404, X(1, 96), 620, X(1, 100) + wind, 790, X(1, 40), 796, X(-1, 40), 796,
            X(-1, 92) + wind, 790, X(-1, 84), 600);
        c.Form(back, k.Shade(.5f), 1.8f, 10);
        foreach (int s in new[] { -1, 1 })
        {
            using var leg = Shape(X(s, -3), 396, X(s, -3), 396, X(s, 46), 396, X(s, 46), 396, X(s, 78), 510, X(s, 104) + wind * .4f, 670, X(s, 132) + wind, 788, X(s,
                132) + wind, 788, X(s, 96) + wind, 806, X(s, 56) + wind, 800, X(s, 16) + wind, 806, X(s, 16) + wind, 806, X(s, 8), 640);
            c.Form(leg, k, 1.8f, 18, .6f); Pattern(c, leg, h.Trim.Light(.35f));
            Folds(c, leg, k, 14, [X(s, 8), 398, X(s, 20), 560, X(s, 36) + wind, 804], [X(s, 20), 398, X(s, 42), 570, X(s, 70) + wind, 804], [X(s, 32), 398, X(s, 64),
                570, X(s, 104) + wind, 800], [X(s, 43), 404, X(s, 84), 590, X(s, 124) + wind, 770]);
        }
    }

    /// A long robe that widens to the floor, open over an inner robe.
    public void Gown(SKCanvas c)
    {
        using var inner = Shape(X(-1, 44), 400, X(-1, 44), 400, X(1, 44), 400, X(1, 44), 400, X(1, 90), 700, X(1, 104), 838, X(1, 104), 838, 350, 850, X(-1, 104),
            838, X(-1, 104), 838, X(-1, 90), 700);
        c.Form(inner, h.Second, 1.8f, 14);
        Pattern(c, inner, h.Trim.Light(.4f));
        Folds(c, inner, h.Second, 14, [340, 402, 330, 600, 300, 846], [356, 402, 362, 600, 372, 848], [370, 402, 392, 620, 420, 842]);
        foreach (int s in new[] { -1, 1 })
        {
            float t = s > 0 ? 40 : 10;
            using var side = Shape(X(s, 12), 398, X(s, 12), 398, X(s, 48), 398, X(s, 48), 398, X(s, 76), 520, X(s, 112), 690, X(s, 158) + s * t, 846, X(s,
                158) + s * t, 846, X(s, 110), 862, X(s, 58), 850, X(s, 58), 850, X(s, 44), 640);
            c.Form(side, h.Main, 1.8f, 18, .6f); Pattern(c, side, h.Second);
            c.Inside(side, () =>
            {
                using var hem = Curve(X(s, 12), 398, X(s, 44), 640, X(s, 58), 850);
                Band(c, hem, h.Trim, 16);
                using var low = Curve(X(s, 50), 852, X(s, 110), 862, X(s, 158) + s * t, 846);
                Band(c, low, h.Trim, 12);
            });
            Folds(c, side, h.Main, 15, [X(s, 30), 400, X(s, 60), 600, X(s, 92), 856], [X(s, 42), 404, X(s, 84), 600, X(s, 134) + s * t * .6f, 850]);
        }
    }

    /// A short skirted coat over bound legs.
    public void Short(SKCanvas c)
    {
        foreach (int s in new[] { -1, 1 })
        {
            float f = s < 0 ? -6 : 10; SKColor k = h.Second;
            using var leg = Strip(t => (64 - 30 * t + (t is > .5f and < .8f ? 4 : 0)) * (.6f + .4f * b), X(s, 24), 440, X(s, 36) + f * .5f, 600, X(s, 44) + f, 700,
                X(s, 48) + f, 820);
            c.Form(leg, k, 1.8f, 12, .6f);
            Folds(c, leg, k, 9, [X(s, 10), 560, X(s, 34), 590, X(s, 58), 584], [X(s, 60) + f, 640, X(s, 40) + f, 650, X(s, 20), 640]);
            c.Inside(leg, () => { for (int i = 0; i < 6; i++)
            {
                using var wrap = Curve(X(s, 10), 690 + i * 20, X(s, 44) + f, 700 + i * 20, X(s, 80) + f, 682 + i * 20);
                Band(c, wrap, i % 2 == 0 ? h.Main.Light(.1f) : h.Main.Shade(.15f), 16);
            } });
        }
        using var skirt = Shape(X(-1, 46), 398, X(-1, 46), 398, X(1, 46), 398, X(1, 46), 398, X(1, 74), 500, X(1, 88), 562, X(1, 88), 562, X(1, 40), 580, X(1, 6),
            560, X(1, 6), 560, X(-1, 4), 500, X(-1, 14), 572, X(-1, 14), 572, X(-1, 54), 578, X(-1, 84), 556, X(-1, 84), 556, X(-1, 70), 480);
        c.Form(skirt, h.Main, 1.8f, 14, .6f);
        Pattern(c, skirt, h.Trim);
        Folds(c, skirt, h.Main, 12, [X(-1, 20), 400, X(-1, 34), 480, X(-1, 46), 576], [X(1, 14), 400, X(1, 30), 480, X(1, 44), 576], [X(1, 36), 400, X(1, 58), 490,
            X(1, 72), 566]);
    }

    // ---- over the robe ----
    /// An open coat hanging from the shoulders.
    public void Coat(SKCanvas c)
    {
        foreach (int s in new[] { -1, 1 })
        {
            using var side = Shape(X(s, 20), 238, X(s, 20), 238, X(s, 52), 250, X(s, 72), 276, X(s, 66), 380, X(s, 84), 500, X(s, 104), 618, X(s, 104), 618, X(s, 70),
                632, X(s, 38), 622, X(s, 38), 622, X(s, 34), 480, X(s, 36), 340);
            c.Form(side, h.Second, 1.8f, 16, .6f);
            Pattern(c, side, h.Trim);
            Folds(c, side, h.Second, 11, [X(s, 62), 300, X(s, 56), 420, X(s, 76), 628], [X(s, 48), 330, X(s, 46), 470, X(s, 56), 620]);
            using var edge = Curve(X(s, 20), 234, X(s, 36), 340, X(s, 34), 480, X(s, 38), 624); Band(c, edge, h.Trim, 13);
        }
        using var cord = Curve(X(-1, 36), 352, 350, 366, X(1, 36), 352);
        Band(c, cord, Rgb("fffaf2"), 4.5f);
        using var knot = Oval(350, 364, 8, 7);
        c.Form(knot, Rgb("fffaf2"), 1.3f, 4);
    }

    /// Laced plates on chest, hips and shoulders.
    public void Plates(SKCanvas c)
    {
        for (int i = 0; i < 4; i++) foreach (int s in new[] { -1, 1 })
        {
            float x = 28, y = 418 + i * 30;
            using var p = Shape(X(s, x - 26), y, X(s, x - 26), y, X(s, x + 24 + i * 3), y, X(s, x + 24 + i * 3), y, X(s, x + 30 + i * 4), y + 32, X(s,
                x + 30 + i * 4), y + 32, X(s, x - 28), y + 34, X(s, x - 28), y + 34);
            Plate(c, p);
        }
        using var chest = Shape(X(-1, 40), 282, X(-1, 40), 282, 350, 298, X(1, 40), 282, X(1, 40), 282, X(1, 60), 316, X(1, 52), 404, X(1, 52), 404, 350, 414, X(-1,
            52), 404, X(-1, 52), 404, X(-1, 60), 316);
        c.Form(chest, h.Second, 2, 18, .7f);
        c.Inside(chest, () => { for (int i = 0; i < 5; i++)
        {
            using var row = Curve(X(-1, 64), 318 + i * 20, 350, 328 + i * 20, X(1, 64), 318 + i * 20);
            Band(c, row, i % 2 == 0 ? h.Trim : h.Second.Light(.12f), 5);
        } });
        using var mark = Oval(350, 322, 15, 15);
        c.Form(mark, Rgb("e8b84c"), 1.6f, 5);
        c.Save();
        c.Translate(350, 322);
        Motif(c, h.Pattern == "plain" ? "petals" : h.Pattern, h.Second, 11, dice);
        c.Restore();
        foreach (int s in new[] { -1, 1 }) { using var strap = Strip(t => 15, X(s, 26), 242, X(s, 36), 262, X(s, 40), 290); c.Form(strap, h.Trim, 1.4f, 4); }
    }
    void Plate(SKCanvas c, SKPath p)
    {
        c.Form(p, h.Second, 1.7f, 8, .6f);
        c.Inside(p, () =>
        {
            var r = p.Bounds;
            for (float x = r.Left + 4; x < r.Right; x += 9) c.Ink(h.Trim, 3.4f, x, r.Top + 4, x + 1, r.Top + 15);
            using var rim = Curve(r.Left, r.Bottom - 3, r.Right, r.Bottom - 3);
            c.Stroke(rim, Rgb("d8a848"), 2.2f);
        });
    }
    public void Shoulder(SKCanvas c, int s) { for (int i = 3; i >= 0; i--)
    {
        float y = 262 + i * 24, x = 62 + i * 7;
        using var p = Shape(X(s, x - 22), y + 2, X(s, x - 22), y + 2, X(s, x + 8), y - 5, X(s, x + 30), y + 4, X(s, x + 30), y + 4, X(s, x + 36), y + 30, X(s,
            x + 36), y + 30, X(s, x - 18), y + 34, X(s, x - 18), y + 34);
        Plate(c, p);
    } }

    /// Bands wound around a bare forearm.
    public void Cuff(SKCanvas c, SKPoint e, SKPoint w)
    {
        var m = new SKPoint((e.X + w.X) / 2, (e.Y + w.Y) / 2 + 2);
        using var p = Strip(t => (42 - 5 * t) * (.55f + .45f * b) * .9f, m.X, m.Y, (m.X + w.X) / 2, (m.Y + w.Y) / 2, w.X, w.Y);
        c.Form(p, h.Main, 1.7f, 7);
        var d = w - m;
        c.Inside(p, () => { for (int i = 0; i < 5; i++)
        {
            float x = m.X + d.X * (i + .3f) / 4.4f, y = m.Y + d.Y * (i + .3f) / 4.4f;
            c.Ink(h.Main.Line().Alpha(.6f), 1.6f, x - d.Y, y + d.X, x + 3, y + 3, x + d.Y, y - d.X);
        } });
    }

    /// A sleeve from shoulder over elbow to wrist; its end hangs down by 'bag' (0: tight).
    public void Sleeve(SKCanvas c, SKPoint e, SKPoint w, SKColor k, SKColor lining, float bag)
    {
        float s = w.X < 350 ? -1 : 1; SKPoint n = new(X(s, 54), 263), o = new(X(s, 60), 288); float tight = bag > 0 ? 1 : .84f;
        using var arm = Strip(t => (t < .24f ? 2 + 46 * t / .24f : 50 - 8 * t) * (.55f + .45f * b) * tight, n.X - s * 4, n.Y - 3, o.X, o.Y, (o.X + e.X) / 2 + s * 3,
            (o.Y + e.Y) / 2, e.X, e.Y, (e.X + w.X) / 2, (e.Y + w.Y) / 2 + 3, w.X, w.Y);
        float[] elbow = [e.X + s * 22, e.Y - 8, e.X, e.Y - 2, e.X - s * 20, e.Y - 18];
        if (bag <= 0) { c.Form(arm, k, 1.8f, 12); Folds(c, arm, k, 8, elbow, [e.X + s * 20, e.Y + 8, e.X, e.Y + 10, e.X - s * 16, e.Y + 4]); return; }
        float out_ = MathF.Sign(w.X - e.X) * 10, sway = s * 16;
        using var drop = Shape(o.X + (e.X - o.X) * .5f, o.Y + (e.Y - o.Y) * .5f, e.X, e.Y - 8, w.X, w.Y - 16, w.X, w.Y - 16, w.X + out_ + sway * .3f,
            w.Y + bag * .45f, w.X + out_ + sway, w.Y + bag, w.X + out_ + sway, w.Y + bag, (w.X + e.X) / 2 + sway, (w.Y + e.Y) / 2 + bag + 16,
            e.X + sway - out_ * 1.4f, e.Y + bag * .96f, e.X + sway - out_ * 1.4f, e.Y + bag * .96f, e.X - out_ * 1.5f + sway * .3f, e.Y + bag * .42f);
        using var all = arm.And(drop);
        c.Form(all, k, 1.8f, 16, .6f); Pattern(c, all, h.Second == k ? h.Trim : h.Second, 11);
        c.Inside(all, () =>
        {
            using var rim = Curve(w.X, w.Y - 18, w.X + out_ + sway * .3f, w.Y + bag * .45f, w.X + out_ + sway, w.Y + bag + 4);
            Band(c, rim, lining, 10);
        });
        Folds(c, all, k, 11, elbow, [e.X, e.Y + 4, (e.X + w.X) / 2 + sway * .3f, e.Y + bag * .5f, (e.X + w.X) / 2 + sway, e.Y + bag * 1.05f], [(e.X + w.X) / 2,
            (e.Y + w.Y) / 2, w.X + sway * .5f - out_, w.Y + bag * .4f, w.X + sway * .9f - out_, w.Y + bag * .9f], [o.X + s * 12, o.Y + 8, o.X - s * 2, o.Y + 26,
            o.X - s * 14, o.Y + 52]);
    }
}
