namespace Tests;

[Collection("game")]
public sealed class RoundTests
{
    [Theory]
    [InlineData(1 / 60.0), InlineData(1 / 30.0), InlineData(0.11)]
    public void LivesSoulsAndGaugeAreThoseOfTheServerAfterEveryRound(double frame)
    {
        using var arena = new Arena(10010303);
        arena.Open();
        int rounds = 0;
        var engine = Arena.Engine;
        var game = arena.Game;
        while (game.Shown == "BattleView" && Arena.Engine == engine && rounds < 12)
        {
            game.Until(() => !engine.IsLoading, "a round");
            for (int frames = 0; !engine.IsLoading; frames++)
            {
                Assert.True(frames * frame < 60, $"round {rounds + 1} does not end");
                game.Host.World.Step(frame);
            }
            rounds++;
            var (fighters, vitality) = arena.Server(battle => (battle.Units.Select(unit => (unit.Life, unit.Soul)).ToArray(), battle.Vitality));
            Assert.Equal(fighters, Arena.Units.Select(unit => ((int)Math.Max(0, unit.nowLife), (int)unit.nowSoul)));
            Assert.Equal(vitality, engine.Vitality);
            game.Until(() => !engine.IsLoading || arena.Server(battle => battle.Won) != null, "the next round");
            if (arena.Server(battle => battle.Won) != null) break;
        }
        Assert.True(rounds > 1);
    }

    /// <summary>The quest tells of no units, the round of no turns, and nobody of special skills.</summary>
    [Fact]
    public void ABattleIsPlayedToItsEndHoweverLittleIsTold()
    {
        using var arena = new Arena(10010303);
        var (game, bodies) = (arena.Game, arena.Game.Server.Trouble.Bodies);
        const string Heroes = """{"card_id":10114002,"side":"right","states":{"1":"poison"} },{"card_id":10315001,"side":"right","slot":7}""", Enemy = """{"card_id":"20110001","side":"left","slot":"1"}""";
        arena.Shared.Raw = [];
        bodies["Quest.battle"] = "{}";
        bodies["Quest.start_round"] = $$"""{"units":[{{Heroes}},{{Enemy}},{{Enemy.Replace("\"1\"", "2")}}],"special_skills":[]}""";
        bodies["Quest.end_round"] = """{"win":null}""";
        arena.Open();
        Assert.Equal(4, Arena.Units.Length);
        // Whoever is in no later round has left, with the panel.
        bool IsPanelShown() => Arena.Engine.BattleUI.GetPanel(new(new() { { "side", new("left") }, { "slot", new(2) } })).Object.Find("gauge")!.ActiveInTree;
        Assert.True(IsPanelShown() && Arena.Hero().visible);
        bodies["Quest.start_round"] = $$"""{"units":[{{Heroes}},{{Enemy}}],"turns":[],"round":2}""";
        game.Until(() => Arena.Units.Length == 3 && !IsPanelShown(), "the next round");
        game.Until(() => Arena.Engine.BattleUI.EnableBattleSituationButton, "the panels");
        bodies["Quest.end_round"] = """{"win":false}""";
        game.Until(() => game.Shown == "BattleContinueView", "the end");
    }

    [Fact]
    public void AnEmptyReportLeavesNobodyInTheBattle()
    {
        using var arena = new Arena(10010303);
        arena.Open();
        using var server = new CannedServer(_ => """{"status_code":200,"body":null}""");
        arena.Game.Until(() => !Arena.Engine.IsLoading, "a round");
        ConfigService.Instance.General.EncryptionNetwork = false;
        RpcService.Instance.UpdateUri(server.Address);
        arena.Game.Until(() => arena.Game.Shown == "ErrorPopupView", "a message");
    }
}
