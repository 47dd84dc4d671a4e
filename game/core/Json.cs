using System.Collections;
using System.Globalization;
using System.Text;

namespace Tarnesk;

/// <summary>One JSON value: a dictionary, a collection or a primitive.</summary>
public class JsonObject
{
    public JsonObject(object? value) => this.value = value switch
    {
        string => value,
        IDictionary map => new JsonDictionary(map),
        ICollection list => new JsonCollection(list),
        _ => value,
    };

    public static JsonObject? Create(object? value) => value as JsonObject ?? (value is null ? null : new JsonObject(value));

    public object? value { get; protected set; }
    public JsonDictionary? dictionary => value as JsonDictionary;
    public JsonCollection? collection => value as JsonCollection;
    public bool IsDictionary => value is JsonDictionary;
    public bool IsCollection => value is JsonCollection;
    public bool IsPrimitive => !IsDictionary && !IsCollection;

    public JsonObject? this[string key]
    {
        get => (dictionary ?? throw InvalidCast())[key];
        set => (dictionary ?? throw InvalidCast())[key] = value;
    }

    public JsonObject? this[int index]
    {
        get => (collection ?? throw InvalidCast())[index];
        set => (collection ?? throw InvalidCast())[index] = value;
    }

    public override string ToString() => value switch
    {
        null => throw new InvalidOperationException("the JSON value is absent"),
        double d => d.ToString("G15", CultureInfo.InvariantCulture),
        float f => f.ToString("G7", CultureInfo.InvariantCulture),
        IFormattable f => f.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString()!,
    };

    public static explicit operator JsonDictionary?(JsonObject? o) => o?.dictionary;
    public static explicit operator JsonCollection?(JsonObject? o) => o?.collection;
    public static explicit operator string?(JsonObject? o) => o?.ToString();
    public static explicit operator long(JsonObject? o) => Integer<long>(o);
    public static explicit operator int(JsonObject? o) => Integer<int>(o);
    public static explicit operator short(JsonObject? o) => Integer<short>(o);
    public static explicit operator sbyte(JsonObject? o) => Integer<sbyte>(o);
    public static explicit operator ulong(JsonObject? o) => Integer<ulong>(o);
    public static explicit operator uint(JsonObject? o) => Integer<uint>(o);
    public static explicit operator ushort(JsonObject? o) => Integer<ushort>(o);
    public static explicit operator byte(JsonObject? o) => Integer<byte>(o);
    public static explicit operator float(JsonObject? o) => (float)(double)o;
    public static explicit operator double(JsonObject? o) =>
        o is null ? 0 : double.Parse(o.ToString(), NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    public static explicit operator bool(JsonObject? o)
    {
        if (o is null) return false;
        var text = o.ToString();
        if (text.Length == 0) return false;
        if (bool.TryParse(text, out var flag)) return flag;
        return int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number != 0 : throw o.InvalidCast();
    }

    private static T Integer<T>(JsonObject? o) where T : struct, System.Numerics.INumber<T> =>
        o is null ? default : T.Parse(o.ToString(), NumberStyles.Integer, CultureInfo.InvariantCulture);

    private InvalidCastException InvalidCast() => new($"invalid cast: {(value is null ? "null" : ToString())}");
}

/// <summary>A JSON object; keeps the order in which its keys first appeared.</summary>
public sealed class JsonDictionary : OrderedDictionary<string, JsonObject?>
{
    public JsonDictionary(IDictionary? values = null)
    {
        if (values is null) return;
        foreach (DictionaryEntry entry in values) AddObject((entry.Key as string)!, entry.Value);
    }

    public void AddObject(string key, object? value) => Add(key, JsonObject.Create(value));
    public JsonObject? GetObject(string key) => TryGetValue(key, out var value) ? value : null;
    public string? GetValue(string key, string? defaultValue) => GetObject(key)?.ToString() ?? defaultValue;
    public long GetValue(string key, long defaultValue) => GetObject(key) is { } value ? (long)value : defaultValue;

    public bool GetValue(string key, bool defaultValue)
    {
        if (GetObject(key)?.ToString() is not { } text) return defaultValue;
        return bool.TryParse(text, out var flag) ? flag : text == "1";
    }
}

/// <summary>A JSON array.</summary>
public sealed class JsonCollection : List<JsonObject?>
{
    public JsonCollection(IEnumerable? values = null)
    {
        if (values is null) return;
        foreach (var value in values) AddObject(value);
    }

    public void AddObject(object? value) => Add(JsonObject.Create(value));
}

public static class Json
{
    public static JsonObject? Deserialize(string? json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        try
        {
            return JsonObject.Create(new Reader(json).ReadValue(0));
        }
        catch (FormatException e)
        {
            Console.WriteLine(e.Message); // the platform's plain log entry
            return null;
        }
    }

    public static string Serialize(object? value)
    {
        var text = new StringBuilder();
        Write(text, value);
        return text.ToString();
    }

    private static void Write(StringBuilder text, object? value)
    {
        switch (value)
        {
            case null: text.Append("null"); break;
            case bool flag: text.Append(flag ? "true" : "false"); break;
            case string or char or JsonObject: WriteString(text, value.ToString()!); break;
            case double d: text.Append(RoundTrip(d, "G15", "G17")); break;
            case float f: text.Append(RoundTrip(f, "G7", "G9")); break;
            case sbyte or byte or short or ushort or int or uint or long or ulong:
                text.Append(CultureInfo.InvariantCulture, $"{value}"); break;
            case IDictionary map:
                WriteAll(text, '{', '}', map.Keys, key =>
                {
                    WriteString(text, key!.ToString()!);
                    text.Append(':');
                    Write(text, map[key]);
                });
                break;
            case IEnumerable list: WriteAll(text, '[', ']', list, item => Write(text, item)); break;
            default: WriteString(text, value.ToString()!); break;
        }
    }

    private static void WriteAll(StringBuilder text, char open, char close, IEnumerable items, Action<object?> write)
    {
        text.Append(open);
        var first = true;
        foreach (var item in items)
        {
            if (!first) text.Append(',');
            first = false;
            write(item);
        }
        text.Append(close);
    }

    private static void WriteString(StringBuilder text, string value)
    {
        text.Append('"');
        foreach (var c in value)
        {
            text.Append(c switch
            {
                '"' => "\\\"",
                '\\' => "\\\\",
                '\b' => "\\b",
                '\f' => "\\f",
                '\n' => "\\n",
                '\r' => "\\r",
                '\t' => "\\t",
                >= ' ' and <= '~' => c.ToString(),
                _ => $"\\u{(int)c:x4}",
            });
        }
        text.Append('"');
    }

    private static string RoundTrip<T>(T value, string shortForm, string longForm) where T : System.Numerics.INumber<T>
    {
        var text = value.ToString(shortForm, CultureInfo.InvariantCulture);
        return T.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture) == value
            ? text : value.ToString(longForm, CultureInfo.InvariantCulture);
    }

    /// <summary>Reads one value; a cut-off or misplaced token is a <see cref="FormatException"/>.</summary>
    private sealed class Reader(string json)
    {
        private const int MaxDepth = 256;
        private int at = json[0] == '\uFEFF' ? 1 : 0;

        public object? ReadValue(int depth)
        {
            if (depth > MaxDepth) throw Error("too deep");
            switch (Peek())
            {
                case '{':
                    var map = new JsonDictionary();
                    ReadItems('}', () =>
                    {
                        if (Peek() != '"') throw Error("a key is missing");
                        var key = ReadString();
                        if (Peek() != ':') throw Error("a colon is missing");
                        at++;
                        map[key] = JsonObject.Create(ReadValue(depth + 1));
                    });
                    return map;
                case '[':
                    var list = new JsonCollection();
                    ReadItems(']', () => list.AddObject(ReadValue(depth + 1)));
                    return list;
                case '"':
                    return ReadString();
                default:
                    return ReadWord(depth);
            }
        }

        private void ReadItems(char close, Action readItem)
        {
            at++;
            while (Peek() != close)
            {
                readItem();
                if (Peek() == ',') at++;
                else if (Peek() != close) throw Error($"'{close}' is missing");
            }
            at++;
        }

        private object? ReadWord(int depth)
        {
            var start = at;
            while (at < json.Length && (char.IsAsciiLetterOrDigit(json[at]) || json[at] is '+' or '-' or '.')) at++;
            var word = json[start..at];
            if (word is "true" or "false") return word == "true";
            if (word is "" or "null" || (word[0] != '-' && !char.IsAsciiDigit(word[0])))
                return word == "null" || depth == 0 ? null : throw Error("no value");
            if (word.Contains('.')) return double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var real) ? real : 0d;
            return long.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var integer) ? integer : 0L;
        }

        private string ReadString()
        {
            var text = new StringBuilder();
            for (at++; at < json.Length && json[at] != '"'; at++)
            {
                if (json[at] != '\\') text.Append(json[at]);
                else if (++at < json.Length)
                    text.Append(json[at] switch { 'b' => '\b', 'f' => '\f', 'n' => '\n', 'r' => '\r', 't' => '\t', 'u' => ReadUnit(), var c => c });
            }
            if (at >= json.Length) throw Error("a string is cut off");
            at++;
            return text.ToString();
        }

        private char ReadUnit()
        {
            if (at + 4 >= json.Length || !ushort.TryParse(json.AsSpan(at + 1, 4), NumberStyles.AllowHexSpecifier, null, out var unit))
                throw Error("a \\u escape is cut off");
            at += 4;
            return (char)unit;
        }

        private char Peek()
        {
            while (at < json.Length && char.IsWhiteSpace(json[at])) at++;
            return at < json.Length ? json[at] : '\0';
        }

        private FormatException Error(string what) => new($"JSON: {what} at position {at}");
    }
}
