namespace Tarnesk;

/// <summary>Counts down to the end of some work, once a second: <c>viewer.Setup("残り", "完了", seconds, OnDone)</c>.</summary>
public class RestTimeViewer : Component
{
    public delegate void CountEndDelegate();

    [Scene] Text restText;
    [Scene] string endText = "", titleText = "";

    CountEndDelegate delCountEnd;
    DateTime startTime, endTime;
    double restTime;

    /// <summary>How the seconds left are written.</summary>
    public Func<double, string> Format { get; set; } = seconds => NumberText.Clock(seconds);

    public void Setup(string endStr, double restTime, CountEndDelegate delCountEnd = null) => Setup(titleText, endStr, restTime, delCountEnd);

    public void Setup(string titleStr, string endStr, double restTime, CountEndDelegate delCountEnd = null)
    {
        StopRestTime();
        (titleText, endText, this.delCountEnd) = (titleStr, endStr, delCountEnd);
        restText.Color = Color.White;
        if (restTime > 0) UpdateRestTime(restTime); else restText.Value = endText;
    }

    public void UpdateRestTime(double restTime)
    {
        if (restTime <= 0) return;
        this.restTime = restTime;
        startTime = World.Current.Clock.Now;
        endTime = startTime.AddSeconds(restTime);
        Run(Count(), nameof(Count));
    }

    public void SetText(string setStr, bool isClear)
    {
        restText.Value = endText = setStr;
        restText.Color = isClear ? Palette.GoldLight : Color.White;
    }

    public void StopRestTime()
    {
        StopRoutine(nameof(Count));
        restTime = 0;
        restText.Value = "";
    }

    // The work goes on while nobody looks.
    protected override void Shown()
    {
        if (restTime < 1) return;
        restTime = (endTime - World.Current.Clock.Now).TotalSeconds;
        Run(Count(), nameof(Count));
    }

    IEnumerator Count()
    {
        while (restTime >= 1)
        {
            restText.Value = $"{titleText} {Format(restTime)}".Trim();
            yield return Wait.RealSeconds(1);
            // A full second less each time; only the last two follow the clock.
            var remaining = (endTime - World.Current.Clock.Now).TotalSeconds;
            if (Math.Abs(remaining) < 2) restTime = remaining;
            else endTime = World.Current.Clock.Now.AddSeconds(--restTime);
        }
        SetText(endText, true);
        delCountEnd?.Invoke();
    }
}
