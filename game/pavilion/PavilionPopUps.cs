using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Who is to rest where, and what that costs.</summary>
public abstract class PavilionStartContext : MagicPayContext
{
    [Needed] public FacilityPavilion.Room room;
    /// <summary>One for each bed, null for an empty one.</summary>
    public List<Card> cards = [null, null];
    public Costs costs = new();
    public Action<FacilityPavilion.Room> onConfirmEvent;

    string SeqOf(int bed) => $"{cards[bed]?.cardSeqId ?? 0}";

    internal RpcCommand Start => TutorialService.Instance.already
        ? Commands.Tutorial.StartSoulRecovery(room.roomNumber, SeqOf(0), SeqOf(1), costs.ForServer())
        : Commands.Facility.StartSoulRecovery(room.roomNumber, SeqOf(0), SeqOf(1), costs.ForServer());
    internal RpcCommand StartMagic(int magic) => Commands.Facility.StartSoulRecoveryMagic(room.roomNumber, SeqOf(0), SeqOf(1), costs.ForServer(), magic);
}

/// <summary>Begins a rest for resources that the player has; what is missing by now is paid with magic.</summary>
public class PavilionConfirmationPopUp : CostsConfirmView
{
    public class Context : PavilionStartContext;

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        void Finish(FacilityPavilion.Room room) => Close(() => context.onConfirmEvent?.Invoke(room));
        Setup("療養", "療養を始めますか？", context.costs, () =>
        {
            Run(DoAndShow(context.Start, body => Finish(new(body.dictionary))), nameof(Setup));
            TutorialService.Instance.OnCheckPoint();
        }, () => Close(context.onCloseEvent), () => ViewService.Instance.AddModalView(new PavilionMagicConfirmationPopUp.Context
        {
            room = context.room, cards = context.cards, costs = context.costs, onConfirmEvent = Finish, onCloseEvent = () => Close(context.onCloseEvent),
        }));
    }
}

/// <summary>Begins a rest, with magic for the resources that are missing.</summary>
public class PavilionMagicConfirmationPopUp : MagicPayView<PavilionMagicConfirmationPopUp.Context>
{
    public class Context : PavilionStartContext;

    protected override string Title => "療養";
    protected override string Message => "足りない資源を魔石で補って、\n療養を始めますか？";
    protected override Costs Missing => context.costs;
    protected override RpcCommand Estimate => Commands.Facility.EstimateMagic(context.costs.ForServer());
    protected override RpcCommand Pay => context.StartMagic(NeedMagic);

    protected override void OnPaid(JsonObject body) => Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary)));
}

/// <summary>Ends a rest at once. In a lesson that costs nothing.</summary>
public class PavilionImmediateExecutionPopUp : MagicPayView<PavilionImmediateExecutionPopUp.Context>
{
    public class Context : MagicPayContext
    {
        [Needed] public FacilityPavilion.Room room;
        public Action<FacilityPavilion.Room> onConfirmEvent;
    }

    bool isTutorial;

    protected override string Title => StrHelper.ConvertStr("300759");
    protected override string Message => "待たずに療養を終えますか？";
    protected override RpcCommand Estimate => isTutorial ? null : Commands.Facility.EstimateSkipMagic(FacilityBuilding.Constants.SkipTypeSoul, context.room.RestSeconds);
    protected override RpcCommand Pay => isTutorial ? Commands.Tutorial.SkipWaitSoulRecovery(context.room.roomNumber, NeedMagic) : Commands.Facility.SkipWaitSoulRecovery(context.room.roomNumber, NeedMagic);
    protected override void Opened()
    {
        isTutorial = TutorialService.Instance.already;
        if (isTutorial) NeedMagic = 0;
    }

    protected override void OnPaid(JsonObject body)
    {
        context.room.SetRoomData(body.dictionary);
        Close(() => context.onConfirmEvent?.Invoke(context.room));
        TutorialService.Instance.OnCheckPoint();
    }
}

/// <summary>Opens a bed.</summary>
public class PavilionBedExpandPopUp : MagicPayView<PavilionBedExpandPopUp.Context>
{
    public class Context : MagicPayContext
    {
        [Needed] public FacilityPavilion.Room room;
        [Needed] public FacilityPavilion.Bed bed;
        public string buildingId;
        public Action<FacilityPavilion.Room> onConfirmEvent;
    }

    protected override string Message => "寝床をひとつ増やしますか？";
    protected override (string, string, string)? Growth => ("寝床", StrHelper.ConvertFormatStr("300773", context.room.bedsCount), BeforeAfter.Grown(context.room.bedsCount + 1));
    protected override RpcCommand Estimate => Commands.Facility.GetMagicPrice(context.buildingId, FacilityBuilding.Constants.PurchaseTypeAddBed);
    protected override RpcCommand Pay => Commands.Facility.AddBed(context.room.roomNumber, context.bed.bedNumber);
    protected override void OnPaid(JsonObject body)
    {
        context.room.SetRoomData(body.dictionary);
        Close(() => context.onConfirmEvent?.Invoke(context.room));
    }
}

/// <summary>Makes a bed better: heroes rest sooner in it.</summary>
public class PavilionBedLvUpPopUp : MagicPayView<PavilionBedLvUpPopUp.Context>
{
    public class Context : MagicPayContext
    {
        [Needed] public FacilityPavilion.Room room;
        [Needed] public FacilityPavilion.Bed bed;
        public int bedIndex;
        public string buildingId;
        /// <summary>With the bed as it is then.</summary>
        public Action<FacilityPavilion.Room, FacilityPavilion.Bed, int> onConfirmEvent;
    }

    protected override string Message => "寝床をよくしますか？\n休む時間が短くなります。";
    protected override (string, string, string)? Growth => (null, PavilionManagementBed.NameOf(context.bed.bedLevel), BeforeAfter.Grown(PavilionManagementBed.NameOf(context.bed.bedLevel + 1)));
    protected override RpcCommand Estimate => Commands.Facility.GetMagicPrice(context.buildingId,
        context.bed.bedLevel == FacilityBuilding.Constants.BedLevelNormal ? FacilityBuilding.Constants.PurchaseTypeBedSilver : FacilityBuilding.Constants.PurchaseTypeBedGold);
    protected override RpcCommand Pay => Commands.Facility.UpgradeBed(context.room.roomNumber, context.bed.bedNumber, context.bed.bedLevel + 1);
    protected override void OnPaid(JsonObject body)
    {
        context.room.SetRoomData(body.dictionary);
        Close(() => context.onConfirmEvent?.Invoke(context.room, context.room.beds.ElementAtOrDefault(context.bed.bedNumber - 1), context.bedIndex));
    }
}

public class PavilionAddCompletionPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public FacilityPavilion.Room room;
        public Action onCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("療養所", "寝床が増えました。", () => Close(context.onCloseEvent));
        ShowChange("寝床", StrHelper.ConvertFormatStr("300773", context.room.bedsCount - 1), BeforeAfter.Grown(context.room.bedsCount));
    }
}

public class PavilionLvUpCompletionPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        /// <summary>As it is now.</summary>
        [Needed] public FacilityPavilion.Bed bed;
        public Action onCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("療養所", "寝床がよくなりました。", () => Close(context.onCloseEvent));
        ShowChange(null, PavilionManagementBed.NameOf(context.bed.bedLevel - 1), BeforeAfter.Grown(PavilionManagementBed.NameOf(context.bed.bedLevel)));
    }
}

/// <summary>Two heroes are fonder of each other.</summary>
public class PavilionLoveUpPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public Love love;
        public Action onCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("絆が深まりました", $"+{context.love.addValue}", () => Close(() =>
        {
            context.onCloseEvent?.Invoke();
            TutorialService.Instance.OnCheckPoint();
        }), icon: AssetBundleService.Instance.LoadAsset<Sprite>("Common/Images/icon/heart.png"));
    }
}
