using System.Buffers;
using System.Runtime.CompilerServices;
using System.Text;

namespace Tarnesk;

/// <summary>Reads one JSON text. Where it is cut off or wrong, it says at which position.</summary>
/// <remarks>The longest reply comes right after the login, before the runtime would find out by itself which methods to optimise.</remarks>
sealed class JsonReader(string json)
{
    // An error could not be caught once the stack is full.
    const int MostLevels = 256, LongestText = 1 << 20;

    static readonly SearchValues<char> TextEnds = SearchValues.Create("\"\\");

    // Most values of a long list are one of these. They never change, so all places share them.
    static readonly JsonObject True = JsonObject.Around(true), False = JsonObject.Around(false);
    static readonly JsonObject[] SmallNumbers = [.. Enumerable.Range(0, 1024).Select(number => JsonObject.Around((long)number))];

    // Lists repeat the keys of their objects thousands of times.
    readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> keys = new HashSet<string>().GetAlternateLookup<ReadOnlySpan<char>>();
    int at = json[0] == '\uFEFF' ? 1 : 0;
    int level;

    // How many keys the last object of each level had: the next one in a list has as many.
    readonly int[] sizes = new int[MostLevels + 1];

    public JsonObject Read() => Peek() is '{' or '[' or '"' or '-' or 't' or 'f' or (>= '0' and <= '9') ? ReadValue() : null;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    JsonObject ReadValue()
    {
        if (level == MostLevels) throw Error("too many levels");
        switch (Peek())
        {
            case '{':
                level++;
                var map = new JsonDictionary(sizes[level]);
                for (at++; Peek() != '}'; SkipComma('}'))
                {
                    if (Peek() != '"') throw Error("a key is missing");
                    var key = ReadKey();
                    if (Peek() != ':') throw Error("a colon is missing");
                    at++;
                    map[key] = ReadValue();
                }
                at++;
                sizes[level--] = map.Count;
                return JsonObject.Around(map);
            case '[':
                level++;
                var list = new JsonCollection();
                for (at++; Peek() != ']'; SkipComma(']')) list.Add(ReadValue());
                at++;
                level--;
                return JsonObject.Around(list);
            case '"':
                return JsonObject.Around(ReadText());
            default:
                return ReadWord();
        }
    }

    void SkipComma(char end)
    {
        if (Peek() == ',') at++;
        else if (Peek() != end) throw Error($"'{end}' is missing");
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    JsonObject ReadWord()
    {
        var start = at;
        while (at < json.Length && (char.IsAsciiLetterOrDigit(json[at]) || json[at] is '+' or '-' or '.')) at++;
        var word = json.AsSpan(start, at - start);
        switch (word)
        {
            case "null": return null;
            case "true": return True;
            case "false": return False;
            case []: throw Error("no value");
        }
        if (word[0] != '-' && !char.IsAsciiDigit(word[0])) throw Error("no value");
        if (word.Contains('.')) return JsonObject.Around(double.TryParse(word, NumberStyles.Float, null, out var real) ? real : 0d);
        long.TryParse(word, NumberStyles.AllowLeadingSign, null, out var whole);
        return whole >= 0 && whole < SmallNumbers.Length ? SmallNumbers[whole] : JsonObject.Around(whole);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    string ReadKey()
    {
        var rest = json.AsSpan(at + 1);
        var length = rest.IndexOfAny(TextEnds);
        if (length < 0 || rest[length] == '\\') return ReadText();
        var key = rest[..length];
        at += length + 2;
        if (keys.TryGetValue(key, out var known)) return known;
        keys.Add(key);
        return keys.TryGetValue(key, out known) ? known : null;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    string ReadText()
    {
        StringBuilder text = null;
        int start = at;
        for (at++; ;)
        {
            var rest = json.AsSpan(at);
            var length = rest.IndexOfAny(TextEnds);
            if (length < 0) throw Error("a text is cut off");
            at += length + 1;
            if (at - start > LongestText) throw Error("a text is too long");
            if (rest[length] == '"') return text == null ? new(rest[..length]) : text.Append(rest[..length]).ToString();
            (text ??= new()).Append(rest[..length]).Append(ReadEscape());
        }
    }

    char ReadEscape()
    {
        if (at >= json.Length) throw Error("a text is cut off");
        var c = json[at++];
        if (c != 'u') return c switch { 'b' => '\b', 'f' => '\f', 'n' => '\n', 'r' => '\r', 't' => '\t', _ => c };
        if (at + 4 > json.Length || !ushort.TryParse(json.AsSpan(at, 4), NumberStyles.AllowHexSpecifier, null, out var unit)) throw Error("an escape is wrong");
        at += 4;
        return (char)unit;
    }

    // The next character that counts; 0 at the end.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    char Peek()
    {
        while (at < json.Length && char.IsWhiteSpace(json[at])) at++;
        return at < json.Length ? json[at] : '\0';
    }

    FormatException Error(string what) => new($"JSON: {what} at position {at}");
}
