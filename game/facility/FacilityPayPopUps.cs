using Tarnesk.Models;
using static Tarnesk.Models.FacilityBuilding.Constants;

namespace Tarnesk;

public abstract class BuildingPayContext : MagicPayContext
{
    [Needed] public FacilityBuilding data;
    /// <summary>With the building as it is then.</summary>
    public Action<FacilityBuilding> onConfirmEvent;
}

/// <summary>Asks whether to raise a building, and shows what that costs.</summary>
public class FacilityBuildingLvUpPopUp : CostsConfirmView
{
    public class Context : BuildingPayContext;

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var (building, next) = (context.data, context.data.next);
        // The highest level is reached.
        if (next == null) { ViewService.Instance.RemoveEmpty(this); return; }
        void Finish(FacilityBuilding raised) => Close(() => context.onConfirmEvent?.Invoke(raised));
        // A server may tell neither what the level brings nor how long it takes.
        var gain = next.ability == "" ? "次のレベルへ改築しますか？" : $"{next.ability}。";
        var time = next.NeedSeconds > 0 ? $"改築中の {NumberText.Clock(next.NeedSeconds)} は" : "改築中は";
        Setup("改築", $"{gain}\n{time}、中に入れません。", Costs.Of(next),
            () => Run(DoAndShow(Commands.Facility.UpgradeBuilding(building.buildingId, next.level), body => Finish(new(body.dictionary))), nameof(Setup)),
            () => Close(context.onCloseEvent),
            () => ViewService.Instance.AddModalView(new FacilityBuildingLvUpMagicPopUp.Context { data = building, onConfirmEvent = Finish, onCloseEvent = Refresh }));
        ShowChange(building.current.name, $"Lv.{building.ShownLevel}", $"Lv.{next.level}");
    }
}

/// <summary>Raises a building, with magic for the resources that are missing.</summary>
public class FacilityBuildingLvUpMagicPopUp : MagicPayView<FacilityBuildingLvUpMagicPopUp.Context>
{
    public class Context : BuildingPayContext;

    protected override string Title => "改築";
    protected override string Message => "足りない資源を魔石で補って、\n改築を始めますか？";
    protected override Costs Missing => Costs.Of(context.data.next);
    protected override RpcCommand Estimate => Commands.Facility.EstimateMagic(Missing.ForServer(withMoney: true));
    protected override RpcCommand Pay => Commands.Facility.UpgradeBuildingMagic(context.data.buildingId, context.data.next.level, Missing.ForServer(withMoney: true), NeedMagic);
    protected override void OnPaid(JsonObject body) => Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary)));
}

/// <summary>Ends the work on a building, or the round of its guards, at once.</summary>
public class FacilityImmediateExecutionPopUp : MagicPayView<FacilityImmediateExecutionPopUp.Context>
{
    public class Context : BuildingPayContext;

    bool IsGuard => context.data.current.state == FacilityView.Constants.StateBuildingOniwaban;
    string Id => context.data.buildingId;

    protected override string Title => StrHelper.ConvertStr("300759");
    protected override string Message => IsGuard ? "見回りをすぐに終えますか？" : "改築をすぐに終えますか？";
    protected override RpcCommand Estimate => Commands.Facility.EstimateSkipMagic(IsGuard ? SkipTypeOniwaban : SkipTypeLvUp, context.data.RestSeconds);
    protected override RpcCommand Pay => IsGuard ? Commands.Facility.SkipWaitGuard(Id, NeedMagic) : Commands.Facility.SkipWait(Id, NeedMagic);

    protected override void OnPaid(JsonObject body)
    {
        if (IsGuard) BuildingOfHeroes.Of(Id).Announce(0);
        Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary)));
    }
}

/// <summary>Buys a place for one more worker.</summary>
public class FacilityAssignExpandPopUp : MagicPayView<FacilityAssignExpandPopUp.Context>
{
    public class Context : BuildingPayContext;

    int Places => context.data.current.assignCapacity;

    protected override string Message => "働き手の枠をひとつ増やしますか？";
    protected override (string, string, string)? Growth => ("働き手", StrHelper.ConvertFormatStr("300751", Places), BeforeAfter.Grown(Places + 1));
    protected override RpcCommand Estimate => Commands.Facility.GetMagicPrice(context.data.buildingId, PurchaseTypeAssignExpand);
    protected override RpcCommand Pay => Commands.Facility.ExpandAssign(context.data.buildingId, Places + 1);
    protected override void OnPaid(JsonObject body) => Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary)));
}

/// <summary>Asks whether to make up for what is missing.</summary>
public class FacilityCompensationConfirmationPopUp : ConfirmView
{
    public class Context : ViewContext { public Action onConfirmEvent, onCloseEvent; }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("施設", "足りない分を補いますか？", () => Close(context.onConfirmEvent), () => Close(context.onCloseEvent));
    }
}
