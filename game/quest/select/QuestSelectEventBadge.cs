using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Says on the quest selection that something is going on at one of its three ways.</summary>
public class QuestSelectEventBadge : CountedEventBadge
{
    public const int SetIdQuestSelectMain = 1, SetIdQuestSelectExpecition = 2, SetIdQuestSelectLore = 3;
    const int General1SelectChristmas2016 = 5, General1SelectValentine = 8;

    [Scene] Beat beat;

    protected override void OnPictured(UserStatus.EventBadge badge)
    {
        var status = UserService.Instance.status;
        bool isLocked = badge.setId == SetIdQuestSelectExpecition && !status.isExpeditionOpened, isMain = badge.setId == SetIdQuestSelectMain;
        Picture.Material = isLocked ? Material.Greyed : null;
        Picture.Object.Position = new(0, !isMain ? 0 : badge.generalId1 switch { General1SelectValentine => 8, General1SelectChristmas2016 => 10, _ => 0 });
        beat.Enabled = !isLocked;
        CountDown(isMain ? status.questRestTime : 0);
    }

    protected override Vector2? PlaceOf(UserStatus.EventBadge badge) => badge.setId switch
    {
        SetIdQuestSelectLore => new(243, 138),
        SetIdQuestSelectExpecition => new(-251, 138),
        SetIdQuestSelectMain => new(-4, 138),
        _ => default(Vector2),
    };
}
