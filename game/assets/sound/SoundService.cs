namespace Tarnesk;

// Music "bgm_001" and so on.
public enum BgmKeys
{
    MainTheme = 1, Gacha, Battle, BossBattle, SpecialBattle, Story, Map, ScenarioPlain, ScenarioDungeon, ScenarioSerious,
    ScenarioHeartwarming, ScenarioTower, QuestResult, Title, AutumnPage, AutumnBattle,
    FinalBattle = 19, SummerPage = 22, SummerBattle, KanshaPage, KanshaBattle, Autumn2017TopPage, Autumn2017Battle,
    AboveCloudsTng, AboveCloudsEs, Winter2017Main, Winter2017Battle,
}

// Music, effects and voices. A new sound on a channel replaces what plays there.
public class SoundService : SingletonComponent<SoundService>
{
    public enum AudioSourceChannel
    {
        COMMON,
        VOICE_01, VOICE_02, VOICE_03, VOICE_04, VOICE_05, VOICE_06, VOICE_07, VOICE_08, VOICE_09, VOICE_10, VOICE_11, VOICE_12,
        EFFECT_01, EFFECT_02, EFFECT_03, EFFECT_04, EFFECT_05, EFFECT_06,
        EOF,
    }

    public string currentBgmName { get; private set; } = "";

    public void Play(BgmKeys key, string pattern = "", float fadeStart = 0, bool inside = false) => Play($"bgm_{(int)key:D3}", pattern, fadeStart, inside);
    public void Play(string bgmName, string pattern = "", float fadeStart = 0, bool inside = false) => currentBgmName = bgmName;
    public void Stop(string pattern = "", float seconds = 0) => currentBgmName = "";

    public void PlaySe(string key, AudioSourceChannel channel = AudioSourceChannel.COMMON, Action SeCompEvent = null) { }
    public void PlaySound(string key, AudioSourceChannel channel = AudioSourceChannel.COMMON, Action SeCompEvent = null) { }

    // "BUTTON_OK", "BUTTON_CANCEL", "BUTTON_GACHA_SELECT", "BUTTON_GACHA_OK"
    public void PlaySystemSe_forCode(string codekey, AudioSourceChannel channel = AudioSourceChannel.COMMON) { }

    // Nothing has to be loaded ahead.
    public void AddLoadSe(string[] keys) { }
    public void InitializeSystemSounds(string[] keys) { }

    public void LoadAndPlay_Voice(long cardId, long key, AudioSourceChannel channel = AudioSourceChannel.VOICE_01, Action complete = null) { }
    public void LoadAndPlay_Voice(long cardId, string key, AudioSourceChannel channel = AudioSourceChannel.VOICE_01, Action complete = null) { }
    public void LoadAndPlay_Voice(long cardId, long[] keys, AudioSourceChannel channel = AudioSourceChannel.VOICE_01, Action complete = null) { }
    public void PlayScenarioVoice(string scenarioId, string voiceKey) { }
    public void PlayScenarioVoice(string partId, string chapterId, string questId, string key, Action complete = null, bool isDebug = false) { }
    public void LoadAndPlay_ScenarioSE(string key, AudioSourceChannel channel = AudioSourceChannel.VOICE_02) { }

    public void StopSe(AudioSourceChannel channel) { }
    public void StopVoice(AudioSourceChannel channel) { }
    public void StopSound(AudioSourceChannel channel) { }
    public void StopSoundWhileFading(AudioSourceChannel channel, float requiredSeconds) { }
    public bool IsFinishPlayingSoundEffect(AudioSourceChannel channel) => true;

    public IEnumerator WaitFinishPlayingSoundEffect(AudioSourceChannel channel)
    {
        yield break;
    }

    public void UpdateSettings() { }
    public void UnloadUnusedAll() { }
}
