using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How the tabs of the inventory and the decorations of the worship rooms are sorted.</summary>
public static class SortItem
{
    public enum eConditionType { TypeGet, TypePrice, TypeQuantity, TypeBase }
    public enum eOrderType { TypeAscending, TypeDescending }

    static readonly SortTable<ItemBox> items = new()
    {
        { "300124", item => item.getAt },
        { 300183, item => item.price, item => item.quantity, item => item.itemId },
    };

    static readonly SortTable<Ornament> ornaments = new()
    {
        { "300124", item => item.getAt },
        { "300183", (list, _) => list },
        { "300184", item => item.quantity },
        { "300185", item => item.itemId },
    };

    public static TextList NameList => items.Names;

    // Both give back the list itself where there is nothing to sort by.
    public static List<ItemBox> GetItemSortList(List<ItemBox> list, eConditionType conditionType, eOrderType orderType) =>
        items.Sort(list, (int)conditionType, (int)orderType) ?? list;

    public static List<Ornament> PalaceGetSortList(List<Ornament> list, eConditionType conditionType, eOrderType orderType) =>
        conditionType == eConditionType.TypePrice ? list : ornaments.Sort(list, (int)conditionType, (int)orderType) ?? list;
}

public static class FilterItem
{
    public enum eFilterType
    {
        TypeNone, TypeBaikyaku, TypeRenkin, TypeFacility, TypeSeisei, TypeGift, TypeTenshin, TypeKokuin, TypeSumi, TypeInko, TypeHaikeiEmaki,
        TypeSechi, TypeYuka, TypeUe, TypeMove, TypeToumyou, TypeEtc, MaterialEtc, SupplyRenkin, SupplyEtc, TypeFlashPoint,
    }

    public static class Constants
    {
        public const long
            SubCategoryBaikyaku = 1001, SubCategoryRenkin = 1101, SubCategoryRensei = 1201, SubCategoryKokuin = 1301, SubCategoryFacility = 1401,
            SubCategorySeisei = 1501, SubCategoryGift = 1601, SubCategoryTenshin = 1701, SubCategoryKakusei = 1711, SubCategoryMaterialEtc = 1801,
            SubCategoryInko = 3001, SubCategorySumi = 3101, SubCategoryHondenHaikei = 3201, SubCategoryYashiroHaikei = 3202,
            SubCategoryHaidenHaikei = 3203, SubCategorySinansho = 3301, SubCategoryExpBoost = 3402, SubCategoryCoinBoost = 3403,
            SubCategoryKaxakun = 3501, SubCategoryPass = 3601, SubCategoryBadge = 3701, SubCategorySupplyEtc = 3802, SubCategorySupplyStory = 3803,
            SubCategorySechi = 4001, SubCategoryYuka = 4002, SubCategoryUe = 4003, SubCategoryMove = 4004,
            SubCategoryToumyou = 5001, SubCategoryEtc = 5002, SubCategoryFlashPoint = 5003;
        public const int OrnamentTypeSechi = 1, OrnamentTypeYuka = 2, OrnamentTypeUe = 3, OrnamentTypeMove = 4;
    }

    static readonly FilterTable<ItemBox> items = new()
    {
        { "300036", _ => true },
        { "300086", item => item.subCategory == Constants.SubCategoryBaikyaku },
        { "300087", item => item.subCategory == Constants.SubCategoryRenkin },
        { "300088", item => item.subCategory == Constants.SubCategoryFacility },
        { "300089", item => item.subCategory == Constants.SubCategorySeisei },
        { "300090", item => item.subCategory == Constants.SubCategoryGift },
        { "300091", item => item.subCategory == Constants.SubCategoryTenshin },
        { "300092", item => item.subCategory == Constants.SubCategoryKokuin },
        { "300093", item => item.subCategory == Constants.SubCategorySumi },
        { "300094", item => item.subCategory == Constants.SubCategoryInko },
        { "300095", item => item.subCategory is >= Constants.SubCategoryHondenHaikei and <= Constants.SubCategoryHaidenHaikei },
        { "300096", item => item.subCategory == Constants.SubCategorySechi },
        { "300097", item => item.subCategory == Constants.SubCategoryYuka },
        { "300098", item => item.subCategory == Constants.SubCategoryUe },
        { "300099", item => item.subCategory == Constants.SubCategoryMove },
        { "300100", item => item.subCategory == Constants.SubCategoryToumyou },
        { "300101", item => item.subCategory == Constants.SubCategoryEtc },
        { "300101", item => item.subCategory is Constants.SubCategoryBaikyaku or Constants.SubCategoryFacility or Constants.SubCategoryKakusei or Constants.SubCategoryMaterialEtc },
        { "300103", item => item.subCategory is Constants.SubCategoryInko or Constants.SubCategorySumi },
        { "300101", item => item.subCategory is >= Constants.SubCategorySinansho and <= Constants.SubCategorySupplyStory },
        { "召喚ノ火種", item => item.subCategory == Constants.SubCategoryFlashPoint },
    };

    public static TextList NameList => items.Names;

    public static List<ItemBox> GetFilterItem(List<ItemBox> itemList, eFilterType type) =>
        itemList == null ? null : items.Filter(itemList, (int)type) ?? itemList;

    /// <summary>The list itself for filters that mean nothing to decorations.</summary>
    public static List<Ornament> PalaceGetFilterList(List<Ornament> itemList, eFilterType type) => type switch
    {
        eFilterType.TypeNone => itemList?.ToList(),
        eFilterType.TypeSechi => itemList?.FindAll(item => item is { objectType: 1, type: Constants.OrnamentTypeSechi or Constants.OrnamentTypeYuka }),
        eFilterType.TypeYuka => itemList?.FindAll(item => item.objectType == Ornament.Constants.ObjectTypeCarpet),
        eFilterType.TypeUe => itemList?.FindAll(item => item is { objectType: 1, type: Constants.OrnamentTypeUe }),
        eFilterType.TypeMove => itemList?.FindAll(item => item is { objectType: 1, type: Constants.OrnamentTypeMove }),
        _ => itemList,
    };
}
