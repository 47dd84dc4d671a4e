using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The seven values that count in a battle: a hero's, with what another piece of equipment would change, or those of one piece.</summary>
public class AllUnitAbilityValues : Component
{
    static readonly (Func<Card, long> Card, Func<Equipments, long> Item, string Unit)[] values =
    [
        (card => card.maxHp, item => item.hp, ""), (card => card.attack, item => item.attack, ""), (card => card.defense, item => item.defense, ""), (card => card.evasion, item => item.evasion, "%"),
        (card => card.mattack, item => item.mattack, ""), (card => card.mdefense, item => item.mdefense, ""), (card => card.critical, item => item.critical, "%"),
    ];

    [Scene] Text[] valueTexts, changeTexts;

    Card card;

    public void Setup(Card card)
    {
        this.card = card;
        foreach (var (i, value) in values.Index()) (valueTexts[i].Value, changeTexts[i].Value) = ($"{value.Card(card)}{value.Unit}", "");
    }

    /// <summary>What the piece itself gives; "--" without one.</summary>
    public void Setup(Equipments item)
    {
        foreach (var (i, value) in values.Index()) (valueTexts[i].Value, changeTexts[i].Value) = (item == null ? "--" : $"{value.Item(item)}", "");
    }

    /// <summary>With one piece in place of another.</summary>
    public void Preview(Equipments before, Equipments after)
    {
        foreach (var (i, value) in values.Index())
        {
            long now = value.Card(card);
            AllUnitComponet.SetChangeParamBaseText(changeTexts[i], now, now - (before == null ? 0 : value.Item(before)) + value.Item(after));
        }
    }
}
