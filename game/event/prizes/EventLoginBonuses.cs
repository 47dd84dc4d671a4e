using Tarnesk.Models;

namespace Tarnesk;

// An event greets its visitors on their first login of a day.

/// <summary>For all events without a page of their own for it.</summary>
public class EventLoginBonusView : LoginBonusSpecialBaseView;

public class Event17033102LoginBonusView : LoginBonusSpecialBaseView;
public class Event17063001LoginBonusView : LoginBonusSpecialBaseView;
public class Event17113001LoginBonusView : LoginBonusSpecialBaseView;

/// <summary>Twelve days, of which the last brings a hero.</summary>
public class Event17072001LoginBonusView : LoginBonusSpecialBaseView
{
    protected override bool IsGreat(long day) => day is 5 or 10 or 12;

    protected override IEnumerator Hand(LoginBonus.SpecialBonus today, LoginBonusIcon icon)
    {
        yield return ViewService.Instance.OpenModalView(new Event17072001LoginBonusGetPopUp.Context { bonusInfo = today });
        icon.Stamp();
    }
}

/// <summary>What the day has brought.</summary>
public class Event17072001LoginBonusGetPopUp : PrizesViewBase
{
    public class Context : ViewContext
    {
        public LoginBonus.SpecialBonus bonusInfo;
        public Action onCloseClick;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(StrHelper.ConvertStr("309522"), null, context.bonusInfo == null ? null : Prize.Of(context.bonusInfo), context.onCloseClick);
    }
}
