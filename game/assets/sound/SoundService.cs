namespace Tarnesk;

// Music "bgm_001" and so on.
public enum BgmKeys
{
    MainTheme = 1, Gacha, Battle, BossBattle, SpecialBattle, Story, Map, ScenarioPlain, ScenarioDungeon, ScenarioSerious,
    ScenarioHeartwarming, ScenarioTower, QuestResult, Title, AutumnPage, AutumnBattle,
    FinalBattle = 19, SummerPage = 22, SummerBattle, KanshaPage, KanshaBattle, Autumn2017TopPage, Autumn2017Battle,
    AboveCloudsTng, AboveCloudsEs, Winter2017Main, Winter2017Battle, Altar,
}

// Music, effects and voices. Each channel plays one sound at a time; a new one replaces it.
public class SoundService : SingletonComponent<SoundService>
{
    public enum AudioSourceChannel
    {
        COMMON,
        VOICE_01, VOICE_02, VOICE_03, VOICE_04, VOICE_05, VOICE_06, VOICE_07, VOICE_08, VOICE_09, VOICE_10, VOICE_11, VOICE_12,
        EFFECT_01, EFFECT_02, EFFECT_03, EFFECT_04, EFFECT_05, EFFECT_06,
        EOF,
    }

    static readonly Dictionary<string, string> SoundButtons = new()
    {
        ["BUTTON_OK"] = "_10380002", ["BUTTON_CANCEL"] = "_10170001", ["BUTTON_GACHA_SELECT"] = "_10170002", ["BUTTON_GACHA_OK"] = "_10170003",
    };

    readonly Random rnd = new();
    SoundEffect[] AudioPlayers = [];
    (string Name, float FadeIn)? reserved;
    string requested;
    float currentBgmVolume;

    // The music that plays, or would play if sound were on.
    public string currentBgmName { get; private set; } = "";

    // Shared between screens: the picture of ten summoned heroes, and what the hero of the home screen is saying.
    public Texture cachaGacha10ShareTexture { get; set; }
    public bool isClickCharaPlayVoice { get; set; }
    public bool isHomeCharaPlayVoiceOver { get; set; }
    public bool isFavoriteLimit { get; set; }

    public SoundManager SoundManager => field ??= Object.Get<SoundManager>() ?? Object.Add<SoundManager>();

    float SeVolume => SoundManager.isSeOn ? SoundManager.masterVolume_SE : 0;
    float VoiceVolume => SoundManager.isVoiceOn ? SoundManager.masterVolume_VOICE : 0;
    static bool IsMute => (float)Setting(SaveDataKeys.VoiceVolume) == 0;
    static JsonObject Setting(string key) => SaveDataService.Instance.GetValue(key);

    protected override void OnInitialize() => AudioPlayers = [.. Enumerable.Range(0, (int)AudioSourceChannel.EOF).Select(channel =>
    {
        var kind = channel switch { 0 => "COMMON", <= (int)AudioSourceChannel.VOICE_12 => "VOICE", _ => "SE" };
        return new SceneObject($"AudioSourceChannel_{channel:D2}_{kind}", Object).Add<SoundEffect>();
    })];

    protected override void Started() => UpdateSettings();

    // Music

    public void Play(BgmKeys key, string pattern = "", float fadeStart = 0, bool inside = false) => Play($"bgm_{(int)key:D3}", pattern, fadeStart, inside);

    // Starts with the next fixed step; until then a later request takes its place. The fade is in seconds.
    public void Play(string bgmName, string pattern = "", float fadeStart = 0, bool inside = false)
    {
        Log.Info("SoundService Play = " + bgmName);
        requested = bgmName;
        if (SoundManager.masterVolume_BGM <= 0 || !(bool)Setting(SaveDataKeys.EnableSound)) currentBgmName = bgmName;
        else if (bgmName != currentBgmName) reserved = (bgmName, fadeStart);
    }

    public void Stop(string pattern = "", float seconds = 0)
    {
        SoundManager.StopBgm(pattern, seconds);
        // What was asked for and has not begun yet stays silent, too.
        (currentBgmName, requested, reserved) = ("", null, null);
    }

    protected override void FixedFrame()
    {
        if (reserved is not { } next) return;
        reserved = null;
        Run(StartBgm(next.Name, next.FadeIn));
    }

    IEnumerator StartBgm(string name, float fadeIn)
    {
        AudioClip clip = null;
        yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<AudioClip>(SoundHelper.GetBgmPath(name), loaded => clip = loaded, BundleCacheLevel.MAX, true);
        // Another piece may have been asked for meanwhile.
        if (clip == null || name != requested) yield break;
        SoundManager.RegisterBgm(name, clip);
        if (SoundManager.PlayBgm(name, fadeIn, 0)) currentBgmName = name;
        SoundManager.UnloadUnusedAll();
        // What was played before, and what the new piece came in, take 25 MB each.
        ApplicationHelper.CollectAside();
    }

    // Effects

    public void PlaySe(string key, AudioSourceChannel channel = AudioSourceChannel.COMMON, Action SeCompEvent = null) => Play(channel, $"SystemSE/{key}.wav", SeVolume, SeCompEvent);
    public void PlaySound(string key, AudioSourceChannel channel = AudioSourceChannel.COMMON, Action SeCompEvent = null) => Play(channel, $"Sound/{key}.wav", SeVolume, SeCompEvent);

    // "BUTTON_OK", "BUTTON_CANCEL", "BUTTON_GACHA_SELECT", "BUTTON_GACHA_OK"
    public void PlaySystemSe_forCode(string codekey, AudioSourceChannel channel = AudioSourceChannel.COMMON) => PlaySe(SoundButtons.GetValueOrDefault(codekey, ""), channel);

    // Nothing has to be loaded ahead.
    public void AddLoadSe(string[] keys) { }
    public void InitializeSystemSounds(string[] keys) { }

    // Voices. Those of cards always come from the first channel, those of stories from the second.

    public void LoadAndPlay_Voice(long cardId, long key, AudioSourceChannel channel = AudioSourceChannel.VOICE_01, Action complete = null) => LoadAndPlay_Voice(cardId, $"_{key}", channel, complete);

    public void LoadAndPlay_Voice(long cardId, long[] keys, AudioSourceChannel channel = AudioSourceChannel.VOICE_01, Action complete = null)
    {
        if (keys is { Length: > 0 }) LoadAndPlay_Voice(cardId, keys[rnd.Next(keys.Length)], channel, complete);
    }

    public void LoadAndPlay_Voice(long cardId, string key, AudioSourceChannel channel = AudioSourceChannel.VOICE_01, Action complete = null)
    {
        if (IsMute || cardId <= 0 || string.IsNullOrEmpty(key)) return;
        long first = CardHelper.ConvertGeneration1(cardId);
        // These speak with the voice of their first form, yet under their own name.
        bool isSpecial = $"{cardId}" is [_, _, _, '2', '5', '0', '0', '2', ..];
        GlobalEvent.DispatchHomeSayEvent($"{(isSpecial ? cardId : first)}:{key}");
        Play(AudioSourceChannel.VOICE_01, $"Voice/{first}/{key}.ogg", VoiceVolume, complete);
    }

    public void PlayScenarioVoice(string scenarioId, string voiceKey) => Play(AudioSourceChannel.VOICE_02, $"ScenarioVoice/{scenarioId}/{voiceKey}.ogg", VoiceVolume);

    // Without a part, the quest id tells part and chapter.
    public void PlayScenarioVoice(string partId, string chapterId, string questId, string key, Action complete = null, bool isDebug = false)
    {
        if (IsMute || string.IsNullOrEmpty(key)) return;
        if (partId == "")
        {
            if (questId is not { Length: >= 6 }) return;
            (partId, chapterId) = (questId[2..4], questId[4..6]);
        }
        var path = isDebug ? $"scenario/ScenarioVoice/{partId}/{chapterId}.wav" : $"ScenarioVoice/part{partId}/chapter{chapterId}/{questId}/{key}.ogg";
        Play(AudioSourceChannel.VOICE_02, path, VoiceVolume, complete);
    }

    public void LoadAndPlay_ScenarioSE(string key, AudioSourceChannel channel = AudioSourceChannel.VOICE_02) => Play(AudioSourceChannel.VOICE_02, $"ScenarioSE/{key}.wav", SeVolume);

    // Channels

    public void StopSe(AudioSourceChannel channel) => GetAudioPlayer((int)channel)?.Stop();
    public void StopVoice(AudioSourceChannel channel) => StopSe(channel);
    public void StopSound(AudioSourceChannel channel) => StopSe(channel);
    public void StopSoundWhileFading(AudioSourceChannel channel, float requiredSeconds) => GetAudioPlayer((int)channel)?.StopFading(requiredSeconds);
    public bool IsFinishPlayingSoundEffect(AudioSourceChannel channel) => GetAudioPlayer((int)channel) is not { IsPlaying: true };
    public SoundEffect GetAudioPlayer(int index) => AudioPlayers.ElementAtOrDefault(index);

    // A tap ends the wait, not the sound.
    public IEnumerator WaitFinishPlayingSoundEffect(AudioSourceChannel channel)
    {
        yield return ModalService.Instance.LoadingLight(this, Listen());

        IEnumerator Listen()
        {
            while (!IsFinishPlayingSoundEffect(channel) && !World.Current.Pointer.WentDown) yield return null;
        }
    }

    void Play(AudioSourceChannel channel, string path, float volume, Action complete = null) => GetAudioPlayer((int)channel)?.PlayAsync(path, volume, complete);

    // After the player's settings have changed. Music that was silent begins anew.
    public void UpdateSettings()
    {
        bool on = (bool)Setting(SaveDataKeys.EnableSound);
        float bgmVolume = (float)Setting(SaveDataKeys.BgmVolume);
        SoundManager.setBgmSwitch(on);
        SoundManager.isSeOn = SoundManager.isVoiceOn = on;
        SoundManager.setMasterVolumeBgm(bgmVolume);
        SoundManager.masterVolume_SE = (float)Setting(SaveDataKeys.SeVolume);
        SoundManager.masterVolume_VOICE = (float)Setting(SaveDataKeys.VoiceVolume);
        if (!on || bgmVolume <= 0)
        {
            SoundManager.StopBgm("", 0);
            currentBgmVolume = 0;
            return;
        }
        if (currentBgmVolume <= 0 && currentBgmName != "") (requested, reserved) = (currentBgmName, (currentBgmName, 0));
        currentBgmVolume = bgmVolume;
    }

    // With every new screen.
    public void UnloadUnusedAll() => SoundManager.UnloadUnusedAll();
}
