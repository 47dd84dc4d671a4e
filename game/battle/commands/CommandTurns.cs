using Tarnesk.Battle.InnerCommands;

namespace Tarnesk.Battle.Commands;

/// <summary>
/// The turns of a round. Each starts as soon as those before it let it and the units that it needs are still,
/// so that the turns of different units overlap.
/// </summary>
public class CommandTurns : Command, IContainer
{
    // No unit acts longer than that. One that never comes to rest must not hold up the battle.
    const float PatienceFrames = 150;

    readonly List<CommandTurn> m_commands = [];
    readonly List<Command> m_activeCommands = [];
    readonly Queue<Command> m_pauseCommands = [];
    readonly CommandTurns before;
    Command m_currentCommand;
    float waited;

    public CommandTurns(JsonDictionary raw, JsonCollection stopTurns = null) : base(raw) { }

    /// <summary>An empty round behind one that has no turns left to start.</summary>
    internal CommandTurns(CommandTurns before) => this.before = before;

    /// <summary>The number of the turn that was started last.</summary>
    public int currentTurn { get => before?.currentTurn ?? field; private set; }
    public bool isActivateBattle { get => before?.isActivateBattle ?? field; private set; }

    /// <summary>The number of the turn that starts next. A round that was cut short by a special skill does not begin with 0.</summary>
    public int nextTurn => isActivateBattle ? currentTurn + 1 : m_commands.Count > 0 ? Math.Max(0, m_commands[0].index) : 0;

    public bool isPause { get; private set; }
    public int turnCount => m_commands.Count;

    public void Entry(CommandTurn turn) => m_commands.Add(turn);
    public void Pause(Action onPaused) => m_pauseCommands.Enqueue(new CommandPause(onPaused));
    public Command Find(Predicate<Command> predicate) => Find(m_activeCommands, predicate);

    /// <summary>What the player asked for and has not got yet waits in this round.</summary>
    internal void TakePauses(CommandTurns before)
    {
        while (before?.m_pauseCommands.TryDequeue(out var pause) == true) m_pauseCommands.Enqueue(pause);
    }

    /// <summary>Ends the pause that was reached.</summary>
    public void Resume()
    {
        if (!isPause) return;
        isPause = false;
        m_currentCommand.Finish();
    }

    protected override void OnUpdate()
    {
        if (UpdateAll(m_activeCommands) > 0) return;
        LoadActiveCommand();
        // What a hero's fall brings is shown, but no longer counts as a turn.
        if (m_commands.Exists(turn => !turn.isDeathAnimation)) return;
        isTriggered = true;
        if (m_commands.Count == 0 && m_activeCommands.Count == 0) Finish();
    }

    void LoadActiveCommand()
    {
        do
        {
            if (m_pauseCommands.TryDequeue(out var pause))
            {
                isPause = true;
                m_currentCommand = pause;
            }
            else if (m_commands.Count > 0 && ValidateNextCommand(m_commands[0]))
            {
                m_currentCommand = m_commands[0];
                m_commands.RemoveAt(0);
                (isActivateBattle, currentTurn) = (true, ((CommandTurn)m_currentCommand).index);
            }
            else return;
            waited = 0;
            m_activeCommands.Add(m_currentCommand);
            m_currentCommand.Update();
        }
        while (m_currentCommand.isTriggered);
    }

    bool ValidateNextCommand(CommandTurn turn)
    {
        if (ValidateTargets(turn) && ValidateTarget(turn)) return true;
        if (m_activeCommands.Count > 0) return false;
        waited += World.Current.Clock.SmoothDelta * BattleRules.BaseFps;
        return waited > PatienceFrames;
    }

    static bool ValidateTargets(CommandTurn turn)
    {
        if (turn.targets == null) return true;
        foreach (int target in turn.targets) if (engine.UnitManager.Get(target).isBusy) return false;
        return true;
    }

    bool ValidateTarget(CommandTurn turn)
    {
        var units = engine.UnitManager;
        if (!turn.hasUnit) return !units.Exists(unit => unit.isBusy);
        if (m_currentCommand is not CommandTurn { hasUnit: true } current) return true;
        var (next, last) = (units.Get(turn.charaId), units.Get(current.charaId));
        return next.side != last.side || next.slot != last.slot || current.isFinished;
    }

    protected override void OnDispose()
    {
        m_commands.Clear();
        m_activeCommands.Clear();
        m_pauseCommands.Clear();
    }
}

/// <summary>One unit acts, or something happens that is nobody's act.</summary>
public class CommandTurn : Command, IContainer
{
    // Skills below have no name to show.
    const long LastNameless = 10000000;

    readonly List<Command> commands = [], afterCommands = [], activeCommands = [];
    readonly int vitality;
    readonly long skillId;
    Command activeCommand;

    public CommandTurn(JsonDictionary raw) : base(raw)
    {
        charaId = (int)raw.GetValue("chara", -1);
        index = (int)raw.GetValue("index", -1);
        vitality = (int)raw.GetValue("add_vitality", 0);
        targets = raw.GetObject("targets") is { IsPrimitive: false } list ? [.. list.Items().Select(target => (int)target)] : null;
        if (!hasUnit || targets == null || raw.GetObject("bad_state") != null) return;
        long skill = raw.GetValue("skill_id", unit.skillId);
        if (skill > LastNameless) skillId = skill;
    }

    /// <summary>The unit that acts; -1 for none.</summary>
    public int charaId { get; }

    /// <summary>Whom it acts on; null when that is nobody's business.</summary>
    public int[] targets { get; }

    /// <summary>Its number within the round.</summary>
    public int index { get; }

    /// <summary>A hero falls in it, or it shows the fall.</summary>
    public bool isDeathAnimation { get; set; }

    public bool hasUnit => charaId >= 0;
    BattleUnit unit => engine.UnitManager.Get(charaId);

    public void Entry(Command command) => commands.Add(command);
    public void Interrupt(Command command) => commands.Insert(0, command);

    /// <summary>Starts when everything else of the turn has ended.</summary>
    public void EntryAfterCommand(Command command) => afterCommands.Add(command);

    public Command Find(Predicate<Command> predicate) => Find(activeCommands, predicate);

    protected override void OnInitialize()
    {
        if (hasUnit)
        {
            unit.offset = default;
            if (skillId > 0) UIEffectSpawner.Instance.SpawnActiveSkillNameEffect(skillId, unit.isLeft);
        }
        LoadActiveCommand();
    }

    protected override void OnUpdate()
    {
        UpdateAll(activeCommands);
        if (activeCommand == null || activeCommand.isTriggered) LoadActiveCommand();
    }

    void LoadActiveCommand()
    {
        while (IsLoadableNextCommand())
        {
            activeCommand = commands.Shift();
            activeCommands.Add(activeCommand);
            activeCommand.Update();
            if (!activeCommand.isTriggered) return;
        }
    }

    bool IsLoadableNextCommand()
    {
        if (commands.Count > 0) return true;
        if (afterCommands.Count == 0)
        {
            isTriggered = true;
            if (activeCommands.Count == 0) Finish();
            return false;
        }
        if (activeCommands.Count > 0) return false;
        commands.AddRange(afterCommands);
        afterCommands.Clear();
        return true;
    }

    protected override void OnFinish()
    {
        engine.Vitality += vitality;
        DebugPanel.Log(StrHelper.ConvertFormatStr("300000", engine.Vitality));
        if (!hasUnit || !unit.isBusy) return;
        unit.ResetOffset();
        unit.PlayMotion("idle_action", 0, false);
    }

    protected override void OnDispose()
    {
        commands.Clear();
        afterCommands.Clear();
        activeCommands.Clear();
    }
}
