namespace Tarnesk;

// Who has not seen the map yet is shown the way there.
public partial class HomeView
{
    const int MapTutorial = 2;

    bool isShowingWay;

    void ShowWayToMap()
    {
        if (TutorialService.Instance is not { already: false } || Status.tutorialIds?.Exists(open => open.tutorialId == MapTutorial) != true) return;
        isShowingWay = true;
        TutorialService.Instance.LoadLocalTutorial(new(new[] { Say("309010"), Press("button1"), Say("309011"), Press("MainQuest") }));
    }

    // The map has a lesson of its own.
    void EndWayToMap()
    {
        if (isShowingWay && TutorialService.Instance is { already: true } guide && guide.GetTutorialId() == 0) guide.OnCloseTutorial();
    }

    static JsonDictionary Say(string textId) =>
        new(new Hashtable { ["command_type"] = "talk", ["x"] = "-150", ["y"] = "-160", ["face_name"] = "joy", ["text"] = StrHelper.ConvertStr(textId) });

    static JsonDictionary Press(string name) => new(new Hashtable { ["command_type"] = "click", ["object"] = name });
}
