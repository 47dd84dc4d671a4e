using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What an expedition has brought. Then comes how the deck has grown, and the way to send it again.</summary>
public class ExpeditionResultView : ViewBase
{
    public delegate void OnCloseEvent(QuestResultDeckView view, ExpeditionFinish finish);

    public class Context : ViewContext
    {
        public OnCloseEvent onCloseEvent;
        [Needed] public ExpeditionFinish expeditionFinish;

        public Context() => showInfoMenuOnChangeView = false;
    }

    // By result: failure, success, great success.
    static readonly string[] Sounds = ["_10020001", "_10030001", "_10040001"], Words = ["失敗", "成功", "大成功"];

    const float LargeWord = 1.7f, WordSeconds = 0.35f, RaysTurn = -30, RaysSeconds = 4;

    [Scene] Sprite bgSprite;
    [Scene] Text titleText, resultText, userExpText, cardExpText;
    [Scene] SceneObject ribbon, rays, items, bonuss, bonusPanel, emptyText, fullText;
    [Scene] ItemIconCommon itemTemplate, bonusTemplate;
    [Scene] Button nextBottomButton;
    [Scene] Tarnesk.Development.UVAnimationTester[] figures;

    Context context;
    bool isClickedNexted;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        nextBottomButton.Clicked += OnClickNextButton;
        BackGroundService.Instance.SetBackGround(bgSprite);
        var finish = context.expeditionFinish;
        titleText.Value = finish.expeditionName;
        (userExpText.Value, cardExpText.Value) = ($"+{finish.playerExp}", $"+{finish.cardExp}");
        int result = finish.resultId - 1;
        resultText.Value = Words.ElementAtOrDefault(result) ?? "";
        if (result == 0) resultText.Color = Color.White;
        if (Sounds.ElementAtOrDefault(result) is { } sound) SoundService.Instance.PlaySe(sound);

        var won = Resources(finish.prizeResource).Concat(finish.getPrizes.Select(prize => Prize.Item(prize.itemId, prize.quantity, prize.itemName, prize.iconId)));
        emptyText.Active = Rows.Fill(items, itemTemplate, won, (icon, prize) => icon.Show(prize)).Count == 0;
        long[] stored = finish.prizeResource is { } stores ? [stores.resource1, stores.resource2, stores.resource3, stores.resource4] : [];
        fullText.Active = stored.Index().Any(store => store.Item > 0 && Costs.IsFull(store.Index));
        bonusPanel.Active = Rows.Fill(bonuss, bonusTemplate, Resources(finish.bonusResource), (icon, prize) => icon.Show(prize)).Count > 0;
        ShowHeroes(finish.growthCardList);
        yield break;
    }

    /// <summary>The word comes down on the screen, and a great success shines.</summary>
    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        resultText.Object.Scale = new(LargeWord);
        resultText.Object.TweenScale(1, WordSeconds, Ease.CubicOut);
        rays.Active = context.expeditionFinish.resultId == ExpeditionFinish.Constants.ExpeditionResultGreatSuccess;
        rays.TweenRotation(RaysTurn, RaysSeconds, Ease.CubicOut);
    }

    static IEnumerable<Prize> Resources(ExpeditionFinish.Resource won) => won == null ? [] :
        new[] { (Currency.Resource1, won.resource1), (Currency.Resource2, won.resource2), (Currency.Resource3, won.resource3), (Currency.Resource4, won.resource4) }
            .Where(one => one.Item2 != 0).Select(one => Prize.Coins(one.Item1, one.Item2));

    // Those who were away, unless there is more to see in their place.
    void ShowHeroes(List<GrowthCard> heroes)
    {
        foreach (var (i, figure) in figures.Index())
        {
            figure.Object.Active = i < heroes.Count && !bonusPanel.Active;
            if (figure.Object.Active) figure.Play(heroes[i].card, 1, "idle");
        }
    }

    void OnClickNextButton()
    {
        if (isClickedNexted) return;
        isClickedNexted = true;
        // The next page has its title in the same place, and a button of the same name beside this one.
        ribbon.Active = nextBottomButton.Object.Active = false;
        ViewService.Instance.AddModalView(new QuestResultDeckView.Context
        {
            expeditionFinishInfo = context.expeditionFinish,
            eWindowType = QuestResultDeckView.WindowType.Expedition,
            onCloseEvent = RemoveSelf,
            startDeckSelectEvent = view => context.onCloseEvent?.Invoke(view, context.expeditionFinish),
        });
    }
}
