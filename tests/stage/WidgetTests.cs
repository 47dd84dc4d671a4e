namespace Tests;

public class WidgetTests
{
    sealed class Files(string text) : ISceneSource
    {
        public string? SceneText(string name) => name == "Board" ? text : null;
        public Sprite? Sprite(string path) => Theme.Sprite(path);
        public IEnumerable<string> SpritesIn(string folder) => [];
        public string Phrase(string id) => id;
    }

    public class Board : Component;

    readonly HeadlessHost host = new();

    void Show(string lines) =>
        new SceneLibrary(new Files("template Board panel 800x500\n" + lines), typeof(Board).Assembly).Build("Board").MoveTo(null);

    [Fact]
    public void AButtonClicksWhenItMay()
    {
        Show("  button Plain @-100,0 locks=off\n  button Locked @100,0");
        var clicks = new Dictionary<string, int> { ["Plain"] = 0, ["Locked"] = 0 };
        foreach (var name in clicks.Keys) host.Find<Button>(name).Clicked += () => clicks[name]++;
        foreach (var name in clicks.Keys) { host.Click(name); host.Click(name); }
        Assert.Equal((2, 1), (clicks["Plain"], clicks["Locked"]));
        host.Run(0.5);
        host.Click("Locked");
        Assert.Equal(2, clicks["Locked"]);
        host.Find<Button>("Plain").Usable = false;
        host.Click("Plain");
        Assert.Equal(2, clicks["Plain"]);
    }

    [Theory]
    [InlineData(0, 130), InlineData(1, 180), InlineData(2, 236), InlineData(9, 260)]
    public void APanelIsAsHighAsWhatItHolds(int rows, float height)
    {
        Show("  panel Sheet 300x100..260\n    object fill\n      col List top @0,-40\n    done");
        for (int i = 0; i < rows; i++) _ = new SceneObject("Row", host.World.Find("List")) { Size = new(100, 50) };
        Assert.Equal(height, host.World.Find("Sheet")!.Size.Y);
    }

    [Fact]
    public void PaperAndPanelFollowTheWords()
    {
        Show("  panel Sheet 560x100..420\n    col top @0,-50\n      note");
        var (sheet, words) = (host.World.Find("Sheet")!, host.Find<Text>("Text"));
        float Height(int lines)
        {
            words.Value = string.Join('\n', Enumerable.Repeat("霧", lines));
            host.Run(0.1);
            return sheet.Size.Y;
        }
        Assert.Equal([146, 224, 146], [Height(1), Height(5), Height(2)]);
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        Show("  col\n    +ToggleGroup\n    toggle One on\n    toggle Two");
        var changes = new List<string>();
        foreach (var name in new[] { "One", "Two" }) host.Find<Toggle>(name).Changed += on => changes.Add($"{name} {on}");
        host.Click("Two");
        host.Click("Two");
        host.Find<Toggle>("Two").On = true;
        Assert.Equal(["One False", "Two True"], changes);
    }

    [Fact]
    public void AListScrollsByDragWheelAndBarAndStaysInside()
    {
        Show("  scroll 300x200\n    item Row{1..10} 280x44\n    .Bar bar right");
        var view = host.Find<ScrollView>("scroll");
        Assert.Equal(new Vector2(0, 10 * 50 - 6 - 200), view.Range);
        host.World.Pointer.Turn(default, -1);
        host.Step();
        Assert.Equal(40, view.Offset.Y);
        host.Drag(default, new(0, 60), frames: 10);
        Assert.InRange(view.Offset.Y, 95, 200);
        host.Click(new Vector2(146, 0));
        Assert.Equal(view.Range.Y / 2, view.Offset.Y, 1f);
        view.Offset = new(0, 900);
        host.Run(2);
        Assert.Equal(view.Range, view.Offset);
    }

    [Fact]
    public void AGroupMakesRoomForWhatComesIntoOneInsideIt()
    {
        Show("  col Outer gap=0\n    col Inner gap=0\n    object Last 100x40");
        Assert.Equal(0, host.Find("Last").Position.Y);
        for (int i = 0; i < 2; i++) new SceneObject("New", host.Find("Inner"));
        Assert.Equal((-40, 120), (host.Find("Last").Position.Y, host.Find("Outer").Size.Y));
    }

    [Fact]
    public void HigherLayersLieOnTopWhereverTheyStand()
    {
        Show("  object\n    +Canvas order=2\n    image Upper 100x100 color=#ff0000 block\n  object\n    +Canvas order=1\n    image Lower 100x100 color=#00ff00 block");
        host.Draw();
        Assert.Equal(new Color(1, 0, 0), host.PixelAt(default));
        host.Find("Upper").Parent!.Get<Canvas>()!.Order = 0;
        host.Draw();
        Assert.Equal(new Color(0, 1, 0), host.PixelAt(default));
    }

    [Fact]
    public void ADropDownOpensChoosesAndCloses()
    {
        Show("  drop Sort options=name,level,rarity");
        var sort = host.Find<DropDown>("Sort");
        var changes = new List<int>();
        sort.Changed += changes.Add;
        host.Click("Sort");
        Assert.True(sort.IsOpen);
        host.Click(host.World.FindAll<Text>().First(text => text.Value == "rarity").Object);
        Assert.Equal((false, "rarity"), (sort.IsOpen, sort.Label!.Value));
        host.Click("Sort");
        host.Click(new Vector2(-380, 200));
        Assert.False(sort.IsOpen);
        Assert.Equal([2], changes);
    }

    [Fact]
    public void ALongDropDownScrollsAndStaysOnTheScreen()
    {
        Show($"  drop Count bottom @0,6 options={string.Join(',', Enumerable.Range(1, 99))}");
        var count = host.Find<DropDown>("Count");
        count.Value = 59;
        host.Click("Count");
        var row = host.World.FindAll<Text>().Last(text => text.Value == "60").Object;
        var panel = row.GetAbove<ScrollView>()!.Object.Parent!;
        float bottom = panel.WorldPosition.Y + panel.Rect.Min.Y;
        Assert.InRange(bottom, -World.Size.Y / 2, 0);
        Assert.InRange(row.WorldPosition.Y, bottom, bottom + panel.Size.Y);
        host.Click(row);
        Assert.Equal("60", count.Label!.Value);
    }

    [Fact]
    public void ATappedFieldTakesWhatIsTyped()
    {
        Show("  input Name limit=5");
        host.World.Keyboard.Type("lost");
        host.Step();
        host.Click("Name");
        host.World.Keyboard.Type("花の<b>守");
        host.World.Keyboard.Press(Key.Back);
        host.Step();
        var name = host.Find<TextInput>("Name");
        Assert.Equal("花の<b", name.Value);
        host.World.Keyboard.Press(Key.Enter);
        host.Step();
        Assert.False(name.HasFocus);
    }

    [Fact]
    public void ADialogStandsAboveAllAndRunsWhatWasChosen()
    {
        var answers = new List<string>();
        Show("  button Behind 400x300");
        host.Find<Button>("Behind").Clicked += () => answers.Add("behind");
        Dialog.Show("title", "message", "yes", () => answers.Add("yes"), "no", () => answers.Add("no"));
        host.Click(new Vector2(-150, 100));
        host.Click("CancelButton");
        Assert.Null(host.World.Find("Dialog"));
        Dialog.Show("title", "message");
        Assert.Null(host.World.Find("CancelButton"));
        host.Click("ConfirmButton");
        Assert.Equal(["no"], answers);
    }

    [Theory]
    [InlineData("https://example.com/a?b=c", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("example.com", false)]
    public void OnlyWebAddressesAreOpened(string address, bool opens) => Assert.Equal(opens, host.World.Machine.Open(address));

    [Theory]
    [InlineData(1024, 576, 1024)]
    [InlineData(2400, 1152, 1200)]
    [InlineData(4000, 1152, 1250)]
    [InlineData(1024, 768, 1024)]
    public void AWideWindowShowsMore(int width, int height, float seen)
    {
        using var host = new HeadlessHost(width, height);
        Assert.Equal(new Vector2(seen, 576), host.World.Screen);
        var mark = new SceneObject("mark") { Size = new(8), Position = new(-seen / 2 + 2, 280) };
        mark.Add<Image>().Color = new(1, 0, 0);
        mark.MoveTo(null);
        host.Draw();
        Assert.Equal(new Color(1, 0, 0), host.PixelAt(mark.Position));
    }

    [Theory]
    [InlineData("100x40", "-50,-20 50,20")]
    [InlineData("100x40 @10,5", "-40,-15 60,25")]
    [InlineData("100x40 top-left @10,-20", "-390,190 -290,230")]
    [InlineData("100x40 right", "300,-20 400,20")]
    [InlineData("fill=10,20", "-390,-230 390,230")]
    public void WordsPlaceAnObject(string words, string corners)
    {
        Show($"  object Thing {words}");
        var thing = host.Find("Thing");
        Vector2 low = thing.Position + thing.Rect.Min, high = thing.Position + thing.Rect.Max;
        Assert.Equal(corners, $"{low.X},{low.Y} {high.X},{high.Y}");
    }

    [Theory]
    [InlineData("英傑を選び、召喚します。", 100, "英傑を選|び、召喚|します。")]
    [InlineData("これは長い「言葉」です", 125, "これは長い|「言葉」で|す")]
    [InlineData("one two three", 110, "one two |three")]
    [InlineData("<b>一</b>\n<size=40>二</size>", 300, "一|二")]
    [InlineData("\u200b春", 0, "|春")]
    public void LinesBreakWhereTheyMay(string text, float width, string lines)
    {
        int expected = lines.Split('|').Length;
        var label = new Text { Value = text, Size = 25, Spacing = 1 };
        float plain = text.Contains("size") ? 25 + 40 : 25 * expected;
        Assert.Equal(plain, label.PreferredSize(width).Y, 1f);
    }

    // As few lines as can be; the longest tells where the text was broken.
    [Theory]
    [InlineData("お茶を淹れておきました。", 10, Align.Left, "淹れておきました。")]
    [InlineData("おかえりなさい。鈴が、高く鳴りました。", 17, Align.Center, "鈴が、高く鳴りました。")]
    [InlineData("このクエストは、三時間だけ挑めます。", 12, Align.Center, "三時間だけ挑めます。")]
    [InlineData("すべての声が聞こえます", 8, Align.Center, "すべての声が")]
    public void LinesEndBehindAPhrase(string text, int letters, Align align, string longest)
    {
        var size = new Text { Value = text, Size = 25, Spacing = 1, Align = align }.PreferredSize(25 * letters);
        Assert.Equal(new Vector2(25 * longest.Length, 50), size, (one, other) => Vector2.Distance(one, other) < 1);
    }
}
