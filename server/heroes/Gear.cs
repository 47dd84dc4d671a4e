namespace Server;

/// <summary>Who may wear what, and what it is worth.</summary>
static class Gear
{
    public const int Weapon = 0, Armour = 1, Accessory = 2, Slots = 4, HighestLevel = 3;

    /// <summary>Both last slots are for accessories.</summary>
    public static int PartOf(int slot) => Math.Min(slot, Accessory);

    /// <summary>Each level of a piece is a place for a rune; an accessory is too small for more than one.</summary>
    public static int Places(Equipment kind, int level) => kind.Part == Accessory ? Math.Min(1, level) : level;

    /// <summary>Whether one more rune finds room.</summary>
    public static bool HasPlace(World world, Piece piece) => piece.Runes.Count < Places(world.Equipment[piece.Id], piece.Level);

    public static int Better(int value, int level) => value * (10 + level) / 10;

    public static IEnumerable<Piece> Worn(Player me, long hero) => me.Roster.Pieces.Where(piece => piece.Wearer == hero).OrderBy(piece => piece.Slot);

    public static bool IsFor(Equipment kind, Hero hero) => (kind.Job == 0 || kind.Job == hero.Job) && (kind.Owner == 0 || kind.Owner == hero.Id);

    /// <summary>Nobody wears two accessories of one kind.</summary>
    public static bool Fits(Player me, Equipment kind, Owned owned, int slot) =>
        kind.Part == PartOf(slot) && IsFor(kind, me.World.Heroes[owned.Id])
            && (kind.Part != Accessory || !Worn(me, owned.Seq).Any(piece => piece.Slot >= Accessory && piece.Slot != slot && me.World.Equipment[piece.Id].Kind == kind.Kind));

    /// <summary>Puts a piece on. Whoever wore it gets what was there before, if it fits; else that goes into the box.</summary>
    public static (List<Owned> Heroes, List<Piece> Pieces) Wear(Player me, Owned hero, Piece piece, int slot)
    {
        if (slot is < 0 or >= Slots || !Fits(me, me.World.Equipment[piece.Id], hero, slot)) throw new Overtaken("it does not fit there");
        var before = me.Roster.Pieces.Find(other => other.Wearer == hero.Seq && other.Slot == slot);
        if (before == piece) return ([hero], [piece]);
        var (owner, place) = (me.Find(piece.Wearer), piece.Slot);
        (piece.Wearer, piece.Slot, piece.New) = (hero.Seq, slot, false);
        if (before is not null)
        {
            (before.Wearer, before.Slot) = (0, 0);
            if (owner is not null && Fits(me, me.World.Equipment[before.Id], owner, place)) (before.Wearer, before.Slot) = (owner.Seq, place);
        }
        return ([.. new[] { hero, owner }.OfType<Owned>().Distinct()], [.. new[] { piece, before }.OfType<Piece>()]);
    }

    /// <summary>The plain weapon that heroes of a calling come with and take along when they go.</summary>
    public static Equipment Plain(World world, Hero hero) => world.Equipment.Values.First(kind => kind.Job == hero.Job && kind.Rarity == 1);

    public static bool IsPlain(Player me, Piece piece) => piece is { Level: 0, Runes.Count: 0 } && me.World.Equipment[piece.Id] is { Rarity: 1, Part: Weapon };
}
