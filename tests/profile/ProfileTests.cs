namespace Tests;

[Collection("game")]
public class ProfileTests
{
    [Fact]
    public void AWrongCodeStaysToBeMendedAndARightOneBringsALetter()
    {
        using var game = new Game();
        game.Enter();
        int letters = UserService.Instance.status.mailBoxCount.count;
        game.Host.Click(game.Host.World.FindAll<PlayerLevelIndicator>().First().Object.GetBelow<Button>()!.Object);
        game.Play.Rest(0.5);
        void Tell(string code)
        {
            game.Host.Find<TextInput>("convertText").Value = code;
            game.Tap("convertButton");
        }
        Tell("suzunote");
        Assert.Equal(("PlayerInfoView", "suzunote"), (game.Shown, game.Host.Find<TextInput>("convertText").Value));
        Tell("suzunone");
        Assert.Equal(("HomeView", letters + 1), (game.Shown, UserService.Instance.status.mailBoxCount.count));
        Assert.Equal($"{letters + 1}", game.Text("mainBoxBadgeObject"));
    }

    [Fact]
    public void TheProfileLeadsToTheVoicesOfTheStories()
    {
        using var game = new Game();
        game.Enter();
        game.Open("PlayerInfoView");
        game.Tap("_inforBt");
        game.TapOnTop("_cancelBt");
        Assert.Equal("PlayerInfoView", game.Shown);
        game.Tap("_inforBt");
        game.TapOnTop("_confirmBt", 0);
        game.Until(() => game.Shown == "DownVoiceLoader", "the download");
        Assert.Null(ViewService.Instance.GetView<PlayerInfoView>());
    }

    [Fact]
    public void TheRecordsNameTheBestHeroesAndNobodyWhereThereIsNone()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Of<Server.Merits>().Led = new() { [10123001] = 1, [10114002] = 2 });
        game.Open("FormationView");
        game.Open("HistoryView");
        Assert.Equal(["--", "朱里", "--"], Enumerable.Range(1, 3).Select(best => game.Host.Find($"Best{best}").Find("Name")!.Get<Text>()!.Value));
        HeaderService.Instance.OnHeaderCloseEvent();
        game.Until(() => game.Shown == "FormationView", "the screen before");
    }
}
