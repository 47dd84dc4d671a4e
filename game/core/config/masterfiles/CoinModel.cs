namespace Tarnesk.ConfigModel;

/// <summary>The currencies. Their texts are looked up when asked for, since the text table comes later than the first question.</summary>
public static class CoinModel
{
    public const int MoneyId = 1, BattleCoinId = 2, MagicId = 3, BaiBingId = 4, RongJiuId = 5, QingStoneId = 6, ZhangZiId = 7, JewelId = 8;

    public static string Money => StrHelper.ConvertStr("300216");
    public static string BattleCoin => StrHelper.ConvertStr("300217");
    public static string Magic => StrHelper.ConvertStr("300218");
    public static string BaiBing => StrHelper.ConvertStr("300219");
    public static string RongJiu => StrHelper.ConvertStr("300220");
    public static string QingStone => StrHelper.ConvertStr("300221");
    public static string ZhangZi => StrHelper.ConvertStr("300222");
    public static string Jewel => StrHelper.ConvertStr("300223");

    /// <summary>By the ids above.</summary>
    public static string[] CoinNames => ["", Money, BattleCoin, Magic, BaiBing, RongJiu, QingStone, ZhangZi];

    public static Dictionary<int, SimpleItemModel> CoinDatas => new SimpleItemModel[]
    {
        Describe(MoneyId, Money, "300224", "300225"),
        Describe(BattleCoinId, BattleCoin, "300224", "300227"),
        Describe(MagicId, Magic, "300224", "300229"),
        Describe(BaiBingId, BaiBing, "300230", "300231"),
        Describe(RongJiuId, RongJiu, "300230", "300231"),
        Describe(QingStoneId, QingStone, "300230", "300231"),
        Describe(ZhangZiId, ZhangZi, "300230", "300231"),
        Describe(JewelId, Jewel, "300238", "300239"),
    }.ToDictionary(coin => coin.ItemId);

    /// <summary>Icons by the resource types of the mystery shop, which counts otherwise.</summary>
    public static readonly Dictionary<int, string> CoinId2Name = new()
    {
        [1] = "magic", [2] = "money", [3] = "battlecoin", [4] = "baibing", [5] = "rongjiu",
        [6] = "qingstone", [7] = "zhangzi", [8] = "resource1", [9] = "resource2", [10] = "resource3",
    };

    static SimpleItemModel Describe(int id, string name, string category, string description) =>
        new(id, name, StrHelper.ConvertStr(category), StrHelper.ConvertStr(description));
}

public class SimpleItemModel(int id, string name, string category, string descri)
{
    public int ItemId = id;
    public string ItemName = name, ItemCategory = category, ItemDescription = descri;
}
