using Tarnesk.Configs;

namespace Tarnesk;

/// <summary>The root of all services: brings the program up to its first screen. The login stands in the other half.</summary>
public partial class Engine : SingletonComponent<Engine>
{
    public static class Constants
    {
        // Pictures a second: on phones, elsewhere, and while screens or bundles change.
        public const int TargetFrameRateForSP = 30, TargetFrameRateForWebGL = 45, TargetFrameRateForTransfer = 5;
        public const int MaxCacheSize = 1 << 30;
    }

    /// <summary>What the developers' launcher opens.</summary>
    public static string StartView { get; set; } = "";
    /// <summary>False once the error screen has begun a new run.</summary>
    public static bool IsFirst { get; set; } = true;

    int transferCount, keepFPS = Constants.TargetFrameRateForSP;

    /// <summary>The login of this edition's publisher; null when it has none.</summary>
    public static LoginService LsInstance => Valid ? Instance.loginService : null;
    LoginService loginService;

    protected override void OnInitialize()
    {
        var place = Object.Find("SdkGo") ?? new SceneObject("SdkGo", Object);
        var channel = ConfigService.Instance.General.channel;
        loginService = channel switch
        {
            General.ChannelEnum.Vost or General.ChannelEnum.Quillora => place.Add<VostLoginService>(),
            General.ChannelEnum.KW => place.Add<KwLoginService>(),
            _ => null,
        };
        if (loginService != null) loginService.SdkType = SDKConst.Of(channel);
    }

    protected override void Started() => Run(Start());

    protected override void Destroyed()
    {
        Log.Written -= OnError;
        base.Destroyed();
    }

    IEnumerator Start()
    {
        Log.Written += OnError;
        Log.Prints = ConfigService.Instance.General.IsLog;
        World.Current.Clock.FrameRate = Constants.TargetFrameRateForWebGL;
        SaveDataService.Instance.Load(null);
        bool isGood = false;
        yield return NetworkService.Instance.GetConfigsAndNew(result => isGood = result);
        if (!isGood)
        {
            Log.Info("GetConfigsAndNew失败");
            yield break;
        }
        SdkService.Instance.InitSdk();
        if (ConfigService.Instance.General.IsDevelopment) CreateDevelopmentService();
        else Bootstrap();
    }

    public void Bootstrap() => Run(InnerBootstrap());

    /// <summary>Loads what every screen needs and opens the first one.</summary>
    public IEnumerator InnerBootstrap()
    {
        yield return AssetBundleService.Instance.InitIndexForEngine();
        yield return MaintenanceService.Instance.CheckMaintenance();
    }

    public void InitGame() => LsInstance?.InitSdk(false);

    /// <summary>Fewer pictures are drawn until as many pops as pushes have come.</summary>
    public void PushCountTransferFPS()
    {
        var clock = World.Current.Clock;
        if (transferCount++ == 0) (keepFPS, clock.FrameRate) = (clock.FrameRate, Constants.TargetFrameRateForTransfer);
    }

    public void PopCountTransferFPS()
    {
        if (--transferCount <= 0) World.Current.Clock.FrameRate = keepFPS;
    }

    /// <summary>Whoever would pop has been stopped.</summary>
    public void EndTransfers()
    {
        while (transferCount > 0) PopCountTransferFPS();
    }

    public string GetStartViewName() => string.IsNullOrEmpty(StartView) ? "DebugMenuView" : StartView;

    public void CreateDevelopmentService()
    {
        Log.Info("CreateDevelopmentService");
        ViewService.Library.Build("DevelopmentService").MoveTo(Object);
    }

    /// <summary>For tools: opens a screen without a context.</summary>
    public void Launch(string viewName) => ViewService.Instance.ChangeView(viewName);
    public void ChangeErrorPopupView(string str) => ErrorService.Instance.ShowError(ErrorCode.Default, str);

    /// <summary>Whatever goes wrong anywhere ends on the error screen.</summary>
    public void OnError(string condition, string stackTrace, LogKind type)
    {
        if (type is LogKind.Error or LogKind.Exception)
            ErrorService.Instance.ShowError(ErrorCode.Default, $"condition: {condition}\nstackTrace: {stackTrace}\nlogType: {type}");
    }
}
