using Tarnesk.Models;
using static Tarnesk.Models.HomeReport.Constants;

namespace Tarnesk;

/// <summary>
/// A place that reports, missions and boards lead to by its code:
/// <code>
/// var place = Destination.Of(mission.destination);
/// goButton.Usable = place is { IsOpen: true };   // else place?.WhyClosed says why
/// goText.Value = place?.Label;
/// goButton.Clicked += () => place.Open();        // a closed one tells the player why
/// </code>
/// A board lays its own rows over the common ones: <c>Destination.Of(code, ownRows)</c>.
/// </summary>
/// <param name="Label">Of a button that leads there.</param>
/// <param name="Go">Calls back when what opened above the present screen has closed.</param>
/// <param name="Closed">Null when the player may go there, else the reason why not.</param>
public record Destination(string Label, Action<Action> Go, Func<string> Closed = null)
{
    const string Rebuilt = "改装中のため移動不可", AfterFirstChapter = "本編1部1章5話完了で開放", NotYet = "まだ開放されていません";
    const int MainQuests = 0, WeekQuests = 1, FestivalQuests = 2;

    public string WhyClosed => Closed?.Invoke();
    public bool IsOpen => WhyClosed == null;

    public void Open(Action onClose = null)
    {
        if (WhyClosed is { } reason) TipsHelper.Instance.OpenTip(reason); else Go(onClose ?? (() => { }));
    }

    /// <summary>Null for a code that leads nowhere.</summary>
    public static Destination Of(long code, IReadOnlyDictionary<int, Destination> own = null) => own?.GetValueOrDefault((int)code) ?? all.GetValueOrDefault((int)code);

    /// <summary>The stage that a report names, or else the place of its code.</summary>
    public static Destination Of(HomeReport.Report report) => string.IsNullOrEmpty(report.stageId) ? Of(report.destinationType) : To("", nameof(QuestView), () => new QuestView.Context
    {
        memory = new() { tabId = MainQuests, selectIdType = QuestView.Constants.QuestIdTypeStage, partId = report.partId, chapterId = report.chapterId, stageId = report.stageId },
    });

    /// <summary>A screen that takes the place of the present one.</summary>
    public static Destination To(string label, string view, Func<ViewContext> context = null, Func<string> closed = null) =>
        new(label, _ => ViewService.Instance.ChangeView(view, context?.Invoke()), closed);

    /// <summary>A screen above the present one.</summary>
    public static Destination Above(string label, string view, string field = null, int value = 0) =>
        new(label, onClose => ViewService.Instance.GoTo(view, onClose, field == null ? null : ViewContext.Of(view, field, value)));

    public static Destination Quests(string label, int tab) => To(label, nameof(QuestView), () => new QuestView.Context { memory = new() { tabId = tab } });

    static Destination Quests(string label, QuestView.StartWindowType window, Func<string> closed) =>
        To(label, nameof(QuestView), () => new QuestView.Context { eStartWindow = window }, closed);

    static Destination ToShop(int category) => new("", onClose => ViewService.Instance.GoTo(nameof(ShopView), onClose, new ShopView.Context { TabType = category }));

    /// <summary>Out of a building: to the map of the town, or home as long as there is none.</summary>
    public static void LeaveBuilding() => ViewService.Instance.ChangeView(ViewService.Has("FacilityView") ? "FacilityView" : nameof(HomeView));

    static UserStatus Status => UserService.Instance.status;
    static string Lock(bool isOpen, string reason) => isOpen ? null : reason;
    static string Lock(UserStatus.FacilityState building, string reason) => building == null ? reason : Lock(building.state != "1", Rebuilt);

    static readonly Dictionary<int, Destination> all = new()
    {
        [TypeDestinationFacility] = To("施設へ", "FacilityView"),
        [TypeDestinationPavilion] = To("療養所へ", "PavilionView"),
        [TypeDestinationGarden] = To("花園へ", "GardenView", closed: () => Lock(Status.garden, AfterFirstChapter)),
        [TypeDestinationSmity] = To("鍛冶場へ", "SmithyView", closed: () => Lock(Status.smithy, NotYet)),
        [TypeDestinationStrategy] = To("軍議所へ", "StrategyView", closed: () => Lock(Status.strategy, NotYet)),
        [TypeDestinationGacha] = To("召喚所へ", "GachaView"),
        [TypeDestinationGachaGeneration1] = To("召喚所へ", nameof(GachaSelectGenerationContinuityView), () => new GachaSelectGenerationContinuityView.Context { generation = 1 }),
        [TypeDestinationGachaGeneration2] = To("召喚所へ", nameof(GachaSelectGenerationContinuityView), () => new GachaSelectGenerationContinuityView.Context { generation = 2 }),
        [TypeDestinationCollectionMain] = To("兵舎へ", "CollectionView"),
        [TypeDestinationCardCollection] = To("目録へ", "CardCollectionView"),
        [TypeDestinationCardLove] = To("絆へ", "CardLoveView"),
        [TypeDestinationCardGift] = To("贈りものへ", "CardGiftSelectCardView", closed: () => Lock(Status.isCardGiftOpened, AfterFirstChapter)),
        [TypeDestinationScenarioCollection] = To("回想へ", "ScenarioCollectionView"),
        [TypeDestinationFormation] = To("編成へ", "FormationView"),
        [TypeDestinationAllUnit] = To("英傑一覧へ", "AllUnitView"),
        [TypeDestinationQuestMain] = Quests("本編へ", MainQuests),
        [TypeDestinationQuestWeek] = Quests("曜日クエストへ", WeekQuests),
        [TypeDestinationQuestFestival] = Quests("催しのクエストへ", FestivalQuests),
        [TypeDestinationExpedition] = Quests("遠征へ", QuestView.StartWindowType.Expedition, () => Lock(Status.isExpeditionOpened, NotYet)),
        [TypeDestinationLore] = Quests("英傑伝承へ", QuestView.StartWindowType.Lore, () => Lock(Status.isCardQuestOpened, NotYet)),
        // The groups of missions count from 1; the tabs of the inventory leave out 3.
        [TypeDestinationMissionDay] = Above("", "MissionView", "selectGroupType", 1),
        [TypeDestinationMissionSpecial] = Above("", "MissionView", "selectGroupType", 2),
        [TypeDestinationMissionSecret] = Above("", "MissionView", "selectGroupType", 3),
        [TypeDestinationInventoryWeapon] = Above("", "InventoryView", "tab", 0),
        [TypeDestinationInventoryProtect] = Above("", "InventoryView", "tab", 1),
        [TypeDestinationInventoryAccessories] = Above("", "InventoryView", "tab", 2),
        [TypeDestinationInventoryMaterial] = Above("", "InventoryView", "tab", 4),
        [TypeDestinationInventoryFixtures] = Above("", "InventoryView", "tab", 5),
        [TypeDestinationInventoryFurniture] = Above("", "InventoryView", "tab", 6),
        [TypeDestinationInventoryItem] = Above("", "InventoryView", "tab", 7),
        [TypeDestinationShopResource] = ToShop(1),
        [TypeDestinationShopItem] = ToShop(2),
        [TypeDestinationShopFurniture] = ToShop(3),
        [TypeDestinationShopBackGround] = ToShop(4),
        [TypeDestinationOption] = Above("", "OptionView"),
        [TypeDestinationMail] = Above("", "MailBox2View"),
        [TypeDestinationMagic] = Above("", "MagicView"),
        [TypePresentSignEvent] = To("", "Event17072702MainPageView"),
    };
}
