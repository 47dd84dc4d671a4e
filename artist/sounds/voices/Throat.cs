using System.Runtime.Intrinsics;
namespace Artist.Sounds;

/// The build of a speaker. Pitch is in Hz; size is the length of the throat against a grown man's;
/// breath, rough and shaky run from 0 to 1; lively stretches or flattens the melody of speech, pace its time.
public sealed record Throat(float Pitch, float Size, float Breath, float Rough, float Shaky, float Lively, float Pace);

/// One sound of a call: what is said, for how long, and from where to where the pitch goes (semitones).
public readonly record struct Syllable(string Text, float Seconds, float From, float To, float Force);

/// Makes voices: a buzz with breath in it, shaped by the mouth.
public static class Speaker
{
    /// Five hills in the sound of each vowel, for a grown man: frequency in Hz and height in decibels.
    static readonly Dictionary<char, (float Hz, float Gain)[]> vowels = new()
    {
        ['a'] = [(710, 19), (1180, 17), (2480, 12), (3450, 11), (4600, 6)],
        ['i'] = [(300, 18), (2150, 15), (2950, 14), (3600, 11), (4700, 6)],
        ['u'] = [(330, 18), (1250, 10), (2300, 6), (3350, 6), (4500, 3)],
        ['e'] = [(480, 18), (1850, 15), (2550, 13), (3500, 11), (4600, 6)],
        ['o'] = [(470, 19), (880, 16), (2430, 7), (3350, 7), (4500, 3)],
        ['n'] = [(260, 16), (1050, 2), (2150, -2), (3200, -4), (4500, -6)],
    };
    static readonly float[] widths = [85, 105, 160, 220, 320];

    public static Strip Say(Syllable[] call, Throat throat, Dice dice)
    {
        float total = call.Sum(s => s.Seconds) * throat.Pace;
        var sound = new float[Strip.Samples(total + 0.25)];
        var mouth = new Filter[5];
        var soft = Filter.Low(7000);
        float phase = 0, level = 0, breath = 0, drift = 0, shimmer = 0, quiver = 0, swing = 0, melody = call[0].From;
        char first = call[0].Text[0] switch { 'y' => 'i', 'w' => 'u', _ => call[0].Text[^1] };
        (float Hz, float Gain)[] shape = [.. vowels[first]];
        int now = 0, harmonics = 1;
        float start = 0, hz = 0, tilt = 1;
        Span<float> levels = stackalloc float[72];
        Vector256<float> first8 = Vector256<float>.Indices + Vector256<float>.One, before8 = Vector256<float>.Indices - Vector256.Create(7f);
        for (int i = 0; i < sound.Length; i++)
        {
            float t = i / (float)Strip.Rate;
            while (now < call.Length - 1 && t > start + call[now].Seconds * throat.Pace) start += call[now++].Seconds * throat.Pace;
            var syllable = call[now];
            float length = syllable.Seconds * throat.Pace, into = t - start, share = Math.Clamp(into / length, 0, 1);
            if (i % 16 == 0)
            {
                char vowel = syllable.Text[^1], onset = syllable.Text.Length > 1 ? syllable.Text[0] : ' ';
                var aim = vowels[vowel];
                float pace = onset is 'y' or 'w' && into < 0.09f ? 0.0045f : 0.009f;
                for (int k = 0; k < 5; k++) shape[k] = (shape[k].Hz + (aim[k].Hz - shape[k].Hz) * pace, shape[k].Gain + (aim[k].Gain - shape[k].Gain) * pace);

                drift += (dice.Signed() - drift) * 0.02f;
                shimmer += (dice.Signed() - shimmer) * 0.15f;
                swing += MathF.Tau * 5.2f * 16 / Strip.Rate;
                float calm = Math.Clamp((into - 0.22f) / 0.3f, 0, 1), arc = syllable.From + (syllable.To - syllable.From) * Smooth(share);
                quiver = calm * 0.18f * MathF.Sin(swing) + throat.Shaky * 0.5f * MathF.Sin(swing * 1.13f) + 0.12f * drift + throat.Rough * 0.35f * shimmer;
                melody += (arc - melody) * 0.02f;
                hz = throat.Pitch * Pitch.Ratio(melody * throat.Lively + quiver);

                bool puff = onset is 'h' or 'f';
                float voice = t > total ? 0 : syllable.Force * (puff ? Smooth((into - 0.05f) / 0.05f) : 1) * (vowel == 'n' ? 0.5f : 1), ending = now == call.Length - 1 ? 1 - 0.75f * Smooth((share - 0.45f) / 0.55f) : 1 - 0.35f * Smooth((share - 0.7f) / 0.3f);
                level += (voice * ending - level) * (voice * ending > level ? 0.022f : 0.012f);
                float air = t > total ? 0 : syllable.Force * (puff && into < 0.07f ? 0.55f : 0.05f + 0.22f * throat.Breath) * ending;
                breath += (air - breath) * 0.03f;

                // Strong speech is brighter.
                tilt = 1.95f - 0.55f * level + 0.25f * throat.Breath;
                harmonics = Math.Min(63, (int)(9000 / hz));
                if (i % 128 == 0) for (int n = 1; n < 64; n++) levels[n] = MathF.Pow(n, -tilt) * (n > harmonics - 4 ? Math.Max(0, harmonics - n) * 0.25f : 1);
                for (int k = 0; k < 5; k++)
                {
                    float place = shape[k].Hz / throat.Size, width = widths[k] * (1 + 0.5f * throat.Breath) * MathF.Pow(10, Math.Abs(shape[k].Gain) / 40);
                    if (k == 0) place = Math.Max(place, hz * 1.05f);
                    mouth[k] = mouth[k].With(Filter.Bell(place, place / width, shape[k].Gain));
                }
            }
            phase += MathF.Tau * hz / Strip.Rate;
            if (phase > MathF.Tau) phase -= MathF.Tau;
            // Harmonics 1 to 8, then each time the next eight: sin(a + b) = 2 cos(b) sin(a) - sin(a - b).
            Vector256<float> before = Vector256.Sin(before8 * phase), sine = Vector256.Sin(first8 * phase), twice = Vector256.Create(2 * MathF.Cos(8 * phase)), sum = default;
            for (int n = 1; n <= harmonics; n += 8)
            {
                sum += Vector256.Create<float>(levels.Slice(n, 8)) * sine;
                (before, sine) = (sine, twice * sine - before);
            }
            float buzz = Vector256.Sum(sum);
            float value = buzz * level * (1 + 0.25f * throat.Rough * shimmer) + soft.Next(dice.Signed()) * breath * (0.6f + 0.4f * MathF.Cos(phase)) * 0.3f;
            for (int k = 0; k < 5; k++) value = mouth[k].Next(value);
            sound[i] = value;
        }
        Shape.Ease(sound, 0.008f);
        Shape.Damp(sound, total + 0.1f, 0.12f);
        return new Strip(sound);
    }

    static float Smooth(float x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
    }
}
