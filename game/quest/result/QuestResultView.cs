using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a quest has brought. New things appear one after the other; the first tap shows all, the next one goes on.</summary>
public partial class QuestResultView : ViewBase
{
    const int EndScene = 7;
    const float MarkWidth = 87;
    const long NewTargetVoice = 10100002, PlainVoice = 10100003;

    [Scene] Sprite bgSprite;
    [Scene] Text titleText, cardExpText, userExpText, moneyText, battleMoneyText;
    [Scene] SceneObject battleMoneyRoot, achievementList;
    [Scene] Button nextBottomButton;
    [Scene] SceneObject targetList, prizeList, barGrid;
    [Scene] ScrollPager dropListPager;
    [Scene] QuestResultRankGuage rankGuage;
    [Scene] QuestResultBetIconSet moneyBetCountIcon, expBetCountIcon, boxBetCountIcon;
    [Scene] QuestResultTargetFrame targetFramePrefab;
    [Scene] QuestResultBoxesItemIcon dropItemIconPrefab;
    [Scene] QuestTargetBar barPrefab;
    [Scene] SceneObject plumObject, bambooObject, pineObject;
    [Scene] SceneObject targetTooltip, noDropText;
    [Scene] Text targetTooltipText;
    [Scene] QuestResultItemTooltip boxesTooltip, rankPrizeTooltip;
    [Scene] Vector2 targetTooltipOffset = new(0, 40), boxesToolOffset = new(0, 62), rankPrizeTooltipOffset = new(0, 62);
    [Scene] Celebration? firstClear;
    [Scene] QuestResultEventPoint? eventPoint;
    [Scene] QuestResultEvent17113001Point? event17113001Point;
    [Scene] QuestResultEvent18032201Point? event18032201Point;

    QuestFinish questFinishInfo;
    QuestShared m_shared;
    List<QuestResultTargetFrame> achievementTargetFrames;
    List<QuestResultPrizeItemIcon> achievementPrizeIcons = [];
    List<QuestResultBoxesItemIcon> dropItemIcons;
    int scene;
    long leaderCardId;
    bool isClickedNexted;

    public class Context : ViewContext
    {
        [Needed] public JsonObject resultInfo;
        public QuestShared shared;

        public Context() => showInfoMenuOnChangeView = false;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        BackGroundService.Instance.SetBackGround(bgSprite);
        questFinishInfo = new(context.resultInfo?.dictionary);
        m_shared = context.shared;
        nextBottomButton.Clicked += OnClickNextButton;
        // The map goes on there, also for a player whom a lesson leads elsewhere or who closes the game now.
        if (questFinishInfo is { questType: QuestFinish.Constants.QuestTypeMain, firstAttained: true, nextQuest: { } next } info) MainWindow.Keep(QuestResultDeckView.PlaceOf(next, info));
        leaderCardId = questFinishInfo.growthCardList?.Find(growth => growth.card is { leader: true })?.card.cardId ?? 0;
        if (questFinishInfo.firstAttained) yield return Celebration.Prepare(leaderCardId);
        Setup();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.QuestResult);

    void Setup()
    {
        var info = questFinishInfo;
        titleText.Value = info.questName;
        userExpText.Value = $"+{info.userExp}";
        Show(cardExpText, info.cardExp, info.cardExpColorCode);
        Show(moneyText, info.money, info.moneyColorCode);
        Show(battleMoneyText, info.battleCoin, info.battleCoinColorCode);
        battleMoneyRoot.Active = info.battleCoin != 0;
        foreach (var (icon, count) in new[] { (moneyBetCountIcon, info.moneyQuestBetCount), (expBetCountIcon, info.expQuestBetCount), (boxBetCountIcon, info.boxQuestBetCount) })
        {
            icon.Object.Active = info.questType == QuestFinish.Constants.QuestTypeMain;
            icon.SetNum(count);
        }
        SetupDrops();
        achievementList.Active = info.targetList.Count > 0;
        if (info.targetList.Count > 0) SetupTargets();
        SetupEvents();
        if (info.firstAttained) firstClear?.Pass(leaderCardId);
        if (leaderCardId != 0)
            SoundService.Instance.LoadAndPlay_Voice(leaderCardId, achievementTargetFrames is { Count: > 0 } ? NewTargetVoice : PlainVoice);
        if (CheckShowAnime()) Run(Begin());
        else EndAnimation();

        static void Show(Text text, long gain, Color color) => (text.Value, text.Color) = ($"+{gain}", color);
    }

    // What was won is told when everybody can see it.
    IEnumerator Begin()
    {
        yield return Wait.Until(() => firstClear is not { IsPassing: true });
        NextScene();
    }

    void SetupDrops()
    {
        dropListPager.Object.Active = questFinishInfo.dropList is { Count: > 0 };
        noDropText.Active = !dropListPager.Object.Active;
        if (questFinishInfo.dropList is not { } drops) return;
        dropItemIcons = [];
        foreach (var drop in drops.OrderBy(drop => drop.displayIndex))
        {
            var icon = dropListPager.New(dropItemIconPrefab);
            icon.Setup(drop);
            icon.SetupIndex(dropItemIcons.Count);
            icon.SetOnMouseEvent(DropOnMouseEvent);
            icon.SetOffMouseEvent(DropOffMouseEvent);
            dropItemIcons.Add(icon);
        }
    }

    void SetupTargets()
    {
        const long New = 1, Old = 2;
        const int Rows = 6;
        var targets = questFinishInfo.targetList;
        long firstClearCount = targets.Count(target => target.targetClear == New), cleardCount = targets.Count(target => target.targetClear == Old);
        achievementTargetFrames = [];
        // There is room for six; all count.
        foreach (var (i, target) in targets.Take(Rows).Index())
        {
            var row = targetFramePrefab.Object.Copy(targetList).Get<QuestResultTargetFrame>();
            row.Setup(target);
            row.SetupIndex(i);
            row.SetOnMouseEvent(TargetOnMouseEvent);
            row.SetOffMouseEvent(TargetOffMouseEvent);
            if (target.targetClear == New) achievementTargetFrames.Add(row);
            else if (target.targetClear == Old) row.SetUpAchievement();
        }
        rankGuage.SetRank(firstClearCount, cleardCount);
        if (questFinishInfo.rankPrizeList == null) return;

        var prizes = questFinishInfo.rankPrizeList.OrderByDescending(prize => prize.rankId).ToArray();
        SceneObject[] marks = [plumObject, bambooObject, pineObject];
        int bars = 0;
        foreach (var (rank, prize) in prizes.Take(marks.Length).Index())
        {
            for (; bars < prize.point; bars++) barPrefab.Object.Copy(barGrid).Get<QuestTargetBar>().SetImage(rank + 1);
            marks[rank].Position = marks[rank].Position with { X = prize.point * MarkWidth };
        }
        for (int slot = 0; slot < marks.Length; slot++)
        {
            var icon = prizeList.Children[slot].Get<QuestResultPrizeItemIcon>();
            icon.Object.Active = slot < prizes.Length;
            if (slot >= prizes.Length) continue;
            icon.Setup(prizes[slot]);
            icon.SetupIndex(slot);
            icon.SetOnMouseEvent(RankPrizeOnMouseEvent);
            icon.SetOffMouseEvent(RankPrizeOffMouseEvent);
            icon.SetUpAchievement(prizes[slot].point <= cleardCount);
            if (prizes[slot].point > cleardCount && prizes[slot].point <= cleardCount + firstClearCount) achievementPrizeIcons.Add(icon);
        }
    }

    void SetupEvents()
    {
        eventPoint?.Object.Active = questFinishInfo.eventPoint != null;
        if (questFinishInfo.eventPoint != null) eventPoint?.Setup(questFinishInfo.eventPoint);
        if (HasSubjugation)
        {
            event17113001Point.Object.Active = true;
            event17113001Point.Setup(questFinishInfo.questPoint);
        }
        if (HasBooster)
        {
            event18032201Point.Object.Active = true;
            event18032201Point.Setup(questFinishInfo.boostPoint);
        }
    }

    bool HasSubjugation => event17113001Point != null && GetEventPointId() == QuestFinish.QuestPoint.Constants.EventId17113001;
    bool HasBooster => event18032201Point != null && questFinishInfo.boostPoint != null;

    public string GetEventPointId() => questFinishInfo.questPoint?.eventId ?? "";

    /// <summary>Shows all at once, and goes on when all is shown.</summary>
    public void OnClickNextButton()
    {
        if (firstClear is { IsPassing: true })
        {
            firstClear.End();
            return;
        }
        if (scene < EndScene)
        {
            EndAnimation();
            return;
        }
        if (isClickedNexted) return;
        isClickedNexted = true;
        ViewService.Instance.ChangeView(new QuestResultDeckView.Context { questFinishInfo = questFinishInfo, shared = m_shared });
    }

    // What is under the pointer

    public void TargetOnMouseEvent(QuestResultTargetFrame frame)
    {
        targetTooltipText.Value = frame.GetTarget().tooltip;
        if (targetTooltipText.Value != "") ShowAt(targetTooltip, frame.Object, targetTooltipOffset);
    }

    public void RankPrizeOnMouseEvent(QuestResultPrizeItemIcon icon)
    {
        if (QuestResultPrizeItemIcon.TooltipOf(icon.Prize) is { } text) rankPrizeTooltip.SetItem(text);
        ShowAt(rankPrizeTooltip.Object, icon.Object, rankPrizeTooltipOffset);
    }

    public void DropOnMouseEvent(QuestResultBoxesItemIcon icon)
    {
        if (string.IsNullOrEmpty(icon.GetDrop().tooltip)) return;
        boxesTooltip.SetItem(icon.GetDrop().tooltip);
        ShowAt(boxesTooltip.Object, icon.Object, boxesToolOffset);
    }

    public void TargetOffMouseEvent() => targetTooltip.Active = false;
    public void RankPrizeOffMouseEvent() => rankPrizeTooltip.Object.Active = false;
    public void DropOffMouseEvent() => boxesTooltip.Object.Active = false;

    static void ShowAt(SceneObject tooltip, SceneObject place, Vector2 offset)
    {
        tooltip.Active = true;
        tooltip.WorldPosition = place.WorldPosition + offset;
    }
}
