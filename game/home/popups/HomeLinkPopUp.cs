namespace Tarnesk;

/// <summary>Banners that lead out of the game. Of these only the one with gifts has a page.</summary>
public class HomeLinkPopUp : ViewBase
{
    const string ImagePath = "banner/game/";

    public class Context : ViewContext
    {
        public Action OnCloseEvent = () => { };
    }

    [Scene] Image gameGiftButton, robbyButton, twitterButton, lineButton, matchingButton;
    [Scene] ScrollPager scrollPager;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.OnCloseEvent);
        gameGiftButton.Object.Get<Button>().Clicked += () => World.Current.Machine.Open(ConfigService.Instance.General.GameGiftUrl);
        var banners = new[]
        {
            (gameGiftButton, "gamegift_6cf9c888.jpg"), (robbyButton, "lobi_3e90a9e8.jpg"), (twitterButton, "twitter_b7d03569.jpg"),
            (lineButton, "line_01b3635f.jpg"), (matchingButton, "shindan_17dcfbec.jpg"),
        };
        scrollPager.SetChildren(banners.Select(banner => banner.Item1.Object));
        foreach (var (banner, picture) in banners)
            yield return AssetBundleService.Instance.LoadExternalAsync(ImagePath + picture, texture =>
            {
                if (texture == null) return;
                banner.Sprite = AssetBundleService.GetSpriteByExternal(texture);
                banner.SetNativeSize();
                // The picture says it, too.
                banner.Object.GetBelow<Text>().Object.Active = false;
            });
    }
}
