using System.Text.Json.Nodes;

namespace Server;

/// <summary>What a hero says and shows to whom it trusts. Each of the first levels brings a voice; half and full trust bring secret ones.</summary>
static class TrustGifts
{
    public const int Voices = 10;
    static readonly (int Level, int Voice)[] secrets = [(50, 10160002), (100, 10160003)];

    public static IEnumerable<(int Level, int Voice, string Words)> All =>
        [.. Enumerable.Range(1, Voices).Select(level => (level, 10030000 + level, $"信頼{level}の声")), .. Secrets];

    static IEnumerable<(int Level, int Voice, string Words)> Secrets => secrets.Select(secret => (secret.Level, secret.Voice, $"信頼{secret.Level}の秘めた声"));

    /// <summary>Adds what has opened on the way. A list that is empty must not be there at all, or screens keep quiet about there being nothing.</summary>
    public static JsonNode With(Player me, Owned owned, object reply, int before)
    {
        var (node, after) = (Wire.Node(reply), Cards.TrustLevel(owned));
        void Add(string key, IEnumerable<object> things)
        {
            var opened = things.ToList();
            if (opened.Count > 0) node[key] = Wire.Node(opened);
        }
        bool IsNew(int level) => level > before && level <= after;
        object Voice((int Level, int Voice, string Words) voice) => new { openVoiceName = voice.Voice, description = voice.Words, trustLevel = voice.Level };
        Add("voices", All.Where(voice => voice.Level <= Voices && IsNew(voice.Level)).Select(Voice));
        Add("secret_voices", Secrets.Where(voice => IsNew(voice.Level)).Select(Voice));
        var hero = me.World.Heroes[owned.Id];
        Add("skills", Skills.All(me.World, owned).Select((known, i) => (known, i)).Where(one => one.known.Lesson is { } lesson && IsNew(lesson.Trust) && lesson.IsMet(hero, owned))
            .Select(one => Skills.Json(me.World, owned, one.i, one.known.Skill, one.known.Lesson)));
        return node;
    }
}
