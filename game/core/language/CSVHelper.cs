namespace Tarnesk;

/// <summary>Tables of plain cells: neither a comma nor a line break can stand in one.</summary>
public static class CSVHelper
{
    public static List<string[]> Parse(string text)
    {
        var rows = new List<string[]>();
        var lines = new StringReader(text);
        while (lines.ReadLine() is { } line) rows.Add(line.Split(','));
        return rows;
    }
}
