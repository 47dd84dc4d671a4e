using System.Globalization;
namespace Artist.Sounds;

/// One effect as written in effects.txt.
public sealed record Effect(string File, string Family, string Purpose, string[] Groups, string Line);

public static class EffectBook
{
    /// Every family has one loudness (over its loudest 0.4 s), one share of the room and a longest time.
    static readonly Dictionary<string, (double Loudness, float Room, double Seconds)> families = new()
    {
        ["touch"] = (-20, 0.14f, 0.45), ["window"] = (-19, 0.18f, 0.7), ["reward"] = (-16, 0.28f, 1.9), ["stage"] = (-14.5, 0.34f, 3.4), ["hit"] = (-16.5, 0.26f, 1.3), ["move"] = (-19.5, 0.24f, 1.3), ["story"] = (-17, 0.36f, 5),
    };

    public static Effect Read(string line)
    {
        string[] groups = line.Split('|', StringSplitOptions.TrimEntries), words = groups[0].Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
        return new(words[0], words[1], words[2], groups[1..], line);
    }

    public static Strip Play(Effect effect)
    {
        var family = families[effect.Family];
        Strip dry = new(Strip.Samples(family.Seconds)), wet = new(dry.Length);
        int number = 0;
        foreach (string group in effect.Groups)
        {
            string[] words = group.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            bool levelled = words[1][0] is '-' or '+';
            float gain = levelled ? MathF.Pow(10, Number(words[1]) / 20) : 1;
            foreach (string word in words[(levelled ? 2 : 1)..])
                foreach (var (at, phrase) in Notes(word, Orchestra.Find(words[0])))
                {
                    var take = Orchestra.Find(words[0]).Play(phrase, new Dice(effect.File, words[0], number++));
                    dry.Add(take, Strip.Samples(at), gain);
                    wet.Add(take, Strip.Samples(at), gain * family.Room);
                }
        }
        Room.Chamber.Fill(wet, dry);
        return Finish(dry, family.Loudness, family.Seconds);
    }

    /// Brings a short sound to its loudness and cuts the silence behind it.
    public static Strip Finish(Strip sound, double loudness, double longest)
    {
        Filter.High(60).Run(sound);
        Filter.LowShelf(115, -4).Run(sound);
        // Holding back the peaks of a hard blow costs loudness, so it takes a few rounds.
        for (int round = 0; round < 4; round++)
        {
            double missing = loudness - Loudness.Loudest(sound);
            if (Math.Abs(missing) < 0.2) break;
            sound.Scale((float)Math.Pow(10, missing / 20));
            Master.Limit(sound, 0.6f);
        }
        int end = Math.Min(sound.Length, Strip.Samples(longest));
        while (end > 0 && Math.Abs(sound.Left[end - 1]) < 0.001f && Math.Abs(sound.Right[end - 1]) < 0.001f) end--;
        var cut = sound.Cut(0, end);
        foreach (var side in cut.Sides)
        {
            Shape.Ease(side, 0.0005f);
            Shape.Damp(side, (float)cut.Seconds * 0.6f, (float)cut.Seconds * 0.4f);
        }
        return cut;
    }

    /// pitch+pitch:seconds@start*force and a mark; `<` before it runs up to the note.
    static IEnumerable<(float At, Note[] Phrase)> Notes(string word, Instrument player)
    {
        float length = 0.3f, start = 0, force = 0.6f;
        char sweep = word[0] is '<' or '>' ? word[0] : ' ', mark = "~/^'".Contains(word[^1]) ? word[^1] : ' ';
        word = word.Trim('<', '>', '~', '/', '^', '\'');
        int end = word.IndexOfAny([':', '@', '*']);
        string pitches = end < 0 ? word : word[..end];
        for (int i = end; i >= 0 && i < word.Length;)
        {
            int next = word.IndexOfAny([':', '@', '*'], i + 1);
            float value = Number(next < 0 ? word[(i + 1)..] : word[(i + 1)..next]);
            if (word[i] == ':') length = value; else if (word[i] == '@') start = value; else force = value;
            i = next;
        }
        var notes = pitches.Split('+').Select(p => new Note(0, length, player is Drum ? 0 : PitchOf(p), force, mark)).ToArray();
        if (player.Chords) yield return (start, notes);
        else for (int i = 0; i < notes.Length; i++) yield return (start + i * 0.014f, [notes[i]]);
        if (sweep == ' ') yield break;
        int pitch = (int)notes[0].Pitch;
        for (int k = 1; k <= 8; k++)
        {
            do pitch += sweep == '<' ? -1 : 1; while (pitch % 12 is not (2 or 4 or 6 or 9 or 11));
            yield return (Math.Max(0, start - k * 0.05f), [new(0, 0.2f, pitch, force * (0.85f - 0.06f * k))]);
        }
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static float PitchOf(string text)
    {
        int at = 0, pitch = Pitch.ReadClass(text, ref at);
        return pitch + 12 * (text[at] - '0' + 1);
    }
}
