namespace Tarnesk.Battle;

/// <summary>
/// Looks at the field. Its object holds all that the battle's cameras see: the ground behind, the units, and what flies before them.
/// </summary>
public class BattleCamera : SingletonComponent<BattleCamera>
{
    [Scene] WorldView m_targetCamera;
    [Scene] SceneObject mCameraFront, mCameraBack;
    [Scene] Filter blur;
    [Scene] float blurWidth = 5;

    const float Close = 0.94f, LeanSeconds = 0.35f;

    WorldView[] worlds;
    Vector2 defaultPosition;
    float defaultDistance, restDistance;

    public WorldView targetCamera => m_targetCamera;

    /// <summary>The place in the middle of the picture.</summary>
    public Vector3 Center => m_targetCamera.Target;

    /// <summary>Comes to rest at once.</summary>
    public void Reset()
    {
        Object.Shake(default, 0);
        Object.Position = defaultPosition;
    }

    public void Shake(Vector3 amount, float time)
    {
        Reset();
        float unit = m_targetCamera.See(Center).Value.Unit;
        Object.Shake(new Vector2(amount.X, amount.Y) * unit, time);
    }

    /// <summary>1 is the place where it rests; below that it stands so many units of the world further away.</summary>
    public void Zoom(float zoom)
    {
        restDistance = defaultDistance + 1 - zoom;
        foreach (var world in worlds) world.Distance = restDistance;
    }

    /// <summary>Steps a little closer while something special happens, and back again.</summary>
    public void Lean(bool isClose)
    {
        float from = targetCamera.Distance, to = restDistance * (isClose ? Close : 1);
        Object.TweenNumber(from, to, LeanSeconds, distance => { foreach (var world in worlds) world.Distance = distance; }, Ease.SineOut);
    }

    /// <summary>Where a point of the world is seen on the canvas.</summary>
    public static Vector2 GetUIPosition(Vector3 position3D) =>
        Instance.m_targetCamera.See(position3D) is var (point, _) ? Vector2.Transform(point, Instance.m_targetCamera.Object.WorldMatrix) : default;

    public void EnableBlur() => blur.Blur = blurWidth;
    public void DisableBlur() => blur.Blur = 0;
    public void SetFrontBackCameraActive(bool active) => mCameraFront.Active = mCameraBack.Active = active;

    protected override void OnInitialize()
    {
        (defaultPosition, defaultDistance, restDistance) = (Object.Position, m_targetCamera.Distance, m_targetCamera.Distance);
        worlds = [.. Object.GetAllBelow<WorldView>(hiddenToo: true)];
        foreach (var world in worlds)
            (world.Target, world.Distance, world.Yaw, world.Pitch, world.Lens, world.Slant) =
                (Center, defaultDistance, m_targetCamera.Yaw, m_targetCamera.Pitch, m_targetCamera.Lens, m_targetCamera.Slant);
    }
}

/// <summary>A colour over the whole field.</summary>
public class BattleOverlay : Component
{
    const float LightSeconds = 1, LeaveSeconds = 0.3f;

    public Image Image => field ??= Object.Get<Image>();

    /// <summary>A layer that was hidden comes out of nothing, and one that has become clear is hidden.</summary>
    public void FadeTo(float to, float time, Color fromColor)
    {
        if (!Object.Active) SetVisible(fromColor with { A = 0 });
        Object.TweenColor(fromColor with { A = to }, time, then: () => { if (to <= 0) SetNotVisible(); });
    }

    /// <summary>White light. What nobody puts out goes by itself.</summary>
    public void Light(float to, float time)
    {
        FadeTo(to, time, Color.White);
        Object.After(time + LightSeconds, () => { if (to > 0) FadeTo(0, LeaveSeconds, Color.White); });
    }

    public void FadeIn(float time, Color fromColor)
    {
        if (Image.Color.A <= 0) FadeTo(1, time, fromColor);
    }

    public void FadeOut(float time, Color fromColor)
    {
        if (Image.Color.A >= 1) FadeTo(0, time, fromColor);
    }

    public void SetVisible(Color color)
    {
        Object.Active = true;
        Image.Color = color;
    }

    public void SetNotVisible() => Object.Active = false;
}

/// <summary>The place of the battle: a picture, and what moves behind and before the units.</summary>
public class BattleBackground : Component
{
    // The width of the pictures, and of the movies that lie over them.
    const float PictureWidth = 1220, MovieWidth = 1200;

    [Scene] Image image;
    [Scene] VAMPlayer background, foreground;

    public Color Color
    {
        get;
        set
        {
            field = value;
            image.Color = value;
            background.Color = foreground.Color = value with { A = 1 };
        }
    } = Color.White;

    static string PathOf(string backgroundName, bool isBattleTower) => $"{(isBattleTower ? "AnimateBGForBattleTower" : "AnimateBG")}/{backgroundName}/{backgroundName}";

    /// <summary>Reads beside the frames what SetImage will show. Whoever keeps the task keeps the picture.</summary>
    public static Task Read(string backgroundName, bool isBattleTower) => World.Aside(() =>
    {
        var path = PathOf(backgroundName, isBattleTower);
        return (World.Current.Movies.Names(path), AssetBundleService.Instance.LoadAsset<Stage.Sprite>(path + ".png"));
    });

    public void SetImage(string backgroundName, bool isBattleTower)
    {
        var path = PathOf(backgroundName, isBattleTower);
        image.Sprite = AssetBundleService.Instance.LoadAsset<Stage.Sprite>(path + ".png");
        image.Object.Active = image.Sprite != null;
        background.Load(path, $"{backgroundName}_under", null);
        foreground.Load(path, $"{backgroundName}_over", null);
        var (scale, under, over) = (image.Object.Scale, background.Object.Position, foreground.Object.Position);
        image.Object.Scale = new(1);
        WindowSize.On(Object, window =>
        {
            float width = window.X + 20;
            image.SetNativeSize();
            // As a size and not as a scale: then it is drawn without being stretched anew for every frame.
            image.Object.Size *= scale * Math.Max(1, width / PictureWidth);
            var shift = new Vector2(Math.Max(0, width - MovieWidth) / 100 * 0.5f, 0);
            (background.Object.Position, foreground.Object.Position) = (under + shift, over - shift);
        });
    }
}

/// <summary>A second body that trembles behind a boss.</summary>
public class BattleBossSubBoard : Component
{
    const string Picture = "ExcludeUnitImages/29000002/enemy_sub/idle_enemy_00.png";

    [Scene] public Vector2 basePosition;

    float count;

    Image meshRenderer => field ??= Object.Get<Image>();

    /// <summary>The order of the body before it.</summary>
    public int BaseOrder { set => Object.ToBack(); }

    public Material Mat => meshRenderer.Material ??= new();

    protected override void Started()
    {
        meshRenderer.Sprite = AssetBundleService.Instance.LoadAsset<Stage.Sprite>(Picture);
        meshRenderer.Enabled = meshRenderer.Sprite != null;
    }

    protected override void Frame()
    {
        count = (count + World.Current.Clock.Delta * BattleRules.BaseFps) % 2;
        Object.Position = basePosition + new Vector2(0, MathF.Sin(count * MathF.PI));
    }
}

/// <summary>Where the slots of both sides lie on the field.</summary>
public static class BattleLayouter
{
    /// <summary>One step of the grid in units of the world.</summary>
    public const float GridSize = 0.09785f;

    public const float BaseSlotAlly = 4, BaseSlotEnemy = 10, BaseBossSlotAlly = 2.5f, BaseBossSlotEnemy = 10;

    public static Vector3 SlotToGrid(string side, long slot, float baseSlotEnemy, float baseSlotAlly) => side == "left"
        ? new(5 - 2 * (slot % 3), 0, baseSlotEnemy + 2 * (slot / 3))
        : new(2 * (slot % 3) + 1, 0, baseSlotAlly - 2 * (slot / 3));

    public static Vector3 BossSlotToGrid(string side, long slot) => SlotToGrid(side, slot, BaseBossSlotEnemy, BaseBossSlotAlly);
    public static Vector3 GridToPosition(float x, float y, float z) => new Vector3(x, y, z) * GridSize;
    public static Vector3 GridToPosition(Vector2 v) => GridToPosition(v.X, 0, v.Y);
    public static Vector3 SlotToPosition(string side, long slot) => SlotToGrid(side, slot, BaseSlotEnemy, BaseSlotAlly) * GridSize;
    public static Vector3 SlotToPosition(Models.Unit unit) => SlotToPosition(unit.side, unit.slot);
}

/// <summary>Something on the field that hands its looks on to all that is shown below it.</summary>
public class DisplayObject : Component
{
    float m_scale = 1;
    bool m_visible = true;
    protected Color m_color = Color.White;

    public Vector2 Position { get => Object.Position; set => Object.Position = value; }

    public float scale
    {
        get => m_scale;
        set => Object.Scale = new(m_scale = value);
    }

    public bool visible
    {
        get => m_visible;
        set
        {
            m_visible = value;
            OnSetVisible(value);
            foreach (var other in Below) other.visible = value;
        }
    }

    public Color color
    {
        get => m_color;
        set
        {
            m_color = value;
            OnSetColor(value);
            foreach (var other in Below) other.color = value;
        }
    }

    public float alpha
    {
        get => m_color.A;
        set
        {
            m_color = m_color with { A = value };
            OnSetAlpha(value);
            foreach (var other in Below) other.alpha = value;
        }
    }

    public void SetColorMatrix(float[] matrix) { }

    protected virtual void OnSetVisible(bool visible)
    {
        foreach (var renderer in Renderers) renderer.Enabled = visible;
    }

    protected virtual void OnSetAlpha(float alpha)
    {
        if (!m_visible) return;
        foreach (var renderer in Renderers) renderer.Color = renderer.Color with { A = alpha };
    }

    protected virtual void OnSetColor(Color color)
    {
        if (!m_visible) return;
        foreach (var renderer in Renderers) renderer.Color = color;
    }

    IEnumerable<Graphic> Renderers => Object.GetAllBelow<Graphic>();
    DisplayObject[] Below => [.. Object.GetAllBelow<DisplayObject>().Where(other => other != this)];
}
