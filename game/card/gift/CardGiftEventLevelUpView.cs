using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A level of an event's trust, with its prize; or the news that there are no more.</summary>
public class CardGiftEventLevelUpView : ViewBase
{
    public class Context : ViewContext
    {
        public Card beforeCardInfo, afterCardInfo;
        public GiftGive.EventTrustLevelPrize prize;
        public int maxEventTrustLevelStatus;
        public string maxEventTrustLevelTips;
        public Action closeWindow;
    }

    [Scene] Button closeButton;
    [Scene] CardGiftValentineTrustGuage beforeTrustGuage, afterTrustGuage, maxTrustGuage;
    [Scene] Text levelUpText, maxBeforeText, maxAfterText, itemNameText, itemDescriptionText;
    [Scene] SceneObject noGetText, getObject, arrowVam;
    [Scene] Image itemImage;
    [Scene] Sprite moneySprite;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.closeWindow);
        int status = context.maxEventTrustLevelStatus;
        bool isMax = status != GiftGive.Constants.MaxEventTrustLevelStatusNone;
        beforeTrustGuage.Setup(context.beforeCardInfo);
        afterTrustGuage.Setup(context.afterCardInfo);
        maxTrustGuage.Setup(context.afterCardInfo);
        beforeTrustGuage.Object.Active = afterTrustGuage.Object.Active = arrowVam.Active = !isMax;
        maxTrustGuage.Object.Active = isMax;
        maxBeforeText.Object.Active = status == GiftGive.Constants.MaxEventTrustLevelStatusBefore;
        maxAfterText.Object.Active = status == GiftGive.Constants.MaxEventTrustLevelStatusAfter;
        if (!string.IsNullOrEmpty(context.maxEventTrustLevelTips)) maxBeforeText.Value = maxAfterText.Value = context.maxEventTrustLevelTips;
        getObject.Active = context.prize != null;
        noGetText.Active = !isMax && context.prize == null;
        levelUpText.Value = isMax ? StrHelper.ConvertStr("300509") : "";
        if (context.prize is { } prize) Show(prize);
        yield break;
    }

    void Show(GiftGive.EventTrustLevelPrize prize)
    {
        levelUpText.Value = $"【Lv{prize.eventTrustLevel}{StrHelper.ConvertStr("300507")}";
        bool isMoney = prize.money != 0;
        itemImage.Sprite = isMoney ? moneySprite : AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(prize.iconId));
        itemNameText.Value = isMoney ? $"{StrHelper.ConvertStr("300508")}{prize.money}" : prize.itemName + (prize.quantity >= 2 ? $" ×{prize.quantity}" : "");
        itemDescriptionText.Value = prize.description;
    }
}

/// <summary>A hero's words appear out of white light.</summary>
public class CardGiftLotteryView : ViewBase
{
    const float WhiteOutSeconds = 1.5f;

    public delegate void OnCloseWindow();

    public class Context : ViewContext
    {
        public OnCloseWindow closeWindow;
        [Needed] public EventMessageInfo messageInfo;
    }

    [Scene] SceneObject[] whiteOutAfters;
    [Scene] SceneObject flowerAnime;
    [Scene] Button closeButton;
    [Scene] UICharacter uiCharacter;
    [Scene] Text messageText, nameText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var message = context.messageInfo;
        uiCharacter.ShowCharacter(message.cardId, 1);
        while (!uiCharacter.CheckLoad()) yield return null;
        messageText.Value = message.message;
        nameText.Value = message.cardName + StrHelper.ConvertStr("300694");
        closeButton.Clicked += () => { if (context.closeWindow != null) Close(() => context.closeWindow()); };
        Object.After(WhiteOutSeconds, ShowWhiteOutAfter);
    }

    void ShowWhiteOutAfter()
    {
        foreach (var thing in whiteOutAfters) thing.Active = true;
        flowerAnime.Position = flowerAnime.Position with { Y = -41 };
        uiCharacter.Object.Position = uiCharacter.Object.Position with { Y = -279 };
    }
}
