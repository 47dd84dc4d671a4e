namespace Server.Calls;

sealed class Event : CallGroup
{
    sealed record Banner(int Id, string Image, string View, string Place, string Tip)
    {
        /// <summary>Seconds until it closes, for those that do.</summary>
        public int Left { get; init; } = -1;
        public bool IsPage { get; init; }

        // The client's numbers.
        const int Screen = 1, Browser = 2, Page = 3;

        /// <summary>Where a tap leads, and the page's name where that is no screen.</summary>
        public (int Destination, string Action) To => View.Split(':') is [var where, var page] ? (where == "browser" ? Browser : Page, page) : (Screen, "");
    }

    // Something has come to it since it began: the white side.
    static bool HasMore(Banner banner) => banner.Id.ToString() == Standings.TwoSides && banner.Left > 0 && Standings.IsSecondHalf;

    sealed record Badge(int Event, int View, int Set, int[] Days);

    internal sealed class SeenBanners
    {
        public HashSet<int> Ids { get; set; } = [];
        /// <summary>Events whose heroes the player has met.</summary>
        public HashSet<string> Introduced { get; set; } = [];
    }

    internal override object InUser => new { status = new { eventBadge = Badges.Concat(Favours.Badges(Me)) } };

    IEnumerable<object> Badges => World.Tables.Rows<Badge>("badges").Where(badge => badge.Days is not { Length: > 0 } || badge.Days.Contains((int)Clock.Today.DayOfWeek))
        .Select(badge => new { eventId = badge.Event.ToString(), viewId = badge.View, setId = badge.Set });

    // On the quest selection, below at the left.
    const int QuestSelection = 3, LeftUnder = 1;

    internal override object AtHome => new
    {
        @event = new { eventButton = Buttons, eventPopup = Introductions() },
        eventBanners = Banners("home"),
        hasUncheckedBanner = Shown("home").Any(banner => banner.View != "" && !Seen.Contains(banner.Id)),
    };

    /// <summary>The way to the page of the first event that counts points.</summary>
    IEnumerable<object> Buttons => Me.Calendar.Now.Where(festival => festival.Point != 0 && festival.View?.EndsWith("MainPageView") == true).Take(1)
        .Select(festival => new { eventId = festival.Id, viewId = QuestSelection, setId = LeftUnder, viewName = festival.View });

    /// <summary>Events whose heroes the player hasn't met. One a day introduces them.</summary>
    internal IEnumerable<Festival> Unmet => Me.Calendar.Now.Where(festival => festival.Heroes == 1 && !Me.Of<SeenBanners>().Introduced.Contains(festival.Id));
    IEnumerable<Festival> ToIntroduce => Group<LoginBonus>().MayTell(Welcome.Introduction) ? Unmet.Take(1) : [];

    IEnumerable<object> Introductions() => ToIntroduce.Select((festival, i) => new
    {
        index = i + 1,
        title = festival.Name,
        cards = new DatedEvent { Me = Me, World = World, Called = "Event" + festival.Id }.Named.Select(hero => new { cardId = hero.Id, cardName = hero.Name, hero.Tribe, hero.Rarity, jobRank = 1 }),
    });

    /// <summary>The player has met the heroes of one event; they come in this order. When it is back after its weeks it introduces them again.</summary>
    public object ConfirmPopup()
    {
        var met = Me.Of<SeenBanners>().Introduced;
        met.RemoveWhere(id => !Me.Calendar.IsOn(id));
        if (ToIntroduce.FirstOrDefault() is { } festival) met.Add(festival.Id);
        return new { };
    }

    public object GetAllBanners() => new { banners = Banners("home"), fixBanners = Banners("always"), pickupBanner = new { imgHash = Shown("home").First(banner => banner.View != "").Image } };

    /// <summary>The player has tapped it.</summary>
    public object BannerChecked(string eventId, int image)
    {
        Seen.Add(image);
        return new { };
    }

    HashSet<int> Seen => Me.Of<SeenBanners>().Ids;

    /// <summary>The events of this week stand on the home screen; the pages of all others can be looked at, too.</summary>
    IEnumerable<Banner> Shown(string place) =>
    [
        .. World.Tables.Rows<Festival>("events").Where(festival => place == "home" == Me.Calendar.IsOn(festival.Id)).Select(festival => Of(festival, place)),
        .. World.Tables.Rows<Banner>("banners").Where(banner => banner.Place == place).Select(banner => banner with { IsPage = banner.View.EndsWith("MainPageView") }),
    ];

    Banner Of(Festival festival, string place)
    {
        var view = Event17031602.IsClosedMarket(Me, festival.Id) ? "" : festival.View ?? "";
        var words = view == "" ? $"{festival.Name}は、もうすぐ開きます" : festival.Words;
        return new(int.Parse(festival.Id), $"banner/{festival.Id}.png", view, place, words) { Left = place == "home" ? Clock.Left(Me.Calendar.EndOfWeek) : -1, IsPage = true };
    }

    IEnumerable<object> Banners(string place) => Shown(place).Select(banner => new
    {
        eventId = banner.Id.ToString(),
        imgId = banner.Id.ToString(),
        imgHash = banner.Image,
        destinationType = banner.To.Destination,
        banner.To.Action,
        viewName = banner.To.Action == "" ? banner.View : "",
        general_id_1 = HasMore(banner) ? 1 : 0,
        popup = banner.IsPage,
        args = new { eventId = banner.Id.ToString() },
        eventEndTime = banner.Left,
        clickable = true,
        disabled = banner.View == "" ? 1 : 0,
        // Only what is on now can be new.
        @checked = place != "home" || Seen.Contains(banner.Id) || banner.View == "" ? 1 : 0,
        homeDispFlg = 1,
        toolTip = banner.Tip,
    });
}

/// <summary>Missions of events; none is on.</summary>
sealed class EventMission : CallGroup
{
    public object GetMissionData(long eventId, long category = 0) => new { missionDatas = Array.Empty<object>() };
}
