namespace Tarnesk.Battle.Commands
{
    interface IContainer
    {
        Command Find(Predicate<Command> predicate);
    }

    /// <summary>All at once.</summary>
    public class CommandSet(JsonDictionary raw) : Command(raw), IContainer
    {
        readonly List<Command> m_activeCommands = [];

        public void Entry(Command command) => m_activeCommands.Add(command);
        public Command Find(Predicate<Command> predicate) => Find(m_activeCommands, predicate);

        protected override void OnInitialize()
        {
            foreach (var command in m_activeCommands) command.Update();
        }

        protected override void OnUpdate()
        {
            if (UpdateAll(m_activeCommands) > 0) return;
            isTriggered = isDone = true;
            if (m_activeCommands.Count == 0) Finish();
        }

        // What runs still runs to its end.
        protected override void OnCompleteFrame() => isTriggered = true;
        protected override void OnDispose() => m_activeCommands.Clear();
    }

    /// <summary>One after the other.</summary>
    public class CommandChain(JsonDictionary raw) : Command(raw), IContainer
    {
        readonly Queue<Command> m_commands = [];
        readonly List<Command> m_activeCommands = [];
        Command m_activeCommand;

        public void Entry(Command command) => m_commands.Enqueue(command);
        public Command Find(Predicate<Command> predicate) => Find(m_activeCommands, predicate);

        protected override void OnInitialize() => LoadActiveCommand();

        protected override void OnUpdate()
        {
            UpdateAll(m_activeCommands);
            if (m_activeCommand.isTriggered) LoadActiveCommand();
        }

        void LoadActiveCommand()
        {
            while (m_commands.TryDequeue(out var next))
            {
                m_activeCommand = next;
                m_activeCommands.Add(next);
                next.Update();
                if (!next.isTriggered) return;
            }
            isTriggered = true;
            if (m_activeCommand is { isDone: true }) isDone = true;
            if (m_activeCommands.Count == 0) Finish();
        }

        protected override void OnDispose()
        {
            m_commands.Clear();
            m_activeCommands.Clear();
        }
    }

    /// <summary>Nothing but time.</summary>
    public class CommandWait : TimedCommand
    {
        public CommandWait(JsonDictionary raw) : base(raw)
        {
            if (m_frameMax == 0) Finish();
        }
    }
}

namespace Tarnesk.Battle.InnerCommands
{
    /// <summary>Holds back all turns until the player goes on.</summary>
    public class CommandPause(Action onInterrupt) : Command
    {
        readonly Action m_onInterrupt = onInterrupt;

        protected override void OnInitialize() => m_onInterrupt?.Invoke();
    }
}
