namespace Artist.Pictures;

/// What all places are painted with: air, hills and plants, and a last touch.
public static class Landscape
{
    // ---- air ----
    internal static void Rect(SKCanvas c, SKShader s, SKBlendMode mode = SKBlendMode.SrcOver, float y0 = 0, float y1 = H)
    {
        using var p = new SKPaint { Shader = s, BlendMode = mode };
        c.DrawRect(new SKRect(0, y0, W, y1), p);
    }
    internal static void Sky(SKCanvas c, params SKColor[] top) => Rect(c, Fade(0, 0, 0, H * .72f, top));
    internal static void Dot(SKCanvas c, float x, float y, float r, SKColor k, float blur = 0)
    {
        using var p = new SKPaint { IsAntialias = true, Color = k, MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null };
        c.DrawCircle(x, y, r, p);
    }
    internal static void Shine(SKCanvas c, float x, float y, float r, SKColor k, float a)
    {
        using var p = new SKPaint { BlendMode = SKBlendMode.Plus, Shader = Glow(x, y, r, k.Alpha(a), k.Alpha(a * .35f), k.Alpha(0)) };
        c.DrawCircle(x, y, r, p);
    }

    internal static void Clouds(SKCanvas c, Dice d, int n, float y0, float y1, SKColor light, SKColor dark, float size = 1)
    {
        for (int i = 0; i < n; i++)
        {
            float x = d.Next(-80, W + 80), y = d.Next(y0, y1), w = d.Next(110, 300) * size * (.5f + .7f * (y1 - y) / (y1 - y0 + 1));
            for (int pass = 0; pass < 3; pass++) for (int j = 0; j < 15; j++)
            {
                float t = j / 14f - .5f, r = w * .15f * (1.15f - MathF.Abs(t) * 1.9f) * d.Next(.5f, 1.25f); if (r < 2) continue;
                Dot(c, x + t * w, y - r * (pass == 0 ? 0 : pass == 1 ? .55f : .95f), r * (pass == 2 ? .62f : 1),
                    (pass == 0 ? dark : light).Alpha(pass == 0 ? .22f : pass == 1 ? .26f : .5f), r * (pass == 2 ? .3f : .5f) + 1);
            }
        }
    }
    internal static void Mist(SKCanvas c, Dice d, float y, float height, SKColor k, float a, int n = 14)
    {
        using var p = new SKPaint { Color = k.Alpha(a), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, height * .35f) };
        for (int i = 0; i < n; i++)
        {
            float x = d.Next(-100, W + 100), w = d.Next(160, 420);
            c.DrawOval(x, y + d.Next(-height, height) * .4f, w, height * d.Next(.25f, .6f), p);
        }
    }

    /// A mountain chain: peaks and saddles in turn, each peak with a lit and a shaded face, fading into mist at its foot.
    internal static void Ridge(SKCanvas c, Dice d, float foot, float height, float step, SKColor k, SKColor air, float snow = 0)
    {
        var top = new List<SKPoint>();
        float x = -d.Next(20, step);
        for (int i = 0; x < W + step * 2; i++, x += step * d.Next(.5f, 1.1f)) top.Add(new(x, foot - height * (i % 2 == 0 ? d.Next(.3f, .55f) : d.Next(.6f, 1))));
        var fine = new List<SKPoint>();
        for (int i = 0; i + 1 < top.Count; i++) for (int j = 0; j < 8; j++)
        {
            float t = j / 8f;
            fine.Add(new(top[i].X + (top[i + 1].X - top[i].X) * t,
                top[i].Y + (top[i + 1].Y - top[i].Y) * (t + MathF.Sin(t * 3.14f) * (i % 2 == 0 ? -.10f : .10f)) + (j == 0 ? 0 : d.Next(-1, 1) * height * .018f)));
        }
        using var b = new SKPathBuilder();
        b.MoveTo(top[0].X, foot);
        foreach (var p in fine) b.LineTo(p);
        b.LineTo(top[^1].X, foot);
        b.Close();
        using var shape = b.Detach();
        c.Fill(shape, Fade(0, foot - height, 0, foot, k.Light(.12f), Mix(k, air, .45f), air));
        c.Inside(shape, () =>
        {
            for (int i = 1; i + 1 < top.Count; i += 2)
            {
                var p = top[i]; var q = top[i + 1]; float h = foot - p.Y, w = q.X - p.X;
                using var shade = Poly(p.X, p.Y - 9, q.X + 20, q.Y - 40, q.X + 8, foot, p.X + w * .5f, foot, p.X + w * .16f, p.Y + h * .62f, p.X + w * .34f,
                    p.Y + h * .5f, p.X - w * .04f, p.Y + h * .3f, p.X + w * .1f, p.Y + h * .2f);
                c.Fill(shade, Fade(0, p.Y, 0, foot - h * .12f, k.Shade(.5f).Alpha(.6f), k.Shade(.4f).Alpha(0)));
                for (int j = 0; j < 4; j++)
                {
                    float a = p.X + w * (.14f + j * .17f), y = p.Y + h * (.2f + j * .1f);
                    c.Ink(k.Light(.4f).Alpha(.16f), w * .09f, a, y, a + w * .1f, y + h * .16f, a + w * .13f, y + h * .4f);
                    c.Ink(k.Shade(.6f).Alpha(.14f), w * .08f, p.X - w * (.1f + j * .15f), y, p.X - w * (.16f + j * .2f), y + h * .18f, p.X - w * (.2f + j * .2f),
                        y + h * .36f);
                }
                if (snow > 0)
                {
                    float s = h * snow;
                    using var cap = Poly(p.X, p.Y - 9, p.X + s * 1.5f, p.Y + s * .5f, p.X + s * .78f, p.Y + s * .72f, p.X + s * .52f, p.Y + s * .56f, p.X + s * .3f,
                        p.Y + s * 1.02f, p.X + s * .06f, p.Y + s * .6f, p.X - s * .2f, p.Y + s * .95f, p.X - s * .4f, p.Y + s * .55f, p.X - s * .7f, p.Y + s * .8f,
                        p.X - s * 1.5f, p.Y + s * .5f);
                    c.Fill(cap, Fade(p.X - s * .3f, 0, p.X + s * .34f, 0, Rgb("ffffff").Alpha(.95f), Rgb("f4f6fc").Alpha(.95f), k.Light(.42f).Alpha(.9f)));
                }
            }
        });
    }

    // ---- plants ----
    static void Branch(SKCanvas c, Dice d, float x, float y, float a, float len, float w, int depth, SKColor bark, List<SKPoint> tips)
    {
        float ex = x + MathF.Cos(a) * len, ey = y + MathF.Sin(a) * len, bend = d.Next(-.18f, .18f) * len;
        using var p = Strip(t => w * (1 - t * .38f), x, y, (x + ex) / 2 - MathF.Sin(a) * bend, (y + ey) / 2 + MathF.Cos(a) * bend, ex, ey);
        c.Fill(p, Fade(x - w, 0, x + w, 0, bark.Light(.25f), bark, bark.Shade(.7f)));
        if (depth > 0) Dot(c, ex, ey, w * .3f, bark.Shade(.2f));
        if (depth <= 2) tips.Add(new((x + ex) / 2, (y + ey) / 2)); if (depth == 0) { tips.Add(new(ex, ey)); return; }
        int n = depth > 3 ? 2 : 3;
        for (int i = 0; i < n; i++) Branch(c, d, ex, ey, a + (i - (n - 1) / 2f) * d.Next(.5f, .85f) + d.Next(-.14f, .14f), len * d.Next(.66f, .84f), w * .62f,
            depth - 1, bark, tips);
    }

    /// A crown of puffs, each with a shaded foot and a lit top; upper puffs are painted last, so that light stands against shade.
    internal static void Crown(SKCanvas c, Dice d, List<SKPoint> tips, float r, SKColor k, SKColor glint)
    {
        foreach (var t in tips.OrderByDescending(t => t.Y))
        {
            // large puffs get more flowers, not larger ones
            float q = r * d.Next(.7f, 1.2f), dot = MathF.Min(q, 18 + q * .18f); int more = (int)MathF.Max(1, q * q / 520);
            void Puff(float dx, float dy, float spread, float size, SKColor col, float a, int n)
            {
                using var paint = new SKPaint { IsAntialias = true, Color = col.Alpha(a) };
                for (int i = 0; i < n * more; i++)
                {
                    float u = d.Next(0, 6.28f), m = MathF.Sqrt(d.Next()) * spread * q;
                    c.DrawCircle(t.X + dx * q + MathF.Cos(u) * m, t.Y + dy * q + MathF.Sin(u) * m * .72f, size * dot * d.Next(.6f, 1.2f), paint);
                }
            }
            Puff(.12f, .26f, .92f, .21f, k.Shade(.5f), .7f, 15);
            Puff(.02f, .05f, .95f, .18f, k.Shade(.16f), .9f, 19);
            Puff(-.08f, -.1f, .9f, .15f, k.Light(.12f), .95f, 22);
            Puff(-.18f, -.28f, .74f, .12f, k.Light(.45f), .95f, 22);
            Puff(-.28f, -.42f, .56f, .08f, glint, .95f, 18);
            Puff(0, 0, 1.25f, .06f, k.Light(.3f), .9f, 9);
        }
    }
    internal static void Cherry(SKCanvas c, Dice d, float x, float y, float size, SKColor k, SKColor glint, SKColor bark, SKColor? ground = null)
    {
        if (ground is { } g)
        {
            using var p = new SKPaint { Color = g.Shade(.9f).Alpha(.42f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9 * size) };
            c.DrawOval(x + 26 * size, y, 120 * size, 15 * size, p);
        }
        var tips = new List<SKPoint>();
        Branch(c, d, x, y, -1.5f + d.Next(-.16f, .16f), 74 * size, 25 * size, 4, bark, tips);
        Crown(c, d, tips.Where(_ => d.Next() > .3f).ToList(), 34 * size, k, glint);
        if (ground is { } h) for (int i = 0; i < 12; i++) c.Ink(h.Shade(d.Next(.1f, .5f)), 3 * size, x + (i * 3.6f - 22) * size, y + 5 * size,
            x + (i * 3.6f - 22) * size + d.Next(-3, 3), y - d.Next(4, 15) * size);
    }
    /// Small trees for pots, with their foot at the origin.
    public static void Blossoms(SKCanvas c, int seed, float size) => Cherry(c, new(seed), 0, 0, size, Rgb("f2a0b8"), Rgb("fff0f4"), Rgb("6a4440"));
    public static void LittlePine(SKCanvas c, int seed, float size) => Pine(c, new(seed), 0, 0, size, Rgb("4f8a50"), Rgb("7a5240"));

    internal static void Hedge(SKCanvas c, Dice d, float y, float size, SKColor k, int n = 60)
    {
        var tips = Enumerable.Range(0, n).Select(i => new SKPoint(i * (W + 60f) / n - 30 + d.Next(-8, 8), y - d.Next(0, 10) * size)).ToList();
        Crown(c, d, tips, 22 * size, k, k.Light(.5f));
    }
    /// Broad soft patches of light and shade on the ground.
    internal static void Ground(SKCanvas c, Dice d, float y0, SKColor k, SKColor far)
    {
        Rect(c, Fade(0, y0, 0, H, far, k, k.Shade(.45f)), y0: y0);
        for (int i = 0; i < 60; i++)
        {
            float t = d.Next(), y = y0 + 8 + t * t * (H - y0);
            using var p = new SKPaint { Color = (i % 2 == 0 ? k.Light(.45f) : k.Shade(.6f)).Alpha(.2f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal,
                2 + t * 8) };
            c.DrawOval(d.Next(0, W), y, 60 + t * 190, 2 + t * 11, p);
        }
    }

    /// A pine: flat pads of needles on a winding trunk.
    internal static void Pine(SKCanvas c, Dice d, float x, float y, float size, SKColor k, SKColor bark)
    {
        float lean = d.Next(-30, 30) * size, h = 200 * size; SKPoint At(float t) => new(x + lean * MathF.Sin(t * 4.2f), y - h * t);
        using var trunk = Strip(t => (20 - 14 * t) * size, x, y + 3, At(.2f).X, At(.2f).Y, At(.45f).X, At(.45f).Y, At(.7f).X, At(.7f).Y, At(.97f).X, At(.97f).Y);
        c.Fill(trunk, Fade(x - 10 * size, 0, x + 10 * size, 0, bark.Light(.25f), bark, bark.Shade(.7f)));
        for (int i = 0; i < 7; i++)
        {
            float t = .34f + i * .105f, s = i % 2 == 0 ? -1 : 1, w = (86 - i * 8) * size;
            if (i == 6) { s = 0; t = 1; }
            float px = At(t).X + s * w * .6f, py = At(t).Y - 4 * size;
            using var arm = Strip(u => (8 - 5 * u) * size, At(t - .05f).X, At(t - .05f).Y, (At(t).X + px) / 2, py + 9 * size, px, py + 3 * size);
            if (s != 0) c.Fill(arm, bark.Shade(.3f));
            for (int pass = 0; pass < 4; pass++)
            {
                var needles = new SKPoint[360];
                for (int j = 0; j < needles.Length; j += 6)
                {
                    float u = d.Next(-1, 1), q = MathF.Sqrt(1 - u * u), cx = px + u * w * .72f, cy = py - q * d.Next(0, 20) * size + (8 - pass * 5.4f) * size,
                        l = (9 + d.Next(0, 4)) * size;
                    needles[j] = needles[j + 2] = needles[j + 4] = new(cx, cy);
                    (needles[j + 1], needles[j + 3], needles[j + 5]) = (new(cx - l * .6f, cy - l * .5f), new(cx, cy - l * .8f), new(cx + l * .6f, cy - l * .5f));
                }
                var col = pass switch { 0 => k.Shade(.75f), 1 => k.Shade(.25f), 2 => k.Light(.10f), _ => Mix(k.Light(.35f), Rgb("c8d88a"), .3f) };
                using var pen = new SKPaint { IsAntialias = true, Color = col.Alpha(.9f), StrokeWidth = MathF.Max(.7f, 1.7f * size), StrokeCap = SKStrokeCap.Round,
                    Style = SKPaintStyle.Stroke };
                c.DrawPoints(SKPointMode.Lines, needles, pen);
            }
        }
        for (int i = 0; i < 8; i++) c.Ink(Rgb("6f8f4a").Shade(d.Next(.1f, .5f)), 3 * size, x + (i * 4 - 15) * size, y + 6 * size, x + (i * 4 - 15) * size,
            y - d.Next(4, 14) * size);
    }
    internal static void Grass(SKCanvas c, Dice d, float y0, float y1, int n, SKColor k)
    {
        for (int i = 0; i < n; i++)
        {
            float t = MathF.Pow(i / (float)n, .8f), y = y0 + (y1 - y0) * t, x = d.Next(0, W), s = .35f + t * 1.25f;
            var col = Mix(k.Shade(.5f), k.Light(.3f), d.Next());
            for (int j = 0; j < 4; j++) c.Ink(col.Alpha(.75f), 2.4f * s, x + j * 3 * s, y, x + j * 3 * s + d.Next(-3, 3) * s, y - 7 * s, x + (j * 3 + d.Next(-7,
                7)) * s, y - d.Next(9, 17) * s);
        }
    }
    internal static void Petals(SKCanvas c, Dice d, int n, SKColor k)
    {
        for (int i = 0; i < n; i++)
        {
            float s = d.Next(2.5f, 7.5f), x = d.Next(0, W), y = d.Next(0, H);
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(d.Next(0, 360));
            c.Scale(1, d.Next(.4f, 1));
            using var p = Shape(0, s, 0, s, s * .7f, -s * .2f, s * .2f, -s, 0, -s * .7f, -s * .2f, -s, -s * .7f, -s * .2f);
            c.Fill(p, k.Alpha(d.Next(.5f, .95f)), s > 6 ? 1.2f : 0);
            c.Restore();
        }
    }

    static readonly Lazy<SKImage> Grain = new(() => Draw(W, H, c =>
    {
        using var p = new SKPaint { Shader = SKShader.CreatePerlinNoiseFractalNoise(.012f, .05f, 4, 3),
            ColorFilter = SKColorFilter.CreateColorMatrix([.6f, .6f, .6f, 0, -.35f, .6f, .6f, .6f, 0, -.35f, .6f, .6f, .6f, 0, -.35f, 0, 0, 0, 0, 1]) };
        c.DrawRect(0, 0, W, H, p);
    }));

    /// Last touch on every background: painterly grain, darker corners.
    internal static void Finish(SKCanvas c, float dark = .34f, float grain = .06f)
    {
        using (var p = new SKPaint { BlendMode = SKBlendMode.SoftLight, Color = SKColors.White.Alpha(grain * 3) }) c.DrawImage(Grain.Value, 0, 0, SKSamplingOptions.Default, p);
        c.Save();
        c.Translate(W / 2, H * .46f);
        c.Scale(1, .56f);
        using var v = new SKPaint { Shader = Glow(0, 0, 800, SKColors.Transparent, SKColors.Transparent, Rgb("1c1030").Alpha(dark * .4f),
            Rgb("1c1030").Alpha(dark)) };
        c.DrawRect(-700, -600, 1400, 1300, v);
        c.Restore();
    }
}
