namespace Artist.Sounds;

/// Turns a score into a clip that loops without a seam.
public static class Recording
{
    /// Music that follows the turning point, for players that turn back a moment late.
    const double After = 0.5;
    /// What the hall still carries over from the loop's end.
    const double Carry = 4.5;

    public static Strip Make(Score score, Loop loop, double loudness = -18) => Make(new Performer(score, loop), score, loudness);

    public static Strip Make(Performer played, Score score, double loudness = -18)
    {
        Loop loop = played.Loop;
        int length = loop.Turning + Strip.Samples(Carry + 1);
        Strip dry = new(length), wet = new(length);
        foreach (var part in score.Parts.Where(p => played.Strokes.Exists(s => s.Part == p)))
        {
            var (track, gain) = Track(score.Name, played, part, length);
            float angle = (part.Place + 1) * MathF.PI / 4, left = gain * MathF.Cos(angle) * 1.414f, right = gain * MathF.Sin(angle) * 1.414f;
            dry.Add(track, 0, left * (1 - 0.35f * part.Room), right * (1 - 0.35f * part.Room));
            wet.Add(track, 0, left * part.Room, right * part.Room);
        }
        dry.Add(Room.Hall.Fill(wet));
        // Each strip of music takes 50 MB.
        GC.Collect();
        return Seal(Master.Finish(dry, loudness), played);
    }

    /// All strokes of one part, and the gain that brings them to the level the score asks for.
    static (Strip, float) Track(string name, Performer played, Part part, int length)
    {
        var player = Orchestra.Find(part.Player);
        var strokes = played.Strokes.Where(s => s.Part == part).ToList();
        // The loop's first bars sound once more behind the turning point.
        strokes.AddRange(strokes.Where(s => s.At >= played.LoopStart - 100 && s.At + played.Loop.Length < length).Select(s => s with { At = s.At + played.Loop.Length }).ToList());
        var track = player.Wide ? new Strip(length) : new Strip(new float[length]);
        foreach (var group in strokes.Chunk(32))
        {
            var takes = new Strip[group.Length];
            Parallel.For(0, group.Length, i => takes[i] = player.Play(group[i].Phrase, new Dice(name, part.Name, group[i].Number)));
            for (int i = 0; i < group.Length; i++) track.Add(takes[i], group[i].At);
            // Else they pile up to half a gigabyte before anybody clears them away.
            GC.Collect();
        }
        if (player is not Drum) Filter.High(0.6 * Pitch.Hz(strokes.Min(s => s.Phrase.Min(n => n.Pitch)))).Run(track);
        // Beds leave room where the tune lives.
        if (player is Pad { Attack: > 0.3f }) Filter.Bell(850, 0.55, -6).Run(track);
        return (track, (float)Math.Pow(10, (-23 + part.Level - Loudness.Whole(track)) / 20));
    }

    /// Behind the return point the clip holds what is heard after a full round, with the end still ringing in the hall.
    /// The way into the loop blends over to it while both play the same notes.
    static Strip Seal(Strip sound, Performer played)
    {
        Loop loop = played.Loop;
        int carry = Strip.Samples(Carry), blend = Strip.Samples(0.5), from = Math.Max(played.LoopStart, loop.Goto - Strip.Samples(2));
        var clip = sound.Cut(0, loop.Turning + Strip.Samples(After));
        foreach (var (heard, whole) in new[] { (clip.Left, sound.Left), (clip.Right, sound.Right) })
        {
            for (int i = from; i < loop.Goto + carry; i++)
            {
                float share = i < loop.Goto ? (i - from) / (float)(loop.Goto - from) : Math.Min(1, (loop.Goto + carry - i) / (float)blend);
                heard[i] = whole[i] + (whole[i + loop.Length] - whole[i]) * share;
            }
        }
        return clip;
    }
}
