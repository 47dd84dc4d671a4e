using static Tarnesk.SoundService.AudioSourceChannel;

namespace Tarnesk;

/// <summary>Fetches what the game needs behind a hero's picture, and goes on at a tap or when their voice has ended.</summary>
public class LoadingView : ViewBase
{
    const int Pictures = 8;
    const long Greeting = 10010001;

    public class Context : ViewContext
    {
        /// <summary>In place of going on to the home screen.</summary>
        public Action onCompletedLoaded;
    }

    [Scene] protected LoadBackGround backGround;
    [Scene] protected Slider sliderBase;
    [Scene] protected Text parsendText, assetSizeText, _tipTxt;
    [Scene] protected Button coverButton;

    readonly AssetBundleLoadHelperBase loadHelper = new AssetBundleLoadHelper();
    readonly List<string> keys = [];
    int cardId, index;
    Context mContext;
    bool _isCompleted, isGotoNext;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetUpObject(backGround.Object);
        mContext = viewLoadEvent.Context as Context;
        coverButton.Clicked += GotoNext;
        coverButton.Object.Active = false;
        ShowProgress(0);
        assetSizeText.Value = "";
        LoadList();
        ShowBackGround();
        if (backGround.Object.Get<Button>() is { } button) button.Clicked += onChangeClick;
        yield break;
    }

    protected virtual void LoadList()
    {
        keys.AddRange(Enumerable.Range(1, Pictures).Select(number => $"first_{number}"));
        index = 1;
    }

    void ShowBackGround()
    {
        if (backGround.ChangeBackGround(keys[index]) is { Length: > 0 } ids && cardId == 0) cardId = ids[Random.Shared.Next(ids.Length)];
    }

    public void onChangeClick()
    {
        index = (index + 1) % keys.Count;
        ShowBackGround();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.UpdateSettings();
        Run(Load());
    }

    IEnumerator Load()
    {
        if (AssetBundleService.Instance.IsLoadVoice) SoundService.Instance.LoadAndPlay_Voice(cardId, Greeting, VOICE_01);
        loadHelper.ProgressLoadEvent += OnProgressLoad;
        // The last bundle is not the end: tables, header and tips come after it.
        yield return loadHelper.LoadWait();
        OnCompleteLoad();
    }

    void OnProgressLoad(float progress, float size)
    {
        ShowProgress(progress);
        // Nothing is downloaded when all is there already.
        if (AssetBundleService.Instance.assetBundleSizeSum == 0) return;
        assetSizeText.Value = $"{StrHelper.ConvertStr("301070")}{Tenths(size)} MB/{Tenths(AssetBundleService.Instance.assetBundleSizeSum)} MB)";
    }

    void ShowProgress(float progress) => (sliderBase.Value, parsendText.Value) = (progress, $"{(int)(progress * 100)}%");
    static string Tenths(float size) => MathF.Round(size, 1).ToString(CultureInfo.InvariantCulture);

    void OnCompleteLoad()
    {
        loadHelper.ProgressLoadEvent -= OnProgressLoad;
        OnProgressLoad(1, AssetBundleService.Instance.assetBundleSizeSum);
        Run(Hint());
        coverButton.Object.Active = true;
        Run(GoOnByItself());
    }

    IEnumerator GoOnByItself()
    {
        yield return Wait.Seconds(1);
        yield return Wait.Until(() => isGotoNext || SoundService.Instance.IsFinishPlayingSoundEffect(VOICE_01) || World.Current.Pointer.WentDown);
        if (isGotoNext) yield break;
        _isCompleted = true;
        Leave();
    }

    public void GotoNext()
    {
        if (isGotoNext || _isCompleted) return;
        isGotoNext = true;
        Leave();
    }

    void Leave()
    {
        SoundService.Instance.StopVoice(VOICE_01);
        if (mContext?.onCompletedLoaded is { } then) then(); else ChangeView();
    }

    protected virtual void ChangeView() => ViewService.Instance.ChangeView("HomeView");

    // Tells somebody who only looks that a tap leads on.
    IEnumerator Hint()
    {
        yield return Wait.Seconds(5);
        while (!_isCompleted && !isGotoNext)
        {
            _tipTxt.Object.TweenAlpha(1, 0.5f);
            yield return Wait.Seconds(2);
            _tipTxt.Object.TweenAlpha(0, 0.8f);
            yield return Wait.Seconds(1);
        }
    }
}

/// <summary>The same for a player who is still in the opening tutorial, and goes on there.</summary>
public class LoadingFirstView : LoadingView
{
    public new class Context : ViewContext { public long tutorialStage; }

    long tutorialStage;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        tutorialStage = viewLoadEvent.GetContext<Context>().tutorialStage;
    }

    protected override void ChangeView()
    {
        if (tutorialStage is >= 2 and <= 5) base.ChangeView();
        // The choice of the first hero, then the words before everything.
        else ViewService.Instance.ChangeView(tutorialStage == 6 ? "GachaSelectGenerationContinuityView" : "PrologueView");
    }
}

/// <summary>A light one, which only makes sure that there is a guest account before the title.</summary>
public class LoadingShortView : View<LoadingShortView>
{
    // The name, and whether it is needed at once.
    static readonly (string Name, bool Force)[] bundles = [("LoadingTips", true), ("Vam", false), ("SystemSE", true)];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var loading = bundles.Select(bundle => AssetBundleService.Instance.LoadAssetBundleAsync(bundle.Name, null, BundleCacheLevel.MAX, bundle.Force)).ToArray();
        foreach (var bundle in loading) yield return bundle;
    }

    public override void OnViewDidChange() => Run(new GuestLoginner(new TitleView.Context()).Login());
}
