using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Before a stage of the main quest. Jewels may be staked on money, experience and boxes.</summary>
public class DeckSelectView : DeckSelectStage
{
    const int ThirdTutorial = 3;

    public class Context : ViewContext
    {
        public Action onCloseEvent;
        public QuestView.QuestData questData;
        [Needed] public QuestStage data;
        /// <summary>The stage just played, once more; then with the state of that run.</summary>
        public bool isRetry;
        public QuestShared shared;
        public QuestView.SelectMemory selectMemory;
    }

    Context context;

    protected override QuestStage Stage => context.data;
    protected override QuestShared Shared => context.shared;
    protected override bool IsRetry => context.isRetry;
    protected override int SavedStake => Stage.moneyQuestBetCount + Stage.expQuestBetCount + Stage.boxQuestBetCount;
    protected override void PlaceSavedStake() => deckSelectJewel.SetSaveJewel(Stage.moneyQuestBetCount, Stage.expQuestBetCount, Stage.boxQuestBetCount);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        yield return Fetch(Commands.Quest.GetQuestBetStatus(), reply => deckSelectJewel.Setup(jewelData = new(reply.dictionary)));
        yield return SetupStage();
        if (TutorialService.Instance is { already: false } tutorial && UserService.Instance.status.tutorialIds.Exists(one => one.tutorialId == ThirdTutorial))
            tutorial.TutorialStart(ThirdTutorial);
    }

    protected override IEnumerator Start()
    {
        var command = Commands.Quest.MainEnter(long.Parse(Stage.questId, CultureInfo.InvariantCulture), deckSelectCommon.SelectDeckIndex, skipStoryButton.IsSkip,
            DeckSelectJewel.GetSetJewel(deckSelectJewel.RiseMoneyRubys), DeckSelectJewel.GetSetJewel(deckSelectJewel.RiseExpRubys),
            DeckSelectJewel.GetSetJewel(deckSelectJewel.RiseGetRubys), skipBattleButton.IsSkip);
        return Fetch(command, reply => EnterQuest(reply, Stage, skipStoryButton.IsSkip), refused: OnOvertaken);
    }

    protected override void OnClickCloseButton() => ViewService.Instance.ChangeView(new QuestView.Context { memory = context.selectMemory, questData = context.questData });
}

/// <summary>Before a weekday quest, which takes a fixed number of jewels and closes some time.</summary>
public class DeckSelectWeekView : DeckSelectStage
{
    const int AlwaysOpen = 2;

    public delegate void OnCloseEvent();

    public class Context : ViewContext
    {
        public OnCloseEvent onCloseEvent;
        public QuestView.QuestData questData;
        [Needed] public QuestStage data;
        public bool isRetry;
        public QuestShared shared;
        public QuestView.SelectMemory selectMemory;
    }

    [Scene] DeckSelectRestTimeField? restTimeField;

    Context context;

    protected override QuestStage Stage => context.data;
    protected override QuestShared Shared => context.shared;
    protected override bool IsRetry => context.isRetry;
    protected override int SavedStake => Stage.needQuestBet;
    protected override void PlaceSavedStake() => deckSelectJewel.SetSaveJewelEvent(Stage.needQuestBet);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        long restTime = 0;
        yield return Fetch(Commands.Quest.GetData(long.Parse(Stage.questId, CultureInfo.InvariantCulture), IsRetry), reply =>
        {
            jewelData = new(reply.dictionary);
            ShowJewels();
            restTime = reply.dictionary.GetValue("quest_rest_time", 0L);
        });
        if (IsRetry) Stage.isRestTime = restTime > 0;
        restTimeField?.setup(restTime, Stage.periodType != AlwaysOpen && Stage.isRestTime);
        yield return SetupStage();
    }

    // The price is laid as soon as there are jewels for it, also when they were bought or came back.
    protected override void ShowJewels() => deckSelectJewel.Setup(jewelData, Stage, true);

    protected override string FirstWarning()
    {
        bool isShort = DeckSelectJewel.GetSetJewel(deckSelectJewel.RiseSortieRubys) < Stage.needQuestBet;
        deckSelectJewel.SetNeedJewelWarningMessage(isShort);
        return isShort ? "300605" : null;
    }

    protected override void OnStakeChanged()
    {
        CheckButton();
        base.OnStakeChanged();
    }

    protected override void OnErrorClosed() => Run(UpdateJewels());

    protected virtual RpcCommand EnterCommand(long questId, int deck, bool isStorySkipped, int jewels, bool isBattleSkipped) =>
        Commands.Quest.DailyEnter(questId, deck, isStorySkipped, jewels, isBattleSkipped);

    protected override IEnumerator Start() => Fetch(
        EnterCommand(long.Parse(Stage.questId, CultureInfo.InvariantCulture), deckSelectCommon.SelectDeckIndex, skipStoryButton.IsSkip,
            DeckSelectJewel.GetSetJewel(deckSelectJewel.RiseSortieRubys), skipBattleButton.IsSkip),
        reply => EnterQuest(reply, Stage, skipStoryButton.IsSkip),
        refused: () => Run(OnRefused()));

    // A hero or a jewel is gone meanwhile, or else the quest has closed.
    IEnumerator OnRefused()
    {
        CacheDataService.Instance.Doubt();
        yield return UpdateJewels();
        yield return OnViewInFront();
        if (!IsHeldBack) ViewService.Instance.AddView(new DeckErrorWeekDialog.Context { onCloseEvent = OnWeekErrorConfirmClick });
    }

    /// <summary>The map forgets the place.</summary>
    protected virtual void OnWeekErrorConfirmClick() => Forget(SaveDataKeys.SelectKeyWeekPart, SaveDataKeys.SelectKeyWeekStage, SaveDataKeys.SelectKeyWeekWindow);

    protected static void Forget(string part, string stage, string window)
    {
        SaveDataService.Instance.SetValue(part, null);
        SaveDataService.Instance.SetValue(stage, null);
        SaveDataService.Instance.SetValue(window, 0);
        ViewService.Instance.ChangeView(new QuestView.Context());
    }

    protected override void OnClickCloseButton()
    {
        if (context.onCloseEvent == null) ViewService.Instance.ChangeView(new QuestView.Context { memory = context.selectMemory });
        else Close(() => context.onCloseEvent());
    }
}

/// <summary>Before an event quest, which may ask for certain heroes.</summary>
public class DeckSelectFestivalView : DeckSelectWeekView
{
    [Scene] DeckSelectEventBadge? eventBadge;

    protected override RpcCommand EnterCommand(long questId, int deck, bool isStorySkipped, int jewels, bool isBattleSkipped) =>
        Commands.Quest.EventEnter(questId, deck, isStorySkipped, jewels, isBattleSkipped);

    protected override string ConditionsWarning() => Meets(Stage.challengeConditions, Deck) ? null : "300611";

    public static bool Meets(QuestStage.ChallengeConditions conditions, Deck deck) => conditions == null
        || deck.cards.Count <= conditions.troopsPersons
        && !deck.cards.Exists(card => conditions.tribeIds.Contains((int)card.tribe) || conditions.jobRanks.Contains((int)card.jobRank) || conditions.jobIds.Contains((int)card.jobId))
        && (conditions.cardIds.Count == 0 || deck.cards.Exists(card => conditions.cardIds.Contains((int)card.cardId)));

    protected override void OnDeckChanged()
    {
        base.OnDeckChanged();
        eventBadge?.Object.Active = Deck.eventEquipmentActivateIds.Exists(equipment => eventBadge.Setup(equipment.eventId, Stage.partId));
    }

    protected override bool HasSpecialEffect() => base.HasSpecialEffect() || Deck.cards.Exists(card => card.CheckSpecialEquipmentEffect(Stage.questId));

    protected override void OnWeekErrorConfirmClick() => Forget(SaveDataKeys.SelectKeyFestivalPart, SaveDataKeys.SelectKeyFestivalStage, SaveDataKeys.SelectKeyFestivalWindow);
}

/// <summary>Before the story of one hero, who has to be there.</summary>
public class DeckSelectLoreView : DeckSelectBase
{
    public delegate void OnCloseEvent();

    public class Context : ViewContext
    {
        public OnCloseEvent onCloseEvent;
        public LoreMenuWindow.LoreData loreData;
        [Needed] public LoreStage data;
        public bool isRetry;
        public QuestShared shared;
    }

    [Scene] SkipStoryButton skipStoryButton;
    [Scene] Image needImage;
    [Scene] Text needText;

    Context context;

    LoreStage Stage => context.data;
    long Hero => long.Parse(Stage.loreCardId, CultureInfo.InvariantCulture);
    protected override bool IsRetry => context.isRetry;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        needText.Value = StrHelper.ConvertFormatStr("300615", Stage.loreCardName);
        needImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(Hero, Stage.rarity, Stage.colorType, 1)) ?? needImage.Sprite;
        skipStoryButton.Setup(context.shared, Stage);
        yield return SetupDecks(Stage.questId, context.shared?.SelectDeckIndex ?? LastDeck);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => deckSelectCommon.SetDeckButton(Stage.specialEffects, Stage.questId);

    protected override string HeroWarning() => Deck.cards.Exists(card => card.cardId == Hero) ? null : "300619";

    protected override IEnumerator Start() => Fetch(
        Commands.Quest.CardEnter(long.Parse(Stage.questId, CultureInfo.InvariantCulture), deckSelectCommon.SelectDeckIndex, skipStoryButton.IsSkip),
        reply => EnterQuest(reply, Stage, skipStoryButton.IsSkip), refused: Overtaken);

    protected override void OnClickCloseButton() => ViewService.Instance.ChangeView(QuestView.StoriesOf(Stage.loreCardId, Stage.questId, context.loreData));
}
