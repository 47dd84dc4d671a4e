using System.Text.RegularExpressions;
using Tarnesk.Config;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// One thing that is won, bought or given: name, number, picture, and what a tap tells about it.
/// <code>
/// Prize.Of(mission)  Prize.Of(loginDay)  Prize.Item(id, 3)  Prize.Coins(Currency.Money, 500)
/// icon.Show(prize);                                                    // ItemIconCommon
/// PrizesView.Open("受け取りました", prizes, then);                        // all of them in a pop-up
/// </code>
/// </summary>
public record Prize(string Name, long Count, string Picture)
{
    /// <summary>Gold for what is special.</summary>
    public Color Color { get; init; } = Color.White;
    public string Description { get; init; }

    // One of these explains it.
    public int TipId { get; init; }
    public int CardId { get; init; }
    public int EquipmentId { get; init; }

    /// <summary>Empty for a single thing.</summary>
    public string CountText => Count > 1 ? $"×{Count}" : "";

    public static Prize Coins(Currency currency, long count) => new(currency.Name, count, ImageHelper.GetItemIconPath(currency.ItemId)) { TipId = currency.TipId };

    /// <summary>Name and icon are those of the item unless the server names others.</summary>
    public static Prize Item(long itemId, long count, string name = null, long iconId = 0)
    {
        if (Currency.ByGoodsType.Values.Append(Currency.Lapis).FirstOrDefault(currency => currency.ItemId == itemId || itemId == 0 && currency.ItemId == iconId) is { } coin) return Coins(coin, count);
        if (itemId == 0) itemId = iconId;
        var item = ItemConfigHelper.Instance.Get((int)itemId);
        // Gear and crows are told like items, too.
        if (item == null && EquipmentConfigHelper.Instance.Get((int)itemId) != null) return Equipment(itemId, name, count: count);
        if (item == null && CardConfigHelper.Instance.Get((int)itemId) is { } card) return Hero(itemId, name, card.Rarity, count: count);
        return new(string.IsNullOrEmpty(name) ? item?.ItemName ?? "" : name, count, ImageHelper.GetItemIconPath(iconId > 0 ? iconId : item?.IconId ?? itemId))
            { TipId = item == null ? 0 : (int)itemId, Description = item?.Description };
    }

    public static Prize Hero(long cardId, string name = null, long rarity = 1, int colorType = 0, long jobRank = 1, long count = 1)
    {
        var card = CardConfigHelper.Instance.Get((int)cardId);
        return new(string.IsNullOrEmpty(name) ? card?.CardName ?? "" : name, count, ImageHelper.GetCardIconSPath(cardId, rarity, colorType, jobRank)) { CardId = card == null ? 0 : (int)cardId };
    }

    /// <summary>A piece of equipment or its recipe.</summary>
    public static Prize Equipment(long equipmentId, string name = null, long iconId = 0, long count = 1)
    {
        var equipment = EquipmentConfigHelper.Instance.Get((int)equipmentId);
        return new(string.IsNullOrEmpty(name) ? equipment?.EquipmentName ?? "" : name, count, ImageHelper.GetEquipmentIconPath(iconId > 0 ? iconId : equipment?.IconId ?? equipmentId))
            { EquipmentId = equipment == null ? 0 : (int)equipmentId, Description = equipment?.Description };
    }

    /// <summary>All that a mission gives.</summary>
    public static List<Prize> Of(Mission mission) =>
    [
        .. Coined((Currency.Resource1, mission.resource1), (Currency.Resource2, mission.resource2), (Currency.Resource3, mission.resource3), (Currency.Resource4, mission.resource4),
            (Currency.Money, mission.money), (Currency.Magic, mission.magic), (Currency.BattleCoin, mission.battleCoin)),
        .. mission.itemQuantity1 > 0 ? [Item(mission.itemId1, mission.itemQuantity1, mission.itemName1, mission.itemIconId1)] : Array.Empty<Prize>(),
        .. mission.itemQuantity2 > 0 ? [Item(mission.itemId2, mission.itemQuantity2, mission.itemName2, mission.itemIconId2)] : Array.Empty<Prize>(),
        .. mission.cardQuantity > 0 ? [Hero(mission.cardId, mission.cardName, mission.rarity, mission.colorType, mission.jobRank, mission.cardQuantity)] : Array.Empty<Prize>(),
    ];

    /// <summary>What a day of a login campaign gives; the month's may give several things. The first is the one to show when there is room for one.</summary>
    public static List<Prize> Of(LoginBonus.Reward day)
    {
        List<Prize> prizes = [.. Coined((Currency.Money, day.money), (Currency.Magic, day.magic), (Currency.BattleCoin, day.battleCoin))];
        if (day.recipe is { } recipe) prizes.Add(Equipment(Number(recipe.equipmentId), recipe.equipmentName, Number(recipe.iconId)));
        (ItemBox Item, long Count)[] items = day switch
        {
            LoginBonus.Bonus one => [(one.item, one.quantity)],
            LoginBonus.TotalBonus total => [(total.item, total.quantity)],
            LoginBonus.SpecialBonus special => [(special.item1, special.quantity1), (special.item2, special.quantity2)],
            LoginBonus.MonthBonus month => [(month.item1?.item, month.item1?.quantity ?? 0), (month.item2?.item, month.item2?.quantity ?? 0)],
            _ => [],
        };
        var given = items.Where(one => one.Item != null && (one.Count > 0 || day is LoginBonus.MonthBonus));
        var things = given.Select(one => Item(one.Item.itemId, one.Count, one.Item.itemName, Number(one.Item.iconId)));
        var card = day switch
        {
            LoginBonus.Bonus one => one.card,
            LoginBonus.TotalBonus total => total.card,
            LoginBonus.SpecialBonus special => special.card,
            LoginBonus.MonthBonus month => month.card,
            _ => null,
        };
        var heroes = card is { cardId: > 0 } ? [Hero(card.cardId, card.cardName, card.rarity, card.colorType, card.jobRank)] : Array.Empty<Prize>();
        // Of the month a hero is the greater thing.
        return [.. prizes, .. day is LoginBonus.MonthBonus ? heroes.Concat(things) : things.Concat(heroes)];
    }

    /// <summary>Of a set that is bought so many times. Its types are those of the shops.</summary>
    public static Prize Of(ShopItemSet item, int times = 1)
    {
        // What stands in brackets behind a name, or is a number of four signs, has a line of its own.
        var name = Regex.Replace(item.displayName ?? "", @"\s*([(（].+?[)）]|[〇一二三四五六七八九]{4})$", "\n$1");
        // What has an item's icon is shown with it, whatever the server counts it among.
        return (ItemConfigHelper.Instance.Get((int)item.iconId) == null ? item.type : 0) switch
        {
            8 => Hero(item.cardId > 0 ? item.cardId : item.iconId, name, count: item.itemQuantity * times),
            2 or 9 => Equipment(0, name, item.iconId, item.itemQuantity * times),
            _ => Item(item.itemId, item.itemQuantity * times, name, item.iconId),
        };
    }

    /// <summary>Of the tower and of gifts.</summary>
    public static Prize Of(Models.Prize prize) => Item(prize.itemId, prize.quantity, prize.itemName, prize.itemIconId) with { Color = prize.GetQuentityColor() };

    public static Prize Of(EventPrize.Prize prize) => Item(prize.itemId, prize.quantity, prize.itemName, prize.iconId) with { Description = prize.description };

    /// <summary>Of an event's ladder or box. A story has no picture.</summary>
    public static Prize Of(PointPrize prize) => prize switch
    {
        EventPointPrize { item: { } item } => Item(item.itemId, prize.quantity, item.itemName, item.itemIconId),
        // Its scroll lies among the items.
        EventPointPrize { recipe: { } recipe } => Equipment(recipe.recipeId, recipe.recipeName, count: prize.quantity) with { Picture = ImageHelper.GetItemIconPath(recipe.recipeIconId) },
        EventPointPrize { card: { } card } => Hero(card.cardId, card.cardName, card.rarity, card.colorType, card.jobRank, prize.quantity),
        EventBoxGachaPrize { item: { } item } => Item(item.itemId, prize.quantity, item.itemName, item.itemIconId),
        EventBoxGachaPrize { card: { } card } => Hero(card.cardId, card.cardName, card.rarity, card.colorType, count: prize.quantity),
        _ => new(prize.GetName(), prize.quantity, null),
    };

    /// <summary>Of a place on a board: money, magic, battle coins, a resource, an item, or else a hero.</summary>
    public static Prize Of(PanelMissionPrizeInfo prize) =>
        OnBoard(prize.prizeCategory, Number(prize.iconId), CountIn(prize.quantity), prize.title) with { Name = prize.title, Description = prize.description?.Replace("\\n", "\n") };

    /// <summary>What stands there as long as it isn't won. Some missions give one thing of several.</summary>
    public static List<Prize> Of(PanelMissionData mission)
    {
        long count = CountIn(mission.dispWord);
        return [.. (mission.iconIds ?? []).DefaultIfEmpty("").Select(icon => OnBoard(mission.prizeCategory, Number(icon), count, null))];
    }

    static Prize OnBoard(long category, long icon, long count, string name) => category switch
    {
        1 => Coins(Currency.Money, count),
        2 => Coins(Currency.Magic, count),
        3 => Coins(Currency.BattleCoin, count),
        4 when icon == 0 => Coins(Currency.Resource1, count),
        4 or 5 => Item(0, count, name, icon),
        _ => Hero(icon, name, count: count),
    };

    /// <summary>Of an expedition: one of the four resources, or an item.</summary>
    public static Prize Of(ExpeditionModel.SuccessPrize prize) => prize.resourceNumber switch
    {
        < 1 => Item(Number(prize.itemId), prize.itemQuantity, prize.itemName, Number(prize.iconId)),
        2 => Coins(Currency.Resource2, prize.resourceQuantity),
        3 => Coins(Currency.Resource3, prize.resourceQuantity),
        4 => Coins(Currency.Resource4, prize.resourceQuantity),
        _ => Coins(Currency.Resource1, prize.resourceQuantity),
    };

    /// <summary>Of words such as "×300"; one where they name no number.</summary>
    public static long CountIn(string words) => long.TryParse(string.Concat((words ?? "").Where(char.IsAsciiDigit)), out long count) ? count : 1;
    static long Number(string text) => long.TryParse(text, out long number) ? number : 0;
    static IEnumerable<Prize> Coined(params (Currency Currency, long Count)[] amounts) => amounts.Where(amount => amount.Count > 0).Select(amount => Coins(amount.Currency, amount.Count));
}
