namespace Tarnesk;

// What the server tells about rooms beside what stands in them.
public partial class WorshipView
{
    /// <summary>What opening one more room takes.</summary>
    public class OpenNeedData(JsonDictionary raw) : Models.OptionalModel(raw)
    {
        [Models.Absent(WorshipRoomButtonList.MaxRoomButtonCount)] public int maxRoomCount;
        public int openedRoomCount;
        /// <summary>Negative where the server doesn't say it.</summary>
        [Models.Absent(-1)] public int needMagic;
    }

    /// <summary>Whether somebody's rooms are open to others, and the likes that were given and received.</summary>
    public class PublishingStatus(JsonDictionary raw) : Models.OptionalModel(raw)
    {
        public bool status;
        public long likeTotal, beLikedTotal;
        /// <summary>A server that doesn't count them refuses by itself.</summary>
        [Models.Absent(1)] public long likeRemain;
        /// <summary>What the last like has earned.</summary>
        public Reward reward { get; set; }
    }

    public class Reward(JsonDictionary raw) : Models.Model(raw) { public int battleCoin; }

    /// <summary>What the visited player is to this one.</summary>
    public class UserAppendix(JsonDictionary raw) : Models.Model(raw)
    {
        public long targetUserId;
        public int division;
        public bool favoriteFlag, likeFlag;
    }

    /// <summary>Whether a reply leads into somebody's rooms.</summary>
    public static bool IsOpen(JsonObject reply) => reply.dictionary?.GetValue("result", false) == true;

    /// <summary>A visited player.</summary>
    public class FreindData
    {
        public List<Models.Room> rooms;
        public Host host;
        public UserAppendix userAppendix;
        public PublishingStatus publishingStatus;

        public FreindData(JsonDictionary raw)
        {
            rooms = Models.ModelHelper.GetList<Models.Room>(raw.GetObject("room_data")?.collection);
            host = new(raw.GetObject("user_data")?.dictionary);
            if (raw.GetObject("user_appendix")?.dictionary is { } appendix) userAppendix = new(appendix);
            if (raw.GetObject("target_publishing_status")?.dictionary is { } status) publishingStatus = new(status);
        }

        public void UpdateLike(JsonDictionary reward)
        {
            if (publishingStatus == null) return;
            publishingStatus.beLikedTotal++;
            publishingStatus.reward = reward == null ? null : new(reward);
        }
    }

    /// <summary>The name and the face that stand over the rooms.</summary>
    public class Host(JsonDictionary raw) : Models.OptionalModel(raw)
    {
        public long mainCardId, rarity;
        public int colorType;
        public string nickname = "";
        [Models.Absent(1)] public long jobRank = 1;
    }
}
