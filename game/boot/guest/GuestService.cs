/*
 * Keeps one guest account per device in a file, asks the game server to create it, log it in or
 * move it by a code, and opens the next view once an account exists. The server calls are
 * coroutines that pass through Ask, which posts a form, has Read turn the answer into a Reply or
 * null, and hands that to the method's own lambda. The stored record and the session ids are
 * shared state: Save replaces the record and clears the session, so a Login has to follow. Enabled
 * must be set before the service initializes, because only then is the file path chosen.
 * GuestLoginner sits on top and decides between Create, the next view and an error.
 */
using System.Formats.Nrbf;
using System.Runtime.Serialization;
using System.Text;
using Tarnesk.Helpers;

namespace Tarnesk;

/// <summary>
/// Accounts that the game server makes for players without a publisher's login. The account lives in a file on the device, and a
/// code carries it to another one.
/// </summary>
public class GuestService : SingletonComponent<GuestService>
{
    const string AuthenticationDataPrefix = "guest-", ResultCodeOk = "OK";

    /// <summary>What the server says against a code. -1 is its refusal to know this account at all.</summary>
    public enum LinkageError { Unauthorize = -1, Invalid = 1, Expired, Used, Locked, Restricted, Exception }

    public record AuthenticationData(string GuestId, string LoginToken, string RestoreCode);
    public record ResponseCreate(string GuestId, string LoginToken, string RestoreCode);
    public record ResponseLogin(string UserId, string SessionId);
    public record ResponseIssue(string LinkageCode, string ExpireAt);
    /// <summary>
    /// An ErrorCode of 0 is no member of LinkageError and stands for no error; the same holds in
    /// ResponseLinkage.
    /// </summary>
    public record ResponseConfirm(bool Success, LinkageError ErrorCode = 0, string Nickname = "");

    public record ResponseLinkage(bool Success, LinkageError ErrorCode = 0)
    {
        /// <summary>This device now has the other account.</summary>
        public bool Overwrite { get; init; }
        /// <summary>
        /// This and the texts below stay empty unless the server answered with an overwrite.
        /// </summary>
        public string GuestId { get; init; } = "";
        public string LoginToken { get; init; } = "";
        public string RestoreCode { get; init; } = "";
        public string Nickname { get; init; } = "";
    }

    string authenticationDataPath;
    AuthenticationData authenticationData;

    /// <summary>Off in this build: players log in at the publisher.</summary>
    public static new bool Enabled { get; set; }

    /// <summary>
    /// False while the path is null, as it is with guests off, since File.Exists takes null for a
    /// missing file. It asks for the file and not for a readable record, so GuestLoginner creates
    /// no new account over a file that Load could not read.
    /// </summary>
    public bool Exists => File.Exists(authenticationDataPath);
    /// <summary>
    /// Empty both before Load has run and when the record holds nulls, so the forms built in
    /// Account carry a text and not null.
    /// </summary>
    public string GuestId => authenticationData?.GuestId ?? "";
    public string LoginToken => authenticationData?.LoginToken ?? "";
    public string RestoreCode => authenticationData?.RestoreCode ?? "";
    public string UserId { get; private set; }
    public string SessionId { get; private set; }

    protected override void OnInitialize()
    {
        if (!Enabled) return;
        authenticationDataPath = Path.Combine(UserFolder.Path, AuthenticationDataPrefix + "account");
        Load();
    }

    /// <summary>An empty record when there is no file that can be read.</summary>
    public void Load()
    {
        // Set first, so that each early way out below leaves an empty record and not the account
        // held before.
        authenticationData = new(null, null, null);
        if (!Exists) return;
        try
        {
            using var file = File.OpenRead(authenticationDataPath);
            // Reads texts and nothing else, whatever the file names.
            var record = NrbfDecoder.DecodeClassRecord(file);
            // The three names have to match those in the file. The field is assigned only after
            // all three texts were read, so a failure at the last one leaves no half-filled
            // account.
            authenticationData = new(record.GetString("GuestId"), record.GetString("LoginToken"), record.GetString("RestoreCode"));
        }
        catch (Exception error) when (error is IOException or SerializationException or DecoderFallbackException or KeyNotFoundException or InvalidCastException or NotSupportedException or UnauthorizedAccessException)
        {
            Log.Info($"the guest account cannot be read: {error.GetType().Name}");
        }
    }

    /// <summary>
    /// Takes over an account from Create or Linkage. The session is dropped at the end because its
    /// ids belong to the account that was just replaced.
    /// </summary>
    public void Save(string guestId, string loginToken, string restoreCode)
    {
        authenticationData = new(guestId, loginToken, restoreCode);
        // Without a path, when guests are off, the account is held in memory only.
        if (authenticationDataPath != null) SafeFile.Write(authenticationDataPath, GuestFile.Write(authenticationData), isPrivate: true);
        Logout();
    }

    public void Logout() => (UserId, SessionId) = (null, null);

    public string GetUri(string function) =>
        PathHelper.Combine(ConfigService.Instance.General.ApiUri, ConfigService.Instance.General.OSPlatformPath, "guest", function);

    /// <summary>
    /// The account is saved before the callback runs, so the callback can already read it from the
    /// service. It gets null when the server refused or gave no usable answer.
    /// </summary>
    public IEnumerator Create(Action<ResponseCreate> onCreate) => Ask("create", new() { ["device_info"] = "{}" }, reply =>
    {
        ResponseCreate account = null;
        if (reply is { IsOk: true, Body: var body })
        {
            account = new((string)body["guest_id"], (string)body["login_token"], (string)body["restore_code"]);
            Save(account.GuestId, account.LoginToken, account.RestoreCode);
        }
        onCreate?.Invoke(account);
    }, shows: true);

    /// <summary>
    /// Sends the account together with a description of the device. Only an OK answer changes
    /// UserId and SessionId; after a failure they keep their earlier values and the callback gets
    /// null.
    /// </summary>
    public IEnumerator Login(Action<ResponseLogin> onLogin) => Ask("login", Account(
        ("os", DeviceHelper.OperatingSystem), ("device_type", DeviceHelper.DeviceType), ("device_model", DeviceHelper.DeviceModel), ("graphics_device", DeviceHelper.GraphicsDevice),
        ("processor_type", DeviceHelper.ProcessorType), ("graphics_memory", DeviceHelper.GraphicsMemory), ("system_memory", DeviceHelper.SystemMemory)), reply =>
    {
        ResponseLogin login = null;
        if (reply is { IsOk: true, Body: var body })
        {
            login = new((string)body["user_id"], (string)body["session_id"]);
            (UserId, SessionId) = (login.UserId, login.SessionId);
        }
        onLogin?.Invoke(login);
    }, shows: true);

    /// <summary>Asks for a code that another device can be given.</summary>
    public IEnumerator Issue(Action<ResponseIssue> onIssue) => Ask("create_code", Account(), reply =>
        onIssue?.Invoke(reply is { IsOk: true, Body: var body } ? new((string)body["linkage_code"], (string)body["expire_at"]) : null));

    /// <summary>Asks whose code it is.</summary>
    public IEnumerator Confirm(string linkageCode, Action<ResponseConfirm> onConfirm) => Ask("confirm_code", Account(("linkage_code", linkageCode)), reply => onConfirm?.Invoke(
        reply == null ? null : reply.IsOk ? new(true, Nickname: (string)reply.Body["nickname"]) : new(false, reply.Error)));

    /// <summary>Takes over the account behind a code, or gives it this one.</summary>
    public IEnumerator Linkage(string linkageCode, Action<ResponseLinkage> onLinkage) => Ask("link", Account(("linkage_code", linkageCode)), reply =>
    {
        // Null means no usable answer, while a refusal gives a record with Success false and the
        // server's error. An accepted code sets the error to 0, because Reply.Error is not
        // meaningful then.
        ResponseLinkage link = reply == null ? null : new(reply.IsOk, reply.IsOk ? 0 : reply.Error);
        // The overwrite value has to read as true or false, in any letter case; bool.Parse throws
        // on other text.
        if (reply is { IsOk: true, Body: var body } && bool.Parse((string)body["overwrite"]))
        {
            link = link with
            {
                Overwrite = true, GuestId = body.GetValue("guest_id", ""), LoginToken = body.GetValue("login_token", ""), RestoreCode = body.GetValue("restore_code", ""),
                Nickname = body.GetValue("nickname", ""),
            };
            // Fields missing from the body have become empty texts above. Without both an id and a
            // token the stored account stays, though the callback still sees Overwrite.
            if (link.GuestId != "" && link.LoginToken != "") Save(link.GuestId, link.LoginToken, link.RestoreCode);
        }
        onLinkage?.Invoke(link);
    });

    /// <summary>
    /// Starts each form with the id and token that tell the server who asks, then adds the extras
    /// in the order given. An extra with the same key would replace the first value.
    /// </summary>
    OrderedDictionary<string, object> Account(params (string Key, object Value)[] more)
    {
        var form = new OrderedDictionary<string, object> { ["guest_id"] = GuestId, ["login_token"] = LoginToken };
        foreach (var (key, value) in more) form[key] = value;
        return form;
    }

    /// <summary>
    /// Callers tell three cases apart: a null Reply for an answer without "result", IsOk false with
    /// an Error, and IsOk true with a Body. Body is empty rather than null when the server sent
    /// none. An absent error_code reads as Exception, even beside an OK, so IsOk has to be checked
    /// first.
    /// </summary>
    sealed record Reply(bool IsOk, JsonDictionary Body, LinkageError Error);

    // Nothing when the server has not answered in its own words.
    static Reply Read(HttpResponse response) =>
        Json.Deserialize(response?.text)?.dictionary is { } reply && reply.ContainsKey("result")
            ? new((string)reply["result"] == ResultCodeOk, reply.GetObject("body")?.dictionary ?? [], (LinkageError)reply.GetValue("error_code", (int)LinkageError.Exception)) : null;

    /// <summary>
    /// Posts the form and waits frame by frame until the request is done. With shows set, the
    /// loading overlay covers that whole wait.
    /// </summary>
    IEnumerator Ask(string function, OrderedDictionary<string, object> form, Action<Reply> use, bool shows = false)
    {
        // The same delegate serves success and failure, so the caller's lambda also runs after a
        // failed request; Read turns a null response into a null Reply.
        HttpResponseDelegate read = (_, response) => use(Read(response));
        var request = new HttpWebRequest().Post(GetUri(function), form, null, read, read).Request();
        if (shows) ModalService.Instance.OpenLoading();
        while (!request.isDone) yield return null;
        if (shows) ModalService.Instance.CloseLoading();
    }
}

/// <summary>Makes sure that there is a guest account, and goes on: <c>Run(new GuestLoginner(new TitleView.Context()).Login())</c>.</summary>
public class GuestLoginner
{
    /// <summary>
    /// Each constructor fills one of these two fields, and ChangeNextView looks at the context
    /// first.
    /// </summary>
    public ViewContext NextViewContext;
    public string NextView;

    public GuestLoginner(string nextView) => NextView = nextView;
    public GuestLoginner(ViewContext nextViewContext) => NextViewContext = nextViewContext;

    public IEnumerator Login()
    {
        if (ConfigService.Instance.General.IsSP()) yield return Initialize();
        else yield return ChangeNextView();
    }

    public IEnumerator Initialize()
    {
        var guests = GuestService.Instance;
        // Without guests nobody needs an account here, and none could be kept.
        if (GuestService.Enabled && !guests.Exists) yield return guests.Create(null);
        // Exists is asked again because Create writes the file only after an OK. If it is still
        // missing, the error is shown and the view does not change.
        if (!GuestService.Enabled || guests.Exists) yield return ChangeNextView();
        else ErrorService.Instance.ShowError(ErrorCode.Default);
    }

    public IEnumerator ChangeNextView()
    {
        // A game that has begun anew logs in at once.
        if (!Engine.IsFirst) Engine.Instance.StartGame(null);
        else if (NextViewContext != null) ViewService.Instance.ChangeView(NextViewContext);
        else ViewService.Instance.ChangeView(NextView);
        // Makes the method an iterator, so the change of view happens when the coroutine runs and
        // not at the call.
        yield break;
    }
}
