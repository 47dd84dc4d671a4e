namespace Server;

// Pieces of equipment, and who wears them.
static partial class Cards
{
    /// <summary>What a list must know of somebody who wears a thing.</summary>
    static object Wearer(World world, Owned owned) => new
    {
        cardSeqId = owned.Seq,
        cardId = owned.Id,
        cardName = world.Heroes[owned.Id].Name,
        owned.Level,
        owned.Soul,
        Owned.MaxSoul,
        rarity = Careers.Rarity(world, owned),
        colorType = 0,
        jobRank = owned.Rank,
        world.Heroes[owned.Id].Generation,
    };

    /// <summary>What the player gets for a piece: it is shown before the sale and paid then.</summary>
    public static long SalePrice(Piece piece, Equipment kind) => (long)kind.Price * (1 + piece.Level) / 2;

    /// <summary>The wearer comes along when it is another hero than the one who asks.</summary>
    public static object Equipment(Player me, Piece piece, long asks = 0) => Equipment(me.World, piece, piece.Wearer != asks ? me.Find(piece.Wearer) : null);

    static object Equipment(World world, Piece piece, Owned? wearer)
    {
        var kind = world.Equipment[piece.Id];
        var elements = new Elements().Add(kind.Element, kind.Guards, 10 + piece.Level);
        int[] attack = elements.Attack, defence = elements.Defence;
        return new
        {
            equipmentSeqId = piece.Seq,
            equipmentId = kind.Id,
            equipmentName = kind.Name,
            equipmentLevelName = piece.Level > 0 ? $"{kind.Name}+{piece.Level}" : kind.Name,
            equipmentLevel = piece.Level,
            maxLevel = Gear.HighestLevel,
            cardId = kind.Owner,
            kind.Rarity,
            attack = Gear.Better(kind.Attack, piece.Level),
            mattack = Gear.Better(kind.Mattack, piece.Level),
            defense = Gear.Better(kind.Defence, piece.Level),
            mdefense = Gear.Better(kind.Mdefence, piece.Level),
            hp = Gear.Better(kind.Hp, piece.Level),
            kind.Evasion,
            kind.Critical,
            attackFire = attack[0], attackWater = attack[1], attackWind = attack[2], attackThunder = attack[3], attackEarth = attack[4], attackHoly = attack[5], attackDark = attack[6],
            defenseFire = defence[0], defenseWater = defence[1], defenseWind = defence[2], defenseThunder = defence[3], defenseEarth = defence[4], defenseHoly = defence[5],
                defenseDark = defence[6],
            partType = kind.Part,
            partSlot = piece.Slot,
            slotCount = Gear.Places(kind, piece.Level),
            jobId = kind.Job,
            cardSeqId = piece.Wearer,
            kind.Description,
            equipmentType = kind.Kind,
            // Made for one hero alone.
            favoriteNumber = kind.Owner == 0 ? 0 : 1,
            iconId = kind.Icon,
            imageId = WeaponImage,
            commonImaged = 1,
            price = SalePrice(piece, kind),
            @new = piece.New,
            runes = piece.Runes.Select(id => Runes.Json(world, id)),
            card = wearer is null ? null : Wearer(world, wearer),
        };
    }
}
