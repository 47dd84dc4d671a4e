namespace Tarnesk.Tutorial;

/// <summary>
/// Lies above all screens and plays a list of tutorial commands, one after the other. A command acts and lets the next one
/// run at once, or waits: for a tap, for a screen to report what the player did, for a fade, a reply or another screen.
/// </summary>
public class ModalTutorial : Component
{
    const float FairyFadeSeconds = 0.1f, ImageFadeSeconds = 0.5f, CloseSeconds = 0.2f, ArrowRise = 34;

    /// <summary>The list is used up, or the player has skipped it.</summary>
    public event Action EndEvent = () => { };

    [Scene] Rayguard rayguard;
    [Scene] TutorialFairy? fairy;
    [Scene] SceneObject arrow;
    [Scene] Image image;
    [Scene] SceneObject blackBG;
    [Scene] Button skipButton;
    [Scene] SceneObject _skipDialog;
    [Scene] Button _confirmBt, _cancelBt;

    readonly Dictionary<string, Action<JsonDictionary>> handlers;
    JsonCollection _commands = [];
    bool _isInputWaiting, isTutorialWaiting, isSkip, isTutorial, hasSkip;
    int tutorialId, tutorialPoint = 1;

    public ModalTutorial() => handlers = new()
    {
        ["focus"] = Focus, ["click"] = Click, ["image"] = ShowImage, ["talk"] = Talk, ["arrow"] = ShowArrow,
        ["wait"] = command => After((int)command.GetValue("time", 0) * 0.001f / 3),
        ["checkpoint"] = CheckPoint, ["setpoint"] = SetPoint,
        ["close"] = _ => After(CloseSeconds),
        ["view"] = OpenView, ["movie"] = _ => PlayMovie(), ["complete"] = _ => Complete(),
        ["cover"] = _ => Next(),
        ["delete"] = _ => { fairy?.SetActive(false); Next(); },
        ["circle"] = Circle, ["waiting"] = _ => Hold(), ["api"] = CallApi,
    };

    protected override void Created()
    {
        blackBG.Active = arrow.Active = _skipDialog.Active = skipButton.Object.Active = false;
        rayguard.onClickEvent += OnClick;
        skipButton.Clicked += OnClickSkip;
        _confirmBt.Clicked += SendSkip;
        _cancelBt.Clicked += () => _skipDialog.Active = false;
    }

    public int GetTutorialId() => tutorialId;
    /// <summary>How far the tutorial is, from 1.</summary>
    public int GetTutorialPoint() => tutorialPoint;
    public bool GetAlreadyTutorial() => isTutorial;
    /// <summary>Whether it has let the player use a screen or opened one itself. Before that, no screen changes because of it.</summary>
    public bool HasLed { get; private set; }

    public void StartTutorial(int tutorialId)
    {
        (isTutorial, isTutorialWaiting, tutorialPoint, this.tutorialId) = (true, false, 1, tutorialId);
        // The first steps of the game have to be taken.
        skipButton.Object.Active = tutorialId is not (Constants.IdTutorialInit or Constants.IdTutorialQuest);
        RpcService.Instance.Call(Commands.Tutorial.Enter(tutorialId, TutorialService.ClientType), OnLoadTutorial);
    }

    /// <summary>The list lies in "commands", or in that of "command".</summary>
    public void LoadTutorial(JsonObject body) => OnLoadTutorial(body);

    public void OnLoadTutorial(JsonObject body)
    {
        var holder = body?.GetObject("command")?.dictionary ?? body?.dictionary;
        LoadLocalTutorial(holder?.GetObject("commands")?.collection);
    }

    public void LoadLocalTutorial(JsonCollection commands)
    {
        _commands = commands ?? [];
        fairy?.Setup();
        Next();
    }

    public void Next()
    {
        if (isSkip) return;
        if (_commands.Count == 0)
        {
            OnEnd();
            return;
        }
        var command = _commands[0];
        _commands.RemoveAt(0);
        ExecuteCommand(command.dictionary);
    }

    public void ExecuteCommand(JsonDictionary command)
    {
        var type = command?.GetValue("command_type", "");
        if (type != null && handlers.TryGetValue(type, out var handler)) handler(command);
        else
        {
            // A command that nobody knows must not leave the player behind a closed guard.
            Log.Info($"tutorial {tutorialId}: nothing to do for '{type}'");
            Next();
        }
    }

    /// <summary>The player has tapped the guard.</summary>
    public void OnClick() => OnCheckPoint();

    /// <summary>The player has done what the tutorial waits for.</summary>
    public void OnCheckPoint()
    {
        if (!_isInputWaiting) return;
        EndInput();
        Next();
    }

    void EndInput()
    {
        _isInputWaiting = false;
        rayguard.UnsetThroughArea();
        arrow.Active = false;
    }

    public void ResumeTutorial()
    {
        if (!isTutorialWaiting) return;
        isTutorialWaiting = false;
        rayguard.SetButtonActive(true);
        skipButton.Object.Active = hasSkip;
        Next();
    }

    public void OnPause()
    {
        fairy?.SetActive(false);
        arrow.Active = false;
    }

    public void OnEnd()
    {
        EndEvent();
        if (tutorialId is Constants.IdTutorialInit or Constants.IdTutorialExpedition or Constants.IdTutorialLore or Constants.IdTutorialGarden or Constants.IdTutorialSmithy)
            ViewService.Instance.ChangeView(new HomeView.Context());
    }

    public void OnClickSkip() => _skipDialog.Active = true;

    public void SendSkip()
    {
        if (isSkip) return;
        isSkip = true;
        RpcService.Instance.Call(Commands.Tutorial.Complete(tutorialId), _ => OnEnd());
    }

    void After(float seconds) => Object.After(seconds, Next);

    void Focus(JsonDictionary command)
    {
        rayguard.SetFocusActive(command.GetValue("focus", false));
        Next();
    }

    void Click(JsonDictionary command)
    {
        StopRoutine(nameof(PointAt));
        if (Target(command) != "")
        {
            Run(PointAt(Target(command)), nameof(PointAt));
            return;
        }
        _isInputWaiting = true;
        bool isAnywhere = !command.ContainsKey("x");
        if (!isAnywhere) rayguard.SetThroughArea(new(new(Whole(command, "x"), Whole(command, "y")), new(Whole(command, "width"), Whole(command, "height"))));
        rayguard.SetButtonInteractable(isAnywhere);
        fairy?.SetNext(isAnywhere);
        HasLed |= !isAnywhere;
    }

    static string Target(JsonDictionary command) => command.GetValue("object", "");

    // Marks an object by its name, and lets only a tap on it through. It may still be on its way to the screen.
    IEnumerator PointAt(string name)
    {
        rayguard.SetButtonInteractable(false);
        fairy?.SetNext(false);
        SceneObject target = null;
        yield return Wait.Until(() => (target = World.Current.Find(name)) != null && !ModalService.Instance.IsWaiting);
        // Until it stands still.
        for (Rect? place = null; place != target.StageRect; place = target.StageRect) yield return null;
        fairy?.StandBeside(target.StageRect);
        _isInputWaiting = HasLed = true;
        World.Current.Pointer.Clicked += OnClicked;
        // A menu may rest for a moment before it slides in.
        for (Rect? shown = null; _isInputWaiting && !target.IsDestroyed;)
        {
            var place = target.StageRect;
            if (shown != place) Surround(place);
            shown = place;
            yield return null;
        }

        void OnClicked(SceneObject clicked)
        {
            if (!Object.IsDestroyed && !clicked.AndAbove().Contains(target)) return;
            World.Current.Pointer.Clicked -= OnClicked;
            // The object hears of the click first. A screen that reports it, too, is heard once.
            if (Object.IsDestroyed || !_isInputWaiting) return;
            EndInput();
            Object.After(0, Next);
        }
    }

    // Only this part of the stage can be tapped.
    void Surround(Rect rect)
    {
        rayguard.SetThroughArea(new(new(rect.Min.X + World.Size.X / 2, World.Size.Y / 2 - rect.Max.Y), rect.Size));
        rayguard.Mark(rect);
        (arrow.Active, arrow.Rotation, arrow.Position) = (true, 0, new(rect.Center.X, rect.Max.Y + ArrowRise));
    }

    void ShowImage(JsonDictionary command)
    {
        image.Color = image.Color with { A = 0 };
        bool isShown = command.ContainsKey("image_name");
        blackBG.Active = image.Object.Active = isShown;
        if (!isShown)
        {
            Next();
            return;
        }
        rayguard.SetButtonInteractable(false);
        fairy?.SetActive(false);
        Run(LoadImage(ImageHelper.GetTutorialImagePath(tutorialId, command.GetValue("image_name", ""))));
    }

    IEnumerator LoadImage(string path)
    {
        ModalService.Instance.OpenLoading();
        yield return AssetBundleService.Instance.LoadAssetAsync<Sprite>(path, sprite => image.Sprite = sprite);
        ModalService.Instance.CloseLoading();
        image.Object.TweenAlpha(1, ImageFadeSeconds, then: Next);
    }

    void Talk(JsonDictionary command)
    {
        if (fairy == null)
        {
            Next();
            return;
        }
        var place = new Vector2(Number(command, "x"), Number(command, "y"));
        fairy.ChangeFace(command.GetValue("face_name", "normal"));
        bool isThere = fairy.GetActive() && fairy.Object.Position == place;
        fairy.SetMessage(command.GetValue("text", ""));
        fairy.SetMirror(Whole(command, "mirror") > 0);
        if (isThere)
        {
            Next();
            return;
        }
        fairy.Object.Position = place;
        fairy.Object.Get<Group>().Alpha = 0;
        fairy.Object.TweenAlpha(1, FairyFadeSeconds, then: OnCompletedFairyFadeIn);
    }

    void OnCompletedFairyFadeIn() => Next();

    void ShowArrow(JsonDictionary command)
    {
        arrow.Active = command.ContainsKey("angle");
        if (arrow.Active) (arrow.Rotation, arrow.Position) = (Whole(command, "angle"), new(Whole(command, "x"), Whole(command, "y")));
        Next();
    }

    void CheckPoint(JsonDictionary command)
    {
        if (!command.ContainsKey("point")) Next();
        else RpcService.Instance.Call(Commands.Tutorial.SetFirstTutorialProgress(Whole(command, "point")), _ => SetPoint(command));
    }

    void SetPoint(JsonDictionary command)
    {
        if (command.ContainsKey("point")) tutorialPoint = Whole(command, "point");
        Next();
    }

    void OpenView(JsonDictionary command)
    {
        HasLed = true;
        var name = command.GetValue("view_name", "");
        switch (name)
        {
            case "allUnit": ViewService.Instance.ChangeView("AllUnitView", null, Next); break;
            case "mypage": ViewService.Instance.ChangeView(new HomeView.Context(), Next); break;
            case "collection": ViewService.Instance.ChangeView("CollectionView", null, Next); break;
            case "name": AskName(); break;
            case "gacha_select_generation_1": ViewService.Instance.ChangeView(new GachaSelectGenerationContinuityView.Context(), Next); break;
            case "gacha_select_generation_2": ViewService.Instance.ChangeView(new GachaSelectGeneration2View.Context { IsGachaTutorial = true }, Next); break;
            default:
                Log.Info($"tutorial {tutorialId}: no screen '{name}'");
                Next();
                break;
        }
    }

    // The player may also keep the name that everybody comes with.
    void AskName()
    {
        Hold();
        ViewService.Instance.OpenModalView(nameof(ChangeNameView), ResumeTutorial);
    }

    void PlayMovie()
    {
        HasLed = true;
        ViewService.Instance.ChangeView(new MovieView.Context { onCloseEvent = OnEndMovie });
    }

    void OnEndMovie() => Next();

    void Complete() => RpcService.Instance.Call(Commands.Tutorial.Complete(tutorialId), _ =>
    {
        isTutorial = false;
        Next();
    });

    void Circle(JsonDictionary command)
    {
        if (command.ContainsKey("x")) rayguard.SetViewArea(Number(command, "x"), Number(command, "y"), Number(command, "x_scale"), Number(command, "y_scale"));
        else rayguard.SetAreaDelete();
        Next();
    }

    // The screen below is the player's until it says that it is done. Nothing of the lesson lies over it.
    void Hold()
    {
        isTutorialWaiting = HasLed = true;
        rayguard.SetButtonActive(false);
        hasSkip = skipButton.Object.Active;
        skipButton.Object.Active = false;
    }

    void CallApi(JsonDictionary command)
    {
        if (command.GetValue("api_name", "") == "quest_bet_full_recovery") RpcService.Instance.Call(Commands.Tutorial.QuestBetFullRecovery(), _ => Next());
        else Next();
    }

    static int Whole(JsonDictionary command, string key) => (int)command.GetValue(key, 0);
    static float Number(JsonDictionary command, string key) => (float)command.GetObject(key);

    public static class Constants
    {
        public const int IdTutorialInit = 1, IdTutorialQuest = 2, IdTutorialQuestSelect = 3, IdTutorialExpedition = 4, IdTutorialLore = 5,
            IdTutorialFacility = 6, IdTutorialGarden = 7, IdTutorialSmithy = 8, IdTutorialEngrave = 9, IdTutorialStrategy = 12,
            IdTutorialCatalog = 19, IdTutorialSetLore = 21, IdTutorialRecollection = 22, IdTutorialGacha = 24, IdTutorialLv50 = 29,
            IdTutorialWorship = 30, IdTutorialBattleTower = 31, IdTutorialAttribute = 32, IdTutorialSummons = 33;
    }
}
