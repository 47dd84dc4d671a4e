using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Lets a hero take a higher class, on the side that it stands on.</summary>
public class ClassUpView : GrowthScreen
{
    const int HigherLevel = 50;
    const long Base = 1, Law = 2, Chaos = 3;

    public class Context : GrowthContext { public Card cardInfo; }

    /// <summary>For those who stand on the side of chaos.</summary>
    [Scene] Sprite chaosBgSprite;
    [Scene] Text needMoneyText, havingMoneyText, beforeJobNameText, afterJobNameText;
    [Scene] Button classUpLawButton, classUpChaosButton;

    Context context;
    ClassUp classUpInfo;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        classUpLawButton.Object.Active = context.cardInfo is { law: > 0 };
        classUpChaosButton.Object.Active = context.cardInfo is { law: <= 0, chaos: > 0 };
        classUpLawButton.Clicked += OnClickClassUpButton;
        classUpChaosButton.Clicked += OnClickClassUpButton;
        return Begin(context, context.cardInfo, Commands.Classup.Simulate, "シミュレート情報の取得に失敗しました", Show);
    }

    void Show(JsonDictionary raw)
    {
        classUpInfo = new(raw);
        var after = classUpInfo.simulateCard ??= cardInfo;
        ShowCards(after);
        if (cardInfo is { law: <= 0, chaos: > 0 }) ShowPlace(chaosBgSprite);
        charAbility.SetUp(classUpInfo.diff, after, showsBefore: true);
        charSkill.SetUp(OpenedBy(after.skillList, cardInfo is { law: <= 0, chaos: > 0 }), classUpInfo.diff?.skillList);
        (beforeJobNameText.Value, afterJobNameText.Value) = (GrowthFlow.JobName(cardInfo), GrowthFlow.JobName(after));
        long money = UserService.Instance.resource.money;
        havingMoneyText.Value = $"{money}";
        bool canPay = needMoneyText.ShowCost(classUpInfo.cost, money);
        bool hasItems = itemSet1.Setup(classUpInfo.classItemIconId, classUpInfo.classItemName, classUpInfo.classItemQuantity, classUpInfo.classItemNeedQuantity)
            & itemSet2.Setup(classUpInfo.chaosLawItemIconId, classUpInfo.chaosLawItemName, classUpInfo.chaosLawItemQuantity, classUpInfo.chaosLawItemNeedQuantity);
        foreach (var button in new[] { classUpLawButton, classUpChaosButton }) button.Rest(unless: canPay && hasItems, StrHelper.ConvertStr(canPay ? "308500" : "309410"));
    }

    /// <summary>What heroes of a higher class learn: skills from level 50 on, of their own side.</summary>
    public static IEnumerable<Skill> OpenedBy(List<Skill> skills, bool isChaos) =>
        skills?.Where(skill => skill.releaseLevel >= HigherLevel && (skill.releaseJobType <= Base || skill.releaseJobType == (isChaos ? Chaos : Law)));

    void OnClickClassUpButton() => Excute(Commands.Classup.Excute(cardInfo.cardSeqId), "300498", (card, raw) => new ClassUpEffectView.Context
    {
        beforeCardInfo = cardInfo, afterCardInfo = card, message = raw.GetValue("promotion_message", ""), classUpInfo = classUpInfo, cardBoxAll = context.cardBoxAll, cardType = context.cardType,
    });
}

/// <summary>The hero as in battle comes before the hero's own picture. Both are lost in light, and two stand there, on the ground of their side.</summary>
public class ClassUpEffectView : GrowthEffect
{
    const float FlashFrame = 1 / 30f, MostWhite = 0.56f;

    public class Context : GrowthContext
    {
        [Needed] public Card beforeCardInfo, afterCardInfo;
        public string message;
        public ClassUp classUpInfo;
    }

    [Scene] Sprite bgActiveSprite, bgPassiveSprite;

    Context context;

    bool IsLaw => context.beforeCardInfo.law > 0;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var (before, after) = (context.beforeCardInfo, context.afterCardInfo);
        yield return Begin(before, after, new(IsLaw ? "rise_law" : "rise_chaos", "昇級", $"{GrowthFlow.JobName(before)}　→　{GrowthFlow.JobName(after)}", context.message,
            IsLaw ? 10170001 : 10170002, (20 * FlashFrame, IsLaw ? "_10010001" : "_10890001")));
        yield return Prepare();
    }

    protected override IEnumerator Course()
    {
        yield return Wait.Seconds(20 * FlashFrame);
        figures.Object.Get<Group>().Alpha = 1;
        figures.Before.Rise(15 * FlashFrame);
        Whiten(MostWhite, 9 * FlashFrame);
        yield return Gather();
        yield return Wait.Seconds(7 * FlashFrame);
        figures.StepAside(13 * FlashFrame);
        yield return Wait.Seconds(203 * FlashFrame);
        ShowHero();
        yield return Wait.Seconds(20 * FlashFrame);
    }

    protected override void Turned()
    {
        ShowPlace(IsLaw ? bgActiveSprite : bgPassiveSprite);
        ShowFromNear();
    }

    protected override void Next() => ViewService.Instance.ChangeView(new ClassUpResultView.Context
    {
        beforeCardInfo = context.beforeCardInfo, cardInfo = context.afterCardInfo, classUpInfo = context.classUpInfo, cardBoxAll = context.cardBoxAll, cardType = context.cardType,
    });
}

public class ClassUpResultView : GrowthResult
{
    public class Context : GrowthContext
    {
        [Needed] public Card beforeCardInfo, cardInfo;
        public ClassUp classUpInfo;
    }

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Show(context.cardInfo, context.classUpInfo?.diff, ClassUpView.OpenedBy(context.cardInfo?.skillList, context.cardInfo is { jobType: 3 }));
        yield return UntilLoaded();
    }

    protected override void OnClickCloseButton() => GrowthFlow.ShowHero(context.cardInfo, context.cardBoxAll, context.cardType);
}
