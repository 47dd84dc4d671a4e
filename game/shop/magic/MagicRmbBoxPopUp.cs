using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What is in a set, and how often it can still be bought. It stays until the purchase has ended.</summary>
public class MagicRmbBoxPopUp : ViewBase
{
    public class Context : ViewContext
    {
        public Magic magic;
        public Action onChangeAction, onCancelAction;
    }

    [Scene] Text titleText, canBuyCnt, desc1Txt, desc2Txt;
    [Scene] SceneObject itemGrid;
    [Scene] ItemIconCommon setItemPrefab;
    [Scene] Button changeButton, cancelButton;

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
        canBuyCnt.Value = magic.limitQuantity > 0 ? $"{magic.purchased}/{magic.limitQuantity}" : "";
        Rows.Fill(itemGrid, setItemPrefab, (magic.itemList?.collection ?? []).Select(raw => PrizeOf(new(raw.dictionary))), (icon, prize) => icon.Show(prize));
        yield break;
    }

    protected override void Shown() => GlobalEvent.BuyFailedEvent += AbleBuy;
    protected override void Hidden() => GlobalEvent.BuyFailedEvent -= AbleBuy;

    /// <summary>The payment has failed, or takes so long that the player may ask after it.</summary>
    public void AbleBuy() => isBuying = false;

    static Prize PrizeOf(ShopItemSet item) => item.type switch
    {
        8 => Prize.Hero(item.icon, item.itemName, count: item.quantity),
        2 => Prize.Equipment(0, item.itemName, item.icon, item.quantity),
        _ => Prize.Item(0, item.quantity, item.itemName, item.icon),
    };
}
