namespace Artist.Sounds;

/// Where a piece of music turns back, in samples at 44.1 kHz.
public readonly record struct Loop(int Goto, int Turning)
{
    public int Length => Turning - Goto;

    /// The table of the music player; positions are written at 48 kHz.
    static readonly Dictionary<string, (int Goto, int Turning)> table = new()
    {
        ["bgm_001"] = (109486, 6004656), ["bgm_002"] = (1129873, 6409871), ["bgm_003"] = (548214, 6020214), ["bgm_004"] = (417007, 6989314),
        ["bgm_005"] = (1690502, 7400114), ["bgm_006"] = (68095, 5535033), ["bgm_007"] = (340228, 6640902), ["bgm_008"] = (146176, 7264666),
        ["bgm_009"] = (83840, 6336472), ["bgm_010"] = (507685, 6984549), ["bgm_011"] = (157473, 6939622), ["bgm_012"] = (695837, 5767141),
        ["bgm_013"] = (595564, 6355564), ["bgm_014"] = (2839, 6335015), ["bgm_015"] = (0, 5530067), ["bgm_016"] = (0, 6144001),
    };

    public static bool Has(string music) => table.ContainsKey(music);

    public static Loop Of(string music) => new(Convert(table[music].Goto), Convert(table[music].Turning));

    /// The player's own conversion from 48 to 44.1 kHz.
    public static int Convert(int position)
    {
        float seconds = position / 48000f;
        return position - (int)MathF.Ceiling(seconds * 3900f);
    }
}
