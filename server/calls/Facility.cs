namespace Server.Calls;

/// <summary>The buildings of the home base: levels, workers, guards, smithy, strategies, pavilion and garden.</summary>
internal sealed class Facility : CallGroup
{
    private const int ExpandPrice = 200, BedPrice = 300, CardStep = 10, EquipmentStep = 10, MostDecks = 8, Level0Seconds = 600;
    private static readonly string[] Timed = ["smithy", "garden", "strategy"];

    private Town Town => Me.Of<Town>();
    private BuildingKind Kind(string id) => World.Tables.Rows<BuildingKind>("buildings").FirstOrDefault(kind => kind.Id == id) ?? throw new Refusal($"no building {id}");

    /// <summary>What is missing of the resources is paid in magic, ten for one; waiting costs one for a minute.</summary>
    private int Shortage(Dictionary<string, long> wanted) => wanted.Where(cost => cost.Key.StartsWith("resource_"))
        .Sum(cost => (int)(Math.Max(0, cost.Value - Me.Purse.Resources[Number(cost.Key)]) + 9) / 10);

    private static int Number(string resource) => resource is "resource_1" or "resource_2" or "resource_3" or "resource_4" ? resource[^1] - '1' : throw new Refusal($"no {resource}");
    private static int Haste(int seconds) => (seconds + 59) / 60;

    public object EstimateMagic(Dictionary<string, long> wanted) => new { needMagic = Shortage(wanted) };
    public object EstimateSkipMagic(int kind, int seconds) => new { needMagic = Haste(Math.Max(0, seconds)) };
    public object GetMagicPrice(string building, int kind) => new { needMagic = kind is 3 or 4 or 5 ? BedPrice : ExpandPrice };

    /// <summary>Takes the same amount of each resource, what is missing in magic when the player agreed to the price.</summary>
    private void Pay(long each, int? magic = null)
    {
        var missing = Me.Purse.Resources.Sum(owned => (int)(Math.Max(0, each - owned) + 9) / 10);
        if (missing > 0 && missing != magic) throw new Refusal("not enough resources");
        Me.Pay(missing);
        for (var i = 0; i < 4; i++) Me.Purse.Resources[i] -= Math.Min(each, Me.Purse.Resources[i]);
    }

    private object Rushed(object result, int price)
    {
        var json = Wire.Node(result);
        (json["estimate_magic"], json["consume_magic"], json["message"]) = (price, price, "");
        return json;
    }

    // ---- buildings

    public object GetAllBuildings() => World.Tables.Rows<BuildingKind>("buildings").ToDictionary(kind => kind.Id, kind => GetBuilding(kind.Id));

    public object GetBuilding(string id)
    {
        var (kind, house) = (Kind(id), Town.Of(id));
        var end = house.ReadyAt ?? house.GuardedUntil;
        return new
        {
            buildingId = id,
            current = new
            {
                house.Level,
                state = house.ReadyAt is not null ? "1" : house.GuardedUntil is not null ? "2" : "0",
                needTime = (house.ReadyAt is null ? Town.GuardSeconds : Seconds(house)).ToString(),
                restTime = Town.Left(end).ToString(),
                skipMagic = Haste(Town.Left(end)),
                maxLevel = 10,
                kind.Name,
                kind.Description,
                descriptionLvup = kind.Ability,
                abilityText = $"{kind.Ability}（{house.Level}段）",
                assignCapacity = house.Capacity,
                guardCapacity = 2,
                completeAt = (end ?? DateTime.UtcNow).ToLocalTime().Wire(),
            },
            next = new
            {
                level = house.Level + 1,
                needCompanyLevel = house.Level * 3,
                needMoney = (long)kind.Price * house.Level,
                need_resource_1 = 200 * house.Level,
                need_resource_2 = 200 * house.Level,
                need_resource_3 = 200 * house.Level,
                need_resource_4 = 200 * house.Level,
                needTime = Seconds(house).ToString(),
                ability = kind.Ability,
            },
            assign = new { assignCards = Cards(house.Workers), ability = "働く英傑が多いほど、はかどる", assignCapacity = house.Capacity, needMagicNextAssignCapacity = ExpandPrice },
            guard = new { guardCards = Cards(house.Guards), ability = "見回りは素材を持ち帰る" },
            strategyData = id == "strategy" ? Capacities() : null,
            pavilionData = id == "pavilion" ? new { roomCompleted = Town.Pavilion.Any(room => room.ReadyAt is not null && Town.Left(room.ReadyAt) == 0) } : null,
        };
    }

    private static int Seconds(Town.House house) => Level0Seconds * house.Level;
    private IEnumerable<object> Cards(IEnumerable<long> seqs) => seqs.Where(seq => Me.Find(seq) is not null).Select(seq => Server.Cards.Card(Me, Me.Hero(seq)));

    public object UpgradeBuilding(string id, int level) => Upgrade(id, level, null);
    public object UpgradeBuildingMagic(string id, int level, Dictionary<string, long> wanted, int magic) => Upgrade(id, level, magic);

    private object Upgrade(string id, int level, int? magic)
    {
        var (kind, house) = (Kind(id), Town.Of(id));
        if (!Timed.Contains(id) || house.ReadyAt is not null || house.GuardedUntil is not null || level != house.Level + 1 || Server.Growth.Level(Me.Profile.Exp) < house.Level * 3) throw new Refusal("it cannot be raised now");
        Me.PayMoney((long)kind.Price * house.Level);
        Pay(200 * house.Level, magic);
        house.ReadyAt = DateTime.UtcNow.AddSeconds(Seconds(house));
        return GetBuilding(id);
    }

    public object CompleteUpgrade(string id)
    {
        var house = Town.Of(Kind(id).Id);
        if (house.ReadyAt is not null && Town.Left(house.ReadyAt) == 0) (house.Level, house.ReadyAt) = (house.Level + 1, null);
        return GetBuilding(id);
    }

    public object SkipWait(string id, int magic)
    {
        var house = Town.Of(Kind(id).Id);
        var price = Haste(Town.Left(house.ReadyAt));
        Me.Pay(price);
        if (house.ReadyAt is not null) house.ReadyAt = DateTime.UtcNow;
        return Rushed(CompleteUpgrade(id), price);
    }

    // ---- workers and guards

    public object Assign(string id, long seq, long instead = -1)
    {
        var house = Town.Of(Kind(id).Id);
        if (Me.Hero(seq) is var hero && (Town.Where(seq) != 0 || Me.Decks.Any(deck => deck.Slots.Contains(seq)))) throw new Refusal("the hero is busy");
        if (instead >= 0) house.Workers.Remove(instead);
        if (house.Workers.Count >= house.Capacity) throw new Refusal("there is no place left");
        house.Workers.Add(hero.Seq);
        Me.Changed(seq);
        Me.Changed(Math.Max(0, instead));
        return GetBuilding(id);
    }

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
        if (capacity != house.Capacity + 1 || capacity > 5) throw new Refusal("that many places cannot be had");
        Me.Pay(ExpandPrice);
        house.Capacity = capacity;
        return GetBuilding(id);
    }

    public object StartGuard(string id, long[] seqs)
    {
        var house = Town.Of(Kind(id).Id);
        if (seqs.Length != 2 || seqs[0] == seqs[1] || house.GuardedUntil is not null || house.ReadyAt is not null) throw new Refusal("the guard cannot set out");
        if (seqs.Any(seq => Me.Hero(seq) is null || Town.Where(seq) != 0 || Me.Decks.Any(deck => deck.Slots.Contains(seq)))) throw new Refusal("a hero is busy");
        house.Guards = [.. seqs];
        house.GuardedUntil = DateTime.UtcNow.AddSeconds(Town.GuardSeconds);
        foreach (var seq in seqs) Me.Changed(seq);
        return GetBuilding(id);
    }

    public object SkipWaitGuard(string id, int magic)
    {
        var house = Town.Of(Kind(id).Id);
        var price = Haste(Town.Left(house.GuardedUntil));
        Me.Pay(price);
        if (house.GuardedUntil is not null) house.GuardedUntil = DateTime.UtcNow;
        return Rushed(GetBuilding(id), price);
    }

    public object StopGuard(string id) => Return(id, false);

    /// <summary>The guard brings resources back, and the two heroes have come to know each other better.</summary>
    public object CompleteGuard(string id) => Return(id, Town.Of(Kind(id).Id) is { GuardedUntil: { } end } && Town.Left(end) == 0);

    private object Return(string id, bool done)
    {
        var house = Town.Of(Kind(id).Id);
        foreach (var seq in house.Guards) Me.Changed(seq);
        if (done) for (var i = 0; i < 4; i++) Me.Stock(i, 150 * house.Level);
        (house.Guards, house.GuardedUntil) = ([], null);
        var building = Wire.Node(GetBuilding(id));
        building["love_raise"] = false;
        return building;
    }

    // ---- smithy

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
        need_resource_1 = 20 * kind.Rarity,
        need_resource_2 = 20 * kind.Rarity,
        need_resource_3 = 20 * kind.Rarity,
        need_resource_4 = 20 * kind.Rarity,
        levelParameters = Enumerable.Range(1, 5).Select(level => new
        {
            equipmentLevel = level,
            hp = kind.Hp * (9 + level) / 10,
            attack = kind.Attack * (9 + level) / 10,
            defense = kind.Defence * (9 + level) / 10,
            mattack = kind.Mattack * (9 + level) / 10,
            mdefense = kind.Mdefence * (9 + level) / 10,
            slotCount = kind.Slots,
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
        Pay(20 * kind.Rarity, magic);
        Me.Use(Material(kind), kind.Rarity);
        Me.Count("forged");
        // Now and then a piece turns out better than planned.
        var piece = new Piece { Seq = Me.Roster.NextSeq(), Id = kind.Id, New = true, Level = 1 + (Random.Shared.Next(5) == 0 ? 1 : 0) };
        Me.Roster.Pieces.Add(piece);
        return Server.Cards.Equipment(Me, piece);
    }

    private const int RuneMoney = 500, RuneResources = 50;

    public object GetRunes(long seq)
    {
        Me.Piece(seq);
        return new
        {
            runes = World.Runes.Values.Select(rune => new { itemId = rune.Id, itemName = rune.Name, iconId = rune.Icon.ToString(), description = $"{rune.Name}の印", quantity = 1 }),
            needResources = RuneCost(seq),
        };
    }

    public object GetRunesResource(long seq) => RuneCost(seq);

    private object RuneCost(long seq) => new { slotNumber = Me.Piece(seq).Runes.Count + 1, needMoney = RuneMoney, need_resource_1 = RuneResources, need_resource_2 = RuneResources, need_resource_3 = RuneResources,
        need_resource_4 = RuneResources };

    public object SetRune(long seq, int rune, Dictionary<string, long> wanted) => Engrave(seq, rune, null);
    public object SetRuneMagic(long seq, int rune, Dictionary<string, long> wanted, int magic) => Engrave(seq, rune, magic);

    private object Engrave(long seq, int rune, int? magic)
    {
        var piece = Me.Piece(seq);
        if (!World.Runes.ContainsKey(rune) || piece.Runes.Count >= World.Equipment[piece.Id].Slots) throw new Refusal("the rune cannot be engraved");
        Me.PayMoney(RuneMoney);
        Pay(RuneResources, magic);
        piece.Runes.Add(rune);
        Me.Changed(piece.Wearer);
        var json = Wire.Node(Server.Cards.Equipment(Me, piece));
        if (Me.Find(piece.Wearer) is { } wearer) json["card"] = Wire.Node(Server.Cards.Card(Me, wearer));
        return json;
    }

    // ---- strategies and capacities

    private IReadOnlyList<Strategy> AllStrategies => World.Tables.Rows<Strategy>("strategies");
    private int Points => Town.Of("strategy").Level * 2 - AllStrategies.Where(one => Town.Strategies.Contains(one.Id)).Sum(one => one.Points);

    public object GetStrategies() => AllStrategies.Select(one => new { strategyId = one.Id.ToString(), strategyName = one.Name, needPoint = one.Points, strategyCategory = one.Kind, owned = Town.Strategies.Contains(one.Id) });

    public object AddStrategy(string id)
    {
        var strategy = AllStrategies.FirstOrDefault(one => one.Id.ToString() == id) ?? throw new Refusal($"no strategy {id}");
        if (strategy.Points > Points || !Town.Strategies.Add(strategy.Id)) throw new Refusal("it cannot be learned now");
        return new { strategyData = Capacities(), strategies = GetStrategies() };
    }

    public object SetStrategy(string id, string command1, string command2) => new { };

    private object Capacities() => new
    {
        strategyPoint = Points,
        maxExpandableCardCapacity = 300,
        maxExpandableCardTimes = 20,
        nowExpandedCardCapacity = Me.Roster.Capacity,
        nowExpandedCardTimes = (Me.Roster.Capacity - 100) / CardStep,
        needMagicExpandCard = ExpandPrice,
        updateCardCapacity = CardStep,
        maxExpandableDeckCapacity = MostDecks,
        maxExpandableDeckTimes = MostDecks - 3,
        nowExpandedDeckCapacity = Me.Decks.Count,
        nowExpandedDeckTimes = Me.Decks.Count - 3,
        needMagicExpandDeck = ExpandPrice,
        updateDeckCapacity = 1,
        maxExpandableEquipmentCapacity = 400,
        maxExpandableEquipmentTimes = 20,
        nowExpandedEquipmentCapacity = Me.Roster.PieceCapacity,
        nowExpandedEquipmentTimes = (Me.Roster.PieceCapacity - 200) / EquipmentStep,
        needMagicExpandEquipment = ExpandPrice,
        updateEquipmentCapacity = EquipmentStep,
    };

    public object ExpandCardCapacity(int step) => Expand(Me.Roster.Capacity < 300, () => Me.Roster.Capacity += CardStep);
    public object ExpandEquipmentCapacity(int step) => Expand(Me.Roster.PieceCapacity < 400, () => Me.Roster.PieceCapacity += EquipmentStep);
    public object ExpandDeckCapacity(int step) => Expand(Me.Decks.Count < MostDecks, () => Me.Decks.Add(new()));

    private object Expand(bool can, Action more)
    {
        if (!can) throw new Refusal("there is no room for more");
        Me.Pay(ExpandPrice);
        more();
        return GetBuilding("strategy");
    }

    // ---- pavilion

    private const int MaxBedLevel = 3, SoulSeconds = 300, SoulResources = 30;

    private Town.Room Room(int number) => number >= 1 && number <= Town.Pavilion.Count ? Town.Pavilion[number - 1] : throw new Refusal($"no room {number}");

    public object GetAllPavilionRooms() => new { maxBedLevel = MaxBedLevel, rooms = Enumerable.Range(1, Town.Pavilion.Count).Select(Json) };

    private object Json(int number)
    {
        var room = Room(number);
        var left = Town.Left(room.ReadyAt);
        string[] names = ["", "木の寝床", "銀の寝床", "金の寝床"];
        var json = new Dictionary<string, object?> { ["room_number"] = number, ["beds_count"] = 2, ["rest_time"] = left };
        for (var i = 0; i < 2; i++)
        {
            var seq = room.Heroes[i];
            json[$"bed_{i + 1}_status"] = seq == 0 ? 0 : left > 0 ? 1 : 2;
            json[$"bed_{i + 1}_level"] = room.Levels[i];
            json[$"bed_{i + 1}_name"] = names[room.Levels[i]];
            json[$"bed_{i + 1}_image_id"] = room.Levels[i].ToString();
            json[$"card_seq_id_{i + 1}"] = seq.ToString();
            json[$"need_time_{i + 1}"] = seq == 0 ? 0 : left;
            json[$"complete_at_{i + 1}"] = (room.ReadyAt ?? DateTime.UtcNow).ToLocalTime().Wire();
            if (Me.Find(seq) is { } hero) json[$"card_{i + 1}"] = Server.Cards.Card(Me, hero);
        }
        return json;
    }

    private static int Cost(int level, int soul, int most) => SoulResources * Math.Max(0, most - soul) * (1 + level / 10);

    public object EstimateTimeResource(int level, int bed, int soul, int most) => new { need_resource_1 = Cost(level, soul, most), need_resource_2 = Cost(level, soul, most), need_resource_3 = Cost(level, soul, most),
        need_resource_4 = Cost(level, soul, most), needTime = SoulSeconds * Math.Max(0, most - soul) / Math.Clamp(bed, 1, MaxBedLevel) };

    public object StartSoulRecovery(int number, long one, long other, Dictionary<string, long> wanted) => Lay(number, [one, other], null);
    public object StartSoulRecoveryMagic(int number, long one, long other, Dictionary<string, long> wanted, int magic) => Lay(number, [one, other], magic);

    private object Lay(int number, long[] seqs, int? magic)
    {
        var room = Room(number);
        var heroes = seqs.Where(seq => seq != 0).Select(Me.Hero).ToList();
        if (room.ReadyAt is not null || heroes.Count == 0 || seqs[0] == seqs[1] || heroes.Any(hero => Town.Where(hero.Seq) != 0)) throw new Refusal("nobody can rest there now");
        Pay(heroes.Sum(hero => Cost(hero.Level, hero.Soul, Owned.MaxSoul)), magic);
        room.Heroes = seqs;
        room.ReadyAt = DateTime.UtcNow.AddSeconds(heroes.Max(hero => SoulSeconds * (Owned.MaxSoul - hero.Soul) / room.Levels[Array.IndexOf(seqs, hero.Seq)]));
        foreach (var hero in heroes) Me.Changed(hero.Seq);
        return Json(number);
    }

    public object SkipWaitSoulRecovery(int number, int magic)
    {
        var room = Room(number);
        var price = Haste(Town.Left(room.ReadyAt));
        Me.Pay(price);
        if (room.ReadyAt is not null) room.ReadyAt = DateTime.UtcNow;
        return Rushed(Json(number), price);
    }

    public object CompleteSoulRecovery(int number)
    {
        var room = Room(number);
        if (room.ReadyAt is null || Town.Left(room.ReadyAt) > 0) throw new Refusal("they still rest");
        foreach (var hero in room.Heroes.Select(Me.Find).OfType<Owned>())
        {
            hero.Soul = Owned.MaxSoul;
            Me.Changed(hero.Seq);
        }
        (room.Heroes, room.ReadyAt) = (new long[2], null);
        var json = Wire.Node(Json(number));
        json["love_raise"] = false;
        return json;
    }

    public object AddBed(int number, int bed) => Json(number);

    public object UpgradeBed(int number, int bed, int level)
    {
        var room = Room(number);
        if (bed is < 1 or > 2 || level != room.Levels[bed - 1] + 1 || level > MaxBedLevel) throw new Refusal("the bed cannot be made better like that");
        Me.Pay(BedPrice);
        room.Levels[bed - 1] = level;
        return Json(number);
    }

    // ---- garden

    private IReadOnlyDictionary<int, Seed> Seeds => World.Index<Seed>("seeds", seed => seed.Id);
    private Town.Bed Seedbed(int number) => number >= 1 && number <= Town.Garden.Count ? Town.Garden[number - 1] : throw new Refusal($"no seedbed {number}");

    /// <summary>Four beds are shown; those that were not dug yet can be bought.</summary>
    public object GetSeedbeds() => Enumerable.Range(1, Town.Beds).Select(Patch);

    private object Patch(int number)
    {
        var bed = number <= Town.Garden.Count ? Seedbed(number) : null;
        var grown = bed is { Seed: > 0 } ? World.Items[Seeds[bed.Seed].Grows] : null;
        var left = grown is null ? 0 : Town.Left(bed!.ReadyAt);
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
            completeAt = (bed?.ReadyAt ?? DateTime.UtcNow).ToLocalTime().Wire(),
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
        (bed.Seed, bed.ReadyAt) = (seed, DateTime.UtcNow.AddMinutes(Seeds[seed].Minutes));
        return Patch(number);
    }

    public object SkipWaitPlant(int number, int magic)
    {
        var bed = Seedbed(number);
        var price = bed.Seed == 0 ? 0 : Haste(Town.Left(bed.ReadyAt));
        Me.Pay(price);
        bed.ReadyAt = DateTime.UtcNow;
        return Rushed(Patch(number), price);
    }

    public object Harvest(int number)
    {
        var bed = Seedbed(number);
        if (bed.Seed == 0 || Town.Left(bed.ReadyAt) > 0) throw new Refusal("nothing is ripe there");
        var seed = Seeds[bed.Seed];
        var item = World.Items[seed.Grows];
        Me.Receive(item: item.Id, count: seed.Count);
        bed.Seed = 0;
        var json = Wire.Node(Patch(number));
        json["finish_item"] = Wire.Node(new { itemId = item.Id.ToString(), itemName = item.Name, item.Description, iconId = item.Icon.ToString(), isPeriod = 1 });
        json["quantity"] = seed.Count;
        return json;
    }

    public object AddSeedbed(int number, int magic)
    {
        if (number != Town.Garden.Count + 1 || number > Town.Beds) throw new Refusal("that bed cannot be dug now");
        Me.Pay(ExpandPrice);
        Town.Garden.Add(new());
        return Patch(number);
    }
}
