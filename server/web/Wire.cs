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

    /// <summary>Leaves out what is 0, false or nothing; the client takes a missing value for that.</summary>
    public static readonly JsonSerializerOptions Short = new(Json) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault };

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

    public static byte[] Text(object? value) => value is null ? [.. "{}"u8] : JsonSerializer.SerializeToUtf8Bytes(value, Json);

    /// <summary>Puts what is JSON already into a record. To read it again would take longer than all the rest, for somebody with thousands of heroes.</summary>
    public static JsonNode Ready(byte[] text) => JsonValue.Create(new Written(text))!;

    [JsonConverter(typeof(Writer))]
    sealed record Written(byte[] Text);

    sealed class Writer : JsonConverter<Written>
    {
        public override Written Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => throw new NotSupportedException();
        public override void Write(Utf8JsonWriter writer, Written value, JsonSerializerOptions options) => writer.WriteRawValue(value.Text, skipInputValidation: true);
    }
}
