using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Asks whether the vote shall go to this hero.</summary>
public abstract class VoteCheckView<TSelf> : ConfirmView where TSelf : ViewBase
{
    public class Context : ViewContext
    {
        public VoteCard eventCard;
        public Action OnCloseEvent, OnDecisionEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var card = context.eventCard;
        var face = card == null ? null : AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(card.cardId, card.rarity, card.colorType, 1));
        Setup("投票", $"[{card?.cardName}]\n{StrHelper.ConvertFormatStr("300720", card?.voiceActor)}\nこの英傑に投票しますか？", () => Close(context.OnDecisionEvent), () => Close(context.OnCloseEvent), face);
    }
}

/// <summary>The vote has counted. Shows what it has brought.</summary>
public abstract class VoteCompleteView<TSelf> : ViewBase where TSelf : ViewBase
{
    public class Context : ViewContext { public VoteResult result; }

    [Scene] Button closeButton, tweetButton;
    [Scene] Text nameText, descriptionText;
    [Scene] ItemIconCommon itemIcon;
    [Scene] SceneObject alreadyObject, getItemObject;

    protected virtual string Present(string name) => StrHelper.ConvertFormatStr("300721", name);
    protected virtual string Money => StrHelper.ConvertStr("300722");
    protected virtual string BattleCoin => StrHelper.ConvertStr("300723");

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var result = viewLoadEvent.GetContext<Context>().result ?? new(null, false, false, null, null);
        closeButton.Clicked += () => Close(result.Then);
        tweetButton.Clicked += () => Close(result.Share);
        tweetButton.Object.Active = result.CanShare;
        itemIcon.Object.Active = result.Item != null;
        alreadyObject.Active = result.Item != null && result.WasReceived;
        getItemObject.Active = result.Item != null && !result.WasReceived;
        nameText.Value = descriptionText.Value = "";
        if (result.Item is not { } item) yield break;
        itemIcon.Show(Prize.Item(item.itemId, Math.Max(1, item.quantity), item.itemName, item.iconId));
        itemIcon.ChangeGrayMode(result.WasReceived);
        nameText.Value = Present(item.itemName);
        descriptionText.Value = item.prizeType switch
        {
            VoteItem.Constants.PrizeTypeMoney => Money,
            VoteItem.Constants.PrizeTypeBattleCoin => BattleCoin,
            _ => item.description,
        };
    }
}
