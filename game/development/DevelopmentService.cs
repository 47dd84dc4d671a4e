using Tarnesk.Configs;

namespace Tarnesk.Development;

/// <summary>A screen for developers. Without <see cref="General.IsDevelopment"/> there is none, whoever names it.</summary>
public abstract class DeveloperView : ViewBase
{
    static readonly HashSet<string> names = [.. typeof(DeveloperView).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(DeveloperView))).Select(type => type.Name)];

    public static bool IsClosed(string viewName) => names.Contains(viewName) && !ConfigService.Instance.General.IsDevelopment;
}

/// <summary>Takes the place of the title in a development build: a choice of servers, then the login by id.</summary>
public class DevelopmentService : SingletonComponent<DevelopmentService>
{
    /// <summary>What the checkers tell the program that hosts them: "onAppReady", "onNextCommand" with a route and the record that it jumps to.</summary>
    public static event Action<string, object[]> OnAppMessage;

    [Scene] DevelopmentCaller caller;
    [Scene] DevelopmentLoginSelector selectorPrefab;

    public static bool HasHost => OnAppMessage != null;

    static General General => ConfigService.Instance.General;

    public static void ExternalCall(string functionName, params object[] args) => OnAppMessage?.Invoke(functionName, args);

    protected override void Started()
    {
        if (General.LayoutTest) Engine.Instance.Launch(Engine.Instance.GetStartViewName());
        else if (General.UriSets.Count == 0) Launch();
        else CreateLoginSelector(General.UriSets);
    }

    void CreateLoginSelector(List<UriSet> sets)
    {
        var selector = selectorPrefab.Object.Copy(Object).Get<DevelopmentLoginSelector>();
        foreach (var set in sets)
            selector.AddElement(set.Name, () =>
            {
                selector.Object.Destroy();
                Run(OnSelectLogin(set));
            });
        selector.AddElement("reset guest_id", () => Run(GuestService.Instance.Create(null)));
    }

    IEnumerator OnSelectLogin(UriSet set)
    {
        RegenerateUri(set.LoginUri);
        // The server itself knows best where the rest of it is.
        bool isGood = false;
        yield return NetworkService.Instance.GetConfigsAndNew(result => isGood = result);
        if (!isGood)
        {
            CreateLoginSelector(General.UriSets);
            yield break;
        }
        (General.IsDevelopment, General.IsDebugLogin) = (set.IsDevelopment, set.IsDebugLogin);
        if (set.IsDevelopment)
        {
            Launch();
            yield break;
        }
        Object.Destroy();
        Engine.Instance.Bootstrap();
    }

    /// <summary>All addresses of a server follow from its first one.</summary>
    public static void RegenerateUri(string uri)
    {
        General.AppUri = General.initUrl = General.LoginUri = uri;
        (General.AssetUri, General.ImgUri, General.TemporaryUri) = (PathHelper.Combine(uri, "bundle"), PathHelper.Combine(uri, "img"), PathHelper.Combine(uri, "temporary"));
    }

    public void Launch() => caller.LaunchGame(General.LoginUri);
}

/// <summary>Loads what a tool needs and leads to the login, which goes on to the tool.</summary>
public class DevelopmentCaller : Component
{
    public void LaunchGame(string loginUri) => Run(Launch(ConfigService.Instance.General.IsDebugLogin ? nameof(DebugMenuView) : "HomeView"));
    public void LaunchUnitChecker(string loginUri) => Run(Launch(nameof(UVAnimatorCheckerView), usesLightFigures: Preferences.Current.GetInt(UVAnimatorCheckerView.LightFigures) == 1));
    public void LaunchSkillChecker(string loginUri) => Run(Launch(nameof(SkillChecker)));
    public void LaunchScenarioChecker(string loginUri) => Run(Launch(nameof(ScenarioChecker)));

    static IEnumerator Launch(string next, bool usesLightFigures = false)
    {
        yield return AssetBundleService.Instance.InitIndexForEngine();
        if (usesLightFigures) yield return new AssetBundleLoadHelper().LoadWait(true);
        ViewService.Instance.ChangeView(new DebugLoginView.Context { NextView = next });
    }
}

public class DevelopmentLoginSelector : Component
{
    [Scene] Button elementPrefab;
    [Scene] SceneObject list;

    public void AddElement(string name, Action onSelect)
    {
        var element = elementPrefab.Object.Copy(list);
        element.GetBelow<Text>().Value = name;
        element.Get<Button>().Clicked += onSelect;
    }
}
