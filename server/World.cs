using System.Text.Json.Serialization;

namespace Server;

sealed record Hero
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public int Gender { get; init; } = 1;
    public string Element { get; init; } = "fire";
    public string Style { get; init; } = "Slash";
    public int Tribe { get; init; }
    /// <summary>Where the higher classes lead: "law" or "chaos".</summary>
    public string Side { get; init; } = "law";
    public int Skill { get; init; }
    public int Passive { get; init; }
    public int Special { get; init; }
    /// <summary>What the hero says when a summoning ends.</summary>
    public string Born { get; init; } = "";

    public int Job => Id / 100000;
    public int Generation => Id / 10000 % 10;
    public int Rarity => Id / 1000 % 10;
}

sealed record Enemy
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public int Gender { get; init; } = 1;
    public string Element { get; init; } = "";
    public string Style { get; init; } = "Bite";
    public int Skill { get; init; }
    public int Life { get; init; }
    public int Attack { get; init; }
    public int Defence { get; init; }
    public int Speed { get; init; }
    /// <summary>The first floor of the tower that it lives on, 0 for none.</summary>
    public int Floor { get; init; }
}

sealed record Price(string What, int Magic);

sealed record Job(int Id, int Rank, string Side, string Name);

sealed record KindName(string Table, int Type, string Name);

sealed record SpecialSkill(int Id, string Name, string Ruby, int Tribe, string Description);

sealed record Skill(int Id, string Name, int Icon, int Range, int Condition, int Type, int Attack, int Distance, string Element, string[] Guards, string Description)
{
    public string Element { get; init; } = Element ?? "";
    public string[] Guards { get; init; } = Guards ?? [];
    public bool IsPassive => Id >= 30000000;

    /// <summary>How a hero fights who uses it.</summary>
    public string Style => Type switch { 2 => "Heal", 3 => "Guard", _ => Range == 2 ? "Magic" : Distance == 2 ? "Shot" : "Slash" };
}

sealed record Equipment
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public int Icon { get; init; }
    /// <summary>0 weapon, 1 armour, 2 accessory (which fits the slots 2 and 3).</summary>
    public int Part { get; init; }
    /// <summary>Of accessories: a hero wears only one of each kind.</summary>
    public int Kind { get; init; }
    public int Job { get; init; }
    /// <summary>The only hero who can wear it, 0 for none.</summary>
    public int Owner { get; init; }
    public int Attack { get; init; }
    public int Mattack { get; init; }
    public int Defence { get; init; }
    public int Mdefence { get; init; }
    public int Hp { get; init; }
    public int Evasion { get; init; }
    public int Critical { get; init; }
    public string Element { get; init; } = "";
    public string[] Guards { get; init; } = [];
    public int Price { get; init; }
    public string Description { get; init; } = "";

    public int Rarity => Id / 1000 % 10;
}

[JsonConverter(typeof(JsonStringEnumConverter<QuestKind>))]
enum QuestKind { Main, Daily, Card, Event }

sealed record Quest
{
    public int Id { get; init; }
    public QuestKind Kind { get; init; }
    public int Part { get; init; }
    public int Chapter { get; init; }
    public int Stage { get; init; }
    public string Name { get; init; } = "";
    /// <summary>The level that a deck should have.</summary>
    public int Level { get; init; }
    /// <summary>The enemies' life and attack, in percent of what they have at this level elsewhere.</summary>
    public int Power { get; init; } = 100;
    public int Stones { get; init; }
    /// <summary>The picture of the place where it is fought.</summary>
    public string Field { get; init; } = "field";
    public string Battles { get; init; } = "";
    public int[] Rare { get; init; } = [];
    public int Card { get; init; }
    public string Description { get; init; } = "";

    /// <summary>The enemies of each battle with their places.</summary>
    public IReadOnlyList<(int Slot, int Enemy)[]> Waves => field ??= [.. Battles.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        .Select(battle => battle.Split(' ').Select(enemy => enemy.Split(':')).Select(enemy => (int.Parse(enemy[0]), int.Parse(enemy[1]))).ToArray())];
}

/// <summary>Days: the weekday parts are open only on some days of the week, from 0 for Sunday. Opens: see <see cref="HourParts"/>.</summary>
sealed record Place(QuestKind Kind, int Part, int Chapter, string Name, string Map, int[]? Days, int Opens)
{
    public bool IsOpenToday => Days is null || Days.Contains((int)Clock.Today.DayOfWeek);
    public string Weekdays => string.Join('・', (Days ?? []).Select(day => "日月火水木金土"[day]));
}

sealed record Item(int Id, string Name, int Icon, int Sub, int Price, string Description)
{
    /// <summary>1 material, 3 supplies, 4 furniture, 5 for summoning.</summary>
    public int Category => Sub / 1000;
    /// <summary>A picture that hangs behind the home screen, the town or a room, owned once.</summary>
    public bool IsBackground => Sub is 3201 or 3202 or 3203;
    public const int Most = 999, ExpBoost = 3402, MoneyBoost = 3403;
}

/// <summary>How an item stands in a room.</summary>
sealed record Furniture(int Id, string Look, int Wide, int Deep, int High, int Top, int Kind, int Moves)
{
    public const int Table = 2, Small = 3, Walker = 4;
}

/// <summary>A crow to feed heroes with.</summary>
sealed record GrownWords(int Hero, string Says);

/// <summary>A kind of crow, with the id of the card that shows it.</summary>
sealed record Crow(int Id, int Card, string Name, int Exp, int Lapis, string Description)
{
    public int Rarity => Card / 1000 % 10;
    public int Price => Exp / 20;
}

sealed record Rune(int Id, string Name, int Icon);

/// <summary>The sample world, read from the tables of content/world.</summary>
sealed class World(string contentFolder)
{
    readonly Dictionary<string, object> byId = [];

    public string ContentFolder => contentFolder;
    public Greetings Greets { get; init; }
    public Tables Tables { get; } = new(Path.Combine(contentFolder, "world"));

    public IReadOnlyDictionary<int, Hero> Heroes => Index<Hero>("heroes", hero => hero.Id);
    public IReadOnlyDictionary<int, Enemy> Enemies => Index<Enemy>("enemies", enemy => enemy.Id);
    public IReadOnlyDictionary<int, Skill> Skills => Index<Skill>("skills", skill => skill.Id);
    public IReadOnlyDictionary<int, SpecialSkill> SpecialSkills => Index<SpecialSkill>("special_skills", skill => skill.Id);
    public IReadOnlyDictionary<int, Equipment> Equipment => Index<Equipment>("equipment", piece => piece.Id);
    public IReadOnlyDictionary<int, Item> Items => Index<Item>("items", item => item.Id);
    public IReadOnlyDictionary<int, Furniture> Furniture => Index<Furniture>("furniture", piece => piece.Id);
    public IReadOnlyDictionary<int, Rune> Runes => Index<Rune>("runes", rune => rune.Id);
    public IReadOnlyList<Hand> Hands => Tables.Rows<Hand>("hands");
    public IReadOnlyDictionary<int, Crow> Crows => Index<Crow>("crows", crow => crow.Id);
    public IReadOnlyDictionary<int, GrownWords> GrownWords => Index<GrownWords>("grown", words => words.Hero);
    public IReadOnlyList<Lesson> Lessons => Tables.Rows<Lesson>("learned");
    public IReadOnlyDictionary<int, Quest> Quests => Index<Quest>("quests", quest => quest.Id);
    public IReadOnlyList<Place> Places => Tables.Rows<Place>("places");
    /// <summary>What something costs in magic, by prices.txt.</summary>
    public int Price(string what) => Tables.Rows<Price>("prices").FirstOrDefault(price => price.What == what)?.Magic ?? throw new KeyNotFoundException($"prices.txt has no {what}");
    /// <summary>Calls that missions count, such as Facility.harvest.</summary>
    public IReadOnlyList<string> CallsForMissions => field ??=
        [.. Tables.Rows<Mission>("missions").Select(row => row.What).Concat(Tables.Rows<BoardMission>("boards").Select(row => row.What)).Where(what => what?.Contains('.') == true).Distinct()];
    public Stories Stories => field ??= new(Path.Combine(contentFolder, "stories"), this);
    public IReadOnlyList<Job> Jobs => Tables.Rows<Job>("jobs");
    public IReadOnlyList<KindName> Names => Tables.Rows<KindName>("names");

    /// <summary>The rows of a table by their ids; made once.</summary>
    public IReadOnlyDictionary<int, T> Index<T>(string table, Func<T, int> id)
    {
        lock (byId)
        {
            if (!byId.TryGetValue(table, out var index)) byId[table] = index = Tables.Rows<T>(table).ToDictionary(id);
            return (IReadOnlyDictionary<int, T>)index;
        }
    }
}

/// <summary>How experience becomes levels, for the player and for heroes.</summary>
static class Growth
{
    public const int MaxLevel = 100;

    /// <summary>The experience with which a level begins. From 20 on the way grows steeper.</summary>
    public static long Start(int level) => 25L * level * (level - 1) * Math.Max(20, level) / 20;

    public static int Level(long exp, int max = MaxLevel)
    {
        var level = 1;
        while (level < max && exp >= Start(level + 1)) level++;
        return level;
    }
}

/// <summary>How the trust between the player and a hero becomes levels.</summary>
static class Trust
{
    public const int Highest = 100, Step = 40;

    public static long Start(int level) => Step * (level - 1L);
    public static int Level(long trust) => (int)Math.Min(Highest, 1 + trust / Step);
}
