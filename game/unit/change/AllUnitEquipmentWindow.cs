using Tarnesk.Models;
using static Tarnesk.AllUnitComponet;

namespace Tarnesk;

/// <summary>What a hero wears, slot by slot, beside everything that fits there.</summary>
public class AllUnitEquipmentWindow : AllUnitWindow
{
    const string Sound = "_10660001";

    [Scene] Button changeButton;
    [Scene] AllUnitEquipmentSelect slectPanel;
    [Scene] AllUnitEquipmentsCharDetailPanel charDetailPanel;

    // What fits into each slot, as far as it has been looked at.
    readonly Dictionary<eEquimentsPartSlot, List<Equipments>> candidates = [];
    eEquimentsPartSlot part;
    Equipments selectEquipmentsInfo;

    Equipments Worn => card.equipmentList?.Find(item => item.partSlot == (long)part);

    protected override void Created()
    {
        changeButton.Clicked += OnClickChangeButton;
        slectPanel.eventPartChange += ChangePart;
        slectPanel.eventIconClick += OnClickCard;
        charDetailPanel.eventIconClick += ChangePart;
        charDetailPanel.eventRemoveButtonClick += () => Unequip(Worn);
    }

    protected override IEnumerator Setup()
    {
        candidates.Clear();
        part = (eEquimentsPartSlot)context.equipmentPartSlot;
        return ShowPart();
    }

    public void ChangePart(eEquimentsPartSlot slot)
    {
        if (slot == part) return;
        part = slot;
        Run(ShowPart(), nameof(ShowPart));
    }

    IEnumerator ShowPart()
    {
        var asked = part;
        if (!candidates.ContainsKey(asked))
            yield return Fetch(Commands.EquipmentBox.GetAvailableEquipmentsAtPartSlot(card.cardSeqId, (int)asked), body =>
            {
                var list = ModelHelper.GetList<Equipments>(body.collection);
                foreach (var (i, item) in list.Index()) item.index = i;
                candidates[asked] = list;
            }, candidates.Count == 0 ? "一覧の取得に失敗しました" : "300384");
        // The player may have gone on meanwhile.
        if (asked == part) Show();
    }

    void Show()
    {
        selectEquipmentsInfo = null;
        changeButton.Usable = false;
        charDetailPanel.Setup(card, part);
        slectPanel.Setup(candidates.GetValueOrDefault(part) ?? [], card, part);
    }

    // A tap on what the hero wears takes it off.
    void OnClickCard(Equipments item)
    {
        if (item.cardSeqId == card.cardSeqId)
        {
            Unequip(item);
            return;
        }
        selectEquipmentsInfo = item;
        changeButton.Usable = true;
        charDetailPanel.SetEquipments(item);
    }

    void Unequip(Equipments item)
    {
        if (item != null) Send(Commands.CardBox.Unequip(card.cardSeqId, item.equipmentSeqId, item.partSlot));
    }

    void OnClickChangeButton()
    {
        SoundService.Instance.PlaySe(Sound);
        if (selectEquipmentsInfo.card == null) Equip();
        else Run(AskWearer(selectEquipmentsInfo), nameof(AskWearer));
    }

    IEnumerator AskWearer(Equipments item) => Fetch(Commands.CardBox.GetCard(item.card.cardSeqId), body => ViewService.Instance.AddModalView(new AllUnitChangeEquipmentView.Context
    {
        cardInfo = card, equipmentsInfo = Worn, otherCardInfo = new(body.dictionary), otherEquipmentsInfo = item, closeWindow = Equip,
    }), "データの取得に失敗しました。");

    void Equip() => Send(Commands.CardBox.Equip(card.cardSeqId, selectEquipmentsInfo.equipmentSeqId, (long)part));

    void Send(RpcCommand command) => Run(Fetch(command, body =>
    {
        Patch(body.GetObject("change_cards").Objects());
        foreach (var item in ModelHelper.GetList<Equipments>(body.dictionary?.GetObject("change_equipments")?.collection))
            foreach (var list in candidates.Values)
            {
                int at = list.FindIndex(old => old.equipmentSeqId == item.equipmentSeqId);
                if (at < 0) continue;
                item.index = list[at].index;
                list[at] = item;
            }
        TipsHelper.Instance.OpenTip(TipsWord.ChangeE);
        Show();
    }, "300382"), nameof(Send));
}
