using System.Text;
using System.Text.Json;

namespace Server;

/// <summary>What heroes say in writing while a voice sounds: a small file beside each voice.</summary>
static class Words
{
    sealed record Line
    {
        public string Hero { get; init; } = "";
        public string When { get; init; } = "";
        public string Words { get; init; } = "";
    }

    /// <summary>The voices of each occasion. A hero with fewer lines says them again.</summary>
    static readonly Dictionary<string, int[]> Keys = new()
    {
        ["greet"] = [10030020], ["news"] = [10030021], ["glad"] = [10030009], ["idle"] = [.. Enumerable.Range(10030010, 7)],
        ["talk"] = [.. Enumerable.Range(10030001, 8), .. Enumerable.Range(10160008, 20)],
    };

    /// <summary>With the first line of "glad".</summary>
    public const long GladVoice = 10030009;

    public static string Of(World world, int hero, string when) =>
        world.Tables.Rows<Line>("words").FirstOrDefault(line => line.Hero == world.Heroes[hero].Name && line.When == when)?.Words ?? "……";

    public static IEnumerable<(string Path, byte[] Bytes)> All(World world) =>
        from lines in world.Tables.Rows<Line>("words").GroupBy(line => (line.Hero, line.When))
        let hero = world.Heroes.Values.First(hero => hero.Name == lines.Key.Hero)
        let said = lines.ToList()
        from voice in Keys[lines.Key.When].Index()
        let file = new { key = $"_{voice.Item}", word = said[voice.Index % said.Count].Words }
        select ($"Voice/{hero.Id}/_{voice.Item}.txt", Encoding.UTF8.GetBytes(JsonSerializer.Serialize(file)));
}
