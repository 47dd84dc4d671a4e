namespace Artist.Pictures;

// One lock: a strip that swells and ends in a point, with its shade, its single hairs and the light on them.
public partial class Hair
{
    /// 'full' is where the lock is widest, 'root' how wide it begins, 'shine' where light lies on it (0: nowhere). It grows softly out of what is below it unless it is 'cut'.
    public void Lock(SKCanvas c, IReadOnlyList<SKPoint> spine, float width, SKColor k, float full = .45f, float root = .5f, float shine = 0, float outline = 1.6f, bool cut = false)
    {
        using var curve = Smooth(false, spine);
        using var m = new SKPathMeasure(curve);
        float len = m.Length;
        if (len < 2) return;
        int n = Math.Clamp((int)(len / 8), 8, 30);
        var way = new (SKPoint Place, SKPoint Side)[n + 1];
        for (int i = 0; i <= n; i++)
        {
            float t = i / (float)n, w = width / 2 * (t < full ? root + (1 - root) * MathF.Sin(t / full * MathF.PI / 2) : MathF.Pow(MathF.Max(0, MathF.Cos((t - full) / (1 - full) * MathF.PI / 2)), .85f));
            m.GetPositionAndTangent(t * len, out var p, out var d);
            way[i] = (p, new(-d.Y * w, d.X * w));
        }
        // A place by how far along the lock it is and how far to the side, -1 to 1.
        SKPoint At(float t, float s)
        {
            float f = Math.Clamp(t, 0, 1) * n;
            int i = Math.Min((int)f, n - 1);
            f -= i;
            var ((p, a), (q, b)) = (way[i], way[i + 1]);
            return new(p.X + (q.X - p.X) * f + (a.X + (b.X - a.X) * f) * s, p.Y + (q.Y - p.Y) * f + (a.Y + (b.Y - a.Y) * f) * s);
        }
        // Fine hairs, pointed at both ends, in one stroke of the brush.
        void Hairs(SKColor ink, int many, Func<int, (float From, float To, float Side, float Wide)> hair)
        {
            using var all = new SKPathBuilder();
            for (int i = 0; i < many; i++)
            {
                var (from, to, s, wide) = hair(i);
                int parts = Math.Max(7, (int)((to - from) * n));
                var edge = new SKPoint[2 * parts];
                for (int j = 0; j < parts; j++)
                {
                    float t = j / (float)parts, swell = wide * MathF.Sin(t * MathF.PI), side = s * (1 - .2f * t);
                    edge[j] = At(from + (to - from) * t, side + swell);
                    edge[^(j + 1)] = At(from + (to - from) * (t + 1f / parts), side - wide * MathF.Sin((t + 1f / parts) * MathF.PI));
                }
                all.AddPoly(edge, true);
            }
            using var path = all.Detach();
            c.Fill(path, ink);
        }

        var l = Enumerable.Range(0, n + 1).Select(i => At(i / (float)n, 1)).ToList();
        var r = Enumerable.Range(0, n + 1).Select(i => At(i / (float)n, -1)).ToList();
        using var shape = Smooth(true, [.. l, .. Enumerable.Reverse(r).Skip(1)]);
        SKPoint start = At(0, 0), end = At(1, 0);
        // Deep at first and lighter towards the tip.
        SKShader From(SKColor root, SKColor middle, SKColor tip) =>
            SKShader.CreateLinearGradient(start, end, [root.Alpha(cut ? 1 : 0), root, middle, tip], [0, .05f, .45f, 1], SKShaderTileMode.Clamp);
        c.Fill(shape, From(k.Shade(.22f), k, Mix(k, gloss, .26f)));

        // The side away from the sun lies in shade, broad at the root and running out towards the tip.
        var sun = Sun(c);
        var along = At(.5f, 0) - At(.3f, 0);
        float far = -along.Y * sun.X + along.X * sun.Y > 0 ? -1 : 1;
        using var shade = Smooth(true, [.. far > 0 ? l : r, .. Enumerable.Range(0, n).Select(i => { float t = 1 - (i + .5f) / n; return At(t, far * (.22f + .56f * t)); })]);
        var dark = k == colour ? tone : k.Shade(.40f);
        c.Fill(shade, From(dark, dark, Mix(dark, k, .3f)));
        if (width > 11) Hairs(line.Alpha(.34f), width > 24 ? 3 : 2, i => (.16f + i * .09f, .72f + i * .08f, far * (.02f + i * .30f) - far * .22f, .030f));
        if (shine > 0)
        {
            float a = shine + dice.Next(-.03f, .03f);
            Hairs(k == colour ? gloss : Mix(gloss, k, .5f), 4, i => (a - .03f - i % 2 * .05f, a + .15f - i * .02f + i % 2 * .07f, -far * (.70f - i * .26f), .085f - i * .012f));
        }
        // Lines swell towards the tip, where locks lie over each other, and are lost at the root.
        using var edges = new SKPathBuilder();
        foreach (int s in new[] { -1, 1 })
        {
            SKPoint Beside(int i, float by)
            {
                var (p, d) = ((s > 0 ? l : r)[i], way[i].Side);
                float t = i / (float)n, o = outline * MathF.Max(.02f, .72f * MathF.Sin(MathF.Min(1, MathF.Max(0, t - .04f) * 1.3f) * MathF.PI * .62f)) * by * s / MathF.Max(.4f, d.Length);
                return new(p.X + d.X * o, p.Y + d.Y * o);
            }
            var all = Enumerable.Range(0, n + 1);
            using var edge = Smooth(true, [Beside(0, .6f), .. all.Select(i => Beside(i, .6f)), Beside(n, -.5f), .. all.Select(i => Beside(n - i, -.5f)), Beside(0, -.5f)]);
            edges.AddPath(edge);
        }
        using var lines = edges.Detach();
        c.Fill(lines, line);
    }
}
