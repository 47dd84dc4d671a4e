using Tarnesk;

namespace Desktop;

/// <summary>Pieces of equipment side by side, for screens that compare them: <c>./play picture UnitPieces x.png</c>.</summary>
public class UnitPieces : ViewBase
{
    [Scene] AllUnitEquipmentsChangePanel changePanel = null!;
    [Scene] AllUnitEquipmentsDetailListPanel listPanel = null!;
    [Scene] AllUnitSkillCharDetailAbilityView skillPanel = null!;
    [Scene] AllUnitSkillCharDetailAttributeView elementPanel = null!;

    protected override void Started()
    {
        var card = CacheDataService.Instance.CardList.First(card => card.equipmentList is { Count: > 1 });
        var (one, other) = (card.equipmentList[0], card.equipmentList[1]);
        other.favoriteNum = 1;
        changePanel.SetupBefore(one);
        changePanel.SetupAfter(other);
        listPanel.SetupCardInfo(card);
        listPanel.SetupBeforeInfo(one);
        listPanel.SetupAfterInfo(other);
        skillPanel.Setup(card);
        elementPanel.Setup(card);
    }
}
