using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Lets the player gather up to twenty heroes and crows to sell them together.</summary>
public class CardSaleBulkView : ViewBase
{
    public class Context : ViewContext
    {
        public CardBoxAll cardBoxAll;
        /// <summary>For the list of units, which comes back afterwards.</summary>
        public Card selectCard;
        public AllUnitView.CardType cardType = AllUnitView.CardType.Card;
        public List<Card> cardAll;
        public Action<List<Card>, bool> closeWindowAllUnit;
    }

    [Scene]
    public class MenuToggle
    {
        public AllUnitView.CardType state;
        public ToggleButtonMouseOn button;
    }

    public static class Constants { public const int MaxSelectCardNum = 20; }

    [Scene] Sprite bgSprite;
    [Scene] Text? lapisLazuliText;
    [Scene] Text cardCountLabel, cardCountText, priceText, selectMessage;
    [Scene] SceneObject salecardListImage;
    [Scene] Button okButton;
    [Scene] SortFilterButton sortFilterButton;
    [Scene] CardSaleFrame saleFramePrefab;
    [Scene] CardIcon2 cardIconPrefab;
    [Scene] PageManager pageManager;
    [Scene] CardSaleTooltip tooltipCardInfo;
    [Scene] MenuToggle[] menuToggles;

    readonly List<CardSaleFrame> saleFrameList = [];
    Context context;
    AllUnitView.CardType cardType = AllUnitView.CardType.Card;
    List<Card> showCards = [];
    PagedCells<CardIcon2> icons;

    List<Card> Chosen => [.. saleFrameList.Select(frame => frame.cardInfo)];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        context = viewLoadEvent.GetContext<Context>();
        ResetCard();
        okButton.Clicked += OnClickOkButton;
        HeaderService.Instance.OnHeaderCloseEvent = OnClickCloseButton;
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView("HomeView");
        foreach (var toggle in menuToggles) toggle.button.onClickAction = () => OnClickTabButton(toggle.state);
        icons = new(pageManager, cardIconPrefab, ShowCard, keepsEmpty: true);
        foreach (var icon in icons.Cells)
        {
            icon.SetEventClick((card, _) => OnClickCard(card));
            icon.LongPressed += OpenCharacterDetail;
        }
        sortFilterButton.SetupCard(SaveDataKeys.SelectFilterSortCardSale, SetSortFilter);
        Setup();
        menuToggles.First(toggle => toggle.state == cardType).button.SetSelectedStateWithoutSound();
        yield break;
    }

    void Setup()
    {
        foreach (var frame in saleFrameList) frame.Object.Destroy();
        saleFrameList.Clear();
        SetParam();
        SetSortFilter();
        ShowChosen();
    }

    void ShowCard(CardIcon2 icon, int index)
    {
        icon.cardIndex = index;
        icon.Setup(showCards.ElementAtOrDefault(index));
    }

    void SetParam()
    {
        bool isCrow = cardType == AllUnitView.CardType.Crow;
        var cache = CacheDataService.Instance;
        var (count, max) = isCrow ? (cache.CrowCount, cache.MaxCrowCount) : (cache.CardCount, cache.MaxCardCount);
        cardCountLabel.Value = StrHelper.ConvertStr(isCrow ? "300373" : "300372");
        cardCountText.ShowCount(count, max);
    }

    void SetSortFilter()
    {
        showCards = sortFilterButton.Arrange(context.cardBoxAll.GetAllByCardType(cardType));
        icons.Show(showCards.Count);
    }

    void OnClickTabButton(AllUnitView.CardType type)
    {
        if (cardType == type) return;
        cardType = type;
        SetParam();
        SetSortFilter();
    }

    void OnClickCard(Card card)
    {
        if (card.isSelect) Remove(card);
        else if (saleFrameList.Count < Constants.MaxSelectCardNum) CreateSaleCard(card);
    }

    void CreateSaleCard(Card card)
    {
        var frame = saleFramePrefab.Object.Copy(salecardListImage).Get<CardSaleFrame>();
        frame.Setup(card);
        frame.SetEventClick(Remove);
        tooltipCardInfo.ShowOver(frame);
        saleFrameList.Add(frame);
        Mark(card, true);
    }

    void Remove(Card card)
    {
        if (saleFrameList.Find(frame => frame.cardInfo == card) is not { } frame) return;
        saleFrameList.Remove(frame);
        frame.Object.Destroy();
        tooltipCardInfo.Object.Active = false;
        Mark(card, false);
    }

    void Mark(Card card, bool isSelect)
    {
        card.isSelect = isSelect;
        icons.Cells.FirstOrDefault(icon => icon.cardInfo == card)?.SetSelectFrameActive(isSelect);
        ShowChosen();
    }

    void ShowChosen()
    {
        var chosen = Chosen;
        okButton.Usable = chosen.Count > 0;
        selectMessage.Object.Active = chosen.Count < Constants.MaxSelectCardNum;
        priceText.Value = chosen.Sum(card => card.price) is > 0 and var price ? $"{price}" : "--";
        lapisLazuliText?.ShowLapisLazuli(chosen, "--");
    }

    void OnClickOkButton() => ViewService.Instance.AddModalView(new CardSaleCheckBulkView.Context { saleCardList = Chosen, closeWindow = OnClosePopUpView });

    // After a sale the lists come from the cache again.
    void OnClosePopUpView()
    {
        var cache = CacheDataService.Instance;
        context.cardBoxAll = new CardBoxAll().SetCardAll(cache.CardListDeepCopy).SetCrowAll(cache.CrowListDeepCopy);
        Setup();
    }

    void ResetCard()
    {
        foreach (var card in context.cardBoxAll.GetAll()) card.isSelect = false;
    }

    void OnClickCloseButton()
    {
        ResetCard();
        ViewService.Instance.ChangeView(new AllUnitView.Context { cardBoxAll = context.cardBoxAll, selectCard = context.selectCard, cardType = context.cardType });
    }

    /// <summary>By a long press on a hero.</summary>
    public void OpenCharacterDetail(Card card)
    {
        if (card.cardType == Card.Constants.CardTypeSynthesis) return;
        ViewService.Instance.AddModalView(new AllUnitInfoView.Context
        {
            cardBoxAll = context.cardBoxAll, selectCardSeq = card.cardSeqId, selectCard = card, closeWindow = OnCloseInfoWindow, closeType = AllUnitInfoView.CloseButtonType.Window,
        });
    }

    // The heroes may wear other things now, or be locked.
    void OnCloseInfoWindow(List<Card> cardList, bool isDirty)
    {
        if (!isDirty) return;
        var cards = context.cardBoxAll.cards;
        foreach (var changed in cardList.ToArray())
        {
            int at = cards.FindIndex(old => old.cardSeqId == changed.cardSeqId);
            if (at < 0) continue;
            var card = changed.Clone();
            card.isSelect = cards[at].isSelect;
            cards[at] = card;
            saleFrameList.Find(frame => frame.cardInfo.cardSeqId == card.cardSeqId)?.SetCardInfo(card);
        }
        showCards = sortFilterButton.Arrange(context.cardBoxAll.GetAllByCardType(cardType));
        icons.Show(showCards.Count, keepsPage: true);
        // Who is needed now is no longer for sale.
        foreach (var card in Chosen.Where(card => card is not { locked: false, mainCard: false, location: 0 })) Remove(card);
    }
}

public static class BoxCountText
{
    /// <summary>How many there are, in red when there is no room for them.</summary>
    public static void ShowCount(this Text text, int count, int max)
    {
        text.Value = $"{count} / {max}";
        text.Color = count > max ? Palette.VermilionLight : Color.White;
    }
}
