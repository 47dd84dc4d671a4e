global using static Tarnesk.ServerCalls;

namespace Tarnesk;

/// <summary>
/// Asks the server from a screen's routine, and shows the waiting mark meanwhile.
/// <code>
/// // A question, or a deed (made by Once) whose answer is needed. The text, or its id, is for the error screen:
/// yield return Fetch(Commands.CardGift.GetGift(), body => gifts = new(body.dictionary), "300514");
/// // The server only has to do it:
/// yield return Do(Commands.Quest.GiveUp());
/// // The answer shows how things stand now, such as a building or a bed. It is done also where it doesn't, and nobody shall pay twice:
/// yield return DoAndShow(Commands.Facility.AddBed(room, bed), body => Show(new(body.dictionary)));
/// // From a button, with something of its own for whatever may come:
/// _buy.Clicked += () => Run(Fetch(Commands.BattleTower.Enter(id), Begin, refused: TellTimeIsOver, overtaken: Overtaken, lost: Reload));
/// </code>
/// What the server answers, and what then ("home" tells the player, and fetches everything anew):
/// <code>
///                    Fetch                         with refused:   Do                   DoAndShow
/// {…} or […]         use                           use             then                 show
/// {} or []           use                           use             then                 home
/// null               use, as {}; after a deed (*)  refused         then                 home
/// true, 5, "word"    use; with a text its error    refused         then                 home
/// false              use; with a text its error    refused         refused, or then     refused, its error, or home
/// it was overtaken   overtaken, or refused, or home
/// nothing comes      lost, or the error screen
/// </code>
/// (*) nothing, or with a text its error: one has to know what came of it.
/// </summary>
public static class ServerCalls
{
    public static IEnumerator Fetch(RpcCommand command, Action<JsonObject> use, string error = null, Action refused = null, Action lost = null, Action overtaken = null) =>
        Fetch(command, body => { use(body); return null; }, error, refused, lost, overtaken);

    /// <summary>For what takes many frames to show; whoever waits for this waits for it, too.</summary>
    public static IEnumerator Fetch(RpcCommand command, Func<JsonObject, IEnumerator> use, string error = null, Action refused = null, Action lost = null, Action overtaken = null) =>
        Ask(command, body =>
        {
            if (refused == null && !command.runsOnce) body ??= new RpcService.EmptyReply();
            if (body is { IsPrimitive: false } || body != null && error == null && refused == null) return use(body);
            if (refused != null) refused();
            else if (error != null) ShowError(error);
            return null;
        }, lost, overtaken ?? refused);

    public static IEnumerator Do(RpcCommand command, Action<JsonObject> then = null, Action refused = null, Action lost = null, Action overtaken = null) =>
        Ask(command, body =>
        {
            if (refused != null && body?.value is false) refused();
            else then?.Invoke(body ?? new(null));
            return null;
        }, lost, overtaken ?? refused);

    public static IEnumerator DoAndShow(RpcCommand command, Action<JsonObject> show, string error = null, Action refused = null, Action overtaken = null) =>
        Do(command, body => { if (body is { IsPrimitive: false, dictionary: null or { Count: > 0 } }) show(body); else RpcService.GoHome(); },
            refused ?? (error == null ? null : () => ShowError(error)), overtaken: overtaken ?? refused ?? RpcService.GoHome);

    static void ShowError(string error) => ErrorService.Instance.ShowError(ErrorCode.Default, error.All(char.IsAsciiDigit) ? StrHelper.ConvertStr(error) : error);

    static IEnumerator Ask(RpcCommand command, Func<JsonObject, IEnumerator> answered, Action lost, Action overtaken)
    {
        JsonObject answer = null;
        bool isAnswered = false, isLost = false;
        command.onOvertaken = overtaken;
        if (lost != null) command.onLost = () => isLost = true;
        command.onSucceed += body => (answer, isAnswered) = (body, true);
        yield return RpcService.Instance.CallWait(command);
        if (isLost) lost();
        else if (isAnswered && answered(answer) is { } rest) yield return rest;
    }

    /// <summary>
    /// What a screen does that time or another device has overtaken: the player is told, heroes and decks are fetched anew, and the screen in front draws itself anew.
    /// </summary>
    public static void Overtaken()
    {
        TipsHelper.Instance.OpenTip(StrHelper.ConvertStr("309600"));
        CacheDataService.Instance.Doubt();
        ViewService.Instance.TellFront();
    }
}
