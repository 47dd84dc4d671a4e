using System.Globalization;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>One story: its main page, and for each choice the page that follows it.</summary>
sealed record Story(List<JsonObject> Main, Dictionary<string, JsonArray> Choices, List<List<string>> Questions)
{
    /// <summary>What is played when a quest has no text of its own.</summary>
    public bool IsEmpty => Main.Count == 0;

    public JsonArray All => [.. Main.Select(record => record.DeepClone())];

    /// <summary>What follows the battle, on the background that stood before it.</summary>
    public JsonArray AfterBattle
    {
        get
        {
            var battle = Main.FindIndex(record => (string)record["command"]! == "battle");
            return [.. Main.Skip(battle + 1).Select(record => record.DeepClone())];
        }
    }
}

/// <summary>
/// Reads the stories of content/stories, a file for each quest. A story is written as it is read:
/// <code>
/// # a remark
/// .show_background 32010000 ms=800     a command with its arguments ("-" leaves one out, ms= is the time)
/// .enter_character 圓 left normal l1
/// 圓 joy：門が開きました。             somebody speaks, with a face or without
/// 鳴瀬=荒鬼王 joy：オレ、鳴瀬！        the one on the right speaks, under another name
/// 風が吹いた。                         nobody speaks
/// ? すぐに行く                         a choice; what is indented below it follows only then
///   圓：では、ついてきてください。
/// ? 少し待つ blue                      the last word may be its colour
/// .battle
/// .end
/// </code>
/// </summary>
sealed class Stories(string folder, World world)
{
    static readonly string[] Colours = ["white", "blue", "red"];

    public Story Read(string id)
    {
        var file = Path.Combine(folder, id + ".txt");
        return File.Exists(file) ? Parse(id, File.ReadAllLines(file)) : new([], [], []);
    }

    public IEnumerable<string> Ids => !Directory.Exists(folder) ? []
        : Directory.EnumerateFiles(folder, "*.txt").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);

    public bool Has(string id) => File.Exists(Path.Combine(folder, id + ".txt"));

    public Story Parse(string id, string[] lines)
    {
        var story = new Story([], [], []);
        var number = 0;
        string Next() => $"{id}_{++number:000}";
        JsonArray? branch = null;
        var open = new List<JsonArray>();
        void Join(string target)
        {
            foreach (var page in open) page.Add(new JsonObject { ["id"] = Next(), ["command"] = "jump", ["args"] = new JsonArray("", "scenario", target) });
            open.Clear();
        }

        foreach (var line in lines.Where(line => line.Trim() is not "" and not ['#', ..]))
        {
            var text = line.Trim();
            if (text.StartsWith('?'))
            {
                var words = text[1..].Trim();
                var cut = words.LastIndexOf(' ');
                var colour = cut > 0 && Colours.Contains(words[(cut + 1)..]) ? words[(cut + 1)..] : "white";
                if (cut > 0 && colour == words[(cut + 1)..]) words = words[..cut];
                if (open.Count == 0) story.Questions.Add([]);
                var (choice, answer) = (Next(), Next());
                var route = $"route_{(char)('A' + open.Count)}";
                story.Main.Add(new() { ["id"] = choice, ["command"] = "selection", ["args"] = new JsonArray(words, route, answer, colour) });
                // The page must hold the record that the choice jumps to, also when nothing is said on it.
                branch = [new JsonObject { ["id"] = answer, ["command"] = "wait", ["args"] = new JsonArray("", "", "", "", "10") }];
                story.Choices[choice] = branch;
                story.Questions[^1].Add(choice);
                open.Add(branch);
                continue;
            }
            var record = Record(text);
            record["id"] = Next();
            if (char.IsWhiteSpace(line[0]) && branch is not null && open.Count > 0)
            {
                branch.Add(record);
                continue;
            }
            if (open.Count > 0) Join((string)record["id"]!);
            story.Main.Add(record);
        }
        return story;
    }

    JsonObject Record(string text)
    {
        if (text.StartsWith('.'))
        {
            var words = text[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var arguments = new string[] { "", "", "", "", "" };
            var place = 0;
            foreach (var word in words.Skip(1))
                if (word.StartsWith("ms=")) arguments[4] = word[3..];
                else if (place < 4) arguments[place++] = word == "-" ? "" : Face(word);
            var list = new JsonArray([.. arguments.Select(argument => (JsonNode)argument)]);
            if (Id(arguments[0]) is not null) list[0] = Who(arguments[0]);
            return new() { ["command"] = words[0], ["args"] = list };
        }
        var colon = text.IndexOf('：');
        if (colon <= 0 || text[..colon].Split(' ') is not [var name, .. { Length: <= 1 } face])
            return new() { ["command"] = "text", ["text"] = text, ["args"] = new JsonArray() };
        return new() { ["command"] = "text", ["text"] = text[(colon + 1)..], ["args"] = new JsonArray(Who(name), "", Face(face.FirstOrDefault() ?? "normal")) };
    }

    /// <summary>The pictures count this face among the special ones.</summary>
    static string Face(string word) => word == "surprise" ? "special1" : word;

    /// <summary>A speaker; one whom the world does not know has a name but no picture.</summary>
    JsonObject Who(string name)
    {
        var names = name.Split('=');
        return new() { ["card_id"] = Id(names[^1])?.ToString(CultureInfo.InvariantCulture) ?? "", ["card_name"] = names[0] };
    }

    int? Id(string name) =>
        world.Heroes.Values.FirstOrDefault(hero => hero.Name == name)?.Id ?? world.Enemies.Values.FirstOrDefault(enemy => enemy.Name == name)?.Id;
}
