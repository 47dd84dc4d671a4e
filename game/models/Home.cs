namespace Tarnesk.Models;

/// <summary>The home screen's information list and what its navigator says.</summary>
public class HomeReport(JsonDictionary raw) : OptionalModel(raw)
{
    [Key("report_list"), Always] public List<Report> reports;
    [Key("navi")] public Report zazuduReport;
    public int changeMarkId;

    public class Report(JsonDictionary raw) : Model(raw)
    {
        [Absent("0")] public string reportId;
        public string message;
        [Key("destination")] public int destinationType;
        /// <summary>Of the main stage that it speaks of, if any.</summary>
        public string partId, chapterId, stageId;
    }

    public static class Constants
    {
        public const int
            TypeDestinationHome = 0, TypeDestinationFacility = 1, TypeDestinationPavilion = 2, TypeDestinationGarden = 3,
            TypeDestinationSmity = 4, TypeDestinationStorage = 5, TypeDestinationStrategy = 6, TypeDestinationWorship = 7,
            TypeDestinationGacha = 8, TypeDestinationGachaGeneration1 = 9, TypeDestinationGachaGeneration2 = 10,
            TypeDestinationCollectionMain = 11, TypeDestinationCardCollection = 12, TypeDestinationCardLove = 13,
            TypeDestinationCardGift = 14, TypeDestinationScenarioCollection = 15, TypeDestinationFormation = 16,
            TypeDestinationAllUnit = 17, TypeDestinationQuestMain = 18, TypeDestinationQuestWeek = 19,
            TypeDestinationQuestFestival = 20, TypeDestinationExpedition = 21, TypeDestinationLore = 22,
            TypeDestinationMissionDay = 23, TypeDestinationMissionSpecial = 24, TypeDestinationMissionSecret = 25,
            TypeDestinationInventoryWeapon = 26, TypeDestinationInventoryProtect = 27, TypeDestinationInventoryAccessories = 28,
            TypeDestinationInventoryMaterial = 29, TypeDestinationInventoryFixtures = 30, TypeDestinationInventoryFurniture = 31,
            TypeDestinationInventoryItem = 32, TypeDestinationShopResource = 33, TypeDestinationShopItem = 34,
            TypeDestinationShopFurniture = 35, TypeDestinationShopBackGround = 36, TypeDestinationOption = 37,
            TypeDestinationMail = 38, TypeDestinationMagic = 39, TypeDestinationCastle = 40, TypeDestinationEvent = 41,
            TypePresentSignEvent = 42, TypeAprilfoolEvent = 43;
        /// <summary>What stands in place of the information button.</summary>
        public const int MarkIdNormal = 1, MarkIdHeart = 2, MarkIdWhiteDay = 3;
    }
}

/// <summary>A pop-up poster.</summary>
public class Poster(JsonDictionary jsonDictionary) : OptionalModel(jsonDictionary)
{
    public string posterId, url, imageUrl, hash;

    /// <summary>The full address of its page.</summary>
    public string GetUrl() => PathHelper.Combine(ConfigService.Instance.General.ApiUri, ConfigService.Instance.General.OSPlatformPath, url);
}

/// <summary>One notice; its text is HTML.</summary>
public class GamePosterModel(JsonDictionary dic) : OptionalModel(dic)
{
    public string BannerImgUrl, Category;
    public int CategoryId;
    public string Content;
    public int ContentVersion;
    public string CreateAt, EndTime;
    public int IsForcedEject;
    public string RangeTime;
    public int Sort;
    public string StartTime;
    public int Status;
    public string Title, LabelTitle, UpdateAt;
    public int Checked;
    [Key("id")] public int ContentId;
    public string HtmlUrl;
}

/// <summary>A page of explanations with pictures.</summary>
public class Introduction(JsonDictionary raw) : Model(raw)
{
    public string Title;
    public List<SubContent> SubContents { get; } = [];

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        foreach (var sub in raw.GetObject("sub").Objects())
        {
            // One block may come without an array around it.
            var blocks = sub.GetObject("sub_content");
            var childs = blocks?.collection ?? (blocks?.IsDictionary == true ? [blocks] : []);
            SubContents.Add(new()
            {
                SubTitle = sub.GetValue("sub_title", ""),
                Childs = [.. childs.Objects().Select(child => new ChildContent { Img = child.GetValue("img", ""), Text = child.GetValue("text", "") })],
            });
        }
    }

    public class SubContent
    {
        public string SubTitle;
        public List<ChildContent> Childs;
    }

    public class ChildContent { public string Img, Text; }
}

/// <summary>One mail and what it hands over.</summary>
public class Mail : Model
{
    public long mailId;
    public string subject, mailText;
    [Absent("0000-00-00 00:00:00")] public string expireDate, updateAt;
    public string obtainType, obtainName;
    public long obtainCount;
    public string obtainNum;
    [Absent(10000000)] public long iconId;
    public long rarity;
    public int colorType;
    [Absent(1)] public long jobRank;
    public int unable_read, item_id;
    public bool opened { get; set; }

    public Mail() { }
    public Mail(JsonDictionary json) : base(json) => opened = json.GetValue("opened", "") == "1";
}

/// <summary>A music record that an event offers; the keys carry its number.</summary>
public class GramophoneData(JsonDictionary raw, string number)
{
    public long itemId = raw.GetValue($"item_id_{number}", 0);
    public string itemName = raw.GetValue($"item_name_{number}", ""), itemDescription = raw.GetValue($"item_description_{number}", "");
    public bool itemReceived = raw.GetValue($"item_{number}_received", false);
    public string itemBgmFileName = raw.GetValue($"item_{number}_bgm_file_name", "");
}
