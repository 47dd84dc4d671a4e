using Tarnesk.Models;
using TutorialId = Tarnesk.Tutorial.ModalTutorial.Constants;

namespace Tarnesk;

/// <summary>
/// An altar: two heroes are chosen, and call a new one. At the first altar all known heroes can be chosen, at the second those of the player.
/// One half of the screen always shows the two; the other the draw (top) or the heroes to choose from (select).
/// </summary>
public partial class GachaSelectGenerationContinuityView : ViewBase
{
    const string NoData = "データの取得に失敗しました";

    public static class Constants
    {
        public const int GachaTypeSingle = 0, GachaTypeMultiple = 1, GachaTypeMax = 2;
        /// <summary>What many heroes at once cost: kindling, or magic.</summary>
        public const int NeedKindlingNum = 10, MagicMultipleNeedNum = 9600;
    }

    public enum eFrameType { Top, Select }

    /// <summary>Shared by the screen and its parts, so that all of them see a change.</summary>
    public class Context : ViewContext
    {
        /// <summary>Those of the last draw. With both the screen opens ready to draw.</summary>
        public Card selectCard1, selectCard2;
        /// <summary>The player of the first lesson draws again, and begins with the choice.</summary>
        public bool isTutorialRetry;
        public ItemBox item;
        public eFrameType frameType;
        public bool isContinuity;
        public long generation = 1;
        public int gachaType;

        /// <summary>To draw once more with the same two.</summary>
        public Context Again() => new() { generation = generation, gachaType = gachaType, selectCard1 = selectCard1, selectCard2 = selectCard2 };
    }

    [Scene] Sprite bgGeneration1Sprite, bgGeneration2Sprite;
    [Scene] protected GachaTopFrame gachaTopFrame;
    [Scene] protected GachaSelectGenerationCommon gachaCommon;
    [Scene] GachaSelectFrame gachaSelectFrame;
    [Scene] SceneObject soulItemObject;
    [Scene] Text DetailsText;

    Context context;
    List<Card> cards = [];
    protected GachaGeneration gachaGeneration;
    protected bool isTutorial;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = ContextOf(viewLoadEvent);
        HeaderService.Instance.OnHeaderCloseEvent += OnClickBackButton;
        HeaderService.Instance.OnHomeButtonEvent += () => ViewService.Instance.ChangeView("HomeView");
        HeaderService.Instance.OnUseItemCloseEvent += OnUseItemEvent;
        gachaSelectFrame.onCardClickEvent += gachaCommon.SelectCard;
        gachaSelectFrame.onCardOverEvent += gachaCommon.DisplayFrameCard;
        gachaSelectFrame.onCardOutEvent += _ => gachaCommon.DisPlayDeleteFrameCard();
        gachaSelectFrame.onOkClickEvent += OnSetDrawCardEvent;
        gachaCommon.onDeleteClickEvent += OnDeleteClick;
        gachaCommon.onDetaileClickEvent += card => Run(OnClickCharaDetailButtonInternal(card));
        gachaCommon.onFrameClickEvent += OnFrameClick;
        gachaTopFrame.onChangeGachaEvent += _ => gachaCommon.ShowInformation();
        gachaTopFrame.onStartGachaEvent += OnClickDrawStartEvent;

        if (context.isTutorialRetry) context.frameType = eFrameType.Select;
        BackGroundService.Instance.SetBackGround(context.generation == 1 ? bgGeneration1Sprite : bgGeneration2Sprite, false);
        yield return LoadAltar();
        if (gachaGeneration == null) yield break;

        soulItemObject.Active = gachaGeneration.dispItem != null;
        gachaTopFrame.Setup(context, gachaGeneration);
        gachaCommon.Setup(context, gachaGeneration.dispItem);
        gachaSelectFrame.Setup(context, cards);
        DetailsText.Object.Active = gachaTopFrame.GetIsShowDrawCardPrize() == 1;
        ChooseAgain();
        yield return CheckTutorial();
        SetFrame();
    }

    /// <summary>Screens that stand for one altar say which.</summary>
    protected virtual Context ContextOf(ViewLoadEvent viewLoadEvent) => viewLoadEvent.GetContext<Context>();

    protected virtual IEnumerator LoadAltar() => Fetch(context.generation == 1 ? Commands.Gacha.GetFirstGeneration() : Commands.Gacha.GetSecondGeneration(), reply =>
    {
        gachaGeneration = new(reply.dictionary);
        SetCards(ModelHelper.GetList<Card>(reply.GetObject("cards")?.collection));
    }, NoData);

    protected void SetCards(List<Card> cards)
    {
        this.cards = cards;
        foreach (var (i, card) in cards.Index()) card.index = i;
    }

    /// <summary>Whether the lesson on calling with heroes of one's own belongs here.</summary>
    protected virtual bool TeachesSecondAltar => context.generation == 2;

    protected virtual IEnumerator UpdateNeedMagic() => gachaTopFrame.UpdateNeedMagic(isTutorial);

    // The heroes of the first altar have no sequence ids.
    Card Find(Card card) => cards.Find(other => context.generation == 1 ? other.cardId == card.cardId : other.cardSeqId == card.cardSeqId);

    void ChooseAgain()
    {
        if (context is not { selectCard1: { } first, selectCard2: { } second } || (Find(first), Find(second)) is not ({ } one, { } other)) return;
        foreach (var card in new[] { one, other })
        {
            gachaCommon.SelectCard(card);
            gachaSelectFrame.SetSelectCard(card.index);
        }
        gachaTopFrame.SetReady(true);
    }

    IEnumerator CheckTutorial()
    {
        var tutorial = TutorialService.Instance;
        isTutorial = tutorial.already;
        if (!isTutorial)
            foreach (var open in UserService.Instance.status.tutorialIds)
            {
                isTutorial = open.tutorialId == TutorialId.IdTutorialInit;
                if (!isTutorial && (open.tutorialId != TutorialId.IdTutorialGacha || !TeachesSecondAltar)) continue;
                tutorial.TutorialStart((int)open.tutorialId);
                break;
            }
        if (!isTutorial) yield break;
        UpdateViewParam(new());
        soulItemObject.Active = false;
        gachaTopFrame.DrawOnly();
        yield return UpdateNeedMagic();
    }

    void SetFrame()
    {
        bool isTop = context.frameType == eFrameType.Top;
        (gachaTopFrame.Object.Active, gachaSelectFrame.Object.Active) = (isTop, !isTop);
        if (isTop) gachaTopFrame.SetFrame(); else gachaSelectFrame.SetFrame();
    }

    void SetFrame(eFrameType frameType)
    {
        context.frameType = frameType;
        SetFrame();
    }

    void OnFrameClick(int slot)
    {
        if (context.frameType != eFrameType.Select) SetFrame(eFrameType.Select);
        gachaCommon.SelectFrameCard(slot);
    }

    void OnDeleteClick(Card card)
    {
        if (context.frameType == eFrameType.Top)
        {
            gachaTopFrame.SetReady(false);
            SetFrame(eFrameType.Select);
        }
        if (card != null) gachaSelectFrame.ReleaseCard(card.index);
    }

    void OnSetDrawCardEvent()
    {
        if (context.frameType != eFrameType.Select) return;
        gachaTopFrame.SetReady(true);
        SetFrame(eFrameType.Top);
    }

    void OnClickBackButton()
    {
        if (context.frameType == eFrameType.Top)
        {
            ViewService.Instance.ChangeView(new GachaView.Context());
            return;
        }
        gachaSelectFrame.Reset();
        gachaCommon.ResetFrame();
        gachaTopFrame.SetReady(false);
        SetFrame(eFrameType.Top);
    }

    void OnUseItemEvent(JsonObject json)
    {
        if (json?.dictionary is { } item) gachaTopFrame.UseItemBoost(new(item));
    }

    /// <summary>Heroes and kindling may have come with the mail, or from the shop.</summary>
    public override IEnumerator OnViewInFront()
    {
        if (gachaGeneration == null || isTutorial) yield break;
        yield return LoadAltar();
        gachaTopFrame.UpdateGenerationData(gachaGeneration);
        gachaCommon.Setup(context, gachaGeneration.dispItem);
        foreach (var (slot, chosen) in new[] { gachaCommon.GetLeftFrameCard(), gachaCommon.GetRightFrameCard() }.Index())
            if (chosen != null && Find(chosen) is { } card)
            {
                card.isSelect = true;
                gachaCommon.UpdateSelectCard(card, slot + 1);
            }
        gachaSelectFrame.UpdateFrame(cards);
        if (context.frameType == eFrameType.Select) gachaSelectFrame.SetFrame();
    }

    // The books are asked for once, and kept until the player comes home.
    IEnumerator OnClickCharaDetailButtonInternal(Card card)
    {
        bool isFirst = context.generation == 1;
        var cache = CacheDataService.Instance;
        var book = isFirst ? cache.gachaDetailData1 : cache.gachaDetailData2;
        if (book == null)
            yield return Fetch(isFirst ? Commands.CardBook.GetCards(1) : Commands.CardBook.GetCards2([.. cards.Select(one => one.cardId)]),
                reply => book = new(reply.dictionary), "300502");
        if (book == null) yield break;
        if (isFirst) cache.gachaDetailData1 = book; else cache.gachaDetailData2 = book;

        // Callings stand in the order of the heroes to choose from.
        var groups = isFirst ? book.cardBook.Values : cards.Select(one => book.cardBook.GetValueOrDefault($"{one.jobId}")).Distinct().OfType<List<CardBookCard>>();
        var entries = groups.SelectMany(group => group).ToList();
        foreach (var (i, entry) in entries.Index()) entry.displayOrder = i;
        // Whoever has no page of his or her own is found among the calling.
        var shown = entries.Find(entry => entry.cardId == card.cardId) ?? (isFirst ? book.cardBook.GetValueOrDefault($"{card.cardId}"[..3])?.FirstOrDefault() : null);
        if (shown == null) yield break;
        ViewService.Instance.AddModalView(new CardCollectionDetailView.Context { isGeneration1 = isFirst, card = shown, cards = entries, isShowPagerButtons = !isFirst });
    }
}
