using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How the deck has grown, after a quest or an expedition. Then come the pop-ups for whatever else has happened, and the way on.</summary>
public partial class QuestResultDeckView : ViewBase
{
    public delegate void OnCloseEvent();
    public delegate void StartDeckSelectEvent(QuestResultDeckView view);

    public enum WindowType { Quest, Expedition }

    const long LevelUpVoice = 10100001, HalfHpVoice = 10100004, DeadVoice = 10100005;
    const int GardenTutorial = 7, ExpeditionTutorial = 4, SmithyTutorial = 8, EngraveTutorial = 9;

    // Those that may begin here.
    static readonly int[] _tutorialIds = [ExpeditionTutorial, GardenTutorial, SmithyTutorial, EngraveTutorial, 29];

    [Scene] SwitchableImage titleImage;
    [Scene] Text titleText, userLevelText, userTotalExpText, userExpText, cardExpText;
    [Scene] Button nextBottomButton;
    [Scene] QuestResultExpGuage expGuage;
    [Scene] SceneObject cardList;
    [Scene] QuestResultDeckCharFrame cardPrefab;
    [Scene] Sprite expeditionBackGroundSprite, questBackGroundSprite;

    readonly List<QuestResultDeckCharFrame> cards = [];
    Context context;
    QuestFinish questFinishInfo;
    ExpeditionFinish expeditionFinishInfo;
    WindowType eWindowType;
    QuestFinish.UserLevel userLevel;
    DropCard dropCard, eventGetCard;
    List<EventPointPrize> eventPointPrizes;
    QuestShared m_shared;

    /// <summary>Begins at the end of the chain; 0 is none.</summary>
    int tutorialId;

    public class Context : ViewContext
    {
        public OnCloseEvent onCloseEvent;
        public StartDeckSelectEvent startDeckSelectEvent;
        public QuestFinish questFinishInfo;
        public ExpeditionFinish expeditionFinishInfo;
        public WindowType eWindowType;
        public QuestShared shared;

        public Context() => showInfoMenuOnChangeView = false;
    }

    static UserStatus Status => UserService.Instance.status;
    bool IsExpedition => eWindowType == WindowType.Expedition;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        (questFinishInfo, expeditionFinishInfo, eWindowType, m_shared) = (context.questFinishInfo, context.expeditionFinishInfo, context.eWindowType, context.shared);
        var cache = CacheDataService.Instance;
        if (cache.tutorialStep2NeedHomeGet)
        {
            cache.tutorialStep2NeedHomeGet = false;
            yield return Fetch(Commands.Home.Get(false), body => cache.homeViewGetData = body);
        }
        FindTutorial();
        nextBottomButton.Clicked += OnClickNextButton;
        BackGroundService.Instance.SetBackGround(IsExpedition ? expeditionBackGroundSprite : questBackGroundSprite);
        if (IsExpedition) SetExpedition(); else SetQuest();
    }

    void FindTutorial()
    {
        if (TutorialService.Instance is { already: true })
        {
            TutorialService.Instance.ResumeTutorial();
            return;
        }
        tutorialId = (int)(Status.tutorialIds.Find(open => _tutorialIds.Contains((int)open.tutorialId))?.tutorialId ?? 0);
        // The home screen asks for nothing during a lesson.
        if (tutorialId == GardenTutorial) Status.garden = new(new() { { "state", new(0) } });
        if (tutorialId is SmithyTutorial or EngraveTutorial) Status.smithy = new(new() { { "state", new(0) } });
        if (tutorialId == ExpeditionTutorial) Status.isExpeditionOpened = true;
    }

    void SetQuest()
    {
        if (questFinishInfo is not { } info) return;
        (userLevel, dropCard, eventGetCard, eventPointPrizes) = (info.userLevel, info.dropCard, info.eventGetCard, info.eventPointPrizes);
        info.growthCardList = BySlot(info.growthCardList);
        Show("quest", info.questName, info.userExp, info.cardExp, info.growthCardList);
        foreach (var card in cards) card.FadeImage.Object.Active = true;
        if (PlayVoice(info.growthCardList)) return;
        if (info.halfHpCardId != 0) SoundService.Instance.LoadAndPlay_Voice(info.halfHpCardId, HalfHpVoice);
        else if (info.deadCardId != 0) SoundService.Instance.LoadAndPlay_Voice(info.deadCardId, DeadVoice);
    }

    void SetExpedition()
    {
        if (expeditionFinishInfo is not { } info) return;
        (userLevel, dropCard, eventPointPrizes) = (info.userLevel, info.dropCard, info.eventPointPrizes);
        info.growthCardList = BySlot(info.growthCardList);
        Show("expedition", info.expeditionName, info.playerExp, info.cardExp, info.growthCardList);
        PlayVoice(info.growthCardList);
    }

    static List<GrowthCard> BySlot(List<GrowthCard> growth) => growth == null ? null : [.. growth.Where(growth => growth.card != null).OrderBy(growth => growth.card.slot)];

    void Show(string title, string name, long userExp, long cardExp, List<GrowthCard> growth)
    {
        titleImage.ChangeTexture(title);
        titleImage.Image.SetNativeSize();
        titleText.Value = name;
        (userExpText.Value, cardExpText.Value) = ($"+{userExp}", $"+{cardExp}");
        (userLevelText.Value, userTotalExpText.Value) = ($"{Status.level}", Status.LevelExp);
        expGuage.SetExpInfo(Status.startExp, Status.exp, Status.nextExp);
        cards.AddRange(Rows.Fill(cardList, cardPrefab, growth, (frame, card) => frame.Setup(card)));
    }

    // One of those who have reached a new level speaks.
    static bool PlayVoice(List<GrowthCard> cardList)
    {
        var risen = (cardList ?? []).Where(growth => growth.diff.level > 0).ToArray();
        if (risen.Length == 0) return false;
        SoundService.Instance.LoadAndPlay_Voice(risen[Random.Shared.Next(risen.Length)].card.cardId, LevelUpVoice);
        return true;
    }

    /// <summary>Whoever has opened it is told, and it closes.</summary>
    public void CloseWindow() => Close(() => context.onCloseEvent?.Invoke());
}
