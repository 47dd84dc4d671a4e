namespace Server.Calls;

/// <summary>Equipment is forged and runes are engraved.</summary>
sealed partial class Facility
{
    public object GetAllRecipes() => Smithy.Known(Me).Select(recipe => Json(recipe, isFree: false));
    public object GetProducts(string part) => GetAllRecipes();

    /// <summary>In the first lesson nothing is used up.</summary>
    public object GetFreeRecipes() => Smithy.Known(Me).Select(recipe => Json(recipe, isFree: true));

    object Json(Recipe recipe, bool isFree)
    {
        var kind = World.Equipment[recipe.Gear];
        var stores = isFree ? 0 : recipe.Stores;
        var json = Wire.Join(new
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
            needMoney = isFree ? 0 : recipe.Money,
            need_resource_1 = stores,
            need_resource_2 = stores,
            need_resource_3 = stores,
            need_resource_4 = stores,
            levelParameters = Enumerable.Range(0, Gear.HighestLevel + 1).Select(level => Values(kind, level)),
        });
        foreach (var (i, material) in recipe.Materials.All.Where(_ => !isFree).Index())
            (json[$"material_id_{i + 1}"], json[$"material_name_{i + 1}"], json[$"quantity_{i + 1}"], json[$"owned_{i + 1}"]) =
                (material.Id.ToString(), material.Name(World), material.Count, Me.Bag.Count(material.Id));
        return json;
    }

    /// <summary>What is nothing is left out, so that the client shows only the elements that count.</summary>
    static Dictionary<string, object> Values(Server.Equipment kind, int level)
    {
        var json = new Dictionary<string, object>
        {
            ["equipment_level"] = level, ["hp"] = Gear.Better(kind.Hp, level), ["attack"] = Gear.Better(kind.Attack, level), ["defense"] = Gear.Better(kind.Defence, level),
            ["mattack"] = Gear.Better(kind.Mattack, level), ["mdefense"] = Gear.Better(kind.Mdefence, level), ["evasion"] = kind.Evasion, ["critical"] = kind.Critical,
            ["slot_count"] = Gear.Places(kind, level),
        };
        new Elements().Add(kind.Element, kind.Guards, 10 + level).AddTo(json);
        return json.Where(value => value.Value is not 0).ToDictionary();
    }

    public object Produce(string id, Dictionary<string, long> wanted) => Forge(id, null);
    public object ProduceMagic(string id, Dictionary<string, long> wanted, int magic) => Forge(id, magic);

    /// <summary>False when something is missing that magic can't stand for, or no place is left in the box.</summary>
    object Forge(string id, int? magic)
    {
        var recipe = RecipeOf(id);
        if (!Me.HasRoom(Goods.Of($"gear:{recipe.Gear}")) || Me.Purse.Money < recipe.Money || recipe.Materials.All.Any(material => Me.Bag.Count(material.Id) < material.Count)) return false;
        Pay(recipe.Stores, magic);
        Me.PayMoney(recipe.Money);
        foreach (var material in recipe.Materials.All) Me.Use(material.Id, (int)material.Count);
        return Forge(recipe, Smithy.Quality(Me));
    }

    /// <summary>The first lesson's piece has room for a rune.</summary>
    public object ForgeForNothing(string id) => Forge(RecipeOf(id), level: 1);

    Recipe RecipeOf(string id) => Smithy.Known(Me).FirstOrDefault(recipe => recipe.Gear.ToString() == id) ?? throw new Refusal($"no recipe {id}");

    object Forge(Recipe recipe, int level)
    {
        Me.Count("forged");
        return Server.Cards.Equipment(Me, Me.GiveGear(recipe.Gear, level));
    }

    const int RuneMoney = 500, RuneResources = 50;

    /// <summary>There is a weapon with room where the list opens, a rune, and what it costs.</summary>
    public bool CanBeginToEngrave => Smithy.CanEngrave(Me) && Me.Purse.Money >= RuneMoney && Me.Purse.Resources.All(store => store >= RuneResources)
        && World.Runes.Keys.Any(rune => Me.Bag.Count(rune) > 0)
        && Me.Roster.Pieces.Any(piece => World.Equipment[piece.Id] is { Part: Gear.Weapon } kind && IsListedFirst(kind) && Gear.HasPlace(World, piece));

    bool IsListedFirst(Equipment kind) => kind.Job == 0 || kind.Job == World.Jobs[0].Id;

    /// <summary>Those in the player's bag, and what the next place of the piece costs.</summary>
    public object GetRunes(long seq)
    {
        Me.Piece(seq);
        return new
        {
            runes = World.Runes.Values.Where(rune => Me.Bag.Count(rune.Id) > 0).Select(rune => new { itemId = rune.Id, itemName = rune.Name, iconId = rune.Icon.ToString(),
                World.Items[rune.Id].Description, quantity = Me.Bag.Count(rune.Id) }),
            needResources = RuneCost(seq),
        };
    }

    public object GetRunesResource(long seq) => RuneCost(seq);

    object RuneCost(long seq) => new { slotNumber = Me.Piece(seq).Runes.Count + 1, needMoney = RuneMoney, need_resource_1 = RuneResources,
        need_resource_2 = RuneResources, need_resource_3 = RuneResources,
        need_resource_4 = RuneResources };

    public object SetRune(long seq, int rune, Dictionary<string, long> wanted) => Engrave(seq, rune, null);
    public object SetRuneMagic(long seq, int rune, Dictionary<string, long> wanted, int magic) => Engrave(seq, rune, magic);

    object Engrave(long seq, int rune, int? magic)
    {
        var piece = Me.Piece(seq);
        var hasRune = World.Runes.ContainsKey(rune) && Me.Bag.Count(rune) > 0;
        if (!Smithy.CanEngrave(Me) || !hasRune || !Gear.HasPlace(World, piece) || Me.Purse.Money < RuneMoney) throw new Overtaken("the rune cannot be engraved");
        Pay(RuneResources, magic);
        Me.PayMoney(RuneMoney);
        Me.Use(rune);
        piece.Runes.Add(rune);
        Me.Learned(Tutorial.FirstRune);
        Me.Changed(piece.Wearer);
        return EquipmentBox.ForRune(Me, piece);
    }
}
