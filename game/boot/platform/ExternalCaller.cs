namespace Tarnesk;

/// <summary>
/// The page around the browser build: it takes payments, plays films and knows the volume. The calls to it are the page's part
/// and empty here; its answers arrive in the lower half.
/// </summary>
public class ExternalCaller : SingletonComponent<ExternalCaller>
{
    static readonly string[] volumes = [SaveDataKeys.EnableSound, SaveDataKeys.BgmVolume, SaveDataKeys.SeVolume, SaveDataKeys.VoiceVolume];

    string schemeId = "";

    public event Action<JsonObject> LoginEvent;
    /// <summary>Its "status" is "ok", "cancel" or an error.</summary>
    public event Action<JsonObject> PaymentEvent;
    public event Action EndMovieEvent;

    /// <param name="product">What is to be paid: a product of one of the shops.</param>
    public void CallPayment(object product) { }
    public void CallLogin() { }
    public void CallSendReport(string json) { }
    public void CallPlayMovie() { }
    public void CallPlayMovieApril() { }
    public void GetVolume() { }

    public void PaymentResult(string json) => PaymentEvent?.Invoke(Json.Deserialize(json));
    public void LoginResult(string json) => LoginEvent?.Invoke(Json.Deserialize(json));
    public void OnPlayedOpeningMovie() => EndMovieEvent?.Invoke();

    public void OnGetVolume(string json)
    {
        if (string.IsNullOrEmpty(json) || Json.Deserialize(json)?.dictionary is not { } settings) return;
        foreach (var key in volumes)
            if (settings.GetObject(key) is { } value) SaveDataService.Instance.SetValue(key, value);
    }

    public void CallLobi(string id) => schemeId = id;
    public void ResetSchemeId() => schemeId = "";
    public string GetSchemeId() => schemeId;
}
