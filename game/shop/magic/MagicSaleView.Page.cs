namespace Tarnesk;

// In a browser the page around the game takes the payment.
public partial class MagicSaleView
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
                Run(Fetch(Commands.MagicShop.Finish(payment), body =>
                {
                    magicPrize = body.dictionary == null ? null : new(body.dictionary);
                    Finish(currentMagic);
                }));
                break;
            case "cancel":
                Run(Fetch(Commands.MagicShop.Cancel(payment), _ => Free()));
                break;
            default:
                Free();
                ErrorService.Instance.ShowError(RpcStatusCode.PAYMENT_ERROR);
                break;
        }
    }
}
