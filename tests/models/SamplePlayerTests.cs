using Tarnesk;
using Tarnesk.Models;
using Tests.ServerSide;

namespace Tests.Models;

/// <summary>What the sample server says in one reply must hold in the others.</summary>
[Collection("game")]
public class SamplePlayerTests
{
    readonly List<string> faults = [];

    void Check(bool holds, string what)
    {
        if (!holds) faults.Add(what);
    }

    [Fact]
    public async Task RepliesAgreeWithEachOther()
    {
        await using var server = new TestServer();
        await server.Login();
        async Task<JsonObject> Ask(string call, string arguments = "[]") => Raw.Value((await server.Call(call, arguments)).ToJsonString());

        var start = await Ask("General.app_init");
        var master = start["body"];
        var main = new UserMainCard(start["user"]["main_card"].dictionary);
        var cards = new CardBoxAll((await Ask("CardBox.get_all"))["body"].dictionary).GetCardAll();
        CheckCards(cards, master);
        Check(cards.Count(card => card.mainCard) == 1 && cards.Find(card => card.mainCard) is { } hero
            && (hero.cardSeqId, hero.cardId, hero.rarity, hero.jobRank) == (main.mainCardSeqId, main.mainCardId, main.mainCardRarity, main.jobRank), "main card");

        foreach (var deck in (await Ask("Deck.get_all"))["body"].collection) CheckDeck(deck.dictionary, cards);

        HashSet<long> items = [];
        foreach (var box in new[] { "material", "supply", "furniture", "booster" })
            items.UnionWith((await Ask($"ItemBox.get_{box}_items_all", "[false]"))["body"]["list"].collection.Select(item => new ItemBox(item.dictionary).itemId));
        foreach (var quest in (await Ask("Quest.all_quests"))["body"].dictionary.Values.SelectMany(quests => quests.collection ?? [])) CheckQuest(new(quest.dictionary), items);

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    void CheckCards(List<Card> cards, JsonObject master)
    {
        HashSet<(long, long)> jobs = [.. Rows<Job>("jobs").Select(job => (job.jobId, job.jobRank))];
        HashSet<long> special = [.. Rows<SpecialSkill>("special_skills").Select(skill => (long)skill.specialSkillId)];
        HashSet<long> ranges = [.. Rows<ActiveSkillsRange>("active_skills_range").Select(row => (long)row.activeSkillRangeType)];
        HashSet<long> attacks = [.. Rows<ActiveSkillAttackType>("active_skill_attack_type").Select(row => (long)row.activeSkillAttackType)];
        HashSet<long> distances = [.. Rows<ActiveSkillDistance>("active_skill_distance_type").Select(row => (long)row.activeSkillDistanceType)];
        HashSet<long> conditions = [.. Rows<ActiveSkillCondition>("active_skill_condition").Select(row => (long)row.activeSkillConditionType)];
        HashSet<long> passives = [.. Rows<PassiveSkillConditionsType>("passive_skill_conditions_type").Select(row => (long)row.passiveSkillConditionsType)];
        List<T> Rows<T>(string key) => ModelHelper.GetList<T>(master[key].collection);

        Check(cards.Count >= 12 && cards.DistinctBy(card => card.cardSeqId).Count() == cards.Count, "a dozen heroes and more, each with its own sequence id");
        foreach (var card in cards)
        {
            var id = card.cardId.ToString();
            var who = $"card {card.cardSeqId} ({id})";
            Check(id.Length == 8 && id[..3] == $"{card.jobId}" && id[3] - '0' == card.generation && id[4] - '0' == card.rarity, $"{who}: job, generation and rarity");
            Check(jobs.Contains((card.jobId, card.jobRank)) && (card.jobRank == 3 || jobs.Contains((card.jobId, card.jobRank + 1))), $"{who}: job rows");
            Check(card.maxLaw > 0 && card.maxChaos > 0 && card.soul > 0 && card.startExp <= card.exp && (card.exp < card.nextExp || card.isLvMax), $"{who}: gauges");
            Check(special.Contains(card.specialSkillId), $"{who}: special skill {card.specialSkillId}");
            foreach (var skill in card.skillList)
                Check(skill.active is { } active
                    ? ranges.Contains(active.rangeType) && attacks.Contains(active.attackType) && distances.Contains(active.distanceType) && conditions.Contains(active.activeSkillConditionType)
                    : skill.passive != null && passives.Contains(skill.passive.passiveSkillConditionType), $"{who}: skill {skill.skillSeqId}");
            var worn = card.equipmentList ?? [];
            Check(worn.DistinctBy(piece => piece.partSlot).Count() == worn.Count, $"{who}: one piece for each slot");
            foreach (var piece in worn)
                Check(piece.cardSeqId == card.cardSeqId && piece.partType == Math.Min(piece.partSlot, 2) && (piece.job_id == 0 || piece.job_id == card.jobId)
                    && piece.runeList.Count <= piece.slotCount, $"{who}: equipment {piece.equipmentSeqId}");
        }
    }

    void CheckDeck(JsonDictionary raw, List<Card> cards)
    {
        var index = raw.GetValue("deck_index", -1);
        var members = raw["cards"].collection.Select(member => cards.Find(card => card.cardSeqId == member.dictionary.GetValue("card_seq_id", 0))).ToList();
        Check(members.Count <= 5 && members.TrueForAll(card => card?.cardType == 0 && card.deckIndex == index && card.location == 1), $"deck {index}: members");
        Check(members.Count == 0 || members.Count(card => card?.leader == true) == 1, $"deck {index}: one leader");
        Check(members.DistinctBy(card => card?.slot).Count() == members.Count, $"deck {index}: slots");
    }

    void CheckQuest(QuestStage quest, HashSet<long> items)
    {
        // Marks are earned from the first to the last.
        var points = quest.rankPrize.Select(prize => prize.point).ToList();
        Check(points.Order().SequenceEqual(points) && points.TrueForAll(point => point <= quest.targets.Count), $"quest {quest.questId}: rank prizes at {string.Join(',', points)}");
        var given = quest.rankPrize.Where(prize => prize.prizeType == QuestStage.Constants.TypePrizeItem).Select(prize => prize.itemId).Concat(quest.rareDrops.Select(drop => drop.itemId));
        Check(given.All(id => items.Contains(long.Parse(id))), $"quest {quest.questId}: items {string.Join(',', given)}");
    }
}
