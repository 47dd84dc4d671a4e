using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The smithy. From here the player forges and engraves.</summary>
public class SmithyView : ViewBase
{
    public static class Constants { public const string BuildingId = "smithy"; }

    public class Context : ViewContext { public FacilityBuilding data; }

    const int SmithyPages = 2, EngravingLevel = 2;

    [Scene] FacilityLevelField lvField;
    [Scene] FacilityCommonAssignField assignField;
    [Scene] FacilityCommonOniwabanField oniwabanField;
    [Scene] Button smithyButton, buriendButton, inforButton;

    FacilityBuilding facilityBuilding;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        HeaderService.Instance.OnHeaderCloseEvent += Destination.LeaveBuilding;
        inforButton.Clicked += () => ViewService.Instance.AddModalView(new IntroductionView.Context { Type = SmithyPages });
        smithyButton.Clicked += () =>
        {
            ViewService.Instance.ChangeView(new SmithyDevisePopUp.Context { data = new(facilityBuilding) });
            TutorialService.Instance.OnCheckPoint();
        };
        buriendButton.Clicked += () => ViewService.Instance.ChangeView(new SmithyEngraveDevisePopUp.Context());
        oniwabanField.onChangeEvent = UpdateFacility;
        yield return BackGroundService.Instance.ShowPlace("smithy");
        yield return Fetch(Commands.Facility.GetBuilding(Constants.BuildingId), body => facilityBuilding = new(body.dictionary));
        SoundService.Instance.AddLoadSe(["_10350001", "_10760001", "_10790001", "_10800001", "_10810001", "_10820001"]);
        oniwabanField.Setup(facilityBuilding);
        UpdateFacility(facilityBuilding);
    }

    void UpdateFacility(FacilityBuilding building)
    {
        facilityBuilding = building;
        lvField.Setup(building);
        assignField.Setup(building);
        if (building?.current is not { } current) return;
        var why = Closed.Why("engraving");
        buriendButton.Rest(unless: current.fullSpecFlg != 0, building.ShownLevel < EngravingLevel ? $"レベル{EngravingLevel}の鍛冶場で、印を刻めます。\n{why}。" : why);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);
}
