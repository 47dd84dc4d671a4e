namespace Tarnesk;

/// <summary>Says that a request was refused, and leaves it to the screen below what its two buttons do.</summary>
public class RequestErrorPopUp : ViewBase
{
    public class Context : ViewContext
    {
        public string errorMessage = "";
        public Action onCloseEvent, onConfirmEvent;
    }

    [Scene] Text errorText;
    [Scene] Button closeButton, confirmButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        errorText.Value = context.errorMessage;
        closeButton.Clicked += () => Close(context.onCloseEvent);
        confirmButton.Clicked += () => Close(context.onConfirmEvent);
        yield break;
    }
}
