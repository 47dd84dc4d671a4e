namespace Artist.Sounds;

/// A chord with its tones as pitch classes, from the root upwards, and the tone in the bass.
public sealed record Chord(string Name, double Beat, int[] Tones, int Bass)
{
    static readonly (string Ending, int[] Steps)[] kinds =
    [
        ("maj7", [0, 4, 7, 11]), ("maj9", [0, 4, 7, 11, 2]), ("m7b5", [0, 3, 6, 10]), ("madd9", [0, 3, 7, 2]), ("m7", [0, 3, 7, 10]), ("m9", [0, 3, 7, 10, 2]), ("m6", [0, 3, 7, 9]),
        ("add9", [0, 4, 7, 2]), ("7sus4", [0, 5, 7, 10]), ("sus4", [0, 5, 7]), ("sus2", [0, 2, 7]), ("dim", [0, 3, 6]), ("m", [0, 3, 7]), ("69", [0, 4, 7, 9, 2]), ("6", [0, 4, 7, 9]),
        ("7", [0, 4, 7, 10]), ("5", [0, 7]), ("", [0, 4, 7]),
    ];

    public static Chord Read(string text, double beat, int up)
    {
        int at = 0, root = Pitch.ReadClass(text, ref at), slash = text.IndexOf('/');
        string ending = slash < 0 ? text[at..] : text[at..slash];
        var (_, steps) = kinds.FirstOrDefault(k => k.Ending == ending);
        if (steps == null) throw new FormatException($"no chord {text}");
        int from = slash + 1, bass = slash < 0 ? root : Pitch.ReadClass(text, ref from);
        return new(text, beat, [.. steps.Select(s => (root + s + up) % 12)], (bass + up) % 12);
    }

    /// The tones for accompaniment: none of them a semitone from another, so the root gives way to a great seventh and a ninth to the small third.
    public int[] Upper { get; } = Tones.Contains((Tones[0] + 11) % 12) ? Tones[1..] : Tones.Contains((Tones[0] + 2) % 12) && Tones.Contains((Tones[0] + 3) % 12) ? [.. Tones.Where(t => t != (Tones[0] + 2) % 12)] : Tones;

    /// The number-th tone for accompaniment at or above the lowest pitch, counted from 1.
    public int Tone(int number, int lowest)
    {
        for (int pitch = lowest; ; pitch++)
            if (Upper.Contains(pitch % 12) && --number == 0) return pitch;
    }

    public static int AtOrAbove(int tone, int lowest) => lowest + ((tone - lowest) % 12 + 12) % 12;
}
