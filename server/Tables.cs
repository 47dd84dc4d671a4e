using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// The tables of content/world, the one home of every id of the sample world. First line: the column names, which are the
/// names of the record's members. Cells stand between "|"; an empty one keeps the default; lists are parted by commas.
/// Lines that start with "#" are remarks. An id in the first column stands once, unless ranks follow it.
/// </summary>
sealed class Tables(string folder)
{
    readonly ConcurrentDictionary<(Type, string), object> read = new();

    public IReadOnlyList<T> Rows<T>(string name) => (IReadOnlyList<T>)read.GetOrAdd((typeof(T), name), _ => Read<T>(name));

    List<T> Read<T>(string name)
    {
        var file = Path.Combine(folder, name + ".txt");
        var lines = File.ReadLines(file).Select((text, i) => (Text: text, Number: i + 1)).Where(line => line.Text.Trim() is not "" and not ['#', ..]).ToList();
        var columns = Cells(lines[0].Text).Select(column => typeof(T).GetProperty(column, System.Reflection.BindingFlags.IgnoreCase
            | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.Instance) ?? throw new FormatException($"{name}.txt: {typeof(T).Name} has no {column}"))
            .ToList();
        if (columns[0].Name == "Id" && columns[1].Name != "Rank" && lines.Skip(1).GroupBy(line => Cells(line.Text)[0]).FirstOrDefault(same => same.Skip(1).Any()) is { } twice)
            throw new FormatException($"{name}.txt:{twice.Last().Number}: {twice.Key} exists twice");
        return [.. lines.Skip(1).Select(line =>
        {
            var cells = Cells(line.Text);
            if (cells.Length > columns.Count) throw new FormatException($"{name}.txt:{line.Number}: more cells than columns");
            var row = new JsonObject();
            for (var i = 0; i < cells.Length; i++)
            {
                if (cells[i] == "") continue;
                row[Wire.Json.PropertyNamingPolicy!.ConvertName(columns[i].Name)] = columns[i].PropertyType.IsArray
                    ? new JsonArray([.. cells[i].Split(',', StringSplitOptions.TrimEntries).Select(cell => (JsonNode)cell)]) : cells[i].Replace("\\n", "\n");
            }
            try
            {
                return row.Deserialize<T>(Wire.Json)!;
            }
            catch (JsonException e)
            {
                throw new FormatException($"{name}.txt:{line.Number}: {e.Message}");
            }
        })];
    }

    static string[] Cells(string line) => line.Split('|', StringSplitOptions.TrimEntries);
}
