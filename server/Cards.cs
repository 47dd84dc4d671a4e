using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>How heroes and their equipment look on the wire.</summary>
static class Cards
{
    /// <summary>What a hero can do: its own growth and what it wears.</summary>
    public sealed record Values(int Life, int Attack, int Magic, int Defence, int MagicDefence, int Speed, int Evasion, int Critical);

    public static int TrustLevel(Owned hero) => Trust.Level(hero.Trust);

    public static Values Own(Hero hero, int level, int rank)
    {
        var talent = 10 + hero.Rarity + 2 * (rank - 1);
        // Life, attack, magic, defence and speed in tenths of the talent: each style has its strong sides.
        var (life, attack, magic, defence, speed) = hero.Style switch
        {
            "Guard" => (26, 8, 4, 8, 3),
            "Magic" => (17, 5, 10, 4, 5),
            "Heal" => (17, 4, 8, 5, 5),
            "Shot" => (18, 9, 5, 4, 7),
            _ => (21, 9, 4, 5, 6),
        };
        int Grown(int share, int start) => start + share * talent * (level + 9) / 100;
        return new(Grown(life, 80), Grown(attack, 25), Grown(magic, 20), Grown(defence, 12), Grown((magic + defence) / 2, 10), Grown(speed, 8), 5 + speed,
            5 + attack / 2);
    }

    public static Values Full(Player me, Owned owned)
    {
        List<Piece> worn = [.. Gear.Worn(me, owned.Seq)];
        return Full(me, owned, worn, Hands(me, owned, worn));
    }

    static Values Full(Player me, Owned owned, List<Piece> worn, List<Hand> hands)
    {
        var own = Own(me.World.Heroes[owned.Id], owned.Level, owned.Rank);
        if (owned.Shines) own = own with { Life = own.Life * 11 / 10, Attack = own.Attack * 11 / 10, Magic = own.Magic * 11 / 10 };
        foreach (var piece in worn)
        {
            var kind = me.World.Equipment[piece.Id];
            own = own with
            {
                Life = own.Life + Gear.Better(kind.Hp, piece.Level),
                Attack = own.Attack + Gear.Better(kind.Attack, piece.Level),
                Magic = own.Magic + Gear.Better(kind.Mattack, piece.Level),
                Defence = own.Defence + Gear.Better(kind.Defence, piece.Level),
                MagicDefence = own.MagicDefence + Gear.Better(kind.Mdefence, piece.Level),
                Evasion = own.Evasion + kind.Evasion,
                Critical = own.Critical + kind.Critical,
            };
        }
        foreach (var hand in hands)
        {
            own = own with
            {
                Life = own.Life + hand.Life,
                Attack = own.Attack + hand.Attack,
                Magic = own.Magic + hand.Magic,
                Defence = own.Defence + hand.Defence,
                MagicDefence = own.MagicDefence + hand.Calm,
                Speed = own.Speed + hand.Speed,
                Critical = own.Critical + hand.Luck,
            };
        }
        return own;
    }

    static List<Hand> Hands(Player me, Owned owned, List<Piece> worn) => [.. Runes.Hands(me.World, [.. Runes.Own(me, owned), .. worn.SelectMany(piece => piece.Runes)])];

    /// <summary>What the hero strikes with and is safe from: by things worn, the passive skill in use and hands of runes.</summary>
    public static Elements ElementsOf(Player me, Owned owned)
    {
        List<Piece> worn = [.. Gear.Worn(me, owned.Seq)];
        return ElementsOf(me, owned, worn, Hands(me, owned, worn));
    }

    static Elements ElementsOf(Player me, Owned owned, List<Piece> worn, List<Hand> hands)
    {
        var elements = new Elements();
        foreach (var piece in worn) elements.Add(me.World.Equipment[piece.Id].Element, me.World.Equipment[piece.Id].Guards, 10 + piece.Level);
        if (me.World.Skills.GetValueOrDefault(Skills.Passive(me.World, owned)) is { } passive) elements.Add(passive.Element, passive.Guards);
        foreach (var hand in hands) elements.Add(hand.Element, hand.Guards);
        return elements;
    }

    // In the client's numbers. Members of a deck may rest meanwhile.
    static int LocationOf(Player me, Owned owned, int deck)
    {
        var town = me.Of<Town>();
        if (deck >= 0 && town.IsAway(deck)) return 7;
        return town.Where(owned.Seq) is > 0 and var place ? place : deck >= 0 ? 1 : me.Of<Climb>().Has(owned.Seq) ? 8 : 0;
    }

    public static object Card(Player me, Owned owned) => Card(me, owned, [.. Gear.Worn(me, owned.Seq)]);

    /// <summary>Of many heroes at once. Thousands would take long to write and to read, so only the skills in use are told, and nothing that is 0.</summary>
    public static IEnumerable<JsonNode> All(Player me, IEnumerable<Owned> heroes)
    {
        var gear = me.Roster.Pieces.OrderBy(piece => piece.Slot).ToLookup(piece => piece.Wearer);
        return heroes.Select(hero => Wire.Ready(JsonSerializer.SerializeToUtf8Bytes(Card(me, hero, [.. gear[hero.Seq]], isShort: true), Wire.Short)));
    }

    static object Card(Player me, Owned owned, List<Piece> worn, bool isShort = false)
    {
        var hero = me.World.Heroes[owned.Id];
        var hands = Hands(me, owned, worn);
        Values all = Full(me, owned, worn, hands), own = Own(hero, owned.Level, owned.Rank);
        var deck = me.Decks.FindIndex(deck => deck.Slots.Contains(owned.Seq));
        var slot = deck < 0 ? -1 : Array.IndexOf(me.Decks[deck].Slots, owned.Seq);
        var birth = me.Of<Draws>().BirthOf(owned.Seq);
        var elements = ElementsOf(me, owned, worn, hands);
        int[] attack = elements.Attack, defence = elements.Defence;
        int trust = TrustLevel(owned), level = owned.Level;
        var hearts = me.Of<Affection>().Gauge(me, owned);
        return new
        {
            cardSeqId = owned.Seq,
            cardId = hero.Id,
            cardName = hero.Name,
            cardType = 0,
            rarity = Careers.Rarity(me.World, owned),
            rarityUpped = owned.Shines,
            hero.Generation,
            hero.Tribe,
            hero.Gender,
            jobId = hero.Job,
            jobRank = owned.Rank,
            jobType = Sides.JobType(hero, owned.Rank),
            buttonStatus = owned.Rank == Careers.LastRank ? 3 : Careers.CanClassUp(me, owned) ? 1 : 2,
            canPromote = Careers.CanClassUp(me, owned),
            checkRarityUpStatus = Careers.IsBrightest(me.World, owned) ? 0 : Careers.RarityStatus(me, owned) == 1 ? 2 : 1,
            checkExtendLevelStatus = !Careers.HasLimitToBreak(me.World, owned) ? 0 : Careers.CanBreakLimit(me, owned) ? 2 : 1,
            parent_tribe1 = birth is null ? 0 : me.World.Heroes[birth.One].Tribe,
            parent_tribe2 = birth is null ? 0 : me.World.Heroes[birth.Other].Tribe,
            bgType = Background(Careers.Rarity(me.World, owned)),
            level,
            owned.MaxLevel,
            isLvMax = level == owned.MaxLevel,
            owned.Exp,
            startExp = Growth.Start(level),
            nextExp = Growth.Start(level + 1),
            owned.Soul,
            Owned.MaxSoul,
            owned.Law,
            Owned.MaxLaw,
            owned.Chaos,
            Owned.MaxChaos,
            trustLevel = trust,
            trustExp = owned.Trust,
            startTrustExp = Trust.Start(trust),
            nextTrustExp = Trust.Start(trust + 1),
            eventTrustLevel = hearts.Level,
            eventTrustExp = hearts.Points,
            endEventTrustExp = hearts.End,
            valentineStatus = hearts.Status,
            maxHp = all.Life,
            hp = all.Life,
            attack = all.Attack,
            mattack = all.Magic,
            defense = all.Defence,
            mdefense = all.MagicDefence,
            evasion = all.Evasion,
            critical = all.Critical,
            str = all.Attack,
            inte = all.Magic,
            vit = all.Defence,
            pie = all.MagicDefence,
            agi = all.Speed,
            luk = all.Critical,
            @base = new
            {
                maxHp = own.Life,
                attack = own.Attack,
                mattack = own.Magic,
                defense = own.Defence,
                mdefence = own.MagicDefence,
                evasion = own.Evasion,
                critical = own.Critical,
                str = own.Attack,
                inte = own.Magic,
                vit = own.Defence,
                pie = own.MagicDefence,
                agi = own.Speed,
                luk = own.Critical,
            },
            attackFire = attack[0], attackWater = attack[1], attackWind = attack[2], attackThunder = attack[3], attackEarth = attack[4], attackHoly = attack[5], attackDark = attack[6],
            defenseFire = defence[0], defenseWater = defence[1], defenseWind = defence[2], defenseThunder = defence[3], defenseEarth = defence[4], defenseHoly = defence[5],
                defenseDark = defence[6],
            specialSkillId = hero.Special,
            location = LocationOf(me, owned, deck),
            // Without it the hero would be in none.
            deckIndex = (object)deck,
            slot = Math.Max(0, slot),
            leader = deck >= 0 && me.Decks[deck].Leader == slot,
            mainCard = me.Profile.MainCard == owned.Seq,
            owned.Locked,
            provisional = owned.GuestUntil != 0,
            @new = owned.New,
            price = 50 * hero.Rarity * level,
            saleLapisLazuli = LapisFor(hero),
            synthesisExp = Food.Base(hero.Rarity),
            synthesisCost = Food.Cost(hero.Rarity),
            synthesisLapisLazuli = hero.Rarity,
            synthesisLapisColorCode = "default",
            synthesisMessage = me.World.GrownWords.GetValueOrDefault(hero.Id)?.Says ?? "",
            weaponImageId = WeaponImage,
            weaponCommonImaged = "1",
            isShort,
            skills = Skills.All(me.World, owned).Index().Where(known => !isShort || Skills.IsSet(me.World, owned, known.Item.Skill))
                .Select(known => Skills.Json(me.World, owned, known.Index, known.Item.Skill, known.Item.Lesson)),
            // The client takes any list, also an empty one, for arms.
            equipments = worn.Count == 0 ? null : worn.Select(piece => Equipment(me.World, piece, isShort ? null : owned)),
            specialEffects = Favours.OfHero(me.World, hero.Id),
            specialEquipmentEffects = Favours.OfGear(me.World, worn),
            runes = Runes.Own(me, owned).Select(id => Runes.Json(me.World, id)),
            runeEffects = hands.Where(hand => hand.Description == "").Select(Runes.Json),
            runeSpecialEffects = hands.Where(hand => hand.Description != "").Select(Runes.Json),
        };
    }

    /// <summary>What selling the hero brings beside money.</summary>
    public static int LapisFor(Hero hero) => hero.Rarity * 5;

    /// <summary>Gives a hero experience and tells what it changed.</summary>
    public static object Grow(Player me, Owned owned, long experience)
    {
        var (level, exp) = (owned.Level, owned.Exp);
        var before = Full(me, owned);
        owned.Exp = Food.Eaten(owned, experience);
        me.Changed(owned.Seq);
        if (owned.Level > level && owned.Level == owned.MaxLevel) me.Teach(Calls.Tutorial.HighestLevel);
        var after = Full(me, owned);
        return new
        {
            beforeStartExp = Growth.Start(level),
            beforeExp = exp,
            beforeNextExp = Growth.Start(level + 1),
            diff = Difference(owned, before, after, owned.Exp - exp, owned.Level - level),
            card = Card(me, owned),
        };
    }

    public static object Difference(Owned owned, Values before, Values after, long exp = 0, int level = 0) => new
    {
        cardSeqId = owned.Seq,
        exp,
        level,
        maxHp = after.Life - before.Life,
        str = after.Attack - before.Attack,
        inte = after.Magic - before.Magic,
        vit = after.Defence - before.Defence,
        pie = after.MagicDefence - before.MagicDefence,
        agi = after.Speed - before.Speed,
        luk = after.Critical - before.Critical,
        skills = Array.Empty<object>(),
    };

    /// <summary>Digits at the fourth and sixth place choose the kind of weapon that battle figures hold.</summary>
    public const string WeaponImage = "w011_1";

    /// <summary>Silver, gold and rainbow, as the altars show them when a hero comes.</summary>
    public static int Background(int rarity) => rarity switch { <= 2 => 1, <= 4 => 2, _ => 3 };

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
