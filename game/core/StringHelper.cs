using System.Text;

namespace Tarnesk;

public static class StringHelper
{
    /// <summary>Cuts a text to a width in which Latin letters count 1 and Japanese ones 2. Short texts stay whole.</summary>
    public static string GetMaxLenString(string str, int maxUTFLen)
    {
        if (Encoding.UTF8.GetByteCount(str) <= maxUTFLen) return str;
        int width = 0, length = 0;
        foreach (var character in str.EnumerateRunes())
        {
            // A character outside the basic plane is as wide as its two halves.
            width += Math.Min(character.Utf8SequenceLength, 2) * character.Utf16SequenceLength;
            if (width > maxUTFLen) break;
            length += character.Utf16SequenceLength;
        }
        return str[..length];
    }
}
