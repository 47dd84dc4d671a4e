using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>Turns what older versions have saved into today's form, before anything is read from it. Each step finds only what still has the old form.</summary>
static class OldSaves
{
    /// <summary>Tells which steps found a form that never was, because the file is damaged.</summary>
    public static List<string> Renew(JsonObject save)
    {
        // Whoever has played before keeps the places that were open to all.
        if (save.Count > 0) save["Road"] ??= new JsonObject { ["all_open"] = true };
        return [.. new Action<JsonObject>[] { Names, Letters, Points, EventShops, Strategies, Quests, Heroes, Ends }.Where(step => !Goes(step, save)).Select(step => step.Method.Name)];
    }

    static bool Goes(Action<JsonObject> step, JsonObject save)
    {
        try
        {
            step(save);
            return true;
        }
        catch (Exception e) when (e is InvalidOperationException or NullReferenceException or FormatException or ArgumentException or IndexOutOfRangeException or OverflowException)
        {
            return false;
        }
    }

    /// <summary>Parts that have another name now. Of two old ones the newer stands last.</summary>
    static void Names(JsonObject save)
    {
        foreach (var (old, now) in new[] { ("CardLove.Bonds", "Bonds"), ("BattleTower.Climb", "Climb"), ("Home", "WorshipRooms"), ("Palace.Home", "WorshipRooms") })
            if (save[old] is { } part)
            {
                save.Remove(old);
                save[now] = part;
            }
    }

    static void Letters(JsonObject save)
    {
        foreach (var letter in (save["Letters"]?["all"] as JsonArray ?? []).OfType<JsonObject>().Where(letter => letter.ContainsKey("kind"))) Goods(letter);
    }

    /// <summary>Levels had another curve, equipment had the levels 1 to 5, runes had the ids 1 to 8, and heroes could go two ways at once.</summary>
    static void Heroes(JsonObject save)
    {
        var heroes = (save["Roster"]?["heroes"] as JsonArray ?? []).OfType<JsonObject>().ToList();
        if (!heroes.Exists(hero => hero.ContainsKey("idle_skills"))) return;
        // Everybody keeps the level, and the way that was gone towards the next one.
        static long Moved(JsonNode? old, Func<int, long> start, int max)
        {
            static long Before(int level) => 25L * level * (level - 1);
            var (exp, level) = ((long?)old ?? 0, 1);
            while (level < max && exp >= Before(level + 1)) level++;
            return start(level) + (long)((start(level + 1) - start(level)) * Math.Min(1, (exp - Before(level)) / (double)(Before(level + 1) - Before(level))));
        }
        if (save["Profile"] is JsonObject profile) profile["exp"] = Moved(profile["exp"], Growth.Start, Growth.MaxLevel);
        foreach (var hero in heroes)
        {
            hero.Remove("idle_skills");
            hero["exp"] = Moved(hero["exp"], Growth.Start, (int?)hero["max_level"] ?? 50);
            hero["trust"] = Moved(hero["trust"], Trust.Start, 10);
            (hero["law"], hero["chaos"]) = (0, 0);
        }
        int[] runes = [0, 2002, 2003, 2006, 2004, 2005, 2007, 2008, 2001];
        foreach (var piece in (save["Roster"]!["pieces"] as JsonArray ?? []).OfType<JsonObject>())
        {
            int[] engraved = [.. (piece["runes"] as JsonArray ?? []).Select(rune => runes[(int)rune!])];
            piece["runes"] = new JsonArray([.. engraved.Select(rune => (JsonNode)rune)]);
            piece["level"] = Math.Clamp(Math.Max(((int?)piece["level"] ?? 1) - 1, engraved.Length), 0, Gear.HighestLevel);
        }
    }

    /// <summary>Formations were numbered from 1 on.</summary>
    static void Strategies(JsonObject save)
    {
        int[] ids = [0, 101, 102, 201, 401, 402, 601];
        int Now(JsonNode? old) => (int)old! < ids.Length ? ids[(int)old!] : (int)old!;
        if (save["Town"]?["strategies"] is JsonArray learned) save["Town"]!["strategies"] = new JsonArray([.. learned.Select(one => (JsonNode)Now(one))]);
        foreach (var deck in (save["Formations"]?["decks"] as JsonArray ?? []).OfType<JsonObject>().Where(deck => deck.ContainsKey("strategy"))) deck["strategy"] = Now(deck["strategy"]);
    }

    /// <summary>The path behind the mist had another number.</summary>
    static void Quests(JsonObject save)
    {
        if (save["Journey"]?["quests"] is not JsonObject quests) return;
        foreach (var (old, now) in new[] { ("60180101", "60340101"), ("60180102", "60340102") })
            if (quests[old] is { } done)
            {
                quests.Remove(old);
                quests[now] = done;
            }
    }

    /// <summary>Every battle counted for every event that had been looked at.</summary>
    static void Points(JsonObject save)
    {
        const int perBattle = 20;
        if ((save["DatedEvent.Progress"] ?? save["Progress"])?["events"] is not JsonObject events) return;
        foreach (var standing in events.Select(one => one.Value!.AsObject()))
        {
            standing["won"] = perBattle * (((int?)save["Tally"]?["counts"]?["battles"] ?? 0) - ((int?)standing["battles_before"] ?? 0));
            standing["left"] = (long)standing["won"]! - ((long?)standing["spent"] ?? 0);
        }
        save["Standings"] = new JsonObject { ["events"] = events.DeepClone() };
        save.Remove("DatedEvent.Progress");
        save.Remove("Progress");
    }

    /// <summary>What was bought and seen in an event's shop stood among the rest of the event.</summary>
    static void EventShops(JsonObject save)
    {
        foreach (var standing in (save["Standings"]?["events"] as JsonObject ?? []).Select(one => one.Value!.AsObject()).Where(standing => standing.ContainsKey("looked")))
        {
            standing["shop"] = new JsonObject { ["bought"] = standing["bought"]?.DeepClone() ?? new JsonObject(), ["seen"] = standing["looked"]!.DeepClone() };
            standing.Remove("bought");
            standing.Remove("looked");
        }
    }

    /// <summary>The end of what takes time was a bare date. It gets the longest time that it could have taken.</summary>
    static void Ends(JsonObject save)
    {
        const int hour = 3600;
        static void End(JsonObject thing, string name, int seconds)
        {
            if (thing[name]?.GetValueKind() == JsonValueKind.String) thing[name] = new JsonObject { ["end"] = thing[name]!.DeepClone(), ["seconds"] = seconds };
        }
        static IEnumerable<JsonObject> All(JsonNode? things) => (things as JsonArray ?? []).OfType<JsonObject>();
        var town = save["Town"];
        foreach (var house in (town?["houses"] as JsonObject ?? []).Select(one => one.Value!.AsObject()))
        {
            End(house, "ready_at", 600 * ((int?)house["level"] ?? 1));
            End(house, "guarded_until", 600);
        }
        foreach (var room in All(town?["pavilion"])) End(room, "ready_at", 180);
        foreach (var bed in All(town?["garden"])) End(bed, "ready_at", 8 * hour);
        foreach (var travel in All(town?["travels"])) End(travel, "back_at", 8 * hour);
        foreach (var standing in (save["Standings"]?["events"] as JsonObject ?? []).Select(one => one.Value!.AsObject())) End(standing, "open_until", 24 * hour);
        if (save["MagicSales"]?["gift"] is JsonObject gift) gift["left"] ??= Math.Max(0, ((int?)gift["days_left"] ?? 0) - 1);
        if (save["Bag"]?["effects"] is JsonObject effects) foreach (var item in effects.Select(one => one.Key).ToList()) End(effects, item, item.StartsWith("30") || item.StartsWith("31") ? Items.TenYears : 24 * hour);
    }

    /// <summary>Letters had a kind, an item and a count.</summary>
    static void Goods(JsonObject letter)
    {
        var kind = (string)letter["kind"]!;
        letter["gives"] = (int)letter["count"]! == 0 ? "" : $"{(kind == "item" ? letter["item"]!.ToString() : kind)}*{letter["count"]}";
        foreach (var old in new[] { "kind", "item", "count" }) letter.Remove(old);
    }
}
