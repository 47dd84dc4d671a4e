namespace Server;

/// <summary>Luck that can be asked again: the same numbers always give the same.</summary>
static class Luck
{
    /// <summary>From 0 to one below the limit.</summary>
    public static int Of(int limit, params ReadOnlySpan<int> numbers)
    {
        var hash = 2166136261u;
        foreach (var number in numbers)
        {
            hash = unchecked((hash ^ (uint)number) * 16777619);
            hash ^= hash >> 13;
        }
        return (int)(hash % (uint)limit);
    }
}
