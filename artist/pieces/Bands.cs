namespace Artist.Pictures;

/// Long grounds for writing.
public static class Bands
{
    public static readonly Dictionary<string, (int Width, int Height, Action<SKCanvas> Draw)> All = new()
    {
        ["brush"] = (1100, 230, c => Brushed(c, new Dice(11))),
        ["enemy_ribbon"] = (60, 360, c => Ribbon(c, Rgb("8c1c24"), Rgb("3c0814"))),
        ["player_ribbon"] = (60, 360, c => Ribbon(c, Rgb("2c4490"), Rgb("101a44"))),
    };

    // One stroke of a broad brush from the left to the right: wet at first, dry at its end.
    static void Brushed(SKCanvas c, Dice dice)
    {
        var white = SKColors.White;
        for (int i = 0; i < 460; i++)
        {
            float y = dice.Next(-1, 1), edge = MathF.Abs(y), lift = MathF.Sin(y * 9) * 10;
            float from = -520 + edge * edge * 40 + dice.Next(0, 26), to = 540 - MathF.Pow(dice.Next(), 1.7f) * (120 + 330 * edge);
            float wide = dice.Next(2, 9) * (1.2f - edge * 0.5f), high = y * 92 * (1 - 0.1f * MathF.Sin(i));
            c.Ink(white.Alpha(dice.Next(0.5f, 1)), wide, from, high + lift * 0.4f + 12, from + (to - from) * 0.3f, high - 5, from + (to - from) * 0.7f, high - 2, to, high + 8);
        }
        for (int i = 0; i < 60; i++)
        {
            using var drop = Oval(dice.Next(-540, 545), dice.Next(-108, 108), dice.Next(0.8f, 4.5f), dice.Next(0.8f, 3.2f));
            c.Fill(drop, white.Alpha(dice.Next(0.5f, 1)));
        }
    }

    // Cloth with a woven edge, cut like a swallow's tail at the foot.
    static void Ribbon(SKCanvas c, SKColor light, SKColor dark)
    {
        using var cloth = Poly(-25, -176, 25, -176, 25, 176, 0, 152, -25, 176);
        c.Save();
        c.Translate(2, 3);
        c.Fill(cloth, Rgb("100818").Alpha(0.5f), 4);
        c.Restore();
        c.Fill(cloth, Fade(-25, 0, 25, 0, dark, light, light.Light(0.12f), light, dark));
        c.Inside(cloth, () =>
        {
            for (int y = -190; y < 190; y += 18)
                for (int k = 0; k < 3; k++)
                {
                    using var wave = Oval(k * 18 - 18 + (y / 18 % 2 == 0 ? 0 : 9), y, 9 - 2.8f, 9 - 2.8f);
                    c.Stroke(wave, light.Light(0.5f).Alpha(0.16f), 1);
                }
            foreach (int side in new[] { -1, 1 })
            {
                c.Ink(Rgb("fbeab8"), 2.2f, side * 20, -180, side * 20, 0, side * 20, 180);
                c.Ink(Rgb("d9b467"), 1, side * 23.2f, -180, side * 23.2f, 0, side * 23.2f, 180);
            }
        });
        c.Stroke(cloth, Rgb("d9b467"), 1.6f);
    }
}
