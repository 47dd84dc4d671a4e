namespace Artist.Sounds;

/// Moving air, cloth, water: noise in a band that glides. The written pitch moves the band, c5 is as set here.
public sealed class Air : Instrument
{
    /// The band's middle at the start, at the swell and at the end, in Hz.
    public required (float Start, float Swell, float End) Hz { get; init; }
    public float Width { get; init; } = 1.2f;
    /// When the swell is reached, as a share of the length.
    public float Rise { get; init; } = 0.4f;
    /// How unsteady it is.
    public float Gusts { get; init; } = 0.15f;

    public override bool Wide => true;

    public override Strip Play(Note[] phrase, Dice dice)
    {
        Note note = phrase[0];
        var sound = new Strip(Strip.Samples(note.Length));
        float shift = Pitch.Ratio(note.Pitch - 72);
        Sweep(sound.Left, note, shift, ref dice);
        Sweep(sound.Right, note, shift * 1.04f, ref dice);
        return sound;
    }

    void Sweep(float[] side, Note note, float shift, ref Dice dice)
    {
        Filter first = Filter.Band(Hz.Start * shift, Width), second = first;
        float gust = 0;
        for (int i = 0; i < side.Length; i++)
        {
            float at = i / (float)side.Length;
            if (i % 32 == 0)
            {
                gust += (dice.Signed() - gust) * 0.04f;
                float hz = at < Rise ? Hz.Start * MathF.Pow(Hz.Swell / Hz.Start, at / Rise) : Hz.Swell * MathF.Pow(Hz.End / Hz.Swell, (at - Rise) / (1 - Rise));
                var now = Filter.Band(hz * shift * (1 + Gusts * gust), Width);
                first = first.With(now);
                second = second.With(now);
            }
            float level = at < Rise ? MathF.Pow(at / Rise, 1.5f) : MathF.Pow((1 - at) / (1 - Rise), 1.8f);
            side[i] = second.Next(first.Next(dice.Signed())) * 2.4f * level * (1 + 2 * Gusts * gust) * note.Force;
        }
    }
}
