using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The rooms that the player furnishes.</summary>
public class WorshipView : ViewBase
{
    public class Context : ViewContext;

    [Scene] WorshipGrid worshipGrid;
    [Scene] Button setFigurineButton;

    List<Room> rooms = [];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var assets = AssetBundleService.Instance;
        yield return assets.LoadAssetBundleAsync("Furniture", null, BundleCacheLevel.MIN, force: true);
        yield return ServerCalls.Fetch(Commands.Palace.GetMapSettings(), body => rooms = ModelHelper.GetList<Room>(body["room_data"].collection));
        if (rooms.FirstOrDefault() is { } room)
        {
            yield return assets.LoadAssetAsync<Sprite>(ImageHelper.GetBackGroundPath(room.backgroundId),
                picture => BackGroundService.Instance.SetBackGround(picture, isScale: false), BundleCacheLevel.MAX, force: true);
            worshipGrid.Setup(room);
        }
        setFigurineButton.Clicked += worshipGrid.OnClickListButton;
        HeaderService.Instance.OnHeaderCloseEvent += () => ViewService.Instance.ChangeView("FacilityView");
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);
}
