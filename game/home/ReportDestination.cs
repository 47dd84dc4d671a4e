using static Tarnesk.Models.HomeReport.Constants;

namespace Tarnesk;

/// <summary>The places that the reports and the navigator speak of.</summary>
static class ReportDestination
{
    const int MainQuests = 0, WeekQuests = 1, FestivalQuests = 2;

    /// <summary>Opens a place. What opens above the present screen calls back when it has closed; some types lead nowhere.</summary>
    public static void Open(int type, Action onClose)
    {
        switch (type)
        {
            case TypeDestinationFacility: Change("FacilityView"); break;
            case TypeDestinationPavilion: Change("PavilionView"); break;
            case TypeDestinationGarden: Change("GardenView"); break;
            case TypeDestinationSmity: Change("SmithyView"); break;
            case TypeDestinationStrategy: Change("StrategyView"); break;
            case TypeDestinationGacha: Change("GachaView"); break;
            case TypeDestinationGachaGeneration1: Change("GachaSelectGenerationContinuityView", "generation", 1); break;
            case TypeDestinationGachaGeneration2: Change("GachaSelectGenerationContinuityView", "generation", 2); break;
            case TypeDestinationCollectionMain: Change("CollectionView"); break;
            case TypeDestinationCardCollection: Change("CardCollectionView"); break;
            case TypeDestinationCardLove: Change("CardLoveView"); break;
            case TypeDestinationCardGift: Change("CardGiftSelectCardView"); break;
            case TypeDestinationScenarioCollection: Change("ScenarioCollectionView"); break;
            case TypeDestinationFormation: Change("FormationView"); break;
            case TypeDestinationAllUnit: Change("AllUnitView"); break;
            case TypeDestinationQuestMain: Quests(MainQuests); break;
            case TypeDestinationQuestWeek: Quests(WeekQuests); break;
            case TypeDestinationQuestFestival: Quests(FestivalQuests); break;
            case TypeDestinationExpedition: Quests(QuestView.StartWindowType.Expedition); break;
            case TypeDestinationLore: Quests(QuestView.StartWindowType.Lore); break;
            // The groups of missions count from 1; the tabs of the inventory leave out 3.
            case >= TypeDestinationMissionDay and <= TypeDestinationMissionSecret: Add("MissionView", "selectGroupType", type - TypeDestinationMissionDay + 1); break;
            case >= TypeDestinationInventoryWeapon and <= TypeDestinationInventoryAccessories: Add("InventoryView", "tab", type - TypeDestinationInventoryWeapon); break;
            case >= TypeDestinationInventoryMaterial and <= TypeDestinationInventoryItem: Add("InventoryView", "tab", type - TypeDestinationInventoryMaterial + 4); break;
            case >= TypeDestinationShopResource and <= TypeDestinationShopBackGround: Add("ShopView", "TabType", type - TypeDestinationShopResource + 1); break;
            case TypeDestinationOption: Add("OptionView"); break;
            case TypeDestinationMail: Add("MailBox2View"); break;
            case TypeDestinationMagic: Add("MagicView"); break;
            case TypePresentSignEvent: Change("Event17072702MainPageView"); break;
        }

        void Add(string view, string field = null, int value = 0) => ViewService.Instance.OpenModalView(view, onClose, field == null ? null : ViewContext.Of(view, field, value));
    }

    static void Change(string view, string field = null, int value = 0) => ViewService.Instance.ChangeView(view, field == null ? null : ViewContext.Of(view, field, value));
    static void Quests(int tab) => ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { tabId = tab } });
    static void Quests(QuestView.StartWindowType window) => ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = window });
}
