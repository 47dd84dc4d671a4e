namespace Artist.Sounds;

/// A skin over a wooden barrel. Pitch 0 is a stroke on the skin, pitch 1 one on the rim.
public sealed class Drum : Instrument
{
    public required float Hz { get; init; }
    /// Seconds that the ground tone rings.
    public float Ring { get; init; } = 0.8f;
    /// By how many semitones a strong stroke starts too high, and how fast that passes.
    public float Drop { get; init; } = 2.5f;
    public float DropTime { get; init; } = 0.035f;
    /// The skin's noise: level, frequency, seconds.
    public (float Level, float Hz, float Seconds) Slap { get; init; } = (0.5f, 900, 0.05f);
    /// The stick's click.
    public float Stick { get; init; } = 0.25f;
    /// The rim's wood.
    public float RimHz { get; init; } = 620;

    /// Tones of a skin that moves air, as ratios to the lowest, with level and share of the ring.
    static readonly (float Ratio, float Level, float Ring)[] skin = [(1, 1, 1), (1.5f, 0.5f, 0.7f), (1.98f, 0.36f, 0.5f), (2.44f, 0.24f, 0.38f), (2.9f, 0.15f, 0.3f), (3.4f, 0.1f, 0.22f), (4.1f, 0.07f, 0.16f), (5.2f, 0.05f, 0.12f)];
    static readonly (float Ratio, float Level, float Seconds)[] rim = [(1, 0.5f, 0.07f), (1.62f, 0.4f, 0.055f), (2.57f, 0.32f, 0.045f), (3.9f, 0.2f, 0.03f)];

    public override Strip Play(Note[] phrase, Dice dice)
    {
        Note note = phrase[0];
        return new Strip(note.Pitch < 0.5f ? Skin(note, ref dice) : Rim(note, ref dice));
    }

    float[] Skin(Note note, ref Dice dice)
    {
        var tones = new Ringing();
        float hard = 0.3f + 0.7f * note.Force, tune = dice.Between(0.99f, 1.01f);
        foreach (var (ratio, level, ring) in skin) tones.Add(Hz * ratio * tune, level * MathF.Pow(hard, 0.7f * (ratio - 1)), Ring * ring);
        float drop = Drop * note.Force;
        var sound = tones.Play(Ring * 1.05f + 0.05f, t => Pitch.Ratio(drop * MathF.Exp(-t / DropTime)));
        Shape.Knock(sound, Slap.Level * hard * hard, Slap.Hz, 0.6f, Slap.Seconds * 2.5f, ref dice);
        Shape.Knock(sound, Stick * hard * hard, 3200, 0.7f, 0.012f, ref dice);
        return Finish(sound, note.Force);
    }

    float[] Rim(Note note, ref Dice dice)
    {
        var tones = new Ringing();
        foreach (var (ratio, level, seconds) in rim) tones.Add(RimHz * ratio * dice.Between(0.98f, 1.02f), level, seconds);
        var sound = tones.Play(0.12f);
        Shape.Knock(sound, 0.4f, 2600, 0.8f, 0.014f, ref dice);
        return Finish(sound, note.Force);
    }

    static float[] Finish(float[] sound, float force)
    {
        Shape.Ease(sound, 0.0008f);
        float seconds = sound.Length / (float)Strip.Rate;
        Shape.Damp(sound, seconds * 0.7f, seconds * 0.3f);
        float gain = 0.8f * MathF.Pow(force, 1.4f);
        for (int i = 0; i < sound.Length; i++) sound[i] *= gain;
        return sound;
    }
}
