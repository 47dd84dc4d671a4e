using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Asks whether to use a thing, and uses it.</summary>
public abstract class UseItemView<TSelf> : ConfirmView where TSelf : ViewBase
{
    public class Context : ViewContext
    {
        public InventoryItem item;
        public Action callback;
        /// <summary>No answer came: it may be used.</summary>
        public Action onLost;
        public int usableType = 1, quantity = 1;
    }

    bool isUsing;

    /// <summary>Said after it was used, with its name.</summary>
    protected virtual string? Done => "300477";
    protected virtual string Message(ItemBox box, int quantity) => $"「{box.itemName}」を使いますか？\n{box.description}";

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (context.item?.itembox is not { } box) { Setup("確認", "", RemoveSelf); return; }
        Setup("確認", Message(box, context.quantity), () => Run(Use(context)), RemoveSelf,
            AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(box.iconId))));
    }

    IEnumerator Use(Context context)
    {
        if (isUsing) yield break;
        isUsing = true;
        var box = context.item.itembox;
        yield return Do(Commands.ItemBox.Use((int)box.itemId, context.quantity), body =>
        {
            UserService.Instance.UpdateItemEffect(body);
            if (Done != null) TipsHelper.Instance.OpenTip(StrHelper.ConvertFormatStr(Done, box.itemName));
            Close(context.callback);
        }, refused: () =>
        {
            // Whom it was for has recovered meanwhile.
            TipsHelper.Instance.OpenTip(StrHelper.ConvertStr("309630"));
            Close(context.callback);
        }, overtaken: () => Close(() =>
        {
            Overtaken();
            context.callback?.Invoke();
        }), lost: () => Close(context.onLost));
        isUsing = false;
    }
}

/// <summary>A lamp for the altars.</summary>
public class UseBoosterView : UseItemView<UseBoosterView> { protected override string? Done => "300476"; }

public class UseSupplyView : UseItemView<UseSupplyView>
{
    // What can be taken back.
    const int Harmless = 2;

    protected override string Message(ItemBox box, int quantity) => base.Message(box, quantity) + (box.usableType == Harmless ? "" : "\n" + StrHelper.ConvertStr("300948"));
}

public class UseBackgroundSupplyView : UseItemView<UseBackgroundSupplyView>
{
    // One sees it hang.
    protected override string? Done => null;
    protected override string Message(ItemBox box, int quantity) => $"「{box.itemName}」を掛けますか？";
}

/// <summary>Of several at once.</summary>
public class UseSuppliesConfirmView : UseItemView<UseSuppliesConfirmView>
{
    protected override string Message(ItemBox box, int quantity) => $"「{box.itemName}」を使いますか？\n{StrHelper.ConvertStr("300968")}{quantity}";
}
