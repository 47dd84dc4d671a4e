namespace Tarnesk.Development;

/// <summary>
/// Plays the story that its host hands over. The host hears "onAppReady" when a story can begin, and "onNextCommand" with the route and the
/// record to jump to when the reader has chosen; it answers with PlayByString. At its end the story may begin anew.
/// </summary>
public class ScenarioChecker : DeveloperView
{
    public class Context : ViewContext;

    string jumpId = "";

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        TalkView.isChecker = true;
        ViewService.Instance.AddView(new TalkView.Context(() =>
        {
            Player.OnNextCommandEvent = OnNextCommand;
            DevelopmentService.ExternalCall("onAppReady");
        }));
        yield break;
    }

    static TalkView Player => ViewService.Instance.GetView<TalkView>();

    public void PlayByString(string raw)
    {
        if (Json.Deserialize(raw)?.collection is { } page) Run(Play(page)); else Log.Warning("a story is a list of records");
    }

    IEnumerator Play(JsonCollection page)
    {
        var player = Player;
        yield return player.LoadScripts(page, jumpId);
        player.Play();
    }

    void OnNextCommand(int routeNum, string jumpId)
    {
        this.jumpId = jumpId;
        DevelopmentService.ExternalCall("onNextCommand", routeNum, jumpId);
    }
}

/// <summary>Plays one round of a battle that its host hands over, mostly a special skill, on a place of choice. The host hears "onAppReady".</summary>
public class SkillChecker : DeveloperView
{
    const string Places = "Assets/Bundles/AnimateBG/";
    const float FadeSeconds = 0.1f;

    public class Context : ViewContext { public string background; }

    [Scene] Button gridButton, againButton;
    [Scene] DropDown backgroundDrop;
    [Scene] SceneObject grid;

    List<string> backgrounds;

    /// <summary>The places where battles are fought.</summary>
    public static IEnumerable<string> Backgrounds => AssetBundleService.Instance.AssetIndices.PathsBelow(Places).Select(path => path[Places.Length..].Split('/')[0]).Distinct();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        backgrounds = [.. Backgrounds];
        gridButton.Clicked += () => grid.Active = !grid.Active;
        againButton.Clicked += Ready;
        backgroundDrop.Options = backgrounds;
        backgroundDrop.Value = Math.Max(0, backgrounds.IndexOf(viewLoadEvent.GetContext<Context>().background));
        backgroundDrop.Changed += AddBattleView;
        AddBattleView(backgroundDrop.Value);
        yield break;
    }

    public override void OnViewWillRemove() => VAMBundleLoader.skillId = -1;

    // The battle lies below the controls.
    void AddBattleView(int index)
    {
        if (ViewService.Instance.GetView<BattleView>() is { } before) ViewService.Instance.RemoveView(before, true);
        ViewService.Instance.AddView(new BattleView.Context(new() { IsChecker = true, BackgroundName = backgrounds[index] }, () =>
        {
            BattleEngine.Instance.Overlay.FadeOut(FadeSeconds, Color.Black);
            Ready();
        }));
    }

    static void Ready() => DevelopmentService.ExternalCall("onAppReady");

    /// <summary>{"battle_info": a round, "skill_id": the special skill}</summary>
    public void PlayByString(string raw)
    {
        if (Json.Deserialize(raw)?.dictionary is { } request && request.GetObject("battle_info")?.dictionary is { } battle)
            Run(InnerPlay(battle, request.GetValue("skill_id", 0L)), nameof(InnerPlay));
        else Log.Warning("no battle_info to play");
    }

    static IEnumerator InnerPlay(JsonDictionary battle, long skillId)
    {
        var engine = BattleEngine.Instance;
        VAMBundleLoader.skillId = skillId;
        ModalService.Instance.OpenLoading();
        SpriteSheetService.Instance.AddLoadableAllUnitAssets(battle, "");
        yield return SpriteSheetService.Instance.LoadWait(-1);
        yield return engine.Resources.LoadCharactersSpecial(battle["units"].collection);
        yield return engine.Resources.LoadVoices(battle, -1);
        ModalService.Instance.CloseLoading();
        yield return engine.PlayByScript(battle);
    }
}
