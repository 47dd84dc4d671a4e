using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The decks that are away, one for each area. A tap on one that is back receives it; one on its way can be chosen for the buttons below.</summary>
public class ExpeditionSituationWindow : Component
{
    [Scene] ExpeditionCard[] cards;
    [Scene] Button immediateButton, stopButton;

    QuestExpedition.Status selectStatus;

    public event Action<QuestExpedition.Status> onClickImmediateEvent, onClickStopEvent, onClickCardEvent;

    protected override void Created()
    {
        immediateButton.Clicked += () => onClickImmediateEvent?.Invoke(selectStatus);
        stopButton.Clicked += () => onClickStopEvent?.Invoke(selectStatus);
        foreach (var card in cards)
        {
            card.onClickEvent += OnClickCardButton;
            card.onEndEvent += () => Select(selectStatus);
        }
    }

    public void Setup(List<QuestExpedition.Status> statuss)
    {
        foreach (var (i, card) in cards.Index()) card.Setup(statuss.FindLast(status => status.tabId == i + 1));
        Select(statuss.Find(status => status.expeditionId == selectStatus?.expeditionId));
    }

    void OnClickCardButton(QuestExpedition.Status status)
    {
        if (status.IsAway) Select(status == selectStatus ? null : status);
        else onClickCardEvent?.Invoke(status);
    }

    void Select(QuestExpedition.Status status)
    {
        selectStatus = status is { IsAway: true } ? status : null;
        foreach (var card in cards) card.SetSelectCard(selectStatus != null && card.status == selectStatus);
        var reason = Array.Exists(cards, card => card.status is { IsAway: true }) ? "遠征中の部隊を、上から選んでください" : "遠征中の部隊はありません";
        foreach (var button in new[] { immediateButton, stopButton }) button.Rest(unless: selectStatus != null, reason);
    }
}

/// <summary>One deck on its way, or back again. Its place says so when nobody is out.</summary>
public class ExpeditionCard : Component
{
    [Scene] Button situationButton;
    [Scene] SceneObject awayObject, emptyObject, compObject, selectObject;
    /// <summary>Around a leader of the third class.</summary>
    [Scene] SceneObject frameImage;
    [Scene] Image charaImage;
    [Scene] Text squadText, nameText, stateText;
    [Scene] MoveText situationText;
    [Scene] RestTimeViewer restTimeViewer;

    public QuestExpedition.Status status { get; private set; }
    public event Action<QuestExpedition.Status> onClickEvent;
    public event Action onEndEvent;

    protected override void Created() => situationButton.Clicked += () => onClickEvent?.Invoke(status);

    public void Setup(QuestExpedition.Status status)
    {
        this.status = status;
        awayObject.Active = situationButton.Object.Active = status != null;
        emptyObject.Active = status == null;
        if (status == null) return;
        var leader = status.Leader;
        charaImage.Sprite = leader == null ? null : AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(leader.cardId, leader.rarity, leader.colorType, leader.jobRank));
        charaImage.Enabled = charaImage.Sprite != null;
        frameImage.Active = leader is { jobRank: 3 };
        squadText.Value = StrHelper.ConvertFormatStr("301251", status.DeckName);
        nameText.Value = status.expeditionName;
        ShowState();
        restTimeViewer.Setup("", NumberText.Clock(0), status.RestSeconds, () => { ShowState(); onEndEvent?.Invoke(); });
    }

    void ShowState()
    {
        // What doesn't fit runs through its place.
        bool runs = status.IsAway && stateText.SizeOf(status.situation).X > stateText.Object.Size.X;
        (stateText.Object.Active, situationText.Object.Active) = (!runs, runs);
        if (runs) situationText.Setup(status.situation);
        stateText.Value = status.IsAway ? status.situation : StrHelper.ConvertStr("301263");
        stateText.Color = status.IsAway ? Color.White : Palette.GoldLight;
        compObject.Active = !status.IsAway;
        charaImage.Object.SetGray(!status.IsAway);
    }

    public void SetSelectCard(bool isSelect) => selectObject.Active = isSelect;
}
