using Tarnesk.Models;
using Tarnesk.Tutorial;

namespace Tarnesk;

/// <summary>The town: each house shows how things stand there, and leads in.</summary>
public class FacilityView : ViewBase
{
    public static class Constants
    {
        public const string
            IdBuildingWarship = "worship", IdBuildingPavilion = "pavilion", IdBuildingGarden = "garden", IdBuildingStrategy = "strategy", IdBuildingSmithy = "smithy",
            IdBuildingStorage = "storage", IdBuildingHistory = "history";
        public const string StateBuildingNon = "0", StateBuildingLevelUp = "1", StateBuildingOniwaban = "2";
    }

    public class Context : ViewContext
    {
        /// <summary>A building to enter as soon as the town is there: "history".</summary>
        public string moveView = "";
    }

    /// <summary>The light in which the houses stand before a background.</summary>
    [Scene]
    public class Air
    {
        public long background;
        public Color color;
    }

    public const long FirstBackGround = 32020000;
    const string FinishedSound = "_10130001";

    [Scene] BuildingHouseButton worshipButton, pavilionButton, gardenButton, strategyButton, smithyButton, storageButton, historyButton;
    [Scene] Button helpButton, helpImageButton;
    [Scene] FacilityHelpImage helpImage;
    [Scene] Air[] airs;

    FacilityInfo facilityInfo;
    TimeOverNotice timeOver;
    string moveView;
    long backGroundId = -1;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        HeaderService.Instance.OnHeaderCloseEvent += OnClickHomeButton;
        HeaderService.Instance.OnCloseEvent += OnChangedBackground;
        UserService.Instance.onBackgroundChanged += OnChangedBackground;
        moveView = viewLoadEvent.GetContext<Context>().moveView;
        timeOver = new(this, typeof(FacilityImmediateExecutionPopUp));
        foreach (var house in Houses) (house.onClickEvent, house.onCountEndEvent) = (OnClickBuildingButton, OnCountEnd);
        helpButton.Clicked += OnClickHelpButton;
        helpImageButton.Clicked += OnClickHelpButton;
        yield return Fetch(Commands.Facility.GetAllBuildings(), body => facilityInfo = new(body.dictionary));
        yield return GetBackGround();
        facilityInfo ??= new(new JsonDictionary());
        foreach (var house in Houses) house.Setup(RecordOf(house));
        SoundService.Instance.AddLoadSe([FinishedSound]);
        timeOver.Follow(Object, () => Houses.Any(house => house.IsCounting) ? News : null);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.Play(BgmKeys.MainTheme);
        if (moveView == Constants.IdBuildingHistory) OnClickBuildingButton(facilityInfo.history);
    }

    public override void OnViewDidChange() => TutorialService.Instance.StartOpen(ModalTutorial.Constants.IdTutorialFacility);
    public override void OnViewWillRemove() => UserService.Instance.onBackgroundChanged -= OnChangedBackground;

    BuildingHouseButton[] Houses => [historyButton, worshipButton, pavilionButton, gardenButton, strategyButton, smithyButton, storageButton];

    FacilityBuilding RecordOf(BuildingHouseButton house) =>
        house == historyButton ? facilityInfo.history : house == worshipButton ? facilityInfo.worship : house == pavilionButton ? facilityInfo.pavilion
        : house == gardenButton ? facilityInfo.garden : house == strategyButton ? facilityInfo.strategy : house == smithyButton ? facilityInfo.smithy : facilityInfo.storage;

    void OnClickBuildingButton(FacilityBuilding building)
    {
        if (timeOver.IsOpen) return;
        if (building.current?.state == Constants.StateBuildingLevelUp)
        {
            if (building.RestSeconds > 0)
                ViewService.Instance.AddModalView(new FacilityImmediateExecutionPopUp.Context { data = building, onConfirmEvent = UpdateBuilding });
            else Run(DoAndShow(Commands.Facility.CompleteUpgrade(building.buildingId), body => UpdateBuilding(new(body.dictionary))), nameof(Commands.Facility.CompleteUpgrade));
            return;
        }
        switch (building.buildingId)
        {
            case Constants.IdBuildingGarden: ViewService.Instance.ChangeView(new GardenView.Context { data = new FacilityGarden(building) }); break;
            case Constants.IdBuildingPavilion: ViewService.Instance.ChangeView(new PavilionView.Context()); break;
            case Constants.IdBuildingWarship: ViewService.Instance.ChangeView(new WorshipView.Context()); break;
            case Constants.IdBuildingStrategy: ViewService.Instance.ChangeView(new StrategyView.Context { data = building }); break;
            case Constants.IdBuildingSmithy: ViewService.Instance.ChangeView(new SmithyView.Context { data = new FacilitySmithy(building) }); break;
            case Constants.IdBuildingHistory: ViewService.Instance.ChangeView(new HistoryView.Context()); break;
        }
        TutorialService.Instance.OnCheckPoint();
    }

    /// <summary>Work has ended there, or the player has paid for its end.</summary>
    void UpdateBuilding(FacilityBuilding building)
    {
        if (Houses.FirstOrDefault(house => house.BuildingId == building.buildingId) is not { } button) return;
        if (building.current?.state == Constants.StateBuildingNon) SoundService.Instance.PlaySe(FinishedSound);
        button.UpdateBuilding(building);
        HeaderService.Instance.UpdateSideMenu();
    }

    void OnCountEnd() => timeOver.Tell(News);

    TimeOverUpdatePopUp.Context News => new()
    {
        windowType = TimeOverUpdatePopUp.eWindowType.Facility,
        onClickConfirmEvent = json =>
        {
            facilityInfo = new(json.dictionary);
            foreach (var house in Houses) house.UpdateBuilding(RecordOf(house));
            HeaderService.Instance.UpdateSideMenu();
        },
    };

    void OnChangedBackground() => Run(GetBackGround());

    IEnumerator GetBackGround()
    {
        if (backGroundId == UserService.Instance.status.background2) yield break;
        long id = backGroundId = UserService.Instance.status.background2;
        yield return BackGroundService.LoadOwn(id, FirstBackGround, picture =>
        {
            // The latest wins. The houses stand on the plots of the picture, so it keeps its size.
            if (id != backGroundId) return;
            BackGroundService.Instance.SetBackGround(picture, isScale: false);
            var light = Array.Find(airs, air => air.background == id)?.color ?? Color.White;
            foreach (var house in Houses) house.Light(light);
        });
    }

    void OnClickHelpButton()
    {
        bool isShown = helpImage.Object.Active = !helpImage.Object.Active;
        if (isShown) helpImage.SetFacilityInfo(facilityInfo);
        HeaderService.Instance.SetHeaderActive(!isShown);
    }

    static void OnClickHomeButton() => ViewService.Instance.ChangeView(new HomeView.Context());
}

/// <summary>Says what each building is for that the player has.</summary>
public class FacilityHelpImage : Component
{
    [Scene] SceneObject worshipTip, pavilionTip, historyTip, smithyTip, strategyTip, gardenTip;

    public void SetFacilityInfo(FacilityInfo info)
    {
        foreach (var (tip, building) in new[]
                 {
                     (worshipTip, info.worship), (pavilionTip, info.pavilion), (historyTip, info.history), (smithyTip, info.smithy), (strategyTip, info.strategy), (gardenTip, info.garden),
                 })
            tip.Active = building != null;
    }
}
