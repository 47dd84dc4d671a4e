using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What the home screen's reply tells of the player. What it leaves out stays as it was.</summary>
static class HomeReply
{
    public static void Read(UserStatus status, JsonDictionary home)
    {
        status.isUnreadLoginBonus = home.GetValue("unread_login_bonus", status.isUnreadLoginBonus);
        status.bgmPlayerStatusList = List(home, "bgm_player_status", raw => new UserStatus.BgmPlayerStatus(raw)) ?? status.bgmPlayerStatusList;
        if (home.GetObject("event")?.dictionary is { } events)
        {
            status.eventButtons = List(events, "event_button", raw => new UserStatus.EventButton(raw)) ?? status.eventButtons;
            status.eventBadges = List(events, "event_badge", raw => new UserStatus.EventBadge(raw)) ?? status.eventBadges;
            status.eventPointList = List(events, "event_points", raw => new UserStatus.EventPoints(raw)) ?? status.eventPointList;
            status.eventPopupList = List(events, "event_popup", raw => new UserStatus.EventPopup(raw))?.OrderBy(popup => popup.index).ToList() ?? status.eventPopupList;
        }
        status.eventVote = home.GetValue("event_vote", status.eventVote);
        status.questBetStatus = (int)home.GetValue("quest_bet_status", 0);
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

    /// <summary>Null when the reply does not speak of it.</summary>
    public static List<T> List<T>(JsonDictionary raw, string key, Func<JsonDictionary, T> read) => raw.GetObject(key) is { IsCollection: true } list ? [.. list.Objects().Select(read)] : null;
}
