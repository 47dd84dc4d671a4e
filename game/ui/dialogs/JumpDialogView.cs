namespace Tarnesk;

/// <summary>A message to confirm or cancel, or with a single button in the middle that only closes it.</summary>
public class JumpDialogView : ViewBase
{
    const int OneButton = 1;

    public class Context : ViewContext
    {
        public int Type, JumpType;
        public string Content = "";
        public Action OnConfirm, OnClose;
    }

    [Scene] Text _content;
    [Scene] Button _confirmBt, _cancleBt, _midBt;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (!string.IsNullOrEmpty(context.Content)) _content.Value = context.Content;
        _midBt.Object.Active = context.Type == OneButton;
        _confirmBt.Object.Active = _cancleBt.Object.Active = context.Type != OneButton;
        _confirmBt.Clicked += () => Close(context.OnConfirm);
        _cancleBt.Clicked += () => Close(context.OnClose);
        _midBt.Clicked += () => Close(context.OnClose);
        yield break;
    }
}

/// <summary>A message with a button that closes it.</summary>
public class MessageBoxView : ViewBase
{
    public class Context : ViewContext
    {
        public string message;
        public Action callback;
    }

    [Scene] Text messageText;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        messageText.Value = context.message;
        closeButton.Clicked += () => Close(context.callback);
        yield break;
    }
}
