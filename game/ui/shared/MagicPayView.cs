namespace Tarnesk;

/// <summary>
/// Asks whether to pay with magic: what it is for, the price, what the player has and what remains. With too little, the player can buy more.
/// <code>
/// public class BedMagicPopUp : MagicPayView&lt;BedMagicPopUp.Context&gt;
/// {
///     public class Context : MagicPayContext { public long bedId; public Costs costs; public Action onConfirmEvent; }
///     protected override string Message => "足りない資源を魔石で補いますか？";
///     protected override Costs Missing => context.costs;
///     protected override RpcCommand Estimate => Commands.Facility.EstimateMagic(context.costs.ForServer());
///     protected override RpcCommand Pay => Commands.Pavilion.CompleteMagic(context.bedId, context.costs.ForServer(), NeedMagic);
///     protected override void OnPaid(JsonObject body) => Close(context.onConfirmEvent);
/// }
/// </code>
/// </summary>
public abstract class MagicPayView : ViewBase
{
    [Scene] Text titleText, messageText, needMagicText, priceRoseText;
    [Scene] BalanceLine balance;
    [Scene] CostsPanel missingPanel;
    [Scene] BeforeAfter change;
    [Scene] Button confirmButton, buyButton, closeButton;

    bool isPaying;

    /// <summary>Negative until the price is known. Nothing is paid without one.</summary>
    protected int NeedMagic { get; set; } = -1;

    protected virtual string Title => null;
    protected abstract string Message { get; }

    /// <summary>The costs whose missing resources the magic stands for.</summary>
    protected virtual Costs Missing => null;

    /// <summary>What grows by the purchase: ("ベッド", "1", "2").</summary>
    protected virtual (string Name, string Before, string After)? Growth => null;

    /// <summary>Asks for the price, in "need_magic". Null when the price is known already.</summary>
    protected virtual RpcCommand Estimate => null;
    protected abstract RpcCommand Pay { get; }

    /// <summary>The text of the error, or what else then, when the server answers with a plain "false". Without both that is like any other answer without a record.</summary>
    protected virtual string Failure => null;
    protected virtual Action Refused => null;

    /// <summary>When no answer has come; null where that ends on the error screen.</summary>
    protected virtual Action Lost => null;

    /// <summary>Whether the way to the shop stands beside the question.</summary>
    protected virtual bool OffersMagic => true;
    protected abstract void OnPaid(JsonObject body);
    protected virtual void OnCancelled() => RemoveSelf();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        confirmButton.Clicked += () => Run(PayIfPriceHolds());
        closeButton.Clicked += OnCancelled;
        if (!OffersMagic) confirmButton.StandAlone(buyButton);
        buyButton.Clicked += () => ViewService.Instance.AddModalView("MagicView");
        yield return AskPrice();
        Show();
    }

    IEnumerator AskPrice()
    {
        if (Estimate != null) yield return Fetch(Estimate, body => NeedMagic = (int)(body.dictionary?.GetValue("need_magic", -1) ?? -1));
    }

    // Prices follow the time that is left. Nobody pays another one than he has seen, unless it has become less.
    IEnumerator PayIfPriceHolds()
    {
        if (isPaying) yield break;
        isPaying = true;
        int seen = NeedMagic;
        yield return AskPrice();
        if (NeedMagic < 0 || NeedMagic > seen)
        {
            Show();
            priceRoseText.Object.Active = NeedMagic > seen;
        }
        else if (Lost != null) yield return Fetch(Pay, Finish, refused: () => { Overtaken(); Lost(); }, lost: Lost);
        // Whoever has done it in another window is led home: where the question came from still shows how things stood before.
        else yield return DoAndShow(Pay, Finish, Failure, Refused);
        isPaying = false;
    }

    // The server may have charged another amount all the same, and says so.
    void Finish(JsonObject body)
    {
        int estimated = (int)(body.dictionary?.GetValue("estimate_magic", 0) ?? 0), charged = (int)(body.dictionary?.GetValue("consume_magic", 0) ?? 0);
        if (estimated == charged) OnPaid(body);
        else ViewService.Instance.AddModalView(new ChangeNeedMagicWarningPopUp.Context
        {
            beforeText = estimated, afterText = charged, message = body.dictionary.GetValue("message", ""), onClickConfirmEvent = () => OnPaid(body),
        });
    }

    void Show()
    {
        if (Title != null) titleText.Value = Title;
        messageText.Value = Message;
        missingPanel.Object.Active = Missing != null;
        if (Missing != null) missingPanel.ShowMissing(Missing);
        change.Object.Active = Growth != null;
        if (Growth is { } grown) change.Show(grown.Name, grown.Before, grown.After);
        priceRoseText.Object.Active = false;
        needMagicText.Value = NeedMagic < 0 ? "―" : $"{NeedMagic}";
        ShowBalance();
    }

    void ShowBalance() => confirmButton.Usable = balance.Pay(UserService.Instance.resource.magic, Math.Max(0, NeedMagic)) && NeedMagic >= 0;

    public override IEnumerator OnViewInFront()
    {
        ShowBalance();
        yield break;
    }
}

/// <summary>What a question is opened with. Who says no goes back to where the question came from.</summary>
public abstract class MagicPayContext : ViewContext { public Action onCloseEvent; }

public abstract class MagicPayView<TContext> : MagicPayView where TContext : MagicPayContext, new()
{
    protected TContext context { get; private set; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<TContext>();
        Opened();
        return base.OnViewDidLoad(viewLoadEvent);
    }

    /// <summary>Before the price is asked for. Here it is set when it is known.</summary>
    protected virtual void Opened() { }

    protected override void OnCancelled() => Close(context.onCloseEvent);
}
