using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All that one piece of equipment gives: values, elements, runes and its story.</summary>
public class AllUnitEquipmentsDetailPanel : Component
{
    [Scene] CardSlotIcon equipmentsIcon;
    [Scene] CardSlotIcon[] runeIcons;
    [Scene] AllUnitAbilityValues abilityValues;
    [Scene] AllUnitElementValues elementValues;
    [Scene] Text descriptionText;

    public void Setup(Equipments equipments)
    {
        equipmentsIcon.Setup(equipments);
        abilityValues.Setup(equipments);
        elementValues.Setup(equipments);
        descriptionText.Value = equipments?.description ?? "";
        foreach (var (i, icon) in runeIcons.Index()) icon.Setup(equipments?.runeList.ElementAtOrDefault(i));
    }

    /// <summary>An empty slot.</summary>
    public void SetNotEquipment() => Setup(null);
}

/// <summary>What a hero wears beside what it could be.</summary>
public class AllUnitEquipmentsDetailListPanel : Component
{
    [Scene] Text nameText, levelText;
    [Scene] AllUnitEquipmentsDetailPanel beforePanel, afterPanel;

    public void SetupCardInfo(Card cardInfo) => (nameText.Value, levelText.Value) = (cardInfo.cardName, $"{cardInfo.level}");
    public void SetupBeforeInfo(Equipments equipmentsInfo) => beforePanel.Setup(equipmentsInfo);
    public void SetupAfterInfo(Equipments equipmentsInfo) => afterPanel.Setup(equipmentsInfo);
    public void NoSetBefore() => beforePanel.SetNotEquipment();
    public void NoSetAfter() => afterPanel.SetNotEquipment();
}

/// <summary>The same in short: the names of both pieces, who can bear them and whose favourites they are.</summary>
public class AllUnitEquipmentsChangePanel : Component
{
    const string NothingWorn = "300045", NothingChosen = "300379";

    [Scene] Text beforeNameText, afterNameText;
    [Scene] CardSlotIcon beforeEquipmentsIcon, afterEquipmentsIcon;
    [Scene] JobIcon beforeJobIcon, afterJobIcon;
    [Scene] AllUnitFavoriteNumIcon beforeFavoriteIcon, afterFavoriteIcon;

    protected override void Created()
    {
        NoSetBefore();
        NoSetAfter();
    }

    public void SetupBefore(Equipments equipments) => Show(equipments, beforeNameText, beforeEquipmentsIcon, beforeJobIcon, beforeFavoriteIcon, NothingWorn);
    public void SetupAfter(Equipments equipments) => Show(equipments, afterNameText, afterEquipmentsIcon, afterJobIcon, afterFavoriteIcon, NothingChosen);
    public void NoSetBefore() => SetupBefore(null);
    public void NoSetAfter() => SetupAfter(null);

    static void Show(Equipments item, Text name, CardSlotIcon icon, JobIcon job, AllUnitFavoriteNumIcon favorite, string nothing)
    {
        name.Value = item?.equipmentName ?? StrHelper.ConvertStr(nothing);
        icon.Setup(item);
        job.Object.Active = item is { job_id: not 0 };
        job.ChangeTexture(item?.job_id ?? 0);
        favorite.Object.Active = item is { favoriteNum: not 0 };
        favorite.ChangeTexture(item?.favoriteNum ?? 0);
    }
}

/// <summary>Marks a hero's favourite piece.</summary>
public class AllUnitFavoriteNumIcon : SwitchableImage;

/// <summary>A hero's battle values and own strength, without any change.</summary>
public class AllUnitSkillCharDetailAbilityView : Component
{
    [Scene] AllUnitAbilityValues abilityValues;
    [Scene] Text[] baseTexts;

    public void Setup(Card card)
    {
        abilityValues.Setup(card);
        long[] own = [card.str, card.vit, card.agi, card.inte, card.pie, card.luk];
        foreach (var (i, value) in own.Index()) baseTexts[i].Value = $"{value}";
    }

    public void SetActive(bool active) => Object.Active = active;
}

/// <summary>A hero's elements, and what another passive skill would make of them.</summary>
public class AllUnitSkillCharDetailAttributeView : Component
{
    [Scene] AllUnitElementValues elementValues;

    Card cardInfo;

    public void Setup(Card card)
    {
        cardInfo = card;
        NoSlectSkill();
    }

    public void NoSlectSkill() => elementValues.Setup(cardInfo);
    public void SetPassiveSkill(Skill beforeSkill, Skill afterSkill) => elementValues.Preview(beforeSkill, afterSkill);
    public void SetActive(bool active) => Object.Active = active;
}
