using Tarnesk.Models;

namespace Tarnesk;

/// <summary>An order of premium currency. Of the product it keeps what the thanks need.</summary>
public record OpenOrder(string Number, Magic Product);

/// <summary>
/// The orders of which nobody knows yet whether they are paid. They outlast the shop and the program, so that no payment is forgotten and none is made twice.
/// </summary>
public static class OpenOrders
{
    static string Key => "MagicOrders_" + UserService.Instance.userId;

    public static List<OpenOrder> All => !Preferences.Current.Has(Key) ? []
        : [.. (Json.Deserialize(Preferences.Current.GetString(Key))?.collection ?? []).Select(raw => new OpenOrder(raw.dictionary.GetValue("order", ""), new(raw.dictionary)))];

    public static OpenOrder Find(string number) => All.Find(order => order.Number == number);
    public static void Keep(string number, Magic product) => Store([.. All, new(number, product)]);
    public static void Forget(string number) => Store(All.FindAll(order => order.Number != number));

    static void Store(List<OpenOrder> orders)
    {
        if (orders.Count == 0) Preferences.Current.Delete(Key);
        else Preferences.Current.Set(Key, Json.Serialize(orders.Select(order => new Dictionary<string, object>
        {
            ["order"] = order.Number, ["name"] = order.Product.name, ["type"] = order.Product.product_type, ["quantity"] = order.Product.quantity,
            ["new_quantity"] = order.Product.newQuantity, ["bargain"] = order.Product.bargain,
        }).ToList()));
        // Not only from time to time: money hangs on it.
        Preferences.Current.Save();
    }
}
