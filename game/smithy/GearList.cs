using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Equipment by its part and by the calling that it is made for, in pages. One piece is always chosen, as long as there is one.</summary>
public abstract class GearList<TGear> : Component where TGear : class
{
    const string EveryJob = "0";
    static readonly string[] jobIdList = ["101", "102", "103", "104", "105", "106", "107", "108"];

    [Scene] Tabs partTabs, jobTabs;
    [Scene] JobBasisCharIcon[] jobIcons;
    [Scene] PageManager pageManager;
    [Scene] SmithyEquipmentButton buttonPrefab;
    [Scene] SceneObject emptyMessage;

    List<TGear> shown;
    PagedCells<SmithyEquipmentButton> cells;

    public int Part => partTabs.Selected;
    public int Job => jobTabs.Selected;
    public int Page => pageManager.GetPageNum();
    public TGear Selected { get; private set; }

    /// <summary>Null when the list has nothing to choose.</summary>
    public event Action<TGear> onSelect;

    /// <summary>All of a part, as the list shows them.</summary>
    protected abstract List<TGear> GetList(int part);
    protected abstract string JobOf(TGear gear);
    protected abstract bool IsSame(TGear one, TGear other);
    protected abstract void Fill(SmithyEquipmentButton button, TGear gear);

    protected override void Created()
    {
        foreach (var (icon, jobId) in jobIcons.Zip(jobIdList)) icon.ChangeTexture(jobId);
    }

    protected void Setup(int part, int job, Action<int> onPart)
    {
        cells ??= MakeCells();
        jobTabs.Setup(_ => { if (shown != null) Show(null); }, job);
        partTabs.Setup(onPart, part);
    }

    PagedCells<SmithyEquipmentButton> MakeCells()
    {
        PagedCells<SmithyEquipmentButton> made = new(pageManager, buttonPrefab, (button, i) =>
        {
            button.index = i;
            Fill(button, i < 0 ? null : shown[i]);
            button.SetActiveSelectFrame(i >= 0 && shown[i] == Selected);
        }, keepsEmpty: true);
        foreach (var button in made.Cells) button.Clicked += () => { if (button.index >= 0 && shown[button.index] != Selected) Select(shown[button.index]); };
        return made;
    }

    /// <summary>Chooses the same piece as before where it is still there, else the first one of the page.</summary>
    protected void Show(TGear chosen, int page = 1)
    {
        shown = [.. GetList(partTabs.Selected).Where(gear => JobOf(gear) == EveryJob || JobOf(gear) == jobIdList[jobTabs.Selected])];
        emptyMessage.Active = shown.Count == 0;
        cells.Show(shown.Count);
        pageManager.SetPage(Math.Clamp(page, 1, pageManager.GetMaxPageNum()));
        Select(shown.Find(gear => chosen != null && IsSame(gear, chosen)) ?? shown.ElementAtOrDefault((Page - 1) * cells.Cells.Count));
    }

    void Select(TGear gear)
    {
        Selected = gear;
        cells.Refresh();
        onSelect?.Invoke(gear);
    }
}

/// <summary>One piece in a list of the smithy.</summary>
public class SmithyEquipmentButton : CardSlotIcon
{
    /// <summary>Somebody wears it.</summary>
    [Scene] SceneObject soubiImage;

    /// <summary>In its list; negative for an empty place.</summary>
    public int index { get; set; } = -1;

    public override void Setup(Equipments item)
    {
        base.Setup(item);
        soubiImage.Active = item is { cardSeqId: > 0 } or EquipmentForRune { card: not null };
        Button.Usable = item != null;
    }
}
