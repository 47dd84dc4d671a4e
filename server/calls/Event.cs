namespace Server.Calls;

internal sealed class Event : CallGroup
{
    private sealed record Banner(int Id, string Image, string View, string Place, string Tip);
    private sealed record Badge(int Event, int View, int Set);

    internal sealed class SeenBanners
    {
        public HashSet<int> Ids { get; set; } = [];
    }

    public object GetAllBanners() => new { banners = Banners(Me), fixBanners = Banners(Me, "always"), pickupBanner = new { imgHash = "notice/summon.png" } };

    /// <summary>The player has tapped it.</summary>
    public object BannerChecked(string eventId, int image)
    {
        Me.Of<SeenBanners>().Ids.Add(image);
        return new { };
    }

    public static bool HasNew(Player me) => me.World.Tables.Rows<Banner>("banners").Any(banner => banner.Place == "home" && !me.Of<SeenBanners>().Ids.Contains(banner.Id));

    /// <summary>Those for a time stand on the home screen too.</summary>
    public static IEnumerable<object> Banners(Player me, string place = "home") => me.World.Tables.Rows<Banner>("banners").Where(banner => banner.Place.StartsWith(place)).Select(banner => new
    {
        eventId = banner.Id.ToString(),
        imgId = banner.Id.ToString(),
        imgHash = banner.Image,
        destinationType = 1,
        viewName = banner.View,
        clickable = true,
        disabled = banner.Place.EndsWith("closed") ? 1 : 0,
        @checked = me.Of<SeenBanners>().Ids.Contains(banner.Id) ? 1 : 0,
        homeDispFlg = 1,
        toolTip = banner.Tip,
    });

    /// <summary>Pictures on buttons of the client that have to do with an event.</summary>
    public static IEnumerable<object> Badges(World world) => world.Tables.Rows<Badge>("badges").Select(badge => new { eventId = badge.Event.ToString(), viewId = badge.View, setId = badge.Set });
}

/// <summary>Missions of events; none is on.</summary>
internal sealed class EventMission : CallGroup
{
    public object GetMissionData(long eventId, long category = 0) => new { missionDatas = Array.Empty<object>() };
}
