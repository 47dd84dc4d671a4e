using Tarnesk.Tutorial;

namespace Tarnesk;

/// <summary>
/// Leads new players through the screens. A screen that owns a tutorial starts it while <see cref="already"/> is false,
/// and reports with <see cref="OnCheckPoint"/> whatever the player does that a tutorial may wait for.
/// </summary>
public class TutorialService : SingletonComponent<TutorialService>
{
    ModalTutorial _tutorial;

    /// <summary>Whether a tutorial is running.</summary>
    public bool already => _tutorial is { Object.IsDestroyed: false };

    internal static string ClientType => ConfigService.Instance.General.IsSP() ? "sp" : "pc";

    protected override void Shown() => GlobalEvent.MsgEvent += OnTutorialState;
    protected override void Hidden() => GlobalEvent.MsgEvent -= OnTutorialState;

    /// <summary>0 when none is running.</summary>
    public int GetTutorialId() => already ? _tutorial.GetTutorialId() : 0;
    public int GetTutorialPoint() => already ? _tutorial.GetTutorialPoint() : 0;

    public void TutorialStart(int tutorialId) => Keep(ModalService.Instance.OpenTutorial(tutorialId));

    /// <summary>Starts a tutorial if the player still has it open: <c>TutorialService.Instance.StartOpen(ModalTutorial.Constants.IdTutorialFacility)</c>.</summary>
    public bool StartOpen(int tutorialId)
    {
        if (already || UserService.Instance.status?.tutorialIds.Exists(open => open.tutorialId == tutorialId) != true) return false;
        TutorialStart(tutorialId);
        return true;
    }

    /// <summary>Plays commands that the client has itself.</summary>
    public void LoadLocalTutorial(JsonCollection jsonData)
    {
        Keep(ModalService.Instance.OpenLocalTutorial());
        if (already) _tutorial.LoadLocalTutorial(jsonData);
    }

    /// <summary>Asks the server how far the player is. The callback gets the stage, and is not called when the tutorial is over.</summary>
    public IEnumerator CheckTutorialStage(int tutorialId, bool innerCall, Action<int> callBack) =>
        Check(Commands.Tutorial.Enter(tutorialId, ClientType), innerCall, (_, stage) => callBack?.Invoke(stage), _ => tutorialId);

    /// <summary>The same for the first of several tutorials that is open. The callback gets its id.</summary>
    public IEnumerator CheckTutorialStage(int[] tutorialIds, bool innerCall, Action<int> callBack) =>
        Check(Commands.Tutorial.Enter(tutorialIds, ClientType), innerCall, (id, _) => callBack?.Invoke(id), result => (int)result.GetValue("tutorial_id", 0));

    IEnumerator Check(RpcCommand command, bool innerCall, Action<int, int> found, Func<JsonDictionary, int> idOf)
    {
        yield return Fetch(command, body =>
        {
            if (body.GetObject("result")?.dictionary is not { } result) return;
            int stage = (int)result.GetValue("tutorial_stage", 0), id = idOf(result);
            if (stage <= 0) return;
            if (innerCall) TutorialStart(id);
            found(id, stage);
        });
    }

    public void OnCheckPoint() { if (already) _tutorial.OnCheckPoint(); }
    public void OnClick() { if (already) _tutorial.OnClick(); }

    /// <summary>The screen has done what the tutorial let it do alone.</summary>
    public void ResumeTutorial() { if (already) _tutorial.ResumeTutorial(); }

    public void OnCloseTutorial() => ModalService.Instance.CloseTutorial();
    public void OnEnd() => ModalService.Instance.CloseTutorial();

    /// <summary>The guide steps aside while screens change.</summary>
    public void OnTutorialState(string state)
    {
        if (state != "OnViewWillChange" || !already) return;
        // Its screen goes before the lesson has used it. It begins anew when the screen is opened again.
        if (_tutorial.HasLed) _tutorial.OnPause(); else OnCloseTutorial();
    }

    void Keep(ModalTutorial tutorial)
    {
        _tutorial = tutorial;
        tutorial?.EndEvent += OnEnd;
    }
}
