using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a hero lacks for a higher class, with the ways to it.</summary>
public class AllUnitClassUpFailedView : ViewBase
{
    // The client's numbers of the places.
    const int GiftScreen = 14, MainQuests = 18, WeeklyQuests = 19;

    public class Context : ViewContext
    {
        [Needed] public Card card;
        public ClassUpCondition condition;
        public CardBoxAll cardBoxAll;
        public AllUnitView.CardType cardType;
    }

    [Scene] AllUnitClassUpFailedButton[] buttons;
    [Scene] Button closeButton;
    [Scene] NeedItemSet classItemIcon, chaosLawItemIcon;
    [Scene] Text word;

    Context context;

    static bool IsGiftOpened => UserService.Instance.status.isCardGiftOpened;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += RemoveSelf;
        context = viewLoadEvent.GetContext<Context>();
        var condition = context.condition;
        word.Value = condition.word;
        classItemIcon.Setup(condition.classItemIconId, condition.classItemName, condition.classItemQuantity, condition.classItemNeedQuantity);
        chaosLawItemIcon.Setup(condition.chaosLawItemIconId, condition.chaosLawItemName, condition.chaosLawItemQuantity, condition.chaosLawItemNeedQuantity);
        buttons[0].Initialize(MainQuests, condition.isCondition1, "309405");
        buttons[1].Initialize(WeeklyQuests, condition.isCondition2 || condition.isCondition3 || condition.isCondition4, "309406");
        buttons[2].Initialize(GiftScreen, IsGiftOpened && condition.isCondition2, IsGiftOpened ? "309632" : "309407");
        foreach (var button in buttons) button.OnChangeEvent += OnClickChangeEvent;
        yield break;
    }

    void OnClickChangeEvent(int destination)
    {
        if (destination == GiftScreen) Run(OpenGift(), nameof(OpenGift));
        else ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { partId = "0", tabId = destination == WeeklyQuests ? 1 : 0 } });
    }

    IEnumerator OpenGift()
    {
        JsonObject gifts = null;
        yield return Fetch(Commands.CardGift.GetGift(), body => gifts = body, "300514");
        if (gifts == null) yield break;
        yield return Fetch(Commands.CardGift.GetCampaign(), body => ViewService.Instance.ChangeView(new CardGiftSelectGiftView.Context
        {
            cardInfo = context.card, cardBoxAll = context.cardBoxAll, cardType = context.cardType, campaignType = GiftCampaign.Read(body), getGiftResult = gifts,
        }));
    }
}

/// <summary>A way to what is missing. One that helps nothing rests and says so.</summary>
public class AllUnitClassUpFailedButton : Component
{
    [Scene] Button button;

    public event Action<int> OnChangeEvent;

    public void Initialize(int destination, bool helps, string reason)
    {
        button.Rest(unless: helps, StrHelper.ConvertStr(reason));
        button.Clicked += () => OnChangeEvent?.Invoke(destination);
    }
}
