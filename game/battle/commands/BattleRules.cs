namespace Tarnesk.Battle;

/// <summary>The fixed numbers, sounds and chances of playing a battle.</summary>
public static class BattleRules
{
    /// <summary>Lengths in battle scripts are counted in frames of this rate.</summary>
    public const float BaseFps = 30;

    public const string
        VoiceStartRound = "_10060001", VoiceCritical = "_10060005", VoiceDamage = "_10060006", VoiceDying = "_10060007",
        VoiceDeath = "_10060008", VoiceAvoid = "_10060009", VoiceWin = "_10060010",
        VoiceSpecialSkill1 = "_10080001", VoiceSpecialSkill2 = "_10080002", VoiceSpecialSkill3 = "_10080003",
        VoiceSpecialSkill4 = "_10080004", VoiceSpecialSkill5 = "_10080005", VoiceSpecialSkill6 = "_10080006",
        SeStartBattle = "_10550001", SeStartRound = "_10600001", SeSoulDamage = "_10610001", SeDropBox = "_10620001", SeDropBoxRare = "_10630001",
        SeWin = "_10640001", SeLose = "_10650001", SeUseSpecialSkill = "_10700001", SeRecoverySpecialSkill = "_10710001";

    const float VoiceChance = 0.25f, DyingPart = 0.2f;

    static readonly Dictionary<long, string> specialVoiceTable = new()
    {
        [1111] = VoiceSpecialSkill1, [1211] = VoiceSpecialSkill4, [1311] = VoiceSpecialSkill6,
        [1112] = VoiceSpecialSkill2, [1212] = VoiceSpecialSkill2, [1312] = VoiceSpecialSkill5,
        [1113] = VoiceSpecialSkill3, [1213] = VoiceSpecialSkill5, [1313] = VoiceSpecialSkill3,
        [1122] = VoiceSpecialSkill4, [1222] = VoiceSpecialSkill1, [1322] = VoiceSpecialSkill4,
        [1123] = VoiceSpecialSkill5, [1223] = VoiceSpecialSkill3, [1323] = VoiceSpecialSkill2,
        [1133] = VoiceSpecialSkill6, [1233] = VoiceSpecialSkill6, [1333] = VoiceSpecialSkill1,
    };

    // Units would talk without end; in the demo they say everything.
    public static bool CanPlayAttackVoice() => CanPlayVoice();
    public static bool CanPlayDamageVoice() => CanPlayVoice();
    public static bool CanPlayAvoidVoice() => CanPlayVoice();
    static bool CanPlayVoice() => Random.Shared.NextSingle() <= VoiceChance || BattleEngine.Instance.Shared.IsDemo;

    /// <summary>Whether a hit takes the unit below a fifth of its life.</summary>
    public static bool CanPlayDyingVoice(long nowLife, long maxLife, int damage)
    {
        float limit = maxLife * DyingPart;
        return nowLife >= limit && nowLife - damage < limit;
    }

    /// <summary>Null for a skill that has none.</summary>
    public static string GetSpecialSkillVoice(long skillId) => specialVoiceTable.GetValueOrDefault(skillId);
}
