namespace Artist.Pictures;

/// Neck, arms, hands and feet, and what the hands hold.
public class Limbs(Hero h, Body body, Robe robe)
{
    readonly SKColor skin = h.Skin, tone = Face.Tone(h.Skin), line = Face.Line(h.Skin);
    readonly float size = .84f + .2f * body.Broad;
    readonly Stance stance = body.Stance;

    public void Neck(SKCanvas c)
    {
        float w = body.Broad > 1.5f ? 30 : body.Broad > 1.2f ? 22 : body.Broad > 1.05f ? 18 : 15, low = h.Has("bare") ? 44 * body.Broad : 22 + w * .2f;
        using var neck = body.Shape(-w, 225, -w, 225, -w + 1, 262, -w - 3, 280, -low, 294, -low, 294, 0, 352, 0, 352, low, 294, low, 294, w + 3, 280, w - 1, 262, w + 2, 225,
            w + 2, 225);
        Face.Flesh(c, neck, skin, 5, 1.4f);
        c.Inside(neck, () =>
        {
            // The chin throws its shadow onto the throat.
            using var s = body.Shape(-w - 6, 220, w + 8, 220, w + 8, 262, 6, 274, -w * .6f, 266, -w - 6, 250);
            c.Fill(s, tone.Shade(.12f));
            using var left = body.Line(-30, 290, -14, 292, -5, 299);
            c.Ink(left, skin.Line().Alpha(.7f), 1.7f);
            using var right = body.Line(32, 290, 16, 292, 6, 299);
            c.Ink(right, skin.Line().Alpha(.7f), 1.7f);
        });
    }

    static SKPoint Toward(SKPoint a, SKPoint b, float length) { var d = b - a; return new(b.X + d.X / d.Length * length, b.Y + d.Y / d.Length * length); }
    SKPoint Hand(int side) { var (_, elbow, wrist) = body.Arm(side); return Toward(elbow, wrist, 13 * size); }

    /// A weapon over the shoulder lies behind head and body.
    public void Carried(SKCanvas c)
    {
        if (h.Weapon == "katana") robe.Sheath(c);
        if (stance.Hand > 0 && !stance.Both) Weapon(c);
    }

    void Weapon(SKCanvas c)
    {
        var p = Hand(stance.Hand);
        c.Save();
        c.Translate(p.X, p.Y);
        c.RotateDegrees(stance.Angle);
        c.Scale(stance.GearSize);
        c.Translate(stance.Along, 0);
        if (h.Weapon == "bow") { var pull = Hand(1); Gear.Bow(c, h.Second, h.Trim, (p.X - pull.X) / stance.GearSize, (p.Y - pull.Y) / stance.GearSize); }
        else Gear.Draw(c, h.Weapon, h.Weapon == "orb" ? h.Eye : h.Second, h.Trim);
        c.Restore();
        if (h.Weapon != "blade") return;
        p = Hand(-stance.Hand);
        c.Save();
        c.Translate(p.X, p.Y);
        c.RotateDegrees(stance.Other);
        c.Scale(stance.GearSize);
        Gear.Draw(c, h.Weapon, h.Second, h.Trim);
        c.Restore();
    }

    public void Arms(SKCanvas c)
    {
        bool lute = h.Weapon == "lute";
        if (lute) Weapon(c);
        foreach (int side in new[] { 1, -1 })
        {
            var (shoulder, elbow, wrist) = body.Arm(side);
            Shadow(c, shoulder, elbow, wrist);
            robe.Arm(c, shoulder, elbow, wrist, side);
            if (side < 0 && !lute && !stance.Both && stance.Hand < 0) Weapon(c);
            Hand(c, elbow, wrist, side);
            if (!stance.Both) Fingers(c, elbow, wrist, side);
        }
        if (!stance.Both) return;
        // Palms, then what they hold, then the fingers of both hands around it.
        Weapon(c);
        foreach (int side in new[] { 1, -1 }) { var (_, elbow, wrist) = body.Arm(side); Fingers(c, elbow, wrist, side); }
    }

    bool Grips(int side) => h.Weapon != "orb" && (side == stance.Hand || stance.Both || h.Weapon is "blade" or "bow");

    void Shadow(SKCanvas c, SKPoint shoulder, SKPoint elbow, SKPoint wrist)
    {
        float x = -Sun(c).X * 13;
        using var arm = Strip(t => 40 * size * MathF.Min(1, t * 4), shoulder.X + x, shoulder.Y + 16, elbow.X + x, elbow.Y + 12, wrist.X + x, wrist.Y + 10);
        c.Cast(arm);
    }

    void Hand(SKCanvas c, SKPoint elbow, SKPoint wrist, int side)
    {
        var p = Toward(elbow, wrist, 13 * size);
        float along = MathF.Atan2(wrist.Y - elbow.Y, wrist.X - elbow.X) * 180 / MathF.PI, raised = wrist.Y < elbow.Y ? 1 : .25f, from = robe.Covers(elbow, wrist) ? -11 : -21;
        c.Save();
        c.Translate(p.X, p.Y);
        c.Scale(size);
        if (Grips(side)) Palm(c, along, from);
        else { c.Save(); c.RotateDegrees(along); if (side > 0) c.Scale(1, -1); Open(c, raised, from); c.Restore(); }
        if (robe.Slips(elbow, wrist))
        {
            // Hand and forearm are one.
            c.RotateDegrees(along);
            using var joint = Oval(-20, 0, 7, 7.4f);
            c.Fill(joint, skin);
        }
        c.Restore();
    }

    void Palm(SKCanvas c, float along, float from)
    {
        c.Save();
        c.RotateDegrees(along);
        using var back = Shape(from, -9, from, -9, -6, -12, 8, -11, 12, 0, 8, 11, -6, 11, from, 9, from, 9);
        Face.Flesh(c, back, skin, 3.4f, 1.3f);
        c.Restore();
    }

    /// A finger is round at its end.
    static SKPath Finger(float root, float tip, params float[] xy)
    {
        using var bones = Curve(xy);
        return Strip(bones, t => (root + (tip - root) * t) * (t < .80f ? 1 : MathF.Sqrt(MathF.Max(.02f, 1 - (t - .80f) * (t - .80f) / .04f))), 12);
    }

    /// Fingers closed around what lies in the hand: one fist, parted by lines.
    void Fingers(SKCanvas c, SKPoint elbow, SKPoint wrist, int side)
    {
        if (!Grips(side)) return;
        var p = Toward(elbow, wrist, 13 * size);
        c.Save();
        c.Translate(p.X, p.Y);
        c.Scale(size);
        c.RotateDegrees(h.Weapon == "bow" && side > 0 ? 90 : h.Weapon == "blade" && side > 0 ? stance.Other : stance.Angle);
        if (stance.GearSize > 1.3f) c.Scale(1.1f, 1.2f);                                    // around a thick shaft
        var edge = new List<SKPoint> { new(-15.5f, -5) };
        for (int i = 0; i < 4; i++)
        {
            float x = -11.4f + i * 7.7f, high = 11.6f - MathF.Abs(i - 1.4f) * .8f;
            edge.AddRange([new(x - 2.4f, -high + .9f), new(x + .6f, -high), new(x + 2.8f, -high + 1)]);
        }
        edge.Add(new(15.4f, 0));
        for (int i = 3; i >= 0; i--)
        {
            float x = -11 + i * 7.4f, low = 11 - MathF.Abs(i - 1.7f) * 1.1f;
            edge.AddRange([new(x + 2.9f, low - 1.2f), new(x, low), new(x - 2.7f, low - 1.1f)]);
        }
        using var fist = Smooth(true, edge);
        Face.Flesh(c, fist, skin, 2.6f, 1.3f);
        for (int i = 0; i < 3; i++)
        {
            float x = -7.6f + i * 7.6f;
            using var between = Curve(x + .4f, -9.4f, x + 1.8f, -1, x + .2f, 9.2f);
            c.Save();
            c.Translate(1.1f, 0);
            c.Ink(between, tone, 2.6f, 0, .8f, .6f);
            c.Restore();
            c.Ink(between, line, 1.3f, .1f, .9f, .7f);
        }
        using var thumb = Finger(8.8f, 7, -15, -4, -5, -11.4f, 8, -10.4f);
        Face.Flesh(c, thumb, skin, 2, 1.3f);
        c.Restore();
    }

    /// An open hand along the forearm's direction, the fingers a little bent and more or less spread; the wrist begins at 'from'.
    void Open(SKCanvas c, float wide, float from)
    {
        float[] length = [35, 40, 37, 29], spread = [-14, -4, 4, 13];
        for (int i = 3; i >= 0; i--)
        {
            using var f = Finger(7.6f, 5.2f, 7, -7.6f + i * 5.2f, 8 + length[i] * .5f, -8.8f + i * 5.1f + spread[i] * .35f * wide,
                4 + length[i] * (.86f + .14f * wide), -6 + i * (4 + wide) + spread[i] * .5f * wide + 3);
            Face.Flesh(c, f, skin, 1.8f, 1.2f);
        }
        using var palm = Shape(from, -7.6f, from, -7.6f, -2, -11, 13, -11.6f, 18, -2, 14, 11, 0, 11.6f, from, 7.6f, from, 7.6f);
        Face.Flesh(c, palm, skin, 3.4f, 1.2f);
        using var joint = Shape(7, -10.4f, 16, -10.4f, 19.4f, 0, 14, 10, 7, 9);
        c.Fill(joint, skin);
        using var thumb = Finger(8.6f, 6, -7, -6, 6, -12 - 4 * wide, 21, -13 - 6 * wide);
        Face.Flesh(c, thumb, skin, 2, 1.2f);
    }

    /// A foot seen half from the front, its toes pointing outwards; x from the middle. It wears sock and sandal, or nothing.
    public void Foot(SKCanvas c, float x, float y, int side, SKColor sock)
    {
        bool barefoot = h.Has("bare");
        c.Save();
        c.Translate(350 + x, y);
        c.Scale((side < 0 ? -1 : .82f) * size, size);
        if (!barefoot)
        {
            using var sole = Shape(-17, 3, -17, -4, 6, -5, 36, 0, 43, 6, 38, 12, 14, 12, -12, 10);
            c.Cel(sole, Rgb("8a4a38"), 4, 1.7f);
        }
        // A long sock comes down from the leg without a seam.
        if (h.Robe == "skirt") c.ClipRect(new(-60, -34, 60, 40));
        using var foot = Shape(-13, -66, -13, -66, 13, -66, 13, -66, 13, -36, 17, -22, 30, -10, 40, -1, 37, 6, 22, 7, 4, 6, -12, 4, -16, -5, -13, -24);
        var k = barefoot ? skin : sock;
        c.Cel(foot, k, 6, 1.8f, barefoot ? tone : null);
        c.Inside(foot, () =>
        {
            c.Ink(k.Line().Alpha(.5f), 1.6f, -12, -26, -2, -20, 12, -26);                     // the instep
            using var shade = Shape(-20, 12, -20, -30, -10, -16, 4, -4, 26, 3, 44, 10);
            c.Fill(shade, (barefoot ? tone : k.Tone()).Alpha(.5f));
        });
        // The big toe stands apart, in the sock as without it.
        if (barefoot) for (int i = 0; i < 4; i++) c.Ink(skin.Line(), 1.6f, 22 + i * 4, 6 - i * .6f, 24 + i * 4, 1 - i * 1.2f);
        else
        {
            c.Ink(k.Line(), 1.8f, 28, 6, 27, -1, 24, -7);
            using var strap = Curve(-13, -5, 6, -13, 25, -4);
            c.Ink(strap, h.Trim.Line(), 7, .7f, .6f);
            c.Ink(strap, h.Trim, 4.4f, .7f, .6f);
            using var other = Curve(25, -4, 33, -6, 38, 3);
            c.Ink(other, h.Trim, 4, .8f, .6f);
        }
        c.Restore();
    }
}
