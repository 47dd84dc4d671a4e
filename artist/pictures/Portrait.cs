namespace Artist.Pictures;

/// Pictures cut from the one illustration of a hero.
public static class Portrait
{
    /// Shows the illustration so that the eyes stand at (x, y) and the head is 'size' high.
    public static void Look(SKCanvas c, Hero h, float x, float y, float size, string mood = "normal")
    {
        float k = size / 200;
        var eyes = Figure.Eyes(h);
        c.Save();
        c.Translate(x, y);
        c.Scale(k);
        c.Translate(-eyes.X, -eyes.Y);
        new Figure(h).Draw(c, mood);
        c.Restore();
    }

    /// The head that all square icons of a hero show.
    public static SKImage Face(Hero h, int size) => Draw(size, size, c => Look(c, h, size * .5f, size * .60f, size * .86f));

    /// Small square icon with ground and rarity frame.
    public static void Icon(SKCanvas c, SKImage face, int rarity)
    {
        float s = face.Width;
        using var field = Icons.RoundRect(2, 2, s - 2, s - 2, s * .09f);
        c.Inside(field, () => { c.Save(); c.Translate(s / 2, s / 2); Icons.Plate(c, rarity, s / 2); c.Restore(); c.DrawImage(face, 0, 0, SKSamplingOptions.Default, null); });
        Icons.Frame(c, rarity, s, s);
    }

    /// Upper body on a transparent ground that fades out at its foot; ground and frame are widgets of their own.
    public static void Bust(SKCanvas c, Hero h, float w, float height, string mood = "normal")
    {
        c.Save(); c.ClipRect(new(0, 0, w, height)); c.SaveLayer(); Look(c, h, w * .5f, height * .36f, height * .44f, mood);
        using var p = new SKPaint { BlendMode = SKBlendMode.DstIn, Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [White, White, White.Alpha(0)],
            [0, .84f, 1], SKShaderTileMode.Clamp) };
        c.DrawRect(0, 0, w, height, p);
        c.Restore();
        c.Restore();
    }
    static readonly SKColor White = SKColors.White;

    /// A card: ground, upper body, frame.
    public static void Card(SKCanvas c, Hero h, float w, float height, int rarity)
    {
        using var field = Icons.RoundRect(3, 3, w - 3, height - 3, w * .06f); var k = Icons.Rank[rarity];
        c.Inside(field, () =>
        {
            using var bg = Icons.RoundRect(0, 0, w, height, 0);
            c.Fill(bg, Fade(0, 0, 0, height, Mix(h.Second, White, .55f), Mix(h.Second, k, .45f), h.Second.Shade(.9f)));
            c.Save();
            c.Translate(w / 2, height * .36f);
            c.Scale(w / 118);
            using (var disc = Oval(0, 0, 47, 47)) c.Fill(disc, Mix(h.Trim, White, .4f).Alpha(.55f));
            for (int i = 0; i < 24; i++) { c.RotateDegrees(15); using var r = Poly(-2.4f, -52, 2.4f, -52, 6, -170, -6, -170); c.Fill(r, White.Alpha(.16f)); }
            c.Restore();
            Look(c, h, w * .5f, height * .37f, height * .42f);
            using var foot = new SKPaint { Shader = Fade(0, height * .72f, 0, height, Rgb("1a1030").Alpha(0), Rgb("1a1030").Alpha(.75f)) };
            c.DrawRect(0, height * .72f, w, height * .28f, foot);
        });
        Icons.Frame(c, rarity, w, height);
        for (int i = 0; i < rarity; i++)
        {
            c.Save();
            c.Translate(w / 2 + (i - (rarity - 1) / 2f) * w * .13f, height * .93f);
            using var s = Adorn.Star(w * .062f, w * .029f);
            c.Form(s, Rgb("ffd048"), w * .012f, w * .02f);
            c.Restore();
        }
    }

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
            Look(c, h, w * .56f, height * .46f, height * 1.22f, mood);
        });
        c.Save(); c.Translate(0, 2); c.Stroke(band, h.Trim.Light(.4f), 4); c.Restore();
    }
}
