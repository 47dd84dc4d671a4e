namespace Tarnesk.Sdk;

/// <summary>The screen that sells premium currency learns from this how a payment ended: "1" or "0", order, trade number, message.</summary>
public interface IPaymentScreen { void PayResult(params string[] args); }

/// <summary>The way of every purchase to the publisher, and back.</summary>
public class PayHelper : Singleton<PayHelper>
{
    public void StartPay(string productId, int fee, int game_money, string tradeNo, string subject, string body, string extInfo, string notifyUrl, string orderSign) =>
        Engine.LsInstance?.Pay(productId, fee, game_money, tradeNo, subject, body, extInfo, notifyUrl, orderSign);

    internal static void OnPaid(bool isPaid, JsonDictionary answer)
    {
        var order = answer.GetValue("out_trade_no", "");
        if (ViewService.Instance.GetView<IPaymentScreen>() is { } screen)
        {
            if (isPaid) screen.PayResult("1", order, answer.GetValue("vx_trade_no", ""), "");
            else screen.PayResult("0", order, "", answer.GetValue("message", ""));
        }
        ModalService.Instance.CloseLoading();
    }
}
