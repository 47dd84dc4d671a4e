using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All heroes and crows of the player. From here lead the ways to everything that can be done with one of them.</summary>
public partial class AllUnitView : ViewBase
{
    public enum CardType { All, Card, Crow }

    public class Context : ViewContext
    {
        /// <summary>From a screen that returns to the list.</summary>
        public CardBoxAll cardBoxAll;
        public Card selectCard;
        /// <summary>The tab to show; all is the first one.</summary>
        public CardType cardType;
    }

    [Scene]
    public class MenuToggle
    {
        public CardType state;
        public ToggleButtonMouseOn button;
    }

    [Scene] Sprite bgSprite;
    [Scene] CardGrid cardGrid;
    [Scene] Text cardCountLabel;
    [Scene] AllUnitInfoTabView allUnitInfoTabView;
    [Scene] UICharacterUp uiCharacter;
    [Scene] Image crowImage;
    [Scene] MenuToggle[] menuToggles;
    [Scene] SceneObject emptyMessage;
    [Scene] Button setMainButton, detailButton, cardSaleButton, synthesisButton, loveButton, _inforButton;
    [Scene] AllUnitGiftButton giftButton;
    [Scene] SceneObject eventBadgeBase;
    [Scene] AllUnitEventBadge eventBadgePrefab;

    const int GrownUp = 50, LastClass = 3;

    CardBoxAll cardBoxAll = new();
    CardType cardType = CardType.Card;

    Card Chosen => cardGrid.Selected;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        HeaderService.Instance.OnHeaderCloseEvent = HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView(new HomeView.Context());
        SetButton();
        cardGrid.Held += OnClickCharDetailButton;
        cardGrid.Setup(SaveDataKeys.SelectFilterSortCardAllUnit, ShowChosen);
        var context = viewLoadEvent.GetContext<Context>();
        if (context.cardType != CardType.All) cardType = context.cardType;
        MarkGrowing();
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        cardBoxAll = CachedBox();
        ShowList(context.selectCard);
        menuToggles.First(toggle => toggle.state == cardType).button.SetSelectedStateWithoutSound();
        foreach (var badge in UserService.Instance.status.BadgesOn(UserStatus.EventBadge.Constants.ViewIdAllUnit))
            Run(eventBadgePrefab.Object.Copy(eventBadgeBase).Get<AllUnitEventBadge>().Setup(badge));
        if (Chosen is { cardType: Card.Constants.CardTypeNormal }) yield return uiCharacter.UntilLoaded();
        TutorialService.Instance?.OnCheckPoint();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);

    public override IEnumerator OnViewInFront()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        cardBoxAll = CachedBox();
        cardGrid.Renew(cardBoxAll.GetAllByCardType(cardType));
    }

    void SetButton()
    {
        detailButton.Clicked += () => OnClickCharDetailButton(Chosen);
        setMainButton.Clicked += OnClickSetMainButton;
        cardSaleButton.Clicked += () => Leave(new CardSaleBulkView.Context { cardAll = cardBoxAll.GetAllByCardType(cardType), cardBoxAll = cardBoxAll, cardType = cardType, selectCard = Chosen });
        synthesisButton.Clicked += () => Leave(new SynthesisView.Context { cardInfo = Chosen, cardBoxAll = cardBoxAll, cardType = cardType, backView = SynthesisView.eBackView.AllUnitView });
        loveButton.Clicked += () => Leave(new CardLoveDetailView.Context { card = Chosen, cardBoxAll = cardBoxAll, cardType = cardType });
        giftButton.onClickEvent += () => Run(Fetch(Commands.CardGift.GetCampaign(), body =>
            Leave(new CardGiftSelectGiftView.Context { cardInfo = Chosen, cardBoxAll = cardBoxAll, cardType = cardType, campaignType = GiftCampaign.Read(body) })));
        _inforButton.Clicked += () => ViewService.Instance.AddModalView(new InformationView.Context { Type = 1 });
        foreach (var toggle in menuToggles) toggle.button.onClickAction = () => OnClickTabButton(toggle.state);
    }

    // What a hero can become also depends on things that have come since.
    static void MarkGrowing()
    {
        static bool CanShine(Card card) => card.checkRarityUpStatus != 0 && card.jobRank > 1;
        static bool CanRise(Card card) => card.buttonStatus != LastClass && card.CheckShowJobEffect();
        var growing = CacheDataService.Instance.CardList.Where(card => card.canPromoto || card.level == GrownUp || CanShine(card) || CanRise(card));
        CacheDataService.Instance.SetDirtyIds([.. growing.Select(card => JsonObject.Create(card.cardSeqId))]);
    }

    public static CardBoxAll CachedBox() => new CardBoxAll().SetCardAll(CacheDataService.Instance.CardListDeepCopy).SetCrowAll(CacheDataService.Instance.CrowListDeepCopy);

    void ShowList(Card selected)
    {
        setMainButton.Object.Active = detailButton.Object.Active = cardType != CardType.Crow;
        cardGrid.isOfCrows = cardType == CardType.Crow;
        cardCountLabel.Value = StrHelper.ConvertStr(cardGrid.isOfCrows ? "300373" : "300372");
        cardGrid.Show(cardBoxAll.GetAllByCardType(cardType), selected);
        emptyMessage.Active = cardBoxAll.GetAllByCardType(cardType).Count == 0;
    }

    void OnClickTabButton(CardType type)
    {
        if (cardType == type) return;
        cardType = type;
        ShowList(null);
    }

    void ShowChosen(Card card)
    {
        bool isHero = card is { cardType: not Card.Constants.CardTypeSynthesis };
        allUnitInfoTabView.Object.Active = card != null;
        uiCharacter.Object.Active = isHero;
        crowImage.Object.Active = card != null && !isHero;
        setMainButton.Usable = isHero && card is { mainCard: false, provisional: false };
        detailButton.Usable = synthesisButton.Usable = loveButton.Usable = isHero;
        giftButton.SetActive(isHero);
        if (card == null) return;
        allUnitInfoTabView.Setup(card);
        if (isHero) uiCharacter.ShowHero(card);
        else
        {
            crowImage.Sprite = null;
            Run(AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(ImageHelper.GetCharacterUpPath(card.cardId), picture => crowImage.Sprite = picture), nameof(crowImage));
        }
    }

    void OnClickCharDetailButton(Card card)
    {
        if (card is not { cardType: not Card.Constants.CardTypeSynthesis }) return;
        Leave(new AllUnitInfoView.Context
        {
            cardBoxAll = cardBoxAll, cardType = cardType, selectCardSeq = card.cardSeqId, selectCard = card, subButtonEnable = true, showInfoMenu = true,
            closeType = AllUnitInfoView.CloseButtonType.List, bgType = AllUnitInfoView.BackgroundType.Image, calbackWindow = AllUnitInfoView.CallWindowType.AllUnit, bgKey = "allunit",
        });
    }

    void Leave(ViewContext next)
    {
        foreach (var card in cardBoxAll.GetAll()) card.isSelect = false;
        ViewService.Instance.ChangeView(next);
    }

    void OnClickSetMainButton()
    {
        var card = Chosen;
        Run(Fetch(Commands.CardBox.SetMain(card.cardSeqId), _ =>
        {
            foreach (var other in cardBoxAll.cards.Where(other => other.mainCard != (other == card)))
            {
                other.mainCard = other == card;
                CacheDataService.Instance.Refresh(other);
            }
            UserService.Instance.status.cachedChangedMainCardId = card.cardId;
            cardGrid.Refresh();
            ShowChosen(Chosen);
            TipsHelper.Instance.OpenTip(TipsWord.SetMain);
        }, "300374"), nameof(OnClickSetMainButton));
    }
}
