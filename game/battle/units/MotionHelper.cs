using Tarnesk.Models;

namespace Tarnesk.Battle;

// From who a unit is to the pictures, layers and lengths of its motions.
public static class MotionHelper
{
    static readonly string[] removableSuffixes = ["_in", "_out", "_loop", "_action"];

    public static class ConvertibleConstants
    {
        public const string ConvertibleAll = "0", ConvertibleHands = "1", ConvertibleWeapon = "2";
        public static readonly string[] WeaponParts = ["weapon01", "weapon02"], HandParts = ["left", "right"];
    }

    public static class Constants
    {
        public const string
            WeaponEffectImagePath = "Common/Images/weapon_effect.jpg",
            RarityEffect3ImagePath = "Common/Images/rarity_effect_3.jpg",
            RarityEffect5ImagePath = "Common/Images/rarity_effect_5.jpg",
            CollaboEffectA1ImagePath = "Common/Images/rarity_effect_collabo_a_1.jpg",
            CollaboEffectA2ImagePath = "Common/Images/rarity_effect_collabo_a_2.jpg",
            CollaboEffectB1ImagePath = "Common/Images/rarity_effect_collabo_b_1.jpg",
            CollaboEffectB2ImagePath = "Common/Images/rarity_effect_collabo_b_2.jpg";
    }

    // The light of a weapon, by its element.
    static readonly Color[] EffectColors =
    [
        Color.White, new(0.75f, 0, 0.05f), new(0.13f, 0.28f, 0.88f), new(0.28f, 0.6f, 0.09f),
        new(0.5f, 0.4f, 0.12f), new(0.7f, 0.26f, 0), new(0.4f, 0.42f, 0.44f), new(0.55f, 0.08f, 0.6f),
    ];

    static string SideFolder(string side) => side == "left" ? "enemy" : "ally";
    static int SideIndex(string side) => side == "right" ? 1 : 2;
    static int Sign(string side) => side == "right" ? 1 : -1;
    static T Master<T>() where T : Query, new() => MasterService.Instance.Get<T>();

    // The row made for the card, else for its job, else for everybody.
    public static JobAnimation GetMotionData(long cardId, long jobId, long jobRank, long gender, string motionName)
    {
        long id = CardHelper.ConvertGeneration1Image3dMotion(cardId);
        var rows = Master<Queries.JobAnimations>().rows.FindAll(row => row.animationName == motionName);
        return rows.Find(row => row.cardId == id && row.jobRank == jobRank)
            ?? rows.Find(row => row.jobId == jobId && row.gender == gender && row.jobRank == jobRank)
            ?? rows.Find(row => row.jobId == jobId && row.gender == gender)
            ?? rows.Find(row => row.jobId == 0 && row.gender == 0);
    }

    // Where a motion begins in the sheet that its parts share: an action behind the rest, a loop behind what leads to it, the way out behind both.
    public static int GetOffset(string motionName, Func<string, JobAnimation> motionOf)
    {
        int Frames(string name) => motionOf(name)?.frames ?? 0;

        if (motionName == "idle_action") return Frames("idle");
        if (motionName.EndsWith("_loop")) return Frames(motionName.Replace("_loop", "") + "_in");
        if (motionName.EndsWith("_out")) return Frames(motionName.Replace("_out", "") + "_in") + Frames(motionName.Replace("_out", "") + "_loop");
        return 0;
    }

    public static JobAnimation GetMotionData(Unit unit, string motionName) => GetMotionData(unit.cardId, unit.jobId, unit.jobRank, unit.gender, motionName);

    // The layers that a unit of this side draws: those of its side first, then what both sides share.
    public static List<JobEquipmentLayer> GetDefaultLayers(long cardId, long jobId, long jobRank, long jobType, long gender, string side)
    {
        var own = GetLayers(cardId, jobId, jobRank, jobType, gender, side, "idle");
        var result = own.FindAll(row => row.side == SideIndex(side));
        foreach (var row in own)
            if (row.side == 0 && !string.IsNullOrEmpty(row.layer) && !result.Exists(known => known.layer == row.layer)) result.Add(row);
        return result;
    }

    public static List<JobEquipmentLayer> GetDefaultLayers(Unit unit) => GetDefaultLayers(unit, unit.side);
    public static List<JobEquipmentLayer> GetDefaultLayers(Card card, string side) => GetDefaultLayers(card.cardId, card.jobId, card.jobRank, 0, card.gender, side);

    public static List<JobEquipmentLayer> GetLayers(long cardId, long jobId, long jobRank, long jobType, long gender, string side, string motionName)
    {
        long id = CardHelper.ConvertGeneration1Image3dMotion(cardId);
        var rows = Master<Queries.JobEquipmentLayers>().rows.FindAll(row => row.animationName == motionName && row.jobRank == jobRank);
        return rows.Exists(row => row.cardId == id) ? rows.FindAll(row => row.cardId == id) : rows.FindAll(row => row.jobId == jobId && row.gender == gender);
    }

    public static List<JobEquipmentLayer> GetLayers(Unit unit, string motionName) => GetLayers(unit, null, motionName);
    public static List<JobEquipmentLayer> GetLayers(Card card, string side, string motionName) => GetLayers(card.cardId, card.jobId, card.jobRank, 0, card.gender, side, motionName);

    // From which frame on a layer has which place before or behind the body. A row of the own side wins.
    public static Dictionary<int, int> GetLayerOrders(List<JobEquipmentLayer> layers, string layer, string side, int offset)
    {
        var orders = new Dictionary<int, int>();
        foreach (var row in layers.Where(row => row.layer == layer))
            if (row.side == SideIndex(side)) orders[row.frame + offset] = row.order;
            else if (row.side == 0) orders.TryAdd(row.frame + offset, row.order * Sign(side));
        return orders;
    }

    // What is nearer is drawn on top.
    public static int GetOrder(float offset) => (int)MathF.Floor(offset * 1000) * 10;
    public static int GetOrder(JobEquipmentLayer layer, string side) => layer == null ? 0 : layer.side != 0 ? layer.order : layer.order * Sign(side);

    // The job whose motions a card uses: the first three digits.
    public static long JobOf(long cardId) => CardHelper.ConvertGeneration1Image3dMotion(cardId) / 100000;

    public static string GetDir(long cardId, long jobRank, long jobType, string side)
    {
        long id = CardHelper.ConvertGeneration1Image3d(cardId);
        if (CardHelper.IsUnique(id)) return $"{id}/{SideFolder(side)}";
        long job = jobRank switch { 2 => jobType, 3 => jobType + 2, _ => 1 };
        return $"{id}_{job}/{SideFolder(side)}";
    }

    public static string GetDir(Card card, string side) => GetDir(card.cardId, card.jobRank, card.jobType, side);

    public static string GetWeaponDir(long cardId, long jobId, long jobRank, long jobType, long gender, string weaponImageId, string side, string layer)
    {
        long id = CardHelper.ConvertGeneration1Image3dMotion(cardId);
        bool hasOwn = Master<Queries.JobEquipmentLayers>().rows.Exists(row => row.animationName == "idle" && row.jobRank == jobRank && row.cardId == id);
        // Others share the things of their family.
        long image = CardHelper.ConvertGeneration1Image3dImage(hasOwn ? cardId : cardId / 10000 * 10000);
        var key = $"{image}_{jobRank}{jobType}_{(gender == 1 ? "m" : "f")}";
        if (Master<Queries.JobEquipmentConvertibles>().rows.Find(row => row.baseId == key) is { } other && other.convertiblePartsId switch
        {
            ConvertibleConstants.ConvertibleAll => true,
            ConvertibleConstants.ConvertibleHands => ConvertibleConstants.HandParts.Contains(layer),
            ConvertibleConstants.ConvertibleWeapon => ConvertibleConstants.WeaponParts.Contains(layer),
            _ => false,
        }) key = other.convertibleId;
        return $"{key}_{GetValidWeaponImageId(weaponImageId, layer)}/{SideFolder(side)}";
    }

    public static string GetWeaponDir(Card card, string side, string layer) =>
        GetWeaponDir(card.cardId, card.jobId, card.jobRank, card.jobType, card.gender, card.weaponImageId, side, layer);

    // Hands, and weapons of the highest kinds, have one picture whatever the element.
    public static string GetValidWeaponImageId(string weaponImageId, string layer) =>
        string.IsNullOrEmpty(weaponImageId) || (Digit(weaponImageId, 3) <= 3 && layer.StartsWith("weapon")) ? weaponImageId : weaponImageId[..^1] + "1";

    // A digit of a weapon image id; 0 where there is none.
    public static int Digit(string weaponImageId, int index) =>
        index < weaponImageId?.Length && char.IsAsciiDigit(weaponImageId[index]) ? weaponImageId[index] - '0' : 0;

    // Weapons of the highest kinds shine in the colour of their element; null for the others.
    public static Color? GetEffectColor(string weaponImageId, string layer) =>
        layer.Contains("weapon") && Digit(weaponImageId, 3) > 3 ? EffectColors[Digit(weaponImageId, 5) % EffectColors.Length] : null;

    // The name of a sheet.
    public static string GetMotionImageName(string dir, string motionName, string suffix = "") =>
        $"{dir}/{ValidateMotionName(motionName)}{(string.IsNullOrEmpty(suffix) ? "" : "_" + suffix)}";

    public static string GetMotionImageName(long cardId, long jobRank, long jobType, string side, string motionName) =>
        GetMotionImageName(GetDir(cardId, jobRank, jobType, side), motionName);

    public static string GetMotionImageName(Unit unit, string motionName) => GetMotionImageName(GetDir(unit, unit.side), motionName);

    // The parts of a motion share one sheet.
    public static string ValidateMotionName(string motionName) =>
        Array.Find(removableSuffixes, motionName.EndsWith) is { } suffix ? motionName.Replace(suffix, "") : motionName;

    // The light around a card that has been raised; empty when there is none.
    public static string GetRarityEffectPath(Card card) => (card.generation, card.rarityUpped, card.rarity) switch
    {
        (6, true, _) => card.jobType == 2 ? Constants.CollaboEffectB2ImagePath : Constants.CollaboEffectA2ImagePath,
        (6, false, _) when card.jobRank == 2 => card.jobType == 2 ? Constants.CollaboEffectB1ImagePath : Constants.CollaboEffectA1ImagePath,
        (not 6, true, >= 5) => Constants.RarityEffect5ImagePath,
        (not 6, true, >= 3) => Constants.RarityEffect3ImagePath,
        _ => "",
    };

    public static bool Use3dQualityLW() => !(bool)SaveDataService.Instance.GetValue(SaveDataKeys.Use3dQualityType);
}
