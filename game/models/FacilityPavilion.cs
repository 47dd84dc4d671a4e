namespace Tarnesk.Models;

/// <summary>The pavilion: rooms of two beds in which heroes recover.</summary>
public class FacilityPavilion : FacilityBuilding
{
    public int maxBedLevel { get; set; }
    public List<Room> rooms { get; set; }
    public Recovery recovery { get; set; }

    public FacilityPavilion(JsonDictionary raw) : base(raw) { }
    public FacilityPavilion(FacilityBuilding building) : base(building) { }

    public void setRooms(JsonDictionary raw)
    {
        if (raw == null) return;
        maxBedLevel = (int)raw.GetValue("max_bed_level", 0);
        rooms = ModelHelper.GetList<Room>(raw.GetObject("rooms")?.collection);
    }

    public class Room(JsonDictionary raw) : OptionalModel(raw)
    {
        public int roomNumber, bedsCount;
        /// <summary>In seconds, when the server spoke.</summary>
        public int restTime;
        public List<Bed> beds { get; private set; }
        public int roomStatus { get; private set; }
        /// <summary>When the later of the two beds is done.</summary>
        public DateTime complete_at { get; private set; }

        DateTime endTime;

        /// <summary>Seconds that its heroes still rest.</summary>
        public int RestSeconds => restTime > 0 ? (int)CountTimer.SecondsUntil(endTime) : 0;

        protected override void Initialize(JsonDictionary raw) => SetRoomData(raw);

        public void SetRoomData(JsonDictionary raw)
        {
            if (raw == null) return;
            FieldReader.Read(this, raw);
            if (restTime > 0) endTime = World.Current.Clock.Now.AddSeconds(restTime);
            beds = [new(raw, 1), new(raw, 2)];
            complete_at = beds.Max(bed => bed.completeAt);
            bool Any(int status) => beds.Exists(bed => bed.bedStatus == status);
            roomStatus = Any(Constants.StatusBedRecovery) ? Constants.RoomStatusRecovery
                : Any(Constants.StatusBedCompletion) ? Constants.RoomStatusCompletion : Constants.RoomStatusFree;
        }
    }

    public class Bed(JsonDictionary raw, int number)
    {
        public int bedNumber = number;
        public int bedStatus = (int)raw.GetValue($"bed_{number}_status", 0), bedLevel = (int)raw.GetValue($"bed_{number}_level", 0);
        public string bedName = raw.GetValue($"bed_{number}_name", ""), bedImageId = raw.GetValue($"bed_{number}_image_id", "0");
        public string cardSeqId = raw.GetValue($"card_seq_id_{number}", "0");
        public int needTime = (int)raw.GetValue($"need_time_{number}", 0);
        public DateTime completeAt = raw.GetObject($"complete_at_{number}") is { } time ? ConvertTime.ToDate(time.ToString()) : DateTime.Now;
        public Card card = raw.GetObject($"card_{number}")?.dictionary is { } card ? new(card) : null;
    }

    /// <summary>What a recovery in one bed costs.</summary>
    public class Recovery : OptionalModel
    {
        public int needResource1, needResource2, needResource3, needResource4, needTime;

        public Recovery() { }
        public Recovery(JsonDictionary raw) : base(raw) { }
    }
}
