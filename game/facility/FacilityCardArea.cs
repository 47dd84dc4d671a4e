namespace Tarnesk;

/// <summary>A place for a hero who works or keeps guard: locked, empty or taken.</summary>
public class FacilityCardArea : CardIconBase
{
    [Scene] SceneObject lockObject, emptyObject;
    [Scene] Button? lockButton, removeButton;

    public Action onClickLockEvent, onClickRemoveEvent;

    protected override void Created()
    {
        base.Created();
        lockButton?.Clicked += () => onClickLockEvent?.Invoke();
        removeButton?.Clicked += () => onClickRemoveEvent?.Invoke();
    }

    public void Setup(Models.Card card, bool isLocked)
    {
        Setup(card);
        lockObject.Active = isLocked;
        emptyObject.Active = !isLocked && card == null;
        removeButton?.Object.Active = card != null && onClickRemoveEvent != null;
    }

    /// <summary>Fills a row of places with the heroes who have one.</summary>
    public static void Fill(FacilityCardArea[] places, IReadOnlyList<Models.Card> cards, int open)
    {
        foreach (var (i, place) in places.Index()) place.Setup(cards.ElementAtOrDefault(i), isLocked: i >= open && i >= cards.Count);
    }
}

/// <summary>The same, small, on the screen of the building.</summary>
public class FacilityCharaData : FacilityCardArea
{
    [Scene] SceneObject lockedImage;
    [Scene] Image stageImage;
    [Scene] Sprite playingSprite, completeSprite;

    protected override void OnSetupCard()
    {
        lockedImage.Active = cardInfo is { locked: true };
        stageImage.Object.Active = false;
    }

    /// <summary>Marks who is on his rounds, or back from them.</summary>
    public void ShowStage(bool isBack)
    {
        stageImage.Object.Active = cardInfo != null;
        stageImage.Sprite = isBack ? completeSprite : playingSprite;
    }
}

/// <summary>What the player wants to know of a hero before he is sent to work. It follows the pointer through the list.</summary>
public class FacilityCardDetailWindow : CardPanel
{
    const float Gap = 6;

    CardIconBase icon;
    Models.Card card;

    public void Follow(IEnumerable<CardIconBase> icons)
    {
        foreach (var icon in icons)
        {
            icon.MouseOver += Show;
            icon.MouseOut += () => Object.Active = false;
        }
    }

    // He may go, or the page may be turned, while the pointer rests.
    protected override void LateFrame()
    {
        if (icon.cardInfo?.cardSeqId != card.cardSeqId) Object.Active = false;
    }

    // Beside the icon, where there is more room.
    void Show(Models.Card card, CardIconBase icon)
    {
        (this.card, this.icon) = (card, icon);
        Object.Active = true;
        Setup(card);
        var (place, half) = (icon.Object.WorldPosition, (icon.Object.Size.X + Object.Size.X) / 2 + Gap);
        float height = (World.Size.Y - Object.Size.Y) / 2 - Gap;
        Object.WorldPosition = new(place.X + (place.X > 0 ? -half : half), Math.Clamp(place.Y, -height, height));
    }
}
