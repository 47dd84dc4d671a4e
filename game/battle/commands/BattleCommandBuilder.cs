using Tarnesk.Battle.Commands;
using Tarnesk.Battle.InnerCommands;

namespace Tarnesk.Battle;

/// <summary>Makes commands out of the nodes of a script.</summary>
public class CommandBuilder
{
    static readonly Dictionary<string, Type> typeCache = [];

    protected static BattleEngine engine => BattleEngine.Instance;

    public virtual Command Build(JsonDictionary raw) => null;

    /// <summary>The class named by the prefix and the type of the node; null when there is none.</summary>
    protected static Command CreateCommand(string prefix, JsonDictionary raw)
    {
        var name = prefix + raw.GetValue("command_type", "").ToTitleCase();
        if (!typeCache.TryGetValue(name, out var type))
        {
            type = typeof(CommandBuilder).Assembly.GetType(name);
            if (type == null || !type.IsSubclassOf(typeof(Command))) return null;
            typeCache[name] = type;
        }
        return (Command)Activator.CreateInstance(type, raw);
    }

    protected CommandSet CreateCommands(JsonDictionary raw)
    {
        var set = new CommandSet(raw);
        foreach (var child in raw.GetObject("children").Items()) set.Entry(Build(child?.dictionary));
        return set;
    }

    protected CommandSet CreateCommands(Hashtable hash) => CreateCommands(hash.ToJson());
}

/// <summary>Makes the round's tree of commands.</summary>
public class BattleCommandBuilder : CommandBuilder
{
    const string Leaves = "Tarnesk.Battle.Commands.Command";

    public override Command Build(JsonDictionary raw) => Build(raw, null);

    /// <summary>A node that says nothing, as servers write when there is nothing to do, takes no time.</summary>
    public Command Build(JsonDictionary raw, JsonCollection stopTurns) => raw?.GetValue("command_type", "") switch
    {
        null => new CommandWait([]),
        "commands" => CreateCommands(raw),
        "chain" => CreateChain(raw),
        "turn" => CreateTurn(raw),
        "turns" => CreateTurns(raw, stopTurns),
        "recovery" => new RecoveryCommands(raw),
        "damage" => CommandDamage.Build(raw),
        _ => CreateCommand(Leaves, raw) ?? new CommandWait(raw),
    };

    CommandChain CreateChain(JsonDictionary raw)
    {
        var chain = new CommandChain(raw);
        foreach (var child in raw.GetObject("children").Items()) chain.Entry(Build(child?.dictionary));
        return chain;
    }

    CommandTurn CreateTurn(JsonDictionary raw)
    {
        var turn = new CommandTurn(raw);
        if (raw.GetObject("before_command") is { } before) turn.Entry(Build(before.dictionary));
        if (raw.GetObject("command") is { } command) turn.Entry(Build(command.dictionary));
        if (raw.GetObject("after_command") is { } after) turn.EntryAfterCommand(Build(after.dictionary));
        return turn;
    }

    CommandTurns CreateTurns(JsonDictionary raw, JsonCollection stopTurns)
    {
        var turns = new CommandTurns(raw, stopTurns);
        var heroes = engine.UnitManager.GetAll("right");
        foreach (var child in raw.GetObject("children").Items())
        {
            if (Build(child?.dictionary) is not CommandTurn turn)
            {
                Log.Warning($"a round holds something that is no turn: {child?.GetObject("command_type")}");
                continue;
            }
            turns.Entry(turn);
            foreach (var hero in heroes)
                if (hero is { playDeathAnimation: true, playedDeathAnimation: false }) turns.Entry(CreateKnockOut(hero, turn));
        }
        return turns;
    }

    // A hero's fall is shown in a turn of its own, right behind the one in which it happens.
    static CommandTurn CreateKnockOut(BattleUnit hero, CommandTurn turn)
    {
        hero.playedDeathAnimation = true;
        var knockOut = new CommandTurn(new() { { "chara", new(engine.UnitManager.GetIndex(hero)) }, { "index", new(turn.index) } });
        knockOut.isDeathAnimation = turn.isDeathAnimation = true;
        knockOut.Entry(new CommandDeathCutin(hero.cardId, hero.jobRank));
        return knockOut;
    }
}
