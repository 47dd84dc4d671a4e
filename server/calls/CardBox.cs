using System.Text.Json.Nodes;

namespace Server.Calls;

sealed class CardBox : CallGroup
{
    internal override object InUser => new
    {
        overflow = new { isOverCardBox = Me.Roster.Heroes.Count > Me.Roster.Capacity, isOverCrowBox = Me.Roster.Crows.Count > Me.Roster.CrowCapacity },
    };

    public object GetAll() => Box(Me.Roster.Heroes, Me.Roster.Crows);
    public object GetAllList() => GetAll();
    public object GetCardsAll() => GetAll();
    public object GetCardsAllList() => GetAll();
    public object GetNeedCardsAll() => GetAll();
    public object GetCardsSoulDamaged() => Box(Me.Roster.Heroes.Where(hero => hero.Soul < Owned.MaxSoul), []);

    object Box(IEnumerable<Owned> heroes, IEnumerable<OwnedCrow> birds)
    {
        var cards = Cards.All(Me, heroes).ToList();
        var crows = birds.Select(crow => Crows.Json(World, crow)).ToList();
        return new { count = new { maxCardCount = Me.Roster.Capacity, maxCrowCount = Me.Roster.CrowCapacity }, list = new { cards, crows } };
    }

    /// <summary>Heroes that are gone meanwhile are left out.</summary>
    public object GetCards(long[] seqs, bool confirmed = false, bool cleanDirty = false) =>
        Cards.All(Me, Me.Roster.Heroes.Where(hero => seqs.Contains(hero.Seq)))
            .Concat(Me.Roster.Crows.Where(crow => seqs.Contains(crow.Seq)).Select(crow => Crows.Json(World, crow)));

    OwnedCrow? FindCrow(long seq) => Me.Roster.Crows.Find(crow => crow.Seq == seq);

    public object GetCard(long seq)
    {
        if (FindCrow(seq) is { } crow)
        {
            var json = Crows.Json(World, crow);
            crow.New = false;
            return json;
        }
        var hero = Me.Hero(seq);
        var card = Cards.Card(Me, hero);
        hero.New = false;
        return card;
    }

    public object GetProfilesAll() => World.Heroes.Values.Select(hero => new { cardId = hero.Id, cardName = hero.Name, message = hero.Born });

    public object GetCouplingCardsList() => Bonds.Pairs(Me).Select(pair => new
    {
        cardId = pair.One.Id,
        cardName = pair.One.Name,
        couplingCardId = pair.Other.Id,
        couplingCardName = pair.Other.Name,
    });

    public object Sale(long[] seqs)
    {
        var birds = Me.Roster.Crows.Where(crow => seqs.Contains(crow.Seq)).ToList();
        var sold = seqs.Distinct().Except(birds.Select(crow => crow.Seq)).Select(Me.Hero).ToList();
        if (sold.Any(Me.Needs) || birds.Any(crow => crow.Locked)) throw new Overtaken("somebody among them is needed");
        var lapis = sold.Sum(hero => Cards.LapisFor(World.Heroes[hero.Id])) + birds.Sum(crow => World.Crows[crow.Kind].Lapis);
        Me.Receive("money", sold.Sum(hero => 50L * World.Heroes[hero.Id].Rarity * hero.Level) + birds.Sum(crow => World.Crows[crow.Kind].Price));
        Me.Part(birds);
        Me.Purse.LapisLazuli += lapis;
        foreach (var hero in sold) Me.Part(hero);
        return new { lapisLazuli = new { iconId = 37010001, nowQuantity = Me.Purse.LapisLazuli, addQuantity = lapis, colorCode = "default" } };
    }

    public object Lock(long[] seqs) => SetLock(seqs, true);
    public object Unlock(long[] seqs) => SetLock(seqs, false);

    object SetLock(long[] seqs, bool locked)
    {
        foreach (var seq in seqs)
        {
            if (FindCrow(seq) is { } crow) crow.Locked = locked;
            else Me.Hero(seq).Locked = locked;
            Me.Changed(seq);
        }
        return new { };
    }

    public object SetMain(long seq)
    {
        Me.Changed(Me.Profile.MainCard);
        Me.Profile.MainCard = Me.Hero(seq).Seq;
        Me.Changed(seq);
        return new { };
    }

    public object UnsetMain() => new { };

    // ---- equipment

    public object Equip(long seq, long pieceSeq, int slot)
    {
        var (heroes, pieces) = Gear.Wear(Me, Me.Hero(seq), Me.Piece(pieceSeq), slot);
        return Changes(seq, heroes, pieces);
    }

    public object Unequip(long seq, long pieceSeq, int slot = -1)
    {
        var piece = Me.Piece(pieceSeq);
        if (piece.Wearer != seq) throw new Overtaken("the hero does not wear it");
        (piece.Wearer, piece.Slot) = (0, 0);
        return Changes(seq, [Me.Hero(seq)], [piece]);
    }

    public object UnequipAll(long seq)
    {
        foreach (var piece in Me.Roster.Pieces.Where(piece => piece.Wearer == seq)) (piece.Wearer, piece.Slot) = (0, 0);
        Me.Changed(seq);
        return Cards.Card(Me, Me.Hero(seq));
    }

    /// <summary>Puts the best free piece into every slot.</summary>
    public object AutoEquip(long seq)
    {
        var hero = Me.Hero(seq);
        for (var slot = 0; slot < Gear.Slots; slot++)
        {
            var best = Me.Roster.Pieces.Where(piece => (piece.Wearer == 0 || piece.Wearer == seq && piece.Slot == slot) && Gear.Fits(Me, World.Equipment[piece.Id], hero, slot))
                .MaxBy(piece => World.Equipment[piece.Id].Rarity * 10 + piece.Level);
            if (best is not null) Gear.Wear(Me, hero, best, slot);
        }
        Me.Changed(seq);
        return Cards.Card(Me, hero);
    }

    /// <summary>Other clothes leave name, words and own strength as they are, and the client keeps them.</summary>
    JsonObject Dressed(Owned hero)
    {
        var card = Wire.Node(Cards.Card(Me, hero)).AsObject();
        foreach (var key in new[] { "card_name", "synthesis_message", "base" }) card.Remove(key);
        return card;
    }

    object Changes(long asks, List<Owned> heroes, List<Piece> pieces)
    {
        foreach (var hero in heroes) Me.Changed(hero.Seq);
        return new
        {
            changeCards = heroes.Select(Dressed),
            changeEquipments = pieces.Select(piece => Cards.Equipment(Me, piece, asks)),
        };
    }
}
