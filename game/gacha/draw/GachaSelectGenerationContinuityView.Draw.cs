using Tarnesk.Models;
using TutorialId = Tarnesk.Tutorial.ModalTutorial.Constants;

namespace Tarnesk;

// From the draw button to the next screen.
public partial class GachaSelectGenerationContinuityView
{
    const string NotDrawn = "召喚の実行に失敗しました";
    /// <summary>From this stage of the first lesson on the player draws until the hero pleases.</summary>
    const int SecondTutorialDraw = 5;
    const string ReviewedHero = "5001";

    GachaDrawInfo drawInfo;

    // In the first lesson heroes come for nothing.
    bool IsPriceKnown => isTutorial || gachaTopFrame.GetNeedMagic() >= 0;

    protected virtual void OnClickDrawStartEvent()
    {
        if (!IsPriceKnown) { OnPriceRose(); return; }
        ViewService.Instance.AddModalView(new GachaCheckDrawView.Context
        {
            clickStart = CheckDrawStart,
            needMagic = gachaTopFrame.GetNeedMagic(),
            isBooster = gachaTopFrame.GetBoosterItem() != null,
            etcItem = gachaTopFrame.GetEctItem(),
            context = context,
            gachaGeneration = gachaGeneration,
            isShowDrawCardPrize = gachaTopFrame.GetIsShowDrawCardPrize(),
            drawCardPrize = gachaTopFrame.GetDrawCardPrize(),
        });
        TutorialService.Instance?.OnCheckPoint();
    }

    protected void CheckDrawStart()
    {
        if ((gachaCommon.GetLeftFrameCard(), gachaCommon.GetRightFrameCard()) is ({ } one, { } other)) Run(DrawIfPriceHolds(one, other));
    }

    // What was free may have been drawn on another device. Nobody pays more than he has seen.
    IEnumerator DrawIfPriceHolds(Card one, Card other)
    {
        long seen = gachaTopFrame.GetNeedMagic();
        yield return UpdateNeedMagic();
        if (!IsPriceKnown || gachaTopFrame.GetNeedMagic() > seen) OnPriceRose();
        else yield return Fetch(DrawCommand(one, other), OnGachaDrawGeneration, NotDrawn);
    }

    protected virtual void OnPriceRose() => Overtaken();

    protected static long TutorialStage => UserService.Instance.status.tutorialIds.Find(open => open.tutorialId == TutorialId.IdTutorialInit)?.tutorialStage ?? 0;

    protected virtual RpcCommand DrawCommand(Card one, Card other)
    {
        if (context.generation == 1 && isTutorial && TutorialStage >= 1)
            return TutorialStage < SecondTutorialDraw ? Commands.Tutorial.DrawTutorial_1(one.cardId, other.cardId) : Commands.Tutorial.DrawTutorial_2(one.cardId, other.cardId);

        var item = gachaTopFrame.GetEctItem();
        long boost = gachaTopFrame.GetBoosterItem()?.itemId ?? 0, itemId = item is { IsForDraws: true } ? item.itemId : 0;
        return (context.generation == 2, context.gachaType == Constants.GachaTypeMultiple) switch
        {
            (false, false) => Commands.Gacha.DrawFirstSingle(one.cardId, other.cardId, boost, itemId),
            (false, true) => Commands.Gacha.DrawFirstMulti(one.cardId, other.cardId, boost, item != null),
            (true, false) => Commands.Gacha.DrawSecondSingle(one.cardSeqId, other.cardSeqId, boost, itemId),
            (true, true) => Commands.Gacha.DrawSecondMulti(one.cardSeqId, other.cardSeqId, boost, item != null),
        };
    }

    public virtual void OnGachaDrawGeneration(JsonObject result)
    {
        if (result.dictionary.GetObject("is_draw_gacha") is { } isDrawn && !(bool)isDrawn)
        {
            ViewService.Instance.AddModalView(new TimeOverUpdatePopUp.Context { windowType = TimeOverUpdatePopUp.eWindowType.Gacha, onCloseAction = gachaTopFrame.SetBooster });
            return;
        }
        drawInfo = new(result.dictionary);
        if (drawInfo.gachaCards is not { Count: > 0 })
        {
            ErrorService.Instance.ShowError(ErrorCode.Default, NotDrawn);
            return;
        }
        // In the first lesson the hero may be sent away again; who stays comes with the next list.
        if (!isTutorial || context.generation != 1) drawInfo.gachaCards.KeepDrawn();
        long shown = gachaTopFrame.GetNeedMagic();
        if (shown != drawInfo.needMagic)
        {
            ViewService.Instance.AddModalView(new GachaChangeNeedMagicView.Context { beforeMagicNum = shown, afterMagicNum = drawInfo.needMagic, clickClose = ShowTalkOrResultView });
            return;
        }
        if (drawInfo.gachaCards.Exists(card => $"{card.cardId}".EndsWith(ReviewedHero)) && AppReviewService.Instance.CheckReviewable(AppReviewType.GetCard))
            AppReviewService.Instance.Reserve(AppReviewType.GetCard);
        ShowTalkOrResultView();
    }

    void ShowTalkOrResultView()
    {
        SoundService.Instance.Stop("", 1);
        (context.selectCard1, context.selectCard2) = (gachaCommon.GetLeftFrameCard(), gachaCommon.GetRightFrameCard());
        if (Talk() is { } talk) ViewService.Instance.ChangeView(talk);
        else GachaResultBaseView.Open(context.generation, new()
        {
            drawCard = drawInfo.gachaCards[0], selectCard1 = context.selectCard1, selectCard2 = context.selectCard2, gachaInfo = drawInfo, context = context,
        });
    }

    /// <summary>Where the three heroes meet; null when they have nothing to say.</summary>
    protected virtual ViewContext Talk() => drawInfo.messages is not { message1: not null, message2: not null } ? null : new GachaAnimationView.Context
    {
        generationType = context.generation, gachaDraw = drawInfo, selectCard1 = context.selectCard1, selectCard2 = context.selectCard2,
        boosterEndTime = gachaTopFrame.GetEmdEffectTime(), context = context,
    };
}

/// <summary>The cost has changed since the player saw it.</summary>
public class GachaChangeNeedMagicView : ViewBase
{
    public delegate void OnClickClose();

    public class Context : ViewContext
    {
        public long beforeMagicNum, afterMagicNum;
        public OnClickClose clickClose;
    }

    [Scene] Text beforeNumText, afterNumText;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        (beforeNumText.Value, afterNumText.Value) = ($"{context.beforeMagicNum}", $"{context.afterMagicNum}");
        closeButton.Clicked += () => Close(() => context.clickClose?.Invoke());
        yield break;
    }
}
