using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The five main buttons of the home screen. Two of them open a menu, and darkness falls over the rest.</summary>
public class HomeMainButtonBase : Component
{
    const int MenuButtonNum = 5, None = -1;

    [Scene] HomeMainButton button1, button2, button3, button4, button5;
    [Scene] BlackEffect blackEffect;
    [Scene] Animator? animator;

    HomeMainButton[] homeMainButtons = [];
    int overButtonIndex = None;
    bool isTutorial;

    /// <summary>With one of the destinations of HomeMainButton.</summary>
    public Action<int> OnClickEvent { get; set; } = _ => { };

    // While the next screen loads, the menu stays as it is.
    bool IsFixed => isTutorial || ViewService.Instance.CurrentView != nameof(HomeView);

    protected override void Created() => homeMainButtons = [button1, button2, button3, button4, button5];

    public void SetOnClickEvent(Action<int> onClickEvent) => OnClickEvent = onClickEvent;

    /// <summary>To be called when the player's status is new: it tells which ways are open.</summary>
    public void Setup()
    {
        bool isPhone = ConfigService.Instance.General.IsSP();
        for (int i = 0; i < MenuButtonNum; i++)
        {
            homeMainButtons[i].Setup(i);
            homeMainButtons[i].SetSubButtonClickEvent(OnSubClickButton);
            if (isPhone) homeMainButtons[i].SetClickEvent(OnClickButtonSp);
            else homeMainButtons[i].SetOverEvent(OnClickButton, OverMainButton, OutMainButton);
        }
        if (isPhone) blackEffect.SetDownEvent(OverOutWindowEvent); else blackEffect.SetOverEvent(OverOutWindowEvent);
    }

    public void StartAnimation()
    {
        if (isTutorial) return;
        animator?.SetTrigger("Start");
        ShowButtons();
    }

    /// <summary>Keeps one menu open for as long as the screen lives.</summary>
    public void SetTutorial(int openButtonType)
    {
        isTutorial = true;
        if (openButtonType >= MenuButtonNum) return;
        ShowButtons();
        SetEnableMenu(openButtonType);
        SetBlackEffect(true);
    }

    public void SetBlackEffect(bool isBlack)
    {
        blackEffect.StartAnimation(isBlack);
        if (!isBlack) SetUnEnableMenu();
    }

    /// <summary>The player has touched the darkness.</summary>
    public void OverOutWindowEvent()
    {
        if (!IsFixed) SetBlackEffect(false);
    }

    void ShowButtons()
    {
        foreach (var button in homeMainButtons) button.Object.Active = true;
    }

    void SetEnableMenu(int index)
    {
        SetUnEnableMenu();
        homeMainButtons[index].SetMenu(true);
        overButtonIndex = index;
    }

    void SetUnEnableMenu()
    {
        foreach (var button in homeMainButtons) button.SetMenu(false);
        overButtonIndex = None;
    }

    void OnClickButtonSp(int index)
    {
        if (index == overButtonIndex) SetBlackEffect(false);
        else
        {
            SetEnableMenu(index);
            blackEffect.StartAnimation(true);
        }
    }

    void OnSubClickButton(int destination) => OnClickEvent(destination);

    // The browser build: the pointer opens a menu, and a click goes to its first place.

    void OnClickButton(int index)
    {
        int? destination = index switch
        {
            HomeMainButton.TypeMainButtonBattle => HomeMainButton.TypeButtonQuest,
            HomeMainButton.TypeMainButtonCard => HomeMainButton.TypeButtonUnit,
            HomeMainButton.TypeMainButtonFacility => HomeMainButton.TypeButtonFacility,
            _ => null,
        };
        if (overButtonIndex != None && destination is { } type) OnSubClickButton(type);
    }

    void OverMainButton(int index)
    {
        if (IsFixed || index == overButtonIndex) return;
        SetEnableMenu(index);
        blackEffect.StartAnimation(true);
    }

    void OutMainButton(int index)
    {
        if (!IsFixed && index == overButtonIndex) SetUnEnableMenu();
    }
}

/// <summary>One main button, with its menu if it has one.</summary>
public class HomeMainButton : Component, IPointerEnter, IPointerExit
{
    public const int TypeButtonQuest = 0, TypeButtonExpedition = 1, TypeButtonLore = 2, TypeButtonBattleTower = 3, TypeButtonUnit = 4,
        TypeButtonLove = 5, TypeButtonGift = 6, TypeButtonFacility = 7, TypeButtonPavilion = 8, TypeButtonGarden = 9, TypeButtonSmithy = 10,
        TypeButtonStrategy = 11, TypeButtonWorship = 12, TypeButtonFormation = 13, TypeButtonGacha = 14;
    public const int TypeMainButtonBattle = 0, TypeMainButtonCard = 1, TypeMainButtonFormation = 2, TypeMainButtonFacility = 3, TypeMainButtonGacha = 4;
    const int StateNormal = 0, StateHighlighted = 1, StateDisabled = 3;
    const string UnderConstruction = "1";

    [Scene]
    public class SubButtonParam
    {
        public HomeSubButton subButton;
        public int subButtonType;
    }

    [Scene] Button subButton;
    [Scene] MenuAnimatorObject? animationObject;
    [Scene] List<SubButtonParam>? subButtons = [];
    [Scene] bool isChildren;

    Action<int> overButtonEvent = _ => { }, outButtonEvent = _ => { }, onClickEvent = _ => { }, onSubClickEvent = _ => { };
    int index;
    bool isOver, isActive = true, isMenu;

    static UserStatus Status => UserService.Instance.status;

    protected override void Created()
    {
        subButton.Clicked += OnClick;
        foreach (var param in subButtons) param.subButton.SetViewButton(false);
    }

    public void Setup(int index)
    {
        this.index = index;
        if (!isChildren) return;
        for (int i = 0; i < subButtons.Count; i++)
        {
            subButtons[i].subButton.Setup(i);
            subButtons[i].subButton.SetClickEvent(OnSubClick);
            if (StateOf(subButtons[i].subButtonType) is var (place, state)) subButtons[i].subButton.SetActive(state, place);
        }
    }

    public void SetClickEvent(Action<int> clickEvent) => onClickEvent = clickEvent;
    public void SetSubButtonClickEvent(Action<int> clickEvent) => onSubClickEvent = clickEvent;
    public void SetOverEvent(Action<int> clickEvent, Action<int> overButtonEvent, Action<int> outButtonEvent) =>
        (onClickEvent, this.overButtonEvent, this.outButtonEvent) = (clickEvent, overButtonEvent, outButtonEvent);

    public void SetActive(bool isActive)
    {
        this.isActive = subButton.Usable = isActive;
        animationObject?.ChangeState(isActive ? StateNormal : StateDisabled);
    }

    public void SetMenu(bool isMenu)
    {
        if (!isChildren || this.isMenu == isMenu) return;
        this.isMenu = isMenu;
        foreach (var param in subButtons) param.subButton.SetViewButton(isMenu);
        animationObject?.ChangeState(isMenu ? StateHighlighted : StateNormal);
    }

    // Fingers open menus by a tap.
    public void PointerEnter(PointerEvent e) => Hover(true);
    public void PointerExit(PointerEvent e) => Hover(false);

    void Hover(bool isOver)
    {
        if (ConfigService.Instance.General.IsSP() || !isActive || this.isOver == isOver) return;
        this.isOver = isOver;
        (isOver ? overButtonEvent : outButtonEvent)(index);
    }

    void OnClick()
    {
        switch (index)
        {
            case TypeMainButtonCard: onSubClickEvent(TypeButtonUnit); break;
            case TypeMainButtonFormation: onSubClickEvent(TypeButtonFormation); break;
            case TypeMainButtonGacha: onSubClickEvent(TypeButtonGacha); break;
            default: onClickEvent(index); break;
        }
    }

    void OnSubClick(int i) => onSubClickEvent(subButtons[i].subButtonType);

    // Null for ways that are always open.
    static (string place, HomeSubButton.ButtonState state)? StateOf(int destination) => destination switch
    {
        TypeButtonExpedition => ("expedition", Open(Status.isExpeditionOpened)),
        TypeButtonLore => ("stories", Open(Status.isCardQuestOpened)),
        TypeButtonBattleTower => ("tower", Open(Status.isBattleTowerOpened)),
        TypeButtonGarden => ("garden", Open(Status.garden)),
        TypeButtonSmithy => ("smithy", Open(Status.smithy)),
        TypeButtonStrategy => ("strategy", Open(Status.strategy)),
        _ => null,
    };

    static HomeSubButton.ButtonState Open(bool isOpen) => isOpen ? HomeSubButton.ButtonState.Nromal : HomeSubButton.ButtonState.Lock;
    static HomeSubButton.ButtonState Open(UserStatus.FacilityState building) =>
        building?.state == UnderConstruction ? HomeSubButton.ButtonState.LevelUp : Open(building != null);
}

/// <summary>One entry of a menu. While its way is closed it can be seen but not pressed.</summary>
public class HomeSubButton : Component
{
    public enum ButtonState { Nromal, LevelUp, Lock }

    static readonly Color Faded = new(167 / 255f, 167 / 255f, 167 / 255f);

    [Scene] Button subButton;
    [Scene] Image subButtonImage;
    [Scene] Text buttonText;
    [Scene] SceneObject? toolTip, lockImage;
    [Scene] Text? toolTipText;
    [Scene] Material? grayMaterial;

    Action<int> onClickEvent = _ => { };
    ButtonState buttonState;
    int index;
    bool isView;

    protected override void Created() => subButton.Clicked += () => onClickEvent(index);

    public void Setup(int index) => this.index = index;
    public void SetClickEvent(Action<int> clickEvent) => onClickEvent = clickEvent;

    public void SetActive(ButtonState buttonState, string place)
    {
        this.buttonState = buttonState;
        subButton.Usable = buttonState == ButtonState.Nromal;
        subButtonImage.Material = buttonState == ButtonState.LevelUp ? grayMaterial : null;
        if (lockImage != null)
        {
            lockImage.Active = buttonState == ButtonState.Lock;
            buttonText.Color = buttonState == ButtonState.Nromal ? Color.White : Faded;
        }
        if (buttonState != ButtonState.Nromal) toolTipText?.Value = buttonState == ButtonState.LevelUp ? StrHelper.ConvertStr("300894") : Closed.Why(place);
        ShowTip();
    }

    /// <summary>Follows the menu that it belongs to.</summary>
    public void SetViewButton(bool isView)
    {
        Object.Active = this.isView = isView;
        ShowTip();
    }

    void ShowTip() => toolTip?.Active = isView && buttonState != ButtonState.Nromal;
}
