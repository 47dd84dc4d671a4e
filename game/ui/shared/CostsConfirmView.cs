namespace Tarnesk;

/// <summary>
/// Asks before something is done that costs resources, and shows them. What is missing is paid with magic in another pop-up: <see cref="MagicPayView"/>.
/// <code>
/// public class BedConfirmationPopUp : CostsConfirmView
/// {
///     public class Context : ViewContext { public Costs costs; public Action onConfirmEvent; }
///     protected override void Setup(ViewLoadEvent e) => Setup("療養", "療養を始めますか？", e.GetContext&lt;Context&gt;().costs, () => Close(e.GetContext&lt;Context&gt;().onConfirmEvent));
/// }
/// </code>
/// </summary>
public abstract class CostsConfirmView : ViewBase
{
    [Scene] Text titleText, messageText;
    [Scene] CostsPanel costsPanel;
    [Scene] Button confirmButton, closeButton;

    public sealed override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        Setup(viewLoadEvent);
        yield break;
    }

    protected abstract void Setup(ViewLoadEvent viewLoadEvent);

    protected void Setup(string title, string message, Costs costs, Action confirm, Action? cancel = null)
    {
        (titleText.Value, messageText.Value) = (title, message);
        confirmButton.Usable = costsPanel.Show(costs);
        confirmButton.Clicked += confirm;
        closeButton.Clicked += cancel ?? RemoveSelf;
    }
}
