using System.Collections.Concurrent;
namespace Artist.Pictures;

/// The heads of one hero by their moods, and the hair behind them.
public sealed class Heads : ConcurrentDictionary<string, Lazy<(SKImage Picture, SKRectI Seen)>>, IDisposable
{
    public void Dispose() { foreach (var head in Values) head.Value.Picture.Dispose(); }
}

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
        if (Beast.Kinds.ContainsKey(h.Figure)) return Beast.Eyes(h);
        var body = new Body(h);
        return new(350 + MathF.Sign(h.Turn) * (MathF.Min(12, MathF.Abs(h.Turn) * .5f) - body.Nod.X * body.Tall), Body.Floor - (Body.Floor - Body.EyeLine - body.Nod.Y) * body.Tall);
    }

    readonly Heads? heads;

    /// Another stance than that of the description shows the hero in battle. Whoever draws many of them keeps the heads, small ones.
    public Figure(Hero hero, Stance? stance = null, Heads? heads = null)
    {
        (h, this.heads) = (hero, heads);
        var dice = new Dice(h.Seed);
        (build, turn, body) = (Build.Of(h), new(-MathF.Abs(h.Turn)), new(h, stance));
        hair = new(turn, h.HairColour, h.Hair, h.Seed);
        robe = new(h, body, h.Turn > 0 ? -1 : 1, dice);
        limbs = new(h, body, robe);
        (adorn, wear) = (new(h, turn), new(h, body, dice));
    }

    public void Draw(SKCanvas c, string mood)
    {
        if (Beast.Kinds.ContainsKey(h.Figure)) { Beast.Illustrate(c, h, mood); return; }
        void AtHead(Action draw) { c.Save(); c.Translate(350 + body.Nod.X, Body.EyeLine - 3 + body.Nod.Y); c.RotateDegrees(-body.Stance.Head, 0, 60); c.Scale(body.Head); draw(); c.Restore(); }
        c.Save();
        c.Translate(350, Body.Floor);
        c.Scale(body.Tall);
        c.Translate(-350, -Body.Floor);
        // Every hero is drawn looking to the left.
        if (h.Turn > 0) { c.Translate(Width, 0); c.Scale(-1, 1); }
        if (heads != null) c.SaveLayer(new SKRect(-440, -340, 1140, Height + 40), null);
        else { using var rim = Shading.Rim(c, Mix(h.Trim.Light(.4f), Rgb("c8e0ff"), .5f).Alpha(.38f), 3.6f); c.SaveLayer(rim); }
        wear.Behind(c);
        AtHead(() => Kept(c, "hair", hair.Back));
        limbs.Carried(c);
        robe.BackBow(c);
        robe.Lower(c, limbs);
        robe.Collar(c);
        limbs.Neck(c);
        robe.Upper(c);
        limbs.Arms(c);
        wear.OnBody(c);
        // The head's shadow on collar and chest.
        c.Save();
        c.Translate(352 + body.Nod.X - Sun(c).X * 6, 276 + body.Nod.Y);
        c.Scale(1, .62f);
        using (var below = Oval(0, 0, 52, 52)) c.Fill(below, Glow(0, 0, 52, Rgb("3c1650").Alpha(.34f), Rgb("3c1650").Alpha(.22f), Rgb("3c1650").Alpha(0)), SKBlendMode.SrcATop);
        c.Restore();
        AtHead(() => Kept(c, mood, to => Head(to, mood)));
        wear.Front(c);
        // The eye stays with the face: warm light above, cool depth below.
        using var tone = new SKPaint { BlendMode = SKBlendMode.SrcATop, Shader = Fade(0, 0, 0, Height, Rgb("fff0d8").Alpha(.08f), Rgb("fff0d8").Alpha(0),
            Rgb("3a2a6a").Alpha(.12f), Rgb("3a2a6a").Alpha(.28f)) };
        c.DrawRect(-200, -150, Width + 400, Height + 300, tone);
        c.Restore();
        c.Restore();
    }

    void Kept(SKCanvas c, string name, Action<SKCanvas> draw)
    {
        const int Side = 900, Middle = 380;
        if (heads == null) { draw(c); return; }
        var (picture, seen) = heads.GetOrAdd(name, _ => new(() =>
        {
            var head = Brush.Draw(Side, Side, to => { to.Translate(Side / 2, Middle); draw(to); }, .5f);
            return (head, head.Seen());
        })).Value;
        // Most of the picture is empty.
        c.DrawImage(picture, seen, SKRect.Create(seen.Left * 2 - Side / 2, seen.Top * 2 - Middle, seen.Width * 2, seen.Height * 2), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    /// The head around the middle of the eyes.
    void Head(SKCanvas c, string mood)
    {
        var face = new Face(build, turn, h.Skin, h.Eye, h.HairColour, h.Hair.Contains("bald"));
        using var outline = face.Outline();
        adorn.BehindHead(c);
        face.Skin(c);
        hair.Shadow(c, outline, Face.Tone(h.Skin));
        face.Features(c, build.Of(mood));
        adorn.OnFace(c, hair, outline, build.Chin);
        hair.Top(c, () => adorn.Crown(c));
        face.Through(c, build.Of(mood));
        adorn.OnHead(c);
    }
}
