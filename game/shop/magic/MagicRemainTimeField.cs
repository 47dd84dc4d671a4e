namespace Tarnesk;

/// <summary>How long this week's prizes are still to be had; then the next week's begin. Without a time it is hidden.</summary>
public class MagicRemainTimeField : Component
{
    const int Day = 86400;

    [Scene] RestTimeViewer timer;
    [Scene] Button detaileButton;

    public event Action DetailEvent;

    protected override void Created()
    {
        timer.Format = seconds => seconds > Day ? $"あと{Math.Ceiling(seconds / Day)}日" : $"あと {NumberText.Clock(seconds)}";
        detaileButton.Clicked += () => DetailEvent?.Invoke();
    }

    public void Setup(long remainTime, long nextRemainTime)
    {
        long seconds = remainTime == 0 ? nextRemainTime : remainTime;
        Object.Active = seconds > 0;
        if (seconds > 0) timer.Setup("", "", seconds, () => Setup(nextRemainTime, nextRemainTime));
    }
}
