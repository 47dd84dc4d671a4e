namespace Tarnesk.Talk;

/// <summary>Rain, smoke and light over a story. Each effect fills a layer of its own; what keeps coming hangs on a "producer" in it.</summary>
public class PlayEffect(JsonDictionary record) : InstantCommand(record)
{
    const string Folder = "ViewsPrefabs/Talk3/Prefabs/";
    const float RainSeconds = 0.01f, SparkSeconds = 5, FogSeconds = 1.5f, SmokeSeconds = 3, FogAlpha = 0.8f;

    protected override void Invoke()
    {
        switch (args[0])
        {
            case "fire": PlayFire(engine.fireContainer); break;
            case "rain": PlayRain(engine.rainContainer, Duration); break;
            case "black_fog": PlayFog(engine.fogContainer, Duration); break;
            case "blood_splash": Template("BloodSplash")?.Copy(engine.bloodSplashContainer).Get<EffectBloodSplash>().Initialize(args[1], Duration); break;
            case "black_smoke": PlaySmoke(engine.blackSmokeContainer, Duration); break;
            case "sepia": engine.Filter.Sepia = true; break;
            case "monochrome": engine.Filter.Monochrome = true; break;
        }
    }

    void PlayFire(SceneObject layer)
    {
        if (Template("Spark") is not { } spark || Template("Fire") is not { } fire) return;
        Produce(layer, SparkSeconds, () => spark.Copy(layer).Get<EffectSpark>().Initialize(Duration), isAtOnce: true);
        Burn(layer, fire);
    }

    protected virtual void Burn(SceneObject layer, SceneObject fire)
    {
        for (int type = 1; type <= 2; type++) fire.Copy(layer).Get<EffectFire>().Initialize(Duration, type);
    }

    static void PlayRain(SceneObject layer, float duration)
    {
        if (Template("Rain") is { } rain) Produce(layer, RainSeconds, () => rain.Copy(layer).Get<EffectRain>().Initialize(duration));
    }

    void PlayFog(SceneObject layer, float duration)
    {
        if (Template("BlackFog1") is not { } fog1 || Template("BlackFog2") is not { } fog2 || Template("BlackFog3") is not { } ground) return;
        ground.Copy(layer).Appear(FogAlpha, duration);
        Drift(fog1);
        Drift(fog1);
        int playCount = 0;
        Produce(layer, FogSeconds, () =>
        {
            if (playCount++ == 0 || !FogHurries) Drift(Random.Shared.Next(2) == 0 ? fog2 : fog1); else HurryOn();
        });

        void Drift(SceneObject fog) => fog.Copy(layer).Get<EffectBlackFog>().Initialize(args[1], duration);
    }

    void PlaySmoke(SceneObject layer, float duration)
    {
        if (Template("BlackSmoke1") is not { } ground || Template("BlackSmoke2") is not { } puff) return;
        for (int i = 0; i < 3; i++) ground.Copy(layer).Appear(1, duration);
        Produce(layer, SmokeSeconds, () => Drift(puff.Copy(layer)), isAtOnce: true);
    }

    protected virtual void Drift(SceneObject smoke) => smoke.Get<EffectBlackSmoke>().Initialize(args[1], Duration);

    protected virtual bool FogHurries => true;

    // In the fog the story moves on by itself. What the player or the server has to answer waits.
    void HurryOn()
    {
        if (Shared.CommandList?.FirstOrDefault() is { IsInit: true } current and not (Selection or Jump or Battle or End)) current.IsFinish = true;
    }

    static SceneObject Template(string name) => AssetBundleService.Instance.LoadAsset<SceneObject>($"{Folder}{name}.prefab");

    protected static void Produce(SceneObject layer, float seconds, Action produce, bool isAtOnce = false)
    {
        new SceneObject(EffectProducer.Name, layer).Add<EffectProducer>().Begin(seconds, produce);
        if (isAtOnce) produce();
    }
}

/// <summary>Ends one effect, or all. When it is done, no picture of any effect is left.</summary>
public class StopEffect(JsonDictionary record) : TalkCommandModel(record)
{
    SceneObject container;

    /// <summary>Every name that is none means them all.</summary>
    protected SceneObject[] Named => args[0] switch
    {
        "fire" => [engine.fireContainer],
        "rain" => [engine.rainContainer],
        "black_fog" => [engine.fogContainer],
        "blood_splash" => [engine.bloodSplashContainer],
        "black_smoke" => [engine.blackSmokeContainer],
        "sepia" or "monochrome" => [],
        _ => engine.EffectLayers,
    };

    protected override void OnInitialize()
    {
        container = null;
        foreach (var layer in Named)
            if (layer == engine.bloodSplashContainer) TalkEngine.Clear(layer);
            // Drops fall to their end.
            else if (StopProducing(container = layer) && layer != engine.rainContainer) FadeAway(layer.Children);
        bool isAll = Named.Length > 1;
        if (isAll || args[0] == "sepia") engine.Filter.Sepia = false;
        if (isAll || args[0] == "monochrome") engine.Filter.Monochrome = false;
    }

    protected override bool OnUpdate() => container == null || container.Children.Count == 0;

    protected override void OnFinish()
    {
        IsFinish = true;
        foreach (var layer in engine.EffectLayers) TalkEngine.Clear(layer);
    }

    // Their own changes go on meanwhile.
    protected void FadeAway(IEnumerable<SceneObject> pictures)
    {
        foreach (var picture in pictures.ToArray())
        {
            foreach (var image in picture.GetAllBelow<Image>()) image.FadeTo(0, Duration);
            picture.After(Duration, picture.Destroy);
        }
    }

    protected static bool StopProducing(SceneObject layer)
    {
        var producers = layer.Children.Where(child => child.Name == EffectProducer.Name).ToArray();
        foreach (var producer in producers) producer.Destroy();
        return producers.Length > 0;
    }
}

/// <summary>Trembles along one axis: 0.4 seconds each time.</summary>
public class Shake(JsonDictionary record) : TalkCommandModel(record)
{
    protected const float RequiredSeconds = 0.4f;
    public const float Reach = 10;

    SceneObject target;
    Vector2 position;
    Tween tween;
    int times;

    protected override void OnInitialize()
    {
        target = Target;
        if (target == null || !int.TryParse(args[2], CultureInfo.InvariantCulture, out times) || times <= 0)
        {
            (target, times) = (null, 0);
            return;
        }
        position = target.Position;
        var way = args[1] == "horizontal" ? Vector2.UnitX : Vector2.UnitY;
        // There and back once for each time.
        tween = target.TweenNumber(0, times, times * RequiredSeconds, part => target.Position = position + way * Reach * MathF.Sin(part * MathF.Tau), then: () => times = 0);
    }

    protected virtual SceneObject Target => args[0] == "window" ? engine.objects : engine.Find(args[0]);

    protected override bool OnUpdate() => times == 0;

    protected override void OnFinish()
    {
        IsFinish = true;
        tween?.Stop();
        if (target.Exists()) target.Position = position;
    }
}
