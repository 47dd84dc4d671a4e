namespace Tarnesk.Models;

/// <summary>The expeditions on offer and those under way.</summary>
public class QuestExpedition(JsonDictionary raw) : Model(raw)
{
    public List<ExpeditionModel> expeditions { get; private set; }
    public List<ExpeditionModel> tab1Expeditions => Tab(Constants.TabType1);
    public List<ExpeditionModel> tab2Expeditions => Tab(Constants.TabType2);
    public List<ExpeditionModel> tab3Expeditions => Tab(Constants.TabType3);
    public List<ExpeditionModel> tab4Expeditions => Tab(Constants.TabType4);
    public List<Status> status { get; private set; }

    List<ExpeditionModel> Tab(int tabId) => expeditions.FindAll(expedition => expedition.tabId == tabId);

    protected override void Initialize(JsonDictionary raw)
    {
        expeditions = ModelHelper.GetList<ExpeditionModel>(raw.GetObject("expeditions")?.collection);
        UpdateStatusList(raw.GetObject("status")?.collection);
        if (raw.GetObject("user_open")?.dictionary is not { } open) return;
        var user = UserService.Instance.status;
        user.isCardQuestOpened = open.GetValue("is_card_quest_opened", user.isCardQuestOpened);
        user.isExpeditionOpened = open.GetValue("is_expedition_opened", user.isExpeditionOpened);
        user.isBattleTowerOpened = open.GetValue("is_battle_tower_opened", user.isBattleTowerOpened);
        user.isCardGiftOpened = open.GetValue("is_card_gift_opened", user.isCardGiftOpened);
    }

    public void UpdateStatusList(JsonCollection raw) => status = ModelHelper.GetList<Status>(raw);

    /// <summary>Has the device tell when each deck comes back.</summary>
    public static void LocalNotificationExpeditions(List<Status> statusList)
    {
        LocalNotificationService.ClearLocalNotification(LocalNotificationService.NotificationType.ExpecitionAll);
        var words = QuestStage.Constants.KanjiNumber;
        foreach (var away in statusList.Where(status => status is { restTime: > 0, deck: not null, tabId: >= Constants.TabType1 and <= Constants.TabType4 }))
        {
            var number = away.deck.deckIndex + 1;
            var title = string.Format(LocalNotificationService.EXPECITION_TITLE, number < words.Length ? words[number] : number.ToString());
            var type = LocalNotificationService.NotificationType.ExpecitionAll + away.tabId;
            LocalNotificationService.SetLocalNotification(type, title, title, away.restTime);
        }
    }

    /// <summary>A deck that is away, or back and not yet received.</summary>
    public class Status(JsonDictionary raw) : OptionalModel(raw)
    {
        [Absent("0")] public string expeditionId;
        public string expeditionName;
        public int tabId;
        public Deck deck;
        public int state;
        public string situation;
        public long needTime, restTime;
        public DateTime completeAt;

        /// <summary>By this machine's clock, set when the reply has come.</summary>
        public DateTime? endTime { get; set; }
        public double RestSeconds => state == Constants.StateTypeEnd || endTime == null ? 0 : CountTimer.SecondsUntil(endTime.Value);
        public bool IsAway => RestSeconds > 0;
        public long Id => long.Parse(expeditionId, CultureInfo.InvariantCulture);
        public Card Leader => deck?.cards?.Find(card => card is { leader: true }) ?? deck?.cards?.Find(card => card != null);
        public string DeckName => QuestStage.Constants.KanjiNumber.ElementAtOrDefault((deck?.deckIndex ?? 0) + 1) ?? "";
    }

    public static class Constants
    {
        public const int TabType1 = 1, TabType2 = 2, TabType3 = 3, TabType4 = 4;
        public const int BadgeTypeNon = 0, BadgeTypeNew = 1, BadgeTypeSuccess = 2, BadgeTypeGreat = 3;
        public const int DifficultyType1 = 1, DifficultyType2 = 2, DifficultyType3 = 3, DifficultyType4 = 4;
        public const int ResourceType1 = 1, ResourceType2 = 2, ResourceType3 = 3, ResourceType4 = 4;
        public const int StateTypePlay = 1, StateTypeEnd = 2;
        public const int ProbabilityTypeLow = 1, ProbabilityTypeMid = 2, ProbabilityTypeHigh = 3;
        public const int JobCheckNg = 0, JobCheckOk = 1;
    }
}

/// <summary>An expedition on offer.</summary>
public class ExpeditionModel(JsonDictionary raw) : Model(raw)
{
    [Absent("0")] public string expeditionId;
    public string expeditionName;
    public int badge, difficulty, tabId;
    public long needMoney, needTime;
    public string areaName;
    [Absent("0")] public string mapImage;
    [Key("description")] public string discription;
    public List<string> conditions { get; private set; }
    public List<SuccessPrize> greatSuccessPrizes { get; private set; }
    public List<SuccessPrize> successPrizes { get; private set; }
    public int Difficulty => Math.Clamp(difficulty, QuestExpedition.Constants.DifficultyType1, QuestExpedition.Constants.DifficultyType4);

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        conditions = [.. (raw.GetObject("conditions")?.collection ?? []).OfType<JsonObject>().Select(condition => condition.ToString())];
        greatSuccessPrizes = ModelHelper.GetList<SuccessPrize>(raw.GetObject("great_success_prize")?.collection);
        successPrizes = ModelHelper.GetList<SuccessPrize>(raw.GetObject("success_prize")?.collection);
    }

    public class SuccessPrize(JsonDictionary raw) : OptionalModel(raw)
    {
        public int displayOrder, resourceNumber;
        [Absent("0")] public string itemId, iconId;
        public int resourceQuantity, itemQuantity;
        [Absent("0")] public string itemName;
    }
}

/// <summary>What an expedition has brought.</summary>
public class ExpeditionFinish(JsonDictionary raw) : OptionalModel(raw)
{
    [Absent("0")] public string expeditionId;
    public string expeditionName;
    public int deckIndex, resultId;
    public long playerExp, cardExp;
    public Resource prizeResource, bonusResource;
    [Key("prize_item"), Always] public List<Prize> getPrizes;
    public QuestFinish.UserLevel userLevel;
    public DropCard dropCard;
    [Key("growth_cards"), Always] public List<GrowthCard> growthCardList;
    [Always] public List<EventPointPrize> eventPointPrizes;
    public long questId { get; set; }

    public class Resource(JsonDictionary raw) : OptionalModel(raw) { public long resource1, resource2, resource3, resource4; }

    public class Prize(JsonDictionary raw) : OptionalModel(raw)
    {
        public long itemId;
        public string itemName;
        public long iconId;
        [Key("item_quantity")] public long quantity;
    }

    public static class Constants { public const int ExpeditionResultFailure = 1, ExpeditionResultSuccess = 2, ExpeditionResultGreatSuccess = 3; }
}
