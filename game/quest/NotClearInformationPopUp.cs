using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A quest was left in the middle: the player goes on with it or gives it up.</summary>
public class NotClearInformationPopUp : ViewBase
{
    public delegate void OnCloseEvent();

    public class Context : ViewContext { public OnCloseEvent onCloseEvent; }

    [Scene] Button replayButton, stopButton;

    Context context;
    // One latch for both: a quest that is being given up cannot be resumed.
    bool isClicked;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        stopButton.Clicked += OnStopClick;
        replayButton.Clicked += OnReplayClick;
        yield break;
    }

    public void OnStopClick() => RunOnce(Do(Commands.Quest.GiveUp(), _ => Close(() => context.onCloseEvent?.Invoke())));

    public void OnReplayClick() => RunOnce(Fetch(Commands.Quest.Restore(), Resume));

    void RunOnce(IEnumerator call)
    {
        if (!isClicked) Run(Ask());

        IEnumerator Ask()
        {
            isClicked = true;
            yield return call;
            isClicked = false;
        }
    }

    void Resume(JsonObject reply)
    {
        var body = reply.dictionary;
        var shared = new QuestShared(body);
        if (body.GetValue("is_battle", false)) OpenBattle(shared);
        else if (body.GetValue("has_next", false))
            RpcService.Instance.Call(Commands.Quest.Next(), next => OpenBattle(new(next.dictionary, shared.Skip, shared.SelectDeckIndex, body.GetObject("battle_scenario"))));
        else ViewService.Instance.ChangeView(new Talk3View.Context(shared));
    }

    static void OpenBattle(QuestShared shared) => ViewService.Instance.ChangeView(new BattleView.Context(shared));
}
