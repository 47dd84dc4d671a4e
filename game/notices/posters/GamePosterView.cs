using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The notice board: news about what goes on, and about the game itself. Each notice is a page of the web.</summary>
public class GamePosterView : ViewBase
{
    const int Activity = 1, System = 2, LeastButtons = 5, NoTag = 99;

    public class Context : ViewContext
    {
        /// <summary>1 what goes on, 2 the game. The server may choose another one.</summary>
        public int Type = Activity;
        public Action CloseCall;
    }

    [Scene] Button _closeBt, _eventBt, _systemBt, _faqBt;
    [Scene] ScrollPager _scrollPager;
    [Scene] SideButton _sideBtGo;
    [Scene] CheckBoxButton _checkBoxBt;
    [Scene] SceneObject _defaultBanner, _contentTran;
    [Scene] Text _showTitle;

    readonly List<SideButton> _sideBts = [];
    List<GamePosterModel> _actPosterModels = [], _sysPosterModels = [];
    WebViewWindow _webViewWindow;
    int _showingType;

    List<GamePosterModel> Posters => _showingType == Activity ? _actPosterModels : _sysPosterModels;

    // 20180314 is the 14th of March 2018.
    static int Today => World.Current.Clock.Now is var now ? now.Year * 10000 + now.Month * 100 + now.Day : 0;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        _showingType = context.Type;
        yield return Fetch(Commands.Notice.GetNoticeList(), OnGetData);
        _eventBt.Clicked += () => OnInitContent(Activity);
        _systemBt.Clicked += () => OnInitContent(System);
        _faqBt.Clicked += OpenFaq;
        _closeBt.Clicked += () => Close(context.CloseCall);
        _checkBoxBt.Checked = (int)SaveDataService.Instance.GetValue(SaveDataKeys.GamePosterStatus) == Today;
        _checkBoxBt.OnCheckChanged = OnCheckBoxChange;
        _showTitle.Value = StrHelper.ConvertStr("301224") ?? "";
    }

    // Its page belongs to the screen that the player sees.
    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => OnInitContent(_showingType);

    void OnGetData(JsonObject reply)
    {
        if (reply.dictionary is not { } body) return;
        if (body.GetObject("show_tab") is { } tab) _showingType = tab.ToString() == "activity" ? Activity : System;
        List<GamePosterModel> Read(string key) => [.. body.GetObject(key).Objects().Select(poster => new GamePosterModel(poster))];
        (_actPosterModels, _sysPosterModels) = (Read("activity"), Read("system"));
    }

    void OnCheckBoxChange() => SaveDataService.Instance.SetValue(SaveDataKeys.GamePosterStatus, _checkBoxBt.Checked ? Today : 0);

    void OnInitContent(int type)
    {
        _showingType = type;
        (_eventBt.Usable, _systemBt.Usable) = (type != Activity, type != System);
        _sideBts.Clear();
        _scrollPager.AllChildDestroy();
        for (int i = 0; i < Math.Max(LeastButtons, Posters.Count); i++)
        {
            var button = _scrollPager.New(_sideBtGo);
            _sideBts.Add(button);
            if (i >= Posters.Count) { button.SetShow(NoTag, ""); continue; }
            button.SetShow(Posters[i].CategoryId, Posters[i].LabelTitle);
            // The first one is read at once.
            button.SetupNotice(i > 0 && Posters[i].Checked == 0);
            button.ClickIndx = i;
            button.ClickAction += OnShowContent;
        }
        _defaultBanner.Active = Posters.Count == 0;
        if (Posters.Count > 0) OnShowContent(0); else _webViewWindow?.Object.Active = false;
    }

    void OnShowContent(int indx)
    {
        foreach (var (i, button) in _sideBts.Index()) button.ChooseState = i == indx;
        var poster = Posters[indx];
        if (poster.Checked == 0)
        {
            poster.Checked = 1;
            _sideBts[indx].SetupNotice(false);
            RpcService.Instance.CallWithOutWait(Commands.Notice.NoticeChecked(poster.ContentId));
        }
        ShowWebView(poster);
    }

    void ShowWebView(GamePosterModel poster)
    {
        // A page that could not be shown has taken its window along.
        if (_webViewWindow?.Object.Exists() != true) _webViewWindow = WebViewWindow.Create(_contentTran);
        _webViewWindow.Object.Active = poster.HtmlUrl != "" || poster.Content != "";
        if (!_webViewWindow.Object.Active) return;
        _webViewWindow.Object.Size = _contentTran.Size;
        _webViewWindow.SetupWebViewObject(poster.HtmlUrl != "" ? poster.HtmlUrl : PosterPage.Create(poster), 0, 0, 0, 0);
    }

    void OpenFaq() => Close(() => ViewService.Instance.GetView<HomeView>()?.OpenFaq());
}

/// <summary>One notice at the side of the board.</summary>
public class SideButton : Component
{
    const int LongName = 13;

    static readonly string[] Id2Pic = ["new", "select", "time", "long", "down", "ji", "gacha", "summon"];

    [Scene] TagPics _tagPics;
    [Scene] Text _btName;
    [Scene] SceneObject _highLight, _notice;
    [Scene] Button _button;

    public int ClickIndx { get; set; }
    public event Action<int> ClickAction;

    /// <summary>The chosen one shines and takes no tap.</summary>
    public bool ChooseState
    {
        get => !_button.Usable;
        set => (_button.Usable, _highLight.Active) = (!value, value);
    }

    public void SetupNotice(bool isShow) => _notice.Active = isShow;

    public void SetShow(int type, string name)
    {
        _tagPics.ChangeTexture(Id2Pic.ElementAtOrDefault(type));
        _btName.Value = name;
        _btName.Align = name.Length < LongName ? Align.Center : Align.Left;
    }

    protected override void Created() => _button.Clicked += () => ClickAction?.Invoke(ClickIndx);
}
