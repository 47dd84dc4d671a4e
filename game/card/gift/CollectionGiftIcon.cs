using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A gift that the player has, and how many of it.</summary>
public class CollectionGiftIcon : Component, IPointerEnter, IPointerExit
{
    [Scene] Image iconImage;
    [Scene] Button button;
    [Scene] Text quantityText;
    [Scene] SceneObject? grayFrame, mouseOverFrame;

    Action<CollectionGiftIcon> eventClick, onMouse;
    Action offMouse;
    int index;

    public GiftGet GiftInfo { get; private set; }

    protected override void Created()
    {
        grayFrame?.Active = false;
        mouseOverFrame?.Active = false;
        button.Clicked += () => eventClick?.Invoke(this);
    }

    /// <summary>Null makes it an empty place.</summary>
    public void Setup(GiftGet giftInfo, int index)
    {
        (GiftInfo, this.index) = (giftInfo, index);
        iconImage.Sprite = giftInfo == null ? null : AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(giftInfo.iconId));
        quantityText.Value = giftInfo == null ? "" : $"{giftInfo.quantity}";
        button.Usable = giftInfo is { quantity: > 0 };
        grayFrame?.Active = giftInfo is { quantity: <= 0 };
    }

    public GiftGet GetGiftInfo() => GiftInfo;
    public int GetIndex() => index;
    public void SetGrayFrame() => grayFrame?.Active = true;
    public void SetButtonNoEnable() => button.Enabled = false;
    public void SetEventClick(Action<CollectionGiftIcon> click) => eventClick = click;
    public void SetOnMouseEvent(Action<CollectionGiftIcon> enter) => onMouse = enter;
    public void SetOffMouseEvent(Action exit) => offMouse = exit;

    public void PointerEnter(PointerEvent e) => Hover(true);
    public void PointerExit(PointerEvent e) => Hover(false);

    void Hover(bool isOver)
    {
        if (!button.Enabled || GiftInfo == null) return;
        if (isOver) onMouse?.Invoke(this);
        else offMouse?.Invoke();
        mouseOverFrame?.Active = isOver && button.Usable;
    }
}

/// <summary>How many of a gift?</summary>
public class CardGiftSelectQuantityView : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public GiftGet giftInfo;
        public Action<int> closeWindow;
        /// <summary>The hero can't trust the player more, and the player should know before a gift is gone.</summary>
        public bool isTrustFull;
    }

    [Scene] Button closeButton, sendButton;
    [Scene] NumberStepper selectCount;
    [Scene] Text itemNameText, descriptionText, trustFullText;
    [Scene] CollectionGiftIcon giftIcon;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var gift = context.giftInfo;
        giftIcon.Setup(gift, 0);
        giftIcon.SetButtonNoEnable();
        (itemNameText.Value, descriptionText.Value) = (gift.itemName, gift.description);
        trustFullText.Object.Active = context.isTrustFull;
        selectCount.Setup(1, (int)Math.Min(gift.quantity, int.MaxValue), null);
        closeButton.Clicked += RemoveSelf;
        sendButton.Clicked += () => Close(() => context.closeWindow?.Invoke(selectCount.Value));
        yield break;
    }
}
