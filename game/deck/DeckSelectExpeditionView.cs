using Tarnesk.Models;
using static Tarnesk.SoundService.AudioSourceChannel;

namespace Tarnesk;

/// <summary>Sends a deck on an expedition. The server tells how well it would do.</summary>
public class DeckSelectExpeditionView : DeckSelectBase
{
    public class Context : ViewContext
    {
        public Action endViewDidLoad;
        [Needed] public ExpeditionModel expedition;
        /// <summary>Once more after a result, which names the deck.</summary>
        public bool isRetry;
        public ExpeditionFinish expeditionFinish;
        public ExpeditionMenuWindow.ExpeditionData expeditionData;
    }

    [Scene] DeckInformation deckInformation;
    [Scene] SwitchableImage expectImage;
    [Scene] Text conditionText, needMoneyText;
    [Scene] SceneObject warningText;

    Context context;
    int asked;
    bool wasRefused;

    long Id => long.Parse(context.expedition.expeditionId, CultureInfo.InvariantCulture);
    bool IsMoney => UserService.Instance.resource.money >= context.expedition.needMoney;
    protected override bool IsRetry => context.isRetry;
    protected override long LeaderVoice => 10230001;
    protected override string AwayWarning => "300598";
    protected override string FirstWarning() => IsMoney ? null : "300597";

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        conditionText.Value = string.Join('\n', context.expedition.conditions);
        yield return SetupDecks(context.expedition.expeditionId, context.isRetry ? context.expeditionFinish?.deckIndex ?? 0 : LastDeck);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        deckSelectCommon.SetDeckButton(null, "");
        SoundService.Instance.Play(BgmKeys.Map);
        context.endViewDidLoad?.Invoke();
    }

    protected override void OnDeckChanged()
    {
        ShowMoney();
        base.OnDeckChanged();
        Run(Estimate(++asked));
    }

    void ShowMoney()
    {
        needMoneyText.Value = context.expedition.needMoney.ToString(CultureInfo.InvariantCulture);
        needMoneyText.Color = IsMoney ? Color.White : new(1, 0.35f, 0.3f);
        warningText.Active = !IsMoney;
    }

    public override IEnumerator OnViewInFront()
    {
        yield return base.OnViewInFront();
        ShowMoney();
        // Another deck may be there already, which only the next screen shows.
        if (wasRefused && !IsHeldBack) GoBack();
        wasRefused = false;
    }

    // The answer for a deck that is no longer shown says nothing.
    IEnumerator Estimate(int number) => Fetch(Commands.Expedition.EstimateProbability(Id, Deck.deckIndex), reply =>
    {
        if (number != asked) return;
        expectImage.ChangeTexture(reply.dictionary?.GetValue("probability", 1) ?? 0);
        deckInformation.SetTotalLevelText((int)(reply.dictionary?.GetValue("total_level", 0) ?? 0));
    });

    protected override IEnumerator Start()
    {
        JsonObject states = null;
        yield return Fetch(Commands.Expedition.Depart(Id, Deck.deckIndex, context.expedition.needMoney), body => states = body, refused: () =>
        {
            wasRefused = true;
            Overtaken();
        }, lost: () =>
        {
            // It may be on its way all the same.
            TipsHelper.Instance.OpenTip(ExpeditionMenuWindow.LostWords);
            GoBack();
        });
        if (states != null) yield return Depart(states);
    }

    void GoBack()
    {
        if (context.expeditionData is { } data) data.selectButtonIndex = -1;
        OnClickCloseButton();
    }

    IEnumerator Depart(JsonObject states)
    {
        yield return SoundService.Instance.WaitFinishPlayingSoundEffect(VOICE_01);
        if (context.expeditionData is { } data)
        {
            data.selectButtonIndex = -1;
            data.questExpedition?.UpdateStatusList(states.collection);
            if (data.questExpedition != null) QuestExpedition.LocalNotificationExpeditions(data.questExpedition.status);
        }
        // Whoever was only chosen for this isn't the one who fights next.
        if (LastDeck == Deck.deckIndex) SaveDataService.Instance.SetValue(SaveDataKeys.SelectKeyDeckSelectTab, 0);
        TipsHelper.Instance.OpenTip(TipsWord.ExpeditionStart);
        OnClickCloseButton();
    }

    protected override void OnClickCloseButton() =>
        ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = QuestView.StartWindowType.Expedition, expeditionData = context.expeditionData });
}
