using Tarnesk.Battle;

namespace Tests;

/// <summary>What lies over the field, and what a pause shows.</summary>
[Collection("game")]
public sealed class HudTests
{
    [Fact]
    public void TheEdgeOfTheScreenTellsHowTheBattleStands()
    {
        using var arena = new Arena(10010104);
        arena.Open();
        var (game, ui) = (arena.Game, Arena.Engine.BattleUI);
        bool IsShown(string name) => game.Host.World.Find(name) != null;

        foreach (var (number, digits) in new[] { (-1, 0), (0, 1), (12, 2), (105, 3) })
        {
            ui.BattleGroup = number;
            Assert.Equal((digits > 0, digits > 1, digits > 2), (IsShown("battleGroup001"), IsShown("battleGroup010"), IsShown("battleGroup100")));
        }

        foreach (var (vitality, label, digits) in new[] { (0, 1, "--"), (7, 2, "-1"), (50, 2, "11"), (51, 3, "11"), (100, 4, "--") })
        {
            Arena.Engine.Vitality = vitality;
            var gauge = game.Host.Find("vamplayer").Get<UIVAMPlayer>()!.CurrentMovie!;
            Assert.Equal((label, digits, vitality == 100),
                (gauge.CurrentFrame, (IsShown("skillValue010") ? "1" : "-") + (IsShown("skillValue001") ? "1" : "-"), IsShown("skillValueMax")));
        }

        var hero = Arena.Hero();
        hero.model.nowSoul = -5;
        hero.model.badStates = ["poison", "burn"];
        hero.UpdateIndicator();
        var panel = hero.indicator.Object;
        Assert.Equal($"魂 0/{hero.model.maxSoul}", panel.Find("soulText")!.Get<Text>()!.Value);
        Assert.Equal(2, panel.GetAllBelow<StateIcon>().Count());
        Assert.False(Arena.Enemy().indicator.Object.Find("soulText")!.ActiveInTree);
        Assert.Equal([0, 1, 6, 0], new[] { "", "fire", "holy", "none" }.Select(UnitStatusPanel.GetAttributeIconId));

        ui.AddBox(4);
        game.Until(() => game.Text("boxIcon4") == "×01", "the box");
        ui.GetBox(4).UpdateView(99);
        Assert.Equal("×99+", game.Text("boxIcon4"));
    }

    [Fact]
    public void AGaugeThatHasFilledInThisRoundCostsNothing()
    {
        using var arena = new Arena(10010104);
        var (game, magic) = (arena.Game, arena.Game.Server.Change(me => { me.Of<Server.Journey>().Now!.Vitality = 90; return me.Purse.Magic; }));
        arena.Open();
        game.Until(() => Arena.Engine.Vitality == BattleEngine.FullVitality, "a full gauge");
        // With somebody down it is offered all the same.
        Arena.Hero().model.nowLife = 0;
        game.Tap("enemyPanels");
        game.Tap("SkillTab");
        game.Tap("recoveryButton");
        game.Tap("decideButton");
        Assert.Equal(magic, game.Server.Change(me => me.Purse.Magic));
    }

    [Fact]
    public void APauseShowsSkillsUnitsAndTargets()
    {
        using var arena = new Arena(10010104);
        arena.Open();
        var (game, engine) = (arena.Game, Arena.Engine);
        // Ten signs of state find room; what is more waits for its turn.
        (Arena.Hero(0).model.buffs, Arena.Hero(1).model.buffs) = ([.. Enumerable.Repeat("attack", 10)], [.. Enumerable.Repeat("attack", 12)]);
        // Servers needn't tell which skills have been used.
        engine.Shared.SpecialSkills = null!;
        game.Tap("enemyPanels");
        game.Until(() => game.Shown == "BattleSituationView", "the situation");
        int Waiting(int hero) => game.Host.Find("allyGrid").Children[hero].Find("stateContainer2")!.Children.Count(icon => !icon.IsTemplate);
        Assert.Equal((0, 2), (Waiting(0), Waiting(1)));
        var cards = game.Play.Top!.Object.GetAllBelow<BattleSituationCard>().ToArray();
        Assert.Equal(Arena.Units.Length, cards.Length);
        // The last place of the enemies' side is that of their first.
        var grid = game.Host.Find("enemyGrid").Children;
        Assert.Equal(Arena.Enemy().cardName, grid[5].Find("cardName")!.Get<Text>()!.Value);

        Arena.Hero().model.buffDetails = [new(new() { { "type", new("attack") }, { "period_count", new("3") }, { "icon_description", new("攻撃が上がる") } })];
        game.Host.Click(game.Host.Find("allyGrid").Children[0]);
        game.Until(() => game.Shown == "BattleSituationConditionDetailView", "the conditions");
        Assert.Equal(("攻撃が上がる", "残り 3ラウンド"), (game.Text("description"), game.Text("periodCount")));
        game.Host.Click(game.Play.Top!.Object.Find("closeButton")!);
        game.Until(() => game.Shown == "BattleSituationView", "the situation again");

        game.Tap("TargetTab");
        Assert.Equal(1, game.Host.Find("blindBar").Scale.X, 0.001f);
        game.Tap("SkillTab");
        var heroes = game.Play.Top!.Object.GetAllBelow<SpecialSkillCardIcon>().Select(icon => icon.Object).ToArray();
        // The gauge begins below the price of every skill.
        Assert.All(heroes, hero => Assert.True(hero.Find("shortageText")!.ActiveInTree && !hero.Find("button")!.Get<Button>()!.Usable));
        // What the server refuses fills nothing.
        game.Server.Trouble.Bodies["Quest.recover_vitality"] = "false";
        int before = engine.Vitality;
        game.Tap("recoveryButton");
        game.Tap("decideButton");
        game.Until(() => game.Shown == "BattleSituationView", "the skills again");
        Assert.Equal(before, engine.Vitality);
        game.Tap("closeButton");
        game.Until(() => engine.BattleUI.EnableSkillButton, "the battle to go on");

        // What makes a skill unusable is told in this order.
        var card = ViewService.Library.Build(nameof(SpecialSkillCardIcon)).Get<SpecialSkillCardIcon>()!;
        card.Object.MoveTo(null);
        var unit = Arena.Hero().model;
        var (used, free) = (new JsonDictionary { { "0", new(false) } }, new JsonDictionary { { "0", new(true) } });
        foreach (var (life, flags, vitality, reasons) in new[] { (0, used, 0, "disable"), (9, used, 100, "disable used"), (9, free, 49, "shortage"), (9, free, 50, ""), (9, null, 50, "") })
        {
            unit.nowLife = life;
            Assert.Equal(reasons == "", card.Initialize(unit, vitality, flags!, _ => { }));
            Assert.Equal(reasons, string.Join(' ', new[] { "disable", "used", "shortage" }.Where(reason => card.Object.Find(reason + "Text")!.ActiveInTree)));
        }
    }
}
