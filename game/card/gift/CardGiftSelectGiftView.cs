using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What does the hero get? Presents let heroes trust the player more.</summary>
public partial class CardGiftSelectGiftView : ViewBase
{
    const int EventSetIdGiftCharacter = 1;

    public class Context : ViewContext
    {
        [Needed] public Card cardInfo;
        /// <summary>0 when no campaign is on.</summary>
        public int campaignType;
        public bool enableSpecialEffectTrustLevel;
        /// <summary>The gifts, if the screen before has asked for them already.</summary>
        public JsonObject getGiftResult;
        public Action<ViewBase> onViewDidAdd;
        /// <summary>For the list of units, if the player came from there.</summary>
        public CardBoxAll cardBoxAll;
        public AllUnitView.CardType cardType;
        public bool IsFromSelectCardView;
    }

    [Scene] Sprite bgSprite;
    [Scene] CardGiftInfoPanel cardInfoPanel;
    [Scene] UICharacterUp uiCharacter;
    [Scene] PageManager scrollPager;
    [Scene] CollectionGiftIcon giftIconPrefab;
    [Scene] SceneObject itemToolthip, emptyMessage;
    [Scene] Text toolthipText, toolthipDescription;
    [Scene] CardGiftEventTrustBadge eventTrustBadge;
    [Scene] CardGiftEventCharacterBadge eventCharacterBadge;
    [Scene] SceneObject eventBadgeBase;
    [Scene] CardGiftSelectGiftEventBadge eventBadgePrefab;
    [Scene] CardGiftValentineTrustGuage? valentineTrustGuage;
    [Scene] Button? valentineGiftButton;

    Context context;
    Card cardInfo;
    List<GiftGet> giftList = [];
    PagedCells<CollectionGiftIcon> icons;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        context = viewLoadEvent.GetContext<Context>();
        cardInfo = context.cardInfo;
        icons = new(scrollPager, giftIconPrefab, (icon, index) => icon.Setup(giftList.ElementAtOrDefault(index), index), keepsEmpty: true);
        foreach (var icon in icons.Cells)
        {
            icon.SetEventClick(OnClickGiftIcon);
            icon.SetOnMouseEvent(OnMouseEvent);
            icon.SetOffMouseEvent(OffMouseEvent);
        }
        HeaderService.Instance.OnHeaderCloseEvent = OnClickBackButton;
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView("HomeView");
        animeSkipButton.Clicked += OnClickAnimeSkipButton;
        valentineGiftButton?.Clicked += () => Run(Fetch(Commands.Event17020801.GetTrustMaxPrize(cardInfo.cardSeqId), OnTrustMaxPrize, "祭事台詞情報の取得に失敗しました"));
        OffMouseEvent();

        if (context.getGiftResult != null) ShowGifts(context.getGiftResult);
        else yield return Fetch(Commands.CardGift.GetGift(), ShowGifts, "贈物の取得に失敗しました");
        upCharImage.ShowCharacter(cardInfo.cardId, cardInfo.jobRank, FacePattern.Joy);
        yield return upCharImage.UntilLoaded();
        eventTrustBadge.Setup(context.campaignType);
        Setup();
        yield return uiCharacter.UntilLoaded();
        foreach (var badge in UserService.Instance.status.BadgesOn(UserStatus.EventBadge.Constants.ViewIdSelectGift))
            yield return badge.setId == EventSetIdGiftCharacter ? eventCharacterBadge.Setup(badge, cardInfo.cardId) : eventBadgePrefab.Object.Copy(eventBadgeBase).Get<CardGiftSelectGiftEventBadge>().Setup(badge);
        GiftVoices.Greet(cardInfo);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => context.onViewDidAdd?.Invoke(this);

    /// <summary>Letters, the shop and the bag may have brought or taken gifts. While the hero takes one, the others wait.</summary>
    public override IEnumerator OnViewInFront() => dummyPanel.Active ? base.OnViewInFront() : Fetch(Commands.CardGift.GetGift(), ShowGifts, "300517");

    // The screen at rest.
    void Setup()
    {
        cardInfoPanel.Setup(cardInfo);
        uiCharacter.ShowHero(cardInfo);
        valentineTrustGuage?.Setup(cardInfo);
        valentineGiftButton?.Object.Active = cardInfo.valentineStatus == Card.Constants.ValentineStatusMax;
        ShowAtRest();
    }

    void ShowGifts(JsonObject body)
    {
        giftList = ModelHelper.GetList<GiftGet>(body.collection);
        icons.Show(giftList.Count, keepsPage: true);
        emptyMessage.Active = giftList.Count == 0;
    }

    void OnMouseEvent(CollectionGiftIcon icon)
    {
        (toolthipText.Value, toolthipDescription.Value) = (icon.GiftInfo.itemName, icon.GiftInfo.description);
        itemToolthip.Active = true;
    }

    void OffMouseEvent() => itemToolthip.Active = false;

    void OnClickGiftIcon(CollectionGiftIcon icon) =>
        ViewService.Instance.AddModalView(new CardGiftSelectQuantityView.Context { giftInfo = icon.GiftInfo, closeWindow = quantity => Run(Give(icon, quantity)), isTrustFull = cardInfo.IsTrustFull });

    void OnTrustMaxPrize(JsonObject body) => EventMessages.Show(new EventPrize(body.dictionary), () =>
    {
        cardInfo.valentineStatus = Card.Constants.ValentineStatusAlready;
        CacheDataService.Instance.Refresh(cardInfo);
        Setup();
    });

    void OnClickBackButton()
    {
        if (context.IsFromSelectCardView) ViewService.Instance.ChangeView(new CardGiftSelectCardView.Context { selectCard = cardInfo, isCardData = true });
        else
        {
            var cache = CacheDataService.Instance;
            var box = new CardBoxAll().SetCardAll(cache.CardListDeepCopy).SetCrowAll(cache.CrowListDeepCopy);
            ViewService.Instance.ChangeView(new AllUnitView.Context { cardBoxAll = box, cardType = context.cardType, selectCard = cardInfo });
        }
    }
}
