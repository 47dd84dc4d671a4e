using System.Text;
using System.Text.Json;

namespace Server;

/// <summary>Files of the bundles that are made from the world's tables and texts.</summary>
static class ClientFiles
{
    public static IEnumerable<(string Path, byte[] Bytes)> All(string contentFolder, World world) =>
    [
        .. Words.All(world),
        ("StrList/StrListContent.json", Json(Texts(Path.Combine(contentFolder, "texts"), world))),
        ("Master/client_config.bytes", Container([Cards(world), Equipment(world), Items(world), Information(contentFolder)])),
        // Every skill has a file of its own; those that are not drawn yet show the common blows.
        .. world.Skills.Keys.Concat(world.SpecialSkills.Keys).Select(id => ($"SkillVam/{id}/{id}.bytes", "use Vam/skills"u8.ToArray())),
    ];

    /// <summary>The text table, from lines such as "300123 text" in all files of the folder.</summary>
    static List<object> Texts(string folder, World world)
    {
        var texts = new SortedDictionary<string, string>(StringComparer.Ordinal);
        if (!Directory.Exists(folder)) return [];
        foreach (var file in Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            foreach (var line in File.ReadLines(file).Where(line => line.Length > 0 && char.IsAsciiDigit(line[0])))
            {
                var cut = line.IndexOf(' ');
                var (id, text) = cut < 0 ? (line, "") : (line[..cut], line[(cut + 1)..]);
                if (!texts.TryAdd(id, text.Replace("\\n", "\n"))) throw new FormatException($"{file}: text {id} exists twice");
            }
        foreach (var (id, text) in Road.Reasons(world)) texts.Add(id, text);
        return [.. texts.Select(text => new { strKey = text.Key, strValue = text.Value })];
    }

    static byte[] Cards(World world) => Json(world.Heroes.Values.Select(hero => (object)new
    {
        card_id = hero.Id,
        job_id = hero.Job,
        job_rank = 1,
        generation = hero.Generation,
        rarity = hero.Rarity,
        card_name = hero.Name,
        job_name = Sides.JobName(world, hero, 1),
        description = hero.Born,
    }).Concat(world.Crows.Values.Select(crow => (object)new { card_id = crow.Card, job_rank = 1, rarity = crow.Rarity, card_name = crow.Name, job_name = "", description = crow.Description }))
        .ToDictionary(card => Wire.Node(card)["card_id"]!.ToString()));

    static byte[] Equipment(World world) => Json(world.Equipment.Values.ToDictionary(piece => piece.Id.ToString(), object (piece) => new
    {
        equipment_id = piece.Id,
        icon_id = piece.Icon,
        image_id = Server.Cards.WeaponImage,
        common_imaged = 1,
        equipment_type = piece.Kind,
        equipment_name = piece.Name,
        max_level = Gear.HighestLevel,
        description = piece.Description,
    }));

    static byte[] Items(World world) => Json(world.Items.Values.ToDictionary(item => item.Id.ToString(), object (item) => new
    {
        item_id = item.Id,
        category = item.Category,
        sub_category = item.Sub,
        icon_id = item.Icon,
        item_name = item.Name,
        description = item.Description,
        price = item.Price,
        price_type = 1,
        max_quantity = Item.Most,
        visible = 1,
    }));

    static byte[] Information(string contentFolder)
    {
        var file = Path.Combine(contentFolder, "world", "information.json");
        return File.Exists(file) ? File.ReadAllBytes(file) : "{}"u8.ToArray();
    }

    /// <summary>Several files in one: their count, then each with its length before it, as 32-bit numbers, lowest byte first.</summary>
    static byte[] Container(byte[][] files)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(files.Length);
        foreach (var file in files)
        {
            writer.Write(file.Length);
            writer.Write(file);
        }
        return stream.ToArray();
    }

    static readonly JsonSerializerOptions AsWritten = new() { Encoder = Wire.Json.Encoder };

    static byte[] Json(object value) => Encoding.UTF8.GetBytes(JsonSerializer.Serialize(value, AsWritten));
}
