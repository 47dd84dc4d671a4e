using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    static ViewContext BattleView(QuickStart game) => new BattleView.Context(EnterQuest(game, 20030101));

    /// <summary>A blow of the second turn.</summary>
    static void BattleViewMoment(QuickStart game)
    {
        game.Until(() => BattleEngine.Valid && BattleEngine.Instance is { IsPlay: true, CommandManager.currentTurnIndex: 2 } engine
            && engine.UnitManager.Exists(unit => unit.currentMotion == "damage"), "the second turn");
        game.Host.Step(8);
    }

    /// <summary>A quest that stands before its first battle.</summary>
    internal static QuestShared EnterQuest(QuickStart game, long questId)
    {
        JsonObject? body = null;
        RpcService.Instance.Call(Tarnesk.Commands.Quest.MainEnter(questId, 0, false, 0, 0, 0, false), reply => body = reply);
        game.Until(() => body != null, "the quest");
        return new(body!.dictionary, false, 0, null!) { QuestId = $"{questId}", BackgroundName = "field", BgmName = "bgm_005" };
    }
}
