namespace Server.Calls;

internal sealed class Event : CallGroup
{
    private sealed record Banner(int Id, string Image, string View, string Place, string Tip);

    public object GetAllBanners() => new { banners = Banners(World), fixBanners = Banners(World, "always"), pickupBanner = new { imgHash = "notice/summon.png" } };

    /// <summary>Those for a time stand on the home screen too.</summary>
    public static IEnumerable<object> Banners(World world, string place = "home") => world.Tables.Rows<Banner>("banners").Where(banner => banner.Place.StartsWith(place)).Select(banner => new
    {
        eventId = banner.Id.ToString(),
        imgId = banner.Id.ToString(),
        imgHash = banner.Image,
        destinationType = 1,
        viewName = banner.View,
        clickable = true,
        disabled = banner.Place.EndsWith("closed") ? 1 : 0,
        @checked = 1,
        homeDispFlg = 1,
        toolTip = banner.Tip,
    });
}

/// <summary>Missions of events; none is on.</summary>
internal sealed class EventMission : CallGroup
{
    public object GetMissionData(long eventId, long category = 0) => new { missionDatas = Array.Empty<object>() };
}
