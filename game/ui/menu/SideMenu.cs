using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The tab at the left edge of the screen, and the menu that it pulls in.</summary>
public class SideMenu : Component
{
    // The middle of the open menu is that of the window; closed it waits as far beyond the left edge. The others tell where its tab is on it.
    internal const float OpenPositionX = 0;
    const float Beyond = 488, CursorClose = 508, CursorOpen = 486;
    const float Seconds = 0.2f, BackgroundAlpha = 0.78f;
    const string SlideSound = "_10570001";

    [Scene] SuperMenu superMenu;
    [Scene] SideMenuButton sideMenuButton;
    [Scene] Image background;

    bool isOpen, isComing;

    /// <summary>When the menu begins to close, and when a pop-up that was opened from it has closed.</summary>
    public Action onCloseEvent;
    public Action onOpenEventForBanner, onCloseEventForBanner;
    /// <summary>The reply to the use of an item.</summary>
    public Action<JsonObject> onUseItemClose;

    /// <summary>False while the menu still moves in, true while it still moves out.</summary>
    public bool IsOpen => isOpen;
    internal SceneObject Menu => superMenu.Object;

    static float Edge => World.Current.Screen.X / 2;
    internal static float ClosePositionX => -Edge - Beyond;

    protected override void Started()
    {
        Object.ToFront();
        sideMenuButton.Init(this);
        superMenu.onUseItemClose += json => onUseItemClose?.Invoke(json);
        superMenu.onPopupClose += () => onCloseEvent?.Invoke();
        Object.Get<UserServiceObserver>().SetListener(UpdateSideMenu);
        BackOrigPos();
        WindowSize.On(Object, _ =>
        {
            Menu.TweenX(isComing ? OpenPositionX : ClosePositionX, 0);
            ShowOpen(isComing);
        });
    }

    public void OpenSuperMenu()
    {
        onOpenEventForBanner?.Invoke();
        SoundService.Instance?.PlaySe(SlideSound);
        if (!isOpen) UpdateSideMenu();
        RpcService.Instance.Call(Commands.User.GetOpenedCleared(), OnGetData);
    }

    public void CloseSuperMenu()
    {
        SoundService.Instance?.PlaySe(SlideSound);
        isComing = false;
        background.Object.TweenAlpha(0, Seconds, Ease.CircularInOut, () => background.Object.Active = false);
        Menu.TweenX(ClosePositionX, Seconds, Ease.CircularInOut, () =>
        {
            ShowOpen(false);
            onCloseEventForBanner?.Invoke();
        });
        onCloseEvent?.Invoke();
    }

    /// <summary>Closed at once, also after a pop-up that had hidden the menu.</summary>
    public void ResetSuperMenu()
    {
        Menu.Active = true;
        foreach (var page in Menu.GetAllBelow<WebViewWindow>(hiddenToo: true).ToArray()) page.Object.Destroy();
        BackOrigPos();
    }

    public void BackOrigPos()
    {
        isComing = false;
        Menu.TweenX(ClosePositionX, 0);
        background.Object.TweenAlpha(0, 0);
        background.Object.Active = false;
        ShowOpen(false);
    }

    public void UpdateSideMenu() => superMenu.UpdateNotification();
    public void SetButtonEnabled(bool isButton) => sideMenuButton.SetActive(isButton);

    void ShowOpen(bool isOpen)
    {
        this.isOpen = isOpen;
        sideMenuButton.Show(isOpen, isOpen ? CursorOpen : CursorClose + Edge - World.Size.X / 2);
    }

    void OnGetData(JsonObject reply)
    {
        if (reply?.dictionary is { } body) TakeOpened(UserService.Instance.status, body);
        // By now the guide may speak, who needs what lies under the menu.
        if (TutorialService.Instance is not { already: true }) OnInitView();
    }

    // The menu is seen to move, and its buttons already know what is open.
    void OnInitView()
    {
        isComing = true;
        background.Object.Active = true;
        background.Object.TweenAlpha(BackgroundAlpha, Seconds, Ease.CircularInOut);
        Menu.TweenX(OpenPositionX, Seconds, Ease.CircularInOut, () => ShowOpen(true));
        superMenu.UpdateFacility();
    }

    /// <summary>What the player has opened so far, and how much waits for them.</summary>
    public static void TakeOpened(UserStatus status, JsonDictionary body)
    {
        if (body.GetObject("building")?.dictionary is { } buildings)
        {
            if (buildings.GetObject("strategy")?.dictionary is { } strategy) status.strategy = new(strategy);
            if (buildings.GetObject("smithy")?.dictionary is { } smithy) status.smithy = new(smithy);
            if (buildings.GetObject("garden")?.dictionary is { } garden) status.garden = new(garden);
        }
        if (body.GetObject("status")?.dictionary is not { } opened) return;

        bool Is(string key) => (bool)opened.GetObject(key);
        status.isCardQuestOpened = Is("is_card_quest_opened");
        status.isExpeditionOpened = Is("is_expedition_opened");
        status.isCardGiftOpened = Is("is_card_gift_opened");
        if (opened.ContainsKey("is_battle_tower_opened")) status.isBattleTowerOpened = Is("is_battle_tower_opened");
        UserStatus.FacilityState Opened(UserStatus.FacilityState building, string key) =>
            Is(key) && building?.state == null ? new(Json.Deserialize("""{"state":"0"}""").dictionary) : building;
        status.garden = Opened(status.garden, "is_garden_opened");
        status.smithy = Opened(status.smithy, "is_smithy_opened");
        status.strategy = Opened(status.strategy, "is_strategy_opened");

        if (body.GetObject("count")?.dictionary is not { } count) return;
        if (count.GetObject("mail_remain_count") is { } remain && (int)remain >= 0 && status.mailBoxCount is { } mail) mail.receivedCount = mail.count - (int)remain;
        if (count.GetObject("mission_attains_count") is { } attains && (int)attains >= 0) status.missionAttainsCount = (int)attains;
    }
}

/// <summary>The tab: a tap or a pull moves the menu.</summary>
public class SideMenuButton : Component, IPointerClick, IDragBegin, IDrag, IDragEnd
{
    // How far the menu follows the finger, how far it must come to go on by itself, and how quick a flick is.
    const float Pull = 1.1f, Far = 100, Quick = 10;

    [Scene] Image sideMenuImage;

    SideMenu sideMenu;
    bool isMove, isActive = true;

    public Action onOpenEvent;

    public void Init(SideMenu sideMenu) => this.sideMenu = sideMenu;
    public void SetActive(bool isActive) => this.isActive = isActive;

    internal void Show(bool isOpen, float x)
    {
        Object.Position = Object.Position with { X = x };
        sideMenuImage.Object.Rotation = isOpen ? 180 : 0;
    }

    public void PointerClick(PointerEvent e)
    {
        if (!isActive || isMove) return;
        if (sideMenu.IsOpen) sideMenu.CloseSuperMenu(); else sideMenu.OpenSuperMenu();
    }

    public void DragBegin(PointerEvent e)
    {
        if (!isActive) return;
        onOpenEvent?.Invoke();
        isMove = true;
        Move(e.Delta.X);
    }

    public void Drag(PointerEvent e)
    {
        if (!isActive || !isMove) return;
        Move(e.Delta.X);
        float x = sideMenu.Menu.Position.X;
        isMove = false;
        if (!sideMenu.IsOpen && x >= SideMenu.ClosePositionX + Far) sideMenu.OpenSuperMenu();
        else if (sideMenu.IsOpen && x <= SideMenu.OpenPositionX - Far) sideMenu.CloseSuperMenu();
        else
        {
            isMove = true;
            sideMenu.Menu.Position = new(Math.Clamp(x, SideMenu.ClosePositionX, SideMenu.OpenPositionX), sideMenu.Menu.Position.Y);
        }
    }

    public void DragEnd(PointerEvent e)
    {
        if (!isActive || !isMove) return;
        isMove = false;
        bool isFar = sideMenu.Menu.Position.X >= (sideMenu.IsOpen ? SideMenu.OpenPositionX - Far : SideMenu.ClosePositionX + Far);
        if (Math.Abs(e.Delta.X) > Quick ? e.Delta.X > 0 : isFar) sideMenu.OpenSuperMenu(); else sideMenu.CloseSuperMenu();
    }

    void Move(float way) => sideMenu.Menu.Position += new Vector2(way * Pull, 0);
}

/// <summary>The picture of the home button, by what it leads to.</summary>
public class SpHomeButton : Component
{
    public static class SpriteType
    {
        public const int HOME = 0, FORMATION = 1, FACILITY = 2, UNIT = 3, GACHA = 4, QUEST = 5, COLLECTION = 6;
    }

    [Scene] List<Sprite> Sprites = [];

    public void SetSprite(int spriteType) => Object.Get<Image>().Sprite = Sprites[spriteType];
}
