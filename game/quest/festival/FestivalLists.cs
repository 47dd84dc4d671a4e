using Tarnesk.Models;
using static Tarnesk.Models.QuestPart.Constants;
using static Tarnesk.Models.QuestStage.Constants;

namespace Tarnesk;

/// <summary>A part of an event: open, locked, to be opened a number of times, or open for a while.</summary>
public class FestivalPartButton : QuestGroupButton<QuestPart>
{
    /// <summary>A picture that tells when a part ends.</summary>
    [Scene]
    public class DeadLineData
    {
        public string partId;
        public Sprite sprite;
        public long positionX, positionY;
    }

    const long Day = 86400;
    const float RightBadgeX = 40;

    [Scene] Image? dealLineImage;
    [Scene] Image lockImage, lockHeadImage;
    [Scene] SceneObject? pointLockImage;
    [Scene] QuestPartCountFrame countFrame;
    [Scene] QuestPartPeriodCountFrame periodFrame;
    [Scene] SceneObject periodBadge;
    [Scene] DeadLineData[]? deadLineData;

    bool isButton, isRestTime;

    protected override bool IsOpen => isButton;

    bool HasPeriod => info.periodType is PeriodTypeEndEvent or PeriodTypeBooster;

    public string GetPartId() => info?.partId;

    public void setup(QuestPart info)
    {
        if (info == null) return;
        bool runs = info.questRestTimeView > 0, isManual = info.type == TypePartCardManualTime, needsPoints = info.type == TypePartCardUsePoint;
        Show(info, ImageHelper.GetFestivalPartButtonIconPath(int.Parse(info.partId)));
        if (HasPeriod)
        {
            SetLook(true, false, false);
            SetFrame(QuestPartCountFrame.Constants.TypeNon);
        }
        else
        {
            bool canOpen = isManual && info.openLimitCount > 0;
            SetLook(info.isRestTime || canOpen || !isManual && !needsPoints, isManual && !info.isRestTime, needsPoints && !info.isRestTime);
            SetFrame(info.isRestTime ? QuestPartCountFrame.Constants.TypeTime : isManual ? QuestPartCountFrame.Constants.TypeCount : QuestPartCountFrame.Constants.TypeNon);
            if (isManual && !info.isRestTime && !canOpen) badgeAnimation.Play(-1);
        }
        isRestTime = runs && (HasPeriod || info.isRestTime);
        periodFrame.Object.Active = HasPeriod;
        if (HasPeriod)
        {
            periodFrame.Setup(info.periodType, info.boostWord);
            periodFrame.UpdateTime(info.questRestTimeView);
        }
        periodBadge.Active = info.periodType == PeriodTypeBooster;
        if (info.periodBadgeType == PeriodBadgeTypeRight) periodBadge.Position = periodBadge.Position with { X = RightBadgeX };
        ShowDeadLine();
    }

    void SetLook(bool isButton, bool isLocked, bool needsPoints)
    {
        this.isButton = button.Usable = isButton;
        var material = isButton ? null : Material.Greyed;
        lockImage.Material = lockHeadImage.Material = button.Face.Material = material;
        lockImage.Object.Active = isLocked;
        pointLockImage?.Active = needsPoints;
    }

    void SetFrame(int type)
    {
        countFrame.Setup(type);
        countFrame.UpdateTime(info.questRestTimeView);
        countFrame.UpdateCount(info.openLimitCount);
    }

    void ShowDeadLine()
    {
        if (dealLineImage == null) return;
        var data = deadLineData?.FirstOrDefault(entry => entry.partId == info.partId);
        dealLineImage.Object.Active = data != null;
        if (data == null) return;
        dealLineImage.Sprite = data.sprite;
        dealLineImage.SetNativeSize();
        dealLineImage.Object.Position = new(data.positionX, data.positionY);
    }

    public void UpdateTimeCount()
    {
        if (!isRestTime) return;
        long seconds = Math.Max(0, info.questRestTimeView);
        isRestTime = info.questRestTimeView >= 0;
        if (!HasPeriod) countFrame.UpdateTime(seconds);
        // Days change too seldom to be worth a new text every second.
        else if (seconds < Day) periodFrame.UpdateTime(seconds);
    }
}

public class FestivalPartWindow : QuestGroupWindow<QuestPart, FestivalPartButton>
{
    List<FestivalPartButton> partButtons = [];

    public void setup(List<QuestPart> datas, string partId)
    {
        if (datas != null) partButtons = Fill(datas, (button, part) => button.setup(part), part => part.partId == partId);
    }

    public void UpdateTimeCount() => partButtons.ForEach(button => button.UpdateTimeCount());
    public void UpdatePartButton(QuestPart part) => partButtons.Find(button => button.GetPartId() == part.partId)?.setup(part);
}

public class FestivalChapterButton : QuestGroupButton<QuestChapter>
{
    public void setup(QuestChapter info, int index) => Show(info, ImageHelper.GetEventChapterButtonIconPath(ChapterButton.ChapterNumber(3, info)));
}

public class FestivalChapterWindow : QuestGroupWindow<QuestChapter, FestivalChapterButton>
{
    [Scene] Text titleMainText;

    public event Action onClickReturnEvent;

    public void OnClickReturnButton() => onClickReturnEvent?.Invoke();

    public void setup(QuestPart part, List<QuestChapter> chapterList, string chapterId)
    {
        if (chapterList == null) return;
        titleMainText.Value = part.partName;
        Fill(chapterList, (button, chapter) => button.setup(chapter, 0), chapter => chapter.chapterId == chapterId);
    }
}

/// <summary>A stage that is not open yet can be looked at all the same.</summary>
public class FestivalStageButton : StageButton
{
    static readonly Color disableColor = new(0.6f, 0.6f, 0.6f);

    public override void setup(QuestStage info, int index)
    {
        Show(info, index, info.opened);
        button.Face.Color = isOpen ? Color.White : disableColor;
    }

    public override void ChangeClickButton(bool isClick)
    {
        base.ChangeClickButton(isClick);
        selectObject.Active = isClick && isOpen;
    }
}

public class FestivalStageWindow : StageListWindow<FestivalStageButton>
{
    [Scene] Text titleSubText;

    public void setup(QuestPart part, QuestChapter chapter, List<QuestStage> stageList, string questId)
    {
        if (stageList == null) return;
        if (chapter != null) (titleMainText.Value, titleSubText.Value) = (part.partName, chapter.chapterName);
        Fill(stageList, stage => stage.questId == questId);
    }
}
