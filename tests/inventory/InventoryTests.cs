using Server;

namespace Tests;

[Collection("game")]
public class InventoryTests
{
    static Game Open(InventoryTabType tab, Action<Server.Player>? prepare = null)
    {
        var game = new Game();
        game.Enter();
        if (prepare != null) game.Server.Change(me => { prepare(me); return 0; });
        ViewService.Instance.AddModalView(new InventoryView.Context { tab = (int)tab });
        game.Until(() => Icons(game).Any() && game.Play.IsIdle, "the things");
        return game;
    }

    static IEnumerable<ItemIconSmall> Icons(Game game) => game.Host.World.FindAll<ItemIconSmall>().Where(icon => icon.Item != null);
    static void Choose(Game game, Func<ItemIconSmall, bool> which) { game.Host.Click(Icons(game).First(which).Object); game.Host.Step(); }
    static void Tap(Game game, string name)
    {
        game.Until(() => game.Play.IsIdle, "rest");
        game.Host.Click(game.Play.Top!.Object.Find(name)!);
        game.Play.Rest(0.5);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void SevenStonesAreSoldForWhatWasPromised(bool isAnswerLost)
    {
        using var game = Open(InventoryTabType.Material, me => { me.Bag.Items.Clear(); me.Bag.Items[10010001] = 9; me.Purse.Money = 100; });
        Choose(game, _ => true);
        long price = Icons(game).First().Item.itembox.price;
        Tap(game, "deedButton");
        var stepper = game.Play.Top!.Object.GetBelow<NumberStepper>()!;
        stepper.SetValue(7);
        if (isAnswerLost) game.Server.Trouble.Next("_c=ItemBox.sale", Fault.Cut, 4);
        Tap(game, "okButton");
        game.Until(() => game.Shown == nameof(InventoryView) && Icons(game).First().Item.itembox.quantity == 2, "two that are left");
        Assert.Equal((2, 100 + 7 * price), game.Server.Change(me => (me.Bag.Count(10010001), me.Purse.Money)));
        // It is still chosen, and the next one can be sold at once.
        Assert.True(Icons(game).First().Item.IsSelected);
        Assert.Equal($"{100 + 7 * price}", game.Text("moneyText"));
    }

    [Fact]
    public void AllSpareArmsAreSoldButNoneThatIsWorn()
    {
        using var game = Open(InventoryTabType.Weapon);
        var (worn, spare) = game.Server.Change(me => (me.Roster.Pieces.Count(piece => piece.Wearer != 0), me.Roster.Pieces.Count(piece => piece.Wearer == 0 && me.World.Equipment[piece.Id].Part == 0)));
        Assert.True(spare > 0);
        Choose(game, icon => icon.Item.equipment.cardSeqId != 0);
        Assert.False(game.Play.Top!.Object.Find("deedButton")!.Get<Button>()!.Usable);
        Tap(game, "selectAllButton");
        long money = UserService.Instance.resource.money, sum = Icons(game).Where(icon => icon.Item.IsSelected).Sum(icon => icon.Item.equipment.price);
        Tap(game, "deedButton");
        Assert.Equal($"{spare}", game.Text("allCount"));
        long promised = long.Parse(game.Text("price"));
        Tap(game, "saleButton");
        game.Until(() => game.Shown == nameof(InventoryView) && game.Play.IsIdle, "the rest");
        Assert.Equal(money + promised, UserService.Instance.resource.money);
        Assert.Equal((worn, 0), game.Server.Change(me => (me.Roster.Pieces.Count(piece => piece.Wearer != 0), me.Roster.Pieces.Count(piece => piece.Wearer == 0 && me.World.Equipment[piece.Id].Part == 0))));
    }

    [Fact]
    public void WhatIsUsedIsGoneTellsTheScreensBelowAndTheTabIsRemembered()
    {
        using var game = Open(InventoryTabType.Booster, me => { me.Bag.Items.Clear(); me.Bag.Items[50010001] = 1; me.Bag.Items[32010001] = 1; });
        var told = new List<string>();
        HeaderService.Instance.OnUseItemCloseEvent += json => told.Add((string)json["item_id"]);
        Choose(game, _ => true);
        Tap(game, "deedButton");
        Tap(game, "okButton");
        game.Until(() => game.Shown == nameof(InventoryView) && game.Play.IsIdle, "the lamp");
        Assert.Equal(["50010001"], told);
        Assert.Empty(Icons(game));
        Assert.NotNull(UserService.Instance.status.GetEffectSubCategory(5001));

        // The message lies over the tabs until it is touched.
        game.Host.Click(game.Host.World.FindAll<TipsBar>().Single().Object);
        Tap(game, "Supply");
        game.Until(() => Icons(game).Any() && game.Play.IsIdle, "the scroll");
        Choose(game, _ => true);
        Tap(game, "deedButton");
        Tap(game, "okButton");
        game.Until(() => game.Shown == nameof(InventoryView) && game.Play.IsIdle, "the background");
        // It can be hung again.
        Assert.Single(Icons(game));
        Tap(game, "closeButton");
        ViewService.Instance.AddModalView(new InventoryView.Context());
        game.Until(() => game.Shown == nameof(InventoryView) && game.Play.IsIdle && Icons(game).Any(), "the same tab");
        Assert.Equal(32010001, Icons(game).Single().Item.itembox.itemId);
    }

    [Fact]
    public void WhatCameLastCanStandFirst()
    {
        using var game = new Game();
        game.Server.Change(me => me.Bag.Items = []);
        foreach (int item in new[] { 17010001, 10010001, 16010001 })
        {
            game.Server.Clock.Advance(TimeSpan.FromMinutes(1));
            game.Server.Change(me => { me.Receive(item); return 0; });
        }
        game.Enter();
        SaveDataService.Instance.SetValue(SaveDataKeys.SelectFilterSortInventoryMaterial, (int)SortItem.eOrderType.TypeDescending);
        ViewService.Instance.AddModalView(new InventoryView.Context { tab = (int)InventoryTabType.Material });
        game.Until(() => Icons(game).Any() && game.Play.IsIdle, "the things");
        Assert.Equal([16010001, 10010001, 17010001], Icons(game).Select(icon => icon.Item.itembox.itemId));
    }

    // From the menu over another screen.
    static void Use(Game game, string tab, long item)
    {
        ViewService.Instance.AddModalView(new InventoryView.Context { tab = (int)Enum.Parse<InventoryTabType>(tab) });
        game.Until(() => game.Shown == nameof(InventoryView) && Icons(game).Any() && game.Play.IsIdle, "the bag");
        Choose(game, icon => icon.Item.itembox.itemId == item);
        Tap(game, "deedButton");
    }

    [Fact]
    public void ABackgroundHungFromTheMenuIsThereWhenItCloses()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Bag.Items[32010001] = 1);
        string Shown() => BackGroundService.Instance.Object.GetAllBelow<Image>().First(image => image.Sprite != null).Sprite!.Name;
        var before = Shown();
        ViewService.Instance.AddModalView(new SuperMenuView.Context());
        game.Until(() => game.Shown == nameof(SuperMenuView) && game.Play.IsIdle, "the menu");
        Use(game, "Supply", 32010001);
        Tap(game, "okButton");
        game.Until(() => game.Shown == nameof(InventoryView) && game.Play.IsIdle, "the bag");
        Tap(game, "closeButton");
        Tap(game, "closeButton");
        Assert.Equal(nameof(HomeView), game.Shown);
        Assert.NotEqual(before, Shown());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void ALampLitFromTheBagBurnsAtTheAltarBelow(bool isAnswerLost)
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Bag.Items[50010001] = 1);
        ViewService.Instance.ChangeView(new GachaSelectGenerationContinuityView.Context { generation = 1 });
        game.Until(() => game.Shown == nameof(GachaSelectGenerationContinuityView) && game.Play.IsIdle, "the altar");
        var altar = game.Play.Top!.Object.GetBelow<GachaTopFrame>()!;
        Assert.Null(altar.GetBoosterItem());
        Use(game, "Booster", 50010001);
        if (isAnswerLost) game.Server.Trouble.Next("_c=ItemBox.use", Fault.Cut, 4);
        Tap(game, "okButton");
        game.Until(() => game.Shown == nameof(InventoryView) && game.Play.IsIdle && altar.GetBoosterItem() != null, "the lamp");
        Assert.Equal(50010001, altar.GetBoosterItem().itemId);
    }

    [Fact]
    public void TheSmithyKnowsOfIncenseWhoseAnswerWasLost()
    {
        using var game = new Game();
        game.Enter();
        game.Open("SmithyDevisePopUp");
        game.TapOnTop("itemButton", 1);
        game.Until(() => game.Shown == nameof(EasyInventoryView) && Icons(game).Any() && game.Play.IsIdle, "the choice");
        int incense = (int)Icons(game).First().Item.itembox.itemId;
        game.Server.Trouble.Next("_c=ItemBox.use", Fault.Cut, 4);
        game.TapOnTop("useButton");
        game.Until(() => game.Shown == "SmithyDevisePopUp" && game.Play.IsIdle, "the smithy");
        Assert.True(UserService.Instance.status.HasEffect(incense));
        // While the line is down, nothing is known, and the game goes on.
        game.TapOnTop("itemButton", 1);
        game.Until(() => game.Shown == nameof(EasyInventoryView) && Icons(game).Any() && game.Play.IsIdle, "the choice");
        game.Host.Click(Icons(game).First(icon => icon.Item.itembox.canUse).Object);
        game.Server.Trouble.Next("_c=ItemBox.", Fault.Cut, 8);
        game.TapOnTop("useButton");
        game.Until(() => game.Shown == "SmithyDevisePopUp" && game.Play.IsIdle, "the smithy");
    }

    [Fact]
    public void AKeyFromTheBagOpensAPartOnTheMapBelow()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Bag.Items[38030001] = 2);
        ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { tabId = 2 } });
        game.Until(() => game.Shown == nameof(QuestView) && game.Play.IsIdle, "the map");
        int Parts() => game.Host.World.FindAll<FestivalPartButton>().Count();
        int before = Parts();
        Use(game, "Supply", 38030001);
        Tap(game, "useButton");
        Assert.Equal(nameof(QuestOpenView), game.Shown);
        Tap(game, "closeButton");
        game.Until(() => game.Shown == nameof(InventoryView) && game.Play.IsIdle, "the bag again");
        // The second one says that it is open, and stays.
        Tap(game, "deedButton");
        Tap(game, "useButton");
        Assert.Equal(nameof(QuestOpenAlreadyView), game.Shown);
        Tap(game, "closeButton");
        Tap(game, "closeButton");
        Assert.Equal((nameof(QuestView), 1), (game.Shown, game.Server.Change(me => me.Bag.Count(38030001))));
        Assert.Equal(before + 1, Parts());
    }

    // The balm gives back one soul to everybody, the elixir all of them.
    [Theory]
    [InlineData(38020001, 3, 0)]
    [InlineData(38020001, 1, 2)]
    [InlineData(38020002, 1, 1)]
    public void OfAMedicineOnlyAsManyAreUsedAsHelp(int medicine, int soul, int used)
    {
        using var game = Open(InventoryTabType.Supply, me => { me.Bag.Items.Clear(); me.Bag.Items[medicine] = 5; foreach (var hero in me.Roster.Heroes) (hero.Soul, hero.TiredAt) = (soul, Server.Clock.Now); });
        Choose(game, _ => true);
        Assert.Equal(used > 0, game.Play.Top!.Object.Find("deedButton")!.Get<Button>()!.Usable);
        if (used == 0) return;
        Tap(game, "deedButton");
        game.Play.Top!.Object.GetBelow<NumberStepper>()!.SetValue(5);
        Tap(game, "okButton");
        // The next time everybody is well.
        foreach (int left in new[] { 5 - used, 5 - used })
        {
            Tap(game, "okButton");
            game.Until(() => game.Shown == nameof(InventoryView) && game.Play.IsIdle, "the bag");
            Assert.Equal((Server.Owned.MaxSoul, left), game.Server.Change(me => (me.Roster.Heroes[0].Soul, me.Bag.Count(medicine))));
            ViewService.Instance.AddModalView(new UseSuppliesConfirmView.Context { item = Icons(game).First().Item, quantity = 1 });
        }
    }
}
