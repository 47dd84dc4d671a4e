using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What stands beside the hero on the home screen: the reports, or for some days a heart or a present.</summary>
public class HomeMarkers : Component
{
    [Scene] HomeView homeView;
    [Scene] HomeInformationButton informationButton;
    [Scene] Button? heartInfoButton, whiteDayButton;
    [Scene] UIVAMPlayer? heartInfoVam;
    [Scene] SceneObject? whiteDayObject;

    HomeReport Report => homeView.homeReport;

    public void Bind()
    {
        heartInfoButton?.Object.Active = false;
        whiteDayObject?.Active = false;
        informationButton.OnClickEvent += OnInformationClick;
        heartInfoButton?.Clicked += OnHurtInfoClick;
        whiteDayButton?.Clicked += OnWhiteDayInfoClick;
    }

    public void Setup()
    {
        ShowInformation(false);
        if (Report.changeMarkId == HomeReport.Constants.MarkIdHeart) heartInfoVam?.Load(_ => heartInfoVam.SetRayCast(false));
        whiteDayObject?.Active = Report.changeMarkId == HomeReport.Constants.MarkIdWhiteDay;
        Show(true);
    }

    /// <summary>Who has been alone for long calls for attention.</summary>
    public void SetSad(bool isSad) => informationButton.SetImage(isSad ? 1 : 0);

    /// <summary>It goes while the controls are hidden. A present stays where it is.</summary>
    public void Show(bool isShown)
    {
        if (Report.changeMarkId == HomeReport.Constants.MarkIdWhiteDay) return;
        if (Report.changeMarkId != HomeReport.Constants.MarkIdHeart) { ShowInformation(isShown); return; }
        heartInfoVam?.OnSetVisible(isShown);
        heartInfoButton?.Object.Active = isShown;
    }

    void ShowInformation(bool isShown)
    {
        isShown &= Report.reports.Count > 0;
        informationButton.SetVisible(isShown);
        informationButton.isActive = isShown;
        if (isShown) informationButton.StartAnimation();
    }

    // The event is over for this player; the reports come back.
    void ShowReportsAgain()
    {
        Report.changeMarkId = HomeReport.Constants.MarkIdNormal;
        heartInfoVam?.OnSetVisible(false);
        heartInfoButton?.Object.Active = false;
        whiteDayObject?.Active = false;
        ShowInformation(true);
    }

    void OnInformationClick()
    {
        if (!homeView.IsMenuUsable) return;
        homeView.Speech.Play(HomeSpeech.Information);
        ViewService.Instance.AddModalView(new HomeInformationPopUp.Context { homeReport = Report, onCloseEvent = homeView.OnInformationCloseButtonClick });
    }

    void OnHurtInfoClick()
    {
        if (homeView.IsMenuUsable) RpcService.Instance.Call(Commands.Event17020801.GetMainCardMessage(), body => ShowMessage(new(body?.dictionary)));
    }

    void ShowMessage(EventPrize gift)
    {
        if (gift is { messageInfo: null, prize: null }) TellTooLate();
        else if (gift.messageInfo == null) ShowPrize();
        else EventMessages.Show(gift.messageInfo, ShowPrize);

        void ShowPrize()
        {
            ShowReportsAgain();
            if (gift.prize != null) ViewService.Instance.AddModalView(new EventMessagePrizeViewOld.Context { prize = gift.prize });
        }
    }

    // The event has ended while its mark was still there.
    void TellTooLate()
    {
        ShowReportsAgain();
        TipsHelper.Instance.OpenTip("催しは終わりました");
    }

    public void OnWhiteDayInfoClick()
    {
        if (homeView.IsMenuUsable) ViewService.Instance.AddModalView(new HomeWhiteDayCheckPopup.Context { getCallback = OnGetgetWhiteDayPresent });
    }

    void OnGetgetWhiteDayPresent() => RpcService.Instance.Call(Commands.Event18030801.GetReturnPresent(), body =>
    {
        var prizes = new EventPrize(body?.dictionary).prizeList ?? [];
        if (prizes.Count == 0) { TellTooLate(); return; }
        ShowReportsAgain();
        ViewService.Instance.AddModalView(new HomeWhiteDayPrizeView.Context { prizeList = prizes });
    });
}
