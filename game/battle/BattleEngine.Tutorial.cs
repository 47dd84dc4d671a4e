using Tarnesk.Battle;

namespace Tarnesk;

// Battles that are told, not fought: the first one of a new player and those of the prologue.
public partial class BattleEngine
{
    // The numbers of the tutorial's stages: in the third the special skill is tried, behind the last it is over.
    const int SkillTutorial = 3, LastTutorial = 4;

    // In the second round of the prologue the player uses a special skill. The battle ends at these rounds; the second time all heroes fall.
    const int SkillDemo = 2, FirstDemoEnd = 3, SecondDemoEnd = 5;

    const float FallSeconds = 0.3f, LastFallSeconds = 0.5f;

    [Scene] BattleTutorial? tutorial;

    int tutorialCount;

    bool IsTutorial => tutorialCount > 0;
    static bool IsTutorialOpen => TutorialService.Valid && TutorialService.Instance.already;

    /// <summary>The player has done what the tutorial asked for.</summary>
    public void OnCheckPoint() => tutorial?.OnCheckPoint();

    public void TutorialStartRound() => Run(InnerTutorialStartRound());

    void InitializeTutorial()
    {
        if (!IsTutorialOpen) return;
        tutorial.Initialize();
        tutorial.EndTutorialEvent += OnEndTutorial;
        tutorialCount = 1;
    }

    IEnumerator InnerTutorialStartRound()
    {
        IsLoading = true;
        yield return InnerStartRound();
        IsPlay = false;
        tutorial.Next();
    }

    void OnEndTutorial()
    {
        tutorialCount++;
        if (tutorialCount != SkillTutorial) IsPlay = true;
    }

    IEnumerator TutorialInvokeSpecialSkill(long slot)
    {
        var hero = Array.Find(UnitManager.GetAll("right"), unit => unit.slot == slot).model;
        Resources.AddLoadSkillVam(hero.specialSkillId);
        yield return Resources.LoadSkillVamWait(-1);
        yield return UIEffectSpawner.Instance.SpawnSpecialSkillEffect(hero.cardId, hero.jobRank, hero.specialSkillId);
        if (Shared.IsDemo) BattleUI.Interactable = false;
        IsPlay = true;
    }

    void TutorialFinish()
    {
        if (tutorialCount >= LastTutorial) FinishEvent(null); else TutorialStartRound();
    }

    IEnumerator DemoFinish()
    {
        Shared.DemoCount++;
        if (Shared.DemoCount == SecondDemoEnd)
        {
            yield return OnDemoDestroyUnits();
            UIEffectSpawner.Instance.SpawnLoseEffect();
            yield return Wait.Seconds(BannerSeconds);
            FinishEvent(null);
        }
        else if (Shared.DemoCount == FirstDemoEnd)
        {
            ModalService.Instance.ClosePrologueWindow();
            var enemy = UnitManager.GetLeader("left");
            enemy?.PlayMotion("death", 0, false);
            enemy?.FadeOut();
            if (enemy != null) EffectSpawner.Instance.SpawnDeadEffect(enemy.footPosition);
            yield return Wait.Seconds(LastFallSeconds);
            yield return OnDemoDestroyUnits();
            FinishEvent(null);
        }
        else if (Shared.DemoCount == SkillDemo) yield return AskForSpecialSkill();
        else StartRound();
    }

    // Without a word: the guide is yet to come. The skill's work is in the round already.
    IEnumerator AskForSpecialSkill()
    {
        yield return InnerStartRound();
        // Where the server has nothing of it in mind this round is like any other.
        var hero = UnitManager.GetAll("right").MinBy(unit => unit.slot);
        if (hero == null || SpecialSkillCardIcon.Judge(hero.model, Vitality, Shared.SpecialSkills) is not (_, false, false, false)) yield break;
        IsPlay = false;
        BattleUI.Interactable = true;
        tutorial.Initialize();
        tutorial.ShowSpecialSkill();
    }

    IEnumerator OnDemoDestroyUnits()
    {
        var heroes = UnitManager.GetAll("right");
        SpriteSheetService.Instance.AddLoadableAllUnitAssets(heroes.Select(hero => hero.model), "death");
        yield return SpriteSheetService.Instance.LoadWait();
        foreach (var hero in heroes)
        {
            hero.PlayMotion("death", 0, false);
            hero.CalcLife(-hero.nowLife);
            hero.CalcSoul(-1);
            hero.UpdateIndicator();
            EffectSpawner.Instance.SpawnSoulEffect(hero.footPosition);
            DamageSpawner.Instance.SpawnSoulDamage(hero.board.Position, 1);
            yield return Wait.Seconds(FallSeconds);
        }
        yield return Wait.Seconds(LastFallSeconds);
    }
}
