using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A hero in the list of the formation screen.</summary>
public class FormationCard : CardIconBase
{
    [Scene] Text? soulText;
    [Scene] CardLocationEffect? locationEffect;

    /// <summary>Whether the hero may be taken for the deck that is shown.</summary>
    // Nobody may take the only member of the first deck.
    public static bool IsFree(Card card, int shownDeck) =>
        card.May(Duty.Fight) && card.deckIndex != shownDeck && (card.deckIndex != 0 || CacheDataService.Instance.decks[0].cards.Count > 1);

    protected override void OnSetupCard()
    {
        soulText?.Value = cardInfo == null ? "" : StrHelper.ConvertFormatStr("300417", cardInfo.soul, cardInfo.maxSoul);
        locationEffect?.SetStatus(cardInfo);
    }

    /// <summary>Grey heroes can't be picked, but looked at.</summary>
    public void SetState(bool isFree, bool isSelected)
    {
        SetGrayOut(cardInfo != null && !isFree);
        SetSelectFrameActive(isSelected);
    }
}

/// <summary>A place of the deck, below the figure that stands on it.</summary>
public class FormationDeckCard : Component, IPointerEnter, IPointerExit
{
    const float PulseSeconds = 1.25f;

    [Scene] Button button;
    [Scene] Image image, tintFrame;
    /// <summary>Where somebody may still come.</summary>
    [Scene] SceneObject plus;
    [Scene] Color normal = new(0.6f, 0.65f, 0.8f), hovered = Color.White, selected = new(1, 0.85f, 0.4f), disabled = new(0.35f, 0.35f, 0.4f);

    float delta;
    bool isOver, isSelected;

    public event Action<FormationDeckCard> Clicked;
    public event Action<FormationDeckCard> MouseOver, MouseOut;

    public Card Card { get; private set; }
    public int Slot { get; private set; }

    /// <summary>Whether the hero that was picked may go there.</summary>
    public bool IsUsable => button.Usable;

    /// <summary>Pulses when the place suits the hero that was picked.</summary>
    public bool isTint { get; private set; }

    protected override void Created()
    {
        button.Clicked += () => Clicked?.Invoke(this);
        SetTint(false);
    }

    public void Setup(int slot, Card card) => (Slot, Card, plus.Active) = (slot, card, card == null);

    public void SetState(bool isUsable, bool isSelected)
    {
        button.Usable = isUsable;
        this.isSelected = isSelected;
        Show();
    }

    public void SetTint(bool isTint)
    {
        if (isTint && !this.isTint) delta = 0;
        this.isTint = isTint;
        tintFrame.Object.Active = isTint;
    }

    public void PointerEnter(PointerEvent e)
    {
        isOver = true;
        Show();
        MouseOver?.Invoke(this);
    }

    public void PointerExit(PointerEvent e)
    {
        isOver = false;
        Show();
        MouseOut?.Invoke(this);
    }

    protected override void Frame()
    {
        if (!isTint) return;
        delta = (delta + World.Current.Clock.Delta / PulseSeconds) % 1;
        tintFrame.Color = tintFrame.Color with { A = MathF.Cos(MathF.Tau * delta) * 0.5f + 0.5f };
    }

    void Show() => image.Color = !button.Usable ? disabled : isSelected ? selected : isOver ? hovered : normal;
}

/// <summary>What a hero can do, in a small window.</summary>
public class FormationCharInfoPopup : Component
{
    const string None = "--";

    [Scene] TribeIcon tribeIcon;
    [Scene] JobIconManager jobIcon;
    /// <summary>In the tower what is left of the life counts, and no soul.</summary>
    [Scene] bool showsLife;
    [Scene] Text levelText, soulText, charNameText, hpText, attackText, mattackText, criticalText, defenceText, mdefenceText, evasionText;

    public void SetActive(bool active) => Object.Active = active;

    /// <summary>Dashes for an empty place.</summary>
    public void Setup(Card card)
    {
        SetActive(true);
        tribeIcon.Object.Active = jobIcon.Object.Active = card != null;
        if (card != null)
        {
            tribeIcon.ChangeTexture(card.tribe);
            jobIcon.Setup(card);
        }
        levelText.Value = card == null ? None : $"Lv.{card.level}";
        soulText.Value = card == null ? None : showsLife ? $"{card.hp}/{card.maxHp}" : $"{card.soul}/{card.maxSoul}";
        charNameText.Value = card?.cardName ?? None;
        foreach (var (text, value) in new[]
                 { (hpText, card?.maxHp), (attackText, card?.attack), (mattackText, card?.mattack), (defenceText, card?.defense), (mdefenceText, card?.mdefense) })
            text.Value = value?.ToString(CultureInfo.InvariantCulture) ?? None;
        criticalText.Value = card == null ? None : $"{card.critical}%";
        evasionText.Value = card == null ? None : $"{card.evasion}%";
    }

    public void SetupNoParam() => Setup(null);
}
