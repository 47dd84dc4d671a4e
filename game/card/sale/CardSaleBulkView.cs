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

    public static class Constants { public const int MaxSelectCardNum = 20; }

    [Scene] Sprite bgSprite;
    [Scene] Text? lapisLazuliText;
    [Scene] Text priceText, selectMessage;
    [Scene] CardPicker picker;
    [Scene] Button okButton;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        context = viewLoadEvent.GetContext<Context>();
        okButton.Clicked += OnClickOkButton;
        HeaderService.Instance.OnHeaderCloseEvent = OnClickCloseButton;
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView("HomeView");
        picker.Changed += ShowChosen;
        picker.Setup(SaveDataKeys.SelectFilterSortCardSale, context.cardBoxAll ?? Owned, Constants.MaxSelectCardNum);
        yield break;
    }

    public override IEnumerator OnViewInFront()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        picker.Renew(Owned);
    }

    void ShowChosen()
    {
        var chosen = picker.Chosen;
        okButton.Usable = chosen.Count > 0;
        selectMessage.Object.Active = !picker.IsFull;
        priceText.Value = chosen.Sum(card => card.price) is > 0 and var price ? $"{price}" : "--";
        lapisLazuliText?.ShowLapisLazuli(chosen, "--");
    }

    void OnClickOkButton() => ViewService.Instance.AddModalView(new CardSaleCheckBulkView.Context { saleCardList = picker.Chosen, closeWindow = OnClosePopUpView });

    // After a sale the lists come from the cache again.
    void OnClosePopUpView() => picker.Refill(Owned);

    static CardBoxAll Owned => new CardBoxAll().SetCardAll(CacheDataService.Instance.CardListDeepCopy).SetCrowAll(CacheDataService.Instance.CrowListDeepCopy);

    void OnClickCloseButton()
    {
        picker.Forget();
        ViewService.Instance.ChangeView(new AllUnitView.Context { cardBoxAll = picker.cardBoxAll, selectCard = context.selectCard, cardType = context.cardType });
    }
}

public static class BoxCountText
{
    /// <summary>How many there are, in red when there is no room for them.</summary>
    public static void ShowCount(this Text text, int count, int max)
    {
        text.Value = $"{count} / {max}";
        text.Color = count > max ? Palette.Red : Color.White;
    }
}
