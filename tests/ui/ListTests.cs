namespace Tests;

[Collection("game")]
public class ListTests
{
    [Fact]
    public void OnlyTheCurrentPageIsOnTheStage()
    {
        using var stage = new Interface(("ScrollPagerLimit", """
            template ScrollPagerLimit object 420x210
              .scrollRect fill
                .content 4 100x100 gap=5
              .leftButton arrow
              .rightButton arrow
            """));
        var thing = ViewService.Library.Build(nameof(ScrollPagerLimit));
        thing.MoveTo(null);
        var pager = thing.Get<ScrollPagerLimit>()!;
        var children = Enumerable.Range(0, 20).Select(i => new SceneObject($"Child{i}")).ToList();
        children.ForEach(pager.SetChild);
        int[] Seen() => [.. children.Index().Where(child => child.Item.ActiveInTree).Select(child => child.Index)];

        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7], Seen());
        pager.SetPage(5);
        Assert.Equal((3, "16,17,18,19"), (pager.GetPageNum(), string.Join(',', Seen())));
        pager.SetPage(0);
        Assert.Equal(3, pager.GetPageNum());
        stage.Host.Step();
        stage.Host.Click("rightButton");
        Assert.Equal(0, Seen()[0]);
    }

    [Theory]
    [InlineData(1, 0, 6), InlineData(0.5f, 4, 11), InlineData(0, 9, 14)]
    public void ALongListShowsTheRowsInView(float bar, int first, int last)
    {
        using var stage = new Interface(("ScrollObjectManager", """
            template ScrollObjectManager object 300x500
              .scrollbar bar
              object View 300x500
                .customGrid addSizeVec=300,90 spacingVec=0,10
            """));
        var thing = ViewService.Library.Build(nameof(ScrollObjectManager));
        thing.MoveTo(null);
        var grid = thing.GetBelow<CustomGrid>()!;
        for (int i = 0; i < 15; i++) new SceneObject($"Row{i}", grid.Object);
        grid.SetLayout();
        var scrollbar = thing.GetBelow<Slider>()!;
        scrollbar.Value = 1;
        thing.Get<ScrollObjectManager>()!.Setup();
        scrollbar.Value = bar;
        Assert.Equal(Enumerable.Range(first, last - first + 1), grid.GetObjects().Index().Where(row => row.Item.Active).Select(row => row.Index));
    }

    [Fact]
    public void ASceneCanLookDifferentOnPhones()
    {
        using var stage = new Interface(("PlatformActivator", "template PlatformActivator object sp.Active=off"), ("PlatformLayouter", "template PlatformLayouter object sp.Position=30,40 pc.Position=5 sp.Rotation=90"));
        var hidden = ViewService.Library.Build(nameof(PlatformActivator));
        var placed = ViewService.Library.Build(nameof(PlatformLayouter));
        hidden.MoveTo(null);
        placed.MoveTo(null);
        Assert.False(hidden.Active);
        hidden.Get<PlatformActivator>()!.SetParameter(true);
        Assert.True(hidden.Active);
        Assert.Equal((new Vector2(30, 40), 90), (placed.AnchoredPosition, placed.Rotation));
        placed.Get<PlatformLayouter>()!.UpdatePcParameter();
        Assert.Equal(new Vector2(5), placed.AnchoredPosition);
    }
}
