using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The menu that the tab at the left edge pulls in. The header's button opens another one, <see cref="SuperMenuView"/>.</summary>
public class SuperMenu : Component
{
    [Scene] SuperMenuButton homeButton, allUnitButton, formationButton, gachaButton, battleTowerButton,
        facilityButton, pavilionButton, gardenButton, smithyButton, strategyButton, worShipButton, historyButton,
        questButton, expeditionButton, cardQuestButton, cardCollectionButton, scenarioCollectionButton,
        missionButton, inventoryButton, shopButton, optionButton, mailBoxButton, newsButton, contanctUsButton, subButton, identificationButton;
    [Scene] EventInformationButton _eventInforBt;
    [Scene] SceneObject missionBadgeObject, mainBoxBadgeObject, shopBadgeObject, tooltip;
    [Scene] Text tooltipText, subButtonText;

    /// <summary>When a pop-up that was opened from here has closed.</summary>
    public Action onPopupClose;
    /// <summary>The reply to the use of an item in the inventory.</summary>
    public Action<JsonObject> onUseItemClose;

    static UserStatus Status => UserService.Instance.status;

    protected override void Created()
    {
        tooltip.Active = false;
        foreach (var (button, view) in new[]
                 {
                     (homeButton, "HomeView"), (allUnitButton, "AllUnitView"), (formationButton, "FormationView"), (gachaButton, "GachaView"), (battleTowerButton, "BattleTowerView"),
                     (facilityButton, "FacilityView"), (pavilionButton, "PavilionView"), (gardenButton, "GardenView"), (smithyButton, "SmithyView"),
                     (strategyButton, "StrategyView"), (worShipButton, "WorshipView"), (historyButton, "HistoryView"),
                     (cardCollectionButton, "CardCollectionView"), (scenarioCollectionButton, "ScenarioCollectionView"),
                 })
            Prepare(button, () => ViewService.Instance.ChangeView(view));
        foreach (var (button, window) in new[]
                 {
                     (questButton, QuestView.StartWindowType.Quest), (expeditionButton, QuestView.StartWindowType.Expedition), (cardQuestButton, QuestView.StartWindowType.Lore),
                 })
            Prepare(button, () => ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = window }));
        foreach (var (button, view) in new[]
                 {
                     (missionButton, "MissionView"), (inventoryButton, "InventoryView"), (shopButton, nameof(ShopView)),
                     (optionButton, "OptionView"), (mailBoxButton, "MailBox2View"), (contanctUsButton, "ContactUsView"),
                 })
            Prepare(button, () => OpenPopup(view));
        Prepare(subButton, TitleHelper.ReturnToTitle);
        subButtonText.Value = StrHelper.ConvertStr("300581") ?? "";
        Prepare(newsButton, () => WebViewWindow.Open(WebViewWindow.News.GetNewsUrl(WebViewWindow.News.Category.Info), Object));
        Prepare(identificationButton, () => new SceneObject("NewsView", Object).Add<NewsView>().SetCategory(NewsView.Category.Ident));
        _eventInforBt.Setup(() => ViewService.Instance.AddModalView(new BannerListPopUp.Context()));
        UpdateFacility();
        UpdateNotification();
    }

    /// <summary>To be called whenever the menu opens.</summary>
    public void UpdateFacility()
    {
        if (Status == null) return;
        gardenButton.Setup(StateOf(Status.garden));
        smithyButton.Setup(StateOf(Status.smithy));
        strategyButton.Setup(StateOf(Status.strategy));
        battleTowerButton.Setup(StateOf(Status.isBattleTowerOpened));
        expeditionButton.Setup(StateOf(Status.isExpeditionOpened));
        cardQuestButton.Setup(StateOf(Status.isCardQuestOpened));
    }

    public void UpdateNotification()
    {
        if (Status == null) return;
        if (Status.mailBoxCount is { } mail) mainBoxBadgeObject.ShowCount(mail.count - mail.receivedCount);
        missionBadgeObject.ShowCount(Status.missionAttainsCount);
        shopBadgeObject.ShowCount(Status.newItemCount);
    }

    static SuperMenuButton.ButtonState StateOf(bool isOpen) => isOpen ? SuperMenuButton.ButtonState.Normal : SuperMenuButton.ButtonState.Lock;

    static SuperMenuButton.ButtonState StateOf(UserStatus.FacilityState building) =>
        building?.state == "1" ? SuperMenuButton.ButtonState.LevelUp : StateOf(building != null);

    void Prepare(SuperMenuButton button, Action onClick)
    {
        button.onClickEvent = onClick;
        button.onPointerEvent = UpdateTooltip;
    }

    void UpdateTooltip(SuperMenuButton button, string message, bool isShown)
    {
        tooltip.Active = isShown;
        tooltipText.Value = message;
        tooltip.WorldPosition = button.Object.WorldPosition + new Vector2(0, button.Object.Size.Y);
        tooltip.ToFront();
    }

    void OpenPopup(string viewName)
    {
        Object.Active = false;
        ViewService.Instance.GoTo(viewName, () =>
        {
            Object.Active = true;
            UpdateNotification();
            onPopupClose?.Invoke();
        });
    }
}

/// <summary>One way of the menu. While it is closed the pointer learns why.</summary>
public class SuperMenuButton : Component, IPointerEnter, IPointerExit
{
    public enum ButtonState { Normal, LevelUp, Lock }

    [Scene] Button button;
    /// <summary>Of those that the story opens.</summary>
    [Scene] string place = "";

    ButtonState buttonState;

    public Action onClickEvent;
    public Action<SuperMenuButton, string, bool> onPointerEvent;

    protected override void Created() => button.Clicked += () => onClickEvent?.Invoke();

    public void Setup(ButtonState state)
    {
        buttonState = state;
        button.Usable = state == ButtonState.Normal;
    }

    public void PointerEnter(PointerEvent e)
    {
        if (buttonState != ButtonState.Normal) onPointerEvent?.Invoke(this, buttonState == ButtonState.LevelUp ? StrHelper.ConvertStr("300894") : Closed.Why(place), true);
    }

    public void PointerExit(PointerEvent e) => onPointerEvent?.Invoke(this, "", false);
}
