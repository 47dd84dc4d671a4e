using Tarnesk.Models;

namespace Tarnesk;

public abstract class Query;

/// <summary>One table of the master data.</summary>
public class Query<T> : Query where T : Model
{
    readonly List<T> m_rows = [];

    public List<T> rows => m_rows;

    public void Insert(T row) => m_rows.Add(row);
    public void Insert(JsonDictionary raw) => Insert((T)FieldReader.Build(typeof(T), raw));
    public void Insert(JsonObject raws) { foreach (var raw in raws.Objects()) Insert(raw); }
    public void Remove(T row) => m_rows.Remove(row);
    public void Clear() => m_rows.Clear();
}
