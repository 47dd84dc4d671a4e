namespace Tarnesk;

// Says how large the voices of the stories are, and asks whether to download them.
public class DownVoiceConfirm : ViewBase
{
    public class Context : ViewContext
    {
        public int DownPart;
        public Action Callback, CloseCallback;
    }

    [Scene] Text _tipLabel, _sizeLabel, _warning, _dataLabel;
    [Scene] Button _confirmBt, _cancelBt;

    Context _context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        _context = viewLoadEvent.GetContext<Context>();
        yield return ScenarioVoiceService.Instance.LoadConfig();
        _confirmBt.Clicked += OnClickDown;
        _cancelBt.Clicked += OnClickCancel;
        HandleStorage();
    }

    void HandleStorage()
    {
        var voices = ScenarioVoiceService.Instance;
        float total = voices.GetAllPartSize(), downloaded = voices.GetDownloadedSize(), free = UserFolder.FreeBytes >> 20;
        string totalText = Size(total);
        bool hasRoom = free > total;
        if (hasRoom && !voices.IsNew) downloaded = total;
        _tipLabel.Value = !hasRoom ? StrHelper.ConvertFormatStr("300651", totalText, Size(free) + "MB") : StrHelper.ConvertFormatStr(voices.IsNew ? "300650" : "300652", totalText);
        _sizeLabel.Value = $"{Size(downloaded)}MB/{totalText}MB";
        _warning.Object.Active = _confirmBt.Usable = hasRoom;
        _dataLabel.Value = StrHelper.ConvertStr("300653");
        _dataLabel.Object.Active = NetworkService.Instance.CheckNetwork() == 1;
    }

    static string Size(float megabytes) => megabytes.ToString("f2", CultureInfo.InvariantCulture);

    void OnClickDown() => Close(() =>
    {
        _context.Callback?.Invoke();
        ViewService.Instance.AddModalView(new DownVoiceLoader.Context { Part = _context.DownPart });
    });

    void OnClickCancel() => Close(_context.CloseCallback);
}

// Shows how far the download is. Closing it early leaves the rest for another time.
public class DownVoiceLoader : ViewBase
{
    public class Context : ViewContext { public int Part; }

    [Scene] Text _content, _percentText, _loadingText;
    [Scene] Slider _slider;
    [Scene] Button _confirmBt, _cancelBt;

    int _currentPart;
    bool _downIsOk;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        _currentPart = viewLoadEvent.GetContext<Context>().Part;
        _confirmBt.Clicked += OnClose;
        _cancelBt.Clicked += OnClose;
        _confirmBt.Object.Active = false;
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => Run(Download());

    protected override void Shown()
    {
        GlobalEvent.ProgressDownloadEvent += OnProgress;
        GlobalEvent.CompleteDownloadEvent += OnComplete;
    }

    protected override void Hidden()
    {
        GlobalEvent.ProgressDownloadEvent -= OnProgress;
        GlobalEvent.CompleteDownloadEvent -= OnComplete;
    }

    IEnumerator Download()
    {
        yield return ScenarioVoiceService.Instance.DownloadAll();
        if (!_downIsOk) _content.Value = ErrorService.GetErrorMessage(ErrorCode.FailedLoadAssetBundle);
    }

    void OnProgress(float progress, string bundleName)
    {
        _slider.Value = progress;
        _percentText.Value = $"{(int)(progress * 100)}%";
        ScenarioVoiceService.Instance.FinishAdd(bundleName);
    }

    void OnComplete(string bundleName)
    {
        OnProgress(1, bundleName);
        _loadingText.Value = _content.Value = StrHelper.ConvertStr("300654");
        ScenarioVoiceService.Instance.CreateFinishConfig(_currentPart);
        _downIsOk = true;
        (_confirmBt.Object.Active, _cancelBt.Object.Active) = (true, false);
    }

    void OnClose()
    {
        if (_downIsOk) RemoveSelf();
        else ViewService.Instance.AddModalView(new DialogView.Context { Content = StrHelper.ConvertStr("300656"), No = "戻る", OnConfirm = RemoveSelf });
    }
}

// Offers the voices of single parts.
public class DownVoiceChooser : View<DownVoiceChooser>
{
    [Scene] Button _downBt1, _downBt2, _downBt3, _cancelBt;

    protected override void Started()
    {
        foreach (var (part, button) in new[] { _downBt1, _downBt2, _downBt3 }.Index())
            button.Clicked += () => ViewService.Instance.AddModalView(new DownVoiceConfirm.Context { DownPart = part, Callback = RemoveSelf });
        _cancelBt.Clicked += RemoveSelf;
    }
}
