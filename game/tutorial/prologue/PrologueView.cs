namespace Tarnesk;

/// <summary>
/// The opening words: six pictures, over which lines slide in one after the other. The first battles load meanwhile,
/// and begin when both are done.
/// </summary>
public class PrologueView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>Played again from the story collection.</summary>
        public bool isDemoCollection;
    }

    public static class Constants
    {
        /// <summary>The sequence is timed in frames of this many a second.</summary>
        public const int FlashFrameRate = 11;
    }

    // Where all lines come to rest, and how long they take.
    const float LineHeight = 10, EnterFrames = 15, LeaveFrames = 5, ShortReading = 0.6f;

    [Scene] Button skipButton;
    [Scene] Image scene1Bg, scene2Bg, scene3Bg1, scene3Bg2, scene4Bg, scene4Black, scene5Bg, scene6Bg;
    /// <summary>What the seven pictures show, in their order.</summary>
    [Scene] string[] backgrounds;
    /// <summary>Mist over the first picture.</summary>
    [Scene] Image scene1Material1, scene1Material2;
    [Scene] SceneObject scene1Text1, scene1Text2, scene1Text3, scene1Text4;
    [Scene] SceneObject scene2Text1, scene2Text2, scene2Text3, scene2Text4, scene2Text5, scene2Text6;
    [Scene] SceneObject scene3Text1, scene3Text2, scene3Text3, scene3Text4, scene3Text5;
    [Scene] SceneObject scene4Text1, scene4Text2, scene4Text3, scene4Text4, scene4Text5, scene4Text6;
    [Scene] SceneObject scene5Text1, scene6Text1, scene6Text2;

    readonly PrologueBundleLoadHelper loadHelper = new();
    bool completeAnim, completeLoad, isDemoCollection, _isShowDialog;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        Image[] pictures = [scene1Bg, scene2Bg, scene3Bg1, scene3Bg2, scene4Bg, scene5Bg, scene6Bg];
        // The words begin with the first picture; the others come while they are read.
        var loading = pictures.Zip(backgrounds, (picture, place) => AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetBackground(place), sprite => picture.Sprite = sprite)).ToArray();
        yield return loading[0];
        // The first lies above the others.
        foreach (var picture in pictures.Reverse()) BackGroundService.Instance.SetUpObject(picture.Object);
        SoundService.Instance.Play(BgmKeys.ScenarioSerious, inside: true);
        skipButton.Clicked += OnClickSkipButton;
        skipButton.Object.Active = false;
        isDemoCollection = viewLoadEvent.GetContext<Context>().isDemoCollection;
        loadHelper.CompleteLoadEvent += OnCompleteLoad;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        // The small mark: the large one would lie over the words.
        ModalService.Instance.OpenLoadingLight();
        Run(loadHelper.LoadWait());
        Run(Play(), nameof(Play));
    }

    public void OnCompleteLoad()
    {
        loadHelper.CompleteLoadEvent -= OnCompleteLoad;
        ModalService.Instance.CloseLoadingLight();
        skipButton.Object.Active = completeLoad = true;
        OnComplete();
    }

    public void AnimeEnd()
    {
        StopRoutine(nameof(Play));
        if (!completeLoad) ModalService.Instance.OpenLoadingTips();
        completeAnim = true;
        OnComplete();
    }

    public void OnComplete()
    {
        if (!completeLoad || !completeAnim) return;
        if (_isShowDialog) ViewService.Instance.GetView<DialogView>()?.RemoveSelf();
        ModalService.Instance.CloseLoadingTips();
        ViewService.Instance.ChangeView(new DemoBattleView.Context { isDemoCollection = isDemoCollection });
    }

    public void OnClickSkipButton()
    {
        _isShowDialog = true;
        SkipDialog.Open(OnSkip, OnCloseDialog);
    }

    public void OnSkip()
    {
        // The dialog closes by itself.
        _isShowDialog = false;
        AnimeEnd();
    }

    public void OnCloseDialog() => _isShowDialog = false;

    IEnumerator Play()
    {
        SceneObject[] scene1 = [scene1Text1, scene1Text2, scene1Text3, scene1Text4],
            scene2 = [scene2Text1, scene2Text2, scene2Text3, scene2Text4, scene2Text5, scene2Text6],
            scene3 = [scene3Text1, scene3Text2, scene3Text3, scene3Text4, scene3Text5],
            scene4 = [scene4Text1, scene4Text2, scene4Text3], scene4End = [scene4Text4, scene4Text5, scene4Text6];

        scene1Bg.Object.TweenScale(1.39f, Seconds(30));
        yield return Enter(scene1Text1, 9);
        yield return Enter(scene1Text2, 20);
        yield return Enter(scene1Text3, 10);
        yield return Enter(scene1Text4, Reading(51, scene1));
        Leave([scene1Bg.Object, .. scene1]);
        Object.TweenNumber(1, 0, Seconds(LeaveFrames), OnUpdateFade);

        scene2Bg.Object.TweenColor(Color.White, Seconds(39));
        yield return Frames(10);
        yield return Enter(scene2Text1, 11);
        yield return Enter(scene2Text2, 19);
        yield return Enter(scene2Text3, 10);
        yield return Enter(scene2Text4, 10);
        yield return Enter(scene2Text5, 10);
        yield return Enter(scene2Text6, Reading(60, scene2));
        Leave([scene2Bg.Object, .. scene2]);

        scene3Bg1.Object.Active = true;
        yield return Frames(10);
        scene3Bg2.Object.TweenAlpha(1, Seconds(10));
        yield return Enter(scene3Text1, 10);
        yield return Enter(scene3Text2, 10);
        yield return Enter(scene3Text3, 20);
        yield return Enter(scene3Text4, 10);
        yield return Enter(scene3Text5, Reading(54, scene3));
        scene3Bg1.Object.Active = false;
        Leave([scene3Bg2.Object, .. scene3]);

        scene4Bg.Object.Active = scene4Black.Object.Active = true;
        scene4Black.Object.TweenAlpha(0.6f, Seconds(53));
        yield return Frames(10);
        yield return Enter(scene4Text1, 20);
        yield return Enter(scene4Text2, 10);
        yield return Enter(scene4Text3, Reading(30, scene4));
        Leave([scene4Black.Object, .. scene4]);
        yield return Frames(10);
        yield return Enter(scene4Text4, 10);
        yield return Enter(scene4Text5, 10);
        yield return Enter(scene4Text6, Reading(60, scene4End));
        scene4Bg.Object.Active = false;
        Leave(scene4End);
        yield return Frames(1);

        scene5Bg.Object.Active = true;
        yield return Frames(14);
        yield return Enter(scene5Text1, 45);
        scene5Bg.Object.TweenAlpha(0, Seconds(9), Ease.CircularOut);
        scene5Text1.TweenAlpha(0, Seconds(4), Ease.CircularOut);

        scene6Bg.Object.Active = true;
        yield return Frames(19);
        yield return Enter(scene6Text1, 10);
        yield return Enter(scene6Text2, 45);
        Leave(scene6Bg.Object, scene6Text1, scene6Text2);
        yield return Frames(5);
        AnimeEnd();
    }

    public void OnUpdateFade(float alpha)
    {
        foreach (var mist in new[] { scene1Material1, scene1Material2 }) mist.Color = mist.Color with { A = alpha };
    }

    static bool HasWords(SceneObject line) => line.Get<Text>().Value != "";

    // The rest behind the last line is for reading them all.
    static float Reading(float frames, SceneObject[] lines) => lines.All(HasWords) ? frames : frames * ShortReading;

    // A line without words takes no time.
    static Wait Enter(SceneObject line, float restFrames)
    {
        if (!HasWords(line)) return null;
        line.TweenY(LineHeight, Seconds(EnterFrames), Ease.CircularOut);
        line.TweenAlpha(1, Seconds(EnterFrames), Ease.CircularOut);
        return Frames(restFrames);
    }

    static void Leave(params SceneObject[] things)
    {
        foreach (var thing in things) thing.TweenAlpha(0, Seconds(LeaveFrames));
    }

    static float Seconds(float frames) => frames / Constants.FlashFrameRate;
    static Wait Frames(float frames) => Wait.Seconds(Seconds(frames));
}

/// <summary>Lies over the story of the first battles, and lets the player leave it.</summary>
public class PrologueTalkWindow : Component
{
    [Scene] Button skipButton;

    bool _isShowDialog;

    protected override void Created() => skipButton.Clicked += OnSkipClick;

    public void OnSkipClick()
    {
        if (_isShowDialog) return;
        _isShowDialog = true;
        // It would lie above the question.
        skipButton.Object.Active = false;
        SkipDialog.Open(OnSkip, OnCloseDialog);
    }

    public void OnSkip()
    {
        _isShowDialog = false;
        ModalService.Instance.SkipPrologueClick();
    }

    public void OnCloseDialog()
    {
        _isShowDialog = false;
        skipButton.Object.Active = true;
    }

    protected override void Destroyed()
    {
        if (_isShowDialog) ViewService.Instance?.GetView<DialogView>()?.RemoveSelf();
    }
}

static class SkipDialog
{
    public static void Open(Action skip, Action close) =>
        ViewService.Instance.AddModalView(new DialogView.Context { Content = StrHelper.ConvertStr("300580"), OnConfirm = skip, OnClose = close });
}
