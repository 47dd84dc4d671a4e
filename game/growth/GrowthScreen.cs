using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One step of a hero's career as it would be: what it takes, and what it gives. The server reckons it.</summary>
public abstract class GrowthScreen : ViewBase
{
    [Scene] Sprite bgSprite;
    [Scene] UICharacterUp uiCharacter;
    [Scene] protected Text cardNameText, levelText;
    [Scene] SmallCardlIcon beforeCardIcon, afterCardIcon;
    [Scene] protected GrowthAbility charAbility;
    [Scene] protected GrowthSkills charSkill;
    [Scene] protected NeedItemSet itemSet1, itemSet2;

    GrowthContext context;
    Func<IEnumerator> simulate;

    protected Card cardInfo { get; private set; }

    /// <summary>Asks for the preview and shows it.</summary>
    protected IEnumerator Begin(GrowthContext context, Card card, Func<long, RpcCommand> simulate, string failure, Action<JsonDictionary> show)
    {
        this.context = context;
        BackGroundService.Instance.SetBackGround(bgSprite);
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView(new HomeView.Context());
        HeaderService.Instance.OnHeaderCloseEvent = OnClickCloseButton;
        if (card == null)
        {
            OnClickCloseButton();
            yield break;
        }
        cardInfo = card;
        uiCharacter.ShowHero(card);
        this.simulate = () => Fetch(simulate(card.cardSeqId), body => show(body.dictionary), failure);
        yield return this.simulate();
        yield return uiCharacter.UntilLoaded();
    }

    /// <summary>What was missing may have been bought.</summary>
    public override IEnumerator OnViewInFront()
    {
        if (simulate == null) yield break;
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        if (CacheDataService.Instance.CardList.Find(card => card.cardSeqId == cardInfo.cardSeqId) is { } card) cardInfo = card;
        yield return simulate();
    }

    protected void ShowPlace(Sprite place) => BackGroundService.Instance.SetBackGround(place);

    protected void ShowCards(Card after)
    {
        (cardNameText.Value, levelText.Value) = (after.cardName, $"Lv.{after.level}");
        beforeCardIcon.Setup(cardInfo, true);
        afterCardIcon.Setup(after, true);
    }

    /// <summary>Takes the step and shows its effect. Whoever has taken it meanwhile on another device sees the hero as it is now.</summary>
    protected void Excute(RpcCommand command, string failure, Func<Card, JsonDictionary, ViewContext> effect) => Run(DoAndShow(command, body =>
    {
        Card card = new(body.dictionary);
        GrowthFlow.Take(card, context);
        ViewService.Instance.ChangeView(effect(card, body.dictionary));
    }, failure, overtaken: Leave), nameof(Excute));

    void Leave()
    {
        Overtaken();
        OnClickCloseButton();
    }

    protected void OnClickCloseButton()
    {
        if (cardInfo != null) GrowthFlow.ShowHero(cardInfo, context.cardBoxAll, context.cardType);
        else ViewService.Instance.ChangeView(new AllUnitView.Context());
    }
}

/// <summary>A hero before and after a step that cannot be taken back.</summary>
public abstract class GrowthCheckView : ViewBase
{
    [Scene] SmallCardlIcon beforeCardIcon, afterCardIcon;
    [Scene] Text nameText;
    [Scene] protected Button closeButton, okButton;

    protected void Show(Card before, Card after, string question, Action ok, Action closed = null)
    {
        closeButton.Clicked += () => Close(closed);
        if (before == null || after == null) return;
        beforeCardIcon.Setup(before, true);
        afterCardIcon.Setup(after, true);
        nameText.Value = before.cardName + StrHelper.ConvertStr(question);
        okButton.Clicked += () => Close(ok);
    }
}
