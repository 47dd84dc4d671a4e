namespace Tarnesk;

// In a browser the page around the game takes the payment.
public partial class MagicSale
{
    void PayAtPage()
    {
        Mark(true);
        ExternalCaller.Instance.PaymentEvent += OnPayment;
        ExternalCaller.Instance.CallPayment(currentMagic);
    }

    void OnPayment(JsonObject answer)
    {
        ExternalCaller.Instance.PaymentEvent -= OnPayment;
        var payment = answer?.dictionary?.GetValue("payment_id", "") ?? "";
        switch (answer?.dictionary?.GetValue("status", ""))
        {
            case "ok":
                Run(Finish(new(payment, currentMagic)));
                break;
            case "cancel":
                Run(Do(Commands.MagicShop.Cancel(payment), _ => Free()));
                break;
            default:
                Free();
                ErrorService.Instance.ShowError(RpcStatusCode.PAYMENT_ERROR);
                break;
        }
    }
}
