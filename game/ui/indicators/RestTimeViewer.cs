namespace Tarnesk;

/// <summary>
/// Counts down to the end of some work: <c>viewer.Setup("残り", "完了", seconds, OnDone)</c>.
/// It follows the end time, so the work also goes on while nobody looks or the machine sleeps.
/// </summary>
public class RestTimeViewer : Component
{
    public delegate void CountEndDelegate();

    [Scene] Text restText;
    [Scene] string endText = "", titleText = "";

    CountEndDelegate delCountEnd;
    DateTime endTime;
    bool isCounting;

    /// <summary>How the seconds left are written.</summary>
    public Func<double, string> Format { get; set; } = seconds => NumberText.Clock(seconds);

    /// <summary>Whole seconds until the end; 0 when nothing is counted.</summary>
    public double RestTime => isCounting ? CountTimer.SecondsUntil(endTime) : 0;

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
        endTime = World.Current.Clock.Now.AddSeconds(restTime);
        isCounting = true;
        // Else as soon as it is seen.
        if (IsShown) Run(Count(), nameof(Count));
    }

    /// <summary>Also changes what is shown at the end: begin each count with Setup.</summary>
    public void SetText(string setStr, bool isClear)
    {
        restText.Value = endText = setStr;
        restText.Color = isClear ? Palette.GoldLight : Color.White;
    }

    public void StopRestTime()
    {
        StopRoutine(nameof(Count));
        isCounting = false;
        restText.Value = "";
    }

    protected override void Shown()
    {
        if (isCounting) Run(Count(), nameof(Count));
    }

    IEnumerator Count()
    {
        while (RestTime is > 0 and var left)
        {
            restText.Value = $"{titleText} {Format(left)}".Trim();
            yield return Wait.Until(() => RestTime < left);
        }
        isCounting = false;
        SetText(endText, true);
        delCountEnd?.Invoke();
    }
}
