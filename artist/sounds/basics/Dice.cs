namespace Artist.Sounds;

/// Random numbers that are the same at every run: a die is made from words that say what it is for.
public struct Dice
{
    ulong state;

    public Dice(params ReadOnlySpan<object> purpose)
    {
        state = 14695981039346656037;
        foreach (object part in purpose)
            foreach (char c in Convert.ToString(part, System.Globalization.CultureInfo.InvariantCulture) + "/")
                state = (state ^ c) * 1099511628211;
        Next();
        Next();
    }

    /// From 0 to 1.
    public float Next()
    {
        state = state * 6364136223846793005 + 1442695040888963407;
        ulong mixed = (state ^ (state >> 29)) * 0xBF58476D1CE4E5B9;
        return (mixed >> 40) / 16777216f;
    }

    /// From -1 to 1.
    public float Signed() => Next() * 2 - 1;

    public float Between(float low, float high) => low + (high - low) * Next();

    /// Mostly near 0, seldom beyond 2.
    public float Bell() => (Next() + Next() + Next() + Next() - 2) * 1.73f;
}
