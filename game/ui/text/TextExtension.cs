using System.Text;
using System.Text.RegularExpressions;

namespace Tarnesk;

public static partial class TextExtension
{
    [GeneratedRegex("^[（|【|「|『]")]
    private static partial Regex OpeningBracket();

    /// <summary>Sets the text; an opening bracket at its start hangs out to the left.</summary>
    public static void SetTextStartingWithBracket(this Text text, string value)
    {
        bool before = OpeningBracket().IsMatch(text.Value), after = OpeningBracket().IsMatch(value);
        text.Value = value;
        if (before != after) text.Object.Position -= new Vector2((text.Size * 0.5f - 1) * (after ? 1 : -1), 0);
    }
}

public static class StringBuilderExtension
{
    /// <summary>Appends, gives back the whole and empties the builder.</summary>
    public static string AppendFormatAndRemove(this StringBuilder builder, string format, params object[] args)
    {
        var text = builder.AppendFormat(CultureInfo.InvariantCulture, format, args).ToString();
        builder.Clear();
        return text;
    }
}
