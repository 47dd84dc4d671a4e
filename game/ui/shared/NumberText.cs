namespace Tarnesk;

/// <summary>How numbers are written.</summary>
public static class NumberText
{
    /// <summary>"120" or, above the most that has room, "99+": <c>NumberText.Capped(count, 99)</c>.</summary>
    public static string Capped(long value, long max) => value > max ? $"{max}+" : $"{value}";

    /// <summary>Of the player's currencies.</summary>
    public static string Resource(long value) => Capped(value, 9_999_999_999);

    /// <summary>Of an event.</summary>
    public static string Points(long value) => Capped(value, 99_999_999);

    /// <summary>Seconds as 01:02:04.</summary>
    public static string Clock(double seconds, string colon = ":")
    {
        long whole = Math.Max(0, (long)seconds);
        return $"{whole / 3600:00}{colon}{whole / 60 % 60:00}{colon}{whole % 60:00}";
    }

    /// <summary>Shows what is needed, in red when there is less. Tells whether there is enough: <c>buy.Usable = costText.ShowCost(price, money)</c>.</summary>
    public static bool ShowCost(this Text text, long need, long have)
    {
        text.Value = $"{need}";
        text.Color = have < need ? Palette.Red : Color.White;
        return have >= need;
    }
}
