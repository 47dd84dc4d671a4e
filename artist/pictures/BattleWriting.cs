namespace Artist.Pictures;

/// <summary>Digits and words of a battle: damage, rounds, weak points, and the names of skills.</summary>
static class BattleWriting
{
    const string Font = "BattleImages/Images/Raw/font/";

    static readonly (string Element, string Suffix, string Label, string Top, string Foot)[] Elements =
    [
        ("", "black", "00", "ffffff", "b8b0c8"), ("holy", "white", "01", "fffff0", "ffe070"), ("thunder", "yellow", "02", "fff890", "f0a800"), ("earth", "orange", "03", "ffd8a0", "d07020"),
        ("dark", "purple", "04", "e8c0ff", "8030d0"), ("fire", "red", "05", "ffd090", "e82818"), ("water", "blue", "06", "c0f0ff", "2070e8"), ("wind", "green", "07", "d8ffb0", "18a058"), ("cure", "", "cure", "e8ffd0", "30c070"),
    ];

    /// <summary>Letters in a colour from top to foot with a dark rim, in a picture as large as they need.</summary>
    public static Work Word(string path, string text, float size, string top, string foot, string rim = "2a1028", bool upright = false, float gap = 0)
    {
        return new(text + Writing.Face.FamilyName, () =>
        {
            using var letters = Writing.Outline(text, size, upright, gap);
            float edge = size * 0.1f + 2;
            var b = letters.Bounds;
            int width = (int)(b.Width + edge * 2) + 2, height = (int)(b.Height + edge * 2) + 2;
            using var picture = Draw(width, height, c =>
            {
                c.Translate(width / 2f, height / 2f);
                c.Stroke(letters, Rgb(rim), size * 0.17f, size * 0.02f);
                // Between the strokes of other signs there is no room for it.
                if (char.IsAsciiDigit(text[0])) c.Stroke(letters, SKColors.White.Alpha(0.9f), size * 0.07f);
                c.Fill(letters, Fade(0, b.Top, 0, b.Bottom, Rgb(top), Rgb(top), Rgb(foot), Rgb(foot)));
            });
            return [picture.Bytes()];
        }, path + ".png");
    }

    public static IEnumerable<Work> Works(World world)
    {
        foreach (var (_, suffix, label, top, foot) in Elements)
        {
            if (suffix != "") for (int digit = 0; digit < 10; digit++) yield return Word($"{Font}hit_text_{suffix}{digit:00}", $"{digit}", 34, top, foot);
            yield return Word($"{Font}font_attack_{label}", label == "cure" ? "大回復" : "会心", 30, top, foot);
            yield return Word($"{Font}font_special_{label}", label == "cure" ? "癒やし" : "必殺", 18, top, foot);
        }
        // The sign for ten stands for 0 and, between two digits, for 11.
        foreach (var (i, numeral) in "十一二三四五六七八九".Index()) yield return Word($"{Font}sortie_number{i:00}", $"{numeral}", 100, "fffbe0", "f0a020", "5a1c08");
        yield return Word($"{Font}sortie_number11", "十", 80, "fffbe0", "f0a020", "5a1c08");
        foreach (var (i, letter) in "最終決戦".Index()) yield return Word($"{Font}sortie_text{i + 1:00}", $"{letter}", 110, "ffe0b0", "e03820", "3c0818");
        for (int digit = 0; digit < 10; digit++) yield return Word($"{Font}title_number{digit:00}", $"{digit}", 40, "fffbe0", "f0b030", "3c2010");

        foreach (var (id, name) in world.Names("skills").Where(skill => skill.Id < 30000000))
        {
            yield return Word($"SkillNames/Ally/Raw/{id}", name, 26, "ffffff", "b8d8ff", "101a44", upright: true);
            yield return Word($"SkillNames/Enemy/Raw/{id}", name, 26, "ffffff", "ffc8b8", "3c0814", upright: true);
        }
        foreach (var (id, name) in world.Names("special_skills"))
        {
            yield return Word($"SkillNames/Special/Raw/{id}", name, 84, "fffbe0", "f08018", "4a0c18");
            yield return Word($"Common/Images/Raw/common/font/special_skill_s/{id}", name, 24, "fff8e0", "ffd060", "3c2010");
        }
    }
}
