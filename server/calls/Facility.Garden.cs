namespace Server.Calls;

/// <summary>Seeds grow into materials.</summary>
sealed partial class Facility
{
    const int LeastUsed = 50, MostUsed = 300;
    /// <summary>What the client's clocks show in a lesson, whatever grows.</summary>
    const int LessonSeconds = 2 * 60 * 60;

    IReadOnlyDictionary<int, Seed> Seeds => World.Index<Seed>("seeds", seed => seed.Id);
    Town.Bed Seedbed(int number) => Town.Garden.ElementAtOrDefault(number - 1) is { Locked: false } bed ? bed : throw new Refusal($"no seedbed {number}");

    /// <summary>Four beds are shown; those that were not dug yet can be bought, in any order.</summary>
    public object GetSeedbeds() => Enumerable.Range(1, Town.Beds).Select(Patch);

    object Patch(int number)
    {
        var bed = Town.Garden.ElementAtOrDefault(number - 1);
        var grown = bed is { Seed: > 0 } ? World.Items[Seeds[bed.Seed].Grows] : null;
        var left = grown is null ? 0 : bed!.ReadyAt?.Left ?? 0;
        return new
        {
            seedbedNumber = number,
            seedbedState = bed is null or { Locked: true } ? -1 : grown is null ? 0 : left > 0 ? 1 : 2,
            emissionFlg = bed is { Glows: true } ? 1 : 0,
            seedItemId = (bed?.Seed ?? 0).ToString(),
            finishItemId = (grown?.Id ?? 0).ToString(),
            imageId = "1",
            quantity = grown is null ? 1 : Yield(bed!),
            itemName = grown?.Name ?? "",
            iconId = (grown?.Icon ?? 0).ToString(),
            completeAt = (bed?.ReadyAt?.End ?? Clock.Now).Wire(),
            needTime = grown is null ? 0 : Ripening(bed!.Seed),
            restTime = left,
        };
    }

    int Ripening(int seed) => Town.Ripening(Seeds[seed]);
    int Yield(Town.Bed bed) => bed.Yield(Seeds[bed.Seed]);

    /// <summary>Of the first bed, to which the guide leads.</summary>
    public bool IsSown => Seedbed(1).Seed != 0;
    public bool IsRipe => IsSown && Seedbed(1).ReadyAt is not { Left: > 0 };
    public bool HasSeed => Seeds.Keys.Any(seed => Me.Bag.Count(seed) > 0);

    public object GetSeeds() => Bag(Ripening);
    internal object GetLessonSeeds() => Bag(_ => LessonSeconds);

    object Bag(Func<int, int> seconds) => Seeds.Values.Where(seed => Me.Bag.Count(seed.Id) > 0).Select(seed => (Item: World.Items[seed.Id], seed.Count, Fruit: World.Items[seed.Grows].Name)).Select(seed => new
    {
        itemId = seed.Item.Id.ToString(),
        itemName = seed.Item.Name,
        description = $"{seed.Fruit}が {seed.Count} つ実ります",
        iconId = seed.Item.Icon.ToString(),
        quantity = Me.Bag.Count(seed.Item.Id),
        needTime = seconds(seed.Item.Id),
    });

    public object StartPlant(int number, int seed, Dictionary<string, long> wanted) => Plant(number, seed, wanted, 0);
    public object StartPlantMagic(int number, int seed, Dictionary<string, long> wanted, int magic) => Plant(number, seed, wanted, magic);

    /// <summary>In a lesson nothing but the seed is used.</summary>
    internal object PlantForNothing(int number, int seed) => Plant(number, seed, [], 0, LessonSeconds);

    object Plant(int number, int seed, Dictionary<string, long> wanted, int magic, int? seconds = null)
    {
        var bed = Seedbed(number);
        if (bed.Seed != 0 || !Seeds.ContainsKey(seed) || wanted.Values.Any(used => used is < LeastUsed or > MostUsed)) throw new Overtaken("nothing can be planted there like that");
        Me.Use(seed);
        Pay(wanted, magic);
        (bed.Seed, bed.ReadyAt, bed.More) = (seed, ReadyAt.In(seconds ?? Ripening(seed)), (int)wanted.Values.Sum() / Town.ForOneMore);
        return Patch(number);
    }

    public object SkipWaitPlant(int number, int magic)
    {
        var bed = Seedbed(number);
        var rushed = Rush(bed.Seed == 0 ? null : bed.ReadyAt, magic);
        return rushed(Patch(number));
    }

    internal object Ripen(int number)
    {
        Seedbed(number).ReadyAt = ReadyAt.In(0);
        return Patch(number);
    }

    /// <summary>What isn't ripe yet stays as it is. Now and then the ground glows afterwards, and what grows there next is worth twice as much.</summary>
    public object Harvest(int number)
    {
        var bed = Seedbed(number);
        if (bed.Seed == 0 || bed.ReadyAt is { Left: > 0 }) return Patch(number);
        var (item, count) = (World.Items[Seeds[bed.Seed].Grows], Yield(bed));
        Me.Receive(item.Id, count);
        (bed.Seed, bed.More, bed.Glows) = (0, 0, Random.Shared.Next(Town.OneInGlows) == 0);
        Me.Learned(Tutorial.Garden);
        return Wire.Join(Patch(number), new { finishItem = new { itemId = item.Id.ToString(), itemName = item.Name, item.Description, iconId = item.Icon.ToString(), isPeriod = 1 } });
    }

    /// <summary>Asked for again after a lost answer, a bed costs nothing.</summary>
    public object AddSeedbed(int number, int magic)
    {
        if (number is < 1 or > Town.Beds) throw new Refusal($"no seedbed {number}");
        while (Town.Garden.Count < number) Town.Garden.Add(new() { Locked = true });
        if (Town.Garden[number - 1].Locked)
        {
            Me.Pay(World.Price("seedbed"));
            Town.Garden[number - 1].Locked = false;
        }
        return Patch(number);
    }
}
