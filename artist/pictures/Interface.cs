namespace Artist.Pictures;

/// <summary>The small pictures that screens name, such as "icon/money".</summary>
static class Interface
{
    static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["icon/money"] = Icons.All["currency"]["money"], ["icon/magic"] = Icons.All["currency"]["magic"], ["icon/battleCoin"] = Icons.All["currency"]["battlecoin"],
        ["icon/resource1"] = Icons.All["currency"]["baibing"], ["icon/resource2"] = Icons.All["currency"]["rongjiu"],
        ["icon/resource3"] = Icons.All["currency"]["qingstone"], ["icon/resource4"] = Icons.All["currency"]["zhangzi"], ["icon/jewel"] = Icons.All["currency"]["jewel"],
    };

    public static IEnumerable<Work> Works() => Signs.Select(sign => PictureBook.Sign("Common/Images/" + sign.Key, 96, sign.Value));
}
