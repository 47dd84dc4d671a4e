using System.Reflection;
using System.Text.Json;
using Server;

namespace Tests.ServerSide;

/// <summary>All calls of the sample server with arguments that the game never sends.</summary>
public sealed class OddCallTests
{
    const int Rounds = 8;

    static readonly string[] odd =
    [
        "null", "true", "-1", "0", "1.5", "2147483647", "-2147483648", "9223372036854775807", "1e999",
        "\"\"", "\"a\"", "\"NaN\"", "\"[1]\"", "\"{\\\"a\\\":null}\"", "\"\\u0000\"", "\"../x\"", "\"2027-13-45\"", $"\"{new string('長', 5000)}\"",
        "[]", "{}", "[null]", "[-1]", "[1,1]", "[\"a\"]", "[[]]", "{\"a\":null}", "{\"1\":-1}",
    ];

    static readonly (string Name, ParameterInfo[] Takes)[] calls =
    [
        .. from type in typeof(CallGroup).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(CallGroup))
           from method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
           where !method.IsSpecialName
           select ($"{(type.Name == nameof(Server.Calls.DatedEvent) ? "Event17063001" : type.Name)}.{method.Name}", method.GetParameters()),
    ];

    [Theory, InlineData(true, 3), InlineData(true, 19), InlineData(false, 2)]
    public async Task AreAnsweredOrRefusedAndARefusalChangesNothing(bool newPlayer, int seed)
    {
        var luck = new Random(seed);
        var all = calls.ToArray();
        await using var game = new TestServer(newPlayer) { Encipher = false };
        await game.Login();
        var saved = new FileInfo(Path.Combine(game.Folder, "data", "player.json.changes"));
        for (int round = 0; round < Rounds; round++)
        {
            long[] known = game.Server.Change(me => (long[])[.. me.Roster.Heroes.Select(hero => hero.Seq), .. me.Roster.Pieces.Select(piece => piece.Seq), .. me.Bag.Items.Keys, .. me.World.Quests.Keys]);
            luck.Shuffle(all);
            foreach (var (name, takes) in all)
            {
                var arguments = $"[{string.Join(',', takes.Select(one => Argument(one.ParameterType, known, luck)))}]";
                game.Log.Clear();
                // The first one to look on a new day may turn the page.
                Assert.False(await RefusesAndChanges(name, arguments) && await RefusesAndChanges(name, arguments), $"{name} {arguments} was refused and has changed something");
            }
        }
        // Nor has anything been saved that cannot be.
        await game.Restart();

        // The call throws when the server does.
        async Task<bool> RefusesAndChanges(string name, string arguments)
        {
            // What time alone has changed is saved before.
            game.Server.Change(_ => true);
            long before = Length();
            return await game.Refuses(name, arguments) && Length() != before;
        }

        long Length()
        {
            saved.Refresh();
            return saved.Exists ? saved.Length : 0;
        }
    }

    /// <summary>Mostly what fits, so that some calls go far.</summary>
    static string Argument(Type type, long[] known, Random luck)
    {
        if (luck.Next(3) == 0) return odd[luck.Next(odd.Length)];
        string Several(string ends, Func<int, string> one) => $"{ends[0]}{string.Join(',', Enumerable.Range(0, luck.Next(5)).Select(one))}{ends[1]}";
        var number = luck.Next(2) == 0 ? luck.Next(12) : known[luck.Next(known.Length)];
        if (type == typeof(string)) return $"\"{number}\"";
        if (type == typeof(bool)) return luck.Next(2) == 0 ? "true" : "false";
        if (type.IsArray) return Several("[]", _ => Argument(type.GetElementType()!, known, luck));
        if (type.IsGenericType && type.GetGenericArguments() is [.., var value]) return Several("{}", i => $"\"{i}\":{Argument(value, known, luck)}");
        return $"{number}";
    }
}
