using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How long a part is still open, or how often it can be opened.</summary>
public class QuestPartCountFrame : Component
{
    public static class Constants { public const int TypeTime = 0, TypeCount = 1, TypeNon = 2; }

    [Scene] Text timeText, countText;
    [Scene] SceneObject limitTimeObject;
    /// <summary>One for each type.</summary>
    [Scene] SceneObject[] countFrameObjects;

    int type;
    bool isFrame;

    public void Setup(int type)
    {
        this.type = type;
        SetViewFrame(type != Constants.TypeNon);
        if (isFrame) foreach (var (i, frame) in countFrameObjects.Index()) frame.Active = i == type;
    }

    public void SetViewFrame(bool isFrame) => this.isFrame = limitTimeObject.Active = isFrame;

    public void UpdateCount(int count)
    {
        if (isFrame && type == Constants.TypeCount) countText.Value = $"{count}";
    }

    public void UpdateTime(long seconds)
    {
        if (isFrame && type == Constants.TypeTime) timeText.Value = NumberText.Clock(seconds);
    }
}

/// <summary>Until when a part is there.</summary>
public class QuestPartPeriodCountFrame : Component
{
    [Scene] Text timeText, labelText, boosterText;
    [Scene] Image frameImage;
    [Scene] Sprite boosterFrame;

    public void Setup(long periodType, string boostWord)
    {
        bool isBooster = periodType == QuestPart.Constants.PeriodTypeBooster;
        boosterText.Object.Active = isBooster;
        labelText.Object.Active = !isBooster;
        if (!isBooster) return;
        boosterText.Value = boostWord;
        frameImage.Sprite = boosterFrame;
        timeText.Color = boosterText.Color;
    }

    // The day that has begun counts as a whole one.
    public void UpdateTime(long seconds) => timeText.Value = seconds / 3600 > 23 ? $"{seconds / 86400 + 1}{StrHelper.ConvertStr("300034")}" : NumberText.Clock(seconds);
}
