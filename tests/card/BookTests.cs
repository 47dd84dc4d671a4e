namespace Tests;

[Collection("game")]
public class BookTests
{
    [Fact]
    public void ThePlayerLeafsThroughTheBook()
    {
        using var game = new Game();
        game.Enter();
        game.Open("CardCollectionView");
        Assert.Equal(8, Entries().Count());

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

        IEnumerable<CollectionCard> Entries() => game.Play.Top!.Object.GetAllBelow<CollectionCard>().Where(entry => entry.Card is { isDisp: true });

        void Turn(string tab)
        {
            game.Host.Click(game.Host.Find(tab).Find("button")!);
            game.Play.Rest(1);
        }
    }
}
