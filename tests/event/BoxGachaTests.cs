using Tarnesk.Models;
using static Tarnesk.ServerCalls;

namespace Tests;

sealed class BoxPage : EventCommonBoxGachaTopPageBase<BoxPage>
{
    protected override IEnumerator SetUp() => Fetch(Tarnesk.Commands.Event17100501.GetGachaData(), body => SetEventData(body.dictionary));
    protected override void OnClickGacha1Button() => Draw(Tarnesk.Commands.Event17100501.Draw());
    protected override void OnClickGacha10Button() => Draw(Tarnesk.Commands.Event17100501.DrawMulti());
    protected override void OnClickShowLineUpButton() => ViewService.Instance.AddModalView(new BoxPrizes.Context());
}

sealed class BoxPrizes : EventCommonBoxGachaPrizesTabPopupBase<BoxPrizes>
{
    protected override IEnumerator Initialize() => Fetch(Tarnesk.Commands.Event17100501.GetPrizes(), body => CreateList(new EventCommonBoxGachaPrizeData(body.dictionary).prizes));
}

[Collection("game")]
public sealed class BoxGachaTests
{
    [Theory]
    [InlineData(9, 5, false, false)]
    [InlineData(10, 5, true, false)]
    [InlineData(100, 9, true, false)]
    [InlineData(100, 10, true, true)]
    [InlineData(500, 0, false, false)]
    public void ADrawNeedsItsPriceAndEnoughPrizes(long material, long left, bool one, bool ten)
    {
        var box = new EventCommonBoxGachaHeadData(Json.Deserialize($$"""{"quantity":{{material}},"total_rest_quantity":{{left}}}""").dictionary);
        Assert.Equal((one, ten), (EventCommonBoxGachaBase<HomeView>.CanDraw(1, box), EventCommonBoxGachaBase<HomeView>.CanDraw(10, box)));
    }

    [Fact]
    public void APageDrawsFromItsBoxAndShowsWhatIsLeft()
    {
        using var game = new Game();
        game.Server.Change(me => me.Of<Server.Tally>().Counts["enemies"] = 115);
        game.Enter();
        // The page is one of this program.
        ViewService.Library = new(new BundleScenes(Path.Combine(AppContext.BaseDirectory, "app", "scenes")), typeof(BoxPage).Assembly, typeof(ViewService).Assembly, typeof(Desktop.Session).Assembly);
        ViewService.Instance.AddModalView(new BoxPage.Context());
        game.Until(() => game.Shown == nameof(BoxPage) && game.Play.IsIdle, "the page");
        Assert.Equal(("115", "120/120"), (game.Text("materialQuantity"), game.Text("boxPrizeCount")));
        // A hasty second tap does nothing.
        for (int tap = 0; tap < 2; tap++) game.Host.Click("gacha10Button");
        game.Play.Rest();
        Assert.Equal(("15", "110/120"), (game.Text("materialQuantity"), game.Text("boxPrizeCount")));
        EventCommonBoxGachaDrawedPrize[] Drawn() => [.. game.Play.Top!.Object.GetAllBelow<EventCommonBoxGachaDrawedPrize>().Where(prize => prize.Object.ActiveInTree)];
        Assert.Equal(10, Drawn().Length);
        Assert.False(game.Host.Find("gacha10Button").Get<Button>()!.Usable);
        game.Tap("gacha1Button");
        Assert.Single(Drawn());
        Assert.False(game.Host.Find("gacha1Button").Get<Button>()!.Usable);

        game.Tap("showLineUpButton");
        Assert.Equal(nameof(BoxPrizes), game.Shown);
        game.Tap("Normal");
        game.TapOnTop("closeButton");
        game.Tap("closeButton");
        Assert.Equal("HomeView", game.Shown);
    }
}
