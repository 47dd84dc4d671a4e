namespace Tarnesk.Models;

/// <summary>
/// The player as the server last described them. There is one, refreshed in place by every reply;
/// what stands in properties comes from other objects of the replies or from screens.
/// </summary>
public partial class UserStatus(JsonDictionary raw) : Model(raw)
{
    // In this order, so that a refresh that fails half way leaves what it has read.
    [Key("nickname"), Required] public string nickName;
    [Required] public int deckMax, deckCostMax, level;
    [Required] public long exp, startExp, nextExp;
    [Required] public int tutorialStage;
    [Required] public bool isEventQuest;
    /// <summary>0 not yet verified, 2 a minor under the play-time limit.</summary>
    [Absent(-1)] public int IsAdult;
    [Always] public List<TutorialData> tutorialIds;
    [Key("confiremed_all_tutorial"), Kept] public int TutorialStatus;
    [Kept, NullCounts] public int maxWeaponCount;
    public int newItemCount;
    /// <summary>In seconds.</summary>
    public long questRestTime;
    /// <summary>Tens: stones; units: state of the last one.</summary>
    public int questBetStatus;
    public bool isTrustHome;
    [Required] public string requestAt;
    /// <summary>Days left until one of two events, or the number that stands for its first day; 0 for nothing to tell.</summary>
    public long eventEffectType, eventEffectTypeSp;
    [Absent(null)] public JsonCollection events;
    [Key("event_badge")] public List<EventBadge> eventBadges;
    [Key("event_points"), Always] public List<EventPoints> eventPointList;
    [Key("event_items"), Always] public List<EventItems> eventItemList;
    /// <summary>The parts of the event quests that can be entered now; absent from servers that don't tell.</summary>
    [Key("event_parts")] public List<int> eventPartList;
    [Key("event_light_buttons"), Always] public List<EventLightButtons> eventLightButtonList;

    /// <summary>0 bars the account; only the first status of a login tells.</summary>
    public int StatusValue { get; set; } = -1;
    public JsonCollection effects { get; set; }

    public bool isOverCardBox { get; set; }
    public bool isOverCrowBox { get; set; }
    public bool isOverWeaponBox { get; set; }
    public bool isOverArmorBox { get; set; }
    public bool isOverAccessoryBox { get; set; }
    public bool isOverMaterialBox { get; set; }
    public bool isOverSupplyBox { get; set; }
    public bool isOverFurnitureBox { get; set; }
    public bool isOverBoosterBox { get; set; }
    public int weaponCount { get; set; }
    public int armorCount { get; set; }
    public int accessoryCount { get; set; }
    public int itemCount { get; set; }
    public int furnitureCount { get; set; }
    public int maxArmorCount { get; set; }
    public int maxAccessoryCount { get; set; }
    public int maxItemCount { get; set; }
    public int maxMaterialCount { get; set; }
    public int maxSupplyCount { get; set; }
    public int maxFurnitureCount { get; set; }
    public int maxBoosterCount { get; set; }

    public int missionAttainsCount { get; set; }
    public MailBoxCount mailBoxCount { get; set; }

    public bool isCardQuestOpened { get; set; }
    public bool isExpeditionOpened { get; set; }
    public bool isBattleTowerOpened { get; set; }
    public bool isCardGiftOpened { get; set; }
    public bool isUnreadLoginBonus { get; set; }
    public bool isUncheckedMagicPresent { get; set; }
    public bool IsTs { get; set; }
    /// <summary>Seconds between two requests of the draw-message ticker.</summary>
    public long HeartTate { get; set; }
    public bool IsOpenExchangeKeyBonus { get; set; }
    public string CheckPayParam { get; set; }
    public string nextMaintenanceTime { get; set; }

    public List<EventButton> eventButtons { get; set; }
    /// <summary>Until when each event is on, as far as the home screen has heard of it.</summary>
    public Dictionary<string, DateTime> eventEnds { get; } = [];
    /// <summary>When the server's day ends, as far as the home screen has heard of it. See <see cref="NewDay"/>.</summary>
    public DateTime? dayEnds { get; set; }
    public List<EventPopup> eventPopupList { get; set; }
    public List<BgmPlayerStatus> bgmPlayerStatusList { get; set; }
    /// <summary>The main card just chosen, until the home screen has taken it over.</summary>
    public long cachedChangedMainCardId { get; set; }
    public int mainCardTrustLevel { get; set; }
    public long background1 { get; set; }
    public long background2 { get; set; }
    public long background3 { get; set; }
    public long magicCampaignqQuantity { get; set; }
    public FacilityState strategy { get; set; }
    public FacilityState smithy { get; set; }
    public FacilityState garden { get; set; }
    public long eventVote { get; set; }

    /// <summary>The name; changing it here tells the whole client.</summary>
    public string commonName
    {
        get => nickName;
        set => GlobalEvent.DispatchChangeNameEvent(nickName = value);
    }

    /// <summary>How much of the way to the next level is done, from 0 to 1.</summary>
    public float LevelProgress => exp > startExp && nextExp > startExp ? (float)(exp - startExp) / (nextExp - startExp) : 0;
    /// <summary>The same in numbers, as heroes' panels tell it.</summary>
    public string LevelExp => $"{exp - startExp} / {nextExp - startExp}";

    /// <summary>The rest time in its largest unit, rounded up.</summary>
    public string questRestTimeString => questRestTime switch
    {
        0 => "0",
        < 3600 => InUnits(60, "300253"),
        < 86400 => InUnits(3600, "300252"),
        _ => InUnits(86400, "300251"),
    };

    string InUnits(int seconds, string word) =>
        questRestTime / seconds + (questRestTime % seconds > 0 ? 1 : 0) + StrHelper.ConvertStr(word);

    protected override void Initialize(JsonDictionary raw)
    {
        SetStatus(raw);
        StatusValue = (int)raw.GetValue("status", 1);
    }

    public void Update(JsonDictionary raw) => SetStatus(raw);

    void SetStatus(JsonDictionary raw)
    {
        FieldReader.Read(this, raw);
        effects ??= [];
    }

    /// <summary>Reads how full the player's boxes are; an object without "is_over_card_box" tells nothing.</summary>
    public void UpdateOverFlow(JsonDictionary raw)
    {
        if (!raw.ContainsKey("is_over_card_box")) return;
        isOverCardBox = (bool)raw["is_over_card_box"];
        isOverCrowBox = (bool)raw["is_over_crow_box"];
        weaponCount = (int)raw["weapon_count"];
        maxWeaponCount = (int)raw["max_weapon_count"];
        isOverWeaponBox = (bool)raw["is_over_weapon_box"];
        armorCount = (int)raw["armor_count"];
        maxArmorCount = (int)raw["max_armor_count"];
        isOverArmorBox = (bool)raw["is_over_armor_box"];
        accessoryCount = (int)raw["accessory_count"];
        maxAccessoryCount = (int)raw["max_accessory_count"];
        isOverAccessoryBox = (bool)raw["is_over_accessory_box"];
        itemCount = (int)raw["item_count"];
        furnitureCount = (int)raw["furniture_count"];
        maxItemCount = (int)raw["max_item_count"];
        maxMaterialCount = (int)raw["max_material_count"];
        maxSupplyCount = (int)raw["max_supply_count"];
        maxFurnitureCount = (int)raw["max_furniture_count"];
        maxBoosterCount = (int)raw["max_booster_count"];
        isOverMaterialBox = (bool)raw["is_over_material_box"];
        isOverSupplyBox = (bool)raw["is_over_supply_box"];
        isOverFurnitureBox = (bool)raw["is_over_furniture_box"];
        isOverBoosterBox = (bool)raw["is_over_booster_box"];
    }

    /// <summary>Reads the mail and mission counts beside the status in a reply's "user" object.</summary>
    public void UpdateCount(JsonDictionary raw)
    {
        if (raw.GetObject("mail")?.dictionary is { } mail)
        {
            if (mailBoxCount == null) mailBoxCount = new(mail);
            else FieldReader.Read(mailBoxCount, mail);
        }
        if (raw.GetObject("mission")?.dictionary is { } mission) missionAttainsCount = (int)mission.GetValue("attains_count", 0);
    }

    /// <summary>The first active item effect of a type.</summary>
    public JsonDictionary GetEffect(int effectType) => effects.Objects().FirstOrDefault(effect => effect.GetValue("effect_type", 0) == effectType);
    public bool HasEffect(int effectType) => GetEffect(effectType) != null;
    public JsonDictionary GetEffectSubCategory(long subCategory) =>
        effects.Objects().FirstOrDefault(effect => effect.GetValue("sub_category", 0) == subCategory);

    public long GetEventPointQuentity(string iconId) => eventPointList.Find(point => point.iconId == iconId)?.quantity ?? 0;
    public long GetEventPointQuentityByIconId(string iconId) => GetEventPointQuentity(iconId);
    public long GetEventPointQuentityByEventId(string eventId) => eventPointList.Find(point => point.eventId == eventId)?.quantity ?? 0;
    public List<EventPoints> GetEventPoints(string eventId) => eventPointList.FindAll(point => point.eventId == eventId);
    public long GetEventItemQuentityByEventId(string eventId) => eventItemList.Find(item => item.eventId == eventId)?.quantity ?? 0;
    public bool CanEnterEventPart(string partId) => eventPartList?.Exists(part => $"{part}" == partId) != false;
    public bool CheckLightButton(int lightButton) => eventLightButtonList.Exists(entry => entry.lightButtons?.Contains(lightButton) == true);

    public class TutorialData(JsonDictionary raw) : Model(raw) { public int tutorialId, tutorialStage; }
    public class MailBoxCount(JsonDictionary raw) : Model(raw) { public int count, receivedCount; }
    /// <summary>Whether a facility of the home base is open.</summary>
    public class FacilityState(JsonDictionary raw) : Model(raw) { [Absent(null)] public string state; }

    /// <summary>The music chosen for one place.</summary>
    public class BgmPlayerStatus(JsonDictionary raw) : Model(raw)
    {
        public int dispId;
        [Absent("bgm_001")] public string bgmFileName;

        public static class Constants { public const int DispIdHome = 1, DispIdBattle = 2; }
    }
}
