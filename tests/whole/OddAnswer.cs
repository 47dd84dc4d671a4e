using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tarnesk.Models;
using JsonObject = System.Text.Json.Nodes.JsonObject;

namespace Tests.Whole;

/// <summary>One key somewhere in an answer, and what another server might write there.</summary>
sealed record OddAnswer(string Call, string[] Path, string How)
{
    const int Depth = 6;
    /// <summary>Stands for each element of a list.</summary>
    const string Each = "*";

    static readonly HashSet<string> required = [.. typeof(Model).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Model)))
        .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Instance))
        .Where(field => field.IsDefined(typeof(RequiredAttribute)) || field.DeclaringType!.IsDefined(typeof(RequiredAttribute), false))
        .Select(field => field.GetCustomAttribute<KeyAttribute>()?.Key ?? FieldReader.KeyOf(field.Name)),
        // In the bag only this tells gear from items.
        "equipment_id"];

    /// <summary>Without these keys some record can't be read, and the error screen is the right answer.</summary>
    public bool IsRequired => Path.Any(required.Contains);

    public static IEnumerable<OddAnswer> Of(string call, JsonNode? body) =>
        from path in Paths(body, Depth) from way in Ways(At(body, path)) select new OddAnswer(call, path, way);

    public void Change(string call, JsonObject reply)
    {
        if (call != Call) return;
        // The server writes its own records only when the answer goes out.
        var body = reply["body"]?.DeepClone();
        Change(body, Path);
        reply["body"] = body;
    }

    public override string ToString() => $"{Call} {string.Join('.', Path)} {How}";

    static IEnumerable<string[]> Paths(JsonNode? node, int depth)
    {
        if (depth == 0) yield break;
        if (node is JsonArray { Count: > 0 } list)
            foreach (var rest in Paths(list[0], depth - 1)) yield return [Each, .. rest];
        if (node is not JsonObject record) yield break;
        // Records by their ids are all alike.
        bool isList = record.Count > 1 && record.All(entry => long.TryParse(entry.Key, out _));
        foreach (var (key, value) in isList ? record.Take(1) : record)
        {
            yield return [key];
            foreach (var rest in Paths(value, depth - 1)) yield return [key, .. rest];
        }
    }

    static JsonNode? At(JsonNode? node, string[] path) => path.Aggregate(node, (at, key) => key == Each ? at![0] : at![key]);

    static string[] Ways(JsonNode? value) => value switch
    {
        JsonArray { Count: > 0 } => ["gone", "null", "[]", "text", "gap", "double"],
        JsonObject => ["gone", "null", "[]"],
        null => ["gone", "[]"],
        JsonValue number when number.GetValueKind() == JsonValueKind.Number => ["gone", "null", "text", "987654"],
        _ => ["gone", "null", "text"],
    };

    void Change(JsonNode? node, string[] path)
    {
        if (node is JsonArray list)
        {
            if (path[0] == Each) foreach (var item in list) Change(item, path[1..]);
        }
        else if (node is JsonObject record && record.ContainsKey(path[0]))
        {
            if (path.Length > 1) Change(record[path[0]], path[1..]);
            else if (How == "gone") record.Remove(path[0]);
            else record[path[0]] = Odd(record[path[0]]);
        }
    }

    JsonNode? Odd(JsonNode? value) => How switch
    {
        "gap" => new JsonArray([null, .. value!.AsArray().Select(item => item?.DeepClone())]),
        "double" => new JsonArray([.. value!.AsArray().Concat(value.AsArray()).Select(item => item?.DeepClone())]),
        // Many a server writes its numbers so.
        "text" => value is JsonValue number && number.GetValueKind() == JsonValueKind.Number ? number.ToString() : "",
        _ => JsonNode.Parse(How),
    };
}
