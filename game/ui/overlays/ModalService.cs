using Tarnesk.Tutorial;

namespace Tarnesk;

/// <summary>What is drawn above all screens: waiting marks, the guard against taps, the splash picture.</summary>
public class ModalService : SingletonComponent<ModalService>
{
    [Scene] SceneObject? prefab, loadingLightPrefab, loadingFirstPrefab, guardObject, splashImage;

    SceneObject loadingTipsPrefab, prologueTalkWindow, tutorial;
    Action skipEvent;
    Overlay loading, loadingLight, loadingTips, loadingFirst;

    /// <summary>Whether the tips window has what it shows.</summary>
    public bool LoadedTips { get; set; }

    protected override void OnInitialize()
    {
        World.Current.IsAwaited = () => IsWaiting || guardObject is { Active: true };
        loading = new(() => prefab?.Copy());
        loadingLight = new(() => loadingLightPrefab?.Copy());
        loadingFirst = new(() => loadingFirstPrefab?.Copy());
        loadingTips = new(() => loadingTipsPrefab.Copy(Object));
    }

    protected override void Shown() => GlobalEvent.MsgEvent += GameErrorCloseTutorial;
    protected override void Hidden() => GlobalEvent.MsgEvent -= GameErrorCloseTutorial;

    /// <summary>Whether the player is kept waiting, seen or not.</summary>
    public bool IsWaiting => loading.IsOpen || loadingLight.IsOpen || loadingFirst.IsOpen || loadingTips.IsOpen;

    /// <summary>Loads what comes with the common bundle.</summary>
    public void LoadPrefab() =>
        loadingTipsPrefab ??= AssetBundleService.Instance.LoadAsset<SceneObject>("Common/Prefabs/Loading/ModalLoadingTipsVost.prefab");

    /// <summary>While the server is asked. Each opening needs one closing; force closes whoever else still waits.</summary>
    public void OpenLoading() => loading.Open(isSeen: !loadingTips.IsSeen);
    public void CloseLoading(bool force = false) => loading.Close(force);

    /// <summary>While a screen loads.</summary>
    public void OpenLoadingLight() => loadingLight.Open();
    public void CloseLoadingLight(bool force = false) => loadingLight.Close(force);

    /// <summary>While a whole part of the game loads.</summary>
    public void OpenLoadingTips(bool isReset = false)
    {
        if (loadingTipsPrefab == null || !LoadedTips) return;
        loadingTips.Open();
        if (isReset) loadingTips.Shown?.Get<LoadingTipsWindow>().FullProgress();
    }

    public void CloseLoadingTips(bool force = false) => loadingTips.Close(force);

    /// <summary>
    /// The marks of the three above as long as a routine of that screen runs. They go also when it fails, or when the screen is left meanwhile:
    /// <c>yield return ModalService.Instance.Loading(this, Load())</c>
    /// </summary>
    public Routine Loading(Component owner, IEnumerator work) => Mark(owner, work, OpenLoading, CloseLoading);
    public Routine LoadingLight(Component owner, IEnumerator work) => Mark(owner, work, OpenLoadingLight, CloseLoadingLight);
    public Routine LoadingTips(Component owner, IEnumerator work) => Mark(owner, work, () => OpenLoadingTips(), CloseLoadingTips);

    Routine Mark(Component owner, IEnumerator work, Action open, Action<bool> close)
    {
        open();
        var routine = owner.Run(work);
        Run(Close());
        return routine;

        IEnumerator Close()
        {
            while (routine.IsRunning) yield return null;
            close(false);
        }
    }

    /// <summary>While the first bundles load.</summary>
    public void OpenLoadingFirst() => loadingFirst.Open();
    public void CloseLoadingFirst(bool force = false) => loadingFirst.Close(force);

    /// <summary>Keeps all taps from the screens.</summary>
    public void SetGuard(bool isGuard) => guardObject?.Active = isGuard;

    /// <summary>Above all screens, with its first command under way.</summary>
    public ModalTutorial OpenTutorial(int tutorialId)
    {
        var opened = OpenLocalTutorial();
        opened.StartTutorial(tutorialId);
        return opened;
    }

    /// <summary>The same without commands, which the caller brings.</summary>
    public ModalTutorial OpenLocalTutorial()
    {
        HeaderService.Instance?.PutSideMenuAway();
        tutorial = ViewService.Library.Build(nameof(ModalTutorial));
        tutorial.MoveTo(Object);
        return tutorial.Get<ModalTutorial>();
    }

    public void CloseTutorial()
    {
        tutorial?.Destroy();
        tutorial = null;
    }

    /// <summary>The window of the prologue's words, with what its skip button does. A window that is there already stays.</summary>
    public void SetPrologueWindow(Action skipEvent)
    {
        if (prologueTalkWindow.Exists()) return;
        this.skipEvent = skipEvent;
        prologueTalkWindow = ViewService.Library.Build("PrologueTalkWindow");
        prologueTalkWindow.MoveTo(Object);
    }

    public void ClosePrologueWindow()
    {
        prologueTalkWindow?.Destroy();
        // Else the whole story would stay in memory with it.
        (prologueTalkWindow, skipEvent) = (null, null);
    }

    public void SkipPrologueClick() => skipEvent?.Invoke();

    /// <summary>Shows the splash picture for a moment.</summary>
    public IEnumerator SetSplashImage()
    {
        if (splashImage == null) yield break;
        splashImage.Active = true;
        splashImage.TweenAlpha(1, 0.3f);
        yield return Wait.Seconds(2);
        splashImage.TweenAlpha(0, 1, then: () => splashImage.Active = false);
    }

    // The error screen needs the stage for itself. The waiting mark of the failed call is closed by whoever reports the error.
    void GameErrorCloseTutorial(string msg)
    {
        if (msg is not ("GameError" or "Maintenance" or "VersionUp")) return;
        CloseTutorial();
        ClosePrologueWindow();
        CloseLoadingTips(true);
        CloseLoadingLight(true);
        CloseLoadingFirst(true);
    }

    /// <summary>Shown as long as somebody needs it.</summary>
    sealed class Overlay(Func<SceneObject> create)
    {
        int count;
        SceneObject instance;

        public bool IsOpen => count > 0;
        public bool IsSeen => instance is { Active: true };
        public SceneObject Shown => IsSeen ? instance : null;

        public void Open(bool isSeen = true)
        {
            count++;
            if (isSeen) (instance ??= create())?.Active = true;
        }

        public void Close(bool force)
        {
            count = force ? 0 : Math.Max(0, count - 1);
            if (count == 0) instance?.Active = false;
        }
    }
}

/// <summary>A waiting mark. It is seen only when the wait is long enough to be noticed.</summary>
public class LoadingMark : Component
{
    const float FadeSeconds = 0.2f;

    [Scene] Group view;
    [Scene] float delay = 0.4f;

    protected override void Shown()
    {
        view.Alpha = 0;
        view.Object.TweenAlpha(1, FadeSeconds, delay: delay);
    }
}

/// <summary>Petals that turn while something loads.</summary>
public class LoadingWheel : Component
{
    const float DegreesPerStep = 45, StepsPerSecond = 10;

    float turned;

    protected override void Frame()
    {
        // In steps, so that waiting costs few drawings, and never more than there are pictures.
        turned += World.Current.Clock.UnscaledDelta * Math.Min(StepsPerSecond, World.Current.Clock.FrameRate);
        Object.Rotation = -MathF.Floor(turned) * DegreesPerStep;
    }
}

/// <summary>Darkens what lies behind an overlay.</summary>
public class ModalBlack : Component
{
    const byte Alpha = 200;

    [Scene] Image imageUI;

    public void BlackMask() => imageUI.Color = Color.Black with { A = Alpha / 255f };
}
