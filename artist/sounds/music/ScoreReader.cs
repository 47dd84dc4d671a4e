using System.Globalization;
namespace Artist.Sounds;

/// Reads scores. How they are written is told in SCORES.txt.
public static class ScoreReader
{
    sealed class Draft(string name)
    {
        public string Name = name;
        public float Force = 0.65f;
        public int Up;
        public List<string> Chords = [];
        public Dictionary<string, List<string>> Lines = [];
        public Dictionary<string, float> Soft = [];

        public Draft Copy(string name) => new(name) { Force = Force, Up = Up, Chords = [.. Chords], Lines = Lines.ToDictionary(l => l.Key, l => l.Value.ToList()), Soft = new(Soft) };
    }

    public static Score Read(string name, string[] text)
    {
        int metre = 4;
        float tempo = 100, breath = 0, loose = 1;
        int[] scale = [0, 2, 4, 7, 9];
        string form = "";
        var parts = new List<Part>();
        var drafts = new Dictionary<string, Draft>();
        Draft? draft = null;
        var begun = new HashSet<string>();
        for (int number = 1; number <= text.Length; number++)
        {
            string line = text[number - 1].Split("//")[0].Trim();
            if (line == "") continue;
            try
            {
                string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                string rest = line[words[0].Length..].Trim();
                switch (words[0])
                {
                    case "metre": metre = int.Parse(words[1]); break;
                    case "tempo": tempo = Number(words[1]); break;
                    case "breath": breath = Number(words[1]) / 100; break;
                    case "loose": loose = Number(words[1]); break;
                    case "scale": scale = [.. words[1..].Select(Class)]; break;
                    case "form": form += " " + rest; break;
                    case "part": parts.Add(new(words[1], words[2], Number(words[3]), Number(words[4]), Number(words[5]) / 100, words.Length > 6 ? Exact(words[6]) : 60)); break;
                    case "section":
                        draft = words is [_, _, "like", var other] ? drafts[other].Copy(words[1]) : new(words[1]);
                        drafts[draft.Name] = draft;
                        begun.Clear();
                        break;
                    case "force": draft!.Force = Number(words[1]); break;
                    case "soft": draft!.Soft[words[1]] = Number(words[2]); break;
                    case "up": draft!.Up += int.Parse(words[1]); break;
                    case "chords":
                        if (begun.Add("chords")) draft!.Chords = [];
                        draft!.Chords.AddRange(Bars(rest));
                        break;
                    default:
                        if (!parts.Exists(p => p.Name == words[0])) throw new FormatException($"no part {words[0]}");
                        if (begun.Add(words[0])) draft!.Lines[words[0]] = [];
                        if (words is [_, "like", var section]) draft!.Lines[words[0]] = [.. drafts[section].Lines[words[0]]];
                        else if (words is [_, "as", var part, ..]) draft!.Lines[words[0]] = ["=" + part + " " + (words.Length > 3 ? words[3] : "0")];
                        else if (rest != "off") draft!.Lines[words[0]].AddRange(Bars(rest));
                        break;
                }
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException or NullReferenceException or IndexOutOfRangeException) { throw new FormatException($"{name}:{number}: {e.Message}"); }
        }
        var order = form.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var made = drafts.ToDictionary(d => d.Key, d => Finish(name, d.Value, metre, parts));
        return new(name, metre, tempo, breath, loose, scale, [.. parts], [.. order.Where(o => o != "|").Select(o => made[o])], Math.Max(0, Array.IndexOf(order, "|")));
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static int Class(string text)
    {
        int at = 0;
        return Pitch.ReadClass(text, ref at);
    }

    static int Exact(string text)
    {
        int at = 0, pitch = Pitch.ReadClass(text, ref at);
        return pitch + 12 * (text[at] - '0' + 1);
    }

    static List<string> Bars(string text)
    {
        var bars = new List<string>();
        foreach (string bar in text.Trim('|', ' ').Split('|').Select(b => b.Trim())) bars.Add(bar == "%" ? bars[^1] : bar);
        return bars;
    }

    static Section Finish(string score, Draft draft, int metre, List<Part> parts)
    {
        int bars = draft.Chords.Count;
        var chords = draft.Chords.SelectMany((bar, b) => Slots(bar, b * metre, metre).Where(s => s.Text != "-").Select(s => Chord.Read(s.Text, s.Beat, draft.Up))).ToArray();
        var section = new Section(draft.Name, bars, draft.Force, chords, []);
        foreach (var (name, line) in draft.Lines.OrderBy(l => l.Value is [['=', ..]]))
        {
            var part = parts.First(p => p.Name == name);
            if (line is [['=', ..]])
            {
                string[] words = line[0][1..].Split(' ');
                int steps = int.Parse(words[1], CultureInfo.InvariantCulture);
                section.Lines[name] = [.. section.Lines[words[0]].Select(n => n with { Pitch = n.Pitch + steps })];
                continue;
            }
            if (line.Count == 0) continue;
            if (bars % line.Count != 0) throw new FormatException($"{score}, section {draft.Name}: {name} has {line.Count} bars, the chords have {bars}");
            section.Lines[name] = Notes(section, part, line, metre, draft.Up);
        }
        // Players answer force with somewhat more than its own share of level.
        foreach (var (name, decibels) in draft.Soft)
            if (section.Lines.TryGetValue(name, out var line)) section.Lines[name] = [.. line.Select(n => n with { Accent = n.Accent * MathF.Pow(10, -decibels / 24) })];
        return section;
    }

    /// A bar is shared equally among its words; a bracket is one word that is shared again.
    static List<(double Beat, double Beats, string Text)> Slots(string bar, double beat, double beats)
    {
        var words = new List<string>();
        int depth = 0;
        foreach (string word in bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (depth > 0) words[^1] += " " + word;
            else words.Add(word);
            depth += word.Count(c => c == '[') - word.Count(c => c == ']');
        }
        var slots = new List<(double, double, string)>();
        double each = beats / words.Count;
        for (int i = 0; i < words.Count; i++)
            if (words[i][0] == '[') slots.AddRange(Slots(words[i].Trim('[', ']'), beat + i * each, each));
            else slots.Add((beat + i * each, each, words[i]));
        return slots;
    }

    static List<Written> Notes(Section section, Part part, List<string> line, int metre, int up)
    {
        var notes = new List<Written>();
        int octave = 5, held = 0;
        for (int bar = 0; bar < section.Bars; bar++)
            foreach (var (beat, beats, text) in Slots(line[bar % line.Count], bar * metre, metre))
            {
                if (text == ".") { held = 0; continue; }
                if (text is "-" or "-,")
                {
                    for (int i = notes.Count - held; i < notes.Count; i++) notes[i] = notes[i] with { Beats = notes[i].Beats + beats, Breath = text == "-," };
                    continue;
                }
                int before = notes.Count;
                if (text[0] == '*')
                {
                    held = Whole(section, part, notes, beat, beats, text.Contains('!') ? 1.18f : text.Contains('?') ? 0.8f : 1, text.Contains('\'') ? '\'' : ' ');
                    continue;
                }
                int at = 0;
                char sweep = text[0] is '<' or '>' ? text[at++] : ' ';
                var pitches = new List<int>();
                do
                {
                    if (text[at] == '+') at++;
                    pitches.AddRange(Element(text, ref at, section.ChordAt(beat), part, ref octave, up));
                } while (at < text.Length && text[at] == '+');
                string marks = text[at..];
                float accent = 1 + 0.18f * marks.Count(c => c == '!') - 0.2f * marks.Count(c => c == '?');
                if (text[0] is 'o' or 'x' && Orchestra.IsDrum(part.Player)) accent *= 0.68f;
                char mark = marks.FirstOrDefault(c => "~/^'&".Contains(c), ' ');
                if (marks.Trim("!?~/^'&,".ToCharArray()) != "") throw new FormatException($"section {section.Name}, {part.Name}: cannot read {text}");
                foreach (int pitch in pitches) notes.Add(new(beat, beats, pitch, mark, accent, marks.Contains(','), sweep));
                held = notes.Count - before;
            }
        return notes;
    }

    /// The whole chord; when the chord changes meanwhile, the notes change with it. Returns how many notes the last chord has.
    static int Whole(Section section, Part part, List<Written> notes, double beat, double beats, float accent, char mark)
    {
        double end = beat + beats;
        while (true)
        {
            var chord = section.ChordAt(beat);
            double next = section.Chords.Select(c => c.Beat).FirstOrDefault(b => b > beat + 0.01 && b < end - 0.01, end);
            int count = Math.Clamp(chord.Upper.Length, 3, 4);
            for (int n = 1; n <= count; n++) notes.Add(new(beat, next - beat, chord.Tone(n, part.Lowest), mark, accent));
            if (next >= end) return count;
            beat = next;
        }
    }

    static IEnumerable<int> Element(string text, ref int at, Chord chord, Part part, ref int octave, int up)
    {
        char c = text[at];
        if (Orchestra.IsDrum(part.Player))
        {
            at++;
            return [c is 'O' or 'o' ? 0 : 1];
        }
        at++;
        if (char.IsDigit(c)) return [chord.Tone(c - '0', part.Lowest)];
        if (c == 'r') return [Chord.AtOrAbove(chord.Bass, part.Lowest)];
        if (c == 'R') return [Chord.AtOrAbove(chord.Bass, part.Lowest) + 12];
        if (c == 'q') return [Chord.AtOrAbove(chord.Tones.Length > 2 ? chord.Tones[2] : chord.Tones[^1], part.Lowest + 3)];
        if (c == 'x') return [part.Lowest];
        at--;
        int pitch = Pitch.ReadClass(text, ref at);
        if (at < text.Length && char.IsDigit(text[at])) octave = text[at++] - '0';
        return [pitch + 12 * (octave + 1) + up];
    }
}
