namespace Server.Calls;

internal sealed class CardBox : CallGroup
{
    internal override object InUser => new
    {
        overflow = new { isOverCardBox = Me.Roster.Heroes.Count > Me.Roster.Capacity, isOverCrowBox = Me.Roster.Crows.Count > Me.Roster.CrowCapacity },
    };

    public object GetAll() => Box(Me.Roster.Heroes);
    public object GetAllList() => GetAll();
    public object GetCardsAll() => GetAll();
    public object GetCardsAllList() => GetAll();
    public object GetNeedCardsAll() => GetAll();
    public object GetCardsSoulDamaged() => Box(Me.Roster.Heroes.Where(hero => hero.Soul < Owned.MaxSoul));

    /// <summary>Some screens read the lists at the top, others below "list".</summary>
    private object Box(IEnumerable<Owned> heroes)
    {
        var cards = heroes.Select(hero => Cards.Card(Me, hero)).ToList();
        var crows = Array.Empty<object>();
        return new { count = new { maxCardCount = Me.Roster.Capacity, maxCrowCount = 50 }, list = new { cards, crows }, cards, crows };
    }

    /// <summary>Heroes that are gone meanwhile are left out.</summary>
    public object GetCards(long[] seqs, bool confirmed = false, bool cleanDirty = false) =>
        Me.Roster.Heroes.Where(hero => seqs.Contains(hero.Seq)).Select(hero => Cards.Card(Me, hero));

    public object GetCard(long seq)
    {
        var hero = Me.Hero(seq);
        var card = Cards.Card(Me, hero);
        hero.New = false;
        return card;
    }

    public object GetProfilesAll() => World.Heroes.Values.Select(hero => new { cardId = hero.Id, cardName = hero.Name, message = hero.Born });

    public object GetCouplingCardsList() => CardLove.Pairs(Me).Select(pair => new
    {
        cardId = pair.One.Id,
        cardName = pair.One.Name,
        couplingCardId = pair.Other.Id,
        couplingCardName = pair.Other.Name,
    });

    public object Sale(long[] seqs)
    {
        var sold = seqs.Distinct().Select(Me.Hero).ToList();
        if (sold.Any(Me.Needs)) throw new Refusal("a hero among them is needed");
        var lapis = sold.Sum(hero => Cards.LapisFor(World.Heroes[hero.Id]));
        Me.Receive("money", sold.Sum(hero => 50L * World.Heroes[hero.Id].Rarity * hero.Level));
        Me.Purse.LapisLazuli += lapis;
        foreach (var hero in sold) Me.Part(hero);
        return new { lapisLazuli = new { iconId = 60030001, nowQuantity = Me.Purse.LapisLazuli, addQuantity = lapis, colorCode = "default" } };
    }

    public object Lock(long[] seqs) => SetLock(seqs, true);
    public object Unlock(long[] seqs) => SetLock(seqs, false);

    private object SetLock(long[] seqs, bool locked)
    {
        foreach (var hero in seqs.Select(Me.Hero).ToList())
        {
            hero.Locked = locked;
            Me.Changed(hero.Seq);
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
        var (hero, piece) = (Me.Hero(seq), Me.Piece(pieceSeq));
        var kind = World.Equipment[piece.Id];
        if (slot is < 0 or > 3 || kind.Part != Math.Min(slot, 2)) throw new Refusal("it does not fit there");
        if (kind.Job != 0 && kind.Job != World.Heroes[hero.Id].Job) throw new Refusal("it is made for another calling");
        var worn = Me.Roster.Pieces.Find(other => other.Wearer == seq && other.Slot == slot);
        if (worn == piece) return Changes([hero], [piece]);
        var owner = Me.Find(piece.Wearer);
        // Two heroes who wear the same kind of thing exchange it.
        var fits = worn is not null && owner is not null && World.Equipment[worn.Id].Job is var job && (job == 0 || job == World.Heroes[owner.Id].Job);
        if (worn is not null) (worn.Wearer, worn.Slot) = fits ? (owner!.Seq, piece.Slot) : (0, 0);
        (piece.Wearer, piece.Slot, piece.New) = (seq, slot, false);
        return Changes([hero, owner], [piece, worn]);
    }

    public object Unequip(long seq, long pieceSeq, int slot = -1)
    {
        var piece = Me.Piece(pieceSeq);
        if (piece.Wearer != seq) throw new Refusal("the hero does not wear it");
        (piece.Wearer, piece.Slot) = (0, 0);
        return Changes([Me.Hero(seq)], [piece]);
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
        var job = World.Heroes[Me.Hero(seq).Id].Job;
        for (var slot = 0; slot < 4; slot++)
        {
            var best = Me.Roster.Pieces.Where(piece => (piece.Wearer == 0 || piece.Wearer == seq && piece.Slot == slot) && World.Equipment[piece.Id] is var kind
                && kind.Part == Math.Min(slot, 2) && (kind.Job == 0 || kind.Job == job)).MaxBy(piece => World.Equipment[piece.Id].Rarity * 10 + piece.Level);
            if (best is not null) Equip(seq, best.Seq, slot);
        }
        return Cards.Card(Me, Me.Hero(seq));
    }

    private object Changes(IEnumerable<Owned?> heroes, IEnumerable<Piece?> pieces)
    {
        var changed = heroes.OfType<Owned>().ToList();
        foreach (var hero in changed) Me.Changed(hero.Seq);
        return new
        {
            changeCards = changed.Select(hero => Cards.Card(Me, hero)),
            changeEquipments = pieces.OfType<Piece>().Select(piece => Cards.Equipment(Me, piece)),
        };
    }
}
