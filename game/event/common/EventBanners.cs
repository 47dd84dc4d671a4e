using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The picture of an event. A tap leads there.</summary>
public class EventBannerInList : Component, IPointerEnter, IPointerExit
{
    const int General1BadgeShireijyuu = 3;
    const byte PopupBackAlpha = 50;
    const float Glow = 0.1f;

    [Scene] Button button;
    [Scene] protected Image image;
    [Scene] Image? badgeImage;
    [Scene] RestTimeViewer? timerText;
    [Scene] SceneObject? newBalloonIcon;
    [Scene] Animator? newBalloonAnimator;

    int bannerIndex;
    bool isFirstBadge;

    /// <summary>After a tap that led to another screen.</summary>
    public Action OnClickEvent = () => { };
    /// <summary>After a tap that led to a page.</summary>
    public Action<EventBanner> OnClickOutsideEvent = _ => { };
    public Action<EventBannerInList> OnPointerEnterCallback;
    public Action OnPointerExitCallback;

    public EventBanner bannerInfo { get; private set; }
    /// <summary>None until it has come.</summary>
    public Sprite Shows => image.Sprite;
    public double SecondsLeft => timerText?.RestTime ?? 0;

    public void SetIndex(int bannerIndex) => this.bannerIndex = bannerIndex;
    public int GetIndex() => bannerIndex;

    protected override void Created()
    {
        newBalloonIcon?.Active = false;
        timerText?.Object.Active = false;
        badgeImage?.Object.Active = false;
        // Until its picture is there.
        image.Object.Active = false;
        image.Material = new();
        button.Clicked += OnClickEventButton;
    }

    /// <param name="isFirstBadge">Whether a banner that was never tapped says so.</param>
    public IEnumerator SetInfo(EventBanner bannerInfo, bool isFirstBadge)
    {
        (this.bannerInfo, this.isFirstBadge) = (bannerInfo, isFirstBadge);
        button.Usable = bannerInfo.disabled != 1;
        image.Material.Grey = !button.Usable;
        if (string.IsNullOrEmpty(bannerInfo.imgHash)) yield break;
        yield return ShowPicture(bannerInfo.imgHash);
        if (image.Sprite != null && bannerInfo.eventEndTime > 0 && timerText != null)
        {
            timerText.Object.Active = true;
            timerText.Format = RestTime;
            timerText.Setup("", bannerInfo.eventEndTime);
        }
        if (image.Sprite != null && bannerInfo.generalId1 != 0 && badgeImage != null)
            yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(ImageHelper.GetEventBadgBnnerPath(bannerInfo.eventId), ShowBadge);
        SetBalloon();
    }

    protected IEnumerator ShowPicture(string address) => AssetBundleService.Instance.LoadExternalAsync(address, texture =>
    {
        if (texture == null) return;
        image.Sprite = AssetBundleService.GetSpriteByExternal(texture);
        image.SetNativeSize();
        image.Object.Active = true;
    });

    public virtual void PointerEnter(PointerEvent e)
    {
        if (button.Usable) image.Material.Added = new(Glow, Glow, Glow);
        OnPointerEnterCallback?.Invoke(this);
    }

    public virtual void PointerExit(PointerEvent e)
    {
        image.Material.Added = Color.Clear;
        OnPointerExitCallback?.Invoke();
    }

    public virtual void OnClickEventButton()
    {
        if (bannerInfo is not { clickable: true, disabled: not 1 }) return;
        if (bannerInfo.checkedFlag == 0) Run(CallRequest());
        switch (bannerInfo.destinationType)
        {
            case EventBanner.Constants.DestinationTypeIn: OpenScreen(); break;
            case EventBanner.Constants.DestinationTypeOut when !string.IsNullOrEmpty(bannerInfo.action): OpenOutside(); break;
            case EventBanner.Constants.DestinationTypeWebView:
                WebViewWindow.Open(WebViewWindow.GetPageUrl(bannerInfo.action), Object.GetAbove<ViewBase>().Object);
                OnClickOutsideEvent(bannerInfo);
                break;
        }
    }

    /// <summary>Tells the server of the first tap.</summary>
    public IEnumerator CallRequest()
    {
        yield return Do(Commands.Event.BannerChecked(bannerInfo.eventId, bannerInfo.imgId));
        bannerInfo.checkedFlag = 1;
        SetBalloon();
    }

    void OpenScreen()
    {
        var args = bannerInfo.args;
        switch (bannerInfo.viewName)
        {
            case "QuestView":
                var memory = new QuestView.SelectMemory();
                if (args != null) (memory.tabId, memory.selectIdType, memory.partId) = (args.tabId, args.selectIdType, args.partId);
                ViewService.Instance.ChangeView(new QuestView.Context { memory = memory });
                break;
            case "EventAdventView" or "EventPointsView": ViewService.Instance.ChangeView(bannerInfo.viewName, ViewContext.Of(bannerInfo.viewName, "eventId", args?.eventId)); break;
            case var name when bannerInfo.popup: ViewService.Instance.AddModalView(name, null, PopupBackAlpha); break;
            case var name: ViewService.Instance.ChangeView(name); break;
        }
        OnClickEvent();
    }

    // A page of the game's own server learns who the player is.
    void OpenOutside()
    {
        if (bannerInfo.action.Contains("http")) World.Current.Machine.Open(bannerInfo.action);
        else PlayerPage.Open(WebViewWindow.GetPageUrl(bannerInfo.action), "key");
        OnClickOutsideEvent(bannerInfo);
    }

    void ShowBadge(Sprite badge)
    {
        if (badge == null) return;
        badgeImage.Object.Active = true;
        badgeImage.Sprite = badge;
        badgeImage.SetNativeSize();
        badgeImage.Object.Position = bannerInfo.generalId1 == General1BadgeShireijyuu ? new(0, -36) : new(65, 36);
    }

    void SetBalloon()
    {
        bool isNew = isFirstBadge && bannerInfo is { checkedFlag: 0, disabled: not 1 };
        newBalloonIcon?.Active = isNew;
        if (newBalloonIcon != null) newBalloonAnimator?.SetTrigger(isNew ? "Start" : "Stop");
    }

    // Whole days while there is one at least, rounded up.
    public static string RestTime(double seconds) => StrHelper.ConvertStr("300033") +
        (seconds >= 24 * 3600 ? $"{Math.Ceiling(seconds / (24 * 3600))}{StrHelper.ConvertStr("300034")}" : NumberText.Clock(seconds, " : "));
}

/// <summary>A button that an event adds to the quest selection.</summary>
public class EventButtonBase : Component
{
    [Scene] Button button;
    [Scene] Image image;
    [Scene] Image? aditiveImage;

    protected UserStatus.EventButton buttonInfo;

    public IEnumerator Setup(UserStatus.EventButton buttonInfo)
    {
        this.buttonInfo = buttonInfo;
        var path = ImageHelper.GetEventButtonPath(buttonInfo.eventId, buttonInfo.viewId, buttonInfo.setId, "off");
        yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(path, sprite =>
        {
            if (sprite == null) return;
            image.Sprite = sprite;
            image.SetNativeSize();
            aditiveImage?.Sprite = sprite;
        });
        SetPosition();
        button.Clicked += OnClick;
    }

    /// <summary>Where the record's set id says.</summary>
    public virtual void SetPosition() { }

    public void OnClick() => ViewService.Instance.ChangeView(buttonInfo.viewName);
}

/// <summary>Opens the list of all banners, and shines while one of them is new.</summary>
public class EventInformationButton : Component
{
    [Scene] Button button;
    [Scene] Animator? animator;

    Action onClickEvent = () => { };

    protected override void Created() => button.Clicked += OnClick;

    public void Setup(Action clickEvent) => onClickEvent = clickEvent ?? onClickEvent;
    public void OnClick() => onClickEvent();

    public void SetActive(bool isActive)
    {
        animator?.Object.Active = isActive;
        if (isActive) animator?.SetTrigger("Start");
    }
}
