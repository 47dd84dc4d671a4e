using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The garden. From here the player goes to the seedbeds.</summary>
public class GardenView : ViewBase
{
    public static class Constants { public const string BuildingId = "garden"; }

    public class Context : ViewContext { public FacilityBuilding data; }

    const int GardenPages = 1;

    [Scene] Button viewButton, inforButton;
    [Scene] FacilityLevelField levelField;
    [Scene] FacilityCommonAssignField assignField;
    [Scene] FacilityCommonOniwabanField oniwabanField;
    [Scene] FacilityEventBadge eventBadgePrefab;

    FacilityBuilding facilityBuilding;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        facilityBuilding = viewLoadEvent.GetContext<Context>().data;
        HeaderService.Instance.OnHeaderCloseEvent += Destination.LeaveBuilding;
        yield return BuildingOfHeroes.Of(Constants.BuildingId).ShowBackground();
        yield return Fetch(Commands.Facility.GetBuilding(Constants.BuildingId), body => facilityBuilding = new(body.dictionary));
        viewButton.Clicked += () =>
        {
            ViewService.Instance.ChangeView(new GardenWindow.Context { data = new(facilityBuilding) });
            TutorialService.Instance.OnCheckPoint();
        };
        inforButton.Clicked += () => ViewService.Instance.AddModalView(new IntroductionView.Context { Type = GardenPages });
        oniwabanField.onChangeEvent = levelField.Setup;
        levelField.Setup(facilityBuilding);
        assignField.Setup(facilityBuilding);
        oniwabanField.Setup(facilityBuilding);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.Play(BgmKeys.MainTheme);
        eventBadgePrefab.ShowAll(UserStatus.EventBadge.Constants.ViewIdGarden);
    }
}
