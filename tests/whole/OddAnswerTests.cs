using Desktop;
using System.Text.Json.Nodes;
using JsonObject = System.Text.Json.Nodes.JsonObject;

namespace Tests.Whole;

/// <summary>
/// What if another server answered? Opens screens again and again, each time with one key of an answer missing, empty or odd.
/// <c>TARNESK_ODD=all ./test -class Tests.Whole.OddAnswerTests</c> tries all screens, <c>40-60</c> some of them, <c>ShopView,GardenView</c> these.
/// A fault is what throws, hangs, or ends on the error screen though no record requires the key.
/// </summary>
[Collection("game")]
public sealed class OddAnswerTests : IDisposable
{
    const int Shares = 4;

    /// <summary>Many screens ask for these. They are tried with the home screen.</summary>
    static readonly string[] everywhere = ["Home.get", "CardBox.get_all", "CardBox.get_cards", "Deck.get_all", "Deck.gets", "User.set_user_settings"];

    Game? game;
    string? error;

    static readonly string? wish = Environment.GetEnvironmentVariable("TARNESK_ODD");

    static IEnumerable<string> Screens()
    {
        if (wish == null) return ["HomeView", "FacilityView", "MissionView", "AllUnitView"];
        var all = Samples.Screens().Prepend("HomeView").Distinct().ToList();
        if (wish == "all") return all;
        return wish.Split('-') is [var from, var to] ? all.Take(int.Parse(to)).Skip(int.Parse(from)) : wish.Split(',');
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void EveryScreenOpensWithoutWhatNoRecordRequires(int share)
    {
        var faults = new List<string>();
        var known = new HashSet<string>();
        foreach (var screen in Screens().Where((_, i) => i % Shares == share))
        {
            var answers = new Dictionary<string, JsonNode?>();
            // One that can't be opened with the true answers has tests of its own.
            if (Fault(screen, (call, reply) => answers.TryAdd(call, reply["body"]?.DeepClone())) != null) continue;
            foreach (var (call, body) in answers.ToList())
            {
                if (screen != "HomeView" && everywhere.Contains(call) || !known.Add(call)) continue;
                // Unless somebody wants to know it all a tenth of them is enough.
                foreach (var odd in OddAnswer.Of(call, body).Where((odd, i) => !odd.IsRequired && (wish != null || i % 10 == 0)).ToList())
                    if (Fault(screen, odd.Change) is { } fault) faults.Add($"{screen}: {odd}: {fault}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    public void Dispose() => game?.Dispose();

    string? Fault(string screen, Action<string, JsonObject> meddle)
    {
        if (game == null)
        {
            game = new();
            Log.Written += Hear;
            game.Enter();
        }
        error = null;
        try { Open(game, screen, meddle); }
        catch (InvalidOperationException end)
        {
            error ??= end.Message.Split('\n')[0];
            game.Dispose();
            game = null;
        }
        return error;
    }

    // The first thing that went wrong, and where.
    void Hear(string message, string trace, LogKind kind)
    {
        if (kind >= LogKind.Error) error ??= $"{message} {trace.Split('\n').FirstOrDefault(line => line.Contains("Tarnesk"))?.Trim()}";
    }

    static void Open(Game game, string screen, Action<string, JsonObject> meddle)
    {
        game.Server.Trouble.Meddle = null;
        game.Play.CloseOthers();
        var context = Samples.ContextOf(screen, game.Play);
        game.Server.Trouble.Meddle = meddle;
        if (Samples.IsPopup(screen)) ViewService.Instance.AddModalView(screen, context); else ViewService.Instance.ChangeView(screen, context);
        game.Until(() => game.Play.Screens.Any(view => view.GetType().Name == screen), screen);
        game.Play.Rest(0.4);
        if (game.Shown == nameof(ErrorPopupView)) throw new InvalidOperationException($"the error screen: {game.Text("textUI")}");
    }
}
