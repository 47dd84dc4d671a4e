namespace Artist.Sounds;

/// Every instrument by the name that scores use.
public static class Orchestra
{
    static readonly Dictionary<string, Instrument> players = new()
    {
        // Strings: the long one with thirteen bridges, its low sister, the bright one with a skin, the round lute.
        ["koto"] = new Plucked(),
        ["low-koto"] = new Plucked
        {
            Place = 0.14f, Slope = 1.2f, Ring = 3.4f, After = 0.3f, Pick = 0.05f, Dulling = 0.3f,
            Colour = [(260, 1.1f, 5), (900, 1, 2), (70, 0.7f, -5)], Body = [(148, 0.06f, 0.12f), (262, 0.06f, 0.1f), (410, 0.04f, 0.07f)],
        },
        ["shamisen"] = new Plucked
        {
            Place = 0.08f, Slope = 0.95f, Ring = 1.5f, After = 0.12f, Pick = 0.3f, Dulling = 0.1f, Buzz = 0.22f,
            Colour = [(620, 0.8f, 5), (1900, 0.8f, 4), (150, 0.9f, -8)], Body = [(285, 0.26f, 0.07f), (436, 0.22f, 0.06f), (690, 0.16f, 0.045f), (1120, 0.1f, 0.03f)],
        },
        ["lute"] = new Plucked
        {
            Place = 0.16f, Slope = 1.15f, Ring = 2.4f, After = 0.35f, Pick = 0.14f, Dulling = 0.2f, Buzz = 0.08f,
            Colour = [(240, 0.8f, 4), (700, 0.9f, 2), (80, 0.7f, -5)], Body = [(124, 0.12f, 0.1f), (236, 0.14f, 0.08f), (391, 0.1f, 0.06f)],
        },

        // Breath: the small bright flute and the large dark one.
        ["flute"] = new Flute(),
        ["deep-flute"] = new Flute
        {
            Breath = 0.42f, Shake = 0.3f,
            Soft = [1, 0.45f, 0.2f, 0.07f, 0.03f, 0.012f, 0.005f, 0.002f], Loud = [1, 0.95f, 0.55f, 0.26f, 0.15f, 0.08f, 0.04f, 0.02f],
        },

        // Many players.
        ["strings"] = new Pad { Overtone = (n, hz) => MathF.Pow(n, -1.05f) * (0.5f + Pad.Vowel(hz, (420, 260, 0.7f), (1100, 600, 0.5f), (2700, 900, 0.35f))), Blur = 26, Attack = 0.45f, Release = 0.7f },
        ["short-strings"] = new Pad { Overtone = (n, hz) => MathF.Pow(n, -0.95f) * (0.5f + Pad.Vowel(hz, (380, 240, 0.7f), (1000, 600, 0.6f), (2600, 900, 0.5f))), Blur = 22, Attack = 0.035f, Release = 0.16f, Veil = 1 },
        ["choir"] = new Pad { Overtone = (n, hz) => MathF.Pow(n, -0.7f) * Pad.Vowel(hz, (620, 170, 1), (1080, 200, 0.5f), (2700, 350, 0.12f)), Blur = 34, Attack = 0.6f, Release = 0.9f, Veil = 1.2f },
        ["hum"] = new Pad { Overtone = (n, hz) => MathF.Pow(n, -1.1f) * Pad.Vowel(hz, (330, 140, 1), (800, 260, 0.25f)), Blur = 30, Attack = 0.8f, Release = 1.1f },
        ["reeds"] = new Pad { Overtone = (n, hz) => MathF.Pow(n, -0.55f) * (0.25f + Pad.Vowel(hz, (1300, 700, 0.5f), (3400, 900, 0.35f))) / (1 + hz * hz * 5e-8f), Blur = 9, Attack = 1.1f, Release = 1.0f, Veil = 1.4f },
        ["horns"] = new Pad { Overtone = (n, hz) => MathF.Pow(n, -0.9f) * (0.15f + Pad.Vowel(hz, (450, 260, 1), (1100, 500, 0.5f), (2300, 700, 0.2f))), Blur = 14, Attack = 0.06f, Release = 0.16f, Veil = 1.3f },

        // Metal.
        ["bowl"] = new Struck { Tones = [(1, 1, 6), (2.71f, 0.45f, 3.6f), (5.08f, 0.16f, 1.6f), (8.1f, 0.05f, 0.7f)], Beat = 0.9f, Knock = 0.03f, Soften = 0.004f },
        ["chime"] = new Struck { Tones = [(1, 1, 2.2f), (2.76f, 0.3f, 1.0f), (5.4f, 0.13f, 0.4f), (8.93f, 0.06f, 0.2f)], Beat = 0.5f, Knock = 0.05f, KnockHz = 5000 },
        ["bell"] = new Struck { Tones = [(0.5f, 0.35f, 5), (1, 1, 4), (1.19f, 0.4f, 3), (1.5f, 0.3f, 2.2f), (2, 0.5f, 2.4f), (2.6f, 0.22f, 1.4f), (3.1f, 0.15f, 1), (4.2f, 0.08f, 0.7f)], Beat = 0.7f, Knock = 0.06f, KnockHz = 2500, Soften = 0.002f },
        ["jingles"] = new Struck { Tones = [(1, 1, 0.22f), (1.31f, 0.8f, 0.2f), (1.73f, 0.7f, 0.16f), (2.2f, 0.4f, 0.12f)], Count = 7, Scatter = 0.07f, Knock = 0.05f, KnockHz = 8000 },
        ["small-gong"] = new Struck { Tones = [(1, 1, 1.3f), (1.47f, 0.5f, 1), (2.09f, 0.55f, 0.9f), (2.56f, 0.4f, 0.7f), (3.36f, 0.3f, 0.5f), (4.7f, 0.2f, 0.35f), (6.1f, 0.12f, 0.25f)], Beat = 3, Knock = 0.15f, KnockHz = 3500 },

        // Wood.
        ["clappers"] = new Struck { Tones = [(1, 1, 0.09f), (1.52f, 0.5f, 0.07f), (2.66f, 0.5f, 0.05f), (4.1f, 0.25f, 0.03f)], Knock = 0.5f, KnockHz = 3800 },
        ["block"] = new Struck { Tones = [(1, 1, 0.13f), (1.98f, 0.25f, 0.07f), (3.3f, 0.12f, 0.04f)], Knock = 0.12f, KnockHz = 1800, Soften = 0.0015f },

        // Skin.
        ["great-drum"] = new Drum { Hz = 74, Ring = 0.62f, Slap = (0.8f, 560, 0.05f), Stick = 0.3f, RimHz = 480 },
        ["drum"] = new Drum { Hz = 122, Ring = 0.42f, Slap = (0.8f, 950, 0.04f), Stick = 0.25f, RimHz = 640 },
        ["high-drum"] = new Drum { Hz = 335, Ring = 0.16f, Drop = 1.2f, Slap = (0.9f, 2100, 0.03f), Stick = 0.5f, RimHz = 980 },
        ["hand-drum"] = new Drum { Hz = 228, Ring = 0.42f, Drop = -3.2f, DropTime = 0.06f, Slap = (0.25f, 1300, 0.018f), Stick = 0.1f, RimHz = 820 },

        // Air, water, earth and small things, for effects.
        ["swish"] = new Air { Hz = (900, 3800, 1500), Width = 1.3f, Rise = 0.35f },
        ["draw"] = new Air { Hz = (1600, 6200, 4300), Width = 1.5f, Rise = 0.25f, Gusts = 0.05f },
        ["gust"] = new Air { Hz = (350, 1300, 480), Width = 1.6f, Rise = 0.45f, Gusts = 0.35f },
        ["rise"] = new Air { Hz = (300, 5200, 6500), Width = 1.4f, Rise = 0.9f, Gusts = 0.08f },
        ["rumble"] = new Air { Hz = (160, 110, 70), Width = 1.1f, Rise = 0.06f, Gusts = 0.5f },
        ["roar"] = new Air { Hz = (260, 900, 300), Width = 0.7f, Rise = 0.18f, Gusts = 0.45f },
        ["splash"] = new Air { Hz = (2600, 1500, 700), Width = 0.7f, Rise = 0.06f, Gusts = 0.3f },
        ["burst"] = new Air { Hz = (3000, 1100, 380), Width = 0.5f, Rise = 0.015f, Gusts = 0.2f },
        ["paper"] = new Air { Hz = (2600, 5200, 3400), Width = 0.9f, Rise = 0.3f, Gusts = 0.5f },
        ["sparks"] = new Grains { PerSecond = 70, Hz = (1500, 6500), Ring = 0.012f, Rough = 0.85f },
        ["drops"] = new Grains { PerSecond = 26, Hz = (500, 1500), Ring = 0.06f, Glide = 7 },
        ["gravel"] = new Grains { PerSecond = 90, Hz = (220, 1300), Ring = 0.016f, Rough = 0.9f },
        ["coins"] = new Grains { PerSecond = 22, Hz = (2300, 3900), Ring = 0.14f, Tones = [(1, 1), (1.48f, 0.7f), (2.3f, 0.4f)] },
        ["glitter"] = new Grains { PerSecond = 30, Hz = (2349, 7040), Ring = 0.22f, Tones = [(1, 1), (2.76f, 0.2f)] },
    };

    public static Instrument Find(string name) => players.TryGetValue(name, out var player) ? player : throw new FormatException($"no instrument {name}");

    /// Frees what players have kept for themselves.
    public static void Rest()
    {
        foreach (var pad in players.Values.OfType<Pad>()) pad.Rest();
    }

    public static bool IsDrum(string name) => Find(name) is Drum;
}
