using System.Text.RegularExpressions;

namespace Tarnesk;

/// <summary>The player takes another name. The server says first whether it is good and what it costs.</summary>
public partial class ChangeNameView : ViewBase
{
    const int MostWidth = 16;

    static class Reply { public const int Good = 0, Changed = 1, TooLittleMagic = -4; }

    static readonly Color Wrong = Color.FromBits(0xffcdcdff);

    public class Context : ViewContext { public Action OnCancel = () => { }, OnComplete = () => { }; }

    [Scene] Button closeButton, submitButton;
    [Scene] TextInput codeField;
    [Scene] Text errorMessage;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.OnCancel);
        submitButton.Clicked += () => Run(Confirm());
        submitButton.Usable = false;
        codeField.Hint?.Value = UserService.Instance.status.commonName;
        codeField.Changed += _ => OnValueChanged();
        ErrorMessage(false);
        yield break;
    }

    // Nothing else is to be done here, so the player can write at once.
    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => World.Current.Keyboard.Focus = codeField;

    void OnValueChanged()
    {
        codeField.Value = StringHelper.GetMaxLenString(FilterEmoji(codeField.Value), MostWidth);
        submitButton.Usable = codeField.Value != "";
        ErrorMessage(false);
    }

    /// <summary>Without the characters that other players may not be able to see.</summary>
    public static string FilterEmoji(string text) => Unseen().Replace(text, "");

    [GeneratedRegex(@"[\p{Cs}\p{Co}\p{Cn}\u2702-\u27B0]")]
    private static partial Regex Unseen();

    IEnumerator Confirm()
    {
        var name = codeField.Value;
        if (name.Any(char.IsWhiteSpace))
        {
            ErrorMessage(true, StrHelper.ConvertStr("301220"));
            yield break;
        }
        JsonObject check = null;
        yield return Fetch(Commands.User.UpdateNickname(name, 0), body => check = body);
        // Whoever refuses a name may say no price. An answer that says neither is no yes: the player would pay without being asked.
        var (code, price) = (check.GetObject("code"), check.GetObject("need_magic"));
        if ((code ?? price) == null || (int)code is not (Reply.Good or Reply.TooLittleMagic)) ErrorMessage(true, (string)check.GetObject("msg") ?? "いまは、名前を変えられません。");
        else if ((int)price < 1) yield return DoAndShow(ChangeNamePopUp.Change(name), body => OnChanged(name, body));
        else ViewService.Instance.AddModalView(new ChangeNamePopUp.Context { name = name, costNeed = (int)price, onConfirmEvent = body => OnChanged(name, body) });
    }

    void OnChanged(string name, JsonObject reply)
    {
        if ((int)reply.GetObject("code") != Reply.Changed)
        {
            ErrorMessage(true, (string)reply.GetObject("msg"));
            return;
        }
        UserService.Instance.status.commonName = name;
        GlobalEvent.DispatchTipsEvent(StrHelper.ConvertStr("301221"));
        Close(context.OnComplete);
    }

    void ErrorMessage(bool visible, string message = null)
    {
        errorMessage.Object.Active = visible;
        codeField.Face.Color = visible ? Wrong : Color.White;
        if (message != null) errorMessage.Value = message;
    }
}

/// <summary>Whether the new name is worth its price.</summary>
public class ChangeNamePopUp : MagicPayView<ChangeNamePopUp.Context>
{
    public class Context : MagicPayContext
    {
        public string name;
        public int costNeed;
        /// <summary>With the server's answer to the change.</summary>
        public Action<JsonObject> onConfirmEvent;
    }

    public static RpcCommand Change(string name) => Commands.User.UpdateNickname(name, 1);

    // It may look like markup.
    protected override string Message => StrHelper.ConvertFormatStr("309201", StrHelper.AsWritten(context.name));
    protected override RpcCommand Pay => Change(context.name);
    protected override void OnPaid(JsonObject body) => Close(() => context.onConfirmEvent?.Invoke(body));
    protected override void Opened() => NeedMagic = context.costNeed;
}
