using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Points of an event that the quest has brought.</summary>
public class QuestResultEventPoint : Component, IPointerEnter, IPointerExit
{
    [Scene] Text wordText, quentityText, textWide, textSmall;

    /// <summary>For several lines, and for one.</summary>
    [Scene] SceneObject tooltipWide, tooltipSmall;

    SceneObject tooltip;

    public void Setup(QuestFinish.EventPoint eventPoint)
    {
        tooltipWide.Active = tooltipSmall.Active = false;
        wordText.Value = eventPoint.word;
        (quentityText.Value, quentityText.Color) = ($"{eventPoint.quantity}", eventPoint.colorCode);
        bool isWide = CheckIncludeLine(eventPoint.toolTip);
        (isWide ? textWide : textSmall).Value = eventPoint.toolTip;
        tooltip = eventPoint.toolTip == "" ? null : isWide ? tooltipWide : tooltipSmall;
    }

    public static bool CheckIncludeLine(string text) => text.Contains('\n');

    public void PointerEnter(PointerEvent e) => tooltip?.Active = true;
    public void PointerExit(PointerEvent e) => tooltip?.Active = false;
}

/// <summary>A row of marks, of which the new ones light up one after the other.</summary>
public abstract class ResultPointRow : Component, IPointerEnter, IPointerExit
{
    const float LightSeconds = 0.2f;

    [Scene] SceneObject[] animes;
    [Scene] Text toolTipText;
    [Scene] SceneObject toolTip;

    long max, had, totalPoint;

    protected abstract int MarkCount { get; }
    protected abstract string PointsFormat { get; }
    protected abstract string CanOpen { get; }
    protected abstract void Gain(int mark);

    protected void Setup(long max, long had, long get)
    {
        (this.max, this.had, totalPoint) = (max, had, had + get);
        GainAll(had);
        toolTipText.Value = totalPoint < max ? string.Format(CultureInfo.InvariantCulture, PointsFormat, totalPoint, max) : CanOpen;
        toolTip.Active = false;
        foreach (var anime in animes) anime.Active = false;
    }

    public IEnumerator StarAnime()
    {
        for (long i = had; i < Math.Min(totalPoint, Math.Min(MarkCount, animes.Length)); i++)
        {
            animes[i].Active = true;
            if (i < max) Gain((int)i);
            yield return Wait.Seconds(LightSeconds);
        }
    }

    public void SkipAnimation()
    {
        foreach (var anime in animes) anime.Active = false;
        GainAll(totalPoint);
    }

    void GainAll(long points)
    {
        for (int i = 0; i < Math.Min(points, Math.Min(max, MarkCount)); i++) Gain(i);
    }

    public void PointerEnter(PointerEvent e) => toolTip.Active = true;
    public void PointerExit(PointerEvent e) => toolTip.Active = false;
}

/// <summary>Points that open a subjugation for a while.</summary>
public class QuestResultEvent17113001Point : ResultPointRow
{
    [Scene] Image[] icons;
    [Scene] Sprite GetPointSprite;

    protected override int MarkCount => icons.Length;
    protected override string PointsFormat => "時限討伐開放まで   {0} / {1}個";
    protected override string CanOpen => "時限討伐を開放可能！";
    protected override void Gain(int mark) => icons[mark].Sprite = GetPointSprite;

    public void Setup(QuestFinish.QuestPoint point) => Setup(point.maxQuestPoint, point.hadQuestPoint, point.getQuestPoint);
}

/// <summary>Points for a booster.</summary>
public class QuestResultEvent18032201Point : ResultPointRow
{
    [Scene] SceneObject[] icons;

    protected override int MarkCount => icons.Length;
    protected override string PointsFormat => StrHelper.ConvertStr("301286");
    protected override string CanOpen => StrHelper.ConvertStr("301285");
    protected override void Gain(int mark) => icons[mark].Active = true;

    public void Setup(QuestFinish.BoostPoint point)
    {
        foreach (var icon in icons) icon.Active = false;
        Setup(point.maxBoostPoint, point.hadBoostPoint, point.getBoostPoint);
    }
}

/// <summary>Tells that a quest of an event, or a booster, can be used now.</summary>
public class QuestResultEventCheckOpenView : ViewBase
{
    [Scene] Button pageButton, closeButton;
    [Scene] Text openableTitleText, openableDescriptionText;
    [Scene] SceneObject event17113001Object, event18032201Object;
    [Scene] Image _title;
    [Scene] Sprite _titleSp;

    Context context;

    public class Context : ViewContext
    {
        public QuestFinish.QuestPoint questPoint;
        public QuestFinish.BoostPoint boosterPoint;
        public Action pageClickAction, pageClickBoosterAction, closeClickAction;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        pageButton.Clicked += OnClickPageButton;
        closeButton.Clicked += OnClickCloseButton;
        if (context.questPoint is { } quest)
        {
            (openableTitleText.Value, openableDescriptionText.Value) = (quest.openableTitle, quest.openableDescription);
            event17113001Object.Active = quest.eventId == QuestFinish.QuestPoint.Constants.EventId17113001;
        }
        else if (context.boosterPoint is { } booster)
        {
            (openableTitleText.Value, openableDescriptionText.Value) = (booster.usableTitle, booster.description);
            event18032201Object.Active = true;
            _title.Sprite = _titleSp;
            _title.SetNativeSize();
        }
        yield break;
    }

    public void OnClickPageButton() => Close(context.pageClickAction ?? context.pageClickBoosterAction);
    public void OnClickCloseButton() => Close(context.closeClickAction);
}
