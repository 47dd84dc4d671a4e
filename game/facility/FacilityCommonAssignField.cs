using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Who works in a building, on its screen: <c>assignField.Setup(building)</c>. A tap leads to where they are chosen.</summary>
public class FacilityCommonAssignField : Component
{
    [Scene] FacilityCharaData[] assignCharas;
    [Scene] Button changeButton, removeButton;

    FacilityBuilding info;

    protected override void Created()
    {
        changeButton.Clicked += OnChangeClick;
        removeButton.Clicked += () => Run(Fetch(Commands.Facility.UnassignAll(info.buildingId), body => Setup(new(body.dictionary))), nameof(removeButton));
    }

    public void OnChangeClick() => ViewService.Instance.ChangeView(new FacilityAssignWindow.Context { OpenType = info.buildingId, data = info });

    public void Setup(FacilityBuilding building)
    {
        if (building?.assign is not { } assign) return;
        info = building;
        FacilityCardArea.Fill(assignCharas, assign.assignCards, building.WorkPlaces);
        removeButton.Rest(unless: assign.assignCards.Count > 0, "働いている英傑はいません");
    }
}
