
namespace Tests;

public class SceneTests
{
    // Holds scene files in memory.
    sealed class Source(params (string Name, string Text)[] files) : ISceneSource
    {
        public string? SceneText(string name) => files.FirstOrDefault(file => file.Name == name).Text;
        public Sprite? Sprite(string path) => Theme.Sprite(path);
        public IEnumerable<string> SpritesIn(string folder) => folder == "look/" ? ["row", "paper"] : [];
        public string Phrase(string id) => $"text {id}";
    }

    public class Shelf : Component
    {
        [Scene] public Text _title = null!;
        [Scene] public Button? buyButton, sellButton;
        [Scene] public Book[] books = null!;
        [Scene] public Book? bookTemplate;
        [Scene] public Dictionary<string, Sprite>? covers;
        [Scene] public Rule[]? rules;
        [Scene] public float price;
        public int Bought;

        void OnBuy() => Bought++;
    }

    public class Book : Component
    {
        [Scene] public Text name = null!;
        [Scene] public Shelf shelf = null!;
        public string Note = "";
    }

    [Scene]
    public class Rule
    {
        public Button? button;
        public int level;
    }

    const string BookFile = "template Book item 200x40\n  .name fill";

    static SceneObject Build(string text, List<string>? missing = null)
    {
        var library = new SceneLibrary(new Source(("Shelf", text), ("Book", BookFile)), typeof(Shelf).Assembly);
        if (missing != null) library.FieldMissing += missing.Add;
        return library.Build("Shelf");
    }

    [Fact]
    public void LinesBecomeObjectsAndFields()
    {
        using var host = new HeadlessHost();
        var shelf = Build("""
            template Shelf panel 600x300 list=look/
              .price 2.5
              ._title top @0,-10 #300123
              .{buy,sell}Button 100x40 @-60,-100|60,-100 "buy|sell" on=OnBuy
              col books
                Book{1..3}
              *.bookTemplate
              .rules button={buy,sell}Button level={1..2}
            """.Replace("Book{1..3}", "Book {One,Two,Three}")).Get<Shelf>()!;
        shelf.Object.MoveTo(null);

        Assert.Equal("text 300123", shelf._title.Value);
        Assert.Equal(2.5f, shelf.price);
        Assert.Equal("look/paper", shelf.covers!["paper"].Name);
        Assert.Equal("sell", shelf.sellButton!.Object.GetBelow<Text>()!.Value);
        Assert.Equal(new Vector2(60, -100), shelf.sellButton.Object.Position);
        Assert.Equal(["One", "Two", "Three"], shelf.books.Select(book => book.Object.Name));
        Assert.All(shelf.books, book => Assert.Same(shelf, book.shelf));
        Assert.Equal([(shelf.buyButton, 1), (shelf.sellButton, 2)], shelf.rules!.Select(rule => (rule.button, rule.level)));
        Assert.False(shelf.bookTemplate!.Object.ActiveInTree);

        host.Click("buyButton");
        Assert.Equal(1, shelf.Bought);
    }

    [Fact]
    public void ACopyLinksToItsOwnPartsAndStartsFresh()
    {
        using var host = new HeadlessHost();
        var shelf = Build("template Shelf\n  ._title\n  .buyButton on=OnBuy\n  .rules button=buyButton level=4\n  col books\n    Book").Get<Shelf>()!;
        shelf.Object.MoveTo(null);
        shelf._title.Value = "changed";
        shelf.books[0].Note = "run-time";

        var copy = shelf.Object.Copy().Get<Shelf>()!;
        Assert.NotSame(shelf._title, copy._title);
        Assert.Equal("changed", copy._title.Value);
        Assert.Same(copy, copy.books[0].shelf);
        Assert.Same(copy.buyButton, copy.rules![0].button);
        Assert.Equal("", copy.books[0].Note);
        copy.buyButton!.PointerClick(default);
        Assert.Equal((0, 1), (shelf.Bought, copy.Bought));
    }

    [Fact]
    public void ScenesStandBesideEachOtherAndGoAtOnce()
    {
        using var host = new HeadlessHost();
        var scenes = host.World.Scenes;
        scenes.Library = new(new Source(("Shelf", "screen Shelf\n  ._title \"a\""), ("Book", BookFile)), typeof(Shelf).Assembly);
        var stray = new SceneObject("stray");
        stray.MoveTo(null);
        var first = scenes.Load("Shelf");
        var second = scenes.Load("Shelf");
        second.Take(stray);
        second.Root.MoveTo(first.Root);
        Assert.Equal(2, scenes.Count);

        second.Unload();
        Assert.Equal((1, first), (scenes.Count, scenes.Find("Shelf")));
        Assert.True(second.Root.IsDestroyed && stray.IsDestroyed);
        Assert.True(first.Root.Exists());

        var last = scenes.LoadAlone("Shelf");
        Assert.Equal([last], scenes.Loaded);
        Assert.Equal([last.Root], host.World.Roots);
    }

    [Theory]
    [InlineData("template Shelf\n  .titel", "Shelf:2: no class above has a scene field titel; did you mean _title?")]
    [InlineData("template Shelf\n\n  bottle", "Shelf:3: there is no class or kind bottle")]
    [InlineData("template Shelf\n  ._title bold", "Shelf:2: nothing here knows the word 'bold'")]
    [InlineData("template Shelf\n  ._title size=big", "Shelf:2: The input string 'big' was not in a correct format.")]
    [InlineData("template Shelf\n  image sprite=look/none", "Shelf:2: there is no picture look/none")]
    [InlineData("template Shelf\n  .buyButton on=OnSteal", "Shelf:2: no class above has a method OnSteal")]
    [InlineData("template Shelf\n  text \"open", "Shelf:2: a quote is not closed")]
    [InlineData("template Book", "Shelf:1: the file of Shelf begins with another class, Book")]
    [InlineData("panel", "Shelf:1: a scene file begins with 'screen CLASS' or 'template CLASS'")]
    public void AMistakeIsNamedWithItsLine(string text, string message) =>
        Assert.Equal(message, Assert.Throws<SceneException>(() => Build(text)).Message);

    [Fact]
    public void FieldsLeftEmptyAreReportedUnlessTheyMayBeAbsent()
    {
        var missing = new List<string>();
        Build("template Shelf\n  Book", missing);
        Assert.Equal(["Shelf: Shelf._title"], missing);

        missing.Clear();
        var shelf = Build("template Shelf\n  row\n    .*\n    Book", missing);
        Assert.Empty(missing);
        Assert.Equal("_title", shelf.Children[0].Children[0].Name);
    }

    public class NewBook : Book;

    [Fact]
    public void AClassWithoutAFileTakesTheOneOfTheClassItComesFrom()
    {
        var source = new Source(("Shelf", "template Shelf\n  ._title\n  NewBook"), ("Book", BookFile));
        var library = new SceneLibrary(source, typeof(Shelf).Assembly);
        Assert.NotNull(library.Build("Shelf").GetBelow<NewBook>()!.name);
        Assert.NotNull(library.Build("NewBook").Get<NewBook>()!.name);
    }

    [Fact]
    public void AFileGoesOnFromAnother()
    {
        var source = new Source(("Shelf", "screen Shelf like=Board\n  ._title @0,-20\n  .buyButton"), ("Board", "template Board 300x200\n  ._title 100x40 \"a\""));
        var shelf = new SceneLibrary(source, typeof(Shelf).Assembly).Build("Shelf").Get<Shelf>()!;
        Assert.Equal(("a", new Vector2(0, -20)), (shelf._title.Value, shelf._title.Object.Position));
        Assert.NotNull(shelf.buyButton);
        Assert.Single(shelf.Object.GetAllBelow<Text>(hiddenToo: true), text => text.Object.Name == "_title");
    }

    [Fact]
    public void EverySceneFileOfTheGameIsComplete()
    {
        using var host = new HeadlessHost();
        var source = new Content();
        var library = new SceneLibrary(source, typeof(Tarnesk.UserService).Assembly, typeof(Desktop.Gallery).Assembly);
        List<string> missing = [], covered = [];
        library.FieldMissing += missing.Add;
        // Files of families, and those that others go on from, are built through their members.
        var game = typeof(Tarnesk.ViewBase).Assembly.GetTypes().ToLookup(type => type.Name.Split('`')[0]);
        var members = game.SelectMany(types => types).Where(type => type.IsAssignableTo(typeof(Tarnesk.ViewBase)) && !type.IsAbstract).Select(type => type.Name);
        var shared = source.SceneNames.SelectMany(name => source.SceneText(name)!.Split('\n')[0].Split(' ', '\r')).Where(word => word.StartsWith("like=")).Select(word => word[5..]).ToHashSet();
        // A screen comes in a bundle of its own, which is not there when another one goes on from it.
        Assert.All(shared, name => Assert.StartsWith("template", source.SceneText(name)));
        foreach (var name in source.SceneNames.Where(name => !game[name].Any(type => type.IsAbstract) && !shared.Contains(name)).Union(members))
        {
            var scene = library.Build(name);
            if (source.SceneText(name)?.Split('\n')[0].TrimEnd().EndsWith(" popup") != true) continue;
            scene.MoveTo(null);
            covered.AddRange(Covered(host.World, scene));
            scene.DestroyNow();
        }
        Assert.Empty(missing);
        Assert.True(covered.Count == 0, string.Join("\n", covered.Distinct()));
    }

    // Buttons that lie, if only in part, under something larger that takes their taps. Other buttons may take turns in one place.
    static IEnumerable<string> Covered(World world, SceneObject screen) =>
        from button in screen.GetAllBelow<Button>()
        let rect = button.Object.Rect
        let above = new Vector2[] { new(0.5f), new(0.25f), new(0.75f), new(0.25f, 0.75f), new(0.75f, 0.25f) }
            .Select(part => HitTest.Find(world, Vector2.Transform(rect.Min + rect.Size * part, button.Object.WorldMatrix)))
            .FirstOrDefault(hit => hit != null && hit.Get<Button>() == null && hit.Size.X > rect.Size.X && !hit.AndAbove().Contains(button.Object) && !button.Object.AndAbove().Contains(hit))
        where above != null
        select $"{screen.Name}: {button.Object.Name} under {above.Name}";
}
