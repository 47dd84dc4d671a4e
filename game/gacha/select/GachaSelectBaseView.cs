using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// An older altar. It calls one hero at a time, asks for its price once more before it does,
/// and asks the player only when the magic does not suffice.
/// </summary>
public abstract class GachaSelectBaseView : GachaSelectGenerationContinuityView
{
    GachaDraw draw;
    // From the tap on the draw button until it is decided whether a hero is called.
    bool HadClickDrawButton;

    protected abstract long Altar { get; }
    protected abstract IEnumerator LoadCards();
    protected virtual RpcCommand PriceCommand => Commands.Gacha.GetNeedMagic(0);

    protected override GachaSelectGenerationContinuityView.Context ContextOf(ViewLoadEvent viewLoadEvent)
    {
        var context = base.ContextOf(viewLoadEvent);
        context.generation = Altar;
        return context;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        gachaTopFrame.SetSingle();
    }

    protected override IEnumerator LoadAltar()
    {
        yield return LoadCards();
        yield return Fetch(PriceCommand, SetPrice, "300854");
    }

    protected override IEnumerator UpdateNeedMagic() => UpdateNeedMagic(null);

    IEnumerator UpdateNeedMagic(Func<IEnumerator> then) => Fetch(PriceCommand, reply =>
    {
        SetPrice(reply);
        gachaTopFrame.UpdateGenerationData(gachaGeneration);
        return then?.Invoke();
    }, "300852");

    void SetPrice(JsonObject reply) => gachaGeneration = new(new()) { gachaData = new(reply.dictionary) };

    protected override void OnClickDrawStartEvent()
    {
        if (HadClickDrawButton) return;
        HadClickDrawButton = true;
        Run(UpdateNeedMagic(CheckShowCardFull));
        TutorialService.Instance?.OnCheckPoint();
    }

    // Some players want to hear when their heroes have no room.
    IEnumerator CheckShowCardFull()
    {
        bool isTold = false;
        if (CacheDataService.Instance.CardCount >= CacheDataService.Instance.MaxCardCount)
            yield return Fetch(Commands.Gacha.GetGeneration_1Info(), reply => isTold = (int)reply.GetObject("has_max_message") == 1);
        if (isTold)
        {
            ViewService.Instance.AddModalView(new GachaCardLimitView.Context { clickStart = HandleDraw });
            HadClickDrawButton = false;
        }
        else HandleDraw();
    }

    void HandleDraw()
    {
        long needMagic = gachaTopFrame.GetNeedMagic();
        if (UserService.Instance.resource.magic >= needMagic) CheckDrawStart();
        else ViewService.Instance.AddModalView(new GachaCheckDrawView.Context { needMagic = needMagic, clickStart = CheckDrawStart, closeWindow = () => HadClickDrawButton = false });
    }

    protected override void OnPriceRose()
    {
        HadClickDrawButton = false;
        base.OnPriceRose();
    }

    public override void OnGachaDrawGeneration(JsonObject result)
    {
        HadClickDrawButton = false;
        draw = new(result.dictionary);
        base.OnGachaDrawGeneration(result);
    }

    protected override ViewContext Talk() => draw.messages is not { message1: not null, message2: not null, bornMessage: not null } ? null : new GachaTalkView.Context
    {
        eTalkType = (GachaTalkView.TalkType)(Altar - 1), gachaDraw = draw, selectCard1 = gachaCommon.GetLeftFrameCard(), selectCard2 = gachaCommon.GetRightFrameCard(),
        boosterEndTime = gachaTopFrame.GetEmdEffectTime(), showInfoMenuOnChangeView = false,
    };
}

/// <summary>The heroes have no room left. The player can draw all the same.</summary>
public class GachaCardLimitView : ViewBase
{
    public class Context : ViewContext { public Action clickStart; }

    [Scene] Button startButton, closeButton, buyButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        startButton.Clicked += () => Close(viewLoadEvent.GetContext<Context>().clickStart);
        closeButton.Clicked += RemoveSelf;
        buyButton.Clicked += () => ViewService.Instance.AddModalView("MagicView");
        buyButton.Usable = TutorialService.Instance is not { already: true };
        yield break;
    }
}

/// <summary>Heroes known to everybody call.</summary>
public class GachaSelectGeneration1View : GachaSelectBaseView
{
    const int FirstDraw = 1;

    public new class Context : GachaSelectGenerationContinuityView.Context;

    protected override long Altar => 1;

    protected override IEnumerator LoadCards() => Fetch(Commands.Gacha.GetGeneration_1(), reply => SetCards(ModelHelper.GetList<Card>(reply.collection)), "一覧の取得に失敗しました");

    protected override RpcCommand PriceCommand => isTutorial ? Commands.Tutorial.GetNeedMagic(0) : base.PriceCommand;

    protected override RpcCommand DrawCommand(Card one, Card other)
    {
        if (!isTutorial) return Commands.Gacha.DrawGeneration_1(one.cardId, other.cardId, 0, gachaTopFrame.GetNeedMagic());
        return TutorialStage == FirstDraw ? Commands.Tutorial.DrawTutorial_1(one.cardId, other.cardId) : Commands.Tutorial.DrawTutorial_2(one.cardId, other.cardId);
    }
}

/// <summary>Heroes of the second generation call, whom the player has.</summary>
public class GachaSelectGeneration2View : GachaSelectBaseView
{
    public new class Context : GachaSelectGenerationContinuityView.Context { public bool IsGachaTutorial; }

    bool isGachaTutorial;

    protected override long Altar => 2;
    protected override bool TeachesSecondAltar => isGachaTutorial;

    protected override GachaSelectGenerationContinuityView.Context ContextOf(ViewLoadEvent viewLoadEvent)
    {
        var context = base.ContextOf(viewLoadEvent);
        isGachaTutorial = context is Context { IsGachaTutorial: true };
        return context;
    }

    protected override IEnumerator LoadCards()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        SetCards(CacheDataService.Instance.CardList.FindAll(card => card.generation == Altar));
    }

    protected override RpcCommand DrawCommand(Card one, Card other) => Commands.Gacha.DrawGeneration_2(one.cardSeqId, other.cardSeqId, 0, gachaTopFrame.GetNeedMagic());

    // The marks stand on the cards of the cache.
    public override void OnViewWillRemove() => CacheDataService.Instance.ResetCard();
}
