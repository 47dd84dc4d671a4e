using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One hero in full, with the ways to everything that lets a hero grow. It opens as a screen of its own or as a window.</summary>
public class AllUnitInfoView : CardDetailBase
{
    const int CannotClassUp = 3, ReadyForClassUp = 1, RarityOfLimits = 5;

    public new enum CloseButtonType { Window, List }
    public enum BackgroundType { Black, Image }
    public enum CallWindowType { Non, AllUnit, CardSale }

    public class Context : ViewContext
    {
        /// <summary>The list to show the unit in; else the cached one.</summary>
        public CardBoxAll cardBoxAll;
        public long selectCardSeq;
        public AllUnitView.CardType cardType;
        public Card selectCard;
        /// <summary>With the list, and whether something in it has changed.</summary>
        public Action<List<Card>, bool> closeWindow;
        public Action<ViewBase> onViewDidAdd;
        public bool subButtonEnable;
        public CloseButtonType closeType;
        public BackgroundType bgType;
        public CallWindowType calbackWindow;
        public string bgKey;
        /// <summary>In the tower heroes have no souls, and the list is the tower's own.</summary>
        public bool showInfoMenu, isNoShowSoul;
    }

    [Scene] Sprite bgSprite;
    [Scene] SceneObject backdrop, subButtons;
    [Scene] Button closeWindowButton, saleButton, synthesisButton, classUpButton, upperLevelButton;
    [Scene] AllUnitInfoRarityUpButton rarityUpButton;
    [Scene] UIVAMPlayer synthesisButtonBadge;
    /// <summary>On what the hero is ready for.</summary>
    [Scene] UIVAMPlayer classUpMark, rarityUpMark, upperLevelMark;
    [Scene] SceneObject eventBadgeBase;
    [Scene] AllUnitInfoEventBadge eventBadgePrefab;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        bool isScreen = context.closeType == CloseButtonType.List;
        if (isScreen)
        {
            UpdateViewParam(new() { isHeader = true, headerParam = new() { isHomeButton = true, eCloseButtonType = ViewBase.CloseButtonType.Back } });
            HeaderService.Instance.OnHeaderCloseEvent = OnClickCloseButton;
            HeaderService.Instance.OnHomeButtonEvent = OnClickBackButton;
            cardInfo.Object.AnchoredPosition -= new Vector2(0, 28);
        }
        closeWindowButton.Clicked += OnClickCloseButton;
        closeWindowButton.Object.Active = backdrop.Active = !isScreen;
        if (context.bgType == BackgroundType.Image) BackGroundService.Instance.SetBackGround(bgSprite);
        SetButton();
        if (!context.isNoShowSoul) yield return CacheDataService.Instance.GetOrCheckCardsAll();
        if (Find() is not { } card)
        {
            TipsHelper.Instance.OpenTip(StrHelper.ConvertStr("309640"));
            OnClickCloseButton();
            yield break;
        }
        cardInfo.BgKey = context.bgKey;
        subButtons.Active = context.subButtonEnable;
        Begin(context.cardBoxAll.GetAllByCardType(context.cardType), card);
        if (context.subButtonEnable) ShowBadges();
        yield return uiCharacter.UntilLoaded();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => context.onViewDidAdd?.Invoke(this);

    // The opener's list may be older than what the player has done since, unless it is one of its own.
    Card Find()
    {
        long id = context.selectCard?.cardSeqId ?? context.selectCardSeq;
        if (!context.isNoShowSoul || context.cardBoxAll == null) context.cardBoxAll = AllUnitView.CachedBox();
        return context.cardBoxAll.GetAll().Find(card => card.cardSeqId == id) ?? context.selectCard;
    }

    void SetButton()
    {
        synthesisButton.Clicked += () => ViewService.Instance.ChangeView(new SynthesisView.Context { cardInfo = selectCard, cardBoxAll = context.cardBoxAll, cardType = context.cardType });
        classUpButton.Clicked += OnClickClassUpButton;
        rarityUpButton.GetButton().Clicked += () => ViewService.Instance.ChangeView(new RarityUpView.Context { cardInfo = selectCard, cardBoxAll = context.cardBoxAll, cardType = context.cardType });
        upperLevelButton.Clicked += () => ViewService.Instance.ChangeView(new UpperLevelView.Context { cardInfo = selectCard, cardBoxAll = context.cardBoxAll, cardType = context.cardType });
        saleButton.Clicked += () => ViewService.Instance.AddView(new CardSaleCheckView.Context { saleCard = selectCard, cardType = context.cardType });
    }

    protected override void Show(Card card)
    {
        base.Show(card);
        if (context.isNoShowSoul) cardInfo.NoShowSoul();
        classUpButton.Rest(unless: card.buttonStatus != CannotClassUp, StrHelper.ConvertStr("300389"));
        // The rarest ones go on by breaking the limit of their level.
        bool isRarest = card.rarity >= RarityOfLimits;
        rarityUpButton.Object.Active = !isRarest;
        upperLevelButton.Object.Active = isRarest;
        // What else is missing the next screen tells.
        rarityUpButton.SetRarityUpStatus(card.checkRarityUpStatus == 0 ? 0 : 1);
        upperLevelButton.Rest(unless: card.checkExtendLevelStatus != 0, StrHelper.ConvertStr("309403"));
        classUpMark.Object.Active = card.canPromoto;
        rarityUpMark.Object.Active = card.checkRarityUpStatus == Card.Constants.CheckRarityUpStatusFulfill;
        upperLevelMark.Object.Active = card.checkExtendLevelStatus == Card.Constants.CheckExtendUpStatusFulfill;
        saleButton.Rest(unless: card.May(Duty.Leave), card.WhyNot(Duty.Leave));
    }

    void ShowBadges()
    {
        foreach (var badge in UserService.Instance.status.BadgesOn(UserStatus.EventBadge.Constants.ViewIdAllUnitInfo))
        {
            if (badge.setId == AllUnitInfoEventBadge.SetIdAllUnitSynthesisBtn) synthesisButtonBadge.Object.Active = true;
            else Run(eventBadgePrefab.Object.Copy(eventBadgeBase).Get<AllUnitInfoEventBadge>().Setup(badge));
        }
    }

    void OnClickClassUpButton()
    {
        if (selectCard.buttonStatus == ReadyForClassUp) OpenClassUp();
        else Run(OpenClassUpFailedPopup(), nameof(OpenClassUpFailedPopup));
    }

    void OpenClassUp() => ViewService.Instance.ChangeView(new ClassUpView.Context { cardInfo = selectCard, cardBoxAll = context.cardBoxAll, cardType = context.cardType });

    // What was missing may have come in the meantime.
    IEnumerator OpenClassUpFailedPopup() => Fetch(Commands.Classup.GetCondition(selectCard.cardSeqId), body =>
    {
        ClassUpCondition condition = new(body.dictionary);
        if (condition is { word: null or "", isCondition1: false, isCondition2: false, isCondition3: false, isCondition4: false }) OpenClassUp();
        else ViewService.Instance.AddModalView(new AllUnitClassUpFailedView.Context { card = selectCard, condition = condition, cardBoxAll = context.cardBoxAll, cardType = context.cardType });
    }, "300388");

    /// <summary>The hero may have been healed, or got something to wear.</summary>
    public override IEnumerator OnViewInFront()
    {
        if (context.isNoShowSoul || selectCard == null) yield break;
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        if (Find() is { } card) Take(card); else OnClickCloseButton();
    }

    public void OnClickCloseButton()
    {
        if (context.calbackWindow == CallWindowType.AllUnit || selectCard == null && context.closeType == CloseButtonType.List)
            ViewService.Instance.ChangeView(new AllUnitView.Context { cardBoxAll = context.cardBoxAll, cardType = context.cardType, selectCard = selectCard });
        else Close(() => context.closeWindow?.Invoke(allCardList ?? [], isDirty));
    }

    public void OnClickBackButton() => ViewService.Instance.ChangeView(new HomeView.Context());
}
