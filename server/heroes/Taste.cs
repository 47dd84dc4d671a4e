namespace Server;

/// <summary>What the heroes think of gifts.</summary>
static class Taste
{
    /// <summary>On three days of the week gifts count double; 0 on the others.</summary>
    public static int Campaign(DateOnly day) => day.DayOfWeek switch { DayOfWeek.Wednesday => 1, DayOfWeek.Friday => 2, DayOfWeek.Sunday => 3, _ => 0 };

    /// <summary>Everybody likes one gift best and one least: 0 takes it, 1 dislikes it, 2 likes it, 3 loves it.</summary>
    public static int Of(int hero, int gift) => (hero + gift) % 4;

    // In halves of what a gift is worth, in the order above.
    static readonly int[] joys = [3, 2, 4, 5];

    /// <summary>The trust that one gift brings.</summary>
    public static long Joy(int hero, Item gift, DateOnly day) => (long)gift.Price / 5 * joys[Of(hero, gift.Id)] / 2 * (Campaign(day) == 0 ? 1 : 2);
}
