using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    static readonly Func<string, JsonDictionary> Read = text => Json.Deserialize(text).dictionary;

    static ViewContext QuestResultView(QuickStart game) => new QuestResultView.Context { resultInfo = Finish(game) };
    static ViewContext QuestResultDeckView(QuickStart game) => new QuestResultDeckView.Context { questFinishInfo = new(Finish(game).dictionary) };

    // A quest whose battles are jumped over ends in the call that enters it, if it has been won before.
    static JsonObject Finish(QuickStart game)
    {
        game.Server.Change(me =>
        {
            me.Purse.Stones = Server.Purse.MaxStones;
            // Other samples may have left them tired, or in bed.
            me.Of<Server.Town>().Pavilion.Clear();
            foreach (var hero in me.Roster.Heroes) hero.Soul = 3;
            foreach (var quest in me.World.Quests.Values) me.Of<Server.Journey>().Quests[quest.Id] = new() { Times = 1, Targets = [1, 2] };
            return true;
        });
        JsonObject? body = null;
        RpcService.Instance.Call(Tarnesk.Commands.Quest.MainEnter(10010105, 0, false, 1, 2, 0, true), reply => body = reply);
        game.Until(() => body != null, "the quest");
        return body!;
    }

    static ViewContext QuestResultLevelUpView() => new QuestResultLevelUpView.Context { userlevelInfo = new(Read("""{"diff_user_level":1,"is_resource_limit":true}""")) };

    // The hero comes a little later than the window.
    static void QuestResultLevelUpViewMoment(QuickStart game)
    {
        game.Until(() => game.World.Find("hero")?.Get<UICharacter>()?.CheckLoad() == true, "the hero");
        game.Rest();
    }

    static ViewContext QuestResultLimitEventView() => new QuestResultLimitEventView.Context { userlevelInfo = new(Read("{}")) };

    static ViewContext QuestResultEventCheckOpenView() => new QuestResultEventCheckOpenView.Context
    {
        questPoint = new(Read("""{"event_id":"17113001","openable_title":"時限討伐を開放できます","openable_description":"集めた証で、強敵への道が開きました。\nイベントのページから挑みましょう。"}""")),
    };

    static ViewContext QuestResultGetEventPrizePopup() => new QuestResultGetEventPrizePopup.Context
    {
        EventPointPrize = new(Read("""
            {"prize_type":1,"item_id":16010001,"item_name":"金平糖","item_icon_id":1018,"quantity":3,"total_point":100,"now_quantity":130,"word":"祭りの花火","event_icon_id":11050002,"event_name":"星合いの名残",
             "next_prize":{"prize_type":3,"card_id":10514002,"card_name":"牡丹","rarity":4,"total_point":300,"quantity":1}}
            """)),
    };

    static ViewContext QuestResultDropCardView() => new QuestResultDropCardView.Context
    {
        dropCardInfo = new(Read("""{"card_id":10114002,"card_name":"朱里","job_rank":1,"drop_message":"見つけてくれてありがとう。\nこれからは、あたしの火で道を照らすね！"}""")),
    };
}
