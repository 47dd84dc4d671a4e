using Tarnesk.Models;

namespace Tarnesk;

// What changes on the home screen when something above it closes.
public partial class HomeView
{
    /// <summary>For the side menu: the counts may have changed.</summary>
    public void UpdateNotification() => homeSpButtons.RequestNotification();

    /// <summary>The menu has closed. The player may have called the navigator there, or sent it away.</summary>
    public void OnMenuClosed()
    {
        ShowOpened();
        ViewService.Instance.TellFront();
    }

    // The menu has asked what is open by now: a building may have been raised meanwhile.
    void ShowOpened() => homeMainButtonBase.Setup();

    /// <summary>The bag may have brought another background, the day's gifts letters; and the navigator speaks of what is still to be done.</summary>
    public override IEnumerator OnViewInFront()
    {
        if (isDirtyData) yield break;
        UpdateNotification();
        yield return GetBackGround();
        if (MainCard != null && mainCardId != MainCard.mainCardId)
        {
            mainCardId = MainCard.mainCardId;
            ShowHero();
        }
        RememberShown();
        ChangeZazudu();
        if (!isTutorial) yield return UpdateData();
    }

    /// <summary>For event shops.</summary>
    public void OnUpdateEventPoint() => eventPointsManager.Setup(UserStatus.EventPoints.Constants.DispViewIdHome, "");

    /// <summary>For the mail box.</summary>
    public override void OnUpdateByMailBox() => OnUpdateEventPoint();

    /// <summary>The game's help page, above this screen.</summary>
    public void OpenFaq() => WebViewWindow.Open(WebViewWindow.GetPageUrl("faq"), Object);

    /// <summary>Asks for the reports again.</summary>
    public IEnumerator UpdateData()
    {
        Log.Info("IEnumerator UpdateData");
        yield return CallRequest(eRequestType.GetReport);
        UpdateHome();
    }

    void OnReports(JsonObject body)
    {
        if (isTutorial) return;
        AnalysisJson(body, eRequestType.GetReport);
        UpdateHome();
        firstSteps.Renew();
    }

    public IEnumerator UpdateSubdata() => UpdateData();

    /// <summary>Shows what has changed since the screen was built.</summary>
    public IEnumerator UpdateByNewData()
    {
        isDirtyData = false;
        mainCardId = MainCardId;
        bool isOther = mainCardId != Cache.homeViewLastMainCardId;
        if (isOther) Speech.SpeakUp(HomeSpeech.Greeting);
        if (backGroundId != Cache.homeViewLastBackGroundId) yield return GetBackGround();
        homeMainButtonBase.Setup();
        homeMainButtonBase.SetOnClickEvent(OnMainButtonClick);
        OnViewDidAdd(null);
        if (isOther) ShowHero();
        Initialization(true);
        if (!isDirtyData) RememberShown();
    }

    public void UpdateHome()
    {
        // Reports may have come or gone.
        if (!isTutorial && menuState == MenuState.Menu) markers.Show(true);
        homeChara.SetFace(isTrustHome ? FacePattern.Sorrow : FacePattern.Normal);
        markers.SetSad(isTrustHome);
        SetZazudu();
    }

    /// <summary>The reports have closed; some were read.</summary>
    public void OnInformationCloseButtonClick(HomeReport homeReport)
    {
        this.homeReport = homeReport;
        ChangeZazudu();
        UpdateHome();
        if (IsPhone) UpdateNotification();
    }
}
