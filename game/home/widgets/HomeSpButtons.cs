using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The side buttons of the home screen with their counts.</summary>
public class HomeSpButtons : Component
{
    const int OpeningTutorial = 1;
    const string CodeAccepted = "KeybonusSucc";

    public enum SpButtonType { Mission, Inventory, Shop, Option, MailBox, News, Title, Identification, Beginner }

    [Scene] Button missionButton, inventoryButton, shopButton, mailBoxButton, _posterButton;
    [Scene] HomeIconImage beginnerButton;
    [Scene] SceneObject? missionBadgeObject, mainBoxBadgeObject, shopBadgeObject;
    [Scene] SceneObject beginnerObject;
    [Scene] Animator? animator;

    Action poster;

    /// <summary>A screen that was opened from here has closed.</summary>
    public Action OnUpdateEvent { get; set; } = () => { };

    protected override void Created()
    {
        missionButton.Clicked += () => OnClickSpButton(SpButtonType.Mission);
        shopButton.Clicked += () => OnClickSpButton(SpButtonType.Shop);
        mailBoxButton.Clicked += () => OnClickSpButton(SpButtonType.MailBox);
        inventoryButton.Clicked += () => OnClickSpButton(SpButtonType.Inventory);
        _posterButton.Clicked += () => poster?.Invoke();
    }

    protected override void Shown() => GlobalEvent.MsgEvent += RefreshNotification;
    protected override void Hidden() => GlobalEvent.MsgEvent -= RefreshNotification;

    /// <param name="iconData">Of the beginners' missions; null when the player has none.</param>
    public void Setup(HomeIconImage.IconData iconData)
    {
        var tutorial = TutorialService.Instance;
        beginnerObject.Active = iconData != null || tutorial is { already: true } && tutorial.GetTutorialId() == OpeningTutorial;
        if (iconData != null) beginnerButton.Setup(iconData, () => OnClickSpButton(SpButtonType.Beginner));
        RequestNotification();
    }

    public void UpdateNotification() => RequestNotification();

    public void SetUpPosterButton(bool isShow, Action callBack)
    {
        _posterButton.Object.Active = _posterButton.Object.Parent.Active = true;
        poster = callBack;
    }

    public void StartAnimation() => animator?.SetTrigger("Start");

    public void RequestNotification()
    {
        if (UserService.Instance.status is not { } status) return;
        if (status.mailBoxCount is { } mail) mainBoxBadgeObject?.ShowCount(mail.count - mail.receivedCount);
        missionBadgeObject?.ShowCount(status.missionAttainsCount);
        shopBadgeObject?.ShowCount(status.newItemCount);
    }

    void RefreshNotification(string msg)
    {
        if (msg == CodeAccepted) RequestNotification();
    }

    void OnClickSpButton(SpButtonType type)
    {
        if (type == SpButtonType.Beginner) ViewService.Instance.ChangeView("BeginnerMainPageView");
        else ViewService.Instance.OpenModalView(type == SpButtonType.MailBox ? "MailBox2View" : $"{type}View", OnCloseUpdateEvent);
    }

    void OnCloseUpdateEvent()
    {
        RequestNotification();
        OnUpdateEvent();
    }
}

/// <summary>The way to the beginners' missions. It moves while something waits there.</summary>
public class HomeIconImage : Component
{
    public class IconData(JsonDictionary raw) : OptionalModel(raw)
    {
        public string imgHash, viewName;
        [Key("badge_type")] public bool isBadge;
    }

    [Scene] Image iconImage;
    [Scene] Animator? animatorObject;
    [Scene] Button iconButton;

    IconData iconData;

    public Action ClickEvent { get; set; } = () => { };

    protected override void Created() => iconButton.Clicked += () => ClickEvent();

    public void Setup(IconData iconData, Action ClickEven)
    {
        this.iconData = iconData;
        ClickEvent = ClickEven ?? ClickEvent;
        SetIcon();
    }

    public void SetIcon()
    {
        if (iconData != null) animatorObject?.SetTrigger(iconData.isBadge ? "Start" : "Stop");
    }
}

/// <summary>Opens the reports. It looks different while the hero wants attention.</summary>
public class HomeInformationButton : Component
{
    [Scene]
    public class InformationImage
    {
        public Sprite baseSprite, iconSprite;
    }

    [Scene] Button button;
    [Scene] Animator informationAnimator;
    [Scene] Image baseImage, iconImage;
    [Scene] InformationImage[] images;

    int imageType;
    bool isVisible = true;

    public event Action OnClickEvent;

    /// <summary>Whether a click does something.</summary>
    public bool isActive { get; set; }

    protected override void Created() => button.Clicked += () =>
    {
        if (isActive && isVisible) OnClickEvent?.Invoke();
    };

    /// <summary>0 as ever, 1 while the hero wants attention.</summary>
    public void SetImage(int imageType)
    {
        if (imageType == this.imageType) return;
        this.imageType = imageType;
        if (imageType < images.Length) (baseImage.Sprite, iconImage.Sprite) = (images[imageType].baseSprite, images[imageType].iconSprite);
    }

    public void SetVisible(bool isVisible) => informationAnimator.Object.Active = this.isVisible = isVisible;
    public void SetActive(bool isActive) => this.isActive = isActive;
    public void StartAnimation() => Send("Start");
    public void StopAnimation() => Send("Stop");

    void Send(string trigger)
    {
        if (isVisible) informationAnimator.SetTrigger(trigger);
    }
}
