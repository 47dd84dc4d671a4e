using Tarnesk.Models;

namespace Tarnesk;

// What follows the growth of the deck, one pop-up after the other, and the next screen.
public partial class QuestResultDeckView
{
    public static class Constants
    {
        public const int SceneTypeStart = 0, SceneTypeUserLevelUp = 1, SceneTypeGetCard = 2, SceneTypeEventGetCard = 3, SceneTypeGetFeePrize = 4,
            SceneTypeEventCheckOpenView = 5, SceneTypeBoosterPointOpenView = 6, SceneTypeEventGetQuest = 7, SceneTypeQuestBranch = 8, SceneTypeEnd = 9;
    }

    int scene;

    public void OnClickNextButton()
    {
        if (scene == Constants.SceneTypeStart) foreach (var card in cards) card.EndAnimation();
        GoOn();
    }

    void GoOn()
    {
        scene++;
        PlayNextScene();
    }

    /// <summary>Opens the next pop-up that has something to tell. Closed, it goes on from there.</summary>
    public void PlayNextScene()
    {
        while (scene < Constants.SceneTypeEnd)
        {
            if (NextPopup() is { } popup)
            {
                if (popup is DailyTalkView.Context) ViewService.Instance.AddView(popup); else ViewService.Instance.AddModalView(popup);
                return;
            }
            scene++;
        }
        if (scene == Constants.SceneTypeEnd && tutorialId != 0) TutorialService.Instance.TutorialStart(tutorialId);
        else if (IsExpedition) context.startDeckSelectEvent?.Invoke(this);
        else ChangeDeckSelectView();
    }

    ViewContext NextPopup()
    {
        var quest = context.questFinishInfo;
        switch (scene)
        {
            case Constants.SceneTypeUserLevelUp when userLevel is { diffUserLevel: > 0 }:
                return new QuestResultLevelUpView.Context { userlevelInfo = userLevel, clickClose = GoOn };
            case Constants.SceneTypeGetCard when dropCard != null: return Talk(dropCard);
            case Constants.SceneTypeEventGetCard when eventGetCard != null: return Talk(eventGetCard);
            case Constants.SceneTypeGetFeePrize when eventPointPrizes is { Count: > 0 }:
                var prize = eventPointPrizes[0];
                eventPointPrizes.RemoveAt(0);
                return new QuestResultGetEventPrizePopup.Context { EventPointPrize = prize, OnCloseEvent = PlayNextScene };
            case Constants.SceneTypeEventCheckOpenView when quest?.questPoint is { isOpenable: true } point:
                return new QuestResultEventCheckOpenView.Context { questPoint = point, closeClickAction = GoOn, pageClickAction = OpenEventPage };
            case Constants.SceneTypeBoosterPointOpenView when quest?.boostPoint is { isUsable: true } booster:
                return new QuestResultEventCheckOpenView.Context { boosterPoint = booster, closeClickAction = GoOn, pageClickAction = () => ViewService.Instance.ChangeView(new EventAdventView.Context { eventId = booster.eventId }) };
            case Constants.SceneTypeEventGetQuest when !IsExpedition && questFinishInfo is { limitTimeQuestId: > 0 }:
                return new QuestResultLimitEventView.Context { clickClose = GoOn };
            case Constants.SceneTypeQuestBranch when !IsExpedition && quest?.uncheckQuest is { } branch:
                return new QuestBranchStoryPopup2.Context { data = branch, closeAction = GoOn };
            default: return null;
        }
    }

    DailyTalkView.Context Talk(DropCard card) => new()
    {
        dropCard = card, eTalkType = DailyTalkView.TalkType.Single, onClickClose = GoOn,
        eWinType = IsExpedition ? DailyTalkView.WindowType.Expedition : DailyTalkView.WindowType.Quest, OpenType = IsExpedition ? 0 : 1,
    };

    void OpenEventPage()
    {
        if (context.questFinishInfo?.questPoint is { } point) ViewService.Instance.ChangeView($"Event{point.eventId}MainPageView");
    }

    // After a first success to the next stage, otherwise to the same one again.
    void ChangeDeckSelectView()
    {
        var info = questFinishInfo;
        if (info == null)
        {
            ViewService.Instance.ChangeView(new QuestView.Context());
            return;
        }
        var next = info.firstAttained ? info.nextQuest : null;
        var memory = new QuestView.SelectMemory { partId = $"{info.partId}", selectIdType = QuestView.Constants.QuestIdTypeStage };
        var stage = MakeStage(info);
        switch (info.questType)
        {
            case QuestFinish.Constants.QuestTypeMain:
                (memory.chapterId, memory.stageId) = ($"{info.chapterId}", $"{info.stageId}");
                (stage.moneyQuestBetCount, stage.expQuestBetCount, stage.boxQuestBetCount) = ((int)info.moneyQuestBetCount, (int)info.expQuestBetCount, (int)info.boxQuestBetCount);
                if (next != null) OpenMap(next);
                else ViewService.Instance.ChangeView(new DeckSelectView.Context { data = stage, isRetry = true, shared = m_shared, selectMemory = memory });
                break;
            case QuestFinish.Constants.QuestTypeWeek:
                memory.questId = $"{info.questId}";
                if (info.isTop)
                {
                    (memory.selectIdType, memory.questId) = (QuestView.Constants.QuestIdTypePart, null);
                    ViewService.Instance.ChangeView(new QuestView.Context { memory = memory });
                }
                else if (next != null) OpenMap(next);
                else ViewService.Instance.ChangeView(new DeckSelectWeekView.Context { data = stage, isRetry = true, shared = m_shared });
                break;
            case QuestFinish.Constants.QuestTypeLore:
                ViewService.Instance.ChangeView(QuestView.StoriesOf($"{info.cardId}", $"{info.questId}"));
                break;
            case QuestFinish.Constants.QuestTypeFestival:
                (memory.chapterId, memory.questId, stage.challengeConditions) = ($"{info.chapterId}", $"{info.questId}", info.challengeConditions);
                if (next != null) OpenMap(next);
                else ViewService.Instance.ChangeView("DeckSelectFestivalView", new DeckSelectWeekView.Context { data = stage, isRetry = true, shared = m_shared });
                break;
            default:
                ViewService.Instance.ChangeView(new DeckSelectView.Context { data = stage, isRetry = true, shared = m_shared });
                break;
        }

        void OpenMap(QuestStage next) => ViewService.Instance.ChangeView(new QuestView.Context { memory = PlaceOf(next, info) });
    }

    // On the map: the part, the chapter or the stage, whichever is new.
    internal static QuestView.SelectMemory PlaceOf(QuestStage next, QuestFinish info)
    {
        bool hasChapters = info.questType != QuestFinish.Constants.QuestTypeWeek;
        if (next.partId != info.partId) return new() { selectIdType = QuestView.Constants.QuestIdTypePart, partId = $"{next.partId}" };
        var place = new QuestView.SelectMemory { partId = $"{info.partId}", chapterId = hasChapters ? $"{next.chapterId}" : null, selectIdType = QuestView.Constants.QuestIdTypeStage };
        if (hasChapters && next.chapterId != info.chapterId) place.selectIdType = QuestView.Constants.QuestIdTypeChapter;
        else if (info.questType == QuestFinish.Constants.QuestTypeMain) place.stageId = $"{next.stageId}";
        else place.questId = next.questId;
        return place;
    }

    // The stage just played, as the deck selection takes it.
    static QuestStage MakeStage(QuestFinish info)
    {
        var stage = new QuestStage([])
        {
            partId = info.partId, chapterId = info.chapterId, stageId = info.stageId, questId = $"{info.questId}", targetLv = (int)info.targetLv,
            battleFlg = info.battleFlg, questName = info.questName, questType = info.questType, isBattleSkip = info.isBattleSkip,
            needQuestBet = info.dailyEventQuestBetCount, needBattleSkipBet = info.needBattleSkipBet, needDeckLv = info.needDeckLv, battleSkipFlag = info.battleSkipFlag,
            specialEffects = info.specialEffects,
            targets = [.. info.targetList.Select(target => new QuestStage.Target { targetId = $"{target.targetId}", targetDescription = target.targetDescription, targetClear = $"{target.targetClear}" })],
        };
        stage.clearCount = info.targetList.Count(target => target.targetClear > 0);
        var prizes = info.rankPrizeList ?? [];
        for (int i = 0; i < prizes.Count && prizes[i].point <= stage.clearCount; i++) stage.rank = i;
        return stage;
    }
}
