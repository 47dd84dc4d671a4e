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

    static ViewContext BattleGiveupView(QuickStart game) => new BattleGiveupView.Context(Fight(game).Shared, () => { }, () => { });
    static ViewContext BattleContinueView() => new BattleContinueView.Context(200, () => { }, () => { }, () => { });
    static ViewContext BattleRecoveryVitalView() => new BattleRecoveryVitalView.Context(200, () => { }, () => { }, () => { });

    static ViewContext BattleSituationView(QuickStart game)
    {
        var engine = Fight(game);
        return new BattleSituationView.Context(Tarnesk.BattleSituationView.ToggleType.BattleSituation, 60, engine.Shared.SpecialSkills, _ => { }, () => { }, () => { });
    }

    static ViewContext BattleSituationConditionDetailView(QuickStart game)
    {
        var unit = Fight(game).UnitManager.GetAll()[0].model;
        unit.buffDetails = [new(new() { { "type", new("attack") }, { "period_count", new("3") }, { "icon_description", new("攻撃が上がっている") } })];
        unit.badStateDetails = [new(new() { { "type", new("poison") }, { "period_count", new("2") }, { "icon_description", new("毒が体をむしばむ") } })];
        return new BattleSituationConditionDetailView.Context { unit = unit };
    }

    // Screens over a battle need one below them.
    static BattleEngine Fight(QuickStart game)
    {
        if (game.Top is not Tarnesk.BattleView) game.Open("BattleView");
        game.Until(() => BattleEngine.Instance is { IsPlay: true, IsLoading: false }, "the first round");
        return BattleEngine.Instance;
    }
}
