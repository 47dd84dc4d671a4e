namespace Tarnesk;

/// <summary>
/// Asks whether to pay with magic: what the player has, the price, and what remains. With too little, the player can buy more.
/// <code>
/// public class BedMagicPopUp : MagicPayView
/// {
///     public class Context : ViewContext { public long bedId; public Action onConfirmEvent; }
///     protected override string Message => "すぐに回復しますか？";
///     protected override RpcCommand Estimate => Commands.Pavilion.EstimateMagic(context.bedId);
///     protected override RpcCommand Pay => Commands.Pavilion.CompleteMagic(context.bedId, NeedMagic);
///     protected override void OnPaid(JsonObject body) => Close(context.onConfirmEvent);
/// }
/// </code>
/// </summary>
public abstract class MagicPayView : ViewBase
{
    [Scene] Text messageText, beforeMagicText, needMagicText, afterMagicText;
    [Scene] Button confirmButton, buyButton, closeButton;

    protected int NeedMagic { get; set; }

    protected abstract string Message { get; }

    /// <summary>Asks for the price, in "need_magic". Null when the price is known already.</summary>
    protected virtual RpcCommand Estimate => null;
    protected abstract RpcCommand Pay { get; }
    protected abstract void OnPaid(JsonObject body);
    protected virtual void OnCancelled() => RemoveSelf();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        confirmButton.Clicked += () => Run(PayIfPriceHolds());
        closeButton.Clicked += OnCancelled;
        buyButton.Clicked += () => ViewService.Instance.OpenModalView("MagicView", Show);
        yield return AskPrice();
        Show();
    }

    IEnumerator AskPrice()
    {
        if (Estimate != null) yield return Fetch(Estimate, body => NeedMagic = (int)body["need_magic"]);
    }

    // Prices follow the time that is left. Nobody pays another one than he has seen, unless it has become less.
    IEnumerator PayIfPriceHolds()
    {
        int seen = NeedMagic;
        yield return AskPrice();
        if (NeedMagic > seen) Show();
        else yield return Fetch(Pay, OnPaid);
    }

    void Show()
    {
        int have = UserService.Instance.resource.magic;
        messageText.Value = Message;
        beforeMagicText.Value = $"{have}";
        confirmButton.Usable = needMagicText.ShowCost(NeedMagic, have);
        afterMagicText.Value = $"{Math.Max(0, have - NeedMagic)}";
    }
}
