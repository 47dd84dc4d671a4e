namespace Tarnesk;

/// <summary>Pages of help: under each heading a sheet with texts and pictures. A screen of this kind needs no scene file of its own.</summary>
public abstract class HelpPages : ViewBase
{
    /// <summary>A stretch of text, or the path of a picture.</summary>
    public record Part(string Text, string Picture = null);
    protected record Row(string Title, List<Part> Parts);
    protected record Page(string Title, List<Row> Rows);

    const float PictureScale = 0.8f;

    [Scene] Text _title, _mainTitle, _curPage, _maxPage;
    [Scene] Button _leftButton, _rightButton, _closeButton;
    [Scene] ScrollView scroll;
    [Scene] SceneObject row;

    List<Page> pages;
    int curPageNum;

    protected void Setup(string title, List<Page> pages)
    {
        this.pages = pages;
        _title.Value = title;
        _maxPage.Value = $"{pages.Count}";
        _leftButton.Object.Active = _rightButton.Object.Active = pages.Count > 1;
        _leftButton.Clicked += () => Show(curPageNum + pages.Count - 1);
        _rightButton.Clicked += () => Show(curPageNum + 1);
        _closeButton.Clicked += RemoveSelf;
        if (pages.Count > 0) Show(0);
    }

    void Show(int page)
    {
        curPageNum = page % pages.Count;
        _curPage.Value = $"{curPageNum + 1}";
        _mainTitle.Value = pages[curPageNum].Title;
        foreach (var old in scroll.Content.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        foreach (var shown in pages[curPageNum].Rows) Add(shown);
        scroll.Halt();
        scroll.Offset = default;
    }

    void Add(Row shown)
    {
        var thing = row.Copy();
        thing.Find("Heading").Get<Text>().Value = shown.Title;
        SceneObject text = thing.Find("Words"), picture = thing.Find("Picture");
        foreach (var part in shown.Parts)
        {
            if (part.Text != null)
            {
                var words = text.Copy().Get<Text>();
                words.Value = part.Text;
                words.Object.Size = new(words.Object.Size.X, words.PreferredSize(words.Object.Size.X).Y);
            }
            else if (AssetBundleService.Instance.LoadAsset<Sprite>(part.Picture) is { } sprite)
            {
                var image = picture.Copy().Get<Image>();
                image.Sprite = sprite;
                image.Object.Size = sprite.Size * PictureScale;
            }
        }
    }
}
