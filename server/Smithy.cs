namespace Server;

/// <summary>How a piece of gear is forged, a row of recipes.txt. Without a level of the smithy the recipe must be found first.</summary>
sealed record Recipe(int Gear, int? Smithy, int Money, int Stores, Goods Materials);

/// <summary>What the smithy can do at its level.</summary>
static class Smithy
{
    public const string Id = "smithy";

    /// <summary>From this level on runes are engraved.</summary>
    public const int Engraves = 2;

    /// <summary>That a piece turns out one level better than the last one would: in hundredths, at first, for each level of the smithy and for each worker.</summary>
    const int Luck = 26, LuckOfLevel = 4, LuckOfWorker = 10;

    public static Town.House Of(Player me) => me.Of<Town>().Of(Id);

    public static bool CanEngrave(Player me) => Of(me).Level >= Engraves && me.IsOpen("engraving");

    public static IEnumerable<Recipe> Known(Player me) =>
        me.World.Tables.Rows<Recipe>("recipes").Where(recipe => recipe.Smithy <= Of(me).Level || me.Bag.Recipes.Contains(recipe.Gear));

    /// <summary>What the next level brings beside better work; none for most.</summary>
    public static string? Brings(Player me, int level) =>
        level == Engraves && me.IsOpen("engraving") ? "印を刻めます。作れる武具も増えます" : me.World.Tables.Rows<Recipe>("recipes").Any(recipe => recipe.Smithy == level) ? "作れる武具が増えます" : null;

    /// <summary>The level of the next piece.</summary>
    public static int Quality(Player me)
    {
        var (level, most) = Of(me).Level switch { < 4 => (0, 1), < 7 => (0, 2), _ => (1, 3) };
        var luck = Luck + LuckOfLevel * Of(me).Level + LuckOfWorker * Of(me).Workers.Count;
        while (level < most && Random.Shared.Next(100) < luck) level++;
        // Incense and ink help once, by a level and by two.
        foreach (var item in me.Bag.Effects.Keys.Where(item => me.World.Items[item].Sub is Items.Incense or Items.Ink).ToList())
        {
            level += me.World.Items[item].Sub == Items.Ink ? 2 : 1;
            me.Bag.Effects.Remove(item);
        }
        return Math.Min(level, Gear.HighestLevel);
    }
}
