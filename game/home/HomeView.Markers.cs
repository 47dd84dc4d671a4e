using Tarnesk.Models;

namespace Tarnesk;

// What stands beside the hero: the reports, or for some days a heart or a present.
public partial class HomeView
{
    [Scene] Button? heartInfoButton, whiteDayButton;
    [Scene] UIVAMPlayer? heartInfoVam;
    [Scene] SceneObject? whiteDayObject;

    bool HasReports => homeReport.reports.Count > 0;

    void BindMarkers()
    {
        heartInfoButton?.Object.Active = false;
        whiteDayObject?.Active = false;
        informationButton.OnClickEvent += OnInformationClick;
        heartInfoButton?.Clicked += OnHurtInfoClick;
        whiteDayButton?.Clicked += OnWhiteDayInfoClick;
    }

    void ShowMarkers()
    {
        ShowInformation(false);
        if (homeReport.changeMarkId == HomeReport.Constants.MarkIdHeart) heartInfoVam?.Load(_ => heartInfoVam.SetRayCast(false));
        whiteDayObject?.Active = homeReport.changeMarkId == HomeReport.Constants.MarkIdWhiteDay;
        ShowMarker(true);
    }

    // It goes while the controls are hidden. A present stays where it is.
    void ShowMarker(bool isShown)
    {
        if (homeReport.changeMarkId == HomeReport.Constants.MarkIdWhiteDay) return;
        if (homeReport.changeMarkId != HomeReport.Constants.MarkIdHeart) { ShowInformation(isShown); return; }
        heartInfoVam?.OnSetVisible(isShown);
        heartInfoButton?.Object.Active = isShown;
    }

    void ShowInformation(bool isShown)
    {
        isShown &= HasReports;
        informationButton.SetVisible(isShown);
        informationButton.isActive = isShown;
        if (isShown) informationButton.StartAnimation();
    }

    // The event is over for this player; the reports come back.
    void ShowReportsAgain()
    {
        homeReport.changeMarkId = HomeReport.Constants.MarkIdNormal;
        heartInfoVam?.OnSetVisible(false);
        heartInfoButton?.Object.Active = false;
        whiteDayObject?.Active = false;
        ShowInformation(true);
    }

    void OnInformationClick()
    {
        if (!IsMenuUsable) return;
        PlayVoice(InformationVoice);
        ViewService.Instance.AddModalView(new HomeInformationPopUp.Context { homeReport = homeReport, onCloseEvent = OnInformationCloseButtonClick });
    }

    void OnInformationCloseButtonClick(HomeReport homeReport)
    {
        this.homeReport = homeReport;
        ChangeZazudu();
        UpdateHome();
        if (IsPhone) UpdateNotification();
    }

    void OnHurtInfoClick()
    {
        if (IsMenuUsable) RpcService.Instance.Call(Commands.Event17020801.GetMainCardMessage(), body => ShowMessage(new(body.dictionary)));
    }

    void ShowMessage(EventPrize gift)
    {
        if (gift.messageInfo == null) { TellTooLate(); return; }
        EventMessages.Show(gift.messageInfo, () =>
        {
            ShowReportsAgain();
            if (gift.prize != null) ViewService.Instance.AddModalView(new EventMessagePrizeViewOld.Context { prize = gift.prize });
        });
    }

    // The event has ended while its mark was still there.
    void TellTooLate()
    {
        ShowReportsAgain();
        TipsHelper.Instance.OpenTip("催しは終わりました");
    }

    public void OnWhiteDayInfoClick()
    {
        if (IsMenuUsable) ViewService.Instance.AddModalView(new HomeWhiteDayCheckPopup.Context { getCallback = OnGetgetWhiteDayPresent });
    }

    void OnGetgetWhiteDayPresent() => RpcService.Instance.Call(Commands.Event18030801.GetReturnPresent(), body =>
    {
        var prizes = new EventPrize(body.dictionary).prizeList;
        if (prizes.Count == 0) { TellTooLate(); return; }
        ShowReportsAgain();
        ViewService.Instance.AddModalView(new HomeWhiteDayPrizeView.Context { prizeList = prizes });
    });
}
