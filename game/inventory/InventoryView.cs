using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All that the player owns besides heroes: to look at, to sell, to use.</summary>
public class InventoryView : ViewBase
{
    const int PartCount = 3, EquipmentTab = 0, BoosterTab = 4;
    const long HandedBack = 3, QuestKey = 3803;

    public delegate void OnReturnWindow();

    public class Context : ViewContext
    {
        /// <summary>Of <see cref="InventoryTabType"/>; None opens what was open last.</summary>
        public int tab = (int)InventoryTabType.None;
        /// <summary>Hears of each thing that was used.</summary>
        public Action<JsonObject> closeWindow;
        /// <summary>The player has closed it.</summary>
        public OnReturnWindow returnWindow;
        /// <summary>The altar for which a lamp is to be chosen; 0 otherwise.</summary>
        public int boosterType;
    }

    static readonly InventoryKind[] itemKinds = [InventoryKind.Material, InventoryKind.Supply, InventoryKind.Furniture, InventoryKind.Booster];

    // The part of the equipment that was open last in this run of the game.
    static int selectedPart;

    [Scene] Tabs tabs, partTabs;
    [Scene] InventoryPage page;
    [Scene] Button closeButton;

    readonly Dictionary<InventoryKind, List<InventoryItem>> loaded = [];
    Context context;
    InventoryKind kind;
    int openedAs;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += Leave;
        SoundService.Instance.AddLoadSe(["_10670001", "_10690001", "_10740001"]);
        page.DeedChosen += Do;
        if (context.boosterType != 0)
        {
            tabs.Object.Active = partTabs.Object.Active = false;
            Open(InventoryKind.BoosterFor(context.boosterType));
            yield break;
        }
        int tab = context.tab == (int)InventoryTabType.None ? (int)SaveDataService.Instance.GetValue(SaveDataKeys.InventoryTabType) : context.tab;
        if (tab is < 0 or >= (int)InventoryTabType.None) tab = 0;
        if (tab < PartCount) selectedPart = tab;
        partTabs.Setup(null, selectedPart);
        tabs.Setup(null, tab <= (int)InventoryTabType.Equipment ? EquipmentTab : tab - (int)InventoryTabType.Equipment);
        openedAs = tab;
        partTabs.Setup(OpenPart, selectedPart);
        tabs.Setup(OpenTab, tabs.Selected);
        TutorialService.Instance?.OnCheckPoint();
    }

    void OpenTab(int tab)
    {
        if (kind != null) openedAs = tab + (int)InventoryTabType.Equipment;
        partTabs.Object.Active = tab == EquipmentTab;
        Open(tab == EquipmentTab ? InventoryKind.Equipment[selectedPart] : itemKinds[tab - 1]);
    }

    void OpenPart(int part)
    {
        selectedPart = part;
        if (kind != null) Open(InventoryKind.Equipment[part]);
    }

    void Open(InventoryKind kind)
    {
        this.kind = kind;
        if (loaded.TryGetValue(kind, out var items)) page.Show(kind, items);
        else Run(Load(kind));
    }

    // Nothing of another kind stands under the new title meanwhile, and what could not be read is asked for again next time.
    IEnumerator Load(InventoryKind kind)
    {
        page.Show(kind, []);
        yield return Fetch(kind.Load(), body => loaded[kind] = kind.Read(body), refused: () => TipsHelper.Instance.OpenTip(StrHelper.ConvertStr(kind.Failure)));
        // The player may have turned to another one.
        if (this.kind == kind && loaded.TryGetValue(kind, out var items)) page.Show(kind, items);
    }

    void Do(InventoryKind kind, List<InventoryItem> chosen)
    {
        if (chosen.Count == 0) return;
        var item = chosen[0];
        if (kind.Part != null) Show(new SaleEquipmentsView.Context { itemList = chosen, callback = _ => Reload() });
        else if (kind.Deed == InventoryKind.Deeds.Sell && item.itembox.quantity == 1) Show(new SaleMaterialView.Context { item = item, callback = _ => Reload() });
        else if (kind.Deed == InventoryKind.Deeds.Sell) Show(new SaleMaterialsView.Context { item = item, callback = _ => Reload() });
        else if (context.boosterType != 0 && item.itembox.usableType == HandedBack) TellUsed(item);
        else if (tabs.Selected == BoosterTab || context.boosterType != 0) Show(new UseBoosterView.Context { item = item, callback = () => Used(item), onLost = () => Lost(item) });
        else if (item.itembox.subCategory == QuestKey) Show(new QuestOpenCheckView.Context { itemBox = item.itembox, callback = use => OpenQuest(use, item) });
        else if (InventoryInfo.IsBackground(item.itembox)) Show(new UseBackgroundSupplyView.Context { item = item, callback = () => Used(item), onLost = () => Lost(item) });
        else if (item.itembox.multipleUse) Show(new UseSuppliesView.Context { item = item, callback = () => Used(item), onLost = () => Lost(item) });
        else Show(new UseSupplyView.Context { item = item, callback = () => Used(item), onLost = () => Lost(item) });
    }

    void OpenQuest(ItemBoxUse use, InventoryItem item)
    {
        if (use == null) Lost(item);
        else if (use.isOpened) Show(new QuestOpenAlreadyView.Context { callback = Reload });
        else Show(new QuestOpenView.Context { itemBoxUse = use, callback = () => Used(item) });
    }

    static void Show(ViewContext context) => ViewService.Instance.AddModalView(context);

    void Used(InventoryItem item)
    {
        Reload();
        TellUsed(item);
    }

    // The map and the altars below may look different now.
    void TellUsed(InventoryItem item)
    {
        HeaderService.Instance.OnUseItemClose(item.jsonObject);
        context.closeWindow?.Invoke(item.jsonObject);
        if (context.boosterType != 0) RemoveSelf();
    }

    void Lost(InventoryItem item)
    {
        TipsHelper.Instance.OpenTip(ShopBuyWindow.LostWords);
        Run(LookWhetherUsed(item));
    }

    IEnumerator LookWhetherUsed(InventoryItem item)
    {
        loaded.Remove(kind);
        yield return Refresh();
        if (!loaded.TryGetValue(kind, out var items)) yield break;
        long left = items.Find(other => other.itembox?.itemId == item.itembox.itemId)?.itembox.quantity ?? 0;
        if (left < item.itembox.quantity) TellUsed(item);
    }

    void Reload()
    {
        loaded.Remove(kind);
        Run(Refresh());
    }

    IEnumerator Refresh()
    {
        var asked = kind;
        yield return Fetch(asked.Load(), body => loaded[asked] = asked.Read(body), refused: () => TipsHelper.Instance.OpenTip(StrHelper.ConvertStr(asked.Failure)));
        if (kind == asked && loaded.TryGetValue(asked, out var items)) page.Show(asked, items);
        foreach (var view in ViewService.Instance.GetViews<ViewBase>()) view.OnUpdateByInventory();
    }

    void Leave()
    {
        if (context.boosterType == 0)
        {
            SaveDataService.Instance.SetValue(SaveDataKeys.InventoryTabType, openedAs);
            SaveDataService.Instance.Save();
        }
        TutorialService.Instance?.OnCheckPoint();
        Close(() => context.returnWindow?.Invoke());
    }
}
