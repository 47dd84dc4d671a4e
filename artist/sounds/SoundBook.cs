using System.Text;
namespace Artist.Sounds;

/// <summary>Every sound file of the sample content.</summary>
static class SoundBook
{
    // A piece takes all cores and 200 MB while it is made.
    static readonly Lock Studio = new();

    public static IEnumerable<Work> Works(string folder, List<Hero> heroes)
    {
        var programme = new Programme(Path.Combine(folder, "scores"));
        foreach (string music in Programme.Pieces.Keys) yield return new(programme.TextOf(music), () => { lock (Studio) return [Wave.Bytes(programme.Play(music))]; }, $"Bgm/{music}/{music}.wav");
        yield return new(string.Concat(Programme.Pieces.Keys.Select(programme.TextOf)), () => [Encoding.UTF8.GetBytes(programme.Settings())], "Common/Etc/BgmSetting.json");

        foreach (var effect in Hero.Lines(Path.Combine(folder, "effects.txt")).Select(EffectBook.Read))
            yield return new(effect.Line, () => [Wave.Bytes(EffectBook.Play(effect))], effect.File + ".wav");

        string callText = File.ReadAllText(Path.Combine(folder, "calls.txt"));
        var calls = new Calls(Hero.Lines(Path.Combine(folder, "calls.txt")));
        // WAV data under the name that the voices have; readers go by the first bytes.
        // One text for all calls of a hero: one for each call would take 20 MB.
        foreach (var (hero, sources) in heroes.Select(hero => (hero, hero.Face + hero.Figure + callText)))
            foreach (int key in calls.Keys)
                yield return new(sources, () => [Wave.Bytes(calls.Play(hero, key), false)], $"Voice/{hero.Id}/_{key}.ogg");
    }
}
