namespace Tarnesk;

/// <summary>
/// Shows a page of the web inside the game, in our own simple way; one button leads to the system's browser.
/// The page speaks to the game by links: "#" says "#", "message:TEXT" says TEXT.
/// </summary>
public class WebView : Component
{
    const double TimeOutSeconds = 20;
    const float Gap = 10;

    [Scene] SceneObject frame;
    [Scene] Text titleText;
    [Scene] ScrollView page;
    [Scene] SceneObject heading, paragraph, link;
    [Scene] Image picture;
    [Scene] Button backButton, browserButton;

    readonly Stack<string> visited = new();

    public event Action<string> Message, Failed, Loaded;

    /// <summary>The page shown now.</summary>
    public string Address => visited.Count > 0 ? visited.Peek() : "";

    /// <summary>A view on the given object. It stays unseen until it is told to show itself.</summary>
    public static WebView Create(SceneObject parent, Action<string> message, Action<string> failed, Action<string> loaded, bool transparent = false)
    {
        var thing = ViewService.Library.Build(nameof(WebView));
        thing.Add<Group>();
        var view = thing.Get<WebView>();
        view.SetVisibility(false);
        view.Message += message;
        view.Failed += failed;
        view.Loaded += loaded;
        if (transparent) view.RemoveFrame();
        thing.MoveTo(parent);
        return view;
    }

    public void SetVisibility(bool isVisible)
    {
        var group = Object.Get<Group>();
        (group.Alpha, group.TakesInput) = (isVisible ? 1 : 0, isVisible);
    }

    /// <summary>How far the view stays away from the edges of the screen.</summary>
    public void SetMargins(int left, int top, int right, int bottom)
    {
        (Object.AnchorMin, Object.AnchorMax) = (Vector2.Zero, Vector2.One);
        Object.SizeValue = -new Vector2(left + right, top + bottom);
        Object.AnchoredPosition = new Vector2(left - right, bottom - top) / 2;
    }

    public void LoadURL(string address)
    {
        if (address != Address) visited.Push(address);
        Run(Load(address), nameof(Load));
    }

    protected override void Created()
    {
        backButton.Clicked += () =>
        {
            // The button is still there while the first page loads again.
            if (visited.Count < 2) return;
            visited.Pop();
            LoadURL(visited.Pop());
        };
        browserButton.Clicked += () => World.Current.Machine.Open(Address);
    }

    IEnumerator Load(string address)
    {
        string html = null, error = null;
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsFile)
        {
            // Addresses come from the server, too: only the game's own pages are read.
            if (uri.LocalPath.StartsWith(UserFolder.Path + Path.DirectorySeparatorChar) && File.Exists(uri.LocalPath)) html = File.ReadAllText(uri.LocalPath);
        }
        else
        {
            using var transfer = WebTransfer.Get(address);
            double start = World.Current.Clock.RealTime;
            while (!transfer.IsDone && World.Current.Clock.RealTime - start < TimeOutSeconds) yield return null;
            error = transfer.IsDone ? transfer.Error : "no answer";
            if (error == null) html = transfer.Text;
        }
        if (html == null) Failed?.Invoke(error ?? "there is no such page");
        else
        {
            var reading = World.Aside(() => PageReader.Read(html));
            yield return reading;
            Show(reading.Result, uri);
            yield return Ahead.Paint(Object);
            Loaded?.Invoke(address);
        }
    }

    void Show((string Title, List<PageBlock> Blocks) content, Uri uri)
    {
        var (title, blocks) = content;
        titleText.Value = title;
        titleText.Object.Parent.Active = title != "";
        backButton.Object.Active = visited.Count > 1;
        browserButton.Object.Active = !uri.IsFile;
        foreach (var old in page.Content.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        // The title stands above the page already.
        foreach (var block in blocks.SkipWhile(block => block.IsHeading && block.Text == title && frame.Active)) Add(block, uri);
        page.Halt();
        page.Offset = default;
    }

    void Add(PageBlock block, Uri uri)
    {
        var template = block.Picture != null ? picture.Object : block.IsHeading ? heading : block.Link != null ? link : paragraph;
        var thing = template.Copy();
        float width = page.Object.Size.X - Gap * 2;
        if (block.Picture != null)
        {
            thing.Active = false;
            if (Uri.TryCreate(uri, block.Picture, out var address)) Run(LoadPicture(thing, address, width));
        }
        else
        {
            var text = thing.GetBelow<Text>();
            text.Value = block.Text;
            float rim = text.Object == thing ? 0 : thing.Size.Y - text.Object.Size.Y, side = text.Object == thing ? 0 : thing.Size.X - text.Object.Size.X;
            thing.Size = new(width, text.PreferredSize(width - side).Y + rim);
        }
        if (block.Link != null) thing.Get<Button>()?.Clicked += () => Follow(block.Link, uri);
    }

    static IEnumerator LoadPicture(SceneObject thing, Uri address, float width)
    {
        if (address.IsFile) yield break;
        using var transfer = WebTransfer.Get(address.AbsoluteUri);
        while (!transfer.IsDone) yield return null;
        if (transfer.Error != null || transfer.Texture is not { } texture || !thing.Exists()) yield break;
        thing.Get<Image>().Sprite = new PictureSprite(texture);
        thing.Size = texture.Size * Math.Min(1, width / texture.Size.X);
        thing.Active = true;
    }

    // Pages of the same server open here, those of others in the system's browser.
    void Follow(string target, Uri uri)
    {
        const string messageScheme = "message:";
        if (target == "#") Message?.Invoke("#");
        else if (target.StartsWith(messageScheme)) Message?.Invoke(Uri.UnescapeDataString(target[messageScheme.Length..]));
        else if (!target.StartsWith('#') && Uri.TryCreate(uri, target, out var next) && next.Scheme is "http" or "https")
        {
            if (next.Authority == uri.Authority) LoadURL(next.AbsoluteUri);
            else World.Current.Machine.Open(next.AbsoluteUri);
        }
    }

    // Only the page itself, on whatever the screen has behind it.
    void RemoveFrame()
    {
        frame.Active = false;
        (page.Object.SizeValue, page.Object.AnchoredPosition) = (new(-24, -60), new(0, 18));
        (backButton.Object.AnchoredPosition, browserButton.Object.AnchoredPosition) = (backButton.Object.Size / 2 + new Vector2(12, 4), browserButton.Object.Size * new Vector2(-0.5f, 0.5f) + new Vector2(-12, 4));
    }
}
