using Tarnesk.Talk;

namespace Tarnesk;

// Scripts, what they need, and the pages that follow a choice.
public partial class Talk3View
{
    const string CharacterFolder = "CharactersFullDiced/";

    // Of the places and characters to come. Bundles forget large ones that nobody holds, and to read one takes longer than a frame.
    Texture[] pictures;

    static readonly Dictionary<string, Func<JsonDictionary, TalkCommandModel>> CommandClasses = new()
    {
        ["text"] = record => new TextManager(record),
        ["show_background"] = record => new ShowBackground(record),
        ["hide_background"] = record => new HideBackground(record),
        ["show_foreground"] = record => new ShowForeground(record),
        ["hide_foreground"] = record => new HideForeground(record),
        ["enter_character"] = record => new EnterCharacter(record),
        ["exit_character"] = record => new ExitCharacter(record),
        ["fade_in"] = record => new FadeIn(record),
        ["fade_out"] = record => new FadeOut(record),
        ["shake"] = record => new Shake(record),
        ["selection"] = record => new Selection(record),
        ["jump"] = record => new Jump(record),
        ["play_bgm"] = record => new PlayBgm(record),
        ["stop_bgm"] = record => new StopBgm(record),
        ["play_se"] = record => new PlaySe(record),
        ["stop_se"] = record => new StopSe(record),
        ["play_voice"] = record => new PlayVoice(record),
        ["stop_voice"] = record => new StopVoice(record),
        ["battle"] = record => new Talk.Battle(record),
        ["wait"] = record => new Talk.Wait(record),
        ["change_color"] = record => new ChangeColor(record),
        ["reset_color"] = record => new ResetColor(record),
        ["play_effect"] = record => new PlayEffect(record),
        ["stop_effect"] = record => new StopEffect(record),
        ["fullvoice"] = record => new FullVoice(record),
        ["change_character_scale"] = record => new ChangeCharacterScale(record),
        ["end"] = record => new End(record),
    };

    static ScenarioVoiceService Voices => ScenarioVoiceService.Instance;

    /// <summary>Learns which lines of a quest are spoken.</summary>
    public IEnumerator LoadConfig(string questId)
    {
        if (!string.IsNullOrEmpty(questId)) yield return Voices.LoadConfig(questId);
    }

    public IEnumerator LoadConfigForDemoBattleScenario(JsonCollection page)
    {
        if (page.FirstOrDefault()?.dictionary is { } first && first.ContainsKey("command")) yield return LoadConfig(first.GetValue("id", ""));
    }

    public void LoadScripts(JsonCollection page, string jumpId = "")
    {
        (commands, removedCommands) = (new(page.Count), new(page.Count));
        Append(page);
        if (jumpId != "") RefreshScripts(jumpId);
    }

    protected virtual void Append(JsonCollection page)
    {
        foreach (var record in page) CreateCommand(record);
    }

    /// <summary>Adds what a record asks for. Unknown commands are passed over.</summary>
    public void CreateCommand(JsonObject record)
    {
        if (record?.dictionary is not { } values || Create(values.GetValue("command", ""), values) is not { } command) return;
        if (command.command is "text" or "enter_character") BuildFullVoiceCommand(values);
        Add(command);
    }

    protected virtual TalkCommandModel Create(string command, JsonDictionary record) => CommandClasses.GetValueOrDefault(command)?.Invoke(record);

    protected void Add(TalkCommandModel command) => commands.Add(command);

    /// <summary>A spoken line has its voice right before it.</summary>
    public virtual void BuildFullVoiceCommand(JsonDictionary record)
    {
        var id = record.GetValue("id", "");
        if (record.GetValue("text", "") == "" || Voices.GetVoiceId(id) is not { Length: > 0 } voice) return;
        Add(new FullVoice(new(new Hashtable { ["id"] = id, ["command"] = "fullvoice", ["args"] = new[] { Voices.GetQuestId(), voice } })));
    }

    public IEnumerator LoadResources()
    {
        using var loads = new CoroutineUnifier(AssetBundleService.Instance);
        // Places are shown also when all else is skipped.
        if (Shared.Skip)
            foreach (var path in commands.OfType<ShowBackground>().Select(BundleOf).Distinct()) loads.Add(AssetBundleService.Instance.LoadAssetBundleAsyncCoroutine(path, null, BundleCacheLevel.MIN, true));
        else foreach (var path in commands.Select(BundleOf).Prepend("ScenarioSE").Prepend("Foreground").OfType<string>().Distinct())
            loads.Add(AssetBundleService.Instance.LoadAssetBundleAsyncCoroutine(path, null, BundleCacheLevel.MIN, true));
        if (Shared.IsChecker && !Shared.Skip)
            foreach (var path in commands.Where(IsLoose).Select(command => CharacterFolder + command.characterId).Distinct())
                foreach (var file in new[] { "/out.png", "/out.json" }) loads.Add(AssetBundleService.Instance.LoadExternalAsync(path + file, _ => { }));
        // A story that is skipped may be at its battle sooner.
        yield return ModalService.Instance.Loading(this, Load());

        IEnumerator Load()
        {
            yield return loads.Wait();
            var paths = commands.Select(PictureOf).OfType<string>().Distinct().ToArray();
            var reading = World.Aside(() => paths.AsParallel().Select(path => AssetBundleService.Instance.LoadAsset<Texture>(path)).ToArray());
            yield return reading;
            pictures = reading.Result;
        }
    }

    static string PictureOf(TalkCommandModel command) => command switch
    {
        ShowBackground => $"AnimateBG/{command.args[0]}/{command.args[0]}.png",
        EnterCharacter when BundleOf(command) is { } bundle => bundle + "/out.png",
        _ => null,
    };

    static string BundleOf(TalkCommandModel command) => command switch
    {
        { characterId: not "" } when command.command.Contains("_character") => IsLoose(command) ? null : CharacterFolder + command.characterId,
        ShowBackground => "AnimateBG/" + command.args[0],
        { characterId: not "" } when command.command.Contains("_voice") => "Voice/" + command.characterId,
        FullVoice => "ScenarioVoice/" + command.args[0],
        _ => null,
    };

    // A new picture that no bundle holds yet. Only the checker shows it.
    static bool IsLoose(TalkCommandModel command) => command.characterId != "" && command.command.Contains("_character")
        && AssetBundleService.Instance.GetAssetBundleName($"{CharacterFolder}{command.characterId}/out.png") == "";

    public void ProcessJumpCommand(string route, string jumpId)
    {
        if (IsLoaded(jumpId)) RefreshScripts(jumpId);
        else GetNextScenario(route switch { "scenario" => 0, "route_A" => 1, _ => 2 }, jumpId, false, "");
    }

    bool IsLoaded(string scriptId) => commands.Concat(removedCommands).Any(command => command.scriptId == scriptId);

    public void GetNextScenario(int routeNum, string jumpId, bool isRed, string selectionId) =>
        Run(InnerGetNextScenario(routeNum, jumpId, isRed, selectionId), nameof(InnerGetNextScenario));

    IEnumerator InnerGetNextScenario(int routeNum, string jumpId, bool isRed, string selectionId)
    {
        var next = Shared switch
        {
            { IsBranchQuest: true } => Commands.QuestBranch.Next(Shared.QuestId, routeNum, selectionId),
            { IsCollection: true } => Commands.ScenarioCollection.Next(routeNum),
            { IsCouplingQuest: true } => Commands.CouplingQuest.Next(routeNum, selectionId),
            _ => Commands.Quest.NextScenario(routeNum, isRed, selectionId),
        };
        yield return Fetch(next, body =>
        {
            int count = commands.Count;
            Append(body.collection ?? body["commands"].collection ?? TalkCommandHelper.Dictionary2Collection(body["commands"].dictionary));
            // A page without the place to jump to is read from its top.
            if (!IsLoaded(jumpId) && commands.Count > count) jumpId = commands[count].scriptId;
            RefreshScripts(jumpId);
            Run(LoadResources());
        }, PageFailure);
    }

    protected virtual string PageFailure => "获取剧情失败";

    // Makes the record with that id the current one.
    void RefreshScripts(string jumpId)
    {
        List<TalkCommandModel> all = [.. removedCommands, .. commands];
        int place = all.FindIndex(command => command.scriptId == jumpId);
        if (place < 0) place = all.Count;
        (removedCommands, commands) = (all[..place], all[place..]);
        foreach (var command in commands) command.Rearm();
    }
}
