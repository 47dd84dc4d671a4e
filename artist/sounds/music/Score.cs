namespace Artist.Sounds;

/// A player in a score. Level is in decibels against the whole, place runs from -1 (left) to 1 (right),
/// room is how much of the hall is heard with it, and chord tones are counted from the lowest pitch upwards.
public sealed record Part(string Name, string Player, float Level, float Place, float Room, int Lowest);

/// A note as written: beats count from the start of its section.
public sealed record Written(double Beat, double Beats, int Pitch, char Mark, float Accent, bool Breath = false, char Sweep = ' ');

public sealed record Section(string Name, int Bars, float Force, Chord[] Chords, Dictionary<string, List<Written>> Lines)
{
    public Chord ChordAt(double beat) => Chords.Last(c => c.Beat <= beat + 1e-6);
}

/// A whole piece: the sections in playing order. What stands before `Loop` is heard only once.
public sealed record Score(string Name, int Metre, float Tempo, float Breath, float Loose, int[] Scale, Part[] Parts, Section[] Form, int Loop);
