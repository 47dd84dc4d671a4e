namespace Artist.Sounds;

/// The last touch: no rumble, gentle evening out, the wanted loudness, and no peak above the ceiling.
public static class Master
{
    public static Strip Finish(Strip sound, double loudness, double ceiling = -4, bool even = true)
    {
        // The tunes live around 600 Hz; what lies below and above them is lifted, so that bass and air are heard beside them.
        Filter.Run(sound, Filter.High(34), Filter.High(34), Filter.LowShelf(125, 3), Filter.Bell(260, 0.9, -1.5), Filter.Bell(560, 0.7, -2), Filter.HighShelf(3600, 4), Filter.HighShelf(7000, 5));
        Widen(sound, 1.35f);
        Normalize(sound, loudness);
        if (even) { Even(sound, (float)Math.Pow(10, (loudness - 1) / 20), 1.4f); Normalize(sound, loudness); }
        Limit(sound, (float)Math.Pow(10, ceiling / 20));
        return sound;
    }

    /// Strengthens what differs between left and right.
    static void Widen(Strip sound, float factor)
    {
        for (int i = 0; i < sound.Length; i++)
        {
            float middle = (sound.Left[i] + sound.Right[i]) / 2, side = (sound.Left[i] - sound.Right[i]) / 2 * factor;
            (sound.Left[i], sound.Right[i]) = (middle + side, middle - side);
        }
    }

    static void Normalize(Strip sound, double loudness) => sound.Scale((float)Math.Pow(10, (loudness - Loudness.Whole(sound)) / 20));

    /// Passages above the threshold grow more slowly; it reacts like a calm hand on the fader.
    static void Even(Strip sound, float threshold, float ratio)
    {
        const int step = 64;
        const float pace = step / (float)Strip.Rate;
        float power = 0, gain = 1, limit = threshold * threshold;
        for (int at = 0; at < sound.Length; at += step)
        {
            Span<float> left = sound.Left.AsSpan(at, Math.Min(step, sound.Length - at)), right = sound.Right.AsSpan(at, left.Length);
            float now = 0;
            for (int i = 0; i < left.Length; i++) now += left[i] * left[i] + right[i] * right[i];
            power += (now / step - power) * (1 - MathF.Exp(-pace / 0.03f));
            float aim = power > limit ? MathF.Pow(power / limit, (1 / ratio - 1) / 2) : 1, before = gain;
            gain += (aim - gain) * (1 - MathF.Exp(-pace / (aim < gain ? 0.025f : 0.3f)));
            for (int i = 0; i < left.Length; i++)
            {
                float g = before + (gain - before) * i / step;
                left[i] *= g;
                right[i] *= g;
            }
        }
    }

    /// Looks 4 ms ahead and lowers the level before a peak arrives.
    public static void Limit(Strip sound, float ceiling)
    {
        const int step = 32, ahead = 6;
        int count = (sound.Length + step - 1) / step;
        var need = new float[count + 1];
        Parallel.For(0, count, k =>
        {
            float peak = ceiling;
            for (int i = k * step, end = Math.Min(sound.Length, i + step); i < end; i++) peak = Math.Max(peak, Math.Max(Reach(sound.Left, i), Reach(sound.Right, i)));
            need[k] = ceiling / peak;
        });
        need[count] = 1;

        // The lowest gain within reach on both sides, then a straight slope between the steps.
        float gain = 1, slow = 1;
        for (int k = 0; k < count; k++)
        {
            float aim = 1;
            for (int j = Math.Max(0, k - 1); j <= Math.Min(count, k + ahead); j++) aim = Math.Min(aim, need[j] + (1 - need[j]) * Math.Max(0, j - k - 1) / ahead);
            slow = aim < slow ? aim : slow + (aim - slow) * 0.012f;
            for (int i = k * step, end = Math.Min(sound.Length, i + step), n = 1; i < end; i++, n++)
            {
                float g = gain + (slow - gain) * n / step;
                sound.Left[i] *= g;
                if (sound.Right != sound.Left) sound.Right[i] *= g;
            }
            gain = slow;
        }
    }

    /// The curve's height at a sample and half way to the next.
    static float Reach(float[] side, int i)
    {
        float peak = Math.Abs(side[i]);
        if (i > 1 && i + 2 < side.Length) peak = Math.Max(peak, Math.Abs(0.5625f * (side[i] + side[i + 1]) - 0.0625f * (side[i - 1] + side[i + 2])));
        return peak;
    }
}
