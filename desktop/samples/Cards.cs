using Tarnesk;

namespace Desktop;

static partial class Samples
{
    static ViewContext SortFilterView() => new SortFilterView.CardContext { SelectedConditionType = SortCard.eConditionType.TypeId };
    static ViewContext FilterStrategyView() => new FilterStrategyView.Context { filterType = FilterStrategy.eFilterType.TypeJob };

    static ViewContext CardSaleBulkView() => new CardSaleBulkView.Context { cardBoxAll = Box };
    static ViewContext CardSaleCheckView() => new CardSaleCheckView.Context { saleCard = Box.cards[3] };
    static ViewContext CardSaleCheckBulkView() => new CardSaleCheckBulkView.Context { saleCardList = [.. Box.cards.Skip(3).Take(6)] };
    static ViewContext LapisLazuliGetView() => new LapisLazuliGetView.Context
    {
        lapisLazuliInfo = new(new() { ["icon_id"] = JsonObject.Create(60030001), ["now_quantity"] = JsonObject.Create(85), ["add_quantity"] = JsonObject.Create(25) }),
    };

    static Tarnesk.Models.CardBoxAll Box => new Tarnesk.Models.CardBoxAll().SetCardAll(CacheDataService.Instance.CardListDeepCopy).SetCrowAll(CacheDataService.Instance.CrowListDeepCopy);
}
