namespace Artist.Pictures;

/// The whole illustration of a hero in a field of 700 x 900.
public class Figure
{
    public const int Width = 700, Height = 900;
    readonly Hero h;
    readonly Build build;
    readonly Turn turn;
    readonly Body body;
    readonly Robe robe;
    readonly Limbs limbs;
    readonly Hair hair;
    readonly Adorn adorn;
    readonly Wear wear;

    /// The middle of the face.
    public static SKPoint Eyes(Hero h)
    {
        var body = new Body(h);
        return new(350 + MathF.Sign(h.Turn) * MathF.Min(12, MathF.Abs(h.Turn) * .5f), Body.Floor - (Body.Floor - Body.EyeLine) * body.Tall);
    }

    /// 'turned' shows the head more from the side than the description says.
    public Figure(Hero hero, float turned = 0)
    {
        h = hero;
        var dice = new Dice(h.Seed);
        (build, turn, body) = (Build.All[h.Face], new(-MathF.Max(MathF.Abs(h.Turn), turned)), new(h));
        hair = new(turn, h.HairColour, h.Hair, h.Seed);
        robe = new(h, body, h.Turn > 0 ? -1 : 1, dice);
        limbs = new(h, body, robe);
        (adorn, wear) = (new(h, turn), new(h, body, dice));
    }

    public void Draw(SKCanvas c, string mood)
    {
        void AtHead(Action draw) { c.Save(); c.Translate(350, Body.EyeLine - 3); c.RotateDegrees(-body.Stance.Head, 0, 60); c.Scale(body.Head); draw(); c.Restore(); }
        c.Save();
        c.Translate(350, Body.Floor);
        c.Scale(body.Tall);
        c.Translate(-350, -Body.Floor);
        // Every hero is drawn looking to the left.
        if (h.Turn > 0) { c.Translate(Width, 0); c.Scale(-1, 1); }
        using (var rim = Shading.Rim(c, Mix(h.Trim.Light(.4f), Rgb("c8e0ff"), .5f).Alpha(.5f), 5)) c.SaveLayer(rim);
        wear.Behind(c);
        AtHead(() => hair.Back(c));
        limbs.Carried(c);
        robe.Lower(c, limbs);
        robe.Collar(c);
        limbs.Neck(c);
        robe.Upper(c);
        limbs.Arms(c);
        wear.OnBody(c);
        using (var chin = Oval(352 - Sun(c).X * 6, 278, 40, 21)) c.Cast(chin, .16f);
        AtHead(() => Head(c, mood));
        wear.Front(c);
        // The eye stays with the face: warm light above, cool depth below.
        using var tone = new SKPaint { BlendMode = SKBlendMode.SrcATop, Shader = Fade(0, 0, 0, Height, Rgb("fff0d8").Alpha(.08f), Rgb("fff0d8").Alpha(0),
            Rgb("3a2a6a").Alpha(.12f), Rgb("3a2a6a").Alpha(.28f)) };
        c.DrawRect(-200, -150, Width + 400, Height + 300, tone);
        c.Restore();
        c.Restore();
    }

    public void HairBehind(SKCanvas c) => hair.Back(c);

    /// The head around the middle of the eyes; what hangs behind the body is drawn by HairBehind.
    public void Head(SKCanvas c, string mood)
    {
        var face = new Face(build, turn, h.Skin, h.Eye, h.HairColour);
        using var outline = face.Outline();
        adorn.BehindHead(c);
        face.Skin(c);
        hair.Shadow(c, outline, Face.Tone(h.Skin));
        face.Features(c, Mood.All[mood]);
        adorn.OnFace(c, hair, build.Chin);
        hair.Top(c);
        face.Through(c, Mood.All[mood]);
        adorn.OnHead(c);
    }
}
