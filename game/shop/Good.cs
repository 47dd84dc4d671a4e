using Tarnesk.Models;
using static Tarnesk.Models.Shop.Constants;

namespace Tarnesk;

/// <summary>
/// Something that a shop sells: what it is, what it costs now, and how many more the player may buy. Whatever the reply calls it,
/// the shops show and buy it alike:
/// <code>
/// goodsWindow.Setup(purchase => Commands.ItemShop.Buy(purchase.ShopId, purchase.Count, purchase.Costs), Reload);
/// goodsWindow.Show(Good.All(body.collection));
/// </code>
/// </summary>
public record Good(int ShopId, string Name, Prize Thing, Currency Currency, long Price)
{
    public const int MostAtOnce = 99;
    const int MostOfPedlar = 10;

    public string Description { get; init; }

    /// <summary>How many are in one. Resources come in bundles.</summary>
    public int Bundle { get; init; } = 1;

    /// <summary>How many more the player may buy; null without a limit.</summary>
    public int? Left { get; init; }

    /// <summary>Says what the limit is.</summary>
    public string Limit { get; init; }

    /// <summary>Says how much less it costs, for that many seconds.</summary>
    public string Discount { get; init; }
    public double DiscountSeconds { get; init; }

    /// <summary>The number of its badge.</summary>
    public int Badge { get; init; }
    public bool IsNew { get; init; }
    public bool IsFirstOffer { get; init; }

    /// <summary>The record that the reply brought.</summary>
    public Shop Shop { get; init; }
    public Shop.Price Option { get; init; }
    public MysterShop.MysterShopGood Mystery { get; init; }

    public bool IsSet => Badge == 99;
    public bool IsBackground => Shop is { category: TypeCategoryBackGround };
    public bool IsSoldOut { get; init; }

    /// <summary>Why there is no more of it: the player has bought all, or can't hold more.</summary>
    public string SoldOutText => IsBackground ? "所持しています" 
        : Shop is { buyLimit: <= 0 } || Shop?.boughtCount < Shop?.buyLimit || Mystery is { BuyLimit: <= 0 } || Mystery?.BuyCount < Mystery?.BuyLimit ? "もう持てません" : "売り切れ";

    /// <summary>A price in something that this version of the game doesn't know can't be paid.</summary>
    public bool IsForSale => !IsSoldOut && Currency != null;

    /// <summary>As many as the player may and can buy, at least one to look at.</summary>
    public int Most
    {
        get
        {
            long affordable = Price > 0 && Currency != null ? Currency.Have / Price : MostAtOnce;
            return (int)Math.Clamp(Math.Min(affordable, Left ?? MostAtOnce), 1, MostAtOnce);
        }
    }

    /// <summary>The lines of a reply, each price a good of its own. A shop with currencies of its own says what its price types mean; the category is that of lines that don't name theirs.</summary>
    public static List<Good> All(JsonCollection lines, IReadOnlyDictionary<int, Currency> own = null, int category = 0) =>
        [.. lines.Objects().Select(line => new Shop(line)).Select(shop =>
        {
            if (shop.category == 0) shop.category = category;
            return Of(shop, own: own);
        })];

    public static Good Of(Shop shop, Shop.Price option = null, IReadOnlyDictionary<int, Currency> own = null)
    {
        option ??= shop.prices?.FirstOrDefault() ?? new();
        bool isFirst = shop.iconType == TypeIconFirst, isBackground = shop.category == TypeCategoryBackGround;
        // Without a number there is no limit, unless the server says that it is sold out.
        int? left = isFirst || isBackground ? 1 : shop.isCounted ? shop.canPurchaseCount : null;
        bool isSoldOut = shop.soldOutFlg || left <= 0;
        return new(Number(option.itemShopId is null or "0" ? shop.itemShopId : option.itemShopId), shop.name, ThingOf(shop), shop.hasPrice ? CurrencyOf(shop.priceType, own, shop.category) : null, option.priceValue)
        {
            Description = shop.description, Bundle = Math.Max(1, option.quantity), Left = left, Badge = shop.type, IsNew = shop.newFlg && !isSoldOut, IsFirstOffer = isFirst,
            IsSoldOut = isSoldOut, Shop = shop, Option = option,
            // How many the shop still has, whether or not the player has room for them.
            Limit = isFirst ? "はじめの一回" : shop.buyLimit > 0 && left != null ? StrHelper.ConvertFormatStr("300456", Math.Max(0, shop.buyLimit - shop.boughtCount)) : null,
        };
    }

    /// <summary>Discounts are reckoned from the server's time.</summary>
    public static Good Of(MysterShop.MysterShopGood good, string serverDate, int category = 0)
    {
        double seconds = IsNever(good.DiscountEndAt) ? 0 : ConvertTime.GetSecondsFromDate(serverDate, good.DiscountEndAt);
        bool hasBegun = IsNever(good.DiscountBeginAt) || ConvertTime.GetSecondsFromDate(good.DiscountBeginAt, serverDate) >= 0;
        bool isOn = hasBegun && (seconds > 0 || IsNever(good.DiscountEndAt)), isReduced = good.Discount is > 0 and < 100 && isOn;
        // Without a share the reduced price counts, too; without a full price nothing else does.
        bool isCheaper = isReduced || good.Discount == 0 && good.DiscountPriceCount > 0 && isOn || good.PriceCount == 0;
        int left = good.BuyLimit > 0 ? good.BuyLimit - good.BuyCount : int.MaxValue;
        if (good.CanPurchaseCount >= 0) left = Math.Min(left, good.CanPurchaseCount);
        return new(good.MysteryShopId, good.Name, ThingOf(good), CurrencyOf(good.PriceType, null), isCheaper ? good.DiscountPriceCount : good.PriceCount)
        {
            Description = good.Description, Bundle = Math.Max(1, good.GoodsCount), Left = left < int.MaxValue ? Math.Clamp(left, 0, MostOfPedlar) : null, IsSoldOut = left <= 0, Mystery = good,
            Limit = good.BuyLimit > 0 ? StrHelper.ConvertFormatStr("301312", PeriodOf(category), good.BuyLimit, good.BuyCount, good.BuyLimit) : null,
            Discount = isReduced ? DiscountText(good.Discount) : null, DiscountSeconds = isReduced ? Math.Max(0, seconds) : 0,
            Badge = good.GoodsType switch { <= 7 => 1, 8 => 8, 9 => 2, 10 or 11 => BadgeOf(good.GoodsValue), _ => good.GoodsType },
        };
    }

    static Prize ThingOf(Shop shop)
    {
        long icon = Number(shop.iconId), goods = Number(shop.goodsId);
        return shop switch
        {
            { category: TypeCategoryBackGround } => new Prize(shop.name, 1, ImageHelper.GetBackGroundIconPath(icon)),
            { type: 2 or 9 } => Prize.Equipment(goods, shop.name, icon),
            { type: 8 } => Prize.Hero(shop.cardId, shop.name, shop.rarity, shop.colorType),
            _ => Prize.Item(goods, 1, shop.name, icon),
        };
    }

    static Prize ThingOf(MysterShop.MysterShopGood good) => good.GoodsType switch
    {
        _ when Currency.ByGoodsType.TryGetValue(good.GoodsType, out var currency) => Prize.Coins(currency, 1),
        8 => Prize.Hero(good.IconId, good.Name),
        9 => Prize.Equipment(good.GoodsValue, good.Name, good.IconId),
        _ => Prize.Item(good.GoodsValue, 1, good.Name, good.IconId),
    };

    // Where the server names no type, a shop takes its own currency, and in others each category has its usual one.
    static Currency CurrencyOf(int type, IReadOnlyDictionary<int, Currency> own, int category = 0)
    {
        if (own?.GetValueOrDefault(type) is { } currency) return currency;
        if (type != 0) return Currency.ByPriceType.GetValueOrDefault(type);
        return own?.Values.FirstOrDefault() ?? category switch { TypeCategoryResource => Currency.Magic, TypeCategoryBackGround => Currency.BattleCoin, _ => Currency.Money };
    }

    /// <summary>Of an item, by the first digit of its id.</summary>
    public static int BadgeOf(long itemId) => $"{itemId}"[0] switch { '1' => 3, '4' => 7, '5' => 6, _ => 4 };

    static string PeriodOf(int category) => StrHelper.ConvertStr(category switch { 2 => "301309", 3 => "301310", _ => "300251" });
    static string DiscountText(int percent) => percent % 10 == 0 ? StrHelper.ConvertStr($"{301315 + percent / 10}") : $"{percent}%";
    static bool IsNever(string date) => date is null or "" or ConvertTime.Infinite;
    static int Number(string text) => int.TryParse(text, out int number) ? number : 0;
}

/// <summary>What the player has decided to buy. It stays as it was tapped, whatever the shop shows meanwhile.</summary>
public record Purchase(Good Good, int Count)
{
    public int ShopId => Good.ShopId;
    public long Total => Good.Price * Count;
    public bool IsAffordable => Good.Currency != null && Good.Currency.Have >= Total;

    /// <summary>How many things that makes.</summary>
    public long Pieces => (long)Good.Bundle * Count;

    /// <summary>The sum that the player has seen, for the server.</summary>
    public Dictionary<string, long> Costs => new() { [Good.Currency.Key] = Total };
}
