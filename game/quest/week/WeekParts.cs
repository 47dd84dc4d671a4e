using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A weekday part. Some are closed today.</summary>
public class WeekPartButton : QuestGroupButton<QuestPart>
{
    [Scene]
    public class BadgeInfo
    {
        public int partId;
        public Sprite sprite;
    }

    const int FirstDay = 15, LastDay = 21, FirstOldDay = 8, DayQuests = 1;

    /// <summary>Covers a closed part.</summary>
    [Scene] SceneObject endObject;
    [Scene] Text closedText;
    [Scene] WeekPartBadge badge;
    [Scene] BadgeInfo[]? badgeInfos;

    bool isDisable;

    protected override bool IsOpen => !isDisable;

    public void setup(QuestPart info)
    {
        int picture = PictureOf(info);
        badge.Object.Active = false;
        if (badgeInfos?.FirstOrDefault(entry => entry.partId == picture)?.sprite is { } sprite)
        {
            badge.Object.Active = true;
            badge.Setup(sprite);
        }
        setDisable(info.isDisable);
        // Without a word about its days it is just closed today.
        if (info.isDisable) closedText.Value = (info.isOpen ? StrHelper.ConvertStr($"opens_week{info.partId}") : Closed.Why("weekday")) ?? closedText.Value;
        Show(info, ImageHelper.GetWeekPartButtonIconPath(picture));
    }

    /// <summary>The parts of the seven days share one picture.</summary>
    public static int PictureOf(QuestPart info)
    {
        int id = int.Parse(info.partId);
        return id is >= FirstDay and <= LastDay || id is >= FirstOldDay and < FirstDay && info.questType == DayQuests ? FirstDay : id;
    }

    public override void SetBadge()
    {
        if (isDisable) badgeAnimation.Play(-1); else base.SetBadge();
    }

    public void setDisable(bool isDisable)
    {
        this.isDisable = endObject.Active = isDisable;
        button.Usable = !isDisable;
        button.Face.Material = isDisable ? Material.Greyed : null;
    }
}

/// <summary>Draws the eye to a part by swelling now and then.</summary>
public class WeekPartBadge : Component
{
    [Scene] Image image;

    public void Setup(Sprite sprite)
    {
        image.Sprite = sprite;
        image.SetNativeSize();
    }
}

public class WeekPartWindow : QuestGroupWindow<QuestPart, WeekPartButton>
{
    public void setup(List<QuestPart> datas, string partId)
    {
        if (datas != null) Fill(datas, (button, part) => button.setup(part), part => part.partId == partId);
    }
}
