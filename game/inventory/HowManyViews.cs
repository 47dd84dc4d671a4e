using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How many of a thing are to be used or sold.</summary>
public abstract class HowManyView : ViewBase
{
    [Scene] Text titleText, itemNameText, descriptionText, sumText;
    [Scene] Image itemImage;
    [Scene] NumberStepper stepper;
    [Scene] Button okButton, closeButton;

    protected int Count => stepper.Value;

    /// <summary>The sum of a count, where there is one.</summary>
    protected void Setup(string title, string deed, ItemBox box, Action ok, Func<int, string>? sum = null, int most = int.MaxValue)
    {
        closeButton.Clicked += RemoveSelf;
        titleText.Value = title;
        okButton.Object.GetBelow<Text>().Value = deed;
        okButton.Usable = box != null;
        if (box == null) return;
        okButton.Clicked += ok;
        (itemNameText.Value, descriptionText.Value) = (box.itemName, box.description);
        itemImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(box.iconId)));
        sumText.Object.Active = sum != null;
        stepper.Setup(1, (int)Math.Min(box.quantity, most), count => sumText.Value = sum?.Invoke(count) ?? "");
    }
}

public class UseSuppliesView : HowManyView
{
    public class Context : ViewContext
    {
        public InventoryItem item;
        public Action callback, onLost;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("使う", "使う", context.item?.itembox, () =>
            ViewService.Instance.AddModalView(new UseSuppliesConfirmView.Context { item = context.item, quantity = Count, callback = () => Close(context.callback), onLost = () => Close(context.onLost) }),
            most: context.item?.itembox?.usefulQuantity ?? 1);
        yield break;
    }
}
