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
public class QuestEventBadge : Component
{
    const int SetIdTop = 4, General1QuestKangeisai = 1;

    [Scene] Image eventImage;

    public IEnumerator Setup(UserStatus.EventBadge badgeInfo, QuestView.StartWindowType eStartWindowType)
    {
        bool isTop = badgeInfo.setId == SetIdTop;
        // The welcome of new players is over for whoever has outgrown it.
        bool isOver = isTop && badgeInfo.generalId1 == General1QuestKangeisai && eStartWindowType == QuestView.StartWindowType.Quest && badgeInfo.generalId2 < UserService.Instance.status.level;
        if (!isOver) yield return AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetEventBadgPath(badgeInfo.eventId, badgeInfo.viewId, badgeInfo.setId), sprite => eventImage.Sprite = sprite);
        if (isOver || eventImage.Sprite == null)
        {
            Object.Destroy();
            yield break;
        }
        eventImage.Color = Color.White;
        eventImage.SetNativeSize();
        Object.Position = new(0, isTop ? 185 : 0);
    }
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
