using Tarnesk.Models;

namespace Tarnesk.Battle.Commands;

// What happens around the units.

/// <summary>Plays one of a skill's movies, on a unit, on the field or over the screen.</summary>
public class CommandEffect : Command
{
    readonly JsonDictionary raw;
    readonly string soundName, path, effectName, effectType, blendMode;
    readonly bool follow;
    readonly int toUnitId = -1;
    BattleEffect effect;
    BattleUnit unit;

    public CommandEffect(JsonDictionary raw) : base(raw)
    {
        this.raw = raw;
        soundName = raw.GetValue("sound", raw.GetValue("sound_name", ""));
        follow = (bool)raw.GetObject("follow");
        if (follow && raw.GetObject("to") is { IsPrimitive: true } to) int.TryParse(to.ToString(), CultureInfo.InvariantCulture, out toUnitId);
        effectType = raw["effect_type"].ToString();
        path = GetPath(raw);
        effectName = GetEffectName(raw);
        blendMode = raw.GetValue("blend_mode", "normal");
        EffectSpawner.Instance.PreLoad(path);
    }

    static BattleUnit Actor(JsonDictionary raw) => engine.UnitManager.Get((int)raw["chara"]);

    // The movies of a special skill are named after it.
    static string GetPath(JsonDictionary raw)
    {
        var unit = Actor(raw);
        long special = unit.model.specialSkillId, skill = raw.GetValue("skill_id", unit.skillId);
        return VAMBundleLoader.GetSkillVamPath(special > 0 && raw["effect_name"].ToString().StartsWith($"{special}") ? special : skill);
    }

    // Some look different when an enemy plays them.
    string GetEffectName(JsonDictionary raw)
    {
        var name = raw["effect_name"].ToString();
        return Actor(raw).isLeft && UIVAMPlayer.GetMovieLinkageNames(path)?.Contains(name + "_enemy") == true ? name + "_enemy" : name;
    }

    Vector3 GetPosition(JsonDictionary raw)
    {
        if (effectType == "screen") return default;
        if (effectType == "playerSkill") return new(-53, 0, 0);
        var to = raw.GetObject("to");
        if (to?.dictionary is { } point) return BattleLayouter.GridToPosition((float)point["x"], 0, (float)point["z"]);
        return (int.TryParse(to?.ToString(), CultureInfo.InvariantCulture, out int index) && index >= 0 ? engine.UnitManager.Get(index) : Actor(raw)).footPosition;
    }

    protected override void OnInitialize()
    {
        engine.Resources.LoadAndPlaySound(soundName);
        effect = EffectSpawner.Instance.SpawnEffect(GetPosition(raw), path, effectName, effectType, blendMode);
        if (effect != null)
        {
            effect.OnCompleteEvent += OnEffectFinish;
            if (toUnitId >= 0) unit = engine.UnitManager.Get(toUnitId);
        }
        else OnEffectFinish();
    }

    protected override void OnUpdate()
    {
        if (unit != null) effect.Position = unit.footPosition;
    }

    void OnEffectFinish()
    {
        if (m_breakType != BREAKTYPE_MANUAL && !isFinished) Finish();
    }

    protected override void OnDispose()
    {
        // The player of the movie is used again, for others.
        if (effect != null) effect.OnCompleteEvent -= OnEffectFinish;
        (effect, unit) = (null, null);
    }
}

/// <summary>Dims all but some units; the next one brings the light back.</summary>
public class CommandDarken : TimedCommand
{
    const float Dimmed = 0.6f;

    readonly List<BattleUnit> m_nonTargets = [];
    float from, to;

    public CommandDarken(JsonDictionary raw) : base(raw)
    {
        if (raw.GetObject("charas") is not { IsPrimitive: false } charas) return;
        var lit = charas.Items().Select(chara => (int)chara).ToHashSet();
        var units = engine.UnitManager.GetAll();
        for (int i = 0; i < units.Length; i++) if (!lit.Contains(i)) m_nonTargets.Add(units[i]);
    }

    protected override void OnInitialize()
    {
        from = engine.Background.Color.R;
        to = from == 1 ? Dimmed : 1;
        BattleCamera.Instance.Lean(to < 1);
        if (m_frameMax == 0) Finish();
    }

    protected override void OnUpdate() => ChangeLightness(from + (to - from) * ratio);
    protected override void OnFinish() => ChangeLightness(to);
    protected override void OnDispose() => m_nonTargets.Clear();

    void ChangeLightness(float lightness)
    {
        ChangeUnitsColor(m_nonTargets, lightness);
        engine.Background.Color = new(lightness, lightness, lightness);
    }

    static void ChangeUnitsColor(List<BattleUnit> units, float lightness)
    {
        foreach (var unit in units) unit.ChangeLightness(lightness);
    }
}

/// <summary>Lays white over the screen for a moment, as dense as the value says.</summary>
public class CommandLighten(JsonDictionary raw) : TimedCommand(raw)
{
    readonly float m_value = (float)raw["value"];

    protected override void OnInitialize() => engine.Overlay.Light(m_value, m_frameMax / BattleRules.BaseFps);
}

/// <summary>The ground trembles.</summary>
public class CommandShake(JsonDictionary raw) : TimedCommand(raw)
{
    readonly float range = (float)raw["value"] * 0.0033f;

    protected override void OnInitialize()
    {
        BattleCamera.Instance.Reset();
        BattleCamera.Instance.Shake(new(range), m_frameMax / BattleRules.BaseFps);
    }
}

public class CommandSound : Command
{
    readonly string soundName;

    public CommandSound(JsonDictionary raw) : base(raw)
    {
        soundName = raw["sound_name"].ToString();
        m_breakType = BREAKTYPE_NONE;
    }

    protected override void OnInitialize()
    {
        engine.Resources.LoadAndPlaySound(soundName);
        Finish();
    }
}

/// <summary>Something a hero calls out, mostly not. Enemies say nothing.</summary>
public class CommandVoice : Command
{
    readonly long cardId;
    readonly string voiceName;

    public CommandVoice(JsonDictionary raw) : base(raw)
    {
        var unit = engine.UnitManager.Get((int)raw["chara"]);
        bool isCritical = (bool)raw.GetObject("critical"), isSaid = !unit.isLeft && raw.GetValue("voice_type", "") switch
        {
            "" => isCritical || BattleRules.CanPlayAttackVoice(),
            "miss" => BattleRules.CanPlayAvoidVoice(),
            _ => false,
        };
        if (!isSaid)
        {
            Finish();
            return;
        }
        cardId = unit.cardId;
        voiceName = isCritical && !raw.ContainsKey("voice_type") ? BattleRules.VoiceCritical : raw["voice_name"].ToString();
    }

    protected override void OnInitialize()
    {
        engine.Resources.LoadAndPlayVoice(cardId, voiceName);
        Finish();
    }
}

/// <summary>A unit's strengthening, in place of what it had.</summary>
public class CommandBuff(JsonDictionary raw) : Command(raw)
{
    readonly int charaIndex = (int)raw["chara"];
    readonly List<string> buffs = raw.GetObject("buffs")?.collection.Texts() ?? [];
    readonly List<BattleSituationBuffDetail> buffDetails = raw.GetObject("buff_details").Details();
    readonly string soundName = raw.GetValue("sound_name", "");

    protected override void OnInitialize()
    {
        engine.UnitManager.Get(charaIndex).SetBuffs(buffs, buffDetails);
        engine.Resources.LoadAndPlaySound(soundName);
        Finish();
    }
}

static class StateLists
{
    public static List<string> Texts(this JsonCollection list) => list == null ? null : [.. from text in list where text != null select text.ToString()];

    /// <summary>A list with gaps comes as an object with numbers as its keys.</summary>
    public static IEnumerable<JsonObject> Items(this JsonObject list) => list?.collection ?? list?.dictionary?.Values as IEnumerable<JsonObject> ?? [];

    /// <summary>Entries that are no objects tell nothing.</summary>
    public static List<BattleSituationBuffDetail> Details(this JsonObject list) =>
        [.. from entry in list?.collection ?? [] where entry is { IsDictionary: true } select new BattleSituationBuffDetail(entry.dictionary)];
}
