namespace Tarnesk;

/// <summary>
/// One JSON value: a dictionary, a collection or a primitive. The conversions go through its text, so a number
/// that was sent as a text converts like a number; a missing value, which is null, converts to 0, false or nothing,
/// and so does an empty text to a number or a flag.
/// </summary>
public class JsonObject
{
    // Long replies are mostly whole numbers, which therefore need no object of their own.
    static readonly object Number = new();
    readonly long number;
    object held;

    public JsonObject(object value) => this.value = value switch
    {
        IDictionary map => new JsonDictionary(map),
        ICollection list => new JsonCollection(list),
        _ => value,
    };

    JsonObject(object held, long number) => (this.held, this.number) = (held, number);

    /// <summary>Wraps a value, unless there is none or it is wrapped already.</summary>
    public static JsonObject Create(object value) => value as JsonObject ?? (value == null ? null : new(value));

    // The very dictionary or collection, not a copy.
    internal static JsonObject Around(object value) => new(value, 0);
    internal static JsonObject Around(long number) => new(Number, number);

    public object value { get => held == Number ? number : held; protected set => held = value; }
    public virtual JsonDictionary dictionary => held as JsonDictionary;
    public JsonCollection collection => held as JsonCollection;
    public bool IsDictionary => held is JsonDictionary;
    public bool IsCollection => held is JsonCollection;
    public bool IsPrimitive => !IsDictionary && !IsCollection;
    internal virtual bool IsEmptyText => held is string { Length: 0 };

    /// <summary>For what may be missing: null then, and also when this is no dictionary. The indexer is for what must be there, and fails without.</summary>
    public JsonObject GetObject(string key) => dictionary?.GetObject(key);

    public JsonObject this[string key]
    {
        get => (dictionary ?? throw GetInvalidCastException(value))[key];
        set => (dictionary ?? throw GetInvalidCastException(value))[key] = value;
    }

    public JsonObject this[int index]
    {
        get => (collection ?? throw GetInvalidCastException(this.value))[index];
        set => (collection ?? throw GetInvalidCastException(this.value))[index] = value;
    }

    public override string ToString() => value switch
    {
        null => throw new InvalidOperationException("the JSON value is absent"),
        string text => text,
        double number => number.ToString("G15"),
        float number => number.ToString("G7"),
        _ => value.ToString(),
    };

    public static explicit operator JsonDictionary(JsonObject o) => o?.dictionary;
    public static explicit operator JsonCollection(JsonObject o) => o?.collection;
    public static explicit operator string(JsonObject o) => o?.ToString();
    public static explicit operator long(JsonObject o) => ToInteger<long>(o);
    public static explicit operator int(JsonObject o) => ToInteger<int>(o);
    public static explicit operator short(JsonObject o) => ToInteger<short>(o);
    public static explicit operator sbyte(JsonObject o) => ToInteger<sbyte>(o);
    public static explicit operator ulong(JsonObject o) => ToInteger<ulong>(o);
    public static explicit operator uint(JsonObject o) => ToInteger<uint>(o);
    public static explicit operator ushort(JsonObject o) => ToInteger<ushort>(o);
    public static explicit operator byte(JsonObject o) => ToInteger<byte>(o);
    public static explicit operator float(JsonObject o) => (float)(double)o;
    public static explicit operator double(JsonObject o) => o is null or { IsEmptyText: true } ? 0 : double.Parse(o.ToString(), NumberStyles.Float | NumberStyles.AllowThousands);

    public static explicit operator bool(JsonObject o)
    {
        if (o?.ToString() is not { Length: > 0 } text) return false;
        if (bool.TryParse(text, out var flag)) return flag;
        return int.TryParse(text, out var number) ? number != 0 : throw GetInvalidCastException(o.value);
    }

    static T ToInteger<T>(JsonObject o) where T : struct, INumber<T> => o switch
    {
        null or { IsEmptyText: true } => default,
        _ when o.held == Number => T.CreateChecked(o.number),
        _ => T.Parse(o.ToString(), NumberStyles.Integer, null),
    };

    static InvalidCastException GetInvalidCastException(object value) => new($"invalid cast: {value ?? "null"}");
}

/// <summary>A JSON object; keeps the order in which its keys first appeared.</summary>
public sealed class JsonDictionary : OrderedDictionary<string, JsonObject>
{
    public JsonDictionary(IDictionary values = null)
    {
        if (values == null) return;
        foreach (DictionaryEntry entry in values) AddObject(entry.Key as string, entry.Value);
    }

    internal JsonDictionary(int capacity) : base(capacity) { }

    public void AddObject(string key, object value) => Add(key, JsonObject.Create(value));

    /// <summary>Null when the key is missing.</summary>
    public JsonObject GetObject(string key) => TryGetValue(key, out var value) ? value : null;

    public string GetValue(string key, string defaultValue) => GetObject(key)?.ToString() ?? defaultValue;
    public long GetValue(string key, long defaultValue) => GetObject(key) is { IsEmptyText: false } value ? (long)value : defaultValue;

    /// <summary>Never fails: what is neither "true" nor 1 is false.</summary>
    public bool GetValue(string key, bool defaultValue)
    {
        if (GetObject(key)?.ToString() is not { } text) return defaultValue;
        return bool.TryParse(text, out var flag) ? flag : text == "1";
    }
}

/// <summary>A JSON array.</summary>
public sealed class JsonCollection : List<JsonObject>
{
    public JsonCollection(IEnumerable values = null)
    {
        if (values == null) return;
        foreach (var value in values) AddObject(value);
    }

    public void AddObject(object value) => Add(JsonObject.Create(value));
}

public static class JsonExtensions
{
    /// <summary>The objects of an array; gaps and whatever else stands there are left out. None without an array.</summary>
    public static IEnumerable<JsonDictionary> Objects(this IEnumerable<JsonObject> list) => (list ?? []).Select(element => element?.dictionary).Where(one => one != null);
    public static IEnumerable<JsonDictionary> Objects(this JsonObject list) => (list?.collection).Objects();
}
