using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Where a hero's values come from.</summary>
public class AllUnitInfoDetailPanel : Component
{
    [Scene] AllUnitInfoDetailAbilityView charAbility;
    [Scene] AllUnitInfoDetailAttributeView charAttribute;

    public void Setup(Card card)
    {
        charAbility.Setup(card);
        charAttribute.Setup(card);
    }

    public static IEnumerable<RuneEffects> Runes(Card card) => [.. card.runeEffctsList ?? [], .. card.runeSpecialEffctsList ?? []];
}

/// <summary>The hero's own values with what runes add, which stands beside them.</summary>
public class AllUnitInfoDetailAbilityView : Component
{
    static readonly (Func<Base, long> Base, Func<RuneEffects, long> Rune)[] rows =
    [
        (own => own.maxHp, rune => rune.maxHp), (own => own.str, rune => rune.str), (own => own.inte, rune => rune.inte), (own => own.vit, rune => rune.vit),
        (own => own.pie, rune => rune.pie), (own => own.agi, rune => rune.agi), (own => own.luk, rune => rune.luk),
    ];

    [Scene] Text[] baseTexts, runeTexts;

    public void Setup(Card card)
    {
        foreach (var (i, row) in rows.Index())
        {
            long added = AllUnitInfoDetailPanel.Runes(card).Sum(row.Rune);
            baseTexts[i].Value = $"{(card.baseParameter == null ? 0 : row.Base(card.baseParameter)) + added}";
            AllUnitComponet.SetTextNumOrBlank(runeTexts[i], added);
        }
    }
}

/// <summary>What things worn, passive skills and runes add to the attack, in the element that the hero strikes with, and to each defence.</summary>
public class AllUnitInfoDetailAttributeView : Component
{
    [Scene] AttributeIcon attackIcon;
    /// <summary>The attack and the seven defences.</summary>
    [Scene] Text[] equipmentsTexts, supportTexts, runeTexts;

    public void Setup(Card card)
    {
        var element = AllUnitComponet.GetCardAttackAttribute(card).type;
        bool isArmed = AllUnitComponet.CheckEquipmentsWeapon(card);
        attackIcon.Object.Active = isArmed && element != AllUnitComponet.eAttributeType.TypeNone;
        if (attackIcon.Object.Active) attackIcon.ChangeTexture(AllUnitComponet.GetAttributeIconName(element));
        Show(equipmentsTexts, card.equipmentList ?? [], isArmed, AllUnitComponet.CheckEquipmentsOther(card));
        Show(supportTexts, (card.skillList ?? []).Where(skill => skill is { equipStatus: 1, passive: not null }).Select(skill => skill.passive));
        Show(runeTexts, AllUnitInfoDetailPanel.Runes(card));

        void Show(Text[] texts, IEnumerable<Elements> things, bool hasAttack = true, bool hasDefence = true)
        {
            var all = things.ToList();
            AllUnitComponet.SetTextNumOrBlank(texts[0], hasAttack && element != 0 ? all.Sum(thing => AllUnitComponet.Attack(thing, (int)element - 1)) : 0);
            for (int i = 0; i < AllUnitComponet.ElementCount; i++) AllUnitComponet.SetTextNumOrBlank(texts[i + 1], hasDefence ? all.Sum(thing => AllUnitComponet.Defence(thing, i)) : 0);
        }
    }
}
