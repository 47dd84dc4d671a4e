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
        Card  {"skills":{}}  skillList  fails
        Card  {"sale_lapis_lazuli":5}  saleLapisLazuli.Num  5
        Card  {"special_effects":[{}]}  specialEffects[0].fontColor  #FFFFFF
        Card  null  isInactive  True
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
