using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The hero trusts the player more than before, and what that has opened.</summary>
public abstract class TrustUpView<TContext> : ViewBase where TContext : TrustUpContext, new()
{
    const long HalfWay = 50;

    [Scene] Celebration? celebration;
    [Scene] TrustGuage beforeTrustGuage, afterTrustGuage;
    [Scene] ScrollPager scrollPager;
    [Scene] CardGiftGiveVoice voiceTemplate;
    [Scene] CardGiftGiveSkill skillTemplate;
    [Scene] CardGiftGiveQuests questTemplate;
    [Scene] CardGiftGiveFormal eventCardTemplate;
    [Scene] Text noGetText;
    [Scene] SceneObject lineRoot, pagesRoom;
    [Scene] Button closeButton, collectionButton;

    TContext context;

    /// <summary>What the close button does.</summary>
    protected virtual void OnClickCloseButton() => OnClose();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<TContext>();
        var gift = context.giftGive;
        closeButton.Clicked += OnClickCloseButton;
        collectionButton.Clicked += () => AskForReview(() => ViewService.Instance.ChangeView("CardCollectionView"));
        if (gift.secretVoiceList is not { Count: > 0 }) closeButton.StandAlone(collectionButton);
        celebration?.Show(gift.card.cardId, gift.card.jobRank);
        Show(beforeTrustGuage, context.beforeCardInfo);
        Show(afterTrustGuage, gift.card);
        foreach (var voice in gift.secretVoiceList ?? []) scrollPager.New(voiceTemplate).Setup(voice, isSecret: true);
        foreach (var voice in gift.voiceList ?? []) scrollPager.New(voiceTemplate).Setup(voice, isSecret: false);
        foreach (var skill in gift.skillList ?? []) scrollPager.New(skillTemplate).Setup(skill);
        foreach (var quest in gift.cardQuestList ?? []) scrollPager.New(questTemplate).Setup(quest);
        if (gift.eventGetardInfo is { } newcomer)
        {
            // These small pictures aren't always at hand.
            yield return AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetCardIconSPath(newcomer.cardId));
            scrollPager.New(eventCardTemplate).Setup(newcomer);
        }
        bool isAnythingOpen = gift is { secretVoiceList.Count: > 0 } or { voiceList.Count: > 0 } or { skillList.Count: > 0 } or { cardQuestList.Count: > 0 } or { eventGetardInfo: not null };
        noGetText.Object.Active = !isAnythingOpen;
        lineRoot.Active = isAnythingOpen;
        pagesRoom.Active = scrollPager.GetMaxPageNum() > 1;
    }

    protected void OnClose() => Close(context.closeWindow);

    // Half way to full trust is a good moment to ask for a word about the game.
    protected void AskForReview(Action then)
    {
        var (before, review) = (context.beforeCardInfo, AppReviewService.Instance);
        bool isHalfWay = context.giftGive.card.trustLevel == HalfWay && before.trustLevel < HalfWay;
        if (isHalfWay && review.CheckReviewable(AppReviewType.CardLove)) review.OpenView(AppReviewType.CardLove, before.cardName, then);
        else then();
    }

    static void Show(TrustGuage guage, Card card) =>
        guage.SetTrustInfo(card.trustLevel, card.trustExp - card.startTrustExp, card.nextTrustExp - card.startTrustExp);
}

public abstract class TrustUpContext : ViewContext
{
    [Needed] public Card beforeCardInfo;
    [Needed] public GiftGive giftGive;
    public Action closeWindow;
}

/// <summary>After a present.</summary>
public class CardGiftLevelUpView : TrustUpView<CardGiftLevelUpView.Context>
{
    public class Context : TrustUpContext;
}
