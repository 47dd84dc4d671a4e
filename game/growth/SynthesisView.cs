using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Feeds heroes and crows to a hero. What they are worth is known before anything is decided.</summary>
public class SynthesisView : ViewBase
{
    /// <summary>Where its way back leads.</summary>
    public enum eBackView { AllUnitView, AllunitInfoView }

    public class Context : ViewContext
    {
        public Card cardInfo;
        public CardBoxAll cardBoxAll;
        public AllUnitView.CardType cardType = AllUnitView.CardType.Card;
        public eBackView backView = eBackView.AllunitInfoView;
    }

    public static class Constants
    {
        public const int MaxSelectCardNum = 15;
        public static readonly float[] RareRates = [1, 1, 1.25f, 1.25f, 1.5f, 1.5f];
    }

    [Scene] Sprite bgSprite;
    [Scene] CardPicker picker;
    [Scene] CardPanel baseCard;
    [Scene] SmallCardlIcon smallCard;
    [Scene] SynthesisExpGauge expGauge;
    [Scene] Text expText, reachedText, moneyText, lapisLazuliText;
    [Scene] Button okButton, detailButton;
    [Scene] SceneObject eventBadgeBase;
    [Scene] SynthesisEventBadge eventBadgePrefab;

    Context context;
    Card cardInfo;
    long exp, cost;
    /// <summary>For whom the level was asked last.</summary>
    long[] foreseen = [];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        context = viewLoadEvent.GetContext<Context>();
        HeaderService.Instance.OnHeaderCloseEvent = OnClickCloseButton;
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView(new HomeView.Context());
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        cardInfo = CacheDataService.Instance.CardList.Find(card => card.cardSeqId == context.cardInfo?.cardSeqId) ?? context.cardInfo;
        if (cardInfo == null)
        {
            OnClickCloseButton();
            yield break;
        }
        okButton.Clicked += OnClickOkButton;
        detailButton.Clicked += OnClickDetailButton;
        ShowBase();
        picker.Changed += Simulate;
        picker.Setup(SaveDataKeys.SelectFilterSortCardSynthesis, Box(), Constants.MaxSelectCardNum);
        foreach (var badge in UserService.Instance.status.BadgesOn(UserStatus.EventBadge.Constants.ViewIdSynthesis))
            Run(eventBadgePrefab.Object.Copy(eventBadgeBase).Get<SynthesisEventBadge>().Setup(badge));
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);

    public override IEnumerator OnViewInFront()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        if (cardInfo == null) yield break;
        if (CacheDataService.Instance.CardList.Find(card => card.cardSeqId == cardInfo.cardSeqId) is not { } card)
        {
            OnClickCloseButton();
            yield break;
        }
        cardInfo = card;
        ShowBase();
        picker.Renew(Box());
    }

    // Nobody is fed to himself.
    CardBoxAll Box()
    {
        var cache = CacheDataService.Instance;
        return new CardBoxAll().SetCardAll([.. cache.CardListDeepCopy.Where(card => card.cardSeqId != cardInfo.cardSeqId)]).SetCrowAll(cache.CrowListDeepCopy);
    }

    void ShowBase()
    {
        smallCard.Setup(cardInfo, false);
        baseCard.Setup(cardInfo);
    }

    /// <summary>What one card is worth to another. The server reckons the same.</summary>
    public static long Worth(Card hero, Card food)
    {
        double factor = food.cardId == hero.cardId ? 0.2 : food.jobId == hero.jobId ? 0.08 : 0.05;
        double rate = Constants.RareRates.ElementAtOrDefault((int)food.rarity - 1) is > 0 and var known ? known : 1;
        return (long)Math.Ceiling(food.synthesisExp + rate * (food.exp * factor));
    }

    /// <summary>Asks for the level that the food leads to, while the player goes on. Who is no longer to be had is left to the feeding itself.</summary>
    public static void Foresee(Card hero, List<Card> food, Action<long> show)
    {
        if (food.Count == 0 || hero.isLvMax) return;
        var command = Commands.Synthesis.Simulate(hero.cardSeqId, [.. food.Select(card => card.cardSeqId)]);
        // The choice goes on without it.
        command.onRejected = () => { };
        RpcService.Instance.CallWithOutWait(command, body =>
        {
            if (new Synthesize(body.dictionary).diff is { level: > 0 } gain) show(hero.level + gain.level);
        });
    }

    void Simulate()
    {
        // The hero may wear or know other things now.
        var chosen = picker.Chosen;
        (exp, cost) = (chosen.Sum(card => Worth(cardInfo, card)), chosen.Sum(card => card.synthesisCost));
        expGauge.SetExpInfo(cardInfo.exp - cardInfo.startExp, cardInfo.nextExp - cardInfo.startExp);
        expGauge.SetSimulateExpInfo(chosen.Count == 0 ? 0 : cardInfo.exp + exp - cardInfo.startExp, cardInfo.nextExp - cardInfo.startExp);
        expText.Value = cardInfo.LevelExp(exp);
        ShowReached(chosen);
        bool canPay = moneyText.ShowCost(cost, UserService.Instance.resource.money);
        if (chosen.Count == 0) moneyText.Value = "--";
        (lapisLazuliText.Value, lapisLazuliText.Color) = Lapis(chosen);
        okButton.Rest(unless: chosen.Count > 0 && canPay, StrHelper.ConvertStr(chosen.Count == 0 ? "309409" : "309410"));
    }

    void ShowReached(List<Card> chosen)
    {
        // Any answer draws the screen anew, this one, too. The hero may have learned something meanwhile.
        long[] food = [cardInfo.exp, .. chosen.Select(card => card.cardSeqId)];
        if (food.SequenceEqual(foreseen)) return;
        (foreseen, reachedText.Value) = (food, "");
        Foresee(cardInfo, chosen, level => { if (foreseen == food) reachedText.Value = $"→ {level}"; });
    }

    public static (string Amount, Color Color) Lapis(List<Card> cards) => (cards.Count == 0 ? "--" : $"{cards.Sum(card => card.synthesisLapisLazuli.Num)}",
        Card.LapisLazuli.GetColorCode(cards.FindLast(card => card.synthesisLapisLazuli.Color != Card.LapisLazuli.ColorTypeDefault)?.synthesisLapisLazuli.Color));

    void OnClickOkButton() => ViewService.Instance.AddModalView(new SynthesisCheckView.Context
    {
        cardInfo = cardInfo, exp = exp, cost = cost, saleCardList = picker.Chosen, closeWindow = OnCloseCheckView,
    });

    void OnCloseCheckView(JsonObject result)
    {
        Synthesize synthesize = new(result.dictionary);
        var food = picker.Chosen;
        foreach (var card in food) CacheDataService.Instance.Delete(card);
        CacheDataService.Instance.Refresh(synthesize.card);
        ViewService.Instance.ChangeView(new SynthesisEffectView.Context
        {
            synthesizeInfo = synthesize, baseCard = cardInfo, saleCardList = food, cardType = context.cardType, backView = context.backView,
        });
    }

    void OnClickDetailButton() => ViewService.Instance.AddModalView(new AllUnitChangeView.Context
    {
        selectCard = cardInfo, cardAll = picker.cardBoxAll.cards, viewState = AllUnitChangeView.ViewState.Skill, isPopUp = true,
        closeWindow = (_, card, _) =>
        {
            cardInfo = card;
            ShowBase();
        },
    });

    void OnClickCloseButton()
    {
        if (context.backView == eBackView.AllunitInfoView && cardInfo != null) GrowthFlow.ShowHero(cardInfo, null, context.cardType);
        else ViewService.Instance.ChangeView(new AllUnitView.Context { cardBoxAll = context.cardBoxAll, cardType = context.cardType, selectCard = cardInfo });
    }
}

/// <summary>The experience now, and behind it what it would be.</summary>
public class SynthesisExpGauge : Component
{
    [Scene] Slider slider, simulateSlider;

    public void SetExpInfo(long exp, long nextExp) => slider.Value = Part(exp, nextExp);
    public void SetSimulateExpInfo(long exp, long nextExp) => simulateSlider.Value = Part(exp, nextExp);

    // At the last level it is full.
    static float Part(long exp, long nextExp) => nextExp <= 0 ? 1 : Math.Clamp((float)exp / nextExp, 0, 1);
}
