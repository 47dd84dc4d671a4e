using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The great moment itself: light gathers around the hero, covers everything, and the grown hero steps out of it and speaks.
/// The first tap ends the effect, the next one goes on.
/// </summary>
public abstract class GrowthEffect : ViewBase
{
    /// <summary>What an effect is made of: a movie of Vam/growth, words, sounds by the second, and what the hero says.</summary>
    protected record Play(string Movie, string Title, string Words, string Message, long Voice, params (float Second, string Key)[] Sounds)
    {
        /// <summary>The hero stands there as before and as grown, before the new one comes forward.</summary>
        public bool ShowsFigures { get; init; }
    }

    const int Channels = 6;
    const string StageSound = "_3";
    const float TurnSecond = 2, SpeakSeconds = 1.4f, TitleSeconds = 0.35f, FiguresSeconds = 3.2f;

    [Scene] Sprite bgSprite;
    [Scene] UICharacter uiCharacter;
    [Scene] MoviePlayer effectVam;
    [Scene] Text titleText, wordsText, nameText, messageText;
    [Scene] SceneObject talkFrame, nextIcon, behind, figures;
    [Scene] GrowthFigure beforeFigure, afterFigure;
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
        figures.Active = play.ShowsFigures;
        if (play.ShowsFigures)
        {
            beforeFigure.Setup(before);
            afterFigure.Setup(after);
        }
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
        if (play.ShowsFigures)
        {
            ShowHero(false);
            beforeFigure.StepAside();
            afterFigure.StepAside();
            yield return Wait.Seconds(FiguresSeconds);
            ShowHero(true);
        }
        yield return Wait.Seconds(SpeakSeconds);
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

    // In full, or the two figures.
    void ShowHero(bool isShown)
    {
        uiCharacter.Object.Get<Group>().Alpha = isShown ? 1 : 0;
        wordsText.Object.Active = isShown && play.Words != "";
        figures.Get<Group>().Alpha = isShown ? 0 : 1;
    }

    void Speak()
    {
        if (isOver) return;
        isOver = true;
        ShowHero(true);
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

/// <summary>A hero as in battle, with the calling. Two of them stand where one stood and step aside.</summary>
public class GrowthFigure : Component
{
    const float StepSeconds = 0.43f, JobSeconds = 0.17f;

    [Scene] UVAnimationTester figure;
    [Scene] SceneObject jobFrame;
    [Scene] JobIconManager jobIcon;
    [Scene] Text jobNameText;
    [Scene] float aside;

    public void Setup(Card card)
    {
        figure.Play(card, 1, "idle");
        jobIcon.Setup(card);
        jobNameText.Value = GrowthFlow.JobName(card);
        jobFrame.Get<Group>().Alpha = 0;
    }

    public void StepAside()
    {
        Object.TweenX(aside, StepSeconds, Ease.CubicOut);
        jobFrame.TweenAlpha(1, JobSeconds, delay: StepSeconds);
    }
}
