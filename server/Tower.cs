using System.Text.Json.Nodes;

namespace Server;

/// <summary>What holds from a floor on, until the next row.</summary>
sealed record Storey(int Floor, string Ground, int Place, string Element, string Effect, Goods Gives, Goods Lord);

/// <summary>The floors of the tower: who lives there, what they guard, and what the place does to those who fight.</summary>
sealed class Tower(World world)
{
    public const int Top = 100, LordEvery = 10, Amulet = 62010001;
    const int AmuletsPerFloor = 2, AmuletsOfLord = 10;
    const int PlaceEdge = 40;

    public Storey this[int floor] => world.Tables.Rows<Storey>("tower").Last(row => row.Floor <= floor);

    static bool HasLord(int floor) => floor % LordEvery == 0;

    /// <summary>Every tenth floor has a lord, and higher up one of the strange beasts is on each.</summary>
    public List<Fighter> Enemies(int floor)
    {
        var small = world.Enemies.Values.Where(enemy => enemy.Floor == 1).ToList();
        var strange = world.Enemies.Values.Where(enemy => enemy.Floor > 1 && enemy.Floor <= floor).ToList();
        var lord = world.Enemies.Values.First(enemy => enemy.Id / 10000000 == 5);
        return [.. Enumerable.Range(0, Math.Min(5, 2 + floor / 15)).Select(slot =>
        {
            // The lord is too tall for the first place, which is the hindmost.
            var isLord = slot == 1 && HasLord(floor);
            var enemy = isLord ? lord : slot == 0 && strange.Count > 0 ? strange[floor % strange.Count] : small[(floor + slot) % small.Count];
            var fighter = Guide.Fighter(enemy, slot, isLord || slot == 0 && !HasLord(floor), Level(floor));
            var own = $"{enemy.Element}*{10 + floor / 5}";
            var elements = new Elements().Add(own, [own]);
            (fighter.Strikes, fighter.Guards) = (elements.Attack, elements.Defence);
            return fighter;
        })];
    }

    /// <summary>Easy to begin with, and steep in the end: who plays every day sees the top after a month, at level 90 and with good gear.</summary>
    static int Level(int floor) => 3 + floor * 2 / 5 + floor * floor / 250;

    /// <summary>All who fight there, the enemies too, feel the place.</summary>
    public List<Fighter> Affected(int floor, IEnumerable<Fighter> fighters)
    {
        var at = Array.IndexOf(Elements.Names, this[floor].Element);
        List<Fighter> all = [.. fighters];
        if (at >= 0) foreach (var fighter in all) fighter.Strikes[at] += PlaceEdge;
        return all;
    }

    /// <summary>On Sundays there is twice as much.</summary>
    public static bool IsFeast => Clock.Today.DayOfWeek == DayOfWeek.Sunday;

    static int Times => IsFeast ? 2 : 1;

    public Goods Gives(int floor) => (HasLord(floor) ? this[floor].Gives.With(this[floor].Lord) : this[floor].Gives).Times(Times);

    public static int Amulets(int floor) => (HasLord(floor) ? AmuletsOfLord : AmuletsPerFloor) * Times;

    /// <summary>As the client's records of prizes read them: type 2 is what the lord guards.</summary>
    public IEnumerable<JsonObject> Prizes(int floor)
    {
        foreach (var good in this[floor].Gives.All) yield return Prize(good, 1);
        yield return Prize(Good.Parse($"{Amulet}*{Amulets(floor)}"), 1, IsFeast);
        if (!HasLord(floor)) yield break;
        foreach (var good in this[floor].Lord.All) yield return Prize(good, 2);
    }

    JsonObject Prize(Good good, int type) => Prize(good with { Count = good.Count * Times }, type, IsFeast);

    public JsonObject Prize(Good good, int type, bool isMore) => Wire.Join(good.Json(world), new { prizeType = type, prizeColor = isMore ? "yellow" : "white" });

    // The jobs that the client has signs for, by the way somebody fights.
    static int Job(Fighter enemy) => enemy.Style switch { "Heal" => 106, "Breath" or "Magic" => 104, "Shot" or "Slash" => 101, "Quake" => 102, _ => 103 };

    /// <summary>An enemy as it is looked at before the fight.</summary>
    public static object Json(Fighter enemy)
    {
        var elements = new Dictionary<string, object>();
        for (var i = 0; i < Elements.Names.Length; i++) (elements["attack_" + Elements.Names[i]], elements["defense_" + Elements.Names[i]]) = (enemy.Strikes[i], enemy.Guards[i]);
        var rarity = (int)(enemy.CardId / 1000 % 10);
        return Wire.Join(elements, new
        {
            enemy.CardId, iconId = enemy.CardId, cardName = enemy.Name, cardType = 5, enemy.Slot, enemy.Leader, enemy.Level, hp = enemy.Life, maxHp = enemy.MaxLife, rarity,
            jobId = Job(enemy), jobRank = 1, jobType = Sides.Basis, generation = enemy.CardId / 10000 % 10,
        });
    }
}
