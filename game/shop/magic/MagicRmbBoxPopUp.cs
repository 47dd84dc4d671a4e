using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What is in a set, and how often it can still be bought. It stays until the purchase has ended.</summary>
public class MagicRmbBoxPopUp : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public Magic magic;
        public Action onChangeAction, onCancelAction;
    }

    [Scene] Text titleText, canBuyCnt, desc1Txt, desc2Txt;
    [Scene] SceneObject itemGrid;
    [Scene] ItemIconCommon setItemPrefab;
    [Scene] Button changeButton, cancelButton;

    const int Uncounted = 3;

    bool isBuying;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var magic = context.magic;
        cancelButton.Clicked += () => Close(context.onCancelAction);
        changeButton.Clicked += () =>
        {
            if (isBuying) return;
            isBuying = true;
            context.onChangeAction?.Invoke();
        };
        changeButton.Usable = magic.isBuy == 1;
        changeButton.Object.GetBelow<Text>().Value = $"{StrHelper.ConvertStr("301110")}{magic.price}）";
        titleText.Value = magic.name;
        (desc1Txt.Value, desc2Txt.Value) = (magic.description1, magic.description2);
        canBuyCnt.Value = magic.limitQuantity > 0 ? $"{magic.Words} ({magic.purchased}/{magic.limitQuantity})" : magic.Words;
        Rows.Fill(itemGrid, setItemPrefab, magic.itemList.Objects().Select(raw => PrizeOf(new(raw))), (icon, prize) => icon.Show(prize));
        yield break;
    }

    protected override void Shown() => GlobalEvent.BuyFailedEvent += AbleBuy;
    protected override void Hidden() => GlobalEvent.BuyFailedEvent -= AbleBuy;

    /// <summary>The payment has failed, or takes so long that the player may ask after it.</summary>
    public void AbleBuy() => isBuying = false;

    // Names, icons and numbers of these sets stand under keys of their own.
    static Prize PrizeOf(ShopItemSet item)
    {
        (item.iconId, item.itemQuantity, item.displayName) = (item.icon, item.type == Uncounted ? 1 : item.quantity, item.itemName);
        return Prize.Of(item);
    }
}
