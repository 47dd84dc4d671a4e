using Tarnesk.Models;

namespace Tarnesk.ConfigModel;

/// <summary>What the client itself knows about a card.</summary>
public class CardModel(JsonDictionary raw) : OptionalModel(raw)
{
    public long CardId;
    public int JobId, JobRank, Generation, Rarity;
    public string CardName, JobName, Description;
}

public class EquipmentModel(JsonDictionary raw) : OptionalModel(raw)
{
    public int EquipmentId, IconId;
    public string ImageId;
    public int CommonImaged, EquipmentType;
    public string EquipmentName;
    public int MaxLevel;
    public string Description;
    public int StatusType, AttackCalcType1, AttackCalcType1Rate;
    [Key("attack_calc_type_2")] public int AttackCalcTyp2;
}

public class ItemModel(JsonDictionary raw) : OptionalModel(raw)
{
    public long ItemId;
    public int Category, SubCategory;
    public long IconId;
    public int CardId;
    public string ItemName, Description;
    public int Price, PriceType, Togglable, UsableType, MultipleUse, MaxQuantity;
    [Key("background")] public int BackGround;
    public string StartDate, ExpireDate;
    public int Visible;
}
