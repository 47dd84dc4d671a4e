namespace Artist.Pictures;

// Arms: in sleeves that hang, slip back or are tight, and bare.
public partial class Robe
{
    /// How far a sleeve's end hangs down; 0 is a tight one.
    readonly float bag = h.Robe == "short" && !h.Has("cape") || h.Has("bare") ? 0 : h.Has("plates") ? 44 : h.Robe switch { "gown" => 138, "kimono" => 166, "tied" => 58, "skirt" => 92, _ => 108 };

    /// From a raised arm the sleeve slips back to the elbow.
    public bool Slips(SKPoint elbow, SKPoint wrist) => bag > 0 && wrist.Y < elbow.Y - 24;
    public bool Covers(SKPoint elbow, SKPoint wrist) => bag > 0 && !Slips(elbow, wrist);

    public void Arm(SKCanvas c, SKPoint n, SKPoint e, SKPoint w, int side)
    {
        bool coat = h.Has("coat"), plates = h.Has("plates");
        if (h.Has("bare")) { Muscles(c, n, e, w, side); return; }
        SKColor k = coat ? h.Second : h.Main, lining = coat ? h.Trim : h.Second;
        // Body and sleeve are one piece of cloth: only the armpit shows a line.
        c.Save();
        using var seam = Oval(n.X - side * 14, n.Y + 4, 16, 15);
        c.ClipPath(seam, SKClipOperation.Difference, true);
        if (Slips(e, w)) Raised(c, n, e, w, side, k, lining);
        else Sleeve(c, n, e, w, side, k, lining);
        c.Restore();
        if (plates) Shoulder(c, n, side);
    }

    /// The slipped sleeve hangs straight down.
    void Raised(SKCanvas c, SKPoint n, SKPoint e, SKPoint w, int side, SKColor k, SKColor lining)
    {
        float thick = .5f + .5f * b, ex = e.X + (w.X - e.X) * .3f, ey = e.Y + (w.Y - e.Y) * .3f, ax = n.X + (e.X - n.X) * .45f, ay = n.Y + (e.Y - n.Y) * .45f,
            lean = MathF.Atan2(w.X - e.X, e.Y - w.Y) * 180 / MathF.PI;
        using var upper = Strip(t => (t < .1f ? 42 * MathF.Sqrt(t / .1f) : 42) * thick, n.X - side * 12, n.Y - 5, n.X + (e.X - n.X) * .3f + side * 3, n.Y + (e.Y - n.Y) * .3f,
            e.X, e.Y - 4, ex, ey);
        float x = ex + side * 15 * thick, low = ey + bag * 1.15f;
        using var drop = Shape(ax, ay, x, ey + 4, x, ey + 4, x + side * 9, ey + bag * .5f, x + side * 16, low - 6, x + side * 16, low - 6, x - side * 16, low + 9, x - side * 46,
            low, x - side * 46, low, ax - side * 6, ay + bag * .6f);
        // The opening hangs from the forearm, wide enough to look into it.
        using var mouth = Shape(ex - side * 8, ey - 9, x + side * 5, ey - 6, x + side * 22, ey + bag * .42f, x + side * 25, low - 10, x + side * 14, low - 4, x + side * 2, ey + bag * .5f);
        c.Cel(mouth, lining.Shade(.55f), 3, 1.7f);
        using var all = upper.And(drop);
        c.Cel(all, k, 9, 1.8f);
        c.Print(all, h.Pattern, lining == k ? h.Trim : lining, dice, 11);
        c.Inside(all, () =>
        {
            using var rim = Curve(x, ey, x + side * 9, ey + bag * .5f, x + side * 17, low + 6);
            Band(c, rim, lining, 15);
            c.Fold(k, 14, ax, ay + 26, ax + side * 8, ay + bag * .5f, ax + side * 4, low + 4);
            c.Fold(k, 13, e.X + side * 4, e.Y + 8, e.X + side * 6, e.Y + bag * .4f, e.X + side * 8, low);
            c.Fold(k, 9, n.X + side * 12, n.Y + 6, n.X + side * 8, n.Y + 26, n.X - side * 4, n.Y + 48);
        });
        // The forearm swells below the elbow and is slender at the wrist.
        using var arm = Strip(t => (t < .06f ? 26 * MathF.Sqrt(t / .06f) : 26 + 4 * MathF.Sin(MathF.Min(1, t * 2.2f) * 3.14f) - 10 * t) * thick, ex, ey + 3, (ex + w.X) / 2 + side * 1.5f, (ey + w.Y) / 2, w.X, w.Y);
        Face.Flesh(c, arm, h.Skin, 5, 1.4f);
        c.Save();
        c.Translate(ex, ey);
        c.RotateDegrees(lean);
        using (var lip = Curve(-21 * thick, 1, -10 * thick, 8, 0, 10, 10 * thick, 8, 21 * thick, 1)) Band(c, lip, lining, 6);
        c.Restore();
    }

    /// A sleeve from the shoulder over the elbow to the wrist.
    void Sleeve(SKCanvas c, SKPoint n, SKPoint e, SKPoint w, int side, SKColor k, SKColor lining)
    {
        float thick = .5f + .5f * b, tight = bag > 0 ? 1 : .76f;
        float Round(float t) => t < .1f ? MathF.Sqrt(t / .1f) : 1;
        if (bag <= 0)
        {
            // A sharp bend keeps its elbow.
            using var upper = Strip(t => (42 - 5 * t) * Round(t) * thick * tight, n.X - side * 12, n.Y - 5, n.X + (e.X - n.X) * .3f + side * 3, n.Y + (e.Y - n.Y) * .3f, e.X, e.Y);
            using var lower = Strip(t => (37 - 4 * t) * thick * tight, e.X, e.Y, (e.X + w.X) / 2, (e.Y + w.Y) / 2, w.X, w.Y);
            using var joint = Oval(e.X, e.Y, 18.4f * thick * tight, 18.4f * thick * tight);
            using var bones = upper.And(lower);
            using var sleeve = bones.And(joint);
            c.Cel(sleeve, k, 7, 1.8f);
            c.Inside(sleeve, () => { for (int i = -1; i < 2; i++) c.Fold(k, 8, e.X + side * 20, e.Y + i * 13 - 6, e.X, e.Y + i * 9, e.X - side * 14, e.Y + i * 12 + 2); });
            using var cuff = Strip(t => 33 * thick * tight, e.X + (w.X - e.X) * .45f, e.Y + (w.Y - e.Y) * .45f, e.X + (w.X - e.X) * .7f, e.Y + (w.Y - e.Y) * .7f, w.X, w.Y);
            c.Cel(cuff, lining, 6, 1.7f);
            c.Inside(cuff, () => { for (int i = 0; i < 4; i++) { float t = .52f + i * .13f, x = e.X + (w.X - e.X) * t, y = e.Y + (w.Y - e.Y) * t; c.Ink(h.Trim, 2.6f, x - 20,
                y - 8, x, y, x + 20, y + 8); } });
            return;
        }
        using var arm = Strip(t => (42 - (t < .1f ? 0 : 7 * t)) * Round(t) * thick, n.X - side * 12, n.Y - 5, n.X + (e.X - n.X) * .3f + side * 3,
            n.Y + (e.Y - n.Y) * .3f, e.X, e.Y, (e.X + w.X) / 2, (e.Y + w.Y) / 2, w.X, w.Y);
        // Everything hangs: the opening falls from the wrist, the far corner swings out a little.
        float o = (MathF.Abs(w.X - e.X) < 30 ? side : MathF.Sign(w.X - e.X)) * 9, sway = side * 13, mx = (w.X + e.X) / 2, my = (w.Y + e.Y) / 2,
            inner = e.X + sway - o * (MathF.Abs(w.X - e.X) < 30 ? 3.7f : 1.3f);
        using var drop = Shape(n.X + (e.X - n.X) * .6f, n.Y + (e.Y - n.Y) * .6f, e.X, e.Y - 8, w.X, w.Y - 15, w.X, w.Y - 15, w.X + o + sway * .2f, w.Y + bag * .45f,
            w.X + o * 1.6f + sway, w.Y + bag, w.X + o * 1.6f + sway, w.Y + bag,
            mx + sway, my + bag + 13, inner, e.Y + bag * .92f, inner, e.Y + bag * .92f, inner - sway * .4f, e.Y + bag * .42f);
        using var inside = Shape(w.X - 3, w.Y - 14, w.X - 3, w.Y - 14, w.X + o * 1.9f, w.Y + 6, w.X + o * 2.1f + sway * .5f, w.Y + bag * .5f, w.X + o * 1.6f + sway, w.Y + bag,
            w.X + o * 1.6f + sway, w.Y + bag, w.X + sway * .2f, w.Y + bag * .4f);
        c.Cel(inside, lining.Shade(.5f), 3, 1.5f);
        using var all = arm.And(drop);
        c.Cel(all, k, 9, 1.8f);
        c.Print(all, h.Pattern, lining == k ? h.Trim : lining, dice, 11);
        c.Inside(all, () =>
        {
            using var rim = Curve(w.X, w.Y - 18, w.X + o + sway * .2f, w.Y + bag * .45f, w.X + o * 1.6f + sway, w.Y + bag + 4);
            Band(c, rim, lining, 8);
            c.Fold(k, 13, e.X + side * 22, e.Y - 10, e.X, e.Y - 3, e.X - side * 18, e.Y - 20);
            c.Fold(k, 15, e.X + o * .4f, e.Y + 2, mx + sway * .4f - o, my + bag * .45f, mx + sway * .8f - o, my + bag * 1.06f);
            c.Fold(k, 12, w.X - o * 1.4f, w.Y - 4, w.X + sway * .4f - o * 1.6f, w.Y + bag * .4f, w.X + sway * .9f - o * .6f, w.Y + bag * .96f);
            c.Fold(k, 9, n.X + side * 10, n.Y + 8, n.X, n.Y + 28, n.X - side * 8, n.Y + 52);
        });
    }

    /// Bare arms with bands around the forearm.
    void Muscles(SKCanvas c, SKPoint n, SKPoint e, SKPoint w, int side)
    {
        var tone = Face.Tone(h.Skin);
        float thick = .45f + .55f * b;
        // Shoulder, upper arm and forearm swell one after the other; the elbow is a corner on the outside of the bend.
        float Swell(float t, float from, float to) => t > from && t < to ? MathF.Sin((t - from) / (to - from) * MathF.PI) : 0;
        SKPoint d1 = e - n, d2 = w - e, u1 = new(d1.X / d1.Length, d1.Y / d1.Length), u2 = new(d2.X / d2.Length, d2.Y / d2.Length);
        float bend = MathF.Min(1, (u2 - u1).Length);
        SKPoint tip = new(e.X + (u1.X - u2.X) * 2.4f * thick, e.Y + (u1.Y - u2.Y) * 2.4f * thick);
        using var upper = Strip(t => (t < .24f ? 44.4f * MathF.Sqrt(MathF.Max(0, 1 - (1 - t / .24f) * (1 - t / .24f))) : 45 - 16 * (t - .2f) + 7 * Swell(t, .15f, .95f)) * thick, n.X - side * 14, n.Y - 12, n.X + side * 2, n.Y + 12, (n.X + e.X) / 2 + side * 4, (n.Y + e.Y) / 2 + 3, e.X, e.Y);
        using var lower = Strip(t => (33 + 7 * Swell(t, 0, .8f) - 13 * t) * thick, e.X, e.Y, e.X + d2.X * .35f, e.Y + d2.Y * .35f, e.X + d2.X * .7f, e.Y + d2.Y * .7f, w.X, w.Y);
        using var joint = Oval(tip.X, tip.Y, 16 * thick, 16 * thick);
        using var bones = upper.And(lower);
        using var arm = bones.And(joint);
        Face.Flesh(c, arm, h.Skin, 8, 1.7f);
        c.Inside(arm, () =>
        {
            c.Ink(tone, 9, n.X - side * 2, n.Y + 22, n.X + side * 10, n.Y + 40, (n.X + e.X) / 2 + side * 12, (n.Y + e.Y) / 2 + 12);
            c.Ink(h.Skin.Line().Alpha(.8f), 2, n.X - side * 10, n.Y + 14, n.X + side * 6, n.Y + 34, n.X + side * 18, n.Y + 30);
            // The crease inside the bend, and the bone.
            SKPoint In(float far, SKPoint along, float k) => new(e.X - (u1.X - u2.X) * far * thick + along.X * k, e.Y - (u1.Y - u2.Y) * far * thick + along.Y * k);
            if (bend > .5f) { SKPoint p = In(12, u1, 0), q = In(3, u1, 0); c.Ink(tone, 8, p.X, p.Y, q.X, q.Y); c.Ink(h.Skin.Line().Alpha(.9f), 2.2f, p.X, p.Y, q.X, q.Y); }
            c.Ink(h.Skin.Line().Alpha(.5f), 1.6f, tip.X - u1.X * 7, tip.Y - u1.Y * 7, tip.X, tip.Y, tip.X + u2.X * 7, tip.Y + u2.Y * 7);
        });
        float x = e.X + (w.X - e.X) * .5f, y = e.Y + (w.Y - e.Y) * .5f;
        using var cuff = Strip(t => (33 - 7 * t) * thick, x, y, (x + w.X) / 2, (y + w.Y) / 2, w.X, w.Y);
        c.Cel(cuff, h.Main, 6, 1.8f);
        var d = w - e;
        float l = d.Length;
        c.Inside(cuff, () => { for (int i = 0; i < 4; i++) { float t = .5f + i * .13f, px = e.X + d.X * t, py = e.Y + d.Y * t; c.Ink(i % 2 == 0 ? h.Trim : h.Main.Line(), 2.6f,
            px - d.Y / l * 26, py + d.X / l * 26, px + 3, py + 3, px + d.Y / l * 26, py - d.X / l * 26); } });
    }
}
