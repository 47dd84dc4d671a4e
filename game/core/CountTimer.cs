namespace Tarnesk;

/// <summary>Shows in the text below how many seconds are left.</summary>
public class CountTimer : Component
{
    public Action CountEndAction;

    Text _timeTxt;
    bool _isStart;
    double _remainTime;
    float _secondCount;

    /// <summary>Above a day it only says how many days and hours are left, and never calls back.</summary>
    public void OnStart(double startTime, Action callBack)
    {
        _timeTxt ??= Object.Find("Text")?.Get<Text>();
        Reset();
        CountEndAction = callBack;
        _remainTime = startTime;
        _isStart = startTime <= ConvertTime.OneDay;
        Show(_isStart ? ConvertTime.SecondToHMS((int)startTime) : ConvertTime.SecondToDH((int)startTime));
    }

    public void Reset()
    {
        _isStart = false;
        _remainTime = _secondCount = 0;
        Show("");
    }

    public void EndCount() => CountEndAction?.Invoke();

    protected override void Frame()
    {
        if (!_isStart) return;
        _secondCount += World.Current.Clock.Delta;
        // A hair less than a second counts: thirty frames of a thirtieth must not take thirty-one.
        if (_secondCount < 0.999f) return;
        _secondCount--;
        _remainTime--;
        _isStart = _remainTime > 0.01;
        Show(_isStart ? ConvertTime.SecondToHMS((int)_remainTime) : "00:00:00");
        if (!_isStart) EndCount();
    }

    void Show(string text) => _timeTxt?.Value = text;
}
