using static Tarnesk.Models.Shop.Constants;

namespace Tarnesk;

/// <summary>
/// The goods of a shop under tabs:
/// <code>
/// yield return shelves.Open(new(Commands.Event16121501.GetLineup, purchase => Commands.Event16121501.Buy(purchase.ShopId, purchase.Count, purchase.Costs)), category);
///
/// .shelves
///   .categories 3,2,4
///   .Tabs row top-left @16,-14 gap=4
///     Tab {Furniture,Item,BackGround} "家具|道具|背景"
/// </code>
/// </summary>
public class ShopShelves : Component
{
    [Scene] Tabs? Tabs;
    [Scene] int[]? categories;
    /// <summary>The category of those that are shown large; 0 for none.</summary>
    [Scene] int backGrounds = TypeCategoryBackGround;
    [Scene] VostShopBuyItemWindowCircle itemWindow;
    [Scene] ShopBuyBackGroundWindow backGroundWindow;

    Lineups lineups;

    /// <summary>Something was bought, or the goods are others now.</summary>
    public event Action Changed;

    /// <summary>Others have no tab: a scene may have more than a shop sells.</summary>
    public void Keep(int[] sold)
    {
        for (int i = 0; i < categories.Length; i++) Tabs[i].Object.Active = sold.Contains(categories[i]);
    }

    public IEnumerator Open(ShopCalls calls, int category)
    {
        lineups = new(calls, Tabs, categories, [.. categories.Select(one => one == backGrounds ? (ShopBuyWindow)backGroundWindow : itemWindow)]);
        lineups.Changed += () => Changed?.Invoke();
        return lineups.Open(category);
    }

    /// <summary>The player goes.</summary>
    public void Leave() => lineups?.Leave();
}
