namespace Tests.House;

[Collection("game")]
public class HelpTests
{
    [Fact]
    public void HelpPagesTurnInACircle()
    {
        using var game = new Game();
        game.Enter();
        game.Open("InformationView");
        Assert.Equal(("英傑の手引き", "英傑とは"), (game.Text("Ribbon"), game.Text("_mainTitle")));
        game.Tap("_leftButton");
        Assert.Equal(("2", "英傑を育てる"), (game.Text("_curPage"), game.Text("_mainTitle")));
        game.Tap("_rightButton");
        Assert.Equal("英傑とは", game.Text("_mainTitle"));
        game.Tap("_closeButton");

        game.Open("IntroductionView");
        Assert.Equal("武具を鍛える", game.Text("Heading"));
        Assert.Null(game.Host.World.Find("_leftButton"));
    }

    [Fact]
    public void APictureStandsWhereItsRowWantsIt()
    {
        var row = new Tarnesk.ConfigModel.InformationModel.InforRowModel(Json.Deserialize("""{"second_title":"刀","picture":"3","content":["一","insert_picture","二"]}""").dictionary);
        Assert.Equal(["一", "Common/Images/information/3.png", "二"], InformationView.PartsOf(row).Select(part => part.Text ?? part.Picture));
        row.Contents.RemoveAt(1);
        row.Picture = "";
        Assert.Equal(["一", "二", "Common/Images/information/10014.png"], InformationView.PartsOf(row).Select(part => part.Text ?? part.Picture));
        row.Picture = "0";
        Assert.Equal(2, InformationView.PartsOf(row).Count);
    }

    [Fact]
    public void RatesThatAServerDoesNotTellAreNone()
    {
        using var game = new Game();
        game.Server.Trouble.Bodies["Message.gacha_chance_all"] = """[{"card_rarity_1":"2.5"}]""";
        game.Enter();
        game.Open("ProbilityView");
        Assert.Equal([1, 0], game.Host.World.FindAll<Tarnesk.Information.ProbilityBlock>().Select(block => block.Object.GetAllBelow<Text>().Count(text => text.Value.Contains("2.5"))));
    }

    [Theory]
    [InlineData("SmithyEngraveRuneSelectPopUp", "", false, "guide03_02"), InlineData("MissionView", "", false, "guide02_01")]
    [InlineData("GardenView", "GardenSelectSeedPopUp", true, "guide03_05"), InlineData("GardenView", "ShopView", true, "guide02_01")]
    public void TheHelpButtonKnowsItsScreen(string view, string pop, bool isPopup, string page)
    {
        using var stage = new Interface();
        (stage.Views.CurrentView, stage.Views.CurrentPop) = (view, pop);
        Assert.Equal(page, WebViewHelpButton.PageFor(isPopup));
        Assert.True(File.Exists(Path.Combine(AppContext.BaseDirectory, "content/pages/guide/partial", page + ".html")));
    }

    [Theory]
    [InlineData("SmithyView", true, "guide03_02"), InlineData("GardenSelectSeedPopUp", false, "guide03_05")]
    public void TheGuideIsAtHandWhereItIsNeeded(string screen, bool isInMenu, string page)
    {
        using var game = new Game();
        game.Enter();
        game.Open(screen);
        if (isInMenu) game.Tap("Menu");
        game.TapAt<WebViewHelpButton>(button => button.Object.GetAbove<ViewBase>() == game.Play.Top);
        Assert.EndsWith(page, game.Host.World.FindAll<WebViewWindow>().Single().WebViewObj.Address);
    }
}
