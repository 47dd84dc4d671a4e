using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The way to every other screen, over the current one, behind the header's button. The menu at the left edge is <see cref="SuperMenu"/>.</summary>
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
        foreach (var (button, view) in new[]
                 {
                     (homeButton, "HomeView"), (allUnitButton, "AllUnitView"), (formationButton, "FormationView"), (gachaButton, "GachaView"),
                     (facilityButton, "FacilityView"), (pavilionButton, "PavilionView"), (gardenButton, "GardenView"), (smithyButton, "SmithyView"), (strategyButton, "StrategyView"),
                     (worShipButton, "WorshipView"), (historyButton, "HistoryView"), (questSelectButton, "QuestSelectView"),
                     (collectionButton, "CollectionView"), (cardCollectionButton, "CardCollectionView"), (cardGiftButton, "CardGiftSelectCardView"),
                     (loveButton, "CardLoveView"), (scenarioCollectionButton, "ScenarioCollectionView"),
                 })
            button.Clicked += () => ViewService.Instance.ChangeView(view);
        foreach (var (button, window) in new[]
                 {
                     (questButton, QuestView.StartWindowType.Quest), (expeditionButton, QuestView.StartWindowType.Expedition), (cardQuestButton, QuestView.StartWindowType.Lore),
                 })
            button.Clicked += () => ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = window });
        // The menu of the home screen goes by these.
        foreach (var (known, building) in new[] { (Status.garden, buildings?.garden), (Status.smithy, buildings?.smithy), (Status.strategy, buildings?.strategy) })
            if (building != null) known?.state = building.IsBeingRaised ? FacilityView.Constants.StateBuildingLevelUp : FacilityView.Constants.StateBuildingNon;
        SetOpen(pavilionButton, buildings?.pavilion, "pavilion");
        SetOpen(gardenButton, buildings?.garden, "garden");
        SetOpen(smithyButton, buildings?.smithy, "smithy");
        SetOpen(strategyButton, buildings?.strategy, "strategy");
        expeditionButton.UsableIf(Status.isExpeditionOpened, Closed.Why("expedition"));
        cardQuestButton.UsableIf(Status.isCardQuestOpened, Closed.Why("stories"));
        cardGiftButton.Usable = Status.isCardGiftOpened;
        foreach (var (button, view) in new[]
                 {
                     (missionButton, "MissionView"), (inventoryButton, "InventoryView"), (shopButton, nameof(ShopView)), (optionButton, "OptionView"), (mailBoxButton, "MailBox2View"),
                 })
            button.Clicked += () => OpenPopup(view);
        titleButton.Clicked += TitleHelper.ReturnToTitle;
        foreach (var other in new[] { storageButton, newsButton, identificationButton }) other.Object.Active = false;
        Run(RequestNotification());
    }

    static UserStatus Status => UserService.Instance.status;

    static void SetOpen(Button button, FacilityBuilding building, string place) =>
        button.UsableIf(building is { IsBeingRaised: false }, building == null ? Closed.Why(place) : StrHelper.ConvertStr("300894"));

    void OpenPopup(string viewName)
    {
        Object.Active = false;
        ViewService.Instance.GoTo(viewName, () =>
        {
            // It makes way for a screen below it.
            if (!Object.Exists()) return;
            Object.Active = true;
            Run(RequestNotification());
        });
    }

    IEnumerator RequestNotification()
    {
        yield return Fetch(Commands.MailBox.GetSummary(), body => mainBoxBadgeObject.ShowCount((int)body.GetObject("count") - (int)body.GetObject("received_count")));
        yield return Fetch(Commands.Mission.GetAttainsCount(), body => missionBadgeObject.ShowCount((int)body));
    }
}
