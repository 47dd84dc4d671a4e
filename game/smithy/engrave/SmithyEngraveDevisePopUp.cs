using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Which piece of equipment gets a rune.</summary>
public class SmithyEngraveDevisePopUp : ViewBase
{
    /// <summary>Where the player was: the tabs of part and calling, the page, and the piece, 0 for the first one.</summary>
    public class Context : ViewContext
    {
        public int selectEquipmentIndex, selectJobIndex, pagerNum = 1;
        public long selectEquipmentSeqId;
    }

    [Scene] SmithyEngraveListField listField;
    [Scene] SceneObject operationField;
    [Scene] SmithyEngraveEquipmentField equipmentField;
    [Scene] SmithyEngraveUnitField unitField;
    [Scene] Button runeSelectButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        yield return BackGroundService.Instance.ShowPlace("forge");
        HeaderService.Instance.OnHeaderCloseEvent += () => ViewService.Instance.ChangeView(new SmithyView.Context());
        runeSelectButton.Clicked += OnClickRuneSelectButton;
        listField.onSelect += OnEquipmentEvent;
        OnEquipmentEvent(null);
        yield return listField.Setup(context.selectEquipmentIndex, context.selectJobIndex, context.selectEquipmentSeqId, context.pagerNum);
    }

    void OnEquipmentEvent(EquipmentForRune equipment)
    {
        operationField.Active = equipment != null;
        if (equipment == null) return;
        equipmentField.Setup(equipment);
        unitField.Setup(equipment);
        runeSelectButton.Rest(unless: equipment.IsCanSetRune(), "印を刻む場所が、もうありません");
    }

    void OnClickRuneSelectButton()
    {
        ViewService.Instance.ChangeView(new SmithyEngraveRuneSelectPopUp.Context
        {
            equipment = listField.Selected,
            back = new() { selectEquipmentIndex = listField.Part, selectJobIndex = listField.Job, pagerNum = listField.Page, selectEquipmentSeqId = listField.Selected.equipmentSeqId },
        });
        TutorialService.Instance.OnCheckPoint();
    }
}
