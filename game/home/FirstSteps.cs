using Tarnesk.Models;
using Tarnesk.Tutorial;

namespace Tarnesk;

/// <summary>The guide shows the way from the home screen to a lesson that waits on another one.</summary>
public class FirstSteps(ViewBase home)
{
    // By lesson: what is said, and the button to press then.
    static readonly (long Lesson, (string TextId, string Button)[] Steps)[] Ways =
    [
        (MapTutorial, [("309010", "button1"), ("309011", "MainQuest")]),
        (ModalTutorial.Constants.IdTutorialGacha, [("309012", "button5"), ("309013", "altar2")]),
        (ModalTutorial.Constants.IdTutorialFacility, [("309018", "button4"), ("309019", "Map")]),
        (ModalTutorial.Constants.IdTutorialStrategy, [("309016", "button4"), ("309017", "Strategy")]),
        (ModalTutorial.Constants.IdTutorialBattleTower, [("309014", "button1"), ("309015", "Tower")]),
    ];

    public const int MapTutorial = 2;

    /// <summary>Whether a lesson waits to which the guide would lead from the home screen.</summary>
    public static bool KnowsWay => Ways.Any(way => way.Lesson != MapTutorial && Status.tutorialIds.Exists(open => open.tutorialId == way.Lesson));

    /// <summary>Whether he is to do so now.</summary>
    public static bool Leads => Way.Steps != null;

    static UserStatus Status => UserService.Instance.status;

    // To the first lesson that waits elsewhere; without steps when there is none.
    static (long Lesson, (string TextId, string Button)[] Steps) Way => Ways.FirstOrDefault(way => Status.tutorialIds?.Exists(open => open.tutorialId == way.Lesson) == true);

    // To which he leads.
    long lesson;

    // A quick player may be in the shop by now.
    public IEnumerator Show()
    {
        yield return Wait.Until(() => TutorialService.Instance is not { already: false } || ViewService.Instance.IsFree(home));
        if (TutorialService.Instance is not { already: false }) yield break;
        (lesson, var steps) = Way;
        if (steps == null) yield break;
        TutorialService.Instance.LoadLocalTutorial(new(steps.SelectMany(step => new[] { Say(step.TextId), Press(step.Button) })));
    }

    // The map has a lesson of its own. Other ways go on over several screens.
    public void End() { if (lesson == MapTutorial) Stop(); }

    /// <summary>While the player was away a tired hero may have recovered, whom he would lead to a bed.</summary>
    public void Renew() { if (!Status.tutorialIds.Exists(open => open.tutorialId == lesson)) Stop(); }

    static void Stop() { if (TutorialService.Instance is { already: true } guide && guide.GetTutorialId() == 0) guide.OnCloseTutorial(); }

    static JsonDictionary Say(string textId) =>
        new(new Hashtable { ["command_type"] = "talk", ["x"] = "-150", ["y"] = "-160", ["face_name"] = "joy", ["text"] = StrHelper.ConvertStr(textId) });

    static JsonDictionary Press(string name) => new(new Hashtable { ["command_type"] = "click", ["object"] = name });
}
