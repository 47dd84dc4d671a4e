namespace Tarnesk.Models;

/// <summary>One building of the home base.</summary>
public class FacilityBuilding : Model
{
    public string buildingId;
    public Current current;
    public Next next;
    public Assign assign;
    public Guard guard;
    public StrategyData strategyData;
    public PavilionData pavilionData;

    public FacilityBuilding(JsonDictionary raw) : base(raw) { }
    public FacilityBuilding(FacilityBuilding building) => CopyData(building);

    /// <summary>Takes over all but the pavilion's data; the records are shared.</summary>
    public void CopyData(FacilityBuilding building)
    {
        (buildingId, current, next) = (building.buildingId, building.current, building.next);
        (assign, guard, strategyData) = (building.assign, building.guard, building.strategyData);
    }

    /// <summary>Seconds that the work there still takes, rounded up. It goes on by itself.</summary>
    public int RestSeconds => current == null ? 0 : (int)CountTimer.SecondsUntil(current.EndTime);

    /// <summary>It is closed meanwhile, and open as soon as the time has run out, also before the player has looked at it in the town.</summary>
    public bool IsBeingRaised => current?.state == FacilityView.Constants.StateBuildingLevelUp && RestSeconds > 0;

    /// <summary>While a building is being raised the server names its next level.</summary>
    public int ShownLevel => current.level - (current.state == FacilityView.Constants.StateBuildingLevelUp ? 1 : 0);

    /// <summary>How many can work there.</summary>
    public int WorkPlaces => current?.assignCapacity ?? assign?.assignCapacity ?? 0;

    public void UpdateStrategy(JsonDictionary raw)
    {
        if (raw.GetObject("strategy_data")?.dictionary is { } data) strategyData = new(data);
    }

    public class Current(JsonDictionary raw) : Model(raw)
    {
        public int level;
        [Absent("0")] public string state;
        public string needTime, restTime;
        public int skipMagic;
        [Absent(1)] public int maxLevel;
        public string name, description, descriptionLvup, abilityText, abilityText2;
        public int assignCapacity, guardCapacity;
        [Key("strategy_point_if_levelup_completedcapacity")] public int strategyPointIfLevelupCompleted;
        public int fullSpecFlg;
        public DateTime completeAt;

        /// <summary>By the client's clock.</summary>
        public DateTime EndTime { get; private set; }

        protected override void Initialize(JsonDictionary raw)
        {
            base.Initialize(raw);
            if (double.TryParse(restTime, CultureInfo.InvariantCulture, out double seconds)) EndTime = World.Current.Clock.Now.AddSeconds(seconds);
        }
    }

    /// <summary>What the next level costs and gives.</summary>
    public class Next(JsonDictionary raw) : Model(raw)
    {
        public int level, needCompanyLevel;
        public long needMoney;
        public int needResource1, needResource2, needResource3, needResource4;
        [Absent("0")] public string needMaterialId, needMaterialName;
        public int materialQuantity, materialOwned;
        [Absent("0")] public string materialIconId;
        public string needTime, ability;

        /// <summary>None when the server doesn't tell.</summary>
        public double NeedSeconds => double.TryParse(needTime, CultureInfo.InvariantCulture, out double seconds) ? seconds : 0;
    }

    /// <summary>The workers.</summary>
    public class Assign(JsonDictionary raw) : Model(raw)
    {
        [Always] public List<Card> assignCards;
        public string ability;
        [Absent(1)] public int assignCapacity, needMagicNextAssignCapacity;
    }

    public class Guard(JsonDictionary raw) : Model(raw)
    {
        [Always] public List<Card> guardCards;
        public string ability;
    }

    /// <summary>The capacities that the strategy building expands.</summary>
    public class StrategyData(JsonDictionary raw) : Model(raw)
    {
        public int strategyPoint, maxExpandableCardCapacity, maxExpandableCardTimes, nowExpandedCardCapacity, nowExpandedCardTimes;
        public int updateCardCapacity, maxExpandableDeckCapacity, maxExpandableDeckTimes;
        public int nowExpandedDeckCapacity, nowExpandedDeckTimes, updateDeckCapacity;
        public int maxExpandableEquipmentCapacity, maxExpandableEquipmentTimes, nowExpandedEquipmentCapacity;
        public int nowExpandedEquipmentTimes, updateEquipmentCapacity;
        /// <summary>Without a price nothing is paid.</summary>
        [Absent(-1)] public int needMagicExpandCard, needMagicExpandDeck, needMagicExpandEquipment;
    }

    public class PavilionData(JsonDictionary raw) : Model(raw) { public bool roomCompleted; }

    public static class Constants
    {
        public const int SkipTypeLvUp = 1, SkipTypeOniwaban = 2, SkipTypeGarden = 3, SkipTypeSoul = 4, SkipTypeEquipment = 5, SkipTypeJewel = 6,
            SkipTypeExpedition = 7;
        public const int PurchaseTypeAssignExpand = 1, PurchaseTypeAddNursery = 2, PurchaseTypeAddBed = 3, PurchaseTypeBedSilver = 4,
            PurchaseTypeBedGold = 5, PurchaseTypeStrage = 6, PurchaseTypeRepair = 7;
        public const int StatusBedLock = -1, StatusBedFree = 0, StatusBedRecovery = 1, StatusBedCompletion = 2;
        public const int BedLevelNormal = 1, BedLevelSilver = 2, BedLevelGold = 3;
        public const int RoomStatusFree = 0, RoomStatusRecovery = 1, RoomStatusCompletion = 2;
        public const int TypeEquipmentWeapon = 0, TypeEquipmentProtector = 1, TypeEquipmentAccessory = 2, TYpeEquipmentMax = 3;
    }
}

/// <summary>The smithy with its recipes.</summary>
public class FacilitySmithy : FacilityBuilding
{
    public List<Recipe> weaponRecipes { get; private set; }
    public List<Recipe> protectorRecipes { get; private set; }
    public List<Recipe> accessoryRecipes { get; private set; }

    public FacilitySmithy(JsonDictionary raw) : base(raw) { }
    public FacilitySmithy(FacilityBuilding building) : base(building) { }

    public void setRecipes(JsonCollection raw)
    {
        if (raw == null) return;
        var recipes = ModelHelper.GetList<Recipe>(raw).ToLookup(recipe => recipe.part);
        List<Recipe> Of(int part) => [.. recipes[part].Select((recipe, index) => { recipe.index = index; return recipe; })];
        weaponRecipes = Of(Constants.TypeEquipmentWeapon);
        protectorRecipes = Of(Constants.TypeEquipmentProtector);
        accessoryRecipes = Of(Constants.TypeEquipmentAccessory);
    }
}

public class FacilityStorage(JsonDictionary raw) : FacilityBuilding(raw);
public class FacilityWorship(JsonDictionary raw) : FacilityBuilding(raw);

/// <summary>One strategy of the strategy building.</summary>
public class Strategy(JsonDictionary raw) : OptionalModel(raw)
{
    [Absent("0")] public string strategyId;
    /// <summary>What it does, in words.</summary>
    public string strategyName, effect;
    [Absent(1)] public int needPoint, strategyCategory;
    public bool owned;

    public void UpdateCommand(JsonDictionary raw) { if (raw != null) FieldReader.Read(this, raw); }

    public static class Constants
    {
        public const int CategoryBase = 1, CategoryEiketu = 2, CategoryAkuryo = 3, CategoryZokusei = 4, CategoryIjo = 5, CategoryNoryoku = 6;
    }
}
