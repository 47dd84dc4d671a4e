namespace Tarnesk;

/// <summary>Counts how long a minor has played, and ends the play when it has been enough for the day.</summary>
public class AntiAddictionManager : SingletonComponent<AntiAddictionManager>
{
    /// <summary>The most a minor may play, and as long they rest then. In seconds, as all times here.</summary>
    public const int _limitTime = 18000;
    const int VerifiedMinor = 2, AskingEvery = 60;

    /// <summary>Hears what the server says of the play time: a kind and the words.</summary>
    public Action<int, string> MsgAction;
    public Action NotifyRest;

    float _countTime;

    public bool StartCount { get; set; }
    public bool ForbidPlay { get; set; }
    public string TimeMessage { get; private set; }
    /// <summary>1 when the account rests.</summary>
    public int Baned { get; set; }
    /// <summary>How long the player has already rested.</summary>
    public int OffLineTime { get; set; }

    /// <summary>After each login, and when a player has proved their age.</summary>
    public void CountIfMinor() => StartCount = UserService.Instance.status?.IsAdult == VerifiedMinor;

    protected override void Frame()
    {
        // Back on the title there is nobody to ask about.
        if (ForbidPlay || !StartCount || !UserService.Instance.isLoggedin) return;
        _countTime += World.Current.Clock.Delta;
        if (_countTime < AskingEvery) return;
        _countTime = 0;
        SendRequest();
    }

    /// <summary>The player has rested long enough. Whether that is true the server says at the next question.</summary>
    public void EndRest() => (Baned, ForbidPlay, OffLineTime) = (0, false, 0);

    public void SendRequest() => RpcService.Instance.CallWithOutWait(Commands.Message.GetAntiAddictionMessage(), OnReceivedData);

    public void OnReceivedData(JsonObject data)
    {
        if (data.dictionary?.GetValue("onlineTimeStamp", 0L) >= _limitTime)
        {
            (Baned, ForbidPlay) = (1, true);
            NotifyRest?.Invoke();
        }
        if (data.GetObject("message") is not { } message) return;
        TimeMessage = (string)message;
        MsgAction?.Invoke(0, TimeMessage);
    }
}

/// <summary>How long a minor still has to rest. Closing it earlier leads back to the title.</summary>
public class AntiAddictionView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>The seconds already rested.</summary>
        public int RemainSeconds;
    }

    [Scene] Text _timeText;
    [Scene] Button _closeButton;

    float _remainSeconds = AntiAddictionManager._limitTime;
    bool _isCounting;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        _remainSeconds -= viewLoadEvent.GetContext<Context>()?.RemainSeconds ?? 0;
        _isCounting = true;
        _closeButton.Clicked += OnClose;
        yield break;
    }

    protected override void Frame()
    {
        if (!_isCounting) return;
        _remainSeconds = Math.Max(0, _remainSeconds - World.Current.Clock.Delta);
        _timeText.Value = ConvertTime.SecondToHMS((int)_remainSeconds);
        if (_remainSeconds > 0) return;
        _isCounting = false;
        // Else every way home would lead to another rest.
        AntiAddictionManager.Instance.EndRest();
        RemoveSelf();
    }

    public void OnClose()
    {
        RemoveSelf();
        if (_isCounting) Engine.Instance.Restart(false);
    }
}
