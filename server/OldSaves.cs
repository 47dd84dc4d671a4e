using System.Text.Json.Nodes;

namespace Server;

/// <summary>Turns what older versions have saved into today's form, before anything is read from it. Each step finds only what still has the old form.</summary>
internal static class OldSaves
{
    public static void Renew(JsonObject save)
    {
        foreach (var letter in (save["Letters"]?["all"] as JsonArray ?? []).OfType<JsonObject>().Where(letter => letter.ContainsKey("kind"))) Goods(letter);
    }

    /// <summary>Letters had a kind, an item and a count.</summary>
    private static void Goods(JsonObject letter)
    {
        var kind = (string)letter["kind"]!;
        letter["gives"] = (int)letter["count"]! == 0 ? "" : $"{(kind == "item" ? letter["item"]!.ToString() : kind)}*{letter["count"]}";
        foreach (var old in new[] { "kind", "item", "count" }) letter.Remove(old);
    }
}
