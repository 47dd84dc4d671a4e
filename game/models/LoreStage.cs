namespace Tarnesk.Models;

/// <summary>One stage of a hero's own story.</summary>
public class LoreStage(JsonDictionary raw) : QuestStage(raw)
{
    [Key("opened")] public bool loreOpened;
    [Key("card_id"), Absent("0")] public string loreCardId;
    [Key("card_name")] public string loreCardName;
    [Key("job_id"), Absent("0")] public string loreJobId;
    [Key("generation")] public int loreGeneration;
    [Key("tribe")] public int loreTribe;
    public long rarity;
    public int colorType;
    public long jobRank;
    public int TrustLevel;
    [Key("need_user_level")] public int NeedUseLevel;
    public string StartDate, EndDate;

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        // What a story has no part in stays as in a new stage.
        (partId, periodType, type, openLimitCount, needBattleSkipBet, needDeckLv) = (0, 0, 0, 0, 0, 0);
        (battleFlg, scenarioFlg, aprilfoolFlag, isDisable, battleSkipFlag) = (false, false, false, false, false);
        (challengeConditions, specialEffects) = (null, []);
        DeriveRank();
    }
}
