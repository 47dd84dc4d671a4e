namespace Artist.Sounds;

/// Pitches are counted in semitones; 69 is the a of 440 Hz.
public static class Pitch
{
    public static float Hz(float pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12);

    /// The factor by which a frequency grows with the given number of semitones.
    public static float Ratio(float semitones) => MathF.Pow(2, semitones / 12);

    /// Reads the letter and its sharps and flats, such as "f#"; moves on behind them.
    public static int ReadClass(string text, ref int at)
    {
        int pitch = char.ToLowerInvariant(text[at]) switch { 'c' => 0, 'd' => 2, 'e' => 4, 'f' => 5, 'g' => 7, 'a' => 9, 'b' => 11, _ => throw new FormatException($"no pitch: {text}") };
        for (at++; at < text.Length && text[at] is '#' or 'b'; at++) pitch += text[at] == '#' ? 1 : -1;
        return (pitch + 12) % 12;
    }
}
