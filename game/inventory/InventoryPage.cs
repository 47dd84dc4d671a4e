using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The things of one kind in pages, and all about the one under the pointer or the chosen one. Of equipment several may be chosen, to be sold together.</summary>
public class InventoryPage : Component
{
    [Scene] PageManager pageManager;
    [Scene] ItemIconSmall iconPrefab;
    [Scene] SortFilterButton sortFilterButton;
    [Scene] Text categoryText, countText, moneyText, battleCoinText;
    [Scene] InventoryInfo info;
    [Scene] Button deedButton, selectAllButton;
    [Scene] SceneObject emptyText;

    readonly HashSet<long> seen = [];
    // In the order of the taps.
    readonly List<InventoryItem> tapped = [];
    List<InventoryItem> items = [], shown = [];
    PagedCells<ItemIconSmall> icons;
    InventoryKind kind;

    /// <summary>With the chosen things, in the order of the list.</summary>
    public event Action<InventoryKind, List<InventoryItem>> DeedChosen;

    public List<InventoryItem> Selected => shown.FindAll(item => item.IsSelected);
    bool IsEquipment => kind.Part != null;

    // Not before the pager knows its size.
    void Prepare()
    {
        if (icons != null) return;
        icons = new(pageManager, iconPrefab, ShowIcon, keepsEmpty: true);
        foreach (var icon in icons.Cells)
        {
            icon.Clicked += Choose;
            icon.Entered += info.Show;
            icon.Left += ShowChoice;
        }
        deedButton.Clicked += () => DeedChosen?.Invoke(kind, Selected);
        selectAllButton.Clicked += ChooseAll;
    }

    /// <summary>The thing that was chosen before stays so, if there still is any of it.</summary>
    public void Show(InventoryKind kind, List<InventoryItem> items)
    {
        Prepare();
        var chosen = this.kind == kind && !IsEquipment ? Selected.FirstOrDefault()?.itembox.itemId : null;
        (this.kind, this.items, info.Kind) = (kind, items, kind);
        tapped.Clear();
        foreach (var item in items) item.IsSelected = chosen != null && item.itembox?.itemId == chosen;
        if (IsEquipment) sortFilterButton.SetupEquipment(kind.Setting, Arrange); else sortFilterButton.SetupItem(kind.Setting, Arrange, kind.Conditions, kind.Filters);
        categoryText.Value = StrHelper.ConvertStr(kind.Title);
        int most = kind.Capacity();
        countText.Value = items.Count > most ? $"<color=red>{items.Count}</color>/{most}" : $"{items.Count}/{most}";
        selectAllButton.Object.Active = IsEquipment;
        deedButton.Object.Active = kind.Deed != InventoryKind.Deeds.None;
        deedButton.Object.GetBelow<Text>().Value = kind.Deed == InventoryKind.Deeds.Use ? "使う" : "売る";
        ShowMoney();
        Arrange();
    }

    public void ShowMoney()
    {
        moneyText.Value = NumberText.Resource(UserService.Instance.resource.money);
        battleCoinText.Value = NumberText.Resource(UserService.Instance.resource.battleCoin);
    }

    void Arrange()
    {
        if (IsEquipment)
        {
            var order = sortFilterButton.Arrange([.. items.Select(item => item.equipment)]).Index().ToDictionary(entry => entry.Item, entry => entry.Index);
            shown = [.. items.Where(item => order.ContainsKey(item.equipment)).OrderBy(item => order[item.equipment])];
        }
        else
        {
            var order = sortFilterButton.Arrange([.. items.Select(item => item.itembox)]).Index().ToDictionary(entry => entry.Item, entry => entry.Index);
            shown = [.. items.Where(item => order.ContainsKey(item.itembox)).OrderBy(item => order[item.itembox])];
        }
        // What is filtered away is not sold by accident.
        foreach (var item in items.Except(shown)) item.IsSelected = false;
        emptyText.Active = shown.Count == 0 && !sortFilterButton.HidesAll;
        icons.Show(shown.Count);
        ShowChoice();
    }

    // The mark of something new is gone when its page is drawn for the second time.
    void ShowIcon(ItemIconSmall icon, int index)
    {
        var item = shown.ElementAtOrDefault(index);
        icon.Setup(item, item != null && IsNew(item) && seen.Add(IdOf(item)));
    }

    static bool IsNew(InventoryItem item) => item.equipment?.newFlg ?? item.itembox.newFlg;
    static long IdOf(InventoryItem item) => item.equipment?.equipmentSeqId ?? item.itembox.itemId;

    void Choose(InventoryItem item)
    {
        // What somebody wears can be looked at, but not be sold.
        if (!IsWorn(item)) item.IsSelected = !item.IsSelected;
        if (!IsEquipment) foreach (var other in items) other.IsSelected &= other == item;
        tapped.Remove(item);
        tapped.Add(item);
        ShowChoice();
        if (IsWorn(item)) info.Show(item);
    }

    static bool IsWorn(InventoryItem item) => item?.equipment is { cardSeqId: not 0 };

    void ChooseAll()
    {
        var free = shown.FindAll(item => item.equipment.cardSeqId == 0);
        bool isChosen = free.Exists(item => !item.IsSelected);
        foreach (var item in free) item.IsSelected = isChosen;
        ShowChoice();
    }

    void ShowChoice()
    {
        var chosen = Selected;
        foreach (var icon in icons.Cells) icon.ShowSelected();
        info.Show(tapped.FindLast(item => item.IsSelected) ?? chosen.LastOrDefault());
        string why = WhyNot(chosen.FirstOrDefault());
        deedButton.UsableIf(why == null, why);
        selectAllButton.UsableIf(!IsEquipment || !shown.TrueForAll(IsWorn), "売れる武具は、いまありません");
        selectAllButton.Object.GetBelow<Text>().Value = StrHelper.ConvertFormatStr("300941", chosen.Count, shown.Count);
    }

    // Why nothing can be done with what is chosen; null when it can.
    string WhyNot(InventoryItem chosen)
    {
        if (chosen == null) return IsWorn(tapped.LastOrDefault()) ? "先に、英傑から外してください" : "先に、ひとつ選んでください";
        if (IsEquipment) return null;
        var box = chosen.itembox;
        if (kind.Deed == InventoryKind.Deeds.Sell) return box.canSaleFlg ? null : StrHelper.ConvertStr("300943");
        if (box.canUse && box.usedMax == 0) return null;
        return kind == InventoryKind.Booster ? StrHelper.ConvertStr("300947") : "いまは、使っても効き目がありません";
    }
}
