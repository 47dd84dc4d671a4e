using Tarnesk;

namespace Tests.Models;

/// <summary>JSON written out in a test.</summary>
static class Raw
{
    public static JsonObject Value(string json) => Json.Deserialize(json)!;
    public static JsonDictionary Object(string json) => Value(json).dictionary!;
    public static JsonCollection Array(string json) => Value(json).collection!;
}
