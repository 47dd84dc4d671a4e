using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The hero trusts the player more than before, and what that has opened.</summary>
public class HomeGetTrustPopUp : ViewBase
{
    const long HalfWay = 50;

    public class Context : ViewContext
    {
        public Card beforeCardInfo;
        public GiftGive giftGive;
        public Action closeWindow;
    }

    [Scene] TrustGuage beforeTrustGuage, afterTrustGuage;
    [Scene] ScrollPager scrollPager;
    [Scene] CardGiftGiveVoice voiceTemplate;
    [Scene] CardGiftGiveSkill skillTemplate;
    [Scene] CardGiftGiveQuests questTemplate;
    [Scene] CardGiftGiveFormal eventCardTemplate;
    [Scene] Text noGetText;
    [Scene] SceneObject lineRoot;
    [Scene] Button closeButton;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        if (context.giftGive is not { } gift) yield break;
        closeButton.Clicked += OnClickCloseButton;
        Show(beforeTrustGuage, context.beforeCardInfo);
        Show(afterTrustGuage, gift.card);
        foreach (var voice in gift.voiceList ?? []) scrollPager.New(voiceTemplate).Setup(voice, isSecret: false);
        foreach (var skill in gift.skillList ?? []) scrollPager.New(skillTemplate).Setup(skill);
        foreach (var quest in gift.cardQuestList ?? []) scrollPager.New(questTemplate).Setup(quest);
        if (gift.eventGetardInfo != null) scrollPager.New(eventCardTemplate).Setup(gift.eventGetardInfo);
        bool isAnythingOpen = gift.voiceList != null || gift.skillList != null || gift.cardQuestList != null || gift.eventGetardInfo != null;
        noGetText.Object.Active = !isAnythingOpen;
        lineRoot.Active = isAnythingOpen;
    }

    // Half way to full trust is a good moment to ask for a word about the game.
    void OnClickCloseButton()
    {
        var (before, review) = (context.beforeCardInfo, AppReviewService.Instance);
        bool isHalfWay = context.giftGive.card.trustLevel == HalfWay && before.trustLevel < HalfWay;
        if (isHalfWay && review.CheckReviewable(AppReviewType.CardLove)) review.OpenView(AppReviewType.CardLove, before.cardName, Leave);
        else Leave();

        void Leave() => Close(context.closeWindow);
    }

    static void Show(TrustGuage guage, Card card) =>
        guage.SetTrustInfo(card.trustLevel, card.trustExp - card.startTrustExp, card.nextTrustExp - card.startTrustExp);
}
