using Tarnesk.Battle;
using Tarnesk.Models;

namespace Tarnesk;

// The roads out of a battle.
public partial class BattleView
{
    const int ContinuePrice = 200, LoreQuest = 2;

    static IEnumerable<BattleUnit> Heroes => engine.UnitManager.GetAll("right");

    /// <summary>How many heroes still have a soul. A battle that was resumed as lost has no units yet; the quest's own data tells of them.</summary>
    static int AliveCount => engine.UnitManager.GetAll().Length > 0
        ? Heroes.Count(hero => !hero.isDeath)
        : (engine.Shared.Raw.GetObject("units")?.collection ?? []).Select(raw => new Unit(raw.dictionary)).Count(unit => !unit.isLeft && !unit.isDeath);

    static bool IsAnybodyAlive => AliveCount > 0;

    static bool SkipsFailedPopup => (bool)SaveDataService.Instance.GetValue(SaveDataKeys.QuestFailedPopupSkip);

    public void OnFinish(JsonObject raw)
    {
        SaveDataService.Instance.SetValue(SaveDataKeys.BattleFastforward, ui.IsFastforward);
        SaveDataService.Instance.Save();
        var reply = raw.dictionary;
        Run(reply.GetValue("win", false) ? InnerOnWin(reply.GetValue("has_next", false)) : InnerOnLose());
    }

    public IEnumerator InnerOnWin(bool hasNext)
    {
        var shared = engine.Shared;
        var effect = Celebrate(withVoice: true);
        shared.Viality = engine.Vitality;
        shared.SpecialSkills = shared.SpecialSkills;
        if (!shared.IsBattleTower) yield return Fetch(Commands.Quest.Next(), body => shared.Raw = body.GetObject("units") == null ? shared.Raw : body.dictionary);
        yield return WaitForCelebration(effect);

        if (hasNext) OpenNextBattle(shared);
        else if (shared.IsBattleTower) yield return BattleTowerResultView.Finish();
        else ReturnToStory();
    }

    /// <summary>A floor of the tower goes on in the tower's own screen.</summary>
    protected virtual void OpenNextBattle(QuestShared shared) => ViewService.Instance.ChangeView(new Context(shared));

    public IEnumerator InnerOnLose()
    {
        ui.EnableGiveupButton = false;
        UIEffectSpawner.Instance.SpawnLoseEffect();
        yield return Wait.Seconds(BannerSeconds);
        if (!engine.Shared.IsBattleTower && IsAnybodyAlive) OpenContinueView();
        else yield return InnerGiveup(false);
    }

    static BattleEffect Celebrate(bool withVoice)
    {
        foreach (var hero in Heroes) hero.PlayMotion("idle_action", 0, false);
        if (withVoice && engine.UnitManager.GetLeader("right") is { } leader)
            SoundService.Instance.LoadAndPlay_Voice(leader.cardId, BattleRules.VoiceWin, SoundService.AudioSourceChannel.VOICE_01);
        return UIEffectSpawner.Instance.SpawnWinEffect();
    }

    static IEnumerator WaitForCelebration(BattleEffect effect)
    {
        while (effect is { IsFinished: false }) yield return null;
        yield return SoundService.Instance.WaitFinishPlayingSoundEffect(SoundService.AudioSourceChannel.VOICE_01);
    }

    static void ReturnToStory() => ViewService.Instance.ChangeView(new Talk3View.Context(engine.Shared));

    // Battles that are told

    public void OnDemoFinish(JsonObject raw)
    {
        SpriteSheetService.Instance.Unload();
        ReturnToStory();
    }

    public void OnTutorialFinish(JsonObject raw) => Run(FinishTutorial());
    public void OnAprilfoolFinish(JsonObject raw) => Run(FinishAprilfool());

    static IEnumerator FinishTutorial()
    {
        yield return WaitForCelebration(Celebrate(withVoice: true));
        SpriteSheetService.Instance.Unload();
        ReturnToStory();
    }

    static IEnumerator FinishAprilfool()
    {
        var effect = Celebrate(withVoice: false);
        while (effect is { IsFinished: false }) yield return null;
        ReturnToStory();
    }

    // Giving up

    public void OnClickGiveupButton()
    {
        ui.EnableGiveupButton = false;
        engine.PauseToAsk(OpenGiveupView);
    }

    public void OpenGiveupView()
    {
        ui.EnableGiveupButton = false;
        ViewService.Instance.AddModalView(GetGiveupPopupContext(engine.Shared, () => Run(InnerGiveup(true)), () =>
        {
            ui.EnableGiveupButton = true;
            engine.CommandManager.Resume();
        }));
    }

    protected virtual ViewContext GetGiveupPopupContext(QuestShared shared, Action onDecide, Action onCancel) =>
        new BattleGiveupView.Context(shared, onDecide, onCancel);

    public IEnumerator InnerGiveup(bool showEffect)
    {
        if (showEffect)
        {
            UIEffectSpawner.Instance.SpawnLoseEffect();
            yield return Wait.Seconds(BannerSeconds);
        }
        TalkView.ResetStaticParam();
        yield return CallGiveup();
    }

    protected virtual IEnumerator CallGiveup()
    {
        yield return Do(Commands.Quest.GiveUp());
        var window = engine.Shared.QuestType == LoreQuest ? QuestView.StartWindowType.Lore : QuestView.StartWindowType.Quest;
        Leave(IsAnybodyAlive || SkipsFailedPopup, window);
    }

    public void OpenContinueView() => ViewService.Instance.AddModalView(new BattleContinueView.Context(ContinuePrice,
        // Who has gone on elsewhere meanwhile can't do so here: the home screen leads to where the battle is.
        () => Run(Do(Commands.Quest.Retry(), body => engine.Retry(body.dictionary), refused: () =>
        {
            Overtaken();
            OpenContinueView();
        }, overtaken: RpcService.GoHome)),
        () => Run(GiveupAndGetCardsAll()),
        () => ViewService.Instance.OpenModalView("MagicView", OpenContinueView))
        // Whoever has lost all souls stays down.
        { Message = $"魂の残る{AliveCount}人が立ち上がります。\n魔石を使って、戦いを続けますか？" });

    public IEnumerator GiveupAndGetCardsAll()
    {
        yield return Do(Commands.Quest.GiveUp());
        Leave(SkipsFailedPopup);
    }

    // Who has lost everybody is told how to become stronger.
    static void Leave(bool atOnce, QuestView.StartWindowType window = QuestView.StartWindowType.Quest)
    {
        if (atOnce) ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = window });
        else ViewService.Instance.AddModalView(new QuestFailedPopup.Context());
    }
}
