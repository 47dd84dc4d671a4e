using Server;
using Tarnesk.Battle;
using Tarnesk.Models;

namespace Tests;

/// <summary>Whole battles, played with the buttons that a player has.</summary>
[Collection("game")]
public sealed class BattleTests
{
    static BattleEngine Engine => Arena.Engine;

    static void UntilPlayed(Arena arena, Func<bool> condition, string what) => arena.Game.Until(() => condition() || arena.Game.Shown == "ErrorPopupView", what);

    [Fact]
    public void TwoBattlesAreWonWithASpecialSkill()
    {
        using var arena = new Arena(10010104);
        arena.Open();
        var (game, first) = (arena.Game, Engine);
        game.Tap("fastforwardButton");
        Assert.Equal(2, game.Host.World.Clock.Scale);

        UntilPlayed(arena, () => first.Vitality >= 50, "enough for a special skill");
        game.Tap("skillButton");
        UntilPlayed(arena, () => game.Shown == "BattleSituationView", "the special skills");
        int vitality = first.Vitality;
        var card = game.Play.Top!.Object.GetAllBelow<SpecialSkillCardIcon>().First(card => card.Object.Find("button")!.Get<Button>()!.Usable);
        game.Host.Click(card.Object.Find("button")!);
        UntilPlayed(arena, () => first.Vitality < vitality, "the skill");
        // What played on beside it has added something.
        Assert.InRange(first.Vitality, vitality - 50, vitality - 42);
        Assert.Equal((1, true), (arena.Server(battle => battle.SkillsUsed), first.IsSpecialSkillUsed));

        UntilPlayed(arena, () => BattleEngine.Valid && Engine != first && Engine.IsPlay, "the second battle");
        Assert.Equal((2, true), (game.Host.World.Clock.Scale, arena.Server(battle => battle.Round == 1)));
        Assert.Equal(first.Vitality, Engine.Vitality);
        UntilPlayed(arena, () => game.Shown == "Talk3View", "the rest of the story");
        Assert.Equal(1, game.Host.World.Clock.Scale);
    }

    [Fact]
    public void ASkillThatTheServerRefusesLeavesTheBattleGoingOn()
    {
        using var arena = new Arena(10010104);
        var game = arena.Game;
        arena.Server(_ => true);
        arena.Shared.Viality = game.Server.Change(me => me.Of<Journey>().Now!.Battle!.Vitality = Server.Battle.Full);
        arena.Open();
        game.Tap("skillButton");
        game.Until(() => game.Shown == "BattleSituationView", "the special skills");
        var card = game.Play.Top!.Object.GetAllBelow<SpecialSkillCardIcon>().First(card => card.Object.Find("button")!.Get<Button>()!.Usable);
        int turn = Engine.CommandManager.currentTurnIndex;
        // All that there is to pay with is spent on another device.
        foreach (var hero in arena.Server(battle => battle.Units.Where(unit => !unit.IsLeft).Take(2).ToArray())) arena.Server(battle => battle.UseSkill(hero.Slot, 0));
        game.Host.Click(card.Object.Find("button")!);
        game.Until(() => game.Shown == "BattleView" && Engine.CommandManager.currentTurnIndex > turn, "the next turn");
        Assert.Equal((false, true), (Engine.IsSpecialSkillUsed, Engine.BattleUI.EnableSkillButton));
    }

    /// <summary>A battle in which one blow fells each hero.</summary>
    static Arena Hopeless()
    {
        var arena = new Arena(20010103);
        arena.Game.Server.Change(me =>
        {
            foreach (var hero in me.Of<Journey>().Now!.Battle!.Start.Where(one => !one.IsLeft)) hero.Life = 1;
            return true;
        });
        return arena;
    }

    [Fact]
    public void AfterADefeatThePlayerCanGoOnOrGiveUp()
    {
        using var arena = Hopeless();
        var game = arena.Game;
        // Of each call an answer is lost.
        foreach (var (call, fault) in new[] { ("battle", Fault.Dead), ("start_round", Fault.Cut), ("end_round", Fault.Damaged), ("retry", Fault.Cut), ("give_up", Fault.Damaged) })
            game.Server.Trouble.Next("_c=Quest." + call, fault);
        // What has to be done needs no words.
        foreach (var call in new[] { "retry", "give_up" }) game.Server.Trouble.Bodies["Quest." + call] = "null";
        arena.Open();
        UntilPlayed(arena, () => game.Shown == "BattleContinueView", "the offer to go on");
        long magic = UserService.Instance.resource.magic;
        Assert.True(Arena.Units.All(unit => unit.isLeft || unit is { currentMotion: "death", visible: true }));
        // Who wanted to retreat while the defeat was shown isn't asked in the next round.
        Engine.CommandManager.Pause(() => Assert.Fail("the retreat comes late"));
        // Whoever has been to the shop is asked again.
        game.Tap("buyButton");
        Assert.Equal("MagicView", game.Shown);
        game.Tap("closeButton", 1);
        Assert.Equal("BattleContinueView", game.Shown);
        game.Play.Tap("decideButton");
        // Who can't wait for the next round is asked as soon as it is there.
        UntilPlayed(arena, () => Engine.BattleUI.EnableGiveupButton, "the buttons");
        game.Host.Click("giveupButton");
        UntilPlayed(arena, () => game.Shown == "BattleGiveupView", "another try");
        Assert.Equal(magic - 200, UserService.Instance.resource.magic);
        Assert.True(Arena.Units.All(unit => unit.isLeft || unit is { visible: true } && unit.nowLife == unit.maxLife));
        game.Tap("cancelButton");
        UntilPlayed(arena, () => Engine.CommandManager.currentTurnIndex > 1, "the first turns");

        // A change of mind lets the battle go on.
        game.Tap("giveupButton");
        UntilPlayed(arena, () => game.Shown == "BattleGiveupView", "the question");
        int turn = Engine.CommandManager.currentTurnIndex;
        game.Tap("cancelButton");
        UntilPlayed(arena, () => Engine.CommandManager.currentTurnIndex != turn, "the next turn");

        game.Tap("giveupButton");
        UntilPlayed(arena, () => game.Shown == "BattleGiveupView", "the question");
        game.Tap("decideButton");
        UntilPlayed(arena, () => game.Shown == "QuestView", "the map");
        Assert.True(game.Server.Change(me => me.Of<Journey>().Now == null) && game.Server.Trouble.IsOver);
    }

    [Fact]
    public void WhoHasGoneOnInAnotherWindowIsLedThere()
    {
        using var arena = Hopeless();
        var game = arena.Game;
        arena.Open();
        UntilPlayed(arena, () => game.Shown == "BattleContinueView", "the offer to go on");
        arena.Server(battle =>
        {
            battle.Retry();
            return true;
        });
        game.Tap("decideButton");
        game.Until(() => game.Shown == "NotClearInformationPopUp", "the way to the battle");
    }

    /// <summary>As after the program was closed in the middle.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void AnInterruptedBattleGoesOnWhereItWas(bool isLost)
    {
        using var arena = new Arena(20010103);
        var game = arena.Game;
        game.Server.Change(me =>
        {
            var guide = new Guide(me);
            foreach (var hero in me.Of<Journey>().Now!.Battle!.Start.Where(one => !one.IsLeft && isLost)) hero.Life = 1;
            guide.Begin();
            for (var battle = guide.Fight(); battle.Round < (isLost ? 20 : 1) && battle.Won == null; battle.EndRound()) battle.StartRound();
            return true;
        });
        JsonObject? body = null;
        RpcService.Instance.Call(Tarnesk.Commands.Quest.Restore(), reply => body = reply);
        game.Until(() => body != null, "the quest");
        arena.Shared = new(body!.dictionary) { QuestId = "20010103" };
        ViewService.Instance.ChangeView(new BattleView.Context(arena.Shared));
        UntilPlayed(arena, () => isLost ? game.Shown == "BattleContinueView" : BattleEngine.Valid && Engine.IsPlay && !Engine.IsLoading, "the battle");
        if (!isLost) Assert.Equal(2, arena.Server(battle => battle.Round));
    }
}
