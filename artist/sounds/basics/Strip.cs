using System.Runtime.Intrinsics;
namespace Artist.Sounds;

/// A stretch of stereo sound at 44.1 kHz.
public sealed class Strip
{
    public const int Rate = 44100;

    public float[] Left { get; }
    public float[] Right { get; }
    public int Length => Left.Length;
    /// Left and right, or the one that is held for both.
    public float[][] Sides => Right == Left ? [Left] : [Left, Right];
    public double Seconds => Length / (double)Rate;

    public Strip(int length) : this(new float[length], new float[length]) { }
    /// The same sound on both sides, held once.
    public Strip(float[] both) : this(both, both) { }
    public Strip(float[] left, float[] right) { Left = left; Right = right; }

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    /// Adds another strip, starting at the given sample. What lies outside is left out.
    public void Add(Strip other, int at, float left, float right)
    {
        AddTo(Left, other.Left, at, left);
        if (Right != Left) AddTo(Right, other.Right, at, right);
    }

    public void Add(Strip other, int at = 0, float gain = 1) => Add(other, at, gain, gain);

    static void AddTo(float[] target, float[] source, int at, float gain)
    {
        int from = Math.Max(0, -at), to = Math.Min(source.Length, target.Length - at);
        if (from >= to) return;
        Span<float> sum = target.AsSpan(at + from, to - from), part = source.AsSpan(from, to - from);
        int i = 0;
        for (; i + 8 <= sum.Length; i += 8) (Vector256.Create<float>(sum.Slice(i, 8)) + Vector256.Create<float>(part.Slice(i, 8)) * gain).CopyTo(sum.Slice(i, 8));
        for (; i < sum.Length; i++) sum[i] += part[i] * gain;
    }

    public Strip Scale(float gain)
    {
        foreach (var side in Sides) for (int i = 0; i < side.Length; i++) side[i] *= gain;
        return this;
    }

    public Strip Cut(int from, int length)
    {
        var cut = Right == Left ? new Strip(new float[length]) : new(length);
        cut.Add(this, -from);
        return cut;
    }
}
