using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class SortFilterTests
{
    static List<Card> Cards(params string[] raw) => [.. raw.Select(text => new Card(Json.Deserialize(text)!.dictionary!))];
    static string Ids(IEnumerable<Card> cards) => string.Join(' ', cards.Select(card => card.cardSeqId));

    [Theory]
    // Equal levels keep their order both ways.
    [InlineData(SortCard.eConditionType.TypeLevel, "1 2 3", "1 2 3")]
    // By the greatest life, whatever is left of it; the two souls are named the wrong way round.
    [InlineData(SortCard.eConditionType.TypeHp, "2 3 1", "1 3 2"), InlineData(SortCard.eConditionType.TypeMaxSoul, "3 1 2", "2 1 3"), InlineData(SortCard.eConditionType.TypeSoul, "2 1 3", "3 1 2")]
    // Who is in no deck comes last.
    [InlineData(SortCard.eConditionType.TypeDeck, "2 1 3", "3 1 2")]
    // The ids go up within a rarity, even when the rarities go down.
    [InlineData(SortCard.eConditionType.TypeRarity, "3 2 1", "2 1 3")]
    public void HeroesAreSorted(SortCard.eConditionType condition, string up, string down)
    {
        var cards = Cards(
            """{"card_seq_id":1,"card_id":10120001,"rarity":5,"level":7,"hp":1,"max_hp":30,"soul":2,"max_soul":5,"deck_index":2}""",
            """{"card_seq_id":2,"card_id":10110001,"rarity":5,"level":7,"hp":9,"max_hp":10,"soul":3,"max_soul":4,"deck_index":0}""",
            """{"card_seq_id":3,"card_id":10130001,"rarity":3,"level":7,"hp":5,"max_hp":20,"soul":1,"max_soul":6}""");
        Assert.Equal((up, down), (Ids(SortCard.GetCardSortList(cards, condition, 0)), Ids(SortCard.GetCardSortList(cards, condition, SortCard.eOrderType.TypeDescending))));
        Assert.Equal("1 2 3", Ids(cards));
    }

    [Theory]
    [InlineData(FilterCard.eFilterType.TypeNone, "1 2 3 4"), InlineData((FilterCard.eFilterType)29, "1 2 3 4")]
    [InlineData(FilterCard.eFilterType.TypeFormation, "1 2"), InlineData(FilterCard.eFilterType.TypeAssignment, "1"), InlineData(FilterCard.eFilterType.TypeNoAppoint, "2 3 4")]
    [InlineData(FilterCard.eFilterType.TypeNoSoul, "4"), InlineData(FilterCard.eFilterType.TypeJobSenior, "3"), InlineData(FilterCard.eFilterType.TypeEquipmnets, "2")]
    [InlineData(FilterCard.eFilterType.Job_103, "2 3"), InlineData(FilterCard.eFilterType.Acquired, "4")]
    public void HeroesAreFiltered(FilterCard.eFilterType filter, string kept) => Assert.Equal(kept, Ids(FilterCard.GetFilterCard(Cards(
        """{"card_seq_id":1,"soul":5,"job_rank":1}""",
        """{"card_seq_id":2,"soul":5,"location":1,"job_rank":1,"job_id":103,"equipments":[]}""",
        """{"card_seq_id":3,"soul":5,"location":6,"job_rank":3,"card_id":10311001}""",
        """{"card_seq_id":4,"soul":0,"job_rank":4,"acquired":1}"""), filter)));

    [Fact]
    public void EveryCatalogueHasANameAndARowForEachOfItsValues()
    {
        Assert.Equal(Names<SortCard.eConditionType>(), SortCard.NameList.Length);
        Assert.Equal(Names<FilterCard.eFilterType>(), FilterCard.NameList.Length);
        Assert.Equal(Names<SortEquipments.eConditionType>(), SortEquipments.NameList.Length);
        Assert.Equal(Names<FilterEquipment.eFilterType>(), FilterEquipment.NameList.Length);
        Assert.Equal(Names<SortSmithyEquipments.eConditionType>(), SortSmithyEquipments.NameList.Length);
        Assert.Equal(Names<FilterSmithyEquipment.eFilterType>(), FilterSmithyEquipment.NameList.Length);
        Assert.Equal(Names<SortItem.eConditionType>(), SortItem.NameList.Length);
        Assert.Equal(Names<FilterItem.eFilterType>(), FilterItem.NameList.Length);
        Assert.Equal(Names<FilterStrategy.eFilterType>(), FilterStrategy.NameList.Length);
        Assert.Equal(Names<FilterExpedition.eFilterType>(), FilterExpedition.NameList.Length);

        static int Names<T>() where T : struct, Enum => Enum.GetValues<T>().Length;
    }

    [Fact]
    public void EquipmentOfOneJobBeginsWithThePlainThingsBothWays()
    {
        List<Equipments> items = [.. new[] { (1, 5), (2, 3), (1, 3), (0, 1) }.Select((item, index) =>
            new Equipments(Json.Deserialize($$"""{"equipment_seq_id":{{index + 1}},"job_id":{{item.Item1}},"rarity":{{item.Item2}}}""")!.dictionary!))];
        Assert.Equal(("4 3 1 2", "2 3 1 4"), (Sorted(0), Sorted(SortEquipments.eOrderType.TypeDescending)));

        string Sorted(SortEquipments.eOrderType order) =>
            string.Join(' ', SortEquipments.GetEquipmentSortList(items, SortEquipments.eConditionType.TypeBase, order).Select(item => item.equipmentSeqId));
    }

    [Theory]
    [InlineData(SortSmithyEquipments.eConditionType.TypeBase, "2 1 4 3", "3 4 2 1")]
    // Fire, wind, dark; the weapon without an element is not lost.
    [InlineData(SortSmithyEquipments.eConditionType.TypeAttribute, "1 3 2 4", "2 3 1 4")]
    public void TheSmithySortsItsEquipment(SortSmithyEquipments.eConditionType condition, string up, string down)
    {
        List<EquipmentForRune> items = [.. new[]
        {
            """{"equipment_seq_id":1,"equipment_id":1,"equipment_level":1,"attack_fire":5,"defense_water":9}""",
            """{"equipment_seq_id":2,"equipment_id":1,"equipment_level":4,"attack_dark":3}""",
            """{"equipment_seq_id":3,"equipment_id":3,"defense_wind":7,"attack_dark":9}""",
            """{"equipment_seq_id":4,"equipment_id":2,"attack_fire":-2}""",
        }.Select(raw => new EquipmentForRune(Json.Deserialize(raw)!.dictionary!))];
        Assert.Equal((up, down), (Sorted(0), Sorted(SortSmithyEquipments.eOrderType.TypeDescending)));

        string Sorted(SortSmithyEquipments.eOrderType order) =>
            string.Join(' ', SortSmithyEquipments.GetEquipmentSortList(items, condition, order).Select(item => item.equipmentSeqId));
    }

    [Theory]
    [InlineData(FilterSmithyEquipment.eFilterType.TypeKarada, "1"), InlineData(FilterSmithyEquipment.eFilterType.TypeMokugo, "2"), InlineData(FilterSmithyEquipment.eFilterType.Other, "3")]
    public void EquipmentIsFoundByItsRunes(FilterSmithyEquipment.eFilterType filter, string kept)
    {
        List<EquipmentForRune> items = [.. new[] { "1001,2001", "2006", "0,4711", "0" }.Select((runes, index) => new EquipmentForRune(Json.Deserialize(
            $$"""{"equipment_seq_id":{{index + 1}},"runes":[{{string.Join(',', runes.Split(',').Select(id => $$"""{"rune_id":"{{id}}"}"""))}}]}""")!.dictionary!))];
        Assert.Equal(kept, string.Join(' ', FilterSmithyEquipment.GetFilterList(items, filter).Select(item => item.equipmentSeqId)));
    }

    [Fact]
    public void AWindowForOneListGivesBackWhatWasChosen()
    {
        using var stage = new Interface();
        (SortItem.eConditionType, SortItem.eOrderType) chosen = default;
        stage.Views.AddModalView(new SortItemView.Context { windowType = SortItemView.eWindowType.TypeMaterial, closeWindow = (condition, order) => chosen = (condition, order) });
        stage.Host.Step(3);
        var buttons = stage.Host.World.FindAll<SortItemButton>().ToList();
        Assert.Equal(3, buttons.Count);
        foreach (int i in new[] { 2, 1 }) stage.Host.Click(buttons[i].Object);
        Assert.Equal([true, false, true], buttons.Select(button => button.Object.GetBelow<Button>()!.Usable));
        stage.Host.Click("descendingButton");
        stage.Host.Click("okButton");
        Assert.Equal((SortItem.eConditionType.TypePrice, SortItem.eOrderType.TypeDescending), chosen);
        Assert.Null(stage.Views.GetView<SortItemView>());
    }

    [Fact]
    public void ThePlayerChoosesInTheDialogAndTheChoiceIsKept()
    {
        using var game = new Game();
        game.Enter();
        var thing = ViewService.Library.Build(nameof(SortFilterButton));
        thing.MoveTo(game.Play.Top!.Object);
        var bar = thing.Get<SortFilterButton>()!;
        int changes = 0;
        bar.SetupCard(SaveDataKeys.SelectFilterSortCardSale, () => changes++);
        Assert.Equal(("兵種", "昇順"), (bar.FilterText.Value, bar.OrderText.Value));

        game.Tap("orderButton");
        Open();
        Choose("稀少度");
        Choose("忍び");
        game.Tap("decideButton");
        Assert.Equal(("稀少度", 2, 27321), (bar.FilterText.Value, changes, (int)SaveDataService.Instance.GetValue(SaveDataKeys.SelectFilterSortCardSale)));

        Open();
        game.Tap("decideButton");
        Assert.Equal(2, changes);

        // A choice of another version of the game counts as none.
        SaveDataService.Instance.SetValue(SaveDataKeys.SelectFilterSortCardSale, 99999);
        bar.SetupCard(SaveDataKeys.SelectFilterSortCardSale, () => { });
        Assert.Equal(("入手した順", "昇順"), (bar.FilterText.Value, bar.OrderText.Value));

        void Open()
        {
            game.Host.Click(bar.Button.Object);
            game.Until(() => game.Shown == "SortFilterView" && game.Play.IsIdle, "the dialog");
        }

        void Choose(string name) => game.Host.Click(game.Play.Top!.Object.GetAllBelow<Toggle>().First(toggle => toggle.Object.GetBelow<Text>()!.Value == name).Object);
    }
}
