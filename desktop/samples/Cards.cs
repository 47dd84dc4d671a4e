using Tarnesk;

namespace Desktop;

static partial class Samples
{
    static ViewContext SortFilterView() => new SortFilterView.CardContext { SelectedConditionType = SortCard.eConditionType.TypeId };
    static ViewContext FilterStrategyView() => new FilterStrategyView.Context { filterType = FilterStrategy.eFilterType.TypeJob };
}
