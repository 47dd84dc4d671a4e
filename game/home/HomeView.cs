using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Where the player always comes back to: the main hero and the way to all features.</summary>
public partial class HomeView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>The player comes from the end of the story of April 2018.</summary>
        public bool isFrom18040101EventQuest;
    }

    const int OpeningTutorial = 1, ExpeditionTutorial = 4, LoreTutorial = 5;
    const long FirstHero = 10123001, FirstBackGround = 32010000;

    /// <summary>Until then the quest screen points the way.</summary>
    public static bool first_five_main_quest_complete = true;

    [Scene] SceneObject baseObject;
    [Scene] HomeMainButtonBase homeMainButtonBase;
    [Scene] HomeChara homeChara;
    [Scene] HomeSpButtons homeSpButtons;
    [Scene] HomeMarkers markers;
    [Scene] HomeEventBannerManager eventBannerManager;
    [Scene] EventPointsManager eventPointsManager;
    [Scene] HomeEventBadge eventBadgeTemplate;
    [Scene] Text userIdText, serverTimeText;

    Context context;
    HomeIconImage.IconData iconData;
    List<EventBanner> eventBannerDatas;
    long mainCardId, backGroundId = -1;
    HomeGreetings greetings;
    FirstSteps firstSteps;
    bool isTutorial, isTrustHome;

    /// <summary>A screen that is shown already takes over new data.</summary>
    public bool isDirtyData { get; set; }

    public HomeReport homeReport { get; private set; } = new(new());
    [Scene] public HomeSpeech Speech { get; private set; }

    static UserStatus Status => UserService.Instance.status;
    static UserMainCard MainCard => UserService.Instance.mainCard;
    /// <summary>0 for a player without a main hero.</summary>
    static long MainCardId => MainCard?.mainCardId ?? 0;
    static CacheDataService Cache => CacheDataService.Instance;
    static bool IsPhone => ConfigService.Instance.General.IsSP();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetUpObject(baseObject);
        context = viewLoadEvent.GetContext<Context>();
        Cache.OnBackHome();
        SaveDataService.Instance.SaveToServerWeb();
        firstSteps = new(this);
        greetings = new(this, () => Run(firstSteps.Show()));
        // Whoever is here at midnight, or comes back to this screen later, is greeted like those who log in.
        NewDay.On(this, () => ViewService.Instance.ChangeView(new Context()));
        // Meanwhile a deck may have come back, or a building be ready.
        ComingBack.On(Object, _ => RpcService.Instance.CallWithOutWait(Commands.Report.GetReports(!isZazudu), OnReports));
        BindMenu();
        homeChara.onClickEvent += OnMainCharaClickButton;
        markers.Bind();
        BindNavigation();
        isTrustHome = Status.isTrustHome;
        // A tutorial that runs already leads here, or else the opening one goes on where the player left it.
        int? stage = TutorialService.Instance?.StartOpen(OpeningTutorial) != true ? null : Status.tutorialIds.Find(open => open.tutorialId == OpeningTutorial).tutorialStage;
        isTutorial = TutorialService.Instance is { already: true };

        if (!isTutorial) yield return CallRequest(eRequestType.HomeGet);
        else yield return LoadForTutorial(TutorialService.Instance.GetTutorialId(), stage ?? TutorialService.Instance.GetTutorialPoint());
        mainCardId = MainCardId;
        yield return GetBackGround();
        yield return Wait.Until(() => homeChara.IsReady);

        homeSpButtons.OnUpdateEvent += ViewService.Instance.TellFront;
        // Who has been alone for long looks sad and waits to be touched. While the guide shows the way he has the word.
        if (!isTutorial && !isTrustHome && !FirstSteps.Leads) Speech.SpeakUp(HomeSpeech.Greeting);
        Speech.Begin();
        ShowDevelopmentTexts();
        if (isDirtyData) yield break;
        homeMainButtonBase.Setup();
        homeMainButtonBase.SetOnClickEvent(OnMainButtonClick);
        RememberShown();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (isDirtyData) return;
        var music = Status.bgmPlayerStatusList?.Find(bgm => bgm.dispId == 1 && bgm.bgmFileName != "");
        SoundService.Instance.Play(music?.bgmFileName ?? "bgm_001", inside: music != null);
        homeSpButtons.StartAnimation();
        homeMainButtonBase.StartAnimation();
        homeSpButtons.Setup(iconData);
        if (!isTutorial) eventBannerManager.StartAnimation();
        Run(eventBannerManager.Setup(eventBannerDatas));
        foreach (var badge in Status.eventBadges ?? [])
            if (badge.viewId == UserStatus.EventBadge.Constants.ViewIdHome) Run(eventBadgeTemplate.Object.Copy().Get<HomeEventBadge>().Setup(badge));
        OnUpdateEventPoint();
    }

    public override void OnViewDidChange() => Initialization(false);

    public override void OnViewWillRemove()
    {
        SoundService.Instance?.isClickCharaPlayVoice = false;
        LeaveNavigation();
        firstSteps?.End();
    }

    /// <param name="_update">The hero and the poster button are there already.</param>
    public void Initialization(bool _update)
    {
        if (!_update)
        {
            if (mainCardId <= 0) Log.Warning($"there is no main card: {mainCardId}");
            ShowHero();
            homeSpButtons.SetUpPosterButton(false, () => OnOpenGamePoster(0));
        }
        if (isDirtyData) return;
        markers.SetSad(isTrustHome);
        if (!isTutorial)
        {
            markers.Setup();
            StartNavigation();
            ShowStartPopUp();
        }
        HandleAntiAddiction();
    }

    /// <summary>Goes on with the pop-ups that greet the player.</summary>
    public void ShowStartPopUp() => greetings.Show();

    void ShowHero()
    {
        if (mainCardId > 0) homeChara.Setup(mainCardId, MainCard.jobRank, MainCard.mainCardRarity, (int)MainCard.mainCardColorType, false, isTrustHome);
    }

    IEnumerator LoadForTutorial(int id, int point)
    {
        if (id == OpeningTutorial)
        {
            if (point is not (3 or 4 or 6)) { yield return CallRequest(eRequestType.HomeGet); yield break; }
            // The player has not chosen yet.
            if (MainCard == null)
            {
                UserService.Instance.mainCard = new() { mainCardId = FirstHero };
                (Status.background1, Status.background2, Status.background3) = (FirstBackGround, FacilityView.FirstBackGround, WorshipView.FirstBackGround);
            }
        }
        if (id == LoreTutorial) Status.isCardQuestOpened = true;
        int? menu = (id, point) switch
        {
            (OpeningTutorial, 3) or (ExpeditionTutorial or LoreTutorial, _) => HomeMainButton.TypeMainButtonBattle,
            (OpeningTutorial, 4) or (7 or 8 or 9, _) => HomeMainButton.TypeMainButtonFacility,
            _ => null,
        };
        if (menu is { } open) homeMainButtonBase.SetTutorial(open);
    }

    IEnumerator GetBackGround()
    {
        if (backGroundId == Status.background1) yield break;
        backGroundId = Status.background1;
        yield return BackGroundService.LoadOwn(backGroundId, FirstBackGround, picture => BackGroundService.Instance.SetBackGround(picture));
    }

    void ShowDevelopmentTexts()
    {
        userIdText.Object.Active = serverTimeText.Object.Active = ConfigService.Instance.General.environment == Configs.General.EnviromentEnum.Dev;
        userIdText.Value = StrHelper.ConvertFormatStr("300897", UserService.Instance.userId);
        serverTimeText.Value = $"server time: {Status.requestAt}";
    }

    void RememberShown() => (Cache.homeViewLastMainCardId, Cache.homeViewLastBackGroundId) = (mainCardId, backGroundId);

    // A minor who has played enough for the day rests, whatever else is open.
    void HandleAntiAddiction()
    {
        if (AntiAddictionManager.Instance is not { Baned: 1 } manager) return;
        manager.ForbidPlay = true;
        ViewService.Instance.AddModalView(new AntiAddictionView.Context { RemainSeconds = manager.OffLineTime });
    }

    // The notice board, of the side button.
    void OnOpenGamePoster(int type)
    {
        if (IsPhone) WebViewWindow.Open(WebViewWindow.GetPageUrl("information"), Object);
    }
}
