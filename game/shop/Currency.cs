using Tarnesk.ConfigModel;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// Something that is paid with: its name, its pictures, how much the player has, and the key by which a purchase names it.
/// A shop lays rows of its own over the common ones: <c>[4] = Currency.Of("11050002", "祭事点", iconId, () => points)</c>.
/// </summary>
/// <param name="Key">In the object that tells the server what the player agreed to pay.</param>
/// <param name="ItemId">Of its picture among the items.</param>
/// <param name="TipId">By which a tap explains it: see <see cref="CoinModel"/>.</param>
public record Currency(string Key, long ItemId, int TipId, Func<string> NameOf, Func<long> Amount, string Sign = null)
{
    public static readonly Currency
        Magic = Held("magic", 60010001, CoinModel.MagicId, me => me.magic),
        Money = Held("money", 60020001, CoinModel.MoneyId, me => me.money),
        BattleCoin = Held("battle_coin", 60030001, CoinModel.BattleCoinId, me => me.battleCoin, "battleCoin"),
        Resource1 = Held("resource_1", 61010001, CoinModel.BaiBingId, me => me.resource1, "resource1"),
        Resource2 = Held("resource_2", 61020001, CoinModel.RongJiuId, me => me.resource2, "resource2"),
        Resource3 = Held("resource_3", 61030001, CoinModel.QingStoneId, me => me.resource3, "resource3"),
        Resource4 = Held("resource_4", 61040001, CoinModel.ZhangZiId, me => me.resource4, "resource4"),
        // The town's shop hears of it as money.
        EventItem = new("money", 11050008, 0, () => Config.ItemConfigHelper.Instance.Get(11050008)?.ItemName ?? "", () => UserService.Instance.status.GetEventPointQuentity("11050008")),
        Lapis = new("37010001", 37010001, 37010001, () => StrHelper.ConvertStr("309302"), () => UserService.Instance.resource.lapisLazuli, "lapisLazuli");

    /// <summary>What can be bought or won, by the type of goods.</summary>
    public static readonly IReadOnlyDictionary<int, Currency> ByGoodsType = new Dictionary<int, Currency>
        { [1] = Magic, [2] = Money, [3] = BattleCoin, [4] = Resource1, [5] = Resource2, [6] = Resource3, [7] = Resource4 };

    /// <summary>What prices are in. Events have their own for the types from 4 to 7.</summary>
    public static readonly IReadOnlyDictionary<int, Currency> ByPriceType = new Dictionary<int, Currency>
        { [1] = Magic, [2] = Money, [3] = BattleCoin, [4] = EventItem, [8] = Lapis };

    /// <summary>Of a shop where nothing else is taken, whatever type the server gives its prices.</summary>
    public static Dictionary<int, Currency> Only(Currency currency) => Enumerable.Range(0, Shop.Constants.TypePriceLeifPiece + 1).ToDictionary(type => type, _ => currency);

    /// <summary>In what a sale of that price type pays: money unless it is something else.</summary>
    public static Currency OfSale(long priceType) => ByPriceType.GetValueOrDefault((int)priceType) ?? Money;

    public string Name => NameOf();
    public long Have => Amount();

    /// <summary>The small sign that stands beside a price.</summary>
    public Sprite Icon => AssetBundleService.Instance.LoadAsset<Sprite>(Sign != null ? $"Common/Images/icon/{Sign}.png" : ImageHelper.GetItemIconPath(ItemId));

    /// <summary>One of a shop of its own, such as the points of an event.</summary>
    public static Currency Of(string key, string name, long iconId, Func<long> amount) =>
        new(key, iconId, Config.ItemConfigHelper.Instance.Get(iconId) == null ? 0 : (int)iconId, () => name, amount);

    static Currency Held(string key, long itemId, int tipId, Func<UserResource, long> amount, string sign = null) =>
        new(key, itemId, tipId, () => CoinModel.CoinDatas[tipId].ItemName, () => amount(UserService.Instance.resource), sign ?? key);
}
