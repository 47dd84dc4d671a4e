using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One of the six places where the members stand.</summary>
public class DeckSelectUnitButton : Component, IPointerEnter, IPointerExit
{
    [Scene] Button unitButton;
    [Scene] Image unitImage;
    [Scene] SceneObject? occupied;
    [Scene] Color usable = new(0.6f, 0.65f, 0.8f, 0.7f), mouseOver = Color.White, selected = new(1, 0.85f, 0.4f);

    bool isOver, isSelect;

    public Card Card { get; private set; }
    public event Action Clicked;

    protected override void Created() => unitButton.Clicked += () => Clicked?.Invoke();

    public void SetCard(Card card)
    {
        Card = card;
        occupied?.Active = card != null;
        SetSelect(false);
    }

    /// <summary>Nobody changes places while the deck is away.</summary>
    public void SetIsChange(bool isChange) => unitButton.Usable = isChange;

    public void SetSelect(bool isSelect)
    {
        this.isSelect = isSelect;
        Show();
    }

    public void PointerEnter(PointerEvent e) { isOver = true; Show(); }
    public void PointerExit(PointerEvent e) { isOver = false; Show(); }

    void Show() => unitImage.Color = isSelect ? selected : isOver && unitButton.Usable ? mouseOver : usable;
}

/// <summary>The places of the deck. A tap on two of them lets the members change places.</summary>
public class PanelIconManager : Component
{
    [Scene] DeckSelectUnitButton[] unitButtons;

    int selectPanel = -1;

    /// <summary>A member, and the place to go to.</summary>
    public event Action<Card, int> changeEvent;

    public bool IsLoading { get; set; }

    protected override void Created()
    {
        foreach (var (index, button) in unitButtons.Index()) button.Clicked += () => OnClick(index);
    }

    /// <summary>Of the same deck a place that was tapped stays chosen.</summary>
    public void UpdateDeck(Deck deck, bool isSame = false)
    {
        if (!isSame) selectPanel = -1;
        foreach (var (slot, button) in unitButtons.Index())
        {
            button.SetCard(deck.At(slot));
            button.SetIsChange(!deck.IsAway());
            button.SetSelect(slot == selectPanel);
        }
    }

    void OnClick(int index)
    {
        if (IsLoading) return;
        if (selectPanel < 0)
        {
            selectPanel = index;
            unitButtons[index].SetSelect(true);
            return;
        }
        int first = selectPanel;
        selectPanel = -1;
        unitButtons[first].SetSelect(false);
        if (first == index) return;
        if (unitButtons[first].Card is { } member) changeEvent?.Invoke(member, index);
        else if (unitButtons[index].Card is { } other) changeEvent?.Invoke(other, first);
    }
}

/// <summary>The figures of the deck.</summary>
public class DeckSelect3D : Component
{
    [Scene] Unit3DManager unit3DContainer;
    [Scene] SceneObject expeditionObject;

    public event Action loadingCompleteEvent;

    protected override void Created() => unit3DContainer.loadingCompleteEvent += () => loadingCompleteEvent?.Invoke();

    public void Set3DModel(Deck deck) => Run(unit3DContainer.Set3DModel(deck), nameof(Set3DModel));

    /// <summary>Only the figures on these places.</summary>
    public void Change3DModel(Deck deck, int beforeIndex, int afterIndex) => Run(unit3DContainer.Change3DModel(deck, beforeIndex, afterIndex));

    /// <summary>They make room for the list of heroes.</summary>
    public void ChangeHideMode(bool isListShown)
    {
        if (isListShown) unit3DContainer.Hide3DModel(); else unit3DContainer.Show3DModel();
    }

    public void SetExpedition(bool isAway) => expeditionObject.Active = isAway;
}
