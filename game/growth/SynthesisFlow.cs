using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Are these to be fed to the hero? They are gone afterwards.</summary>
public class SynthesisCheckView : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public Card cardInfo;
        public long exp, cost;
        public List<Card> saleCardList;
        /// <summary>With the server's reply.</summary>
        public Action<JsonObject> closeWindow;
    }

    [Scene] Button synthesisButton, cancelButton;
    [Scene] SmallCardlIcon mainCardFrame;
    [Scene] CardSaleFrame iconTemplate;
    [Scene] SceneObject saleIconGrid, expRow, notGetExpObj;
    [Scene] Text nameText, levelText, soulText, expText, moneyText, lapisLazuliText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        cancelButton.Clicked += RemoveSelf;
        var context = viewLoadEvent.GetContext<Context>();
        mainCardFrame.Setup(context.cardInfo, true);
        (levelText.Value, soulText.Value) = ($"Lv.{context.cardInfo.level}", StrHelper.ConvertFormatStr("300417", context.cardInfo.soul, context.cardInfo.maxSoul));
        (nameText.Value, expText.Value, moneyText.Value) = (context.cardInfo.cardName, $"+{context.exp}", $"{context.cost}");
        (lapisLazuliText.Value, lapisLazuliText.Color) = SynthesisView.Lapis(context.saleCardList);
        notGetExpObj.Active = context.cardInfo.isLvMax;
        expRow.Active = !context.cardInfo.isLvMax;
        Rows.Fill(saleIconGrid, iconTemplate, context.saleCardList, (icon, card) => icon.Setup(card));
        synthesisButton.Clicked += () => Run(DoAndShow(Commands.Synthesis.Synthesize(context.cardInfo.cardSeqId, [.. context.saleCardList.Select(card => card.cardSeqId)]),
            body => Close(() => context.closeWindow?.Invoke(body)), "301334", overtaken: () => Close(Overtaken)), nameof(synthesisButton));
        SynthesisView.Foresee(context.cardInfo, context.saleCardList, level => levelText.Value += $" → {level}");
        yield break;
    }
}

public class SynthesisEffectView : GrowthEffect
{
    public class Context : ViewContext
    {
        [Needed] public Synthesize synthesizeInfo;
        /// <summary>The hero as it was.</summary>
        public Card baseCard;
        public List<Card> saleCardList;
        public AllUnitView.CardType cardType;
        public SynthesisView.eBackView backView = SynthesisView.eBackView.AllunitInfoView;
    }

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var card = context.synthesizeInfo.card;
        return Begin(context.baseCard ?? card, card, new("rise_synthesis", "合成成功", "", card.synthesisMessage, 10180001, (0, "_10750001")));
    }

    protected override IEnumerator Course()
    {
        yield return Gather();
        yield return Wait.Seconds(1.4f);
    }

    protected override void Next() => ViewService.Instance.ChangeView(new SynthesisResultView.Context
    {
        synthesize = context.synthesizeInfo, baseCard = context.baseCard, cardType = context.cardType, backView = context.backView,
    });
}

/// <summary>The experience fills the bar, once round for each level; then come the skills, and what remains of those who were fed.</summary>
public class SynthesisResultView : GrowthResult
{
    const long Voice = 10180002;
    const float StepSeconds = 2;

    public class Context : ViewContext
    {
        [Needed] public Synthesize synthesize;
        public Card baseCard;
        public AllUnitView.CardType cardType;
        public SynthesisView.eBackView backView = SynthesisView.eBackView.AllunitInfoView;
    }

    [Scene] QuestResultExpGuage expGauge;
    [Scene] Text expText, diffLevelText;
    [Scene] MoviePlayer effectVam;

    Context context;
    bool isShowLapisLazuli;

    Synthesize Done => context.synthesize;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var (before, card) = (context.baseCard ?? Done.card, Done.card);
        Show(card, Done.diff, card.skillList?.OrderBy(skill => skill.inheritanceType == 1), Done.diff?.skillList);
        long levels = Done.diff?.level ?? 0;
        diffLevelText.Value = levels > 0 ? $"(+{levels})" : "";
        expText.Value = card.isLvMax ? StrHelper.ConvertStr("300391") : card.LevelExp();
        expGauge.SetExpAnimation(before.startExp, before.exp, before.nextExp, card.startExp, card.exp, card.nextExp, levels);
        yield return UntilLoaded();
    }

    public override void OnViewDidChange() => Run(Steps(), nameof(Steps));

    IEnumerator Steps()
    {
        bool isFirst = true;
        for (int state = 0; state != 2;)
        {
            state = expGauge.MoveGage();
            if (state == 1 && isFirst) effectVam.Shows = "Vam/marks:level_up";
            isFirst &= state != 1;
            yield return null;
        }
        var skills = Done.diff?.skillList ?? [];
        if (!isFirst) yield return Wait.Seconds(StepSeconds);
        if (skills.Exists(skill => skill.level > 0))
        {
            effectVam.Shows = "Vam/growth:skill_up";
            yield return Wait.Seconds(StepSeconds);
        }
        if (skills.Exists(skill => skill.releaseStatus == 1))
        {
            SoundService.Instance.LoadAndPlay_Voice(Done.card.cardId, Voice);
            effectVam.Shows = "Vam/growth:skill_new";
            yield return Wait.Seconds(StepSeconds);
        }
        ShowLapisLazuliGetView();
    }

    void ShowLapisLazuliGetView()
    {
        if (isShowLapisLazuli || Done.lapisLazuli is not { addQuantity: > 0 }) return;
        isShowLapisLazuli = true;
        ViewService.Instance.AddModalView(new LapisLazuliGetView.Context { lapisLazuliInfo = Done.lapisLazuli });
    }

    protected override void OnClickCloseButton()
    {
        StopRoutine(nameof(Steps));
        ViewService.Instance.ChangeView(new SynthesisView.Context { cardInfo = Done.card, cardType = context.cardType, backView = context.backView });
    }
}
