using System.Text;
namespace Artist.Sounds;

/// Which score is heard under which music name. A score fits itself to the loop of the name.
public sealed class Programme(string scores)
{
    public static readonly Dictionary<string, string> Pieces = new()
    {
        ["bgm_001"] = "home-day", ["bgm_002"] = "summoning", ["bgm_003"] = "skirmish", ["bgm_004"] = "boss-battle", ["bgm_005"] = "battle", ["bgm_006"] = "story-evening", ["bgm_007"] = "road", ["bgm_008"] = "story-calm",
        ["bgm_009"] = "story-tense", ["bgm_010"] = "story-tense", ["bgm_011"] = "story-heart", ["bgm_012"] = "tower", ["bgm_013"] = "result", ["bgm_014"] = "title", ["bgm_015"] = "festival", ["bgm_016"] = "skirmish",
        ["bgm_019"] = "boss-battle", ["bgm_020"] = "festival", ["bgm_022"] = "festival", ["bgm_023"] = "battle", ["bgm_024"] = "festival", ["bgm_025"] = "skirmish", ["bgm_026"] = "festival", ["bgm_027"] = "battle",
        ["bgm_028"] = "summoning", ["bgm_029"] = "title", ["bgm_030"] = "story-evening", ["bgm_031"] = "boss-battle", ["bgm_032"] = "altar",
    };

    public string TextOf(string music) => File.ReadAllText(Path.Combine(scores, Pieces[music] + ".txt"));

    Score Score(string music) => ScoreReader.Read(Pieces[music], TextOf(music).Split('\n'));

    /// The loop of a name: from the music player's table, or as long as the score itself wants it.
    public Loop LoopOf(string music) => Loop.Has(music) ? Loop.Of(music) : Own(music) is var own ? new(Loop.Convert(own.Goto), Loop.Convert(own.Turning)) : default;

    /// Return and turning point at 48 kHz for names that the table lacks.
    (int Goto, int Turning) Own(string music)
    {
        var score = Score(music);
        double bar = 60.0 * score.Metre / score.Tempo, opening = score.Form[..score.Loop].Sum(s => s.Bars) * bar, round = score.Form[score.Loop..].Sum(s => s.Bars) * bar;
        int back = (int)((opening + 3) * 48000);
        return (back, back + (int)(round * 48000));
    }

    /// The settings file that tells the music player the loops of those names.
    public string Settings()
    {
        var lines = Pieces.Keys.Where(m => !Loop.Has(m)).Select(m => $$"""  { "name": "{{m}}", "start": 0, "turning": {{Own(m).Turning}}, "goto": {{Own(m).Goto}} }""");
        return new StringBuilder().Append("{ \"setting\": [\n").AppendJoin(",\n", lines).Append("\n] }\n").ToString();
    }

    public Strip Play(string music)
    {
        // The clip before, and the file that was made of it, take 80 MB until somebody clears them away.
        GC.Collect(2, GCCollectionMode.Aggressive);
        return Recording.Make(Score(music), LoopOf(music));
    }
}
