using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The seedbeds: to be dug, sown, hurried and harvested.</summary>
public class GardenWindow : ViewBase
{
    public static class Constants { public const int StateSeedbedLock = -1, StateSeedbedEmpty = 0, StateSeedbedNurture = 1, StateSeedbedGrow = 2; }

    public class Context : ViewContext
    {
        /// <summary>The building, without its seedbeds.</summary>
        public FacilityGarden data;
        public Action<ViewBase> onViewDidAdd;
    }

    const string DigSound = "_10130001";

    [Scene] GardenArea[] gardenAreaList;
    [Scene] FacilityEventBadge eventBadgePrefab;

    FacilityGarden info;
    Action<ViewBase> onViewDidAdd;
    int selectAreaIndex;
    bool isUpdateWindow;

    int SeedbedCount => info.seedbeds.Count(seedbed => seedbed.seedbedState != Constants.StateSeedbedLock);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        (info, onViewDidAdd) = (context.data ?? new(new FacilityBuilding(new JsonDictionary()) { buildingId = GardenView.Constants.BuildingId }), context.onViewDidAdd);
        HeaderService.Instance.OnHeaderCloseEvent += () =>
        {
            TutorialService.Instance.OnCheckPoint();
            ViewService.Instance.ChangeView(new GardenView.Context());
        };
        foreach (var (i, area) in gardenAreaList.Index()) (area.onClickEvent, area.endTimeCountEvent) = (() => OnAreaClick(i), EndTimeCount);
        yield return AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetBackground("seedbeds"), picture => BackGroundService.Instance.SetBackGround(picture), BundleCacheLevel.MIN, force: true);
        yield return Fetch(Commands.Facility.GetSeedbeds(), body => info.setSeedbeds(body.collection));
        foreach (var (area, seedbed) in gardenAreaList.Zip(info.seedbeds)) area.Setup(seedbed);
        foreach (var area in gardenAreaList.Skip(info.seedbeds.Count)) area.Object.Active = false;
        new TimeOverNotice(this).Follow(Object, () => info.seedbeds.Exists(seedbed => seedbed.seedbedState == Constants.StateSeedbedNurture) ? News : null);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        eventBadgePrefab.ShowAll(UserStatus.EventBadge.Constants.ViewIdGardenHarvest);
        onViewDidAdd?.Invoke(this);
    }

    void OnAreaClick(int index)
    {
        if (index >= info.seedbeds.Count) return;
        selectAreaIndex = index;
        var seedbed = info.seedbeds[index];
        switch (seedbed.seedbedState)
        {
            case Constants.StateSeedbedLock:
                ViewService.Instance.AddModalView(new GardenSeedbedExpandPopUp.Context { buildingId = info.buildingId, seedbed = seedbed, seedbedCount = SeedbedCount, onConfirmEvent = OnExpandDecisionButton });
                break;
            case Constants.StateSeedbedEmpty:
                ViewService.Instance.AddModalView(new GardenSelectSeedPopUp.Context { data = info, seedbedIndex = index, onDecisionEvent = garden => UpdateSeedbeds() });
                break;
            case Constants.StateSeedbedNurture:
                ViewService.Instance.AddModalView(new GardenImmediateExecutionPopUp.Context { seedbed = seedbed, onConfirmEvent = ripe => { Put(ripe); TutorialService.Instance.OnCheckPoint(); } });
                break;
            case Constants.StateSeedbedGrow: Run(Harvest(seedbed)); break;
        }
        TutorialService.Instance.OnCheckPoint();
    }

    void Put(FacilityGarden.Seedbed seedbed)
    {
        info.seedbeds[selectAreaIndex] = seedbed;
        UpdateSeedbeds();
    }

    void UpdateSeedbeds()
    {
        foreach (var (area, seedbed) in gardenAreaList.Zip(info.seedbeds)) area.UpdateArea(seedbed);
        UpdateLocalNotification();
    }

    void OnExpandDecisionButton(FacilityGarden.Seedbed seedbed)
    {
        SoundService.Instance.PlaySe(DigSound);
        ViewService.Instance.AddModalView(new GardenExpandCompletionPopUp.Context { seedbedCount = SeedbedCount, onCloseEvent = () => Put(seedbed) });
    }

    IEnumerator Harvest(FacilityGarden.Seedbed ripe)
    {
        var command = TutorialService.Instance.already ? Commands.Tutorial.Harvest(ripe.seedbedNumber) : Commands.Facility.Harvest(ripe.seedbedNumber);
        return DoAndShow(command, body =>
        {
            var seedbed = new FacilityGarden.Seedbed(body.dictionary);
            // By the server's clock it may not be ripe yet.
            if (seedbed.finishItem is not { } item) Put(seedbed);
            else if (item.isPeriod == FacilityGarden.FinishItem.Constants.PeriodEffective)
                ViewService.Instance.AddModalView(new GardenHarvestCompletionPopUp.Context
                {
                    itemData = item, getItemCount = ripe.quantity, isRare = ripe.emissionFlg, OnCloseEvent = () => { Put(seedbed); TutorialService.Instance.OnCheckPoint(); },
                });
            else ViewService.Instance.AddModalView(new GardenHarvestTimeOverPopUp.Context { itemData = item, refreshCallback = () => Put(seedbed) });
        });
    }

    void UpdateLocalNotification()
    {
        LocalNotificationService.ClearLocalNotification(LocalNotificationService.NotificationType.GardenAll);
        foreach (var seedbed in info.seedbeds.Where(seedbed => seedbed is { RestSeconds: > 0, seedbedNumber: >= 1 and <= 4 }))
        {
            var text = string.Format(LocalNotificationService.GARDEN_TITLE, "");
            LocalNotificationService.SetLocalNotification(LocalNotificationService.NotificationType.GardenAll + seedbed.seedbedNumber, text, text, seedbed.RestSeconds);
        }
    }

    // What is ripe can be harvested at once. Only who looks at the seedbeds themselves, or at one that needs no hurry any more, is told.
    void EndTimeCount()
    {
        if (isUpdateWindow || !ViewService.Instance.IsFree(this, typeof(GardenImmediateExecutionPopUp))) return;
        ViewService.Instance.GetView<GardenImmediateExecutionPopUp>()?.RemoveSelf();
        isUpdateWindow = true;
        ViewService.Instance.AddModalView(News);
    }

    TimeOverUpdatePopUp.Context News => new()
    {
        windowType = TimeOverUpdatePopUp.eWindowType.Garden,
        onClickConfirmEvent = json =>
        {
            isUpdateWindow = false;
            info.setSeedbeds(json.collection);
            UpdateSeedbeds();
        },
    };
}
