using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A few kinds of things, out of which the player takes one to use it where he is.</summary>
public class EasyInventoryView : ViewBase
{
    static readonly int[] forForging = [3001, 3101];

    public enum eWindowType { Smithy, Gacha }

    public interface CommonParam { void init(); }

    /// <summary>Lamps are used at once; of tickets the player only chooses one.</summary>
    public class GachaParam(bool isToumyou, int generationType) : CommonParam
    {
        public readonly bool isToumyou = isToumyou;
        public readonly int generationType = generationType;
        public void init() { }
    }

    public class SmithyParam : CommonParam { public void init() { } }

    public class Context : ViewContext
    {
        public eWindowType windowType = eWindowType.Gacha;
        public CommonParam param;
        /// <summary>With what was taken. Whoever only looks is not heard of.</summary>
        public Action<ItemBox> onCloseEvent;
    }

    [Scene] PageManager pageManager;
    [Scene] ItemIconSmall itemPrefab;
    [Scene] InventoryInfo info;
    [Scene] SceneObject emptyText;
    [Scene] Button useButton, closeButton;

    List<InventoryItem> items = [];
    PagedCells<ItemIconSmall> icons;
    Context context;
    bool isUsing;

    InventoryItem Selected => items.Find(item => item.IsSelected);

    RpcCommand List => context.windowType == eWindowType.Smithy ? Commands.ItemBox.GetSubCategoryItemsAll(forForging, true)
        : context.param is GachaParam { isToumyou: false } tickets ? Commands.ItemBox.GetGachaItemsOther(tickets.generationType, true)
        : Commands.ItemBox.GetGachaItemsBoost((context.param as GachaParam)?.generationType ?? 1, true);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += RemoveSelf;
        useButton.Clicked += () => Run(Use());
        info.Kind = context.windowType == eWindowType.Smithy ? InventoryKind.Supply : InventoryKind.Booster;
        yield return Fetch(List, body => items = [.. (body.collection ?? []).Where(line => line is { IsDictionary: true }).Select(line => new InventoryItem(line)).Where(item => item.itembox != null)], "一覧の取得に失敗しました");

        icons = new(pageManager, itemPrefab, (icon, index) => icon.Setup(items.ElementAtOrDefault(index), items.ElementAtOrDefault(index)?.itembox.newFlg == true), keepsEmpty: true);
        foreach (var icon in icons.Cells)
        {
            icon.Clicked += Select;
            icon.Entered += info.Show;
            icon.Left += () => info.Show(Selected);
        }
        icons.Show(items.Count);
        emptyText.Active = items.Count == 0;
        Select(items.FirstOrDefault());
    }

    void Select(InventoryItem? chosen)
    {
        foreach (var item in items) item.IsSelected = item == chosen;
        foreach (var icon in icons.Cells) icon.ShowSelected();
        info.Show(chosen);
        useButton.UsableIf(chosen is { itembox.canUse: true }, chosen == null ? "使えるものがありません" : "もう効いています");
    }

    IEnumerator Use()
    {
        if (isUsing || Selected?.itembox is not { } box) yield break;
        isUsing = true;
        if (context.param is GachaParam { isToumyou: false }) Take();
        else yield return Do(Commands.ItemBox.Use((int)box.itemId, 1), body =>
        {
            UserService.Instance.UpdateItemEffect(body);
            TipsHelper.Instance.OpenTip(StrHelper.ConvertFormatStr("300477", box.itemName));
            Take();
        }, refused: Take, overtaken: () => Close(Overtaken), lost: () =>
        {
            TipsHelper.Instance.OpenTip(ShopBuyWindow.LostWords);
            RemoveSelf();
            // It may be used all the same. With any answer the screen below hears whether it works.
            RpcService.Instance.CallWithOutWait(List);
        });

        void Take() => Close(() => context.onCloseEvent?.Invoke(box));
    }
}
