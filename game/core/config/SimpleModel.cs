namespace Tarnesk.ConfigModel;

/// <summary>What an icon stands for, so that a tap can tell more about it.</summary>
public class SimpleModel : Component
{
    /// <summary>An item.</summary>
    public int IntData { get; set; }
    public long LongData { get; set; }
    public string StringData { get; set; }
    /// <summary>0 when it is no card.</summary>
    public int CardIdData { get; set; }
    public int EquipIdData { get; set; }
}
