namespace Server.Calls;

/// <summary>The notice board. Its pages are content/pages/news/N.html, and the table news.txt lists them.</summary>
sealed class Notice : CallGroup
{
    sealed record Page(int Id, string Tab, int Mark, string Title);

    internal sealed class Read
    {
        public HashSet<int> Ids { get; set; } = [];
    }

    public object GetNoticeList(string userId)
    {
        var read = Me.Of<Read>().Ids;
        object[] Tab(string tab) => [.. World.Tables.Rows<Page>("news").Where(page => page.Tab == tab).Select(page => new
        {
            page.Id,
            page.Title,
            labelTitle = page.Title,
            categoryId = page.Mark,
            htmlUrl = $"{Address}/news/{page.Id}",
            @checked = read.Contains(page.Id) ? 1 : 0,
            sort = page.Id,
            status = 1,
        })];
        return new { showTab = "activity", activity = Tab("activity"), system = Tab("system") };
    }

    public object NoticeChecked(int id)
    {
        Me.Of<Read>().Ids.Add(id);
        return new { };
    }
}
