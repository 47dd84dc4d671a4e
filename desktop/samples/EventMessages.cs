using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

static partial class Samples
{
    static ViewContext EventMessage1View() => Message(10114002);
    static ViewContext EventMessage2View() => Message(10415001);
    static ViewContext EventMessage3View() => Message(10813001);
    static ViewContext EventMessage4View() => Message(10122002);
    static ViewContext EventMessage5View() => Message(10213001);
    static ViewContext EventMessage6View() => Message(10123001);
    static ViewContext EventMessage7View() => Message(10514002);
    static ViewContext EventMessage8View() => Message(10312002);
    static ViewContext EventMessage9View() => Message(10411001);
    static ViewContext EventMessage10View() => Message(10513001);
    static ViewContext EventMessage11View() => Message(10314001);
    static ViewContext EventMessage12View() => Message(10714001);

    static EventMessageBaseView.Context Message(long hero) => new()
    {
        messageInfo = new(new CardBookMessage(new()) { cardId = hero, cardName = "英傑", jobRank = 1, message = "一行目のことばです。\n二行目は、もうすこし長くなります。\n三行目で、終わりです。" }),
    };

    static ViewContext EventMessagePrizeView() => new EventMessagePrizeView.Context { prizeList = [Candy, Candy] };
    static ViewContext EventMessagePrizeViewOld() => new EventMessagePrizeViewOld.Context { prize = Candy };
    static EventPrize.Prize Candy => new(Json.Deserialize("""{"item_id":16010001,"icon_id":1018,"item_name":"金平糖","quantity":3,"description":"小さな星が、三つ。"}""").dictionary);

    static ViewContext EventQuestOpenPopUp() => new EventQuestOpenPopUp.Context { questName = "紅葉の大将", description = "このクエストは、開いてから三時間だけ挑めます。" };

    static ViewContext Event17031602TalkView(QuickStart game) => new Event17031602TalkView.Context
    {
        commands = Json.Deserialize(game.Server.Change(me => me.World.Stories.Read("60350001").All.ToJsonString())).collection,
    };
    static void Event17031602TalkViewMoment(QuickStart game) => game.Rest(4);

    static ViewContext Event17031602UnitJoinPopup() => new Event17031602UnitJoinPopup.Context { getCards = Json.Deserialize("""[{"card_id":10315001,"card_name":"鷹音","rarity":5,"tribe":1}]""").collection };

    static ViewContext? BoardPrizeView(string screen) => ViewContext.Of(screen, "prize", new PanelMissionPrize(Raw(
        """{"description":"クエストを三回クリアする","message":"やさしい盤をすべて埋めました！\\n「封のない手紙」のクエストが開いています。","prizes":{"icon_id":"1018","prize_category":5,"title":"金平糖","description":"小さな星が、三つ。","quantity":"3"}}""")));
    static ViewContext? Event17020801CompletePrizeReceivingView() => BoardPrizeView("Event17020801CompletePrizeReceivingView");
    static PanelMissionPrizeInfo BoardPrize => new(Raw("""{"icon_id":"1018","prize_category":5,"title":"金平糖","description":"クエストを三回クリアする","quantity":"3"}"""));
    static ViewContext PanelMissionPrizeReceivingView() => new PanelMissionPrizeReceivingView.Context { prize = BoardPrize };
    static ViewContext PanelMissionStoryReceivingView() => new PanelMissionStoryReceivingView.Context { prize = new(Raw("""{"description":"「雨宿りの茶屋」を\n読みに行きますか？"}""")) };
    static ViewContext LoginVoteCompleteBasePopup() => new LoginVoteCompleteBasePopup.Context
    {
        result = new(Raw("""{"popup_status":1,"title":"投票しました","prize_type":1,"item_id":16010001,"item_name":"金平糖","description":"柏餅に一票。\nありがとうございます。"}""")),
    };
    static ViewContext Event16111701AllCompleteView() => new Event16111701AllCompleteView.Context { prizeTitle = "すべての盤", prizeDescription = "四枚の盤がそろいました。", iconId = 16010001 };
    static ViewContext WelcomeAllCompleteView() => new WelcomeAllCompleteView.Context { prizeTitle = "すべての盤", prizeDescription = "四枚の盤がそろいました。", iconId = 16010001 };
    static ViewContext Event16072701PrizeView() => new Event16072701PrizeView.Context { prizeRank = 1, missionInfo = new(Raw("""{"prizes":[{"item_id":16010001,"icon_id":1018,"item_name":"金平糖","quantity":3}]}""")) };
}
