namespace Tarnesk;

public enum RaritySize { LARGE = 1, MID, SMALL }

public enum FacePattern { Base, Joy, Anger, Sorrow, Lose, Normal, Close, Half, Special1, Special2, Special3, Special4, Special5, Special6 }

// Which picture belongs to an id.
public static class ImageHelper
{
    const string Font = "BattleImages/Images/Raw/font/", Common = "Common/Images/", Quality = "Atlas/Base/Common/Images/Raw/common/icon/syuzoku_sedai/rarity/chara_icon_quality_";

    /// <summary>Of a picture whose id came as a text. Where the server names none it is 0, of which there is no picture.</summary>
    public static long IdOf(string iconId) => long.TryParse(iconId, CultureInfo.InvariantCulture, out long id) ? id : 0;

    public static string GetEquipmentIconPath(long iconId) => $"Icons/EquipmentImages/Raw/{iconId}.png";
    public static string GetItemIconPath(long iconId) => $"Icons/ItemImages/Raw/{iconId}.png";
    public static string GetActiveSkillIconPath(int iconId) => $"Icons/SkillImages/Raw/{iconId}.png";
    public static string GetPassiveSkillIconPath(int iconId) => GetActiveSkillIconPath(iconId);
    public static string GetRuneIconPath(long iconId) => $"Icons/RuneImages/Raw/{iconId}.png";
    public static string GetBackGroundIconPath(long iconId) => $"Icons/ItemLargeImages/Raw/{iconId}.png";

    public static string GetChapterButtonIconPath(long iconId) => $"QuestTitles2/ChapterImages/{iconId}/{iconId}.png";
    public static string GetChapterTitleIconPath(int iconId) => $"{Common}icon/chapter_titles/{iconId}.png";
    public static string GetEventChapterButtonIconPath(int iconId) => $"QuestTitles2/EventChapterImages/{iconId}/{iconId}.png";
    public static string GetPartButtonIconPath(int id) => Part("PartImages", 1, id);
    public static string GetWeekPartButtonIconPath(int id) => Part("WeekPartImages", 2, id);
    public static string GetFestivalPartButtonIconPath(int id) => Part("EventPartImages", 3, id);
    public static string GetFestivalPartButtonBadgeIconPath(int id) => Part("EventPartBadgeImages", 3, id);

    public static string GetDeckSelectTitleIconPath(long iconId) => $"DeckSelectTitles/{iconId}/{iconId}.png";
    public static string GetDeckSelectTitlePath(long iconId) => $"DeckSelectTitles/{iconId}";
    public static string GetExpeditionDeckSelectTitleIconPath(int iconId) => $"QuestTitles/Images/Raw/stage_titles/{iconId}.png";
    public static string GetShopBackGroundIconPath(int iconId) => $"{Common}icon/shop_background/{iconId}.png";
    public static string GetShopBackGroundItemIconPath(int iconId) => $"{Common}icon/shop_background_item/{iconId}.png";
    public static string GetShopBackGroundViewIconPath(int iconId) => $"{Common}icon/shop_background_view/{iconId}.png";
    public static string GetCharacterIconPath(int iconId) => $"{Common}icon/characters/{iconId}.png";
    public static string GetStrategyIconPath(int iconId) => $"{Common}icon/strategy/{iconId}.png";
    public static string GetAttributeIconPath(int id) => $"Atlas/Base/Common/Images/icon/Raw/attribute/icon_attribute{id:00}.png";
    public static string GetInformationDataPicPath(int id) => $"{Common}information/{id}.png";
    public static string GetIntroductionDataPicPath(string fileName) => $"{Common}information/{fileName}";
    public static string GetFurniturePath(long iconId) => $"Furniture/Images/Raw/{iconId}.png";
    public static string GetFurnitureShadowPath(long iconId) => $"Furniture/Images/Shadows/{iconId}.png";
    public static string GetFurnitureAnimetionPath(long iconId) => $"Furniture/Animations/{iconId}/{iconId}.prefab";
    public static string GetBackGroundPath(long iconId) => $"Backgrounds/{iconId}/{iconId}.png";
    public static string GetBackground(string key) => $"AnimateBG/{key}/{key}.png";
    public static string GetForeground(string key) => $"Foreground/{key}/{key}.png";
    public static string GetQuestMapPath(string key) => $"QuestMaps/{key}/{key}.png";
    public static string GetLoadingTips(long tipsId) => $"LoadingTips/Images/Raw/tips_{tipsId:00}.png";
    public static string GetLoadingCharaPicPath(int index) => $"LoadingCharaBg/loading_chara_{index:00}.png";
    public static string GetTutorialImagePath(int tutorialId, string key) => $"TutorialImages{(ConfigService.Instance.General.IsSP() ? "_SP" : "")}/{tutorialId}/{key}.png";
    public static string GetEventBadgPath(string eventId, long viewId, long setId) => $"EventBadge/{eventId}/Raw/{viewId}_{setId}.png";
    public static string GetEventBadgBnnerPath(string eventId) => $"EventBadge/{eventId}/Raw/addBadge.png";
    public static string GetEventButtonPath(string eventId, long viewId, long setId, string change) => $"EventButton/{eventId}/Raw/{viewId}_{setId}_{change}.png";

    // Battle

    public static string GetStateIcon(string type, string state) => GetRegistStateIcon($"icon_{type}_{state}");
    public static string GetRegistStateIcon(string name) => $"BattleImages/Images/Raw/status/{name}.png";
    public static string GetBattleSituationStateIcon(string type, string state) => GetBattleSituationRegistStateIcon($"icon_{type}_{state}");
    public static string GetBattleSituationRegistStateIcon(string name) => $"Icons/StatusImages/Raw/{name}.png";
    public static string GetRoundNumberImage(int round) => $"{Font}sortie_number{round:D2}.png";
    public static string GetRoundTextImage(int number) => $"{Font}sortie_text{number:D2}.png";
    public static string GetDamageNumber(int number, string suffix) => $"{Font}hit_text_{suffix}{number:00}.png";
    public static string GetCriticalLabelPath(string id) => $"{Font}font_attack_{id}.png";
    public static string GetSpecialLabelPath(string id) => $"{Font}font_special_{id}.png";
    public static string GetActiveSkillNameImage(long skillId, bool isLeft) => $"SkillNames/{(isLeft ? "Enemy" : "Ally")}/Raw/{skillId}.png";
    public static string GetSpecialSkillNameLPath(long skillId) => $"SkillNames/Special/Raw/{skillId}.png";
    public static string GetSpecialSkillNameSPath(long skillId) => $"{Common}Raw/common/font/special_skill_s/{skillId}.png";
    public static string[] GetSpecialSkillImagePath(int id) => [.. Enumerable.Range(1, 5).Select(frame => $"SpecialSkill/{id}/speciall_skill_effect_thunder_{frame}.png")];

    // Cards

    public static string GetCardIconLPath(long cardId) => $"Characters/chara_l/Raw/{First(cardId)}.png";
    public static string GetCardIconMPath(long cardId) => $"Characters/chara_m/Raw/{First(cardId)}.png";
    public static string GetCardIconSPath(long cardId) => $"Characters/chara_s/Raw/{First(cardId)}.png";

    public static string GetCardIconPath(string folder, long cardId, int colorType, long jobRank) => $"Characters/{folder}/Raw/{First(cardId)}_{Small(jobRank)}.png";
    public static string GetCardIconLPath(long cardId, long rarity, int colorType, long jobRank) => GetCardIconPath("chara_r3_l", cardId, colorType, jobRank);
    public static string GetCardIconMPath(long cardId, long rarity, int colorType, long jobRank) => GetCardIconPath("chara_r3_m", cardId, colorType, jobRank);
    public static string GetCardIconBundlePath(string folder, long cardId, int colorType, long jobRank) => $"Characters2/{folder}/{First(cardId)}_{Small(jobRank)}";
    public static string GetCardIconLBundlePath(long cardId, long rarity, int colorType, long jobRank) => GetCardIconBundlePath("chara_r3_l", cardId, colorType, jobRank);
    public static string GetCardIconMBundlePath(long cardId, long rarity, int colorType, long jobRank) => GetCardIconBundlePath("chara_r3_m", cardId, colorType, jobRank);

    public static string GetCardIconPath(string folder, long cardId, long rarity, int colorType, long jobRank) =>
        $"Characters/{folder}/Raw/{First(cardId)}_{RarityCodeOf(cardId, rarity, colorType)}_{Small(jobRank)}.png";
    public static string GetCardIconSPath(long cardId, long rarity, int colorType, long jobRank) => GetCardIconPath("chara_r2_s", cardId, rarity, colorType, jobRank);

    public static string GetCardIconPath(string folder, long cardId, long rarity, int colorType) =>
        $"Characters/{folder}/Raw/{First(cardId)}_{RarityCodeOf(cardId, rarity, colorType)}.png";
    public static string GetCardIconLPath(long cardId, long rarity, int colorType) => GetCardIconPath("chara_r_l", cardId, rarity, colorType);
    public static string GetCardIconMPath(long cardId, long rarity, int colorType) => GetCardIconPath("chara_r_m", cardId, rarity, colorType);
    public static string GetCardIconSPath(long cardId, long rarity, int colorType) => GetCardIconPath("chara_r_s", cardId, rarity, colorType);

    public static int GetRarityCode(long rarity, int colorType) => (rarity, colorType) switch
    {
        (1 or 2, _) => 1,
        (3 or 4, _) => 2,
        (5, 0) => 3,
        (5, 1) or (6, _) => 4,
        _ => 0,
    };

    public static string GetCardRarityPath(int rarity, RaritySize size)
    {
        int level = rarity switch { 1 => 2, 3 => 4, > 5 => 5, _ => rarity };
        return $"{Quality}{size switch { RaritySize.MID => 'm', RaritySize.SMALL => 's', _ => 'l' }}_{level}.png";
    }

    // Heroes

    public static string GetLoreCharactor(long cardId) => $"CharactersQuest/{First(cardId)}/Raw/chara_quest.png";
    public static string GetGachaCharGeneration1(int iconId) => $"Characters/{iconId}/{iconId}.png";
    public static string GetCharacterFullPath(long cardId, FacePattern pattern) => $"CharactersFull/{First(cardId)}/Raw/{pattern.ToString().ToLowerInvariant()}.png";
    public static string GetCharacterFullPath(long cardId, long jobRank, bool upperLevelFlag) => $"CharactersFullDiced/{First(cardId)}{Upper(jobRank == 3 || upperLevelFlag)}/out.png";
    public static string GetCharacterUpPath(long cardId, long jobRank = 0) => $"CharactersUp/{First(cardId)}{Upper(jobRank == 3)}/Raw/chara_up.png";
    public static string GetCharacterSpecial(long cardId, long jobRank = 0) => $"CharactersSpecial/{cardId}{Upper(jobRank == 3)}/Raw/chara_special.png";
    public static string GetCharacterKoPath(long cardId, long jobRank) => $"CharactersKo/{First(cardId)}{Upper(jobRank == 3)}/Raw/chara_ko.png";
    public static string GetCollectionCardName(long cardId, bool upperLevelFlag) => $"CharactersName/Images/Raw/{First(cardId)}{Upper(upperLevelFlag)}.png";
    public static string GetCollectionCardImage(long cardId, FacePattern pattern, bool upperLevelFlag) => $"CharactersCollectionDiced/{First(cardId)}{Upper(upperLevelFlag)}/out.png";

    // Posters, named by the address of a picture on the web.
    public static string GetGachaPosterPicPath(string name) => $"GachaPoster/poster/{name.Split('/')[1].Split('?')[0]}";
    public static string GetCachaTopButtonPicPath(string name) => $"GachaPoster/button/{name.Split('/')[1]}";

    // The digit of the box in which a piece of equipment lies.
    public static string GetEquipmentRarityBoxPicPath(string equipmentId) => equipmentId switch
    {
        null or { Length: < 2 } => "",
        ['7', ..] or [.., '9', _, _, _] => "6",
        [.., var digit, _, _, _] => digit.ToString(),
        _ => "",
    };

    static string Part(string folder, int first, int id) => $"QuestTitles2/{folder}/{first}{id:000}/{first}{id:000}.png";
    static long First(long cardId) => CardHelper.ConvertGeneration1(cardId);
    static string Upper(bool isUpper) => isUpper ? "_1" : "";

    // The first two ranks share their small pictures.
    static long Small(long jobRank) => jobRank == 2 ? 1 : jobRank;

    static int RarityCodeOf(long cardId, long rarity, int colorType)
    {
        if (rarity == 0 && new CardHelper.CardIdInfo(cardId) is { IsVillain: true, Rarity: var digit }) rarity = digit - '0';
        return GetRarityCode(rarity, colorType);
    }
}
