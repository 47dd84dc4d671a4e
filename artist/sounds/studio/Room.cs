using System.Buffers;
namespace Artist.Sounds;

/// A wooden hall. Sound is folded with the hall's answer to a single clap.
public sealed class Room
{
    readonly int size, length;
    readonly float[] middleRe, middleIm, sideRe, sideIm;

    public static Room Hall { get; } = new(1.85, 0.022, 1 << 18);
    public static Room Chamber { get; } = new(0.75, 0.008, 1 << 17);

    /// `seconds` is how long the middle frequencies linger, `distance` the time to the first wall; the work is done in pieces of `size`.
    public Room(double seconds, double distance, int size)
    {
        this.size = size;
        length = Strip.Samples(seconds * 1.2);
        (middleRe, middleIm, sideRe, sideIm) = (new float[size], new float[size], new float[size], new float[size]);
        Answer(seconds, distance, 1, middleRe, middleIm);
        Answer(seconds, distance, 2, sideRe, sideIm);
        one = new(One);
    }

    /// Left and right answer are kept as the two halves of one complex curve.
    void Answer(double seconds, double distance, int number, float[] re, float[] im)
    {
        foreach (var (side, ear) in new[] { (re, 0), (im, 1) })
        {
            var dice = new Dice("room", seconds, number, ear);
            foreach (var (hz, share, level) in new[] { (190, 0.75, 0.5), (400, 1.0, 0.9), (850, 1.0, 1.0), (1800, 0.85, 0.95), (3700, 0.62, 0.8), (7500, 0.38, 0.55) })
            {
                Filter first = Filter.Band(hz, 0.9), second = first;
                double keep = Math.Pow(10, -3 / (seconds * share * Strip.Rate)), strength = level * Math.Sqrt(850.0 / hz);
                int start = Strip.Samples(distance * 1.6);
                for (int i = start; i < length; i++, strength *= keep)
                {
                    double swell = Math.Min(1, (i - start) / (0.03 * Strip.Rate + 1));
                    side[i] += second.Next(first.Next(dice.Signed())) * (float)(strength * swell);
                }
            }
            // The first walls answer one by one, each a little duller.
            for (int k = 0; k < 24; k++)
            {
                int at = Strip.Samples(distance * (1 + 0.27 * k + 0.25 * dice.Next())), width = 4 + k / 2;
                float level = (float)(6.5 / (1 + 0.3 * k)) * (dice.Next() < 0.5f ? -1 : 1);
                for (int i = 0; i < width; i++) side[at + i] += level / width;
            }
            var low = Filter.High(170);
            low.Run(side);
            Shape.Damp(side, length / (float)Strip.Rate - 0.15f, 0.15f);
        }
        for (int i = 0; i < length; i++) (re[i], im[i]) = (re[i] + 0.35f * im[i], im[i] + 0.35f * re[i]);
        double sum = 0;
        for (int i = 0; i < length; i++) sum += re[i] * re[i] + im[i] * im[i];
        float gain = (float)(0.68 / Math.Sqrt(sum / 2));
        for (int i = 0; i < length; i++) { re[i] *= gain; im[i] *= gain; }
        Fourier.Of(size).Run(re, im);
    }

    /// What one ear hears, held for pieces of half the size.
    readonly Lazy<(float[] Re, float[] Im)> one;

    (float[], float[]) One()
    {
        float[] re = [.. middleRe], im = [.. middleIm];
        Fourier.Of(size).Back(re, im);
        var (ear, nothing) = (new float[size / 2], new float[size / 2]);
        for (int i = 0; i < length; i++) ear[i] = (re[i] + im[i]) / 2;
        Fourier.Of(size / 2).Run(ear, nothing);
        return (ear, nothing);
    }

    /// The same for a mono sound, to the given length. Two pieces go through at a time, as the halves of one complex curve.
    public float[] FillOne(ReadOnlySpan<float> sound, int longest)
    {
        int half = size / 2, step = half - length;
        var filled = new float[longest];
        var (earRe, earIm) = one.Value;
        float[] re = ArrayPool<float>.Shared.Rent(half), im = ArrayPool<float>.Shared.Rent(half);
        for (int at = 0; at < sound.Length; at += 2 * step)
        {
            foreach (var (side, from) in new[] { (re, at), (im, at + step) })
            {
                side.AsSpan(0, half).Clear();
                if (from < sound.Length) sound.Slice(from, Math.Min(step, sound.Length - from)).CopyTo(side);
            }
            Fourier.Of(half).Run(re, im);
            for (int k = 0; k < half; k++) (re[k], im[k]) = (re[k] * earRe[k] - im[k] * earIm[k], re[k] * earIm[k] + im[k] * earRe[k]);
            Fourier.Of(half).Back(re, im);
            foreach (var (side, from) in new[] { (re, at), (im, at + step) })
                for (int i = 0; i < half && from + i < longest; i++) filled[from + i] += side[i];
        }
        ArrayPool<float>.Shared.Return(re);
        ArrayPool<float>.Shared.Return(im);
        return filled;
    }

    /// Adds what the hall answers to a sound; what lingers beyond the end is cut off.
    public void Fill(Strip sound, Strip heard)
    {
        int step = size - length, count = (sound.Length + step - 1) / step;
        // Neighbours overlap, so every other piece comes first: however many work at it, all is added in the same order.
        foreach (int first in new[] { 0, 1 })
            Parallel.For(0, (count + 1 - first) / 2, () => new Strip(size), (pair, _, piece) =>
            {
                Answer(sound, (2 * pair + first) * step, step, piece);
                heard.Add(piece, (2 * pair + first) * step);
                return piece;
            }, _ => { });
    }

    /// What is the same on both sides and what differs go through as the two halves of one complex curve.
    void Answer(Strip sound, int at, int step, Strip piece)
    {
        float[] re = piece.Left, im = piece.Right;
        int given = Math.Min(step, sound.Length - at);
        for (int i = 0; i < given; i++) (re[i], im[i]) = ((sound.Left[at + i] + sound.Right[at + i]) / 2, (sound.Left[at + i] - sound.Right[at + i]) / 2);
        re.AsSpan(given).Clear();
        im.AsSpan(given).Clear();
        var fourier = Fourier.Of(size);
        fourier.Run(re, im);
        for (int k = 0; k <= size / 2; k++)
        {
            int n = (size - k) & (size - 1);
            float mr = (re[k] + re[n]) / 2, mi = (im[k] - im[n]) / 2, sr = (im[k] + im[n]) / 2, si = (re[n] - re[k]) / 2;
            (re[k], im[k]) = (mr * middleRe[k] - mi * middleIm[k] + sr * sideRe[k] - si * sideIm[k], mr * middleIm[k] + mi * middleRe[k] + sr * sideIm[k] + si * sideRe[k]);
            if (n != k) (re[n], im[n]) = (mr * middleRe[n] + mi * middleIm[n] + sr * sideRe[n] + si * sideIm[n], mr * middleIm[n] - mi * middleRe[n] + sr * sideIm[n] - si * sideRe[n]);
        }
        fourier.Back(re, im);
    }
}
