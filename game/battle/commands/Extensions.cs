namespace Tarnesk.Battle;

/// <summary>Lists as scripts use them; positions count from 1.</summary>
public static class ListExtension
{
    public static T Shift<T>(this List<T> list) => TakeAt(list, 0);
    public static T Pop<T>(this List<T> list) => TakeAt(list, list.Count - 1);
    public static void Unshift<T>(this List<T> list, T item) => list.Insert(0, item);

    /// <summary>A copy from a position on; the list stays as it is.</summary>
    public static List<T> Splice<T>(this List<T> list, int startIndex) => [.. list.Skip(startIndex - 1)];
    public static List<T> Splice<T>(this List<T> list, int startIndex, int deleteCount) => [.. list.Skip(startIndex - 1).Take(deleteCount)];

    public static List<T> Splice<T>(this List<T> list, int startIndex, int deleteCount, T value)
    {
        var part = list.Splice(startIndex, deleteCount);
        if (value != null) part.Insert(startIndex - 1, value);
        return part;
    }

    public static JsonCollection ToJson<T>(this List<T> list) => new(list);

    static T TakeAt<T>(List<T> list, int index)
    {
        var item = list[index];
        list.RemoveAt(index);
        return item;
    }
}

public static class HashtableExtension
{
    public static JsonDictionary ToJson(this Hashtable hash) => new(hash);
}

public static class StringExtension
{
    public static string ToTitleCase(this string text) => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(text.ToLowerInvariant());
}
