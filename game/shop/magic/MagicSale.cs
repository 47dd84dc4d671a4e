using Tarnesk.Models;
using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>
/// Sells for real money, one purchase at a time: order, payment at the publisher's, the server's word on it, thanks.
/// Every end frees the sale again and says how it ended.
/// <code>
/// sale = Object.Add&lt;MagicSale&gt;();
/// (sale.Refresh, sale.Completed) = (FetchProducts, prizes => …);
/// sale.Buy(product);
/// </code>
/// </summary>
public partial class MagicSale : Component, IPaymentScreen, IViewDidAddHandler, IViewWillRemoveHandler
{
    public static class Constants
    {
        public const int AgeTypeNone = 0, AgeTypeBelow = 1, AgeTypeAbove = 2;
        /// <summary>Kinds of products that are no magic alone. A bag is opened where it was bought.</summary>
        public const int TypeSet = 4, TypeBag = 5;
    }

    const int OneButton = 1, Cancelled = 2, Paid = 4;
    const float PatienceSeconds = 10;
    // The publisher hands its own on in place of it.
    const string ExtraInformation = "liij-7477-15-99";

    static readonly HashSet<string> unawaited = [];

    Magic currentMagic;
    bool isBuying, isAsking, isMarked;
    string waitingOrder;
    float pause = 1;
    int mostLooks = 10;

    /// <summary>As the server told it with what is sold. Whoever has told it himself isn't asked again when the server doesn't remember.</summary>
    public int ageType { get; set => field = value == Constants.AgeTypeNone ? field : value; }

    /// <summary>Fetches anew what is sold, after a purchase that came to nothing.</summary>
    public Func<IEnumerator> Refresh { get; set; }

    /// <summary>The thanks are over; this is what the purchase has brought on top.</summary>
    public Action<MagicWeekPrize> Completed { get; set; }

    /// <summary>Shows what was in a bag that is paid.</summary>
    public Func<OpenOrder, IEnumerator> OpenBag { get; set; }

    /// <summary>Whether it waits for the publisher.</summary>
    public bool IsPaying => waitingOrder != null;

    static bool IsPhone => ConfigService.Instance.General.IsSP();

    // The shop may lie below a pop-up that sells, too.
    bool IsTop => ViewService.Instance.GetViews<ViewBase>().Select(view => view.Object.Get<MagicSale>()).LastOrDefault(sale => sale != null) == this;

    public void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        ReadPace(UserService.Instance.status.CheckPayParam);
        // Some publishers take the player to a window of their own and never answer.
        ComingBack.On(Object, _ => { if (IsTop && (!isBuying || IsPaying)) Run(AskAfterOpenOrders(cancelled: Fail)); });
        if (IsTop) Run(AskAfterOpenOrders());
    }

    public void OnViewWillRemove()
    {
        Mark(false);
        if (ExternalCaller.Valid) ExternalCaller.Instance.PaymentEvent -= OnPayment;
    }

    /// <summary>"1_10": seconds before each look at an order, and the most looks.</summary>
    void ReadPace(string text)
    {
        if (text?.Split('_') is not [var seconds, var looks]) return;
        if (float.TryParse(seconds, CultureInfo.InvariantCulture, out float read) && read >= 0) pause = read;
        if (int.TryParse(looks, CultureInfo.InvariantCulture, out int most) && most > 0) mostLooks = most;
    }

    /// <summary>Price and number as the server needs them; null for a product that can't be sold like that.</summary>
    public static (int ShopId, int Fee)? Terms(Magic magic) =>
        int.TryParse(magic.magicShopId, CultureInfo.InvariantCulture, out int id) && decimal.TryParse(magic.price, NumberStyles.Number, CultureInfo.InvariantCulture, out decimal price)
            && price is > 0 and < int.MaxValue / 100 ? (id, (int)(price * 100)) : null;

    public void Buy(Magic magic)
    {
        if (magic == null || isBuying || Terms(magic) == null) return;
        isBuying = true;
        currentMagic = magic;
        if (magic.product_type != Constants.TypeSet) { CheckAge(); return; }
        ViewService.Instance.AddModalView(new MagicRmbBoxPopUp.Context { magic = magic, onChangeAction = CheckAge, onCancelAction = Free });
    }

    // Whoever hasn't told an age is asked once; the young have to agree each time.
    void CheckAge()
    {
        isBuying = true;
        if (ageType == Constants.AgeTypeNone) ViewService.Instance.AddModalView(new AgeCheckView.Context { onCloseWindow = band => Run(OnAgeCheckReturn(band)) });
        else CheckConsent();
    }

    IEnumerator OnAgeCheckReturn(int band)
    {
        yield return Do(Commands.Age.Set(band));
        // The shop below a pop-up that sells needn't ask again.
        foreach (var sale in World.Current.FindAll<MagicSale>()) sale.ageType = band;
        CheckConsent();
    }

    void CheckConsent()
    {
        if (IsPhone && ageType == Constants.AgeTypeBelow)
            ViewService.Instance.AddModalView(new ConsentCheckView.Context { onCloseWindow = CallPayment, onRefuse = Free });
        else CallPayment();
    }

    void CallPayment()
    {
        if (IsPhone) Run(PlaceOrder(currentMagic));
        else PayAtPage();
    }

    IEnumerator PlaceOrder(Magic magic)
    {
        bool isSettled = false, goesOn = true;
        yield return AskAfterOpenOrders(() => isSettled = true);
        // What was wanted has been bought already.
        if (isSettled) yield break;
        // Whoever doesn't want to wait for an order isn't asked about it again.
        var open = OpenOrders.All.Select(order => order.Number).ToList();
        if (!open.All(unawaited.Contains)) yield return Ask("前のお支払いを、まだ確認しています。\n待たずに、もうひとつ購入しますか？", answer => goesOn = answer);
        if (!goesOn) { Free(); yield break; }
        unawaited.UnionWith(open);

        JsonDictionary order = new();
        yield return Fetch(Commands.Order.Create(Terms(magic).Value.ShopId), body => order = body.dictionary ?? order, refused: () => { });
        var (number, sign) = (order.GetValue("order_number", "0"), order.GetValue("order_sign", "0"));
        if (order.GetValue("result_code", 0) != 0 || number is "0" or "" || sign is "0" or "")
        {
            Fail(order.GetValue("message", ""));
            yield break;
        }
        OpenOrders.Keep(number, magic);
        waitingOrder = number;
        Mark(true);
        PayHelper.Instance.StartPay(magic.product_id, Terms(magic).Value.Fee, magic.quantity, number, magic.name, magic.description, ExtraInformation, order.GetValue("notify_url", ""), sign);
        yield return Wait.Seconds(PatienceSeconds);
        // The publisher takes its time. Its answer counts whenever it comes.
        if (waitingOrder == number) Free();
    }

    /// <summary>How the payment has ended at the publisher's: "1" or "0", order, trade number, message. Whether it counts says the server.</summary>
    public void PayResult(params string[] args)
    {
        var order = args[1] == "" || ConfigService.Instance.General.channel == Configs.General.ChannelEnum.KW ? waitingOrder ?? args[1] : args[1];
        Run(Confirm(order, args[2], isPaid: args[0] == "1", args[3]));
    }

    IEnumerator Confirm(string order, string trade, bool isPaid, string message)
    {
        if (waitingOrder == order) waitingOrder = null;
        // A look at it was quicker, and has told the player.
        if (OpenOrders.Find(order) == null) yield break;
        isBuying = true;
        Mark(true);
        int state = 0;
        for (int i = 0; i < mostLooks && state is not (Paid or Cancelled); i++)
        {
            yield return Wait.Seconds(pause);
            yield return Look(order, trade, now => state = now);
        }
        if (state == Paid) { yield return Thank(order); yield break; }
        if (isPaid && state != Cancelled)
        {
            Free();
            Say("お支払いを確認しています。\n確認できしだい、魔石をお届けします。");
            yield break;
        }
        Close(order);
        Fail(message);
    }

    IEnumerator Look(string order, string trade, Action<int> then) =>
        Fetch(ConfigService.Instance.General.channel == Configs.General.ChannelEnum.KW ? Commands.Order.GetKwOrder(order) : Commands.Order.GetOrder([order, trade]),
            body => then(body.dictionary?.ContainsKey("result_code") != false ? 0 : (int)body.dictionary.GetValue("order_status", 0)), refused: () => then(0));

    /// <summary>Looks once at what was left open, also by an earlier run of the game, and tells when something of it has been paid.</summary>
    IEnumerator AskAfterOpenOrders(Action found = null, Action<string> cancelled = null)
    {
        if (isAsking) yield break;
        isAsking = true;
        foreach (var order in OpenOrders.All)
        {
            int state = 0;
            yield return Look(order.Number, "", now => state = now);
            if (state == Cancelled && Close(order.Number)) cancelled?.Invoke("");
            if (state != Paid) continue;
            found?.Invoke();
            yield return Thank(order.Number);
            break;
        }
        isAsking = false;
    }

    IEnumerator Thank(string number)
    {
        // Another look was quicker.
        if (OpenOrders.Find(number) is not { } order) { Free(); yield break; }
        Close(number);
        yield return Finish(order);
    }

    // True when the player still waits for it.
    bool Close(string number)
    {
        OpenOrders.Forget(number);
        if (waitingOrder != number) return false;
        waitingOrder = null;
        return true;
    }

    IEnumerator Finish(OpenOrder order)
    {
        yield return OpenBag != null && order.Product.product_type == Constants.TypeBag ? OpenBag(order) : Thanks(order);
        CloseBox();
        Free();
    }

    IEnumerator Thanks(OpenOrder order)
    {
        MagicWeekPrize prizes = null;
        bool isLost = false;
        yield return Fetch(IsPhone ? Commands.Order.AfterOrderSuccess() : Commands.MagicShop.Finish(order.Number),
            body => prizes = body.dictionary == null ? null : new(body.dictionary), lost: () => isLost = true);
        if (isLost)
        {
            Postpone(order, "お支払いは済んでいます。\n魔石は、もうお手元に届いています。");
            yield break;
        }
        ViewService.Instance.AddModalView(new MagicCompPopUp.Context { data = order.Product, onCompButton = () => Completed?.Invoke(prizes) });
    }

    /// <summary>It is paid for, but no answer has come. The thanks, and what came on top or lies in the bag, wait for the next visit.</summary>
    public static void Postpone(OpenOrder order, string news)
    {
        OpenOrders.Keep(order.Number, order.Product);
        Say(news);
    }

    void Fail(string message)
    {
        CloseBox();
        Free();
        Say(string.IsNullOrEmpty(message) ? StrHelper.ConvertStr("301121") : message);
        if (Refresh != null) Run(Refresh());
    }

    // Whoever sells can sell again.
    void Free()
    {
        Mark(false);
        isBuying = false;
        GlobalEvent.DispatchBuyFailedEvent();
    }

    static void CloseBox() => ViewService.Instance.GetView<MagicRmbBoxPopUp>()?.RemoveSelf();

    // One waiting mark of its own, whoever else has one.
    void Mark(bool isWaiting)
    {
        if (isMarked == isWaiting) return;
        isMarked = isWaiting;
        if (isWaiting) ModalService.Instance.OpenLoading();
        else if (ModalService.Valid) ModalService.Instance.CloseLoading();
    }

    static void Say(string text)
    {
        if (ViewService.Instance.GetView<DialogView>() == null) ViewService.Instance.AddModalView(new DialogView.Context { Type = OneButton, Content = text });
    }

    static IEnumerator Ask(string text, Action<bool> answer)
    {
        bool isAnswered = false;
        ViewService.Instance.AddModalView(new DialogView.Context { Content = text, OnConfirm = () => Answer(true), OnClose = () => Answer(false) });
        while (!isAnswered) yield return null;

        void Answer(bool isYes)
        {
            isAnswered = true;
            answer(isYes);
        }
    }
}
