namespace Artist.Sounds;

/// Bells, bowls, chimes and blocks: bodies of metal or wood with tones of their own.
/// The pitch moves all tones together.
public sealed class Struck : Instrument
{
    /// Each tone: ratio to the written pitch, level, seconds it rings.
    public required (float Ratio, float Level, float Seconds)[] Tones { get; init; }
    /// Each tone is doubled this far apart, in Hz, which makes it beat slowly.
    public float Beat { get; init; }
    public float Knock { get; init; } = 0.1f;
    public float KnockHz { get; init; } = 4000;
    /// How many small bodies ring, each a little different, and within which time they are struck.
    public int Count { get; init; } = 1;
    public float Scatter { get; init; }
    public float Soften { get; init; } = 0.001f;

    public override bool Wide => Count > 1;

    public override Strip Play(Note[] phrase, Dice dice)
    {
        Note note = phrase[0];
        float longest = Tones.Max(t => t.Seconds) * 0.9f + Scatter;
        if (!Wide) return new Strip(One(note, longest, ref dice));
        Strip sound = new(Strip.Samples(longest));
        for (int k = 0; k < Count; k++)
        {
            var one = new Strip(One(note, longest, ref dice));
            float side = 0.35f * dice.Signed(), level = dice.Between(0.4f, 1) / MathF.Sqrt(Count);
            sound.Add(one, Strip.Samples(Scatter * dice.Next() * dice.Next()), level * (1 - side), level * (1 + side));
        }
        return sound;
    }

    float[] One(Note note, float seconds, ref Dice dice)
    {
        var tones = new Ringing();
        float ground = Pitch.Hz(note.Pitch) * (Count > 1 ? Pitch.Ratio(dice.Signed() * 2.5f) : 1), hard = 0.45f + 0.55f * note.Force;
        foreach (var (ratio, level, ring) in Tones)
        {
            float hz = ground * ratio, height = MathF.Pow(hard, 0.6f * MathF.Log2(Math.Max(1, ratio)));
            tones.Add(hz - Beat / 2, level * height * 0.6f, ring);
            tones.Add(hz + Beat / 2, level * height * 0.4f, ring * 0.9f);
        }
        var sound = tones.Play(seconds);
        Shape.Knock(sound, Knock * note.Force, KnockHz, 0.8f, 0.01f, ref dice);
        Shape.Ease(sound, Soften);
        Shape.Damp(sound, seconds * 0.75f, seconds * 0.25f);
        float gain = 0.7f * MathF.Pow(note.Force, 1.3f);
        for (int i = 0; i < sound.Length; i++) sound[i] *= gain;
        return sound;
    }
}
