using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The hero trusts the player more than before, and what that has opened.</summary>
public class HomeGetTrustPopUp : ViewBase
{
    public class Context : ViewContext
    {
        public Card beforeCardInfo;
        public GiftGive giftGive;
        public Action closeWindow;
    }

    [Scene] TrustGuage beforeTrustGuage, afterTrustGuage;
    [Scene] ScrollPager scrollPager;
    [Scene] Text noGetText;
    [Scene] SceneObject lineRoot;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (context.giftGive is not { } gift) yield break;
        closeButton.Clicked += () => Close(context.closeWindow);
        Show(beforeTrustGuage, context.beforeCardInfo);
        Show(afterTrustGuage, gift.card);
        bool isAnythingOpen = gift.voiceList != null || gift.skillList != null || gift.cardQuestList != null || gift.eventGetardInfo != null;
        noGetText.Object.Active = !isAnythingOpen;
        lineRoot.Active = isAnythingOpen;
    }

    static void Show(TrustGuage guage, Card card) =>
        guage.SetTrustInfo(card.trustLevel, card.trustExp - card.startTrustExp, card.nextTrustExp - card.startTrustExp);
}
