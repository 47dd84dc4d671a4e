namespace Artist.Sounds;

/// A bamboo flute: a few overtones, much breath, notes of a phrase tied into one another.
/// Marks: `/` slides up into the note, `^` touches the note above first, `~` has a wide slow shake.
public sealed class Flute : Instrument
{
    /// The strength of the breath that is heard as noise.
    public float Breath { get; init; } = 0.26f;
    /// The levels of the overtones when played softly and loudly.
    public float[] Soft { get; init; } = [1, 0.22f, 0.10f, 0.025f, 0.012f, 0.004f, 0.002f, 0.001f];
    public float[] Loud { get; init; } = [1, 0.62f, 0.34f, 0.14f, 0.08f, 0.04f, 0.018f, 0.008f];
    public float Shake { get; init; } = 0.22f;

    public override bool Joins => true;

    public override Strip Play(Note[] phrase, Dice dice)
    {
        const float release = 0.13f;
        float end = phrase[^1].Start + phrase[^1].Length;
        var sound = new float[Strip.Samples(end + release + 0.05f)];
        float phase = 0, drift = 0, flutter = 0, level = 0, bright = 0, pace = dice.Between(4.5f, 5.1f), swing = 0;
        var throat = new Filter();
        var second = new Filter();
        var air = Filter.Band(3800, 0.5);
        int now = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = i / (float)Strip.Rate;
            while (now + 1 < phrase.Length && t >= phrase[now + 1].Start) now++;
            Note note = phrase[now];
            float into = t - note.Start, left = note.Start + note.Length - t;
            bool first = now == 0, last = now == phrase.Length - 1;

            if (i % 32 == 0)
            {
                drift += (dice.Signed() * 0.05f - drift) * 0.006f * 8;
                flutter += (dice.Signed() - flutter) * 0.05f;
                float aim = Loudness(phrase, now, into, left, first, last);
                level += (aim - level) * (aim > level ? 0.045f : 0.03f);
                bright += (Math.Clamp(note.Force * 1.15f * level / Math.Max(0.05f, note.Force), 0, 1) - bright) * 0.03f;
                float hz = Pitch.Hz(note.Pitch);
                throat = Retuned(throat, hz, 14);
                second = Retuned(second, hz * 2, 10);
            }

            float pitch = note.Pitch + drift;
            if (!first && into < 0.05f) pitch += (phrase[now - 1].Pitch - note.Pitch) * (1 - Smooth(into / 0.05f));
            if (first) pitch -= 0.45f * MathF.Exp(-into / 0.035f);
            if (note.Mark == '/') pitch -= 1.6f * (1 - Smooth(into / 0.16f));
            if (note.Mark == '^' && into < 0.11f) pitch += 2 * (1 - Smooth((into - 0.055f) / 0.03f)) * Smooth(into / 0.012f);
            if (last && left < 0.05f) pitch -= 0.25f * Smooth((0.05f - left) / 0.2f);
            float wide = note.Mark == '~' ? 2.1f : 1, calm = Math.Clamp((into - 0.28f) / 0.5f, 0, 1);
            swing += MathF.Tau * pace * (note.Mark == '~' ? 0.85f : 1 + 0.1f * calm) / Strip.Rate;
            float wave = MathF.Sin(swing) * calm;
            pitch += Shake * wide * wave;

            phase += MathF.Tau * Pitch.Hz(pitch) / Strip.Rate;
            if (phase > MathF.Tau) phase -= MathF.Tau;
            float strong = level * (1 + 0.12f * wide * wave + 0.05f * flutter);
            float tone = Tone(phase, Math.Clamp(bright + 0.1f * wave, 0, 1), note.Pitch);
            float noise = dice.Signed(), onset = first ? MathF.Exp(-into / 0.05f) : 0.35f * MathF.Exp(-into / 0.03f);
            float breath = throat.Next(noise) * 2.2f + second.Next(noise) * 0.9f + air.Next(noise) * (0.16f + 0.25f * onset);
            sound[i] = strong * (tone + breath * Breath * (1 + 1.2f * onset) * (1.3f - 0.5f * bright)) * 0.5f;
        }
        Shape.Ease(sound, 0.004f);
        Shape.Damp(sound, end + release, 0.05f);
        return new Strip(sound);
    }

    static Filter Retuned(Filter old, float hz, float width) => old.With(Filter.Band(hz, width));

    /// Swells within the note, leans on its start, and opens a small gap where a note is repeated.
    static float Loudness(Note[] phrase, int now, float into, float left, bool first, bool last)
    {
        Note note = phrase[now];
        float force = 0.25f + 0.75f * note.Force;
        float swell = 0.86f + 0.14f * Smooth(into / 0.35f) - 0.16f * Smooth((into - 0.9f) / 2.2f);
        if (last && left < 0) return 0;
        if (last) swell *= 0.55f + 0.45f * Smooth(left / 0.3f);
        if (!last && left < 0.035f && phrase[now + 1].Pitch == note.Pitch) swell *= 0.25f;
        if (note.Mark == '\'' && into > note.Length * 0.55f) return 0;
        return force * swell;
    }

    float Tone(float phase, float bright, float pitch)
    {
        float sum = 0, twice = 2 * MathF.Cos(phase), before = 0, now = MathF.Sin(phase), high = Math.Clamp((pitch - 70) / 20, 0, 1);
        for (int n = 0; n < Soft.Length; n++)
        {
            float level = Soft[n] + (Loud[n] - Soft[n]) * bright;
            if (n > 0) level *= 1 - 0.6f * high;
            sum += level * now;
            (before, now) = (now, twice * now - before);
        }
        return sum;
    }

    static float Smooth(float x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
    }
}
