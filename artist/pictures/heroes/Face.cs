namespace Artist.Pictures;

/// Skull, skin, nose and mouth; the eyes have a file of their own.
public class Face(Build b, Turn turn, SKColor skin, SKColor eye, SKColor hair, bool bald = false)
{
    readonly SKColor line = Line(skin);
    readonly bool human = skin.Red > skin.Green && skin.Green > skin.Blue;                // others blush in their own colour
    public static SKColor Line(SKColor skin) => Mix(skin.Line(), Rgb("5a2030"), .35f);
    /// The second tone of skin is warm, or people look ill.
    public static SKColor Tone(SKColor skin) => skin.Red > skin.Green && skin.Green > skin.Blue ? Mix(skin.Shade(.34f), Rgb("e87868"), .24f) : skin.Shade(.5f);

    // The head from the front and turned to the left, point by point from the far temple over the chin to the near one: x, y, share of jaw, share of cheek.
    static readonly (float X, float Y, float Jaw, float Cheek)[] Front =
    [
        (-47, -44, 0, 0), (-51, -26, 0, 0), (-51, -10, 0, 0), (-49.5f, 4, 0, 0), (-47.5f, 16, 0, .7f), (-42, 30, .5f, 1), (-30.5f, 44, 1, .8f), (-16.5f, 55.5f, .9f, .3f), (-6.5f, 61.8f, .4f, 0),
            (0, 63, 0, 0),
        (6.5f, 61.8f, .4f, 0), (16.5f, 55.5f, .9f, .3f), (30.5f, 44, 1, .8f), (42, 30, .5f, 1), (47.5f, 14, 0, .7f), (50.5f, -4, 0, 0), (51, -26, 0, 0), (47, -44, 0, 0),
    ];
    static readonly (float X, float Y, float Jaw, float Cheek)[] Turned =
    [
        (-46, -44, 0, 0), (-52, -27, 0, 0), (-52, -11, 0, 0), (-49, 2, 0, 0), (-50, 15, 0, 1), (-46, 29, .2f, 1.1f), (-38, 42.5f, .5f, .6f), (-28.5f, 54, .5f, .2f),
            (-21, 61, .2f, 0),
        (-14, 63, 0, 0), (-6.5f, 61.4f, .2f, 0), (7.5f, 54, .7f, .2f), (24.5f, 42, 1, .5f), (37, 28, .9f, .6f), (44, 12, .4f, 0), (47.5f, -5, 0, 0), (49, -26, 0, 0), (46, -44, 0, 0),
    ];

    /// The outline over the chin, closed above the forehead.
    public SKPath Outline()
    {
        float t = turn.Side, long_ = b.Chin / 63;
        var p = Front.Zip(Turned, (f, q) =>
        {
            float x = f.X + (q.X - f.X) * t, y = f.Y + (q.Y - f.Y) * t, out_ = (f.Jaw + (q.Jaw - f.Jaw) * t) * b.Jaw + (f.Cheek + (q.Cheek - f.Cheek) * t) * b.Cheek;
            return new SKPoint(x + MathF.Sign(x + 14 * t) * out_, y > 4 ? 4 + (y - 4) * long_ : y);
        });
        // Under hair the skull ends early.
        return Smooth(true, bald ? [.. p, new(38, -66), new(22, -81), new(0, -87), new(-24, -81), new(-39, -66)] : [.. p, new(28, -68), new(0, -76), new(-28, -68)]);
    }

    /// Lit skin. Where light turns into shadow it glows: a narrow warm step lies between the two.
    public static void Flesh(SKCanvas c, SKPath p, SKColor skin, float depth, float width)
    {
        var (sun, shade) = (Sun(c), Tone(skin));
        c.Fill(p, shade);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        c.Translate(sun.X * depth * .74f, sun.Y * depth * .46f);
        c.Fill(p, Mix(shade, skin.Red > skin.Blue ? Mix(skin, Rgb("ff9a80"), .2f) : skin, .6f));
        c.Translate(sun.X * depth * .26f, sun.Y * depth * .16f);
        c.Fill(p, skin);
        c.Restore();
        if (width > 0) c.Stroke(p, Line(skin), width);
    }

    public void Skin(SKCanvas c)
    {
        foreach (int side in new[] { -1, 1 })
        {
            var e = turn.At(side * 50, 10, -6);
            if (e.X * side < 47) continue;                                                // hidden behind the cheek
            using var ear = Shape(e.X - 3 * side, -4, e.X + 6 * side, -6, e.X + 9 * side, 4, e.X + 5 * side, 16, e.X - 2 * side, 20);
            Flesh(c, ear, skin, 4, 1.3f);
            c.Ink(line.Alpha(.6f), 1.2f, e.X + 5 * side, 0, e.X + 2 * side, 5, e.X + 3 * side, 12);
        }
        using var o = Outline();
        var sun = Sun(c);
        var shade = Tone(skin);
        Flesh(c, o, skin, 8.4f, 0);
        c.Inside(o, () =>
        {
            var q = turn.On(0, 0);
            using (var round = Oval(q.X, -4, 80, 92)) c.Fill(round, Glow(q.X + sun.X * 16, -10, 74, skin.Light(.34f), skin.Light(.12f).Alpha(.8f), skin.Alpha(0)));
            if (bald) Soft(c, turn.On(-10, -62), 24, skin.Light(.6f).Alpha(.8f));
            // Men have cheekbones, seen where the sun doesn't reach.
            if (b.Nose > .9f)
            {
                float s = -MathF.Sign(sun.X);
                using var plane = turn.Shape(true, s * 62, 6, s * 46, 17, s * 37, 26, s * 37, 40, s * 27, 58, s * 62, 56);
                c.Fill(plane, shade.Alpha(.45f));
            }
            Cheeks(c, human ? Rgb("ff6f68").Alpha(.38f * (1 - b.Age * .6f) * (1 - MathF.Max(0, b.Nose) * .55f)) : skin.Shade(.8f).Alpha(.3f));
        });
        c.Stroke(o, line, 1.25f);
    }

    void Cheeks(SKCanvas c, SKColor k)
    {
        foreach (int side in new[] { -1, 1 }) Soft(c, turn.On(side * 31, 25), 20, k);
    }

    /// A spot without an edge, broader than high.
    static void Soft(SKCanvas c, SKPoint at, float r, SKColor k)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.Scale(1, .58f);
        using var spot = Oval(0, 0, r, r);
        c.Fill(spot, Glow(0, 0, r, k, k.WithAlpha((byte)(k.Alpha * .55f)), k.WithAlpha(0)));
        c.Restore();
    }

    public void Features(SKCanvas c, Mood m)
    {
        if (m.Blush > 0) Blush(c, m.Blush);
        Nose(c);
        new Mouth(b, turn, skin, line).Draw(c, m.Mouth);
        var eyes = new Eyes(b, turn, eye, hair, line);
        foreach (int side in new[] { -1, 1 }) { eyes.Eye(c, m, side); eyes.Brow(c, m, side); }
        if (b.Age > .6f) Wrinkles(c);
    }

    /// Brows and lashes show faintly through the fringe, so that small icons still have an expression.
    public void Through(SKCanvas c, Mood m)
    {
        using var faint = new SKPaint { Color = SKColors.White.Alpha(.34f) };
        c.SaveLayer(new SKRect(-70, -50, 70, 20), faint);
        var eyes = new Eyes(b, turn, eye, hair, line);
        foreach (int side in new[] { -1, 1 }) eyes.Brow(c, m, side);
        c.Restore();
    }

    void Blush(SKCanvas c, float much)
    {
        using var o = Outline();
        var red = human ? Rgb("ff5a58") : skin.Shade();
        c.Inside(o, () =>
        {
            Cheeks(c, red.Alpha(.17f * much));
            if (much > .5f) foreach (int side in new[] { -1, 1 }) for (int i = -1; i <= 1; i++)
            {
                var q = turn.On(side * 31, 25);
                c.Ink(red.Alpha(.42f), 1.1f, q.X + i * 4 + 1.2f, q.Y - 2.2f, q.X + i * 4 - 1.2f, q.Y + 2.2f);
            }
        });
    }

    void Nose(SKCanvas c)
    {
        float f = b.Chin / 63, y = 27 * f, big = b.Nose;
        SKPoint P(float x, float at, float z) => turn.At(x, at, 38 + z);
        if (big > 1.6f) { Snout(c, P(0, y - 3, 9)); return; }
        SKPoint tip = P(0, y - 2, 9 + big * 3), under = P(.5f, y + 1.2f, 5), wing = P(4 + big * 1.8f, y - .4f, 3), root = P(1, 4, 2);
        // Seen from the front there is but the shadow below the tip; only men have more of a nose.
        using var shade = Smooth(true, [new(tip.X - .4f, tip.Y), new(tip.X - .4f, tip.Y), under, new((under.X + wing.X) / 2, under.Y + .2f), wing, wing, new((tip.X + wing.X) / 2 + .6f, y - 1.8f)]);
        c.Fill(shade, human ? Mix(Tone(skin), Rgb("c8605a"), .34f) : Tone(skin).Shade(.12f));
        c.Ink(line.Alpha(.8f), 1.3f + MathF.Max(0, big) * .5f, tip.X - .4f, tip.Y + .4f, under.X - .6f, under.Y + .4f, under.X + 2.4f, under.Y + .1f);
        if (big > .5f)
        {
            using var bridge = Smooth(false, [root, P(0, y * .55f, 6), tip]);
            c.Ink(bridge, Tone(skin).Shade(.25f).Alpha(.5f + big * .3f), 2.2f, 0, .7f, .8f);
            c.Ink(line.Alpha(.5f), 1.2f, wing.X - .6f, wing.Y - 3.2f, wing.X + 1, wing.Y - 1, wing.X - .8f, wing.Y + .8f);
        }
        using var light = Oval(tip.X + .9f, tip.Y - 3.2f, 1, 1.9f);
        c.Fill(light, SKColors.White.Alpha(big > .5f ? .4f : .7f));
    }

    void Snout(SKCanvas c, SKPoint p)
    {
        using var nose = Shape(p.X - 5, p.Y - 14, p.X - 7, p.Y - 4, p.X - 14, p.Y + 1, p.X - 11, p.Y + 8, p.X, p.Y + 7, p.X + 11, p.Y + 8, p.X + 14, p.Y + 1, p.X + 7, p.Y - 4, p.X + 5, p.Y - 14);
        c.Fill(nose, Tone(skin).Alpha(.75f));
        using var bulb = Oval(p.X, p.Y, 7, 6.5f);
        c.Fill(bulb, skin.Light(.12f));
        foreach (int s in new[] { -1, 1 })
        {
            using var wing = Curve(p.X + s * 9, p.Y - 4, p.X + s * 14, p.Y + 2, p.X + s * 10, p.Y + 8, p.X + s * 4, p.Y + 6);
            c.Ink(wing, line, 2.2f, .4f, .4f);
            c.Ink(line.Alpha(.8f), 3, p.X + s * 9, p.Y + 5, p.X + s * 5, p.Y + 5.5f);
            c.Ink(line.Alpha(.6f), 1.8f, p.X + s * 4, p.Y - 24, p.X + s * 6, p.Y - 32, p.X + s * 4, p.Y - 38);              // the frown
        }
        c.Ink(line.Alpha(.5f), 1.6f, p.X - 6, p.Y - 17, p.X, p.Y - 15, p.X + 6, p.Y - 17);
    }

    void Wrinkles(SKCanvas c)
    {
        foreach (int s in new[] { -1, 1 })
        {
            SKPoint P(float x, float y) => turn.On(s * x, y);
            using var bag = Smooth(false, [P(b.Gap - 12, 12), P(b.Gap, 15.5f), P(b.Gap + 11, 12.5f)]);
            c.Ink(bag, line.Alpha(.55f), 1.5f);
            using var cheek = Smooth(false, [P(9, 27), P(17, 36), P(17.5f, 47)]);
            c.Ink(cheek, Tone(skin), 4, 0, 0, .4f);
            c.Ink(cheek, line.Alpha(.65f), 1.6f);
            for (int i = 0; i < 2; i++) { using var crow = Smooth(false, [P(b.Gap + 14, 4 + i * 4), P(b.Gap + 20, 3 + i * 7)]); c.Ink(crow, line.Alpha(.5f), 1.3f); }
        }
        foreach (float y in new[] { -34f, -42 }) { using var f = turn.Shape(false, -18, y, 0, y - 2, 18, y); c.Ink(f, line.Alpha(.45f), 1.4f); }
    }
}
