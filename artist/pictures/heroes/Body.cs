namespace Artist.Pictures;

/// The bones of a figure in its field of 700 x 900: neck at 285, waist at 400, floor at 866. Clothes are drawn as if it stood straight;
/// At bends them along the stance's line.
public class Body
{
    public readonly Stance Stance;
    /// How much broader than a grown woman.
    public readonly float Broad, Waist;
    /// The scale of the head, and of the whole figure.
    public readonly float Head, Tall;
    /// Old backs are bent: so far the head comes forward and down.
    public readonly SKPoint Nod;
    public const float Floor = 866, EyeLine = 201;
    readonly (float Y, float X, float Tilt)[] spine;

    public Body(Hero h, Stance? stance = null)
    {
        Stance = stance ?? Stance.Of(h);
        (Broad, Head, Waist, Tall) = h.Figure switch
        {
            "man" => (1.36f, 1.05f, 1.28f, 1.02f), "giant" => (1.86f, 1.08f, 1.64f, 1.08f), "youth" => (1.12f, 1.13f, 1.14f, .96f), "child" => (.92f, 1.42f, 1.08f, .82f),
            _ => (1, 1.16f, 1.04f, .95f),
        };
        switch (h.Height)
        {
            case "tall": Tall += .05f; Head -= .07f; break;
            case "small": Tall -= .07f; Head += .05f; break;
            case "bent": Tall -= .08f; Nod = new(-15, 17); break;
        }
        Head *= Stance.HeadSize;
        float hips = Stance.Hips * (h.Figure is "woman" ? 1.5f : 1), lean = Stance.Lean * 1.5f, tilt = Stance.Tilt * (h.Figure is "woman" ? 1.4f : 1);
        spine = [(270, 0, -tilt * .6f), (300, 0, -tilt), (414, hips * .5f - lean * .6f, 0), (480, hips - lean, tilt), (640, hips * .5f - lean * .5f, tilt * .3f), (Floor, 0, 0)];
    }

    /// Where a point of the straight body lies; x is counted from the middle.
    public SKPoint At(float x, float y)
    {
        y = y < 305 ? y : y < 434 ? 305 + (y - 305) * 1.17f : 456 + (y - 434) * (Floor - 456) / (Floor - 434);
        int i = 1;
        while (i < spine.Length - 1 && y > spine[i].Y) i++;
        var (a, b) = (spine[i - 1], spine[i]);
        float t = Math.Clamp((y - a.Y) / (b.Y - a.Y), 0, 1);
        t = t * t * (3 - 2 * t);
        return new(350 + x + a.X + (b.X - a.X) * t, y + x * (a.Tilt + (b.Tilt - a.Tilt) * t));
    }

    SKPoint[] Points(float[] xy) => [.. Enumerable.Range(0, xy.Length / 2).Select(i => At(xy[2 * i], xy[2 * i + 1]))];
    public SKPath Shape(params float[] xy) => Smooth(true, Points(xy));
    public SKPath Line(params float[] xy) => Smooth(false, Points(xy));

    /// Shoulder, elbow and wrist of an arm: -1 the far one, 1 the near one.
    public (SKPoint Shoulder, SKPoint Elbow, SKPoint Wrist) Arm(int side)
    {
        var arm = Bones(side);
        if (!Stance.Both || side == Stance.Hand) return arm;
        // The second hand lies on the shaft that the first one holds.
        float a = Stance.Angle * MathF.PI / 180, x = MathF.Cos(a), y = MathF.Sin(a);
        SKPoint first = Palm(Bones(Stance.Hand)), off = Palm(arm) - first;
        float along = off.X * x + off.Y * y;
        return arm with { Wrist = new(arm.Wrist.X + x * along - off.X, arm.Wrist.Y + y * along - off.Y) };
    }

    SKPoint Palm((SKPoint Shoulder, SKPoint Elbow, SKPoint Wrist) arm)
    {
        SKPoint d = arm.Wrist - arm.Elbow;
        float far = 13 * (.84f + .2f * Broad) / d.Length;
        return new(arm.Wrist.X + d.X * far, arm.Wrist.Y + d.Y * far);
    }

    (SKPoint Shoulder, SKPoint Elbow, SKPoint Wrist) Bones(int side)
    {
        var r = side < 0 ? Stance.Far : Stance.Near;
        var shoulder = At(side * 51 * Broad, 305);
        // The forearm keeps its length, so that hands of the broad don't fly away.
        float out_ = 51 * (Broad - 1), lift = side * 51 * Broad * -Stance.Tilt;
        SKPoint P(float x, float y) => new(350 + side * (350 - x + out_ * MathF.Min(1, (350 - x) / 60)), y + lift * .6f);
        return (shoulder, P(r.ElbowX, r.ElbowY), P(r.WristX, r.WristY));
    }
}
