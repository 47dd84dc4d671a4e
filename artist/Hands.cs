namespace Artist;

/// <summary>So much may be made at once. Who waits longest comes next; what takes more hands than there are is made alone.</summary>
sealed class Hands(int count)
{
    readonly Queue<object> line = [];
    int busy;

    public int Count { get; set { lock (line) field = value; } } = count;

    public T Work<T>(int needed, Func<T> make)
    {
        lock (line)
        {
            var turn = new object();
            line.Enqueue(turn);
            while (line.Peek() != turn || busy > 0 && busy + needed > Count) Monitor.Wait(line);
            line.Dequeue();
            busy += needed;
            Monitor.PulseAll(line);
        }
        try { return make(); }
        finally
        {
            lock (line)
            {
                busy -= needed;
                Monitor.PulseAll(line);
            }
        }
    }
}
