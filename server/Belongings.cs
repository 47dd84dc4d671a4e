using System.Text.Json.Serialization;

namespace Server;

sealed class Profile
{
    public string Nickname { get; set; } = "旅人";
    public long Exp { get; set; }
    public string Settings { get; set; } = "{}";
    public long SettingsVersion { get; set; }
    public long MainCard { get; set; }
    /// <summary>The tutorials that are still open, with the stage that each has reached.</summary>
    public Dictionary<int, int> Tutorials { get; set; } = [];
    public bool Renamed { get; set; }
    public DateTime BornAt { get; set; } = Clock.Now;
}

sealed class Purse
{
    public int Magic
    {
        get;
        set
        {
            field = value;
            // What was given is spent first.
            PaidMagic = Math.Min(PaidMagic, value);
        }
    }

    /// <summary>How much of the magic was bought.</summary>
    public int PaidMagic { get; set; }
    public long Money { get; set; }
    public long BattleCoin { get; set; }
    public long LapisLazuli { get; set; }
    public long[] Resources { get; set; } = new long[4];
    /// <summary>Full stones; each quest can cost some.</summary>
    public int Stones { get; set; } = MaxStones;

    /// <summary>When the next stone began to grow.</summary>
    public DateTime StonesAt { get; set; }

    public const int MaxStones = 8, StoneSeconds = 180;
    public const long Most = 99_999_999, MostResource = 50_000;

    public static long MostOf(string currency) => currency.StartsWith("resource") ? MostResource : Most;

    /// <summary>What is owned of magic, money, coin, lapis or resource1 to resource4.</summary>
    public long this[string currency]
    {
        get => currency switch { "magic" => Magic, "money" => Money, "coin" => BattleCoin, "lapis" => LapisLazuli, _ => Resources[currency[^1] - '1'] };
        set
        {
            switch (currency)
            {
                case "magic": Magic = (int)value; break;
                case "money": Money = value; break;
                case "coin": BattleCoin = value; break;
                case "lapis": LapisLazuli = value; break;
                default: Resources[currency[^1] - '1'] = value; break;
            }
        }
    }

    public void Spend(int stones)
    {
        if (Stones == MaxStones) StonesAt = Clock.Now;
        Stones -= stones;
    }

    /// <summary>Seconds until the next stone is full.</summary>
    public int StoneWait => Stones >= MaxStones ? 0 : Math.Max(0, StoneSeconds - (int)(Clock.Now - StonesAt).TotalSeconds);
}

/// <summary>One hero that the player owns.</summary>
sealed class Owned
{
    public long Seq { get; set; }
    public int Id { get; set; }
    public long Exp { get; set; }
    public int Rank { get; set; } = 1;
    public int MaxLevel { get; set; } = 50;
    /// <summary>Its rarity was raised.</summary>
    public bool Shines { get; set; }
    public int Soul { get; set; } = 3;
    public DateTime TiredAt { get; set; }
    public int Law { get; set; }
    public int Chaos { get; set; }
    public long Trust { get; set; }
    public DateTime StrokedAt { get; set; }
    public bool Locked { get; set; }
    public bool New { get; set; }
    /// <summary>A skill that came from a parent, or 0.</summary>
    public int Inherited { get; set; }
    /// <summary>The skills in use, 0 for none; without a choice the inborn ones.</summary>
    public int? Active { get; set; }
    public int? Passive { get; set; }
    /// <summary>By how many levels the inborn active skill has grown; each comes from a hero of the same name.</summary>
    public int Practice { get; set; }

    /// <summary>The quest after which a guest stays for good, or 0. Until then guests neither work nor lead the first deck, and nobody gives them away.</summary>
    public int GuestUntil { get; set; }

    public const int MaxSoul = 3, MaxLaw = 100, MaxChaos = 100;
    [JsonIgnore]
    public int Level => Growth.Level(Exp, MaxLevel);
    public Owned Copy() => (Owned)MemberwiseClone();
}

/// <summary>One piece of equipment that the player owns.</summary>
sealed class Piece
{
    public long Seq { get; set; }
    public int Id { get; set; }
    /// <summary>0 to 3: as many runes find place.</summary>
    public int Level { get; set; }
    /// <summary>The wearer's sequence id, 0 for none.</summary>
    public long Wearer { get; set; }
    public int Slot { get; set; }
    public List<int> Runes { get; set; } = [];
    public bool New { get; set; }
}

sealed class OwnedCrow
{
    public long Seq { get; set; }
    public int Kind { get; set; }
    public bool Locked { get; set; }
    public bool New { get; set; }
}

sealed class Roster
{
    public long LastSeq { get; set; }
    public List<Owned> Heroes { get; set; } = [];
    public List<Piece> Pieces { get; set; } = [];
    public List<OwnedCrow> Crows { get; set; } = [];
    public int CrowCapacity { get; set; } = 50;
    public int Capacity { get; set; } = 100;
    public int PieceCapacity { get; set; } = 200;

    public long NextSeq() => ++LastSeq;
}

sealed class Bag
{
    public Dictionary<int, int> Items { get; set; } = [];
    /// <summary>Items that work for a while, with their end.</summary>
    public Dictionary<int, ReadyAt> Effects { get; set; } = [];
    /// <summary>Kinds of things that came since the player last looked at them.</summary>
    public HashSet<int> New { get; set; } = [];
    /// <summary>When the latest of a kind came.</summary>
    public Dictionary<int, DateTime> CameAt { get; set; } = [];
    /// <summary>Equipment that the player has learned to forge.</summary>
    public HashSet<int> Recipes { get; set; } = [];

    public int Count(int item) => Items.GetValueOrDefault(item);
}
