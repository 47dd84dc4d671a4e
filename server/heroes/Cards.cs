using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>How heroes and their equipment look on the wire.</summary>
static partial class Cards
{
    public static int TrustLevel(Owned hero) => Trust.Level(hero.Trust);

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
            nextExp = Next(owned, level),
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

    /// <summary>Where the next level begins. At the highest one there is nothing to gather any more.</summary>
    static long Next(Owned owned, int level) => Growth.Start(Math.Min(level + 1, owned.MaxLevel));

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
            beforeNextExp = Next(owned, level),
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
}
