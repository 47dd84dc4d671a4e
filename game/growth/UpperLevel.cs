using Tarnesk.Models;
using static Tarnesk.Models.UpperLevelSimulate.Constants;

namespace Tarnesk;

/// <summary>Breaks the limit of a hero's level: with an item, or with another hero of the same name.</summary>
public class UpperLevelView : GrowthScreen
{
    public class Context : GrowthContext { public Card cardInfo; }

    [Scene] Button okItemButton, okCardButton, selectCardButton;
    [Scene] ExpGuage expGuage;
    [Scene] SmallCardlIcon cardSelectIcon;
    [Scene] Text cardQuantityText, cardSelectText, namesakeText;
    [Scene] MaterialMarks cardSelectObject;
    [Scene] SynthesisCardTooltip tooltipCardInfo;

    Context context;
    UpperLevelSimulate simulateInfo;
    Card selectCard;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        okItemButton.Clicked += () => OnClickOkButton(true);
        okCardButton.Clicked += () => OnClickOkButton(false);
        selectCardButton.Clicked += OnClickCardSelectButton;
        tooltipCardInfo.ShowOver(cardSelectIcon);
        return Begin(context, context.cardInfo, Commands.UpperLevel.Simulate, "301365", Show);
    }

    void Show(JsonDictionary raw)
    {
        simulateInfo = new(raw);
        var info = simulateInfo;
        info.simulateCard ??= cardInfo;
        ShowCards(info.simulateCard);
        levelText.Value = $"Lv.{cardInfo.level}　上限 {cardInfo.maxLevel} → {info.simulateCard.maxLevel}";
        expGuage.SetExpInfo(cardInfo.exp - cardInfo.startExp, cardInfo.nextExp - cardInfo.startExp);
        charAbility.SetUp(info.diff, info.simulateCard, showsBefore: true);
        charSkill.SetUp(info.skillList);
        itemSet1.Setup(info.materialItemIconId, info.materialItemName, info.materialItemQuantity, info.materialItemNeedQuantity);
        okItemButton.Rest(unless: info.checkStatus == CheckStatusCanUp, Reason("301363", "301360"));
        if (info.checkStatus == CheckStatusNoLevel)
        {
            levelText.Value = $"Lv.{cardInfo.level}{StrHelper.ConvertStr("301366")}{info.needLevel})";
            levelText.Color = Palette.Red;
        }
        ShowChosen(info.materialCardList.Find(card => card.cardSeqId == selectCard?.cardSeqId && card.May(Duty.Leave)));
    }

    string Reason(string noLevel, string missing) => simulateInfo.checkStatus == CheckStatusNoLevel ? StrHelper.ConvertFormatStr(noLevel, simulateInfo.needLevel) : StrHelper.ConvertStr(missing);

    void ShowChosen(Card card)
    {
        selectCard = card;
        // Who is needed elsewhere does not count.
        var free = simulateInfo.materialCardList.FindAll(card => card.May(Duty.Leave));
        cardQuantityText.ShowCost(simulateInfo.needMaterialCardQuantity, free.Count);
        cardQuantityText.Value = $"{free.Count} / {simulateInfo.needMaterialCardQuantity}";
        bool areEnough = free.Count >= Math.Max(1, simulateInfo.needMaterialCardQuantity);
        selectCardButton.Rest(unless: areEnough, StrHelper.ConvertStr("308501"));
        // Before anybody is chosen it tells whose namesakes are asked for.
        cardSelectIcon.Setup(card ?? cardInfo, card != null);
        cardSelectIcon.Object.SetGray(card == null);
        namesakeText.Object.Active = card == null;
        cardSelectObject.Object.Active = card != null;
        if (card != null) cardSelectObject.Setup(card);
        cardSelectText.Value = card == null ? simulateInfo.needMaterialCardName : $"{card.cardName} Lv.{card.level}";
        bool isReady = simulateInfo.checkStatus != CheckStatusNoLevel && card != null;
        okCardButton.Rest(unless: isReady, simulateInfo.checkStatus != CheckStatusNoLevel && areEnough ? StrHelper.ConvertFormatStr("301362", simulateInfo.needMaterialCardName) : Reason("301359", "308501"));
    }

    void OnClickCardSelectButton() => ViewService.Instance.AddModalView(new UpperLevelEffectCharaSelectView.Context
    {
        cardList = simulateInfo.materialCardList, cardName = simulateInfo.needMaterialCardName, selectCard = selectCard, onCloseAction = ShowChosen, onLongPress = OpenCharacterDetail,
    });

    /// <summary>By a long press on a hero who could be given.</summary>
    public void OpenCharacterDetail(Card card) => ViewService.Instance.AddModalView(new AllUnitInfoView.Context
    {
        selectCardSeq = card.cardSeqId, cardBoxAll = context.cardBoxAll, closeType = AllUnitInfoView.CloseButtonType.Window,
        closeWindow = (cards, isDirty) => { if (isDirty) Renew(cards); },
    });

    // A hero who has been changed there is the same material, unless needed elsewhere now.
    void Renew(List<Card> changed)
    {
        var materials = simulateInfo.materialCardList;
        for (int i = 0; i < materials.Count; i++)
            if (changed.Find(card => card.cardSeqId == materials[i].cardSeqId) is { } now) materials[i] = now.Clone();
        ShowChosen(materials.Find(card => card.cardSeqId == selectCard?.cardSeqId && card.May(Duty.Leave)));
        ViewService.Instance.GetView<UpperLevelEffectCharaSelectView>()?.RestCardList(materials);
    }

    void OnClickOkButton(bool isItem) => ViewService.Instance.AddModalView(new UpperLevelCheckView.Context
    {
        beforeCardInfo = cardInfo, afterCardInfo = simulateInfo.simulateCard, isItem = isItem, okCallback = () => OnCloseCheckView(isItem),
    });

    void OnCloseCheckView(bool isItem) => Excute(isItem ? Commands.UpperLevel.ExcuteByItem(cardInfo.cardSeqId) : Commands.UpperLevel.ExcuteByCard(cardInfo.cardSeqId, selectCard.cardSeqId),
        "301367", (card, _) =>
    {
        if (!isItem) CacheDataService.Instance.Delete(selectCard);
        return new UpperLevelEffectView.Context { beforeCardInfo = cardInfo, afterCardInfo = card, simulateInfo = simulateInfo, cardBoxAll = context.cardBoxAll, cardType = context.cardType };
    });
}

/// <summary>Which of the heroes of the same name is given?</summary>
public class UpperLevelEffectCharaSelectView : ViewBase
{
    public class Context : ViewContext
    {
        public Action<Card> onCloseAction;
        public Action OnCloseCallback;
        [Needed] public List<Card> cardList;
        public string cardName;
        /// <summary>Who is chosen already.</summary>
        public Card selectCard;
        public Action<Card> onLongPress;
    }

    [Scene] PageManager pageManager;
    [Scene] UpperLevelSelectCardSet iconPrefab;
    [Scene] Text messageText;
    [Scene] Button okButton, closeButton;

    Context context;
    PagedCells<UpperLevelSelectCardSet> icons;
    Card selected;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.OnCloseCallback);
        okButton.Clicked += () => Close(() =>
        {
            context.onCloseAction?.Invoke(selected);
            context.OnCloseCallback?.Invoke();
        });
        messageText.Value = StrHelper.ConvertFormatStr("301362", context.cardName);
        selected = context.selectCard;
        icons = new(pageManager, iconPrefab, (icon, i) =>
        {
            var card = context.cardList[i];
            card.isSelect = card == selected;
            icon.Setup(card);
        });
        foreach (var icon in icons.Cells)
        {
            icon.Icon.SetEventClick((card, _) => OnClickCard(card));
            icon.Icon.LongPressed += card => context.onLongPress?.Invoke(card);
        }
        icons.Show(context.cardList.Count);
        okButton.Usable = selected != null;
        yield break;
    }

    void OnClickCard(Card card)
    {
        selected = card;
        okButton.Usable = card != null;
        icons.Refresh();
    }

    /// <summary>After one of them has been changed. The choice stays, if it still can be made.</summary>
    public void RestCardList(List<Card> cardList)
    {
        context.cardList = cardList;
        OnClickCard(cardList.Find(card => card.cardSeqId == selected?.cardSeqId && card.May(Duty.Leave)));
    }
}

/// <summary>Trust, parents and runes: heroes of one name differ in them.</summary>
public class MaterialMarks : Component
{
    [Scene] TrustGuage trustGuage;
    [Scene] TribeSetIcon tribeSetIcon;
    [Scene] CardSlotIcon[] runeIcons;

    public virtual void Setup(Card card)
    {
        trustGuage.SetTrustInfo(card.trustLevel, card.trustExp - card.startTrustExp, card.nextTrustExp - card.startTrustExp);
        tribeSetIcon.SetTribeInfo($"{card.tribe}", $"{card.parentTribe1}", $"{card.parentTribe2}", $"{card.generation}");
        foreach (var (i, rune) in runeIcons.Index()) rune.SetupOrHide(card.runesList?.ElementAtOrDefault(i));
    }
}

/// <summary>A hero who could be given.</summary>
public class UpperLevelSelectCardSet : MaterialMarks
{
    [Scene] CardIcon2 icon;

    public CardIcon2 Icon => icon;

    public override void Setup(Card card)
    {
        base.Setup(card);
        icon.Setup(card);
        // Who is chosen here stays in sight, and only who can't be given is grey.
        icon.SetGrayOut(!icon.IsActive);
    }
}

public class UpperLevelCheckView : GrowthCheckView
{
    public class Context : ViewContext
    {
        [Needed] public Card beforeCardInfo, afterCardInfo;
        public Action okCallback, OnCloseCallback;
        public bool isItem;
    }

    /// <summary>Only a hero who helps is gone for good.</summary>
    [Scene] SceneObject partingText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        partingText.Active = !context.isItem;
        Show(context.beforeCardInfo, context.afterCardInfo, "301361", context.okCallback, context.OnCloseCallback);
        yield break;
    }
}

/// <summary>A dark shape turns white and becomes two, out of which the hero comes as before and as now.</summary>
public class UpperLevelEffectView : GrowthEffect
{
    const int WhiteSteps = 4;

    public class Context : GrowthContext
    {
        [Needed] public Card beforeCardInfo, afterCardInfo;
        public UpperLevelSimulate simulateInfo;
    }

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var (before, after) = (context.beforeCardInfo, context.afterCardInfo);
        yield return Begin(before, after, new("rise_limit", "限界突破", $"レベルの上限　{before.maxLevel}　→　{after.maxLevel}", "", before.law > 0 ? 10170001 : 10170002,
            (0, "_10420006"), (1, "_31110001"), (2.33f, "_10280002"), (4, "_30240001"), (4.67f, "_31070001"), (5.33f, "_10700001"), (5.6f, "_10190001"),
            (6.2f, "_31470001"), (6.4f, "_31470001"), (6.7f, "_10160001")));
        yield return Prepare();
    }

    protected override IEnumerator Course()
    {
        figures.Object.Get<Group>().Alpha = 1;
        ShowFromNear(0.5f);
        figures.Before.ShowShape(0);
        figures.After.ShowShape(1);
        figures.Before.Object.Get<Group>().Alpha = 0;
        yield return Wait.Seconds(0.1f);
        figures.Before.Object.TweenAlpha(1, 1);
        yield return Wait.Seconds(0.7f);
        for (int step = 1; step <= WhiteSteps; step++)
        {
            yield return Wait.Seconds(0.15f);
            figures.Before.ShowShape(step / (float)WhiteSteps);
        }
        figures.StepAside(0.8f);
        yield return Wait.Seconds(0.8f);
        figures.Before.Clear(0.2f);
        figures.After.Clear(0.2f, delay: 0.5f);
        yield return Wait.Seconds(0.7f);
        yield return Gather();
        yield return Wait.Seconds(1.5f);
    }

    protected override void Next() => ViewService.Instance.ChangeView(new UpperLevelResultView.Context
    {
        beforeCardInfo = context.beforeCardInfo, cardInfo = context.afterCardInfo, simulateInfo = context.simulateInfo, cardBoxAll = context.cardBoxAll, cardType = context.cardType,
    });
}

public class UpperLevelResultView : GrowthResult
{
    public class Context : GrowthContext
    {
        [Needed] public Card beforeCardInfo, cardInfo;
        public UpperLevelSimulate simulateInfo;
    }

    [Scene] ExpGuage expGuage;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Show(context.cardInfo, context.simulateInfo?.diff, context.simulateInfo?.skillList);
        if (context.cardInfo is { } card)
        {
            levelText.Value = $"Lv.{card.level} / {card.maxLevel}";
            expGuage.SetExpInfo(card.exp - card.startExp, card.nextExp - card.startExp);
        }
        yield return UntilLoaded();
    }

    protected override void OnClickCloseButton() => GrowthFlow.ShowHero(context.cardInfo, context.cardBoxAll, context.cardType);
}
