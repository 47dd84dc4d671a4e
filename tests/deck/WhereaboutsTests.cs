using Server;
using Tarnesk.Commands;
using Card = Tarnesk.Models.Card;

namespace Tests;

/// <summary>What the client lets a player do with a hero, the server allows, whatever else he is busy with.</summary>
[Collection("game")]
public class WhereaboutsTests
{
    const int FreeDeck = 2, HomeSlot = 5, Others = 15;

    static readonly Dictionary<string, Action<Player, long>> places = new()
    {
        ["at home"] = (_, _) => { },
        ["spent"] = (me, seq) => me.Hero(seq).Soul = 0,
        ["in the smithy"] = (me, seq) => me.Of<Town>().Of("smithy").Workers.Add(seq),
        ["in the garden"] = (me, seq) => me.Of<Town>().Of("garden").Workers.Add(seq),
        ["on guard"] = (me, seq) => (me.Of<Town>().Of("garden").Guards, me.Of<Town>().Of("garden").GuardedUntil) = ([seq], ReadyAt.In(3600)),
        ["in bed"] = (me, seq) => (me.Hero(seq).Soul, me.Of<Town>().Wards[0].Heroes, me.Of<Town>().Wards[0].ReadyAt) = (1, [seq, 0], ReadyAt.In(3600)),
        ["in the tower"] = (me, seq) =>
        {
            var climb = me.Of<Server.Climb>();
            (climb.Day, climb.Crew, climb.Chosen) = (Server.Clock.Today, new() { [seq] = 1 }, true);
        },
        ["travelling"] = (me, seq) => me.Of<Town>().Travels.AddRange(me.Decks.Index().Where(deck => deck.Item.Slots.Contains(seq)).Select(deck => new Town.Travel { Id = 4, Deck = deck.Index, BackAt = ReadyAt.In(3600) })),
    };

    // What is tried, whether a screen offers it for the hero, and the call that follows.
    static readonly (string Name, Func<Card, bool> IsOffered, Func<Card, long, RpcCommand> Call)[] tries =
    [
        ("join a deck", hero => hero.deckIndex < 0 && hero.May(Duty.Fight), (hero, _) => Deck.SetSlot(FreeDeck, 0, hero.cardSeqId)),
        ("change the deck", hero => hero.deckIndex >= 0 && !IsOnTheRoad(hero), (hero, _) => Deck.MoveBetweenDecks((int)hero.deckIndex, (int)hero.slot, FreeDeck, 0)),
        ("change the place", hero => hero.deckIndex >= 0 && !IsOnTheRoad(hero), (hero, _) => Deck.SetSlot((int)hero.deckIndex, 0, hero.cardSeqId)),
        ("leave the deck", hero => hero.deckIndex >= 0 && !IsOnTheRoad(hero), (hero, _) => Deck.UnsetSlot((int)hero.deckIndex, (int)hero.slot)),
        ("set out", hero => hero.deckIndex >= 0 && hero.May(Duty.Fight), (hero, _) => Expedition.Depart(1, (int)hero.deckIndex, 100)),
        ("fight", hero => hero.deckIndex >= 0 && hero.May(Duty.Fight), (hero, _) => Tarnesk.Commands.Quest.DebugEnter("10010103", (int)hero.deckIndex)),
        ("work", hero => hero.May(Duty.Work), (hero, _) => Facility.Assign("smithy", hero.cardSeqId, -1)),
        ("guard", hero => hero.May(Duty.Work), (hero, mate) => Facility.StartGuard("smithy", [hero.cardSeqId, mate])),
        ("rest", hero => hero.May(Duty.Rest), (hero, _) => Facility.StartSoulRecoveryMagic(2, $"{hero.cardSeqId}", "0", [], 0)),
        ("be sold", hero => hero.May(Duty.Leave), (hero, _) => CardBox.Sale([hero.cardSeqId])),
    ];

    static bool IsOnTheRoad(Card hero) => hero.location == Card.Constants.LocationTypeExpedition;

    [Fact]
    public void EveryPlaceAndEveryWish()
    {
        using var game = new Game();
        game.Enter();
        int offered = 0;
        foreach (var (place, go) in places)
            foreach (int deck in new[] { -1, 0, 1 })
                foreach (var (name, isOffered, call) in tries)
                {
                    var (raw, mate) = game.Server.Change(me =>
                    {
                        foreach (var other in me.Roster.Heroes.Skip(Others).ToList()) me.Part(other);
                        var town = me.Of<Town>();
                        town.Houses.Clear();
                        town.Pavilion.Clear();
                        town.Travels.Clear();
                        me.Of<Server.Climb>().Chosen = false;
                        Array.Clear(me.Decks[FreeDeck].Slots);
                        var (hero, mate) = (me.Give(10123001), me.Give(10123001));
                        if (deck >= 0) me.Decks[deck].Slots[HomeSlot] = hero.Seq;
                        go(me, hero.Seq);
                        return (Wire.Node(Cards.Card(me, hero)).ToJsonString(), mate.Seq);
                    });
                    var hero = new Card(Json.Deserialize(raw).dictionary);
                    if (!isOffered(hero)) continue;
                    offered++;
                    var reply = game.Play.Ask(call(hero, mate));
                    Assert.False(reply.IsPrimitive && !(bool)reply, $"{place}, of deck {deck}: {name}");
                }
        Assert.True(offered > 60, $"{offered}");
    }

    // Some members rest, work or have no soul left, one deck travels: two taps on whatever there is change the decks or don't, and that is all.
    [Theory, InlineData("FormationView"), InlineData("DeckSelectView")]
    public void AnyTwoPlacesCanBeTapped(string screen)
    {
        using var game = new Game();
        game.Server.Change(me =>
        {
            var free = me.Roster.Heroes.Where(hero => !me.Decks.Exists(deck => deck.Slots.Contains(hero.Seq))).ToList();
            me.Decks[2].Slots[0] = free[0].Seq;
            places["travelling"](me, free[0].Seq);
            places["in the smithy"](me, free[1].Seq);
            places["spent"](me, free[2].Seq);
            places["spent"](me, me.Decks[0].Slots[1]);
            (me.Of<Town>().Wards[0].Heroes, me.Of<Town>().Wards[0].ReadyAt) = ([me.Decks[0].Slots[2], me.Decks[1].Slots[2]], ReadyAt.In(30_000));
            return 0;
        });
        game.Enter();
        game.Open(screen);
        Random random = new(7);
        List<string> taps = [], refused = [];
        void Hear(string tip) { if (tip == StrHelper.ConvertStr("309600")) refused.Add(string.Join(" > ", taps.TakeLast(4))); }
        GlobalEvent.TipsEvent += Hear;
        for (int tap = 0; tap < 150; tap++)
        {
            // Heroes of the list, places, members in a row, and now and then another deck.
            var things = new[] { typeof(FormationCard), typeof(FormationDeckCard), typeof(DeckCard), typeof(DeckCardChangeField), typeof(DeckSelectUnitButton), typeof(DeckButton) }
                .Select(type => game.Play.Top!.Object.GetAllBelow<Component>().Where(thing => thing.GetType() == type && thing.Object.ActiveInTree).Take(type == typeof(DeckButton) ? 3 : 99).ToArray()).Where(same => same.Length > 0).ToArray();
            var kind = things[random.Next(things.Length)];
            var thing = kind[random.Next(kind.Length)];
            taps.Add($"{thing.GetType().Name} {thing.Object.Name}");
            game.Host.Click(thing.Object.GetBelow<Button>()?.Object ?? thing.Object);
            game.Play.Rest(0.2);
            Assert.True(game.Shown == screen, $"{game.Shown}: {string.Join(" > ", taps.TakeLast(6))}");
        }
        GlobalEvent.TipsEvent -= Hear;
        Assert.Empty(refused);
        Assert.Equal(game.Server.Change(me => string.Join('|', me.Decks.Select(deck => string.Join(' ', deck.Slots)))),
            string.Join('|', CacheDataService.Instance.decks.Select(deck => string.Join(' ', Enumerable.Range(0, 6).Select(slot => deck.At(slot)?.cardSeqId ?? 0)))));
    }

    [Fact]
    public void WhoWasCalledAwayMeanwhileIsNotSentToWork()
    {
        using var game = new Game();
        game.Enter();
        game.Open(nameof(FacilityAssignWindow));
        CardIcon1 Icon(long seq) => game.Host.World.FindAll<CardIcon1>().First(icon => icon.cardInfo?.cardSeqId == seq);
        long hero = game.Host.World.FindAll<CardIcon1>().First(icon => icon.cardInfo != null && !icon.IsGrayOut).cardInfo.cardSeqId;
        // On another device he goes to bed.
        game.Server.Change(me => { places["in bed"](me, hero); return 0; });
        game.Host.Click(Icon(hero).Object);
        game.Play.Rest(1);
        Assert.Equal((nameof(FacilityAssignWindow), true), (game.Shown, Icon(hero).IsGrayOut));
    }
}
