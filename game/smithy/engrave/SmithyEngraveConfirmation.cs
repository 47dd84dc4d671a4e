using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Engraves a rune for stores that the player has.</summary>
public class SmithyEngraveConfirmationPopUp : CostsConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public EquipmentForRune equipment;
        public ItemBox rune;
        public Costs needResource;
        public Action<EquipmentForRune> onSetRuneEndEvent;
        public Action onCloseEvent;
    }

    internal const string Failed = "300806";

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var command = Commands.Facility.SetRune($"{context.equipment.equipmentSeqId}", $"{context.rune.itemId}", context.needResource.ForServer(withMoney: true));
        Setup("刻印", Question(context.equipment, context.rune), context.needResource,
            () => Run(DoAndShow(command, body => Close(() => context.onSetRuneEndEvent?.Invoke(new(body.dictionary))), Failed), nameof(Setup)), () => Close(context.onCloseEvent));
    }

    internal static string Question(Equipments equipment, ItemBox rune) => $"{equipment.equipmentName}に\n「{rune.itemName}」を刻みますか？";
}

/// <summary>Engraves a rune, with magic for the stores that are missing.</summary>
public class SmithyEngraveMagicConfirmationPopUp : MagicPayView<SmithyEngraveMagicConfirmationPopUp.Context>
{
    public class Context : MagicPayContext
    {
        [Needed] public EquipmentForRune equipment;
        public ItemBox rune;
        public Costs needResource;
        public Action<EquipmentForRune> onSetRuneEndEvent;
    }

    protected override string Title => "刻印";
    protected override string Message => $"足りない資源を魔石で補います。\n{SmithyEngraveConfirmationPopUp.Question(context.equipment, context.rune).Replace("\n", "")}";
    protected override Costs Missing => context.needResource;
    protected override RpcCommand Estimate => Commands.Facility.EstimateMagic(Missing.ForServer());
    protected override RpcCommand Pay => Commands.Facility.SetRuneMagic($"{context.equipment.equipmentSeqId}", $"{context.rune.itemId}", Missing.ForServer(withMoney: true), NeedMagic);

    protected override string Failure => SmithyEngraveConfirmationPopUp.Failed;
    protected override void OnPaid(JsonObject body) => Close(() => context.onSetRuneEndEvent?.Invoke(new(body.dictionary)));
}

/// <summary>The piece with its new rune.</summary>
public class SmithyEngraveCompletionPopUp : ViewBase
{
    const string DoneSound = "_10790001";

    public class Context : ViewContext
    {
        [Needed] public EquipmentForRune equipment;
        public Action<EquipmentForRune> onCloseEvent, onFormationEvent;
    }

    [Scene] Button closeButton, formationButton;
    [Scene] CardSlotIcon equiipmentImage;
    [Scene] Text equiipmentNameText;
    [Scene] SmithyEngraveRuneField runeField;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(() => context.onCloseEvent?.Invoke(context.equipment));
        formationButton.Clicked += () => Close(() => context.onFormationEvent?.Invoke(context.equipment));
        equiipmentImage.Setup(context.equipment);
        equiipmentNameText.Value = context.equipment.equipmentName;
        runeField.Setup(context.equipment, jewel: "300805");
        SoundService.Instance.PlaySe(DoneSound);
        yield break;
    }
}
