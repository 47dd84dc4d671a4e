namespace Tests.Boot;

[Collection("game")]
public class PlayTimeTests
{
    [Theory]
    [InlineData("123456789012345", true)]
    [InlineData("1234567890123456", false)]
    [InlineData("12345678901234567x", true)]
    [InlineData("123456789012345678", true)]
    [InlineData("123456789012345678\n", false)]
    [InlineData("１２３４５６７８９０１２３４５", false)]
    public void IdentityNumbers(string id, bool isGood) => Assert.Equal(isGood, RealNameAuthenView.AuthenId(id));

    [Theory]
    [InlineData("13012345678", true)]
    [InlineData("16012345678", false)]
    [InlineData("1,012345678", false)]
    [InlineData("1301234567", false)]
    public void MobileNumbers(string number, bool isGood) => Assert.Equal(isGood, RealNameAuthenView.AuthenNumber(number));

    [Fact]
    public void AMinorPlaysUntilTheLimitAndRests()
    {
        using var game = new Game();
        game.Enter();
        var manager = AntiAddictionManager.Instance;
        Assert.False(manager.StartCount);
        int rests = 0;
        manager.NotifyRest = () => rests++;
        manager.OnReceivedData(Json.Deserialize("""{"onlineTimeStamp":17999,"message":"soon"}"""));
        Assert.Equal((0, "soon", false), (rests, manager.TimeMessage, manager.ForbidPlay));
        manager.OnReceivedData(Json.Deserialize("""{"onlineTimeStamp":18000}"""));
        Assert.Equal((1, "soon", true, 1), (rests, manager.TimeMessage, manager.ForbidPlay, manager.Baned));

        // Somebody who has nearly rested enough sees the end of it; who leaves earlier is led to the title.
        ViewService.Instance.AddModalView(new AntiAddictionView.Context { RemainSeconds = 17998 });
        game.Until(() => game.Shown == "AntiAddictionView", "the rest");
        game.Until(() => game.Shown == "HomeView", "its end");
        Assert.Equal((0, false), (manager.Baned, manager.ForbidPlay));
        ViewService.Instance.AddModalView(new AntiAddictionView.Context { RemainSeconds = 17000 });
        game.Until(() => game.Shown == "AntiAddictionView", "the rest");
        game.Tap("_closeButton");
        game.Until(() => game.Shown == "TitleView", "the title");
        Assert.False(AntiAddictionManager.Instance.ForbidPlay);
    }

    [Fact]
    public void AFormNamesWhatIsWrong()
    {
        using var game = new Game();
        game.Enter();
        game.Open("RealNameAuthenView");
        var form = ViewService.Instance.GetView<RealNameAuthenView>();
        string Wrong() => string.Join(",", game.Host.World.FindAll<Text>().Where(text => text.Object.Name == "_inputTips" && text.IsShown).Select(text => text.Value[..2]));

        game.Tap("_submitButton");
        Assert.Equal("お名", Wrong());
        game.Host.Find<TextInput>("_nameField").Value = "名";
        Assert.Equal("", Wrong());
        game.Tap("_submitButton");
        Assert.Equal("身分", Wrong());
        game.Host.Find<TextInput>("_idField").Value = "123456789012345";
        game.Host.Find<TextInput>("_numberField").Value = "13012345678";
        game.Tap("_submitButton");
        game.Until(() => game.Shown == "HomeView", "the end of the form");
    }
}
