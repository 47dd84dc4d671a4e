using Tarnesk.Battle.Commands;

namespace Tarnesk.Battle;

/// <summary>Plays the turns of the present round, and stops between them when the player wants something.</summary>
public class CommandManager
{
    readonly List<Command> commands = [], removeCommands = [];
    readonly List<Action> stackPauseActions = [];
    CommandTurns rootCommand;

    /// <summary>The number of the next turn to start.</summary>
    public int currentTurnIndex => rootCommand?.nextTurn ?? 0;

    /// <summary>Whether all turns of the round have started.</summary>
    public bool isFinalTurn => rootCommand is { isTriggered: true };

    /// <summary>A pause behind the last turn does not wait for that turn's end.</summary>
    public bool isLastTurnPlaying => commands.Count > 1;

    /// <summary>Takes the place of whatever plays now.</summary>
    public void Build(JsonDictionary turns, JsonCollection stopTurns = null)
    {
        var before = rootCommand;
        rootCommand = new BattleCommandBuilder().Build(turns, stopTurns) as CommandTurns ?? new([]);
        rootCommand.TakePauses(before);
        foreach (var onPaused in stackPauseActions) rootCommand.Pause(onPaused);
        stackPauseActions.Clear();
        Clear();
        commands.Add(rootCommand);
    }

    /// <summary>False when the round has been shown.</summary>
    public bool Update()
    {
        removeCommands.Clear();
        for (int i = 0; i < commands.Count; i++)
        {
            var command = commands[i];
            command.Update();
            if (!command.isFinished) continue;
            command.Dispose();
            removeCommands.Add(command);
        }
        foreach (var command in removeCommands) commands.Remove(command);
        return commands.Count > 0;
    }

    /// <summary>Stops before the next turn and calls back then. What plays goes on to its end.</summary>
    public void Pause(Action onPaused)
    {
        // Between a defeat and the next try nothing is there to stop; the round that comes takes the pause over.
        rootCommand ??= new CommandTurns([]);
        // Behind the last turn there is nothing left to hold back; an empty round takes the pause at once.
        if (isFinalTurn && !rootCommand.isPause) commands.Add(rootCommand = new CommandTurns(rootCommand));
        rootCommand.Pause(onPaused);
    }

    public void Resume() => rootCommand.Resume();

    /// <summary>Behind the last turn it waits for the next round.</summary>
    public void LazyPause(Action onPaused)
    {
        if (isFinalTurn) stackPauseActions.Add(onPaused); else rootCommand.Pause(onPaused);
    }

    public void Clear()
    {
        foreach (var command in commands) command.Dispose();
        commands.Clear();
    }

    public void Dispose()
    {
        Clear();
        stackPauseActions.Clear();
        rootCommand = null;
    }
}
