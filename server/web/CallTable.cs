using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// Base of the call groups. A call is a public method of the class that bears its group's name, in server/calls:
/// <code>
/// internal sealed class Deck : CallGroup      // server/calls/Deck.cs
/// {
///     // Deck.set_leader [deck_index, slot]: arguments are read by their types, a wrong one never gets here
///     public object SetLeader(int deck, int slot)
///     {
///         if (!Me.Decks.Lead(deck, slot)) throw new Refusal("no hero stands there");
///         return new { deckIndex = deck };    // becomes {"deck_index": 0}
///     }
/// }
/// </code>
/// What is changed in <see cref="Me"/> is saved after the call, and the player's status and changed cards travel with the answer.
/// A call that needs no state is a file instead: content/replies/Group.method.json, which holds the body.
/// </summary>
abstract class CallGroup
{
    public Player Me { get; set; } = null!;
    public World World { get; set; } = null!;
    /// <summary>The group's name in the call; the events share a class.</summary>
    public string Called { get; set; } = "";
    /// <summary>Where the server is, for the addresses of pages and pictures.</summary>
    public string Address { get; set; } = "";

    /// <summary>What the area adds to the block "user", which travels with the answers of all calls whenever something in it has changed.</summary>
    internal virtual object? InUser => null;
    /// <summary>What the area adds to the answer of Home.get.</summary>
    internal virtual object? AtHome => null;

    /// <summary>Another group, for calls that share its answers.</summary>
    protected T Group<T>() where T : CallGroup, new() => new() { Me = Me, World = World, Called = typeof(T).Name, Address = Address };

    static readonly List<Type> Telling = [.. typeof(CallGroup).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(CallGroup)) && !type.IsAbstract
        && (type.GetProperty(nameof(InUser), Own) is not null || type.GetProperty(nameof(AtHome), Own) is not null)).OrderBy(type => type.Name, StringComparer.Ordinal)];
    const BindingFlags Own = BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>One record out of what every area says.</summary>
    public static JsonObject Gather(Player me, string address, Func<CallGroup, object?> say)
    {
        var record = new JsonObject();
        foreach (var type in Telling)
        {
            var group = (CallGroup)Activator.CreateInstance(type)!;
            (group.Me, group.World, group.Called, group.Address) = (me, me.World, type.Name, address);
            if (say(group) is { } part) Wire.Add(record, part);
        }
        return record;
    }
}

/// <summary>The call was understood but cannot be done. The client shows its error screen, so ordinary "not enough money" answers are bodies.</summary>
class Refusal(string why, int status = 500) : Exception(why)
{
    public int Status => status;
}

/// <summary>What the player was right to ask for when his screen was drawn: time or another device was quicker. The answer is a plain false marked "overtaken"; the client says so and fetches anew.</summary>
sealed class Overtaken(string why) : Refusal(why);

/// <summary>Finds and runs the method or the file that answers a call.</summary>
sealed class CallTable(string replyFolder, World world, string address, Action<string> log)
{
    static readonly ILookup<string, MethodInfo> Methods = typeof(CallGroup).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(CallGroup)))
        .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)).Where(method => !method.IsSpecialName)
        .ToLookup(method => Plain($"{method.DeclaringType!.Name}.{method.Name}"));

    readonly ConcurrentDictionary<string, bool> missing = new();

    /// <summary>Calls that were asked for and have no answer yet.</summary>
    public IEnumerable<string> Missing => missing.Keys;

    /// <summary>The body of an answer, as JSON.</summary>
    public byte[] Answer(string call, JsonArray arguments, Player player)
    {
        var (name, rest) = call.IndexOf('.') is var point and > 0 ? (call[..point], call[point..]) : (call, "");
        var methods = Methods[Plain(call)].ToList();
        // An event has a class of its own only for what no other answers like that.
        if (methods.Count == 0 && IsDated(name)) methods = [.. Methods[Plain(nameof(Calls.DatedEvent) + rest)]];
        if (methods.Count > 0)
        {
            var method = methods.FirstOrDefault(one => one.GetParameters() is var all && arguments.Count <= all.Length
                && arguments.Count >= all.Count(parameter => !parameter.IsOptional)) ?? throw new Refusal($"the call takes other arguments than these {arguments.Count}");
            var values = method.GetParameters().Select((parameter, i) => i < arguments.Count ? Read(arguments[i], parameter) : parameter.DefaultValue).ToArray();
            var group = (CallGroup)Activator.CreateInstance(method.DeclaringType!)!;
            (group.Me, group.World, group.Called, group.Address) = (player, world, name, address);
            var answer = Wire.Text(method.Invoke(group, BindingFlags.DoNotWrapExceptions, null, values, null));
            // A plain no has done nothing.
            if (!answer.SequenceEqual("false"u8)) player.Of<Tally>().Heard(world, call);
            return answer;
        }
        // The name comes from outside: only letters, digits, underscores and one point may name a file.
        var file = Path.Combine(replyFolder, call + ".json");
        if (call.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '.') && File.Exists(file)) return Wire.Text(JsonNode.Parse(File.ReadAllBytes(file)));
        if (missing.TryAdd(call, true)) log($"no reply yet for {call}");
        return Wire.Text(null);
    }

    static object? Read(JsonNode? value, ParameterInfo parameter)
    {
        try
        {
            if (value is not null) return value.Deserialize(parameter.ParameterType, Wire.Json);
        }
        catch (JsonException) { }
        throw new Refusal($"the call takes other arguments: {parameter.Name} must be {parameter.ParameterType.Name}");
    }

    static bool IsDated(string group) => group.StartsWith("Event") && group.Length is 13 or 14 && group[5..].All(char.IsAsciiDigit);

    static string Plain(string name) => name.Replace("_", "").ToLowerInvariant();
}
