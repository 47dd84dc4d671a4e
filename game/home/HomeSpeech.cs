namespace Tarnesk;

/// <summary>The hero of the home screen speaks and blinks, also by themselves.</summary>
public class HomeSpeech : Component
{
    public const long Greeting = 10030020, Information = 10030021, Trust = 10030009;
    const int SilentSeconds = 180, LoreTrust = 50;

    static readonly int[] EyeCounts = [5, 2, 3], EyeTypes = [0, 1, 2];

    /// <summary>Said by itself after a while: with so much luck of 100, in the first and in the later days of a friendship.</summary>
    static readonly (int Below, long Key)[] NewIdleVoices = [(25, 10030010), (50, 10030011), (75, 10030012), (100, 10030013)],
        OldIdleVoices = [(35, 10030014), (70, 10030015), (100, 10030016)];

    [Scene] HomeChara homeChara;

    readonly Random rnd = new();
    float timerCount;
    int timer, eyeTimer, blinkType, sceneCount;

    static int Trusts => UserService.Instance.status.mainCardTrustLevel;
    static long CardId => UserService.Instance.mainCard?.mainCardId ?? 0;

    /// <summary>The screen is complete: whatever comes now lies above it.</summary>
    public void Begin() => sceneCount = World.Current.Scenes.Count;

    public void ResetTimer() => timer = 0;

    protected override void Frame()
    {
        // Something lies above the screen.
        if (World.Current.Scenes.Count != sceneCount || (timerCount += World.Current.Clock.Delta) < 1) return;
        timerCount %= 1;
        timer++;
        eyeTimer++;
        if (timer >= SilentSeconds)
        {
            int luck = rnd.Next(100);
            SpeakUp((Trusts < LoreTrust ? NewIdleVoices : OldIdleVoices).First(voice => luck < voice.Below).Key);
            ResetTimer();
        }
        if (eyeTimer < EyeCounts[blinkType]) return;
        homeChara.StartBlink(EyeTypes[blinkType]);
        (eyeTimer, blinkType) = (0, (blinkType + 1) % EyeCounts.Length);
    }

    /// <summary>What the hero says by themselves, if the player likes to hear it.</summary>
    public void SpeakUp(long key)
    {
        if (SaveDataService.Wants(SaveDataKeys.EnableHomeVoice)) Play(key);
    }

    public void Play(long key)
    {
        if (CardId > 0) SoundService.Instance.LoadAndPlay_Voice(CardId, key);
    }

    /// <summary>The answer to a tap.</summary>
    public void PlayTrustVoise()
    {
        if (CardId <= 0) return;
        var sound = SoundService.Instance;
        sound.isHomeCharaPlayVoiceOver = false;
        sound.LoadAndPlay_Voice(CardId, HomeVoices.GetVoice(Trusts, rnd), complete: () => sound.isHomeCharaPlayVoiceOver = true);
        sound.isClickCharaPlayVoice = true;
    }
}
