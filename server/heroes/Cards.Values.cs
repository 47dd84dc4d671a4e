namespace Server;

// What a hero can do: how it has grown, what it wears, and its runes.
static partial class Cards
{
    /// <summary>What a hero can do: its own growth and what it wears.</summary>
    public sealed record Values(int Life, int Attack, int Magic, int Defence, int MagicDefence, int Speed, int Evasion, int Critical);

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
}
