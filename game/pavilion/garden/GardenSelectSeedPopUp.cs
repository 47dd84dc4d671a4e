using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Which seed goes into an empty seedbed, and with how much of each resource.</summary>
public class GardenSelectSeedPopUp : ViewBase
{
    const string SownSound = "_10140001";

    public class Context : ViewContext
    {
        public Context() => noSortButTop = true;

        [Needed] public FacilityGarden data;
        public int seedbedIndex;
        public Action onCloseEvent;
        /// <summary>With the garden in which the seed is sown.</summary>
        public Action<FacilityGarden> onDecisionEvent;
    }

    [Scene] Button closeButton, startButton;
    [Scene] PageManager pageManager;
    [Scene] GardenSeedButton buttonPrefab;
    [Scene] GardenResourceField[] resourceFieldList;
    [Scene] Text restTimeText, seedNameText, seedDescriptionText;
    [Scene] SceneObject emptyText;

    Context context;
    PagedCells<GardenSeedButton> cells;
    FacilityGarden.Seed seed;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.onCloseEvent);
        startButton.Clicked += OnStartClick;
        foreach (var (i, field) in resourceFieldList.Index()) field.Setup(() => Costs.Have(i));
        cells = new(pageManager, buttonPrefab, (cell, i) => cell.Setup(i < 0 ? null : Seeds[i], seed), keepsEmpty: true);
        foreach (var cell in cells.Cells) (cell.onClickSeedEvent, cell.onMouseEvent, cell.offMouseEvent) = (OnSeedClick, ShowSeed, () => ShowSeed(seed));
        yield return OnViewInFront();
    }

    List<FacilityGarden.Seed> Seeds => context.data.seeds ?? [];

    /// <summary>Seeds and resources may have been bought.</summary>
    public override IEnumerator OnViewInFront()
    {
        yield return Fetch(TutorialService.Instance.already ? Commands.Tutorial.GetSeeds() : Commands.Facility.GetSeeds(), body => context.data.setSeeds(body.collection));
        emptyText.Active = Seeds.Count == 0;
        cells.Show(Seeds.Count, keepsPage: true);
        SetSeed(Seeds.Find(one => one.itemId == seed?.itemId));
    }

    void OnSeedClick(FacilityGarden.Seed clicked)
    {
        SetSeed(clicked == seed ? null : clicked);
        TutorialService.Instance.OnCheckPoint();
    }

    void SetSeed(FacilityGarden.Seed seed)
    {
        this.seed = seed;
        ShowSeed(seed);
        startButton.Rest(unless: seed != null, "まく種を選んでください");
        foreach (var field in resourceFieldList) field.SetSelectSeed(seed != null);
        cells.Refresh();
    }

    void ShowSeed(FacilityGarden.Seed seed)
    {
        restTimeText.Value = NumberText.Clock(seed?.needTime ?? 0);
        seedNameText.Value = seed?.itemName ?? (Seeds.Count > 0 ? "種を選んでください" : "");
        seedDescriptionText.Value = seed?.description ?? "";
    }

    void OnStartClick()
    {
        // In a lesson nothing is used up.
        List<long> resources = TutorialService.Instance.already ? [] : [.. resourceFieldList.Select(field => field.Count)];
        var seedbed = context.data.seedbeds[context.seedbedIndex];
        ViewService.Instance.AddModalView(new Costs(0, resources).HasResources
            ? new GardenStartConfirmationPopUp.Context { seedbed = seedbed, seed = seed, resourceList = resources, onConfirmEvent = OnConfirmationDecisionClick }
            : new GardenStartMagicConfirmationPopUp.Context { seedbed = seedbed, seed = seed, resourceList = resources, onConfirmEvent = OnConfirmationDecisionClick });
        TutorialService.Instance.OnCheckPoint();
    }

    void OnConfirmationDecisionClick(FacilityGarden.Seedbed seedbed)
    {
        context.data.seedbeds[context.seedbedIndex] = seedbed;
        Close(() => context.onDecisionEvent?.Invoke(context.data));
        SoundService.Instance.PlaySe(SownSound);
        TutorialService.Instance.OnCheckPoint();
    }
}

public class GardenSeedButton : Component, IPointerEnter, IPointerExit
{
    [Scene] Button seedButton;
    [Scene] ItemIconCommon itemIcon;
    [Scene] SceneObject selectImage, emptyImage;

    FacilityGarden.Seed seed;

    public Action<FacilityGarden.Seed> onClickSeedEvent, onMouseEvent;
    public Action offMouseEvent;

    public string Name => seed?.itemName;

    protected override void Created() => seedButton.Clicked += () => onClickSeedEvent(seed);

    public void Setup(FacilityGarden.Seed seed, FacilityGarden.Seed selected)
    {
        this.seed = seed;
        (seedButton.Object.Active, emptyImage.Active) = (seed != null, seed == null);
        selectImage.Active = seed != null && seed == selected;
        if (seed != null) itemIcon.Setup(new() { iconImage = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(seed.iconId))), quantity = $"{seed.quantity}" });
    }

    // Under a mouse each seed tells about itself.
    public void PointerEnter(PointerEvent e)
    {
        if (World.Current.Pointer.Hovers && seed != null) onMouseEvent(seed);
    }

    public void PointerExit(PointerEvent e)
    {
        if (World.Current.Pointer.Hovers) offMouseEvent();
    }
}

/// <summary>How much of a resource is used.</summary>
public class GardenResourceField : Component
{
    const int CountResourceMin = 50, CountResourceMax = 300, CountResourceSet = 50;

    [Scene] NumberStepper stepper;
    [Scene] Text ownedText;

    Func<long> have;

    public long Count => stepper.Value;

    public void Setup(Func<long> have)
    {
        this.have = have;
        stepper.Setup(CountResourceMin, CountResourceMax, Show, step: CountResourceSet);
    }

    void Show(int count)
    {
        long owned = have();
        ownedText.Value = $"所持 {owned}";
        ownedText.Color = stepper.Usable && owned < count ? Palette.Red : Color.White;
    }

    public void SetSelectSeed(bool isSelect) => stepper.Usable = isSelect;
}
