namespace Tarnesk;

/// <summary>Shows in the text below how many seconds are left. It follows the end time, also while nobody looks.</summary>
public class CountTimer : Component
{
    public Action CountEndAction;

    Text _timeTxt;
    bool _isStart;
    DateTime _endTime;
    double _shown;

    /// <summary>Whole seconds from now on; the last one counts until it is over.</summary>
    public static double SecondsUntil(DateTime endTime) => Math.Max(0, Math.Ceiling((endTime - World.Current.Clock.Now).TotalSeconds - 0.001));

    /// <summary>Above a day it only says how many days and hours are left, and never calls back.</summary>
    public void OnStart(double startTime, Action callBack)
    {
        _timeTxt ??= Object.Find("Text")?.Get<Text>();
        Reset();
        CountEndAction = callBack;
        _endTime = World.Current.Clock.Now.AddSeconds(startTime);
        _isStart = startTime is > 0 and <= ConvertTime.OneDay;
        Show(startTime <= ConvertTime.OneDay ? ConvertTime.SecondToHMS((int)startTime) : ConvertTime.SecondToDH((int)startTime));
    }

    public void Reset()
    {
        _isStart = false;
        _shown = 0;
        Show("");
    }

    public void EndCount() => CountEndAction?.Invoke();

    protected override void Frame()
    {
        if (!_isStart || SecondsUntil(_endTime) is var left && left == _shown) return;
        _shown = left;
        _isStart = left > 0;
        Show(ConvertTime.SecondToHMS((int)left));
        if (!_isStart) EndCount();
    }

    void Show(string text) => _timeTxt?.Value = text;
}
