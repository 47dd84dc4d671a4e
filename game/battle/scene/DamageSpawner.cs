namespace Tarnesk.Battle;

/// <summary>Shows over a unit what has just happened to it. Each label moves by itself and goes away.</summary>
public class DamageSpawner : SingletonComponent<DamageSpawner>
{
    const float DamageHeight = 40, RecoveryHeight = 40, CriticalHeight = 68, SpecialHeight = 10, SoulHeight = 80, SmallScale = 0.8f;

    // Blows that follow one another stand side by side.
    static readonly Vector2[] first = [default], second = [new(0, 80), new(-46, 30), new(46, 50)];

    [Scene] DamageIndicator damagePrefab;
    [Scene] SoulIndicator soulPrefab;
    [Scene] RecoveryIndicator recoveryPrefab;
    [Scene] CriticalIndicator criticalPrefab;
    [Scene] AvoidIndicator avoidPrefab;

    public void SpawnDamage(BattleUnit unit, int value, bool critical, bool special, string attribute)
    {
        var label = Spawn(damagePrefab, unit.board.Position, DamageHeight, GetMultiHitPosition(unit));
        if (critical) SpawnCritical(unit, attribute); else label.Object.Scale = new(SmallScale);
        if (special) SpawnSpecial(unit.board.Position, attribute, critical ? 0 : 2);
        label.Play(value, attribute);
    }

    public void SpawnAvoid(BattleUnit unit) => Spawn(avoidPrefab, unit.board.Position, DamageHeight, GetMultiHitPosition(unit));
    public void SpawnSoulDamage(Vector3 position, int value) => Spawn(soulPrefab, position, SoulHeight).Play(value);
    public void SpawnRecovery(Vector3 position, int value) => Spawn(recoveryPrefab, position, RecoveryHeight).Play(value);

    void SpawnCritical(BattleUnit unit, string attribute) =>
        Spawn(criticalPrefab, unit.board.Position, CriticalHeight, unit.damagePosition).Play(Load(ImageHelper.GetCriticalLabelPath(CriticalIndicator.GetAttributeId(attribute))));

    SceneObject SpawnSpecial(Vector3 position, string attribute, float offset)
    {
        var label = Spawn(criticalPrefab, position, SpecialHeight + offset);
        label.Play(Load(ImageHelper.GetSpecialLabelPath(CriticalIndicator.GetAttributeId(attribute))));
        return label.Object;
    }

    static Vector2 GetMultiHitPosition(BattleUnit unit)
    {
        if (unit.hitCount == 0) unit.damagePositions = [.. first, .. second.Shuffle()];
        return unit.damagePosition = unit.damagePositions[unit.hitCount++ % unit.damagePositions.Count];
    }

    T Spawn<T>(T prefab, Vector3 position, float height, Vector2 extra = default) where T : Component
    {
        var label = prefab.Object.Copy(Object);
        label.Position = BattleCamera.GetUIPosition(position) + new Vector2(0, height) + extra;
        return label.Get<T>();
    }

    internal static Stage.Sprite Load(string path) => AssetBundleService.Instance.LoadAsset<Stage.Sprite>(path);
}

/// <summary>A label that is made of parts and goes with the last of them.</summary>
public abstract class NumbersIndicator<TNumber> : Component where TNumber : NumberBase
{
    [Scene] protected TNumber numberPrefab;

    readonly List<TNumber> numbers = [];

    protected TNumber Add()
    {
        var number = numberPrefab.Object.Copy(Object).Get<TNumber>();
        numbers.Add(number);
        return number;
    }

    protected override void Started() => Run(DestroyWhenFinished());

    IEnumerator DestroyWhenFinished()
    {
        while (numbers.Exists(number => !number.IsFinish)) yield return Wait.EndOfFrame;
        Object.Destroy();
    }
}

public abstract class NumberBase : Component
{
    const float EnterSeconds = 0.1f, StaySeconds = 0.5f, LeaveSeconds = 0.2f, Way = 12;

    public bool IsFinish { get; private set; }

    protected override void Created() => Object.Add<Group>();

    /// <summary>Rises into its place.</summary>
    protected void Rise()
    {
        var thing = Object;
        thing.Position = thing.Position with { Y = -Way };
        thing.TweenY(0, EnterSeconds, then: () => Leave(Ease.Linear));
    }

    protected void Leave(Func<float, float> ease)
    {
        Object.TweenY(Way, LeaveSeconds, ease, delay: StaySeconds);
        Object.TweenAlpha(0, LeaveSeconds, then: () => IsFinish = true, delay: StaySeconds);
    }

    /// <summary>Goes back a little before it starts; the further, the larger the number.</summary>
    internal static Func<float, float> BackIn(float overshoot) => t => t * t * ((overshoot + 1) * t - overshoot);
}

public class DamageIndicator : NumbersIndicator<NumberIndicator>
{
    const float DigitDelay = 0.04f, DigitWidth = 31;

    public void Play(int value, string attribute)
    {
        var (digits, suffix) = (value.ToString(CultureInfo.InvariantCulture), GetSuffix(attribute));
        for (int i = 0; i < digits.Length; i++)
        {
            var number = Add();
            number.Object.Position = new((i - (digits.Length - 1) / 2f) * DigitWidth, 0);
            number.Play(digits[i], i * DigitDelay, suffix);
        }
    }

    public static string GetSuffix(string attribute) => attribute switch
    {
        "fire" => "red", "water" => "blue", "thunder" => "yellow", "earth" => "orange", "wind" => "green", "holy" => "white", "dark" => "purple",
        _ => "black",
    };
}

/// <summary>One digit: it falls onto the unit from the front.</summary>
public class NumberIndicator : NumberBase
{
    const float FirstScale = 3, FallSeconds = 0.1f;

    [Scene] Image image;

    public void Play(char digit, float delay, string suffix) => Play(char.IsAsciiDigit(digit) ? digit - '0' : 0, delay, suffix);

    public void Play(int digit, float delay, string suffix)
    {
        image.Sprite = DamageSpawner.Load(ImageHelper.GetDamageNumber(digit, suffix));
        Object.Scale = new(FirstScale);
        Object.TweenScale(1, FallSeconds, delay: delay, then: () => Leave(BackIn(delay * 40)));
    }
}

/// <summary>The word over an especially hard blow, with a flash of itself.</summary>
public class CriticalIndicator : Component
{
    const float FirstScale = 3, FallSeconds = 0.1f, StaySeconds = 0.5f, LeaveSeconds = 0.2f, Way = 12;

    [Scene] Image image;
    [Scene] CriticalIndicatorSub sub;

    public void Play(Stage.Sprite sprite)
    {
        image.Sprite = sprite;
        image.SetNativeSize();
        sub.Play(sprite);
        Object.Scale = new(FirstScale);
        Object.TweenScale(1, FallSeconds, then: () =>
        {
            Object.TweenY(Object.Position.Y + Way, LeaveSeconds, NumberBase.BackIn(0), delay: StaySeconds);
            image.Object.TweenAlpha(0, LeaveSeconds, then: Object.Destroy, delay: StaySeconds);
        });
    }

    public static string GetAttributeId(string attribute) => attribute switch
    {
        "holy" => "01", "thunder" => "02", "earth" => "03", "dark" => "04", "fire" => "05", "water" => "06", "wind" => "07", "cure" => "cure",
        _ => "00",
    };
}

public class CriticalIndicatorSub : Component
{
    const float Seconds = 0.1f, LastScale = 5;

    [Scene] Image image;

    public void Play(Stage.Sprite sprite)
    {
        image.Sprite = sprite;
        image.SetNativeSize();
        Object.TweenScale(LastScale, Seconds, delay: Seconds);
        image.Object.TweenAlpha(0, Seconds, delay: Seconds, then: Object.Destroy);
    }
}

public class RecoveryIndicator : NumbersIndicator<RecoveryNumberIndicator>
{
    const float DigitWidth = 28;

    public void Play(int value)
    {
        var digits = value.ToString(CultureInfo.InvariantCulture);
        for (int i = 0; i < digits.Length; i++)
        {
            var number = Add();
            number.Object.Position = new((i - (digits.Length - 1) / 2f) * DigitWidth, 0);
            number.Play(digits[i]);
        }
    }
}

public class RecoveryNumberIndicator : NumberBase
{
    const string Suffix = "green";

    [Scene] Image image;

    public void Play(char digit) => Play(digit.ToString());

    public void Play(string digit)
    {
        image.Sprite = DamageSpawner.Load(ImageHelper.GetDamageNumber(int.Parse(digit, CultureInfo.InvariantCulture), Suffix));
        image.Color = Color.White with { A = 0 };
        Rise();
        Object.TweenAlpha(1, 0.1f);
    }
}

public class SoulIndicator : NumbersIndicator<SoulNumberIndicator>
{
    public void Play(int value) => Add().Play(value);
}

public class SoulNumberIndicator : NumberBase
{
    [Scene] Text text;

    public void Play(int value)
    {
        text.Value = string.Format(CultureInfo.InvariantCulture, "{0, 4}", value);
        Rise();
    }
}
