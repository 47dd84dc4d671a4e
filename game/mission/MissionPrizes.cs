using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What one mission has brought, or why not.</summary>
public class MissionPrizeView : PrizesViewBase
{
    public class Context : ViewContext
    {
        public bool isReceive;
        public Mission missionInfo;
        public Action closeCallback;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (context is not { isReceive: true, missionInfo: { } mission }) Setup(StrHelper.ConvertStr("309502"), StrHelper.ConvertStr("301172"), null, context.closeCallback);
        // What has no room waits.
        else if (mission.itemLimit || mission.cardLimit) Setup(StrHelper.ConvertStr("309502"), StrHelper.ConvertStr(FullBox(mission)), Prize.Of(mission), context.closeCallback);
        else Setup(StrHelper.ConvertStr("300657"), mission.description, Prize.Of(mission), context.closeCallback);
    }

    // A card that is no hero is a crow.
    static string FullBox(Mission mission) => !mission.cardLimit ? "300658" : mission.cardId == 0 ? "309631" : "309503";
}

/// <summary>Asks before the whole page is received.</summary>
public class MissionAllConfirmView : ConfirmView
{
    public class Context : ViewContext
    {
        public List<long> missionIds = [];
        public Action refreshCallback, onCloseCallback;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(StrHelper.ConvertStr("309504"), StrHelper.ConvertFormatStr("309505", context.missionIds.Count), () => Run(ReceiveAll(context)), () => Close(context.onCloseCallback));
    }

    IEnumerator ReceiveAll(Context context) => Fetch(Commands.Mission.Confirm([.. context.missionIds]), body => Close(() =>
    {
        var missions = ModelHelper.GetList<Mission>(body.GetObject("mission_list")?.collection);
        var left = missions.FindAll(mission => mission.missionId == 0 || mission.itemLimit || mission.cardLimit);
        var received = missions.Except(left).ToList();
        if (received.Count > 0) ViewService.Instance.AddModalView(new MissionReceivingAllView.Context { getConfirmList = received, noGetConfirmList = left, refreshCallback = context.refreshCallback });
        else if (left.Count > 0) ViewService.Instance.AddModalView(new MissionUnreceivingAllView.Context { noGetConfirmList = left, refreshCallback = context.refreshCallback });
        // They were received already, perhaps on another device.
        else ViewService.Instance.AddModalView(new MessageBoxView.Context { message = StrHelper.ConvertStr("301172"), callback = context.refreshCallback });
    }), refused: () => Close(() => ViewService.Instance.AddModalView(new MissionPrizeView.Context { closeCallback = context.refreshCallback })), lost: () =>
    {
        TipsHelper.Instance.OpenTip(ShopBuyWindow.LostWords);
        Close(context.refreshCallback);
    });
}
