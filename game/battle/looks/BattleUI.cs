using Tarnesk.Models;

namespace Tarnesk.Battle;

/// <summary>What lies over the field: panels, counters, buttons.</summary>
public class BattleUI : Component
{
    public event Action ClickGiveupButtonEvent = () => { }, ClickSkillButtonEvent = () => { };

    public bool Interactable { get; set; }
    public bool IsFastforward { get; set; }
    public bool EnableSkillButton { get; set; }
    public bool EnableBattleSituationButton { get; set; }
    public bool EnableGiveupButton { get; set; }
    public int BattleGroup { set { } }

    public void Initialize(QuestShared shared) { }
    public void Show() { }
    public void Hide() { }
    public void Reset() { }
    public UnitStatusPanel GetPanel(Unit unit) => null;
    public void SetVitality(int vitality) { }
    public void AddBox(int rarity) { }
}

public class UnitStatusPanel : Component
{
    public void UpdateState(Unit model) { }
}

/// <summary>How many boxes of one kind have been won.</summary>
public class BoxIcon : Component
{
    public void Initialize(int count) { }
}
