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
    protected void Take(params IEnumerable<JsonObject> changed)
    {
        foreach (var raw in changed)
        {
            Card now = new(raw.dictionary);
            CacheDataService.Instance.Refresh(now);
            int at = context.cardAll?.FindIndex(other => other.cardSeqId == now.cardSeqId) ?? -1;
            if (at >= 0) context.cardAll[at] = now;
            if (now.cardSeqId == card.cardSeqId) context.selectCard = now;
        }
    }
}

/// <summary>The element that a hero strikes with and the seven defences, and what a change would make of them.</summary>
public class AllUnitElementValues : Component
{
    [Scene] AttributeIcon attackIcon, changeAttackIcon;
    /// <summary>The attack and the seven defences.</summary>
    [Scene] Text[] valueTexts, changeTexts;

    Card card;

    public void Setup(Card card)
    {
        this.card = card;
        ShowAttack(attackIcon, valueTexts[0], AllUnitComponet.CheckEquipmentsWeapon(card) ? AllUnitComponet.GetCardAttackAttribute(card) : new());
        bool hasArmour = AllUnitComponet.CheckEquipmentsOther(card);
        for (int i = 0; i < AllUnitComponet.ElementCount; i++) valueTexts[i + 1].Value = hasArmour ? $"{AllUnitComponet.Defence(card, i)}" : "0";
        foreach (var text in changeTexts) text.Value = "";
        changeAttackIcon.Object.Active = false;
    }

    /// <summary>With one thing in place of another. The attack is that of a new weapon alone.</summary>
    public void Preview(Elements before, Elements after, bool isWeapon)
    {
        for (int i = 0; i < AllUnitComponet.ElementCount; i++)
        {
            long now = AllUnitComponet.Defence(card, i);
            valueTexts[i + 1].Value = $"{now}";
            AllUnitComponet.SetChangeParamBaseText(changeTexts[i + 1], now, now - AllUnitComponet.Defence(before, i) + AllUnitComponet.Defence(after, i));
        }
        if (isWeapon) ShowAttack(changeAttackIcon, changeTexts[0], AllUnitComponet.GetAttackAttribute(after));
        else if (AllUnitComponet.GetCardAttackAttribute(card) is { num: > 0 } attack && AllUnitComponet.CheckEquipmentsWeapon(card))
        {
            int element = (int)attack.type - 1;
            AllUnitComponet.SetChangeParamBaseText(changeTexts[0], attack.num, attack.num - AllUnitComponet.Attack(before, element) + AllUnitComponet.Attack(after, element));
        }
    }

    static void ShowAttack(AttributeIcon icon, Text text, AllUnitComponet.AttributeData attack)
    {
        icon.Object.Active = attack.num > 0;
        if (attack.num > 0) icon.ChangeTexture(AllUnitComponet.GetAttributeIconName(attack.type));
        (text.Value, text.Color) = (attack.num > 0 ? $"{attack.num}" : "--", Color.White);
    }
}
