namespace Tarnesk;

public class TooltipItem : Component
{
    [Scene] Text nameText;

    public void Setup(string name) => nameText.Value = name;
}

/// <summary>How much experience the player has, and how much the next level takes.</summary>
public class TooltipPlayerExp : Component
{
    [Scene] Text maxLvText;

    public void Setup() => maxLvText.Value = UserService.Instance.status.LevelExp;
}

/// <summary>An amount and its maximum.</summary>
public class ExpTooltipWindow : Component
{
    [Scene] Text _title, haveExpText;
    [Scene] Image BaseWindow;

    /// <summary>Type 1 is headed by text 300208, type 2 by 300209.</summary>
    public void Setup(long current, long max, uint type)
    {
        if (type is 1 or 2) _title.Value = StrHelper.ConvertStr(type == 1 ? "300208" : "300209");
        haveExpText.Value = $"{current}/{max}";
        int digits = $"{current}".Length;
        BaseWindow.Object.Size = BaseWindow.Object.Size with { X = digits <= 4 ? 150 : digits * 20 + 70 };
    }
}
