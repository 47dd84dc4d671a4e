using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One of the windows in which a hero's things are changed. All of them share the context, so each finds what the others have done.</summary>
public abstract class AllUnitWindow : Component
{
    [Scene] SmallCardlIcon cardIcon;
    [Scene] Text nameText, levelText;

    protected AllUnitChangeView.Context context { get; private set; }
    protected Card card => context.selectCard;

    public IEnumerator Initialized(AllUnitChangeView.Context context)
    {
        this.context = context;
        cardIcon.Setup(card, false);
        nameText.Value = card.cardName;
        levelText.Value = $"Lv.{card.level}";
        return ShowWhenReady();
    }

    // Nobody sees what the window held before.
    IEnumerator ShowWhenReady()
    {
        var group = Object.Get<Group>() ?? Object.Add<Group>();
        (group.Alpha, group.TakesInput) = (0, false);
        yield return Setup();
        (group.Alpha, group.TakesInput) = (1, true);
    }

    /// <summary>Runs to its end before the window is seen.</summary>
    protected abstract IEnumerator Setup();

    /// <summary>Heroes as the server has changed them take the place of the old ones: here, in the opener's list and in the cache.</summary>
    protected void Take(Card now)
    {
        CacheDataService.Instance.Refresh(now);
        int at = context.cardAll?.FindIndex(other => other.cardSeqId == now.cardSeqId) ?? -1;
        if (at >= 0) context.cardAll[at] = now;
        if (now.cardSeqId == card.cardSeqId) context.selectCard = now;
    }

    /// <summary>The same with records that may leave out what has not changed.</summary>
    protected void Patch(IEnumerable<JsonDictionary> changed)
    {
        foreach (var raw in changed)
        {
            long id = raw.GetValue("card_seq_id", 0);
            var known = card.cardSeqId == id ? card : CacheDataService.Instance.CardList.Find(other => other.cardSeqId == id);
            var now = known?.Clone() ?? new(raw);
            now.UpdateOnly(raw);
            Take(now);
        }
    }
}

/// <summary>The element that a hero strikes with and the seven defences, and what a change would make of them.</summary>
public class AllUnitElementValues : Component
{
    [Scene] AttributeIcon attackIcon, changeAttackIcon;
    /// <summary>The attack and the seven defences.</summary>
    [Scene] Text[] valueTexts, changeTexts;
    /// <summary>Between an old value and a new one.</summary>
    [Scene] SceneObject exchangeMarks;

    Card card;

    public void Setup(Card card)
    {
        this.card = card;
        Clear();
        ShowAttack(attackIcon, valueTexts[0], AllUnitComponet.CheckEquipmentsWeapon(card) ? AllUnitComponet.GetCardAttackAttribute(card) : new());
        bool hasArmour = AllUnitComponet.CheckEquipmentsOther(card);
        for (int i = 0; i < AllUnitComponet.ElementCount; i++) valueTexts[i + 1].Value = hasArmour ? $"{AllUnitComponet.Defence(card, i)}" : "0";
    }

    /// <summary>What the piece itself gives; "--" without one.</summary>
    public void Setup(Equipments item)
    {
        Clear();
        ShowAttack(attackIcon, valueTexts[0], AllUnitComponet.GetEquipmentsAttackAttribute(item));
        for (int i = 0; i < AllUnitComponet.ElementCount; i++) valueTexts[i + 1].Value = item == null ? "--" : $"{AllUnitComponet.Defence(item, i)}";
    }

    void Clear()
    {
        foreach (var text in changeTexts) text.Value = "";
        changeAttackIcon.Object.Active = exchangeMarks.Active = false;
    }

    /// <summary>With one piece of equipment in place of another: the new defences, and the element of the new piece alone.</summary>
    public void Preview(Equipments before, Equipments after)
    {
        for (int i = 0; i < AllUnitComponet.ElementCount; i++) AllUnitComponet.SetChangeParamText(changeTexts[i + 1], Now(i), Exchanged(i, before, after));
        ShowAttack(changeAttackIcon, changeTexts[0], AllUnitComponet.GetEquipmentsAttackAttribute(after));
        exchangeMarks.Active = true;
    }

    /// <summary>With one passive skill in place of another: each new value, and beside it the difference.</summary>
    public void Preview(Skill before, Skill after)
    {
        for (int i = 0; i < AllUnitComponet.ElementCount; i++) Show(i + 1, Now(i), Exchanged(i, before?.passive, after.passive));
        if (!AllUnitComponet.CheckEquipmentsWeapon(card) || AllUnitComponet.GetCardAttackAttribute(card) is not { num: > 0 } attack) return;
        int element = (int)attack.type - 1;
        Show(0, attack.num, attack.num - AllUnitComponet.Attack(before?.passive, element) + AllUnitComponet.Attack(after.passive, element));
    }

    long Now(int element) => AllUnitComponet.Defence(card, element);
    long Exchanged(int element, Elements before, Elements after) => Now(element) - AllUnitComponet.Defence(before, element) + AllUnitComponet.Defence(after, element);

    void Show(int row, long before, long after)
    {
        AllUnitComponet.SetParamText(valueTexts[row], before, after);
        AllUnitComponet.SetChangeParamBaseText(changeTexts[row], before, after);
    }

    static void ShowAttack(AttributeIcon icon, Text text, AllUnitComponet.AttributeData attack)
    {
        icon.Object.Active = attack.num > 0;
        if (attack.num > 0) icon.ChangeTexture(AllUnitComponet.GetAttributeIconName(attack.type));
        (text.Value, text.Color) = (attack.num > 0 ? $"{attack.num}" : "--", Color.White);
    }
}
