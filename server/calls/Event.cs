namespace Server.Calls;

internal sealed class Event : CallGroup
{
    private sealed record Banner(int Id, string Image, string View, string Tip);

    public object GetAllBanners() => new { banners = Banners(World), fixBanners = Array.Empty<object>(), pickupBanner = new { imgHash = "banner/summon.png" } };

    public static IEnumerable<object> Banners(World world) => world.Tables.Rows<Banner>("banners").Select(banner => new
    {
        eventId = banner.Id.ToString(),
        imgId = banner.Id.ToString(),
        imgHash = banner.Image,
        destinationType = 1,
        viewName = banner.View,
        clickable = true,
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
