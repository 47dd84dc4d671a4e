using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Leads from the quest selection to the page of an event.</summary>
public class QuestEventSelectButton : EventButtonBase
{
    const int SetIdLeftUnder = 1;

    public override void SetPosition() => Object.Position = buttonInfo.setId == SetIdLeftUnder ? new(-402, -236) : default;
}

/// <summary>The same on the quest screen.</summary>
public class QuestEventButton : QuestEventSelectButton;

/// <summary>Says over the quest map that an event is going on.</summary>
public class QuestEventBadge : EventBadge
{
    const int SetIdTop = 4, General1QuestKangeisai = 1;

    public IEnumerator Setup(UserStatus.EventBadge badgeInfo, QuestView.StartWindowType eStartWindowType)
    {
        // The welcome of new players is over for whoever has outgrown it.
        bool isWelcome = badgeInfo is { setId: SetIdTop, generalId1: General1QuestKangeisai } && eStartWindowType == QuestView.StartWindowType.Quest;
        bool isOver = isWelcome && badgeInfo.generalId2 < UserService.Instance.status.level;
        if (isOver) Object.Destroy(); else yield return Setup(badgeInfo);
    }

    protected override Vector2? PlaceOf(UserStatus.EventBadge badgeInfo) => new(0, badgeInfo.setId == SetIdTop ? 185 : 0);
}

/// <summary>A button that can carry a mark.</summary>
public class QuestNoticeButton : Component
{
    [Scene] Button button;
    [Scene] SceneObject noticeImage;

    bool isNotice;

    public event Action onClickEvent;

    protected override void Created() => button.Clicked += OnClick;

    public void Setup(bool isNotice) => this.isNotice = noticeImage.Active = isNotice;
    public bool GetNoticeFlag() => isNotice;
    public void OnClick() => onClickEvent?.Invoke();
}
