using Tarnesk.Models;
using static Tarnesk.Models.BattleTowerInfo.Constants;

namespace Tarnesk;

/// <summary>All floors, the highest first. A tap on one that the player has reached shows who lives there.</summary>
public class BattleTowerHierarchyManager : Component
{
    [Scene] PageManager scrollPager;
    [Scene] BattleTowerHierarchy hierarchyTemplate;

    PagedCells<BattleTowerHierarchy> rows;
    List<BattleTowerInfo> floors = [];

    public long ShowingBattleTowerId { get; private set; }
    public event Action<BattleTowerInfo> Selected;

    public void Setup(BattleTowerTop info)
    {
        rows = new(scrollPager, hierarchyTemplate, (row, index) => row.SetInfo(floors[index], floors[index].towerNumber == info.towerNumberRecord, floors[index].battleTowerId == ShowingBattleTowerId));
        foreach (var row in rows.Cells) row.Clicked += Select;
        floors = [.. info.towerList.AsEnumerable().Reverse()];
        var shown = floors.Find(floor => floor.status == StatusNow) ?? floors.FirstOrDefault();
        ShowingBattleTowerId = shown?.battleTowerId ?? 0;
        rows.Show(floors.Count);
        OnScrollSelect(ShowingBattleTowerId);
    }

    /// <summary>Turns to the page with that floor.</summary>
    public void OnScrollSelect(long battleTowerId)
    {
        int index = floors.FindIndex(floor => floor.battleTowerId == battleTowerId);
        if (index >= 0) scrollPager.SetIndex(index);
        rows.Refresh();
    }

    void Select(BattleTowerInfo floor)
    {
        ShowingBattleTowerId = floor.battleTowerId;
        rows.Refresh();
        Selected?.Invoke(floor);
    }
}

public class BattleTowerHierarchy : Component
{
    static readonly Color Faded = new(0.65f, 0.68f, 0.75f);

    [Scene] Button button;
    [Scene] Text hierarchyText;
    [Scene] SceneObject selectImage, clearImage, maxImage;
    [Scene] Image nowImage;

    BattleTowerInfo info;

    public event Action<BattleTowerInfo> Clicked;

    protected override void Created() => button.Clicked += () => Clicked?.Invoke(info);

    public void SetInfo(BattleTowerInfo info, bool isMax, bool isSelected)
    {
        this.info = info;
        hierarchyText.Value = StrHelper.ConvertFormatStr("300425", info.towerNumber);
        hierarchyText.Color = info.status == StatusNow ? Color.White : Faded;
        (button.Usable, selectImage.Active, clearImage.Active, maxImage.Active) = (info.visible && !isSelected, isSelected, info.status == StatusClear, isMax);
        nowImage.Object.Active = info.status == StatusNow;
        if (info.status == StatusNow) nowImage.Sprite = TowerText.MyFace;
    }
}

/// <summary>How much of the tower is done.</summary>
public class BattleTowerGuage : Component
{
    // An empty tower shows a little, too.
    const float Least = 0.00001f;

    [Scene] Text? maxTowerText, harfTowerTowerText;
    [Scene] Slider slider;

    public void SetUp(int nowTower, int maxTower)
    {
        maxTowerText?.Value = maxTower + StrHelper.ConvertStr("300422");
        harfTowerTowerText?.Value = maxTower / 2 + StrHelper.ConvertStr("300422");
        slider.Value = nowTower == 0 || maxTower == 0 ? Least : (float)nowTower / maxTower;
    }
}

/// <summary>Days and hours until the tower is built anew. A started hour counts as a whole one.</summary>
public class BattleTowerRemainTimeField : Component
{
    const long Hour = 3600, HoursOfDay = 24;

    [Scene] Text dayText, hourText;

    public void Setup(long remainTime)
    {
        // An hour that has begun counts as one; the last of a day makes it a whole day.
        long hours = (Math.Max(0, remainTime) + Hour - 1) / Hour;
        dayText.Value = $"{hours / HoursOfDay}";
        hourText.Value = $"{hours % HoursOfDay}";
    }
}
