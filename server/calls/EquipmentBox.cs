namespace Server.Calls;

sealed class EquipmentBox : CallGroup
{
    internal override object InUser => new
    {
        status = new { maxWeaponCount = Me.Roster.PieceCapacity },
        overflow = Wire.Join(GetEquipmentsCount(), new { isOverWeaponBox = Count(0) > Me.Roster.PieceCapacity, isOverArmorBox = Count(1) > Me.Roster.PieceCapacity,
            isOverAccessoryBox = Count(2) > Me.Roster.PieceCapacity }),
    };

    int Count(int part) => Me.Roster.Pieces.Count(piece => World.Equipment[piece.Id].Part == part);

    IEnumerable<Piece> Fitting(long seq, Func<Server.Equipment, bool> which)
    {
        var hero = World.Heroes[Me.Hero(seq).Id];
        return Me.Roster.Pieces.Where(piece => World.Equipment[piece.Id] is var kind && Gear.IsFor(kind, hero) && which(kind));
    }

    List<object> Json(IEnumerable<Piece> pieces, long asks = 0) => [.. pieces.Select(piece => Cards.Equipment(Me, piece, asks))];

    public object GetEquipmentsAtPart(int part, bool confirmed, bool worn)
    {
        var pieces = Me.Roster.Pieces.Where(piece => World.Equipment[piece.Id].Part == part && (worn || piece.Wearer == 0)).ToList();
        var list = Json(pieces).ToList();
        if (confirmed) foreach (var piece in pieces) piece.New = false;
        return new { list, count = new { maxCount = Me.Roster.PieceCapacity } };
    }

    public object GetAvailableEquipments(long seq, bool worn) => Json(Fitting(seq, _ => true).Where(piece => worn || piece.Wearer == 0), seq);

    /// <summary>Who has seen the list knows what is in it.</summary>
    public object GetAvailableEquipmentsAtPartSlot(long seq, int slot)
    {
        var pieces = Fitting(seq, kind => kind.Part == Gear.PartOf(slot)).ToList();
        var list = Json(pieces, seq);
        foreach (var piece in pieces) piece.New = false;
        return list;
    }

    public object GetEquipmentsCount() => new { weaponCount = Count(0), armorCount = Count(1), accessoryCount = Count(2), maxWeaponCount = Me.Roster.PieceCapacity,
        maxArmorCount = Me.Roster.PieceCapacity, maxAccessoryCount = Me.Roster.PieceCapacity };

    /// <summary>Only what has room for one more rune.</summary>
    public object GetEquipmentsForRune(int part, bool confirmed) =>
        Me.Roster.Pieces.Where(piece => Gear.HasPlace(World, piece) && World.Equipment[piece.Id].Part == part).Select(piece => ForRune(Me, piece));

    /// <summary>A piece, with all runes of its wearer.</summary>
    internal static object ForRune(Player me, Piece piece)
    {
        var json = Wire.Node(Cards.Equipment(me, piece));
        if (me.Find(piece.Wearer) is not { } wearer || json["card"] is not { } card) return json;
        card["card_runes"] = Wire.Node(Json(me, Runes.Own(me, wearer)));
        foreach (var worn in Gear.Worn(me, wearer.Seq))
            (card[slots[worn.Slot] + "_slot_count"], card[slots[worn.Slot] + "_runes"]) = (Gear.Places(me.World.Equipment[worn.Id], worn.Level), Wire.Node(Json(me, worn.Runes)));
        return json;
    }

    static readonly string[] slots = ["weapon", "armor", "accessory_1", "accessory_2"];

    static IEnumerable<object> Json(Player me, IEnumerable<int> runes) => runes.Select(id => Runes.Json(me.World, id));

    public object Sale(long[] seqs)
    {
        var sold = seqs.Distinct().Select(Me.Piece).ToList();
        if (sold.Any(piece => piece.Wearer != 0)) throw new Overtaken("somebody wears it");
        Me.Receive("money", sold.Sum(piece => Cards.SalePrice(piece, World.Equipment[piece.Id])));
        Me.Roster.Pieces.RemoveAll(sold.Contains);
        return new { };
    }
}
