namespace Tarnesk;

/// <summary>Runs queued actions in their order, a few in each fixed step, so that they don't all come at once.</summary>
public class ConnectionService : SingletonComponent<ConnectionService>
{
    public const int DefaultMaxConnections = 2;

    readonly Queue<Action> list = [];
    int connections;

    protected override void OnInitialize() => connections = DefaultMaxConnections;

    public int GetAvailableConnections() => connections;
    public void Retain() => connections = Math.Max(connections - 1, 0);
    public void Release() => connections = Math.Min(connections + 1, DefaultMaxConnections);
    public void SafeConnection(Action action) => list.Enqueue(action);

    protected override void FixedFrame()
    {
        // What these actions queue has to wait.
        for (int count = Math.Min(connections, list.Count); count > 0; count--) list.Dequeue()();
    }
}
