namespace Tarnesk.Models;

/// <summary>The player's currencies, refreshed in place by every reply that carries them.</summary>
public class UserResource(JsonDictionary raw) : Model(raw)
{
    /// <summary>The premium currency.</summary>
    public int magic;
    public long money, resource1, resource2, resource3, resource4, battleCoin;
    public long maxResource1, maxResource2, maxResource3, maxResource4, maxBattleCoin, maxMoney;
    /// <summary>The parts of `magic` that were given and bought.</summary>
    public long free, pay;
    public long lapisLazuli;

    /// <summary>Tens: quest-bet stones; units: state of the last one, 2 being full.</summary>
    public int JewelStatus { get; set; }

    /// <summary>Full stones; -1 until the first reply that tells.</summary>
    public int JewelCount => JewelStatus / 10 - (JewelStatus % 10 == 2 ? 0 : 1);

    protected override void Initialize(JsonDictionary raw) => Update(raw);

    public void Update(JsonDictionary raw)
    {
        FieldReader.Read(this, raw);
        if (raw.GetObject("quest_bet")?.dictionary is { } bet) JewelStatus = (int)bet.GetObject("quest_bet_status");
    }
}

/// <summary>The hero on the home screen, refreshed in place.</summary>
public class UserMainCard : Model
{
    public long jobRank, mainCardColorType, mainCardId, mainCardRarity, mainCardSeqId;
    [Key("main_card_trust_level")] public long mainCardTrystLevel;

    public UserMainCard() { }
    public UserMainCard(JsonDictionary raw) : base(raw) { }
    public void Update(JsonDictionary raw) => FieldReader.Read(this, raw);
}

/// <summary>The account as the publisher's role service describes it.</summary>
public class RoleInfo(JsonDictionary raw) : Model(raw)
{
    public int channel_id, channel_type;
    [Absent("0")] public string create_at, first_recharge_at;
    public int in_server_id, level;
    [Absent("0")] public string login_at, nickname;
    public int platform_id;
    [Absent("0")] public string platform_name, reg_deviceid, reg_deviceinfo;
    public int reg_devicetype;
    [Absent("0")] public string reg_ip, total_recharge, update_nickname_times, user_id;
}

/// <summary>One player of an event ranking.</summary>
public class Account(JsonDictionary raw) : Model(raw)
{
    public long anonymousFlag, rank;
    public string mainCardId;
    public long rarity, colorType, userLevel, quantity;
}
