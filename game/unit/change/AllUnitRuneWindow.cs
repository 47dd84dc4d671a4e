using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All runes that a hero carries, and what they do together. A tap on an effect lights the runes that make it.</summary>
public class AllUnitRuneWindow : AllUnitWindow
{
    [Scene] CardSlotIcon[] cardRunes;
    [Scene] AllunitRuneEquipmentsSet[] equipmentSets;
    [Scene] AllUnitRuneEffectsSet runeEffectPrefab;
    [Scene] PageManager scrollPager;
    [Scene] SceneObject emptyMessage;

    List<RuneEffects> effects = [];
    PagedCells<AllUnitRuneEffectsSet> rows;
    RuneEffects selected;

    IEnumerable<(CardSlotIcon Icon, Rune Rune)> Placed =>
        [.. cardRunes.Zip(card.runesList ?? []), .. equipmentSets.SelectMany(set => set.Placed)];

    protected override IEnumerator Setup()
    {
        if (rows == null)
        {
            rows = new(scrollPager, runeEffectPrefab, (row, i) => row.Setup(effects[i], effects[i] == selected));
            foreach (var row in rows.Cells) row.Clicked += () => OnClickEffects(row.effects);
        }
        foreach (var (i, icon) in cardRunes.Index()) icon.Setup(card.runesList?.ElementAtOrDefault(i));
        foreach (var (slot, set) in equipmentSets.Index()) set.Setup(card.equipmentList?.Find(item => item.partSlot == slot));
        // An effect belongs here when the hero carries its first rune; special ones always do.
        effects = [.. (card.runeEffctsList ?? []).Where(effect => AllUnitRuneEffectsSet.Runes(effect).FirstOrDefault() is > 0 and var id && Carries(id)), .. card.runeSpecialEffctsList ?? []];
        emptyMessage.Active = effects.Count == 0;
        selected = null;
        rows.Show(effects.Count);
        Light([]);
        yield break;
    }

    bool Carries(long id) => (card.runesList ?? []).Concat((card.equipmentList ?? []).SelectMany(item => item.runeList)).Any(rune => rune?.runeId == $"{id}");

    void OnClickEffects(RuneEffects effect)
    {
        if (effect == selected) return;
        selected = effect;
        rows.Refresh();
        Light(AllUnitRuneEffectsSet.Runes(effect));
    }

    // Each id lights one rune, the hero's own first.
    void Light(IEnumerable<long> ids)
    {
        var left = ids.Select(id => $"{id}").ToList();
        foreach (var (icon, rune) in Placed) icon.SetActiveSelectFrame(rune != null && left.Remove(rune.runeId));
    }
}

/// <summary>A piece of equipment with its runes.</summary>
public class AllunitRuneEquipmentsSet : Component
{
    [Scene] CardSlotIcon equipmentsIcon;
    [Scene] CardSlotIcon[] runeIcons;

    List<Rune> runes = [];

    public IEnumerable<(CardSlotIcon Icon, Rune Rune)> Placed => runeIcons.Zip(runes);

    /// <summary>Null for a slot that is empty.</summary>
    public void Setup(Equipments item)
    {
        runes = item?.runeList ?? [];
        equipmentsIcon.Setup(item);
        foreach (var (i, icon) in runeIcons.Index())
        {
            icon.Object.Active = item != null && i < Math.Max(item.slotCount, runes.Count);
            icon.Setup(runes.ElementAtOrDefault(i));
            icon.SetActiveSelectFrame(false);
        }
    }
}

/// <summary>What some runes do together.</summary>
public class AllUnitRuneEffectsSet : Component
{
    [Scene] Text nameText, effectText;
    [Scene] Button button;
    [Scene] SceneObject selectFrame, specialMark;

    public RuneEffects effects { get; private set; }
    public event Action Clicked;

    protected override void Created() => button.Clicked += () => Clicked?.Invoke();

    public void Setup(RuneEffects effects, bool isSelect)
    {
        this.effects = effects;
        nameText.Value = effects.handName;
        effectText.Value = effects.effectName;
        specialMark.Active = effects is RuneSpecialEffects;
        selectFrame.Active = isSelect;
    }

    /// <summary>The ids of the runes that make it.</summary>
    public static IEnumerable<long> Runes(RuneEffects effect) => new[]
    {
        effect.runeId1, effect.runeId2, effect.runeId3, effect.runeId4, effect.runeId5, effect.runeId6, effect.runeId7,
        effect.runeId8, effect.runeId9, effect.runeId10, effect.runeId11, effect.runeId12, effect.runeId13, effect.runeId14,
    }.Where(id => id != 0);
}
