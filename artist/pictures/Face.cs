namespace Artist.Pictures;

/// Skull, skin, nose and mouth; the eyes have a file of their own.
public class Face(Build b, Turn turn, SKColor skin, SKColor eye, SKColor hair, bool bald = false)
{
    readonly SKColor line = Mix(skin.Line(), Rgb("5a2030"), .35f);
    readonly bool human = skin.Red > skin.Green && skin.Green > skin.Blue;                // others blush in their own colour
    /// The second tone of skin is warm, or people look ill.
    public static SKColor Tone(SKColor skin) => skin.Red > skin.Green && skin.Green > skin.Blue ? Mix(skin.Shade(.34f), Rgb("e87868"), .24f) : skin.Shade(.5f);

    // The head from the front and turned to the left, point by point from the far temple over the chin to the near one: x, y, share of jaw, share of cheek.
    static readonly (float X, float Y, float Jaw, float Cheek)[] Front =
    [
        (-47, -44, 0, 0), (-51, -26, 0, 0), (-51, -10, 0, 0), (-50, 4, 0, 0), (-49, 16, 0, .7f), (-44.5f, 30, .5f, 1), (-34, 44, 1, .8f), (-20, 56, .9f, .3f), (-8, 62, .4f, 0),
            (0, 63, 0, 0),
        (8, 62, .4f, 0), (20, 56, .9f, .3f), (34, 44, 1, .8f), (44.5f, 30, .5f, 1), (49, 14, 0, .7f), (50.5f, -4, 0, 0), (51, -26, 0, 0), (47, -44, 0, 0),
    ];
    static readonly (float X, float Y, float Jaw, float Cheek)[] Turned =
    [
        (-46, -44, 0, 0), (-52, -27, 0, 0), (-52.5f, -11, 0, 0), (-49, 3, 0, 0), (-51, 16, 0, 1), (-47.5f, 30, .2f, 1.1f), (-39.5f, 45, .5f, .6f), (-31, 55.5f, .5f, .2f),
            (-22.5f, 61.5f, .2f, 0),
        (-14, 63, 0, 0), (-5, 61.8f, .2f, 0), (10, 55.5f, .7f, .2f), (27, 44, 1, .5f), (38.5f, 30, .9f, .6f), (45, 13, .4f, 0), (48, -4, 0, 0), (49, -26, 0, 0), (46, -44, 0, 0),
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

    public void Skin(SKCanvas c)
    {
        foreach (int side in new[] { -1, 1 })
        {
            var e = turn.At(side * 50, 10, -6);
            if (e.X * side < 47) continue;                                                // hidden behind the cheek
            using var ear = Shape(e.X - 3 * side, -4, e.X + 6 * side, -6, e.X + 9 * side, 4, e.X + 5 * side, 16, e.X - 2 * side, 20);
            c.Cel(ear, skin, 4, 1.5f, Tone(skin));
            c.Ink(line.Alpha(.6f), 1.2f, e.X + 5 * side, 0, e.X + 2 * side, 5, e.X + 3 * side, 12);
        }
        using var o = Outline();
        c.Cel(o, skin, 7, 2.1f, Tone(skin));
        c.Inside(o, () =>
        {
            if (bald) { var q = turn.On(-10, -62); using var light = Oval(q.X, q.Y, 17, 7); c.Fill(light, skin.Light(.6f).Alpha(.7f), 3); }
            // Men have cheekbones, seen where the sun doesn't reach.
            if (b.Nose > .9f)
            {
                float s = -MathF.Sign(Sun(c).X);
                using var plane = turn.Shape(true, s * 62, 6, s * 46, 17, s * 36, 25, s * 37, 40, s * 26, 58, s * 62, 56);
                c.Fill(plane, Tone(skin));
            }
            foreach (int side in new[] { -1, 1 })
            {
                var q = turn.On(side * 31, 25);
                using var cheek = Oval(q.X, q.Y, 13, 7);
                c.Fill(cheek, human ? Rgb("ff7a70").Alpha(.30f * (1 - b.Age * .6f) * (1 - MathF.Max(0, b.Nose) * .55f)) : skin.Shade(.8f).Alpha(.25f), 4);
            }
        });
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
        using var faint = new SKPaint { Color = SKColors.White.Alpha(.42f) };
        c.SaveLayer(new SKRect(-70, -50, 70, 20), faint);
        var eyes = new Eyes(b, turn, eye, hair, line);
        foreach (int side in new[] { -1, 1 }) eyes.Brow(c, m, side);
        c.Restore();
    }

    void Blush(SKCanvas c, float much)
    {
        using var o = Outline();
        c.Inside(o, () => { foreach (int side in new[] { -1, 1 })
        {
            var q = turn.On(side * 31, 24);
            var red = human ? Rgb("ff5a58") : skin.Shade();
            using var cheek = Oval(q.X, q.Y, 13, 6.5f);
            c.Fill(cheek, red.Alpha(.3f * much), 3);
            if (much > .5f) for (int i = -1; i <= 1; i++) c.Ink(red.Alpha(.7f), 1.4f, q.X + i * 5 + 1.5f, q.Y - 3, q.X + i * 5 - 1.5f, q.Y + 3);
        } });
    }

    void Nose(SKCanvas c)
    {
        float f = b.Chin / 63, y = 27 * f, big = b.Nose;
        SKPoint P(float x, float at, float z) => turn.At(x, at, 44 + z);
        if (big > 1.6f) { Snout(c, P(0, y - 3, 9)); return; }
        SKPoint tip = P(0, y - 2, 11 + big * 2), under = P(0, y + 1.5f, 6), wing = P(4.5f + big * 1.5f, y, 3), root = P(1, 4, 2);
        using var shade = Smooth(true, [tip, tip, under, wing, wing]);
        c.Fill(shade, Tone(skin));
        c.Ink(line.Alpha(.85f), 1.7f + MathF.Max(0, big) * .5f, tip.X - .6f, tip.Y + .6f, under.X - 1, under.Y + .4f, under.X + 2.2f, under.Y + .2f);
        if (big > .5f)
        {
            using var bridge = Smooth(false, [root, P(0, y * .55f, 7), tip]);
            c.Ink(bridge, line.Alpha(.32f + big * .12f), 1.5f, 0, .9f, .8f);
            c.Ink(line.Alpha(.7f), 1.4f, wing.X - .6f, wing.Y - 3.4f, wing.X + 1, wing.Y - 1, wing.X - .8f, wing.Y + 1);
        }
        using var light = Oval(tip.X + 1, tip.Y - 3.4f, 1.1f, 1.7f);
        c.Fill(light, SKColors.White.Alpha(.65f));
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
