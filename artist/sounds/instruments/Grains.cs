namespace Artist.Sounds;

/// Many tiny sounds at random moments: sparks, drops, coins, gravel. The written pitch moves them all, c5 is as set here.
public sealed class Grains : Instrument
{
    public float PerSecond { get; init; } = 60;
    public required (float Low, float High) Hz { get; init; }
    /// Seconds that a grain rings; the shorter, the drier.
    public float Ring { get; init; } = 0.04f;
    /// By how many semitones a grain rises while it rings.
    public float Glide { get; init; }
    /// How much of a grain is noise.
    public float Rough { get; init; }
    /// Overtones of a grain, as ratios with levels.
    public (float Ratio, float Level)[] Tones { get; init; } = [(1, 1)];
    /// Grains grow fewer towards the end.
    public bool Thins { get; init; } = true;

    public override bool Wide => true;

    public override Strip Play(Note[] phrase, Dice dice)
    {
        Note note = phrase[0];
        var sound = new Strip(Strip.Samples(note.Length + Ring * 1.5f));
        int count = Math.Max(1, (int)(PerSecond * note.Length));
        float shift = Pitch.Ratio(note.Pitch - 72);
        for (int k = 0; k < count; k++)
        {
            float place = dice.Next(), hz = Hz.Low * MathF.Pow(Hz.High / Hz.Low, dice.Next()) * shift, level = dice.Between(0.2f, 1) * dice.Between(0.4f, 1), side = 0.6f * dice.Signed();
            if (Thins) { place *= place; level *= 1 - 0.6f * place; }
            var tones = new Ringing();
            foreach (var (ratio, strength) in Tones) tones.Add(hz * ratio, strength * level * (1 - Rough), Ring / MathF.Sqrt(ratio) * 1.6f);
            var grain = tones.Play(Ring * 1.4f, Glide == 0 ? null : t => Pitch.Ratio(Glide * t / Ring));
            if (Rough > 0) Shape.Knock(grain, Rough * level * 1.6f, hz, 0.8f, Ring, ref dice);
            Shape.Ease(grain, 0.0007f);
            Shape.Damp(grain, Ring * 0.9f, Ring * 0.5f);
            sound.Add(new Strip(grain), Strip.Samples(place * note.Length), note.Force * (1 - side), note.Force * (1 + side));
        }
        return sound;
    }
}
