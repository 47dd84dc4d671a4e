namespace Tarnesk;

/// <summary>A hero in the lists of units and gifts. Taps on the lock keep the hero from being sold, or no longer.</summary>
public class CardIcon1 : CardIconBase
{
    const string LockSound = "_10520001";

    [Scene] Button? lockedButton, noLockedButton;
    [Scene] SceneObject? valentineEffect;
    [Scene] CardFrameEffect? loveFrame;
    [Scene] CardEffect? cardEffect;
    [Scene] CardLocationEffect? locationEffect;
    [Scene] Text? soulText;

    Action<Models.Card> refreshEvent;

    /// <summary>After the card has been locked or unlocked.</summary>
    public void SetRefreshEvent(Action<Models.Card> refresh) => refreshEvent = refresh;

    protected override void Created()
    {
        base.Created();
        lockedButton?.Clicked += () => SetLocked(false);
        noLockedButton?.Clicked += () => SetLocked(true);
    }

    /// <summary>Null makes it an empty place. The effect tells where the hero is.</summary>
    public void Setup(Models.Card card, bool isShowEffect)
    {
        Setup(card);
        locationEffect?.SetStatus(isShowEffect ? card : null);
    }

    protected override void OnSetupCard()
    {
        ShowLock();
        CheckShowValentineEffect();
        cardEffect?.Setup(cardInfo);
        soulText?.Value = cardInfo == null ? "" : StrHelper.ConvertFormatStr("300417", cardInfo.soul, cardInfo.maxSoul);
    }

    /// <summary>A frame glows around a hero who is fond of the one who waits for company.</summary>
    public void SetLoveMark(bool isMarked)
    {
        if (loveFrame == null || loveFrame.Object.Active == isMarked) return;
        if (isMarked) loveFrame.Setup([new() { showEffectImageSprite = false, showLoveIcon = true }]);
        else loveFrame.Object.Active = false;
    }

    /// <summary>Until another card is set up.</summary>
    public void SetLockDisable()
    {
        lockedButton?.Object.Active = false;
        noLockedButton?.Object.Active = false;
    }

    public void SetMouseOverFrameActive(bool active)
    {
        if (cardInfo != null) mouseOverFrame?.Active = active;
    }

    /// <summary>Marks a hero whose event prize waits.</summary>
    public void CheckShowValentineEffect() => valentineEffect?.Active = cardInfo is { valentineStatus: Models.Card.Constants.ValentineStatusMax };

    void ShowLock()
    {
        lockedButton?.Object.Active = cardInfo is { locked: true };
        noLockedButton?.Object.Active = cardInfo is { locked: false };
    }

    void SetLocked(bool locked)
    {
        if (cardInfo is not { } card) return;
        SoundService.Instance.PlaySe(LockSound);
        long[] ids = [card.cardSeqId];
        RpcService.Instance.Call(locked ? Commands.CardBox.Lock(ids) : Commands.CardBox.Unlock(ids), _ =>
        {
            card.locked = locked;
            CacheDataService.Instance.Refresh(card);
            TipsHelper.Instance.OpenTip(locked ? TipsWord.LockIsOk : TipsWord.UnLockIsOk);
            // The player may have turned the page meanwhile.
            if (cardInfo == card) ShowLock();
            refreshEvent?.Invoke(card);
        });
    }
}

/// <summary>A hero who can be given away: for a sale or a synthesis. Who is needed elsewhere is grey.</summary>
public class CardIcon2 : CardIconBase
{
    [Scene] SceneObject? lockedIcon, noLockedIcon;
    [Scene] CardEffect? cardEffect;
    [Scene] CardLocationEffect? stateEffect;

    Action<Models.Card, int> eventClick;

    /// <summary>Whether the hero may be chosen.</summary>
    public bool IsActive => cardInfo?.May(Duty.Leave) == true;

    /// <summary>With the card and the icon's place on the page.</summary>
    public void SetEventClick(Action<Models.Card, int> click) => eventClick = click;

    /// <summary>Without showing it anew.</summary>
    public void SetCardInfo(Models.Card card) => cardInfo = card;

    protected override bool TakesClicks => IsActive;

    protected override void Created()
    {
        base.Created();
        Clicked += card => eventClick?.Invoke(card, cardIndex);
    }

    protected override void OnSetupCard()
    {
        lockedIcon?.Active = cardInfo is { locked: true };
        noLockedIcon?.Active = cardInfo is { locked: false };
        stateEffect?.SetStatus(cardInfo);
        cardEffect?.Setup(cardInfo);
        button?.Usable = IsActive;
        SetGrayOut(cardInfo != null && (!IsActive || cardInfo.isSelect));
    }

    /// <summary>A chosen hero is grey inside a golden frame.</summary>
    public override void SetSelectFrameActive(bool active)
    {
        base.SetSelectFrameActive(active && IsActive);
        if (!IsActive) return;
        cardInfo.isSelect = active;
        SetGrayOut(active);
    }

    protected override void ShowGray(bool isGray)
    {
        image.Object.SetGray(isGray);
        bgImage?.Object.SetGray(isGray);
    }
}
