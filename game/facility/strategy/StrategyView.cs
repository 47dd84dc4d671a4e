using Tarnesk.Models;
using Tarnesk.Tutorial;

namespace Tarnesk;

/// <summary>The strategy hall: formations are learned, and there is more room to be had for heroes, decks and equipment.</summary>
public class StrategyView : ViewBase
{
    public static class Constants { public const string BuildingId = "strategy"; }

    /// <summary>Who comes from the list of formations brings it along.</summary>
    public class Context : ViewContext
    {
        public FacilityBuilding data;
        public List<Strategy> strategies;
    }

    const int StrategyPages = 3;

    [Scene] FacilityLevelField lvField;
    [Scene] StrategyCapacityField haveUnitField, haveCharaField, equipmentField;
    [Scene] Text strategyPoint, haveStrategyCount;
    [Scene] Button strategyAddButton, inforButton;

    FacilityBuilding facilityBuilding;
    List<Strategy> strategies;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        strategies = viewLoadEvent.GetContext<Context>().strategies;
        yield return BackGroundService.Instance.ShowPlace("council");
        HeaderService.Instance.OnHeaderCloseEvent += Destination.LeaveBuilding;
        inforButton.Clicked += () => ViewService.Instance.AddModalView(new IntroductionView.Context { Type = StrategyPages });
        haveCharaField.Clicked += () => ViewService.Instance.AddModalView(new StrategyUpPossessionCardPopUp.Context { data = facilityBuilding, onDecisionEvent = UpdateView });
        haveUnitField.Clicked += () => ViewService.Instance.AddModalView(new StrategyUpPossessionDeckPopUp.Context { data = facilityBuilding, onDecisionEvent = UpdateView });
        equipmentField.Clicked += () => ViewService.Instance.AddModalView(new StrategyUpPossessionEquipmentPopUp.Context { data = facilityBuilding, onDecisionEvent = UpdateView });
        strategyAddButton.Clicked += () => ViewService.Instance.ChangeView(new StrategyAddStrategyPopUp.Context { data = facilityBuilding, strategies = strategies });
        yield return Fetch(Commands.Facility.GetBuilding(Constants.BuildingId), body => facilityBuilding = new(body.dictionary));
        if (strategies == null) yield return Fetch(Commands.Facility.GetStrategies(), body => strategies = ModelHelper.GetList<Strategy>(body.collection));
        strategies ??= [];
        UpdateView(facilityBuilding);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);
    public override void OnViewDidChange() => TutorialService.Instance.StartOpen(ModalTutorial.Constants.IdTutorialStrategy);

    void UpdateView(FacilityBuilding building)
    {
        facilityBuilding = building;
        lvField.Setup(building);
        var data = building?.strategyData;
        haveCharaField.Setup(CacheDataService.Instance.MaxCardCount, data?.nowExpandedCardTimes, data?.maxExpandableCardTimes);
        haveUnitField.Setup(UserService.Instance.status.deckMax, data?.nowExpandedDeckTimes, data?.maxExpandableDeckTimes);
        equipmentField.Setup(UserService.Instance.status.maxWeaponCount, data?.nowExpandedEquipmentTimes, data?.maxExpandableEquipmentTimes);
        strategyPoint.Value = data == null ? "--" : $"{data.strategyPoint}";
        haveStrategyCount.Value = $"{strategies.Count(strategy => strategy.owned)}/{strategies.Count}";
        strategyAddButton.Usable = data != null;
    }
}

/// <summary>How much of something the player can have, and how often that has been raised.</summary>
public class StrategyCapacityField : Component
{
    [Scene] Text capacityText, expandCountText;
    [Scene] Button expandButton;

    public event Action Clicked;

    protected override void Created() => expandButton.Clicked += () => Clicked?.Invoke();

    /// <summary>Without times nothing is known about it.</summary>
    public void Setup(int capacity, int? times, int? most)
    {
        capacityText.Value = $"{capacity}";
        expandCountText.Value = times == null ? "--" : $"{times}/{most}";
        expandButton.Rest(unless: times < most, times == null ? null : "これ以上は増やせません");
    }
}
