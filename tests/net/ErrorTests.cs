using Tarnesk;

namespace Tests;

[Collection("game")]
public class ErrorTests
{
    [Fact]
    public void ATapOnTheErrorScreenBeginsANewRun()
    {
        using var client = new Client(("Game", "screen Engine"));
        client.World.Scenes.Library = ViewService.Library;
        var wentOn = false;
        RpcService.Instance.Run(Work());
        ErrorService.Instance.ShowError(1003);
        ErrorService.Instance.ShowError(ErrorCode.TimeOut, "what follows from the first");
        client.Until(() => client.World.Find("textUI") != null);
        Assert.Equal(ErrorService.GetErrorMessage(ErrorCode.Default), client.ErrorText);
        Assert.False(wentOn);

        client.Host.Click(System.Numerics.Vector2.Zero);
        client.Until(() => client.World.Scenes.Find("Game") != null);
        Assert.Null(client.World.Find("textUI"));
        Assert.False(Engine.IsFirst);

        IEnumerator Work()
        {
            yield return null;
            wentOn = true;
        }
    }

    [Fact]
    public void TakesItsMessagesFromTheTextTable()
    {
        StrHelper.LoadContent("""[{"strKey":"300323","strValue":"切れました"}]""");
        ErrorService.UpdateErrorMessages();
        Assert.Equal("切れました", ErrorService.GetErrorMessage(RpcStatusCode.SESSION_TIMEOUT));
        Assert.Contains("E04001", ErrorService.GetErrorMessage(ErrorCode.FailedLoadAssetBundle));
        StrHelper.LoadContent("""[{"strKey":"300323","strValue":"（A01001）"}]""");
        ErrorService.UpdateErrorMessages();
    }

    [Fact]
    public void KeepsTheLatestReportsAndWhatItCannotRead()
    {
        using var client = new Client();
        File.WriteAllText(LogReport.FilePath, "{}");
        for (int i = 0; i < 301; i++) ErrorService.Instance.SendReport(i, "line\n\"x\"");
        Assert.Equal("{}", File.ReadAllText(LogReport.FilePath + ".damaged"));
        var reports = LogReport.Read();
        Assert.Equal((300, "1", "300", "line\n\"x\""), (reports.Count, reports[0]["err_code"], reports[^1]["err_code"], reports[^1]["err_msg"]));
        Assert.True((long)Json.Deserialize(reports[^1]["user_agent"])!["system_memory"] > 0);

        for (int i = 0; i < 30; i++) ErrorService.Instance.SendReport(i, new string('長', 1 << 20));
        Assert.InRange(new FileInfo(LogReport.FilePath).Length, 1 << 18, 1 << 20);
        Assert.Equal("29", LogReport.Read()[^1]["err_code"]);
    }
}
