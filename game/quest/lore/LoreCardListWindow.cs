using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The heroes who have stories of their own.</summary>
public class LoreCardListWindow : Component
{
    [Scene] PageManager pageManager;
    [Scene] LoreCard cardTemplate;
    [Scene] SceneObject informationText;
    [Scene] Text charaCountText;
    [Scene] SortFilterButton sortFilterButton;

    List<Card> cards = [], showCards = [];
    PagedCells<LoreCard> cells;

    /// <summary>With the place of the card in the shown list.</summary>
    public event Action<Card, int> onClickCardEvent;

    protected override void Created() =>
        sortFilterButton.SetupCard(SaveDataKeys.SelectFilterSortLoreCard, SetSortFilterCard, SortFilterView.CardShowConditionType.Lore);

    public void Setup(List<Card> cards, int totalCardCount)
    {
        this.cards = cards ?? [];
        charaCountText.Value = StrHelper.ConvertFormatStr("301269", this.cards.Count, totalCardCount);
        bool isEmpty = this.cards.Count == 0;
        informationText.Active = isEmpty;
        sortFilterButton.Button.Usable = sortFilterButton.OrderButton.Usable = !isEmpty;
        cells = new(pageManager, cardTemplate, (cell, index) => cell.Setup(showCards[index], index));
        foreach (var cell in cells.Cells) cell.onClickEvent += (card, index) => onClickCardEvent?.Invoke(card, index);
        SetSortFilterCard();
    }

    void SetSortFilterCard() => cells.Show((showCards = sortFilterButton.Arrange(cards)).Count);

    /// <summary>To the page on which a card is, or to the first.</summary>
    public void ChangeListPage(long cardId)
    {
        pageManager.SetIndex(Math.Max(0, showCards.FindIndex(card => card.cardId == cardId)));
        cells.Refresh();
    }
}

/// <summary>A hero in that list.</summary>
public class LoreCard : Component, IPointerEnter, IPointerExit, IPointerUp
{
    const int TopJobRank = 3;

    [Scene] Button cardButton;
    [Scene] VerticalText charaNameText;
    [Scene] Text lvText;
    [Scene] ChangeImage charaBg;
    [Scene] Image charaImage;
    [Scene] TrustGuage trustGuage;
    [Scene] BadgeAnimatorObject badgeAnimation;
    [Scene] SceneObject overObject, upperLevelFrame;

    Card info;
    int index;

    public event Action<Card, int> onClickEvent;

    protected override void Created()
    {
        cardButton.Clicked += () => onClickEvent?.Invoke(info, index);
        overObject.Active = false;
    }

    public void Setup(Card info, int index)
    {
        (this.info, this.index) = (info, index);
        upperLevelFrame.Active = info.jobRank == TopJobRank;
        charaNameText.SetInputText(info.cardName);
        lvText.Value = $"Lv {info.level}";
        charaBg.ChangeTexture(info.bgType);
        charaImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconLPath(info.cardId, info.rarity, info.colorType, info.jobRank));
        trustGuage.SetTrustInfo(info.trustLevel, info.trustExp - info.startTrustExp, info.nextTrustExp - info.startTrustExp);
        // The badges of the server begin with 1; 0 is none.
        badgeAnimation.Play(info.questBadge - 1);
    }

    public void PointerEnter(PointerEvent e) => overObject.Active = true;
    public void PointerExit(PointerEvent e) => overObject.Active = false;
    public void PointerUp(PointerEvent e) { if (ConfigService.Instance.General.IsSP()) PointerExit(e); }
}
