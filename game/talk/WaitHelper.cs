namespace Tarnesk;

public static class WaitHelper
{
    /// <summary>Tells a caller whether there is something to wait for, and when it is over.</summary>
    public class Param
    {
        public bool needWait = true, isDone;

        public static Param Create(bool _need) => new() { needWait = _need };
    }
}
