using Tarnesk.Models;

namespace Tests;

/// <summary>A screen that was covered shows what is true now.</summary>
[Collection("game")]
public class InFrontTests
{
    static Button Start(Game game) => game.Host.World.FindAll<DeckSelectSortieButton>().Single().Object.GetBelow<Button>()!;

    // Any window over the screen, in which something happens.
    static void Meanwhile(Game game, Action<Server.Player> happen)
    {
        ViewService.Instance.AddModalView(new InventoryView.Context());
        game.Until(() => game.Shown == nameof(InventoryView) && game.Play.IsIdle, "the bag");
        game.Server.Change(me => { happen(me); return 0; });
        game.Play.Ask(Tarnesk.Commands.Deck.GetSecretary());
        game.Play.Top!.RemoveSelf();
        game.Play.Rest(0.5);
    }

    static void Tire(Server.Player me, int soul)
    {
        var hero = me.Hero(me.Decks[0].Slots[2]);
        (hero.Soul, hero.TiredAt) = (soul, Server.Clock.Now);
        me.Changed(hero.Seq);
    }

    [Theory, InlineData("healed"), InlineData("rested")]
    public void ADeckSetsOutAsSoonAsItsTiredMemberCan(string how)
    {
        using var game = new Game();
        game.Server.Change(me => { Tire(me, 0); return 0; });
        game.Enter();
        game.Open("DeckSelectView");
        Assert.Equal((StrHelper.ConvertStr("300600"), false), (game.Text("warningText"), Start(game).Usable));
        if (how == "healed") Meanwhile(game, me => Tire(me, 3));
        else
        {
            game.Server.Clock.Advance(TimeSpan.FromMinutes(4));
            game.Play.Rest(62);
        }
        Assert.NotEqual(StrHelper.ConvertStr("300600"), game.Text("warningText"));
        Assert.True(Start(game).Usable);
    }

    [Fact]
    public void AHealedHeroCanBePickedInTheFormationAndTheOneWhoWasPickedStaysSo()
    {
        using var game = new Game();
        var free = game.Server.Change(me =>
        {
            var hero = me.Roster.Heroes.First(hero => !me.Decks.Exists(deck => deck.Slots.Contains(hero.Seq)));
            (hero.Soul, hero.TiredAt) = (0, Server.Clock.Now);
            me.Changed(hero.Seq);
            return hero.Seq;
        });
        game.Enter();
        game.Open("FormationView");
        FormationCard Cell() => game.Host.World.FindAll<FormationCard>().First(cell => cell.cardInfo?.cardSeqId == free);
        Assert.True(Cell().IsGrayOut);
        game.TapAt<FormationDeckCard>(place => place.Slot == 3);
        Meanwhile(game, me => { me.Hero(free).Soul = 3; me.Changed(free); });
        Assert.False(Cell().IsGrayOut);
        game.TapAt<FormationCard>(cell => cell.cardInfo?.cardSeqId == free);
        Assert.Equal(free, CacheDataService.Instance.decks[0].At(3).cardSeqId);
    }

    // Whether the screen has heard of it or not: nobody is thrown out.
    [Theory, InlineData(true), InlineData(false)]
    public void AnExpeditionThatCannotBePaidAnyMoreWaits(bool isHeard)
    {
        using var game = new Game();
        game.Enter();
        game.Open("DeckSelectExpeditionView");
        Assert.True(Start(game).Usable);
        if (isHeard) Meanwhile(game, me => me.Purse.Money = 1);
        else
        {
            game.Server.Change(me => me.Purse.Money = 1);
            game.Host.Click(Start(game).Object);
            game.Play.Rest(1);
        }
        Assert.Equal((nameof(DeckSelectExpeditionView), StrHelper.ConvertStr("300597"), false), (game.Shown, game.Text("warningText"), Start(game).Usable));
    }

    [Fact]
    public void TheTenthPieceOfKindlingCountsAtOnce()
    {
        using var game = new Game();
        game.Server.Change(me => me.Bag.Items[50044101] = 9);
        game.Enter();
        ViewService.Instance.ChangeView(new GachaSelectGenerationContinuityView.Context { generation = 2, gachaType = 1 });
        game.Until(() => game.Shown == nameof(GachaSelectGenerationContinuityView) && game.Play.IsIdle, "the altar");
        Button Check() => game.Host.World.FindAll<GachaEtcItemFrame>().Single().Object.Find("checkButton")!.Get<Button>()!;
        Assert.False(Check().Usable);
        Meanwhile(game, me => (me.Bag.Items[50044101], me.Purse.Money) = (10, 1));
        Assert.True(Check().Usable);
    }

    [Fact]
    public void TheNumberChosenInTheShopStaysAsFarAsItCanBePaid()
    {
        using var game = new Game();
        game.Enter();
        Destination.Of(HomeReport.Constants.TypeDestinationShopItem).Open();
        ShopBuyItemField? Row() => game.Host.World.FindAll<ShopBuyItemField>().FirstOrDefault(row => row.Good is { Currency: not null, IsSet: false, Most: > 4 });
        game.Until(() => game.Play.IsIdle && Row() != null, "the goods");
        var row = Row()!;
        var number = row.Object.GetBelow<VostDropDown>()!;
        number.Value = 3;
        Meanwhile(game, me => me.Purse.Magic++);
        Assert.Equal(3, number.Value);
        // Another thing in the same place begins with one.
        row.Setup(game.Host.World.FindAll<ShopBuyItemField>().First(other => other != row && other.Good is { IsSet: false }).Good);
        Assert.Equal(0, number.Value);
    }

    [Fact]
    public void WhoLooksAtFriendsWithoutStoriesStaysWithThem()
    {
        using var game = new Game();
        game.Enter();
        game.Open("CardLoveDetailView");
        game.Tap("checkButton");
        game.Tap("characterPagerRight");
        var shown = game.Text("characterCountText");
        Meanwhile(game, me => me.Purse.Money++);
        Assert.Equal(("英傑 2 / 5", "英傑 2 / 5"), (shown, game.Text("characterCountText")));
    }

    static readonly string[] screens =
    [
        "HomeView", "AllUnitView", "AllUnitInfoView", "CardSaleBulkView", "SynthesisView", "ClassUpView", "CardLoveView", "CardLoveDetailView", "CardGiftSelectCardView", "CardGiftSelectGiftView",
        "FormationView", "DeckSelectView", "BattleTowerSelectCardView", "BattleTowerFormationView", "GachaSelectGenerationContinuityView", "SmithyDevisePopUp", "FacilityAssignWindow", "HistoryView",
    ];

    // Whatever a letter, the bag or the shop brings, those below show it as if they had only been opened now.
    [Fact]
    public void EveryScreenBelowAMenuKeepsUp()
    {
        using var game = new Game();
        game.Enter();
        foreach (var screen in screens)
        {
            Open();
            Meanwhile(game, Bring);
            var kept = Told();
            Open();
            Assert.Equal((screen, Told()), (screen, kept));

            void Open()
            {
                ViewService.Instance.ChangeView("HomeView");
                game.Play.Rest(0.5);
                game.Open(screen);
                game.Play.Rest(0.5);
            }
        }

        // Clocks go on, and what there is to say of a hero comes in turn.
        string Told() => string.Join("\n", game.Play.Top!.Object.GetAllBelow<Text>()
            .Where(text => !text.Value.Contains(':') && text.Object.GetAbove<CardLocationEffect>() == null && text.Object.GetAbove<HomeCharaSay>() == null).Select(text => $"{text.Object.Name} {text.Value}"));
    }

    static void Bring(Server.Player me)
    {
        me.Purse.Money += 1000;
        me.Profile.Nickname += "ん";
        foreach (var item in me.World.Items.Keys.Where(item => me.Bag.Count(item) > 0)) me.Bag.Items[item]++;
        me.Give(me.Roster.Heroes[^1].Id);
        me.GiveCrow(1);
        foreach (var hero in me.Roster.Heroes)
        {
            hero.Exp = Server.Growth.Start(hero.Level + 1);
            me.Changed(hero.Seq);
        }
        // The navigator speaks of it first.
        me.Of<Server.Town>().Of("strategy").ReadyAt = Server.ReadyAt.In(0);
    }
}
