using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// All about a piece of equipment, a rune or a skill, in a window beside its icon and above everything else. What there is nothing to tell about is left out.
/// <code>KitTooltip.Show(icon, item);  KitTooltip.Hide(icon);</code>
/// </summary>
public class KitTooltip : Component
{
    const float Rim = 12, LineHeight = 24;
    const int MostInLine = 5, AboveAll = 19400;

    [Scene] SceneObject list, attackRow, defenceRow, runeRow;
    [Scene] Text nameText, wordsText, descriptionText, releaseText, noRuneText;
    [Scene] AllUnitAttributeIconSet attackIcon;
    [Scene] AllUnitAttributeIconSet[] defenceIcons;
    [Scene] Image[] runeIcons;

    static Scene shown;
    static Component owner;
    static ViewBase screen;

    static ViewBase TopScreen => ViewService.Instance?.GetViews<ViewBase>().LastOrDefault();

    public static void Show(Component icon, object thing)
    {
        Hide(owner);
        (shown, owner, screen) = (World.Current.Scenes.Load(nameof(KitTooltip)), icon, TopScreen);
        var tooltip = shown.Root.Get<KitTooltip>();
        (tooltip.Object.Add<Canvas>().Order, tooltip.Object.Get<Canvas>().TakesInput) = (AboveAll, false);
        tooltip.Tell(thing);
        tooltip.Object.StandBeside(icon.Object);
    }

    /// <summary>Only who has shown it can hide it.</summary>
    public static void Hide(Component icon)
    {
        if (icon == null || icon != owner) return;
        shown?.Unload();
        (shown, owner, screen) = (null, null, null);
    }

    // A question that opens over the icon is not covered by its window.
    protected override void Frame()
    {
        if (shown?.Root == Object && TopScreen != screen) Hide(owner);
    }

    /// <summary>Also for one that has a place of its own in a screen, which may tell the name itself.</summary>
    public void Tell(object thing, bool isNamed = true)
    {
        var item = thing as Equipments;
        var skill = thing as Skill;
        Tell(nameText, !isNamed ? "" : item?.equipmentLevelName ?? item?.equipmentName ?? (thing as Rune)?.runeName ?? $"{SkillWords.Name(skill)}　{SkillWords.Level(skill)}");
        Tell(wordsText, skill == null ? "" : skill.active == null ? $"{SkillWords.Condition(skill)}　{SkillWords.Range(skill)}"
            : $"{SkillWords.Condition(skill)}　{SkillWords.Range(skill)}　{SkillWords.Kind(skill)}");
        Tell(descriptionText, item?.description ?? SkillWords.Description(skill));
        Tell(releaseText, SkillWords.Release(skill));

        var elements = (Elements)item ?? skill?.passive;
        var attack = AllUnitComponet.GetAttackAttribute(elements);
        attackRow.Active = attack.num > 0;
        attackIcon.Setup(attack);
        var defences = elements == null ? [] : AllUnitComponet.GetEquipmentsDefenceAttribute(elements);
        defenceRow.Active = defences.Count > 0;
        // Their name takes the first place.
        defenceRow.Size = defenceRow.Size with { Y = LineHeight * (1 + defences.Count / MostInLine) };
        foreach (var (i, icon) in defenceIcons.Index())
        {
            icon.Object.Active = i < defences.Count;
            if (i < defences.Count) icon.Setup(defences[i]);
        }

        runeRow.Active = item is { runeList.Count: > 0 };
        noRuneText.Object.Active = item is { slotCount: > 0, runeList.Count: 0 };
        foreach (var (i, icon) in runeIcons.Index())
        {
            var rune = item?.runeList.ElementAtOrDefault(i);
            icon.Object.Active = int.TryParse(rune?.iconId, CultureInfo.InvariantCulture, out int picture);
            if (icon.Object.Active) icon.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetRuneIconPath(picture));
        }
        Object.Size = Object.Size with { Y = list.Size.Y + 2 * Rim };
    }

    // As high as its words.
    static void Tell(Text text, string words)
    {
        text.Object.Active = !string.IsNullOrEmpty(words);
        text.Value = words ?? "";
        text.Object.Size = text.Object.Size with { Y = text.PreferredSize(text.Object.Size.X).Y };
    }
}

public static class TooltipPlace
{
    const float Margin = 8;

    /// <summary>Above the icon, or below it where there is no room, and never beyond the edge of the screen. Or at the right of the list that the icon is in.</summary>
    public static void StandBeside(this SceneObject tooltip, SceneObject icon, SceneObject? list = null)
    {
        var (size, half) = (tooltip.Size, World.Current.Screen / 2);
        var place = Vector2.Transform(icon.Rect.Center, icon.WorldMatrix);
        float away = icon.Size.Y / 2 + size.Y / 2 + Margin;
        float y = place.Y + away + size.Y / 2 < half.Y ? place.Y + away : place.Y - away;
        if (list != null) (place.X, y) = (Vector2.Transform(list.Rect.Center, list.WorldMatrix).X + (list.Size.X + size.X) / 2 + Margin, place.Y);
        float x = Math.Clamp(place.X, -half.X + size.X / 2 + Margin, half.X - size.X / 2 - Margin);
        tooltip.WorldPosition = new(x, Math.Clamp(y, -half.Y + size.Y / 2, half.Y - size.Y / 2));
    }
}
