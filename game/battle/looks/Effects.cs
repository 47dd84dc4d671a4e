namespace Tarnesk.Battle;

/// <summary>Plays one movie and tells when it is over.</summary>
public class BattleEffect : VAMPlayer
{
    public event Action OnCompleteEvent = () => { };

    public bool IsFinished { get; private set; } = true;
    public bool IsDetached { get; private set; } = true;
    public Vector3 Position { get; set; }

    public bool Attach(string linkageName, string blendMode, bool reusable) => false;
    public void Detach() => OnCompleteEvent();
}

public class EffectSpawner : SingletonComponent<EffectSpawner>
{
    public void PreLoad(string path) { }
    public BattleEffect SpawnEffect(Vector3 position, string path, string linkageName, string effectType, string blendMode) => null;
    public BattleEffect SpawnHitEffect(Vector3 position, string attribute, int bonus) => null;
    public BattleEffect SpawnSoulEffect(Vector3 position) => null;
    public BattleEffect SpawnEnterEffect(Vector3 position) => null;
    public BattleEffect SpawnDeadEffect(Vector3 position) => null;
    public void SpawnDropEffect(Vector3 position, long rarity) { }
}

/// <summary>Banners and cut-ins.</summary>
public class UIEffectSpawner : SingletonComponent<UIEffectSpawner>
{
    public BattleEffect SpawnEffect(string path, string linkageName, string blendMode) => null;
    public void SpawnBattleStartEffect() { }
    public void SpawnBattleRoundEffect(int round) { }
    public BattleEffect SpawnWinEffect() => null;
    public void SpawnLoseEffect() { }
    public void SpawnActiveSkillNameEffect(long skillId, bool isLeft) { }
    public IEnumerator SpawnSpecialSkillEffect(long cardId, long jobRank, long skillId) { yield break; }
    public void SpawnKOEffect(long cardId, long jobRank, Action callback) => callback();
}

/// <summary>The evade marker.</summary>
public class AvoidIndicator : Component;

public class DebugPanel : SingletonComponent<DebugPanel>
{
    public static void Log(string message) { }
    public static void LogDamage(BattleUnit unit, int value, bool critical, List<string> states) { }
    public static void LogAvoid(BattleUnit unit) { }
    public static void LogRecovery(BattleUnit unit, int value) { }
}
