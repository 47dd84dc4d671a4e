namespace Artist;

/// <summary>The tables of content/world, which are the one home of all ids. The first line names the columns.</summary>
sealed class World(string contentFolder)
{
    public IEnumerable<(int Id, string Name)> Names(string table) => Rows(table).Select(row => (int.Parse(row["id"]), row["name"]));

    public IEnumerable<Dictionary<string, string>> Rows(string table)
    {
        string file = Path.Combine(contentFolder, "world", table + ".txt");
        if (!File.Exists(file)) return [];
        var lines = File.ReadLines(file).Where(line => line.Trim() != "" && line[0] != '#').Select(line => line.Split('|', StringSplitOptions.TrimEntries)).ToList();
        return lines.Skip(1).Select(cells => lines[0].Zip(cells).ToDictionary(cell => cell.First, cell => cell.Second));
    }
}
