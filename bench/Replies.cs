using System.Text;
using System.Text.Json;
using Tarnesk;
using Tarnesk.AssetBundleManager;
using Tarnesk.Models;

namespace Bench;

/// <summary>The longest reply of a login: 2,000 cards, to be deciphered, unpacked and read in under 50 ms.</summary>
static class Replies
{
    const int Cards = 2000;

    static readonly string key = new('k', 32), iv = new('i', 16);

    public static void Run()
    {
        // What a login has read before.
        for (int i = 0; i < 3; i++) Read(Wire(Reply(10)));

        var text = Reply(Cards);
        var (wire, bytes) = (Wire(text), Encoding.UTF8.GetBytes(text));
        Measure.Report($"{Cards} cards read from the wire", () => Read(wire), "the framework's JsonDocument on the plain text", () => JsonDocument.Parse(bytes).Dispose());
        var cards = Read(wire)["body"]["list"]["cards"].collection;
        Measure.Report($"{Cards} cards made into records", () => cards.ForEach(raw => new Card(raw.dictionary)), "reading them", () => Read(wire));
    }

    static JsonObject Read(string wire) => Json.Deserialize(Encoding.UTF8.GetString(GzipHelper.Decompress(EncryptHelper.Decrypt(wire, key, iv))));
    static string Wire(string text) => Convert.ToBase64String(EncryptHelper.Encrypt(GzipHelper.Compress(Encoding.UTF8.GetBytes(text)), key, iv));

    static string Reply(int count)
    {
        var random = new Random(1);
        var numbers = typeof(Card).GetFields().Where(field => field.FieldType == typeof(long)).Select(field => FieldReader.KeyOf(field.Name)).ToList();
        var cards = Enumerable.Range(1, count).Select(id =>
            $$"""{"card_name":"\u5186{{id}}",{{string.Concat(numbers.Select(name => $"\"{name}\":{random.Next(5000)},"))}}"skills":[{"skill_seq_id":1,"level":2}],"equipments":[]}""");
        return $$$$"""{"status_code":200,"body":{"list":{"cards":[{{{{string.Join(',', cards)}}}}],"crows":[]}}}""";
    }
}
