using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How the smithy sorts the equipment that it engraves.</summary>
public static class SortSmithyEquipments
{
    public enum eConditionType { TypeBase, TypeQuality, TypeAbility, TypeAttribute }
    public enum eOrderType { TypeAscending, TypeDescending }

    static readonly SortTable<EquipmentForRune> table = new()
    {
        { "300185", (list, down) => list.By(item => item.equipmentId, down).ThenByDescending(item => item.equipmentLevel) },
        { "300187", (list, down) => list.By(item => item.equipmentLevel, down).ThenBy(item => item.equipmentId) },
        { "300188", (list, down) => list.By(AbilityOf, down).ThenBy(item => item.equipmentId) },
        { "300189", GetSortAttribute },
    };

    public static TextList NameList => table.Names;

    public static List<EquipmentForRune> GetEquipmentSortList(List<EquipmentForRune> list, eConditionType conditionType, eOrderType orderType) =>
        table.Sort(list, (int)conditionType, (int)orderType) ?? (conditionType == eConditionType.TypeAttribute && list != null ? [] : list);

    static long AbilityOf(Equipments item) =>
        Sorting.Elements.Sum(key => key(item)) + item.attack + item.defense + item.mattack + item.mdefense + item.evasion + item.critical + item.hp;

    // From fire to dark, the strongest first. What has no element stands at the end both ways, so that nothing is missing from the list.
    static IEnumerable<EquipmentForRune> GetSortAttribute(IEnumerable<EquipmentForRune> list, bool down)
    {
        var groups = list.ToLookup(ElementOf);
        var elements = Enumerable.Range(0, 7);
        return (down ? elements.Reverse() : elements).SelectMany(element => groups[element].By(item => TotalOf(item, element), !down)).Concat(groups[-1]);
    }

    static int ElementOf(EquipmentForRune item) => Enumerable.Range(0, 7).FirstOrDefault(element => TotalOf(item, element) > 0, -1);
    static long TotalOf(EquipmentForRune item, int element) => Sorting.Elements[element](item) + Sorting.Elements[element + 7](item);
}

/// <summary>Equipment by the runes that are engraved on it.</summary>
public static class FilterSmithyEquipment
{
    public enum eFilterType
    {
        TypeNone, IsEquipped, TypeKarada, TypeChikara, TypeMamori, TypeHayasa, TypeShirizoku, TypeJutsu, TypeUn, TypeKozoku,
        TypeKago, TypeSuigo, TypeMokugo, TypeKingo, TypeDogo, TypeYogo, TypeIngo, TypeBodoku, TypeBoan, TypeBohi, TypeBomi, Other,
    }

    public static class Constants
    {
        public const long
            Karada = 1001, Chikara = 1002, Mamori = 1003, Hayasa = 1004, Shirizoku = 1005, Jutsu = 1006, Un = 1007,
            Kozoku = 2001, Kago = 2002, Suigo = 2003, Kingo = 2004, Dogo = 2005, Mokugo = 2006, Yogo = 2007, Ingo = 2008,
            Bodoku = 3001, Boan = 3002, Bohi = 3003, Bomi = 3004;
    }

    static readonly HashSet<long> known = [];

    static readonly FilterTable<EquipmentForRune> table = new()
    {
        { "絞り込みなし", _ => true },
        { "装備中", item => item.card != null },
        { "体の刻印", Has(Constants.Karada) },
        { "力の刻印", Has(Constants.Chikara) },
        { "守の刻印", Has(Constants.Mamori) },
        { "速の刻印", Has(Constants.Hayasa) },
        { "退の刻印", Has(Constants.Shirizoku) },
        { "術の刻印", Has(Constants.Jutsu) },
        { "運の刻印", Has(Constants.Un) },
        { "攻属の刻印", Has(Constants.Kozoku) },
        { "火護の刻印", Has(Constants.Kago) },
        { "水護の刻印", Has(Constants.Suigo) },
        { "木護の刻印", Has(Constants.Mokugo) },
        { "金護の刻印", Has(Constants.Kingo) },
        { "土護の刻印", Has(Constants.Dogo) },
        { "陽護の刻印", Has(Constants.Yogo) },
        { "陰護の刻印", Has(Constants.Ingo) },
        { "防毒の刻印", Has(Constants.Bodoku) },
        { "防暗の刻印", Has(Constants.Boan) },
        { "防痺の刻印", Has(Constants.Bohi) },
        { "防魅の刻印", Has(Constants.Bomi) },
        { "その他", HasOther },
    };

    public static TextList NameList => table.Names;

    /// <summary>Always a new list; null for an unknown filter.</summary>
    public static List<EquipmentForRune> GetFilterList(List<EquipmentForRune> list, eFilterType type)
    {
        var kept = table.Filter(list, (int)type);
        return type == eFilterType.Other ? [.. kept.Distinct()] : kept;
    }

    static Predicate<EquipmentForRune> Has(long rune)
    {
        known.Add(rune);
        var id = $"{rune}";
        return item => item.runeList.Exists(other => other?.runeId == id);
    }

    // An empty slot has the id 0.
    static bool HasOther(EquipmentForRune item) =>
        item.runeList.Exists(rune => long.TryParse(rune?.runeId, CultureInfo.InvariantCulture, out long id) && id != 0 && !known.Contains(id));
}
