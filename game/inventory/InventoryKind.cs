using Tarnesk.Models;
using static Tarnesk.SortFilterView;

namespace Tarnesk;

/// <summary>What the inventory is opened on.</summary>
public enum InventoryTabType { Weapon, Protector, Accessory, Equipment, Material, Supply, Furniture, Booster, None }

/// <summary>A part of the inventory: where its things come from, how they are sorted, and what can be done with them.</summary>
public record InventoryKind(string Title, string Failure, Func<RpcCommand> Load, string Setting, ItemShowConditionType Conditions, ItemShowFilterType Filters, InventoryKind.Deeds Deed)
{
    public enum Deeds { None, Sell, Use }

    static UserStatus Status => UserService.Instance.status;

    /// <summary>How many kinds of things find room. The replies tell it anew.</summary>
    public required Func<int> Capacity { get; init; }
    public required Action<int> SetCapacity { get; init; }

    /// <summary>0 weapons, 1 armour, 2 accessories; null for items.</summary>
    public int? Part { get; init; }

    public static readonly InventoryKind[] Equipment =
    [
        OfPart(0, "300803", () => Status.maxWeaponCount, max => Status.maxWeaponCount = max),
        OfPart(1, "300804", () => Status.maxArmorCount, max => Status.maxArmorCount = max),
        OfPart(2, "300805", () => Status.maxAccessoryCount, max => Status.maxAccessoryCount = max),
    ];

    public static readonly InventoryKind
        Material = new("300965", "300945", () => Commands.ItemBox.GetMaterialItemsAll(true), SaveDataKeys.SelectFilterSortInventoryMaterial,
            ItemShowConditionType.All, ItemShowFilterType.Material, Deeds.Sell) { Capacity = () => Status.maxMaterialCount, SetCapacity = max => Status.maxMaterialCount = max },
        Supply = new("300950", "300949", () => Commands.ItemBox.GetSupplyItemsAll(true), SaveDataKeys.SelectFilterSortInventorySupply,
            ItemShowConditionType.NotPrice, ItemShowFilterType.Supply, Deeds.Use) { Capacity = () => Status.maxSupplyCount, SetCapacity = max => Status.maxSupplyCount = max },
        Furniture = new("300963", "300962", () => Commands.ItemBox.GetFurnitureItemsAll(true), SaveDataKeys.SelectFilterSortInventoryFurniture,
            ItemShowConditionType.NotPrice, ItemShowFilterType.Ornament, Deeds.None) { Capacity = () => Status.maxFurnitureCount, SetCapacity = max => Status.maxFurnitureCount = max },
        Booster = new("300936", "300935", () => Commands.ItemBox.GetBoosterItemsAll(true), SaveDataKeys.SelectFilterSortInventoryBooster,
            ItemShowConditionType.NotPrice, ItemShowFilterType.Booster, Deeds.Use) { Capacity = () => Status.maxBoosterCount, SetCapacity = max => Status.maxBoosterCount = max };

    /// <summary>Lamps for one of the altars, to choose from.</summary>
    public static InventoryKind BoosterFor(int generation) => Booster with
    {
        Failure = generation == 2 ? "300939" : "300937",
        Load = generation == 2 ? () => Commands.ItemBox.GetGachaGeneration_2ItemsAll(true) : () => Commands.ItemBox.GetGachaGeneration_1ItemsAll(true),
    };

    static InventoryKind OfPart(int part, string title, Func<int> capacity, Action<int> setCapacity) =>
        new(title, "300942", () => Commands.EquipmentBox.GetEquipmentsAtPart(part, true, true), SaveDataKeys.SelectFilterSortInventoryEquipment, default, default, Deeds.Sell)
            { Part = part, Capacity = capacity, SetCapacity = setCapacity };

    /// <summary>The things of a reply, and how many may be there.</summary>
    public List<InventoryItem> Read(JsonObject body)
    {
        var reply = body.dictionary;
        foreach (var block in new[] { reply?.GetObject("count")?.dictionary, reply?.GetObject("collect")?.dictionary, reply })
            if (block != null && block.ContainsKey("max_count")) SetCapacity((int)block.GetValue("max_count", 0));
        var list = reply == null ? body.collection : reply.GetObject("list")?.collection;
        return [.. (list ?? []).Where(line => line is { IsDictionary: true }).Select(line => new InventoryItem(line)).Where(item => Part == null ? item.itembox != null : item.equipment != null)];
    }
}

/// <summary>What kind of thing an item is: 「贈りもの」. Empty for a kind without a name.</summary>
public static class ItemSubCategory
{
    static readonly Dictionary<long, int> texts = new()
    {
        [1001] = 300912, [1101] = 300913, [1201] = 300914, [1301] = 300915, [1401] = 300916, [1501] = 300917, [1601] = 300918, [1701] = 300919,
        [3001] = 300920, [3101] = 300921, [3201] = 300922, [3202] = 300923, [3203] = 300924, [3301] = 300925, [3402] = 300926, [3403] = 300927, [3501] = 300928,
        [4001] = 300929, [4002] = 300930, [4003] = 300931, [4004] = 300932, [5001] = 300933, [5002] = 300934,
    };

    public static string TextOf(long subCategory) => texts.TryGetValue(subCategory, out int id) ? $"「{StrHelper.ConvertStr($"{id}")}」" : "";
}
