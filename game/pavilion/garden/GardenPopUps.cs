using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Sows for resources that the player has.</summary>
public class GardenStartConfirmationPopUp : CostsConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public FacilityGarden.Seedbed seedbed;
        public FacilityGarden.Seed seed;
        public List<long> resourceList = [];
        public Action<FacilityGarden.Seedbed> onConfirmEvent;
        public Action onCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var costs = new Costs(0, context.resourceList);
        var command = TutorialService.Instance.already
            ? Commands.Tutorial.StartPlant(context.seedbed.seedbedNumber, context.seed.itemId, costs.ForServer())
            : Commands.Facility.StartPlant(context.seedbed.seedbedNumber, context.seed.itemId, costs.ForServer());
        Setup("種まき", $"{context.seed.itemName}をまきますか？", costs,
            () => Run(DoAndShow(command, body => Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary)))), nameof(Setup)), () => Close(context.onCloseEvent));
    }
}

/// <summary>Sows, with magic for the resources that are missing.</summary>
public class GardenStartMagicConfirmationPopUp : MagicPayView<GardenStartMagicConfirmationPopUp.Context>
{
    public class Context : MagicPayContext
    {
        [Needed] public FacilityGarden.Seedbed seedbed;
        public FacilityGarden.Seed seed;
        public List<long> resourceList = [];
        public Action<FacilityGarden.Seedbed> onConfirmEvent;
    }

    protected override string Title => "種まき";
    protected override string Message => "足りない資源を魔石で補って、\n種をまきますか？";
    protected override Costs Missing => new(0, context.resourceList);
    protected override RpcCommand Estimate => Commands.Facility.EstimateMagic(Missing.ForServer());
    protected override RpcCommand Pay => Commands.Facility.StartPlantMagic(context.seedbed.seedbedNumber, context.seed.itemId, Missing.ForServer(), NeedMagic);
    protected override void OnPaid(JsonObject body) => Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary)));
}

/// <summary>Lets a seedbed ripen at once. In a lesson that costs nothing.</summary>
public class GardenImmediateExecutionPopUp : MagicPayView<GardenImmediateExecutionPopUp.Context>
{
    public class Context : MagicPayContext
    {
        [Needed] public FacilityGarden.Seedbed seedbed;
        public Action<FacilityGarden.Seedbed> onConfirmEvent;
    }

    bool isTutorial;

    protected override string Title => StrHelper.ConvertStr("300759");
    protected override string Message => "待たずに実らせますか？";
    protected override bool OffersMagic => false;
    protected override RpcCommand Estimate => isTutorial ? null : Commands.Facility.EstimateSkipMagic(FacilityBuilding.Constants.SkipTypeGarden, context.seedbed.RestSeconds);
    protected override RpcCommand Pay => isTutorial ? Commands.Tutorial.SkipWaitPlant(context.seedbed.seedbedNumber, NeedMagic) : Commands.Facility.SkipWaitPlant(context.seedbed.seedbedNumber, NeedMagic);
    protected override void OnPaid(JsonObject body) => Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary)));
    protected override void Opened()
    {
        isTutorial = TutorialService.Instance.already;
        if (isTutorial) NeedMagic = 0;
    }
}

/// <summary>Digs one more seedbed.</summary>
public class GardenSeedbedExpandPopUp : MagicPayView<GardenSeedbedExpandPopUp.Context>
{
    public class Context : MagicPayContext
    {
        [Needed] public FacilityGarden.Seedbed seedbed;
        /// <summary>Those that are dug.</summary>
        public int seedbedCount;
        public string buildingId;
        public Action<FacilityGarden.Seedbed> onConfirmEvent;
    }

    protected override string Message => "花床をひとつ増やしますか？";
    protected override bool OffersMagic => false;
    protected override (string, string, string)? Growth => ("花床", $"{context.seedbedCount}", $"{context.seedbedCount + 1}");
    protected override RpcCommand Estimate => Commands.Facility.GetMagicPrice(context.buildingId, FacilityBuilding.Constants.PurchaseTypeAddNursery);
    protected override RpcCommand Pay => Commands.Facility.AddSeedbed(context.seedbed.seedbedNumber, NeedMagic);
    protected override void OnPaid(JsonObject body) => Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary)));
}

public class GardenExpandCompletionPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        /// <summary>Before the new one.</summary>
        public int seedbedCount;
        public Action onCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("花園", "花床が増えました。", () => Close(context.onCloseEvent));
        ShowChange("花床", $"{context.seedbedCount}", BeforeAfter.Grown(context.seedbedCount + 1));
    }
}

/// <summary>What has grown. The main hero is glad, too.</summary>
public class GardenHarvestCompletionPopUp : ConfirmView
{
    const string HarvestSound = "_10150001", RareSound = "_10160001";
    const int HarvestVoice = 10140001, RareVoice = 10140002;

    public class Context : ViewContext
    {
        [Needed] public FacilityGarden.FinishItem itemData;
        public int getItemCount;
        public bool isRare;
        public Action OnCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var item = context.itemData;
        Setup(context.isRare ? "光る花が実りました" : "収穫", $"{item.itemName}×{context.getItemCount}\n{item.description}", () => Close(context.OnCloseEvent), icon: IconOf(item));
        SoundService.Instance.PlaySe(context.isRare ? RareSound : HarvestSound);
        SoundService.Instance.LoadAndPlay_Voice(UserService.Instance.mainCard?.mainCardId ?? 0, context.isRare ? RareVoice : HarvestVoice);
    }

    internal static Sprite IconOf(FacilityGarden.FinishItem item) => AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(item.iconId)));
}

/// <summary>What has grown was of use for a time only, which is over.</summary>
public class GardenHarvestTimeOverPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public FacilityGarden.FinishItem itemData;
        public Action refreshCallback;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("収穫", $"{context.itemData.itemName}は、使える期間が終わりました。\n{context.itemData.description}", () => Close(context.refreshCallback), icon: GardenHarvestCompletionPopUp.IconOf(context.itemData));
    }
}
