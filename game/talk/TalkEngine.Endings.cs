using Tarnesk.Models;

namespace Tarnesk.Talk;

// Where a story leads when it is over.
public partial class TalkEngine
{
    const float FinaleSeconds = 2;
    const int FirstPart = 1, SecondPart = 2;

    /// <summary>Leaves by the way that fits the kind of story.</summary>
    public void End()
    {
        if (Shared.IsChecker) ViewService.Instance.ChangeView("ScenarioChecker");
        else if (Shared.IsBranchQuest) FinishBranchScenario();
        else if (Shared.IsBattleTower) FinishBattleTower();
        else if (Shared.IsCollection || Shared.IsCouplingQuest) endCallback?.Invoke();
        else if (Shared.IsDemo) DemoFinish();
        else if (TutorialService.Instance is { already: true }) TutorialFinish();
        else if (Shared.IsAprilfool) AprilfoolFinish2018();
        else FinishScenario();
    }

    public void FinishScenario() => Run(Fetch(Commands.Quest.Finish(), OnFinished, "データの取得に失敗しました"));
    public void TutorialFinish() => Run(Fetch(Commands.Quest.TutorialFinish(), FinishBattle, "不存在的数据获取失败"));
    public void FinishBattleTower() => Run(Fetch(Commands.BattleTower.Finish(), BattleTowerResultView.Open, "データの取得に失敗しました"));
    public void FinishBranchScenario() => Run(Do(Commands.QuestBranch.Finish(Shared.QuestId), _ => endCallback(), overtaken: () => endCallback()));
    public void AprilfoolFinish2018() => ViewService.Instance.ChangeView(new HomeView.Context { isFrom18040101EventQuest = true });

    public void FinishBattle(JsonObject result) => ViewService.Instance.ChangeView(new QuestResultView.Context { resultInfo = result, shared = Shared });

    void OnFinished(JsonObject result)
    {
        var finish = new QuestFinish(result.dictionary);
        // What follows runs when this stage is gone, so it holds on to nothing of it but the quest.
        var shared = Shared;
        Action showResult = () => ViewService.Instance.ChangeView(new QuestResultView.Context { resultInfo = result, shared = shared });
        if (finish.animationFlg && finish.partId == SecondPart)
        {
            SoundService.Instance.Stop("", 1);
            fadeImage.Object.TweenAlpha(1, FinaleSeconds, then: () => ViewService.Instance.AddView(new TalkPart2EndView.Context { onCloseAction = showResult }));
        }
        else if (finish.animationFlg && finish.partId == FirstPart)
        {
            SoundService.Instance.Stop("", 1);
            ViewService.Instance.ChangeView(new MovieView.Context { movieType = MovieView.MovieType.First, onCloseEvent = () => showResult() });
        }
        else if (finish.scenarioFlg && !finish.animationFlg) ViewService.Instance.ChangeView(PlaceOf(finish));
        else showResult();
    }

    // The map opens at the stage that this one has opened, else at the same again; a hero's own story is on none.
    static QuestView.Context PlaceOf(QuestFinish finish) => finish switch
    {
        { questType: QuestFinish.Constants.QuestTypeLore } => QuestView.StoriesOf($"{finish.cardId}", $"{finish.questId}"),
        { questType: QuestFinish.Constants.QuestTypeMain, firstAttained: true, nextQuest: { } next } => new() { memory = QuestResultDeckView.PlaceOf(next, finish) },
        _ => new()
        {
            memory = new()
            {
                selectIdType = QuestView.Constants.QuestIdTypeStage,
                partId = $"{finish.partId}", chapterId = $"{finish.chapterId}", stageId = $"{finish.stageId}", questId = $"{finish.questId}",
            },
        },
    };

    /// <summary>The demo is over, or the player has skipped it.</summary>
    public void DemoFinish()
    {
        if (Shared.IsDemoCollection) ViewService.Instance.ChangeView(new MovieView.Context { isDemoCollection = true });
        else
        {
            ViewService.Instance.ChangeView(new GachaSelectGenerationContinuityView.Context());
            SoundService.Instance.Play(BgmKeys.Gacha);
        }
        Shared.DemoCount = 0;
        if (!Shared.IsDemo) return;
        ModalService.Instance.ClosePrologueWindow();
        Shared.IsDemo = false;
    }
}
