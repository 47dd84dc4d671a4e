namespace Tests;

[Collection("game")]
public class DialogTests
{
    [Theory]
    [InlineData(0, "_confirmBt", "confirmed"), InlineData(0, "_cancleBt", "closed"), InlineData(1, "_confirmBt", "confirmed")]
    public void AButtonCallsBackAndClosesTheDialog(int type, string button, string expected)
    {
        using var stage = new Interface();
        string answer = "";
        stage.Views.AddModalView(new DialogView.Context { Type = type, Content = "買いますか", OnConfirm = () => answer = "confirmed", OnClose = () => answer = "closed" });
        stage.Host.Step(5);
        Assert.Equal("買いますか", stage.Host.Find<Text>("_content").Value);
        if (type == 1) Assert.Null(stage.Host.World.Find("_cancleBt"));

        stage.Host.Click(button);
        Assert.Equal(expected, answer);
        Assert.Empty(stage.Views.GetViews<ViewBase>());
    }
}
