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

    static Tarnesk.Models.Card Madoka => CacheDataService.Instance.CardListDeepCopy[0];

    static ViewContext CardGiftSelectCardView() => new CardGiftSelectCardView.Context { selectCard = Madoka };
    static ViewContext CardGiftSelectGiftView() => new CardGiftSelectGiftView.Context { cardInfo = Madoka };
    static ViewContext CardGiftSelectQuantityView() => new CardGiftSelectQuantityView.Context
    {
        giftInfo = new(Json.Deserialize("""{"item_id":16010002,"icon_id":1019,"item_name":"花見団子","description":"英傑に贈ると絆が大きく深まる団子","quantity":12}""").dictionary),
    };

    static ViewContext CardGiftLevelUpView() => new CardGiftLevelUpView.Context { beforeCardInfo = Madoka, giftGive = Present };

    static ViewContext CardGiftEventLevelUpView() => new CardGiftEventLevelUpView.Context
    {
        beforeCardInfo = InEvent(3, 40), afterCardInfo = InEvent(4, 60),
        prize = new(Json.Deserialize("""{"event_trust_level":4,"icon_id":1018,"item_name":"金平糖","quantity":3,"description":"英傑に贈ると絆が深まる甘い菓子"}""").dictionary),
    };

    static ViewContext CardGiftLotteryView() => new CardGiftLotteryView.Context
    {
        closeWindow = () => { }, messageInfo = new(Json.Deserialize("""{"card_id":10123001,"card_name":"圓","message":"いつもありがとう。これは、ほんの気持ちです。"}""").dictionary),
    };

    static ViewContext CardGiftValentineMaxView() => new CardGiftValentineMaxView.Context();

    static Tarnesk.Models.GiftGive Present => new(Json.Deserialize("""
        {"diff_trust_level":1,"voices":[{"description":"絆 3 の声"},{"description":"絆 4 の声"}],"card_quests":[{"quest_name":"朝の鍛錬"}]}
        """).dictionary) { card = Madoka };

    static Tarnesk.Models.Card InEvent(long level, long exp)
    {
        var card = Madoka;
        (card.eventTrustLevel, card.eventTrustExp, card.endEventTrustExp) = (level, exp, 100);
        return card;
    }

    static ViewContext CardLoveDetailView() => new CardLoveDetailView.Context { card = Madoka, partnerId = 10514002 };

    static ViewContext OpenLovePopUp() => new OpenLovePopUp.Context
    {
        love = new(Json.Deserialize("""{"card_love":52}""").dictionary) { card1 = Madoka, card2 = Box.cards.Last() },
    };
}
