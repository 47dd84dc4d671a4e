using Tarnesk.Models;

namespace Tarnesk.Battle;

/// <summary>The figure of a unit: its body, what it carries, its shadow, and where it stands on the field.</summary>
public class BattleUnitBoard : Component
{
    const string Fading = "fading", Shaking = "shaking";
    const float FadeSeconds = 0.5f, ShakeReach = 0.01f, UnitsOfPixel = 0.001f;

    // These are drawn larger than their frame.
    static readonly Vector2 largePosition = new(-236, 245);

    [Scene] UVAnimator mainAnimator, animatorPrefab;
    [Scene] Emitter? particle;
    [Scene] BattleUnitShadow? shadow;

    readonly Dictionary<string, UVAnimator> animators = [];
    Vector3 position, shaken;
    float height;
    bool isMissing;

    Standing standing => field ??= Object.Get<Standing>() ?? Object.Add<Standing>();

    public Vector3 offset { get; set; }
    public Vector3 defaultGridPosition { get; private set; }
    public Vector3 defaultPosition { get; private set; }
    public Vector3 gridPosition { get; private set; }

    /// <summary>The motion asked for last.</summary>
    public string currentMotion { get; private set; } = "idle";

    public bool IsFading { get; private set; }

    public Vector3 Position { get => position; set { position = value; Place(); } }

    public float Alpha
    {
        get => mainAnimator.alpha;
        set
        {
            isMissing = false;
            mainAnimator.alpha = value;
            if (shadow != null) shadow.Alpha = value;
            foreach (var animator in animators.Values) animator.alpha = value;
        }
    }

    public bool Visible { get => Alpha > 0; set => Alpha = value ? 1 : 0; }

    public Color Color
    {
        get => mainAnimator.color;
        set
        {
            mainAnimator.color = value;
            foreach (var animator in animators.Values) animator.color = value;
        }
    }

    /// <summary>How far the middle of the figure is from where the unit stands, told in pixels.</summary>
    public static Vector3 Center(Unit model) => new(model.center * UnitsOfPixel, 0);

    public void Initialize(Unit model, Vector3 position)
    {
        defaultGridPosition = position;
        Move(model, position);
        defaultPosition = Position;
    }

    public void Move(Unit model, Vector3 vec)
    {
        gridPosition = vec;
        Position = offset + BattleLayouter.GridToPosition(vec.X, vec.Y, vec.Z) + new Vector3(0, height, 0) - Center(model);
    }

    public void ResetPosition()
    {
        height = 0;
        gridPosition = defaultGridPosition;
        Position = offset + defaultPosition;
    }

    public void ResetOffset() => offset = default;

    /// <summary>Counts from the next move on.</summary>
    public void SetHeight(float height) => this.height = height;

    public void PlayMotion(Unit unit, string motionName, int startFrame, bool stop)
    {
        if (motionName == "leave") return;
        bool isIdleAction = motionName == "idle_action";
        currentMotion = isIdleAction ? "idle" : motionName;
        if (MotionHelper.GetMotionData(unit, motionName) is not { } data) return;
        if (SpriteSheetService.Instance.GetSpriteSheet(MotionHelper.GetDir(unit, unit.side), motionName) is not { } sheet)
        {
            // It comes back with the next motion that has pictures.
            if (!Visible) return;
            Alpha = 0;
            isMissing = true;
            return;
        }
        if (isMissing) Alpha = 1;

        if (MotionHelper.GetRarityEffectPath(unit) is { Length: > 0 } aura && !ConfigService.Instance.General.IsIOS)
            mainAnimator.Glow = AssetBundleService.Instance.LoadAsset<Texture>(aura);

        int offset = MotionHelper.GetOffset(motionName, name => MotionHelper.GetMotionData(unit, name)), frames = isIdleAction ? offset : data.frames, loop = isIdleAction ? 2 : data.loop;
        int baseOrder = SetBaseOrder();
        Start(mainAnimator, sheet, data.frames, frames);
        mainAnimator.SetOrders(baseOrder, 0, null);
        mainAnimator.Play(loop, startFrame, offset, stop);

        var layers = MotionHelper.GetLayers(unit, motionName);
        foreach (var row in MotionHelper.GetDefaultLayers(unit))
        {
            var weaponDir = MotionHelper.GetWeaponDir(unit, unit.side, row.layer);
            if (GetValidAnimator(unit.weaponImageId, weaponDir, motionName, row.layer, data.frames, frames) is not { } animator) continue;
            animator.SetOrders(baseOrder, MotionHelper.GetOrder(row, unit.side), MotionHelper.GetLayerOrders(layers, row.layer, unit.side, offset));
            (animator.color, animator.alpha) = (Color, Alpha);
            animator.Play(loop, startFrame, offset, stop);
        }

        if (unit.jobId is not (209 or 502)) return;
        mainAnimator.basePosition = largePosition;
        foreach (var animator in animators.Values) animator.basePosition = largePosition;
        if (unit.jobId == 209 && Object.GetBelow<BattleBossSubBoard>() is { } second) (second.basePosition, second.BaseOrder) = (largePosition, baseOrder);
    }

    /// <summary>Puts the layers of who lies there in order again; the pictures stay.</summary>
    public void UpdateDepthForceForDeath(Unit unit, string motionName)
    {
        if (motionName != "death" || !mainAnimator.Enabled || MotionHelper.GetMotionData(unit, motionName) == null) return;
        int baseOrder = SetBaseOrder();
        mainAnimator.SetOrders(baseOrder, 0, null);
        var layers = MotionHelper.GetLayers(unit, motionName);
        foreach (var row in MotionHelper.GetDefaultLayers(unit))
            GetAnimator(row.layer).SetOrders(baseOrder, MotionHelper.GetOrder(row, unit.side), MotionHelper.GetLayerOrders(layers, row.layer, unit.side, 0));
    }

    public void ChangeColor(string colorName) => Color = colorName switch
    {
        "red" => new(1, 0.5f, 0.5f),
        "green" => new(0.5f, 1, 0.5f),
        "blue" => new(0.5f, 0.5f, 1),
        "black" => new(0.5f, 0.5f, 0.5f),
        _ => Color.White,
    };

    public void FadeIn() => Run(Fade(0, 1), Fading);
    public void FadeOut() => Run(Fade(1, 0), Fading);

    /// <summary>Trembles as one who is hit, and calls back in any case.</summary>
    public void Shake(float time, Action<BattleUnitBoard> callback) => Run(Tremble(time, callback), Shaking);

    public void Emit() => particle?.Play();

    /// <summary>As it was at first, also when it was just fading away.</summary>
    public void Reset()
    {
        StopRoutine(Fading);
        IsFading = false;
        Visible = true;
        Color = Color.White;
    }

    // All shadows lie below all figures.
    protected override void Shown() => shadow?.Object.MoveTo(Object.Parent);

    protected override void Destroyed() => shadow?.Object.Destroy();

    static void Start(UVAnimator animator, SpriteSheetService.SpriteSheet sheet, int motionFrames, int frames)
    {
        animator.SetTexture(sheet.texture, motionFrames, 360, 500);
        animator.SetSpritesJson(sheet.json, frames);
    }

    // Only for the layers of one figure: the world draws whoever stands nearer on top, also on the way.
    int SetBaseOrder() => MotionHelper.GetOrder(-defaultPosition.Z);

    UVAnimator GetValidAnimator(string weaponImageId, string weaponDir, string motionName, string suffix, int motionDataFrames, int frames)
    {
        if (SpriteSheetService.Instance.GetSpriteSheet(weaponDir, motionName, suffix) is not { texture: not null } sheet) return null;
        var animator = GetAnimator(suffix);
        animator.Object.Active = true;
        if (!animator.Object.ActiveInTree) return null;
        if (MotionHelper.GetEffectColor(weaponImageId, suffix) is { } light)
        {
            animator.Glow = AssetBundleService.Instance.LoadAsset<Texture>(MotionHelper.Constants.WeaponEffectImagePath);
            animator.GlowColor = light;
        }
        Start(animator, sheet, motionDataFrames, frames);
        return animator;
    }

    UVAnimator GetAnimator(string suffix)
    {
        if (animators.TryGetValue(suffix, out var animator)) return animator;
        return animators[suffix] = animatorPrefab.Object.Copy(Object).Get<UVAnimator>();
    }

    IEnumerator Fade(float from, float to)
    {
        IsFading = true;
        for (float passed = 0; passed < FadeSeconds; passed += World.Current.Clock.Delta)
        {
            OnUpdateFade(from + (to - from) * Ease.ExponentialOut(passed / FadeSeconds));
            yield return null;
        }
        OnUpdateFade(to);
        IsFading = false;
    }

    void OnUpdateFade(float v)
    {
        Alpha = v;
        Color = new(v, v, v);
    }

    IEnumerator Tremble(float seconds, Action<BattleUnitBoard> callback)
    {
        for (float passed = 0; passed < seconds; passed += World.Current.Clock.Delta)
        {
            // Hardest at first.
            float reach = ShakeReach * (1 - passed / seconds);
            Shift(new(reach * Throw(), 0, reach * Throw()));
            yield return null;
        }
        Shift(default);
        callback?.Invoke(this);
    }

    static float Throw() => Random.Shared.NextSingle() * 2 - 1;

    void Shift(Vector3 by)
    {
        shaken = by;
        Place();
    }

    void Place()
    {
        standing.Place = position + shaken;
        if (shadow != null) shadow.Follow(standing.Place);
    }
}

/// <summary>Stays on the ground, also below who jumps.</summary>
public class BattleUnitShadow : Component
{
    // Units stand on their waist.
    const float Ground = -0.1f;

    [Scene] int sortingOrder = -20000;

    Graphic renderer => field ??= Object.Get<Graphic>();
    Standing standing => field ??= Object.Get<Standing>() ?? Object.Add<Standing>();

    public float Alpha { get => renderer.Color.A; set => renderer.Color = renderer.Color with { A = value }; }

    internal void Follow(Vector3 unit) => standing.Place = unit with { Y = Ground };

    protected override void Created() => standing.Order = sortingOrder;
}

/// <summary>A still picture on the field.</summary>
public class Sprite : DisplayObject
{
    string m_blendMode = "normal";

    public Image spriteRenderer => field ??= Object.Get<Image>();
    public Stage.Sprite sprite { set => spriteRenderer.Sprite = value; }

    public string blendMode
    {
        get => m_blendMode;
        set
        {
            m_blendMode = value;
            OnSetBlendMode(value);
        }
    }

    protected virtual void OnSetBlendMode(string blendMode) { }
}
