using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The strip of event banners, one of which is seen at a time. It moves on by itself.</summary>
public class HomeEventBannerManager : PageSlider
{
    const float RestSeconds = 6;

    [Scene] SceneObject selectButtonGrid, eventBannerManagerObject;
    [Scene] EventBannerInList eventBannerTemplate;
    [Scene] HomeEventSelectButton selectButtonTemplate;
    [Scene] Button leftButton, rightButton;
    [Scene] EventInformationButton informationButton;
    [Scene] Animator? animator;

    readonly List<HomeEventSelectButton> selectButtonList = [];
    bool isMove;

    /// <summary>The server knows of a banner that the player has never opened.</summary>
    public bool isUncheckedBanner { get; set; }

    protected override void Created()
    {
        IsLoop = true;
        leftButton.Clicked += OnClickLeftButton;
        rightButton.Clicked += OnClickRightButton;
        informationButton.Setup(OnClickInformationButton);
        ShowControls(false);
    }

    /// <summary>Shows the banners in the order of the list. Without a list it leaves everything as it is.</summary>
    public IEnumerator Setup(List<EventBanner> eventDatas)
    {
        if (eventDatas != null) yield return UpdateBenner(eventDatas);
    }

    public void StartAnimation()
    {
        animator?.SetTrigger("Start");
        eventBannerManagerObject.Active = true;
        informationButton.SetActive(isUncheckedBanner);
    }

    public void SetInformationBadge(bool isBadge) => isUncheckedBanner = isBadge;

    public void OnClickLeftButton() => OnClickSelectButton(Page - 1);
    public void OnClickRightButton() => OnClickSelectButton(Page + 1);
    public void OnClickInformationButton() => ViewService.Instance.AddModalView("BannerListPopUp");

    /// <summary>Slides over all banners between.</summary>
    public void OnClickSelectButton(int clickIndex)
    {
        if (!isMove && clickIndex != Page) MoveTo(clickIndex);
    }

    IEnumerator UpdateBenner(List<EventBanner> eventDatas)
    {
        foreach (var old in content.Children.Concat(selectButtonGrid.Children).Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        selectButtonList.Clear();
        for (int i = 0; i < eventDatas.Count; i++)
        {
            var banner = eventBannerTemplate.Object.Copy(content).Get<EventBannerInList>();
            banner.SetIndex(i);
            var dot = selectButtonTemplate.Object.Copy(selectButtonGrid).Get<HomeEventSelectButton>();
            dot.Setup(i, OnClickSelectButton);
            selectButtonList.Add(dot);
            Place();
            yield return banner.SetInfo(eventDatas[i], false);
        }
        ShowControls(eventDatas.Count > 1);
        SetSelectButtonEnabled();
        Rest();
    }

    void ShowControls(bool isShown) => leftButton.Object.Active = rightButton.Object.Active = selectButtonGrid.Active = isShown;

    void SetSelectButtonEnabled()
    {
        for (int i = 0; i < selectButtonList.Count; i++) selectButtonList[i].SetButtonEnabled(i != Page);
    }

    // Every move begins the wait anew.
    void Rest() => Object.After(RestSeconds, () =>
    {
        if (Count > 1) MoveTo(Page + 1);
    });

    protected override void OnMove(int page)
    {
        isMove = true;
        SetSelectButtonEnabled();
        Rest();
    }

    protected override void OnMoved(int page) => isMove = false;
}

/// <summary>The dot that stands for one banner.</summary>
public class HomeEventSelectButton : Component
{
    [Scene] Button button;
    [Scene] Image image;
    [Scene] Sprite onSprite, offSprite;

    int m_index;

    public event Action<int> m_eventClick;

    protected override void Created() => button.Clicked += () => m_eventClick?.Invoke(m_index);

    public void Setup(int index, Action<int> eventClick) => (m_index, m_eventClick) = (index, eventClick);

    /// <summary>The dot of the banner that is seen cannot be used.</summary>
    public void SetButtonEnabled(bool isEnabled)
    {
        button.Usable = isEnabled;
        image.Sprite = isEnabled ? offSprite : onSprite;
    }
}

/// <summary>A fixed banner that leads to the game's page on a social network.</summary>
public class HomeBanner : EventBannerInList
{
    const string Picture = "banner/game/game_weibo_644b436d.png";

    public IEnumerator SetUp() => AssetBundleService.Instance.LoadExternalAsync(Picture, texture =>
    {
        if (texture == null) return;
        image.Sprite = AssetBundleService.GetSpriteByExternal(texture);
        image.SetNativeSize();
    });

    public override void OnClickEventButton() => World.Current.Machine.Open(ConfigService.Instance.General.SocialPageUrl);
}
