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
        lapisLazuliInfo = new(new() { ["icon_id"] = JsonObject.Create(37010001), ["now_quantity"] = JsonObject.Create(85), ["add_quantity"] = JsonObject.Create(25) }),
    };

    static Tarnesk.Models.CardBoxAll Box => new Tarnesk.Models.CardBoxAll().SetCardAll(CacheDataService.Instance.CardListDeepCopy).SetCrowAll(CacheDataService.Instance.CrowListDeepCopy);

    static Tarnesk.Models.Card Madoka => CacheDataService.Instance.CardListDeepCopy[0];

    static ViewContext CardGiftSelectCardView() => new CardGiftSelectCardView.Context { selectCard = Madoka };
    static ViewContext CardGiftSelectGiftView() => new CardGiftSelectGiftView.Context { cardInfo = CacheDataService.Instance.CardListDeepCopy.Find(card => card.cardName == "朱里")! };
    static ViewContext CardGiftSelectQuantityView() => new CardGiftSelectQuantityView.Context
    {
        giftInfo = new(Json.Deserialize("""{"item_id":16010002,"icon_id":1019,"item_name":"花見団子","description":"英傑に贈ると信頼が大きく深まる団子","quantity":12}""").dictionary), isTrustFull = true,
    };

    static ViewContext CardGiftLevelUpView() => new CardGiftLevelUpView.Context { beforeCardInfo = Madoka, giftGive = Present };

    static ViewContext CardGiftEventLevelUpView() => new CardGiftEventLevelUpView.Context
    {
        beforeCardInfo = InEvent(3, 40), afterCardInfo = InEvent(4, 60),
        prize = new(Json.Deserialize("""{"event_trust_level":4,"icon_id":1018,"item_name":"金平糖","quantity":3,"description":"英傑に贈ると信頼が深まる甘い菓子"}""").dictionary),
    };

    static ViewContext CardGiftLotteryView() => new CardGiftLotteryView.Context
    {
        closeWindow = () => { }, messageInfo = new(Json.Deserialize("""{"card_id":10123001,"card_name":"圓","message":"いつもありがとう。これは、ほんの気持ちです。"}""").dictionary),
    };

    static ViewContext CardGiftValentineMaxView() => new CardGiftValentineMaxView.Context();

    static Tarnesk.Models.GiftGive Present => new(Json.Deserialize("""
        {"diff_trust_level":1,"voices":[{"description":"信頼3の声"},{"description":"信頼4の声"},{"description":"信頼5の声"},{"description":"信頼6の声"}],"card_quests":[{"quest_name":"朝の鍛錬"}]}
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

    static Tarnesk.Models.CardBookCard Entry => new(Json.Deserialize("""
        {
          "is_disp":true,"card_id":10123001,"card_name":"圓","rarity":3,"card_type":1,"display_order":1,"job_id":101,"tribe":1,"bg_type":1,"upper_level_flag":true,
          "message":"待っていました。\nあなたの声、とてもはっきり聞こえます。","description":"霧の里の門番。足音と鈴の音で、帰ってきたのが誰だかわかる。","illustrator":"工房","voice_actor":"工房",
          "voices":[{"trust_level":1,"description":"信頼1の声","is_released":true,"voice_name":"10030001"},{"trust_level":5,"description":"信頼5の声","voice_name":"10030005"}],
          "messages":[{"item_id":1018,"item_name":"春の便り"},{"item_id":1019,"item_name":"花見の\\n約束"},{"item_id":1020,"item_name":"夏の文"},{"item_id":1021,"item_name":"秋の鏡"}],
          "histories":[{"parent_tribe_id_1":"1","parent_card_name_1":"朱里","parent_tribe_id_2":"3","parent_card_name_2":"玄蔵","create_at":"2026-12-01 10:30:00","is_have":true}]
        }
        """).dictionary);

    static ViewContext CardCollectionDetailView() => new CardCollectionDetailView.Context { card = Entry, cards = [Entry] };
    static ViewContext CardCollectionDetailHistoryView() => new CardCollectionDetailHistoryView.Context { histories = Entry.historyList };
    static ViewContext CardCollectionDetailZoomView() => new CardCollectionDetailZoomView.Context { cardId = 10123001, expression = "joy" };
    static ViewContext MessageCollectionView() => new MessageCollectionView.Context { card = Entry };

    static ViewContext CharacterDetailView() => new CharacterDetailView.Context { card = Madoka, cardAll = Box.cards };
}
