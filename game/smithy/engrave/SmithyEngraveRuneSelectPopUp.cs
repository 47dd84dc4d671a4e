using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Which rune the chosen piece gets, and what that costs.</summary>
public class SmithyEngraveRuneSelectPopUp : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public EquipmentForRune equipment;
        /// <summary>The list that the player came from.</summary>
        public SmithyEngraveDevisePopUp.Context back = new();
    }

    [Scene] PageManager pageManager;
    [Scene] SmithySelectRuneButton buttonPrefab;
    [Scene] SceneObject emptyMessage;
    [Scene] SmithyEngraveEquipmentField equipmentField;
    [Scene] Text runeNameText, runeDescriptionText;
    [Scene] CostsPanel resourceField;
    [Scene] Button confirmButton;

    Context context;
    List<ItemBox> runes = [];
    PagedCells<SmithySelectRuneButton> cells;
    ItemBox selectRune;
    Costs needResource = new();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        yield return BackGroundService.Instance.ShowPlace("forge");
        HeaderService.Instance.OnHeaderCloseEvent += GoBack;
        confirmButton.Clicked += OnConfirmClick;
        equipmentField.Setup(context.equipment);
        cells = new(pageManager, buttonPrefab, (button, i) => button.Setup(i < 0 ? null : runes[i], selectRune), keepsEmpty: true);
        foreach (var button in cells.Cells) button.Clicked += () => SetRune(button.rune);
        yield return OnViewInFront();
    }

    /// <summary>There may be more runes now, and more to pay with.</summary>
    public override IEnumerator OnViewInFront()
    {
        yield return Fetch(Commands.Facility.GetRunes(context.equipment.equipmentSeqId), body =>
        {
            runes = ModelHelper.GetList<ItemBox>(body.GetObject("runes")?.collection);
            if (body.GetObject("need_resources")?.dictionary is { } costs) needResource = Costs.Of(new RunesResource(costs));
        });
        emptyMessage.Active = runes.Count == 0;
        selectRune = runes.Find(rune => rune.itemId == selectRune?.itemId) ?? runes.FirstOrDefault();
        cells.Show(runes.Count, keepsPage: true);
        SetRune(selectRune);
    }

    void SetRune(ItemBox rune)
    {
        selectRune = rune;
        cells.Refresh();
        (runeNameText.Value, runeDescriptionText.Value) = rune == null ? ("", "") : ($"{rune.itemName}を刻む", rune.description);
        resourceField.Show(needResource);
        confirmButton.Rest(unless: rune != null && needResource.HasMoney, rune == null ? "刻む印を選んでください" : "金子が足りません");
    }

    void OnConfirmClick()
    {
        ViewService.Instance.AddModalView(needResource.HasResources
            ? new SmithyEngraveConfirmationPopUp.Context { equipment = context.equipment, rune = selectRune, needResource = needResource, onSetRuneEndEvent = OnSetRuneEndEvent }
            : new SmithyEngraveMagicConfirmationPopUp.Context { equipment = context.equipment, rune = selectRune, needResource = needResource, onSetRuneEndEvent = OnSetRuneEndEvent });
        TutorialService.Instance.OnCheckPoint();
    }

    void OnSetRuneEndEvent(EquipmentForRune equipment) => ViewService.Instance.AddModalView(new SmithyEngraveCompletionPopUp.Context
    {
        equipment = equipment,
        onCloseEvent = _ =>
        {
            // The piece may be full now.
            context.back.selectEquipmentSeqId = 0;
            GoBack();
        },
        onFormationEvent = _ => ViewService.Instance.ChangeView(new FormationView.Context()),
    });

    void GoBack() => ViewService.Instance.ChangeView(context.back);
}

/// <summary>One kind of rune in the bag.</summary>
public class SmithySelectRuneButton : CardSlotIcon
{
    [Scene] Text quantityText;

    public ItemBox rune { get; private set; }

    public void Setup(ItemBox rune, ItemBox selected)
    {
        this.rune = rune;
        Setup(rune == null ? null : new Rune(new JsonDictionary()) { runeId = $"{rune.itemId}", runeName = rune.itemName, iconId = rune.iconId });
        // Where the server names no rune's picture there is that of the item.
        if (rune != null && !icon.Enabled) icon.Enabled = (icon.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(rune.itemId))) != null;
        quantityText.Value = rune == null ? "" : $"{rune.quantity}";
        Button.Usable = rune != null;
        SetActiveSelectFrame(rune != null && rune == selected);
    }
}
