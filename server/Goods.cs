using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Server;

/// <summary>
/// Whatever is won, sold or given, in all tables, rules and letters: <c>16010001*2, money*500, hero:10123001</c>.
/// <code>
/// what: an item's id, magic, money, coin, lapis, resource1 to resource4, hero:ID, crow:KIND, gear:ID, recipe:ID, set:ID
/// internal sealed record Row(int Id, Goods Gives);      // a column of a table; a Good where it is always one thing
/// if (!Me.HasRoom(row.Gives)) return …;                 // asked before the player pays
/// Me.Receive(row.Gives);                                // what finds no room waits in a letter
/// </code>
/// </summary>
[JsonConverter(typeof(Reader))]
sealed class Goods(params IReadOnlyList<Good> all)
{
    public static readonly Goods None = new();

    public IReadOnlyList<Good> All => all;
    public bool IsEmpty => all.Count == 0;

    public static implicit operator Goods(Good one) => new(one);

    /// <exception cref="FormatException">It is not written like that.</exception>
    public static Goods Parse(string text) => new([.. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(Good.Parse)]);

    public static Goods Of(string what, long count = 1) => count == 0 ? None : new(Good.Parse(what) with { Count = count });
    public static Goods Of(int item, long count = 1) => Of(item.ToString(), count);

    public Goods Times(long count) => new([.. all.Select(good => good.Times(count))]);
    public Goods With(Goods more) => new([.. all, .. more.All]);

    /// <summary>How much of a currency is among them.</summary>
    public long Sum(string currency) => all.Where(good => good.Kind == currency).Sum(good => good.Count);

    /// <summary>All but the currencies.</summary>
    public IEnumerable<Good> Things => all.Where(good => !good.IsCurrency);

    /// <summary>Sets are opened: what is really handed over.</summary>
    public IEnumerable<Good> Unpacked(World world) => all.SelectMany(good => good.Unpacked(world));

    /// <summary>The currencies as most records carry them.</summary>
    public JsonObject Amounts() => new(new[] { ("money", "money"), ("magic", "magic"), ("coin", "battle_coin"), ("resource1", "resource_1"), ("resource2", "resource_2"),
        ("resource3", "resource_3"), ("resource4", "resource_4") }.Where(one => Sum(one.Item1) > 0).Select(one => KeyValuePair.Create(one.Item2, (JsonNode?)Sum(one.Item1))));

    /// <summary>Currencies by their names, things by number and a hero beside them, as missions carry what they give.</summary>
    public JsonObject Numbered(World world)
    {
        var json = Amounts();
        foreach (var (i, thing) in Things.Where(thing => thing.Kind != "hero").Index())
            (json[$"item_id_{i + 1}"], json[$"item_name_{i + 1}"], json[$"item_icon_id_{i + 1}"], json[$"item_quantity_{i + 1}"]) =
                (thing.Kind == "crow" ? thing.Icon(world) : thing.Id, thing.Name(world), thing.Icon(world), thing.Count);
        if (all.FirstOrDefault(good => good.Kind == "hero") is { } hero) Wire.Add(json, hero.Json(world), new { cardQuantity = hero.Count });
        return json;
    }

    public override string ToString() => string.Join(", ", all);

    sealed class Reader() : AsText<Goods>(Parse);
}

/// <summary>In tables and saves goods are the text that they are written as.</summary>
abstract class AsText<T>(Func<string, T?> parse) : JsonConverter<T>
{
    public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        try
        {
            return parse(reader.GetString()!);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidOperationException)
        {
            throw new JsonException(e.Message, e);
        }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue($"{value}");
}

/// <summary>Several goods under one name. They are written as set:ID.</summary>
sealed record GoodsSet(int Id, string Name, Goods Gives, string Description);

/// <summary>Some number of one thing. The id is 0 where the kind says all.</summary>
[JsonConverter(typeof(Reader))]
sealed record Good(string Kind, int Id, long Count)
{
    /// <summary>The currencies by the ids under which the client shows them; their names and pictures stand in items.txt like those of things.</summary>
    static readonly Dictionary<string, int> Currencies = new()
    {
        ["magic"] = 60010001, ["money"] = 60020001, ["coin"] = 60030001, ["lapis"] = 37010001,
        ["resource1"] = 61010001, ["resource2"] = 61020001, ["resource3"] = 61030001, ["resource4"] = 61040001,
    };

    // The kinds of prizes in the client's numbers.
    const int ItemPrize = 1, RecipePrize = 2, HeroPrize = 3;

    public static Good Parse(string text)
    {
        var (what, count) = text.Split('*') switch
        {
            [var alone] => (alone.Trim(), 1),
            [var thing, var number] when long.Parse(number) is > 0 and var parsed => (thing.Trim(), parsed),
            _ => throw new FormatException($"{text} is no goods; write what*count"),
        };
        if (Currencies.ContainsKey(what)) return new(what, 0, count);
        if (int.TryParse(what, out var item)) return new("item", item, count);
        return what.Split(':') is ["hero" or "crow" or "gear" or "recipe" or "set", var id] ? new(what[..what.IndexOf(':')], int.Parse(id), count)
            : throw new FormatException($"nobody knows what {what} is");
    }

    public Good Times(long count) => this with { Count = checked(Count * count) };

    public IEnumerable<Good> Unpacked(World world) =>
        Kind == "set" ? world.Index<GoodsSet>("sets", set => set.Id)[Id].Gives.Times(Count).Unpacked(world) : [this];

    public bool IsCurrency => Currencies.ContainsKey(Kind);
    /// <summary>Its row in items.txt, 0 for heroes, crows, gear, recipes and sets.</summary>
    public int ItemId => Kind == "item" ? Id : Currencies.GetValueOrDefault(Kind);

    /// <summary>Whether the world knows it.</summary>
    public bool IsIn(World world) => Kind switch
    {
        "hero" => world.Heroes.ContainsKey(Id),
        "crow" => world.Crows.ContainsKey(Id),
        "gear" or "recipe" => world.Equipment.ContainsKey(Id),
        "set" => world.Index<GoodsSet>("sets", set => set.Id).ContainsKey(Id),
        _ => world.Items.ContainsKey(ItemId),
    };

    public string Name(World world) => Kind switch
    {
        "hero" => world.Heroes[Id].Name,
        "crow" => world.Crows[Id].Name,
        "gear" => world.Equipment[Id].Name,
        "recipe" => $"{world.Equipment[Id].Name}の製法",
        "set" => world.Index<GoodsSet>("sets", set => set.Id)[Id].Name,
        _ => world.Items[ItemId].Name,
    };

    public int Icon(World world) => Kind switch { "gear" or "recipe" => world.Equipment[Id].Icon, "crow" => world.Crows[Id].Card, "hero" or "set" => Id, _ => world.Items[ItemId].Icon };

    /// <summary>In a shop. The client's numbers: 1 resources, 2 gear, 3 materials, 4 supplies, 5 recipes, 6 for summoning, 7 furniture, 8 heroes, 99 a set.</summary>
    public int Badge => Kind switch
    {
        "gear" => 2,
        "recipe" => 5,
        "hero" or "crow" => 8,
        "set" => 99,
        "item" => $"{Id}"[0] switch { '3' => 4, '4' => 7, '5' => 6, _ => 3 },
        _ => 1,
    };

    public string Description(World world) => Kind switch
    {
        "hero" => $"稀少度{world.Heroes[Id].Rarity}の{world.Jobs.First(job => job.Id == world.Heroes[Id].Job).Name}",
        "crow" => $"{world.Crows[Id].Description}\n合成すると、経験を{world.Crows[Id].Exp}得ます",
        "gear" => world.Equipment[Id].Description,
        "recipe" => "鍛冶場で鍛えるための製法",
        "set" => world.Index<GoodsSet>("sets", set => set.Id)[Id].Description,
        _ => world.Items[ItemId].Description,
    };

    /// <summary>As the client's records of prizes read it. A call adds what only it needs.</summary>
    public JsonObject Json(World world)
    {
        var (name, icon) = (Name(world), Icon(world));
        var json = new JsonObject { ["quantity"] = Count, ["prize_name"] = name, ["icon_id"] = icon };
        var (type, word) = Kind switch { "hero" or "crow" => (HeroPrize, "card"), "recipe" => (RecipePrize, "recipe"), _ => (ItemPrize, "item") };
        (json["prize_type"], json[word + "_id"], json[word + "_name"], json[word + "_icon_id"]) = (type, Kind == "crow" ? icon : ItemId == 0 ? Id : ItemId, name, icon);
        if (word == "card") (json["rarity"], json["color_type"], json["job_rank"]) = (Kind == "hero" ? world.Heroes[Id].Rarity : world.Crows[Id].Rarity, 0, 1);
        return json;
    }

    /// <summary>Whether it is but a number, and no piece or hero of its own.</summary>
    public bool IsCounted => Kind == "item" || IsCurrency;

    /// <summary>Goods with the same box share its room.</summary>
    public string Box(World world) => Kind switch { "item" => $"{Id}", "gear" => $"gear{world.Equipment[Id].Part}", _ => Kind };

    /// <summary>How many more of it the player can hold.</summary>
    public long Room(Player me) => Kind switch
    {
        "item" => Item.Most - me.Bag.Count(Id),
        "hero" => me.Roster.Capacity - me.Roster.Heroes.Count,
        "crow" => me.Roster.CrowCapacity - me.Roster.Crows.Count,
        "gear" => me.Roster.PieceCapacity - me.Roster.Pieces.Count(piece => me.World.Equipment[piece.Id].Part == me.World.Equipment[Id].Part),
        "recipe" => long.MaxValue,
        _ => Purse.MostOf(Kind) - me.Purse[Kind],
    };

    /// <summary>Puts it where it belongs, whether there is room or not.</summary>
    public void HandTo(Player me)
    {
        switch (Kind)
        {
            case "item":
                if (me.Bag.Count(Id) == 0) me.Bag.New.Add(Id);
                me.Bag.Items[Id] = me.Bag.Count(Id) + (int)Count;
                me.Bag.CameAt[Id] = Clock.Now;
                break;
            case "hero": for (var i = 0; i < Count; i++) me.Give(Id); break;
            case "crow": for (var i = 0; i < Count; i++) me.GiveCrow(Id); break;
            case "gear": for (var i = 0; i < Count; i++) me.GiveGear(Id); break;
            case "recipe": me.Bag.Recipes.Add(Id); break;
            default: me.Purse[Kind] += Count; break;
        }
    }

    public override string ToString() => (Kind == "item" ? $"{Id}" : Id == 0 ? Kind : $"{Kind}:{Id}") + (Count == 1 ? "" : $"*{Count}");

    /// <summary>An empty text is none.</summary>
    sealed class Reader() : AsText<Good>(text => text == "" ? null : Parse(text));
}
