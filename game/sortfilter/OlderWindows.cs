namespace Tarnesk;

// Windows for a single list each. Screens use SortFilterButton, which has all choices in one place.

public class FilterExpeditionButton() : ChoiceButton<FilterExpeditionButton, FilterExpedition.eFilterType>(FilterExpedition.NameList);
public class FilterEquipmentsButton() : ChoiceButton<FilterEquipmentsButton, FilterEquipment.eFilterType>(FilterEquipment.NameList);
public class FilterItemButton() : ChoiceButton<FilterItemButton, FilterItem.eFilterType>(FilterItem.NameList);
public class FilterCardButton() : ChoiceButton<FilterCardButton, FilterCard.eFilterType>(FilterCard.NameList);
public class SortExpeditionButton() : ChoiceButton<SortExpeditionButton, SortExpedition.eConditionType>(SortExpedition.NameList);
public class SortEquipmentsButton() : ChoiceButton<SortEquipmentsButton, SortEquipments.eConditionType>(SortEquipments.NameList);
public class SortItemButton() : ChoiceButton<SortItemButton, SortItem.eConditionType>(SortItem.NameList);
public class SortCardButton() : ChoiceButton<SortCardButton, SortCard.eConditionType>(SortCard.NameList);

public class FilterExpeditionView : ChoiceWindow<FilterExpeditionView, FilterExpeditionButton, FilterExpedition.eFilterType>;
public class FilterCardView : ChoiceWindow<FilterCardView, FilterCardButton, FilterCard.eFilterType>;
public class SortExpeditionView : SortChoiceWindow<SortExpeditionView, SortExpeditionButton, SortExpedition.eConditionType, SortExpedition.eOrderType>;

/// <summary>Two choices have the same caption: the one that isn't taken is left out.</summary>
public class SortCardView : SortChoiceWindow<SortCardView, SortCardButton, SortCard.eConditionType, SortCard.eOrderType>
{
    protected override IEnumerable<SortCard.eConditionType> TypesFor(ViewContext context) =>
        base.TypesFor(context).Where(type => type != ((context as Context)?.conditionType == SortCard.eConditionType.TypeJob ? SortCard.eConditionType.TypeId : SortCard.eConditionType.TypeJob));
}

/// <summary>Without the levels of equipment.</summary>
public class FilterEquipmentsView : ChoiceWindow<FilterEquipmentsView, FilterEquipmentsButton, FilterEquipment.eFilterType>
{
    protected override IEnumerable<FilterEquipment.eFilterType> TypesFor(ViewContext context) => base.TypesFor(context).Where(type => type <= FilterEquipment.eFilterType.IsNotEquipped);
}

/// <summary>Without the order by jobs.</summary>
public class SortEquipmentsView : SortChoiceWindow<SortEquipmentsView, SortEquipmentsButton, SortEquipments.eConditionType, SortEquipments.eOrderType>
{
    protected override IEnumerable<SortEquipments.eConditionType> TypesFor(ViewContext context) => base.TypesFor(context).SkipLast(1);
}

public class SortCardGachaView : SortChoiceWindow<SortCardGachaView, SortCardButton, SortCard.eConditionType, SortCard.eOrderType>
{
    protected override IEnumerable<SortCard.eConditionType> TypesFor(ViewContext context) =>
        [SortCard.eConditionType.TypeLevel, SortCard.eConditionType.TypeGet, SortCard.eConditionType.TypeSyllabary, SortCard.eConditionType.TypeJob];
}

public class FilterItemView : ChoiceWindow<FilterItemView, FilterItemButton, FilterItem.eFilterType>
{
    public enum eWindowType { TypeMaterial, TypeSupply, TypeFurniture, TypeBooster }

    public new class Context : ChoiceContext<FilterItem.eFilterType> { public eWindowType windowType; }

    protected override IEnumerable<FilterItem.eFilterType> TypesFor(ViewContext context)
    {
        var (first, count) = (context as Context)?.windowType switch
        {
            eWindowType.TypeSupply => (FilterItem.eFilterType.TypeSumi, 3),
            eWindowType.TypeFurniture => (FilterItem.eFilterType.TypeSechi, 4),
            eWindowType.TypeBooster => (FilterItem.eFilterType.TypeToumyou, 2),
            _ => (FilterItem.eFilterType.TypeBaikyaku, 7),
        };
        return Enumerable.Range((int)first, count).Select(type => (FilterItem.eFilterType)type).Prepend(FilterItem.eFilterType.TypeNone);
    }
}

public class SortItemView : SortChoiceWindow<SortItemView, SortItemButton, SortItem.eConditionType, SortItem.eOrderType>
{
    public enum eWindowType { TypeNormal, TypeMaterial }

    public new class Context : SortChoiceContext<SortItem.eConditionType, SortItem.eOrderType> { public eWindowType windowType; }

    // Only materials have a price.
    protected override IEnumerable<SortItem.eConditionType> TypesFor(ViewContext context) => context is Context { windowType: eWindowType.TypeMaterial }
        ? [SortItem.eConditionType.TypeGet, SortItem.eConditionType.TypePrice, SortItem.eConditionType.TypeQuantity]
        : [SortItem.eConditionType.TypeGet, SortItem.eConditionType.TypeQuantity];
}
