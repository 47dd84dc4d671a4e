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
            case eRequestType.GetReport: homeReport = new(body.dictionary); break;
            case eRequestType.HasQuest: isDuringQuest = (bool)body; break;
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
        isDuringQuest = home.GetValue("has_quest", isDuringQuest);
        isDuringBattleTower = home.GetValue("has_battle_tower", isDuringBattleTower);
        posterList = List(home, "poster", raw => new Poster(raw)) ?? [];
        loveBonusList = List(home, "love_bonus", raw => new LoveBonus(raw)) ?? loveBonusList;
        eventBannerManager.isUncheckedBanner = home.GetValue("has_unchecked_banner", false);
        eventBannerDatas = List(home, "event_banners", raw => new EventBanner(raw)) ?? eventBannerDatas;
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
        UpdateUserStatus(home);
        if (isDirtyData && Status.cachedChangedMainCardId > 0)
        {
            MainCard.mainCardId = Cache.homeViewLastMainCardId = Status.cachedChangedMainCardId;
            Status.cachedChangedMainCardId = 0;
        }
    }

    void UpdateUserStatus(JsonDictionary home)
    {
        var status = Status;
        status.isUnreadLoginBonus = home.GetValue("unread_login_bonus", status.isUnreadLoginBonus);
        status.bgmPlayerStatusList = List(home, "bgm_player_status", raw => new UserStatus.BgmPlayerStatus(raw)) ?? status.bgmPlayerStatusList;
        if (home.GetObject("event")?.dictionary is { } events)
        {
            status.eventButtons = List(events, "event_button", raw => new UserStatus.EventButton(raw)) ?? status.eventButtons;
            status.eventBadges = List(events, "event_badge", raw => new UserStatus.EventBadge(raw)) ?? status.eventBadges;
            eventBannerDatas = List(events, "event_banners", raw => new EventBanner(raw)) ?? eventBannerDatas;
            status.eventPointList = List(events, "event_points", raw => new UserStatus.EventPoints(raw)) ?? status.eventPointList;
            status.eventPopupList = List(events, "event_popup", raw => new UserStatus.EventPopup(raw))?.OrderBy(popup => popup.index).ToList() ?? status.eventPopupList;
        }
        status.eventVote = home.GetValue("event_vote", status.eventVote);
        status.questBetStatus = (int)home.GetValue("quest_bet_status", 0);
        mainCardId = MainCard?.mainCardId ?? 0;
        if (homeChara.CardId == 0) ShowHero();
        status.mainCardTrustLevel = (int)home.GetValue("main_card_trust_level", 0);
        if (home.GetObject("over_info")?.dictionary is { } over)
        {
            status.isOverAccessoryBox = over.GetValue("is_over_accessory_box", false);
            status.isOverArmorBox = over.GetValue("is_over_armor_box", false);
            status.isOverBoosterBox = over.GetValue("is_over_booster_box", false);
            status.isOverCardBox = over.GetValue("is_over_card_box", false);
            status.isOverFurnitureBox = over.GetValue("is_over_furniture_box", false);
            status.isOverMaterialBox = over.GetValue("is_over_material_box", false);
            status.isOverSupplyBox = over.GetValue("is_over_supply_box", false);
            status.isOverWeaponBox = over.GetValue("is_over_weapon_box", false);
        }
        if (home.GetObject("user_open")?.dictionary is { } open)
        {
            status.isCardQuestOpened = open.GetValue("is_card_quest_opened", false);
            status.isExpeditionOpened = open.GetValue("is_expedition_opened", false);
            status.isBattleTowerOpened = open.GetValue("is_battle_tower_opened", status.isBattleTowerOpened);
            status.isCardGiftOpened = open.GetValue("is_card_gift_opened", false);
        }
        if (home.GetObject("build_status")?.dictionary is not { } buildings) return;
        status.garden = Building(buildings, "garden") ?? status.garden;
        status.smithy = Building(buildings, "smithy") ?? status.smithy;
        status.strategy = Building(buildings, "strategy") ?? status.strategy;
    }

    // One that was never built has the level 0.
    static UserStatus.FacilityState Building(JsonDictionary buildings, string key) =>
        buildings.GetObject(key)?.dictionary is { } building && building.GetValue("level", 0) != 0 ? new(building) : null;

    // Null when the reply does not speak of it.
    static List<T> List<T>(JsonDictionary raw, string key, Func<JsonDictionary, T> read) => raw.GetObject(key)?.collection?.Select(entry => read(entry.dictionary)).ToList();
}
