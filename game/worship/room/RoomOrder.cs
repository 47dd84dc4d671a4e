namespace Tarnesk;

/// <summary>
/// Who is drawn before whom. One thing stands behind another when both share a column of the screen and it ends, along x or y, before the other begins.
/// Things that don't meet can always be drawn in such an order. Where two do meet, the later one of the list is in front.
/// </summary>
public sealed class RoomOrder(IReadOnlyList<Footprint> things)
{
    readonly List<int> order = new(things.Count);
    readonly bool[] isKnown = new bool[things.Count];

    /// <summary>The places in the list, from the back to the front.</summary>
    public static List<int> Of(IReadOnlyList<Footprint> things)
    {
        var sorting = new RoomOrder(things);
        for (int i = 0; i < things.Count; i++) sorting.Add(i);
        return sorting.order;
    }

    // After everything that stands behind it.
    void Add(int i)
    {
        if (isKnown[i]) return;
        isKnown[i] = true;
        for (int other = 0; other < things.Count; other++) if (!isKnown[other] && IsBehind(other, i)) Add(other);
        order.Add(i);
    }

    bool IsBehind(int i, int j)
    {
        var (a, b) = (things[i], things[j]);
        // Columns are counted in half cells.
        bool sharesColumn = a.Far.X - a.Front.Y < b.Front.X - b.Far.Y + 2 && b.Far.X - b.Front.Y < a.Front.X - a.Far.Y + 2;
        if (!sharesColumn) return false;
        if (a.Front.X < b.Far.X || a.Front.Y < b.Far.Y) return true;
        return i < j && b.Front.X >= a.Far.X && b.Front.Y >= a.Far.Y;
    }
}
