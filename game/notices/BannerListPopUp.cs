using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All that goes on now, with one picture large above it.</summary>
public class BannerListPopUp : View<BannerListPopUp>
{
    // The tooltip stands beside its banner.
    const float TooltipX = -275;

    [Scene] Button closeButton;
    [Scene] EventBannerInList eventBannerPrefab;
    [Scene] Image pickupBannerImage;
    [Scene] SceneObject eventBannerParent, eventFixBannerParent, tooltip;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        JsonDictionary reply = null;
        yield return Fetch(Commands.Event.GetAllBanners(), body => reply = body.dictionary, "祭事一覧情報の取得に失敗しました");
        closeButton.Clicked += RemoveSelf;
        if (reply == null) yield break;

        // Pictures come when they come.
        Add(reply.GetObject("banners"), eventBannerParent);
        Add(reply.GetObject("fix_banners"), eventFixBannerParent);
        Run(AssetBundleService.Instance.LoadExternalAsync(reply.GetObject("pickup_banner")?.dictionary?.GetValue("img_hash", "") ?? "", texture =>
        {
            if (texture != null) pickupBannerImage.Sprite = AssetBundleService.GetSpriteByExternal(texture);
        }));
    }

    void Add(JsonObject banners, SceneObject parent)
    {
        foreach (var record in banners?.collection ?? [])
        {
            var banner = eventBannerPrefab.Object.Copy(parent).Get<EventBannerInList>();
            Run(banner.SetInfo(new EventBanner(record.dictionary), true));
            banner.OnPointerEnterCallback += OnMouseOverBanner;
            banner.OnPointerExitCallback += () => tooltip.Active = false;
        }
    }

    // Says why a banner cannot be tapped.
    void OnMouseOverBanner(EventBannerInList banner)
    {
        if (banner.bannerInfo.disabled != 1) return;
        tooltip.GetBelow<Text>().Value = banner.bannerInfo.toolTip;
        tooltip.WorldPosition = banner.Object.WorldPosition + new Vector2(TooltipX, 0);
        tooltip.Active = true;
    }
}
