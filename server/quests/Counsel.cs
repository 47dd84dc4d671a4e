namespace Server;

/// <summary>What the map tells of a stage's enemies, so that the player can choose who fights.</summary>
static class Counsel
{
    public static readonly IReadOnlyDictionary<string, string> Names =
        new Dictionary<string, string> { ["fire"] = "火", ["water"] = "水", ["wind"] = "風", ["thunder"] = "雷", ["earth"] = "地", ["holy"] = "陽", ["dark"] = "陰" };

    public static string On(World world, Quest quest)
    {
        if (quest.Waves.Count == 0) return "";
        var foes = quest.Waves.SelectMany(wave => wave).Select(place => world.Enemies[place.Enemy].Element).Distinct().ToList();
        string List(IEnumerable<string> elements) => string.Join('・', elements.Select(element => Names[element]));
        return $"\n\n敵の属性　{List(foes)}\n有利な属性　{List(foes.Select(Battle.Stronger))}{Favours.On(world, quest)}";
    }
}
