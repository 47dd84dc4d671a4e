using System.Text.Json.Nodes;

namespace Server.Calls;

sealed class ItemBox : CallGroup
{
    public const int Capacity = 300;

    internal override object InUser => new
    {
        itemEffects = Me.Bag.Effects.Keys.Where(Me.HasEffect).Select(item => Items.Effect(Me, item)),
        overflow = new
        {
            itemCount = Kinds(1) + Kinds(3) + Kinds(5), furnitureCount = Kinds(4), maxItemCount = 3 * Capacity,
            maxMaterialCount = Capacity, maxSupplyCount = Capacity, maxFurnitureCount = Capacity, maxBoosterCount = Capacity,
            isOverMaterialBox = Kinds(1) > Capacity, isOverSupplyBox = Kinds(3) > Capacity, isOverFurnitureBox = Kinds(4) > Capacity, isOverBoosterBox = Kinds(5) > Capacity,
        },
    };

    int Kinds(int category) => Me.Bag.Items.Keys.Count(id => World.Items.GetValueOrDefault(id)?.Category == category);

    object Box(int category)
    {
        var capacity = new { maxCount = Capacity };
        return new { list = Owned(item => item.Category == category), count = capacity, collect = capacity, maxCount = Capacity };
    }

    /// <summary>Who has seen the list knows what is in it.</summary>
    List<object> Owned(Func<Item, bool> which)
    {
        var items = World.Items.Values.Where(item => Me.Of<WorshipRooms>().Free(Me, item) > 0 && which(item)).ToList();
        List<object> list = [.. items.Select(item => Wire.Node(Items.Json(Me, item)))];
        Me.Bag.New.ExceptWith(items.Select(item => item.Id));
        return list;
    }

    public object GetMaterialItemsAll(bool confirmed) => Box(1);
    public object GetSupplyItemsAll(bool confirmed) => Box(3);
    public object GetFurnitureItemsAll(bool confirmed) => Box(4);
    public object GetBoosterItemsAll(bool confirmed) => Box(5);
    public object GetGachaGeneration_1ItemsAll(bool confirmed) => Box(5);
    public object GetGachaGeneration_2ItemsAll(bool confirmed) => Box(5);
    public object GetGachaItemsBoost(bool confirmed, int generation) => Owned(item => item.Sub == 5001);
    // Of no use but for a draw.
    public object GetGachaItemsOther(bool confirmed, int generation) => Owned(item => item.Sub is 5002 or 5003 && item.Id != Draws.Kindling).Select(item =>
    {
        var ticket = Wire.Node(item);
        ticket["can_use"] = true;
        return ticket;
    });
    public object GetSubCategoryItemsAll(int[] categories) => Owned(item => categories.Contains(item.Sub));

    public object Sale(int[] ids, int count)
    {
        foreach (var id in ids.Distinct())
        {
            Me.Use(id, count);
            if (Me.Of<WorshipRooms>().Free(Me, World.Items[id]) < 0) throw new Overtaken($"{id} stands in a room");
            Me.Receive("money", (long)World.Items[id].Price / 2 * count);
        }
        return new { };
    }

    public object Use(int id, int count)
    {
        var item = World.Items.GetValueOrDefault(id) ?? throw new Refusal($"no item {id}");
        // A second time: the client says that it was open before.
        if (item.Sub == Items.Key && Me.Of<Journey>().HasKey) return Opened(item, before: true);
        var useful = Items.Useful(Me, item);
        // Whom it was for has recovered since the player saw it.
        if (useful == 0 && item.Category is 3 or 5) return JsonValue.Create(false);
        count = Math.Min(count, useful);
        if (count == 0) throw new Overtaken("it cannot be used like that");
        if (item.IsBackground)
        {
            // It hangs until another one does, and stays with the player.
            if (Me.Bag.Count(id) == 0) throw new Overtaken($"the player has no {item.Name}");
            Me.Of<Backgrounds>().Hang(item);
            return new { isOpened = false, description = item.Description, backgrounds = Me.Of<Backgrounds>().Json };
        }
        Me.Use(id, count);
        switch (item.Sub)
        {
            case Items.Medicine:
                // The balm gives one soul to everybody who is tired, the elixir all of them.
                foreach (var hero in Me.Roster.Heroes.Where(hero => hero.Soul < Server.Owned.MaxSoul))
                {
                    hero.Soul = id == Items.Elixir ? Server.Owned.MaxSoul : Math.Min(Server.Owned.MaxSoul, hero.Soul + count);
                    Me.Changed(hero.Seq);
                }
                break;
            case Items.Key:
                Me.Of<Journey>().HasKey = true;
                return Opened(item, before: false);
            case Items.Incense or Items.Ink:
                Me.Bag.Effects[id] = ReadyAt.In(Items.TenYears);
                break;
            case Items.Book:
                if (Me.Find(Me.Profile.MainCard) is { } main) Cards.Grow(Me, main, Items.LearnedFromBook * count);
                break;
            default:
                Me.Bag.Effects[id] = ReadyAt.In((Me.HasEffect(id) ? Me.Bag.Effects[id].Left : 0) + 30 * 60 * count);
                break;
        }
        return new { isOpened = false, description = item.Description, itemEffects = Me.Bag.Effects.Keys.Where(Me.HasEffect)
            .Select(effect => Items.Effect(Me, effect)) };
    }

    static object Opened(Item item, bool before) => new { type = 1, isOpened = before, partId = Journey.LockedPart, description = "「灯籠流し」の章が開きました。" };

    public object Use(int id, string text, int count) => Use(id, count);
}
