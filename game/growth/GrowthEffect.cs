using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The great moment itself: light gathers around the hero, covers everything, and the grown hero steps out of it and speaks.
/// The first tap ends the effect, the next one goes on.
/// </summary>
public abstract class GrowthEffect : ViewBase
{
    /// <summary>What an effect is made of: a movie of Vam/growth, words, sounds by the second, and what the hero says.</summary>
    protected record Play(string Movie, string Title, string Words, string Message, long Voice, params (float Second, string Key)[] Sounds);

    const int Channels = 6;
    const string StageSound = "_3";
    const float TurnSecond = 2, SpeakSecond = 3.4f, TitleSeconds = 0.35f;

    [Scene] Sprite bgSprite;
    [Scene] UICharacter uiCharacter;
    [Scene] MoviePlayer effectVam;
    [Scene] Text titleText, wordsText, nameText, messageText;
    [Scene] SceneObject talkFrame, nextIcon, behind;
    [Scene] Button nextButton;

    Card before, after;
    Play play;
    bool isOver;

    /// <summary>The next screen.</summary>
    protected abstract void Next();

    protected IEnumerator Begin(Card before, Card after, Play play)
    {
        // The way on is there before anything can fail.
        nextButton.Clicked += OnClickNextButton;
        BackGroundService.Instance.SetBackGround(bgSprite);
        (this.before, this.after, this.play) = (before, after, play);
        titleText.Object.Active = wordsText.Object.Active = talkFrame.Active = nextIcon.Active = false;
        (titleText.Value, wordsText.Value) = (play.Title, play.Words);
        (nameText.Value, messageText.Value) = (after.cardName, play.Message);
        uiCharacter.ShowCharacter(before.cardId, before.jobRank);
        yield return Wait.Until(uiCharacter.CheckLoad);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (play == null) return;
        effectVam.Shows = $"Vam/growth:{play.Movie}";
        Run(Steps(), nameof(Steps));
        Run(Sounds(), nameof(Sounds));
    }

    IEnumerator Steps()
    {
        yield return Wait.Seconds(TurnSecond);
        Turn();
        yield return Wait.Seconds(SpeakSecond - TurnSecond);
        Speak();
    }

    IEnumerator Sounds()
    {
        float passed = 0;
        foreach (var (i, (second, key)) in play.Sounds.Index())
        {
            yield return Wait.Seconds(second - passed);
            passed = second;
            // None cuts another short.
            var channel = SoundService.AudioSourceChannel.EFFECT_01 + i % Channels;
            if (key.StartsWith(StageSound)) SoundService.Instance.PlaySound(key, channel);
            else SoundService.Instance.PlaySe(key, channel);
        }
    }

    // Behind the white light the hero changes.
    void Turn()
    {
        if (titleText.Object.Active) return;
        if (after.jobRank != before.jobRank) uiCharacter.ShowCharacter(after.cardId, after.jobRank);
        // From now on the light shines from behind.
        effectVam.Object.MoveTo(behind);
        titleText.Object.Active = true;
        wordsText.Object.Active = play.Words != "";
        titleText.Object.Scale = new(1.7f);
        titleText.Object.TweenScale(1, TitleSeconds, Ease.CubicOut);
    }

    void Speak()
    {
        if (isOver) return;
        isOver = true;
        talkFrame.Active = play.Message != "";
        nextIcon.Active = true;
        SoundService.Instance.LoadAndPlay_Voice(after.cardId, play.Voice);
    }

    public void OnClickNextButton()
    {
        if (play == null || isOver)
        {
            Next();
            return;
        }
        StopRoutine(nameof(Steps));
        StopRoutine(nameof(Sounds));
        Turn();
        Speak();
    }
}
