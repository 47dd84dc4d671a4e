namespace Tests.House;

[Collection("game")]
public class PosterTests
{
    [Fact]
    public void TheNoticeBoardIsReadOnce()
    {
        using var game = new Game();
        game.Enter();
        game.Open("GamePosterView");
        int Unread() => game.Host.World.FindAll<SideButton>().Count(button => button.Object.Find("_notice")!.Active);
        Assert.Equal(4, Unread());
        game.Host.Click(game.Host.World.FindAll<SideButton>().ElementAt(2).Object);
        game.Play.Rest(1);
        Assert.Equal(3, Unread());
        Assert.Contains("百層の塔", game.Text("paragraph") + game.Text("heading"));

        game.Tap("_systemBt");
        Assert.Equal(5, game.Host.World.FindAll<SideButton>().Count());
        Assert.Equal("はじめての方へ", game.Text("_btName"));
        game.Host.World.Clock.Start = new(2026, 3, 14);
        game.Tap("_checkBoxBt");
        game.Tap("_closeBt");
        Assert.Equal("HomeView", game.Shown);

        game.Open("GamePosterView");
        Assert.Equal(3, Unread());
        Assert.True(game.Host.Find<Toggle>("_checkBoxBt").On);
        game.Tap("_closeBt");
        game.Host.World.Clock.Start = new(2026, 4, 13);
        game.Open("GamePosterView");
        Assert.False(game.Host.Find<Toggle>("_checkBoxBt").On);
    }

    [Fact]
    public void ANoticeWithoutAPageBringsItsOwn()
    {
        var poster = new Tarnesk.Models.GamePosterModel(Json.Deserialize("""{"id":5,"content_version":1,"content":"<p>花見</p>"}""").dictionary);
        var first = new Uri(PosterPage.Create(poster)).LocalPath;
        Assert.Contains("花見", File.ReadAllText(first));
        poster.ContentVersion = 2;
        Assert.NotEqual(first, new Uri(PosterPage.Create(poster)).LocalPath);
        Assert.False(File.Exists(first));
    }

    [Fact]
    public void OnlyPagesOfTheGameAreReadFromTheDisk()
    {
        using var stage = new Interface();
        var root = new SceneObject("Screen") { Size = World.Size };
        root.MoveTo(null);
        var own = PosterPage.Create(new(Json.Deserialize("""{"id":6,"content":"<p>花見</p>"}""").dictionary));
        // The second stands beside the game's folder and begins like it.
        foreach (var other in new[] { Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid():N}.html"), UserFolder.Path + "-other.html" })
        {
            File.WriteAllText(other, "<p>秘密</p>");
            var window = WebViewWindow.Open(own, root);
            Assert.Equal("花見", stage.Host.Find<Text>("paragraph").Value);
            window.SetupWebViewObject(new Uri(other).AbsoluteUri, 0, 0, 0, 0);
            Assert.Null(stage.Host.World.Find("paragraph"));
            File.Delete(other);
            window.Object.Destroy();
        }
    }

    [Fact]
    public void APageThatCannotBeKeptIsNoPage()
    {
        using var stage = new Interface();
        var root = new SceneObject("Screen") { Size = World.Size };
        root.MoveTo(null);
        var inTheWay = Path.Combine(UserFolder.Path, "webview", "poster_7_0.html");
        Directory.CreateDirectory(inTheWay);
        bool isClosed = false;
        WebViewWindow.Open(PosterPage.Create(new(Json.Deserialize("""{"id":7,"content":"<p>花見</p>"}""").dictionary)), root, () => isClosed = true);
        stage.Host.Run(0.5);
        Directory.Delete(inTheWay);
        Assert.True(isClosed);
    }
}
