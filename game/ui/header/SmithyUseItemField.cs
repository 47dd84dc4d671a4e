using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The items whose effects are in force: a row of icons, and on a tap a list that tells what they do and for how long.</summary>
public class SmithyUseItemField : Component
{
    const int ItemLimitCount = 6;

    [Scene] SmithyUseItemButton useItemButton;
    [Scene] UseItemInfoField useItemInfoField;
    [Scene] SceneObject useItemContent, useItemInfoContent, toolTipObject;

    bool isPressed;

    protected override void Created()
    {
        toolTipObject.Active = false;
        TapEffectService.Instance?.SetListener(OnOutWindowClickEvent);
    }

    protected override void Destroyed() => TapEffectService.Instance?.RemoveListener(OnOutWindowClickEvent);

    /// <summary>An open list stays as it is.</summary>
    public void Setup()
    {
        if (toolTipObject.Active) return;
        var effects = UserService.Instance.status.effects.Objects().Select(effect => new ItemBox(effect)).ToList();
        // The first of them, and one more icon that stands for the whole list.
        IEnumerable<ItemBox> icons = effects.Count > 0 ? [.. effects.Take(ItemLimitCount), null] : [];
        Rows.Fill(useItemContent, useItemButton, icons, (button, item) => button.Setup(item, () => isPressed = !toolTipObject.Active));
        Rows.Fill(useItemInfoContent, useItemInfoField, effects, (row, item) => row.Setup(item));
    }

    /// <summary>After any tap: one on an icon opens the list, every other one closes it.</summary>
    public void OnOutWindowClickEvent() => (toolTipObject.Active, isPressed) = (isPressed, false);
}

public class SmithyUseItemButton : Component
{
    [Scene] Button iconButton;
    [Scene] Image iconImage;

    /// <summary>Without an item it keeps the picture of the scene.</summary>
    public void Setup(ItemBox item, Action onClick)
    {
        if (item != null) iconImage.Sprite = UseItemInfoField.IconOf(item);
        iconButton.Clicked += onClick;
    }
}

public class UseItemInfoField : Component
{
    [Scene] Image iconImage;
    [Scene] Text itemNameText, detailText, limitText;

    public void Setup(ItemBox item)
    {
        iconImage.Sprite = IconOf(item);
        (itemNameText.Value, detailText.Value, limitText.Value) = (item.itemName, item.description, item.expireDate);
        // What is counted in uses has no end in time.
        limitText.Object.Active = item.stackCount <= 0;
    }

    internal static Sprite IconOf(ItemBox item) =>
        AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(item.iconId))) ?? BundleScenes.Nothing;
}
