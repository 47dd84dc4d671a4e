using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What all screens share on which a deck is chosen: its tabs, places, members and figures. Every change is one call to the server.</summary>
public class DeckSelectCommon : Component
{
    const float WarningStarttX = -514, WarningEndX = -14, WarningSeconds = 0.15f;

    [Scene] Image titleImage;
    [Scene] Button closeButton, deckDetailButton;
    [Scene] DeckSelectSortieButton startButton;
    [Scene] Text warningText;
    [Scene] TooltipShowerExist? tooltipShower;
    [Scene] PanelIconManager panelIconManager;
    [Scene] DeckSelect3D deckSelect3D;
    [Scene] DeckSelectButtonList deckSelectButtonList;
    [Scene] DeckSelectCardList deckSelectCardList;
    [Scene] Sprite? bgSprite;

    Action<int> onDeckChanged;
    float warningHome;
    string shown = "";

    public static List<Deck> DeckDataList => CacheDataService.Instance.decks;
    public int SelectDeckIndex { get; private set; }
    public Deck SelectDeck => DeckDataList.ElementAtOrDefault(SelectDeckIndex);
    public DeckSelect3D DeckSelect3D => deckSelect3D;

    protected override void Created()
    {
        BackGroundService.Instance.SetBackGround(bgSprite, false);
        warningHome = warningText.Object.Position.X;
        panelIconManager.changeEvent += Put;
        deckSelectCardList.changeEvent += (slot, card) =>
        {
            if (DeckEditor.Forbids(card, SelectDeck, slot, everyDeck: true)) deckSelectCardList.OnCancelSelect();
            else Put(card, slot);
        };
        deckSelectCardList.deleteUnitEvent += card =>
        {
            int slot = (int)card.slot;
            if (!DeckEditor.ForbidsRemoving(card)) Run(DeckEditor.Remove(SelectDeck, slot, () => ShowChange(slot, slot)));
        };
        deckSelectCardList.changeUnitActiveEvent += deckSelect3D.ChangeHideMode;
        deckSelect3D.loadingCompleteEvent += () => SetLoading(false);
        deckDetailButton.Clicked += () => ViewService.Instance.AddModalView(new DeckDetailView.Context { deck = SelectDeck, deckIndex = SelectDeckIndex });
        SoulWatch.On(Object);
    }

    /// <summary>Brings the decks up to date and chooses one.</summary>
    public IEnumerator Setup(long titleId, int deckIndex, bool isRetry, Action onClose, Action onStart, Action<int> onDeckChanged)
    {
        yield return AssetBundleService.Instance.LoadAssetBundleAsync(ImageHelper.GetDeckSelectTitlePath(titleId));
        yield return DeckEditor.Refresh();
        titleImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetDeckSelectTitleIconPath(titleId));
        titleImage.Enabled = titleImage.Sprite != null;
        titleImage.SetNativeSize();
        startButton.SetRetry(isRetry);
        startButton.onClickEvent += onStart;
        closeButton.Clicked += onClose;
        this.onDeckChanged = onDeckChanged;
        SelectDeckIndex = deckIndex >= 0 && deckIndex < DeckDataList.Count ? deckIndex : 0;
        // While that one is away another sets out.
        if (SelectDeck is { } wanted && wanted.IsAway() && DeckDataList.FindIndex(deck => !deck.IsAway() && deck.cards.Count > 0) is >= 0 and var atHome) SelectDeckIndex = atHome;
    }

    /// <summary>Fills everything, once the screen is there.</summary>
    public void SetDeckButton(List<QuestStage.SpecialEffect> specialEffects, string questId)
    {
        deckSelectCardList.Setup(SelectDeck, specialEffects, questId);
        SlideWarning();
        ShowDeck();
    }

    public void SetActive(bool isActive, bool isExpedition)
    {
        startButton.ChangeActive(isActive);
        deckDetailButton.Usable = !isExpedition;
        deckSelect3D.SetExpedition(isExpedition);
    }

    /// <summary>In red when it is a warning.</summary>
    public void SetWarning(string text, bool isWarning, bool hasTooltip = false)
    {
        (warningText.Value, warningText.Color) = (text, isWarning ? new(1, 0.42f, 0.35f) : Color.White);
        tooltipShower?.SetViewTutorial(hasTooltip);
    }

    void OnClickDeckSelectButton(int index)
    {
        SelectDeckIndex = index;
        SaveDataService.Instance.SetValue(SaveDataKeys.SelectKeyDeckSelectTab, index);
        SlideWarning();
        ShowDeck();
    }

    void Put(Card card, int slot)
    {
        int before = SelectDeck.Has(card) ? (int)card.slot : slot;
        Run(DeckEditor.Put(card, SelectDeck, slot, () => ShowChange(before, slot)));
    }

    /// <summary>The heroes as they are now. Figures stay as long as they stand right, and so does the list that the player looks through.</summary>
    public IEnumerator Renew()
    {
        yield return DeckEditor.Refresh();
        if (shown != LineUp) ShowDeck();
        else ShowHeroes(isSame: true);
    }

    string LineUp => string.Join(' ', SelectDeck.cards.Select(card => $"{card.slot}:{card.cardId} {card.jobRank} {card.level} {card.leader}").Prepend(SelectDeck.strategyId));

    void ShowDeck()
    {
        SetLoading(true);
        deckSelect3D.Set3DModel(SelectDeck);
        ShowMembers();
    }

    void ShowChange(int beforeSlot, int slot)
    {
        SetLoading(true);
        deckSelect3D.Change3DModel(SelectDeck, beforeSlot, slot);
        ShowMembers();
    }

    void ShowMembers()
    {
        shown = LineUp;
        ShowHeroes(isSame: false);
        onDeckChanged?.Invoke(SelectDeckIndex);
    }

    void ShowHeroes(bool isSame)
    {
        deckSelectButtonList.Setup(DeckDataList, OnClickDeckSelectButton);
        deckSelectButtonList.Select(SelectDeckIndex);
        panelIconManager.UpdateDeck(SelectDeck, isSame);
        if (isSame) deckSelectCardList.Renew(SelectDeck);
        else deckSelectCardList.UpdateDeckCard(SelectDeck);
    }

    void SetLoading(bool isLoading) => panelIconManager.IsLoading = deckSelectCardList.is3Dloading = isLoading;

    void SlideWarning()
    {
        var line = warningText.Object;
        line.Position = line.Position with { X = warningHome + WarningStarttX - WarningEndX };
        line.TweenX(warningHome, WarningSeconds);
    }
}
