namespace Artist.Pictures;

/// <summary>Patterns of light on black, which the client adds onto figures and weapons.</summary>
static class Lights
{
    public static IEnumerable<Work> Works() =>
        from light in new (string Name, string Colour, string Spark, int Seed)[]
        {
            ("rarity_effect_3", "6fa8e8", "f0f8ff", 3), ("rarity_effect_5", "f0a020", "fff4c0", 5), ("weapon_effect", "a0a0a0", "ffffff", 7),
            ("rarity_effect_collabo_a_1", "9050e0", "f4e0ff", 11), ("rarity_effect_collabo_a_2", "6030d0", "e0d0ff", 12),
            ("rarity_effect_collabo_b_1", "e85088", "ffe4ee", 13), ("rarity_effect_collabo_b_2", "d02858", "ffd0dc", 14),
        }
        select new Work("", () => { using var picture = Draw(256, 256, c => Streaks(c, Rgb(light.Colour), Rgb(light.Spark), new Dice(light.Seed))); return [picture.Jpeg()]; }, $"Common/Images/{light.Name}.jpg");

    // Rising streaks and sparks; what leaves one side comes in on the other, so that the pattern can wander.
    static void Streaks(SKCanvas c, SKColor colour, SKColor spark, Dice dice)
    {
        c.Clear(SKColors.Black);
        void Everywhere(float x, float y, Action draw)
        {
            foreach (int i in new[] { -256, 0, 256 })
                foreach (int j in new[] { -256, 0, 256 }) { c.Save(); c.Translate(x + i, y + j); draw(); c.Restore(); }
        }
        using var layer = new SKPaint { BlendMode = SKBlendMode.Plus };
        c.SaveLayer(layer);
        for (int i = 0; i < 26; i++)
        {
            float length = dice.Next(60, 150), width = dice.Next(6, 22), lean = dice.Next(-14, 14), strength = dice.Next(0.12f, 0.4f);
            Everywhere(dice.Next(0, 256), dice.Next(0, 256), () =>
            {
                using var streak = Strip(t => width * MathF.Sin(t * MathF.PI), -lean, length / 2, lean * 0.4f, 0, lean, -length / 2);
                c.Fill(streak, colour.Alpha(strength), 5);
                using var heart = Strip(t => width * 0.22f * MathF.Sin(t * MathF.PI), -lean, length / 2, lean * 0.4f, 0, lean, -length / 2);
                c.Fill(heart, spark.Alpha(strength), 1.5f);
            });
        }
        for (int i = 0; i < 40; i++)
        {
            float size = dice.Next(0.8f, 2.6f);
            Everywhere(dice.Next(0, 256), dice.Next(0, 256), () => { using var dot = Oval(0, 0, size, size); c.Fill(dot, spark, 1); });
        }
        c.Restore();
    }
}
