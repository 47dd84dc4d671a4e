using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A floor was left in the middle: the player goes on with it, fetches what it brought, or gives it up.</summary>
public class NotClearBattleTowerPopUp : ViewBase
{
    public class Context : ViewContext { public NotClearInformationPopUp.OnCloseEvent onCloseEvent; }

    [Scene] Button replayButton, stopButton;

    // One latch for both: a floor that is being given up can't be resumed.
    bool isClicked;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        void Leave() => Close(() => context.onCloseEvent?.Invoke());
        static void Refuse() => ErrorService.Instance.ShowError(ErrorCode.Default, "討伐情報の取得に失敗しました");
        stopButton.Clicked += () => Once(Do(Commands.BattleTower.GiveUp(), _ => Leave(), lost: Lost));
        replayButton.Clicked += () => Once(Fetch(Commands.BattleTower.Restore(), reply => Run(Resume(reply)), refused: Refuse, overtaken: Leave, lost: Lost));
        yield break;
    }

    // Both can be asked for again.
    void Lost()
    {
        TipsHelper.Instance.OpenTip(TowerText.Lost);
        isClicked = false;
    }

    void Once(IEnumerator steps)
    {
        if (isClicked) return;
        isClicked = true;
        Run(steps);
    }

    IEnumerator Resume(JsonObject reply)
    {
        var shared = new QuestShared(reply.dictionary);
        var battle = shared.Commands?.FirstOrDefault(command => command is { IsDictionary: true } && (string)command["command"] == "battle");
        if (!shared.IsBattle && battle == null) return BattleTowerResultView.Finish();
        if (!shared.IsBattle) (shared.BackgroundName, shared.BgmName) = ((string)battle["args"][1], (string)battle["args"][2]);
        ViewService.Instance.ChangeView(new BattleTowerBattleView.Context(shared));
        return Array.Empty<object>().GetEnumerator();
    }
}
