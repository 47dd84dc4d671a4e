using System.Text.Json.Nodes;

namespace Server;

/// <summary>How heroes and their equipment look on the wire.</summary>
internal static class Cards
{
    /// <summary>What a hero can do: its own growth and what it wears.</summary>
    public sealed record Values(int Life, int Attack, int Magic, int Defence, int MagicDefence, int Speed, int Evasion, int Critical);

    public static int TrustLevel(Owned hero) => Growth.Level(hero.Trust, 10);

    /// <summary>Each level of trust brings a voice. A list that is empty must not be there at all, or screens keep quiet about there being nothing.</summary>
    public static JsonNode WithVoices(object reply, int before, int after)
    {
        var node = Wire.Node(reply);
        if (after > before) node["voices"] = Wire.Node(Enumerable.Range(before + 1, after - before)
            .Select(level => new { openVoiceName = 10030000 + level, description = $"信頼{level}の声", trustLevel = level }));
        return node;
    }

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
        var own = Own(me.World.Heroes[owned.Id], owned.Level, owned.Rank);
        if (owned.Shines) own = own with { Life = own.Life * 11 / 10, Attack = own.Attack * 11 / 10, Magic = own.Magic * 11 / 10 };
        foreach (var piece in me.Roster.Pieces.Where(piece => piece.Wearer == owned.Seq))
        {
            var kind = me.World.Equipment[piece.Id];
            own = own with
            {
                Life = own.Life + Better(kind.Hp, piece),
                Attack = own.Attack + Better(kind.Attack, piece),
                Magic = own.Magic + Better(kind.Mattack, piece),
                Defence = own.Defence + Better(kind.Defence, piece),
                MagicDefence = own.MagicDefence + Better(kind.Mdefence, piece),
            };
        }
        return own;
    }

    private static int Better(int value, Piece piece) => value * (9 + piece.Level) / 10;

    public static object Card(Player me, Owned owned)
    {
        var hero = me.World.Heroes[owned.Id];
        Values all = Full(me, owned), own = Own(hero, owned.Level, owned.Rank);
        var deck = me.Decks.FindIndex(deck => deck.Slots.Contains(owned.Seq));
        var slot = deck < 0 ? -1 : Array.IndexOf(me.Decks[deck].Slots, owned.Seq);
        var worn = me.Roster.Pieces.Where(piece => piece.Wearer == owned.Seq).OrderBy(piece => piece.Slot).ToList();
        int trust = TrustLevel(owned), level = owned.Level;
        return new
        {
            cardSeqId = owned.Seq,
            cardId = hero.Id,
            cardName = hero.Name,
            cardType = 0,
            rarity = hero.Rarity + (owned.Shines ? 1 : 0),
            rarityUpped = owned.Shines,
            hero.Generation,
            hero.Tribe,
            hero.Gender,
            jobId = hero.Job,
            jobRank = owned.Rank,
            jobType = 1,
            bgType = Background(hero.Rarity),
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
            startTrustExp = Growth.Start(trust),
            nextTrustExp = Growth.Start(trust + 1),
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
            specialSkillId = hero.Special,
            location = deck < 0 ? me.Of<Town>().Where(owned.Seq) : me.Of<Town>().IsAway(deck) ? 7 : 1,
            deckIndex = deck,
            slot = Math.Max(0, slot),
            leader = deck >= 0 && me.Decks[deck].Leader == slot,
            mainCard = me.Profile.MainCard == owned.Seq,
            owned.Locked,
            @new = owned.New,
            price = 50 * hero.Rarity * level,
            saleLapisLazuli = LapisFor(hero),
            weaponImageId = WeaponImage,
            weaponCommonImaged = "1",
            skills = Skills(hero, owned).Select((id, i) => Skill(me.World.Skills[id], owned, i)),
            equipments = worn.Select(piece => Equipment(me, piece)),
            runes = worn.SelectMany(piece => piece.Runes).Select(id => Rune(me.World.Runes[id])),
            runeEffects = Array.Empty<object>(),
            runeSpecialEffects = Array.Empty<object>(),
        };
    }

    /// <summary>What selling the hero brings beside money.</summary>
    public static int LapisFor(Hero hero) => hero.Rarity * 5;

    /// <summary>Gives a hero experience and tells what it changed.</summary>
    public static object Grow(Player me, Owned owned, long experience)
    {
        var (level, exp) = (owned.Level, owned.Exp);
        var before = Own(me.World.Heroes[owned.Id], level, owned.Rank);
        owned.Exp = Math.Min(owned.Exp + experience, Math.Max(owned.Exp, Growth.Start(owned.MaxLevel)));
        me.Changed(owned.Seq);
        var after = Own(me.World.Heroes[owned.Id], owned.Level, owned.Rank);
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

    public static int Background(int rarity) => rarity switch { <= 2 => 1, 3 => 1, 4 => 2, _ => 3 };

    /// <summary>In the order of their sequence ids.</summary>
    public static int[] Skills(Hero hero, Owned owned) => owned.Inherited == 0 ? [hero.Skill, hero.Passive] : [hero.Skill, hero.Passive, owned.Inherited];

    private static object Skill(Skill skill, Owned owned, int index)
    {
        var common = new Dictionary<string, object>
        {
            ["skill_seq_id"] = owned.Seq * 10 + index,
            ["card_seq_id"] = owned.Seq,
            ["inheritance_type"] = skill.Id == owned.Inherited ? 1 : 0,
            ["release_status"] = 1,
            ["equip_status"] = owned.IdleSkills.Contains(skill.Id) ? 0 : 1,
            ["level"] = 1,
            ["release_level"] = 1,
        };
        var kind = skill.IsPassive ? "passive" : "active";
        common[$"{kind}_skill_id"] = skill.Id;
        common[$"{kind}_skill_name"] = skill.Name;
        common[$"{kind}_skill_condition_type"] = skill.Condition;
        common[$"{kind}_skill_description"] = skill.Description;
        common[$"{kind}_skill_icon_id"] = skill.Icon;
        if (skill.IsPassive) return common;
        common["range_type"] = skill.Range;
        common["skill_type"] = skill.Type;
        common["attack_type"] = skill.Attack;
        common["distance_type"] = skill.Distance;
        return common;
    }

    public static object Equipment(Player me, Piece piece)
    {
        var kind = me.World.Equipment[piece.Id];
        return new
        {
            equipmentSeqId = piece.Seq,
            equipmentId = kind.Id,
            equipmentName = kind.Name,
            equipmentLevelName = piece.Level > 1 ? $"{kind.Name}+{piece.Level - 1}" : kind.Name,
            equipmentLevel = piece.Level,
            maxLevel = 5,
            cardId = 0,
            kind.Rarity,
            attack = Better(kind.Attack, piece),
            mattack = Better(kind.Mattack, piece),
            defense = Better(kind.Defence, piece),
            mdefense = Better(kind.Mdefence, piece),
            hp = Better(kind.Hp, piece),
            partType = kind.Part,
            partSlot = piece.Slot,
            slotCount = kind.Slots,
            jobId = kind.Job,
            cardSeqId = piece.Wearer,
            kind.Description,
            equipmentType = kind.Part,
            iconId = kind.Icon,
            imageId = WeaponImage,
            commonImaged = 1,
            kind.Price,
            @new = piece.New,
            runes = piece.Runes.Select(id => Rune(me.World.Runes[id])),
        };
    }

    public static object Rune(Rune rune) => new { runeId = rune.Id.ToString(), runeName = rune.Name, iconId = rune.Icon.ToString() };
}
