namespace Tarnesk.Battle;

/// <summary>
/// A piece of a round that takes its time. Whoever starts it updates it once a frame, starts the next one as soon as it is triggered,
/// and drops it when it has finished.
/// </summary>
public class Command
{
    public const string
        BREAKTYPE_NONE = "none",      // lets the next one start at once
        BREAKTYPE_AUTO = "auto",      // decides for itself
        BREAKTYPE_MANUAL = "manual";  // ends when its frames have passed

    protected string m_breakType = BREAKTYPE_AUTO;
    protected float m_frameMax, m_frameCount;
    bool m_initialized;

    public Command() { }

    public Command(JsonDictionary raw)
    {
        m_breakType = raw.GetValue("break_type", BREAKTYPE_AUTO);
        m_frameMax = (float)raw.GetObject("frame");
    }

    public bool isTriggered { get; protected set; }
    public bool isDone { get; protected set; }
    public bool isFinished { get; private set; }

    protected static BattleEngine engine => BattleEngine.Instance;

    /// <summary>How much of its frames has passed, from 0 to 1.</summary>
    protected float ratio => m_frameMax <= 0 ? 1 : Math.Clamp(m_frameCount / m_frameMax, 0, 1);

    /// <summary>Whether it ends when its frames have passed.</summary>
    protected virtual bool isTimed => m_breakType == BREAKTYPE_MANUAL;

    public void Update()
    {
        if (isFinished) return;
        if (!m_initialized)
        {
            OnInitialize();
            m_initialized = true;
            if (m_breakType == BREAKTYPE_NONE) isTriggered = true;
            if (isFinished) return;
        }
        OnUpdate();
        m_frameCount += World.Current.Clock.SmoothDelta * BattleRules.BaseFps;
        if (isFinished || !isTimed || m_frameCount <= m_frameMax) return;
        m_frameCount = m_frameMax;
        OnCompleteFrame();
    }

    public void Trigger() => isTriggered = true;
    public void Done() => isDone = true;

    public void Finish()
    {
        isTriggered = isDone = isFinished = true;
        OnFinish();
    }

    public void Dispose() => OnDispose();

    protected virtual void OnDispose() { }
    protected virtual void OnInitialize() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnCompleteFrame() => Finish();
    protected virtual void OnFinish() { }

    /// <summary>The first one that is playing now and passes.</summary>
    public static Command Find(List<Command> commands, Predicate<Command> predicate)
    {
        foreach (var command in commands)
            if ((command is Commands.IContainer container ? container.Find(predicate) : predicate(command) ? command : null) is { } found) return found;
        return null;
    }

    /// <summary>Updates all, drops the finished ones and tells how many still hold back what comes after them.</summary>
    protected static int UpdateAll(List<Command> running)
    {
        int holding = 0;
        for (int i = 0; i < running.Count; i++)
        {
            var command = running[i];
            command.Update();
            if (!command.isTriggered) holding++;
            if (!command.isFinished) continue;
            command.Dispose();
            running.RemoveAt(i--);
        }
        return holding;
    }
}

/// <summary>A command that always ends with its frames, whatever its break type lets the others do.</summary>
public abstract class TimedCommand(JsonDictionary raw) : Command(raw)
{
    protected override bool isTimed => true;
}
