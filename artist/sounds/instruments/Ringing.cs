using System.Runtime.Intrinsics;
namespace Artist.Sounds;

/// A body that rings after a stroke: many pure tones that start together and die away, each at its own pace.
public sealed class Ringing
{
    const int Block = 64;
    readonly List<(float Hz, float Level, float Seconds)> tones = [];

    /// Adds a tone; `seconds` is the time until it has fallen by 60 decibels.
    public void Add(float hz, float level, float seconds)
    {
        if (hz is > 16 and < 18000 && Math.Abs(level) > 1e-5f) tones.Add((hz, level, seconds));
    }

    /// `bend` gives the factor for all frequencies at a time in seconds.
    public float[] Play(float seconds, Func<float, float>? bend = null)
    {
        var sound = new float[Strip.Samples(seconds)];
        Span<Vector256<float>> sums = stackalloc Vector256<float>[Block];
        var groups = tones.OrderByDescending(t => t.Seconds).Chunk(8).Select(g => new Group(g)).ToList();
        for (int at = 0; at < sound.Length && groups.Count > 0; at += Block)
        {
            sums.Clear();
            if (bend != null)
            {
                float factor = bend(at / (float)Strip.Rate);
                foreach (var group in groups) group.Tune(factor);
            }
            for (int i = 0; i < groups.Count; i += 2)
                if (i + 1 < groups.Count) Group.Add(groups[i], groups[i + 1], sums); else groups[i].Add(sums);
            if (groups[^1].Silent) groups.RemoveAt(groups.Count - 1);
            for (int i = 0, end = Math.Min(Block, sound.Length - at); i < end; i++) sound[at + i] = Vector256.Sum(sums[i]);
        }
        return sound;
    }

    /// Eight tones, each a pointer that turns and shrinks.
    sealed class Group
    {
        readonly float[] speed = new float[8], keep = new float[8];
        Vector256<float> x, y, cos, sin;
        float tuned = -1;

        public Group((float Hz, float Level, float Seconds)[] tones)
        {
            Span<float> level = stackalloc float[8];
            for (int i = 0; i < tones.Length; i++)
            {
                speed[i] = MathF.Tau * tones[i].Hz / Strip.Rate;
                keep[i] = MathF.Pow(10, -3 / (tones[i].Seconds * Strip.Rate));
                level[i] = tones[i].Level;
            }
            x = Vector256.Create<float>(level);
            Tune(1);
        }

        public bool Silent => Vector256.Sum(x * x + y * y) < 1e-10f;

        public void Tune(float factor)
        {
            if (factor == tuned) return;
            tuned = factor;
            Span<float> c = stackalloc float[8], s = stackalloc float[8];
            for (int i = 0; i < 8; i++)
            {
                var (sine, cosine) = MathF.SinCos(speed[i] * factor);
                c[i] = cosine * keep[i];
                s[i] = sine * keep[i];
            }
            cos = Vector256.Create<float>(c);
            sin = Vector256.Create<float>(s);
        }

        /// Two at a time: while one waits for its product, the other reckons.
        public static void Add(Group one, Group two, Span<Vector256<float>> sums)
        {
            Vector256<float> x1 = one.x, y1 = one.y, c1 = one.cos, s1 = one.sin, x2 = two.x, y2 = two.y, c2 = two.cos, s2 = two.sin;
            for (int i = 0; i < sums.Length; i++)
            {
                sums[i] = sums[i] + y1 + y2;
                (x1, y1) = (x1 * c1 - y1 * s1, x1 * s1 + y1 * c1);
                (x2, y2) = (x2 * c2 - y2 * s2, x2 * s2 + y2 * c2);
            }
            (one.x, one.y, two.x, two.y) = (x1, y1, x2, y2);
        }

        public void Add(Span<Vector256<float>> sums)
        {
            Vector256<float> x = this.x, y = this.y, c = cos, s = sin;
            for (int i = 0; i < sums.Length; i++)
            {
                sums[i] += y;
                var turned = x * c - y * s;
                y = x * s + y * c;
                x = turned;
            }
            (this.x, this.y) = (x, y);
        }
    }
}
