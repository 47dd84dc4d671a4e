using System.Reflection;
using Tarnesk;

namespace Tests.ServerSide;

/// <summary>The client's own catalogue of calls against the sample server.</summary>
[Collection("game")]
public sealed class CatalogueTests
{
    static object? Sample(Type type) => type switch
    {
        _ when type == typeof(string) => "1",
        _ when type == typeof(string[]) => new[] { "1" },
        { IsArray: true } => Array.CreateInstance(type.GetElementType()!, 0),
        { IsValueType: true } => Convert.ChangeType(type == typeof(bool) ? false : 1, type),
        _ => Activator.CreateInstance(type.IsInterface || type == typeof(object) ? typeof(Dictionary<string, long>) : type),
    };

    static List<RpcCommand> Catalogue()
    {
        // Some calls bring the player's id along by themselves.
        using var services = new Core.Services();
        UserService.Instance.Login(Server.SampleServer.UserId, "session");
        return
        [
            .. from type in typeof(RpcCommand).Assembly.GetTypes()
               where type.Namespace == "Tarnesk.Commands" && !type.IsAbstract
               from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)
               where method.ReturnType == typeof(RpcCommand)
               select (RpcCommand)method.Invoke(null, [.. method.GetParameters().Select(parameter => Sample(parameter.ParameterType))])!,
        ];
    }

    [Fact]
    public async Task EveryCallIsUnderstood()
    {
        var commands = Catalogue();
        await using var game = new TestServer();
        await game.Login();
        var faults = new List<string>();
        foreach (var command in commands)
        {
            var reply = await game.Call(command.command, Json.Serialize(command.args));
            var error = (int)reply["status_code"]! == 200 ? "" : (string?)reply["body"]?["error"] ?? "no reason";
            if (error.Contains("takes other arguments") || error == "no reason") faults.Add($"{command.command}: {error}");
        }
        Assert.Empty(faults);
        // Some events have calls that no other has; those wait for their screens.
        Assert.DoesNotContain(game.Server.MissingCalls, call => !char.IsAsciiDigit(call["Event".Length]));
    }
}
