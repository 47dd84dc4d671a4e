using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Brings a deck back at once, for magic.</summary>
public class ExpeditionImmediatePopUp : MagicPayView<ExpeditionImmediatePopUp.Context>
{
    const int SkipTypeExpedition = 7;

    public delegate void OnClickImmediateEvent(QuestExpedition expedition);
    public delegate void OnClickCloseEvent();

    public class Context : MagicPayContext
    {
        public OnClickImmediateEvent onClickImmediateEvent;
        public OnClickCloseEvent onClickCloseEvent;
        public QuestExpedition.Status status;
        [Needed] public QuestExpedition questExpedition;
        /// <summary>No answer has come.</summary>
        public Action onLost;
    }

    protected override string Title => "すぐに帰る";
    protected override string Message => $"「{context.status.expeditionName}」の部隊を、\n魔石の力ですぐに帰しますか？";
    protected override RpcCommand Estimate => Commands.Facility.EstimateSkipMagic(SkipTypeExpedition, (int)context.status.RestSeconds);
    protected override RpcCommand Pay => Commands.Expedition.SkipWait(context.status.Id, NeedMagic);

    protected override void OnPaid(JsonObject body)
    {
        // The deck waits to be received, so there is always one to tell of.
        if (body.GetObject("status")?.collection is not { Count: > 0 } status) { Lost(); return; }
        context.questExpedition.UpdateStatusList(status);
        QuestExpedition.LocalNotificationExpeditions(context.questExpedition.status);
        Close(() => context.onClickImmediateEvent?.Invoke(context.questExpedition));
    }

    protected override Action Lost => () => Close(context.onLost);
    protected override void OnCancelled() => Close(() => context.onClickCloseEvent?.Invoke());
}

/// <summary>Calls a deck back before its time. It brings nothing then.</summary>
public class ExpeditionForcingTerminationPopUp : ConfirmView
{
    public delegate void OnClickSkipEvent(QuestExpedition expedition);
    public delegate void OnClickCloseEvent();

    public class Context : ViewContext
    {
        public OnClickSkipEvent onClickSkipEvent;
        public OnClickCloseEvent onClickCloseEvent;
        public QuestExpedition.Status status;
        [Needed] public QuestExpedition questExpedition;
        /// <summary>No answer has come.</summary>
        public Action onLost;
    }

    bool isReturning;

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("呼び戻す", $"「{context.status.expeditionName}」の部隊を、\n呼び戻しますか？\n途中で帰ると、何も持ち帰れません。", () =>
        {
            if (isReturning) return;
            isReturning = true;
            Run(Return());
        }, () => Close(() => context.onClickCloseEvent?.Invoke()));

        IEnumerator Return()
        {
            yield return Fetch(Commands.Expedition.ForceReturn(context.status.Id), body =>
            {
                context.questExpedition.UpdateStatusList(body.collection);
                QuestExpedition.LocalNotificationExpeditions(context.questExpedition.status);
                Close(() => context.onClickSkipEvent?.Invoke(context.questExpedition));
            }, refused: () => Close(context.onLost), lost: () => Close(context.onLost));
            isReturning = false;
        }
    }
}
