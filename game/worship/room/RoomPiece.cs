using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// What stands or walks in a room. It is chosen, lifted, moved, turned and set down; meanwhile a draft of its record changes, and its shadow stays on the floor.
/// The object stands in the middle of the piece's front cell, its body above it.
/// </summary>
public abstract class RoomPiece : Component
{
    public enum Light { None, Chosen, Fits, Blocked }

    const float Lift = 30, LiftSeconds = 0.1f, GlideSeconds = 0.08f, TurnSeconds = 0.12f, FallSeconds = 0.12f, HomeSeconds = 0.2f, Give = 0.04f, GiveSeconds = 0.16f;
    static readonly Color[] Lights = [Color.Clear, new(0.353f, 0.353f, 0.353f), new(0, 0.4f, 0.067f), new(0.671f, 0, 0)];

    readonly Material material = new();
    Light light;

    public Figurine Record { get; private set; }
    public Figurine Draft { get; private set; }
    protected SceneObject Body { get; private set; }
    protected SceneObject Shadow { get; private set; }

    /// <summary>What its light falls on.</summary>
    protected abstract IEnumerable<Graphic> Graphics { get; }
    protected virtual Cell Place => new(Record.gridX, Record.gridY);

    public bool IsTouched(Vector2 point) => Graphics.Any(graphic => graphic.Object.Contains(point));

    protected void Begin(Figurine record, SceneObject shadow)
    {
        (Record, Shadow) = (record, shadow);
        Body = new("Body", Object) { Size = default, Position = default };
        Object.Position = Place.Middle;
        Face(record);
    }

    public virtual void Shine(Light light)
    {
        this.light = light;
        material.Added = Lights[(int)light];
        foreach (var graphic in Graphics) (graphic.Material, graphic.Fade) = (light == Light.None ? null : material, 1);
    }

    public void Raise()
    {
        Draft = Record.Clone();
        MoveTo(Place);
        Body.TweenY(Lift, LiftSeconds, Ease.SineOut);
    }

    public void MoveTo(Cell cell)
    {
        (Draft.gridX, Draft.gridY) = (cell.X, cell.Y);
        Glide(cell.Middle, GlideSeconds);
    }

    public virtual void Turn()
    {
        Draft.reversed = 1 - Draft.reversed;
        Face(Draft, TurnSeconds);
    }

    /// <summary>Falls to where the draft is, gives a little and stands. The record is that of the server's reply.</summary>
    public virtual void SetDown(Figurine record, Action landed)
    {
        (Record, Draft) = (record, null);
        Face(record);
        Fall(() =>
        {
            landed();
            float wide = Body.Scale.X;
            Body.TweenNumber(0, 1, GiveSeconds, part => Body.Scale = new(wide, 1 - Give * MathF.Sin(part * MathF.PI)));
        });
    }

    protected void Fall(Action landed) => Body.TweenY(0, FallSeconds, Ease.CubicIn, landed);

    /// <summary>Back to where it was lifted.</summary>
    public virtual void GoHome()
    {
        if (Draft == null) return;
        Draft = null;
        Face(Record, HomeSeconds);
        Glide(Place.Middle, HomeSeconds);
        Body.TweenY(0, HomeSeconds, Ease.SineInOut);
    }

    /// <summary>Into the box, which it reaches as it vanishes.</summary>
    public void PutAway(SceneObject layer, Vector2 box)
    {
        Object.MoveTo(layer, keepPlace: true);
        Glide(box, HomeSeconds);
        Body.TweenScale(0, HomeSeconds, Ease.SineIn, Object.Destroy);
        Shadow?.Destroy();
    }

    /// <summary>Narrow and wide again, about the front corner.</summary>
    protected virtual void Face(Figurine record, float seconds = 0) =>
        Body.TweenNumber(Body.Scale.X, record.reversed == Figurine.Constants.TypeReversedMirror ? -1 : 1, seconds, wide => Body.Scale = new(wide, 1), Ease.SineInOut);

    protected void Glide(Vector2 to, float seconds)
    {
        Object.TweenX(to.X, seconds, Ease.SineOut);
        Object.TweenY(to.Y, seconds, Ease.SineOut);
    }

    // It breathes once a second while it is chosen.
    protected override void Frame()
    {
        if (light == Light.None) return;
        float time = World.Current.Clock.UnscaledTime % 1;
        foreach (var graphic in Graphics) graphic.Fade = 1 - 0.7f * MathF.Min(time, 1 - time);
    }

    protected override void LateFrame()
    {
        if (Shadow.Exists() && Shadow.Parent != Object) (Shadow.Position, Shadow.Scale) = (Object.Position, new(MathF.Sign(Body.Scale.X), 1));
    }
}
