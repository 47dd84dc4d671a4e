using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

static partial class Samples
{
    static ViewContext Event17072701CountDownPopup()
    {
        UserService.Instance.status.eventEffectType = 3;
        return new Event17072701CountDownPopup.Context();
    }

    static ViewContext Event17111501CountDownPopup()
    {
        UserService.Instance.status.eventEffectTypeSp = 10;
        return new Event17111501CountDownPopup.Context();
    }

    // They go by themselves.
    static void EventCountDownPopupMoment(string screen, QuickStart game) => game.Rest(1);

    static readonly List<Event17072001Data.Card> heroes =
    [
        new(Raw("""{"card_id":10514002,"card_name":"牡丹","rarity":4,"job_id":105,"tribe":2,"display_order":1,"message":"牡丹と申します。","description":"花の嵐で敵を包む。","illustrator":"工房","voice_actor":"工房","crow_detail_message":"牡丹を里に迎えるか？"}""")),
        new(Raw("""{"card_id":10415001,"card_name":"結衣","rarity":5,"job_id":104,"tribe":1,"display_order":2,"message":"傷ついた方はいませんか。\nわたしが、そばにいます。","description":"仲間ひとりの体力を大きく回復する。","illustrator":"工房","voice_actor":"工房","crow_detail_message":"結衣を里に迎えるか？"}""")),
    ];
    static readonly Event17072001SelectView.ConfirmInfo chosen = new(Raw("""{"card_id":10415001,"card_name":"結衣","card_message":"わたしを選んでくださって、ありがとうございます。\nずっと、そばにいますね。","card_seq_id":0}"""));

    static ViewContext Event17072001SelectView() => new Event17072001SelectView.Context { cardList = heroes, displayOrder = 2 };
    static ViewContext Event17072001CheckPopup() => new Event17072001CheckPopup.Context { cardInfo = heroes[1] };
    static ViewContext Event17072001ConfirmPopup() => new Event17072001ConfirmPopup.Context { cardInfo = heroes[1], confirmInfo = chosen };
    static ViewContext Event17072001EffectView() => new Event17072001EffectView.Context { cardList = heroes, displayOrder = 2, confirmInfo = chosen };
    static void Event17072001EffectViewMoment(QuickStart game) => game.Rest(9);

    static readonly VoteCard candidate = new(Raw("""{"card_id":10415001,"card_name":"結衣","rarity":5,"voice_actor":"工房","vote_count":120}"""));
    static readonly VoteResult voted = new(new(Raw("""{"item_id":16010001,"icon_id":1019,"item_name":"金平糖","description":"星のかたちの甘い粒。英傑への贈りもの。","quantity":1,"prize_type":1}""")), false, true, () => { }, () => { });

    static ViewContext Event17072702ApplicationPopUp() => new Event17072702ApplicationPopUp.Context { eventCard = candidate };
    static ViewContext Event18040201ApplicationCheckPopup() => new Event18040201ApplicationCheckPopup.Context { eventCard = candidate };
    static ViewContext Event17072702CompletePopUp() => new Event17072702CompletePopUp.Context { result = voted };
    static ViewContext Event18040101ApplicationCompletePopup() => new Event18040101ApplicationCompletePopup.Context { result = voted };

    // At the first visit a page explains itself.
    static void CloseExplanation(QuickStart game)
    {
        game.Rest();
        foreach (var window in game.Host.World.FindAll<WebViewWindow>().ToArray()) window.OnCloseWebView();
        if (game.Top is Event17072702Poster poster) poster.RemoveSelf();
        game.Rest();
    }

    static void Event17051102MainPageViewMoment(QuickStart game) => CloseExplanation(game);
    static void Event17063001MainPageViewMoment(QuickStart game) => CloseExplanation(game);
    static void Event17071301MainPageViewMoment(QuickStart game) => CloseExplanation(game);
    static void Event17072702MainPageViewMoment(QuickStart game) => CloseExplanation(game);
    static void Event18040201MainPageViewMoment(QuickStart game) => CloseExplanation(game);
    static void Event17072701MainPageViewMoment(QuickStart game) => CloseExplanation(game);
    static void Event17113001MainPageViewMoment(QuickStart game) => CloseExplanation(game);
    static void Event180831991MainPageViewMoment(QuickStart game) => CloseExplanation(game);
    static void Event18022801MainPageViewMoment(QuickStart game) => CloseExplanation(game);
    static void EventAdventViewMoment(QuickStart game) => CloseExplanation(game);
    static ViewContext EventAdventShopView() => new EventAdventShopView.Context { eventId = "18032201", TabType = 7 };
    // The newest event without a page of its own, as long as there is one.
    static ViewContext EventPointsView(QuickStart game) => new EventPointsView.Context
    {
        eventId = game.Server.Change(me => me.World.Tables.Rows<Server.Festival>("events").LastOrDefault(festival => festival.View == nameof(EventPointsView))?.Id) ?? "17063001",
    };
    static void EventPointsViewMoment(QuickStart game) => CloseExplanation(game);
    static ViewContext EventPointsShopView() => new EventPointsShopView.Context { eventId = "17063001", categories = [2, 3], pointItem = 11050013 };
    static ViewContext EventPointsRankingView() => new EventPointsRankingView.Context { eventId = "17113001" };
    static ViewContext EventPointsPrizesView() => new EventPointsPrizesView.Context { eventId = "17071301" };
    static ViewContext EventAdventView() => new EventAdventView.Context { eventId = "18032201" };
}
