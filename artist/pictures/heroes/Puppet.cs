namespace Artist.Pictures;

/// A figure on the battlefield, looking left. Heroes are their illustration in movement, beasts are drawn by Beast.
public abstract class Puppet : IDisposable
{
    public const int W = 560, H = 600, X = W / 2, Y = H / 2 + 167;                        // the feet

    /// Each motion: frames in all, and how long a drawing is held. A blow lands in the twelfth frame.
    public static readonly Dictionary<string, (int Frames, int Hold)> Motions = new()
    {
        ["idle"] = (50, 5), ["pause"] = (1, 1), ["damage"] = (10, 2), ["death"] = (24, 3), ["run"] = (16, 4), ["backjump"] = (34, 4), ["attack"] = (20, 2), ["cast"] = (24, 4),
        ["shoot"] = (18, 3),
    };

    /// Who breathes out looks as he did when he breathed in.
    public static int Drawn(string motion, int frame) => motion == "idle" && frame is > 15 and <= 30 ? 30 - frame : frame;

    public static Puppet Of(Hero h) => Beast.Kinds.ContainsKey(h.Figure) ? new Beast(h) : new Warrior(h);

    public abstract void Draw(SKCanvas c, string motion, float frame);

    public virtual void Dispose() { }
}

/// How a fighter stands in one moment: the stance, the body's turn around the feet in degrees, steps upwards and to the right, how deep it
/// crouches, and the trace that the weapon leaves behind, in degrees.
public record Pose(Stance Stance, float Turn = 0, float Rise = 0, float Shift = 0, float Crouch = 0, float Trace = 0)
{
    public static Pose Mix(Pose a, Pose b, float t)
    {
        t = t * t * (3 - 2 * t);
        float M(float x, float y) => x + (y - x) * t;
        return new(Stance.Mix(a.Stance, b.Stance, t), M(a.Turn, b.Turn), M(a.Rise, b.Rise), M(a.Shift, b.Shift), M(a.Crouch, b.Crouch), t < .5f ? a.Trace : b.Trace);
    }
}

/// A hero or a human enemy: the illustration, with a larger head and weapon, in the poses of Moves.
public class Warrior : Puppet
{
    readonly Hero h;
    readonly Moves moves;
    readonly float size;
    readonly Heads heads = [];

    public Warrior(Hero hero)
    {
        h = hero with { Turn = -24 };
        moves = Moves.Of(h);
        // Lords look down on everybody.
        size = (h.IsHero || h.Id / 10000000 == 3 ? .29f : .33f) * h.Figure switch { "giant" => 1.08f, "man" => 1.04f, "child" => 1, "youth" => 1.02f, _ => 1 };
    }

    public override void Draw(SKCanvas c, string motion, float frame)
    {
        var p = moves.At(motion, frame);
        float low = 1 - p.Crouch;
        c.Save();
        c.Translate(X + p.Shift, Y - p.Rise);
        c.RotateDegrees(p.Turn);
        c.Scale(size, size * low);
        c.Translate(-350, -Body.Floor);
        if (p.Trace != 0) Trace(c, p);
        new Figure(h, p.Stance with { HeadSize = 1.42f / MathF.Sqrt(low), GearSize = 1.22f }, heads).Draw(c, Moves.Mood(motion, frame));
        c.Restore();
    }

    public override void Dispose() => heads.Dispose();

    // A bright crescent where the weapon has just passed.
    void Trace(SKCanvas c, Pose p)
    {
        float reach = h.Weapon switch { "katana" or "club" => 300, "spear" or "staff" => 330, "blade" => 210, _ => 170 };
        SKPoint hand = new(p.Stance.Far.WristX, p.Stance.Far.WristY);
        var points = Enumerable.Range(0, 9).Select(i =>
        {
            float a = (p.Stance.Angle + p.Trace * (1 - i / 8f)) * MathF.PI / 180;
            return new SKPoint(hand.X + MathF.Cos(a) * reach, hand.Y + MathF.Sin(a) * reach);
        }).ToArray();
        using var arc = Strip(t => 150 * t * MathF.Min(1, (1 - t) * 9), points);
        c.Fill(arc, h.Trim.Light(.5f).Alpha(.55f), 14);
        using var core = Strip(t => 80 * t * MathF.Min(1, (1 - t) * 9), points);
        c.Fill(core, SKColors.White.Alpha(.92f));
    }
}
