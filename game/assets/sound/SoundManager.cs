namespace Tarnesk;

// Plays the music and knows the volumes of everything that sounds.
public class SoundManager : Component
{
    const string FadingOut = "fading out", LoopFile = "Common/Etc/BgmSetting.json";

    // The rate at which the places of the loops are counted.
    const int DEFAULT_SAMPLE_RATE = 48000;

    static readonly BGMSettings[] BGMSettingList =
    [
        new("bgm_001", 0, 109486, 6004656), new("bgm_002", 0, 1129873, 6409871), new("bgm_003", 0, 548214, 6020214), new("bgm_004", 0, 417007, 6989314),
        new("bgm_005", 0, 1690502, 7400114), new("bgm_006", 0, 68095, 5535033), new("bgm_007", 0, 340228, 6640902), new("bgm_008", 0, 146176, 7264666),
        new("bgm_009", 0, 83840, 6336472), new("bgm_010", 0, 507685, 6984549), new("bgm_011", 0, 157473, 6939622), new("bgm_012", 0, 695837, 5767141),
        new("bgm_013", 0, 595564, 6355564), new("bgm_014", 0, 2839, 6335015), new("bgm_015", 0, 0, 5530067), new("bgm_016", 0, 0, 6144001),
    ];

    readonly Dictionary<string, AudioClip> clips = [];

    public float masterVolume_BGM { get; private set; } = 1;
    public float masterVolume_SE { get; set => field = Math.Clamp(value, 0, 1); } = 1;
    public float masterVolume_VOICE { get; set => field = Math.Clamp(value, 0, 1); } = 1;
    public bool isBgmOn { get; private set; } = true;
    public bool isSeOn { get; set; } = true;
    public bool isVoiceOn { get; set; } = true;

    AudioPlayer BgmSource => field ??= Object.Get<AudioPlayer>() ?? Object.Add<AudioPlayer>();
    float BgmVolume => isBgmOn ? masterVolume_BGM : 0;

    public void setMasterVolumeBgm(float _vol)
    {
        masterVolume_BGM = Math.Clamp(_vol, 0, 1);
        BgmSource.Volume = BgmVolume;
    }

    public void setBgmSwitch(bool _isBgmOn)
    {
        if (isBgmOn == _isBgmOn) return;
        isBgmOn = _isBgmOn;
        BgmSource.Volume = BgmVolume;
    }

    // The first clip of a name stays.
    public void RegisterBgm(string _key, AudioClip _clip) => clips.TryAdd(_key, _clip);

    // False when there is no such clip. Times are in seconds.
    public bool PlayBgm(string _key, float _fadeinStartPoint, float startTime)
    {
        if (!clips.TryGetValue(_key, out var clip)) return false;
        StopRoutine(FadingOut);
        BgmSource.Clip = clip;
        BgmSource.Loops = true;
        var settings = LoopOf(_key);
        BgmSource.LoopPoints = settings == null ? null : (InClip(settings.GOTO, clip), InClip(settings.TURNING, clip));
        if (startTime > 0) BgmSource.Time = startTime; else BgmSource.Samples = settings?.START ?? 0;
        BgmSource.Volume = _fadeinStartPoint > 0 ? 0 : BgmVolume;
        BgmSource.Play();
        if (_fadeinStartPoint > 0) BgmSource.FadeTo(BgmVolume, _fadeinStartPoint);
        return true;
    }

    // "fade" takes at least a second; anything else stops at once.
    public void StopBgm(string pattern, float seconds)
    {
        if (BgmSource.Clip == null) return;
        if (pattern == "fade" && seconds >= 1) Run(FadeOut(seconds * BgmSource.Volume), FadingOut); else BgmSource.Stop();
    }

    // Music is large, so only what plays is kept.
    public void UnloadUnusedAll()
    {
        foreach (var (name, clip) in clips.ToArray())
        {
            if (clip == BgmSource.Clip) continue;
            clips.Remove(name);
            AssetBundleService.Instance.UnloadAsset(SoundHelper.GetBgmPath(name), true);
        }
    }

    IEnumerator FadeOut(float seconds)
    {
        BgmSource.FadeTo(0, seconds);
        yield return Wait.RealSeconds(seconds);
        BgmSource.Stop();
    }

    static int InClip(int place, AudioClip clip) => (int)((long)place * clip.Rate / DEFAULT_SAMPLE_RATE);

    // Music that neither the table nor the file names is repeated whole.
    static BGMSettings LoopOf(string name)
    {
        if (Array.Find(BGMSettingList, settings => settings.NAME == name) is { } known) return known;
        var file = Json.Deserialize(AssetBundleService.Instance?.LoadAsset<string>(LoopFile));
        var found = file?.GetObject("setting")?.collection?.Find(entry => entry?.dictionary?.GetValue("name", "") == name);
        return found == null ? null : new(name, (int)found.GetObject("start"), (int)found.GetObject("goto"), (int)found.GetObject("turning"));
    }

    // Where a piece begins, where it turns back, and to which place.
    public sealed record BGMSettings(string NAME, int START, int GOTO, int TURNING);
}

public static class SoundHelper
{
    public static string GetBgmPath(string bgmName) => $"Bgm/{bgmName}/{bgmName}.wav";
    public static string GetSoundPath(string soundName) => $"Sound/{soundName}/{soundName}.wav";
}
