using Tarnesk.Battle;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// Plays back a battle that the server has computed: asks for a round, shows it, tells the server, and so on until there is a winner.
/// It lives as long as the battle's screen.
/// </summary>
public partial class BattleEngine : SingletonComponent<BattleEngine>
{
    public const int FullVitality = 100;
    const int LastStage = 8;
    const float BannerSeconds = 2, EntranceSeconds = 0.5f, RetrySeconds = 0.5f;

    [Scene] SceneObject world;
    [Scene] BattleBackground background;
    [Scene] BattleOverlay overlay;
    [Scene] public BattleResourceLoader Resources;
    [Scene] public BattleUI BattleUI;

    bool mIsFirstRound;
    int vitality;

    /// <summary>The battle is over; gets the last reply, or null from a battle that is only told.</summary>
    public event Action<JsonObject> FinishEvent = _ => { };

    public UnitManager UnitManager { get; } = new();
    public CommandManager CommandManager { get; } = new();
    public QuestShared Shared { get; set; }

    public SceneObject World => world;
    public BattleBackground Background => background;
    public BattleOverlay Overlay => overlay;

    /// <summary>The battle is under way.</summary>
    public bool IsPlay { get; private set; }

    /// <summary>A round is on its way or being reported; nothing moves on.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>In this round.</summary>
    public bool IsSpecialSkillUsed { get; private set; }

    /// <summary>What special skills are paid with, up to 100.</summary>
    public int Vitality
    {
        get => vitality;
        set
        {
            if (value >= FullVitality && vitality < FullVitality && IsPlay) SoundService.Instance.PlaySe(BattleRules.SeRecoverySpecialSkill);
            vitality = Math.Min(value, FullVitality);
            BattleUI.SetVitality(vitality);
        }
    }

    public void Initialize(QuestShared shared)
    {
        Shared = shared;
        background.SetImage(shared.BackgroundName, shared.IsBattleTower);
        if (shared.IsChecker && ConfigService.Instance.General.IsDevelopment)
        {
            overlay.SetVisible(Color.Black);
            return;
        }
        InitializeTutorial();
        Vitality = 0;
    }

    public void Play()
    {
        mIsFirstRound = true;
        if (IsTutorial) TutorialStartRound(); else StartRound();
    }

    public void StartRound()
    {
        IsLoading = true;
        Run(InnerStartRound());
    }

    /// <summary>Plays the battle on after a defeat was paid for.</summary>
    public void Retry(JsonDictionary raw) => Run(InnerRetry());

    /// <summary>
    /// Stops the playback for what the player wants to decide, as soon as all that plays has come to its end: he chooses by what he sees.
    /// When the last blow has settled the battle there is nothing left to decide.
    /// </summary>
    public void PauseToAsk(Action question) => CommandManager.Pause(() => Run(InnerAsk(question)));

    /// <summary>Lets the hero in that slot use its special skill now. The playback has to be paused.</summary>
    public void InvokeSpecialSkill(long slot) => Run(IsTutorialOpen || Shared.IsDemo ? TutorialInvokeSpecialSkill(slot) : InnerInvokeSpecialSkill(slot));

    public void AddBox(int rarity)
    {
        Shared.Boxes[rarity] = Shared.Boxes.GetValueOrDefault(rarity) + 1;
        BattleUI.AddBox(rarity);
    }

    public void AddWorld(Component component) => component.Object.MoveTo(world);

    public void BeginMotions()
    {
        foreach (var unit in UnitManager.GetAll()) unit.PlayMotion("idle_action", 0, false);
    }

    public RpcCommand CommandBattle() => Shared.IsBattleTower ? Commands.BattleTower.Battle() : Commands.Quest.Battle();
    public RpcCommand CommandStartRound() => Shared.IsBattleTower ? Commands.BattleTower.StartRound() : Commands.Quest.StartRound();
    public RpcCommand CommandEndRound() => Shared.IsBattleTower ? Commands.BattleTower.EndRound() : Commands.Quest.EndRound();
    public RpcCommand CommandFinish() => Shared.IsBattleTower ? Commands.BattleTower.Finish() : Commands.Quest.Finish();

    protected override void Frame()
    {
        if (IsPlay && !IsLoading && !CommandManager.Update()) EndRound();
    }

    IEnumerator InnerStartRound()
    {
        JsonDictionary raw = null;
        yield return mIsFirstRound ? ModalService.Instance.LoadingTips(this, Load()) : ModalService.Instance.Loading(this, Load());
        BattleUI.Show();

        if (!IsPlay)
        {
            overlay.SetNotVisible();
            yield return EnterEnemies();
            if (UnitManager.GetLeader("right") is { } leader) Resources.LoadAndPlayVoice(leader.cardId, BattleRules.VoiceStartRound);
            UIEffectSpawner.Instance.SpawnBattleStartEffect();
            yield return Wait.Seconds(BannerSeconds);
        }
        if (tutorialCount != SkillTutorial)
        {
            IsSpecialSkillUsed = false;
            BattleUI.EnableSkillButton = BattleUI.EnableBattleSituationButton = !CommandManager.isFinalTurn;
            if (raw.GetObject("round") is { } round) UIEffectSpawner.Instance.SpawnBattleRoundEffect((int)round);
            BeginMotions();
            yield return Wait.Seconds(BannerSeconds);
        }
        IsLoading = false;
        if (!IsTutorial) IsPlay = true;

        IEnumerator Load()
        {
            mIsFirstRound = false;
            yield return ApplicationHelper.CollectAside();
            yield return Fetch(RoundRequest(), body => raw = body.dictionary, "300384");
            yield return SetUpBattleScene(raw);
        }
    }

    RpcCommand RoundRequest() =>
        Shared.IsDemo ? Commands.DemoBattle.GetBattle(Shared.DemoCount) :
        Shared.IsAprilfool ? Commands.DemoBattle.GetAprilfoolBattle(Shared.AprilfoolCount) :
        IsTutorial ? Commands.DemoBattle.GetTutorialBattle(tutorialCount) :
        CommandStartRound();

    IEnumerator SetUpBattleScene(JsonDictionary raw)
    {
        // Who fights in the first round the quest has told, too.
        if (!IsPlay && raw.GetObject("units")?.collection is not { Count: > 0 }) raw["units"] = Shared.Raw?.GetObject("units");
        var (units, sheets) = (raw.GetObject("units")?.collection, SpriteSheetService.Instance);
        units?.RemoveAll(unit => unit is not { IsDictionary: true });
        if (IsPlay)
        {
            yield return LoadNewUnits(units);
            UnitManager.UpdateUnits(units);
        }
        else
        {
            // The player's own units were loaded before the battle, if the quest has told of them.
            bool isNew = Shared.IsDemo || Shared.IsAprilfool || IsTutorial || Shared.Raw?.GetObject("units") == null;
            yield return isNew ? Resources.LoadVoices(raw, 4) : Resources.LoadVoicesSide(raw, false, 4);
            if (isNew) sheets.AddLoadableAllUnitAssets(raw, ""); else sheets.AddLoadableEnemyUnitAssets(raw, "");
            Resources.AddLoadSkillVams(raw);
            yield return Resources.LoadSkillVamWait(5);
            yield return sheets.LoadWait(6);
            UnitManager.Clear();
            UnitManager.Create(units);
            // All at once is too much for a frame.
            yield return null;
        }
        CommandManager.Build(raw.GetObject("turns")?.dictionary, null);
        yield return sheets.LoadWait(7);
        yield return Resources.LoadSkillVamWait(LastStage);
        if (raw.GetObject("before_vitality") is { } before) Vitality = (int)before;
        if (raw.GetObject("special_skills") is { } skills) Shared.SpecialSkills = skills.dictionary;
    }

    // Reinforcements.
    IEnumerator LoadNewUnits(JsonCollection units)
    {
        var added = UnitManager.GetNew(units).ToArray();
        if (added.Length == 0) yield break;
        SpriteSheetService.Instance.AddLoadableAllUnitAssets(added, "");
        foreach (var unit in added) Resources.AddLoadSkillVam(unit.skillId);
        yield return SpriteSheetService.Instance.LoadWait();
        yield return Resources.LoadSkillVamWait(-1);
    }

    void EndRound()
    {
        if (Shared.IsChecker) return;
        IsLoading = true;
        Run(InnerEndRound());
    }

    IEnumerator InnerEndRound()
    {
        if (Shared.IsDemo) yield return DemoFinish();
        else if (Shared.IsAprilfool)
        {
            Shared.AprilfoolCount++;
            FinishEvent(null);
        }
        else if (IsTutorial) TutorialFinish();
        else yield return Fetch(CommandEndRound(), reply =>
        {
            if (reply.GetObject("win") != null) FinishEvent(reply); else StartRound();
        }, "300384");
    }

    IEnumerator EnterEnemies() => Enter("left");
    IEnumerator EnterEnemiesForAlly() => Enter("right");

    IEnumerator Enter(string side)
    {
        foreach (var unit in UnitManager.GetAll(side))
        {
            if (unit.isDeath || !CardHelper.IsEvil(unit.cardId)) continue;
            unit.FadeIn();
            EffectSpawner.Instance.SpawnEnterEffect(unit.footPosition);
            yield return Wait.Seconds(EntranceSeconds);
        }
    }

    IEnumerator InnerAsk(Action question)
    {
        while (CommandManager.isLastTurnPlaying) yield return null;
        bool isSettled = new[] { "left", "right" }.Any(side => UnitManager.GetAll(side).All(unit => unit.nowLife <= 0));
        if (!isSettled)
        {
            question();
            yield break;
        }
        // Others may come in the next round.
        BattleUI.EnableGiveupButton = true;
        CommandManager.Resume();
    }

    IEnumerator InnerInvokeSpecialSkill(long slot)
    {
        var unit = UnitManager.Get("right", slot);
        long skillId = unit.model.specialSkillId;
        JsonDictionary raw = null;
        yield return Fetch(Commands.Quest.PlayerSkill(slot, CommandManager.currentTurnIndex), body => raw = body.dictionary ?? [], refused: GoOn);
        if (raw == null) yield break;
        IsSpecialSkillUsed = true;
        Resources.AddLoadSkillVam(skillId);
        yield return Resources.LoadSkillVamWait(-1);
        yield return UIEffectSpawner.Instance.SpawnSpecialSkillEffect(CardHelper.ConvertGeneration1(unit.cardId), unit.jobRank, skillId);
        yield return PlayByScript(raw);
        DebugPanel.Log(MasterService.Instance.Get<Queries.SpecialSkills>().rows.Find(row => row.specialSkillId == skillId)?.specialSkillName);
        BattleUI.EnableBattleSituationButton = true;

        // The hero has fallen meanwhile, or has used it on another device. The round goes on without it.
        void GoOn()
        {
            Overtaken();
            BattleUI.EnableSkillButton = BattleUI.EnableBattleSituationButton = true;
            CommandManager.Resume();
        }
    }

    /// <summary>Plays a reply in place of what was left of the round.</summary>
    public IEnumerator PlayByScript(JsonDictionary raw)
    {
        IsPlay = IsLoading = true;
        yield return SetUpBattleScene(raw);
        IsLoading = false;
    }

    IEnumerator InnerRetry()
    {
        BattleUI.Hide();
        overlay.SetVisible(Color.Black);
        // What was asked for while the defeat was shown is forgotten.
        CommandManager.Dispose();
        BattleUI.EnableGiveupButton = true;
        UnitManager.Reset();
        overlay.SetNotVisible();
        yield return Wait.Seconds(RetrySeconds);
        BattleUI.Show();
        StartRound();
    }
}
