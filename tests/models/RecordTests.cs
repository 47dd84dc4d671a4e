using System.Text.RegularExpressions;
using Tarnesk;
using Tarnesk.Models;

namespace Tests.Models;

/// <summary>What records make of a JSON object.</summary>
public class RecordTests
{
    // Record, JSON ("null" for no object), path to a member, its text; "none" for null, '' for the empty text, "fails" for a failing read.
    const string Cases = """
        ItemBox  {"item_id":"12"}  itemId  12
        ItemBox  {"item_id":"12.5"}  itemId  fails
        ItemBox  {"stack_count":4294967297}  stackCount  1
        ItemBox  {"new":"true"}  newFlg  True
        ItemBox  {"new":2}  newFlg  False
        ItemBox  {"item_name":null}  itemName  ''
        ItemBox  {"index":4}  index  0
        ItemBox  null  itemName  none
        Rune  null  runeId  fails
        Card  {"card_id":10146001}  jobId  101
        Card  {"card_id":1014600}  jobId  0
        Card  {"card_id":10146001,"job_id":3}  jobId  3
        Card  {"deck_index":null}  deckIndex  -1
        Card  {"weapon_common_imaged":"01"}  weaponCommonImaged  False
        Card  {"weapon_common_imaged":1}  weaponCommonImaged  True
        Card  {"weapon_image_id":null}  weaponImageId  none
        Card  {}  skillList  none
        Card  {}  specialEffects.Count  0
        Card  {"skills":{}}  skillList  none
        Card  {"skills":[null,"",{"level":3}]}  skillList[0].level  3
        Card  {"special_effects":"","special_equipment_effects":""}  specialEquipmentEffects.Count  0
        Card  {"special_equipment_effects":[null]}  specialEquipmentEffects.Count  0
        Card  {"runes":[{},null,{"rune_id":6}]}  runesList[1]  none
        Card  {"runes":[{},null,{"rune_id":6}]}  runesList[2].runeId  6
        Card  {"card_name":[],"level":"","deck_index":""}  deckIndex  -1
        Card  {"sale_lapis_lazuli":5}  saleLapisLazuli.Num  5
        Card  {"special_effects":[{}]}  specialEffects[0].fontColor  #FFFFFF
        Card  null  isInactive  True
        Card  null  specialEquipmentEffects.Count  0
        Skill  {"active_skill_id":5,"passive_skill_id":7}  passive  none
        Skill  {"passive_skill_id":7,"attack_fire":3}  passive.attackFire  3
        Equipments  {}  maxLevel  1
        EquipmentForRune  {"card":{"weapon_runes":{},"card_id":7}}  card.weaponRunes.Count  0
        RuneSpecialEffects  {"rune_id14":8}  runeId14  8
        Recipe  {"material_id_1":"0","material_id_2":"5"}  needMaterials.Count  0
        Recipe  {"material_id_1":7,"quantity_1":3}  needMaterials[0].quantity  3
        Recipe  {"level_parameters":[{"attack_fire":30,"attack_wind":-1,"attack_dark":5}]}  levelParameters[0].attributeAttackList[1].attributeType  6
        Recipe  {"level_parameters":{}}  levelParameters.Count  0
        CardBoxAll  {"list":{"cards":[{},{}]}}  cards[1].index  1
        CardBoxAll  {"crows":[{}]}  crows.Count  1
        QuestStage  {}  isNew  True
        QuestStage  {}  battleFlg  True
        QuestStage  {"battle_flg":2}  battleFlg  False
        QuestStage  {"scenario_flg":"1"}  scenarioFlg  True
        QuestStage  null  rank  -1
        QuestStage  {"rank_prize":[{"rank_id":1},{"rank_id":3},{"rank_id":2}]}  rankPrize[0].rankId  3
        QuestStage  {"target":[{"target_clear":"0"},{"target_clear":"2"},{"target_clear":1}]}  clearCount  2
        QuestStage  {"target":[null,{"target_clear":""},{"target_clear":1}]}  clearCount  1
        QuestStage  {"rare_drops":[{"item_id":4,"recipe_id":5,"acquired":1}]}  rareDrops[0].acquired  0
        QuestStage  {"rare_drops":[{"recipe_id":5,"recipe_icon_id":6,"acquired":1}]}  rareDrops[0].iconId  6
        QuestStage  {"special_effects":[{"card_id":9,"effect_area":1}]}  specialEffects[0].EffectArea  All
        Unit  {}  maxLife  1
        Unit  {"max_life":null}  maxLife  0
        Unit  {}  maxSoul  1
        Unit  {}  debuffResisters  none
        Unit  {"debuff_resisters":[]}  debuffResisters.Count  0
        Unit  {"buff_details":[{"type":"attack"},5]}  buffDetails.Count  1
        Unit  {"buff_details":[{"type":"attack"},5]}  buffDetails[0].periodType  round
        Unit  {}  proportion.width  360
        Unit  {"proportion":{"x":1,"y":2,"width":3}}  proportion  fails
        Shop  {}  buyLimit  -1
        Shop  {"quantities":[5,10],"price_value":3}  prices[0].quantity  5
        Shop  {"quantities":[]}  quantity  0
        MysterShop  {"list":[{"name":"x"}]}  MysterShopCategories[0].Goods.Count  0
        FacilityBuilding  {"current":5}  current  none
        FacilityBuilding  {"assign":{}}  assign.assignCapacity  1
        FacilityBuilding  {"current":{"complete_at":"2018-04-01 10:00:00"}}  current.completeAt.Hour  10
        FacilityGarden.Seedbed  {}  emissionFlg  True
        FacilityGarden.Seedbed  {"finish_item":5}  finishItem  none
        FacilityPavilion.Room  {"bed_1_status":-1,"bed_2_status":1}  roomStatus  1
        FacilityPavilion.Room  {"bed_1_status":2,"beds_count":1}  roomStatus  2
        FacilityPavilion.Room  {"complete_at_1":"2018-04-01 12:00","complete_at_2":"2018-04-01 10:00"}  complete_at.Hour  12
        FacilityPavilion.Room  {"complete_at_1":"2018-04-01 12:00","complete_at_2":"0000-00-00 00:00:00"}  complete_at.Hour  12
        FacilityBuilding  {"current":{"complete_at":"0000-00-00 00:00:00"}}  current.completeAt.Minute  0
        FacilityInfo  {}  worship.buildingId  worship
        FacilityInfo  {"smithy":[]}  smithy  none
        FacilityPavilion.Room  {"card_1":[]}  beds[0].card  none
        WorshipUser  {"rarity":null,"main_card_rarity":4}  rarity  4
        SpecialSkill  {"special_skill_id":1}  specialSkillId  fails
        JobAnimation  {"card_id":"_1_2","job_id":"1","job_rank":"1","gender":"0","animation_name":"idle","frames":30,"loop":1}  cardId  12
        JobEquipmentConvertible  {"base_id":"a","convertible_id":"b"}  convertiblePartsId  0
        CardBook  {"101":[{},{}],"102":[]}  cardBook.Count  2
        CardBookCard  {"is_disp":false}  isHaveDisp  True
        CardBookCard  {"voices":[{}]}  voiceList[0].trustLevel  99
        CardLove  {"quest_list":[]}  questList.Count  0
        CardLove  {"quest_list":{}}  questList  none
        QuestJewel  {"quest_bet_status":53,"need_remainder_time":9}  jewels[4].status  3
        QuestJewel  {"quest_bet_status":82,"need_remainder_time":9}  RemainTime  0
        QuestJewel  {"quest_bet_status":9}  jewels.Count  0
        QuestFinish  {"event_point":{"color_code":"red"},"card_exp_color_code":"red"}  eventPoint.colorCode.G  1
        QuestFinish  {"event_point":{"color_code":"red"},"card_exp_color_code":"red"}  cardExpColorCode.G  0
        QuestFinish  {}  growthCardList  none
        QuestFinish  null  specialEffects.Count  0
        QuestExpedition  {"expeditions":{},"status":[{}]}  status[0].expeditionId  0
        QuestExpedition  {"status":[]}  expeditions.Count  0
        QuestExpedition  {"expeditions":[{}],"status":null}  expeditions[0].conditions.Count  0
        LoreStage  {"part_id":5}  partId  0
        LoreStage  {"opened":null}  loreOpened  False
        LoreStage  {"rank_prize":[{"rank_id":1,"point":1},{"rank_id":2,"point":2}],"target":[{"target_clear":1},{"target_clear":1}]}  rank  1
        LoreStage  {"rank_prize":[{"rank_id":1,"point":1},{"rank_id":2,"point":2}],"target":[{"target_clear":1}]}  rank  -1
        Recipe  {"icon_id":"","material_id_1":""}  iconId  0
        Recipe  {"icon_id":"","material_id_1":""}  needMaterials.Count  0
        ScenarioCollectionMainQuests  {"x":1,"1":{"chapters":[]}}  parts.Count  1
        Monster  {"monsters":null,"floor_monstars":[{},{"card_id":50146001,"color_type":1}]}  monsterList[1].jobId  501
        Monster  {"monsters":[{"color_type":1}]}  monsterList[0].colorType  0
        BattleTowerInfo  {"monsters":[{}]}  monster  none
        BattleTowerInfo  {"monsters":[{}],"visible":1}  monster.monsterList.Count  1
        BattleTowerDeck  {"cards":[{"level":10},{"level":20},{"level":30},{"level":40},{"level":41}]}  IsFull  True
        BattleTowerRankingInfo  {"data_status":1,"ranking":[{}]}  charas  none
        BattleTowerRankingInfo  {"ranking":[{}]}  charas[0].userId  -1
        BattleTowerShop  {"action":"x"}  action  none
        ClassUpCondition  {"class_item_quantity":""}  classItemQuantity  0
        ClassUpCondition  {"class_item_quantity":"12"}  classItemQuantity  12
        ClassUp  {"diff":5}  diff  none
        ClassUp  {"diff":{}}  diff.skillList.Count  0
        LoveBonus  {"job_rank2":3}  charaData2.jobRank  3
        ResultsOfOpening  {"opened_count":"x","card_seq_ids":["7",8]}  cardSeqIds[1]  8
        ResultOfOpening  {"received":true}  received  False
        MagicWeekPrize  {"present":[]}  magicPresentData.itemName  ''
        MagicWeekPrize  {"campaign_prizes":[{"words":["a",5]}]}  campaignPrizes[0].words[1]  5
        MagicWeekPrize  {"campaign_prizes":[{"words":[]}]}  campaignPrizes[0].words  none
        GachaDrawInfo  {"cards":[{"card_id":10146001,"born_message":{"message":"x"}}]}  gachaCards[0].bornMessage.message  x
        GachaDrawInfo  {"cards":[{"card_id":10146001,"born_message":[]}]}  gachaCards[0].bornMessage  none
        GachaDrawInfo  {"cards":[5]}  gachaCards.Count  0
        EventBanner  {"args":[]}  args  none
        EventBanner  {"args":{"tab_id":2}}  args.partId  none
        EventRanking  {"high_ranking":[null,{"rank":3}]}  highRanking[0].rank  3
        EventMissionData  {"missions":{"12":{"border_list":[10,"20","x"]},"3":{}}}  missionList[0].borderList.Count  2
        EventMissionData  {"missions":{"12":null,"3":{}}}  missionList[0].missionId  0
        EventMissionData  {"missions":{"a1":{}}}  missionList  fails
        EventPointPrize  {"received":"true"}  received  True
        EventPointPrize  {"next_prize":{"total_point":1,"next_prize":{"total_point":2}}}  nextEventPointPrize.nextEventPointPrize.totalPoint  2
        EventPointPrize  {}  tabCategory  Easy
        EventBoxGachaPrize  {}  tabCategory  Normal
        EventCommonBoxGacha  {"head_data":5}  headData.iconId  ''
        EventCommonBoxGachaPrize  {"prize_type":2,"card_id":12345678}  eventBoxGachaPrize.card.cardId  12345678
        LoginBonus  {"regular_bonus":[{"recipe":[{"recipe_id":1},{"recipe_id":2}]}]}  legularBonusList[0].recipe.recipeId  2
        LoginBonus  {"special_bonus":[{"quantity_2":5}]}  specialBonusList[0].quantity2  0
        LoginBonus  {"month_bonus":[{"quantity_2":5,"item_2":{}}]}  monthBonusList[0].item2.quantity  5
        LoginBonus  {"start_date":"2018-04-29 10:00"}  StartDateDay  29
        LoginBonus  {"start_date":"4/29"}  StartDateMonth  4
        LoginBonus  {"start_date":"soon"}  StartDateDay  ''
        PanelMission  {"prizes":[{"mission_id":3},{"card_info":{"card_id":7}}]}  dropCard.card.cardId  7
        PanelMission  {"prizes":[{"mission_id":3},{"card_info":{"card_id":7}}]}  missionPrizes.Count  1
        PanelMissionData  {"icon_ids":5}  iconIds[0]  5
        PanelMissionData  {"icon_ids":["1",null]}  iconIds[1]  none
        Introduction  {"sub":[{"sub_content":{"img":"a"}},{"sub_content":4}]}  SubContents[0].Childs[0].Img  a
        Introduction  {"sub":[{"sub_content":{"img":"a"}},{"sub_content":4}]}  SubContents[1].Childs.Count  0
        Mail  {"opened":"01"}  opened  False
        HistoryData  {"nickname":"a","card_quest_count":5}  cardQuestCount.cardName  0
        HistoryData  {"nickname":"a"}  cardQuestCount.cardName  0
        Event16072701  {"missions":{"1":{},"3":{},"13":{}}}  mission.missionList[1].index  3
        Event17072001Data  {"cards":[{"display_order":3},{"display_order":1,"card_id":5},{"display_order":1}]}  cardList[0].cardId  5
        Event17103101Item  {"item_2_received":1}  item2.itemReceived  True
        Event18022801  {"commands":{}}  commands.Count  0
        Event18022801  {}  nextPrize2.word  ''
        Event18013101GetItemData  {"item_id_2":4}  itemList[1].itemId  4
        Event18031502MissionData  {"prize_status":{"2":{},"4":{}}}  prize.prizeList[0].index  2
        """;

    public static TheoryData<string> Rows => [.. Cases.Split('\n', StringSplitOptions.TrimEntries)];

    [Theory, MemberData(nameof(Rows))]
    public void Read(string row)
    {
        var parts = Regex.Split(row, " {2,}");
        var type = typeof(Card).Assembly.GetType("Tarnesk.Models." + parts[0].Replace('.', '+'), throwOnError: true);
        Assert.Equal(parts[3], Text(type!, parts[1], parts[2]));
    }

    static string Text(Type type, string json, string path)
    {
        object? value;
        try { value = FieldReader.Build(type, Json.Deserialize(json)?.dictionary!); }
        catch (Exception e) when (e is FormatException or KeyNotFoundException or InvalidCastException or ArgumentNullException) { return "fails"; }
        foreach (var step in path.Split('.'))
        {
            var name = step.Split('[', ']');
            var owner = value!.GetType();
            // The record's own member, when it hides one of its base.
            value = owner.GetField(name[0]) is { } field ? field.GetValue(value) : owner.GetProperty(name[0])!.GetValue(value);
            if (name.Length > 1) value = ((IList)value!)[int.Parse(name[1])];
        }
        return value switch { null => "none", "" => "''", _ => FormattableString.Invariant($"{value}") };
    }
}
