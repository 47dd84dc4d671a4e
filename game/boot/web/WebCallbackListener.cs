namespace Tarnesk.Sdk;

/// <summary>Reads what the page around the browser build says.</summary>
public class WebCallbackListener : Component
{
    LoginData loginData;

    public event Action<LoginData> LoginAction;
    /// <summary>The seconds between two heartbeats.</summary>
    public event Action<int> TimeConfigAction;

    /// <summary>The page has logged somebody in.</summary>
    public void OnWebGameCallback(string jsonstr)
    {
        var message = Read(jsonstr);
        loginData = new()
        {
            Uid = ((long)message["uid"]).ToString(CultureInfo.InvariantCulture), UserName = (string)message["uname"], LastLoginTime = (string)message["lastLoginTime"],
        };
        Log.Info($"WEB Callback = login to game {message["game_id"]}");
        LoginAction?.Invoke(loginData);
    }

    public void OnWebGameTimeConfigCallback(string jsonstr)
    {
        var data = Read(jsonstr)["data"].dictionary;
        int rate = data.GetValue("code", "") == "0" ? (int)data["recRate"] : 0;
        if (rate >= 1) TimeConfigAction?.Invoke(rate);
    }

    static JsonDictionary Read(string json) => Json.Deserialize(json)?.dictionary ?? throw new FormatException("the page's message is no JSON object");
}
