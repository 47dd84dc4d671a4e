using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All that goes on now. The one that the pointer was on last stands large beside the list, with its words and its end; at first it is the one that the server names.</summary>
public class BannerListPopUp : View<BannerListPopUp>
{
    // The tooltip stands beside its banner.
    const float TooltipX = -275;

    [Scene] Button closeButton, goButton;
    [Scene] EventBannerInList eventBannerPrefab;
    [Scene] Image pickupBannerImage;
    [Scene] RestTimeViewer pickupEnd;
    [Scene] SceneObject eventBannerParent, eventFixBannerParent, tooltip;
    [Scene] Text pickupText;

    EventBannerInList pickup;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        JsonDictionary reply = null;
        yield return Fetch(Commands.Event.GetAllBanners(), body => reply = body.dictionary, "祭事一覧情報の取得に失敗しました");
        closeButton.Clicked += RemoveSelf;
        goButton.Clicked += () => pickup.OnClickEventButton();
        if (reply == null) yield break;

        var first = reply.GetObject("pickup_banner")?.dictionary?.GetValue("img_hash", "") ?? "";
        Add(reply.GetObject("banners"), eventBannerParent, first);
        Add(reply.GetObject("fix_banners"), eventFixBannerParent, first);
        if (pickup == null) Run(AssetBundleService.Instance.LoadExternalAsync(first, texture => ShowPicture(AssetBundleService.GetSpriteByExternal(texture))));
    }

    void Add(JsonObject banners, SceneObject parent, string first)
    {
        foreach (var record in banners.Objects())
        {
            var banner = eventBannerPrefab.Object.Copy(parent).Get<EventBannerInList>();
            banner.OnPointerEnterCallback += OnMouseOverBanner;
            banner.OnPointerExitCallback += () => tooltip.Active = false;
            Run(Fill(banner, new(record)));
            if (pickup == null && banner.bannerInfo.imgHash == first) PickUp(banner);
        }
    }

    // Pictures come when they come.
    IEnumerator Fill(EventBannerInList banner, EventBanner info)
    {
        yield return banner.SetInfo(info, true);
        if (pickup == banner) PickUp(banner);
    }

    void PickUp(EventBannerInList banner)
    {
        pickup = banner;
        ShowPicture(banner.Shows);
        pickupText.Value = banner.bannerInfo.toolTip;
        pickupEnd.Object.Active = banner.SecondsLeft > 0;
        pickupEnd.Format = EventBannerInList.RestTime;
        pickupEnd.Setup("", banner.SecondsLeft);
        goButton.Object.Active = true;
        goButton.Usable = banner.bannerInfo.disabled != 1;
    }

    void ShowPicture(Sprite picture) => (pickupBannerImage.Sprite, pickupBannerImage.Object.Active) = (picture, picture != null);

    // Says why a banner cannot be tapped.
    void OnMouseOverBanner(EventBannerInList banner)
    {
        PickUp(banner);
        if (banner.bannerInfo.disabled != 1) return;
        tooltip.GetBelow<Text>().Value = banner.bannerInfo.toolTip;
        tooltip.WorldPosition = banner.Object.WorldPosition + new Vector2(TooltipX, 0);
        tooltip.Active = true;
    }
}
