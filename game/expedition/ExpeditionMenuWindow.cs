using Tarnesk.Models;
using static Tarnesk.SoundService.AudioSourceChannel;

namespace Tarnesk;

/// <summary>
/// The expedition tab of the quest screen: at the left what an area offers, at the right either the decks that are away or one expedition's details.
/// </summary>
public class ExpeditionMenuWindow : Component
{
    public enum eSubWindowType { Non, Detail, Situation, Comp }

    public const string LostWords = "通信が途切れました。\n部隊のようすを確かめてください。";

    const long HomecomingVoice = 10230002;

    public class ExpeditionData(int selectTabType, int selectButtonIndex, QuestExpedition questExpedition)
    {
        public int selectTabType = selectTabType, selectButtonIndex = selectButtonIndex;
        public QuestExpedition questExpedition = questExpedition;
    }

    [Scene] Tabs areaTabs;
    [Scene] ExpeditionMainWindow mainWindow;
    [Scene] ExpeditionDetailWindow detailWindow;
    [Scene] ExpeditionSituationWindow situationWindow;
    [Scene] Celebration homecoming;

    QuestExpedition questExpedition;
    eSubWindowType subWindowType;
    int selectTabType = QuestExpedition.Constants.TabType1;
    bool _isHadClick;
    TimeOverNotice timeOver;

    /// <summary>An expedition was received, so the list has to be fetched again.</summary>
    public event Action updateExpeditionEvent = () => { };

    protected override void Created()
    {
        mainWindow.onClickEvent += OnClickExpeditionButton;
        detailWindow.onClickDeckSelectEvent += OnClickFormationSelectButton;
        detailWindow.onClickCloseEvent += () => OnClickBack();
        situationWindow.onClickCardEvent += OnSituationCardButton;
        situationWindow.onClickImmediateEvent += OnSituationImmediateButton;
        situationWindow.onClickStopEvent += OnSituationStopButton;
        timeOver = new(Object.GetAbove<ViewBase>(), typeof(ExpeditionImmediatePopUp), typeof(ExpeditionForcingTerminationPopUp));
        timeOver.Follow(Object, () => subWindowType == eSubWindowType.Situation && questExpedition?.status.Exists(deck => deck.IsAway) == true ? News : null);
    }

    public IEnumerator Setup(QuestExpedition expedition, ExpeditionData expeditionData)
    {
        selectTabType = expeditionData?.selectTabType ?? selectTabType;
        Take(expedition);
        areaTabs.Setup(OnClickTabButton, selectTabType - 1);
        if (expeditionData is { selectButtonIndex: >= 0 }) mainWindow.SelectButton(expeditionData.selectButtonIndex);
        yield break;
    }

    public void UpdateExpedition(QuestExpedition expedition)
    {
        Take(expedition);
        CreateWindow();
    }

    /// <summary>True when there is nothing to close.</summary>
    public bool OnClickBack()
    {
        if (_isHadClick) return false;
        if (subWindowType != eSubWindowType.Detail) return true;
        mainWindow.ResetSelectButton();
        Show(eSubWindowType.Situation);
        return false;
    }

    void Take(QuestExpedition expedition)
    {
        questExpedition = expedition;
        expedition.status.Sort((one, other) => one.tabId.CompareTo(other.tabId));
        foreach (var away in expedition.status) away.endTime ??= World.Current.Clock.Now.AddSeconds(away.restTime);
        situationWindow.Setup(expedition.status);
        StopRoutine(nameof(AwaitEnds));
        if (expedition.status.Exists(away => away.IsAway)) Run(AwaitEnds(), nameof(AwaitEnds));
    }

    // Each end is told once, also when the player looks at something else here.
    IEnumerator AwaitEnds()
    {
        var next = questExpedition.status.Where(away => away.IsAway).MinBy(away => away.endTime);
        yield return Wait.Until(() => !next.IsAway);
        timeOver.Tell(News, () => !_isHadClick && questExpedition.status.Contains(next));
    }

    TimeOverUpdatePopUp.Context News => new() { windowType = TimeOverUpdatePopUp.eWindowType.Expedition, onClickConfirmEvent = body => UpdateExpedition(new(body.dictionary)) };

    void OnClickTabButton(int index)
    {
        selectTabType = index + 1;
        CreateWindow();
    }

    void CreateWindow()
    {
        mainWindow.Setup(questExpedition.expeditions.FindAll(offer => offer.tabId == selectTabType), questExpedition.status.FindLast(away => away.tabId == selectTabType));
        Show(eSubWindowType.Situation);
    }

    void Show(eSubWindowType type)
    {
        subWindowType = type;
        detailWindow.Object.Active = type == eSubWindowType.Detail;
        situationWindow.Object.Active = type == eSubWindowType.Situation;
    }

    void OnClickExpeditionButton(ExpeditionModel info, bool isExpedition)
    {
        Show(eSubWindowType.Detail);
        detailWindow.Setup(info, isExpedition);
        TutorialService.Instance?.OnCheckPoint();
    }

    void OnClickFormationSelectButton(ExpeditionModel info) => ViewService.Instance.ChangeView(new DeckSelectExpeditionView.Context
    {
        expedition = info, expeditionData = new(selectTabType, mainWindow.SelectIndex, questExpedition),
    });

    void OnSituationImmediateButton(QuestExpedition.Status status) => ViewService.Instance.AddModalView(new ExpeditionImmediatePopUp.Context
    {
        status = status, questExpedition = questExpedition, onClickImmediateEvent = UpdateExpedition, onLost = OnLost,
    });

    void OnSituationStopButton(QuestExpedition.Status status) => ViewService.Instance.AddModalView(new ExpeditionForcingTerminationPopUp.Context
    {
        status = status, questExpedition = questExpedition, onClickSkipEvent = UpdateExpedition, onLost = OnLost,
    });

    // It may have been done all the same, so the decks are looked at anew.
    void OnLost()
    {
        _isHadClick = false;
        TipsHelper.Instance.OpenTip(LostWords);
        updateExpeditionEvent();
    }

    void OnSituationCardButton(QuestExpedition.Status status)
    {
        if (_isHadClick) return;
        _isHadClick = true;
        Run(Receive(status));
    }

    IEnumerator Receive(QuestExpedition.Status status)
    {
        ExpeditionFinish finish = null;
        bool isLost = false;
        yield return Fetch(Commands.Expedition.Complete(status.Id), body =>
        {
            questExpedition.UpdateStatusList(body.GetObject("status")?.collection);
            if (body.GetObject("result")?.dictionary is { } result) finish = new(result);
        }, "301265", overtaken: () => isLost = true, lost: () => isLost = true);
        if (isLost)
        {
            OnLost();
            yield break;
        }
        UpdateExpedition(questExpedition);
        // Without a result they are still on their way, and the clock says how long. With one, nothing else begins until it is shown.
        _isHadClick = finish != null;
        if (finish == null) yield break;
        // Whoever left now would never see what they have brought. The next screen wakes the buttons.
        HeaderService.Instance.SetButtonEnabled(false);
        updateExpeditionEvent();
        var leader = status.Leader;
        if (leader != null) SoundService.Instance.LoadAndPlay_Voice(leader.cardId, HomecomingVoice, VOICE_01);
        homecoming.Pass(leader?.cardId ?? 0);
        yield return Wait.Until(() => !homecoming.IsPassing);
        ViewService.Instance.ChangeView(new ExpeditionResultView.Context { expeditionFinish = finish, onCloseEvent = OnResultCloseButton });
    }

    // The window is gone by then; what it knew is still true.
    void OnResultCloseButton(QuestResultDeckView view, ExpeditionFinish finish)
    {
        ExpeditionData data = new(selectTabType, -1, questExpedition);
        if (questExpedition.expeditions.Find(offer => offer.expeditionId == finish.expeditionId) is not { } expedition)
            ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = QuestView.StartWindowType.Expedition, expeditionData = data });
        else ViewService.Instance.ChangeView(new DeckSelectExpeditionView.Context { expedition = expedition, expeditionFinish = finish, expeditionData = data, isRetry = true });
    }
}
