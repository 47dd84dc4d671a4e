namespace Tarnesk.Battle;

/// <summary>Plays one movie, hides it at its end and tells.</summary>
public class BattleEffect : VAMPlayer
{
    public event Action OnCompleteEvent = () => { };

    /// <summary>The movie has come to its end, or there is none.</summary>
    public bool IsFinished { get; private set; } = true;

    /// <summary>There is no movie, so the player may be used for another.</summary>
    public bool IsDetached { get; private set; } = true;

    /// <summary>In the world.</summary>
    public Vector3 Position { get => Standing.Place; set => Standing.Place = value; }

    /// <summary>What is on top among the things of the world.</summary>
    public int SortingOrder { set => Standing.Order = value; }

    Standing Standing => field ??= Object.Get<Standing>() ?? Object.Add<Standing>();

    /// <summary>False when the file has no such movie. A player that is not reusable goes with the movie.</summary>
    public bool Attach(string linkageName, string blendMode, bool reusable)
    {
        this.linkageName = linkageName;
        if (Attach(linkageName) is not { } movie) return false;
        CurrentMovie = movie;
        IsFinished = IsDetached = false;
        if (blendMode is not (null or "normal")) movie.Blend = GetBlendMode(blendMode);
        movie.FrameEntered += _ =>
        {
            if (movie.CurrentFrame != movie.TotalFrames) return;
            movie.FrameEntered = null;
            movie.Stop();
            movie.Visible = false;
            IsFinished = true;
            OnCompleteEvent();
            if (!reusable) Object.Destroy();
        };
        return true;
    }

    public void Detach()
    {
        IsDetached = true;
        if (CurrentMovie != null) Detach(CurrentMovie);
        CurrentMovie = null;
    }
}

/// <summary>Plays movies in the world of the battle: hits, souls, boxes, enemies who come and go. Players are used again.</summary>
public class EffectSpawner : SingletonComponent<EffectSpawner>
{
    public const string BaseDir = "BattleImages/Vam";
    public const string Hits = BaseDir + "/attribute_effect/attribute_effect";
    const int FieldLayer = 8, UnitLayer = 11;
    const float SoulDelay = 0.5f, DropHeight = 0.04f;

    static readonly string[] DropLinkageNames = ["box_anime_bronze", "box_anime_silver", "box_anime_gold", "box_anime_black"];

    [Scene] BattleEffect effectPrefab;

    /// <summary>What lies on the ground, below all units, and what is before them.</summary>
    [Scene] SceneObject field, air;

    readonly List<BattleEffect> list = [];

    public void PreLoad(string path) => GetEffect(path);

    /// <summary>Null when there is no such movie.</summary>
    public BattleEffect SpawnEffect(Vector3 position, string path, string linkageName, string effectType, string blendMode)
    {
        if (GetEffect(path) is not { } effect) return null;
        effect.Object.MoveTo(GetLayer(effectType) == FieldLayer ? field : air);
        // What fills the screen has no place in the world.
        effect.Position = effectType is "screen" or "playerSkill" ? BattleCamera.Instance.Center : position;
        effect.SortingOrder = 1;
        return effect.Attach(linkageName, blendMode, reusable: true) ? effect : null;
    }

    public BattleEffect SpawnBattleEffect(Vector3 position, string path, string linkageName, string effectType, string blendMode) =>
        SpawnEffect(position, PathHelper.Combine(BaseDir, path), linkageName, effectType, blendMode);

    public BattleEffect SpawnHitEffect(Vector3 position, string attribute, int bonus) =>
        Spawn("attribute_effect", $"attribute_{attribute}_{(bonus < 2 ? "small" : "middle")}", position, 2, blendMode: attribute is "thunder" or "dark" ? "normal" : "add");

    public BattleEffect SpawnSoulEffect(Vector3 position)
    {
        SoundService.Instance.PlaySe(BattleRules.SeSoulDamage);
        var effect = Spawn("soul_descend", "soul_effect", position, 3, blendMode: "add");
        if (effect?.CurrentMovie is not { } movie) return effect;
        movie.Stop();
        effect.Object.After(SoulDelay, movie.Play);
        return effect;
    }

    public BattleEffect SpawnEnterEffect(Vector3 position) => SpawnAppearance("enemy_enter", position);
    public BattleEffect SpawnDeadEffect(Vector3 position) => SpawnAppearance("enemy_down", position);

    public void SpawnDropEffect(Vector3 position, long rarity)
    {
        if (rarity < 1 || rarity > DropLinkageNames.Length) return;
        SoundService.Instance.PlaySe(rarity < 4 ? BattleRules.SeDropBox : BattleRules.SeDropBoxRare);
        Spawn("item_box", DropLinkageNames[rarity - 1], position + new Vector3(0, DropHeight, 0), 1, "unit");
    }

    /// <summary>A free player of the file; null when there is no such file.</summary>
    public BattleEffect GetEffect(string path) => list.Find(effect => effect.IsDetached && effect.path == path) ?? CreateEffect(path);

    public BattleEffect CreateEffect(string path)
    {
        var effect = effectPrefab.Object.Copy(air).Get<BattleEffect>();
        if (!effect.Load(path, "", null))
        {
            effect.Object.Destroy();
            return null;
        }
        list.Add(effect);
        return effect;
    }

    public static int GetLayer(string effectType) => effectType == "field" ? FieldLayer : UnitLayer;

    protected override void Frame()
    {
        foreach (var effect in list) if (effect is { IsFinished: true, IsDetached: false }) effect.Detach();
    }

    BattleEffect SpawnAppearance(string name, Vector3 position)
    {
        BattleEngine.Instance.Resources.LoadAndPlaySound("_31510001");
        return Spawn(name, name + "_MC", position, 0);
    }

    BattleEffect Spawn(string file, string movie, Vector3 position, int order, string effectType = "damage", string blendMode = "normal")
    {
        var effect = SpawnBattleEffect(position, $"{file}/{file}", movie, effectType, blendMode);
        effect?.SortingOrder = order;
        return effect;
    }
}

/// <summary>A running account of the battle for those who build it. Scenes without this panel log nothing.</summary>
public class DebugPanel : SingletonComponent<DebugPanel>
{
    const int MaxLogLength = 512;

    [Scene] Text debugTextUI;

    System.Text.StringBuilder stringBuilder;

    public static void Log(string message)
    {
        if (!Valid) return;
        var log = Instance.stringBuilder ??= new(MaxLogLength);
        log.Append(message).Append('\n');
        if (log.Length > MaxLogLength) log.Remove(0, log.Length - MaxLogLength);
        Instance.debugTextUI.Value = log.ToString();
        Stage.Log.Info(message ?? "");
    }

    public static void LogDamage(BattleUnit unit, int value, bool critical, List<string> states)
    {
        if (Valid) Log(AddColored(AddStates(AddStats($" {value} 的 {(critical ? "会心" : "")}伤害。", unit), states), unit));
    }

    public static void LogAvoid(BattleUnit unit)
    {
        if (Valid) Log(AddColored(AddStats("回避攻击。", unit), unit));
    }

    public static void LogRecovery(BattleUnit unit, int value)
    {
        if (Valid) Log(AddColored(AddStats($"回复{value}。", unit), unit));
    }

    static string AddStats(string message, BattleUnit unit) =>
        $"{unit.side}:{unit.slot} {unit.cardName} {message} HP:{unit.nowLife}/{unit.maxLife} SP:{unit.nowSoul}/{unit.maxSoul}";

    static string AddStates(string message, List<string> states) => states is { Count: > 0 } ? $"{message} 效果: {string.Join(' ', states)}" : message;
    static string AddColored(string message, BattleUnit unit) => unit.isLeft ? message : $"<color=red>{message}</color>";
}
