using System.Reflection;
using System.Text.RegularExpressions;
using Server;
using Tarnesk;
using Tarnesk.Config;
using Commands = Tarnesk.Commands;

namespace Tests;

[Collection("game")]
public class CallTests
{
    const string Gone = "E010010", Unreadable = "E03001", Unknown = "E02001", SessionLost = "A01001";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TellsAboutThePlayerBeforeItCallsBack(bool enciphered)
    {
        using var client = new Client();
        Client.General.EncryptionNetwork = enciphered;
        client.Enter();
        string? name = null;
        RpcService.Instance.Call(Commands.General.AppInit(), body => name = UserService.Instance.status.nickName + body["user_settings"]);
        client.Until(() => name != null);
        Assert.Equal("", client.Shown);
    }

    // The line that has answered becomes that of the whole game.
    [Theory]
    [InlineData(Fault.Dead, 1, true, null)]
    [InlineData(Fault.Cut, 1, true, null)]
    [InlineData(Fault.Stalled, 1, true, null)]
    [InlineData(Fault.Damaged, 2, false, null)]
    [InlineData(Fault.Damaged, 3, false, Unreadable)]
    [InlineData(Fault.Dead, 4, false, Gone)]
    public void GoesToAnotherLineWhenOneFails(Fault fault, int times, bool changesLine, string? error)
    {
        using var client = new Client();
        client.Enter();
        client.Sample.Server.Trouble.Next("_c=Deck.get_all", fault, times);
        var body = client.Call(Commands.Deck.GetAll(), secondsAFrame: 0.3);
        Assert.Equal(client.Sample.Server.Lines[changesLine ? 1 : 0], Client.General.ApiUri);
        if (error == null) Assert.NotEmpty(body.collection);
        else Assert.Contains(error, client.ErrorText);
    }

    [Fact]
    public void ALineMayBeAFolderOfItsHost()
    {
        int failures = 1;
        using var server = new CannedServer(path => failures-- > 0 ? "HTTP 502" : path.StartsWith("/b/android/raw?") ? """{"status_code":200,"body":[]}""" : "HTTP 404");
        using var client = new Client(server);
        NetworkConfigHelper.Instance.GetNetworkConfigJson($$"""{"list":[{"ser":"{{server.Address}}/a","cdn":"x"},{"ser":"{{server.Address}}/b","cdn":"x"}]}""");
        RpcService.Instance.SetupUri();
        Assert.NotNull(client.Call(Commands.Deck.GetAll()));
        Assert.Equal($"{server.Address}/b", Client.General.ApiUri);
    }

    [Fact]
    public void WhatNobodyWaitsForMayGetLost()
    {
        using var client = new Client();
        client.Enter();
        client.Sample.Server.Trouble.Next("_c=Message.get_card_message", Fault.Dead, 4);
        RpcService.Instance.CallWithOutWait(Commands.Message.GetCardMessage(0));
        client.Until(() => HttpRequester.Instance.requestCount == 0);
        client.Sample.Server.Trouble.Bodies["Message.get_anti_addiction_message"] = "null";
        RpcService.Instance.CallWithOutWait(Commands.Message.GetAntiAddictionMessage(), body => _ = body.dictionary);
        Assert.NotNull(client.Call(Commands.Deck.GetAll()));
    }

    // What the server may have done already is not asked for again.
    [Theory]
    [InlineData("ItemShop.buy", null, 1)]
    [InlineData("ItemShop.buy", "HTTP 502", 1)]
    [InlineData("Event18032201.buy", "HTTP 502", 1)]
    [InlineData("Gacha.draw_first_single", "HTTP 502", 1)]
    [InlineData("Deck.get_all", "HTTP 500", 1)]
    [InlineData("Deck.get_all", "HTTP 502", 4)]
    public void SendsACallOnlyOnceWhenItMustNotRunTwice(string call, string? answer, int requests)
    {
        using var server = new CannedServer(_ => answer);
        using var client = new Client(server);
        RpcCommand[] calls = [Commands.ItemShop.Buy(1, 1, []), Commands.Event18032201.Buy(1, 1, []), Commands.Gacha.DrawFirstSingle(1, 2, 0, 0), Commands.Deck.GetAll()];
        client.Call(calls.First(command => command.command == call));
        Assert.Contains(Gone, client.ErrorText);
        Assert.Equal(requests, server.Requests);
        Assert.False(client.IsWaiting);
    }

    // Whoever adds a call that spends, gives or chooses marks it so.
    [Fact]
    public void WhatSpendsGivesOrChoosesRunsOnce()
    {
        var spends = new Regex("^(Add|Buy|Complete|Draw|Excute|Expand|Finish|GiveGift|Open|Produce|Provide|Receive|Sale|Select|Skip|Start|Summon|Synthesize|Upgrade|Use|Vote)|^(Confirm|Reset)$");
        var calls = typeof(Commands.Quest).Assembly.GetTypes()
            .Where(type => type.Namespace == typeof(Commands.Quest).Namespace && !type.IsAbstract)
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy))
            .Where(method => method.ReturnType == typeof(RpcCommand) && spends.IsMatch(method.Name))
            .Select(method => (RpcCommand)method.Invoke(null, [.. method.GetParameters().Select(p => p.ParameterType.IsValueType ? Activator.CreateInstance(p.ParameterType) : null)])!).ToList();
        Assert.True(calls.Count > 100);
        Assert.Equal([], calls.Where(command => !command.runsOnce).Select(command => command.command));
    }

    // The reply is lost, the purchase is not, and the player pays once. A server that answers each call once is asked for the reply again.
    [Theory]
    [InlineData(Fault.Cut, 1, null)]
    [InlineData(Fault.Damaged, 2, null)]
    [InlineData(Fault.Cut, 4, Gone)]
    [InlineData(Fault.Damaged, 3, Unreadable)]
    public void PaysOnceWhenTheReplyIsLost(Fault fault, int times, string? error)
    {
        using var client = new Client();
        client.Enter();
        client.Call(Commands.General.AppInit());
        var before = UserService.Instance.resource.magic;
        client.Sample.Server.Trouble.Next("_c=ItemShop.buy", fault, times);
        Assert.Equal(error != null, client.Call(Commands.ItemShop.Buy(101, 1, new() { ["magic"] = 50 })) == null);
        if (error == null) Assert.Equal(before - 50, UserService.Instance.resource.magic);
        else Assert.Contains(error, client.ErrorText);

        client.Login();
        var isThere = false;
        RpcService.Instance.Call(Commands.General.AppInit(), _ => isThere = true);
        client.Until(() => isThere);
        Assert.Equal(before - 50, UserService.Instance.resource.magic);
    }

    [Theory]
    [InlineData("""{"status_code":1001}""", SessionLost)]
    [InlineData("""{"status_code":"404","body":{"error":"x"}}""", "E01001")]
    [InlineData("""{"status_code":1003}""", Unreadable)]
    [InlineData("""{"body":{}}""", Unknown)]
    [InlineData("""[1]""", Unknown)]
    [InlineData("""<html>""", Unknown)]
    [InlineData("42", Unknown)]
    [InlineData("", Unreadable)]
    public void SaysWhatIsWrong(string reply, string message)
    {
        using var server = new CannedServer(_ => reply);
        using var client = new Client(server);
        Assert.Null(client.Call(Commands.Quest.AllQuests()));
        Assert.Contains(message, client.ErrorText);
        Assert.False(client.IsWaiting);
    }

    [Fact]
    public void SaysThatTheSessionIsOver()
    {
        using var client = new Client();
        client.Enter();
        client.Sample.Server.ExpireSessions();
        client.Call(Commands.Deck.GetAll());
        Assert.Contains(SessionLost, client.ErrorText);
    }

    [Fact]
    public void GoesToTheScreenOfTheServersMaintenance()
    {
        using var client = new Client(("MaintenanceView", "screen MaintenanceView\n  .*"));
        client.Enter();
        client.Sample.Server.Trouble.Maintenance = "18:00";
        client.Call(Commands.Deck.GetAll());
        Assert.Equal("MaintenanceView", client.Shown);
        Assert.False(client.IsWaiting);
    }

    [Fact]
    public void SendsAnOldVersionToTheNewOne()
    {
        using var client = new Client();
        client.Enter();
        client.Sample.Server.Trouble.Update = 2;
        client.Call(Commands.Deck.GetAll());
        client.Until(() => client.World.Find("_clickArea") != null);
        client.Host.Click("_clickArea");
        Assert.Equal([client.Sample.Server.Address + "/update"], client.World.Machine.Opened);
        Assert.Null(client.World.Find("_closeBt"));
    }

    [Fact]
    public void LogsAForbiddenPlayerOut()
    {
        using var server = new CannedServer(_ => """{"status_code":7777}""");
        using var client = new Client(server);
        client.Call(Commands.Deck.GetAll());
        Assert.Equal("DialogView", client.Shown);
        Assert.False(UserService.Instance.isLoggedin);
    }

    [Fact]
    public void DropsWhatBelongsToThePlayerBefore()
    {
        using var server = new CannedServer(_ => """{"status_code":200,"body":{}}""");
        using var client = new Client(server);
        var isCalled = false;
        RpcService.Instance.Call(Commands.Deck.GetAll(), _ => isCalled = true);
        UserService.Instance.Login("2", "next");
        Assert.NotNull(client.Call(Commands.Deck.GetAll()));
        client.Until(() => !client.IsWaiting);
        Assert.False(isCalled);
    }

    [Fact]
    public void FetchTakesABodyOrSaysWhatIsWrong()
    {
        using var server = new CannedServer(path => """{"status_code":200,"body":false}""");
        using var client = new Client(server);
        var heard = new List<string>();
        RpcService.Instance.Run(Ask());
        client.Until(() => client.Shown != "");
        Assert.Equal(["False", "refused"], heard);
        Assert.Contains(Unreadable, client.ErrorText);

        IEnumerator Ask()
        {
            yield return ServerCalls.Fetch(Commands.Quest.HasQuest(), body => heard.Add($"{(bool)body}"));
            yield return ServerCalls.Fetch(Commands.Quest.HasQuest(), body => heard.Add("taken"), refused: () => heard.Add("refused"));
            yield return ServerCalls.Fetch(Commands.Quest.HasQuest(), body => heard.Add("taken"), "300502");
            heard.Add("went on");
        }
    }

    [Theory, InlineData("null"), InlineData("[]"), InlineData("{}")]
    public void WhoHasNothingToTellHasAnEmptyList(string body)
    {
        using var server = new CannedServer(path => $$"""{"status_code":200,"body":{{body}}}""");
        using var client = new Client(server);
        int? count = null;
        RpcService.Instance.Run(ServerCalls.Fetch(Commands.CardLove.GetLoveList(1), pairs => count = (pairs.collection?.Count ?? 0) + pairs.dictionary.Count, "300523"));
        client.Until(() => count != null || client.Shown != "");
        Assert.Equal(0, count);
    }

    [Theory, InlineData("null", "done"), InlineData("true", "done"), InlineData("[]", "done"), InlineData("false", "refused")]
    public void ADeedIsDoneUnlessTheServerSaysNo(string body, string told)
    {
        using var server = new CannedServer(path => $$"""{"status_code":200,"body":{{body}}}""");
        using var client = new Client(server);
        var heard = "";
        RpcService.Instance.Run(ServerCalls.Do(Commands.ItemBox.Use(1, 1), _ => heard = "done", refused: () => heard = "refused"));
        client.Until(() => heard != "");
        Assert.Equal(told, heard);
    }
}
