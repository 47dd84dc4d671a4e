using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Strategies to choose from, page by page, and the one in use.</summary>
public class StrategyPane : Component
{
    [Scene] Text selectedStrategyName;
    [Scene] StrategyAttributeIcon selectedStrategyIcon;
    [Scene] StrategyIcon strategy;
    [Scene] PageManager strategyScrollRect;

    List<Strategy> shown = [];
    PagedCells<StrategyIcon> icons;
    int selected;

    /// <summary>Hears the id of another strategy than the one in use.</summary>
    public event Action<int> Chosen;

    /// <summary>The one in use need not be among those that are shown.</summary>
    public void Show(List<Strategy> shown, Strategy current, bool keepsPage = false)
    {
        this.shown = shown;
        selected = current == null ? 0 : int.Parse(current.strategyId, CultureInfo.InvariantCulture);
        icons ??= CreateIcons();
        icons.Show(shown.Count, keepsPage);
        selectedStrategyName.Value = current?.strategyName ?? "";
        selectedStrategyIcon.Object.Active = current != null;
        selectedStrategyIcon.ChangeTexture(current?.strategyId);
    }

    PagedCells<StrategyIcon> CreateIcons()
    {
        var icons = new PagedCells<StrategyIcon>(strategyScrollRect, strategy, (icon, index) => icon.Setup(shown[index], selected));
        foreach (var icon in icons.Cells) icon.SetClickEvent(id => Chosen?.Invoke(id));
        return icons;
    }
}
