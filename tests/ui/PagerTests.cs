namespace Tests;

[Collection("game")]
public class PagerTests
{
    public class PagerView : View<PagerView>
    {
        [Scene] public ScrollPager? pager;
        [Scene] public ScrollQuestPager? questPager;
        [Scene] public PageManager? pageManager;
        [Scene] public Cell cell = null!;
    }

    public class Cell : Component
    {
        [Scene] public Text label = null!;
    }

    // Two columns and two rows fit.
    const string Parts = """
          .scrollRect 210x110
            +Mask
            .content 2 100x50 top-left gap=5
          .leftButton 20x20 left @-40,0
          .rightButton 20x20 right @40,0
          .pageNumText bottom
      *Cell 100x50
        .label
    """;

    static Interface Open(string pager)
    {
        var stage = new Interface(("PagerView", $"screen PagerView\n  .{pager} object 210x110\n{Parts}"));
        StrHelper.LoadContent("""[{"strKey":"300123","strValue":"{0}/{1}"}]""");
        stage.Views.ChangeView(new PagerView.Context());
        stage.Host.Step(5);
        return stage;
    }

    [Fact]
    public void QuickTapsThatBeginAndEndInOneFrameAllCount()
    {
        using var stage = Open("pager");
        var view = stage.Views.GetView<PagerView>();
        for (int i = 0; i < 16; i++) view.pager!.New(view.cell);
        var arrow = stage.Host.Find("rightButton");
        stage.Host.Run(0.5);
        for (int tap = 0; tap < 3; tap++)
        {
            var place = Vector2.Transform(arrow.Rect.Center, arrow.WorldMatrix);
            stage.Host.World.Pointer.Press(place);
            stage.Host.World.Pointer.Release(place);
            stage.Host.Step(2);
        }
        Assert.Equal(4, view.pager!.GetPageNum());
    }

    [Fact]
    public void APagerMovesItsChildrenPageByPageAndRound()
    {
        using var stage = Open("pager");
        var view = stage.Views.GetView<PagerView>();
        var pager = view.pager!;
        for (int i = 0; i < 4; i++) pager.New(view.cell);
        Assert.Equal((4, 1), (pager.OnePageShowNum, pager.GetMaxPageNum()));
        Assert.Null(stage.Host.World.Find("rightButton"));

        for (int i = 0; i < 5; i++) pager.New(view.cell);
        Assert.Equal(3, pager.GetMaxPageNum());
        stage.Host.Click("leftButton");
        Assert.Equal((3, 220f), (pager.GetPageNum(), pager.Content.Object.AnchoredPosition.Y));
        stage.Host.Click("rightButton");
        Assert.Equal("1", stage.Host.Find<Text>("pageNumText").Value);

        stage.Host.Drag(new(0, 0), new(-80, 10));
        Assert.Equal(2, pager.GetPageNum());
        stage.Host.Drag(new(0, 0), new(5, 50));
        Assert.Equal(2, pager.GetPageNum());
        pager.AllChildDestroy();
        pager.CheckOverPage();
        Assert.Equal((1, 1), (pager.GetPageNum(), pager.GetMaxPageNum()));
    }

    [Fact]
    public void PagedCellsAreFilledAgainForEachPage()
    {
        using var stage = Open("pageManager");
        var view = stage.Views.GetView<PagerView>();
        var cells = new PagedCells<Cell>(view.pageManager!, view.cell, (cell, index) => cell.label.Value = $"{index}");
        string Shown() => string.Join(' ', cells.Cells.Where(cell => cell.IsShown).Select(cell => cell.label.Value));

        cells.Show(6);
        Assert.Equal("0 1 2 3", Shown());
        stage.Host.Click("rightButton");
        Assert.Equal("4 5", Shown());
        Assert.Equal("2/2", stage.Host.Find<Text>("pageNumText").Value);
        cells.Show(5, keepsPage: true);
        Assert.Equal("4", Shown());
        cells.Show(2);
        Assert.Equal("0 1", Shown());
        Assert.Null(stage.Host.World.Find("rightButton"));
    }
}
