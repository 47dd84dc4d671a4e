namespace Artist.Sounds;

/// Loudness as broadcasters measure it (ITU-R BS.1770): weighted like the ear, silence left out.
public static class Loudness
{
    static (Filter Shelf, Filter High) Ear()
    {
        double k = Math.Tan(Math.PI * 1681.974450955533 / Strip.Rate), q = 0.7071752369554196, v = Math.Pow(10, 3.999843853973347 / 20), vb = Math.Pow(v, 0.4996667741545416);
        var shelf = new Filter(v + vb * k / q + k * k, 2 * (k * k - v), v - vb * k / q + k * k, 1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k);
        k = Math.Tan(Math.PI * 38.13547087602444 / Strip.Rate);
        q = 0.5003270373238773;
        double a0 = 1 + k / q + k * k;
        return (shelf, new Filter(a0, -2 * a0, a0, a0, 2 * (k * k - 1), 1 - k / q + k * k));
    }

    /// The weighted power of every tenth of a second.
    static double[] Powers(Strip sound)
    {
        if (sound.Left == sound.Right) return [.. Powers(sound.Left).Select(p => 2 * p)];
        double[] left = [], right = [];
        Parallel.Invoke(() => left = Powers(sound.Left), () => right = Powers(sound.Right));
        return [.. left.Zip(right, (l, r) => l + r)];
    }

    static double[] Powers(float[] side)
    {
        const int step = Strip.Rate / 10;
        var powers = new double[(side.Length + step - 1) / step];
        var (shelf, high) = Ear();
        for (int k = 0; k < powers.Length; k++)
        {
            double sum = 0;
            foreach (float value in side.AsSpan(k * step, Math.Min(step, side.Length - k * step)))
            {
                float y = high.Next(shelf.Next(value));
                sum += y * y;
            }
            powers[k] = sum / step;
        }
        return powers;
    }

    static double Level(double power) => power > 1e-12 ? -0.691 + 10 * Math.Log10(power) : -120;

    static double[] Windows(double[] powers, int length)
    {
        if (powers.Length <= length) return [powers.Sum() / length];
        return [.. Enumerable.Range(0, powers.Length - length + 1).Select(i => powers.AsSpan(i, length).ToArray().Average())];
    }

    /// The loudness of the whole, in LUFS.
    public static double Whole(Strip sound)
    {
        var windows = Windows(Powers(sound), 4).Where(p => Level(p) > -70).ToArray();
        if (windows.Length == 0) return -120;
        double gate = Level(windows.Average()) - 10;
        return Level(windows.Where(p => Level(p) > gate).Average());
    }

    /// The loudest stretch: 0.4 s for effects, 3 s for music.
    public static double Loudest(Strip sound, double seconds = 0.4) => Windows(Powers(sound), (int)Math.Round(seconds * 10)).Max(Level);
}
