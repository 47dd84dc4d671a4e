namespace Artist.Pictures;

/// The name of the game, written with a broad pen.
public static class TitleLetters
{
    /// Strokes of the seven letters in a box 100 high; a broad pen held at an angle makes them thick and thin.
    static readonly Dictionary<char, (float width, float[][] strokes)> Letters = new()
    {
        ['T'] = (74, [[-4, 22, 8, 8, 40, 12, 70, 8, 84, 2], [42, 12, 45, 50, 40, 88, 26, 100, 14, 94]]),
        ['a'] = (58, [[48, 54, 34, 45, 16, 56, 12, 78, 24, 97, 42, 88, 50, 66], [51, 46, 49, 80, 54, 96, 64, 90]]),
        ['r'] = (45, [[4, 54, 14, 47, 15, 72, 13, 99], [14, 66, 26, 49, 38, 46, 46, 54]]),
        ['n'] = (61, [[4, 54, 14, 47, 15, 72, 13, 99], [14, 66, 28, 48, 42, 48, 46, 64, 44, 88, 52, 98, 62, 91]]),
        ['e'] = (52, [[14, 74, 36, 70, 46, 58, 36, 45, 20, 50, 11, 72, 18, 94, 36, 98, 52, 87]]),
        ['s'] = (46, [[42, 54, 30, 45, 16, 50, 18, 64, 36, 74, 40, 88, 26, 99, 8, 92]]),
        ['k'] = (62, [[6, 2, 16, -4, 16, 50, 13, 99], [46, 46, 32, 60, 15, 72], [22, 68, 36, 84, 52, 102, 72, 96]]),
    };
    public static void Lettering(SKCanvas c, string text, float size)
    {
        float k = size / 100, x = -text.Sum(t => Letters[t].width) * k / 2; using var all = new SKPathBuilder(); all.FillType = SKPathFillType.Winding;
        foreach (char ch in text)
        {
            foreach (var s in Letters[ch].strokes)
            {
                using var p = Curve(s.Select((v, i) => i % 2 == 0 ? x + v * k : (v - 50) * k).ToArray());
                using var pen = Nib(p, 15.5f * k, -.72f, 4.6f * k);
                all.AddPath(pen);
            }
            x += Letters[ch].width * k;
        }
        using var raw = all.Detach(); using var word = Round(raw.Simplify(), size * .06f); var b = word.Bounds;
        c.Save(); c.Translate(0, 7); c.Stroke(word, Rgb("2a1440").Alpha(.6f), 16, 9); c.Restore();
        c.Stroke(word, Rgb("fff6e0"), 15);
        c.Stroke(word, Rgb("7a1f34"), 7.5f);
        c.Fill(word, Fade(0, b.Top, 0, b.Bottom, Rgb("ff9a5a"), Rgb("e0403c"), Rgb("9c1c3c")));
        c.Inside(word, () =>
        {
            using var top = Shape(b.Left - 20, b.Top - 10, b.Right + 20, b.Top - 10, b.Right + 20, b.MidY + 6, b.MidX, b.MidY - 16, b.Left - 20, b.MidY + 10);
            c.Fill(top, Fade(0, b.Top, 0, b.MidY, Rgb("fff0c0").Alpha(.75f), Rgb("ffd080").Alpha(.15f)));
            c.Save();
            c.Translate(2, 3);
            c.Stroke(word, Rgb("ffe0a0").Alpha(.7f), 2.4f);
            c.Restore();
        });
    }
    /// The outline with its corners and small steps smoothed away.
    internal static SKPath Round(SKPath p, float r)
    {
        using var m = new SKPathMeasure(p, true); using var b = new SKPathBuilder(); b.FillType = p.FillType;
        do
        {
            int n = (int)(m.Length / (r * .5f));
            if (n < 8) continue;
            var q = Enumerable.Range(0, n).Select(i => m.GetPosition(m.Length * i / n)).ToArray();
            b.AddPath(Smooth(true, q.Select((v, i) => new SKPoint((q[(i + n - 1) % n].X + v.X * 2 + q[(i + 1) % n].X) / 4,
                (q[(i + n - 1) % n].Y + v.Y * 2 + q[(i + 1) % n].Y) / 4)).ToList()));
        } while (m.NextContour());
        return b.Detach();
    }
    /// The trace of a flat pen.
    static SKPath Nib(SKPath line, float width, float angle, float thin)
    {
        using var m = new SKPathMeasure(line);
        float vx = MathF.Cos(angle) * width / 2, vy = MathF.Sin(angle) * width / 2;
        int n = (int)(m.Length / 2.6f) + 2;
        using var b = new SKPathBuilder();
        b.FillType = SKPathFillType.Winding;
        SKPoint last = m.GetPosition(0);
        for (int i = 1; i <= n; i++)
        {
            var p = m.GetPosition(m.Length * i / n);
            float cross = (p.X - last.X) * vy - (p.Y - last.Y) * vx;
            SKPoint[] q = [new(last.X + vx, last.Y + vy), new(p.X + vx, p.Y + vy), new(p.X - vx, p.Y - vy), new(last.X - vx, last.Y - vy)];
            if (cross > 0) Array.Reverse(q);
            b.AddPoly(q, true);
            b.AddCircle(p.X, p.Y, thin / 2, SKPathDirection.Clockwise);
            last = p;
        }
        return b.Detach();
    }
}
