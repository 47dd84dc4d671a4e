namespace Artist.Sounds;

/// What a player does at one moment.
public sealed record Stroke(int At, Part Part, Note[] Phrase, int Number);

/// Plays a score: sets the tempo so that it fills its loop, and gives every note its moment and force.
public sealed class Performer
{
    readonly Score score;
    readonly string name;
    readonly List<double> barTimes = [0];
    readonly List<(Section Section, int Bar)> order = [];

    public List<Stroke> Strokes { get; } = [];
    /// The sample at which the loop's first bar begins.
    public int LoopStart { get; }
    public Loop Loop { get; }
    public double Tempo { get; }

    public Performer(Score score, Loop loop)
    {
        (this.score, Loop, name) = (score, loop, score.Name);
        var round = Fitting(score.Form[score.Loop..], loop);
        double weight = round.Sum(Weight), bar = loop.Length / (double)Strip.Rate / weight;
        Tempo = 60 * score.Metre / bar;

        // The opening is left out, section by section, when the loop turns back to a place before its end.
        int first = score.Loop;
        double room = loop.Goto / (double)Strip.Rate - 0.01, opening = 0;
        while (first > 0 && opening + Weight(score.Form[first - 1]) * bar <= room) opening += Weight(score.Form[--first]) * bar;
        double lead = first < score.Loop ? Math.Min(0.05, room - opening) : 0;
        LoopStart = Strip.Samples(opening + lead);

        barTimes[0] = lead;
        Section[] form = [.. score.Form[first..score.Loop], .. round];
        for (int s = 0; s < form.Length; s++)
        {
            order.Add((form[s], barTimes.Count - 1));
            for (int b = 0; b < form[s].Bars; b++) barTimes.Add(barTimes[^1] + bar * Stretch(form[s], b));
        }
        for (int i = 0; i < order.Count; i++)
            foreach (var part in score.Parts)
                if (order[i].Section.Lines.TryGetValue(part.Name, out var line)) Play(part, Orchestra.Find(part.Player).Joins ? Breathe(line) : line, i);
        Strokes.Sort((a, b) => (a.At, a.Number).CompareTo((b.At, b.Number)));
    }

    /// As many sections as keep the tempo near the written one; the last section stays the last.
    List<Section> Fitting(Section[] round, Loop loop)
    {
        var sections = round.ToList();
        double wanted = loop.Length / (double)Strip.Rate * score.Tempo / 60 / score.Metre;
        while (sections.Count > 2 && sections.Sum(Weight) - wanted > Weight(sections[^2]) / 2) sections.RemoveAt(sections.Count - 2);
        for (int next = 1; wanted - sections.Sum(Weight) > Weight(round[next]) / 2; next = next % (round.Length - 1) + 1) sections.Insert(sections.Count - 1, round[next]);
        return sections;
    }

    double Weight(Section section) => Enumerable.Range(0, section.Bars).Sum(b => Stretch(section, b));

    /// The last bars of a section take a little more time.
    double Stretch(Section section, int bar) => 1 + (bar == section.Bars - 1 ? score.Breath : bar == section.Bars - 2 ? score.Breath / 3 : 0);

    public double Time(double beat)
    {
        int bar = Math.Clamp((int)(beat / score.Metre), 0, barTimes.Count - 2);
        return barTimes[bar] + (barTimes[bar + 1] - barTimes[bar]) * (beat / score.Metre - bar);
    }

    /// Nobody blows for more than five seconds: a long run takes a breath after its longest note.
    List<Written> Breathe(List<Written> line)
    {
        double beat = 60 / Tempo;
        var notes = line.ToList();
        for (int from = 0; from < notes.Count;)
        {
            int to = from;
            while (to + 1 < notes.Count && !notes[to].Breath && notes[to + 1].Beat <= notes[to].Beat + notes[to].Beats + 0.01) to++;
            if ((notes[to].Beat + notes[to].Beats - notes[from].Beat) * beat > 5.2)
            {
                var places = Enumerable.Range(from, to - from).Where(i => (notes[i].Beat + notes[i].Beats - notes[from].Beat) * beat is > 1.6 and < 5.2).ToList();
                if (places.Count > 0) to = places.MaxBy(i => notes[i].Beats);
                notes[to] = notes[to] with { Breath = true };
            }
            from = to + 1;
        }
        return notes;
    }

    void Play(Part part, List<Written> line, int place)
    {
        var (section, firstBar) = order[place];
        var player = Orchestra.Find(part.Player);
        var dice = new Dice(name, part.Name, section.Name, place);
        double offset = firstBar * score.Metre, drift = 0, mean = line.Count > 0 ? line.Average(n => n.Pitch) : 0;
        var phrase = new List<Note>();
        double phraseStart = 0;
        Written? last = null;
        int together = 0;

        void Finish()
        {
            if (phrase.Count > 0) Add(part, phraseStart, [.. phrase]);
            phrase.Clear();
        }

        foreach (var note in line)
        {
            double start = Time(offset + note.Beat), end = Time(offset + note.Beat + note.Beats);
            bool chord = last != null && last.Beat == note.Beat;
            together = chord ? together + 1 : 0;
            if (!chord) drift = 0.7 * drift + dice.Bell() * Sway(player);
            float force = Force(section, note, player, mean) * (1 + 0.05f * dice.Bell());
            start = Math.Max(0, start + drift + (player is Plucked ? together * 0.016 : 0));

            if (player.Joins)
            {
                if (phrase.Count == 0 || last!.Breath || note.Beat > last.Beat + last.Beats + 0.01) { Finish(); phraseStart = start; }
                double length = end - start - (note.Breath ? Math.Min(0.22, (end - start) * 0.3) : 0);
                if (phrase.Count > 0) phrase[^1] = phrase[^1] with { Length = (float)(start - phraseStart) - phrase[^1].Start };
                phrase.Add(new((float)(start - phraseStart), (float)length, note.Pitch, force, note.Mark));
            }
            else if (player.Chords)
            {
                if (!chord) { Finish(); phraseStart = start; }
                phrase.Add(new(0, (float)(end - phraseStart), note.Pitch, force, note.Mark));
            }
            else
            {
                if (note.Sweep != ' ') Sweep(part, note, start, force);
                if (note.Mark == '&') Roll(part, note, start, end, force);
                else Add(part, start, [new(0, (float)(end - start), note.Pitch, force, note.Mark)]);
            }
            last = note;
        }
        Finish();
    }

    void Add(Part part, double time, Note[] phrase) => Strokes.Add(new(Strip.Samples(time), part, phrase, Strokes.Count));

    /// How many seconds a player may be early or late.
    double Sway(Instrument player) => score.Loose * (player is Drum or Struck ? 0.0025 : player is Pad ? 0.008 : 0.0055);

    float Force(Section section, Written note, Instrument player, double mean)
    {
        double beat = note.Beat % score.Metre;
        float metre = beat == 0 ? 1 : beat == 2 && score.Metre == 4 ? 0.95f : beat == Math.Floor(beat) ? 0.9f : 0.83f;
        if (player is Pad) metre = 1;
        float height = player.Joins || player is Plucked ? (float)(note.Pitch - mean) * 0.011f : 0;
        // Four bars are one breath: they swell towards the third and sink again.
        float arch = 0.94f + 0.12f * MathF.Sin(MathF.PI * (float)Math.Pow(note.Beat / score.Metre % 4 / 4, 1.3));
        return Math.Clamp(section.Force * note.Accent * metre * arch + height, 0.08f, 1);
    }

    /// A run over the scale that ends on the note.
    void Sweep(Part part, Written note, double start, float force)
    {
        int step = note.Sweep == '<' ? -1 : 1, pitch = note.Pitch;
        for (int k = 1, count = 9; k <= count; k++)
        {
            do pitch += step; while (!score.Scale.Contains((pitch + 1200) % 12));
            Add(part, Math.Max(0, start - k * 0.052), [new(0, 0.25f, pitch, force * (0.85f - 0.055f * k))]);
        }
    }

    /// Quick even strokes that swell towards the end.
    void Roll(Part part, Written note, double start, double end, float force)
    {
        int count = Math.Max(2, (int)Math.Round((end - start) / 0.088));
        for (int k = 0; k < count; k++)
            Add(part, start + (end - start) * k / count, [new(0, (float)(end - start) / count, note.Pitch, force * (0.4f + 0.6f * k / count))]);
    }
}
