using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One thing in a shop: what it is, how many, for how much. See <see cref="ShopBuyItemWindow"/>.</summary>
public class ShopBuyItemField : Component
{
    [Scene] ItemIconCommon itemIcon;
    [Scene] CategoryIcon categoryIcon;
    [Scene] Text itemNameText, itemDescriptionText, needCoinText;
    [Scene] Text? limitText, discountText, soldOutText;
    [Scene] Image moneyImage;
    [Scene] VostDropDown dropDown;
    [Scene] Button changeButton, detailButton;
    [Scene] SceneObject soldOutObject;
    [Scene] UIVAMPlayer? newMark;
    [Scene] CountTimer? discountTimer;

    int count;

    public Good Good { get; private set; }

    /// <summary>The player wants to buy it, or, for a set, to see what is in it.</summary>
    public event Action<Purchase> Chosen, Detailed;

    /// <summary>A discount has ended: everything has to be fetched anew.</summary>
    public event Action Ended;

    /// <summary>The picture of what a line of a reply sells.</summary>
    public static Sprite GetItemImageSprite(Shop shop) => AssetBundleService.Instance.LoadAsset<Sprite>(Good.Of(shop).Thing.Picture);

    /// <summary>Whether the player can pay for so many.</summary>
    public static bool CheckEnoughValue(Shop shop, int itemNum) => new Purchase(Good.Of(shop), itemNum).IsAffordable;

    protected override void Created()
    {
        dropDown.Changed += choice => Choose(choice + 1);
        changeButton.Clicked += () => Chosen?.Invoke(new(Good, count));
        detailButton.Clicked += () => Detailed?.Invoke(new(Good, count));
    }

    /// <summary>Null hides it. What is there already keeps the number that the player has chosen.</summary>
    public void Setup(Good? good)
    {
        if (!ReferenceEquals(good, Good)) count = 1;
        Good = good;
        Object.Active = good != null;
        if (good == null) return;
        itemIcon.Show(good.Thing);
        (itemNameText.Value, itemDescriptionText.Value) = (good.Bundle > 1 ? $"{good.Name} ×{good.Bundle}" : good.Name, good.Description);
        categoryIcon.Show(good);
        limitText?.Value = good.Limit ?? "";
        newMark?.Object.Active = good.IsNew;
        if (good.IsNew) newMark?.Load(null);
        discountText?.Object.Active = good.Discount != null;
        discountText?.Value = good.Discount ?? "";
        discountTimer?.Object.Active = good.DiscountSeconds > 0;
        if (good.DiscountSeconds > 0) discountTimer?.OnStart(good.DiscountSeconds, () => Ended?.Invoke());

        soldOutObject.Active = good.IsSoldOut;
        soldOutText?.Value = good.SoldOutText;
        moneyImage.Object.Active = needCoinText.Object.Active = good.IsForSale;
        moneyImage.Sprite = good.Currency?.Icon;
        changeButton.Object.Active = !good.IsSet && !good.IsSoldOut;
        detailButton.Object.Active = good.IsSet && !good.IsSoldOut;
        Refresh();
    }

    /// <summary>After the player's money has changed. It allows for the same number, or for fewer.</summary>
    public void Refresh()
    {
        if (Good == null) return;
        dropDown.Object.Active = Good.IsForSale && Good.Most > 1;
        dropDown.Options = [.. Enumerable.Range(1, Good.Most).Select(i => StrHelper.ConvertFormatStr("300458", i))];
        int most = Math.Clamp(count, 1, Math.Max(1, Good.Most));
        dropDown.Value = most - 1;
        Choose(most);
    }

    void Choose(int count)
    {
        if (Good == null) return;
        this.count = count;
        changeButton.UsableIf(Good.Currency != null && needCoinText.ShowCost(Good.Price * count, Good.Currency.Have) && Good.IsForSale, $"{Good.Currency?.Name}が足りません");
    }
}
