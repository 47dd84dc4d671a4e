namespace Artist.Sounds;

/// A filter of second order. Frequencies are in Hz, gains in decibels.
public struct Filter
{
    readonly float b0, b1, b2, a1, a2;
    float z1, z2;

    public Filter(double b0, double b1, double b2, double a0, double a1, double a2)
    {
        this.b0 = (float)(b0 / a0);
        this.b1 = (float)(b1 / a0);
        this.b2 = (float)(b2 / a0);
        this.a1 = (float)(a1 / a0);
        this.a2 = (float)(a2 / a0);
    }

    /// The same filter set anew, keeping what still rings in it.
    public readonly Filter With(Filter setting)
    {
        setting.z1 = z1;
        setting.z2 = z2;
        return setting;
    }

    public float Next(float x)
    {
        // Else silence ends in numbers so small that many processors take a hundred times as long for them.
        x += 1e-12f;
        float y = b0 * x + z1;
        z1 = b1 * x - a1 * y + z2;
        z2 = b2 * x - a2 * y;
        return y;
    }

    public void Run(float[] sound)
    {
        // A local copy stays in the processor's registers.
        var filter = this;
        for (int i = 0; i < sound.Length; i++) sound[i] = filter.Next(sound[i]);
        this = filter;
    }

    /// Runs over both sides of a strip with fresh memory for each.
    public readonly void Run(Strip strip) => Run(strip, this);

    /// One filter after the other in a single round: while one still reckons the next can begin.
    public static void Run(Strip strip, params Filter[] chain) => Parallel.ForEach(strip.Sides, side =>
    {
        Filter[] own = [.. chain];
        for (int i = 0; i < side.Length; i++)
        {
            float value = side[i];
            for (int k = 0; k < own.Length; k++) value = own[k].Next(value);
            side[i] = value;
        }
    });

    static (double Cos, double Alpha) Angle(double hz, double width)
    {
        double w = Math.Tau * Math.Min(hz, Strip.Rate * 0.49) / Strip.Rate;
        return (Math.Cos(w), Math.Sin(w) / (2 * width));
    }

    public static Filter Low(double hz, double width = 0.7071)
    {
        var (c, a) = Angle(hz, width);
        return new((1 - c) / 2, 1 - c, (1 - c) / 2, 1 + a, -2 * c, 1 - a);
    }

    public static Filter High(double hz, double width = 0.7071)
    {
        var (c, a) = Angle(hz, width);
        return new((1 + c) / 2, -1 - c, (1 + c) / 2, 1 + a, -2 * c, 1 - a);
    }

    /// Lets a band through; its middle keeps its level. A greater width number means a narrower band.
    public static Filter Band(double hz, double width)
    {
        var (c, a) = Angle(hz, width);
        return new(a, 0, -a, 1 + a, -2 * c, 1 - a);
    }

    public static Filter Bell(double hz, double width, double gain)
    {
        var (c, a) = Angle(hz, width);
        double g = Math.Pow(10, gain / 40);
        return new(1 + a * g, -2 * c, 1 - a * g, 1 + a / g, -2 * c, 1 - a / g);
    }

    public static Filter HighShelf(double hz, double gain)
    {
        var (c, a) = Angle(hz, 0.7071);
        double g = Math.Pow(10, gain / 40), r = 2 * Math.Sqrt(g) * a;
        return new(g * (g + 1 + (g - 1) * c + r), -2 * g * (g - 1 + (g + 1) * c), g * (g + 1 + (g - 1) * c - r), g + 1 - (g - 1) * c + r, 2 * (g - 1 - (g + 1) * c), g + 1 - (g - 1) * c - r);
    }

    public static Filter LowShelf(double hz, double gain)
    {
        var (c, a) = Angle(hz, 0.7071);
        double g = Math.Pow(10, gain / 40), r = 2 * Math.Sqrt(g) * a;
        return new(g * (g + 1 - (g - 1) * c + r), 2 * g * (g - 1 - (g + 1) * c), g * (g + 1 - (g - 1) * c - r), g + 1 + (g - 1) * c + r, -2 * (g - 1 + (g + 1) * c), g + 1 + (g - 1) * c - r);
    }
}
