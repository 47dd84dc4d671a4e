namespace Tarnesk;

/// <summary>Asks once on each device whether the player accepts the terms of use.</summary>
public class AgreementView : ViewBase
{
    public class Context : ViewContext
    {
        public string Content;
        public Color TextColor = Color.White;
        public Action OnClose;
    }

    [Scene] Text? _content;
    [Scene] Button _confirmBt, _cancleBt, _userTermBt, _confirmCloseBt;
    [Scene] SceneObject _userTermPanle, _confirmPanle, frontCanvas;

    Context _context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        _context = viewLoadEvent.GetContext<Context>();
        _confirmBt.Clicked += OnConfirm;
        _cancleBt.Clicked += OnCancel;
        _userTermBt.Clicked += OnUserTerm;
        _confirmCloseBt.Clicked += OnConfirmClose;
        yield break;
    }

    public void OnConfirm()
    {
        Preferences.Current.Set(LoginService.AgreementKey, "true");
        // It must survive whatever happens next.
        Preferences.Current.Save();
        Close(_context.OnClose);
    }

    public void OnCancel() => (_confirmPanle.Active, _userTermPanle.Active) = (true, false);
    public void OnConfirmClose() => Close(_context.OnClose);

    public void OnUserTerm() => WebViewWindow.Open(WebViewWindow.GetPageUrl("terms"), frontCanvas);
}

/// <summary>Shows which account a player of the browser build is about to enter.</summary>
public class ConfirmRoleView : ViewBase
{
    public class Context : ViewContext
    {
        public string serName = "", roleName = "";
        public Action OnCloseEvent = () => { }, OnBackEvent = () => { };
    }

    [Scene] Button cancelButton, backButton;
    [Scene] Text showSer, textRoleName;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        showSer.Value = StrHelper.ConvertStr("301355") + context.serName;
        textRoleName.Value = context.roleName == "" ? StrHelper.ConvertStr("301356") : context.roleName;
        cancelButton.Clicked += () => Close(context.OnCloseEvent);
        backButton.Clicked += () => Close(context.OnBackEvent);
        yield break;
    }
}

/// <summary>Stands before the title's button that empties the download cache.</summary>
public class CacheConfirmationPopup : ViewBase
{
    public class Context : ViewContext { public Action OnCloseEvent = () => { }; }

    [Scene] Button cancelButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        cancelButton.Clicked += () => Close(context.OnCloseEvent);
        yield break;
    }
}
