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
    [Scene] BeforeAfter change;
    [Scene] CostsPanel costsPanel;
    [Scene] Button confirmButton, closeButton, buyButton;

    Costs costs;
    Action payMissing;

    public sealed override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        Setup(viewLoadEvent);
        yield break;
    }

    protected abstract void Setup(ViewLoadEvent viewLoadEvent);

    /// <param name="payMissing">Takes the place of the confirmation when nothing but resources is missing: it asks for magic, and calls <see cref="Refresh"/> when the player says no.</param>
    protected void Setup(string title, string message, Costs costs, Action confirm, Action? cancel = null, Action? payMissing = null)
    {
        (titleText.Value, messageText.Value) = (title, message);
        (this.costs, this.payMissing) = (costs, payMissing);
        confirmButton.Clicked += () => (costs.HasResources ? confirm : payMissing)();
        closeButton.Clicked += cancel ?? RemoveSelf;
        buyButton.Clicked += () => ViewService.Instance.AddModalView("MagicView");
        Refresh();
    }

    public override IEnumerator OnViewInFront()
    {
        if (costs != null) Refresh();
        yield break;
    }

    /// <summary>Between the words and the costs: what grows by it.</summary>
    protected void ShowChange(string? name, string before, string after) => change.Show(name, before, after);

    /// <summary>The player may have more by now.</summary>
    protected void Refresh()
    {
        bool isEnough = costsPanel.Show(costs);
        confirmButton.Rest(unless: isEnough || payMissing != null && costs.HasMoney && costs.HasMaterials, "赤い数のものが足りません");
    }
}
