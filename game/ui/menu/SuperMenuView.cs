using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The way to every other screen, over the current one.</summary>
public class SuperMenuView : ViewBase
{
    public class Context : ViewContext
    {
        public Action onCloseEvent;
    }

    [Scene] Button closeButton, homeButton, allUnitButton, formationButton, gachaButton,
        facilityButton, pavilionButton, gardenButton, smithyButton, strategyButton, worShipButton, historyButton, storageButton,
        questSelectButton, questButton, expeditionButton, cardQuestButton,
        collectionButton, cardCollectionButton, cardGiftButton, loveButton, scenarioCollectionButton,
        missionButton, inventoryButton, shopButton, optionButton, mailBoxButton, newsButton, titleButton, identificationButton;
    [Scene] SceneObject missionBadgeObject, mainBoxBadgeObject;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        FacilityInfo buildings = null;
        yield return Fetch(Commands.Facility.GetAllBuildings(), body => buildings = new(body.dictionary));

        closeButton.Clicked += () => Close(context.onCloseEvent);
        foreach (var (button, view, isOpen) in new[]
                 {
                     (homeButton, "HomeView", true), (allUnitButton, "AllUnitView", true), (formationButton, "FormationView", true), (gachaButton, "GachaView", true),
                     (facilityButton, "FacilityView", true),
                     (pavilionButton, "PavilionView", IsOpen(buildings?.pavilion)), (gardenButton, "GardenView", IsOpen(buildings?.garden)),
                     (smithyButton, "SmithyView", IsOpen(buildings?.smithy)), (strategyButton, "StrategyView", IsOpen(buildings?.strategy)),
                     (worShipButton, "WorshipView", true), (historyButton, "HistoryView", true),
                     (questSelectButton, "QuestSelectView", true),
                     (collectionButton, "CollectionView", true), (cardCollectionButton, "CardCollectionView", true),
                     (cardGiftButton, "CardGiftSelectCardView", Status.isCardGiftOpened), (loveButton, "CardLoveView", true), (scenarioCollectionButton, "ScenarioCollectionView", true),
                 })
        {
            button.Usable = isOpen;
            button.Clicked += () => ViewService.Instance.ChangeView(view);
        }
        foreach (var (button, window, isOpen) in new[]
                 {
                     (questButton, QuestView.StartWindowType.Quest, true), (expeditionButton, QuestView.StartWindowType.Expedition, Status.isExpeditionOpened),
                     (cardQuestButton, QuestView.StartWindowType.Lore, Status.isCardQuestOpened),
                 })
        {
            button.Usable = isOpen;
            button.Clicked += () => ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = window });
        }
        foreach (var (button, view) in new[]
                 {
                     (missionButton, "MissionView"), (inventoryButton, "InventoryView"), (shopButton, "ShopView"), (optionButton, "OptionView"), (mailBoxButton, "MailBox2View"),
                 })
            button.Clicked += () => OpenPopup(view);
        titleButton.Clicked += TitleHelper.ReturnToTitle;
        foreach (var other in new[] { storageButton, newsButton, identificationButton }) other.Object.Active = false;
        Run(RequestNotification());
    }

    static UserStatus Status => UserService.Instance.status;

    // A building that is being rebuilt is closed.
    static bool IsOpen(FacilityBuilding building) => building != null && building.current?.state != "1";

    void OpenPopup(string viewName)
    {
        Object.Active = false;
        ViewService.Instance.OpenModalView(viewName, () =>
        {
            Object.Active = true;
            Run(RequestNotification());
        });
    }

    IEnumerator RequestNotification()
    {
        yield return Fetch(Commands.MailBox.GetSummary(), body => mainBoxBadgeObject.ShowCount((int)body["count"] - (int)body["received_count"]));
        yield return Fetch(Commands.Mission.GetAttainsCount(), body => missionBadgeObject.ShowCount((int)body));
    }
}
