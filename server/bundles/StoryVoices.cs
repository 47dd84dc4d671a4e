using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Artist;

namespace Server;

/// <summary>Speakers of a story call out whenever their mood changes. The calls are the heroes' own, so a new story is spoken without a recording.</summary>
static class StoryVoices
{
    /// <summary>Which of a hero's calls fit a face.</summary>
    static readonly Dictionary<string, string[]> Calls = new()
    {
        ["normal"] = ["_10030001", "_10030002", "_10030003"],
        ["half"] = ["_10030014", "_10160006"],
        ["joy"] = ["_10130001", "_10030007", "_10030009"],
        ["anger"] = ["_10060005", "_10060002"],
        ["sorrow"] = ["_10160007"],
        ["special1"] = ["_10060009"],
    };

    sealed record Line(string Id, string Key, string Call);

    public static IEnumerable<Source> All(World world, Workshop artist)
    {
        var sounds = new List<Source>();
        foreach (var quest in world.Stories.Ids)
        {
            var lines = Lines(world.Stories.Read(quest), artist).ToList();
            yield return Text($"ScenarioJson/{quest}/{quest}.txt", new Dictionary<string,
                object> { [quest] = lines.Select(line => new { id = line.Id, key = line.Key }) });
            // Story players look in the folder of the quest or in that of its chapter.
            foreach (var (key, call) in lines.Select(line => (line.Key, line.Call)).Distinct())
                foreach (var folder in new[] { quest, $"part{quest[2..4]}/chapter{quest[4..6]}/{quest}" }) sounds.Add(Sound($"ScenarioVoice/{folder}/{key}.ogg", call));
        }
        foreach (var sound in sounds) yield return sound;
        yield return new(Bundles.Root + "VoiceConfig/voice_config_android.txt", Hash(string.Join('\n', sounds.Select(sound => sound.Path + sound.Version))),
            () => Sizes(sounds));

        Source Sound(string path, string call) => new(Bundles.Root + path, artist.Version(call), () => artist.Make(call));
    }

    static IEnumerable<Line> Lines(Story story, Workshop artist)
    {
        foreach (var page in story.Choices.Values.Select(page => page.Select(record => record!.AsObject())).Prepend(story.Main))
        {
            var before = "";
            foreach (var record in page.Where(record => (string)record["command"]! == "text"))
            {
                var arguments = record["args"]!.AsArray();
                if (arguments.Count < 3)
                {
                    before = "";
                    continue;
                }
                var (id, speaker, face) = ((string)record["id"]!, (string)arguments[0]!["card_id"]!, (string)arguments[2]!);
                if (before == speaker + face || !Calls.TryGetValue(face, out var calls)) continue;
                before = speaker + face;
                var call = calls[int.Parse(id[(id.LastIndexOf('_') + 1)..]) % calls.Length];
                if (artist.Paths.Contains($"Voice/{speaker}/{call}.ogg")) yield return new(id, speaker + call, $"Voice/{speaker}/{call}.ogg");
            }
        }
    }

    /// <summary>The usual length of a call. To know it truly all would have to be made, while the loading screen waits.</summary>
    const int Kilobytes = 85;

    /// <summary>The bundles that players may download ahead, with their kilobytes.</summary>
    static byte[] Sizes(List<Source> sounds) => JsonSerializer.SerializeToUtf8Bytes(new
    {
        version = "1.0",
        data = sounds.GroupBy(Bundles.NameOf).ToDictionary(pack => pack.Key[(pack.Key.IndexOf('-') + 1)..],
            pack => pack.Count() * Kilobytes),
    });

    static Source Text(string path, object content)
    {
        var bytes = JsonSerializer.SerializeToUtf8Bytes(content);
        return new(Bundles.Root + path, Convert.ToHexStringLower(MD5.HashData(bytes)), () => bytes);
    }

    static string Hash(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
