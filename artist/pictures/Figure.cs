namespace Artist.Pictures;

/// The whole illustration of a hero in a field of 700 x 900.
public class Figure
{
    public const int Width = 700, Height = 900;
    const float Size = .955f;                                                            // room above the head for horns and knots
    /// The middle of the eyes.
    public static SKPoint Eyes(Hero h) => new(350 + (h.Turn > 0 ? 11 : -11), 870 - 707 * Size);
    readonly Hero h;
    readonly Build build;
    readonly Turn turn;
    readonly Dice dice;
    readonly Robe robe;
    readonly Hair hair;
    readonly Adorn adorn;
    readonly float broad, head;

    /// 'turned' shows the head more from the side than the description says.
    public Figure(Hero hero, float turned = 0)
    {
        h = hero; build = Build.All[h.Face]; turn = new(-MathF.Max(MathF.Abs(h.Turn), turned)); dice = new(h.Seed); hair = new(turn, h.HairColour, h.Hair, dice);
        (broad, head) = h.Figure switch { "man" => (1.2f, 1.22f), "giant" => (1.42f, 1.2f), "youth" => (1.1f, 1.26f), "child" => (1, 1.4f), _ => (1, 1.3f) };
        robe = new(h, broad, h.Turn > 0 ? -1 : 1, dice); adorn = new(h, turn, broad, dice);
    }

    /// Elbow and wrist of an arm to the viewer's left; the other side is mirrored.
    static readonly Dictionary<string, (SKPoint elbow, SKPoint wrist)> Arms = new()
    {
        ["out"] = (new(252, 366), new(176, 404)), ["up"] = (new(246, 372), new(186, 318)), ["hip"] = (new(236, 358), new(280, 416)), ["chest"] = (new(250, 376),
            new(322, 352)), ["down"] = (new(258, 376), new(222, 452)),
    };
    /// How each weapon is held: left arm, right arm, angle in the left hand.
    static readonly Dictionary<string, (string left, string right, float angle, float along)> Holds = new()
    {
        ["katana"] = ("out", "hip", -118, 0), ["blade"] = ("out", "up", -160, 0), ["spear"] = ("up", "hip", -94, -104), ["club"] = ("out", "hip", -112, 0),
            ["staff"] = ("up", "down", -92, -26), ["bow"] = ("out", "down", 186, 0), ["fan"] = ("up", "hip", -100, 0), ["lute"] = ("hip", "chest", -24, 0),
            ["wand"] = ("up", "hip", -80, 0), ["orb"] = ("up", "chest", -90, 0),
    };

    public void Draw(SKCanvas c, string mood)
    {
        var hold = Holds[h.Weapon];
        void AtHead(Action draw) { c.Save(); c.Translate(350, 163); c.RotateDegrees(4, 0, 60); c.Scale(head); draw(); c.Restore(); }
        // every hero is drawn looking to the left
        c.SaveLayer(); c.Translate(350, 870); c.Scale(Size); c.Translate(-350, -870); if (h.Turn > 0) { c.Translate(Width, 0); c.Scale(-1, 1); }
        // hips and shoulders lean against each other
        void Hips(Action draw) { c.Save(); c.Translate(0, 400); c.Skew(.045f, 0); c.Translate(0, -400); draw(); c.Restore(); }
        void Chest(Action draw) { c.Save(); c.RotateDegrees(-2.5f, 350, 410); draw(); c.Restore(); }
        Chest(() => { adorn.BehindBody(c); AtHead(() => hair.Back(c)); });
        Hips(() =>
        {
            if (h.Weapon == "katana")
            {
                using var sheath = Strip(t => 15 - 3 * t, 380, 398, 450, 452, 512, 520, 556, 592);
                c.Form(sheath, h.Second.Shade(.6f), 1.7f, 5);
                c.Ink(h.Trim, 9, 428, 428, 436, 436, 442, 444);
                using var tip = Oval(556, 592, 7, 7);
                c.Form(tip, Rgb("e8b84c"), 1.5f, 4);
            }
            if (h.Robe != "gown") Feet(c);
            if (h.Robe == "hakama") robe.Hakama(c); else if (h.Robe == "gown") robe.Gown(c); else robe.Short(c);
        });
        Chest(() =>
        {
            Neck(c); if (h.Has("bare")) robe.Chest(c); else robe.Upper(c);
            if (h.Has("plates")) robe.Plates(c); else { robe.Sash(c); if (!h.Has("coat")) robe.Bow(c, 400); }
            if (h.Has("coat")) robe.Coat(c);
            Arm(c, hold.right, 1); Arm(c, hold.left, -1);
            adorn.OnBody(c); AtHead(() => Head(c, mood)); adorn.Front(c);
        });
        // the eye stays with the face: warm light above, cool depth below
        using var tone = new SKPaint { BlendMode = SKBlendMode.SrcATop, Shader = Fade(0, 0, 0, Height, Rgb("fff0d8").Alpha(.10f), Rgb("fff0d8").Alpha(0),
            Rgb("3a2a6a").Alpha(.10f), Rgb("3a2a6a").Alpha(.22f)) };
        c.DrawRect(-50, -50, Width + 100, Height + 100, tone); c.Restore();
    }

    void Neck(SKCanvas c)
    {
        using var neck = Shape(334, 196, 334, 196, 336, 228, 318, 246, 318, 246, 350, 320, 350, 320, 382, 246, 382, 246, 364, 228, 366, 196, 366, 196);
        c.Form(neck, h.Skin, 1.5f, 6, .3f);
        c.Inside(neck, () =>
        {
            using var s = Shape(320, 190, 380, 190, 374, 232, 350, 246, 326, 230);
            c.Fill(s, h.Skin.Shade(.75f).Alpha(.55f), 4);
            c.Ink(h.Skin.Line().Alpha(.5f), 1.5f, 338, 262, 346, 268);
            c.Ink(h.Skin.Line().Alpha(.5f), 1.5f, 362, 262, 354, 268);
        });
    }

    void Feet(SKCanvas c)
    {
        foreach (int s in new[] { -1, 1 })
        {
            bool small = h.Robe == "short";
            float x = small ? 350 + s * 48 * broad + (s < 0 ? -6 : 10) : 362 + s * 54 * broad;
            SKColor sock = small ? h.Second.Light(.1f) : Rgb("fbf6f0");
            using var sole = Shape(x - 22, 848, x - 20, 838, x + 20, 838, x + 24, 848, x + 20, 862, x - 18, 862); c.Form(sole, Rgb("8a5a3a"), 1.6f, 4);
            using var foot = Shape(x - 12, 780, x + 12, 780, x + 16, 830, x + 19, 848, x + 4, 855, x - 16, 852, x - 18, 836); c.Form(foot, sock, 1.6f, 7);
            c.Ink(h.Second.Line(), 3.4f, x - 15, 834, x - 2, 846, x + 15, 832);
        }
    }

    void Arm(SKCanvas c, string pose, int side)
    {
        var (e, w) = Arms[pose]; if (side > 0) { e.X = 700 - e.X; w.X = 700 - w.X; }
        float k = (broad - 1) * 46 * side; e.X += k; if (pose is "out" or "up" or "down") w.X += k;
        var d = w - e; d = new(d.X / d.Length, d.Y / d.Length); var p = new SKPoint(w.X + d.X * 15, w.Y + d.Y * 15); var hold = Holds[h.Weapon];
        bool holds = side < 0 || h.Weapon == "blade"; float angle = side < 0 ? hold.angle : -30;
        void Sleeve()
        {
            if (h.Has("bare")) { robe.Sleeve(c, e, w, h.Skin, h.Skin, 0); robe.Cuff(c, e, w); }
            else robe.Sleeve(c, e, w, h.Has("coat") ? h.Second : h.Main, h.Has("coat") ? h.Trim : h.Second,
                h.Robe == "short" && !h.Has("cape") ? 0 : h.Has("plates") ? 46 : 128);
            if (h.Has("plates")) robe.Shoulder(c, side);
        }
        if (!holds) { Open(c, p, MathF.Atan2(d.Y, d.X), side); Sleeve(); return; }
        Sleeve();
        using var palm = Strip(t => 25 * (.75f + .25f * broad), p.X - d.X * 20, p.Y - d.Y * 20, p.X - d.X * 4, p.Y - d.Y * 4, p.X + d.X * 5, p.Y + d.Y * 5);
        c.Form(palm, h.Skin, 1.5f, 5, .35f);
        c.Save(); c.Translate(p.X, p.Y); c.RotateDegrees(angle);
        c.Save(); c.Translate(hold.along, 0); Gear.Draw(c, h.Weapon, h.Weapon == "orb" ? h.Eye : h.Second, h.Trim); c.Restore(); Fingers(c); c.Restore();
    }

    /// Fingers closed around a shaft that lies along the x axis.
    void Fingers(SKCanvas c)
    {
        c.Scale(.8f + .2f * broad);
        for (int i = 0; i < 4; i++)
        {
            float x = -11.5f + i * 7.4f, y = i is 0 or 3 ? 1 : 0;
            using var f = Strip(t => 8.8f - MathF.Abs(t - .5f) * 2, x - 1, -9 + y, x + .6f, -1, x, 9 - y);
            c.Form(f, h.Skin, 1.25f, 3, .35f);
        }
        using var thumb = Strip(t => 9 - 2.5f * t, -13, -8, -3, -12, 7, -9.5f); c.Form(thumb, h.Skin, 1.25f, 3, .35f);
    }

    /// A hand hanging open, along the forearm's direction.
    void Open(SKCanvas c, SKPoint p, float angle, int side)
    {
        c.Save(); c.Translate(p.X, p.Y); c.RotateRadians(angle); if (side < 0) c.Scale(1, -1); c.Scale(.8f + .2f * broad);
        for (int i = 3; i >= 0; i--)
        {
            using var f = Strip(t => 8.6f - 3 * t, 12, -8 + i * 5.6f, 28, -8 + i * 5, 42 - MathF.Abs(i - 1.4f) * 4, -2 + i * 3.6f);
            c.Form(f, h.Skin, 1.2f, 3, .3f);
        }
        using var palm = Shape(-14, -10, 2, -12, 18, -12, 24, 0, 18, 11, 0, 12, -14, 9); c.Form(palm, h.Skin, 1.3f, 5, .3f);
        using var thumb = Strip(t => 9 - 3 * t, 0, -8, 12, -17, 24, -17); c.Form(thumb, h.Skin, 1.2f, 3, .3f);
        c.Restore();
    }

    public void HairBehind(SKCanvas c) => hair.Back(c);

    /// The head around the middle of the eyes; what hangs behind the body is drawn by HairBehind.
    public void Head(SKCanvas c, string mood)
    {
        var face = new Face(build, turn, h.Skin, h.Eye, h.HairColour); using var o = face.Outline();
        adorn.BehindHead(c); face.Skin(c); hair.Shadow(c, o, h.Skin.Shade(.7f).Alpha(.45f)); face.Features(c, Mood.All[mood]);
        adorn.OnFace(c, hair, build.Chin); hair.Top(c); adorn.OnHead(c);
    }
}
