using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The week of daily gifts, which the guide hands over, and the next prize for a number of days in all.</summary>
public class LoginBonusView : LoginPage
{
    const int DaysShown = 7;
    const float StampSeconds = 1, FadeSeconds = 0.5f, TotalSeconds = 0.5f;

    public class Context : ViewContext
    {
        public LoginBonus loginBonusInfo;
        public Action onCloseEvent;
    }

    [Scene] Text totalCountText, seqCountText, balloonText, specialTotalText, specialItemNameText;
    [Scene] SceneObject bonusIconGrid, totalFrame, jewelsAnime;
    [Scene] LoginBonusIcon bonusIconTemplate;
    [Scene] UIVAMPlayer zazuduVam;
    [Scene] ItemIconCommon getIcon;
    [Scene] Button infoButton;

    LoginBonus info;
    List<LoginBonusIcon> icons;
    Movie face;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        info = context.loginBonusInfo ?? new(null);
        info.legularBonusList ??= [];
        Begin(Speak(), context.onCloseEvent);
        infoButton.Object.Active = !string.IsNullOrEmpty(info.webUrl);
        infoButton.Clicked += () => WebViewWindow.Open(WebViewWindow.GetPageUrl(info.webUrl), Object);
        zazuduVam.Load(guide => zazuduVam.Root.OnceRendered(() => face = guide?.Find("head")?.Find("face")));
        (totalCountText.Value, seqCountText.Value) = ($"{info.totalCount}", $"{info.seqCount}");
        balloonText.Value = StrHelper.ConvertStr("301077");
        ShowDays(0);
        ShowTotal(Total(0));
        yield break;
    }

    LoginBonus.TotalBonus Total(int index) => info.totalBonusList?.ElementAtOrDefault(index);

    void ShowDays(int first) => icons = Rows.Fill(bonusIconGrid, bonusIconTemplate, info.legularBonusList.Skip(first).Take(DaysShown), (icon, day) => icon.Setup((int)day.indexNo, day, day.state == Before));

    void ShowTotal(LoginBonus.TotalBonus total)
    {
        totalFrame.Active = total != null;
        if (total == null || Prize.Of(total) is not [var prize, ..]) return;
        specialTotalText.Value = StrHelper.ConvertFormatStr("301082", total.loginTotal);
        specialItemNameText.Value = Label(prize) + StrHelper.ConvertStr("301083");
        getIcon.Show(prize);
    }

    static string Label(Prize prize) => prize.Name + prize.CountText;
    static string Label(LoginBonus.Reward reward) => Prize.Of(reward) is [var prize, ..] ? Label(prize) : "";

    IEnumerator Speak()
    {
        yield return NextTap;
        int today = info.legularBonusList.FindIndex(day => day.state == Now);
        if (today >= 0)
        {
            face?.GotoAndStop("joy");
            icons.ElementAtOrDefault(today)?.Stamp();
            yield return Wait.Seconds(StampSeconds);
            yield return ViewService.Instance.OpenModalView(new LoginBonusGetPopUp.Context { bonusInfo = info.legularBonusList[today] });
            face?.GotoAndStop("normal");
            if (info.legularBonusList.ElementAtOrDefault(today + 1) is { } tomorrow) yield return Announce(tomorrow, today + 1);
            yield return NextTap;
        }
        if (Total(0) is not { state: Now } total) yield break;

        balloonText.Value = StrHelper.ConvertStr("301080");
        yield return NextTap;
        yield return ViewService.Instance.OpenModalView(new LoginBonusGetPopUp.Context { totalBonusInfo = total });
        if (Total(1) is { } next)
        {
            totalFrame.TweenAlpha(0, TotalSeconds);
            yield return Wait.Seconds(TotalSeconds);
            ShowTotal(next);
            totalFrame.TweenAlpha(1, TotalSeconds);
            balloonText.Value = StrHelper.ConvertFormatStr("301081", Label(next));
        }
        yield return NextTap;
    }

    // After the last day of a week the next one takes its place.
    IEnumerator Announce(LoginBonus.Bonus tomorrow, int index)
    {
        balloonText.Value = StrHelper.ConvertFormatStr("301079", Label(tomorrow));
        if (index == DaysShown)
        {
            jewelsAnime.Active = true;
            bonusIconGrid.TweenAlpha(0, FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);
            ShowDays(index);
            bonusIconGrid.TweenAlpha(1, FadeSeconds);
            index = 0;
        }
        icons.ElementAtOrDefault(index)?.ShowNext();
    }
}
