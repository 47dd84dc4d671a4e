using System.Reflection;
using System.Runtime.CompilerServices;
using Tarnesk;
using Tarnesk.Models;
using Tests.Core;
using Tests.ServerSide;

namespace Tests.Models;

/// <summary>The sample server speaks the language of the records.</summary>
[Collection("game")]
public class ReplyTests
{
    // Call, arguments, path to the objects, the records that read them, and keys that are not theirs.
    const string Replies = """
        General.app_init  []  jobs[]  Job
        General.app_init  []  special_skills[]  SpecialSkill
        CardBox.get_all  []  list.cards[]  Card
        General.app_init  []  user.status  UserStatus
        General.app_init  []  user.resources  UserResource
        General.app_init  []  user.main_card  UserMainCard
        CardBox.get_coupling_cards_list  []  []  CouplingCard
        Deck.get_all  []  []  Deck  cards
        CardBook.get_cards3  [1]  .  CardBook
        CardBook.get_card_detail  [10115001,false]  .  CardBookCard
        CardLove.get_love_list  [10123001]  []  CardLove
        EquipmentBox.get_equipments_at_part  [0,false,true]  list[]  Equipments
        EquipmentBox.get_equipments_for_rune  [0,false]  []  EquipmentForRune
        Gacha.get_first_generation  []  .  GachaGeneration  cards
        Gacha.get_first_generation  []  cards[]  Card
        Gacha.draw_first_single  [10115001,10215001,0,0]  .  GachaDrawInfo,GachaDraw  is_draw_gacha,cards.born_message.job_rank
        Gacha.get_rate_list  [1]  tab[]  GachaRateTab
        Gacha.get_rate_list  [1]  category_rate_list  GachaRateCategoryList
        Gacha.get_rate_list  [1]  cards[]  GachaRateCardInfo
        Gacha.get_select_data  []  button_images[]  GachaButtonImage
        Home.get  []  report  HomeReport
        ItemBox.get_material_items_all  [false]  list[]  ItemBox
        ItemBox.get_supply_items_all  [false]  list[]  ItemBox
        Mission.update  []  []  Mission
        Quest.all_quests  []  main_quests[]  QuestStage,QuestPart,QuestChapter,LoreStage  daily_event_quest_bet_count,rank_prize.prize_name,rank_prize.item_icon_id
        Quest.all_quests  []  daily_quests[]  QuestStage,QuestPart,QuestChapter,LoreStage  daily_event_quest_bet_count,rank_prize.prize_name,rank_prize.item_icon_id
        Quest.card_quests  [10123001]  []  QuestStage,QuestPart,QuestChapter,LoreStage  daily_event_quest_bet_count
        Quest.get_quest_bet_status  []  .  QuestJewel  need_remainder_time
        Quest.get_quest_bet_need_magic  []  .  QuestJewel.Recovery
        History.get_all  []  .  HistoryData
        LoginBonus.get_unread_info  []  .  LoginBonus
        MailBox.get_subjects  []  []  Mail
        Poster.get  []  poster[]  Poster
        Event.get_all_banners  []  banners[]  EventBanner
        Notice.get_notice_list  ["10001"]  activity[]  GamePosterModel
        Notice.get_notice_list  ["10001"]  system[]  GamePosterModel
        Synthesis.synthesize  [1,[45]]  .  Synthesize
        Classup.simulate  [1]  .  ClassUp  diff
        Classup.get_condition  [1]  .  ClassUpCondition
        UpperLevel.simulate  [1]  .  UpperLevelSimulate  diff
        RarityUp.simulate  [1]  .  RarityUpSimulate  diff
        ItemShop.get_lineup  [2]  []  Shop
        MysteryShop.get_list  []  .  MysterShop
        MagicShop.list  []  lineup.shop[]  Magic
        MagicShop.get_week_prizes  []  .  MagicWeekPrize  present
        MagicPresent.get_data  []  .  MagicPresentData
        MagicPresent.get_information  ["1"]  .  MagicPresent
        ScenarioCollection.get_scenario_collections  []  main_quests  ScenarioCollectionMainQuests
        DemoBattle.get_battle  [1]  units[]  Unit
        Quest.main_enter  [10010101,0,false,0,0,0,false]
        Quest.finish  []  .  QuestFinish  next_quest,need_quest_bet,card_exp_color_code,money_color_code,rank_prize.prize_name,rank_prize.item_icon_id
        Quest.main_enter  [10010102,0,false,0,0,0,false]
        Quest.battle  []
        Quest.start_round  []  units[]  Unit
        """;

    [Fact]
    public async Task RecordsReadEveryKeyOfTheSampleReplies()
    {
        await using var server = new TestServer();
        await server.Login();
        // Only what has a place for a rune is listed.
        server.Server.Change(me => me.Roster.Pieces[0].Level = 3);
        var cards = await Ask("CardBox.get_all", "[]");
        List<(string[] Row, JsonObject Body)> replies = [];
        foreach (var row in Replies.Split('\n', StringSplitOptions.TrimEntries).Select(line => line.Split("  "))) replies.Add((row, await Ask(row[0], row[1])));

        using var services = new Services();
        CacheDataService.Instance.SetCards(cards["body"]);
        var faults = replies.Where(reply => reply.Row.Length > 2).SelectMany(reply => Faults(reply.Row, reply.Body)).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        async Task<JsonObject> Ask(string call, string arguments) => Raw.Value((await server.Call(call, arguments)).ToJsonString());
    }

    static IEnumerable<string> Faults(string[] row, JsonObject reply)
    {
        var raws = At(row[2].StartsWith("user.") ? reply : reply["body"], row[2]).ToList();
        if (raws.Count == 0) return [$"{row[0]} {row[2]}: nothing there"];
        var ignored = row.ElementAtOrDefault(4)?.Split(',') ?? [];
        var records = row[3].Split(',').Select(name => typeof(Card).Assembly.GetTypes().Single(type => type.FullName?.EndsWith("Models." + name.Replace('.', '+')) == true));
        return Unread(raws, [.. records]).Where(key => !ignored.Any(known => key == known || key.StartsWith(known + '.'))).Select(key => $"{row[0]} {row[2]}: {row[3]} leaves {key} unread");
    }

    static IEnumerable<JsonDictionary> At(JsonObject body, string path)
    {
        IEnumerable<JsonObject?> found = [body];
        foreach (var step in path.Split('.', StringSplitOptions.RemoveEmptyEntries))
        {
            var name = step.TrimEnd('[', ']');
            if (name != "") found = found.Select(value => value?.dictionary?.GetObject(name));
            if (step.EndsWith("[]")) found = found.SelectMany(value => (IEnumerable<JsonObject?>?)value?.collection ?? []);
        }
        return found.Select(value => value?.dictionary).OfType<JsonDictionary>();
    }

    /// <summary>A key is read when another value under it makes another record, or none.</summary>
    static IEnumerable<string> Unread(List<JsonDictionary> raws, Type[] records)
    {
        Dictionary<string, bool> read = [];
        foreach (var raw in raws)
        {
            var plain = Describe(raw, records);
            foreach (var (path, holder, key) in Leaves(raw, ""))
            {
                if (read.GetValueOrDefault(path)) continue;
                var value = holder[key];
                holder[key] = Other(value)!;
                read[path] = Describe(raw, records) != plain;
                holder[key] = value;
            }
        }
        return read.Where(pair => !pair.Value).Select(pair => pair.Key);
    }

    static IEnumerable<(string Path, JsonDictionary Holder, string Key)> Leaves(JsonDictionary raw, string path)
    {
        foreach (var (key, value) in raw.ToList())
        {
            var inner = value?.dictionary is { Count: > 0 } one ? [one] : (value?.collection ?? []).Select(item => item?.dictionary).OfType<JsonDictionary>().ToList();
            foreach (var leaf in inner.SelectMany(member => Leaves(member, $"{path}{key}."))) yield return leaf;
            if (inner.Count == 0 && value != null) yield return (path + key, raw, key);
        }
    }

    static JsonObject? Other(JsonObject? value) => JsonObject.Create(value!.value switch
    {
        bool flag => !flag,
        long number => number + 1,
        double number => number + 1,
        string text => long.TryParse(text, out var number) ? $"{number + 1}" : text + "x",
        JsonCollection { Count: 0 } => Raw.Array("""[{},"x"]"""),
        _ => new JsonCollection(),
    });

    static string Describe(JsonDictionary raw, Type[] records) => string.Concat(records.Select(type =>
    {
        try { return Describe(FieldReader.Build(type, raw)); }
        catch (Exception e) { return e.GetType().Name; }
    }));

    /// <summary>All that a record holds, computed or not.</summary>
    static string Describe(object? value) => value switch
    {
        null => "none",
        string text => $"'{text}'",
        DateTime time => DateTime.Now - time < TimeSpan.FromMinutes(1) ? "now" : time.ToString("s"),
        JsonObject json => Describe(json.value),
        ITuple tuple => string.Join(',', Enumerable.Range(0, tuple.Length).Select(i => Describe(tuple[i]))),
        IEnumerable list => $"[{string.Join(',', list.Cast<object?>().Select(Describe))}]",
        _ when value.GetType() is var type && (type.IsPrimitive || type.IsEnum) => value.ToString()!,
        _ => $"{{{string.Join(',', Fields(value.GetType()).Select(field => Describe(field.GetValue(value))))}}}",
    };

    static IEnumerable<FieldInfo> Fields(Type? type) => type == null ? []
        : type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Concat(Fields(type.BaseType));
}
