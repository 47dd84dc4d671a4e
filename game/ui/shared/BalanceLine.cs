namespace Tarnesk;

/// <summary>What the player has of something, what comes or goes, and what is there afterwards: "128(-50) > 78".</summary>
public class BalanceLine : Component
{
    [Scene] Image icon;
    [Scene] Text beforeText, afterText;
    /// <summary>Shown in place of the new amount when there is too little.</summary>
    [Scene] SceneObject? lackText;

    public Sprite Icon { set => icon.Sprite = value; }

    /// <summary>Tells whether there is enough.</summary>
    public bool Pay(long have, long price)
    {
        bool isEnough = have >= price;
        Show($"{have}<color=red>(-{price})</color>", have - price);
        afterText.Object.Active = isEnough;
        lackText?.Active = !isEnough;
        return isEnough;
    }

    public void Gain(long have, long prize)
    {
        Show($"{have}<color=green>(+{prize})</color>", have + prize);
        lackText?.Active = false;
    }

    void Show(string before, long after) => (beforeText.Value, afterText.Value) = (before, $"{after}");
}
