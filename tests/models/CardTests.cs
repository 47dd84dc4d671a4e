using Tarnesk;
using Tarnesk.Models;

namespace Tests.Models;

public class CardTests
{
    [Fact]
    public void APatchKeepsWhatItDoesNotName()
    {
        var card = new Card(Raw.Object("""
            {"card_seq_id":9,"card_name":"x","deck_index":2,"bg_type":3,"gender":1,"sale_lapis_lazuli":4,"equipments":[{}],"skills":[{}],"special_effects":[{}]}
            """));
        card.UpdateOnly(Raw.Object("""{"card_seq_id":9,"level":7}"""));
        Assert.Equal((7, "x", 2, 1, 4), (card.level, card.cardName, card.deckIndex, card.gender, card.saleLapisLazuli.Num));
        Assert.Equal((1, 1), (card.skillList.Count, card.specialEffects.Count));
        // These live only as long as each reply names them.
        Assert.Equal((0, null), (card.bgType, card.equipmentList));
        Assert.Empty(card.specialEquipmentEffects);

        card.Update(Raw.Object("""{"card_seq_id":9}"""));
        Assert.Equal((0, "", 1), (card.level, card.cardName, card.skillList.Count));
    }

    [Fact]
    public void ACloneSharesListsButNoMarks()
    {
        var card = new Card(Raw.Object("""{"level":7,"skills":[{}],"sale_lapis_lazuli":4}""")) { isSelect = true, index = 3, isInactive = false };
        var clone = card.Clone();
        clone.level = 1;
        clone.saleLapisLazuli.Num = 1;
        Assert.Equal((7, 4), (card.level, card.saleLapisLazuli.Num));
        Assert.Same(card.skillList, clone.skillList);
        Assert.Equal((false, 0, true), (clone.isSelect, clone.index, clone.isInactive));
    }

    [Theory]
    [InlineData("""{"law":5,"max_law":5,"chaos":1,"max_chaos":5,"job_rank":1}""", true)]
    [InlineData("""{"law":5,"max_law":5,"chaos":1,"max_chaos":5,"job_rank":2}""", false)]
    [InlineData("""{"law":5,"max_law":5,"chaos":1,"max_chaos":5,"job_rank":1,"card_type":8}""", false)]
    [InlineData("""{"law":4,"max_law":5,"chaos":4,"max_chaos":5,"job_rank":1}""", false)]
    public void AFullGaugeOpensTheJobChange(string json, bool shown) => Assert.Equal(shown, new Card(Raw.Object(json)).CheckShowJobEffect());

    [Fact]
    public void EquipmentEffectsAreFoundByQuest()
    {
        var card = new Card(Raw.Object("""{"special_equipment_effects":[{"equipment_id":1,"quest_ids":["7",8,"7"]},{"equipment_id":2,"quest_ids":[9]}]}"""));
        Assert.Equal([1, 1], card.GetSpecialEquipmentEffect("7").Select(effect => effect.equipmentId));
        Assert.True(card.CheckSpecialEquipmentEffect("9"));
        Assert.False(card.CheckSpecialEquipmentEffect("1"));
    }

    [Theory]
    [InlineData("""{"slot_count":0,"runes":[]}""", false)]
    [InlineData("""{"slot_count":2,"runes":[{}]}""", true)]
    [InlineData("""{"slot_count":2,"runes":[{},{}]}""", false)]
    public void ARuneNeedsAFreeSlot(string json, bool free) => Assert.Equal(free, new Equipments(Raw.Object(json)).IsCanSetRune());

    [Fact]
    public void TheBoxKeepsItsOrderAndKnowsItsCards()
    {
        var box = new CardBox(Raw.Value("""
            [{"card_seq_id":5},{"card_seq_id":3},{"card_seq_id":4,"card_type":8},{"card_seq_id":6,"card_type":2},{"card_seq_id":5,"level":9}]
            """));
        Assert.Equal([5, 3], box.CardList.Select(card => card.cardSeqId));
        Assert.Equal(0, box.CardList[0].level);
        Assert.Equal([4L], box.CrowTable.Keys);

        Card crow = new() { cardSeqId = 8, cardType = 8 }, unknown = new() { cardSeqId = 99 };
        Assert.Equal((true, false, false), (box.Insert(crow), box.Insert(crow), box.Insert(new() { cardType = 9 })));
        Assert.Equal((true, false, false), (box.Update(new() { cardSeqId = 3, level = 2 }), box.Update(unknown), box.Update(null!)));
        Assert.Equal(2, box.CardTable[3].level);
        Assert.Equal((true, false), (box.Delete(new() { cardSeqId = 8 }), box.Delete(unknown)));
        Assert.Same(box.CrowTable, new CardBox([crow], box.CrowTable).CrowTable);
    }
}
