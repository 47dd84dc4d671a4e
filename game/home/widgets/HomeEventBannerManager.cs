using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The strip of event banners.</summary>
public class HomeEventBannerManager : Carousel<HomeEventSelectButton>
{
    [Scene] SceneObject eventBannerManagerObject;
    [Scene] EventBannerInList eventBannerTemplate;
    [Scene] Button leftButton, rightButton;
    [Scene] EventInformationButton informationButton;
    [Scene] Animator? animator;

    /// <summary>The server knows of a banner that the player has never opened.</summary>
    public bool isUncheckedBanner { get; set; }

    protected override void Created()
    {
        base.Created();
        leftButton.Clicked += OnClickLeftButton;
        rightButton.Clicked += OnClickRightButton;
        informationButton.Setup(OnClickInformationButton);
        leftButton.Object.Active = rightButton.Object.Active = selectButtonGrid.Active = informationButton.Object.Active = false;
    }

    /// <summary>Shows the banners in the order of the list. Without a list it leaves everything as it is.</summary>
    public IEnumerator Setup(List<EventBanner> eventDatas)
    {
        if (eventDatas == null) yield break;
        yield return Fill(eventDatas, eventBannerTemplate, (banner, i) =>
        {
            banner.SetIndex(i);
            return banner.SetInfo(eventDatas[i], false);
        });
        leftButton.Object.Active = rightButton.Object.Active = eventDatas.Count > 1;
    }

    public void StartAnimation()
    {
        animator?.SetTrigger("Start");
        eventBannerManagerObject.Active = informationButton.Object.Active = true;
        informationButton.SetActive(isUncheckedBanner);
    }

    public void SetInformationBadge(bool isBadge) => isUncheckedBanner = isBadge;

    public void OnClickLeftButton() => OnClickSelectButton(Page - 1);
    public void OnClickRightButton() => OnClickSelectButton(Page + 1);
    public void OnClickInformationButton() => ViewService.Instance.AddModalView("BannerListPopUp");
}

public class HomeEventSelectButton : PageDot;

/// <summary>A fixed banner that leads to the game's page on a social network.</summary>
public class HomeBanner : EventBannerInList
{
    const string Picture = "banner/game/game_weibo_644b436d.png";

    public IEnumerator SetUp() => ShowPicture(Picture);

    public override void OnClickEventButton() => World.Current.Machine.Open(ConfigService.Instance.General.SocialPageUrl);
}
