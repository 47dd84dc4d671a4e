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

    /// <summary>Empty when the file cannot be read.</summary>
    public static List<string[]> Load(string file_path)
    {
        try { return Parse(File.ReadAllText(file_path)); }
        catch (Exception) { return []; }
    }

    public static void Save(List<object[]> datas, string file_path) => File.WriteAllLines(file_path, datas.Select(row => string.Join(',', row)));
}
