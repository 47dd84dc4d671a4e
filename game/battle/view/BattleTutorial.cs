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
            Talk("sorrow", "300408"), Click(),
            // The button of the special skills.
            Arrow(436, -122), Talk("sorrow", "300409"), Circle(955, 60, "1.2", "1.2"), Click(900, 450, 100, 100),
            Step("arrow"), Step("delete"), Step("wait", ("time", "2000")),
            // The hero's card.
            Arrow(171, 216), Talk("sorrow", "300410", 163, -175), Circle(687, 330, "2", "3"), Click(600, 100, 180, 300),
            Step("arrow"), Step("delete"),
        ],
        [
            Talk("sorrow", "300411"), Click(),
            Talk("sorrow", "300412"), Click(),
            Talk("sorrow", "300413"), Click(),
            Talk("sorrow", "300414"), Click(),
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

    public void Next()
    {
        var commands = new JsonCollection(BaseCommands[currentTutorial++].Select(command => command.ToJson()));
        tutorial.LoadTutorial(new(new JsonDictionary { { "commands", new(commands) } }));
    }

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

    static Hashtable Talk(string face, string textId, int x = 0, int y = 0) =>
        Step("talk", ("x", $"{x}"), ("y", $"{y}"), ("face_name", face), ("text", StrHelper.ConvertStr(textId)));

    // Anywhere, or only in a part of the screen.
    static Hashtable Click() => Step("click");
    static Hashtable Click(int x, int y, int width, int height) => Step("click", ("x", $"{x}"), ("y", $"{y}"), ("width", $"{width}"), ("height", $"{height}"));

    static Hashtable Arrow(int x, int y) => Step("arrow", ("angle", "0"), ("x", $"{x}"), ("y", $"{y}"));
    static Hashtable Circle(int x, int y, string xScale, string yScale) => Step("circle", ("x", $"{x}"), ("y", $"{y}"), ("x_scale", xScale), ("y_scale", yScale));
}
