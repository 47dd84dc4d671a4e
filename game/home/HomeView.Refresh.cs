using Tarnesk.Models;

namespace Tarnesk;

// What changes on the home screen when something above it closes.
public partial class HomeView
{
    /// <summary>For the side menu: the counts may have changed.</summary>
    public void UpdateNotification() => homeSpButtons.RequestNotification();

    /// <summary>The menu has closed. The player may have called the navigator there, or sent it away, or done what it speaks of.</summary>
    public void OnMenuClosed()
    {
        ChangeZazudu();
        Run(UpdateData());
        SetZazudu();
        UpdateNotification();
        ShowOpened();
    }

    // The menu has asked what is open by now: a building may have been raised meanwhile.
    void ShowOpened() => homeMainButtonBase.Setup();

    /// <summary>The bag may have brought another background, a hero's page another hero, the day's gifts letters.</summary>
    public override IEnumerator OnViewInFront()
    {
        if (isDirtyData || MainCard == null) yield break;
        UpdateNotification();
        yield return GetBackGround();
        if (mainCardId != MainCard.mainCardId)
        {
            mainCardId = MainCard.mainCardId;
            ShowHero();
        }
        RememberShown();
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

    // The side menu has closed; the player may have changed anything there.
    void CloseSideEvent()
    {
        ChangeZazudu();
        Run(UpdateData());
        ChangeIconFieldEvent();
        ShowOpened();
        SetZazudu();
        if (IsPhone) UpdateNotification();
    }

    // Letters may have been read and prizes taken, of which the navigator speaks.
    void OnSideScreenClosed()
    {
        Run(UpdateData());
        ChangeIconFieldEvent();
    }

    void ChangeIconFieldEvent()
    {
        HeaderService.Instance.UpdateSideMenu();
        Run(GetBackGround());
        mainCardId = MainCardId;
        ShowHero();
        markers.SetSad(isTrustHome);
    }
}
