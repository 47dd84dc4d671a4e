using static Tarnesk.GuestService;

namespace Tarnesk;

/// <summary>A screen of the guest accounts. Most have a button for the page that explains them.</summary>
public abstract class GuestPage : ViewBase
{
    protected static readonly Color Wrong = Color.FromBits(0xffcdcdff);

    [Scene] protected Button closeButton;
    [Scene] Button? notesButton;

    protected void Prepare(Action onClose)
    {
        closeButton.Clicked += () => Close(onClose);
        notesButton?.Clicked += () => new SceneObject(nameof(NewsView), Object).Add<NewsView>().SetCategory(NewsView.Category.Link);
    }

    /// <summary>The button is usable while the player agrees.</summary>
    protected static void Bind(Toggle agreeToggle, Button startButton)
    {
        startButton.Usable = agreeToggle.On;
        agreeToggle.Changed += isOn => startButton.Usable = isOn;
    }

    /// <summary>The button is usable while something is written; a new word takes the red away.</summary>
    protected static void Bind(TextInput field, Button button)
    {
        button.Usable = false;
        field.Changed += text =>
        {
            button.Usable = text != "";
            field.Face.Color = Color.White;
        };
    }

    /// <summary>The mark of the game turns while the step is under way.</summary>
    protected Routine Waiting(IEnumerator step) => ModalService.Instance.Loading(this, step);
}

/// <summary>All ways to carry an account to another device.</summary>
public class GuestLinkageView : GuestPage
{
    public class Context : ViewContext;

    [Scene] Button modelChangeInputButton, modelChangeIssueButton, pcLinkageButton, spLinkageButton, restoreConfirmButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        Prepare(null);
        modelChangeInputButton.Clicked += () => OnLinkageInput(GuestLinkageInputView.InputType.ModelChange);
        pcLinkageButton.Clicked += () => OnLinkageInput(GuestLinkageInputView.InputType.PcLink);
        modelChangeIssueButton.Clicked += () => OnLinkageIssue(GuestLinkageIssueView.IssueType.ModelChange);
        spLinkageButton.Clicked += () => OnLinkageIssue(GuestLinkageIssueView.IssueType.SpLink);
        restoreConfirmButton.Clicked += OnRestoreConfirm;
        yield break;
    }

    public void OnLinkageInput(GuestLinkageInputView.InputType inputType) => OpenInstead(new GuestLinkageInputView.Context { InputType = inputType, OnClose = OnPopupClose });
    public void OnLinkageIssue(GuestLinkageIssueView.IssueType issueType) => OpenInstead(new GuestLinkageIssueView.Context { IssueType = issueType, OnClose = OnPopupClose });
    void OnRestoreConfirm() => ViewService.Instance.AddModalView(new GuestRestoreConfirmView.Context { RestoreCode = GuestService.Instance.RestoreCode });

    void OpenInstead(ViewContext context)
    {
        ViewService.Instance.AddModalView(context);
        Object.Active = false;
    }

    void OnPopupClose() => Object.Active = true;
}

/// <summary>Shows a code for the other device.</summary>
public class GuestLinkageIssueView : GuestPage
{
    public enum IssueType { ModelChange, SpLink }

    public class Context : ViewContext
    {
        public Action OnClose = () => { };
        public IssueType IssueType;
    }

    [Scene] Text codeText, limitText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        Prepare(viewLoadEvent.GetContext<Context>().OnClose);
        limitText.Object.Active = false;
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => Run(Issue());

    IEnumerator Issue()
    {
        ResponseIssue reply = null;
        yield return Waiting(GuestService.Instance.Issue(answer => reply = answer));
        if (reply == null)
        {
            ErrorService.Instance.ShowError(ErrorCode.Default);
            yield break;
        }
        codeText.Value = reply.LinkageCode;
        limitText.Value = string.Format(limitText.Value, reply.ExpireAt);
        limitText.Object.Active = true;
    }
}

/// <summary>Takes the code of another device.</summary>
public class GuestLinkageInputView : GuestPage
{
    public enum InputType { ModelChange, PcLink }

    public class Context : ViewContext
    {
        public Action OnClose = () => { };
        public InputType InputType;
    }

    static readonly string[] errorMessages = ["300865", "300865", "300867", "300868", "300869", "300870", "300871"];

    [Scene] Button confirmButton;
    [Scene] TextInput codeField;
    [Scene] Text errorMessage;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        Prepare(viewLoadEvent.GetContext<Context>().OnClose);
        Bind(codeField, confirmButton);
        errorMessage.Object.Active = false;
        confirmButton.Clicked += () => Waiting(GuestService.Instance.Confirm(codeField.Value, OnConfirmResult));
        yield break;
    }

    void OnConfirmResult(ResponseConfirm reply)
    {
        ErrorLinkage(reply is not { Success: true }, reply is { Success: false } ? reply.ErrorCode : LinkageError.Exception);
        if (reply is { Success: true })
            ViewService.Instance.AddModalView(new GuestLinkageConfirmView.Context { Nickname = reply.Nickname, LinkageCode = codeField.Value, OnError = OnLinkageError });
    }

    void OnLinkageError(LinkageError code) => ErrorLinkage(true, code);

    void ErrorLinkage(bool error, LinkageError code)
    {
        errorMessage.Value = errorMessages.ElementAtOrDefault((int)code) is { } id ? StrHelper.ConvertStr(id) : "";
        errorMessage.Object.Active = error;
        codeField.Face.Color = error ? Wrong : Color.White;
    }
}

/// <summary>Shows whose account the code belongs to, and takes it over.</summary>
public class GuestLinkageConfirmView : GuestPage
{
    public class Context : ViewContext
    {
        public string Nickname = "", LinkageCode = "";
        public Action OnCancel = () => { }, OnComplete = () => { };
        public Action<LinkageError> OnError = _ => { };
    }

    [Scene] Button startButton;
    [Scene] Toggle agreeToggle;
    [Scene] Text nameText;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Prepare(context.OnCancel);
        Bind(agreeToggle, startButton);
        nameText.Value = context.Nickname;
        startButton.Clicked += () => Run(Linkage());
        yield break;
    }

    IEnumerator Linkage()
    {
        ResponseLinkage reply = null;
        yield return Waiting(GuestService.Instance.Linkage(context.LinkageCode, answer => reply = answer));
        if (reply is not { Success: true })
            Close(() => context.OnError(reply?.ErrorCode ?? LinkageError.Exception));
        else
            ViewService.Instance.AddModalView(new GuestRestoreView.Context
            {
                Nickname = reply.Nickname, RestoreCode = GuestService.Instance.RestoreCode, ButtonType = GuestRestoreView.ButtonType.Start, OnComplete = OnComplete,
            });
    }

    void OnComplete()
    {
        UserService.Instance.Logout();
        ViewService.Instance.ChangeView(new LoadingView.Context());
    }
}
