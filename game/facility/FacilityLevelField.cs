using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// A building's level with the way to the next one, for the screens of buildings: <c>levelField.Setup(building)</c>.
/// Work that has begun is seen in the town, so the player is led there.
/// </summary>
public class FacilityLevelField : Component
{
    [Scene] Button levelButton;
    [Scene] Text levelText, descriptionText;

    FacilityBuilding building;

    /// <summary>The work has ended, and nobody has looked at it in the town yet.</summary>
    bool IsReady => building.current.state == FacilityView.Constants.StateBuildingLevelUp && building.RestSeconds <= 0;

    protected override void Created() => levelButton.Clicked += () =>
    {
        if (IsReady) ViewService.Instance.ChangeView(new FacilityView.Context());
        else Run(Fetch(Commands.Facility.GetBuilding(building.buildingId), body => Ask(new(body.dictionary))), nameof(Ask));
    };

    // Materials may have been sold since the screen was opened, or the work begun in another window.
    void Ask(FacilityBuilding building)
    {
        Setup(building);
        if (WhyNot == null && !IsReady)
            ViewService.Instance.AddModalView(new FacilityBuildingLvUpPopUp.Context { data = building, onConfirmEvent = _ => ViewService.Instance.ChangeView(new FacilityView.Context()) });
    }

    public void Setup(FacilityBuilding building)
    {
        if (building?.current is not { } current) return;
        this.building = building;
        levelText.Value = $"Lv.{building.ShownLevel}/{current.maxLevel}";
        descriptionText.Value = IsReady ? StrHelper.ConvertStr("300745") : current.descriptionLvup;
        levelButton.Rest(unless: WhyNot == null, WhyNot);
    }

    string WhyNot => building.current.state switch
    {
        FacilityView.Constants.StateBuildingOniwaban => building.RestSeconds > 0 ? StrHelper.ConvertStr("300765") : "見回りから戻った二人を、迎えてください",
        FacilityView.Constants.StateBuildingLevelUp => IsReady ? null : StrHelper.ConvertStr("300894"),
        _ => building.ShownLevel >= building.current.maxLevel || building.next == null ? StrHelper.ConvertStr("300766") : null,
    };
}
