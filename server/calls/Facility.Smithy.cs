namespace Server.Calls;

/// <summary>Equipment is forged and runes are engraved.</summary>
internal sealed partial class Facility
{
    private const int Steel = 18010001, Silk = 18010002;

    public object GetAllRecipes() => World.Equipment.Values.Select(kind => new
    {
        recipeId = kind.Id.ToString(),
        equipmentId = kind.Id.ToString(),
        equipmentName = kind.Name,
        kind.Part,
        jobId = kind.Job.ToString(),
        kind.Description,
        iconId = kind.Icon.ToString(),
        imageId = Server.Cards.WeaponImage,
        commonImaged = 1,
        needMoney = kind.Price * 2,
        need_resource_1 = 100 * kind.Rarity,
        need_resource_2 = 100 * kind.Rarity,
        need_resource_3 = 100 * kind.Rarity,
        need_resource_4 = 100 * kind.Rarity,
        levelParameters = Enumerable.Range(0, Gear.HighestLevel + 1).Select(level => new
        {
            equipmentLevel = level,
            hp = Gear.Better(kind.Hp, level),
            attack = Gear.Better(kind.Attack, level),
            defense = Gear.Better(kind.Defence, level),
            mattack = Gear.Better(kind.Mattack, level),
            mdefense = Gear.Better(kind.Mdefence, level),
            slotCount = Gear.Places(kind, level),
        }),
        material_id_1 = Material(kind).ToString(),
        material_name_1 = World.Items[Material(kind)].Name,
        quantity_1 = kind.Rarity,
        owned_1 = Me.Bag.Count(Material(kind)),
    });

    public object GetProducts(string part) => GetAllRecipes();

    private static int Material(Server.Equipment kind) => kind.Part == 0 ? Steel : Silk;

    public object Produce(string id, Dictionary<string, long> wanted) => Forge(id, null);
    public object ProduceMagic(string id, Dictionary<string, long> wanted, int magic) => Forge(id, magic);

    public object Forge(string id, int? magic)
    {
        var kind = int.TryParse(id, out var number) && World.Equipment.TryGetValue(number, out var found) ? found : throw new Refusal($"no recipe {id}");
        if (Me.Bag.Count(Material(kind)) < kind.Rarity) throw new Refusal("a material is missing");
        Me.PayMoney(kind.Price * 2);
        Pay(100 * kind.Rarity, magic);
        Me.Use(Material(kind), kind.Rarity);
        Me.Count("forged");
        // Now and then a piece turns out better than planned.
        return Server.Cards.Equipment(Me, Me.GiveGear(kind.Id, Random.Shared.Next(2)));
    }

    private const int RuneMoney = 500, RuneResources = 50;

    public object GetRunes(long seq)
    {
        Me.Piece(seq);
        return new
        {
            runes = World.Runes.Values.Select(rune => new { itemId = rune.Id, itemName = rune.Name, iconId = rune.Icon.ToString(),
                description = rune.Name, quantity = 1 }),
            needResources = RuneCost(seq),
        };
    }

    public object GetRunesResource(long seq) => RuneCost(seq);

    private object RuneCost(long seq) => new { slotNumber = Me.Piece(seq).Runes.Count + 1, needMoney = RuneMoney, need_resource_1 = RuneResources,
        need_resource_2 = RuneResources, need_resource_3 = RuneResources,
        need_resource_4 = RuneResources };

    public object SetRune(long seq, int rune, Dictionary<string, long> wanted) => Engrave(seq, rune, null);
    public object SetRuneMagic(long seq, int rune, Dictionary<string, long> wanted, int magic) => Engrave(seq, rune, magic);

    private object Engrave(long seq, int rune, int? magic)
    {
        var piece = Me.Piece(seq);
        if (!World.Runes.ContainsKey(rune) || piece.Runes.Count >= Gear.Places(World.Equipment[piece.Id], piece.Level)) throw new Refusal("the rune cannot be engraved");
        Me.PayMoney(RuneMoney);
        Pay(RuneResources, magic);
        piece.Runes.Add(rune);
        Me.Changed(piece.Wearer);
        var json = Wire.Node(Server.Cards.Equipment(Me, piece));
        if (Me.Find(piece.Wearer) is { } wearer) json["card"] = Wire.Node(Server.Cards.Card(Me, wearer));
        return json;
    }
}
