using static Tarnesk.SortCard.eConditionType;
using Gear = Tarnesk.SortEquipments.eConditionType;
using HeroFilter = Tarnesk.FilterCard.eFilterType;

namespace Tarnesk;

/// <summary>Many choices read easier when each kind of them begins on a line of its own.</summary>
static class Kinds
{
    static readonly HashSet<object> firstOfAKind =
    [
        TypeHp, TypeAttackFire, TypeDefenceFire, TypeId, HeroFilter.TypeEquipmnets, HeroFilter.Generation_02, HeroFilter.Job_101,
        Gear.TypeHp, Gear.TypeAttackFire, Gear.TypeDefenceFire,
    ];

    /// <summary>Before the button of that choice is put into the grid: leaves the rest of the line empty where another kind begins.</summary>
    public static void Part(SceneObject grid, object type)
    {
        if (!firstOfAKind.Contains(type) || grid.Get<Grid>() is not { } lines) return;
        for (int shown = grid.Children.Count(child => child.Active && !child.IsTemplate); shown % lines.Columns != 0; shown++) _ = new SceneObject("Gap", grid);
    }
}
