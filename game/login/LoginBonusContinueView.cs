using Tarnesk.Models;
using State = Tarnesk.Models.LoginBonus.MonthBonus.State;

namespace Tarnesk;

/// <summary>The first days of a month, with today's gift in the middle.</summary>
public class LoginBonusContinueView : ViewBase
{
    const float CloseSeconds = 3.25f, StampSeconds = 0.15f;

    public class Context : ViewContext
    {
        public LoginBonus loginBonusInfo;
        public Action onCloseEvent;
    }

    [Scene] Button closeButton;
    [Scene] ItemIconCommon centerItem;
    [Scene] Text centerItemName, periodText;
    [Scene] SceneObject dayGrid;
    [Scene] LoginBonusIcon dayTemplate;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.onCloseEvent);
        if (context.loginBonusInfo is not { monthBonusList: { } days } info) yield break;

        // Long enough to see what came.
        closeButton.Usable = false;
        closeButton.Object.After(CloseSeconds, () => closeButton.Usable = true);
        var icons = Rows.Fill(dayGrid, dayTemplate, days, (icon, day) => icon.Setup((int)day.indexNo, day, day.state == State.AlreadyGet));
        int today = days.FindIndex(day => day.state == State.CurrentGet);
        if (days.FindIndex(day => day.state is State.NotGet or State.NextGet) is >= 0 and var next) icons[next].ShowNext();
        if (today >= 0)
        {
            icons[today].Object.After(StampSeconds, icons[today].Stamp);
            dayGrid.GetAbove<ScrollView>()?.Reveal(icons[today].Object);
            if (Prize.Of(days[today]) is [var prize, ..])
            {
                centerItem.Show(prize);
                centerItemName.Value = prize.Name + prize.CountText;
            }
        }
        periodText.Value = new[] { info.StartDateMonth, info.StartDateDay, info.EndDateMonth, info.EndDateDay } is var dates && Array.TrueForAll(dates, part => part is not (null or "" or "00"))
            ? StrHelper.ConvertFormatStr("301091", [.. dates.Select(part => part.TrimStart('0'))]) : "";
    }
}
