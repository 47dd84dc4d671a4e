using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A part or a chapter on the quest map: a picture, and a badge that sums up its stages.</summary>
public abstract class QuestGroupButton<TInfo> : Component, IPointerEnter, IPointerExit, IPointerUp where TInfo : QuestGroup
{
    const int NoBadge = -1;

    [Scene] protected Button button;
    /// <summary>Shown under the pointer.</summary>
    [Scene] protected SceneObject selectObject;
    [Scene] protected BadgeAnimatorObject badgeAnimation;

    protected TInfo info;

    /// <summary>A closed one takes no notice of the pointer.</summary>
    protected virtual bool IsOpen => true;

    public event Action<TInfo> onClickEvent;

    protected override void Created()
    {
        button.Clicked += OnClick;
        selectObject.Active = false;
    }

    protected void Show(TInfo info, string picture)
    {
        this.info = info;
        button.Face.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(picture) ?? button.Face.Sprite;
        SetBadge();
    }

    public virtual void SetBadge()
    {
        int badgeType = info.isNew ? BadgeAnimatorObject.Constants.TypeRankNew : info.rank switch
        {
            QuestMap.Constants.typeRankGreatClear => BadgeAnimatorObject.Constants.TypeRankGreatClear,
            QuestMap.Constants.typeRankClear => BadgeAnimatorObject.Constants.TypeRankClear,
            _ => NoBadge,
        };
        badgeAnimation.Play(badgeType);
    }

    public void OnClick() { if (IsOpen) onClickEvent?.Invoke(info); }

    public void PointerEnter(PointerEvent e) => selectObject.Active = IsOpen;
    public void PointerExit(PointerEvent e) => selectObject.Active = false;
    public void PointerUp(PointerEvent e) { if (ConfigService.Instance.General.IsSP()) PointerExit(e); }
}

public class PartButton : QuestGroupButton<QuestPart>
{
    public void setup(QuestPart info) => Show(info, ImageHelper.GetPartButtonIconPath(int.Parse(info.partId)));
}

public class ChapterButton : QuestGroupButton<QuestChapter>
{
    public void setup(QuestChapter info, int index) => Show(info, ImageHelper.GetChapterButtonIconPath(ChapterNumber(1, info)));

    /// <summary>The number of its picture: a digit for the kind of map, three digits each for part and chapter.</summary>
    public static int ChapterNumber(int kind, QuestChapter info) => (kind * 1000 + int.Parse(info.partId)) * 1000 + int.Parse(info.chapterId);
}

/// <summary>Of a row of badges, the one that belongs to a state.</summary>
public static class BadgeExtension
{
    /// <summary>Shows and plays a badge, or hides it when the type is below 0.</summary>
    public static void Play(this BadgeAnimatorObject badge, int badgeType)
    {
        badge.Object.Active = badgeType >= 0;
        if (badgeType < 0) return;
        badge.Setup(badgeType);
        badge.PlayAnimation();
    }
}
