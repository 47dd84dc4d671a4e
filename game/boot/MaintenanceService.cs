using Tarnesk.Config;
using Tarnesk.ConfigModel;

namespace Tarnesk;

/// <summary>Asks whether the game is closed for maintenance, and opens the first screen accordingly.</summary>
public class MaintenanceService : SingletonComponent<MaintenanceService>
{
    const string AndroidPlatform = "2", IosChannel = "1000", IosType = "1";

    /// <summary>Hands over what the server says: an object during a maintenance, null without an answer.</summary>
    public IEnumerator GetMaintenance(Action<JsonObject> onResponse, string apiName = "")
    {
        if (!ConfigService.Instance.General.IsSP())
        {
            onResponse?.Invoke(JsonObject.Create(false));
            yield break;
        }
        var login = Engine.LsInstance;
        yield return Ask(apiName, login?.ChannelId ?? IntentManager.ChannelId, IntentManager.GetChannelType(login?.SdkType), onResponse);
    }

    /// <summary>The same for the phone system whose account a player of the browser build has chosen.</summary>
    public IEnumerator GetWebMaintenance(Action<JsonObject> onResponse, string apiName, string platform)
    {
        var (channelId, channelType) = platform == AndroidPlatform ? (Engine.LsInstance?.ChannelId, AndroidPlatform) : (IosChannel, IosType);
        Log.Info($"当前选择的：channelId：{channelId}---channelType:{channelType}");
        yield return Ask(apiName, channelId, channelType, onResponse);
    }

    static IEnumerator Ask(string apiName, string channelId, string channelType, Action<JsonObject> onResponse)
    {
        var general = ConfigService.Instance.General;
        var path = string.IsNullOrEmpty(apiName) ? $"maintenance/index/{channelId}/{channelType}" : apiName;
        HttpResponse answer = null;
        new HttpWebRequest().Get(PathHelper.Combine(general.ApiUri, general.OSPlatformPath, path), null, null, (_, response) => answer = response, (_, response) => answer = response).Request();
        while (answer == null) yield return null;
        onResponse?.Invoke(answer.success && answer.text != "" ? Json.Deserialize(answer.text) : null);
    }

    public IEnumerator CheckMaintenance()
    {
        JsonObject reply = null;
        yield return GetMaintenance(answer => reply = answer);
        var update = NetworkConfigHelper.Instance.NetworkModelDataOnline;
        if (reply == null) ErrorService.Instance.ShowError(ErrorCode.Default);
        else if (reply.dictionary != null) ViewService.Instance.ChangeView(new MaintenanceView.Context { Maintenance = reply });
        else if (GuestService.Enabled && Engine.IsFirst) ViewService.Instance.ChangeView(nameof(WarningView));
        else if (update is { UpdateType: not 0 }) ChangeToVersionUp(update);
        else ViewService.Instance.ChangeView(new TitleView.Context());
    }

    public void ChangeToVersionUp(NetworkModelOnline record) =>
        ViewService.Instance.ChangeView(new VersionUpView.Context { UpdateType = record.UpdateType, AppUrl = record.AppUri });
}

/// <summary>The game is closed. It tells until when; a tap ends the program.</summary>
public class MaintenanceView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>Fetched when the screen is opened without.</summary>
        public JsonObject Maintenance;
        public bool IswebLogin;
        public Context() => showInfoMenuOnChangeView = false;
    }

    [Scene] Text schedule, quitText;
    [Scene] Button frame;

    Context context;
    string scheduleTextSrc;
    bool loading;

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        (scheduleTextSrc, schedule.Value) = (schedule.Value, "");
        GlobalEvent.DispatchMsgEvent("Maintenance");
    }

    public override void OnViewDidChange()
    {
        if (context.Maintenance != null) SetSchedule(context.Maintenance);
        else Run(UpdateScheduleCoroutine());
        frame.Clicked += World.Current.Machine.Quit;
    }

    public IEnumerator UpdateScheduleCoroutine()
    {
        if (loading) yield break;
        loading = true;
        yield return MaintenanceService.Instance.GetMaintenance(SetSchedule, "maintenance/info");
        loading = false;
    }

    void SetSchedule(JsonObject maintenance)
    {
        if (maintenance is { dictionary: null, collection: null } && maintenance.ToString() is "false" or "False")
        {
            ViewService.Instance.ChangeView(new MaintenanceEndView.Context());
            return;
        }
        schedule.Value = scheduleTextSrc + (maintenance?.dictionary?.GetValue("end_at", "") ?? "");
        if (context.IswebLogin) quitText.Value = "";
        // Whoever still waits does so in vain.
        ModalService.Instance.CloseLoading(force: true);
        ModalService.Instance.CloseLoadingLight(force: true);
    }
}

/// <summary>It is over: the game begins anew.</summary>
public class MaintenanceEndView : View<MaintenanceEndView>
{
    const float Pause = 0.5f;

    public override void OnViewDidChange() => Run(ChangeView());

    IEnumerator ChangeView()
    {
        yield return Wait.Seconds(Pause);
        Engine.Instance.Restart(false);
    }
}

/// <summary>Announces the next maintenance, if one is planned. Its text has a place for the time.</summary>
public class MaintenanceIndicator : Component
{
    [Scene] Text maintenaceText;

    protected override void Created()
    {
        var time = UserService.Instance.status?.nextMaintenanceTime;
        if (maintenaceText == null || string.IsNullOrEmpty(time)) Object.Active = false;
        else maintenaceText.Value = string.Format(maintenaceText.Value, time);
    }
}
