using Tarnesk.Battle;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Hosts one battle of a quest: loads it, starts it on the server, and takes every road out of it.</summary>
public partial class BattleView : ViewBase
{
    const float OverlaySeconds = 0.1f, BannerSeconds = 2, ToldZoom = 0.78f;
    const int BattleMusic = 2, FirstBossDemo = 3, FirstBossAprilfool = 2;

    [Scene] SceneObject? debugPanel;

    protected static BattleEngine engine => BattleEngine.Instance;
    static BattleUI ui => engine.BattleUI;

    public class Context : ViewContext
    {
        [Needed] public QuestShared shared;

        /// <summary>Runs in place of the battle, for tools.</summary>
        public Action onAdd;

        public Context() => showInfoMenuOnChangeView = false;
        public Context(QuestShared shared, Action? onAdd = null) : this() => (this.shared, this.onAdd) = (shared, onAdd);
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent) => Initialize((Context)viewLoadEvent.Context);

    protected IEnumerator Initialize(Context context)
    {
        var shared = context.shared;
        ModalService.Instance.OpenLoadingTips();
        BattleCamera.Instance.SetFrontBackCameraActive(false);
        yield return LoadBundles(shared.IsBattleTower ? "AnimateBGForBattleTower" : $"AnimateBG/{shared.BackgroundName}", "SkillNames",
            (float)SaveDataService.Instance.GetValue(SaveDataKeys.SeVolume) > 0 ? "Sound" : null);

        debugPanel?.Active = ConfigService.Instance.General.IsDevelopment && !shared.IsChecker;
        var place = BattleBackground.Read(shared.BackgroundName, shared.IsBattleTower);
        yield return place;
        engine.Initialize(shared);
        GC.KeepAlive(place);
        if (shared.IsChecker)
        {
            context.onAdd?.Invoke();
            yield break;
        }
        SoundService.Instance.InitializeSystemSounds([BattleRules.SeStartBattle, BattleRules.SeStartRound, BattleRules.SeDropBox, BattleRules.SeDropBoxRare,
            BattleRules.SeWin, BattleRules.SeLose, BattleRules.SeUseSpecialSkill, BattleRules.SeRecoverySpecialSkill]);
        engine.Vitality = shared.Viality;
        ui.Initialize(shared);

        if (shared.IsDemo) yield return PrepareTold(OnDemoFinish, shared.DemoCount >= FirstBossDemo ? 2 : null);
        else if (shared.IsAprilfool) yield return PrepareTold(OnAprilfoolFinish, shared.AprilfoolCount >= FirstBossAprilfool ? shared.AprilfoolCount : null);
        else if (TutorialService.Valid && TutorialService.Instance.already)
        {
            engine.FinishEvent += OnTutorialFinish;
            ui.ClickSkillButtonEvent += OnTutorialClickSkillButton;
            ui.BattleGroup = 1;
            yield return engine.Resources.LoadCharactersSpecial(shared.Raw.GetObject("units")?.collection);
        }
        else yield return PrepareBattle(shared);
    }

    // Nobody plays in it, but for the special skill that the prologue asks for. From some battle on a boss needs room.
    IEnumerator PrepareTold(Action<JsonObject> onFinish, int? bossBattle)
    {
        engine.FinishEvent += onFinish;
        ui.ClickSkillButtonEvent += OnTutorialClickSkillButton;
        ui.Interactable = false;
        ui.BattleGroup = bossBattle ?? 1;
        if (bossBattle == null) yield break;
        yield return LoadBundles("ExcludeUnitImages");
        BattleCamera.Instance.Zoom(ToldZoom);
    }

    IEnumerator PrepareBattle(QuestShared shared)
    {
        var units = shared.Raw.GetObject("units")?.collection;
        yield return engine.Resources.LoadCharactersKo(units);
        yield return engine.Resources.LoadCharactersSpecial(units);
        if (!shared.IsBattle) yield return Fetch(engine.CommandBattle(), body => { if (body.GetObject("battle_count") is { } count) ui.BattleGroup = (int)count; });
        SpriteSheetService.Instance.AddLoadableAllUnitAssets(shared.Raw, "");
        yield return SpriteSheetService.Instance.LoadWait(2);
        yield return engine.Resources.LoadVoices(shared.Raw, 3);
        engine.FinishEvent += OnFinish;
        ui.ClickGiveupButtonEvent += OnClickGiveupButton;
        ui.ClickSkillButtonEvent += OnClickSkillButton;
    }

    static IEnumerator LoadBundles(params string[] bundles)
    {
        using var unifier = new CoroutineUnifier(AssetBundleService.Instance) { ChildLoadStage = 0 };
        foreach (var bundle in bundles)
            if (bundle != null) unifier.Add(AssetBundleService.Instance.LoadAssetBundleAsyncCoroutine(bundle, null, BundleCacheLevel.MIN, true));
        yield return unifier.Wait();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        ModalService.Instance.CloseLoadingTips();
        BattleCamera.Instance.SetFrontBackCameraActive(true);
        var chosen = UserService.Instance.status?.bgmPlayerStatusList?.Find(music => music.dispId == BattleMusic && music.bgmFileName != "");
        if (chosen != null) SoundService.Instance.Play(chosen.bgmFileName, "", 0, false);
        else SoundService.Instance.Play(engine.Shared.BgmName, "", 0, true);
    }

    public override void OnViewDidChange()
    {
        var shared = engine.Shared;
        if (shared.IsChecker) return;
        if (shared.IsBattle)
        {
            engine.Overlay.FadeOut(OverlaySeconds, Color.Black);
            if (shared.IsLose)
            {
                Run(InnerOnLose());
                return;
            }
        }
        engine.Play();
    }

    public override void OnViewWillRemove()
    {
        ModalService.Instance.CloseLoadingTips();
        World.Current.Clock.Scale = 1;
        if (engine.Shared == null) return;
        engine.Shared.IsBattle = false;
        if (TutorialService.Instance is not { already: true }) World.Current.Movies.Forget();
    }

    /// <summary>Behind the last turn nothing can be done any more.</summary>
    public virtual void OnFinalTurn() => ui.EnableSkillButton = ui.EnableBattleSituationButton = false;

    // Special skills

    public void OnClickSkillButton() => engine.PauseToAsk(OpenSpecialSkillView);

    public void OnTutorialClickSkillButton()
    {
        OpenSpecialSkillView();
        engine.OnCheckPoint();
    }

    public void OpenSpecialSkillView() => ViewService.Instance.AddModalView(new BattleSituationView.Context(BattleSituationView.ToggleType.SpecialSkill,
        engine.Vitality, engine.Shared.SpecialSkills, engine.InvokeSpecialSkill, OpenRecoveryVitalView, () =>
        {
            ui.EnableSkillButton = ui.EnableBattleSituationButton = true;
            engine.CommandManager.Resume();
        }));

    public void OpenRecoveryVitalView() => ViewService.Instance.AddModalView(new BattleRecoveryVitalView.Context(BattleUI.RecoveryPrice,
        () => BattleUI.RecoverVitality(Commands.Quest.RecoverVitality(engine.CommandManager.currentTurnIndex), OpenSpecialSkillView),
        OpenSpecialSkillView,
        () => ViewService.Instance.OpenModalView("MagicView", OpenRecoveryVitalView)));
}
