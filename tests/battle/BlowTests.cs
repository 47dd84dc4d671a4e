namespace Tests;

[Collection("game")]
public sealed class BlowTests
{
    const int Friend = 1, Foe = 5, Boss = 6;

    static string Blow(int whom, string more) => $$"""{"command_type":"damage","chara":{{whom}},"critical":true,"effect_name":"hit",{{more}} }""";
    static string Heal(int whom, string more) => $$"""{"command_type":"recovery","chara":{{whom}},{{more}} }""";

    [Fact]
    public void WhoIsHitFeelsIt()
    {
        using var arena = new Arena(20010101);
        arena.Open();
        var (friend, foe) = (Arena.Hero(Friend), Arena.Enemy());
        void Play(params string[] commands)
        {
            arena.Play([.. commands.Select((command, i) => Arena.Turn(-1, command).Replace("\"index\":0", $"\"index\":{i}"))]);
            arena.Step(3);
        }

        long life = foe.nowLife;
        Play(Blow(Foe, "\"value\":0"));
        Assert.Equal((life, "idle", 1), (foe.nowLife, foe.currentMotion, foe.hitCount));

        Play(Blow(Foe, """ "value":7,"drop":3,"attribute":"fire","states":["poison"],"state_details":[{"type":"poison"}] """));
        Assert.Equal((life - 7, "damage", 1, 0.5f), (foe.nowLife, foe.currentMotion, Arena.Effects("attribute_fire_small"), foe.board.Color.G));
        Assert.Equal(["poison"], foe.model.badStates);
        Play(Blow(Foe, """ "value":7,"states":["poison","burn"],"state_details":[{"type":"poison","period_count":"3"},{"type":"burn"}] """));
        Assert.Equal(["poison", "burn"], foe.model.badStates);
        Assert.Equal(["3", "1"], foe.model.badStateDetails.Select(detail => detail.periodCount));
        Assert.Equal(1, arena.Shared.Boxes[3]);
        arena.Step(10);
        Assert.Equal(("idle", 1, foe.defaultPosition), (foe.currentMotion, foe.board.Color.G, foe.board.Position));

        // A hero whose life ends loses a soul and lies there; the one who has none left goes.
        long soul = friend.nowSoul;
        var stun = Blow(Friend, $"\"value\":{friend.nowLife},\"soul\":1,\"stun\":true");
        Play(stun);
        arena.Step(60);
        Assert.Equal((soul - 1, "death", true, true), (friend.nowSoul, friend.currentMotion, friend.visible, friend.model.isStun));

        Play(stun, """{"command_type":"wait","break_type":"manual","frame":60}""", Heal(Friend, """ "value":50,"revive":true,"states":[] """));
        arena.Step(80);
        Assert.Equal((50, "idle", true), (friend.nowLife, friend.currentMotion, friend.visible));

        // Whoever was gone comes back in full colour, even in the middle of fading.
        friend.FadeOut();
        arena.Step(5);
        friend.Revive();
        arena.Step(20);
        Assert.Equal((1, 1), (friend.alpha, friend.board.Color.R));
    }

    /// <summary>The one who falls is shown large, in a turn of its own, and the round waits for it although nobody is left to act.</summary>
    [Fact]
    public void AFallenHeroIsShownBeforeTheRoundEnds()
    {
        using var arena = new Arena(20010101);
        arena.Open();
        var friend = Arena.Hero(Friend);
        arena.Play(Arena.Turn(Foe, Blow(Friend, $"\"value\":{friend.nowLife},\"soul\":{friend.nowSoul},\"death\":true")), Arena.Turn(Boss, Blow(0, "\"value\":1")));
        var shown = false;
        for (int frames = 0; frames < 400 && Arena.Engine.CommandManager.Update(); frames++)
        {
            arena.Step(1);
            shown |= arena.Game.Host.World.Find("battleKnockOutAnimation") != null;
        }
        Assert.True(shown && friend is { isDeath: true, visible: false });
    }
}
