namespace Tarnesk;

/// <summary>
/// The one door to the game server. Screens mostly use <see cref="ServerCalls.Fetch(RpcCommand, Action{JsonObject}, string)"/>.
/// A call that fails ends on the error screen; its callback never runs.
/// </summary>
public class RpcService : SingletonComponent<RpcService>
{
    public class Response
    {
        public JsonObject result;
    }

    public Response ObtainResponse() => new();

    /// <summary>Shows the waiting mark until the reply is there, and hands its body over.</summary>
    public void Call(RpcCommand command, OnRpcResultDelegate onSucceed = null) { }

    /// <summary>The same unseen by the player.</summary>
    public void CallWithOutWait(RpcCommand command, OnRpcResultDelegate onSucceed = null) { }

    /// <summary>To be waited for: <c>yield return RpcService.Instance.CallWait(command, response)</c>. It never ends when the call fails.</summary>
    public Routine CallWait(RpcCommand command, Response response = null) => Run(CallWaitCoroutine(command, response));

    IEnumerator CallWaitCoroutine(RpcCommand command, Response response)
    {
        yield break;
    }

    /// <summary>Begins anew with the addresses of the configuration; what was still under way is forgotten.</summary>
    public void SetupUri() { }

    public void UpdateUri(string appUri) { }
    public void Terminate() { }
}
