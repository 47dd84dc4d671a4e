using Tarnesk;

namespace Desktop;

/// <summary>The goods of the sample shop: <c>./play picture GoodsSample x.png</c>.</summary>
public class GoodsSample : ViewBase
{
    [Scene] ShopBuyItemWindow window = null!;
    [Scene] Tabs tabs = null!;

    protected override void Started()
    {
        window.Setup(purchase => Tarnesk.Commands.ItemShop.Buy(purchase.ShopId, purchase.Count, purchase.Costs), () => Show(tabs.Selected));
        tabs.Setup(Show, 1);
    }

    void Show(int tab) => Run(ServerCalls.Fetch(Tarnesk.Commands.ItemShop.GetLineup(tab + 1), body => { if (tabs.Selected == tab) window.Show(Good.All(body.collection)); }, "300384"));
}
