using Tarnesk.Models;

namespace Tarnesk.Battle;

/// <summary>A row of small pictures of what helps and hinders a unit.</summary>
public class StatesIndicator : Component
{
    [Scene] StateIcon stateIconPrefab;

    readonly List<SceneObject> icons = [];

    public IReadOnlyList<SceneObject> Icons => icons;

    public void ResetStates(List<string> buffs, List<string> debuffs, List<string> badStates, List<BattleSituationResist> debuffResisters,
        List<BattleSituationResist> debuffInvalidations, List<BattleSituationResist> badStateResisters, List<BattleSituationResist> badStateInvalidations)
    {
        Clear();
        SetStates(buffs, debuffs, badStates, debuffResisters, debuffInvalidations, badStateResisters, badStateInvalidations);
    }

    public void SetStates(List<string> buffs, List<string> debuffs, List<string> badStates, List<BattleSituationResist> debuffResisters,
        List<BattleSituationResist> debuffInvalidations, List<BattleSituationResist> badStateResisters, List<BattleSituationResist> badStateInvalidations)
    {
        SetState("buff", buffs);
        SetState("debuff", debuffs);
        SetState("state", badStates);
        SetStateResist("all_debuff_resist", debuffResisters);
        SetStateResist("all_debuff_invalid", debuffInvalidations);
        SetStateResist("all_bad_state_resist", badStateResisters);
        SetStateResist("all_bad_state_invalid", badStateInvalidations);
    }

    public void SetState(string type, List<string> states)
    {
        foreach (var state in states ?? []) Add().SetState(type, state);
    }

    /// <summary>One picture however many there are.</summary>
    public void SetStateResist(string type, List<BattleSituationResist> resists)
    {
        if (resists is { Count: > 0 }) Add().SetRegistState(type);
    }

    public void Clear()
    {
        foreach (var icon in icons) icon.Destroy();
        icons.Clear();
    }

    StateIcon Add()
    {
        var icon = stateIconPrefab.Object.Copy(Object);
        icons.Add(icon);
        return icon.Get<StateIcon>();
    }
}

public class StateIcon : Component
{
    [Scene] Image image;

    public void SetState(string type, string state) => image.Sprite = DamageSpawner.Load(ImageHelper.GetStateIcon(type, state));
    public void SetRegistState(string type) => image.Sprite = DamageSpawner.Load(ImageHelper.GetRegistStateIcon(type));
}
