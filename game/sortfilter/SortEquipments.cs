using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How lists of equipment are sorted.</summary>
public static class SortEquipments
{
    public enum eConditionType
    {
        TypeGet, TypeHp, TypeAttack, TypeMattack, TypeDefence, TypeMdefence, TypeEvasion, TypeCritical,
        TypeAttackFire, TypeAttackWater, TypeAttackWind, TypeAttackThunder, TypeAttackEarth, TypeAttackHoly, TypeAttackDark,
        TypeDefenceFire, TypeDefenceWater, TypeDefenceWind, TypeDefenceThunder, TypeDefenceEarth, TypeDefenceHoly, TypeDefenceDark,
        TypeBase,
    }

    public enum eOrderType { TypeAscending, TypeDescending }

    static readonly SortTable<Equipments> table = new()
    {
        { "300124", item => item.equipmentSeqId },
        { 300133, item => item.hp, item => item.attack, item => item.mattack, item => item.defense, item => item.mdefense, item => item.evasion, item => item.critical },
        { 300140, Sorting.Elements },
        { "300126", GetSortBase },
    };

    public static TextList NameList => table.Names;

    /// <summary>Null for an unknown condition; the list itself for an unknown order.</summary>
    public static List<Equipments> GetEquipmentSortList(List<Equipments> equipmentList, eConditionType conditionType, eOrderType orderType) =>
        table.Has((int)conditionType) ? table.Sort(equipmentList, (int)conditionType, (int)orderType) ?? equipmentList : null;

    // By job. Within one job the plainer things come first both ways.
    static IEnumerable<Equipments> GetSortBase(IEnumerable<Equipments> list, bool down) =>
        Sorting.Elements.Aggregate(list.By(item => item.job_id, down).ThenBy(item => item.rarity), (sorted, key) => sorted.ThenBy<Equipments, long>(key, down))
            .ThenBy(item => item.equipmentLevel, down).ThenBy(item => item.equipmentSeqId, down);
}

public static class FilterEquipment
{
    public enum eFilterType
    {
        TypeNone, TypeKenshi, TypeKijin, TypeSamurai, TypeTensho, TypeGakushi, TypeMiko, TypeHoshiYomi, TypeShinobi,
        IsEquipped, IsNotEquipped, Level_00, Level_01, Level_02, Level_03,
    }

    public static class Constants
    {
        public const long
            JobIdKenshi = 101, JobIdKijin = 102, JobIdSamurai = 103, JobIdTensho = 104, JobIdGakushi = 105, JobIdMiko = 106, JobIdHoshiYomi = 107,
            JobIdShinobi = 108;
    }

    static readonly FilterTable<Equipments> table = new()
    {
        { "300036", _ => true },
        { "300056", item => item.job_id == Constants.JobIdKenshi },
        { "300057", item => item.job_id == Constants.JobIdKijin },
        { "300058", item => item.job_id == Constants.JobIdSamurai },
        { "300059", item => item.job_id == Constants.JobIdTensho },
        { "300060", item => item.job_id == Constants.JobIdGakushi },
        { "300061", item => item.job_id == Constants.JobIdMiko },
        { "300062", item => item.job_id == Constants.JobIdHoshiYomi },
        { "300063", item => item.job_id == Constants.JobIdShinobi },
        { "300074", item => item.cardSeqId > 0 },
        { "300075", item => item.cardSeqId == 0 },
        { "300076", item => item.equipmentLevel == 0 },
        { "300077", item => item.equipmentLevel == 1 },
        { "300078", item => item.equipmentLevel == 2 },
        { "300079", item => item.equipmentLevel >= 3 },
    };

    public static TextList NameList => table.Names;

    /// <summary>Always a new list; null for an unknown filter.</summary>
    public static List<Equipments> GetFilterList(List<Equipments> list, eFilterType type) => table.Filter(list, (int)type);
}
