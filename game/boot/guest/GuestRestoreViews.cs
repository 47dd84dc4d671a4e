namespace Tarnesk;

/// <summary>The code with which an account can be restored, to be written down before going on.</summary>
public class GuestRestoreView : GuestPage
{
    [Flags]
    public enum ButtonType { None, Start = 1, Close = 2, All = 0xfffffff }

    public class Context : ViewContext
    {
        public string Nickname = "", RestoreCode = "";
        public ButtonType ButtonType = ButtonType.All;
        public Action OnCancel = () => { }, OnComplete = () => { };
    }

    [Scene] Button startButton;
    [Scene] Toggle agreeToggle;
    [Scene] Text nicknameText, restoreCodeText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Prepare(context.OnCancel);
        Bind(agreeToggle, startButton);
        (nicknameText.Value, restoreCodeText.Value) = (context.Nickname, context.RestoreCode);
        startButton.Object.Active = context.ButtonType.HasFlag(ButtonType.Start);
        closeButton.Object.Active = context.ButtonType.HasFlag(ButtonType.Close);
        startButton.Clicked += () => Close(context.OnComplete);
        yield break;
    }
}

public class GuestRestoreConfirmView : GuestPage
{
    public class Context : ViewContext
    {
        public string RestoreCode = "";
        public Action OnCancel = () => { };
    }

    [Scene] Text restoreCodeText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Prepare(context.OnCancel);
        restoreCodeText.Value = context.RestoreCode;
        yield break;
    }
}

/// <summary>A guest chooses a name.</summary>
public class GuestNameView : GuestPage
{
    public enum ResultCode { Success, Invalid, LimitOver }

    public class Context : ViewContext { public Action OnCancel = () => { }, OnComplete = () => { }; }

    [Scene] Button submitButton;
    [Scene] TextInput codeField;
    [Scene] Text errorMessage;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Prepare(context.OnCancel);
        Bind(codeField, submitButton);
        errorMessage.Object.Active = false;
        submitButton.Clicked += () => Run(Confirm());
        yield break;
    }

    IEnumerator Confirm()
    {
        var name = codeField.Value;
        yield return Fetch(Commands.User.CheckAvailableNickname(name), body =>
        {
            var code = (ResultCode)(int)body["result_code"];
            ErrorMessage(code != ResultCode.Success, code switch { ResultCode.Invalid => "300872", ResultCode.LimitOver => "300873", _ => null });
            if (code == ResultCode.Success)
                ViewService.Instance.AddModalView(new GuestRestoreView.Context { Nickname = name, RestoreCode = GuestService.Instance.RestoreCode, OnComplete = () => Run(Submit()) });
        });
    }

    IEnumerator Submit()
    {
        yield return Fetch(Commands.User.SetGuestName(codeField.Value), body => Close((ResultCode)(int)body["result_code"] == ResultCode.Success ? context.OnComplete : context.OnCancel));
    }

    void ErrorMessage(bool visible, string id)
    {
        errorMessage.Object.Active = visible;
        codeField.Face.Color = visible ? Wrong : Color.White;
        if (id != null) errorMessage.Value = StrHelper.ConvertStr(id);
    }
}
