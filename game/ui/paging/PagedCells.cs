namespace Tarnesk;

/// <summary>
/// A long list in a <see cref="PageManager"/>. One page of cells is copied from a template and filled again for each page:
/// <code>
/// cells = new(pageManager, cellTemplate, (cell, index) => cell.Setup(items[index]));
/// cells.Show(items.Count);      // and again whenever the items have changed
/// </code>
/// Cells beyond the last item are hidden, or filled with index -1 when keepsEmpty is set, as long as there can be so many items at all.
/// </summary>
public class PagedCells<T> where T : Component
{
    readonly PageManager pages;
    readonly Action<T, int> fill;
    readonly bool keepsEmpty;
    readonly int most;
    readonly T[] cells;
    int count;

    public PagedCells(PageManager pages, T template, Action<T, int> fill, bool keepsEmpty = false, int most = int.MaxValue)
    {
        (this.pages, this.fill, this.keepsEmpty, this.most) = (pages, fill, keepsEmpty, most);
        cells = [.. Enumerable.Range(0, pages.GetPageObjectNum()).Select(_ => template.Object.Copy(pages.Object).Get<T>())];
        foreach (var cell in cells) pages.SetChild(cell.Object);
        pages.onChange += _ => Refresh();
    }

    public IReadOnlyList<T> Cells => cells;

    /// <summary>From the first page, or from the page that was open.</summary>
    public void Show(int count, bool keepsPage = false)
    {
        int page = pages.GetPageNum();
        this.count = count;
        pages.SetMaxPageNum(count);
        if (keepsPage) pages.SetPage(Math.Min(page, pages.GetMaxPageNum()));
        Refresh();
    }

    public void Refresh()
    {
        int first = (pages.GetPageNum() - 1) * cells.Length;
        for (int i = 0; i < cells.Length; i++)
        {
            bool isFilled = first + i < count, isShown = isFilled || keepsEmpty && first + i < most;
            cells[i].Object.Active = isShown;
            if (isShown) fill(cells[i], isFilled ? first + i : -1);
        }
    }
}
