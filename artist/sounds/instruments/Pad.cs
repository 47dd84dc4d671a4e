using System.Collections.Concurrent;
namespace Artist.Sounds;

/// Many players at once: a tone whose overtones are blurred into narrow bands, so that it never repeats audibly.
/// Marks: `'` is short.
public sealed class Pad : Instrument
{
    const int Size = 1 << 17;
    readonly ConcurrentDictionary<int, Lazy<Strip>> tables = new();

    /// Lets the tables go; they take a megabyte for each pitch.
    public void Rest() => tables.Clear();

    /// The level of an overtone, given its number and its frequency.
    public required Func<int, float, float> Overtone { get; init; }
    /// The width of the bands in hundredths of a semitone.
    public float Blur { get; init; } = 30;
    public float Attack { get; init; } = 0.7f;
    public float Release { get; init; } = 0.9f;
    /// How dark the tone begins and how soft playing stays: the cut in octaves at no force.
    public float Veil { get; init; } = 1.5f;

    public override bool Chords => true;
    public override bool Wide => true;

    public override Strip Play(Note[] phrase, Dice dice)
    {
        float end = phrase.Max(n => n.Start + n.Length) + Release;
        var sound = new Strip(Strip.Samples(end));
        foreach (var note in phrase) Sing(sound, note, dice.Next());
        return sound;
    }

    void Sing(Strip sound, Note note, float place)
    {
        var table = tables.GetOrAdd((int)MathF.Round(note.Pitch), p => new(() => Table(p))).Value;
        int from = Strip.Samples(note.Start), read = (int)(place * Size);
        float attack = Math.Min(Attack, note.Length * 0.7f), held = Math.Max(note.Length, attack), gain = 0.25f + 0.75f * note.Force;
        if (note.Mark == '\'') held = Math.Min(held, attack + 0.05f);
        float left = 0, right = 0, open = 1;
        for (int i = 0; from + i < sound.Length; i++)
        {
            float t = i / (float)Strip.Rate;
            float level = t < held ? MathF.Min(1, t / attack) : 1 - (t - held) / Release;
            if (level < 0) break;
            level = level * level * (3 - 2 * level);
            if ((i & 31) == 0) open = 1 - MathF.Exp(-MathF.Tau * 9000 * MathF.Pow(2, -Veil * 2 * (1.3f - note.Force * (0.5f + 0.5f * level))) / Strip.Rate);
            int at = (read + i) & (Size - 1);
            left += (table.Left[at] - left) * open;
            right += (table.Right[at] - right) * open;
            sound.Left[from + i] += left * level * gain;
            sound.Right[from + i] += right * level * gain;
        }
    }

    Strip Table(int pitch)
    {
        float[] real = new float[Size], imaginary = new float[Size];
        var dice = new Dice("pad", pitch);
        float ground = Pitch.Hz(pitch), spread = MathF.Pow(2, Blur / 1200) - 1;
        for (int n = 1; n * ground < 14000; n++)
        {
            float middle = n * ground * Size / Strip.Rate, width = Math.Max(1.2f, spread * middle), level = Overtone(n, n * ground) / MathF.Sqrt(width);
            for (int k = (int)(middle - 3 * width); k <= middle + 3 * width; k++)
            {
                if (k <= 0 || k >= Size / 2) continue;
                float away = (k - middle) / width;
                var (sine, cosine) = MathF.SinCos(dice.Next() * MathF.Tau);
                real[k] += level * MathF.Exp(-away * away) * cosine;
                imaginary[k] += level * MathF.Exp(-away * away) * sine;
            }
        }
        Fourier.Of(Size).Run(real, imaginary);
        // The two halves are strangers to each other; a little of each in the other keeps the sound together.
        float sum = 0;
        for (int i = 0; i < Size; i++)
        {
            (real[i], imaginary[i]) = (real[i] + 0.38f * imaginary[i], imaginary[i] + 0.38f * real[i]);
            sum += real[i] * real[i];
        }
        return new Strip(real, imaginary).Scale(0.2f / MathF.Sqrt(sum / Size));
    }

    /// The level a throat gives to a frequency when it forms a vowel.
    public static float Vowel(float hz, params ReadOnlySpan<(float Middle, float Width, float Level)> hills)
    {
        float sum = 0.02f;
        foreach (var (middle, width, level) in hills)
        {
            float away = (hz - middle) / width;
            sum += level * MathF.Exp(-away * away);
        }
        return sum;
    }
}
