namespace Tarnesk.Models;

/// <summary>What time-limited events add to the player's status.</summary>
public partial class UserStatus
{
    /// <summary>The badges of one screen, by <see cref="EventBadge.Constants"/>.</summary>
    public IEnumerable<EventBadge> BadgesOn(int viewId) => eventBadges?.Where(badge => badge.viewId == viewId) ?? [];

    /// <summary>A badge on one button of one screen.</summary>
    public class EventBadge(JsonDictionary raw) : OptionalModel(raw)
    {
        public string eventId;
        public int viewId, setId;
        [Key("general_id_1")] public int generalId1;
        [Key("general_id_2")] public int generalId2;

        public static class Constants
        {
            public const int
                ViewIdHome = 1, ViewIdQuest = 2, ViewIdQuestSelect = 3, ViewIdSelectGift = 4, ViewIdDeckSelect = 5, ViewIdAllUnit = 6,
                ViewIdAllUnitInfo = 7, ViewIdSynthesis = 8, ViewIdCollection = 9, ViewIdGiftCard = 10, ViewIdFacilityTop = 11,
                ViewIdGarden = 12, ViewIdGardenHarvest = 13, ViewIdSelectSeed = 14;
            public const int
                SetIdHomeQuest = 1, SetIdHomeAllUnit = 2, SetIdHomeFormation = 3, SetIdHomeCollection = 4, SetIdHomeGacha = 5,
                SetIdHomeFacility = 6, SetIdQuestUp = 4, SetIdQuestFestival = 5, SetIdQuestSelectMain = 1, SetIdQuestSelectExpecition = 2,
                SetIdQuestSelectLore = 3, SetIdGiftCharacter = 1, SetIdDeckSelectStartLeft = 1;
            public const int
                General1HomeTrust1 = 1, General1HomeTrust2 = 2, General1HomeTrust3 = 3, General1HomeQuestAutumn = 1,
                General1HomeQuestKangeisai = 2, General1HomeQuestManyFlower = 3, General1HomeQuestTreasureHunt2 = 4,
                General1HomeQuesFuyunohi = 5, General1HomeQuesChristmas2016 = 6, General1QuestKangeisai = 1, General1SelectQuestAutumn = 1,
                General1SelectManyFlower = 2, General1SelectTreasureHunt2 = 3, General1SelectFuyunohi = 4, General1SelectChristmas2016 = 5;
        }
    }

    /// <summary>A button that an event adds to a screen.</summary>
    public class EventButton(JsonDictionary raw) : EventBadge(raw)
    {
        public string viewName;

        public static new class Constants
        {
            public const int
                ViewIdHome = 1, ViewIdQuest = 2, ViewIdQuestSelect = 3, ViewIdSelectGift = 4, ViewIdDeckSelect = 5, ViewIdAllUnit = 6,
                ViewIdAllUnitInfo = 7, ViewIdSynthesis = 8;
        }
    }

    /// <summary>What the player holds of an event's currency, and the screens that show it.</summary>
    public class EventPoints(JsonDictionary raw) : OptionalModel(raw)
    {
        public string eventId, iconId;
        public long quantity;
        [Always] public List<int> dispViewIds;

        public static class Constants
        {
            public const int DispViewIdEventPage = 1, DispViewIdHome = 2, DispViewIdQuestSelect = 3, DispViewIdQuest = 4;
            public const string EventId16122801 = "16122801", EventId17011901 = "17011901", EventId17020801 = "17020801", EventId18083199 = "18083199";
            public const string IconIdSoujyu = "11050002", IconIdOkome = "11050003", IconIdYasai = "11050004", IconIdNiku = "11050005",
                IconIdGyokai = "11050006", IconIdKakao = "15070001", IconIdHiyaku = "11050008";
        }
    }

    public class EventItems(JsonDictionary raw) : OptionalModel(raw)
    {
        public string eventId, iconId;
        public long quantity;
        [Always] public List<int> dispViewIds;
    }

    /// <summary>The buttons to light for one event.</summary>
    public class EventLightButtons(JsonDictionary raw) : OptionalModel(raw)
    {
        public string eventId;
        [Always] public List<int> lightButtons;

        public static class Constants { public const int LightButtonMission = 1, LightButtonShop = 2; }
    }

    /// <summary>A pop-up that the home screen shows at its start, in the order of `index`.</summary>
    public class EventPopup(JsonDictionary raw) : Model(raw)
    {
        public int index;
        public string title, message;
        [Key("cards"), Always] public List<EventPopupCard> cardList;
    }

    public class EventPopupCard(JsonDictionary raw) : Model(raw)
    {
        public long cardId;
        public string cardName;
        public long rarity;
        public int colorType;
        [Absent(1)] public long jobRank;
        public long tribe;
    }
}
