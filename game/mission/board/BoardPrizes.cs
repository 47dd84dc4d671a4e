using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Hands over what a mission on a board brings, and tells where it has gone.</summary>
public abstract class BoardPrizeBase : PrizesViewBase
{
    const string InTheBag = "300474";

    // Money, magic, battle coins, stores.
    static readonly string[] inThePurse = ["300470", "300471", "300472", "300473"];

    // On the board the words stand in short lines.
    protected static string InOneLine(string words) => words?.Replace("\\n", "").Replace("\n", "");

    protected void Setup(string done, PanelMissionPrizeInfo prize, Action then)
    {
        var where = StrHelper.ConvertStr(inThePurse.ElementAtOrDefault((int)(prize?.prizeCategory ?? 0) - 1) ?? InTheBag);
        Setup(StrHelper.ConvertStr("309542"), $"{done}\n{where}".Trim(), prize == null ? null : [Prize.Of(prize)], then);
    }
}

public abstract class BoardPrizeView<TSelf> : BoardPrizeBase where TSelf : ViewBase
{
    public class Context : ViewContext
    {
        public PanelMissionPrize prize;
        public Action callback;
    }

    protected sealed override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(InOneLine(context.prize?.description), context.prize?.prize, context.callback);
    }
}

public class BeginnerPrizeReceivingView : BoardPrizeView<BeginnerPrizeReceivingView>;
public class WelcomePrizeReceivingView : BoardPrizeView<WelcomePrizeReceivingView>;
public class Event16111701PrizeReceivingView : BoardPrizeView<Event16111701PrizeReceivingView>;
public class Event17020801PrizeReceivingView : BoardPrizeView<Event17020801PrizeReceivingView>;

/// <summary>For boards that send the prize alone.</summary>
public class PanelMissionPrizeReceivingView : BoardPrizeBase
{
    public class Context : ViewContext
    {
        public PanelMissionPrizeInfo prize;
        public Action onCloseAction;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(InOneLine(context.prize?.description), context.prize, context.onCloseAction);
    }
}

// ---- after the last sheet

/// <summary>A prize for all sheets together.</summary>
public abstract class AllCompleteView<TSelf> : PrizesViewBase where TSelf : ViewBase
{
    public class Context : ViewContext
    {
        public string prizeTitle, prizeDescription;
        public long iconId;
        public Action callback;
    }

    protected sealed override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(context.prizeTitle ?? "", context.prizeDescription?.Replace("\\n", "\n"), context.iconId == 0 ? null : [Prize.Item(context.iconId, 1)], context.callback);
    }
}

public class WelcomeAllCompleteView : AllCompleteView<WelcomeAllCompleteView>;
public class Event16111701AllCompleteView : AllCompleteView<Event16111701AllCompleteView>;

// ---- stories as prizes

/// <summary>A story has opened among the event quests.</summary>
public class PanelMissionStoryReceivingView : ConfirmView
{
    public class Context : ViewContext
    {
        public PanelMissionPrizeInfo prize;
        public Action onCloseAction;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(StrHelper.ConvertStr("309543"), context.prize?.description?.Replace("\\n", "\n") ?? "",
            () => ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { tabId = EventLink.FestivalQuests } }), () => Close(context.onCloseAction));
    }
}
