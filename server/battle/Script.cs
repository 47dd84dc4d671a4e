using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// The nodes of a round's script: what the client plays. Lengths are thirtieths of a second; a node with a length lets the next
/// one start when it has passed, the others when they have played out.
/// </summary>
static class Script
{
    public static JsonObject Node(string type, params (string Key, JsonNode? Value)[] more)
    {
        var node = new JsonObject { ["command_type"] = type };
        foreach (var (key, value) in more) if (value is not null) node[key] = value;
        return node;
    }

    public static JsonObject Timed(string type, int frames, params (string Key, JsonNode? Value)[] more)
    {
        var node = Node(type, more);
        node["break_type"] = "manual";
        node["frame"] = frames;
        return node;
    }

    /// <summary>One after the other.</summary>
    public static JsonObject Chain(params IEnumerable<JsonObject?> steps) => Node("chain", ("children", Array(steps)));

    /// <summary>All at once.</summary>
    public static JsonObject Together(params IEnumerable<JsonObject?> parts) => Node("commands", ("children", Array(parts)));

    /// <summary>Beside everything else: nothing waits for it.</summary>
    public static JsonObject Aside(params IEnumerable<JsonObject?> steps)
    {
        var chain = Chain(steps);
        chain["break_type"] = "none";
        return chain;
    }

    public static JsonObject Wait(int frames) => Timed("wait", frames);
    public static JsonObject Move(Fighter who, string motion, string? sound = null) =>
        Node("animation", ("chara", who.Index), ("animation_name", motion), ("sound_name", sound));
    public static JsonObject Effect(Fighter who, string name, string blend = "add") =>
        Node("effect", ("chara", who.Index), ("effect_type", "unit"), ("effect_name", name), ("blend_mode", blend));
    public const string Blow = "_30100001", HeavyBlow = "_30100002";

    /// <summary>The swing of what somebody of that job carries.</summary>
    public static string WeaponSound(Fighter who) => "_3012000" + (who.CardId / 100000) switch { 103 => 2, 102 or 301 or 501 => 3, 104 or 106 => 4, 105 => 6, 107 or 302 => 7, _ => 1 };
    public static string ElementSound(Fighter who) => "_3013000" + (1 + Math.Max(0, Elements.IndexOf(who.Element)));
    static readonly List<string> Elements = ["fire", "water", "thunder", "earth", "wind", "holy", "dark"];

    public static JsonObject Sound(string key) => Node("sound", ("sound_name", key));
    public static JsonObject Voice(Fighter who, string key, bool critical = false) =>
        Node("voice", ("chara", who.Index), ("voice_name", key), ("critical", critical ? true : null));

    /// <summary>Run or leap to a point of the field.</summary>
    public static JsonObject Forward(Fighter who, int frames, double x, double z) => Timed("forward", frames, ("chara", who.Index), ("to", Point(x, z)));
    public static JsonObject Back(Fighter who, string? sound = null) => Timed("backward", 34, ("chara", who.Index), ("sound", sound));

    /// <summary>Darkens all but some; the second time it brings the light back.</summary>
    public static JsonObject Darken(IEnumerable<Fighter> lit) => Timed("darken", 6, ("charas", Indices(lit)));

    public static JsonObject Point(double x, double z) => new() { ["x"] = x, ["z"] = z };
    public static JsonArray Indices(IEnumerable<Fighter> units) => [.. units.Select(unit => (JsonNode)unit.Index)];

    static JsonArray Array(IEnumerable<JsonObject?> nodes) => [.. nodes.Where(node => node is not null)];
}
