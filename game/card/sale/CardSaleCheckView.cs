using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Asks once more before heroes are sold, and sells them.</summary>
public abstract class SaleCheckView : ViewBase
{
    [Scene] Text priceText;
    [Scene] Text? lapisLazuliText;
    [Scene] Button saleButton, cancelButton;

    LapisLazuli lapisLazuliInfo;

    protected abstract string Sound { get; }
    protected abstract List<Card> Sold { get; }
    protected abstract SaleEffect Effect { get; }

    /// <summary>When the heroes are gone.</summary>
    protected abstract void OnSold();

    protected void Initialized()
    {
        priceText.Value = $"{Sold.Sum(card => card.price)}";
        lapisLazuliText?.ShowLapisLazuli(Sold);
        saleButton.Clicked += OnClickSaleButton;
        cancelButton.Clicked += RemoveSelf;
        Effect.SetupEndAction(OnEffectEnd);
    }

    protected virtual void OnClickSaleButton()
    {
        saleButton.Usable = cancelButton.Usable = false;
        Run(Fetch(Commands.CardBox.Sale([.. Sold.Select(card => card.cardSeqId)]), OnCardSale, "300496", overtaken: () => Close(Overtaken)));
    }

    void OnCardSale(JsonObject body)
    {
        if (body.GetObject("lapis_lazuli")?.dictionary is { } lapis) lapisLazuliInfo = new(lapis);
        foreach (var card in Sold) CacheDataService.Instance.Delete(card);
        SoundService.Instance.PlaySe(Sound);
        Effect.StartEffect();
    }

    void OnEffectEnd()
    {
        TipsHelper.Instance.OpenTip(TipsWord.SaleIsOk);
        if (lapisLazuliInfo is { addQuantity: > 0 }) ViewService.Instance.AddModalView(new LapisLazuliGetView.Context { lapisLazuliInfo = lapisLazuliInfo, closeClick = OnSold });
        else OnSold();
    }
}

/// <summary>For one hero. Afterwards the list of units comes back.</summary>
public class CardSaleCheckView : SaleCheckView
{
    public class Context : ViewContext
    {
        [Needed] public Card saleCard;
        public AllUnitView.CardType cardType;
    }

    [Scene] CardSaleEffect effect;

    Context context;

    protected override string Sound => "_10490002";
    protected override List<Card> Sold => [context.saleCard];
    protected override SaleEffect Effect => effect;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Initialized();
        effect.SetupCardInfo(context.saleCard);
        yield break;
    }

    protected override void OnSold() => ViewService.Instance.ChangeView(new AllUnitView.Context { cardType = context.cardType });
}

/// <summary>For those that were gathered in <see cref="CardSaleBulkView"/>.</summary>
public class CardSaleCheckBulkView : SaleCheckView
{
    public class Context : ViewContext
    {
        /// <summary>Called after a sale only.</summary>
        public Action closeWindow;
        [Needed] public List<Card> saleCardList;
    }

    [Scene] CardSaleBulkEffect effect;

    Context context;

    protected override string Sound => "_10490001";
    protected override List<Card> Sold => context.saleCardList;
    protected override SaleEffect Effect => effect;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Initialized();
        effect.SetupCardInfo(context.saleCardList);
        yield break;
    }

    protected override void OnClickSaleButton()
    {
        effect.DisableAllCardSaleEvent();
        base.OnClickSaleButton();
    }

    protected override void OnSold() => Close(context.closeWindow);
}

public static class LapisLazuliText
{
    /// <summary>What selling the heroes brings, in the colour of the best of them.</summary>
    public static void ShowLapisLazuli(this Text text, List<Card> cards, string none = "0")
    {
        long sum = cards.Sum(card => card.saleLapisLazuli.Num);
        text.Value = sum == 0 ? none : $"{sum}";
        var colored = cards.FindLast(card => card.saleLapisLazuli.Color != Card.LapisLazuli.ColorTypeDefault);
        text.Color = Card.LapisLazuli.GetColorCode(colored?.saleLapisLazuli.Color);
    }
}
