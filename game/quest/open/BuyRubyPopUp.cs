using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Refills the jewels that quests cost, one of them or all, for premium currency. The server tells the prices.</summary>
public class BuyRubyPopUp : ViewBase
{
    public delegate void OnCloseEvent();
    public delegate void OnDecisionEvent(QuestJewel jewelData);

    public class Context : ViewContext
    {
        public OnCloseEvent onCloseEvent;
        /// <summary>With the jewels as they are after a refill.</summary>
        public OnDecisionEvent onDecisionEvent;
        public QuestJewel data;
    }

    static readonly Color SHORTAGE_COLOR = new(1, 0, 0);

    [Scene] Button oneDecisionButton, fullDecisionButton, buyButton, closeButton;
    [Scene] Text oneNeedMagicText, oneBeforeHaveMagicText, oneAfterHaveMagicText;
    [Scene] Text fullNeedMagicText, fullBeforeHaveMagicText, fullAfterHaveMagicText;

    QuestJewel jewelData;
    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        jewelData = context.data ?? new(new());
        oneDecisionButton.Clicked += () => Recover(false);
        fullDecisionButton.Clicked += () => Recover(true);
        buyButton.Clicked += () => ViewService.Instance.AddModalView("MagicView");
        closeButton.Clicked += () => Close(() => context.onCloseEvent?.Invoke());
        yield return OnViewInFront();
    }

    /// <summary>The server says whether the player can pay, who may have bought magic.</summary>
    public override IEnumerator OnViewInFront()
    {
        yield return Fetch(Commands.Quest.GetQuestBetNeedMagic(), reply => jewelData.SetRecovery(reply.dictionary));
        Setup();
    }

    void Setup()
    {
        if (jewelData.recovery is not { } price) return;
        Show(price.recoveryNeedMagic, price.isHaveRecoveryNeedMagic, price.minusRecoveryNeedMagic, oneNeedMagicText, oneBeforeHaveMagicText, oneAfterHaveMagicText, oneDecisionButton);
        Show(price.fullRecoveryNeedMagic, price.isHaveFullRecoveryNeedMagic, price.minusFullRecoveryNeedMagic, fullNeedMagicText, fullBeforeHaveMagicText, fullAfterHaveMagicText, fullDecisionButton);
    }

    static void Show(int need, bool isEnough, int rest, Text needText, Text beforeText, Text afterText, Button decision)
    {
        needText.Value = $"{need}";
        beforeText.Value = $"{UserService.Instance.resource.magic}{(need > 0 ? $"<color=red>(-{need})</color>" : "")}";
        (afterText.Value, afterText.Color) = isEnough ? ($"{rest}", Color.White) : (StrHelper.ConvertStr("300583"), SHORTAGE_COLOR);
        // Without a price all are there already.
        decision.Usable = isEnough && need > 0;
    }

    void Recover(bool isFull)
    {
        int price = isFull ? jewelData.recovery.fullRecoveryNeedMagic : jewelData.recovery.recoveryNeedMagic;
        Run(Do(isFull ? Commands.Quest.QuestBetFullRecovery(price) : Commands.Quest.QuestBetRecovery(price), reply =>
        {
            var told = reply.dictionary ?? [];
            int newPrice = (int)told.GetValue("use_magic", 0);
            ViewContext warning = !told.GetValue("is_change", false) ? null
                : newPrice > 0 ? new DeckSelectChangeNeedMagicWarningPopUp.Context { beforeText = price, afterText = newPrice, onClickConfirmEvent = Finish }
                : isFull ? new DeckSelectRecoveryLimitWarningPopUp.Context { onClickConfirmEvent = Finish }
                : new DeckSelectRecoveryWarningPopUp.Context { onClickConfirmEvent = Finish };
            if (warning == null) Finish(); else ViewService.Instance.AddView(warning);
        }));
    }

    void Finish() => Run(Fetch(Commands.Quest.GetQuestBetStatus(), reply =>
    {
        jewelData.UpdateJewel(reply.dictionary);
        Close(() => context.onDecisionEvent?.Invoke(jewelData));
    }));
}
