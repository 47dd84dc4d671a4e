namespace Artist.Sounds;

/// One note of a phrase. Times are in seconds from the phrase's start, force runs from 0 to 1.
/// `Mark` is the sign written behind the note, or a blank.
public readonly record struct Note(float Start, float Length, float Pitch, float Force, char Mark = ' ');

/// Something that can be played. A phrase is one stroke, or one breath of several notes.
public abstract class Instrument
{
    /// Notes that touch are given to the instrument together and played in one breath.
    public virtual bool Joins => false;

    /// A chord is given to the instrument as one phrase.
    public virtual bool Chords => false;

    /// Left and right differ.
    public virtual bool Wide => false;

    public abstract Strip Play(Note[] phrase, Dice dice);
}

static class Shape
{
    /// Ends a sound softly: after `at` seconds it falls to nothing within `fade` seconds.
    public static void Damp(float[] sound, float at, float fade)
    {
        int from = Strip.Samples(at), length = Math.Max(1, Strip.Samples(fade));
        for (int i = Math.Max(0, from); i < sound.Length; i++)
        {
            float left = 1 - (i - from) / (float)length;
            sound[i] *= left > 0 ? left * left * (3 - 2 * left) : 0;
        }
    }

    /// Begins a sound without a jump.
    public static void Ease(float[] sound, float seconds)
    {
        int length = Math.Min(sound.Length, Strip.Samples(seconds));
        for (int i = 0; i < length; i++) sound[i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / length);
    }

    /// Adds a short breath of noise in a band, as a stroke makes it.
    public static void Knock(float[] sound, float level, float hz, float width, float seconds, ref Dice dice)
    {
        var band = Filter.Band(hz, width);
        float keep = MathF.Pow(10, -3 / (seconds * Strip.Rate)), strength = level;
        int rise = Strip.Samples(0.0006);
        for (int i = 0; i < sound.Length && strength > 1e-5f; i++, strength *= keep)
            sound[i] += band.Next(dice.Signed() * strength * Math.Min(1, i / (float)rise));
    }
}
