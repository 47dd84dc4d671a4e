namespace Tarnesk.Tutorial;

/// <summary>
/// Lies above all screens and plays a list of tutorial commands, one after the other. A command acts and lets the next one
/// run at once, or waits: for a tap, for a screen to report what the player did, for a fade, a reply or another screen.
/// </summary>
public partial class ModalTutorial : Component
{
    const float FairyFadeSeconds = 0.1f, ImageFadeSeconds = 0.5f, CloseSeconds = 0.2f, RestSeconds = 1, PatienceSeconds = 8, GlanceSeconds = 0.3f, ArrowRise = 34, ArrowSize = 50;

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
    bool _isInputWaiting, isTutorialWaiting, isSkip, isTutorial, hasSkip, isAside;
    int tutorialId, tutorialPoint = 1;
    float spokenAt = float.MinValue;

    public ModalTutorial() => handlers = new()
    {
        ["focus"] = Focus, ["click"] = Click, ["image"] = ShowImage, ["talk"] = Talk, ["arrow"] = ShowArrow,
        ["wait"] = command => After((int)command.GetValue("time", 0) * 0.001f / 3),
        ["checkpoint"] = CheckPoint, ["setpoint"] = SetPoint,
        ["close"] = _ => After(CloseSeconds),
        ["view"] = OpenView, ["movie"] = _ => PlayMovie(), ["complete"] = _ => Complete(),
        ["cover"] = _ => Next(),
        ["delete"] = _ => { isAside = false; fairy?.SetActive(false); Next(); },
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
        skipButton.Object.Active = hasSkip = tutorialId is not (Constants.IdTutorialInit or Constants.IdTutorialQuest);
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
        _commands = [.. (commands ?? []).Where(command => command?.dictionary != null)];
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

    /// <summary>The player has tapped the guard. The second of two quick taps doesn't wipe away what nobody has read yet.</summary>
    public void OnClick()
    {
        if (World.Current.Clock.UnscaledTime - spokenAt >= GlanceSeconds) OnCheckPoint();
    }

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
        EndPointing();
        LeadAlone(true);
    }

    void EndPointing()
    {
        rayguard.UnsetThroughArea();
        arrow.Active = false;
    }

    public void ResumeTutorial()
    {
        if (!isTutorialWaiting) return;
        isTutorialWaiting = false;
        LeadAlone(true);
        Next();
    }

    public void OnPause()
    {
        isAside |= fairy is { } guide && guide.GetActive();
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

    public static class Constants
    {
        public const int IdTutorialInit = 1, IdTutorialQuest = 2, IdTutorialQuestSelect = 3, IdTutorialExpedition = 4, IdTutorialLore = 5,
            IdTutorialFacility = 6, IdTutorialGarden = 7, IdTutorialSmithy = 8, IdTutorialEngrave = 9, IdTutorialStrategy = 12,
            IdTutorialCatalog = 19, IdTutorialSetLore = 21, IdTutorialRecollection = 22, IdTutorialGacha = 24, IdTutorialLv50 = 29,
            IdTutorialWorship = 30, IdTutorialBattleTower = 31, IdTutorialAttribute = 32, IdTutorialSummons = 33;
    }
}
