using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The heroes, to see whom each of them trusts.</summary>
public class CardLoveView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>Who is chosen already.</summary>
        public Card card;
        public long partnerId;
        /// <summary>With the records of the cards, the trust between these two opens at once.</summary>
        public JsonCollection cards;
    }

    [Scene] Sprite bgSprite;
    [Scene] CardGrid cardGrid;
    [Scene] CardPanel iconInfo;
    [Scene] UICharacterUp uiCharacter;
    [Scene] SceneObject selectMessage;
    [Scene] Button confirmButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        BackGroundService.Instance.SetBackGround(bgSprite);
        HeaderService.Instance.OnHeaderCloseEvent = () => ViewService.Instance.ChangeView(new CollectionView.Context());
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView("HomeView");
        confirmButton.Clicked += () => OpenDetail(cardGrid.Selected, 0);
        cardGrid.Setup(SaveDataKeys.SelectFilterSortCardLove, ShowHero);
        if (context.cards == null) yield return Refresh(context.card);
        else
        {
            cardGrid.Show(ModelHelper.GetList<Card>(context.cards), context.card);
            OpenDetail(context.card, context.partnerId);
        }
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);
    public override void OnViewWillRemove() => CacheDataService.Instance.cardLovesJsonDatas = null;

    public override IEnumerator OnViewInFront()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        cardGrid.Renew(CacheDataService.Instance.CardListDeepCopy);
    }

    IEnumerator Refresh(Card selected)
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        cardGrid.Show(CacheDataService.Instance.CardListDeepCopy, selected);
    }

    void ShowHero(Card card)
    {
        confirmButton.Usable = iconInfo.Object.Active = uiCharacter.Object.Active = card != null;
        selectMessage.Active = card == null;
        if (card == null) return;
        iconInfo.Setup(card);
        uiCharacter.ShowHero(card);
    }

    static void OpenDetail(Card card, long partnerId) => ViewService.Instance.ChangeView(new CardLoveDetailView.Context { card = card, partnerId = partnerId });
}
