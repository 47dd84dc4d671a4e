using System.Globalization;
namespace Artist.Sounds;

/// Gives every hero a voice, by what the hero looks like, and every voice key a call.
public sealed class Calls
{
    readonly Dictionary<int, Syllable[]> book = [];

    public Calls(IEnumerable<string> lines)
    {
        foreach (string line in lines)
        {
            string[] halves = line.Split('|'), words = halves[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var call = halves[1].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word =>
            {
                string[] parts = word.Split(':', '>', '*');
                return new Syllable(parts[0], Number(parts[1]), Number(parts[2]), Number(parts[3]), Number(parts[4]));
            }).ToArray();
            foreach (string word in words[1..])
            {
                int[] ends = [.. word.Split('-').Select(int.Parse)];
                for (int key = ends[0]; key <= ends[^1]; key++) book.Add(key, call);
            }
        }
    }

    public IEnumerable<int> Keys => book.Keys;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// A hero's throat from face and figure; the id gives the small differences.
    static Throat Of(int id, string face, string figure)
    {
        var dice = new Dice("throat", id);
        var (pitch, size) = figure switch { "woman" => (252f, 0.86f), "youth" => (176f, 0.95f), "child" => (318f, 0.76f), "giant" => (96f, 1.1f), _ => (124f, 1.01f) };
        var throat = new Throat(pitch, size, 0.35f, 0.05f, 0, 1, 1);
        throat = face switch
        {
            "round" => throat with { Pitch = pitch * 1.1f, Size = size * 0.97f, Lively = 1.15f, Pace = 0.95f },
            "gentle" => throat with { Pitch = pitch * 0.98f, Breath = 0.6f, Lively = 0.85f, Pace = 1.15f },
            "sharp" or "sly" => throat with { Pitch = pitch * 0.87f, Breath = 0.25f, Lively = 0.8f },
            "noble" => throat with { Pitch = pitch * 0.95f, Breath = 0.4f, Lively = 0.75f, Pace = 1.08f },
            "stern" => throat with { Pitch = pitch * 0.92f, Breath = 0.2f, Lively = 0.7f },
            "fierce" => throat with { Pitch = pitch * 1.02f, Breath = 0.2f, Rough = 0.4f, Lively = 0.95f, Pace = 0.95f },
            "elder" => throat with { Pitch = pitch * 1.05f, Breath = 0.45f, Rough = 0.3f, Shaky = 0.25f, Lively = 0.75f, Pace = 1.2f },
            "crone" => throat with { Pitch = pitch * 0.8f, Breath = 0.5f, Rough = 0.35f, Shaky = 0.35f, Lively = 0.9f, Pace = 1.15f },
            "child" => throat with { Lively = 1.2f, Pace = 0.92f },
            _ => throat,
        };
        return throat with { Pitch = throat.Pitch * dice.Between(0.95f, 1.06f), Size = throat.Size * dice.Between(0.97f, 1.03f), Lively = throat.Lively * dice.Between(0.92f, 1.08f) };
    }

    public Strip Play(Hero hero, int key)
    {
        var throat = Of(hero.Id, hero.Face, hero.Figure);
        var dice = new Dice("call", hero.Id, key);
        float lift = 0.6f * dice.Signed();
        var voice = Speaker.Say([.. book[key].Select(s => s with { From = s.From + lift, To = s.To + lift, Seconds = s.Seconds * dice.Between(0.94f, 1.07f) })], throat, dice);
        // One ear is enough: the files are mono.
        var dry = new Strip(new float[voice.Length + Strip.Samples(0.5)]);
        dry.Add(voice);
        dry.Add(new Strip(Room.Chamber.FillOne(voice.Left, dry.Length)), 0, 0.16f);
        Filter.High(0.7 * throat.Pitch).Run(dry);
        // Presence, so that calls stand out from flutes and strings.
        Filter.HighShelf(1500, 6).Run(dry);
        Filter.HighShelf(4500, 6).Run(dry);
        return EffectBook.Finish(dry, -15.5, 2.5);
    }
}
