namespace Tarnesk;

/// <summary>
/// The tile that stands for a hero in lists, decks and pop-ups. Card icons of screens derive from it and add what is their own:
/// <code>
/// public class CardIcon1 : CardIconBase { [Scene] Button lockedButton; protected override void OnSetupCard() { … } }
/// icon.Setup(card);  icon.Clicked += Choose;  icon.LongPressed += ShowDetails;
/// </code>
/// Every part but the picture may be left out of the scene.
/// </summary>
public class CardIconBase : Component, IPointerEnter, IPointerExit
{
    [Scene] protected Image image;
    [Scene] protected ChangeImage? bgImage;
    [Scene] protected JobIconManager? jobIcon;
    [Scene] protected RaceIcon? raceIcon;
    [Scene] protected GenerationIcon? generationIcon;
    [Scene] protected Text? levelText;
    [Scene] protected SceneObject? levelBase, selectFrame, mouseOverFrame, mainCardIcon, provisionalIcon, frameImage;
    /// <summary>Shines around the job of a hero who may change it.</summary>
    [Scene] protected SceneObject? jobIconVeyVam;
    [Scene] protected Button? button;
    [Scene] protected Sprite? emptyImage;

    public Models.Card cardInfo { get; protected set; }

    /// <summary>Its place in the list it belongs to.</summary>
    public int cardIndex { get; set; }

    public bool IsGrayOut { get; private set; }
    protected virtual bool TakesClicks => !IsGrayOut;
    public bool IsUseSprite() => image.Sprite != null;
    public Models.Card GetCardInfo() => cardInfo;

    public event Action<Models.Card> Clicked, LongPressed;

    /// <summary>A tap on one who is grey, so that he can say why.</summary>
    public event Action<Models.Card> Refused;
    public event Action<Models.Card, CardIconBase> MouseOver;
    public event Action MouseOut;

    // In place of all that were told before.
    public void SetEventClick(Action<Models.Card> click) => Clicked = click;
    public void SetEventMouseOver(Action<Models.Card, CardIconBase> over) => MouseOver = over;
    public void SetEventMouseOut(Action leave) => MouseOut = leave;

    /// <summary>Of the card's picture. The sizes are those of the bundles: L for lists, M and S for smaller icons.</summary>
    protected virtual string PictureOf(Models.Card card) => ImageHelper.GetCardIconLPath(card.cardId, card.rarity, card.colorType, card.jobRank);

    protected override void Created()
    {
        SetSelectFrameActive(false);
        mouseOverFrame?.Active = false;
        if (button == null) return;
        var press = LongPress.On(button.Object, () => { if (cardInfo != null) LongPressed?.Invoke(cardInfo); });
        button.Clicked += () =>
        {
            if (cardInfo == null || press.WasHeld && LongPressed != null) return;
            if (TakesClicks) Clicked?.Invoke(cardInfo); else Refused?.Invoke(cardInfo);
        };
    }

    /// <summary>Null makes it an empty place.</summary>
    public virtual void Setup(Models.Card card)
    {
        cardInfo = card;
        SetGrayOut(false);
        button?.Usable = card != null;
        // A crow has no level, only what it teaches.
        levelText?.Value = card == null ? "" : card.cardType == Models.Card.Constants.CardTypeSynthesis ? $"経験 {card.synthesisExp}" : $"Lv.{card.level}";
        levelBase?.Active = card != null;
        mainCardIcon?.Active = card is { mainCard: true };
        provisionalIcon?.Active = card is { provisional: true };
        frameImage?.Active = card is { jobRank: 3 };
        SetSelectFrameActive(card is { isSelect: true });
        jobIcon?.Setup(card);
        jobIconVeyVam?.Active = card?.CheckShowJobEffect() == true;
        raceIcon?.ChangeTexture($"{card?.tribe}");
        generationIcon?.ChangeTexture(card is { cardType: not Models.Card.Constants.CardTypeSynthesis } ? $"{card.generation}" : "");
        bgImage?.ChangeTexture(card?.bgType ?? 0);
        image.Sprite = emptyImage;
        if (card != null) LoadCharImage(PictureOf(card));
        image.Enabled = image.Sprite != null;
        OnSetupCard();
    }

    /// <summary>After a card, or none, has been shown.</summary>
    protected virtual void OnSetupCard() { }

    public void LoadCharImage(string filename)
    {
        if (AssetBundleService.Instance.LoadAsset<Sprite>(filename) is { } sprite) image.Sprite = sprite;
    }

    public virtual void SetSelectFrameActive(bool active) => selectFrame?.Active = active;

    public virtual void SetGrayOut(bool isGray)
    {
        if (IsGrayOut == isGray) return;
        IsGrayOut = isGray;
        ShowGray(isGray);
    }

    protected virtual void ShowGray(bool isGray) => Object.SetGray(isGray);

    public virtual void PointerEnter(PointerEvent e)
    {
        if (cardInfo == null) return;
        mouseOverFrame?.Active = true;
        MouseOver?.Invoke(cardInfo, this);
    }

    public virtual void PointerExit(PointerEvent e)
    {
        mouseOverFrame?.Active = false;
        MouseOut?.Invoke();
    }
}
