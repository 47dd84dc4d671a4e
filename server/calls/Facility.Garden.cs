namespace Server.Calls;

/// <summary>Seeds grow into materials.</summary>
internal sealed partial class Facility
{
    private IReadOnlyDictionary<int, Seed> Seeds => World.Index<Seed>("seeds", seed => seed.Id);
    private Town.Bed Seedbed(int number) => number >= 1 && number <= Town.Garden.Count ? Town.Garden[number - 1] : throw new Refusal($"no seedbed {number}");

    /// <summary>Four beds are shown; those that were not dug yet can be bought.</summary>
    public object GetSeedbeds() => Enumerable.Range(1, Town.Beds).Select(Patch);

    private object Patch(int number)
    {
        var bed = number <= Town.Garden.Count ? Seedbed(number) : null;
        var grown = bed is { Seed: > 0 } ? World.Items[Seeds[bed.Seed].Grows] : null;
        var left = grown is null ? 0 : Clock.Left(bed!.ReadyAt);
        return new
        {
            seedbedNumber = number,
            seedbedState = bed is null ? -1 : grown is null ? 0 : left > 0 ? 1 : 2,
            emissionFlg = 1,
            seedItemId = (bed?.Seed ?? 0).ToString(),
            finishItemId = (grown?.Id ?? 0).ToString(),
            imageId = "1",
            quantity = grown is null ? 1 : Seeds[bed!.Seed].Count,
            itemName = grown?.Name ?? "",
            iconId = (grown?.Icon ?? 0).ToString(),
            completeAt = (bed?.ReadyAt ?? Clock.Now).Wire(),
            needTime = grown is null ? 0 : Seeds[bed!.Seed].Minutes * 60,
            restTime = left,
        };
    }

    public object GetSeeds() => Seeds.Values.Where(seed => Me.Bag.Count(seed.Id) > 0).Select(seed => World.Items[seed.Id]).Select(item => new
    {
        itemId = item.Id.ToString(),
        itemName = item.Name,
        item.Description,
        iconId = item.Icon.ToString(),
        quantity = Me.Bag.Count(item.Id),
        needTime = Seeds[item.Id].Minutes * 60,
    });

    public object StartPlant(int number, int seed, Dictionary<string, long> wanted) => Plant(number, seed);
    public object StartPlantMagic(int number, int seed, Dictionary<string, long> wanted, int magic) => Plant(number, seed);

    private object Plant(int number, int seed)
    {
        var bed = Seedbed(number);
        if (bed.Seed != 0 || !Seeds.ContainsKey(seed)) throw new Refusal("nothing can be planted there");
        Me.Use(seed);
        (bed.Seed, bed.ReadyAt) = (seed, Clock.Now.AddMinutes(Seeds[seed].Minutes));
        return Patch(number);
    }

    public object SkipWaitPlant(int number, int magic)
    {
        var bed = Seedbed(number);
        var price = bed.Seed == 0 ? 0 : Haste(Clock.Left(bed.ReadyAt));
        Me.Pay(price);
        bed.ReadyAt = Clock.Now;
        return Rushed(Patch(number), price);
    }

    public object Harvest(int number)
    {
        var bed = Seedbed(number);
        if (bed.Seed == 0 || Clock.Left(bed.ReadyAt) > 0) throw new Refusal("nothing is ripe there");
        var seed = Seeds[bed.Seed];
        var item = World.Items[seed.Grows];
        Me.Receive(item.Id, seed.Count);
        bed.Seed = 0;
        var json = Wire.Node(Patch(number));
        json["finish_item"] = Wire.Node(new { itemId = item.Id.ToString(), itemName = item.Name, item.Description, iconId = item.Icon.ToString(), isPeriod = 1 });
        json["quantity"] = seed.Count;
        return json;
    }

    public object AddSeedbed(int number, int magic)
    {
        if (number != Town.Garden.Count + 1 || number > Town.Beds) throw new Refusal("that bed cannot be dug now");
        Me.Pay(World.Price("seedbed"));
        Town.Garden.Add(new());
        return Patch(number);
    }
}
