namespace Tarnesk;

/// <summary>A short list, shown whole. Long ones turn pages: <see cref="PagedCells{T}"/>.</summary>
public static class Rows
{
    /// <summary>
    /// A copy of the template for each item, in place of those made before:
    /// <code>Rows.Fill(content, prizeTemplate, prizes, (row, prize) => row.Setup(prize));</code>
    /// </summary>
    public static List<TRow> Fill<TRow, TItem>(SceneObject parent, TRow template, IEnumerable<TItem>? items, Action<TRow, TItem> setup) where TRow : Component
    {
        foreach (var old in parent.Children.Where(child => child != template.Object && child.Name == template.Object.Name && child.Get<TRow>() != null).ToArray()) old.Destroy();
        List<TRow> rows = [];
        foreach (var item in items ?? [])
        {
            var row = template.Object.Copy(parent).Get<TRow>();
            setup(row, item);
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>Where there are more than have room they all stand smaller.</summary>
    public static void Fit(SceneObject row, float width) => row.Scale = new(Math.Min(1, width / row.Size.X));
}
