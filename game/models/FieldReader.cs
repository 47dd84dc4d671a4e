using System.Collections.Concurrent;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Tarnesk.Models;

/// <summary>The JSON key of a field, where it is not the field's own name in snake case.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class KeyAttribute(string key) : Attribute { public string Key => key; }

/// <summary>The value of a field whose key is missing or null, where it is not 0, false or the empty text.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class AbsentAttribute(object value) : Attribute { public object Value => value; }

/// <summary>A number or text that keeps its value when its key is missing or null, as lists and records do.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class KeptAttribute : Attribute;

/// <summary>A list or record that is there, empty, even when its key is missing.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class AlwaysAttribute : Attribute;

/// <summary>Records whose place in a list counts: one that is missing leaves a gap there, null.</summary>
[AttributeUsage(AttributeTargets.Class)]
public class LeavesGapAttribute : Attribute;

/// <summary>A key whose null is a value (0, false, no text), not a missing one.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class NullCountsAttribute : Attribute;

/// <summary>A key that must be there (on a class: all of its keys).</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public class RequiredAttribute : Attribute;

/// <summary>
/// Reads JSON values into the public fields of records. A key counts as missing when it holds another kind of value:
/// no object for a record, no array for a list, an empty text for a number. Lists leave out such elements.
/// </summary>
public static class FieldReader
{
    static readonly ConcurrentDictionary<Type, Action<object, JsonDictionary, bool>[]> plans = [];
    static readonly ConcurrentDictionary<Type, Func<JsonDictionary, object>> constructors = [];

    /// <summary>Reads every field, and without an object only makes what is always there; with <paramref name="patch"/> a missing or null key keeps the field's value.</summary>
    public static void Read(object record, JsonDictionary raw, bool patch = false)
    {
        foreach (var read in plans.GetOrAdd(record.GetType(), Plan)) read(record, raw, patch);
    }

    /// <summary>Builds a record with its constructor from one JSON object.</summary>
    public static object Build(Type type, JsonDictionary raw) => constructors.GetOrAdd(type, t =>
    {
        var constructor = t.GetConstructor([typeof(JsonDictionary)]) ?? throw new MissingMethodException($"{t} cannot be built from JSON");
        return json => constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, [json], null);
    })(raw);

    public static string KeyOf(string name) => Regex.Replace(name, "(?<=[a-z0-9])[A-Z]|(?<=[A-Za-z])[0-9]", "_$0").ToLowerInvariant();

    static Action<object, JsonDictionary, bool>[] Plan(Type type) =>
        [.. type.GetFields(BindingFlags.Public | BindingFlags.Instance)
            .OrderBy(f => Depth(f.DeclaringType)).ThenBy(f => f.MetadataToken).Select(Reader)];

    static int Depth(Type type) => type == null ? 0 : 1 + Depth(type.BaseType);

    static Action<object, JsonDictionary, bool> Reader(FieldInfo field)
    {
        bool Has<T>() where T : Attribute => field.IsDefined(typeof(T));
        var type = field.FieldType;
        var key = field.GetCustomAttribute<KeyAttribute>()?.Key ?? KeyOf(field.Name);
        var required = Has<RequiredAttribute>() || field.DeclaringType.IsDefined(typeof(RequiredAttribute), false);
        var convert = Converter(type, required);
        var convertNull = required || Has<NullCountsAttribute>() ? Converter(type, true) : null;

        var given = field.GetCustomAttribute<AbsentAttribute>();
        bool isAlways = Has<AlwaysAttribute>();
        var absent = given == null ? Default(type, isAlways) : Constant(given.Value, type);
        var keeps = Has<KeptAttribute>() || absent == null;

        // Many a number travels as text, and none as an empty one.
        var fits = type == typeof(string) && given != null ? json => json.IsPrimitive && !json.IsEmptyText : Kind(type);

        return (record, raw, patch) =>
        {
            if (raw == null) { if (isAlways) field.SetValue(record, absent()); }
            else if (required || convertNull != null && raw.ContainsKey(key)) field.SetValue(record, convertNull(raw[key]));
            else if (raw.GetObject(key) is { } json && fits(json)) field.SetValue(record, convert(json));
            else if (!patch && !keeps) field.SetValue(record, absent());
        };
    }

    /// <summary>Whether a value is of the kind that a field takes.</summary>
    static Func<JsonObject, bool> Kind(Type type)
    {
        if (type == typeof(JsonObject)) return _ => true;
        if (type == typeof(JsonDictionary) || typeof(Model).IsAssignableFrom(type)) return json => json.IsDictionary;
        if (type == typeof(JsonCollection) || type.IsGenericType) return json => json.IsCollection;
        if (type == typeof(string) || type == typeof(bool) || type == typeof(DateTime)) return json => json.IsPrimitive;
        return json => json.IsPrimitive && !json.IsEmptyText;
    }

    static Func<object> Constant(object value, Type type)
    {
        var converted = Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
        return () => converted;
    }

    /// <summary>What a field without its key gets; null for a list or record that then keeps what it has.</summary>
    static Func<object> Default(Type type, bool always)
    {
        if (type == typeof(string)) return () => "";
        if (type == typeof(DateTime)) return () => DateTime.Now;
        if (type.IsValueType) return Constant(Activator.CreateInstance(type), type);
        if (!always) return null;
        if (type == typeof(JsonCollection)) return () => new JsonCollection();
        return typeof(Model).IsAssignableFrom(type) ? () => Build(type, new JsonDictionary()) : () => Activator.CreateInstance(type);
    }

    /// <summary>The strict conversions take null and fail on a number out of range or a word that is no flag.</summary>
    static Func<JsonObject, object> Converter(Type type, bool strict = false)
    {
        if (type == typeof(string)) return strict ? json => (string)json : json => json.ToString();
        if (type == typeof(long)) return json => (long)json;
        if (type == typeof(int)) return strict ? json => (int)json : json => unchecked((int)(long)json);
        if (type == typeof(bool)) return strict ? json => (bool)json : json => bool.TryParse(json.ToString(), out var flag) ? flag : json.ToString() == "1";
        if (type.IsEnum) return json => Enum.ToObject(type, unchecked((int)(long)json));
        if (type == typeof(DateTime)) return json => ConvertTime.ToDate(json.ToString());
        if (type == typeof(JsonObject)) return json => json;
        if (type == typeof(JsonCollection)) return json => (JsonCollection)json;
        if (type == typeof(JsonDictionary)) return json => (JsonDictionary)json;
        if (!type.IsGenericType) return json => Build(type, (JsonDictionary)json);
        var item = type.GetGenericArguments()[0];
        var (element, fits, leavesGap) = (Converter(item, strict: item != typeof(string)), Kind(item), item.IsDefined(typeof(LeavesGapAttribute)));
        return json =>
        {
            var list = (IList)Activator.CreateInstance(type);
            foreach (var value in json.collection ?? throw new InvalidCastException($"no array: {json}"))
            {
                if (value != null && fits(value)) list.Add(element(value));
                else if (leavesGap) list.Add(null);
            }
            return list;
        };
    }
}
