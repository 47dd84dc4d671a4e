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

public class FilterExpeditionView : ChoiceWindow<FilterExpeditionButton, FilterExpedition.eFilterType>
{
    public class Context : ViewContext
    {
        public Action<FilterExpedition.eFilterType> closeWindow;
        public FilterExpedition.eFilterType filterType;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Initialized(Enum.GetValues<FilterExpedition.eFilterType>(), context.filterType, () => context.closeWindow?.Invoke(Chosen));
        yield break;
    }
}

/// <summary>Without the levels of equipment.</summary>
public class FilterEquipmentsView : ChoiceWindow<FilterEquipmentsButton, FilterEquipment.eFilterType>
{
    public class Context : ViewContext
    {
        public Action<FilterEquipment.eFilterType> closeWindow;
        public FilterEquipment.eFilterType filterType;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Initialized(Enum.GetValues<FilterEquipment.eFilterType>().Where(type => type <= FilterEquipment.eFilterType.IsNotEquipped), context.filterType, () => context.closeWindow?.Invoke(Chosen));
        yield break;
    }
}

public class FilterItemView : ChoiceWindow<FilterItemButton, FilterItem.eFilterType>
{
    public enum eWindowType { TypeMaterial, TypeSupply, TypeFurniture, TypeBooster }

    public class Context : ViewContext
    {
        public Action<FilterItem.eFilterType> closeWindow;
        public eWindowType windowType;
        public FilterItem.eFilterType filterType;
    }

    static readonly Dictionary<eWindowType, int[]> types = new()
    {
        [eWindowType.TypeMaterial] = [0, 1, 2, 3, 4, 5, 6, 7],
        [eWindowType.TypeSupply] = [0, 8, 9, 10],
        [eWindowType.TypeFurniture] = [0, 11, 12, 13, 14],
        [eWindowType.TypeBooster] = [0, 15, 16],
    };

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Initialized(types[context.windowType].Select(type => (FilterItem.eFilterType)type), context.filterType, () => context.closeWindow?.Invoke(Chosen));
        yield break;
    }
}

public class SortExpeditionView : SortChoiceWindow<SortExpeditionButton, SortExpedition.eConditionType, SortExpedition.eOrderType>
{
    public class Context : ViewContext
    {
        public Action<SortExpedition.eConditionType, SortExpedition.eOrderType> closeWindow;
        public SortExpedition.eConditionType conditionType;
        public SortExpedition.eOrderType orderType;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Initialized([SortExpedition.eConditionType.TypeDifficulty], context.conditionType, context.orderType, context.closeWindow);
        yield break;
    }
}

public class SortEquipmentsView : SortChoiceWindow<SortEquipmentsButton, SortEquipments.eConditionType, SortEquipments.eOrderType>
{
    public class Context : ViewContext
    {
        public Action<SortEquipments.eConditionType, SortEquipments.eOrderType> closeWindow;
        public SortEquipments.eConditionType conditionType;
        public SortEquipments.eOrderType orderType;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Initialized(Enum.GetValues<SortEquipments.eConditionType>().SkipLast(1), context.conditionType, context.orderType, context.closeWindow);
        yield break;
    }
}

public class SortItemView : SortChoiceWindow<SortItemButton, SortItem.eConditionType, SortItem.eOrderType>
{
    public enum eWindowType { TypeNormal, TypeMaterial }

    public class Context : ViewContext
    {
        public Action<SortItem.eConditionType, SortItem.eOrderType> closeWindow;
        public eWindowType windowType;
        public SortItem.eConditionType conditionType;
        public SortItem.eOrderType orderType;
    }

    // Only materials have a price.
    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        SortItem.eConditionType[] types = context.windowType == eWindowType.TypeMaterial
            ? [SortItem.eConditionType.TypeGet, SortItem.eConditionType.TypePrice, SortItem.eConditionType.TypeQuantity] : [SortItem.eConditionType.TypeGet, SortItem.eConditionType.TypeQuantity];
        Initialized(types, context.conditionType, context.orderType, context.closeWindow);
        yield break;
    }
}

public class SortCardGachaView : SortChoiceWindow<SortCardButton, SortCard.eConditionType, SortCard.eOrderType>
{
    public class Context : ViewContext
    {
        public Action<SortCard.eConditionType, SortCard.eOrderType> closeWindow;
        public SortCard.eConditionType conditionType;
        public SortCard.eOrderType orderType;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Initialized([SortCard.eConditionType.TypeLevel, SortCard.eConditionType.TypeGet, SortCard.eConditionType.TypeSyllabary, SortCard.eConditionType.TypeJob],
            context.conditionType, context.orderType, context.closeWindow);
        yield break;
    }
}

public class SortCardView : SortChoiceWindow<SortCardButton, SortCard.eConditionType, SortCard.eOrderType>
{
    public enum eWindowType { TypeNormal, TypeCardQuest }

    public class Context : ViewContext
    {
        public Action<SortCard.eConditionType, SortCard.eOrderType> closeWindow;
        public SortCard.eConditionType conditionType;
        public SortCard.eOrderType orderType;
        public eWindowType windowType;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Initialized(Enum.GetValues<SortCard.eConditionType>(), context.conditionType, context.orderType, context.closeWindow);
        yield break;
    }
}

public class FilterCardView : ChoiceWindow<FilterCardButton, FilterCard.eFilterType>
{
    public enum eWindowType { TypeNormal, TypeFacility, TypeOniwaban, TypePavilion }

    public class Context : ViewContext
    {
        public Action<FilterCard.eFilterType> closeWindow;
        public eWindowType windowType;
        public FilterCard.eFilterType filterType;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Initialized(Enum.GetValues<FilterCard.eFilterType>(), context.filterType, () => context.closeWindow?.Invoke(Chosen));
        yield break;
    }
}
