namespace Tarnesk;

/// <summary>Calls functions of the page around the browser build. Only a page can answer, so other builds call nobody.</summary>
public class WebGame : Component
{
    /// <summary>A function of the page and its values.</summary>
    public static Action<string, object[]> Page { get; set; } = (_, _) => { };

    public void Init() => Page("initToPlexa", []);
    public void Login() => Page("loginToPlexa", []);
    public void NotifyLogin(params object[] args) => Page("notifyZone", args);
    public void NotifyCreateRole(params object[] args) => Page("createRole", args);
    public void TimeConfigToPlexa(params object[] args) => Page("timeConf", args);
    public void HeartBeat(params object[] args) => Page("heartBeat", args);
}
