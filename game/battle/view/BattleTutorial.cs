using Tarnesk.Tutorial;

namespace Tarnesk.Battle;

/// <summary>Guides a new player through the first battle: three sets of steps, one for each round.</summary>
public class BattleTutorial : Component
{
    readonly Hashtable[][] BaseCommands =
    [
        [
            Talk("special1", "300404"), Click(),
            Talk("normal", "300405"), Click(),
            Talk("joy", "300406"), Click(),
            Step("delete"),
        ],
        [
            Talk("sorrow", "300407"), Click(),
            Talk("special1", "300408"), Click(),
            Talk("joy", "300409"), Click("skillButton"),
            Step("delete"),
            // Until the choice has opened.
            Step("wait", ("time", "2000")),
            Talk("normal", "300410"), Click(BattleSituationSpecialSkill.FirstName),
            Step("delete"),
        ],
        [
            Talk("joy", "300411"), Click(),
            Talk("normal", "300412"), Click(),
            Talk("sorrow", "300413"), Click(),
            Talk("joy", "300414"), Click(),
            Step("delete"),
        ],
    ];

    [Scene] ModalTutorial tutorialPrefab;

    ModalTutorial tutorial;
    int currentTutorial;

    /// <summary>A set has been shown.</summary>
    public event Action EndTutorialEvent = () => { };

    public void Initialize()
    {
        tutorial = tutorialPrefab.Object.Copy(ModalService.Instance.Object).Get<ModalTutorial>();
        tutorial.EndEvent += OnEndTutorial;
    }

    public void Next() => Show(BaseCommands[currentTutorial++]);

    /// <summary>Only points the way to the first hero's special skill.</summary>
    public void ShowSpecialSkill() => Show([Click("skillButton"), Click(BattleSituationSpecialSkill.FirstName)]);

    void Show(Hashtable[] commands) =>
        tutorial.LoadTutorial(new(new JsonDictionary { { "commands", new(new JsonCollection(commands.Select(command => command.ToJson()))) } }));

    /// <summary>The player has done what the overlay waits for.</summary>
    public void OnCheckPoint() => tutorial?.OnCheckPoint();

    void OnEndTutorial() => EndTutorialEvent();

    protected override void Destroyed()
    {
        if (tutorial == null) return;
        tutorial.EndEvent -= OnEndTutorial;
        tutorial.Object.Destroy();
        tutorial = null;
    }

    static Hashtable Step(string type, params (string Key, string Value)[] more)
    {
        var command = new Hashtable { ["command_type"] = type };
        foreach (var (key, value) in more) command[key] = value;
        return command;
    }

    // Below the enemies, where nobody stands.
    static Hashtable Talk(string face, string textId) => Step("talk", ("x", "-185"), ("y", "-85"), ("face_name", face), ("text", StrHelper.ConvertStr(textId)));

    // Anywhere, or only on an object.
    static Hashtable Click() => Step("click");
    static Hashtable Click(string name) => Step("click", ("object", name));
}
