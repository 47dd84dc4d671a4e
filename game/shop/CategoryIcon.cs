namespace Tarnesk;

/// <summary>Says of what kind a good is, on the shelf, in the question and in the thanks.</summary>
public class CategoryIcon : Component
{
    const int Set = 99;

    // In the order of their numbers.
    static readonly string[] names = ["", "資源", "武具", "素材", "道具", "製法", "召喚", "家具", "英傑", "武具", "限定", "道具"];

    [Scene] Text nameText;

    public void Show(Good good)
    {
        nameText.Value = good.IsBackground ? "" : good.Badge == Set ? "セット" : names.ElementAtOrDefault(good.Badge) ?? "";
        Object.Active = nameText.Value != "";
    }
}
