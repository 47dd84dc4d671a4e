using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Says on the quest selection that something is going on at one of its three ways.</summary>
public class QuestSelectEventBadge : Component
{
    public const int SetIdQuestSelectMain = 1, SetIdQuestSelectExpecition = 2, SetIdQuestSelectLore = 3;
    const int General1SelectChristmas2016 = 5, General1SelectValentine = 8;

    [Scene] Image eventImage;
    [Scene] Image? countDownImage;
    [Scene] Text? countText;

    // In seconds.
    double countTime;
    DateTime startTime, endTime;

    public IEnumerator Setup(UserStatus.EventBadge badge)
    {
        var status = UserService.Instance.status;
        bool isLocked = badge.setId == SetIdQuestSelectExpecition && !status.isExpeditionOpened;
        bool isCountDown = badge.setId == SetIdQuestSelectMain && status.questRestTime > 0;
        yield return AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetEventBadgPath(badge.eventId, badge.viewId, badge.setId), sprite => eventImage.Sprite = sprite);
        if (eventImage.Sprite == null)
        {
            Object.Destroy();
            yield break;
        }
        eventImage.SetNativeSize();
        eventImage.Material = isLocked ? Material.Greyed : null;
        Object.Position = badge.setId switch
        {
            SetIdQuestSelectLore => new(243, 138),
            SetIdQuestSelectExpecition => new(-251, 138),
            SetIdQuestSelectMain => new(-4, 138),
            _ => default,
        };
        eventImage.Object.Position = new(0, badge.setId != SetIdQuestSelectMain ? 0 : badge.generalId1 switch { General1SelectValentine => 8, General1SelectChristmas2016 => 10, _ => 0 });
        if (!isLocked) Run(this.Pulse());
        ShowCountDown(isCountDown);
        if (isCountDown) Run(Loop(status.questRestTime));
    }

    IEnumerator Loop(long seconds)
    {
        countTime = seconds;
        (startTime, endTime) = (DateTime.Now, DateTime.Now.AddSeconds(seconds));
        ShowTime();
        while (Math.Ceiling(countTime) >= 1)
        {
            yield return Wait.RealSeconds(1);
            UpdateTime();
        }
        ShowCountDown(false);
    }

    // Counts by itself: whoever sets the clock of the device forward does not shorten the wait.
    void UpdateTime()
    {
        var now = DateTime.Now;
        double rest = (endTime - now).TotalSeconds;
        if (startTime <= now && Math.Abs(Math.Truncate(rest)) < 2) countTime = rest;
        else (countTime, startTime, endTime) = (countTime - 1, now, now.AddSeconds(countTime - 1));
        ShowTime();
    }

    void ShowTime()
    {
        long whole = Math.Max(0, (long)Math.Ceiling(countTime));
        countText?.Value = $"{whole / 60:00}:{whole % 60:00}";
    }

    void ShowCountDown(bool isCountDown)
    {
        eventImage.Object.Active = !isCountDown;
        countDownImage?.Object.Active = isCountDown;
        countText?.Object.Active = isCountDown;
    }
}
