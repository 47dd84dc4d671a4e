using System.Text.Json;
using Server;
using Tarnesk;
using Tarnesk.Development;

namespace Desktop;

/// <summary>
/// The development tools, each a word of ./play. They host the checkers of the game: those say what they want, and get the next text.
/// The player's own game has no part in it.
/// </summary>
public sealed class Tools : IDisposable
{
    readonly QuickStart game = new(new() { DataFolder = FreshFolder.Make(), MakeAhead = true });

    /// <summary>Logs in. From then on there are screens for developers, and a panel that tells what the program needs.</summary>
    public Tools()
    {
        game.Enter();
        ConfigService.Instance.General.IsDevelopment = true;
        ShowPanel();
    }

    public QuickStart Game => game;

    static void ShowPanel() => ViewService.Library.Build(nameof(DevelopmentDebugService)).MoveTo(null);

    /// <summary>A story as content/stories has them. Whenever it begins anew the file is read again.</summary>
    public void Story(string file)
    {
        if (!File.Exists(file)) throw new InvalidOperationException($"there is no story {file}");
        Server.Story Read() => game.Server.Change(me => me.World.Stories.Parse(Path.GetFileNameWithoutExtension(file), File.ReadAllLines(file)));
        var story = Read();
        Host((message, values) =>
        {
            if (message == "onAppReady") Checker<ScenarioChecker>().PlayByString((story = Read()).All.ToJsonString());
            else if (message == "onNextCommand" && story.Choices.Values.FirstOrDefault(page => page.Any(record => (string?)record!["id"] == (string)values[1])) is { } answer)
                // The rest of the story follows from where the answer leads back to it.
                Checker<ScenarioChecker>().PlayByString(JsonSerializer.Serialize(story.Main.Concat(answer)));
        });
        ViewService.Instance.ChangeView(nameof(ScenarioChecker));
    }

    /// <summary>Any quest at once.</summary>
    public void Battle(string quest, int deck)
    {
        var (isKnown, isManned) = game.Server.Change(me =>
            (int.TryParse(quest, out int id) && me.World.Quests.ContainsKey(id), me.Decks.ElementAtOrDefault(deck - 1)?.Slots.Any(hero => hero != 0) == true));
        if (!isKnown) throw new InvalidOperationException($"there is no quest {quest}");
        if (!isManned) throw new InvalidOperationException($"nobody stands in deck {deck}");
        ViewService.Instance.ChangeView(new TestSelectView.Context { questId = quest, deckNo = deck });
    }

    /// <summary>One special skill, by its own number or that of a hero who has it.</summary>
    public void Skill(int id, string place)
    {
        var round = game.Server.Change(me => SkillTest.Round(me.World, id));
        if (!SkillChecker.Backgrounds.Contains(place)) throw new InvalidOperationException($"there is no place {place}");
        Host((message, _) => { if (message == "onAppReady") Checker<SkillChecker>().PlayByString(round.ToJsonString()); });
        ViewService.Instance.ChangeView(new SkillChecker.Context { background = place });
    }

    /// <summary>A hero's or an enemy's figure in all its motions.</summary>
    public void Figure(string hero)
    {
        var (cards, id) = game.Server.Change(me =>
        {
            var all = me.World.Heroes.Values.Select(one => (one.Id, one.Name, one.Gender)).Concat(me.World.Enemies.Values.Select(one => (one.Id, one.Name, Gender: 0))).ToList();
            return (JsonSerializer.Serialize(all.ToDictionary(one => one.Id, one => one.Gender)), all.Find(one => one.Name == hero || $"{one.Id}" == hero).Id);
        });
        if (hero != "" && id == 0) throw new InvalidOperationException($"there is no hero and no enemy {hero}");
        Host((message, _) => { if (message == "GetCards") Checker<UVAnimatorCheckerView>().SetCards(cards); });
        ViewService.Instance.ChangeView(new UVAnimatorCheckerView.Context { cardId = id });
    }

    // A message may come while its sender is still being built.
    void Host(Action<string, object[]> answer) => DevelopmentService.OnAppMessage += (message, values) => game.World.Post(() => answer(message, values));

    static T Checker<T>() where T : DeveloperView => ViewService.Instance.GetView<T>() ?? throw new InvalidOperationException($"{typeof(T).Name} is not open");

    public void Dispose() => game.Dispose();

    /// <summary>Opens a tool in a window.</summary>
    public static int Show(Action<Tools> open)
    {
        using var tools = new Tools();
        open(tools);
        Play.InWindow(tools.game.World, "Tarnesk: development");
        return 0;
    }

    public static int Begin()
    {
        var world = new Stage.World();
        using var window = new WindowHost(world, "Tarnesk: development");
        using var session = Begin(world);
        Play.RunToTheEnd(window);
        return 0;
    }

    /// <summary>The start of a development build: a choice of servers, the login by id, then the menu.</summary>
    public static Session Begin(Stage.World world)
    {
        var session = new Session(world, new() { DataFolder = FreshFolder.Make() });
        var general = ConfigService.Instance.General;
        general.IsDevelopment = general.IsDebugLogin = true;
        general.UriSets =
        [
            new() { Name = "sample server: the tools", LoginUri = general.initUrl, IsDevelopment = true, IsDebugLogin = true },
            new() { Name = "sample server: the game", LoginUri = general.initUrl },
        ];
        if (Environment.GetEnvironmentVariable("TARNESK_SERVER") is { Length: > 0 } other) general.UriSets.Add(new() { Name = other, LoginUri = other, IsDevelopment = true, IsDebugLogin = true });
        session.Begin();
        ShowPanel();
        return session;
    }
}
