using Tarnesk.Models;

namespace Tarnesk;

// What the server tells the home screen.
public partial class HomeView
{
    const int VerifiedMinor = 2;

    public enum eRequestType { HomeGet, GetReport, HasQuest, HomeGetTrust }

    public IEnumerator CallRequest(eRequestType type) => Fetch(type switch
    {
        eRequestType.HomeGet => Commands.Home.Get(!isZazudu),
        eRequestType.GetReport => Commands.Report.GetReports(!isZazudu),
        eRequestType.HasQuest => Commands.Quest.HasQuest(),
        _ => Commands.Home.GetTrustHome(mainCardId, MainCard.mainCardSeqId),
    }, body => AnalysisJson(body, type));

    void AnalysisJson(JsonObject body, eRequestType type)
    {
        switch (type)
        {
            case eRequestType.HomeGet: ReadHome(body.dictionary); break;
            // The hero may have been left alone meanwhile.
            case eRequestType.GetReport: (homeReport, isTrustHome) = (new(body.dictionary), Status.isTrustHome); break;
            case eRequestType.HasQuest: greetings.isDuringQuest = (bool)body; break;
            case eRequestType.HomeGetTrust: ReadTrust(body); break;
        }
    }

    // What the reply leaves out stays as it was.
    void ReadHome(JsonDictionary home)
    {
        // It came with this very reply.
        isTrustHome = Status.isTrustHome;
        if (home.GetObject("report")?.dictionary is { } report) homeReport = new(report);
        first_five_main_quest_complete = home.GetValue("first_five_main_quest_complete", first_five_main_quest_complete);
        greetings.isDuringQuest = home.GetValue("has_quest", greetings.isDuringQuest);
        greetings.isDuringBattleTower = home.GetValue("has_battle_tower", greetings.isDuringBattleTower);
        greetings.posterList = HomeReply.List(home, "poster", raw => new Poster(raw)) ?? [];
        greetings.loveBonusList = HomeReply.List(home, "love_bonus", raw => new LoveBonus(raw)) ?? greetings.loveBonusList;
        eventBannerManager.isUncheckedBanner = home.GetValue("has_unchecked_banner", false);
        foreach (var part in new[] { home, home.GetObject("event")?.dictionary })
            if (part != null) eventBannerDatas = HomeReply.List(part, "event_banners", raw => new EventBanner(raw)) ?? eventBannerDatas;
        foreach (var banner in eventBannerDatas ?? []) Status.eventEnds[$"{banner.eventId}"] = World.Current.Clock.Now.AddSeconds(banner.eventEndTime);
        if (home.GetObject("beginner")?.dictionary is { } beginner) iconData = new(beginner);
        if (context.isFrom18040101EventQuest)
        {
            context.isFrom18040101EventQuest = false;
            const string Movie = "Event18040101CheckMoviePopup";
            ViewService.Instance.AddModalView(Movie, ViewContext.Of(Movie, "isForce", home.GetValue("aprilfool_force", true)));
        }
        else if (!home.GetValue("aprilfool_force", true) && home.GetValue("aprilfool_exit", false)) ViewService.Instance.AddModalView(new Event18040101VaroreReturnPopup.Context());
        if (Status.IsAdult == VerifiedMinor && home.GetValue("baned", 0) == 1)
            (AntiAddictionManager.Instance.Baned, AntiAddictionManager.Instance.OffLineTime) = (1, (int)home.GetValue("total_off_line_time", 0));
        HomeReply.Read(Status, home);
        if (home.GetValue("day_left", 0L) is > 0 and var left) NewDay.EndsIn(left);
        mainCardId = MainCardId;
        if (homeChara.CardId == 0) ShowHero();
        if (isDirtyData && Status.cachedChangedMainCardId > 0)
        {
            MainCard.mainCardId = Cache.homeViewLastMainCardId = Status.cachedChangedMainCardId;
            Status.cachedChangedMainCardId = 0;
        }
    }
}
