namespace Tarnesk;

/// <summary>The bar at the top of most screens. It reports what is done with it.</summary>
public class Header : Component
{
    [Scene] HeaderPlatform _headerPlatform;

    public Action closeOptionEvent, closeWindowEvent, onBuyMagicEvent, onCloseEvent, onHomeClickEvent;
    public Action<JsonObject> onUseItemClose;

    public void SetHeader(bool isPopUp)
    {
        SetIsPop(isPopUp);
        UpdateUi();
    }

    public void SetIsPop(bool isPopUp) => _headerPlatform.SetIsPop(isPopUp);
    public void UpdateUi() => _headerPlatform.UpdateUi();
    public void SetButtonEnabled(bool isButton) => _headerPlatform.SetButtonEnabled(isButton);
    public void SetHeaderParam(ViewBase.HeaderParam headerParam) => _headerPlatform.SetHeaderParam(headerParam);
}

/// <summary>The widgets of the header.</summary>
public class HeaderPlatform : Component
{
    // These screens show the player elsewhere, or need the room.
    static readonly string[]
        popupsWithoutLevel = [nameof(ShopView), "GardenSelectSeedPopUp"],
        viewsWithoutLevel = ["WorshipView", "StrategyAddStrategyPopUp", "PavilionManagementPopUp", "FacilityOniwabanWindow", "FacilityAssignWindow"],
        smithyViews = ["SmithyDevisePopUp", "SmithyEngraveDevisePopUp", "SmithyEngraveRuneSelectPopUp"];

    // The items in force stand beneath the player's level, so that all below the header stays free. Without the level they take its place.
    static readonly Vector2 toLevel = new(-44, 29);

    [Scene]
    public class CloseButtonSprite
    {
        public ViewBase.CloseButtonType type;
        public Sprite sprite;
    }

    [Scene] Header _header;
    [Scene] Button buyButton, closeButton, homeButton;
    [Scene] Image closeButtonImage;
    [Scene] PlayerLevelIndicator playerLevelUI;
    [Scene] SmithyUseItemField useItemField;
    [Scene] ResourcesIndicator resourceslUI;
    [Scene] CoinsIndicator _coinsIndicator;
    [Scene] SceneObject lapisLazuliObject;
    [Scene] Text lapisLazuliText;
    [Scene] UserServiceObserver observer;
    [Scene] CloseButtonSprite[] buttonImages;

    bool isPopup, isButton = true;
    Vector2 belowLevel;

    protected override void Created()
    {
        belowLevel = useItemField.Object.AnchoredPosition;
        observer.SetListener(UpdateHeader);
        UpdateHeader();
    }

    public void SetIsPop(bool isPopup) => this.isPopup = isPopup;
    public void SetButtonEnabled(bool isButton) => this.isButton = isButton;

    public void UpdateUi()
    {
        var (view, pop) = (ViewService.Instance.CurrentView, ViewService.Instance.CurrentPop);
        // What opens above the shop leaves it the header.
        if (isPopup && ViewService.Instance.GetView<ShopView>() != null) pop = nameof(ShopView);
        useItemField.Object.Active = isPopup ? !popupsWithoutLevel.Contains(pop) : !viewsWithoutLevel.Contains(view);
        playerLevelUI.Object.Active = useItemField.Object.Active && (isPopup || !smithyViews.Contains(view));
        useItemField.Object.AnchoredPosition = playerLevelUI.Object.Active ? belowLevel : belowLevel + toLevel;
        lapisLazuliObject.Active = isPopup && pop == nameof(ShopView);
        UpdateHeader();
    }

    public void UpdateHeader()
    {
        var user = UserService.Instance;
        if (user is not { status: not null, resource: not null }) return;
        playerLevelUI.Initialize(user.status);
        resourceslUI.Initialize(user.resource);
        _coinsIndicator.OnInit(user.resource);
        useItemField.Setup();
        lapisLazuliText.Value = $"{user.resource.lapisLazuli}";
    }

    public void SetHeaderParam(ViewBase.HeaderParam headerParam)
    {
        homeButton.Object.Active = headerParam.isHomeButton;
        var look = Array.Find(buttonImages, image => image.type == headerParam.eCloseButtonType);
        closeButton.Object.Active = look != null;
        closeButtonImage.Sprite = look?.sprite;
    }

    void OnClickMissionButton() => OpenWindow("MissionView");
    void OnClickToolButton() => OpenWindow("InventoryView");
    void OnClickShopButton() => OpenWindow(nameof(ShopView));
    void OnClickNoticeButton() => OpenWindow("MailBox2View");
    void OnClickSettingButton() => Open("OptionView", () => _header.closeOptionEvent?.Invoke());
    void OnClickBuyButton() => Open("MagicView", () => _header.onBuyMagicEvent?.Invoke());

    void OnClickHeaderMenuButton()
    {
        if (isButton) TutorialService.Instance?.OnCheckPoint();
        Open("SuperMenuView", () => ViewService.Instance.GetView<HomeView>()?.OnMenuClosed());
    }

    void OnClickCloseButton()
    {
        if (isButton) _header.onCloseEvent?.Invoke();
    }

    void OnClickHomeButton()
    {
        if (isButton) _header.onHomeClickEvent?.Invoke();
    }

    void OpenWindow(string viewName) => Open(viewName, () => _header.closeWindowEvent?.Invoke());

    void Open(string viewName, Action then)
    {
        if (isButton) ViewService.Instance.GoTo(viewName, then);
    }
}

/// <summary>A shortcut with a badge.</summary>
public class HeaderButton : Component
{
    public enum HeaderButtonType { MISSION, TOOL, SHOP, SETTING, NOTICE }

    [Scene] SceneObject m_information;

    protected override void Created() => updateInformation(0);

    public void updateInformation(int informationNum) => m_information.ShowCount(informationNum);
}
