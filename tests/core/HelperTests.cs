namespace Tests.Core;

[Collection("game")]
public class HelperTests
{
    [Fact]
    public void AServiceThatGoesLeavesItsSuccessorInCharge()
    {
        using var host = new HeadlessHost();
        var (old, next) = (new SceneObject("old"), new SceneObject("next"));
        old.MoveTo(null);
        next.MoveTo(null);
        old.Add<MasterService>();
        var service = next.Add<MasterService>();
        old.DestroyNow();
        Assert.Same(service, MasterService.Instance);
        next.Destroy();
        Assert.False(MasterService.Valid);
    }

    [Theory]
    [InlineData("abcdef", 4, "abcd"), InlineData("abcdef", 6, "abcdef"), InlineData("日本語文", 8, "日本語文"), InlineData("日本語文", 7, "日本語"), InlineData("éab", 3, "éa")]
    [InlineData("abcdefghijklm😀", 16, "abcdefghijklm"), InlineData("abcdefghijkl😀x", 16, "abcdefghijkl😀")]
    public void NamesAreCutByTheirWidthBetweenCharacters(string name, int width, string cut) => Assert.Equal(cut, StringHelper.GetMaxLenString(name, width));

    [Fact]
    public void SecondsShowAsACountdown()
    {
        StrHelper.LoadContent("""[{"strKey":"300250","strValue":"{0}d{1}h"},{"strKey":"300251","strValue":"d"},{"strKey":"300252","strValue":"h"},{"strKey":"300253","strValue":"m"},{"strKey":"300254","strValue":"s"}]""");
        Assert.Equal(["00:00:59", "47:59:59", "2d0h0m0s", "3d2h5m7s"], new[] { 59, 172799, 172800, 3 * 86400 + 7507 }.Select(ConvertTime.SecondToHMS));
        Assert.Equal(("02:05", "1d3h"), (ConvertTime.SecondToMS(3725), ConvertTime.SecondToDH(86400 + 3 * 3600)));
        Assert.Equal((0, 90), (ConvertTime.DateToSeconds(ConvertTime.Infinite), ConvertTime.GetSecondsFromDate("2018-01-01 00:00:00", "2018-01-01 00:01:30")));
    }

    [Fact]
    public void ACountdownEndsWithItsLastSecond()
    {
        using var host = new HeadlessHost();
        var shop = new SceneObject("shop");
        var text = new SceneObject("Text", shop).Add<Text>();
        var timer = shop.Add<CountTimer>();
        shop.MoveTo(null);
        var ended = 0;
        timer.OnStart(3600, () => ended++);
        Assert.Equal("01:00:00", text.Value);
        host.Run(3599.5);
        Assert.Equal(("00:00:01", 0), (text.Value, ended));
        host.Run(10);
        Assert.Equal(("00:00:00", 1), (text.Value, ended));

        StrHelper.LoadContent("""[{"strKey":"300250","strValue":"{0}d{1}h"}]""");
        timer.OnStart(86401, () => ended++);
        host.Run(5);
        Assert.Equal(("1d0h", 1), (text.Value, ended));
        timer.Reset();
        Assert.Equal("", text.Value);
    }

    [Fact]
    public void TablesAreCutAtEveryComma()
    {
        Assert.Empty(CSVHelper.Parse(""));
        Assert.Equal([["a", "b"], [""], ["", "", "", ""], [" c "]], CSVHelper.Parse("a,b\r\n\n,,,\r c \n"));
        var file = Path.Combine(UserData.Folder, "a.csv");
        Assert.Empty(CSVHelper.Load(file));
        CSVHelper.Save([["日", 1.5f], [true]], file);
        Assert.Equal([["日", "1.5"], ["True"]], CSVHelper.Load(file));
    }
}
