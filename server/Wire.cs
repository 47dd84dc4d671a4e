using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Server;

/// <summary>How values travel and how they are stored: keys in snake case, numbers also as texts.</summary>
static class Wire
{
    public static readonly JsonSerializerOptions Json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>One record out of several: what comes later adds to what comes first, also inside of records, or takes its place.</summary>
    public static JsonObject Join(params ReadOnlySpan<object> parts) => Add([], parts);

    public static JsonObject Add(JsonObject record, params ReadOnlySpan<object> parts)
    {
        foreach (var part in parts)
            foreach (var (key, value) in Node(part).AsObject())
                if (value is JsonObject inner && record[key] is JsonObject there) Add(there, inner);
                else record[key] = value?.DeepClone();
        return record;
    }

    public static JsonNode Node(object? value) => value as JsonNode ?? JsonSerializer.SerializeToNode(value, Json) ?? new JsonObject();
}
