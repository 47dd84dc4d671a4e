namespace Tarnesk;

/// <summary>The calls of one of the advent events, whose pages only know its number, and what their answers have in common.</summary>
public record AdventCalls(Func<RpcCommand> GetEventData, Func<RpcCommand> UsePoint, Func<RpcCommand> GetAllLineup, Func<int, RpcCommand> GetLineup,
    Func<int, int, Dictionary<string, long>, RpcCommand> Buy, Func<Dictionary<string, int[]>, RpcCommand> ResetNews)
{
    const long StatusCodeNormal = 1, StatusCodeFails = 2, StatusCodeOutOfTerm = 3;

    static readonly Dictionary<string, AdventCalls> all = new()
    {
        ["18032201"] = Of<Commands.Event18032201>(), ["18032202"] = Of<Commands.Event18032202>(), ["18032203"] = Of<Commands.Event18032203>(),
        ["18032204"] = Of<Commands.Event18032204>(), ["18032205"] = Of<Commands.Event18032205>(),
    };

    public static AdventCalls Of(string eventId) => all[eventId];

    /// <summary>The number itself, or that of the first event for one that is unknown.</summary>
    public static string Known(string eventId) => all.ContainsKey(eventId ?? "") ? eventId : all.Keys.First();

    /// <summary>True, and told to the player, when the answer says that the event is over, or that something has failed.</summary>
    public static bool IsOver(JsonDictionary reply)
    {
        if (reply.GetValue("status_code", StatusCodeNormal) == StatusCodeOutOfTerm) ViewService.Instance.AddModalView(new EndFestivalPopUp.Context());
        else if (reply.GetValue("error", "") != "") Fail();
        else return false;
        return true;
    }

    static void Fail() => ErrorService.Instance.ShowError(ErrorCode.Default, "一覧の取得に失敗しました");

    static AdventCalls Of<T>() where T : Commands.IAdventEvent => new(T.GetEventData, T.UsePoint, T.GetAllLineup, T.GetLineup, T.Buy, T.ResetNews);

    /// <summary>An event that is over says so and leads home. What the server refuses does not count as done.</summary>
    public static IEnumerator Fetch(RpcCommand command, Action<JsonDictionary> use, Action refused = null, Action lost = null)
    {
        return ServerCalls.Fetch(command, Read, refused: Fail, lost: lost);

        void Read(JsonObject body)
        {
            var reply = body.dictionary;
            if (refused != null && reply.GetValue("status_code", StatusCodeNormal) == StatusCodeFails) refused();
            else if (!IsOver(reply)) use(reply);
        }
    }
}
