namespace Tarnesk;

// New things appear one after the other: targets, the way to the next rank, its prizes, boxes, points of events.
public partial class QuestResultView
{
    const float NextSeconds = 0.2f, TickSeconds = 1 / 30f;

    bool CheckShowAnime() => questFinishInfo.dropList != null || achievementPrizeIcons.Count > 0
        || questFinishInfo.targetList.Exists(target => target.targetClear == 1)
        || questFinishInfo.questPoint is { getQuestPoint: not 0 } point && point.hadQuestPoint < point.maxQuestPoint;

    void CheckScene()
    {
        IEnumerator steps = scene switch
        {
            1 => SceneTargetResult(),
            2 => SceneTargetReward1(),
            3 => SceneTargetReward2(),
            4 => SceneQuestReward(),
            5 => SceneEventPoint(),
            6 => SceneBoosterPoint(),
            _ => null,
        };
        if (steps != null) Run(steps);
    }

    void NextScene()
    {
        scene++;
        CheckScene();
    }

    IEnumerator SceneTargetResult() => Reach(achievementTargetFrames);
    IEnumerator SceneTargetReward2() => Reach(achievementPrizeIcons);

    IEnumerator Reach<T>(List<T> pieces) where T : ReachablePiece<T>
    {
        foreach (var piece in pieces ?? [])
        {
            while (!piece.StartAchievementMove()) yield return Wait.EndOfFrame;
            yield return Wait.Seconds(NextSeconds);
        }
        NextScene();
    }

    IEnumerator SceneTargetReward1()
    {
        while (!rankGuage.MoveGage()) yield return Wait.Seconds(TickSeconds);
        NextScene();
    }

    // More and more boxes open at the same time.
    IEnumerator SceneQuestReward()
    {
        int playing = 1;
        for (int tick = 1; dropItemIcons is { Count: > 0 }; tick++)
        {
            foreach (var icon in dropItemIcons.Take(playing).ToArray())
            {
                if (!icon.PlayAnimation()) continue;
                dropItemIcons.Remove(icon);
                playing--;
            }
            yield return Wait.Seconds(TickSeconds);
            if ((tick & 10) == 0 && playing < dropItemIcons.Count) playing++;
        }
        NextScene();
    }

    IEnumerator SceneEventPoint()
    {
        if (HasSubjugation) Run(event17113001Point.StarAnime());
        NextScene();
        yield break;
    }

    IEnumerator SceneBoosterPoint()
    {
        if (HasBooster) Run(event18032201Point.StarAnime());
        NextScene();
        yield break;
    }

    /// <summary>Shows everything as it will be. A scene that runs goes on to its own end, which no longer changes anything.</summary>
    void EndAnimation()
    {
        foreach (var row in achievementTargetFrames ?? []) row.StartAchievementMove();
        rankGuage.EndMoveGage();
        foreach (var icon in achievementPrizeIcons) icon.StartAchievementMove();
        foreach (var icon in dropItemIcons ?? []) icon.SkipAnimation();
        if (HasSubjugation) event17113001Point.SkipAnimation();
        if (HasBooster) event18032201Point.SkipAnimation();
        scene = EndScene;
    }
}
