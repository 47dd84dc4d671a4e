using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>The buildings of the home base: their levels, workers and guards. What happens inside them stands in files of their own.</summary>
sealed partial class Facility : CallGroup
{
    const int CardStep = 10, EquipmentStep = 10, MostDecks = 8, Moment = 5, Level0Seconds = 600, Wood = 14010001, Tiles = 14010002, LoveForRound = 5;
    static readonly string[] Timed = ["smithy", "garden", "strategy"];

    Town Town => Me.Of<Town>();
    BuildingKind Kind(string id) =>
        World.Tables.Rows<BuildingKind>("buildings").FirstOrDefault(kind => kind.Id == id) ?? throw new Refusal($"no building {id}");

    /// <summary>What is missing of the resources is paid in magic, ten for one; waiting costs one for a minute.</summary>
    int Shortage(Dictionary<string, long> wanted) => wanted.Where(cost => cost.Key.StartsWith("resource_"))
        .Sum(cost => (int)(Math.Max(0, cost.Value - Me.Purse.Resources[Number(cost.Key)]) + 9) / 10);

    static int Number(string resource) =>
        resource is "resource_1" or "resource_2" or "resource_3" or "resource_4" ? resource[^1] - '1' : throw new Refusal($"no {resource}");
    static int Haste(int seconds) => (seconds + 59) / 60;
    static int Haste(ReadyAt? end) => Haste(end?.Left ?? 0);

    public object EstimateMagic(Dictionary<string, long> wanted) => new { needMagic = Shortage(wanted) };
    public object EstimateSkipMagic(int kind, int seconds) => new { needMagic = Haste(Math.Max(0, seconds)) };
    public object GetMagicPrice(string building, int kind) => new { needMagic = World.Price(kind switch { 1 => "worker", 2 => "seedbed", 3 => "bed", _ => "better_bed" }) };

    /// <summary>Takes the same amount of each resource, what is missing in magic when the player agreed to the price.</summary>
    void Pay(long each, int? magic = null)
    {
        var missing = Me.Purse.Resources.Sum(owned => (int)(Math.Max(0, each - owned) + 9) / 10);
        if (missing > 0 && missing != magic) throw new Overtaken("not enough resources");
        Me.Pay(missing);
        for (var i = 0; i < 4; i++) Me.Purse.Resources[i] -= Math.Min(each, Me.Purse.Resources[i]);
    }

    /// <summary>Takes what the player has seen; the magic stands for what is missing.</summary>
    void Pay(Dictionary<string, long> wanted, int magic)
    {
        var missing = Shortage(wanted);
        if (missing > magic) throw new Overtaken("not enough resources");
        Me.Pay(missing);
        foreach (var (name, count) in wanted) Me.Purse.Resources[Number(name)] -= Math.Min(count, Me.Purse.Resources[Number(name)]);
    }

    /// <summary>Pays for what isn't ready yet, and ends it. The client tells the player when another price was paid than the one that he has seen.</summary>
    internal Func<object, JsonObject> Rush(ReadyAt? end, long shown)
    {
        var (left, price) = (end?.Left ?? 0, Haste(end));
        // Nothing is paid, and it goes on.
        if (price > Me.Purse.Magic) return result => Wire.Join(result, new { estimateMagic = shown, consumeMagic = 0, message = "残り時間が変わり、\n魔石が足りなくなりました。" });
        Me.Pay(price);
        end?.Seconds = 0;
        // A minute that has just gone by is no other price.
        if (shown == Haste(left + Moment)) shown = price;
        return result => Wire.Join(result, new { estimateMagic = shown, consumeMagic = price, message = shown == price ? "" : "残り時間が変わったため、\n使った魔石の数も変わりました。" });
    }

    // ---- buildings

    public object GetAllBuildings() => World.Tables.Rows<BuildingKind>("buildings").Where(kind => Me.IsOpen(kind.Id)).ToDictionary(kind => kind.Id, kind => GetBuilding(kind.Id));

    public object GetBuilding(string id)
    {
        var (kind, house) = (Kind(id), Town.Of(id));
        var end = house.ReadyAt ?? house.GuardedUntil;
        return new
        {
            buildingId = id,
            current = new
            {
                // While it is being raised the next level counts already.
                Level = house.Level + (house.ReadyAt is null ? 0 : 1),
                house.State,
                needTime = (house.ReadyAt is null ? Town.GuardSeconds : Seconds(house)).ToString(),
                restTime = (end?.Left ?? 0).ToString(),
                skipMagic = Haste(end),
                maxLevel = Town.HighestLevel,
                kind.Name,
                kind.Description,
                descriptionLvup = house.Level == Town.HighestLevel ? "" : $"改築すると、{Brings(kind, house)}。",
                abilityText = kind.Work,
                ability_text_2 = kind.Guard,
                assignCapacity = house.Capacity,
                guardCapacity = 2,
                fullSpecFlg = id == Smithy.Id && Smithy.CanEngrave(Me) ? 1 : 0,
                completeAt = (end?.End ?? Clock.Now).Wire(),
            },
            next = house.Level == Town.HighestLevel ? null : new
            {
                level = house.Level + 1,
                needMoney = (long)kind.Price * house.Level,
                need_resource_1 = Stores(house),
                need_resource_2 = Stores(house),
                need_resource_3 = Stores(house),
                need_resource_4 = Stores(house),
                needMaterialId = Material(house).ToString(),
                needMaterialName = World.Items.GetValueOrDefault(Material(house))?.Name,
                materialQuantity = Materials(house),
                materialOwned = Me.Bag.Count(Material(house)),
                needTime = Seconds(house).ToString(),
                ability = Brings(kind, house),
            },
            assign = new { assignCards = Cards(house.Workers), ability = kind.Work, assignCapacity = house.Capacity, needMagicNextAssignCapacity = World.Price("worker") },
            guard = new { guardCards = Cards(house.Guards), ability = kind.Guard },
            strategyData = id == "strategy" ? Capacities() : null,
            pavilionData = id == "pavilion" ? new { roomCompleted = Town.Pavilion.Any(room => room.ReadyAt is { Left: 0 }) } : null,
        };
    }

    /// <summary>What the next level is good for.</summary>
    string Brings(BuildingKind kind, Town.House house) => (kind.Id == Smithy.Id ? Smithy.Brings(Me, house.Level + 1) : null) ?? kind.Ability;

    /// <summary>Of each store, for the next level.</summary>
    static int Stores(Town.House house) => 150 * house.Level * house.Level;
    /// <summary>From the third level on wood and tiles take turns.</summary>
    static int Material(Town.House house) => house.Level < 3 ? 0 : house.Level % 2 == 1 ? Wood : Tiles;
    static int Materials(Town.House house) => Material(house) switch { Wood => house.Level, Tiles => house.Level / 2, _ => 0 };
    static int Seconds(Town.House house) => Level0Seconds * house.Level;
    IEnumerable<object> Cards(IEnumerable<long> seqs) => seqs.Where(seq => Me.Find(seq) is not null).Select(seq => Server.Cards.Card(Me, Me.Hero(seq)));

    public object UpgradeBuilding(string id, int level) => Upgrade(id, level, null);
    public object UpgradeBuildingMagic(string id, int level, Dictionary<string, long> wanted, int magic) => Upgrade(id, level, magic);

    object Upgrade(string id, int level, int? magic)
    {
        var (kind, house) = (Kind(id), Town.Of(id));
        var isBusy = house.ReadyAt is not null || house.GuardedUntil is not null;
        var isNext = level == house.Level + 1 && level <= Town.HighestLevel;
        if (!Timed.Contains(id) || isBusy || !isNext) throw new Overtaken("it cannot be raised now");
        if (Materials(house) > 0) Me.Use(Material(house), Materials(house));
        Me.PayMoney((long)kind.Price * house.Level);
        Pay(Stores(house), magic);
        house.ReadyAt = ReadyAt.In(Seconds(house));
        return GetBuilding(id);
    }

    public object CompleteUpgrade(string id)
    {
        var house = Town.Of(Kind(id).Id);
        if (house.IsReady) (house.Level, house.ReadyAt) = (house.Level + 1, null);
        return GetBuilding(id);
    }

    public object SkipWait(string id, int magic)
    {
        var house = Town.Of(Kind(id).Id);
        var rushed = Rush(house.ReadyAt, magic);
        return rushed(CompleteUpgrade(id));
    }

    // ---- workers and guards

    /// <summary>Who comes in place of another takes his place.</summary>
    public object Assign(string id, long seq, long instead = -1)
    {
        var house = Town.Of(Kind(id).Id);
        var place = instead < 0 ? house.Workers.Count : house.Workers.IndexOf(instead);
        if (!CanLeave(seq) || place < 0 || place >= house.Capacity) throw new Overtaken("the hero cannot work there");
        if (place < house.Workers.Count) house.Workers[place] = seq; else house.Workers.Add(seq);
        Me.Changed(seq);
        Me.Changed(Math.Max(0, instead));
        return GetBuilding(id);
    }

    bool CanLeave(long seq) => Me.Hero(seq) is { Soul: > 0, GuestUntil: 0 } && Town.Where(seq) == 0 && !Me.Decks.Any(deck => deck.Slots.Contains(seq));

    public object Unassign(string id, long seq)
    {
        Town.Of(Kind(id).Id).Workers.Remove(seq);
        Me.Changed(seq);
        return GetBuilding(id);
    }

    public object UnassignAll(string id)
    {
        foreach (var seq in Town.Of(Kind(id).Id).Workers.ToList()) Unassign(id, seq);
        return GetBuilding(id);
    }

    public object ExpandAssign(string id, int capacity)
    {
        var house = Town.Of(Kind(id).Id);
        if (capacity != house.Capacity + 1 || capacity > Town.MostWorkers) throw new Overtaken("that many places cannot be had");
        Me.Pay(World.Price("worker"));
        house.Capacity = capacity;
        return GetBuilding(id);
    }

    public object StartGuard(string id, long[] seqs)
    {
        var house = Town.Of(Kind(id).Id);
        if (seqs.Length != 2 || seqs[0] == seqs[1] || house.GuardedUntil is not null || house.ReadyAt is not null) throw new Overtaken("the guard cannot set out");
        if (!seqs.All(CanLeave)) throw new Overtaken("a hero is busy");
        house.Guards = [.. seqs];
        house.GuardedUntil = ReadyAt.In(Town.GuardSeconds);
        foreach (var seq in seqs) Me.Changed(seq);
        return GetBuilding(id);
    }

    public object SkipWaitGuard(string id, int magic)
    {
        var house = Town.Of(Kind(id).Id);
        var rushed = Rush(house.GuardedUntil, magic);
        return rushed(GetBuilding(id));
    }

    /// <summary>Who is back by now keeps what he brings.</summary>
    public object StopGuard(string id) => Town.Of(Kind(id).Id).GuardedUntil is { Left: > 0 } ? Return(id, false) : GetBuilding(id);

    /// <summary>The guard brings resources back, and the two heroes have come to know each other better. Who is still out there goes on.</summary>
    public object CompleteGuard(string id) =>
        Town.Of(Kind(id).Id).GuardedUntil is { Left: 0 } ? Return(id, true) : Wire.Join(GetBuilding(id), new { loveRaise = false });

    object Return(string id, bool done)
    {
        var house = Town.Of(Kind(id).Id);
        object? love = null;
        if (done)
        {
            for (var i = 0; i < 4; i++) Me.Receive($"resource{i + 1}", Town.GuardBrings * house.Level);
            if (house.Guards.Select(Me.Find).OfType<Owned>().ToList() is [var one, var other]) love = Group<CardLove>().Raise(one, other, LoveForRound);
        }
        foreach (var seq in house.Guards) Me.Changed(seq);
        (house.Guards, house.GuardedUntil) = ([], null);
        return Wire.Join(GetBuilding(id), new { loveRaise = love is not null, love });
    }
}
