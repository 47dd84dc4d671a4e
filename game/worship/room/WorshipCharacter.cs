using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// A figure that walks from cell to cell. The guide can be taken by hand, hangs from the finger and struggles after a while; others are moved like furniture.
/// Its animation waits for the number "Move"; its movies have the labels "walk" and "stand".
/// </summary>
public class WorshipCharacter : RoomPiece, IPointerDown
{
    const float StepSeconds = 2, LandingSeconds = 0.4f, PatienceSeconds = 2.5f, HopSeconds = 0.24f, HopHeight = 12;

    // How the body swings by its collar: its length, how high it hangs over the floor, the force that draws it back, and what slows it.
    const float Arm = 62, Height = 19, Pull = 60, Drag = 5, Follow = 5, Widest = 70;

    // By course: towards the lower right, lower left, upper left and upper right.
    static readonly Cell[] Steps = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];
    static readonly int[] Walking = [2, 1, 3, 4], Held = [7, 5, 5, 7], Struggling = [8, 6, 6, 8], Mirrored = [1, 0, 3, 2];

    enum Scene { Change, Move, Stop, Pinch }

    Animator animater;
    Graphic[] graphics;
    RoomFloor floor;
    Scene scene;
    Cell from, to;
    int course = 1;
    bool keepsCourse;
    float passed, angle, speed;
    // Where the hand is, and from the feet to where it has taken hold.
    Vector2 hand, grip;

    public Action<WorshipCharacter, PointerEvent> onPointerDownEvent;
    /// <summary>It takes other cells than before.</summary>
    public Action onStep;

    /// <summary>On its way it takes both cells.</summary>
    public Footprint Cells => new(new(Math.Min(from.X, to.X), Math.Min(from.Y, to.Y)), new(Math.Max(from.X, to.X), Math.Max(from.Y, to.Y)));

    protected override IEnumerable<Graphic> Graphics => graphics;
    protected override Cell Place => to;

    public void Setup(Figurine record, RoomFloor floor)
    {
        this.floor = floor;
        from = to = new(record.gridX, record.gridY);
        (Object.Size, Object.Pivot) = (new(48, 64), new(0.5f, 0.1f));
        var picture = AssetBundleService.Instance.LoadAsset<SceneObject>(ImageHelper.GetFurnitureAnimetionPath(ImageHelper.IdOf(record.iconId)));
        var shadow = picture?.Find("Shadow");
        shadow?.MoveTo(Object);
        shadow?.Position = default;
        Begin(record, shadow);
        graphics = [.. picture?.GetAllBelow<Graphic>(hiddenToo: true) ?? []];
        picture?.MoveTo(Body);
        picture?.Position = default;
        animater = picture?.Get<Animator>();
        // No two march in step.
        passed = -Random.Shared.NextSingle() * StepSeconds;
        Show(Walking, walks: false);
    }

    void Show(int[] moves, bool walks = true)
    {
        animater?.SetInteger("Move", moves[course]);
        foreach (var player in graphics.OfType<MoviePlayer>()) player.Root.GotoAndPlay(walks ? "walk" : "stand");
    }

    public void PointerDown(PointerEvent e) => onPointerDownEvent?.Invoke(this, e);

    protected override void Frame()
    {
        base.Frame();
        float delta = World.Current.Clock.Delta;
        switch (scene)
        {
            case Scene.Change: if ((passed += delta) >= 0) Choose(); break;
            case Scene.Move: if (World.Current.Clock.Steps is > 0 and var steps) Walk(steps / Clock.StepsASecond); break;
            case Scene.Pinch: Hang(delta); break;
        }
    }

    // Who is built in waits.
    void Choose()
    {
        var free = Enumerable.Range(0, Steps.Length).Where(way => floor.IsWalkable(to + Steps[way])).ToList();
        if (free.Count == 0) { Wait(LandingSeconds); return; }
        if (!keepsCourse || !free.Contains(course)) course = free[Random.Shared.Next(free.Count)];
        (scene, passed, keepsCourse) = (Scene.Move, 0, false);
        (from, to) = (to, to + Steps[course]);
        Show(Walking);
        onStep();
    }

    void Walk(float delta)
    {
        passed += delta;
        Object.Position = Vector2.Lerp(from.Middle, to.Middle, MathF.Min(passed / StepSeconds, 1));
        if (passed < StepSeconds) return;
        (from, scene, passed) = (to, Scene.Change, 0);
    }

    void Wait(float seconds)
    {
        (scene, passed) = (Scene.Change, -seconds);
        Show(Walking, walks: false);
    }

    void StandOn(Cell cell)
    {
        from = to = cell;
        Wait(LandingSeconds);
        onStep();
    }

    /// <summary>A chosen one stands still where it is.</summary>
    public override void Shine(Light light)
    {
        base.Shine(light);
        if (light == Light.None || scene == Scene.Stop) return;
        scene = Scene.Stop;
        Show(Walking, walks: false);
    }

    // It has views for all directions.
    protected override void Face(Figurine record, float seconds) { }

    public override void Turn()
    {
        course = Mirrored[course];
        Show(Walking, walks: false);
    }

    /// <summary>It sets out to where it looks.</summary>
    public override void SetDown(Figurine record, Action landed)
    {
        base.SetDown(record, landed);
        keepsCourse = true;
        StandOn(new(record.gridX, record.gridY));
    }

    public override void GoHome()
    {
        bool isLifted = Draft != null;
        base.GoHome();
        if (isLifted || from == to) StandOn(to);
        else { scene = Scene.Move; Show(Walking); }
    }

    /// <summary>Furniture has come to where it is: it hops to the nearest free cell.</summary>
    public void StepAside()
    {
        if (scene is Scene.Stop or Scene.Pinch || Cells.Cells.All(floor.IsWalkable) || RoomFloor.Nearest(to, floor.IsWalkable) is not { } free) return;
        StandOn(free);
        Object.TweenX(free.Middle.X, HopSeconds);
        Object.TweenY(free.Middle.Y, HopSeconds);
        Hop();
    }

    void Hop() => Body.TweenNumber(0, 1, HopSeconds, part => Body.Position = new(0, HopHeight * MathF.Sin(part * MathF.PI)));

    // ---- in the player's hand
    public void StartPinch()
    {
        (scene, passed, angle, speed, hand) = (Scene.Pinch, 0, 0, 0, World.Current.Pointer.Position);
        grip = hand - Object.WorldPosition;
        Shadow?.Active = false;
        Show(Held);
    }

    /// <summary>The cell below its feet, or the nearest one. Whoever only taps it leaves it where it is.</summary>
    public Cell Below
    {
        get
        {
            var cell = Cell.At(World.Current.Pointer.Position - grip);
            return new(Math.Clamp(cell.X, 0, RoomFloor.Width - 1), Math.Clamp(cell.Y, 0, RoomFloor.Depth - 1));
        }
    }

    void Hang(float delta)
    {
        var now = World.Current.Pointer.Position;
        speed -= (now.X - hand.X) * Follow + (angle * Pull + speed * Drag) * delta;
        angle = Math.Clamp(angle + speed * delta, -Widest, Widest);
        hand = now;
        var (sine, cosine) = MathF.SinCos(angle * MathF.PI / 180);
        Object.Rotation = angle;
        Object.Position = Object.Parent.ToLocal(now - grip) + new Vector2(Arm * sine, Height + Arm * (1 - cosine));
        if (passed < PatienceSeconds && (passed += delta) >= PatienceSeconds) Show(Struggling);
    }

    /// <summary>It drops, hops once and walks on.</summary>
    public void EndPinch()
    {
        var cell = Below;
        Shadow?.Active = true;
        Object.TweenRotation(0, 0.1f);
        Body.Position = new(0, Object.Position.Y - cell.Middle.Y);
        Object.Position = new(Object.Position.X, cell.Middle.Y);
        Object.TweenX(cell.Middle.X, 0.1f);
        StandOn(cell);
        Fall(Hop);
    }
}
