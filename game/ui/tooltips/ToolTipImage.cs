/*
 * Gives a kit icon its tooltip: SetData chooses a template by the piece, and Create copies it,
 * places it hidden and fills it through IKitTooltip. One copy is held at a time in toolTip, and
 * the pointer only switches it on and off. Until a piece has been set there is no window, and
 * pointing does nothing.
 */
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A window that tells about an equipment, a skill or a rune.</summary>
public interface IKitTooltip<T>
{
    void Setup(T piece);
}

/// <summary>An icon of a hero's kit. Under the pointer a window tells about the piece; the kind of window follows from what there is to tell.</summary>
public class ToolTipImage : Component, IPointerEnter, IPointerExit
{
    const int Weapon = 0, Protector = 1, FewElements = 3;

    [Scene] int positionX, positionY;
    [Scene] SceneObject toolTipContainer, activeSkill, passiveSkill, weapon1, weapon2, weapon3, protector1, protector2, accessory, rune;

    SceneObject toolTip;

    public void SetData(Skill skill) => Create(skill?.active != null ? activeSkill : passiveSkill, skill);
    public void SetData(Rune data) => Create(rune, data);

    public void SetData(Equipments equipment)
    {
        if (equipment == null) return;
        int attacks = Count(equipment.attackFire, equipment.attackWater, equipment.attackWind, equipment.attackThunder, equipment.attackEarth, equipment.attackHoly, equipment.attackDark);
        int defences = Count(equipment.defenseFire, equipment.defenseWater, equipment.defenseWind, equipment.defenseThunder, equipment.defenseEarth, equipment.defenseHoly, equipment.defenseDark);
        bool isMuch = attacks > FewElements || defences > FewElements;
        // The order of the cases matters. A weapon with 3 attack elements and no defence gets
        // weapon1; with 2 and 1 it falls through to weapon2, and with 4 attack elements to
        // weapon3. A protector without attack gets protector2 from 4 defence elements on. Other
        // part types are accessories.
        Create(equipment.partType switch
        {
            Weapon when attacks <= FewElements && defences == 0 => weapon1,
            Protector when attacks == 0 => isMuch ? protector2 : protector1,
            Weapon or Protector => isMuch ? weapon3 : weapon2,
            _ => accessory,
        }, equipment);
    }

    public void PointerEnter(PointerEvent e) => toolTip?.Active = true;
    public void PointerExit(PointerEvent e) => toolTip?.Active = false;

    /// <summary>
    /// Counts elements, not their strength: values of zero or less are left out.
    /// </summary>
    static int Count(params ReadOnlySpan<long> values)
    {
        int count = 0;
        foreach (var value in values) if (value > 0) count++;
        return count;
    }

    void Create<T>(SceneObject template, T piece) where T : class
    {
        // Without a piece the former window stays as it was.
        if (piece == null) return;
        toolTip?.Destroy();
        toolTip = template.Copy(toolTipContainer);
        (toolTip.Position, toolTip.Active) = (new(positionX, positionY), false);
        // T is the type given to SetData, so the window must implement IKitTooltip for just that
        // type to be filled.
        toolTip.Get<IKitTooltip<T>>()?.Setup(piece);
    }
}
