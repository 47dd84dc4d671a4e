global using static Tarnesk.ServerCalls;

namespace Tarnesk;

/// <summary>
/// Asks the server from a screen's routine. The waiting mark shows meanwhile; a call that fails ends on the error screen.
/// <code>
/// public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
/// {
///     // Whatever the reply holds:
///     yield return Fetch(Commands.Quest.HasQuest(), body => hasQuest = (bool)body);
///     // Only an object or a list, and nothing at all for an empty one; a plain value shows the error text (a text id or the text itself):
///     yield return Fetch(Commands.CardGift.GetGift(), body => gifts = new(body.dictionary), "300514");
///     // The reply takes many frames to show:
///     yield return Fetch(Commands.Home.Get(true), ShowHome, "301272");   // IEnumerator ShowHome(JsonObject body)
///     // The screen has an answer of its own to a refusal:
///     yield return Fetch(Commands.BattleTower.Start(id), Begin, () => OpenTimeOver());
/// }
/// // From a button:
/// _buy.Clicked += () => Run(Fetch(Commands.ItemShop.Buy(id, 1), OnBought, "300935"));
/// </code>
/// </summary>
public static class ServerCalls
{
    public static IEnumerator Fetch(RpcCommand command, Action<JsonObject> use, string failure = null) => Fetch(command, Once(use), failure);
    public static IEnumerator Fetch(RpcCommand command, Action<JsonObject> use, Action refused) => Fetch(command, Once(use), refused);

    public static IEnumerator Fetch(RpcCommand command, Func<JsonObject, IEnumerator> use, string failure = null) =>
        Ask(command, use, failure == null ? null : () => Fail(failure),
            // Of a deed one has to know what came of it.
            failure == null || command.runsOnce ? null : new RpcService.EmptyReply());

    static void Fail(string failure) => ErrorService.Instance.ShowError(ErrorCode.Default, failure.All(char.IsAsciiDigit) ? StrHelper.ConvertStr(failure) : failure);

    public static IEnumerator Fetch(RpcCommand command, Func<JsonObject, IEnumerator> use, Action refused)
    {
        command.onOvertaken ??= refused;
        return Ask(command, use, refused);
    }

    static IEnumerator Ask(RpcCommand command, Func<JsonObject, IEnumerator> use, Action refused, JsonObject nothing = null)
    {
        var response = RpcService.Instance.ObtainResponse();
        bool isOvertaken = false;
        if (command.onOvertaken != null) command.onOvertaken += () => isOvertaken = true;
        yield return RpcService.Instance.CallWait(command, response);
        if (isOvertaken) yield break;
        response.result ??= nothing;
        if (refused != null && response.result is not { IsPrimitive: false }) refused();
        else if (response.result != null) yield return use(response.result);
    }

    /// <summary>For what runs once, in a screen that can find out by itself what has become of it when no answer comes. Without an answer to a refusal it uses whatever the reply holds.</summary>
    public static IEnumerator Fetch(RpcCommand command, Action<JsonObject> use, Action refused, Action lost)
    {
        bool isLost = false;
        command.onLost = () => isLost = true;
        Action refuse = refused == null ? null : () => { if (!isLost) refused(); };
        yield return Fetch(command, use, refuse);
        if (isLost) lost();
    }

    /// <summary>
    /// For what the server only has to do. Whatever it answers, nothing at all included, it is done; only a plain "false" is a refusal:
    /// <code>yield return Do(Commands.ItemBox.Sale([id], count), _ => ShowThanks(), Refused, Lost);</code>
    /// </summary>
    public static IEnumerator Do(RpcCommand command, Action<JsonObject> then, Action refused = null, Action lost = null)
    {
        JsonObject answer = null;
        bool isAnswered = false, isLost = false;
        command.onOvertaken ??= refused;
        if (lost != null) command.onLost = () => isLost = true;
        command.onSucceed += body => (answer, isAnswered) = (body, true);
        yield return RpcService.Instance.CallWait(command);
        if (isLost) lost();
        else if (!isAnswered) yield break;
        else if (refused != null && answer?.value is false) refused();
        else then(answer ?? new(null));
    }

    /// <summary>
    /// For a deed whose answer shows how things stand now, such as a building or a bed. It is done also where the answer tells nothing of that:
    /// the player then goes home, where everything is fetched anew, and doesn't pay a second time.
    /// <code>yield return DoAndShow(Commands.Facility.AddBed(room, bed), body => Show(new(body.dictionary)));</code>
    /// </summary>
    public static IEnumerator DoAndShow(RpcCommand command, Action<JsonObject> show, Action refused = null) =>
        Do(command, body => { if (body is { IsPrimitive: false, dictionary: null or { Count: > 0 } }) show(body); else RpcService.GoHome(); }, refused);

    /// <summary>The same with the text of a refusal.</summary>
    public static IEnumerator DoAndShow(RpcCommand command, Action<JsonObject> show, string failure)
    {
        command.onOvertaken ??= RpcService.GoHome;
        return DoAndShow(command, show, () => Fail(failure));
    }

    /// <summary>
    /// For a call that only time or another device can make the server refuse, or that may be lost: the player is told,
    /// heroes and decks are fetched anew, and the screen in front draws itself anew: <c>Fetch(Commands.Facility.Assign(…), Show, Overtaken)</c>.
    /// A screen that doesn't say this is left for the home screen.
    /// </summary>
    public static void Overtaken()
    {
        TipsHelper.Instance.OpenTip(StrHelper.ConvertStr("309600"));
        CacheDataService.Instance.Doubt();
        ViewService.Instance.TellFront();
    }

    static Func<JsonObject, IEnumerator> Once(Action<JsonObject> use) => body =>
    {
        use(body);
        return Array.Empty<object>().GetEnumerator();
    };
}
