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
        int length = played.Loop.Turning + Strip.Samples(Carry + 1);
        var dry = new Strip(length);
        Mix(played, score, dry);
        GC.Collect();
        return Seal(Master.Finish(dry, loudness), played);
    }

    // Each of these strips takes 50 MB, so all parts are played on the same desk.
    static void Mix(Performer played, Score score, Strip dry)
    {
        Strip wet = new(dry.Length), desk = new(dry.Length);
        foreach (var part in score.Parts.Where(p => played.Strokes.Exists(s => s.Part == p)))
        {
            var track = Orchestra.Find(part.Player).Wide ? desk : new Strip(desk.Left);
            foreach (var side in track.Sides) Array.Clear(side);
            float gain = Play(score.Name, played, part, track), angle = (part.Place + 1) * MathF.PI / 4, left = gain * MathF.Cos(angle) * 1.414f, right = gain * MathF.Sin(angle) * 1.414f;
            dry.Add(track, 0, left * (1 - 0.35f * part.Room), right * (1 - 0.35f * part.Room));
            wet.Add(track, 0, left * part.Room, right * part.Room);
        }
        Room.Hall.Fill(wet, dry);
    }

    /// Plays all strokes of one part and tells the gain that brings them to the level the score asks for.
    static float Play(string name, Performer played, Part part, Strip track)
    {
        const int Litter = 8 << 20;
        var player = Orchestra.Find(part.Player);
        var strokes = played.Strokes.Where(s => s.Part == part).ToList();
        // The loop's first bars sound once more behind the turning point.
        strokes.AddRange(strokes.Where(s => s.At >= played.LoopStart - 100 && s.At + played.Loop.Length < track.Length).Select(s => s with { At = s.At + played.Loop.Length }).ToList());
        int left = 0;
        foreach (var group in strokes.Chunk(player.Wide ? 2 : 16))
        {
            left += Play(player, group, stroke => new Dice(name, part.Name, stroke.Number), track);
            if (left < Litter) continue;
            // Else takes pile up to half a gigabyte before anybody clears them away.
            GC.Collect();
            left = 0;
        }
        Orchestra.Rest();
        if (player is not Drum) Filter.High(0.6 * Pitch.Hz(strokes.Min(s => s.Phrase.Min(n => n.Pitch)))).Run(track);
        // Beds leave room where the tune lives.
        if (player is Pad { Attack: > 0.3f }) Filter.Bell(850, 0.55, -6).Run(track);
        return (float)Math.Pow(10, (-23 + part.Level - Loudness.Whole(track)) / 20);
    }

    /// How many bytes were needed for it.
    static int Play(Instrument player, Stroke[] strokes, Func<Stroke, Dice> dice, Strip track)
    {
        var takes = new Strip[strokes.Length];
        Parallel.For(0, takes.Length, i => takes[i] = player.Play(strokes[i].Phrase, dice(strokes[i])));
        for (int i = 0; i < takes.Length; i++) track.Add(takes[i], strokes[i].At);
        return takes.Sum(take => take.Length * take.Sides.Length * sizeof(float));
    }

    /// Behind the return point the clip holds what is heard after a full round, with the end still ringing in the hall.
    /// The way into the loop blends over to it while both play the same notes.
    static Strip Seal(Strip sound, Performer played)
    {
        Loop loop = played.Loop;
        int carry = Strip.Samples(Carry), blend = Strip.Samples(0.5), from = Math.Max(played.LoopStart, loop.Goto - Strip.Samples(2));
        foreach (var side in sound.Sides)
            for (int i = from; i < loop.Goto + carry; i++)
            {
                float share = i < loop.Goto ? (i - from) / (float)(loop.Goto - from) : Math.Min(1, (loop.Goto + carry - i) / (float)blend);
                side[i] += (side[i + loop.Length] - side[i]) * share;
            }
        return sound.Cut(0, loop.Turning + Strip.Samples(After));
    }
}
