using System.Collections.Concurrent;
using System.Runtime.Intrinsics;
namespace Artist.Sounds;

/// The fast Fourier transform of complex values, held as two arrays. The size is a power of two.
public sealed class Fourier
{
    static readonly ConcurrentDictionary<int, Fourier> made = new();
    readonly int size;
    readonly int[] places;
    readonly List<(float[] Cos, float[] Sin)> turns = [];

    public static Fourier Of(int size) => made.GetOrAdd(size, s => new Fourier(s));

    Fourier(int size)
    {
        this.size = size;
        places = new int[size];
        int bits = int.Log2(size);
        for (int i = 0; i < size; i++) places[i] = places[i >> 1] >> 1 | (i & 1) << (bits - 1);
        for (int half = 1; half < size; half *= 2)
        {
            var turn = (Cos: new float[half], Sin: new float[half]);
            for (int k = 0; k < half; k++) (turn.Sin[k], turn.Cos[k]) = ((float, float))Math.SinCos(-Math.PI * k / half);
            turns.Add(turn);
        }
    }

    public void Run(float[] real, float[] imaginary)
    {
        for (int i = 0; i < size; i++)
        {
            int j = places[i];
            if (j <= i) continue;
            (real[i], real[j]) = (real[j], real[i]);
            (imaginary[i], imaginary[j]) = (imaginary[j], imaginary[i]);
        }
        int half = 1;
        foreach (var (cos, sin) in turns)
        {
            for (int start = 0; start < size; start += 2 * half)
                if (half >= 8) WideStep(real, imaginary, cos, sin, start, half);
                else Step(real, imaginary, cos, sin, start, half);
            half *= 2;
        }
    }

    public void Back(float[] real, float[] imaginary)
    {
        Run(imaginary, real);
        float scale = 1f / size;
        for (int i = 0; i < size; i++) { real[i] *= scale; imaginary[i] *= scale; }
    }

    static void Step(float[] re, float[] im, float[] cos, float[] sin, int start, int half)
    {
        for (int k = 0; k < half; k++)
        {
            int a = start + k, b = a + half;
            float r = re[b] * cos[k] - im[b] * sin[k], i = re[b] * sin[k] + im[b] * cos[k];
            re[b] = re[a] - r;
            im[b] = im[a] - i;
            re[a] += r;
            im[a] += i;
        }
    }

    static void WideStep(float[] re, float[] im, float[] cos, float[] sin, int start, int half)
    {
        Span<float> ra = re.AsSpan(start, half), rb = re.AsSpan(start + half, half), ia = im.AsSpan(start, half), ib = im.AsSpan(start + half, half);
        for (int k = 0; k < half; k += 8)
        {
            var c = Vector256.Create<float>(cos.AsSpan(k, 8));
            var s = Vector256.Create<float>(sin.AsSpan(k, 8));
            var br = Vector256.Create<float>(rb.Slice(k, 8));
            var bi = Vector256.Create<float>(ib.Slice(k, 8));
            var ar = Vector256.Create<float>(ra.Slice(k, 8));
            var ai = Vector256.Create<float>(ia.Slice(k, 8));
            var r = br * c - bi * s;
            var i = br * s + bi * c;
            (ar - r).CopyTo(rb.Slice(k, 8));
            (ai - i).CopyTo(ib.Slice(k, 8));
            (ar + r).CopyTo(ra.Slice(k, 8));
            (ai + i).CopyTo(ia.Slice(k, 8));
        }
    }
}
