namespace Tarnesk;

/// <summary>What a hero says when tapped. With more trust come new lines, and old ones are heard less often.</summary>
public static class HomeVoices
{
    /// <summary>All lines but the newest set.</summary>
    const int Older = 0;

    /// <summary>How often, of 100 times, a category and its newest set (1), the one before (2) or older lines are taken.</summary>
    static readonly (int Category, int Near, int Rate)[] VoiceRateList = [(0, 1, 30), (0, 2, 7), (0, Older, 3), (1, 1, 35), (1, 2, 15), (1, Older, 10)];

    /// <summary>Ordered by category and by the trust level that a line needs.</summary>
    static readonly (int Category, long Key, long Level)[] VoiceList =
    [
        (0, 10030001, 0), (0, 10030002, 0), (0, 10030003, 0), (0, 10030004, 50), (0, 10030005, 50), (0, 10030006, 100), (0, 10030007, 100), (0, 10030008, 100),
        .. Enumerable.Range(0, 20).Select(n => (1, 10160008L + n, 5L * (n + 1))),
    ];

    /// <summary>How many trust levels make one set, by category.</summary>
    static readonly int[] voiceLevelSetCountList = [1, 3];

    public static long[] GetVoice(long trustLevel, Random rnd)
    {
        int luck = rnd.Next(100);
        var (category, near, _) = VoiceRateList.First(row => (luck -= row.Rate) < 0);
        return GetVoice(trustLevel, category, near);
    }

    /// <summary>Newest lines first. What has no such lines yet falls back to the newest of the first category.</summary>
    public static long[] GetVoice(long trustLevel, int category, int near)
    {
        if (trustLevel < 0) return [0];
        var known = VoiceList.Where(row => row.Category == category && row.Level <= trustLevel).Reverse().ToArray();
        var levels = known.Select(row => row.Level).Distinct().ToList();
        var keys = known.Where(row =>
        {
            int set = levels.IndexOf(row.Level) / voiceLevelSetCountList[category] + 1;
            return near == Older ? set > 1 : set == near;
        }).Select(row => row.Key).ToArray();
        return keys.Length > 0 ? keys : GetVoice(trustLevel, 0, 1);
    }
}
