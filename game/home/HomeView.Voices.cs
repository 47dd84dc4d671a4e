using Tarnesk.Models;

namespace Tarnesk;

// The hero speaks, blinks and wants attention.
public partial class HomeView
{
    const int SilentSeconds = 180, LoreTrust = 50;

    static readonly int[] EyeCounts = [5, 2, 3], EyeTypes = [0, 1, 2];

    /// <summary>Said by itself after a while: with so much luck of 100, in the first and in the later days of a friendship.</summary>
    static readonly (int Below, long Key)[] NewIdleVoices = [(25, 10030010), (50, 10030011), (75, 10030012), (100, 10030013)],
        OldIdleVoices = [(35, 10030014), (70, 10030015), (100, 10030016)];

    readonly Random rnd = new();
    float timerCount;
    int timer, eyeTimer, blinkType, sceneCount;

    void BindVoices() => homeChara.onClickEvent += OnMainCharaClickButton;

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
            SpeakUp((Status.mainCardTrustLevel < LoreTrust ? NewIdleVoices : OldIdleVoices).First(voice => luck < voice.Below).Key);
            ResetTimer();
        }
        if (eyeTimer < EyeCounts[blinkType]) return;
        homeChara.StartBlink(EyeTypes[blinkType]);
        (eyeTimer, blinkType) = (0, (blinkType + 1) % EyeCounts.Length);
    }

    /// <summary>What the hero says by themselves, if the player likes to hear it.</summary>
    void SpeakUp(long key)
    {
        if (SaveDataService.Wants(SaveDataKeys.EnableHomeVoice)) PlayVoice(key);
    }

    void PlayVoice(long key)
    {
        if (mainCardId > 0) SoundService.Instance.LoadAndPlay_Voice(mainCardId, key);
    }

    void OnMainCharaClickButton()
    {
        if (menuState == MenuState.Rotate) return;
        ResetTimer();
        if (!isTrustHome) { PlayTrustVoise(); return; }
        homeChara.StartLoveAnimation();
        SoundService.Instance.PlaySe("_10080001");
        Run(CallRequest(eRequestType.HomeGetTrust));
    }

    void PlayTrustVoise()
    {
        if (mainCardId <= 0) return;
        var sound = SoundService.Instance;
        sound.isHomeCharaPlayVoiceOver = false;
        sound.LoadAndPlay_Voice(mainCardId, HomeVoices.GetVoice(Status.mainCardTrustLevel, rnd), complete: () => sound.isHomeCharaPlayVoiceOver = true);
        sound.isClickCharaPlayVoice = true;
    }

    void ReadTrust(JsonObject body)
    {
        if (body.dictionary is not { } reply) { ErrorService.Instance.ShowError(ErrorCode.Default); return; }
        isTrustHome = Status.isTrustHome;
        UpdateHome();
        long gain = reply.GetValue("diff_trust_level", 0);
        if (gain == 0) { PlayTrustVoise(); return; }

        PlayVoice(TrustVoice);
        var before = new Card(reply.GetObject("card").dictionary);
        ViewService.Instance.AddModalView(new HomeGetTrustPopUp.Context
        {
            beforeCardInfo = before,
            giftGive = new(reply)
            {
                card = new()
                {
                    trustLevel = before.trustLevel + gain,
                    trustExp = reply.GetValue("after_trust_exp", 0),
                    nextTrustExp = reply.GetValue("after_next_trust_exp", 0),
                    startTrustExp = reply.GetValue("after_start_trust_exp", 0),
                },
            },
            closeWindow = CheckTutorial,
        });
    }

    // Enough trust opens the hero's own story.
    void CheckTutorial()
    {
        if (!TutorialService.Instance.StartOpen(LoreTutorial)) return;
        if (menuState == MenuState.UiOff) OnBackGroundButtonClick();
        Status.isCardQuestOpened = true;
    }
}
