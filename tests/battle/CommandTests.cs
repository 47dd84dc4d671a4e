namespace Tests;

/// <summary>What each command of a round's script does. Units 0 to 4 are heroes, 5 to 7 enemies.</summary>
[Collection("game")]
public sealed class CommandTests
{
    const int Foe = 5;

    // Every container above a command updates it once more in its first frame, so it may be a little ahead.
    const int Slack = 4;

    static readonly Vector3 Right = new(1, 0, 4), Left = new(5, 0, 10);

    /// <summary>The script, the frames that pass, and what is true then.</summary>
    static readonly (string What, int Chara, string Command, int Frames, Func<bool> IsTrue)[] Cases =
    [
        ("a hero moves as it is written", 0, """{"command_type":"move","break_type":"manual","frame":10,"chara":0,"to":{"x":2,"y":1,"z":1}}""", 12,
            () => Arena.Hero().gridPosition == Right + new Vector3(2, 1, 1)),
        ("an enemy moves the other way", Foe, """{"command_type":"move","break_type":"manual","frame":10,"chara":5,"to":{"x":2,"y":1,"z":1}}""", 12,
            () => Arena.Enemy().gridPosition == Left + new Vector3(-2, 1, -1)),
        ("a move without a goal stays", 0, """{"command_type":"move","break_type":"manual","frame":10,"chara":0}""", 12, () => Arena.Hero().gridPosition == Right),
        ("forward to a point", 0, """{"command_type":"forward","break_type":"manual","frame":10,"chara":0,"to":{"x":5,"z":8.5}}""", 12, () => Arena.Hero().gridPosition == new Vector3(5, 0, 8.5f)),
        ("forward to a unit", 0, """{"command_type":"forward","break_type":"manual","frame":10,"chara":0,"to":{"x":0,"z":0,"chara":6}}""", 12,
            () => Arena.Hero().gridPosition == Arena.Enemy(1).defaultGridPosition),
        ("forward without a goal leads home", 0, """{"command_type":"forward","break_type":"manual","frame":5,"chara":0,"to":{"x":5}},{"command_type":"forward","break_type":"manual","frame":5,"chara":0}""", 14,
            () => Arena.Hero().gridPosition == Right),
        ("from outside the screen", 0, """{"command_type":"forward","break_type":"manual","frame":40,"offscreen":true,"chara":0,"to":{"x":1,"z":4}}""", 1, () => Arena.Hero().gridPosition.Z < -3.5f),
        ("a jump is highest in its middle", 0, """{"command_type":"jump","break_type":"manual","frame":20,"chara":0,"height":100}""", 10 - Slack / 2,
            () => Arena.Hero().board.Position.Y is > 9.3f and < 9.8f),
        ("a jump ends on the ground", 0, """{"command_type":"jump","break_type":"manual","frame":20,"chara":0,"height":100}""", 22, () => Arena.Hero().board.Position.Y == 0),
        ("half to be seen", 0, """{"command_type":"alpha","break_type":"manual","frame":10,"chara":0,"value":50}""", 12, () => Arena.Hero().alpha == 0.5f),
        ("a length of nothing is over at once", 0, """{"command_type":"alpha","break_type":"manual","chara":0,"value":50},{"command_type":"wait","break_type":"manual","frame":9}""", 1,
            () => Arena.Hero().alpha == 0.5f),
        ("a motion plays", 0, """{"command_type":"animation","chara":0,"animation_name":"attack","frame":2}""", 12, () => Arena.Hero().currentMotion == "attack"),
        ("a leap back goes on while the next command plays", 0,
            """{"command_type":"forward","break_type":"manual","chara":0,"to":{"x":5,"z":8}},{"command_type":"backward","chara":0},{"command_type":"alpha","break_type":"manual","chara":0,"value":75}""", 3,
            () => Arena.Hero().alpha == 0.75f && Arena.Hero().currentMotion == "backjump_in"),
        ("a leap back ends at home", 0, """{"command_type":"forward","break_type":"manual","chara":0,"to":{"x":5,"z":8}},{"command_type":"backward","chara":0}""", 36,
            () => Arena.Hero().board.Position == Arena.Hero().defaultPosition),
        ("all but some are dimmed", 0, """{"command_type":"darken","break_type":"manual","frame":6,"charas":[0,5]}""", 8,
            () => Arena.Engine.Background.Color.R == 0.6f && Arena.Hero().board.Color.R == 1 && Arena.Hero(1).board.Color.R == 0.6f && Arena.Enemy(1).board.Color.R == 0.6f),
        ("the second darkness brings the light back", 0, """{"command_type":"darken","charas":{"0":"0"}}""", 2,
            () => Arena.Engine.Background.Color.R == 1 && Arena.Units.All(unit => unit.board.Color.R == 1)),
        ("light over everything", 0, """{"command_type":"lighten","break_type":"manual","frame":5,"value":0.7}""", 8, () => Arena.Engine.Overlay is { IsShown: true, Image.Color: { R: 1, A: > 0.69f } }),
        ("and away again", 0, """{"command_type":"lighten","break_type":"manual","frame":5,"value":0}""", 8, () => !Arena.Engine.Overlay.IsShown),
        ("a light that nobody puts out goes by itself", 0, """{"command_type":"lighten","break_type":"manual","frame":5,"value":0.7}""", 48, () => !Arena.Engine.Overlay.IsShown),
        ("the ground trembles", 0, """{"command_type":"shake","break_type":"manual","frame":20,"value":6}""", 3, () => BattleCameraMoved()),
        ("and rests", 0, """{"command_type":"shake","break_type":"manual","frame":4,"value":6}""", 8, () => !BattleCameraMoved()),
        ("a strengthening replaces what was there", 0, """{"command_type":"buff","chara":0,"buffs":["attack","speed"],"buff_details":[{"type":"attack","period_type":"round","period_count":"3"},4]}""", 2,
            () => Arena.Hero().model.buffs is ["attack", "speed"] && Arena.Hero().model.buffDetails.Count == 1),
        ("sound, voice, show, wait, set and unknown things let the next one start", 0,
            """
            {"command_type":"sound","sound_name":"_30100001"},{"command_type":"voice","chara":0,"voice_name":"_10060002","critical":true},{"command_type":"voice","chara":5},
            {"command_type":"show","break_type":"auto","frame":2},{"command_type":"wait","frame":2},{"command_type":"set"},{"command_type":"riddle"},{"command_type":"commands","children":[]},
            {"command_type":"chain"},{"command_type":"commands"},{},[],{"command_type":"chain","children":{"2":{"command_type":"set"} } },{"command_type":"alpha","break_type":"manual","chara":0,"value":25},{"command_type":"wait","break_type":"manual","frame":30}
            """, 12, () => Arena.Hero().alpha == 0.25f),
        ("an effect is seen where the unit stands", 0, """{"command_type":"effect","chara":0,"effect_type":"unit","effect_name":"slash","blend_mode":"add"}""", 3, () => Arena.Effects("slash") == 1),
        ("an effect that nobody has drawn holds nothing up", 0,
            """{"command_type":"effect","chara":0,"effect_type":"unit","effect_name":"nothing"},{"command_type":"alpha","break_type":"manual","chara":0,"value":25}""", 3, () => Arena.Hero().alpha == 0.25f),
    ];

    static bool BattleCameraMoved() => Tarnesk.Battle.BattleCamera.Instance.Object.Position != default;

    [Fact]
    public void EveryCommandDoesWhatItSays()
    {
        using var arena = new Arena(20010101);
        arena.Open();
        foreach (var (what, chara, command, frames, isTrue) in Cases)
        {
            arena.Play(Arena.Turn(chara, command));
            arena.Step(frames);
            Assert.True(isTrue(), what);
            // Rounds end whatever was in them.
            arena.Step(60);
            Assert.False(Arena.Engine.CommandManager.Update(), $"{what}: the round does not end");
            foreach (var unit in Arena.Units) unit.ResetPosition();
        }
    }
}
