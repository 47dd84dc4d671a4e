namespace Tarnesk;

/// <summary>
/// The names of the player's settings. They stand in stored documents, odd blanks included.
/// A sort code is filter × 1000 + condition × 10 + order, with order 1 descending.
/// </summary>
public static class SaveDataKeys
{
    // Volumes go from 0 to 1, switches are 0 or 1.
    public const string
        BgmVolume = "BgmVolume", SeVolume = "SeVolume", VoiceVolume = "VoiceVolume ", EnableHomeVoice = "EnableHomeVoice",
        EnableSound = "EnableSound", EnableSpecialSkillEffect = "EnableSpecialSkillEffect", EnableDeadEffect = "EnableDeadEffect",
        EnableNavigation = "EnableNavigation";

    // What was last chosen on the maps of quests, and where decks are chosen.
    public const string
        SelectKeyQuestTab = "SelectKeyQuestTab", SelectKeyQuestPart = "SelectKeyQuestPart", SelectKeyQuestChapter = "SelectKeyQuestChapter",
        SelectKeyQuestStage = "SelectKeyQuestStage", SelectKeyQuestWindow = "SelectKeyQuestWindow",
        SelectKeyWeekPart = "SelectKeyWeekPart", SelectKeyWeekStage = "SelectKeyWeekStage", SelectKeyWeekWindow = "SelectKeyWeekWindow",
        SelectKeyFestivalPart = "SelectKeyFestivalPart", SelectKeyFestivalChapter = "SelectKeyFestivalChapter",
        SelectKeyFestivalStage = "SelectKeyFestivalStage", SelectKeyFestivalWindow = "SelectKeyFestivalWindow",
        SelectKeyDeckSelectTab = "SelectKeyDeckSelectTab", SelectKeyDeckSelectSkip = "SelectKeyDeckSelectSkip";

    public const string
        QuestFailedPopupSkip = "QuestFailedPopupSkip", BattleTowerBattleFailedSkip = "BattleTowerBattleFailedSkip",
        BattleFastforward = "BattleFastforward", InventoryTabType = "InventoryTabType";

    // Sort codes.
    public const string
        SelectFilterSortInventoryEquipment = "SelectFilterSortInventoryEquipment",
        SelectFilterSortInventoryBooster = "SelectFilterSortInventoryBooster",
        SelectFilterSortInventoryMaterial = "SelectFilterSortInventoryMaterial",
        SelectFilterSortInventorySupply = "SelectFilterSortInventorySupply",
        SelectFilterSortInventoryFurniture = "SelectFilterSortInventoryFurniture",
        SelectFilterSortWorshipFurniture = "SelectFilterSortWorshipFurniture",
        SelectFilterSortLoreCard = "SelectFilterSortLoreCard",
        SelectFilterSortCardSale = "SelectFilterSortCardSale",
        SelectFilterSortCardGift = "SelectFilterSortCardGift",
        SelectFilterSortCardLove = "SelectFilterSortCardLove",
        SelectFilterSortCardAssign = "SelectFilterSortCardAssign",
        SelectFilterSortCardAssignSmithy = "SelectFilterSortCardAssignSmithy",
        SelectFilterSortCardAssignGarden = "SelectFilterSortCardAssignGarden",
        SelectFilterSortCardOniwaban = "SelectFilterSortCardOniwaban",
        SelectFilterSortCardOniwabanSmithy = "SelectFilterSortCardOniwabanSmithy",
        SelectFilterSortCardOniwabanGarden = "SelectFilterSortCardOniwabanGarden",
        SelectFilterSortCardPavilion = "SelectFilterSortCardPavilion",
        SelectFilterSortStrategy = "SelectFilterSortStrategy",
        SelectFilterSortCardFormation = "SelectFilterSortCardFormation",
        SelectFilterSortCardGacha = "SelectFilterSortCardGacha",
        SelectFilterSortCardSynthesis = "SelectFilterSortCardSynthesis",
        SelectFilterSortCardAllUnit = "SelectFilterSortCardAllUnit",
        SelectFilterSortAllUnitEquipment = "SelectFilterSortCardAllUnitEquipment",
        SelectFilterSortVoteCard = "SelectFilterSortVoteCard",
        SelectFilterSortBattleTowerSelectCard = "SelectFilterSortBattleTowerSelectCard",
        SelectFilterSortBattleTowerFormationCard = "SelectFilterSortBattleTowerFormationCard",
        SelectFilterSortLoreCollection = "SelectFilterSortLoreCollection",
        SelectFilterSortSmithyEquipment = "SelectFilterSortSmithyEquipment";

    // 1 once the player was asked, or need not be asked again, for a review.
    public const string
        SpAppReview = "SpAppReview", SpAppReviewGetCard = "SpAppReviewGetCard", SpAppReviewQuestClear = "SpAppReviewQuestClear",
        SpAppReviewCardQuestClear = "SpAppReviewCardQuestClear", SpAppReviewCardLove = "SpAppReviewCardLove";

    public const string
        SpNotificationAll = "SpNotificationAll", SpNotificationRuby = "SpNotificationRuby", SpNotificationExpedition = "SpNotificationExpedition",
        SpNotificationOniwaban = "SpNotificationOniwaban", SpNotificationPavilion = "SpNotificationPavilion",
        SpNotificationGarden = "SpNotificationGarden", SpNotificationStorage = "SpNotificationStorage";

    public const string
        NoahCommitStatus = "NoahCommitStatus", GamePosterStatus = "GamePosterStatus", GamePosterTimeStamp = "GamePosterTimeStamp",
        BigBannerStatus = "BigBannerStatus", ScenarioVoiceIsDown = "ScenarioVoiceIsDown", Use3dQualityType = "Use3dQualityType ";
}
