namespace Tarnesk.Models;

/// <summary>The enemies on one floor of the battle tower.</summary>
public class Monster(JsonDictionary raw) : OptionalModel(raw)
{
    public long battleTowerId;
    public int towerNumber;
    public string specialEffectDescription;
    public List<MonstorCard> monsterList { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        var monsters = raw.GetObject("monsters") ?? raw.GetObject("floor_monstars");
        monsterList = monsters == null ? [] : ModelHelper.GetList<MonstorCard>(monsters.collection);
    }
}

/// <summary>A card of the tower: what only owned cards have stays empty.</summary>
public class BattleTowerCard(JsonDictionary raw) : Card(raw)
{
    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        checkRarityUpStatus = checkExtendLevelStatus = synthesisExp = synthesisCost = buttonStatus = bgType = questBadge = 0;
        rarityUpped = false;
        specialEquipmentEffects = [];
    }
}

/// <summary>One enemy.</summary>
public class MonstorCard(JsonDictionary raw) : BattleTowerCard(raw)
{
    /// <summary>The card whose large icon is drawn.</summary>
    public long iconId;

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        colorType = Constants.ColorTypeNone;
    }
}
