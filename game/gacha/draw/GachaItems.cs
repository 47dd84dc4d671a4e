using Tarnesk.Models;
using static Tarnesk.GachaSelectGenerationContinuityView.Constants;

namespace Tarnesk;

public static class ItemIcon
{
    public static Sprite Load(long iconId) => AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(iconId));
    public static Sprite LoadIcon(this ItemBox item) => int.TryParse(item.iconId, out int iconId) && iconId != 0 ? Load(iconId) : null;
}

/// <summary>The place for a burning lamp: free, taken, or taken by one that helps at the other altar only.</summary>
public class GachaBooster : Component
{
    [Scene] GachaBoostEffect boostEffect;
    [Scene] SceneObject? boostFrame, wrongBoostFrame;

    /// <summary>The lamp that helps here.</summary>
    public ItemBox Item { get; private set; }
    public DateTime EndTime => Item == null ? default : boostEffect.GetEndTime();

    long generation;
    JsonDictionary effect;

    static JsonDictionary Burning => UserService.Instance.status.GetEffectSubCategory(ItemBox.Constants.SubCategoryBooster);

    protected override void Created()
    {
        boostEffect.SetCallBack(BurnOut);
        // Lamps are lit in other places, too.
        Object.Add<UserServiceObserver>().SetListener(() => { if (generation != 0 && Burning != effect) Show(generation); });
    }

    // The player's record knows it with the next reply only.
    void BurnOut()
    {
        UserService.Instance.status.effects.RemoveAll(other => other?.dictionary == effect);
        Show(generation);
    }

    public void Show(long generation, DateTime endTime = default)
    {
        (this.generation, effect) = (generation, Burning);
        var burning = effect == null ? null : new ItemBox(effect);
        Item = burning is { generationType: 0 } || burning?.generationType == generation ? burning : null;
        boostFrame?.Active = burning == null;
        wrongBoostFrame?.Active = burning != null && Item == null;
        boostEffect.Object.Active = Item != null;
        if (Item != null) boostEffect.Setup(Item, endTime);
    }
}

/// <summary>A burning lamp, and how long it burns.</summary>
public class GachaBoostEffect : Component, IPointerEnter, IPointerExit
{
    [Scene] Image itemImage;
    /// <summary>What the lamp does, by the kind that the server tells.</summary>
    [Scene] TagPics effectImage;
    [Scene] RestTimeViewer limitText;
    [Scene] UseItemIndicator tooltip;

    Action endCallBack;
    DateTime endTime;

    public void SetCallBack(Action endCallBack) => this.endCallBack = endCallBack;
    public DateTime GetEndTime() => endTime;

    protected override void Created() => tooltip.Object.Active = false;

    /// <summary>Without an end it burns as long as the item says.</summary>
    public void Setup(ItemBox item, DateTime endTime = default)
    {
        this.endTime = endTime == default ? World.Current.Clock.Now.AddSeconds(item.expireTime) : endTime;
        tooltip.SetItem(item);
        itemImage.Sprite = item.LoadIcon();
        effectImage.ChangeTexture(item.boostType);
        limitText.Format = seconds => $"{StrHelper.ConvertStr("300850")}{(int)seconds / 60:00} : {(int)seconds % 60:00}";
        limitText.Setup("", (this.endTime - World.Current.Clock.Now).TotalSeconds, () => endCallBack?.Invoke());
    }

    public void PointerEnter(PointerEvent e) => tooltip.Object.Active = true;
    public void PointerExit(PointerEvent e) => tooltip.Object.Active = false;
}

/// <summary>What an item is and how long it lasts.</summary>
public class UseItemIndicator : Component
{
    const float Height = 73, HeightWithEnd = 95;

    [Scene] Text nameText, detailText, limitText;
    [Scene] Text? detailText2;

    public void SetItem(ItemBox item)
    {
        (nameText.Value, detailText.Value) = (item.itemName, item.description);
        bool ends = item.stackCount < 1;
        limitText.Object.Active = ends;
        limitText.Value = item.expireDate;
        Object.Size = Object.Size with { Y = ends ? HeightWithEnd : Height };
    }

    /// <summary>For many heroes at once it explains the kindling.</summary>
    public void ChangeGachaType(bool isMultiple)
    {
        if (isMultiple) nameText.Value = detailText.Value = limitText.Value = "";
        detailText2?.Object.Active = isMultiple;
    }
}

/// <summary>What pays for a draw in place of magic: one item for one hero, ten pieces of kindling for many.</summary>
public class GachaEtcItemFrame : Component, IPointerEnter, IPointerExit
{
    public static class Constants { public const long ItemKindlingId = 50044101; }

    [Scene] SceneObject buttonObj, checkBoxObj, checkImageObj;
    [Scene] Image etcItemImage;
    [Scene] Button etcItemButton, etcItemRemoveButton, checkButton;
    [Scene] Sprite? emptyItemSprite;
    [Scene] UseItemIndicator tooltip;
    [Scene] Text itemNumText;

    ItemBox itemInfo;
    int gachaType;

    public event Action onAdd, onChange;

    static long KindlingIcon => Config.ItemConfigHelper.Instance.Get(Constants.ItemKindlingId)?.IconId ?? Constants.ItemKindlingId;

    public ItemBox GetItemInfo() => itemInfo;

    protected override void Created()
    {
        etcItemButton.Clicked += () => onAdd?.Invoke();
        etcItemRemoveButton.Clicked += () => SetItem(null);
        checkButton.Clicked += () => SetItem(itemInfo == null ? new(new()) { itemId = Constants.ItemKindlingId, iconId = $"{KindlingIcon}" } : null);
    }

    /// <summary>There are more now, or fewer. What is chosen stays, unless there is too little of it.</summary>
    public void Update(int itemCount)
    {
        var chosen = itemInfo;
        SetUp(gachaType, itemCount);
        if (gachaType == GachaTypeSingle || itemCount >= NeedKindlingNum) Show(chosen);
    }

    public void SetUp(int gachaType, int itemCount)
    {
        this.gachaType = gachaType;
        bool isMultiple = gachaType == GachaTypeMultiple, isEnough = itemCount >= NeedKindlingNum;
        (buttonObj.Active, checkBoxObj.Active) = (!isMultiple, isMultiple);
        tooltip.ChangeGachaType(isMultiple);
        checkButton.Usable = isEnough;
        itemNumText.Value = isMultiple ? $"×{Math.Min(itemCount, NeedKindlingNum)}" : "";
        etcItemImage.Object.SetGray(isMultiple && !isEnough);
        Show(null);
    }

    public void SetItem(ItemBox itemInfo)
    {
        Show(itemInfo);
        onChange?.Invoke();
    }

    public void SetNotActive()
    {
        etcItemButton.Usable = checkButton.Usable = false;
        Show(null);
    }

    void Show(ItemBox itemInfo)
    {
        this.itemInfo = itemInfo;
        bool isMultiple = gachaType == GachaTypeMultiple;
        checkImageObj.Active = isMultiple && itemInfo != null;
        (etcItemButton.Object.Active, etcItemRemoveButton.Object.Active) = (itemInfo == null, itemInfo != null);
        etcItemImage.Sprite = isMultiple ? ItemIcon.Load(KindlingIcon) : itemInfo?.LoadIcon() ?? emptyItemSprite;
        etcItemImage.Enabled = etcItemImage.Sprite != null;
        tooltip.Object.Active = false;
        if (!isMultiple && itemInfo != null) tooltip.SetItem(itemInfo);
    }

    // There is something to tell about the chosen item, or about the kindling that is missing.
    public void PointerEnter(PointerEvent e) => tooltip.Object.Active = gachaType == GachaTypeMultiple ? !checkButton.Usable : itemInfo != null;
    public void PointerExit(PointerEvent e) => tooltip.Object.Active = false;
}
