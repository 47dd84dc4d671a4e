namespace Artist.Sounds;

/// A string over a wooden body, plucked with a pick.
/// Marks: `/` pushes the string up into the note, `~` pushes and lets go again, `'` is damped at once.
public sealed class Plucked : Instrument
{
    /// Where the pick meets the string, as a share of its length.
    public float Place { get; init; } = 0.11f;
    /// How fast the overtones weaken towards the top.
    public float Slope { get; init; } = 1.0f;
    /// Seconds that the a of 220 Hz rings.
    public float Ring { get; init; } = 4.2f;
    /// How much sooner the overtones die than the ground tone.
    public float Dulling { get; init; } = 0.22f;
    /// How far the overtones are stretched.
    public float Stiffness { get; init; } = 0.00006f;
    /// Seconds that a string rings on after its written length.
    public float After { get; init; } = 0.5f;
    /// The noise of the pick.
    public float Pick { get; init; } = 0.14f;
    /// The tones of the body: frequency, level and how long they ring.
    public (float Hz, float Level, float Seconds)[] Body { get; init; } = [(196, 0.05f, 0.12f), (318, 0.07f, 0.10f), (455, 0.05f, 0.07f), (760, 0.03f, 0.05f)];
    /// Broad hills in what the body carries: frequency, width in octaves and decibels.
    public (float Hz, float Octaves, float Gain)[] Colour { get; init; } = [(330, 0.9f, 3), (1250, 0.8f, 2.5f), (3600, 1, 4), (90, 0.8f, -7)];
    /// A string that touches wood: its overtones bloom a little after the stroke.
    public float Buzz { get; init; }

    public override Strip Play(Note[] phrase, Dice dice)
    {
        Note note = phrase[0];
        float ground = Pitch.Hz(note.Pitch), ring = Ring * MathF.Pow(220 / ground, 0.55f);
        float place = Place * dice.Between(0.9f, 1.12f), slope = Slope + (0.75f - note.Force) * 0.9f;
        var tones = new Ringing();
        for (int n = 1; n <= 48; n++)
        {
            float hz = n * ground * MathF.Sqrt(1 + Stiffness * n * n);
            if (hz > 16000) break;
            float level = MathF.Sin(n * MathF.PI * place) / MathF.Pow(n, slope) * Carried(hz) * dice.Between(0.85f, 1.15f);
            float seconds = ring / (1 + Dulling * (n - 1) + hz * hz * 4e-8f);
            tones.Add(hz, level * 0.75f, seconds);
            if (n <= 8) tones.Add(hz * (1 + 0.0006f * dice.Signed()), level * 0.3f, seconds * 1.5f);
            if (Buzz > 0 && n > 2)
            {
                tones.Add(hz * 1.0002f, level * Buzz, seconds * 1.1f);
                tones.Add(hz * 1.0002f, -level * Buzz, 0.06f);
            }
        }
        float strength = 0.35f + 0.65f * note.Force;
        foreach (var (hz, level, seconds) in Body) tones.Add(hz * dice.Between(0.985f, 1.015f), level * strength, seconds);

        float after = note.Mark == '\'' ? 0.03f : After, length = Math.Min(note.Length + after, ring * 1.1f);
        var sound = tones.Play(length, Bend(note));
        Shape.Knock(sound, Pick * strength, 2600 + 900 * note.Force, 0.7f, 0.014f, ref dice);
        Shape.Ease(sound, 0.0012f);
        float fade = note.Mark == '\'' ? 0.05f : Math.Min(0.35f, length * 0.6f);
        Shape.Damp(sound, length - fade, fade);
        float gain = 0.9f * MathF.Pow(note.Force, 1.2f);
        for (int i = 0; i < sound.Length; i++) sound[i] *= gain;
        return new Strip(sound);
    }

    float Carried(float hz)
    {
        float gain = 0;
        foreach (var (middle, octaves, height) in Colour)
        {
            float away = MathF.Log2(hz / middle) / octaves;
            gain += height * MathF.Exp(-away * away);
        }
        return MathF.Pow(10, gain / 20);
    }

    static Func<float, float>? Bend(Note note) => note.Mark switch
    {
        '/' => t => Pitch.Ratio(-1.9f * (1 - Rise(t, 0.05f, 0.14f))),
        '~' => t => Pitch.Ratio(1.0f * Rise(t, 0.16f, 0.12f) * (1 - Rise(t, 0.42f, 0.16f))),
        _ => null,
    };

    static float Rise(float time, float from, float length)
    {
        float x = Math.Clamp((time - from) / length, 0, 1);
        return x * x * (3 - 2 * x);
    }
}
