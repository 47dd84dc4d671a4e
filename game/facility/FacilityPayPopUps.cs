using Tarnesk.Models;
using static Tarnesk.Models.FacilityBuilding.Constants;

namespace Tarnesk;

public abstract class BuildingPayContext : MagicPayContext
{
    public FacilityBuilding data;
    /// <summary>With the building as it is then.</summary>
    public Action<FacilityBuilding> onConfirmEvent;
}

/// <summary>Ends the work on a building, or the round of its guards, at once.</summary>
public class FacilityImmediateExecutionPopUp : MagicPayView<FacilityImmediateExecutionPopUp.Context>
{
    public class Context : BuildingPayContext;

    bool IsGuard => context.data.current.state == FacilityView.Constants.StateBuildingOniwaban;
    string Id => context.data.buildingId;

    protected override string Title => StrHelper.ConvertStr("300759");
    protected override string Message => IsGuard ? "警護をすぐに終えますか？" : "改築をすぐに終えますか？";
    protected override RpcCommand Estimate => Commands.Facility.EstimateSkipMagic(IsGuard ? SkipTypeOniwaban : SkipTypeLvUp, context.data.RestSeconds);
    protected override RpcCommand Pay => IsGuard ? Commands.Facility.SkipWaitGuard(Id, NeedMagic) : Commands.Facility.SkipWait(Id, NeedMagic);

    protected override void OnPaid(JsonObject body)
    {
        if (IsGuard) LocalNotificationService.ClearLocalNotification(FacilityGuards.NoticeOf(Id));
        Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary)));
    }
}
