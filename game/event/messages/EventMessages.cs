using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What heroes say when they hand something over, and what it is. Each kind of message has a screen of its own.</summary>
public static class EventMessages
{
    public static void Show(EventPrize prize, Action then)
    {
        if (prize.messageInfo != null) Show(prize.messageInfo, ShowPrizes);
        else ShowPrizes();

        void ShowPrizes()
        {
            var prizes = prize.prizeList.Count > 0 || prize.prize == null ? prize.prizeList : [prize.prize];
            if (prizes.Count == 0) then();
            else ViewService.Instance.AddModalView(new EventMessagePrizeView.Context { prizeList = prizes, closeWindow = then });
        }
    }

    /// <summary>A kind that this version lacks keeps nobody waiting.</summary>
    public static void Show(EventMessageInfo messageInfo, Action then)
    {
        var view = $"EventMessage{messageInfo.animationStatus}View";
        if (ViewService.Has(view)) ViewService.Instance.AddModalView(view, new EventMessageBaseView.Context { messageInfo = messageInfo, closeWindow = then });
        else then();
    }
}

/// <summary>The things that came with a hero's words.</summary>
public class EventMessagePrizeView : PrizesViewBase
{
    public class Context : ViewContext
    {
        public List<EventPrize.Prize> prizeList;
        public Action closeWindow;
        public bool isMainCard;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("贈りもの", StrHelper.ConvertStr(context.isMainCard ? "300743" : "300744"), context.prizeList?.Select(Prize.Of), context.closeWindow);
    }
}

/// <summary>The one thing that came with the words of the player's own hero.</summary>
public class EventMessagePrizeViewOld : PrizesViewBase
{
    public class Context : ViewContext { public EventPrize.Prize prize; }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var prize = viewLoadEvent.GetContext<Context>().prize;
        Setup("贈りもの", prize?.description, prize == null ? [] : [Prize.Of(prize)]);
    }
}
