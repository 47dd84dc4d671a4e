using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What elements do: which one strikes, which are warded off, and how a change of a value is written.</summary>
public static class AllUnitComponet
{
    public enum eAttributeType { TypeNone, TypeFire, TypeWater, TypeWind, TypeThunder, TypeEarth, TypeHoly, TypeDark }
    public enum eEquimentsPartSlot { TypeNone = -1, TypeWeapon, TypeArmor, TypeAccesorry1, TypeAccesorry2 }

    public record AttributeData(eAttributeType type = eAttributeType.TypeNone, long num = 0);

    public const int ElementCount = 7, SlotCount = 4;
    public const string upColorStr = "#8c8cff", downColorStr = "#ee0000";

    static readonly string[] names = ["", "fire", "water", "wind", "thunder", "earth", "holy", "dark"];

    /// <summary>The key of an element's icon.</summary>
    public static string GetAttributeIconName(eAttributeType type) => names.ElementAtOrDefault((int)type) ?? "";

    public static bool CheckEquipmentsWeapon(Card card) => card.equipmentList?.Exists(item => item.partSlot == 0) == true;
    public static bool CheckEquipmentsOther(Card card) => card.equipmentList?.Exists(item => item.partSlot is >= 1 and <= 3) == true;
    public static bool CheckPassiveSkill(Card card) => card.skillList?.Exists(skill => skill is { equipStatus: 1, passive: not null }) == true;

    /// <summary>The first element that adds anything, even if others add more.</summary>
    public static AttributeData GetAttackAttribute(Elements thing)
    {
        for (int element = 0; thing != null && element < ElementCount; element++)
            if (Sorting.Elements[element](thing) is > 0 and var value) return new((eAttributeType)(element + 1), value);
        return new();
    }

    public static AttributeData GetCardAttackAttribute(Card card) => GetAttackAttribute(card);
    public static AttributeData GetEquipmentsAttackAttribute(Equipments item) => GetAttackAttribute(item);
    public static AttributeData GetSkillAttackAttribute(Skill skill) => GetAttackAttribute(skill.passive);

    public static List<AttributeData> GetEquipmentsDefenceAttribute(Elements thing) =>
        [.. Enumerable.Range(0, ElementCount).Select(element => new AttributeData((eAttributeType)(element + 1), Defence(thing, element))).Where(data => data.num > 0)];

    /// <summary>By the element's place in the order above, from 0.</summary>
    public static long Attack(Elements thing, int element) => thing == null ? 0 : Sorting.Elements[element](thing);
    public static long Defence(Elements thing, int element) => thing == null ? 0 : Sorting.Elements[element + ElementCount](thing);

    public static void SetParamText(Text text, long before, long after) => Write(text, $"{after}", Color.White);

    /// <summary>The new value, in the colour of its change.</summary>
    public static void SetChangeParamText(Text text, long before, long after) => Write(text, $"{after}", after == before ? Color.White : ColorOf(after - before));

    /// <summary>The difference alone: (+30).</summary>
    public static void SetChangeParamBaseText(Text text, long before, long after)
    {
        if (after == before) text.Value = "";
        else Write(text, after > before ? $"(+{after - before})" : $"({after - before})", ColorOf(after - before));
    }

    public static void SetTextNumOrBlank(Text text, long number) => text.Value = number == 0 ? "" : $"{number}";

    public static Color getUpValueColor() => Read(upColorStr);
    public static Color getDownValueColor() => Read(downColorStr);

    static Color Read(string color) => Color.TryParse(color, out var read) ? read : Color.White;
    static Color ColorOf(long change) => change > 0 ? getUpValueColor() : getDownValueColor();
    static void Write(Text text, string value, Color color) => (text.Value, text.Color) = (value, color);
}

/// <summary>The element that a hero strikes with and its value. Without a weapon there is none.</summary>
public class AllUnitAttributeIconSet : Component
{
    [Scene] Text numText;
    [Scene] AttributeIcon attributeIcon;

    public void Setup(AllUnitComponet.AttributeData data, bool isArmed = true)
    {
        bool isShown = isArmed && data.type != AllUnitComponet.eAttributeType.TypeNone;
        attributeIcon.Object.Active = isShown;
        numText.Value = isShown ? $"{data.num}" : "--";
        if (isShown) attributeIcon.ChangeTexture(AllUnitComponet.GetAttributeIconName(data.type));
    }
}
