using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a product brings day by day. It can be bought right here, also without the shop below.</summary>
public class MagicPresentDetailView : ViewBase
{
    public class Context : ViewContext
    {
        public bool isOpenedFromMagicView = true;
        [Needed] public Magic magic;
        /// <summary>Told when there is no shop below that knows it.</summary>
        public int ageType;
        /// <summary>When it closes after a purchase.</summary>
        public Action onCloseAction = () => { };
    }

    [Scene] Button buyButton, cancelButton;
    [Scene] Text nameText, firstMagicQuantity, magicQuantity, itemName, itemQuantity, noteText;
    [Scene] ItemIconCommon itemIcon;

    Context context;
    bool isPurchased;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var sale = Object.Add<MagicSale>();
        sale.Completed = GoOn;
        sale.ageType = ViewService.Instance.GetView<MagicView>()?.ageType ?? context.ageType;
        cancelButton.Clicked += () => Close(isPurchased ? context.onCloseAction : null);
        yield return Fetch(Commands.MagicPresent.GetInformation(context.magic.magicShopId), Show, "データの取得に失敗しました");
        nameText.Value = context.magic.name;
        noteText.Value = context.magic.Words;
        buyButton.Object.GetBelow<Text>().Value = MagicBuyItemField.PriceOf(context.magic);
        buyButton.Usable = context.magic.isPresentBuy && MagicSale.Terms(context.magic) != null;
        buyButton.Clicked += () => sale.Buy(context.magic);
    }

    void Show(JsonObject body)
    {
        var present = new MagicPresent(body.dictionary ?? new());
        firstMagicQuantity.Value = StrHelper.ConvertFormatStr("301105", present.firstMagicQuantity);
        magicQuantity.Value = StrHelper.ConvertFormatStr("301105", present.magicQuantity);
        (itemName.Value, itemQuantity.Value) = (present.itemName, $"×{present.itemQuantity}");
        itemIcon.Show(Prize.Item(present.itemId, 1, present.itemName, present.iconId));
    }

    // The shop below goes on from here; without one the prizes are shown over this pop-up.
    void GoOn(MagicWeekPrize prizes)
    {
        isPurchased = true;
        buyButton.Usable = false;
        if (ViewService.Instance.GetView<MagicView>() is { } shop)
        {
            Close(context.isOpenedFromMagicView ? null : context.onCloseAction);
            shop.GoOn(prizes);
        }
        else MagicPrizes.Show(prizes);
    }
}
