namespace Tarnesk;

/// <summary>A message to confirm, or to confirm or cancel: <c>AddModalView(new DialogView.Context { Content = text, OnConfirm = buy })</c>.</summary>
public class DialogView : ViewBase
{
    const int OneButton = 1;

    public class Context : ViewContext
    {
        /// <summary>1 for one button, else confirm and cancel.</summary>
        public int Type;
        public string Content = "";
        public Color TextColor = Color.White;
        public Action OnConfirm, OnClose;
    }

    [Scene] Text _content;
    [Scene] Button _confirmBt, _cancleBt;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (!string.IsNullOrEmpty(context.Content)) (_content.Value, _content.Color) = (context.Content, context.TextColor);
        if (context.Type == OneButton)
        {
            _cancleBt.Object.Active = false;
            _confirmBt.Object.Position = (_confirmBt.Object.Position + _cancleBt.Object.Position) / 2;
        }
        _confirmBt.Clicked += () => Close(context.OnConfirm);
        _cancleBt.Clicked += () => Close(context.OnClose);
        yield break;
    }

    void Close(Action callback)
    {
        callback?.Invoke();
        RemoveSelf();
    }
}
