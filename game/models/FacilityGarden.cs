namespace Tarnesk.Models;

/// <summary>The garden: seedbeds in which seeds grow into items.</summary>
public class FacilityGarden : FacilityBuilding
{
    public List<Seedbed> seedbeds { get; private set; }
    public List<Seed> seeds { get; private set; }

    public FacilityGarden(JsonDictionary raw) : base(raw) { }
    public FacilityGarden(FacilityBuilding building) : base(building) { }

    public void setSeedbeds(JsonCollection raw) => seedbeds = ModelHelper.GetList<Seedbed>(raw);
    public void setSeeds(JsonCollection raw) => seeds = ModelHelper.GetList<Seed>(raw);

    public class Seedbed(JsonDictionary raw) : OptionalModel(raw)
    {
        public int seedbedNumber, workState;
        [Absent("0")] public string seedItemId, finishItemId, imageId;
        [Absent(1)] public int quantity;
        public string itemName;
        [Absent("0")] public string iconId;
        public DateTime completeAt;
        public long needTime;
        /// <summary>In seconds, when the server spoke.</summary>
        public int restTime;
        public FinishItem finishItem;
        /// <summary>-1 not yet opened, 0 empty, 1 growing, 2 ready.</summary>
        [Absent(-1)] public int seedbedState;
        public bool emissionFlg { get; set; }

        DateTime endTime;

        /// <summary>Seconds until it is ripe.</summary>
        public int RestSeconds => restTime > 0 ? (int)CountTimer.SecondsUntil(endTime) : 0;

        protected override void Initialize(JsonDictionary raw)
        {
            base.Initialize(raw);
            emissionFlg = (int)raw.GetValue("emission_flg", 1) != 0;
            if (restTime > 0) endTime = World.Current.Clock.Now.AddSeconds(restTime);
        }
    }

    public class Seed(JsonDictionary raw) : OptionalModel(raw)
    {
        [Absent("0")] public string itemId;
        public string itemName, description;
        [Absent("0")] public string iconId;
        public int quantity;
        public long needTime;
    }

    /// <summary>What a seedbed yields.</summary>
    public class FinishItem(JsonDictionary raw) : Model(raw)
    {
        [Absent("0")] public string itemId;
        public string itemName, description;
        [Absent("0")] public string iconId;
        [Absent(1)] public long isPeriod;

        public static class Constants { public const int PeriodInvalid = 0, PeriodEffective = 1; }
    }
}
