namespace Tests;

[Collection("game")]
public class BookTests
{
    [Fact]
    public void ThePlayerLeafsThroughTheBook()
    {
        using var game = new Game();
        game.Server.Change(me =>
        {
            me.Of<Server.Draws>().Remember(me.Give(10115001), me.World.Heroes[10123001], me.World.Heroes[10114002], Server.Clock.Now);
            return 0;
        });
        game.Enter();
        game.Open("CardCollectionView");
        Assert.Equal(8, Entries().Count());
        // The first heroes, too, tell who has called them.
        game.Host.Click(Entries().First(entry => entry.Card.cardId == 10115001).Object);
        game.Until(() => game.Shown == "CardCollectionDetailView" && game.Play.IsIdle, "the first hero");
        game.Tap("historyButton");
        game.Until(() => game.Shown == "CardCollectionDetailHistoryView" && game.Play.IsIdle, "the birth");
        Assert.Equal("圓", game.Text("parentName1"));
        foreach (int _ in Enumerable.Range(0, 2)) game.TapOnTop("closeButton");

        // Their successors stand by jobs; who was never met is an empty place.
        Turn("generation2_3Tab");
        Assert.Contains("圓", Entries().Select(entry => entry.Card.cardName));
        Turn("enemyTab");
        Assert.Equal("青鬼", Entries().ElementAt(3).Card.cardName);
        game.Host.Click(Entries().First().Object);
        game.Until(() => game.Shown == "CardCollectionDetailView" && game.Play.IsIdle, "the entry");
        Assert.Null(game.Host.World.Find("voiceButton"));
        var first = game.Text("description");
        game.Tap("pagerRight");
        Assert.NotEqual(first, game.Text("description"));
        game.Tap("pagerLeft");
        Assert.Equal(first, game.Text("description"));
        // The same by a swipe, wherever it begins.
        foreach (float x in new[] { 300, -100 })
        {
            game.Host.Drag(new(x, 0), new(x - 120, 0));
            game.Play.Rest(0.5);
            Assert.NotEqual(first, game.Text("description"));
            game.Tap("pagerLeft");
        }

        game.Tap("zoomButton");
        game.Until(() => game.Shown == "CardCollectionDetailZoomView" && game.Play.IsIdle, "the picture alone");
        var picture = game.Play.Top!.Object.GetBelow<ZoomImage>()!.Object.Find("image")!;
        var pointer = game.Host.World.Pointer;
        pointer.Turn(default, -1);
        game.Host.Step();
        Assert.Equal(0.98f, picture.Scale.X, 4);
        pointer.Press(default);
        pointer.Touch(1, Vector2.Zero);
        pointer.Touch(2, new(100, 0));
        game.Host.Step();
        pointer.Touch(2, new(400, 0));
        game.Host.Step(10);
        Assert.Equal(1.1f, picture.Scale.X, 4);
        // To lift them is no tap, which would close it.
        pointer.Touch(2, null);
        pointer.Touch(1, null);
        pointer.Release(default);
        game.Host.Step(10);
        Assert.Equal("CardCollectionDetailZoomView", game.Shown);
        game.Tap("zoomButton");
        game.Until(() => game.Shown == "CardCollectionDetailView", "the entry again");

        IEnumerable<CollectionCard> Entries() => game.Play.Top!.Object.GetAllBelow<CollectionCard>().Where(entry => entry.Card is { isDisp: true });

        void Turn(string tab)
        {
            game.Host.Click(game.Host.Find(tab).Find("button")!);
            game.Play.Rest(1);
        }
    }
}
