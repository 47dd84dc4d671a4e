using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The great moment itself. Each growth has a course of its own; at its height light covers everything, and the grown hero
/// steps out of it and speaks. The first tap ends the effect, the next one goes on.
/// </summary>
public abstract class GrowthEffect : ViewBase
{
    /// <summary>What an effect is made of: a movie of Vam/growth, words, sounds by the second, and what the hero says.</summary>
    protected record Play(string Movie, string Title, string Words, string Message, long Voice, params (float Second, string Key)[] Sounds);

    const int Channels = 6, TurnFrame = 62;
    const string StageSound = "_3";
    const float GatherSeconds = 2, TitleSeconds = 0.35f, NearSeconds = 0.6f, Nearer = 1.12f, ComingSeconds = 5;

    [Scene] Sprite bgSprite;
    [Scene] UICharacter uiCharacter;
    [Scene] Image upCharImage;
    [Scene] MoviePlayer effectVam;
    [Scene] Text titleText, wordsText, nameText, messageText;
    [Scene] SceneObject talkFrame, nextIcon, behind, near;
    [Scene] protected GrowthFigures figures;
    [Scene] Button nextButton;

    Card before, after;
    Play play;
    bool isOver;

    /// <summary>Until the hero speaks. It gathers the light once.</summary>
    protected abstract IEnumerator Course();

    /// <summary>The next screen.</summary>
    protected abstract void Next();

    protected IEnumerator Begin(Card before, Card after, Play play)
    {
        // The way on is there before anything can fail.
        nextButton.Clicked += OnClickNextButton;
        (this.before, this.after, this.play) = (before, after, play);
        titleText.Object.Active = wordsText.Object.Active = talkFrame.Active = nextIcon.Active = near.Active = false;
        (titleText.Value, wordsText.Value) = (play.Title, play.Words);
        (nameText.Value, messageText.Value) = (after.cardName, play.Message);
        uiCharacter.ShowCharacter(before.cardId, before.jobRank);
        yield return Wait.Until(uiCharacter.CheckLoad);
    }

    /// <summary>For courses that show the hero from close by, and as in battle.</summary>
    protected IEnumerator Prepare(bool withFigures = true)
    {
        if (withFigures) yield return figures.Setup(before, after);
        var path = ImageHelper.GetCharacterUpPath(before.cardId, before.jobRank);
        yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(path, picture => upCharImage.Sprite = picture, BundleCacheLevel.MIN, true);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (play == null) return;
        ShowPlace(bgSprite);
        Run(Steps(), nameof(Steps));
        Run(Sounds(), nameof(Sounds));
    }

    IEnumerator Steps()
    {
        yield return Course();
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

    protected static void ShowPlace(Sprite place) => BackGroundService.Instance.SetBackGround(place);

    protected void Whiten(float white, float seconds) => uiCharacter.Object.TweenNumber(0, white, seconds, light => uiCharacter.Additive = new(light, light, light, 0));

    /// <summary>Light gathers until it covers everything, and behind it the hero changes.</summary>
    protected IEnumerator Gather()
    {
        effectVam.Shows = $"Vam/growth:{play.Movie}";
        yield return Wait.Seconds(GatherSeconds);
        Turn();
    }

    void Turn()
    {
        if (titleText.Object.Active) return;
        Whiten(0, 0);
        if (after.jobRank != before.jobRank) uiCharacter.ShowCharacter(after.cardId, after.jobRank);
        // From now on the light shines from behind. Who taps is there at once.
        if (effectVam.Shows == null) effectVam.Shows = $"Vam/growth:{play.Movie}";
        effectVam.Root.GotoAndPlay(TurnFrame);
        effectVam.Object.MoveTo(behind);
        titleText.Object.Active = true;
        titleText.Object.Scale = new(1.7f);
        titleText.Object.TweenScale(1, TitleSeconds, Ease.CubicOut);
        Turned();
    }

    /// <summary>The hero from close by, and coming closer.</summary>
    protected void ShowFromNear(float alpha = 1)
    {
        uiCharacter.Object.Get<Group>().Alpha = 0;
        near.Active = true;
        near.TweenAlpha(alpha, NearSeconds);
        upCharImage.Object.TweenScale(Nearer, ComingSeconds, Ease.SineOut);
    }

    /// <summary>Whatever else changes behind the light.</summary>
    protected virtual void Turned() => ShowHero();

    /// <summary>In full, as grown.</summary>
    protected void ShowHero()
    {
        near.Active = false;
        figures.Object.Get<Group>().Alpha = 0;
        uiCharacter.Object.Get<Group>().Alpha = 1;
        wordsText.Object.Active = play.Words != "";
    }

    void Speak()
    {
        if (isOver) return;
        isOver = true;
        ShowHero();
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
