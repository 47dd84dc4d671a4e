using Tarnesk.Models;
using static Tarnesk.Models.RarityUpSimulate.Constants;

namespace Tarnesk;

/// <summary>Wakes what sleeps in a hero: the rarity rises by one, once.</summary>
public class RarityUpView : GrowthScreen
{
    const int RareRarity = 3;

    public class Context : GrowthContext { public Card cardInfo; }

    /// <summary>For those who are rare already.</summary>
    [Scene] Sprite rareBgSprite;
    [Scene] Button okButton;

    Context context;
    RarityUpSimulate rarityUpInfo;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        okButton.Clicked += OnClickOkButton;
        return Begin(context, context.cardInfo, Commands.RarityUp.Simulate, "シミュレート情報の取得に失敗しました", Show);
    }

    void Show(JsonDictionary raw)
    {
        rarityUpInfo = new(raw);
        var (info, after) = (rarityUpInfo, rarityUpInfo.simulateCard ??= cardInfo);
        ShowCards(after);
        if (cardInfo.rarity >= RareRarity) ShowPlace(rareBgSprite);
        charAbility.SetUp(info.diff, after, showsBefore: true);
        charSkill.SetUp(info.skillList);
        itemSet1.Setup(info.tribeItemIconId, info.tribeItemName, info.tribeItemQuantity, info.tribeItemNeedQuantity);
        itemSet2.Setup(info.rarityUpItemIconId, info.rarityUpItemName, info.rarityUpItemQuantity, info.rarityUpItemNeedQuantity);
        okButton.Rest(unless: info.checkStatus == CheckStatusCanUp, info.checkStatus switch
        {
            CheckStatusNoLevel => StrHelper.ConvertFormatStr("301295", info.needLevel),
            CheckStatusNoClassUp => StrHelper.ConvertStr("301296"),
            _ => StrHelper.ConvertStr("301297"),
        });
        if (info.checkStatus != CheckStatusNoLevel) return;
        levelText.Value += $"{StrHelper.ConvertStr("301298")}{info.needLevel})";
        levelText.Color = Palette.Red;
    }

    void OnClickOkButton() => ViewService.Instance.AddModalView(new RarityUpCheckView.Context { beforeCardInfo = cardInfo, afterCardInfo = rarityUpInfo.simulateCard, okCallback = OnCloseCheckView });

    void OnCloseCheckView() => Excute(Commands.RarityUp.Excute(cardInfo.cardSeqId), "301299", (card, _) => new RarityUpEffectView.Context
    {
        beforeCardInfo = cardInfo, afterCardInfo = card, rarityUpInfo = rarityUpInfo, cardBoxAll = context.cardBoxAll, cardType = context.cardType,
    });
}

public class RarityUpCheckView : GrowthCheckView
{
    public class Context : ViewContext
    {
        [Needed] public Card beforeCardInfo, afterCardInfo;
        public Action okCallback;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Show(context.beforeCardInfo, context.afterCardInfo, "301294", context.okCallback);
        yield break;
    }
}

/// <summary>The hero from close by, in silver or gold, until the light comes.</summary>
public class RarityUpEffectView : GrowthEffect
{
    const int GoldRarity = 4, Voice = 10170001;

    public class Context : GrowthContext
    {
        [Needed] public Card beforeCardInfo, afterCardInfo;
        public RarityUpSimulate rarityUpInfo;
    }

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var (before, after) = (context.beforeCardInfo, context.afterCardInfo);
        yield return Begin(before, after, new(before.rarity >= GoldRarity ? "rise_gold" : "rise_silver", "覚醒", Stars(before, after), "", Voice,
            (0, "_10890001"), (1.67f, "_10420006"), (3.13f, "_10700001"), (3.93f, "_10190001"), (3.97f, "_31470001"), (4.33f, "_31470001")));
        yield return Prepare(withFigures: false);
    }

    protected override IEnumerator Course()
    {
        ShowFromNear();
        yield return Wait.Seconds(1.95f);
        yield return Gather();
        yield return Wait.Seconds(1.05f);
    }

    // As the rims of cards bear them: some rarities share one.
    static string Stars(Card before, Card after) => before.bgType == after.bgType ? "" : $"{new string('★', before.bgType)}　→　{new string('★', after.bgType)}";

    protected override void Next() => ViewService.Instance.ChangeView(new RarityUpResultView.Context
    {
        beforeCardInfo = context.beforeCardInfo, cardInfo = context.afterCardInfo, rarityUpInfo = context.rarityUpInfo, cardBoxAll = context.cardBoxAll, cardType = context.cardType,
    });
}

public class RarityUpResultView : GrowthResult
{
    public class Context : GrowthContext
    {
        [Needed] public Card beforeCardInfo, cardInfo;
        public RarityUpSimulate rarityUpInfo;
    }

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Show(context.cardInfo, context.rarityUpInfo?.diff, context.rarityUpInfo?.skillList);
        yield return UntilLoaded();
    }

    protected override void OnClickCloseButton() => GrowthFlow.ShowHero(context.cardInfo, context.cardBoxAll, context.cardType);
}
