using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The next prize of an event's points, and how many points it takes.</summary>
public class RewardWindow : Component
{
    const long MostShown = 99_999_999;

    [Scene] SceneObject scenario, item;
    [Scene] SwitchableImage itemIcon;
    [Scene] Text? itemQuantity;
    [Scene] Text complete, totalQuantity, nextQuantity;
    [Scene] TooltipShowerExistArrowFixed? itemNameShower, questNameShower;

    public virtual void SetUp(EventPointPrize prize, long nowQuantity, long nextQuantity)
    {
        totalQuantity.Value = NumberText.Capped(nowQuantity, MostShown);
        this.nextQuantity.Value = NumberText.Capped(nextQuantity, MostShown);
        SetReward(prize, nextQuantity == 0);
        itemNameShower?.HideTooltip();
        questNameShower?.HideTooltip();
    }

    public virtual void SetReward(EventPointPrize prize, bool isComplete)
    {
        nextQuantity.Object.Active = !isComplete;
        complete.Object.Active = isComplete;
        if (isComplete) return;
        bool isQuest = prize.quest != null;
        scenario.Active = isQuest;
        item.Active = !isQuest;
        (isQuest ? questNameShower : itemNameShower)?.SetUp(prize.GetName());
        itemQuantity?.Value = $"{prize.quantity}";
        if (!isQuest) prize.SetIconSprite(itemIcon);
    }

    public virtual void InactivateWindow(bool isInactive = true)
    {
        Object.SetGray(isInactive);
        foreach (var button in Object.GetAllBelow<Button>()) button.Usable = !isInactive;
    }
}
