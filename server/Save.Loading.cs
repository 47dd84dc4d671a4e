using System.IO.Hashing;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Server;

/// <summary>
/// How a saved game is read, whatever has become of its files. When something of it is damaged, its double takes its place;
/// when that isn't whole either, all that can be read of the first one is kept.
/// </summary>
sealed partial class Save
{
    static readonly List<Type> Kinds = [.. typeof(Save).Assembly.GetTypes().Where(type => !type.IsSubclassOf(typeof(CallGroup)) && !type.IsAbstract
        && type.GetConstructor(Type.EmptyTypes) is not null)];

    void Load(Func<Save, IEnumerable<string>> mend, Action<string> log)
    {
        if (!new[] { file, Before, Changes }.Any(File.Exists)) return;
        // Not every disk puts one file in the place of another in a single step.
        if (!File.Exists(file)) Try(() => { if (File.Exists(Before)) File.Copy(Before, file); else File.Create(file).Dispose(); }, () => File.Delete(file));
        var lost = Read(file, mend);
        var (aside, hasDouble) = ($"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}", false);
        if (lost.Count > 0)
        {
            string[] ends = ["", ".changes", ".before"];
            Try(() =>
            {
                foreach (var end in ends) if (File.Exists(file + end)) File.Copy(file + end, aside + end, overwrite: true);
            }, () => { foreach (var end in ends) File.Delete(aside + end); });
            hasDouble = File.Exists(Before) && Read(Before, mend).Count == 0 && !IsNew;
            if (!hasDouble) Read(file, mend, Before);
        }
        if (IsNew) foreach (var place in new[] { file, Before, Changes }) File.Delete(place);
        else
        {
            var changed = parts.Values.Where(part => part.HasChanged()).ToList();
            WriteAll();
            changed.ForEach(part => part.Keep());
        }
        Undo();
        if (lost.Count == 0) return;
        var why = $"the player's state was damaged ({string.Join(", ", lost)}); {(hasDouble ? "its double is taken" : "what can be read of it is kept")}, and the old file was set aside as {aside}";
        log(why);
        throw new SaveFault(SaveTrouble.Damaged, aside, why);
    }

    /// <summary>Tells what of the file could not be read, and what was lost when the parts were made to agree.</summary>
    /// <param name="beside">Another file, for parts that this one has no more.</param>
    List<string> Read(string from, Func<Save, IEnumerable<string>> mend, string? beside = null)
    {
        parts.Clear();
        used.Clear();
        var (document, lost) = Parse(File.ReadAllText(from));
        if (File.Exists(beside)) foreach (var (name, part) in Parse(File.ReadAllText(beside)).Document) if (document[name] is null) document[name] = part?.DeepClone();
        lost.AddRange(Follow(document, isSound: lost.Count == 0));
        lost.AddRange(OldSaves.Renew(document));
        foreach (var type in Kinds)
            if ((document[Name(type)] ?? document[type.Name])?.ToJsonString(Wire.Json) is { } text && Whole(type, text) is var whole && whole != text)
            {
                lost.Add(Name(type));
                document.Remove(type.Name);
                document[Name(type)] = whole is null ? null : JsonNode.Parse(whole);
            }
            else if (document[Name(type)] is null && document[type.Name] is { } old) document[Name(type)] = old.DeepClone();
        // A number alone is a sum whose name has a wrong letter.
        foreach (var (name, part) in document) if (part is not null and not JsonValue) parts[name] = new(part);
        try
        {
            if (!IsNew) lost.AddRange(mend(this));
        }
        catch (Exception e) when (e is NullReferenceException or ArgumentException or InvalidOperationException or KeyNotFoundException or OverflowException)
        {
            // Whatever nobody has thought of: the double may still be whole.
            lost.Add(e.Message);
        }
        return lost;
    }

    /// <summary>Takes over what has changed since. A last line without an end was cut off: its call has not happened.</summary>
    List<string> Follow(JsonObject document, bool isSound)
    {
        var edition = document[nameof(Edition)] as JsonObject;
        var calls = File.Exists(Changes) ? Ends.Split(File.ReadAllText(Changes)).SkipLast(1).Select(Record).ToList() : [];
        if (calls.Count == 0) return edition?["open"]?.GetValueKind() == JsonValueKind.True ? ["all changes"] : [];
        // Only where no letter is wrong, neither here nor there, they belong to another file for certain.
        if (isSound && calls[0] is { IsSound: true, Parts: { } first } && !JsonNode.DeepEquals(first[nameof(Edition)], edition)) return [];
        foreach (var (call, _) in calls) foreach (var (name, part) in call ?? []) document[name] = part?.DeepClone();
        return [.. calls.Where(call => !call.IsSound).Select(_ => "a change")];
    }

    /// <summary>Each part stands on a line of its own, so that a wrong letter spoils no other.</summary>
    static (JsonObject Document, List<string> Lost) Parse(string text)
    {
        if (Record(text) is ({ } whole, var isSound)) return (whole, isSound ? [] : ["a letter"]);
        var (document, lost) = (new JsonObject(), new List<string>());
        foreach (var line in text.Trim().TrimStart('{').Split('\n').Select(line => line.TrimEnd().TrimEnd(',')))
            if ((Object($"{{{line}}}") ?? Object($"{{{line}")) is { } found) foreach (var (name, part) in found) document[name] = part?.DeepClone();
            else lost.Add(line.Length > 20 ? line[..20] + "…" : line);
        document.Remove(Sum);
        if (lost.Count == 0 || document.Count == 0) lost.Add(document.Count == 0 ? "everything" : "its end");
        return (document, lost);
    }

    /// <summary>What was written at once, and whether each letter is still as it was. Older files have no sum, nor has what somebody has written by hand.</summary>
    static (JsonObject? Parts, bool IsSound) Record(string text)
    {
        if (Object(text) is not { } parts) return (null, false);
        if (!parts.Remove(Sum, out var sum)) return (parts, true);
        return (parts, sum?.ToString() == $"{Crc32.HashToUInt32(Encoding.UTF8.GetBytes(text[..text.LastIndexOf($"\"{Sum}\"", StringComparison.Ordinal)]))}");
    }

    static JsonObject? Object(string text)
    {
        try
        {
            // Asking for a count reads all names, and finds one that stands twice.
            return JsonNode.Parse(text) is JsonObject { Count: >= 0 } found ? found : null;
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>The text itself when the class can read it; otherwise without the values that it can't; none when nothing is left.</summary>
    static string? Whole(Type type, string text)
    {
        for (var tries = 0; tries < 50; tries++)
            try
            {
                return JsonSerializer.Deserialize(text, type, Wire.Json) is null ? null : text;
            }
            catch (JsonException e) when (e.Path is not null and not "$")
            {
                if (Without(text, e.Path) is { } rest) text = rest; else return null;
            }
            catch (Exception e) when (e is JsonException or NotSupportedException or ArgumentException)
            {
                return null;
            }
        return null;
    }

    /// <summary>Takes out the value at a path such as $.heroes[3].exp. A number in a row gives way to 0 first, since the others have to keep their places.</summary>
    static string? Without(string text, string path)
    {
        var steps = Step.Matches(path).Select(step => step.Groups[1].Value + step.Groups[2].Value + step.Groups[3].Value).ToList();
        var document = JsonNode.Parse(text);
        var inner = steps.SkipLast(1).Aggregate(document, (node, step) => node is JsonArray row ? row[int.Parse(step)] : node?[step]);
        if (inner is JsonObject record) record.Remove(steps[^1]);
        else if (inner is JsonArray row && int.Parse(steps[^1]) is var place && row[place]?.ToString() != "0") row[place] = 0;
        else if (inner is JsonArray { Count: > 0 } rest) rest.RemoveAt(int.Parse(steps[^1]));
        else return null;
        return document!.ToJsonString(Wire.Json);
    }

    [GeneratedRegex(@"\.([^.\[]+)|\[(\d+)\]|\['(.*?)'\]")]
    private static partial Regex Step { get; }

    /// <summary>Where a line of the changes ends, even if that very letter is wrong.</summary>
    [GeneratedRegex(@"\n|(?<=""Sum"":\d+\}).", RegexOptions.Singleline)]
    private static partial Regex Ends { get; }
}
