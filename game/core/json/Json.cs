using System.Text;

namespace Tarnesk;

public static class Json
{
    /// <summary>Null for a text that is empty, "null" or no JSON.</summary>
    public static JsonObject Deserialize(string json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        try { return new JsonReader(json).Read(); }
        catch (FormatException error)
        {
            Log.Info(error.Message);
            return null;
        }
    }

    /// <summary>Writes dictionaries, lists and plain values. A <see cref="JsonObject"/> is written as its text, in quotes.</summary>
    public static string Serialize(object obj)
    {
        var text = new StringBuilder();
        try { Write(text, obj); }
        catch (Exception error)
        {
            Log.Error(error.Message);
            return null;
        }
        return text.ToString();
    }

    /// <summary>Of a list of pairs. A list that was read from JSON has none and gives an empty dictionary.</summary>
    public static JsonDictionary Collection2Dictionary(JsonCollection collection)
    {
        var dictionary = new JsonDictionary();
        foreach (var element in collection)
        {
            if (element?.value is KeyValuePair<string, JsonObject> wrapped) dictionary.AddObject(wrapped.Key, wrapped.Value);
            if (element?.value is KeyValuePair<string, object> pair) dictionary.AddObject(pair.Key, pair.Value);
        }
        return dictionary;
    }

    static void Write(StringBuilder text, object value)
    {
        switch (value)
        {
            case null: text.Append("null"); break;
            case bool flag: text.Append(flag ? "true" : "false"); break;
            case double number: text.Append(RoundTrip(number, "G15", "G17")); break;
            case float number: text.Append(RoundTrip(number, "G7", "G9")); break;
            case sbyte or byte or short or ushort or int or uint or long or ulong: text.Append(value); break;
            case string or char or JsonObject: WriteText(text, value.ToString()); break;
            case IDictionary map:
                WriteAll(text, "{}", map.Keys, key =>
                {
                    WriteText(text, key.ToString());
                    text.Append(':');
                    Write(text, map[key]);
                });
                break;
            case IEnumerable list: WriteAll(text, "[]", list, item => Write(text, item)); break;
            default: WriteText(text, value.ToString()); break;
        }
    }

    static void WriteAll(StringBuilder text, string brackets, IEnumerable items, Action<object> write)
    {
        text.Append(brackets[0]);
        var isFirst = true;
        foreach (var item in items)
        {
            if (!isFirst) text.Append(',');
            isFirst = false;
            write(item);
        }
        text.Append(brackets[1]);
    }

    static void WriteText(StringBuilder text, string value)
    {
        text.Append('"');
        foreach (var c in value)
        {
            switch (c)
            {
                case '"': text.Append("\\\""); break;
                case '\\': text.Append("\\\\"); break;
                case '\b': text.Append("\\b"); break;
                case '\f': text.Append("\\f"); break;
                case '\n': text.Append("\\n"); break;
                case '\r': text.Append("\\r"); break;
                case '\t': text.Append("\\t"); break;
                case >= ' ' and <= '~': text.Append(c); break;
                default: text.Append($"\\u{(int)c:x4}"); break;
            }
        }
        text.Append('"');
    }

    // The longer form only where the shorter one would read back as another number.
    static string RoundTrip<T>(T value, string shortForm, string longForm) where T : INumber<T> =>
        value.ToString(shortForm, null) is var text && T.Parse(text, NumberStyles.Float, null) == value ? text : value.ToString(longForm, null);
}
