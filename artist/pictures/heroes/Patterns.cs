namespace Artist.Pictures;

/// What is printed and woven on cloth.
public static class Patterns
{
    /// Strews a pattern over a piece of cloth, towards the hem denser.
    public static void Print(this SKCanvas c, SKPath on, string kind, SKColor k, Dice dice, float size = 12)
    {
        // On the small figures of a battle it would only be noise.
        if (MathF.Abs(c.TotalMatrix.ScaleY) + MathF.Abs(c.TotalMatrix.SkewY) < .4f) return;
        if (kind == "plain") return;
        var r = on.Bounds;
        bool loose = kind is "petals" or "stars" or "leaves" or "flames";
        if (kind == "scales") size *= 1.5f;
        float step = size * (loose ? 2.7f : kind == "clouds" ? 2.9f : 1.5f), down = kind == "scales" ? .34f : kind == "clouds" ? .7f : .86f;
        c.Inside(on, () =>
        {
            int row = 0;
            for (float y = r.Top; y < r.Bottom + step; y += step * down, row++)
                for (float x = r.Left + row % 2 * step / 2; x < r.Right + step; x += step)
                {
                    float low = (y - r.Top) / r.Height;
                    if (dice.Next() > (loose ? low * low * 2 : (low - .55f) * 3.4f)) continue;
                    c.Save();
                    c.Translate(x + (loose ? dice.Next(-6, 6) : 0), y + (loose ? dice.Next(-6, 6) : 0));
                    Motif(c, kind, k, size * (loose ? dice.Next(.55f, 1.15f) : 1), dice);
                    c.Restore();
                }
        });
    }

    public static void Motif(SKCanvas c, string kind, SKColor k, float s, Dice dice)
    {
        switch (kind)
        {
            case "petals":
                c.RotateDegrees(dice.Next(0, 72));
                for (int i = 0; i < 5; i++)
                {
                    c.RotateDegrees(72);
                    using var p = Shape(0, 0, 0, 0, s * .34f, -s * .38f, s * .2f, -s * .82f, 0, -s * .66f, 0, -s * .66f, -s * .2f, -s * .82f, -s * .34f, -s * .38f);
                    c.Fill(p, k);
                }
                using (var m = Oval(0, 0, s * .16f, s * .16f)) c.Fill(m, Rgb("f0c040"));
                break;
            case "stars": { using var p = Adorn.Star(s * .7f, s * .16f, 4); c.Fill(p, k); break; }
            case "leaves":
                c.RotateDegrees(dice.Next(0, 360));
                for (int i = -2; i <= 2; i++)
                {
                    float tip = -s * (.86f - MathF.Abs(i) * .13f);
                    c.Save();
                    c.RotateDegrees(i * 36);
                    using var p = Shape(0, 0, 0, 0, s * .13f, -s * .4f, 0, tip, 0, tip, -s * .13f, -s * .4f);
                    c.Fill(p, k);
                    c.Restore();
                }
                break;
            case "scales":
                for (int i = 1; i < 4; i++)
                {
                    float q = s * .25f * i;
                    using var p = Curve(-q * .94f, -q * .16f, -q * .7f, -q * .72f, 0, -q, q * .7f, -q * .72f, q * .94f, -q * .16f);
                    c.Stroke(p, k.Alpha(.62f), 1.5f);
                }
                break;
            case "net": { using var p = Poly(0, -s * .66f, s * .66f, 0, 0, s * .66f, -s * .66f, 0); c.Stroke(p, k.Alpha(.55f), 1.3f); break; }
            case "clouds":
            {
                using var p = Shape(-s, s * .3f, -s, s * .3f, -s * .98f, -s * .06f, -s * .56f, -s * .08f, -s * .38f, -s * .5f, s * .16f, -s * .5f, s * .36f, -s * .12f, s * .8f,
                    -s * .16f, s, s * .3f, s, s * .3f);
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
}
