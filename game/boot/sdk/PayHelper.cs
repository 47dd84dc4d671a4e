namespace Tarnesk.Sdk;

/// <summary>Whoever sells for real money learns from this how a payment ended: "1" or "0", order, trade number, message.</summary>
public interface IPaymentScreen
{
    bool IsPaying { get; }
    void PayResult(params string[] args);
}

/// <summary>The way of every purchase to the publisher, and back.</summary>
public class PayHelper : Singleton<PayHelper>
{
    public void StartPay(string productId, int fee, int game_money, string tradeNo, string subject, string body, string extInfo, string notifyUrl, string orderSign) =>
        Engine.LsInstance?.Pay(productId, fee, game_money, tradeNo, subject, body, extInfo, notifyUrl, orderSign);

    internal static void OnPaid(bool isPaid, JsonDictionary answer)
    {
        var order = answer.GetValue("out_trade_no", "");
        var screens = World.Current.FindAll<IPaymentScreen>().ToList();
        // Without one the server knows all the same, and the next that opens asks it.
        if ((screens.LastOrDefault(screen => screen.IsPaying) ?? screens.LastOrDefault()) is not { } payer) return;
        if (isPaid) payer.PayResult("1", order, answer.GetValue("vx_trade_no", ""), "");
        else payer.PayResult("0", order, "", answer.GetValue("message", ""));
    }
}
