using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The number that the server knows a tab of the book by.</summary>
public enum CardClass { Enemy = 0, Generation1 = 1, Other = 4, Generation2_3 = 5 }

/// <summary>The book of all heroes, enemies and others whom the player has met.</summary>
public class CardCollectionView : ViewBase
{
    const int TutorialBook = 19;
    const string TabSound = "_10670001";

    public class Context : ViewContext;

    [Scene] Sprite bgSprite;
    [Scene] Text notice;
    [Scene] CardCollectionTab generation1Tab, generation2_3Tab, enemyTab, otherTab;

    CardCollectionTab[] Tabs => [generation1Tab, generation2_3Tab, enemyTab, otherTab];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        HeaderService.Instance.OnHeaderCloseEvent = HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView("HomeView");
        foreach (var tab in Tabs) tab.Button.Clicked += () => Run(Choose(tab));
        TutorialService.Instance?.StartOpen(TutorialBook);
        yield return Choose(generation1Tab);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);

    IEnumerator Choose(CardCollectionTab tab)
    {
        yield return tab.Initialize();
        if (!tab.IsLoaded) yield break;
        SoundService.Instance.PlaySe(TabSound);
        notice.Value = StrHelper.ConvertStr(tab == enemyTab ? "300506" : "300503");
        foreach (var other in Tabs) other.SetChosen(other == tab);
    }
}

/// <summary>A tab of the book with the page below it. It asks the server once.</summary>
public class CardCollectionTab : Component
{
    [Scene] Button button;
    [Scene] CardClass cardClass;
    [Scene] CardCollectionContent content;

    CardBook cardBook;

    public Button Button => button;
    public bool IsLoaded => cardBook != null;

    public IEnumerator Initialize() =>
        IsLoaded ? Array.Empty<object>().GetEnumerator() : Fetch(Commands.CardBook.GetCards3((int)cardClass), body => cardBook = new(body.dictionary), "300502");

    public void SetChosen(bool isChosen)
    {
        button.Usable = !isChosen;
        content.Object.Active = isChosen;
        if (isChosen) content.Initialize(cardBook, cardClass);
    }
}

/// <summary>The entries of a tab, in pages and in the order of the book.</summary>
public abstract class CardCollectionContent : Component
{
    [Scene] PageManager scrollPager;
    [Scene] CollectionCard collectionCardPrefab;
    [Scene] SceneObject emptyText;

    protected CardBook cardBook;
    CardClass cardClass;
    List<CardBookCard> cardInfoList = [], shown = [];
    PagedCells<CollectionCard> cardIcons;

    public void Initialize(CardBook cardBook, CardClass cardClass)
    {
        if (this.cardBook != null) return;
        (this.cardBook, this.cardClass) = (cardBook, cardClass);
        cardIcons = new(scrollPager, collectionCardPrefab, (icon, index) => icon.Setup(shown.ElementAtOrDefault(index), cardClass), keepsEmpty: true);
        foreach (var icon in cardIcons.Cells) icon.Button.Clicked += () => Open(icon.Card);
        SetUp();
    }

    protected abstract void SetUp();

    protected IEnumerable<CardBookCard> Group(string job) => cardBook.cardBook.GetValueOrDefault(job) ?? [];
    protected IEnumerable<CardBookCard> All => cardBook.cardBook.Values.SelectMany(group => group);

    protected void Show(IEnumerable<CardBookCard> cards)
    {
        cardInfoList = [.. cards];
        shown = [.. cardInfoList.OrderBy(card => card.displayOrder)];
        cardIcons.Show(shown.Count);
        emptyText.Active = shown.Count == 0;
    }

    void Open(CardBookCard card) => ViewService.Instance.AddModalView(new CardCollectionDetailView.Context
    {
        card = card, cards = cardInfoList, isGeneration1 = cardClass == CardClass.Generation1, resetNewIconAction = _ => cardIcons.Refresh(),
    });
}

/// <summary>The first heroes: one of each job.</summary>
public class CardCollectionContent1 : CardCollectionContent
{
    protected override void SetUp() => Show(Enumerable.Range(101, 8).Select(job => Group($"{job}").FirstOrDefault()).Where(card => card != null));
}

/// <summary>Their successors, one job at a time.</summary>
public class CardCollectionContent2 : CardCollectionContent
{
    [Scene] ToggleButton[] jobFilter;

    protected override void SetUp()
    {
        foreach (var (i, filter) in jobFilter.Index()) filter.onClickAction = () => OnClickJobFilter($"{101 + i}");
        jobFilter[0].SetSelectedStateWithoutSound();
    }

    public void OnClickJobFilter(string jobId) => Show(Group(jobId));
}

public class CardCollectionContent3 : CardCollectionContent
{
    protected override void SetUp() => Show(All);
}

public class CardCollectionContent4 : CardCollectionContent3;

/// <summary>An entry of the book. Who has not been met yet is an empty place.</summary>
public class CollectionCard : Component, IPointerEnter, IPointerExit
{
    [Scene] ChangeImage cardBg;
    [Scene] Image cardImage;
    [Scene] Button cardButton;
    [Scene] VerticalText cardName;
    [Scene] SceneObject nameBase, newIcon, mouseOnFrame;
    [Scene] TribeIcon tribeIcon;
    [Scene] GenerationIcon generationIcon;

    public CardBookCard Card { get; private set; }
    public Button Button => cardButton;

    protected override void Created() => mouseOnFrame.Active = false;

    public void Setup(CardBookCard card, CardClass cardClass)
    {
        Card = card;
        bool isDisp = card is { isHaveDisp: true, isDisp: true };
        cardButton.Usable = cardImage.Enabled = nameBase.Active = isDisp;
        cardBg.ChangeTexture(isDisp ? card.bgType : 0);
        newIcon.Active = isDisp && card.isNew && cardClass != CardClass.Generation1;
        bool hasMarks = isDisp && !CardHelper.IsVarore(card.cardId);
        tribeIcon.Object.Active = hasMarks && card is { cardType: 1, tribe: >= 1 and <= 3 };
        int generation = cardClass == CardClass.Generation2_3 && card != null ? new CardHelper.CardIdInfo(card.cardId).Generation - '0' : (int)cardClass;
        generationIcon.ChangeTexture(hasMarks && generation is >= 2 and <= 4 && cardClass != CardClass.Other ? $"{generation}" : "");
        if (!isDisp) return;
        tribeIcon.ChangeTexture(card.tribe);
        cardName.SetInputText(card.cardName);
        cardImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconLPath(card.cardId, card.rarity, card.colorType, card.cardType == 1 ? 1 : 0));
    }

    public void PointerEnter(PointerEvent e) => mouseOnFrame.Active = cardButton.Usable;
    public void PointerExit(PointerEvent e) => mouseOnFrame.Active = false;
}
