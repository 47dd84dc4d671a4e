namespace Tests.House;

[Collection("game")]
public class WebViewTests
{
    [Fact]
    public void APageIsReadAsHeadingsParagraphsLinksAndPictures()
    {
        var (title, blocks) = PageReader.Read("""
            <!doctype html><title>札</title><style>p { color: red }</style>
            <h2>一</h2><p>春の<b>花</b>と
            月<br>1 &lt; 2
            <ul><li>夏<li><a href="/b">秋へ</a></ul>
            <a href="#"><img src="c.png"></a>冬<script>alert(1)</script>
            """);
        Assert.Equal("札", title);
        Assert.Equal([new(true, "一", null!, null!), new(false, "春の<b>花</b>と月\n1 ＜ 2", null!, null!), new(false, "・夏", null!, null!), new(false, "秋へ", "/b", null!),
            new(false, "", "#", "c.png"), new(false, "冬", null!, null!)], blocks);
    }

    [Fact]
    public void ThePlayerReadsFollowsLinksAndCloses()
    {
        using var client = new Client();
        client.Enter();
        var root = new SceneObject("Screen") { Size = World.Size };
        root.MoveTo(null);
        int closed = 0;
        var window = WebViewWindow.Open(WebViewWindow.GetPageUrl("information"), root, () => closed++);
        Assert.NotNull(client.World.Find("LoadingLogoLight"));
        client.Until(() => !client.IsWaiting);
        Assert.Equal("お知らせ", client.Host.Find<Text>("Text").Value);

        client.Host.Click("link");
        client.Until(() => client.Host.Find<Text>("Text").Value == "夜桜召喚のお知らせ");
        client.Host.Click("browserButton");
        Assert.EndsWith("/news/1", client.World.Machine.Opened.Single());
        var back = client.Host.Find<Button>("backButton");
        client.Host.Click(back.Object);
        // The first page may take its time, and somebody taps again.
        client.World.Step(1);
        back.PointerClick(default);
        client.Until(() => client.Host.Find<Text>("Text").Value == "お知らせ");

        client.Host.Click("closeButton");
        client.Host.Run(0.5);
        Assert.Equal((false, 1), (window.Object.Exists(), closed));
    }

    [Fact]
    public void APageThatDoesNotComeClosesTheWindow()
    {
        using var client = new Client();
        client.Enter();
        var root = new SceneObject("Screen") { Size = World.Size };
        root.MoveTo(null);
        bool isClosed = false;
        WebViewWindow.Open(WebViewWindow.GetPageUrl("nowhere"), root, () => isClosed = true);
        client.Until(() => isClosed);
        Assert.False(client.IsWaiting);
        Assert.Equal("", client.Shown);
    }

    [Fact]
    public void APictureWithoutAProperAddressIsLeftOut()
    {
        using var server = new CannedServer(_ => "<img src='http://['><p>花見</p>");
        using var client = new Client(server);
        var root = new SceneObject("Screen") { Size = World.Size };
        root.MoveTo(null);
        WebViewWindow.Open(server.Address, root);
        client.Until(() => !client.IsWaiting);
        Assert.Equal("花見", client.Host.Find<Text>("paragraph").Value);
    }

    [Theory]
    [InlineData(1024, 576, 0, 0), InlineData(800, 500, 112, 38), InlineData(1025, 576, 0, 0)]
    public void APageStandsInTheMiddle(int width, int height, int left, int top)
    {
        using var stage = new Interface();
        var root = new SceneObject("Screen") { Size = World.Size };
        root.MoveTo(null);
        var window = WebViewWindow.Open("", root);
        window.SetupWebViewObject("", width, height);
        Assert.Equal(World.Size - 2 * new Vector2(left, top), window.WebViewObj.Object.Size);
        Assert.Equal(default, window.WebViewObj.Object.Position);
    }

    [Fact]
    public void APageWithoutAWindowEndsWhenItSaysSo()
    {
        using var server = new CannedServer(_ => "<title>頁</title><p><a href='message:OnCloseWebView?done'>終わる</a></p>");
        using var client = new Client(server);
        var player = new SceneObject("Player") { Size = World.Size }.Add<WebViewPlayer>();
        player.Object.MoveTo(null);
        player.Open(server.Address);
        Assert.Throws<InvalidOperationException>(() => player.Open(server.Address));
        client.Until(() => client.World.Find("link") != null);
        client.Host.Click("link");
        Assert.Null(client.World.Find("link"));
        player.Open(server.Address);
        player.Close();
        Assert.False(client.World.FindAll<WebView>().Any());
    }

    [Theory]
    [InlineData(WebViewWindow.News.Category.Link, "/android/guide/partial/guide12_01"), InlineData(WebViewWindow.News.Category.Ident, "/android/serial?user_id=1&session_id=session")]
    public void NewsHaveTheirAddresses(WebViewWindow.News.Category category, string address)
    {
        using var client = new Client();
        UserService.Instance.Login("1", "session");
        Assert.Equal(Client.General.ApiUri.TrimEnd('/') + address, WebViewWindow.News.GetNewsUrl(category));
    }
}
