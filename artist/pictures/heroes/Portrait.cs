namespace Artist.Pictures;

/// Pictures cut from the one illustration of a hero.
public static class Portrait
{
    /// Shows the illustration so that the eyes stand at (x, y) and the head is 'size' high.
    public static void Look(SKCanvas c, Hero h, float x, float y, float size, string mood = "normal")
    {
        float k = size / 166;
        var eyes = Figure.Eyes(h);
        c.Save();
        c.Translate(x, y);
        c.Scale(k);
        c.Translate(-eyes.X, -eyes.Y);
        new Figure(h).Draw(c, mood);
        c.Restore();
    }

    /// The upper body from which icons and cards are cut.
    public static SKImage Half(Hero h, string mood = "normal") => Draw(HalfWidth, HalfHeight, c => Look(c, h, HalfWidth / 2, EyeLine, 211, mood));
    const int HalfWidth = 560, HalfHeight = 480;
    const float EyeLine = 173;

    /// Lays the upper body so that the eyes stand at (x, y).
    static void Put(SKCanvas c, SKImage half, float x, float y, float scale) =>
        c.DrawImage(half, SKRect.Create(x - HalfWidth / 2 * scale, y - EyeLine * scale, HalfWidth * scale, HalfHeight * scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));

    /// Frames of small icons by the rarity code in their names: none, then silver, gold and rainbow as around cards.
    public static readonly int[] Frames = [0, 4, 5, 6, 6];
    public static int Frame(int rarity) => Frames[Math.Clamp((rarity + 1) / 2, 1, 3)];

    /// Square icon with ground and rarity frame.
    public static void Icon(SKCanvas c, SKImage half, float s, int rarity)
    {
        using var field = Icons.RoundRect(2, 2, s - 2, s - 2, s * .09f);
        c.Inside(field, () => { c.DrawImage(Ground(rarity, s), 0, 0, SKSamplingOptions.Default, null); Put(c, half, s * .5f, s * .57f, s * .76f / 211); });
        c.DrawImage(Ground(rarity + 10, s), 0, 0, SKSamplingOptions.Default, null);
    }

    // Grounds by rarity, frames by rarity + 10: the same for all heroes.
    static readonly System.Collections.Concurrent.ConcurrentDictionary<(int, float), SKImage> Painted = new();
    static SKImage Ground(int rarity, float s) => Painted.GetOrAdd((rarity, s), _ => Draw((int)s, (int)s, c =>
    {
        if (rarity >= 10) { Icons.Frame(c, rarity - 10, s, s); return; }
        Grounds.Draw(c, rarity, s, s);
    }));

    /// Upper body on a transparent ground that fades out at its foot; ground and frame are widgets of their own.
    public static void Bust(SKCanvas c, SKImage half, float w, float height)
    {
        c.SaveLayer();
        Put(c, half, w / 2, height * .36f, height / HalfHeight);
        using var p = new SKPaint { BlendMode = SKBlendMode.DstIn, Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [White, White, White.Alpha(0)],
            [0, .84f, 1], SKShaderTileMode.Clamp) };
        c.DrawRect(0, 0, w, height, p);
        c.Restore();
    }
    static readonly SKColor White = SKColors.White;

    /// The broad cut-in of a special skill: eyes large, speed lines, brush-torn edges.
    public static void CutIn(SKCanvas c, Hero h, float w, float height, string mood = "anger")
    {
        var d = new Dice(h.Seed);
        var edge = new List<SKPoint>();
        for (int i = 0; i <= 20; i++) edge.Add(new(i * w / 20, height * .10f + d.Next(0, height * .05f) - i * height * .002f));
        for (int i = 20; i >= 0; i--) edge.Add(new(i * w / 20, height * .90f + d.Next(-height * .05f, 0)));
        using var band = Smooth(true, [edge[0], .. edge.Take(21), edge[20], edge[21], .. edge.Skip(21), edge[^1]]);
        c.Fill(band, Fade(0, 0, w, 0, h.Second.Shade(.9f), h.Second, Mix(h.Trim, h.Second, .3f), h.Second.Shade(.6f)));
        c.Inside(band, () =>
        {
            for (int i = 0; i < 70; i++)
            {
                float y = d.Next(0, height), l = d.Next(w * .2f, w * .8f), x = d.Next(-w * .2f, w);
                c.Ink((i % 2 == 0 ? White : h.Trim.Light(.5f)).Alpha(d.Next(.1f, .5f)), d.Next(1, 5), x, y, x + l / 2, y, x + l, y);
            }
            Look(c, h, w * .56f, height * .43f, height * 1.08f, mood);
        });
        c.Save(); c.Translate(0, 2); c.Stroke(band, h.Trim.Light(.4f), 4); c.Restore();
    }
}
